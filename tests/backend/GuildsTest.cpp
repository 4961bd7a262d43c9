/*
 * Lets players found, join, run and leave guilds, fight the guild boss, donate and haggle on one
 * server, and checks most answers by their message. Do is the path of nearly all requests: it puts
 * the player's token in place, sends the request, keeps the answer in `reply` and returns the
 * error text, which is empty on success. Most other helpers fill a request and go through it, so a
 * test reads `reply` for details right after the call. Time passes when a test moves `now`;
 * cooldowns, robots, bosses and the merchant follow it.
 */
#include <random>

#include "BackendFixture.h"

namespace {

constexpr int32_t Gold = 100001, Gem = 100002, Coin = 100078;
constexpr int64_t Hour = 3600, Day = 24 * Hour;

/// Two players on one server. A request returns "", or the server's message if it refuses.
struct GuildsTest : BackendTest {
  GuildsTest() {
    Start(true);
    for (const char* name : {"ada", "bob"}) Join(name);
  }
  void Join(const std::string& name) {
    Login(R"({"uid":")" + name + R"(","username":"","auth":"secret","channelCode":"0"})");
    ids[name] = Enter()->login_data_reply().player_id();
    tokens[name] = token;
    G::ChapterSetHighestPassedRequest chapter;
    chapter.set_chapter_id(4);
    chapter.set_chapter_type(0);
    Ask("api/v1/GM/GMChapterSetHighestPassed", &chapter);
    for (int32_t item : {Gem, Gold}) {
      G::GMAddItemRequest money;
      money.set_item_id(item);
      money.set_item_count(1000);
      Ask("api/v1/GM/GMAddItemResponse", &money);
    }
  }
  // Tokens and ids are looked up with [], so a name that never joined gives an empty token, or
  // target id 0, instead of an error.
  std::string Do(const std::string& who, const std::string& path, const google::protobuf::Message* message = nullptr) {
    token = tokens[who];
    reply = Ask("api/v1/guild/" + path, message);
    return reply->result().err_msg();
  }
  // The reference points into `reply`, so the next request through Do ends its life. What has to
  // last longer must be copied, as the tests do with `auto`.
  const G::GuildDataResponse& Look(const std::string& who) {
    EXPECT_EQ(Do(who, "GetGuildData"), "");
    return reply->guild_data_response();
  }
  std::string Found(const std::string& who, const std::string& name) {
    G::CreateGuildRequest request;
    request.set_name(name);
    request.set_flag(2);
    request.set_description("hello");
    return Do(who, "CreateGuild", &request);
  }
  std::string Apply(const std::string& who, int64_t guild) {
    G::ReqJoinGuildRequest request;
    request.set_guild_id(guild);
    return Do(who, "ReqJoinGuild", &request);
  }
  template <class Request>
  std::string To(const std::string& who, const std::string& path, const std::string& whom, Request request = {}) {
    request.set_target_player_id(ids[whom]);
    return Do(who, path, &request);
  }
  std::string Answer(const std::string& who, const std::string& whom, bool isAgreed) {
    G::ReplyJoinRequest request;
    request.set_apply_player_id(ids[whom]);
    request.set_is_agree(isAgreed);
    return Do(who, "ReplyJoin", &request);
  }
  std::string Set(const std::string& who, const std::string& path, const G::ChangeGuildInfoRequest& change) {
    return Do(who, path, &change);
  }
  std::string Fight(const std::string& who, int32_t boss, int64_t damage) {
    std::string refused = Attack(who, boss);
    return refused.empty() ? Retreat(who, boss, damage) : refused;
  }
  std::string Attack(const std::string& who, int32_t boss) {
    G::StartGuildBossChallengeRequest start;
    start.set_boss_id(boss);
    return Do(who, "StartGuildBossChallenge", &start);
  }
  std::string Retreat(const std::string& who, int32_t boss, int64_t damage) {
    G::EndGuildBossChallengeRequest end;
    end.set_boss_id(boss);
    end.set_damage(damage);
    return Do(who, "EndGuildBossChallenge", &end);
  }
  std::map<std::string, int64_t> ids;
  std::map<std::string, std::string> tokens;
  std::shared_ptr<G::ServerMessage> reply;
};

TEST_F(GuildsTest, OnlyTheNamesOfRobotsAreTranslated) {
  EXPECT_EQ(Found("ada", "英雄"), "");
  language = "fr";
  EXPECT_EQ(Do("ada", "GetGuildList"), "");
  const auto& guilds = reply->guild_list_response().guilds();
  EXPECT_EQ(guilds.begin()->name(), "Salon de thé");
  EXPECT_EQ(guilds.rbegin()->name(), "英雄");
  EXPECT_EQ(Found("bob", "Salon de thé"), "该名称已存在，请重新输入");
}

TEST_F(GuildsTest, TwoPlayersRunOne) {
  // Seven Chinese characters are too long, yet twelve Latin ones are accepted in the test with
  // robots, so the length isn't a plain count of characters.
  EXPECT_EQ(Found("ada", "七个字的公会名"), "名称长度不符");
  EXPECT_EQ(Found("ada", "<size=9>"), "名称包含非法字符");
  // U+0085 is a control character. The name after it consists of characters that show nothing, so
  // it counts as empty, not as illegal.
  EXPECT_EQ(Found("ada", "\u0085"), "名称包含非法字符");
  EXPECT_EQ(Found("ada", "\u3164\u2068\u1160"), "公会名称不能为空");
  ASSERT_EQ(Found("ada", "夜猫子"), "");
  EXPECT_EQ(Item(*reply, Gem), 1000) << "200 of those he began with";
  int64_t guild = reply->guild_data_response().my_guild().guild_id();
  EXPECT_EQ(Found("ada", "又一个"), "您已加入公会");
  EXPECT_EQ(Found("bob", "夜猫子"), "该名称已存在，请重新输入");

  G::ChangeGuildInfoRequest change;
  // Type 1 makes applicants wait for an answer. By default they are let in at once, as
  // NobodyPaysMoreThanHeWasTold relies on.
  change.set_apply_type(1);
  EXPECT_EQ(Set("ada", "ChangeGuildApplyType", change), "");
  EXPECT_EQ(Apply("bob", guild), "");
  EXPECT_EQ(Look("bob").my_data().guild_id(), 0);
  EXPECT_EQ(Look("bob").my_data().apply_guild_ids_size(), 1);
  EXPECT_EQ(Answer("bob", "bob", true), "您当前未加入公会");
  ASSERT_EQ(Look("ada").pending_applies_size(), 1);
  EXPECT_EQ(Answer("ada", "bob", true), "");
  EXPECT_EQ(Look("bob").my_guild().member_count(), 2);
  EXPECT_EQ(Look("bob").my_data().apply_guild_ids_size(), 0);

  EXPECT_EQ(Set("bob", "ChangeGuildDesc", change), "您无权使用该功能！");
  EXPECT_EQ(To<G::KickMemberRequest>("bob", "KickMember", "ada"), "您无权使用该功能！");
  // Rank 3 is the president, rank 2 an officer who may answer applicants, expel members and change
  // the flag. The presidency is handed on with SetLeader, not with this request.
  G::SetMemberRankRequest rank;
  rank.set_rank_id(3);
  EXPECT_EQ(To("ada", "SetMemberRank", "bob", rank), "数据错误") << "there is one president";
  rank.set_rank_id(2);
  EXPECT_EQ(To("ada", "SetMemberRank", "bob", rank), "");
  Join("cat");
  EXPECT_EQ(Apply("cat", guild), "");
  EXPECT_EQ(Answer("bob", "cat", true), "");
  EXPECT_EQ(To("bob", "SetMemberRank", "cat", rank), "您无权使用该功能！") << "the president's alone";
  EXPECT_EQ(To<G::KickMemberRequest>("bob", "KickMember", "cat"), "");
  EXPECT_EQ(Apply("cat", guild), "一小时内不能申请");
  change.set_new_flag(3);
  EXPECT_EQ(Set("bob", "ChangeGuildFlag", change), "");
  // Item gives -1 because the reply tells of no change in gems. The second change costs 50: 1200 -
  // 50 = 1150.
  EXPECT_EQ(Item(*reply, Gem), -1) << "the first time is free";
  EXPECT_EQ(Set("bob", "ChangeGuildFlag", change), "");
  EXPECT_EQ(Item(*reply, Gem), 1150);
  EXPECT_EQ(Do("ada", "LeaveGuild"), "会长无法退出公会，请先转移会长职位！");
  EXPECT_EQ(To<G::SetLeaderRequest>("ada", "SetLeader", "bob"), "");
  EXPECT_EQ(Do("ada", "LeaveGuild"), "");
  EXPECT_EQ(Apply("ada", guild), "一小时内不能申请");
  // The clock goes back 40 days, but the cooldown set by the later clock is cut to one hour from
  // now. Otherwise she would be shut out for 40 days more.
  now -= 40 * Day;
  EXPECT_EQ(Look("ada").my_data().cool_down(), now + Hour) << "the clock had gone ahead";
  now += Hour;
  EXPECT_EQ(Apply("ada", guild), "");
  EXPECT_EQ(Answer("bob", "ada", false), "");
  EXPECT_EQ(Look("ada").my_data().apply_guild_ids_size(), 0);

  Start(true);
  EXPECT_EQ(Look("bob").my_guild().leader_id(), ids["bob"]) << "kept over a restart";
  // He gave no name, so he is called 指挥官 (commander) with the last four digits of his id.
  EXPECT_EQ(reply->guild_data_response().my_guild().logs(2).args(1), "指挥官" + std::to_string(ids["bob"] % 10000));
}

TEST_F(GuildsTest, RobotsHaveTheirOwnAndJoinOthers) {
  // The four guilds differ in whom they take: 0 lets in at once, 1 answers after a while, 2 wants
  // more strength and 3 is full. The steps below depend on that order.
  Do("ada", "GetRecommendGuilds");
  auto guilds = reply->get_recommend_guilds_response().recommend_guilds();
  ASSERT_EQ(guilds.size(), 4);
  EXPECT_EQ(Apply("ada", guilds[2].guild_id()), "不符合战力条件");
  EXPECT_EQ(Apply("ada", guilds[3].guild_id()), "公会人数已满");
  EXPECT_EQ(Apply("ada", guilds[1].guild_id()), "");
  EXPECT_EQ(Look("ada").my_data().guild_id(), 0);
  now += 60;
  EXPECT_EQ(Look("ada").my_data().guild_id(), guilds[1].guild_id()) << "after a moment";
  EXPECT_EQ(Do("bob", "AutoJoinGuild"), "");
  EXPECT_EQ(reply->guild_data_response().my_guild().member_count(), guilds[0].member_count() + 1);
  // Leaving bars him from applying for an hour, but not from founding a guild at once, as he does
  // next.
  EXPECT_EQ(Do("bob", "LeaveGuild"), "");

  ASSERT_EQ(Found("bob", "Twelve chars"), "");
  std::set<int64_t> seen;
  // Looks in once an hour for two days and gathers everyone found as a member, bob too. Seven to
  // ten ids in all mean that robots came, but left places free.
  for (int hour = 0; hour < 48; ++hour, now += Hour)
    for (const auto& member : Look("bob").my_guild().members()) seen.insert(member.player_id());
  EXPECT_GE(seen.size(), 7u);
  EXPECT_LE(seen.size(), 10u) << "there is room for people";
  auto newcomer = [this] { return Look("bob").my_guild().logs().rbegin()->args(0); };
  std::string chinese = newcomer();
  language = "en";
  EXPECT_NE(newcomer(), chinese) << "the log has his name in each reader's language";
}

TEST_F(GuildsTest, ABossIsFoughtByAll) {
  Do("ada", "AutoJoinGuild");
  Do("bob", "AutoJoinGuild");
  ASSERT_EQ(Do("ada", "GetGuildBossInfo"), "");
  auto boss = reply->guild_boss_info_response();
  EXPECT_EQ(boss.max_hp(), 30'000'000);
  EXPECT_EQ(Fight("ada", 2, 1), "首领已被击败") << "he isn't there yet, or no longer";
  EXPECT_EQ(Fight("ada", 1, 1'000'000), "");
  // Her damage alone would leave 29 million, so more than 2 million are the robots'.
  int64_t left = reply->end_guild_boss_challenge_response().new_boss_info().current_hp();
  EXPECT_LT(left, 27'000'000) << "robots help";
  EXPECT_GT(left, 19'000'000);
  EXPECT_EQ(Item(*reply, Coin), 40);
  // Her fight is already over. The repeated end is still answered without an error, and takes
  // nothing more from the boss.
  EXPECT_EQ(Do("ada", "EndGuildBossChallenge"), "") << "the answer was lost";
  EXPECT_EQ(reply->end_guild_boss_challenge_response().new_boss_info().current_hp(), left);

  G::ClaimBossKillRewardRequest kill;
  kill.set_boss_id(1);
  EXPECT_EQ(Do("bob", "ClaimBossKillReward", &kill), "未达到领取条件");
  // This is more than the boss had left. He dies, and the weekly damage still gets the whole
  // amount, not just what was left of him.
  EXPECT_EQ(Fight("bob", 1, 42'500'000), "");
  EXPECT_TRUE(reply->end_guild_boss_challenge_response().boss_defeated());
  EXPECT_EQ(reply->end_guild_boss_challenge_response().new_boss_info().player_weekly_damage(), 42'500'000)
      << "small enemies count, too";
  EXPECT_EQ(reply->end_guild_boss_challenge_response().new_boss_info().current_boss_id(), 2);
  for (const char* who : {"ada", "bob"}) {
    EXPECT_EQ(Do(who, "ClaimBossKillReward", &kill), "");
    EXPECT_EQ(Do(who, "ClaimBossKillReward", &kill), "奖励已领取");
  }
  // Boss 1 was her first fight of the day, this is the second, and the third is refused. The
  // attempt on the wrong boss didn't count.
  EXPECT_EQ(Fight("ada", 2, 5), "");
  EXPECT_EQ(Fight("ada", 2, 5), "今日挑战次数已用完");

  EXPECT_EQ(Do("ada", "ClaimWeeklyRankReward"), "未达到领取条件");
  // Seven days pass the end of the week whatever weekday the test starts on. The rank reward can't
  // be claimed before that.
  now += 7 * Day;  // past Sunday evening
  EXPECT_EQ(Do("ada", "ClaimWeeklyRankReward"), "");
  EXPECT_GT(reply->claim_weekly_rank_reward_response().weekly_rank(), 0);
  EXPECT_EQ(Do("ada", "ClaimWeeklyRankReward"), "奖励已领取");
  EXPECT_EQ(Fight("ada", 2, 5), "") << "a new day";

  G::GetLeaderboardRequest board;
  board.set_leaderboard_type(17);
  board.set_start(1);
  board.set_end(100);
  auto places = Ask("api/v1/Leaderboard/GetLeaderBoardByRange", &board)->get_leaderboard_response();
  EXPECT_EQ(places.my_rank_info().name(), "守夜人茶馆");
  EXPECT_GE(places.my_rank_info().rank(), 1);

  // Ada's fight with boss 2 is still open when bob kills him. Her result names boss 3, whom she
  // never attacked; it is accepted, but the damage isn't taken from him, or he would no longer be
  // the current one.
  EXPECT_EQ(Attack("ada", 2), "");
  EXPECT_EQ(Fight("bob", 2, INT64_MAX), "");
  EXPECT_EQ(Retreat("ada", 3, INT64_MAX), "") << "her game has heard of the next one meanwhile";
  EXPECT_EQ(reply->end_guild_boss_challenge_response().new_boss_info().current_boss_id(), 3) << "nobody has fought him";
  now += 30 * 365 * Day;  // a clock that was changed; everything is settled at once
  EXPECT_EQ(Do("bob", "ClaimWeeklyRankReward"), "未达到领取条件");
}

TEST_F(GuildsTest, MembersGiveBuyAndHaggle) {
  auto donate = [&](int32_t id) {
    G::DonateRequest request;
    request.set_donate_id(id);
    return Do("ada", "Donate", &request);
  };
  auto buy = [&](int32_t id) {
    G::BuyShopItemRequest request;
    request.set_item_index(id);
    return Do("ada", "BuyShopItem", &request);
  };
  EXPECT_EQ(donate(1), "您当前未加入公会");
  ASSERT_EQ(Found("ada", "好人会"), "");
  for (int32_t id : {1, 2, 3}) {
    EXPECT_EQ(donate(id), "");
    EXPECT_EQ(donate(id), "今日捐献次数已用完");
  }
  auto guild = Look("ada");
  EXPECT_EQ(guild.my_guild().guild_exp(), 160);
  EXPECT_EQ(guild.my_guild().members(0).today_contribution(), 160);
  EXPECT_EQ(buy(1), "");
  EXPECT_EQ(buy(1), "兑换次数不足！");
  EXPECT_EQ(buy(5), "未解锁") << "asks for guild level 2";

  EXPECT_EQ(Do("ada", "BuyXingshangItem"), "请先砍价");
  EXPECT_EQ(Do("ada", "BargainXingshangItem"), "");
  auto offer = reply->bargain_xingshang_item_response();
  EXPECT_GE(offer.bargain_discount(), 3);
  EXPECT_EQ(Do("ada", "BargainXingshangItem"), "今日已砍价");
  // Enter doesn't go through Do, so the token is set by hand. The gems are read afresh, since
  // donating and buying may have changed them.
  token = tokens["ada"];
  int64_t gems = Item(*Enter(), Gem);
  EXPECT_EQ(Do("ada", "BuyXingshangItem"), "");
  EXPECT_EQ(Item(*reply, Gem), gems - offer.xingshang_item().price());
  EXPECT_EQ(Do("ada", "BuyXingshangItem"), "今日已购买");
  now += 13 * Hour;  // at one in the morning
  EXPECT_EQ(Do("ada", "BargainXingshangItem"), "行商不在");
  EXPECT_EQ(reply->guild_data_response().my_data().guild_donation_list_size(), 0);
  EXPECT_EQ(donate(1), "");

  G::GMAddItemRequest exp;
  exp.set_item_id(100079);
  exp.set_item_count(219'500);
  Ask("api/v1/GM/GMAddItemResponse", &exp);
  EXPECT_EQ(Look("ada").my_guild().guild_exp(), 100'000) << "the last level is full";
}

TEST_F(GuildsTest, NobodyPaysMoreThanHeWasTold) {
  ASSERT_EQ(Found("ada", "夜猫子"), "");
  G::SetMemberRankRequest rank;
  rank.set_rank_id(2);
  ASSERT_EQ(Apply("bob", reply->guild_data_response().my_guild().guild_id()), "");
  ASSERT_EQ(To("ada", "SetMemberRank", "bob", rank), "");
  G::ChangeGuildInfoRequest change;
  change.set_new_flag(3);
  // This shows her the flag change as still free; bob then uses it up. She is charged by what she
  // was last told, so her first change is free and the second costs 50: 1200 - 200 for founding -
  // 50 = 950.
  Look("ada");
  EXPECT_EQ(Set("bob", "ChangeGuildFlag", change), "");
  EXPECT_EQ(Set("ada", "ChangeGuildFlag", change), "");
  EXPECT_EQ(Item(*reply, Gem), -1) << "her button still says that it is free";
  EXPECT_EQ(Set("ada", "ChangeGuildFlag", change), "");
  EXPECT_EQ(Item(*reply, Gem), 950);

  // Ada haggles last, so `reply` holds the price after both have haggled, which is the one she was
  // told.
  for (const char* name : {"bob", "ada"}) EXPECT_EQ(Do(name, "BargainXingshangItem"), "");
  int64_t price = reply->bargain_xingshang_item_response().xingshang_item().price();
  EXPECT_EQ(Do("bob", "LeaveGuild"), "");
  EXPECT_EQ(Do("ada", "BuyXingshangItem"), "");
  EXPECT_EQ(Item(*reply, Gem), 950 - price) << "with what he haggled, as her button says";
}

/// Whatever players do, each guild has one president and no more members than allowed, and nobody is in two guilds.
TEST_F(GuildsTest, StaysInOrderWhateverHappens) {
  for (const char* name : {"cat", "dog", "eel", "fox"}) Join(name);
  // The seed is fixed and the standard defines the generator's numbers. With % in `pick` instead
  // of a library distribution, the numbers are used in the same way on every platform. `pick` must
  // not get 0.
  std::mt19937 random(7);
  auto pick = [&](auto count) { return random() % static_cast<size_t>(count); };
  std::vector<std::string> names;
  for (const auto& [name, id] : ids) names.push_back(name);
  std::map<std::string, int> done;
  for (int step = 0; step < 600; ++step) {
    const std::string& who = names[pick(names.size())];
    // The members are copied, since Do replaces the reply they come from. The fellow may be the
    // player himself.
    auto toFellow = [&](const char* path, auto request) {
      auto members = Look(who).my_guild().members();
      if (members.empty()) return std::string("alone");
      request.set_target_player_id(members[static_cast<int>(pick(members.size()))].player_id());
      return Do(who, path, &request);
    };
    G::SetMemberRankRequest rank;
    rank.set_rank_id(static_cast<int32_t>(pick(4)));
    G::ChangeGuildInfoRequest change;
    change.set_apply_type(static_cast<int32_t>(pick(3)));
    const std::vector<std::pair<const char*, std::function<std::string()>>> deeds{
        {"found", [&] { return Found(who, fmt::format("G{}", step)); }},
        {"apply",
         [&] {
           Do(who, "GetRecommendGuilds");
           auto guilds = reply->get_recommend_guilds_response().recommend_guilds();
           return Apply(who, guilds[static_cast<int>(pick(guilds.size()))].guild_id());
         }},
        {"join", [&] { return Do(who, "AutoJoinGuild"); }},
        {"leave", [&] { return pick(4) ? "later" : Do(who, "LeaveGuild"); }},
        {"answer",
         [&] {
           auto applies = Look(who).pending_applies();
           if (applies.empty()) return std::string("nobody");
           G::ReplyJoinRequest answer;
           answer.set_apply_player_id(applies[0].player_id());
           answer.set_is_agree(pick(4) > 0);
           return Do(who, "ReplyJoin", &answer);
         }},
        {"expel", [&] { return pick(3) ? "later" : toFellow("KickMember", G::KickMemberRequest()); }},
        {"rank", [&] { return toFellow("SetMemberRank", rank); }},
        {"president", [&] { return toFellow("SetLeader", G::SetLeaderRequest()); }},
        {"settings", [&] { return Set(who, "ChangeGuildApplyType", change); }},
        {"give", [&] { return Do(who, "BargainXingshangItem"); }},
        {"wait", [&] {
           now += static_cast<int64_t>(pick(3 * Hour));
           return std::string();
         }}};
    const auto& [name, deed] = deeds[pick(deeds.size())];
    // Adds 1 for success and 0 for failure, so a deed that was tried in vain has an entry, too,
    // and fails the last check.
    done[name] += deed().empty();
    // Looking at all players takes many requests, so it is done at every twelfth step, 50 times in
    // all.
    if (step % 12) continue;
    std::map<int64_t, int64_t> homes;
    for (const std::string& player : names) {
      const auto& mine = Look(player);
      ASSERT_EQ(mine.has_my_guild(), mine.my_data().guild_id() != 0);
      if (!mine.has_my_guild()) continue;
      const auto& guild = mine.my_guild();
      EXPECT_LE(guild.member_count(), guild.max_member_count());
      EXPECT_EQ(std::ranges::count(guild.members(), 3, &G::GuildMemberInfo::rank_id), 1) << guild.DebugString();
      EXPECT_LE(std::ranges::count(guild.members(), 2, &G::GuildMemberInfo::rank_id), 2);
      // emplace keeps the entry that is there, so its result names the guild in which the member
      // was first met, robots included. Another guild now means that he is in two.
      for (const auto& member : guild.members())
        ASSERT_EQ(homes.emplace(member.player_id(), guild.guild_id()).first->second, guild.guild_id())
            << member.player_name() << " after " << name;
    }
  }
  // Without this the invariants could hold because nothing ever happened.
  for (const auto& [name, times] : done) EXPECT_GT(times, 0) << name;
}

}  // namespace
