/*
 * Checks the rankings and the races between players, from the data that the systems fetch to the
 * screens that show it. LeaderboardTest puts together a game with extra boards, and its tests move
 * the clock to see when a cached ranking expires and how a race passes from running to settled and
 * ended. Answers arrive only with Settle unless they are cached, so the number of callbacks before
 * and after it tells where an answer came from. RaceTest needs no game, since StateOf works on its
 * arguments alone.
 */
#include "../../PlayerTest.h"
#include "features/social/leaderboard/LeaderboardView.h"
#include "features/social/leaderboard/RushingLeaderBoardSystem.h"
#include "features/social/leaderboard/RushingLeaderBoardViews.h"
#include "game/core/account/SwitchAccountManager.h"
#include "game/core/text/LanguageType.h"
#include "game/core/worlds/WorldSystem.h"
#include "game/looks.pb.h"
#include "net/login/UserApi.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using Cfg::LeaderboardType;
using Kestrel::Core::Utils::DateTime;

/// Rankings of other features, added in any order.
void AddBoards(GameParts& game) {
  game.Board({8, LeaderboardType::GuildPersonalRank, "公会秘境", "总伤害", Cfg::FeatureType::None, "个人排名"});
  game.Board({7, LeaderboardType::GuildRank, "公会秘境", "总伤害", Cfg::FeatureType::None, "公会排名"});
  game.Board({4, LeaderboardType::PvpArena, "Tessel争霸排行榜", "积分", Cfg::FeatureType::PvpArena});
}

struct LeaderboardTest : PlayerTest {
  LeaderboardTest() : PlayerTest({AddCommanders, AddLeaderboards, AddBoards}) {}
  static ILeaderboardSystem& System() { return *Game().GetSystem<ILeaderboardSystem>(); }
  static IRushingLeaderBoardSystem& Races() { return *Game().GetSystem<IRushingLeaderBoardSystem>(); }
  /// Moves the player into another world.
  void EnterWorld(int32_t id) {
    // The list of worlds is loaded before one is picked from it. The login request then tells the
    // server the same world, so that both sides agree on it.
    Answered(Game().GetSystem<IWorldSystem>()->EnumerateServerList());
    Game().GetSystem<IWorldSystem>()->SelectWorld(id);
    Kestrel::Protobuf::LoginDataReq world;
    world.set_world_id(id);
    Answered(Game().GetUtility<ApiEndPoint>()->UserApi->GetLoginDataV2(world));
  }
};

// Counts the answers to tell the cache from the server: an answer that is there right after ask
// was cached, one that needs Settle was fetched.
TEST_F(LeaderboardTest, ABoardIsKeptForAWhile) {
  Enter();
  PassChapter(3);
  int answers = 0;
  LeaderboardData board;
  auto ask = [&] {
    System().GetLeaderboardRankItems(LeaderboardType::CommonChapter, [&](const LeaderboardData& data) {
      board = data;
      ++answers;
    });
  };
  ask();
  EXPECT_EQ(answers, 0);
  Settle();
  ASSERT_EQ(answers, 1);
  EXPECT_EQ(board.LeaderboardRankItems.size(), 100u);
  // The player's own value on this board is the chapter passed, 3.
  EXPECT_EQ(board.MyRankItem->rank_value(), 3);
  ask();
  EXPECT_EQ(answers, 2) << "it was known";
  // At 599 seconds the board is still served from the cache, at 600 it isn't. The asks in between
  // don't renew it, since the age counts from when it was fetched.
  now += 599;
  Settle();
  ask();
  EXPECT_EQ(answers, 3);
  now += 1;
  Settle();
  ask();
  EXPECT_EQ(answers, 3) << "too old";
  // The answer to the ask above arrives here and makes it four. The ask after the change of
  // language adds nothing at once, so the count stays at four until the next Settle brings the
  // fifth.
  Settle();
  Game().SendEvent(LanguageChangeEvent());
  ask();
  EXPECT_EQ(answers, 4) << "it has names in the former language";
  Settle();
  Game().SendEvent(ForceLeaderboardUpdateEvent{LeaderboardType::CommonChapter});
  Game().SendEvent(ForceLeaderboardUpdateEvent{LeaderboardType::Power});
  ask();
  EXPECT_EQ(answers, 5);
  // The last ask is still under way. Its answer must be dropped, or the next player would get a
  // ranking fetched for the former one.
  SwitchAccountManager::ClearData();
  Settle();
  EXPECT_EQ(answers, 5) << "the answer was for the former player";
}

TEST_F(LeaderboardTest, ThreeStandOnThePodiumAndRobotsHaveACard) {
  Enter();
  PassChapter(1);
  // Asks for the arena, which is still locked after chapter 1. It is left out of the dropdown, and
  // the view falls back to option 0.
  auto& view = Show<LeaderboardView>(MakeParam(LeaderboardViewParam{LeaderboardType::PvpArena}));
  Settle();
  Step(0.5);
  Picture("Board");
  const auto& options = view.Ui().dropdown->options;
  ASSERT_EQ(options.size(), 3u) << "the arena is locked, and the first is shown";
  // The option joins the board's title and its last field. The guild ranking stands here although
  // AddBoards adds the personal one before it.
  EXPECT_EQ(options[1].text, "公会秘境: 公会排名");
  EXPECT_EQ(view.Ui().dropdown->Value(), 0);
  // Ranks 1 to 3 stand on the podium, so the list starts with 4.
  EXPECT_EQ(view.Ui().list->Items().front().Data.rank(), 4);
  EXPECT_EQ(view.Ui().frame->self->txtValue->text, "1");
  EXPECT_EQ(view.Ui().frame->rankInfo->One->txtName->text.empty(), false);
  auto& first = *view.Ui().frame->heros->One;
  EXPECT_GT(std::stoi(first.txtPower->text), 0);
  view.Ui().dropdown->SetValue(1);
  // Checked before Settle: the old rows have to go as soon as another ranking is chosen, not when
  // its answer comes.
  EXPECT_TRUE(view.Ui().list->Items().empty() && !first.Object().IsActive()) << "they are of the former ranking";
  Settle();
  Step(0.5);
  EXPECT_EQ(view.Ui().frame->self->txtName->text, "暂无公会");
  EXPECT_FALSE(view.Ui().frame->self->guildFlag->Object().IsActive());
  EXPECT_FALSE(first.txtPower->Object().Parent()->IsActive()) << "a guild has no power";
  Picture("Guilds");
  EXPECT_NE(view.Ui().frame->rankInfo->Three->txtName->text, "暂无玩家") << "robots have guilds, too";

  int64_t power = 0;
  System().GetPlayerDetailData(10000001, [&](const auto& card) {
    EXPECT_TRUE(card->Data().is_robot());
    power = card->Data().power();
  });
  Settle();
  EXPECT_GT(power, 0);
  // No player has this id. The callback isn't run at all, and a toast tells of the failure.
  System().GetPlayerDetailData(5, [](const auto&) { ADD_FAILURE(); });
  Settle();
  EXPECT_EQ(Toasts(), "获取玩家详细信息数据失败");
}

TEST_F(LeaderboardTest, ARaceRunsIsSettledAndPaysOnce) {
  Enter();
  EnterWorld(4);
  Races().FirstEntryRefreshItemsData({});
  Settle();
  ASSERT_EQ(Races().GetItemData().size(), 1u) << "the others begin later";
  auto& entry = Show<RushingLeaderBoardEntryView>();
  Settle();
  Step(0.5);
  Picture("Races");
  // Looks the cell up at each use, so no pointer to a card is kept while the list changes.
  auto card = [&](int index) { return entry.Ui().list->CellOf(index)->Get<RushingLeaderBoardItem>(); };
  EXPECT_THAT(card(0)->txtStatus->text, testing::HasSubstr("活动结束倒计时"));
  Press(*card(0));
  auto* race = Find<RushingLeaderBoardView>();
  ASSERT_TRUE(race);
  Step(0.5);
  Picture("Race");
  // Compares text, which is enough here: a positive number starts with a digit above 0.
  EXPECT_GT(race->Ui().frame->self->txtValue->text, "0");
  EXPECT_FALSE(Races().RedDotShow());
  Races().GetReward(1);
  Settle();
  EXPECT_EQ(Toasts(), "无法领取奖励");
  int levels = std::stoi(race->Ui().frame->self->txtValue->text);
  race->Close();
  Step(0.5);
  Give({{200113, 1}});  // a hero
  now += 600;           // the ranking is cached until then
  Settle();
  Press(*card(0));
  // The pointer found before is still used after closing and opening again, so the test counts on
  // the view being kept. One more hero raises the value by one.
  EXPECT_EQ(race->Ui().frame->self->txtValue->text, std::to_string(levels + 1));
  race->Close();
  Step(0.5);

  // A race is settled at 23 o'clock on its last day, the hour that RaceTest checks. The reward can
  // be claimed only once the race has ended, and only once.
  WaitUntil(Rules::At(now + 2 * 86400, 23));
  EXPECT_THAT(card(0)->txtStatus->text, testing::HasSubstr("活动已结算"));
  WaitUntil(Rules::DaysLater(now, 1));
  EXPECT_THAT(card(0)->txtStatus->text, testing::HasSubstr("活动已结束"));
  ASSERT_TRUE(Races().RedDotShow());
  Press(*card(0));
  EXPECT_EQ(race->Ui().txtTime->text, "");
  Show<RushingLeaderBoardRewardView>(MakeParam(RushingLeaderBoardItemParam{Races().GetItemData()[0], {}}));
  Step(0.5);
  Picture("RaceRewards");
  auto& rewards = *Find<RushingLeaderBoardRewardView>()->Ui().panel;
  EXPECT_TRUE(rewards.RewardsRoot->IsActive());
  Press(*rewards.ReceiveBtn);
  Settle();
  EXPECT_FALSE(Races().RedDotShow());
  Press(*rewards.ReceiveBtn);
  EXPECT_EQ(Toasts(), "无法领取奖励");
}

TEST(RaceTest, AStateFollowsFromTheDay) {
  RushingLeaderBoardItemData race{.StartDate = 5, .EndDate = 8};
  // The day number and the date are separate arguments, so the date stays at May 10 whatever the
  // day. On day 5 the last running day, 7, is two days ahead, which gives May 12 at 23 o'clock.
  auto state = [&](int32_t day, int hour) { return StateOf(race, day, DateTime(2026, 5, 10, hour)); };
  EXPECT_EQ(state(4, 12).stage, RaceState::NotOpen);
  EXPECT_EQ(state(4, 12).until, DateTime(2026, 5, 11));
  EXPECT_EQ(state(5, 12).stage, RaceState::Running);
  EXPECT_EQ(state(5, 12).until, DateTime(2026, 5, 12, 23));
  EXPECT_EQ(state(7, 22).stage, RaceState::Running);
  // EndDate isn't a running day: with 8 as the end, the race runs through day 7 until 23 o'clock.
  EXPECT_EQ(state(7, 23).stage, RaceState::Settled);
  EXPECT_EQ(state(8, 0).stage, RaceState::Settled);
}

}  // namespace
}  // namespace App::Runtime::View
