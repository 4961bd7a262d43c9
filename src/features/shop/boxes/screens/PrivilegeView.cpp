/*
 * Shows one privilege level at a time and lets the player page through the levels and buy the gift
 * of each. `selected_` is the level on display: `OnShow` sets it to the player's own, the arrows
 * move it through `Change`, and the drawing and buying methods read it. `RefreshView` redraws the
 * whole screen and ends with `RefreshBugGiftState`, which deals with the buy button alone and also
 * runs by itself after `PrivilegeBuyGiftEvent`.
 */
#include "features/shop/boxes/screens/PrivilegeView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Shops.h"
#include "engine/base/Lists.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/privileges/IPrivilegeModel.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Text.h"
#include "game/interfaces/equipment/IEquipSystem.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/ListAdapter.h"
#include "ui/main/rewards/RewardCells.h"

namespace App::Runtime::View {

using namespace Modules;
using Helper::StaticHelper;

void PrivilegeDetailItem::SetData(const PrivilegeDetailData& data) {
  txtDesc->text = Text(data.Desc);
  goNew->SetActive(data.IsNew);
}

// From level 10 on, the limit is the next multiple of five above the level: level 3 gives 10,
// level 10 gives 15, level 24 gives 25. From 25 on, every level is shown. If only 12 levels exist,
// the 15 is cut to 12.
int32_t PrivilegeView::HighestShown(int32_t level, int32_t highest) {
  int32_t shown = level < 10 ? 10 : level < 25 ? level / 5 * 5 + 5 : highest;
  return std::min(shown, highest);
}

void PrivilegeView::OnCreate() {
  Ui().LeftChangeBtn->SetClick([this] { Change(-1); });
  Ui().RightChangeBtn->SetClick([this] { Change(1); });
  Ui().TipBtn->SetClick([] {
    const auto& texts = Rows().Vertical;
    UIManagerExtension::OpenInfoPopup(
        {.Title = "规则",
         .Content = StaticHelper::WatchADByCostItem() ? texts->VipExpRuleByWatchADCostItem : texts->VipExpRule})
        .Forget();
  });
  Ui().everyDayBtn->Init([this] { GetSystem<IPrivilegeSystem>()->GetPrivilegeDailyFreeReward(); });
  WhileOpen<PrivilegeBuyGiftEvent>(*this, [this] { RefreshBugGiftState(); });
  WhileOpen<PrivilegeFreeGiftEvent>(*this,
                                    [this] { Ui().everyDayBtn->SetRedDotListener(RedDotPaths::PrivilegeVIPReward); });
}

void PrivilegeView::OnShow() {
  IPrivilegeModel& model = *GetModel<IPrivilegeModel>();
  model.SetHasRedDot(false);
  GetArchitecture().SendEvent<PrivilegeLevelUpEvent>();  // makes the lobby update its entry
  // Has to be set before `RefreshView`, which draws this level. Reopening the screen thus returns
  // to the player's own level.
  selected_ = model.PrivilegeLevel();
  Ui().GeneralResBar->Set();
  Ui().GeneralBack->Set([this] { Close(); });
  Ui().everyDayBtn->SetRedDotListener(RedDotPaths::PrivilegeVIPReward);
  RefreshView();
}

void PrivilegeView::Change(int32_t by) {
  const IPrivilegeModel& model = *GetModel<IPrivilegeModel>();
  int32_t highest = HighestShown(model.PrivilegeLevel(), model.MaxPrivilegeLevel());
  int32_t level = std::clamp(selected_ + by, 0, highest);
  // `exchange` hands back the old level, so a step that the clamp has cancelled at either end
  // redraws nothing.
  if (std::exchange(selected_, level) != level) RefreshView();
}

void PrivilegeView::RefreshView() {
  const IPrivilegeModel& model = *GetModel<IPrivilegeModel>();
  const auto* level = model.GetCfg(selected_);
  if (!level) return;
  const auto* before = model.GetCfg(selected_ - 1);
  Ui().VipBar->Refresh();
  Ui().VipTitle->text = Text("VIP{0}特权", selected_);
  Ui().VipGiftTxt->text = Text("VIP{0}礼包", selected_);
  // Experience gained so far: the amount of the first experience item in the reward, times how
  // often it was earned. A reward of 10 earned 3 times shows 30; a reward without such an item
  // shows 0.
  auto earned = [this](const std::vector<Cfg::item::Simple>& reward, int32_t times) {
    for (const auto& item : reward)
      if (const auto* row = GetSystem<IItemSystem>()->GetCfg(item.Id); row && row->Type == Cfg::ItemType::VipExp)
        return ToHumanReadable(item.Num * times);
    return ToHumanReadable(0);
  };
  const IPlayerModel& player = *GetModel<IPlayerModel>();
  Ui().WatchADCount->text = earned(Rows().Vertical->WatchAdReward, player.WatchADCount());
  Ui().LoginCount->text = earned(Rows().Vertical->DailyLoginReward, player.LoginCount());

  auto texts = GetSystem<IPrivilegeSystem>()->GePrivilegeDetailString(selected_);
  std::vector<PrivilegeDetailData> rows, others;
  for (const auto& detail : level->Privileges) {
    auto text = texts.find(detail->GetTypeId());
    if (text == texts.end()) continue;
    // Compares kinds only, so a privilege that the level before had with a smaller value isn't
    // new. Without a row for the level before, nothing is marked.
    bool isNew = before && std::ranges::none_of(before->Privileges, [&](const auto& had) {
                   return had->GetTypeId() == detail->GetTypeId();
                 });
    (isNew ? rows : others).push_back({text->second, isNew});
  }
  // Puts the new privileges on top; within both groups the order of the config stays.
  Engine::Append(rows, others);
  ListAdapter<PrivilegeDetailItem, PrivilegeDetailData>::On(*Ui().PrivilegeListAdapter).SetItems(std::move(rows));
  ShowItems(*Ui().RewardTran, GetSystem<IItemSystem>()->ToGeneralItems(level->GiftPackRewards));
  // Switches the parents, so that what surrounds the title and the rewards disappears too when a
  // level has no gift.
  for (auto* part : {&Ui().VipGiftTxt->Object(), &*Ui().RewardTran})
    part->Parent()->SetActive(!level->GiftPackRewards.empty());
  Ui().LeftChangeBtn->Object().SetActive(selected_ > 0);
  Ui().RightChangeBtn->Object().SetActive(selected_ < HighestShown(model.PrivilegeLevel(), model.MaxPrivilegeLevel()));
  RefreshBugGiftState();
}

void PrivilegeView::RefreshBugGiftState() {
  const IPrivilegeModel& model = *GetModel<IPrivilegeModel>();
  const auto* level = model.GetCfg(selected_);
  if (!level) return;
  auto& button = *Ui().BtnAction;
  // There are three cases: a level not reached yet leads to the shop screen, a bought gift leaves
  // a dead button, and otherwise the button buys. Reaching the level is tested first, so the price
  // appears only on a gift that can be bought now.
  bool isReached = model.PrivilegeLevel() >= selected_;
  bool isBought = GetSystem<IPrivilegeSystem>()->GetSpecificPrivilegeGiftState(selected_);
  button.Object().SetActive(!level->GiftPackRewards.empty());
  button.ActiveIcon(isReached && !isBought);
  if (!isReached) {
    button.Init(Text("VIP{0}解锁", selected_), [] { ViewUtility::OpenViewByMenu("ShopView"); });
    button.SetGrey(true);
  } else if (isBought) {
    button.Init("已购买", [] {});
    button.SetInteractable(false);
  } else {
    const auto* price = GetSystem<IItemSystem>()->GetCfg(level->GiftPackPrice.Id);
    button.Init(price ? price->ResIcon : std::nullopt, Text("{0}购买", level->GiftPackPrice.Num),
                [this] { BuyGift(); });
    button.SetInteractable(true);
  }
}

void PrivilegeView::BuyGift() {
  const auto* level = GetModel<IPrivilegeModel>()->GetCfg(selected_);
  IEquipSystem* equipment = GetSystem<IEquipSystem>();
  auto isEquip = [this](const Cfg::item::Simple& item) {
    const auto* row = GetSystem<IItemSystem>()->GetCfg(item.Id);
    if (row && row->Type == Cfg::ItemType::RandomItem) {
      // A random item is judged by the first entry of its pool. If that is a piece of equipment,
      // the whole item counts as one; an empty or missing pool counts as none.
      const auto* pool = Rows().RandomItemPool.GetOrDefault(item.Id);
      row = pool && !pool->ItemPools.empty() ? pool->ItemPools.front().ID_Ref : nullptr;
    }
    return row && row->Type == Cfg::ItemType::Equip;
  };
  // A full bag stops the purchase only if the gift holds equipment; other gifts go through.
  if (level && equipment && equipment->EquipContentIsMax() && std::ranges::any_of(level->GiftPackRewards, isEquip))
    return StaticHelper::ShowToast("装备背包已满请清理后再试");
  GetSystem<IPrivilegeSystem>()->BuyPrivilegeGift(selected_);
}

}  // namespace App::Runtime::View
