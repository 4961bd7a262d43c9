/*
 * Shows the daily rank rewards, lets the player claim yesterday's, and counts down to the end of
 * the running round. The update event redraws the rewards, while the countdown has its own tick
 * each second.
 */
#include "features/dungeons/dragon/DragonRewardView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "features/dungeons/dragon/DragonEvents.h"
#include "features/dungeons/dragon/IDragonDungeonModel.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/popups/WhileOpen.h"
#include "game/interfaces/dungeons/dragon/IDragonDungeonSystem.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

using namespace Modules;
using Kestrel::Core::Utils::TimeSpan;
using Kestrel::Core::Utils::TimeUtil;

void DragonRewardView::OnCreate() {
  WhileOpen<DragonUpdateDayRewardEvent>(*this, [this] { Refresh(); });
  EachSecond(*this, [this] { ShowTime(); });
}

void DragonRewardView::OnShow() {
  Ui().generalBack->Set([this] { Close(); });
  Refresh();
  ShowTime();
}

void DragonRewardView::Refresh() {
  const auto& rows = Rows().DragonDungeonRankDayReward.DataList();
  // A copy, so that changing the rank below leaves the model untouched.
  RankReward own = GetModel<IDragonDungeonModel>()->DayReward();
  if (!rows.empty() && own.Rank >= rows.back().Rank.Min) own.Rank = 0;  // the last row is for those who win nothing
  Ui().panel->Set(FormatRankRewards(rows), own, [this] { GetSystem<IDragonDungeonSystem>()->ReceivedDayReward(); });
  // If the last row begins at rank 101, rank 150 has become 0 above and the button is hidden, as
  // it is for a rank without rewards.
  Ui().panel->ReceiveBtn->Object().SetActive(own.Rank >= 1 && !own.Rewards.empty());
}

void DragonRewardView::ShowTime() {
  auto now = TimeUtil::CurrentUnixSeconds();
  // Looked up anew on each tick, so once a round is over the end of the next one counts.
  int64_t settled = Rules::DragonRounds(Rows()).Of(now).end;
  Ui().txtTime->text = TimeUtil::FormatRemainingTime(TimeSpan::FromSeconds(static_cast<double>(settled - now)));
}

}  // namespace App::Runtime::View
