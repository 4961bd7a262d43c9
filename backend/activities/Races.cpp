/*
 * Works out when each ranking race takes place, feeds its board with scores and hands out rewards
 * by rank. Progress arrives at the hook in AddRaces, which writes to a race's board only while
 * such a race is running. RewardOf decides what can be claimed, both for Claim and for the marks
 * that TellAll and the unlock condition show. The only record kept here is the list of claimed
 * races; ranks are looked up when they are needed.
 */
#include "Features.h"
#include "Players.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/economy/Guilds.h"
#include "config/economy/Tasks.h"
#include "game/questionnaires.pb.h"
#include "rules/Unlocks.h"

/// The ranking races of a new world. Each has its own board while it runs. Its rewards can be claimed at any time
/// afterwards.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;
using Race = Cfg::RushingLeaderBoardSetCfg;

// Ids of the races whose reward the player has taken. RewardOf finds nothing more for these.
struct Claimed {
  static constexpr std::string_view Record = "races";
  std::vector<int32_t> races;
};
BOOST_DESCRIBE_STRUCT(Claimed, (), (races))

int32_t WorldDay(const Call& call) { return static_cast<int32_t>(DayNumber(call.now) - DayNumber(OpenedAt(call))) + 1; }

/// Days are counted from 1, the world's first day.
Rules::Span SpanOf(const Call& call, const Race& race) {
  // A race whose start condition is missing or of another type starts on day 1. With
  // ServerUptimeDays 3, it starts 2 days after the opening.
  const auto* day = dynamic_cast<const Cfg::ServerUptimeDaysUnlock*>(race.StartDate.get());
  return Rules::RaceFrom(DaysLater(OpenedAt(call), (day ? day->ServerUptimeDays : 1) - 1), race.ContinueTime);
}

// Several races may use the same type of board; one that contains the current time is enough.
bool IsRunning(const Call& call, LeaderboardType board) {
  return std::ranges::any_of(call.tables.TbRushingLeaderBoardSet.DataList(), [&](const Race& race) {
    return race.LBType == board && SpanOf(call, race).Contains(call.now);
  });
}

/// The reward for a rank, once the race is over and until the reward has been claimed.
Items RewardOf(const Call& call, const Race& race, int32_t rank) {
  // Nothing is due before the end or after the claim. Otherwise the first row that fits both race
  // and rank wins. A rank that no row covers gives an empty list, which the callers read as no
  // reward.
  if (call.now >= SpanOf(call, race).end && !Contains(call.My<Claimed>().races, race.Id))
    for (const auto& row : call.tables.TbRushingLeaderBoardReward.DataList())
      if (row.RushingLeaderboardId == race.Id && Rules::Includes(row.Rank, rank)) return row.Rewards;
  return {};
}

// The rank isn't stored when a race ends: it is looked up in the ranking at the time of the
// request.
int32_t MyRank(const Call& call, const Race& race) {
  return RankOf(Ranking(call, race.LBType, call.now), call.My<Player>().id);
}

bool HasReward(const Call& call) {
  return std::ranges::any_of(call.tables.TbRushingLeaderBoardSet.DataList(),
                             [&](const Race& race) { return !RewardOf(call, race, MyRank(call, race)).empty(); });
}

const Race& Find(const Call& call, int32_t id) {
  return NeedRow(call.tables.TbRushingLeaderBoardSet, id, "活动不存在");
}

void TellAll(Call& call) {
  auto& reply = call.Reply<G::GetRushingLeaderBoardItemDataResponse>();
  int64_t me = call.My<Player>().id;
  for (const Race& race : call.tables.TbRushingLeaderBoardSet.DataList()) {
    // Added before the start is checked, so a race that hasn't begun gets an empty item. No race
    // id is filled in, so the items must stay in the order of the table.
    auto& item = *reply.add_data_list();
    if (call.now < SpanOf(call, race).start) continue;
    auto ranking = Ranking(call, race.LBType, call.now);
    int32_t rank = RankOf(ranking, me);
    // 0 stands for an empty ranking.
    item.set_first_player_id(ranking.empty() ? 0 : ranking[0].player);
    item.set_myself_rank(rank);
    item.set_has_reward(!RewardOf(call, race, rank).empty());
  }
}

void TellOne(Call& call) {
  const Race& race = Find(call, call.Get<G::GetRushingLeaderBoardDataByIdRequest>().rushing_leader_board_id());
  TellRanking(call, race.LBType, 1, 100, call.Reply<G::GetRushingLeaderBoardDataByIdResponse>());
}

void Claim(Call& call) {
  const Race& race = Find(call, call.Get<G::GetRushingLeaderBoardRewardRequest>().rushing_leader_board_id());
  auto rewards = RewardOf(call, race, MyRank(call, race));
  if (rewards.empty()) throw Refusal("无法领取奖励");
  // From now on RewardOf returns nothing for this race, so a second claim is refused.
  call.My<Claimed>().races.push_back(race.Id);
  call.Give(rewards);
  TellItems(rewards, *call.Reply<G::GetRushingLeaderBoardRewardResponse>().mutable_reward_item());
}

/// The score of a robot, close to that of players who have passed the same chapter.
template <int perChapter>
int64_t Robot(const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t) {
  // With perChapter 3, a robot at chapter 20 with the id 7 scores 20 * 3 + 7 % 3 = 61. The
  // remainder spreads robots of the same chapter over different scores; with perChapter 1 the
  // score is just the chapter.
  return robot.HighestChaper * perChapter + robot.RobotId % perChapter;
}

}  // namespace

void AddRaces(Features& all) {
  all.boards[LeaderboardType::RushCommonChapter] = {.robot = Robot<1>};
  all.boards[LeaderboardType::RushCommanderTotalLevel] = {.robot = Robot<3>};
  all.boards[LeaderboardType::RushEquipTotalLevel] = {.robot = Robot<9>};
  all.boards[LeaderboardType::RushArtifactTotalLevel] = {.robot = Robot<2>};
  all.boards[LeaderboardType::RushHeroTotalLevel] = {
      .robot = [](const Call&, const Cfg::PvpArenaRobotCfg& robot, int64_t) { return HeroLevels(robot); }};
  all.progress.push_back([](Call& call, int32_t kind, int32_t value, bool absolute) {
    static const std::map<int32_t, LeaderboardType> boards{
        {Cfg::TypeId<Cfg::Task::PassChapter>, LeaderboardType::RushCommonChapter},
        {Cfg::TypeId<Cfg::Task::CommanderTotalLevel>, LeaderboardType::RushCommanderTotalLevel},
        {Cfg::TypeId<Cfg::Task::EquipTotalLevel>, LeaderboardType::RushEquipTotalLevel},
        {Cfg::TypeId<Cfg::Task::ArtifactTotalLevel>, LeaderboardType::RushArtifactTotalLevel},
        {Cfg::TypeId<Cfg::Task::HeroTotalLevel>, LeaderboardType::RushHeroTotalLevel}};
    auto board = boards.find(kind);
    // The boards hold totals, so relative progress is ignored, as are values of 0 or less and
    // kinds of task that have no race.
    if (!absolute || value <= 0 || board == boards.end()) return;
    // This board takes the score at any time, the race's own board only during the race.
    if (kind == Cfg::TypeId<Cfg::Task::PassChapter>) SetScore(call, LeaderboardType::CommonChapter, value);
    if (IsRunning(call, board->second)) SetScore(call, board->second, value);
  });
  all.Unlock<Cfg::ServerUptimeDaysUnlock>(WorldDay);
  // Besides the day, it matters whether a reward is still waiting, since rewards stay claimable
  // after the end of a race.
  all.Unlock<Cfg::RushingLeaderBoardUnlock>([](const Call& call, const Cfg::RushingLeaderBoardUnlock& condition) {
    return Rules::AreRacesOn(condition, WorldDay(call), HasReward(call));
  });
  all.Add("api/v1/RushingLeaderboard/GetDatas", TellAll);
  all.Add("api/v1/RushingLeaderboard/GetLbDataById", TellOne);
  all.Add("api/v1/RushingLeaderboard/GetReward", Claim);
}

}  // namespace Backend
