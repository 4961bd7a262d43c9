#pragma once
#include "features/heroes/talents/screens/TalentItems.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"

namespace App::Runtime::View {

struct TalentTipsViewParam {
  int32_t Id = 0;
  Cfg::TalentData Data;
  float OffsetY = -100;  // from the tap
};

struct TalentTipsViewController : UIController {
  Engine::Ref<Engine::RectTransform> root;
  Engine::Ref<TalentInfoItem> Item;
  Engine::Ref<Engine::Text> txtName, txtDesc, txtActive, txtLocked;
  Engine::Ref<GeneralButton> btnActivate;
};
BOOST_DESCRIBE_STRUCT(TalentTipsViewController, (UIController),
                      (root, Item, txtName, txtDesc, txtActive, txtLocked, btnActivate))

/// The effect and the cost of a talent, with a button to learn it.
class TalentTipsView : public RecordScreen<TalentTipsViewController, TalentTipsViewParam>, public GameController {
 protected:
  void OnShow() override;

 private:
  Engine::Task<> Activate();
};

}  // namespace App::Runtime::View
