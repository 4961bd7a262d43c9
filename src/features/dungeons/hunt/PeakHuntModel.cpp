/*
 * Keeps the server's last answer about the hunt and derives from it what the screens show. The
 * info reply arrives through a subscription, the pre-selection ranking is handed in separately,
 * and both are stored in state_. Queries combine that state with the config tables and the local
 * clock at the time of the call, so nothing derived is cached. Lists are returned as copies padded
 * to their full length, so that the widgets need not handle missing rows.
 */
#include "features/dungeons/hunt/PeakHuntModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "features/dungeons/hunt/PeakHuntCalendar.h"
#include "features/dungeons/hunt/PeakHuntEvents.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/text/Text.h"
#include "game/core/text/TimeText.h"
#include "game/events.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Kestrel::Core::Utils::TimeUtil;
using Protobuf::GetPeakHuntDungeonInfoResponse;
using enum Protobuf::EPeakHuntStage;

void PeakHuntModel::OnInit() {
  // Each info reply ends up in SetData, whichever request caused it, so callers just await the
  // request and then read the model.
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<GetPeakHuntDungeonInfoResponse>(
      [this](const GetPeakHuntDungeonInfoResponse& data) { SetData(data); }));
}

void PeakHuntModel::SetData(const GetPeakHuntDungeonInfoResponse& data) {
  // Replaces the whole message, so pointers handed out by GetPeakHuntStageItemByStage must not be
  // kept across this call.
  state_.data = data;
  // IsReady depends on this mark, which makes the data count as stale once the day changes.
  state_.day.SetToday();
}

void PeakHuntModel::SetCurrentSelectStage(EPeakHuntStage stage) {
  state_.selected = stage;
  SendEvent<PeakHuntRedDotEvent>();
}

// --- The calendar

static StageTime TimeOf(Protobuf::EPeakHuntStage stage) {
  return GetStageTime(stage, Rows().PeakHuntDungeonSetting.Data(), TimeUtil::LocalNow());
}

PeakHuntModel::EPeakHuntStageState PeakHuntModel::GetPeakHuntStageState(EPeakHuntStage stage) const {
  return TimeOf(stage).State;
}

std::pair<std::string, std::string> PeakHuntModel::GetStageTimeStatus(EPeakHuntStage stage) const {
  // The state is the index here, so the states other than EventEnded must number 0 to 2 in this
  // order. EventEnded has no title and has to return before the lookup.
  constexpr const char* titles[] = {"活动开启倒计时", "剩余挑战时间", "剩余结算时间"};
  StageTime time = TimeOf(stage);
  if (time.State == EPeakHuntStageState::EventEnded) return {Text("已结束"), ""};
  return {Text("{0}：", Text(titles[static_cast<size_t>(time.State)])), FormatTimeDifference(time.Left)};
}

// --- Stages

/// Four beasts take turns from stage to stage; the server chooses the first one of the week.
const Cfg::PeakHuntDungeonLevelCfg* PeakHuntModel::GetChallengeCfg(EPeakHuntStage stage) const {
  // Only the last digit of the first beast's id counts, and the result stays within 9001 to 9004.
  // With beast 9003 and a stage numbered 2, (2 + 3) % 4 + 9001 gives 9002. An unset id is 0 and is
  // raised to 9001. Callers check the result for null.
  constexpr int32_t first = 9001, beasts = 4;
  int32_t offset = stage == FINALS ? 0 : static_cast<int32_t>(stage);
  int32_t start = std::max(state_.data.pre_selection_boss_id(), first);
  return Rows().PeakHuntDungeonLevel.GetOrDefault((offset + start % 10) % beasts + first);
}

// The pointer leads into state_.data and lasts until the next SetData or ClearData. It is null if
// the server sent no entry for the stage.
const Protobuf::PeakHuntStageItem* PeakHuntModel::GetPeakHuntStageItemByStage(EPeakHuntStage stage) const {
  for (const auto& item : state_.data.peak_hunt_stage_infos_list())
    if (item.stage() == static_cast<int32_t>(stage)) return &item;
  return nullptr;
}

bool PeakHuntModel::IsCanGetReward(EPeakHuntStage stage) const {
  const auto* item = GetPeakHuntStageItemByStage(stage);
  return item && !item->is_received_reward() && !item->my_rewards().empty();
}

// --- Matches

using Matches = google::protobuf::RepeatedPtrField<Protobuf::PeakHuntRoundItem>;

/// The matches of a round that the server has sent, and how many there will be. Null for the pre-selection.
static std::pair<const Matches*, size_t> RoundOf(const GetPeakHuntDungeonInfoResponse& data,
                                                 Protobuf::EPeakHuntStage stage) {
  // A round has half as many matches as players, so 16 players make 8; the finals are the
  // exception with two.
  switch (stage) {
    case ROUND_OF_16:
      return {&data.peak_hunt_round16_list(), 8};
    case ROUND_OF_8:
      return {&data.peak_hunt_round8_list(), 4};
    case SEMI_FINALS:
      return {&data.peak_hunt_round4_list(), 2};
    case FINALS:
      return {&data.peak_hunt_round2_list(), 2};
    default:
      return {};
  }
}

std::vector<PeakHuntRoundListItem> PeakHuntModel::GetPeakHuntRoundItemsByStage(EPeakHuntStage stage) const {
  auto [matches, count] = RoundOf(state_.data, stage);
  if (!matches) return {};

  const auto* own = GetPeakHuntStageItemByStage(stage);
  // Gives 0 for no support, 1 for the left and 2 for the right player. If the list holds 7 and
  // player 7 stands on the right, the row gets 2.
  auto support = [&](const Protobuf::PeakHuntRoundItem& match) -> int64_t {
    if (own)
      for (int64_t player : own->support_list()) {
        if (match.has_left_player() && match.left_player().uid() == player) return 1;
        if (match.has_right_player() && match.right_player().uid() == player) return 2;
      }
    return 0;
  };
  std::vector<PeakHuntRoundListItem> rows;
  for (const auto& match : *matches) rows.push_back({match, support(match)});
  // Matches not sent yet become empty rows, whose sides have no player. A longer list is left as
  // it is.
  if (rows.size() < count) rows.resize(count);
  return rows;
}

PeakHuntRoundListItem PeakHuntModel::GetRoundListItemById(EPeakHuntStage stage, int64_t uid) const {
  for (auto& row : GetPeakHuntRoundItemsByStage(stage)) {
    const auto& match = row.PeakHuntRoundItem;
    // An absent player would read as uid 0, so presence is tested before the ids are compared.
    if ((match.has_left_player() && match.left_player().uid() == uid) ||
        (match.has_right_player() && match.right_player().uid() == uid))
      return row;
  }
  return {};
}

// --- The pre-selection

void PeakHuntModel::SetPreselectionRankList(const Protobuf::GetLeaderboardResponse& ranking) {
  // Starts from empty so that an earlier own rank doesn't survive a ranking that comes without
  // one.
  state_.preselection = {};
  state_.preselection.LeaderboardRankItems.assign(ranking.rank_list().begin(), ranking.rank_list().end());
  if (ranking.has_my_rank_info()) state_.preselection.MyRankItem = ranking.my_rank_info();
}

LeaderboardData PeakHuntModel::GetPreselectionLeaderboardData() const {
  // The padding goes into a copy, so the stored ranking keeps just the real players.
  LeaderboardData data = state_.preselection;
  while (data.LeaderboardRankItems.size() < 16) {  // places that are still open
    auto& place = data.LeaderboardRankItems.emplace_back();
    place.set_uid(-1);
    // The size already includes the new place: after 14 players the added ranks are 15 and 16.
    // Their names stay empty, which the row widget shows as a vacant place.
    place.set_rank(static_cast<int32_t>(data.LeaderboardRankItems.size()));
  }
  return data;
}

}  // namespace App::Runtime::Modules
