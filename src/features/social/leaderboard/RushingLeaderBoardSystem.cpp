/*
 * Keeps the list of races and the last final ranking, as the server reports them. Subscriptions
 * made in `OnInit` store the replies, while the callbacks of the request methods only tell the
 * caller. `Rebuild` joins each reply with the configured races and announces the result by events.
 * The free functions work out the state of a race and the rewards for a rank.
 */
#include "features/social/leaderboard/RushingLeaderBoardSystem.h"

#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/economy/Guilds.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/features/IUnlockSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/SocialApis.h"
#include "rules/Calendar.h"
#include "rules/Ranks.h"

namespace App::Runtime::Modules {

using Api::Reply;
using Kestrel::Core::Utils::DateTime, Kestrel::Core::Utils::TimeUtil;

RaceState StateOf(const RushingLeaderBoardItemData& race, int32_t today, DateTime now) {
  auto time = static_cast<int64_t>(now.ToUnixTime());
  // Race days count from the server's start, so they are turned into moments by their distance
  // from today. On day 12, a race from day 10 to day 13 starts -2 days from now and has a length
  // of 3.
  auto span = Rules::RaceFrom(Rules::DaysLater(time, race.StartDate - today), race.EndDate - race.StartDate);
  auto local = [](int64_t moment) { return TimeUtil::ToLocalDateTime(static_cast<double>(moment)); };
  if (time < span.start) return {RaceState::NotOpen, local(span.start)};
  // The end itself no longer belongs to the race. The time returned is the start for a race that
  // is not open, and the end otherwise.
  return {time < span.end ? RaceState::Running : RaceState::Settled, local(span.end)};
}

const std::vector<Cfg::item::Simple>* RaceRewardOf(int32_t raceId, int32_t rank) {
  // The first matching row wins. The result points into the config table, so nothing is copied;
  // null means that this rank earns nothing.
  for (const auto& row : Rows().TbRushingLeaderBoardReward.DataList())
    if (row.RushingLeaderboardId == raceId && Rules::Includes(row.Rank, rank)) return &row.Rewards;
  return nullptr;
}

void RushingLeaderBoardSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetRushingLeaderBoardItemDataResponse>(
      [this](const auto& reply) { Rebuild(reply); }));
  handlers_.Add(
      ApiEndPoint::SubscribeProtoMsg<Protobuf::GetRushingLeaderBoardDataByIdResponse>([this](const auto& reply) {
        // The whole record is replaced, so an own row from the race viewed before cannot remain if
        // this reply has none.
        final_ = {.LeaderboardRankItems = {reply.rank_list().begin(), reply.rank_list().end()}};
        if (reply.has_my_rank_info()) final_.MyRankItem = reply.my_rank_info();
      }));
  // Once even while the feature is locked: after its last day, only an unclaimed reward unlocks it.
  handlers_.Add(RegisterEvent<EnterGameEvent>([this] { FirstEntryRefreshItemsData({}); }));
  handlers_.Add(RegisterEvent<ClockStruckEvent>([this] { Execute(); }));  // a race may have ended
}

void RushingLeaderBoardSystem::Execute() {
  // Unlike the request on entering the game, this one is skipped while the feature is locked.
  if (GetSystem<IFeatureSystem>()->IsUnlocked(Cfg::FeatureType::RushingLeaderBoard)) FirstEntryRefreshItemsData({});
}

void RushingLeaderBoardSystem::ClearData() {
  races_.clear();
  final_ = {};
}

void RushingLeaderBoardSystem::Rebuild(const Protobuf::GetRushingLeaderBoardItemDataResponse& reply) {
  // Has to be read before the races are cleared, for the comparison at the end.
  bool hadReward = RedDotShow();
  races_.clear();
  IUnlockSystem* unlocks = GetSystem<IUnlockSystem>();
  for (const auto& row : Rows().TbRushingLeaderBoardSet.DataList()) {
    // The reply has no gaps: the race with id 3 is at index 2. Configured races beyond the end of
    // the reply are skipped.
    if (row.Id < 1 || row.Id > reply.data_list_size()) continue;
    const auto& told = reply.data_list(row.Id - 1);
    int32_t start = unlocks->GetTargetValue(row.StartDate), today = unlocks->GetCurrentValue(row.StartDate);
    // A race appears one day ahead: with a start on day 10 it is left out on day 8 and listed on
    // day 9. A waiting reward lists it in any case.
    if (!told.has_reward() && today < start - 1) continue;
    // The end is the first day after the race: a start on day 10 and a `ContinueTime` of 3 give
    // 13.
    races_.push_back({.Id = row.Id,
                      .HasReward = told.has_reward(),
                      .Rank = told.myself_rank(),
                      .FirstRankId = told.first_player_id(),
                      .StartDate = start,
                      .EndDate = start + row.ContinueTime});
  }
  // Sent only after the list is complete, because listeners ask `RedDotShow` again.
  SendEvent<RushingLeaderBoardRedDotEvent>();
  if (RedDotShow() != hadReward) SendEvent<UnlockChangedEvent>();  // old races stay until their reward is claimed
}

bool RushingLeaderBoardSystem::RedDotShow() const {
  return std::ranges::any_of(races_, &RushingLeaderBoardItemData::HasReward);
}

void RushingLeaderBoardSystem::FirstEntryRefreshItemsData(
    std::function<void(const Protobuf::GetRushingLeaderBoardItemDataResponse&)> callback) {
  GetUtility<ApiEndPoint>()->RushingLeaderBoardApi->GetItemDataById(
      [callback = std::move(callback)](const Reply& reply) {
        // An empty callback is fine here: `Rebuild` gets the reply through its own subscription.
        if (auto data = reply.Get<Protobuf::GetRushingLeaderBoardItemDataResponse>(); data && callback) callback(*data);
      });
}

void RushingLeaderBoardSystem::ApiGetLeaderBoardData(
    int32_t leaderboardId, std::function<void(const Protobuf::GetRushingLeaderBoardDataByIdResponse&)> callback) {
  GetUtility<ApiEndPoint>()->RushingLeaderBoardApi->GetRushingLeaderBoardDataById(
      leaderboardId, [callback = std::move(callback)](const Reply& reply) {
        auto data = reply.Accepted<Protobuf::GetRushingLeaderBoardDataByIdResponse>();
        if (data && callback) callback(*data);
      });
}

void RushingLeaderBoardSystem::GetReward(int32_t leaderboardId) {
  GetUtility<ApiEndPoint>()->RushingLeaderBoardApi->GetRushingLeaderBoardRewardById(
      leaderboardId, [this](const Reply& reply) {
        // After a claim the races are requested again instead of being changed here, so
        // `HasReward` always comes from the server. The views are told once that reply is in; a
        // refusal ends here.
        if (!reply.ShowRefusal())
          FirstEntryRefreshItemsData([this](const auto&) { SendEvent<RushingRefreshViewEvent>(); });
      });
}

}  // namespace App::Runtime::Modules
