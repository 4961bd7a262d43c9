/*
 * Walks through the guild's screens as a player would: founding, joining, the hall, donations,
 * applications, the merchant, the shop and the boss realm. Begin starts an account with emptied
 * models, Found or the quick join puts it into a guild, and Opened waits for the screen that a
 * press should bring. Other members act on the server alone, so the game learns of them when it
 * asks again, which Return and PassHours bring about. Views are kept and shown again, so
 * references to them stay usable after closing and must show the new state.
 */
#include "../OtherPlayer.h"
#include "features/social/chat/GameChatModel.h"
#include "features/social/guild/GuildSystem.h"
#include "features/social/guild/screens/GuildApplicationView.h"
#include "features/social/guild/screens/GuildChangeInfoPopupView.h"
#include "features/social/guild/screens/GuildCreatPopupView.h"
#include "features/social/guild/screens/GuildDonationPopupView.h"
#include "features/social/guild/screens/GuildGreatHallView.h"
#include "features/social/guild/screens/GuildNoticeView.h"
#include "features/social/guild/screens/GuildSecretRealmBossRewardView.h"
#include "features/social/guild/screens/GuildSecretRealmEveryWeekRewardView.h"
#include "features/social/guild/screens/GuildSecretRealmView.h"
#include "features/social/guild/screens/GuildShopView.h"
#include "features/social/guild/screens/GuildView.h"
#include "features/social/guild/screens/GuildXingShangView.h"
#include "game/core/reddots/RedDotPaths.h"
#include "ui/kit/Children.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

constexpr int32_t Gem = 100002, GuildCoin = 100078;
constexpr int64_t Hour = 3600;

struct GuildScreensTest : PlayerTest {
  GuildScreensTest() : PlayerTest({AddLeaderboards, AddChat, AddGuild}) {}
  static IGuildModel& Model() { return *Game().GetModel<IGuildModel>(); }
  static IGuildSystem& System() { return *Game().GetSystem<IGuildSystem>(); }
  // Empties the models first, so that nothing of the previous account is left on the screens. The
  // red dots are refreshed after the login, and the 1000 gems are there for what the tests buy.
  void Begin(const std::string& account) {
    for (auto* holder : Game().GetInstancesByType<IClearData>()) holder->ClearData();
    Enter(account);
    Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
    PassChapter(4);
    Give({{Gem, 1000}});
  }
  // More than a picture: it also settles and lets 0.6 seconds pass, and several tests rely on that
  // to have the answers before their next check. See("Hall") takes the picture GuildHall.
  void See(const std::string& name) {
    Settle();
    Step(0.6);
    Picture("Guild" + name);
  }
  // Throws when the view isn't there, since it has to return a reference; the exception ends the
  // test, where a failed expectation would let it run on.
  template <class T>
  T& Opened() {
    Settle();
    Step(0.6);
    T* view = Find<T>();
    if (!view) throw Engine::InvalidOperationError("The screen did not open.");
    return *view;
  }
  void Agree() { Press(*Opened<ConfirmPopupView>().Ui().btnConfirm); }
  /// Taps an entry of the bar at the bottom.
  void Entry(GeneralBack& back, size_t index) { Press(*ShownChildren(*back.itemRoot)[index]->Get<GeneralBackItem>()); }
  // Asks for the guild's data after every hour instead of leaping ahead once, so the game and the
  // server go through the hours one by one.
  void PassHours(int hours) {
    for (int i = 0; i < hours; ++i) {
      now += Hour;
      System().GetGuildData();
      Settle();
    }
  }
  /// Leaves the guild's page and comes back: only then is it known what others have done meanwhile.
  GuildView& Return() {
    Kestrel::Core::UI::UIManager::Instance().CloseAllView();
    Step(0.5);
    auto& page = Show<GuildView>();
    Settle();
    return page;
  }
  /// Sends a message in the guild's channel.
  void Say(const std::string& text, int32_t emoji) {
    Protobuf::ChatMsgData message;
    message.set_type(static_cast<int32_t>(ChatChannelType::Guild));
    message.set_emoji(emoji);
    message.set_chat_content(text);
    // The chat refuses messages that follow each other too fast, so time passes before each one.
    now += 10;
    Settle();
    auto channel = Game().GetModel<IGameChatModel>()->GetChannelData(ChatChannelType::Guild).ChannelId;
    Game().GetSystem<IGameChatSystem>()->SendChatMsg(channel, message).Forget();
    Settle();
    Settle();
  }
  /// Founds a guild through its screens.
  void Found(const std::string& name) {
    auto& page = Show<GuildView>();
    Settle();
    Press(*page.Ui().btnCreate);
    auto& popup = Opened<GuildCreatPopupView>();
    popup.Ui().inputName->SetText(name);
    Press(*popup.Ui().btnCreate);
    Settle();
    // A failed assertion leaves this method, not the test that called it. The toast is printed
    // because it usually tells why the guild wasn't founded.
    ASSERT_TRUE(Model().IsPlayerInGuild()) << Toast();
  }
};

TEST_F(GuildScreensTest, AGuildIsFoundedAndLeft) {
  Begin("ada");
  auto& page = Show<GuildView>();
  See("Join");
  EXPECT_TRUE(page.Ui().joinPanel->IsActive());
  auto& list = ListAdapter<GuildItem, GuildItemData>::On(*page.Ui().list);
  size_t all = list.Items().size();
  ASSERT_GE(all, 4u);
  EXPECT_EQ(list.Items()[0].GuildDbModel.Level, 3);
  // Spaces are trimmed at both ends, the wide ideographic ones included.
  page.Ui().inputSearch->SetText(" 　满城　");
  EXPECT_EQ(page.Ui().inputSearch->GetText(), "满城");
  Press(*page.Ui().btnSearch);
  EXPECT_EQ(list.Items().size(), 2u) << "one character in common is enough";
  // An empty search brings the whole list back.
  page.Ui().inputSearch->SetText("");
  Press(*page.Ui().btnSearch);
  EXPECT_EQ(list.Items().size(), all);

  Press(*page.Ui().btnCreate);
  auto& popup = Opened<GuildCreatPopupView>();
  // Seven characters are cut to six as they are entered, and a toast says so.
  popup.Ui().inputName->SetText("一二三四五六七");
  EXPECT_EQ(popup.Ui().inputName->GetText(), "一二三四五六");
  EXPECT_EQ(Toasts(), "公会名称不能超过6个字");
  See("Create");
  Press(*popup.Ui().flag);
  // Cells count from 0 and flags from 1, so cell 4 is flag 5.
  Press(*popup.Ui().list->CellOf(4)->Get<GuildIconItem>());
  See("Flags");
  Press(*popup.Ui().btnBack);
  Press(*popup.Ui().btnCreate);
  Settle();
  ASSERT_TRUE(Model().IsPlayerInGuild());
  EXPECT_EQ(Model().GetGuildData().Flag, 5);
  EXPECT_FALSE(popup.IsOpen());
  EXPECT_TRUE(page.Ui().memberPanel->IsActive());
  Say("<size=99>hi", 999);
  // A word joiner stands behind the bracket, so the text isn't read as a tag and shows as it was
  // typed. An emoji message appears as a placeholder in this line.
  EXPECT_THAT(page.Ui().txtChat->text, testing::HasSubstr("</color>:<\u2060size=99>hi")) << "no markup of players";
  See("Page");
  Say("", 3);
  EXPECT_THAT(page.Ui().txtChat->text, testing::EndsWith("</color>:[表情]"));

  // Another player sees what the first one left on the screens.
  page.Close();
  Step(0.5);
  Begin("bob");
  // Shows the same view object again, so the page and list taken for ada can be checked for bob.
  // The list is longer by one, the guild that ada founded.
  Show<GuildView>();
  See("OthersJoin");
  EXPECT_TRUE(page.Ui().joinPanel->IsActive());
  ASSERT_EQ(list.Items().size(), all + 1);
  Press(*page.Ui().list->CellOf(0)->Get<GuildItem>()->btnJoin);
  EXPECT_EQ(Toasts(), "不符合战力条件");
  // The first guild asks for more power than bob has; this one takes his application. Its button
  // then says so, and pressing it again brings a toast instead of a second request.
  Press(*page.Ui().list->CellOf(1)->Get<GuildItem>()->btnJoin);
  Settle();
  EXPECT_EQ(page.Ui().list->CellOf(1)->Get<GuildItem>()->btnJoin->name->text, "已申请");
  Press(*page.Ui().list->CellOf(1)->Get<GuildItem>()->btnJoin);
  EXPECT_EQ(Toasts(), "已申请");
  See("Applied");
  Press(*page.Ui().btnCreate);
  // The popup was last used by ada, and her guild's name must not be left in it.
  EXPECT_EQ(popup.Ui().inputName->GetText(), "");
  Press(*popup.Ui().btnCreate);
  EXPECT_EQ(Toasts(), "公会名称不能为空");
  Press(*popup.Ui().btnClose);
}

TEST_F(GuildScreensTest, AGuildIsLeftEvenIfItsHallIsGoneBeforeTheAnswer) {
  Begin("ada");
  Found("夜猫子");
  Press(*Find<GuildView>()->Ui().btnHall);
  Entry(*Opened<GuildGreatHallView>().Ui().back, 2);
  Tap(*Opened<ConfirmPopupView>().Ui().btnConfirm);
  // Nothing settles between the tap and this, so the hall is closed while the request to leave is
  // still under way. The answer must take effect without the view that asked.
  UIManager::Instance().CloseAllView({}, true);
  Settle();
  Settle();
  EXPECT_FALSE(Model().IsPlayerInGuild());
}

/// The hall of a guild that the player has founded, and that others have joined since.
struct GuildHallTest : GuildScreensTest {
  // Runs before each test of this fixture, so they all begin with the hall open. Six hours pass
  // after the founding, in which others join; the tests count on at least four members.
  GuildHallTest() {
    Begin("ada");
    Found("夜猫子");
    PassHours(6);
    Press(*Find<GuildView>()->Ui().btnHall);
    hall = &Opened<GuildGreatHallView>();
  }
  // The items stand in the order of the rows, so an index here fits Row and Choose. The reference
  // follows the list as it changes: copy a member's id before an action that may move him.
  const std::vector<GuildMemberDbModel>& Members() const {
    return ListAdapter<GuildGreatHallItem, GuildMemberDbModel>::On(*hall->Ui().list).Items();
  }
  // A row has a cell while it is on the screen, so this is for members near the top.
  GuildGreatHallItem& Row(int member) const { return *hall->Ui().list->CellOf(member)->Get<GuildGreatHallItem>(); }
  /// Chooses from a member's menu, which closes with each choice.
  void Choose(int member, size_t action) {
    Press(*Row(member).btnSetting);
    Press(*ShownChildren(*hall->Ui().popupRows)[action]->Get<GuildSettingPopupItem>());
    Settle();
  }
  GuildGreatHallView* hall = nullptr;
};

TEST_F(GuildHallTest, ThePresidentPromotesAndDismisses) {
  See("Hall");
  ASSERT_GE(Members().size(), 4u);
  EXPECT_EQ(Members()[0].RankId, 3);
  // The president, rank 3, has no menu for himself.
  EXPECT_FALSE(Row(0).btnSetting->Object().IsActive());
  Press(*Row(2).btnSetting);
  See("Menu");
  Press(*hall->Ui().btnMask);
  EXPECT_FALSE(hall->Ui().popup->IsActive());
  int64_t deputy = Members()[2].MemberId;
  // The promoted member moves from row 2 up to row 1, so the next two choices address row 1 to
  // reach the same person. Choosing the same action again takes him back to rank 1, and after that
  // he is dismissed.
  Choose(2, 1);
  EXPECT_EQ(Members()[1].MemberId, deputy) << "a vice president stands higher";
  EXPECT_FALSE(hall->Ui().popup->IsActive());
  Choose(1, 1);
  EXPECT_EQ(Members()[1].RankId, 1);
  size_t before = Members().size();
  Choose(1, 2);
  Agree();
  Settle();
  EXPECT_EQ(Members().size(), before - 1);

  Entry(*hall->Ui().back, 1);
  auto& log = Opened<GuildNoticeView>();
  See("Log");
  auto& lines = ListAdapter<GuildNoticeItem, std::string>::On(*log.Ui().list);
  EXPECT_GE(lines.Items().size(), 6u);
}

TEST_F(GuildHallTest, TheGuildShowsWhatItsPresidentChose) {
  Press(*hall->Ui().btnDesc);
  auto& declaration = Opened<GuildChangeInfoPopupView>();
  // Of 91 letters and a line break, 90 letters are left.
  declaration.Ui().inputDesc->SetText(std::string(91, 'w') + "\n");
  EXPECT_EQ(declaration.Ui().inputDesc->GetText().size(), 90u);
  declaration.Ui().inputDesc->SetText("<b>hello");
  See("Declaration");
  Press(*declaration.Ui().btnConfirm);
  EXPECT_FALSE(declaration.IsOpen());
  // What looks like markup is kept in the hall as it was typed.
  EXPECT_EQ(hall->Ui().txtDesc->text, "<b>hello");

  Press(*hall->Ui().flag);
  auto& flags = Opened<GuildCreatPopupView>();
  // Cell 7 is flag 8, as cells count from 0.
  Press(*flags.Ui().list->CellOf(7)->Get<GuildIconItem>());
  See("FreeFlag");
  Press(*flags.Ui().btnConfirm);
  EXPECT_FALSE(flags.IsOpen());
  EXPECT_EQ(Model().GetGuildData().Flag, 8);
  Press(*hall->Ui().flag);
  See("PaidFlag");
}

TEST_F(GuildHallTest, ADonationIsPaidInCoins) {
  Press(*hall->Ui().btnDonate);
  auto& donations = Opened<GuildDonationPopupView>();
  See("Donations");
  auto& donate = *donations.Ui().list->CellOf(0)->Get<GuildDonationItem>()->btnDonate;
  Press(donate);
  Settle();
  // One donation brings 20 guild coins and switches its button off, so it can't be made twice in a
  // row.
  EXPECT_FALSE(donate.Button().interactable);
  EXPECT_EQ(Count(GuildCoin), 20);
  CloseRewards();
  See("Donated");
}

TEST_F(GuildHallTest, ThePresidentDecidesWhoMayJoin) {
  Entry(*hall->Ui().back, 0);
  auto& applications = Opened<GuildApplicationView>();
  // Turns free joining off, so players have to apply from here on. The field for the power limit
  // stays locked until the limit is switched on further below.
  Press(*applications.Ui().btnQuickJoin);
  EXPECT_FALSE(applications.Ui().goQuickJoin->IsActive());
  EXPECT_FALSE(applications.Ui().inputPower->interactable);
  // Within eight hours at least three players apply. The view is closed and opened again to list
  // them.
  PassHours(8);
  applications.Close();
  Step(0.5);
  Entry(*hall->Ui().back, 0);
  See("Applications");
  auto& asking = ListAdapter<GuildApplicationItem, GuildApplicationDbModel>::On(*applications.Ui().list);
  size_t all = asking.Items().size();
  ASSERT_GE(all, 3u);
  Press(*applications.Ui().list->CellOf(0)->Get<GuildApplicationItem>()->btnAgree);
  Settle();
  EXPECT_EQ(asking.Items().size(), all - 1);
  // One application was accepted and has left the list; this refuses the rest in one go and must
  // leave it empty.
  Press(*applications.Ui().btnRefuseAll);
  Settle();
  Settle();
  EXPECT_TRUE(asking.Items().empty());
  Press(*applications.Ui().btnPowerLimit);
  applications.Ui().inputPower->SetText("9000");
  Press(*applications.Ui().btnChange);
  EXPECT_EQ(Model().GetGuildData().PowerLimit, 9000);
  See("Limit");
}

TEST_F(GuildHallTest, WhoHandsTheGuildOverMayLeaveIt) {
  Choose(1, 0);
  Agree();
  Settle();
  // Handing over makes the former president a common member at once, and the hall that is still
  // open must act on it: changing the description is refused with a toast.
  EXPECT_EQ(Model().CurrentJobType(), GuildJobType::Common);
  Press(*hall->Ui().btnDesc);
  EXPECT_EQ(Toasts(), "您无权使用该功能！");
  Entry(*hall->Ui().back, 1);  // applications are no longer his business
  Agree();
  Settle();
  Settle();
  // The hall closes by itself once the player has left, and the page below turns to the list of
  // guilds.
  EXPECT_FALSE(Find<GuildGreatHallView>());
  auto& page = *Find<GuildView>();
  EXPECT_TRUE(page.Ui().joinPanel->IsActive());
  See("Left");
  Press(*page.Ui().list->CellOf(1)->Get<GuildItem>()->btnJoin);
  EXPECT_EQ(Toasts(), "一小时内不能申请");
  // Exactly one hour is enough; before it, applying brings just the toast.
  now += Hour;
  Settle();
  Press(*page.Ui().btnQuickJoin);
  Settle();
  Settle();
  EXPECT_TRUE(page.Ui().memberPanel->IsActive());
  Press(*page.Ui().btnHall);
  // The hall was last open for the old guild and must now show the new one.
  EXPECT_EQ(Opened<GuildGreatHallView>().Ui().txtName->text, Model().GetGuildData().Name);
  See("OtherHall");
}

TEST_F(GuildScreensTest, TheMerchantIsBeatenDownOnce) {
  Begin("ada");
  Show<GuildView>();
  Press(*Find<GuildView>()->Ui().btnQuickJoin);
  See("Joined");
  Press(*Find<GuildView>()->Ui().btnMerchant);
  auto& merchant = Opened<GuildXingShangView>();
  See("Merchant");
  EXPECT_EQ(merchant.Ui().btnBuy->name->text, "砍价");
  EXPECT_FALSE(merchant.Ui().btnBuy->icon->Object().IsActive());
  int64_t gems = Count(Gem);
  // The first press haggles and costs nothing. The tap right behind it comes while the haggling
  // still runs and must not buy, so the gems are unchanged. The button then carries the price, and
  // the next press takes exactly that many gems.
  Press(*merchant.Ui().btnBuy);
  Tap(*merchant.Ui().btnBuy);  // still beating him down
  Settle();
  EXPECT_EQ(Count(Gem), gems);
  std::string price = std::to_string(Model().GetGuildData().XingShangInfo->Price);
  EXPECT_EQ(merchant.Ui().btnBuy->name->text, price);
  See("Haggled");
  Step(0.5);
  Press(*merchant.Ui().btnBuy);
  EXPECT_EQ(std::to_string(gems - Count(Gem)), price);
  EXPECT_EQ(merchant.Ui().btnBuy->name->text, "已购买");
  CloseRewards();
  See("Bought");
  merchant.Close();
  Step(0.5);

  Press(*Find<GuildView>()->Ui().btnShop);
  auto& shop = Opened<GuildShopView>();
  See("Shop");
  Press(*shop.Ui().gridAdapter->Object().GetBelow<DungeonShopItem>()->btnClick);
  EXPECT_EQ(shop.Ui().gridAdapter->Items()[0].ExchangedCount, 1);

  // A purchase is remembered when the view opens again.
  Show<GuildXingShangView>();
  EXPECT_EQ(merchant.Ui().btnBuy->name->text, "已购买");
  // The shop and the merchant stay open over midnight, so both have to renew themselves: the
  // exchange count falls to 0 and the button offers haggling again.
  PassHours(13);  // past midnight
  EXPECT_EQ(shop.Ui().gridAdapter->Items()[0].ExchangedCount, 0);
  EXPECT_EQ(merchant.Ui().btnBuy->name->text, "砍价");
  CloseRewards();
  Press(*merchant.Ui().btnBuy);
  Settle();
  EXPECT_EQ(Toasts(), "行商不在") << "until the morning";
  shop.Close();
  merchant.Close();
  Step(0.5);
  EXPECT_FALSE(Find<GuildView>()->Ui().goMerchant->IsActive());
  See("MerchantAway");
  // The merchant returns at 10:00. At 9:57 there is no red dot yet; on the hour the dot and the
  // merchant must appear without anyone opening a screen.
  WaitUntil(Rules::At(now, 9, 57));
  auto dot = [] { return Dots(RedDotPaths::GUILD_XINGSHANG_HAGGLE); };
  EXPECT_EQ(dot(), 0);
  WaitUntil(Rules::At(now, 10));
  EXPECT_EQ(dot(), 1);
  EXPECT_TRUE(Find<GuildView>()->Ui().goMerchant->IsActive());
}

TEST_F(GuildScreensTest, ABossFallsAndPays) {
  Begin("ada");
  Show<GuildView>();
  Press(*Find<GuildView>()->Ui().btnQuickJoin);
  Settle();
  Press(*Find<GuildView>()->Ui().btnRealm);
  auto& realm = Opened<GuildSecretRealmView>();
  See("Realm");
  EXPECT_EQ(realm.Ui().btnChallenge->name->text, "挑战2/2");
  Press(*realm.Ui().btnChallenge);
  ASSERT_EQ(battles.size(), 1u);
  // The attempt is taken when the battle begins, not when it is won.
  EXPECT_EQ(realm.Ui().btnChallenge->name->text, "挑战1/2");
  // The result goes through the provider handed to the battle, as the battle itself isn't played
  // here. The last argument, 50 million, is enough to bring the boss down, and the realm moves on
  // to level 2.
  Answered(battles[0].DropDataProvider->GetReward("", true, false, 3, 1, 50'000'000));
  EXPECT_EQ(realm.Ui().txtLevel->text, "2");
  // Closes the reward views but leaves the two pages the test goes on with.
  Kestrel::Core::UI::UIManager::Instance().CloseAllView({typeid(GuildView), typeid(GuildSecretRealmView)});
  Step(0.5);
  See("NextBoss");

  Press(*realm.Ui().btnKillRewards);
  auto& kills = Opened<GuildSecretRealmBossRewardView>();
  auto row = [&](int index) { return kills.Ui().list->CellOf(index)->Get<GuildSecretRealmBossRewardItem>(); };
  // One boss has fallen, so the first reward can be claimed and the second can't.
  EXPECT_FALSE(row(1)->btnReceive->Button().interactable);
  Press(*row(0)->btnReceive);
  CloseRewards();
  EXPECT_FALSE(row(0)->btnReceive->Object().IsActive());
  EXPECT_TRUE(row(0)->goReceived->IsActive());
  See("Kills");
  kills.Close();
  Step(0.5);

  // Eight days lead into the next week whatever day the test began, so the rank of the finished
  // week can be claimed.
  now += 8 * 24 * Hour;
  System().GetGuildData();
  System().GetGuildBossInfo();
  Settle();
  Entry(*realm.Ui().back, 0);
  auto& week = Opened<GuildSecretRealmEveryWeekRewardView>();
  See("Week");
  auto& panel = *week.Ui().panel;
  EXPECT_NE(panel.SelfRank->text, "无");
  Press(*panel.ReceiveBtn);
  Settle();
  CloseRewards();
  EXPECT_FALSE(panel.ReceiveBtn->Button().interactable);
  See("WeekClaimed");
  now += 7 * 24 * Hour;
  // The view is still open, and the guild's data alone must bring it up to date after another
  // week.
  System().GetGuildData();
  Settle();
  EXPECT_EQ(panel.SelfRank->text, "无") << "he did not fight since";
}

TEST_F(GuildScreensTest, WhoIsNoMemberAnyMoreLeavesTheRealm) {
  Begin("ada");
  auto& page = Show<GuildView>();
  Press(*page.Ui().btnQuickJoin);
  Settle();
  Press(*page.Ui().btnRealm);
  auto& realm = Opened<GuildSecretRealmView>();
  // A copy taken before leaving. Put back further below, it makes the game believe in a membership
  // that the server no longer knows.
  PlayerGuildDbModel member = Model().GetPersonalGuildData();
  System().LeaveGuild({});
  Agree();
  Settle();
  Settle();
  EXPECT_FALSE(realm.IsOpen());
  EXPECT_TRUE(page.Ui().joinPanel->IsActive());

  // As if he had been expelled: only the server knows. The page has sent another request meanwhile.
  Settle();
  Settle();
  Model().GetPersonalGuildData() = member;
  // Makes the page draw itself from the restored data, so it shows the members' panel until the
  // server is asked. Pressing the realm's button does ask: the refusal brings a toast, keeps the
  // realm shut and returns the page to the list of guilds.
  Game().SendEvent<GuildRefreshEvent>();
  Step(0.6);
  ASSERT_TRUE(page.Ui().memberPanel->IsActive());
  Press(*page.Ui().btnRealm);
  EXPECT_EQ(Toasts(), "您当前未加入公会");
  EXPECT_FALSE(realm.IsOpen());
  EXPECT_TRUE(page.Ui().joinPanel->IsActive());
}

TEST_F(GuildScreensTest, APresidentSeesWhoComesAndGoes) {
  Begin("ada");
  Found("夜猫子");
  System().QuickJoinGuild();  // the guild now requires applications
  Settle();
  OtherPlayer bob(loop, server, "bob");
  Protobuf::ReqJoinGuildRequest wish;
  wish.set_guild_id(Model().GetGuildData().GuildId);
  bob.Ask("api/v1/guild/ReqJoinGuild", &wish);
  Press(*Return().Ui().btnHall);
  auto& hall = Opened<GuildGreatHallView>();
  Entry(*hall.Ui().back, 0);
  auto& applications = Opened<GuildApplicationView>();
  auto& asking = ListAdapter<GuildApplicationItem, GuildApplicationDbModel>::On(*applications.Ui().list);
  ASSERT_EQ(asking.Items().size(), 1u);
  Press(*applications.Ui().list->CellOf(0)->Get<GuildApplicationItem>()->btnAgree);
  Settle();
  EXPECT_TRUE(asking.Items().empty());
  applications.Close();
  Step(0.5);
  ASSERT_EQ(Model().GetGuildMembers().size(), 2u);

  // Bob's haggling is entered in the guild's data and has to vanish from there when he leaves.
  bob.Ask("api/v1/guild/BargainXingshangItem");

  // Looks the row up by the member's id, since the order of the list may change between two
  // visits.
  auto online = [&](int64_t id) {
    const auto& members = ListAdapter<GuildGreatHallItem, GuildMemberDbModel>::On(*hall.Ui().list).Items();
    auto place = std::ranges::find(members, id, &GuildMemberDbModel::MemberId) - members.begin();
    return hall.Ui().list->CellOf(static_cast<int>(place))->Get<GuildGreatHallItem>()->txtOnline->text;
  };
  // In the first round bob has been silent for seven hours, more than the six that count as
  // online. In the second he sends a request after the hours have passed and is online again. Ada
  // plays all the time.
  for (bool plays : {false, true}) {
    now += 7 * Hour;
    if (plays) bob.Ask("api/v1/Player/SyncPlayerEnergy");
    Press(*Return().Ui().btnHall);
    Opened<GuildGreatHallView>();
    EXPECT_EQ(online(bob.id), plays ? "在线" : "1天内");
    EXPECT_EQ(online(Game().GetModel<IPlayerModel>()->PlayerId()), "在线");
  }

  bob.Ask("api/v1/guild/LeaveGuild");
  Press(*Return().Ui().btnHall);
  Opened<GuildGreatHallView>();
  // With bob gone the same entry asks about dissolving the guild instead of leaving it.
  Entry(*hall.Ui().back, 2);
  EXPECT_EQ(Opened<ConfirmPopupView>().Params().Content, "确定要解散公会？") << "he is alone now";
  EXPECT_EQ(Model().GetGuildMembers().size(), 1u);
  EXPECT_TRUE(Model().GetGuildData().BargainInfos.empty()) << "what he haggled went with him";
  Agree();
  Settle();
  EXPECT_FALSE(Find<GuildGreatHallView>());
}

TEST_F(GuildScreensTest, WhoIsTakenInOrExpelledFindsOut) {
  // Bob gets his gems before he founds the guild, then has it require applications, so that ada
  // can't simply join and needs his answer.
  OtherPlayer bob(loop, server, "bob");
  Protobuf::GMAddItemRequest gems;
  gems.set_item_id(Gem);
  gems.set_item_count(1000);
  bob.Ask("api/v1/GM/GMAddItemResponse", &gems);
  Protobuf::CreateGuildRequest guild;
  guild.set_name("夜猫子");
  guild.set_flag(1);
  guild.set_description("hello");
  bob.Ask("api/v1/guild/CreateGuild", &guild);
  Protobuf::ChangeGuildInfoRequest type;
  type.set_apply_type(static_cast<int32_t>(Cfg::GuildApplyType::Request));
  bob.Ask("api/v1/guild/ChangeGuildApplyType", &type);

  Begin("ada");
  int64_t ada = Game().GetModel<IPlayerModel>()->PlayerId();
  auto& page = Show<GuildView>();
  Settle();
  // Bob's guild is the newest and stands last in the list.
  System().GuildApply(Model().GetGuildItemData().back().GuildDbModel.GuildId, {});
  Settle();
  Protobuf::ReplyJoinRequest welcome;
  welcome.set_apply_player_id(ada);
  welcome.set_is_agree(true);
  bob.Ask("api/v1/guild/ReplyJoin", &welcome);
  // Bob's consent changes nothing on ada's page until she returns to it and the data is requested
  // again.
  ASSERT_TRUE(page.Ui().joinPanel->IsActive());
  EXPECT_TRUE(Return().Ui().memberPanel->IsActive());

  Press(*page.Ui().btnHall);
  auto& hall = Opened<GuildGreatHallView>();
  Press(*hall.Ui().btnDonate);
  auto& donations = Opened<GuildDonationPopupView>();
  Protobuf::KickMemberRequest out;
  out.set_target_player_id(ada);
  // Ada is expelled while her donation popup is open, so her next donation is what meets the
  // refusal.
  bob.Ask("api/v1/guild/KickMember", &out);
  Press(*donations.Ui().list->CellOf(0)->Get<GuildDonationItem>()->btnDonate);
  Settle();
  EXPECT_EQ(Toasts(), "您当前未加入公会");
  EXPECT_TRUE(Return().Ui().joinPanel->IsActive());
  EXPECT_FALSE(Model().GuildCanApply()) << "not for an hour";

  // Bob was alone, so his guild ends with him, but ada's page still lists it. The hour has to
  // pass, or her attempt would be turned down for the waiting time and not because the guild is
  // gone.
  bob.Ask("api/v1/guild/LeaveGuild");
  now += Hour;
  Settle();
  auto& list = *page.Ui().list;
  int last = static_cast<int>(ListAdapter<GuildItem, GuildItemData>::On(list).Items().size()) - 1;
  Press(*list.CellOf(last)->Get<GuildItem>()->btnJoin);
  EXPECT_EQ(Toasts(), "公会不存在");
  // Searching renews the list, which is now one shorter, so the old last index has no cell.
  Press(*page.Ui().btnSearch);
  EXPECT_FALSE(list.CellOf(last)) << "nobody can join it any more";
}

TEST_F(GuildScreensTest, HoursAreReadAsTheyAreMeant) {
  // The upper bounds belong to the shorter text: 6 hours still count as online and 6.001 don't, 72
  // hours are two days ago and not three, and 168 hours are three days ago while 168.1 are seven.
  for (auto [hours, text] : std::vector<std::pair<double, std::string_view>>{
           {6, "在线"}, {6.001, "1天内"}, {24.5, "1天前"}, {72, "2天前"}, {168, "3天前"}, {168.1, "7天前"}})
    EXPECT_EQ(LastOnline(hours), text) << hours;
}

}  // namespace
}  // namespace App::Runtime::View
