/*
 * Offers a reward for rating the game, with one button to go and rate and one to claim. The state
 * lives in IIosScoreReward: this view reads it on show and again on each refresh event, and closes
 * once it is complete. The system is also told whether the view is open.
 */
#include "ui/main/rewards/IosScoreRewardView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Activities.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/shop/mall/IIosScoreReward.h"
#include "game/records_shop.pb.h"
#include "ui/kit/Amounts.h"
#include "ui/kit/Children.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

using Modules::IIosScoreReward;

void IosScoreRewardView::OnCreate() {
  Ui().CloseBtn->SetClick([this] { Close(); });
  Ui().ReceveRewardBtn->Init("领取奖励", [this] { ReceiveReward(); });
  Ui().ToIosAppStoreScoreBtn->Init("去评分", [this] { GetSystem<IIosScoreReward>()->SetScoreIosScoreReward(); });
  WhileOpen<Modules::RefreshIosScoreRewardEvent>(*this, [this] { RefreshView(); });
}

void IosScoreRewardView::OnShow() {
  GetSystem<IIosScoreReward>()->IsShowIosScoreRewardView = true;
  RefreshView();
}

void IosScoreRewardView::OnClose() {
  UIView::OnClose();
  GetSystem<IIosScoreReward>()->IsShowIosScoreRewardView = false;
}

void IosScoreRewardView::RefreshView() {
  const auto* data = GetSystem<IIosScoreReward>()->GetIosScoreRewardInfoData();
  // Without data the view keeps what it showed before.
  if (!data) return;
  // After a claim, the refresh event leads here and closes the view.
  if (data->is_complete()) return Close();
  if (data->is_score())
    Ui().ReceveRewardBtn->SetInteractable(true);
  else
    Ui().ReceveRewardBtn->SetGrey(true);  // a click says what is missing

  auto rows = Rows().IosScoreReward.DataList();
  auto row = std::ranges::find(rows, data->activity_id(), &Cfg::Activitys::IosScoreRewardCfg::ActivityId);
  // An activity without a row in the table leaves the reward cells untouched.
  if (row == rows.end()) return;
  auto rewards = GetSystem<Modules::IItemSystem>()->ToGeneralItems(row->GiftContent);
  for (auto [cell, reward] : ShowEach(*Ui().RewardContent, rewards)) {
    auto& item = *cell.Get<GeneralItem>();
    item.Set(reward);
    // Comes after Set, so that this form of the count is the one that stays on the cell.
    item.SetCountStr("X" + ToHumanReadable(reward.ItemCount));
  }
}

void IosScoreRewardView::ReceiveReward() {
  const auto* data = GetSystem<IIosScoreReward>()->GetIosScoreRewardInfoData();
  // Tested again here because the grey button still takes clicks. Until the player has rated, a
  // click only shows the toast.
  if (data && data->is_score())
    GetSystem<IIosScoreReward>()->ReceiveIosScoreReward();
  else
    Helper::StaticHelper::ShowToast("请评分后领取奖励！");
}

}  // namespace App::Runtime::View
