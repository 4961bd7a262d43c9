/*
 * Declares a screen that shows packs chosen by an activity id and a player type. The controller
 * struct only holds references into the scene, while the view keeps the selection between calls
 * and passes packs on to the methods that draw them.
 */
#pragma once
#include "engine/skeleton/Skeleton.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralItem.h"
#include "ui/kit/GeneralTagToggles.h"

namespace Cfg {
// Only pointers and references to this type appear below, so this declaration is enough and
// including files don't need the config header.
struct ChargeGiftActivityCfg;
}

namespace App::Runtime::View {

struct ChargeViewController : UIController {
  Engine::Ref<Engine::SkeletonGraphic> sgBg, sgFigure;
  Engine::Ref<Engine::Text> Desc1Text, Desc2Text, Desc3Text, Desc4Text, Day1Text, Day2Text, Day3Text, LockDesc;
  Engine::Ref<GeneralItem> FirstItem;
  Engine::Ref<Engine::SceneObject> RestItems, Day2Items, Day3Items;
  Engine::Ref<GeneralButton> BuyButton;
  Engine::Ref<GeneralTagToggles> TagToggles;
  Engine::Ref<Engine::Button> CloseBtn;
};
// A field added to the struct must be listed here too, or code that walks the description won't
// find it.
BOOST_DESCRIBE_STRUCT(ChargeViewController, (UIController),
                      (sgBg, sgFigure, Desc1Text, Desc2Text, Desc3Text, Desc4Text, Day1Text, Day2Text, Day3Text,
                       LockDesc, FirstItem, RestItems, Day2Items, Day3Items, BuyButton, TagToggles, CloseBtn))

/// The offer for first purchases: a few packs, one after another, each delivered over three days.
class ChargeView : public Screen<ChargeViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  using Pack = Cfg::ChargeGiftActivityCfg;
  /// The packs for this type of player.
  static std::vector<const Pack*> GetChargeGiftActivityCfgList(int32_t activityId, int32_t playerType);
  std::vector<const Pack*> Packs() const;
  void InitToggleItems();
  void OnSelectToggle(int32_t chargeGiftId);
  void RefreshUI();
  void ShowFigure(const Pack& pack);
  void ShowButton(const std::vector<const Pack*>& packs, size_t index);
  void OnClickBuyBtn();

  // An id of the type that OnSelectToggle takes, not the position that ShowButton takes.
  int32_t selected_ = 0;
};

}  // namespace App::Runtime::View
