/*
 * Lists the rewards for each rank and shows what the player has won, with a button to claim it and
 * a countdown to the next settlement. PokerRewardView does the drawing, and the tournament's class
 * replaces only the sources: GetWon, Receive, ShowRows, Title and RedDot. The table is filled on
 * show, while Refresh also runs on the reward event and when the countdown ends.
 */
#include "features/poker/screens/PokerRewardView.h"

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "engine/base/Format.h"
#include "features/poker/IPokerDungeonModel.h"
#include "features/poker/PokerEvents.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/text/Markup.h"
#include "game/core/text/Text.h"
#include "game/interfaces/poker/IPokerDungeonSystem.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

using namespace Modules;
using Cfg::ItemType;

void PokerChampRewardRow::Set(const PokerChampRewardItem& data) {
  DragonRewardRow::Set(data);
  // Only the number is coloured; the percent sign is added after the markup.
  txtDesc->text = Text("总奖池 {0} 钻石", InColor("#FDD947", Engine::Format("{0}", data.RewardRate)) + "%");
}

void PokerRewardView::OnCreate() {
  Ui().resBar->Set(std::array{ItemType::PokerChallenge, ItemType::Chips, ItemType::Gem});
  Ui().generalBack->Set([this] { Close(); });
  Ui().ReceiveBtn->SetRedDotListener(RedDot());
  WhileOpen<PokerDungeonUpdateDayRewardEvent>(*this, [this] { Refresh(); });
}

void PokerRewardView::OnShow() {
  Ui().title->Set(Title(), "");
  ShowRows();
  Refresh();
}

void PokerRewardView::Refresh() {
  // Won refers to the reward list inside the model's state instead of copying it, so use it at
  // once and do not store it.
  Won won = GetWon();
  // Both a rank and rewards are needed: rank 5 with an empty list still shows the 5, but with the
  // no-reward notice.
  bool isThere = won.rank >= 1 && !won.rewards.empty();
  Ui().SelfRank->text = won.rank < 1 ? Text("无") : std::to_string(won.rank);
  Ui().NotReward->SetActive(!isThere);
  Ui().RewardsRoot->SetActive(isThere);
  if (isThere) ShowItems(*Ui().RewardsRoot, won.rewards);
  // The button stays usable after claiming as long as there are rewards; the tournament's Receive
  // then answers with a toast.
  Ui().ReceiveBtn->Init(won.isReceived && isThere ? "已领取" : "领取", [this] { Receive(); }).SetInteractable(isThere);

  // A time that was never set is 0 and so counts as over. The comparison includes the final
  // second, so the Refresh called at the end of the countdown does not start another.
  bool isOver = won.nextTime <= Kestrel::Core::Utils::TimeUtil::CurrentUnixSeconds();
  Ui().txtEnd->text = Text(isOver ? "活动已结束" : "结算倒计时");
  Ui().txtTime->Object().SetActive(!isOver);
  Ui().txtTime->Stop();
  if (!isOver) Ui().txtTime->Backward(won.nextTime, [this] { Refresh(); });
}

PokerRewardView::Won PokerRewardView::GetWon() const {
  const PokerHallState& hall = GetModel<IPokerDungeonModel>()->State();
  // isReceived keeps its default of false, so the daily button never reads as claimed.
  return {hall.LastDayRank, hall.DayRewards, hall.DayRewardRecordTime};
}
void PokerRewardView::Receive() { GetSystem<IPokerDungeonSystem>()->ReceivedDayReward(); }
std::string_view PokerRewardView::RedDot() const { return RedDotPaths::POKERDUNGEON_REWARD; }
void PokerRewardView::ShowRows() {
  ListAdapter<DragonRewardRow, DragonRewardItem>::On(*Ui().adapter)
      .SetItems(FormatRankRewards(Rows().PokerDungeonRankDayReward.DataList()));
}

PokerRewardView::Won PokerChampRewardView::GetWon() const {
  const PokerHallState& hall = GetModel<IPokerDungeonModel>()->State();
  // The settlement comes a pause after the end of play: an end of 1000 and a pause of 200 give
  // 1200.
  return {hall.MyTnRank, hall.TnRewards, hall.PokerTourGameEndTime + Rules::TournamentPause, hall.IsReceivedTourReward};
}
void PokerChampRewardView::Receive() {
  // The state is read again at the tap, so a claim made since the last Refresh is noticed.
  if (GetWon().isReceived) return Helper::StaticHelper::ShowToast("该奖励已领取");
  GetSystem<IPokerDungeonSystem>()->ReceivedWeekRankReward();
}
std::string_view PokerChampRewardView::RedDot() const { return RedDotPaths::POKERDUNGEON_TNREWARD; }
void PokerChampRewardView::ShowRows() {
  std::vector<PokerChampRewardItem> rows;
  // The first value fills the DragonRewardItem base, the second the rate.
  for (const auto& row : Rows().PokerChampReward.DataList())
    rows.push_back({FormatRankReward(row.Rank, row.Rewards), row.RewardRate});
  PokerChampRewardViewListAdapter::On(*Ui().adapter).SetItems(std::move(rows));
}

}  // namespace App::Runtime::View
