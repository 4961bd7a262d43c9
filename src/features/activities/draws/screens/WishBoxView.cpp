#include "features/activities/draws/screens/WishBoxView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/units/Heroes.h"
#include "features/activities/hub/OperationActivityCommands.h"
#include "features/shop/boxes/screens/ShopLotterySuccessView.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/items/Prices.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::ItemType;
namespace Events = GameLogic::OperationActivity;

void WishBoxView::OnCreate() {
  WhileOpen<Events::WishBoxFaildLotteryEvent>(*this, [](const auto& event) {
    if (event.ItemCfg) TellShortage(event.ItemCfg->ID, ShopShortage);
  });
  // Registered even while the screen is closed: if the player has left before the answer, nothing else shows the prize.
  RegisterEvent<Events::WishBoxSuccessLotteryEvent>([this](const Events::WishBoxSuccessLotteryEvent& result) {
    ShopLotterySuccessViewParam shown{.Result = result};
    if (const auto* activity = Find()) {
      ShopLotteryBoxDesc desc = Describe(*activity);
      Ui().LotteryBoxItem->FillLotteryBoxItem(desc);
      shown.Again = desc.ActionOf(result.LotteryDrawType);
    }
    ViewUtility::OpenView("ShopLotterySuccessView", shown).Forget();
  }).UnregisterWhenGameObjectDestroyed(Ui().Object());
  WhileOpen<Events::ExchangeWishItemEvent>(*this, [this] { RefreshStage(); });
  WhileOpen<Events::OperationActivityResultEvent, Events::UpdateNewDayDataEvent>(*this, [this] { OnShow(); });
  Ui().RuleBtn->SetClick(
      [] { UIManagerExtension::OpenInfoPopup({.Title = "规则", .Content = Rows().Vertical->WishBoxRule}).Forget(); });
  Ui().ChangeBtn->Init("更换", [this] {
    const auto* box = Find() ? Find()->WishBoxCfg() : nullptr;
    if (!box) return;
    if (box->WishItemType == ItemType::Hero) ViewUtility::OpenView("WishBoxSelectHeroView").Forget();
    if (box->WishItemType == ItemType::Equip) ViewUtility::OpenView("WishBoxSelectEquipView").Forget();
  });
}

const OperationActivityWishBoxData* WishBoxView::Find() const { return GetModel<OpActivityWishBoxModel>()->FindOpen(); }

void WishBoxView::OnShow() {
  const auto* activity = Find();
  const auto* box = activity ? activity->WishBoxCfg() : nullptr;
  if (!box) return;  // the hub is about to leave this page
  if (box->ActivityRes_Ref) Ui().ActivityResItem->Set(box->ActivityRes_Ref->Type);
  Ui().Countdown->Backward(activity->EndsAt(), {}, true);
  RefreshStage();
  Ui().LotteryBoxItem->FillLotteryBoxItem(Describe(*activity));
}

void WishBoxView::RefreshStage() {
  const auto* activity = Find();
  const auto* box = activity ? activity->WishBoxCfg() : nullptr;
  if (!box) return;
  int32_t wish = activity->CurrSelectItem;
  const auto* item = wish ? GetSystem<IItemSystem>()->GetCfg(wish) : nullptr;
  Ui().nothing->SetActive(!item);
  Ui().StageHeroRoot->SetActive(item && box->WishItemType == ItemType::Hero);
  Ui().StageEquipRoot->SetActive(item && box->WishItemType == ItemType::Equip);
  Ui().ItemName->text = NameOf(item);
  if (!item) return;
  auto hero = std::ranges::find(Rows().TbHero.DataList(), wish, &Cfg::HeroCfg::ItemId);
  if (hero != Rows().TbHero.DataList().end())
    Ui().StageHeroItem->Set({.HeroOrFragmentCfgId = hero->Id, .FromDrop = true});
  else
    Ui().StageEquipItem->Set({.ItemId = wish, .ShowCount = false});
}

ShopLotteryBoxDesc WishBoxView::Describe(const OperationActivityWishBoxData& activity) const {
  const Cfg::WishBoxCfg& box = *activity.WishBoxCfg();
  return {.PoolType = box.BoxType,
          .BaoDiNeedLotteryCount = box.LotteryCount,
          .AccumulateLotteryNum = activity.AccumulateLotteryNum,
          .FreeLotteryNum = activity.FreeSingleLotteryNum,
          .DefaultFreeLotteryNum = box.FreeAdLotteryNum,
          .FreeLotteryRedDotPath = std::string(RedDotPaths::OPERATION_ACTIVITY_WISHBOX_FREELOTTERY),
          .GetLotteryCost =
              [id = activity.Id](LotteryDrawType draw) {
                return GameArchitecture::Interface().GetSystem<IOpActivityWishBoxSystem>()->GetDrawCardCost(id, draw);
              },
          .Draw =
              [id = activity.Id](bool isAd, LotteryDrawType draw) {
                GameArchitecture::Interface().SendCommand(Events::WishBoxLotteryCommand(id, isAd, draw));
              }};
}

}  // namespace App::Runtime::View
