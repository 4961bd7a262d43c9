/*
 * Runs a weekly tournament in which a damage ranking fills a bracket of 16. Nothing stores the
 * bracket: each request derives it again from the ranking and from the best damage kept for each
 * stage, and the clock decides which stage is current and which are settled. Player records and
 * shared round records carry the week they belong to and are replaced on first use in a new one.
 * Requesting the data also starts the battle, whose ticket is paid when the result comes in.
 */
#include "Features.h"
#include "Players.h"
#include "Unlocks.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "engine/base/Lists.h"
#include "game/peak_hunt.pb.h"
#include "modes/Battles.h"
#include "protocol/Enums.h"

/// The weekly hunt: a qualification for the highest damage on Monday and Tuesday, then four rounds of one day each.
/// Robots take part.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::LeaderboardType;
using G::EPeakHuntStage;
using enum G::EPeakHuntStage;
using Kestrel::Protobuf::ErrorCode;

/// What the player has done in a week.
struct Hunt {
  static constexpr std::string_view Record = "hunt";
  // The start of the week that the other fields belong to; Mine replaces a record from another
  // week.
  int64_t week = 0;
  // Holds the ids of the supported players, at most one from each match.
  std::map<int32_t, std::vector<int64_t>> supported;  // by stage
  std::vector<int32_t> rewarded;                      // stages whose reward was claimed
  int32_t bought = 0, fought = 0;                     // today: tickets and battles
  Battle fight;  // identified by its stage; begins with every request for the data, as entering sends no other
};
BOOST_DESCRIBE_STRUCT(Hunt, (), (week, supported, rewarded, bought, fought, fight))

/// The players' highest damage in one round.
struct HuntRound {
  static constexpr std::string_view Record = "hunt";
  int64_t week = 0;
  // Best damage by player id. There is one such record for each stage, and robots are not in it
  // because their damage is computed.
  std::map<int64_t, int64_t> damage;
};
BOOST_DESCRIBE_STRUCT(HuntRound, (), (week, damage))

constexpr int32_t FirstBeast = 9001, Beasts = 4;

Hunt& Mine(Call& call) {
  SettleRounds(call, LeaderboardType::PeakHunt);  // has to send unclaimed rewards before they are deleted
  Hunt& mine = call.My<Hunt>();
  // The purchases survive the change of week because they are counted by day, and the new-day hook
  // resets them. Everything else starts empty, including a battle still running.
  if (!IsInWeek(mine.week, call.now)) mine = {.week = StartOfWeek(call.now), .bought = mine.bought};
  return mine;
}
HuntRound& RoundOf(Call& call, EPeakHuntStage stage) {
  SettleRounds(call, LeaderboardType::PeakHunt);
  HuntRound& round = call.Shared<HuntRound>(static_cast<int64_t>(stage));
  // Clears the damage of an earlier week before anything is written, so that old results cannot
  // enter the new bracket.
  if (!IsInWeek(round.week, call.now)) round = {.week = StartOfWeek(call.now)};
  return round;
}

// --- The calendar. A stage is settled at the start of the day on which the next one takes place.

Rules::HuntStage HoursOf(const Call& call, EPeakHuntStage stage) {
  return Rules::HuntStageOf(call.tables.PeakHuntDungeonSetting.Data(), static_cast<int32_t>(stage), call.now);
}
// The last stage whose day has begun wins, even if its opening hour is still to come. If the next
// round opens at 10:00, it is already current from the start of that day, and the previous one
// counts as settled. This relies on the stages being listed in order.
EPeakHuntStage Stage(const Call& call) {
  EPeakHuntStage stage = PRE_SELECTION;
  for (auto next : {ROUND_OF_16, ROUND_OF_8, SEMI_FINALS, FINALS})
    if (call.now >= StartOfDay(HoursOf(call, next).start)) stage = next;
  return stage;
}
// No stage follows the final, so it counts as settled one day after its start. The others compare
// enum values, which therefore have to follow the calendar.
bool IsSettled(const Call& call, EPeakHuntStage stage) {
  return stage == FINALS ? call.now >= DaysLater(HoursOf(call, FINALS).start, 1) : stage < Stage(call);
}

// --- Matches

struct Match {
  Place left, right;  // player 0: nobody
  // 0 while undecided or when both sides are empty, 1 if the left side won, 2 if the right side
  // won. Winner gives the left side for 0, so it means something only after settlement.
  int32_t result = 0;
  const Place& Winner() const { return result == 2 ? right : left; }
  const Place& Loser() const { return result == 2 ? left : right; }
};

int64_t DamageOf(const Call& call, EPeakHuntStage stage, int64_t player) {
  // Robots are recognised by their id, before any player record is read. Their damage depends on
  // the start of the stage and not on the current time, so it stays the same throughout the stage,
  // and it is 0 before that.
  if (const auto* robot = call.tables.PvpArenaRobot.GetOrDefault(player)) {
    int64_t start = HoursOf(call, stage).start;
    return call.now < start ? 0 : RobotDamage(call, *robot, start);
  }
  const HuntRound& round = call.Shared<HuntRound>(static_cast<int64_t>(stage));
  // The call is const here and cannot replace an old record as RoundOf does, so damage from
  // another week has to be ignored instead.
  return IsInWeek(round.week, call.now) ? Engine::At(round.damage, player) : 0;
}

/// The first in the ranking meets the last. The final round also has the match for third place.
std::vector<Match> Matches(const Call& call, EPeakHuntStage stage) {
  // Rounds that have not begun have no matches. For those that have, the previous round is
  // settled, so the winners taken from it below are final.
  if (stage == PRE_SELECTION || stage > Stage(call)) return {};
  std::vector<int64_t> players;
  if (stage == ROUND_OF_16) {
    for (const Place& place : Ranking(call, LeaderboardType::PeakHunt, call.now))
      if (players.size() < 16) players.push_back(place.player);
    // Fills missing places with 0, meaning nobody, so the bracket keeps its full size even with
    // few entrants.
    players.resize(16);
  } else {
    // Goes back round by round until the ranking fills the round of 16. Subtracting 1 needs
    // consecutive enum values.
    auto before = Matches(call, static_cast<EPeakHuntStage>(static_cast<int32_t>(stage) - 1));
    for (const Match& match : before) players.push_back(match.Winner().player);
    // Two semi-finals give winner, winner, loser, loser. The final then pairs neighbours, so match
    // 0 decides first place and match 1 third place.
    if (stage == FINALS)
      for (const Match& match : before) players.push_back(match.Loser().player);
  }
  std::vector<Match> matches;
  auto add = [&](int64_t left, int64_t right) {
    Match match{{left, left ? DamageOf(call, stage, left) : 0}, {right, right ? DamageOf(call, stage, right) : 0}};
    // An empty left side loses to a present right side. Otherwise the right side must have
    // strictly more damage: 500 against 500 goes to the left, which in the round of 16 is the
    // better ranked player.
    if (IsSettled(call, stage) && (left || right))
      match.result = !left || (right && match.right.value > match.left.value) ? 2 : 1;
    matches.push_back(match);
  };
  size_t size = players.size();
  if (stage == FINALS)
    for (size_t i = 0; i + 1 < size; i += 2) add(players[i], players[i + 1]);
  else
    for (size_t i = 0; i < size / 2; ++i) add(players[i], players[size - 1 - i]);
  return matches;
}

// The result points into the given list, so callers that go on using it must keep that list alive.
// Player 0 would find an empty side and has to be excluded by the caller.
const Match* Find(const std::vector<Match>& matches, int64_t player) {
  auto match = std::ranges::find_if(
      matches, [&](const Match& m) { return m.left.player == player || m.right.player == player; });
  return match == matches.end() ? nullptr : &*match;
}

// --- Rewards

template <class Rows>
Items RowAt(const Rows& table, size_t place) {
  const auto& rows = table.DataList();
  return place < rows.size() ? rows[place].Rewards : Items();
}

// Gives nothing until the stage is settled, so the callers need no check of their own for showing,
// claiming or collecting rewards.
Items RewardOf(const Call& call, EPeakHuntStage stage) {
  if (!IsSettled(call, stage)) return {};
  int64_t me = call.My<Player>().id;
  if (stage == PRE_SELECTION) {
    int32_t rank = RankOf(Ranking(call, LeaderboardType::PeakHunt, call.now), me);
    if (rank < 1) return {};
    // Ranks 1 to 16 get the first row, 17 to 50 the second and lower ranks the third. Players
    // without a rank have left above.
    return RowAt(call.tables.PeakHuntPreSelectionReward, rank <= 16 ? 0 : rank <= 50 ? 1 : 2);
  }
  auto matches = Matches(call, stage);
  const Match* match = Find(matches, me);
  // Used as a row number: 0 for the winner, 1 for the loser.
  size_t lost = match && match->Winner().player != me;
  if (stage == FINALS)
    return RowAt(call.tables.PeakHuntFinalsReward, match ? static_cast<size_t>(match - matches.data()) * 2 + lost : 4);
  if (!match) return {};
  return stage == ROUND_OF_16  ? RowAt(call.tables.PeakHuntRoundOf16Reward, lost)
         : stage == ROUND_OF_8 ? RowAt(call.tables.PeakHuntRoundOf8Reward, lost)
                               : RowAt(call.tables.PeakHuntSemiFinalsReward, lost);
}

// --- Requests

bool IsQualified(const Call& call, EPeakHuntStage stage) {
  return stage == PRE_SELECTION || Find(Matches(call, stage), call.My<Player>().id);
}

/// This is also the answer to entering a battle: the ticket is only used when the result arrives.
void TellData(Call& call) {
  Hunt& mine = Mine(call);
  // The battle gets the number of the current stage, which Finish passes to End again. Data loaded
  // in one stage therefore does not start a battle for the next.
  mine.fight.Begin(call, static_cast<int32_t>(Stage(call)));
  auto& reply = call.Reply<G::GetPeakHuntDungeonInfoResponse>();
  for (auto stage : {PRE_SELECTION, ROUND_OF_16, ROUND_OF_8, SEMI_FINALS, FINALS}) {
    auto& item = *reply.add_peak_hunt_stage_infos_list();
    auto number = static_cast<int32_t>(stage);
    item.set_stage(number);
    item.set_qualification(IsQualified(call, stage));
    item.set_is_received_reward(Contains(mine.rewarded, number));
    item.set_start_time(HoursOf(call, stage).start);
    item.set_end_time(HoursOf(call, stage).end);
    // The counter covers only today, so it is shown just for the stage that is being played.
    if (stage == Stage(call)) item.set_challenge_times(mine.fought);
    TellItems(RewardOf(call, stage), *item.mutable_my_rewards());
    if (auto supported = mine.supported.find(number); supported != mine.supported.end())
      for (int64_t player : supported->second) item.add_support_list(player);
  }
  auto tell = [&](EPeakHuntStage stage, auto& list) {
    for (const Match& match : Matches(call, stage)) {
      auto& row = *list.Add();
      row.set_result(match.result);
      // An empty side is left unset in the reply instead of being sent as player 0.
      if (match.left.player) TellPlace(call, LeaderboardType::PeakHunt, match.left, 0, *row.mutable_left_player());
      if (match.right.player) TellPlace(call, LeaderboardType::PeakHunt, match.right, 0, *row.mutable_right_player());
    }
  };
  tell(ROUND_OF_16, *reply.mutable_peak_hunt_round16_list());
  tell(ROUND_OF_8, *reply.mutable_peak_hunt_round8_list());
  tell(SEMI_FINALS, *reply.mutable_peak_hunt_round4_list());
  tell(FINALS, *reply.mutable_peak_hunt_round2_list());
  // Changes the boss by week: the day number of the week's start, divided by 7, picks one of four.
  // For day 20002 that is 2857 % 4 = 1, so boss 9002.
  reply.set_pre_selection_boss_id(FirstBeast + static_cast<int32_t>(DayNumber(StartOfWeek(call.now)) / 7 % Beasts));
  reply.set_cur_server_time(call.now);
  reply.set_current_stage(static_cast<int32_t>(Stage(call)));
}

void BuyOrder(Call& call) {
  const auto& setting = call.tables.PeakHuntDungeonSetting.Data();
  // A stage stays current after its closing hour until the next one's day begins, so the hours are
  // checked separately.
  if (call.now >= HoursOf(call, Stage(call)).end) throw Refusal("本阶段已结束");
  call.BuyTicket(Mine(call).bought, setting.DailyTicketsBuyLimit, {setting.TicketPrice}, setting.ArenaTicket);
}

/// A battle that was entered in time may still be finished while the stage is being settled.
void Finish(Call& call) {
  const auto& setting = call.tables.PeakHuntDungeonSetting.Data();
  if (!IsOpen(call, Cfg::FeatureType::PeakHunt)) throw Refusal("功能未解锁", ErrorCode::LevelLow);
  const auto& request = call.Get<G::GetPeakHuntRewardRequest>();
  auto stage = Stage(call);
  Battle& fight = Mine(call).fight;
  // It is the start of the battle that must lie before the closing hour, not the arrival of the
  // result. The last condition matters for the final, as the current stage is never settled in the
  // other rounds.
  if (request.stage() != static_cast<int32_t>(stage) || fight.since >= HoursOf(call, stage).end ||
      IsSettled(call, stage))
    throw Refusal("本阶段已结束");
  if (!IsQualified(call, stage)) throw Refusal("未获得参赛资格");
  fight.End(call, request.stage(), 0, [&] {
    // Paid here because TellData begins a battle on each request, and merely looking at the data
    // must not cost a ticket.
    fight.PayTicket(call, setting.ArenaTicket);
    ++Mine(call).fought;
    // A first battle creates the entry with 0, so negative damage cannot lower the result below
    // that.
    int64_t& best = RoundOf(call, stage).damage[call.My<Player>().id];
    best = std::max(best, request.total_damage());
    // Only the qualification feeds the ranking. Later rounds must leave it alone, since the whole
    // bracket is derived from it on each request.
    if (stage == PRE_SELECTION) SetScore(call, LeaderboardType::PeakHunt, best);
    call.Give(setting.ChallengeRewards);
  });
  auto& reply = call.Reply<G::GetPeakHuntRewardResponse>();
  TellItems(setting.ChallengeRewards, *reply.mutable_my_rewards());
}

void TakeReward(Call& call) {
  int32_t number = call.Get<G::GetPeakStageRewardRequest>().stage();
  // Checked before the cast, so that only numbers in the range of the stages reach RewardOf.
  if (number < 0 || number > static_cast<int32_t>(FINALS)) throw Refusal("数据错误");
  auto rewards = RewardOf(call, static_cast<EPeakHuntStage>(number));
  call.Claim(Mine(call).rewarded, number, !rewards.empty(), rewards);
}

/// Unclaimed rewards of all stages, at the end of the week.
Items Leftovers(Call& call) {
  const Hunt& mine = Mine(call);
  Items all;
  for (auto stage : {PRE_SELECTION, ROUND_OF_16, ROUND_OF_8, SEMI_FINALS, FINALS}) {
    // Stages already claimed are skipped, so nothing is paid twice. This list is the only trace of
    // a claim, which is why it must still exist when the week is settled.
    if (Contains(mine.rewarded, static_cast<int32_t>(stage))) continue;
    auto rewards = RewardOf(call, stage);
    Append(all, rewards);
  }
  return all;
}

void Support(Call& call) {
  auto stage = Stage(call);
  int64_t player = call.Get<G::SupportPeakHuntPlayerRequest>().support_player_id();
  auto matches = Matches(call, stage);
  // Tests for 0 first, because Find would match it with an empty side. In the qualification the
  // list of matches is empty, so support is refused there.
  const Match* match = player ? Find(matches, player) : nullptr;
  if (!match || !HoursOf(call, stage).Contains(call.now)) throw Refusal("现在不能助威");
  if (Find(matches, call.My<Player>().id)) throw Refusal("参赛者不能助威");
  auto& supported = Mine(call).supported[static_cast<int32_t>(stage)];
  // Support for either side uses up the vote for this match; other matches of the same stage stay
  // open. An empty side never matches, as 0 is not stored.
  if (Contains(supported, match->left.player) || Contains(supported, match->right.player))
    throw Refusal("已经助威过了", ErrorCode::ReachedLimit);
  supported.push_back(player);
}

}  // namespace

void AddPeakHunt(Features& all) {
  // Has no prizes by rank, unlike a board that pays its ranking directly: rewards are claimed by
  // stage, and the unclaimed ones are collected through Leftovers.
  all.boards[LeaderboardType::PeakHunt] = {
      .rounds = [](const auto&) { return Rules::HuntRounds; }, .robot = RobotDamage, .leftovers = Leftovers};
  all.newDay.push_back([](Call& call) {
    // Mine comes first, so on the first day of a week the old record is settled and replaced
    // before the daily counters are cleared.
    Mine(call).bought = Mine(call).fought = 0;
    const auto& setting = call.tables.PeakHuntDungeonSetting.Data();
    call.FillUp(setting.ArenaTicket.Id, setting.DailyChallengeTimes);
  });
  all.Add("api/v1/PeakDungeon/GetPeakHuntData", TellData);
  all.Add("api/v1/PeakDungeon/BuyToken", BuyOrder);
  all.Add("api/v1/PeakDungeon/GetReward", Finish);
  all.Add("api/v1/PeakDungeon/ReceivedDayReward", TakeReward);
  all.Add("api/v1/PeakDungeon/SupportPlayer", Support);
}

}  // namespace Backend
