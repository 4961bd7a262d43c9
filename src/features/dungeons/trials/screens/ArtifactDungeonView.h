/*
 * Declares the screen that lists the trials. It takes no parameters, unlike the level and shop
 * screens, and both showing it and giving it focus lead to the same private Fill.
 */
#pragma once
#include "features/dungeons/trials/screens/ArtifactLevelItem.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/GeneralBack.h"

namespace App::Runtime::View {

struct ArtifactDungeonViewController : UIController {
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::RecyclingList> ListAdapter;
  Engine::Ref<DungeonCommonTitle> dungeonCommonTitle;
};
// A widget left out of this list is invisible to reflection.
BOOST_DESCRIBE_STRUCT(ArtifactDungeonViewController, (UIController), (generalBack, ListAdapter, dungeonCommonTitle))

/// The four trials.
class ArtifactDungeonView : public Screen<ArtifactDungeonViewController>, public GameController {
 public:
  void OnFocus() override;

 protected:
  void OnShow() override;

 private:
  void Fill();
};

}  // namespace App::Runtime::View
