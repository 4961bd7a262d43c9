#include "features/social/arena/PvpRewardView.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "features/social/arena/PvpArenaEvents.h"
#include "features/social/arena/PvpDungeonView.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/popups/WhileOpen.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/social/arena/IPvpArenaModel.h"
#include "game/interfaces/social/arena/IPvpArenaSystem.h"
#include "rules/Calendar.h"

namespace App::Runtime::View {

using namespace Modules::PvpArena;
using Kestrel::Core::Utils::TimeSpan, Kestrel::Core::Utils::TimeUtil;

void PvpRewardView::OnCreate() {
  ShowArenaResources(*Ui().resBar);
  Ui().back->Set([this] { Close(); });
  Ui().panel->ReceiveBtn->SetRedDotListener(Modules::RedDotPaths::PVPARENA_REWARD);
  WhileOpen<PvpArenaUpdateDayRewardEvent>(*this, [this] { Refresh(); });
  EachSecond(*this, [this] { ShowTime(); });
}

void PvpRewardView::OnShow() {
  Refresh();
  ShowTime();
}

void PvpRewardView::Refresh() {
  const IPvpArenaModel& model = *GetModel<IPvpArenaModel>();
  Ui().panel->Set(FormatRankRewards(Rows().PvpArenaRankDayReward.DataList()),
                  {.Rank = model.LastDayRank(), .Rewards = model.DayRewards()},
                  [this] { GetSystem<IPvpArenaSystem>()->ReceivedDayReward(); });
}

void PvpRewardView::ShowTime() {
  auto now = TimeUtil::CurrentUnixSeconds();
  auto rounds = Rules::ArenaRounds(Rows());
  auto left = TimeSpan::FromSeconds(static_cast<double>(rounds.Of(now).end - now));
  Ui().txtTime->text = TimeUtil::FormatRemainingTime(left);
}

}  // namespace App::Runtime::View
