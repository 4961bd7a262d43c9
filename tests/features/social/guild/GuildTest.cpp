/*
 * Plays the guild feature through its system calls and then reads the models, the toasts and the
 * red dots. Begin swaps the player on one device, so founding, applying, agreeing and chatting are
 * seen from both sides in turn; TwoGamesTest instead runs this test binary a second time, so that
 * two games share one server. Where a call needs the server's answer, Settle has to come before
 * the result is read, while some refusals are read from Toasts straight after the call. Ids that a
 * later player needs are kept in locals, because a change of player empties the models.
 */
#include <spawn.h>
#include <sys/wait.h>

#include "../../PlayerTest.h"
#include "config/UnlockConditions.h"
#include "features/social/chat/GameChatModel.h"
#include "features/social/guild/GuildSystem.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::Modules {
namespace {

// The item id that Give and Count use for gems.
constexpr int32_t Gem = 100002;

struct GuildTest : PlayerTest {
  GuildTest() : PlayerTest({AddChat, AddGuild}) {}
  static IGuildModel& Model() { return *Game().GetModel<IGuildModel>(); }
  static GuildSystem& System() { return static_cast<GuildSystem&>(*Game().GetSystem<IGuildSystem>()); }
  static IGameChatModel& Chat() { return *Game().GetModel<IGameChatModel>(); }
  /// The red dots that are shown.
  static std::set<std::string_view> Dots() {
    using namespace RedDotPaths;
    std::set<std::string_view> lit;
    for (std::string_view path :
         {GUILD_GREATHALL_DONATION, GUILD_GREATHALL_APPLY, GUILD_SHOP_FREEITEMS, GUILD_XINGSHANG_HAGGLE,
          GUILD_SecretRealm_CHALLENGE, GUILD_SecretRealm_EVERYWEEKREWARDS, GUILD_SecretRealm_STAGEREWARDS})
      if (PlayerTest::Dots(path) > 0) lit.insert(path);
    return lit;
  }
  /// Another player on the same device.
  void Begin(const std::string& account) {
    // The models must be emptied before Enter, or the new player would start with the former one's
    // guild and chat. The dots are refreshed only after the login, when there is new data to judge
    // them by.
    for (auto* holder : Game().GetInstancesByType<IClearData>()) holder->ClearData();
    Enter(account);
    Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
    Game().GetSystem<IGameChatSystem>()->GetReady([] {});
    PassChapter(4);
  }
  // Confirms the question that an earlier call such as LeaveGuild has put on the screen. The 0.6
  // seconds let the popup come up before it is looked for. A failed ASSERT leaves only this
  // helper, not the test that called it.
  void Agree() {
    Settle();
    Step(0.6);
    auto* question = Find<View::ConfirmPopupView>();
    ASSERT_TRUE(question);
    Press(*question->Ui().btnConfirm);
    Settle();
  }
  void Say(const std::string& text) {
    // The chat data is fetched first, because the channel id used below is read from the model,
    // which Begin has emptied. After joining a guild this also finds the channel of that guild.
    Game().GetSystem<IGameChatSystem>()->GetNewData({});
    Settle();
    Protobuf::ChatMsgData message;
    message.set_type(static_cast<int32_t>(ChatChannelType::Guild));
    message.set_emoji(999);
    message.set_chat_content(text);
    Game()
        .GetSystem<IGameChatSystem>()
        ->SendChatMsg(Chat().GetChannelData(ChatChannelType::Guild).ChannelId, message)
        .Forget();
    Settle();
  }
};

// Ada founds a guild, bob applies, ada lets him in and promotes him, and bob leaves again. Both
// play on the same server one after the other, so each Begin shows what the other has left there.
TEST_F(GuildTest, TwoPlayersMeetInOne) {
  Begin("ada");
  Give({{Gem, 1000}});
  // The name has seven characters where six are allowed. The refusal is read without Settle, and
  // the callback must not run, since it reports success only.
  System().GuildCreate("七个字的公会名", "", 0, [] { ADD_FAILURE(); });
  EXPECT_EQ(Toasts(), "公会名称不能超过6个字符");
  bool isFounded = false;
  System().GuildCreate("夜猫子", "hello", 0, [&] { isFounded = true; });
  Settle();
  ASSERT_TRUE(isFounded);
  EXPECT_EQ(Model().GetGuildData().Flag, 1) << "the first one";
  EXPECT_EQ(Model().CurrentJobType(), GuildJobType::President);
  // Acts on the player's own guild: afterwards newcomers have to apply. It is not GuildQuickJoin,
  // which puts a player without a guild into one.
  System().QuickJoinGuild();
  Settle();
  EXPECT_EQ(Model().GetGuildData().GuildApplyType, Cfg::GuildApplyType::Request);
  Say("<size=99>hi");
  // Both ids are copied now, because the next Begin clears the models they come from.
  int64_t guild = Model().GetGuildData().GuildId, ada = Model().GetPersonalGuildData().PlayerId;

  Begin("bob");
  EXPECT_FALSE(Model().IsPlayerInGuild());
  EXPECT_EQ(Model().GetGuildData().GuildId, 0) << "nothing of ada's is left";
  Answered(System().GetRecommendGuilds());
  EXPECT_EQ(Model().GetGuildItemData().back().GuildDbModel.Name, "夜猫子");
  // The guild asks for applications, so bob gets no membership yet: the guild's id is only noted
  // among those he has applied to.
  System().GuildApply(guild, {});
  Settle();
  EXPECT_EQ(Toasts(), "申请已提交，等待审核");
  EXPECT_EQ(Model().GetPersonalGuildData().ApplyGuildIds, std::vector{guild});
  int64_t bob = Model().GetPersonalGuildData().PlayerId;

  Begin("ada");
  EXPECT_TRUE(Dots().contains(RedDotPaths::GUILD_GREATHALL_APPLY));
  ASSERT_EQ(Model().GetGuildApplicationList().size(), 1u);
  System().AgreeApplication(bob);
  Settle();
  Settle();
  EXPECT_FALSE(Dots().contains(RedDotPaths::GUILD_GREATHALL_APPLY));
  System().SetVicePresident(bob);
  Settle();
  EXPECT_EQ(Toasts(), "设置副会长成功");
  // A president can't leave while bob is a member. SettingsAreCheckedBeforeTheyAreSent shows the
  // other case, where the president is the last one and may go.
  System().LeaveGuild({});
  Settle();
  EXPECT_EQ(Toasts(), "会长无法退出公会，请先转移会长职位！");
  EXPECT_THAT(Model().GetGuildData().Logs.back().GetFormattedLog(), testing::HasSubstr("副会长</color>"));

  Begin("bob");
  EXPECT_EQ(Model().GetGuildMembers().size(), 2u);
  EXPECT_TRUE(Model().GetPermissions().IsCanApplication);
  EXPECT_TRUE(Model().GetPermissions().IsCanJobChange) << "the hall offers him to expel common members";
  // Having the permission isn't enough: the target counts too, and a vice president can't expel
  // the president.
  System().ExpelGuild(ada);
  Settle();
  EXPECT_EQ(Toasts(), "您无权使用该功能！");
  Say("there you are");
  // Bob's model knows nothing of what was said before he came, so the messages are loaded from the
  // server. They arrive oldest first, ada's at index 0, and her tag is still in the text as she
  // typed it.
  Game().GetSystem<IGameChatSystem>()->RefreshChatMsg(ChatChannelType::Guild, {}).Forget();
  Settle();
  ASSERT_EQ(Chat().GetChatMsg(ChatChannelType::Guild).size(), 2u);
  EXPECT_EQ(Chat().GetChatMsg(ChatChannelType::Guild)[0].chat_content(), "<size=99>hi");
  bool hasLeft = false;
  System().LeaveGuild([&] { hasLeft = true; });
  Agree();
  EXPECT_TRUE(hasLeft);
  EXPECT_FALSE(Model().GuildCanApply()) << "not for an hour";
}

// --- Two games at the same time, each in a process of its own

constexpr const char* ServerOfOther = "KESTREL_TEST_SERVER";

struct TwoGamesTest : GuildTest {
  /// Checks again and again, like a player who waits.
  bool Wait(const std::function<bool()>& isThere) {
    // At most 600 rounds with 50 ms of sleep each, so it gives up after 30 seconds or somewhat
    // more. The sleep is in real time, because the other process doesn't follow this test's clock.
    // The condition is asked once more at the end, so news from the last round still counts.
    for (int i = 0; i < 600 && !isThere(); ++i) {
      System().GetGuildData({});
      IGameChatSystem& chat = *Game().GetSystem<IGameChatSystem>();
      chat.GetNewData([&chat] { chat.RefreshChatMsg(ChatChannelType::Guild, {}).Forget(); });
      Settle();
      std::this_thread::sleep_for(std::chrono::milliseconds(50));
    }
    return isThere();
  }
  bool Hears(const std::string& text) {
    return Wait([&] {
      return std::ranges::any_of(Chat().GetChatMsg(ChatChannelType::Guild),
                                 [&](const auto& message) { return message.chat_content() == text; });
    });
  }
};

/// The other player's part, which `TheyMeet` starts.
TEST_F(TwoGamesTest, DISABLED_Bob) {
  // Enters the server of the first process instead of one of its own. This works only with the
  // variable set, and so the test is disabled and runs just when TheyMeet asks for it by name.
  Enter("bob", std::getenv(ServerOfOther));
  PassChapter(4);
  Game().GetSystem<IGameChatSystem>()->GetReady([] {});
  Answered(System().GetRecommendGuilds());
  System().GuildApply(Model().GetGuildItemData().back().GuildDbModel.GuildId, {});
  ASSERT_TRUE(Wait([] { return Model().IsPlayerInGuild(); }));
  Say("here I am");
  EXPECT_TRUE(Hears("welcome"));
}

// The guild has to exist and to ask for applications before the other process starts, since bob
// applies to the last guild recommended to him and ada waits for his application. Each side then
// waits for a sentence of the other, which proves the chat in both directions.
TEST_F(TwoGamesTest, TheyMeet) {
  Begin("ada");
  Give({{Gem, 1000}});
  System().GuildCreate("夜猫子", "", 0, {});
  Settle();
  System().QuickJoinGuild();
  Settle();
  // Must come before posix_spawn, which hands the child the environment as it is at that moment.
  setenv(ServerOfOther, server.Address().c_str(), 1);
  // The link leads to the running test binary wherever it was built. The strings are variables
  // because the argument list needs writable, null-terminated characters that live until the call.
  std::string self = "/proc/self/exe", only = "--gtest_filter=TwoGamesTest.DISABLED_Bob",
              disabled = "--gtest_also_run_disabled_tests";
  char* words[] = {self.data(), only.data(), disabled.data(), nullptr};
  pid_t other = 0;
  // Returns 0 on success and an error number otherwise; it doesn't set the result to -1 as fork
  // does.
  ASSERT_EQ(posix_spawn(&other, self.c_str(), nullptr, nullptr, words, environ), 0);
  EXPECT_TRUE(Wait([] { return !Model().GetGuildApplicationList().empty(); }));
  // Loops over a copy, because agreeing may change the list in the model.
  for (const auto& application : std::vector(Model().GetGuildApplicationList()))
    System().AgreeApplication(application.PlayerId);
  EXPECT_TRUE(Hears("here I am"));
  Say("welcome");
  int result = -1;
  // Waits for the child to end. The status is 0 only if it exited normally with code 0, which is
  // what the test runner returns when nothing failed; a crash gives another value.
  waitpid(other, &result, 0);
  EXPECT_EQ(result, 0);
}

TEST_F(GuildTest, SettingsAreCheckedBeforeTheyAreSent) {
  Begin("ada");
  System().QuickJoinGuild();
  EXPECT_EQ(Toasts(), "您当前未加入公会");
  Give({{Gem, 0}});
  int64_t gems = Count(Gem);
  // Brings the player to exactly 200 gems: with 50 at hand, 150 are added. Founding the guild
  // takes them all, so the checks below start from zero.
  Give({{Gem, 200 - gems}});
  // Twelve Latin characters pass, although seven Chinese ones are refused above, so the limit
  // isn't a plain count of characters.
  System().GuildCreate("Twelve chars", "hello", 4, {});
  Settle();
  ASSERT_TRUE(Model().IsPlayerInGuild());
  ASSERT_EQ(Count(Gem), 0);
  System().ChangeGuildFlag(5, {});
  Settle();
  EXPECT_EQ(Model().GetGuildData().Flag, 5) << "the first time is free, also without a gem";
  System().ChangeGuildFlag(5, [] { ADD_FAILURE(); });
  EXPECT_EQ(Toasts(), "请重新选择公会旗帜") << "nobody pays for the same flag";
  System().ChangeGuildFlag(6, [] { ADD_FAILURE(); });
  EXPECT_EQ(Toasts(), "资源不足");

  // Blanks at both ends are cut off before the check, so a text of blanks alone counts as empty
  // and the next one is stored without them.
  System().ChangeGuildDesc("  ", {});
  EXPECT_EQ(Toasts(), "公会描述不能为空");
  System().ChangeGuildDesc("  we win ", {});
  Settle();
  EXPECT_EQ(Model().GetGuildData().Description, "we win");
  Step(5);
  System().ChangeGuildDesc("or not", {});
  // Only the minutes are compared; the seconds that follow them don't matter.
  EXPECT_THAT(Toasts(), testing::StartsWith("修改公会描述冷却中，还需等待29分"));
  // Text that isn't a number must not disturb anything: the limit ends up at 9000.
  System().SetPowerCondition("many");
  System().SetPowerCondition("9000");
  System().PowerConditionJoin();
  Settle();
  EXPECT_EQ(Model().GetGuildData().PowerLimit, 9000);
  EXPECT_TRUE(Model().GetGuildData().IsPowerLimit);
  System().LeaveGuild({});
  Agree();
  EXPECT_FALSE(Model().IsPlayerInGuild()) << "the last one shuts the door";
}

// Each of the three actions puts out the dot that belongs to it and leaves the challenge alone.
// Comparing whole sets also catches a dot that is lit when it shouldn't be.
TEST_F(GuildTest, DotsGoOutOneByOne) {
  using namespace RedDotPaths;
  Begin("ada");
  EXPECT_TRUE(Dots().empty()) << "in no guild";
  System().GuildQuickJoin();
  Settle();
  Settle();
  EXPECT_EQ(Dots(), (std::set{GUILD_GREATHALL_DONATION, GUILD_SHOP_FREEITEMS, GUILD_XINGSHANG_HAGGLE,
                              GUILD_SecretRealm_CHALLENGE}));
  System().GuildDonate(1, {});
  System().ExchangeShopItem(1);
  System().XingShangBargain();
  Settle();
  Settle();
  EXPECT_EQ(Dots(), std::set{GUILD_SecretRealm_CHALLENGE});
  System().ExchangeShopItem(1);
  EXPECT_EQ(Toasts(), "兑换次数不足！");
  Give({{Gem, 1000}});
  System().XingShangBuy();
  Settle();
  EXPECT_EQ(Model().GetPersonalGuildData().XingshangBuyNum, 1);
  auto level = std::make_shared<Cfg::GuildLevelUnlock>();
  // A new guild has level 1, so a condition for level 1 holds and one for level 2 doesn't. The
  // same condition object is changed between the two questions.
  for (auto [asked, isOpen] : {std::pair(1, true), std::pair(2, false)}) {
    level->Level = asked;
    EXPECT_EQ(Game().GetSystem<IUnlockSystem>()->IsUnlocked(UnlockConditionPtr(level)), isOpen);
  }
}

TEST_F(GuildTest, ABossIsFoughtOnceAtATime) {
  using namespace RedDotPaths;
  Begin("ada");
  System().GuildQuickJoin();
  Settle();
  System().GetGuildBossInfo({});
  Settle();
  std::vector<bool> button;
  Game().RegisterEvent<GuildRefreshChallengeBtnEvent>(
      [&](const GuildRefreshChallengeBtnEvent& event) { button.push_back(event.IsChallengeBtnShow); });
  // The second call comes before the first is answered and must start nothing: there is one
  // battle, and the button was hidden once and shown again once.
  System().ChallengeSecret(1).Forget();
  System().ChallengeSecret(1).Forget();
  Settle();
  ASSERT_EQ(battles.size(), 1u);
  EXPECT_EQ(button, (std::vector{false, true}));
  EXPECT_EQ(battles[0].TimeLimit, 120);
  EXPECT_EQ(battles[0].LevelSkillList.size(), 2u);
  EXPECT_EQ(battles[0].EnemyChapterData->BossList, std::vector{321});
  EXPECT_TRUE(Answered(System().GetReward("", true, false, 3, 1, 50'000'000)));
  EXPECT_EQ(Toasts(), "恭喜击败Boss！");
  EXPECT_EQ(Model().GetGuildSecretRealmData().CurrentBossId, 2);
  EXPECT_TRUE(Dots().contains(GUILD_SecretRealm_STAGEREWARDS));
  System().GetBossSecretRewards(1, {});
  Settle();
  EXPECT_EQ(Model().GetGuildBossRewardItemDataList()[0].State, 2);
  EXPECT_FALSE(Dots().contains(GUILD_SecretRealm_STAGEREWARDS));
  int64_t left = Model().GetGuildSecretRealmData().CurrentHp;
  // Reports the same battle a second time. The boss's hit points stay as they were, so a repeated
  // report can't do damage twice.
  EXPECT_TRUE(Answered(System().GetReward("", true, false, 3, 1, 5)));
  EXPECT_EQ(Model().GetGuildSecretRealmData().CurrentHp, left) << "a battle counts once";
  System().ChallengeSecret(1).Forget();
  Settle();
  EXPECT_EQ(Toasts(), "首领已被击败");
  System().ChallengeSecret(2).Forget();
  Settle();
  EXPECT_FALSE(button.back()) << "none left today";
  EXPECT_FALSE(Dots().contains(GUILD_SecretRealm_CHALLENGE));

  // Eight days are longer than a week, so a new week has begun whatever day the test started on.
  now += 8 * 86400;
  System().GetGuildData({});
  Settle();
  EXPECT_TRUE(Dots().contains(GUILD_SecretRealm_EVERYWEEKREWARDS));
  System().GetWeeklySecretRewards();
  Settle();
  Settle();
  EXPECT_FALSE(Dots().contains(GUILD_SecretRealm_EVERYWEEKREWARDS));
}

TEST_F(GuildTest, TheLogShowsNamesAsTheyAre) {
  GuildLog line{.NType = Cfg::GuildNoticeType::Join, .Args = {"<b>x"}, .Ts = 0};
  // A word joiner after the bracket keeps the player's name from being read as a tag. The escape
  // takes exactly four hex digits, so the b behind it is a letter of the name.
  EXPECT_THAT(line.GetFormattedLog(), testing::EndsWith("    <color=#36ff6a><\u2060b>x</color>加入了公会，欢迎！"));
  line.NType = Cfg::GuildNoticeType::None;
  EXPECT_EQ(line.GetFormattedLog(), "");
}

}  // namespace
}  // namespace App::Runtime::Modules
