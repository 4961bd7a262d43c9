/*
 * Plays the modes that depend on the calendar by setting the clock of the test, `now`, and sending
 * requests. Be changes the player, Do sends, October turns a local date into a time, and Sent adds
 * up what came by mail. The clock has to be set before the request that should see it, and a test
 * moves through its days in the order of its lines. The moments lie close to the limits: a minute
 * before or after an evening, midnight, or the end of a week.
 */
#include "BackendFixture.h"
#include "config/Container.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "modes/Boards.h"

namespace {

constexpr int32_t gem = 100002, order = 100073;

/// Around 25 October 2026, a Sunday of 25 hours.
struct ModesTest : BackendTest {
  // Central European time: the clock goes back on the last Sunday of October, from 3:00 to 2:00.
  ModesTest() { Travel("CET-1CEST,M3.5.0,M10.5.0/3", true); }
  // The zone is kept in the environment of the whole process, so later tests would inherit it.
  ~ModesTest() override { unsetenv("TZ"); }

  static int64_t October(int day, int hour, int minute = 0) {
    // Months count from 0 and years from 1900, so 9 and 126 mean October 2026. The -1 lets mktime
    // find out whether it is summer time: from October(24, 22) to October(25, 22) it yields 25
    // hours. The result follows the zone in force at the call.
    std::tm date{.tm_min = minute, .tm_hour = hour, .tm_mday = day, .tm_mon = 9, .tm_year = 126, .tm_isdst = -1};
    return std::mktime(&date);
  }
  /// Logs in, even if somebody else is logged in, and passes the chapters that unlock the modes.
  void Be(const std::string& name) {
    // The name is the uid, so a second Be("ada") comes back to the same player.
    Login(R"({"uid":")" + name + R"(","username":"","auth":"secret","channelCode":"0"})");
    Enter();
    Do<G::ChapterSetHighestPassedRequest>("GM/GMChapterSetHighestPassed", [](auto& r) { r.set_chapter_id(7); });
  }
  std::shared_ptr<G::ServerMessage> Do(const std::string& path) { return Ask("api/v1/" + path); }
  template <class Request>
  std::shared_ptr<G::ServerMessage> Do(const std::string& path, const std::function<void(Request&)>& fill) {
    Request request;
    fill(request);
    return Ask("api/v1/" + path, &request);
  }
  static bool IsRefused(const std::shared_ptr<G::ServerMessage>& reply) { return reply->result().err_code() != 0; }
  /// The unclaimed rewards that have arrived by mail.
  std::map<int32_t, int64_t> Sent() {
    // An item that was not sent is missing from the map, and [] on the result then gives 0.
    std::map<int32_t, int64_t> items;
    auto reply = Do("mail/GetMails");
    for (const auto& mail : reply->get_mail_response().mails())
      if (mail.title() == "没有领取的奖励")
        for (const auto& item : mail.reward()) items[item.id()] += item.num();
    return items;
  }
};

TEST_F(ModesTest, AnEveningOfTheArenaPaysOnceAndWhatNobodyTakesComesByMail) {
  now = October(24, 12);
  Be("ada");
  int64_t robot = Cfg::LoadTables(PackedTables::Get().bytes)->PvpArenaRobot.DataList().front().RobotId;
  Do<G::ChallengeOpponentRequest>("PvpArena/ChallengeOpponent", [&](auto& r) { r.set_opponent_player_id(robot); });
  auto end = [&] {
    return Do<G::GetPvpArenaRewardRequest>("PvpArena/GetReward", [&](auto& r) {
      r.set_opponent_player_id(robot);
      r.set_is_win(true);
    });
  };
  // Both are the same message. The second answer must list the rewards again while the number in
  // the bag stays as it was.
  auto won = end(), again = end();
  EXPECT_EQ(again->common_reward().items_size(), won->common_reward().items_size()) << "the answer was lost";
  EXPECT_EQ(Item(*again, 100075), Item(*won, 100075)) << "and nothing is given twice";
  auto claim = [&] { return Do("PvpArena/ReceivedDayReward"); };
  EXPECT_TRUE(IsRefused(claim())) << "before the first evening";
  now = October(24, 22, 1);
  EXPECT_FALSE(IsRefused(claim()));
  // By the clock the day is not over, yet 24 hours have passed since 22:01 yesterday: 21:30 is 24
  // hours and 29 minutes later. Counting days of 24 hours would pay here.
  for (int minute : {30, 59}) {
    now = October(25, 21, minute);
    EXPECT_TRUE(IsRefused(claim())) << "the day has an hour more";
  }
  now = October(25, 22, 1);
  auto due = Do("PvpArena/UpdateDayReward")->pvp_arena_update_day_reward_response();
  EXPECT_FALSE(due.is_received_daily_reward());
  EXPECT_EQ(due.day_reward_record_time(), October(26, 22));
  ASSERT_FALSE(due.daily_rewards().empty());
  // The reward that was shown a day ago has not been claimed, and the next evening has begun. It
  // must reach ada by mail although ben is the first to come, and it must not use up her new
  // claim.
  now = October(26, 22, 1);
  Be("ben");  // whoever comes first
  EXPECT_TRUE(Sent().empty());
  Be("ada");
  EXPECT_EQ(Sent()[due.daily_rewards(0).id()], due.daily_rewards(0).num());
  EXPECT_FALSE(IsRefused(claim())) << "the next one";
  auto arena = Do("PvpArena/GetPvpArenaData")->get_pvp_arena_data_response();
  ASSERT_EQ(arena.pvp_arena_battle_report_list_size(), 2) << "attacked by a robot each day";
  EXPECT_FALSE(arena.pvp_arena_battle_report_list(0).attacker_name().empty());
}

TEST_F(ModesTest, AHandThatWasPaidForInTimeCountsAfterMidnight) {
  // On the last evening of the week the game of the day is closed at 22:50, while the tournament
  // still lets players in. At 23:00 sharp it no longer does.
  now = October(25, 22, 50);
  Be("ada");
  EXPECT_TRUE(IsRefused(Do("PokerDungeon/BuyToken"))) << "the game of the day is closed";
  auto start = [&](bool isTournament) {
    return Do<G::ChallengeDungeonRequest>("PokerDungeon/ChallengeDungeon",
                                          [&](auto& r) { r.set_is_tournament(isTournament); });
  };
  EXPECT_TRUE(IsRefused(start(false)));
  EXPECT_FALSE(IsRefused(start(true)));
  now = October(25, 23, 0);
  EXPECT_TRUE(IsRefused(start(true))) << "an hour before it is settled";
  // The hand began at 22:50 on Sunday and ends on Monday. Its score belongs to the week in which
  // it was paid for.
  now = October(26, 0, 10);
  auto finish = [&](int64_t score) {
    return Do<G::GetPokerDungeonRewardRequest>("PokerDungeon/GetReward", [&](auto& r) {
      r.set_is_tournament(true);
      r.set_total_score(score);
    });
  };
  // One point above the highest score that is accepted: 4,200 is five times 840.
  EXPECT_TRUE(IsRefused(finish(4201))) << "five aces, five times, as a straight flush";
  EXPECT_FALSE(IsRefused(finish(4200)));
  auto hall = Do("PokerDungeon/GetPokerDungeonData")->get_poker_dungeon_data_response();
  EXPECT_EQ(hall.tournament_score(), 0) << "not in this week's";
  EXPECT_EQ(hall.tn_last_rank(), 1);
  ASSERT_FALSE(hall.tn_reward().empty());
  // 303 is exactly 15 % of 2,020.
  EXPECT_EQ(hall.tn_reward(0).num(), 303) << "15 % of a pool with one ticket";
  EXPECT_EQ(Item(*Do("PokerDungeon/BuyToken"), 100077), 4) << "beside the day's three";
  // Of four tickets one is left. The new day brings three, which makes four again; a day that
  // simply set the number to three would lose the bought one.
  for (int i = 0; i < 3; ++i) start(false);
  now = October(27, 12);
  EXPECT_EQ(Item(*Do("Player/SyncPlayerEnergy"), 100077), 4) << "the one that was paid for is still there";
}

TEST_F(ModesTest, PrizesFollowThePlayerIntoAnotherTimeZone) {
  now = October(24, 12);
  Be("ada");
  for (bool isTournament : {false, true}) {
    Do<G::ChallengeDungeonRequest>("PokerDungeon/ChallengeDungeon",
                                   [&](auto& r) { r.set_is_tournament(isTournament); });
    Do<G::GetPokerDungeonRewardRequest>("PokerDungeon/GetReward", [&](auto& r) {
      r.set_is_tournament(isTournament);
      r.set_total_score(4200);
    });
  }
  // Five hours behind UTC, without summer time. Saturday noon, when the games were played, is 5:00
  // on the same Saturday here.
  Travel("EST5", true);
  // Monday noon in the new zone, so both the day and the week of the games are over.
  now = October(26, 12);
  Be("ada");
  constexpr int32_t chip = 100003;
  EXPECT_GT(Sent()[chip], 0) << "for Saturday's game";
  auto hall = Do("PokerDungeon/GetPokerDungeonData")->get_poker_dungeon_data_response();
  ASSERT_FALSE(hall.tn_reward().empty());
  EXPECT_EQ(hall.tn_reward(0).num(), 303) << "15 % of a pool with his ticket";
}

TEST_F(ModesTest, TheHuntEndsForThoseWhoWereInTimeAndPaysWhatIsLeftWhenTheWeekIsOver) {
  now = October(19, 12);
  Be("ada");
  Do("PeakDungeon/BuyToken");
  auto look = [&] { return Do("PeakDungeon/GetPeakHuntData"); };
  auto finish = [&] {
    return Do<G::GetPeakHuntRewardRequest>("PeakDungeon/GetReward", [](auto& r) { r.set_total_damage(1'000'000'000); });
  };
  now = October(19, 23, 58);
  // No request tells that a hunt begins. The last look before the end of a hunt is the only trace
  // of when the player was there.
  look();  // as the client does when a player enters
  now = October(20, 0, 1);
  EXPECT_FALSE(IsRefused(finish())) << "for Monday's order, not for Tuesday's";
  now = October(20, 21, 59);  // a Tuesday
  look();
  // The last look was at 21:59, so the hunt may still be told after closing, though nothing can be
  // bought any more.
  now = October(20, 22, 3);
  EXPECT_TRUE(IsRefused(Do("PeakDungeon/BuyToken"))) << "closed";
  EXPECT_EQ(Item(*finish(), order), 1) << "yesterday's";
  EXPECT_FALSE(IsRefused(finish())) << "told again, without another order";
  // Three ends were accepted, but the repeated one does not count. This look comes after closing,
  // and the same request is refused from here on.
  EXPECT_EQ(look()->get_peak_hunt_dungeon_info_response().peak_hunt_stage_infos_list(0).challenge_times(), 2);
  EXPECT_TRUE(IsRefused(finish())) << "too late";
  now = October(21, 9);
  auto rewards = look()->get_peak_hunt_dungeon_info_response().peak_hunt_stage_infos_list(0).my_rewards();
  ASSERT_FALSE(rewards.empty());
  // Thursday of the following week. Nobody claimed the rewards seen on the 21st, so they must have
  // been sent. More of the same item may have come with them, hence "at least".
  now = October(29, 12);
  Be("ben");
  Be("ada");
  EXPECT_GE(Sent()[rewards[0].id()], rewards[0].num());
}

TEST_F(ModesTest, OthersReadThePowerThatTheClientTells) {
  now = October(20, 12);
  Be("ada");
  auto tell = [&](int64_t power) {
    return Do<G::RecordPlayerHistoryHighPowerRequest>("Player/RecordPlayerHistoryHighPower",
                                                      [&](auto& r) { r.set_history_high_power(power); });
  };
  constexpr int64_t strongGuild = 200003;  // asks for 9,000
  auto join = [&] {
    return Do<G::ReqJoinGuildRequest>("guild/ReqJoinGuild", [&](auto& r) { r.set_guild_id(strongGuild); });
  };
  // One less than the guild asks for.
  tell(8999);
  EXPECT_TRUE(IsRefused(join()));
  tell(9500);
  // A lower value is accepted but must not replace the 9,500, which is what ben reads below.
  tell(9100);
  EXPECT_TRUE(IsRefused(tell(std::numeric_limits<int64_t>::max()))) << "a guild could not add it up";
  EXPECT_FALSE(IsRefused(join()));
  Be("ben");
  auto board = Do<G::GetLeaderboardRequest>("Leaderboard/GetLeaderBoardByRange", [](auto& r) {
                 r.set_leaderboard_type(static_cast<int32_t>(Cfg::LeaderboardType::CommonChapter));
                 r.set_start(1);
                 r.set_end(100);
               })->get_leaderboard_response();
  // The board also holds places with ids below FirstPlayer, so the search passes over them to the
  // first player.
  auto row =
      std::ranges::find_if(board.rank_list(), [](const auto& place) { return place.id() >= Backend::FirstPlayer; });
  ASSERT_NE(row, board.rank_list().end());
  EXPECT_EQ(row->power(), 9500);
  EXPECT_TRUE(IsRefused(Do<G::GetLeaderboardRequest>("Leaderboard/GetLeaderBoardByRange",
                                                     [](auto& r) { r.set_leaderboard_type(12345); })));
}

TEST_F(ModesTest, EachDayBringsWhatRowsPromise) {
  now = October(20, 12);
  Be("ada");
  now = October(21, 12);
  auto next = Do("Player/SyncPlayerEnergy");
  EXPECT_EQ(Item(*next, gem), 220);
  EXPECT_EQ(Item(*next, 100007), 20) << "experience for two days";
  EXPECT_EQ(Item(*next, 100077), 3) << "tickets of the poker hall";
  EXPECT_EQ(Item(*Do("Player/RecordPlayerWatchAdCount"), 100007), 22);
  // With the one above, 21 reports are sent. Ten count for 2 each: 20 + 10 * 2 = 40.
  for (int i = 0; i < 20; ++i) Do("Player/RecordPlayerWatchAdCount");
  auto later = Enter();
  EXPECT_EQ(Item(*later, 100007), 40) << "ten a day count";
  EXPECT_EQ(later->player_info_data_response().watch_ad_count(), 10) << "what the privilege screen multiplies";
}

}  // namespace
