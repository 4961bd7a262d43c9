/*
 * Plays the arena against a test server: challenges, rewards, paid refreshes, tickets, the defence
 * line-up and the shop. Begin switches the one running game to an account, while the server keeps
 * what earlier accounts did, so two players can meet by calling it in turn. Most steps start a
 * request without awaiting it, then settle until the answer has reached the models, and check
 * items, toasts or views. Tests about overlapping requests leave out that settling on purpose, and
 * time moves by adding seconds to the shared clock.
 */
#include "../OtherPlayer.h"
#include "features/social/arena/PvpArenaSystem.h"
#include "features/social/arena/PvpDungeonView.h"
#include "features/social/arena/PvpIndividuationView.h"
#include "features/social/arena/PvpLockEnemyDetailsView.h"
#include "features/social/arena/PvpReportView.h"
#include "features/social/arena/PvpRewardView.h"
#include "features/social/arena/PvpShopView.h"
#include "features/social/arena/PvpZombieView.h"
#include "game/core/popups/ViewUtility.h"
#include "ui/kit/Children.h"
#include "ui/main/popups/ConfirmPopupView.h"
#include "ui/main/tips/EnemyDetailsView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using namespace Modules::PvpArena;

constexpr int32_t Ticket = 100074, Coin = 100075, Gem = 100002;

struct ArenaTest : PlayerTest {
  ArenaTest() : PlayerTest({AddCommanders, AddLeaderboards, AddArena}) {}
  static IPvpArenaModel& Model() { return *Game().GetModel<IPvpArenaModel>(); }
  static PvpArenaSystem& System() { return static_cast<PvpArenaSystem&>(*Game().GetSystem<IPvpArenaSystem>()); }
  // The models outlive a change of account, so they are emptied before the login; otherwise the
  // second player would start with the first one's score and reports. Chapter 4 is passed before
  // GetReady asks for the arena's data.
  void Begin(const std::string& account) {
    for (auto* holder : Game().GetInstancesByType<IClearData>()) holder->ClearData();
    Enter(account);
    PassChapter(4);
    System().GetReady({});
    Settle();
  }
  // GetReward is not awaited, so settling is what brings its answer in. The reward views are
  // closed afterwards, or they would cover what the test presses next.
  void EndBattle(bool isWon) {
    System().GetReward("", isWon, false, isWon, 1, 0).Forget();
    Settle();
    Settle();
    Kestrel::Core::UI::UIManager::Instance().CloseAllView();  // what was won
  }
};

TEST_F(ArenaTest, TwoPlayersFightEachOther) {
  Begin("ada");
  int64_t ada = Game().GetModel<IPlayerModel>()->PlayerId();
  int32_t score = Model().EloScore();
  System().ChangeDefenseZombieLineup({1003, 3002, 1002, 3101}, {});
  Settle();

  Begin("bob");
  EXPECT_EQ(Model().OpponentList().size(), 3u);
  EXPECT_EQ(Count(Ticket), 5);
  System().ChallengeOpponent(ada, -1).Forget();
  // Sent before the first challenge is answered. It must neither start a second battle nor take a
  // ticket: 5 become 4, not 3.
  System().ChallengeOpponent(ada, -1).Forget();
  Settle();
  ASSERT_EQ(battles.size(), 1u) << "one at a time";
  EXPECT_EQ(Count(Ticket), 4);
  // The last of the four ids that ada saved, 3101, reaches bob's battle as the boss.
  EXPECT_EQ(battles[0].EnemyChapterData->BossList, std::vector{3101});
  int64_t coins = Count(Coin);
  EndBattle(true);
  EXPECT_EQ(Model().EloScore(), score + Model().WinEloScore());
  EXPECT_EQ(Count(Coin), coins + 20);
  // No challenge lies between this and the previous end, so the same battle is reported twice and
  // the coins stay at 20 more than before.
  EndBattle(true);
  EXPECT_EQ(Count(Coin), coins + 20) << "a result counts once";

  Begin("ada");
  ASSERT_EQ(Model().BattleReportList().size(), 1u);
  // Ada's models were emptied and filled anew, so the change made by bob's attack comes from the
  // server. The score taken before the attack plus the reported change must give the present one.
  EXPECT_EQ(Model().EloScore(), score + Model().BattleReportList()[0].score_change());
  auto& view = Show<PvpReportView>();
  Step(0.5);
  Picture("ArenaReports");
  Press(*view.Ui().list->CellOf(0)->Get<PvpReportItem>()->btnChallenge);
  // The list of battles runs through the whole test: bob's attack was the first, this revenge is
  // the second.
  EXPECT_EQ(battles.size(), 2u) << "back at him";
}

TEST_F(ArenaTest, NewOpponentsArePaidOnceHoweverLongTheyTake) {
  Begin("ada");
  auto& button = *Show<PvpDungeonView>().Ui().btnRefresh;
  Settle();
  Step(0.5);
  now += 3600;  // the ranking is out of date, so it is requested first
  Settle();
  int64_t gems = Count(Gem);
  bool isRanked = false;
  Brook::Runtime::UnregisterList handlers;
  handlers.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetLeaderboardResponse>([&](const auto&) { isRanked = true; }));
  Tap(button);
  // Stops between the two requests: the ranking is there, but the new opponents are not yet paid
  // for. The next click falls into that gap.
  WaitFor([&] { return isRanked; });
  loop.Step(1.1f);  // the button no longer rests
  Engine::PointerEvents::Click(button.Object());
  // Reset so that the flag tells whether the second click brought another ranking. If none came by
  // the time the gems are gone, a third click follows, after the payment but before the new
  // opponents show. However many clicks were made, 20 gems are taken in all.
  isRanked = false;
  WaitFor([&] { return Count(Gem) < gems; });
  loop.Step(1.1f);
  if (!isRanked) Engine::PointerEvents::Click(button.Object());  // the new ones don't show yet
  Settle();
  Settle();
  EXPECT_EQ(Count(Gem), gems - 20);
}

TEST_F(ArenaTest, NewOpponentsAfterAChallengeAreFreeWhateverElseIsPaidFor) {
  Begin("ada");
  Show<PvpDungeonView>();
  Settle();
  System().ChallengeOpponent(10000001, -1).Forget();
  Settle();
  int64_t gems = Count(Gem);
  System().GetReward("", true, false, 1, 1, 0).Forget();
  // The paid refresh overlaps with the free one that the reward brings. Both may run, but the gems
  // must fall by 20 once, and the later free ones must not cost anything.
  System().RefreshOpponents(false);  // tapped before the answer, which brings new opponents, too
  for (int i = 0; i < 4; ++i) Settle();
  EXPECT_EQ(Count(Gem), gems - 20);

  // Weak opponents are beaten at once: the next one may be challenged before the answer.
  for (int times : {2, 3}) {
    System().ChallengeOpponent(10000001, -1).Forget();
    // Waits until the challenge is counted and not until all is quiet, so the reward of the battle
    // before may still be unanswered. Three wins at 20 coins make the 60 checked below.
    WaitFor([&] { return Model().GetChallengeTimes() == times; });
    System().GetReward("", true, false, 1, 1, 0).Forget();
  }
  for (int i = 0; i < 6; ++i) Settle();
  EXPECT_EQ(Count(Coin), 60);
  EXPECT_EQ(Count(Gem), gems - 20);
}

TEST_F(ArenaTest, ANewPlayerFindsOpponents) {
  Begin("ada");
  auto& view = Show<PvpDungeonView>();
  Settle();
  Step(0.5);
  Picture("Arena");
  auto& list = *view.Ui().list;
  ASSERT_EQ(list.Items().size(), 3u);
  EXPECT_EQ(view.Ui().self->txtRank->text, "未上榜");
  int64_t gems = Count(Gem);
  Press(*view.Ui().btnRefresh);
  Settle();
  EXPECT_EQ(Count(Gem), gems - 20);
  Give({{Gem, 1000}});
  for (int i = 0; i < 40; ++i) {
    // A copy, as the model's own list is replaced by the refresh. Forty refreshes at 20 gems take
    // 800 of the 1000 just given, so none fails for want of gems.
    auto places = Model().OpponentList();
    System().RefreshOpponents(false);
    for (int j = 0; j < 2; ++j) Settle();  // the ranking comes first
    EXPECT_NE(Model().OpponentList(), places);
  }
  // Five challenges use up the five tickets a new player has; rounds 0, 2 and 4 are won, 1 and 3
  // lost. A lost battle costs its ticket as well.
  for (int i = 0; i < 5; ++i) {
    System().ChallengeOpponent(10000001, -1).Forget();
    Settle();
    EndBattle(i % 2 == 0);
  }
  EXPECT_EQ(Count(Ticket), 0);
  EXPECT_FALSE(System().IsCanChallenge());

  now += 86400;  // past an evening
  Settle();
  Step(1.5);
  Settle();
  EXPECT_GE(Model().LastDayRank(), 1);
  EXPECT_TRUE(Model().IsCanGetDayReward());
  auto& rewards = Show<PvpRewardView>();
  Step(0.5);
  Picture("ArenaRewards");
  auto& claim = *rewards.Ui().panel->ReceiveBtn;
  Press(claim);
  EXPECT_FALSE(Model().IsCanGetDayReward());
  CloseRewards();
  // The button can still be pressed after the claim, but it answers with a toast instead of paying
  // again.
  Press(claim);
  EXPECT_EQ(Toasts(), "奖励已领取！");
}

TEST_F(ArenaTest, AGameLeftOpenKnowsOfAttacksAndDays) {
  Begin("ada");
  Give({{Gem, 1000}});
  // Tells whether a purchase was offered: a confirmation opens while tickets can still be bought,
  // and a toast comes in its place once the limit is reached. Three succeed, the fourth doesn't,
  // and a day later one succeeds again.
  auto buy = [&] {
    System().BuyTicket();
    Settle();
    Step(0.5);
    auto* question = Find<ConfirmPopupView>();
    if (question) Press(*question->Ui().btnConfirm);
    return question != nullptr;
  };
  for (int i = 0; i < 3; ++i) EXPECT_TRUE(buy());
  EXPECT_FALSE(buy());
  EXPECT_EQ(Toasts(), "挑战券剩余购买次数不足");
  now += 86400;
  Settle();
  EXPECT_TRUE(buy()) << "a new day";

  OtherPlayer bob(loop, server, "bob");
  Protobuf::ChallengeOpponentRequest challenge;
  challenge.set_opponent_player_id(Game().GetModel<IPlayerModel>()->PlayerId());
  // Bob fetches his arena data, challenges ada and reports a win, in the order a game would.
  // GetReady then makes ada's game ask again, and his attack is the single report.
  bob.Ask("api/v1/PvpArena/GetPvpArenaData");
  bob.Ask("api/v1/PvpArena/ChallengeOpponent", &challenge);
  Protobuf::GetPvpArenaRewardRequest result;
  result.set_is_win(true);
  result.set_opponent_player_id(challenge.opponent_player_id());
  bob.Ask("api/v1/PvpArena/GetReward", &result);
  System().GetReady({});
  Settle();
  auto& reports = Show<PvpReportView>();
  Settle();
  EXPECT_EQ(reports.Ui().list->Count(), 1);
}

TEST_F(ArenaTest, ALineUpIsSetUpAndSaved) {
  Begin("ada");
  auto& view = Show<PvpZombieView>();
  Step(0.5);
  Picture("ArenaLineUp");
  auto& list = ListAdapter<PvpZombieItem, PvpZombieItemData>::On(*view.Ui().list);
  EXPECT_EQ(list.Items()[0].EnemyId, 1001);
  EXPECT_TRUE(list.Items()[0].IsChosen);
  // Monster 1001 already stands in the line-up, so saving it again is refused. The next entry,
  // 1003, is accepted and is in the model's first place even before the page's own save button is
  // pressed.
  list.Items()[0].OnClick();
  Step(1);
  Press(*Find<PvpLockEnemyDetailsView>()->Ui().btnSave);
  EXPECT_EQ(Toasts(), "无法上阵相同的怪物！");
  list.Items()[1].OnClick();
  Step(1);
  Picture("ArenaEnemy");
  Press(*Find<PvpLockEnemyDetailsView>()->Ui().btnSave);
  EXPECT_EQ(Model().DefenseZombieLineup()[0], 1003);
  Press(*view.Ui().btnSave);
  EXPECT_EQ(Toasts(), "保存成功！");
  // Pressing the fourth place turns the same list to the candidates for it, which begin with 3103.
  Press(*ShownChildren(*view.Ui().lineup)[3]->Get<PvpZombieItem>());
  EXPECT_EQ(list.Items()[0].EnemyId, 3103);
  // 1003 stands here twice, so the line-up is refused and the callback for success must not run.
  System().ChangeDefenseZombieLineup({1003, 1003, 1002, 3101}, [] { ADD_FAILURE(); });
  Settle();
  EXPECT_EQ(Toasts(), "阵容异常！");

  Game().GetSystem<ILeaderboardSystem>()->GetPlayerDetailData(
      Game().GetModel<IPlayerModel>()->PlayerId(),
      [](auto card) { ViewUtility::OpenView("PvpIndividuationView", PlayerDetailViewParam{card}).Forget(); });
  Settle();
  Step(1);
  Picture("ArenaCard");
  auto* card = Find<PvpIndividuationView>();
  ASSERT_TRUE(card);
  Press(*ShownChildren(*card->Ui().enemies)[3]->Get<PvpZombieItem>());
  Settle();
  Step(1);
  Picture("ArenaDefender");
  EXPECT_EQ(Find<EnemyDetailsView>()->Params().data.Name, "沼泽之母");
}

TEST_F(ArenaTest, TheShopCountsByTheWeek) {
  Begin("ada");
  Give({{Coin, 1000}});
  auto& view = Show<PvpShopView>();
  Step(0.5);
  Picture("ArenaShop");
  // Item 1 may be exchanged three times a week: the fourth attempt brings the toast and the count
  // stays at 3. Seven days later, entering the shop again finds it at 0.
  for (int i = 0; i < 4; ++i) {
    System().ExchangeShopItem(1);
    Settle();
  }
  EXPECT_EQ(Toasts(), "兑换次数不足！");
  EXPECT_EQ(view.Ui().gridAdapter->Items()[0].ExchangedCount, 3);
  now += 7 * 86400;
  Settle();
  System().EnterPvpArenaShop([] {}).Forget();
  Settle();
  EXPECT_EQ(Model().GetShopItemExchangedCount(1), 0);
}

TEST_F(ArenaTest, OpponentsStandWhereTheyShould) {
  // The places are random, so each rank is tried 50 times. A player without a rank, or one below
  // the first hundred, meets places from 86 on: rank 101 may give 86 but not 85, nor 101 itself.
  // Rank 5 may give any place from 1 except 5.
  for (int i = 0; i < 50; ++i)
    for (int32_t rank : {0, 1, 5, 50, 101, 400}) {
      auto places = System().GetRandomRank(rank);
      for (int32_t place : places) {
        EXPECT_GE(place, rank == 0 || rank > 100 ? 86 : 1);
        EXPECT_NE(place, rank);
      }
    }
  EXPECT_FALSE(System().IsCanBlitzBattle(1, 0));
}

}  // namespace
}  // namespace App::Runtime::View
