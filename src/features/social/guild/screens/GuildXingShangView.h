/*
 * Declares the merchant's screen, its widgets and the row for one member's reduction. The view
 * passes sorted records to the rows through the list, while its one button changes its meaning
 * with `hasBargained_`.
 */
#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/social/guild/GuildRecords.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

/// The reduction of the price that a member has achieved.
class GuildHaggleItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Text> txtName, txtState, txtPrice;

  void Set(const Modules::BargainInfo& cut);
};
BOOST_DESCRIBE_STRUCT(GuildHaggleItem, (), (txtName, txtState, txtPrice))

struct GuildXingShangViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<Engine::Text> txtTime, txtMembers, txtStartPrice, txtCut;
  Engine::Ref<Engine::SceneObject> goods, goOffer;
  Engine::Ref<Engine::RecyclingList> list;
  Engine::Ref<GeneralButton> btnBuy;
};
BOOST_DESCRIBE_STRUCT(GuildXingShangViewController, (UIController),
                      (resBar, title, back, txtTime, txtMembers, txtStartPrice, txtCut, goods, goOffer, list, btnBuy))

/// The travelling merchant. Each member can bargain with him once, and then buy once.
class GuildXingShangView : public Screen<GuildXingShangViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;

 private:
  void Refresh();
  // Apart from `Refresh`, as the time changes each second but the offer only with events.
  void ShowTime();

  // Whether the player is among the bargainers; decides if a tap bargains or buys. `Refresh`
  // leaves it unchanged when there is no offer, as the button is hidden then.
  bool hasBargained_ = false;
};

}  // namespace App::Runtime::View
