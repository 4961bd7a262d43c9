#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/heroes/HeroViewParams.h"

namespace App::Runtime::View {

struct HeroSkinTipsViewController : UIController {
  Engine::Ref<Engine::Text> SkinNameText, skinDesc;
  Engine::Ref<Engine::Image> QualityFlag;
  Engine::Ref<Engine::SkeletonGraphic> SgIcon;
  Engine::Ref<Engine::SceneObject> skinItemRoot;
  Engine::Ref<Engine::SceneObject> jobBtns;  // a button for each suit, with a marker for the selected one
};
BOOST_DESCRIBE_STRUCT(HeroSkinTipsViewController, (UIController),
                      (SkinNameText, skinDesc, QualityFlag, SgIcon, skinItemRoot, jobBtns))

/// A skin of heroes, with a preview in each suit.
class HeroSkinTipsView : public RecordScreen<HeroSkinTipsViewController, HeroSkinViewParam>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Show(size_t suit);
};

}  // namespace App::Runtime::View
