/*
 * Tests the two kinds of towers: the abyss, which is entered with daily tickets and begins above
 * the highest layer passed, and the suits' towers, which open by the day of the week. Runs are
 * ended by reporting how many layers were passed, and the tests then look at the model, the items
 * and the screens. The clock is moved while the game goes on, so models and open pages have to
 * follow a new day without a restart.
 */
#include "../DungeonTest.h"
#include "features/dungeons/towers/TowerDungeonModel.h"
#include "features/dungeons/towers/TowerDungeonSystem.h"
#include "features/dungeons/towers/screens/FlushTowerDungeonMainView.h"
#include "features/dungeons/towers/screens/FlushTowerDungeonView.h"
#include "features/dungeons/towers/screens/TowerDungeonView.h"
#include "game/interfaces/dungeons/towers/TowerEvents.h"
#include "game/talents.pb.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

struct TowersTest : DungeonTest {
  static constexpr int32_t Ticket = 100070, Gem = 100002, Stone = 100050;

  TowersTest() : DungeonTest({AddTowerDungeons}) {
    Enter();
    PassChapter(3);
  }
  static ITowerDungeonSystem& System() { return *Game().GetSystem<ITowerDungeonSystem>(); }
  static IFlushTowerDungeonSystem& Suits() { return *Game().GetSystem<IFlushTowerDungeonSystem>(); }
  static ITowerDungeonModel& Model() { return *Game().GetModel<ITowerDungeonModel>(); }
  static IFlushTowerDungeonModel& SuitTowers() { return *Game().GetModel<IFlushTowerDungeonModel>(); }
  // EnterDungeon returns nothing to wait for, so the answers are let in by Settle. A refused entry
  // shows only in the number of battles and the toasts.
  void Run() {
    System().EnterDungeon();
    Settle();
    Settle();
  }
};

TEST_F(TowersTest, ARunThroughTheAbyssCountsOnceAndTheNextBeginsAboveIt) {
  Listen<AbyssDungeonPassedEvent>("deeper");
  Run();
  ASSERT_EQ(battles.size(), 1u);
  EXPECT_EQ(battles[0].ChapterId, 1);
  EXPECT_EQ(battles[0].LevelSkillList.size(), 2u) << "a gift and a trouble";
  // Entering has already taken a ticket. The one left pays for the second run, and the third is
  // refused.
  EXPECT_EQ(Count(Ticket), 1);
  auto shown = loop.RunUntilDone(battles[0].DropDataProvider->GetCurDropRewardList(3));
  ASSERT_FALSE(shown.empty());
  // The preview sums the gems of the layers passed: 30 for three, the same amount that Finish pays
  // out below.
  EXPECT_EQ(std::ranges::find(shown, Gem, &GeneralItemData::ItemId)->ItemCount, 30) << "of three layers";

  int64_t gems = Count(Gem);
  told.clear();
  // A run ends in defeat and still counts the three layers passed before it.
  EXPECT_TRUE(Finish(false, 3, 0));
  EXPECT_EQ(Count(Gem), gems + 30);
  EXPECT_EQ(Model().GetHighestPassedLayer(), 3);
  EXPECT_THAT(told, testing::IsSupersetOf({"unlocks", "deeper"}));
  told.clear();
  // Reporting the same run again has to succeed without paying twice or adding three more layers.
  EXPECT_TRUE(Finish(false, 3, 0)) << "had the answer been lost";
  EXPECT_EQ(Count(Gem), gems + 30);
  EXPECT_EQ(Model().GetHighestPassedLayer(), 3);
  CloseRewards();

  Run();
  ASSERT_EQ(battles.size(), 2u);
  // Three layers are passed, so the next run begins at 3 + 1 = 4.
  EXPECT_EQ(battles[1].Chapter, 4);
  EXPECT_TRUE(Finish(false, 99, 0)) << "no run passes more than five";
  // Of the 99 layers reported five count, which makes 3 + 5 = 8.
  EXPECT_EQ(Model().GetHighestPassedLayer(), 8);
  Run();
  EXPECT_EQ(Toasts(), "今日挑战次数已用完");
  EXPECT_EQ(battles.size(), 2u);

  now += 86400;
  Settle();
  int64_t stones = Count(Stone);
  // A sweep costs a ticket too: the new day brings fresh ones, and one is left afterwards.
  System().SweepDungeon();
  Settle();
  Settle();
  EXPECT_EQ(Count(Ticket), 1) << "a new day's, without a restart";
  EXPECT_EQ(Count(Stone), stones + 32) << "deeper down it is more";
}

TEST_F(TowersTest, ASuitsTowerIsOpenOnItsOwnDay) {
  auto& list = Show<FlushTowerDungeonView>();
  Settle();
  EXPECT_TRUE(list.Ui().listAdapter->CellOf(0)) << "it has asked for the towers";
  list.Close();
  Suits().GetReady();
  Settle();
  std::string open;
  for (int day = 1; day <= 7; ++day) {
    GoTo(day);
    auto tower = SuitTowers().GetFlushTowerDungeonItemData();
    // Builds one character per day, so the string below reads from Monday to Sunday: towers 1 to 4
    // on days 1, 3, 5 and 7, and none on the days between.
    open += tower ? std::to_string(static_cast<int>(tower->Type)) : "-";
  }
  EXPECT_EQ(open, "1-2-3-4");

  // This is a copy, so it has to be fetched again after each response. The loop has ended on
  // Sunday, which is why the responses below are for type 4.
  auto tower = *SuitTowers().GetFlushTowerDungeonItemData();
  EXPECT_EQ(SuitTowers().GetChallengeCfg(tower)->Layer, 1);
  Protobuf::TowerDungeonHighestLevelIdResponse result;
  result.set_tower_dungeon_type(4);
  result.set_passed_highest_level(5);
  SuitTowers().SetFlushTowerDungeonItemData(result);
  tower = *SuitTowers().GetFlushTowerDungeonItemData();
  EXPECT_EQ(SuitTowers().GetChallengeCfg(tower)->Layer, 6);
  result.set_passed_highest_level(30);
  SuitTowers().SetFlushTowerDungeonItemData(result);
  tower = *SuitTowers().GetFlushTowerDungeonItemData();
  EXPECT_TRUE(SuitTowers().IsEnd(tower));
  // The challenge is the layer after the highest passed, 6 after 5. At the top there is no next
  // one, so it stays at 30 instead of going to 31.
  EXPECT_EQ(SuitTowers().GetChallengeCfg(tower)->Layer, 30);

  GoTo(1);
  Suits().EnterDungeon();
  Settle();
  Settle();
  EXPECT_EQ(Toasts(), "功能未解锁") << "the server's word, and no battle";
  EXPECT_TRUE(battles.empty());
}

TEST_F(TowersTest, Screens) {
  GoTo(3);
  auto& abyss = Show<TowerDungeonView>();
  EXPECT_EQ(abyss.Ui().txtLayer->text, "") << "nobody knows it yet";
  Settle();
  Step(0.5);
  Picture("Abyss");
  EXPECT_EQ(abyss.Ui().txtLayer->text, "1");
  EXPECT_FALSE(abyss.Ui().btnMopUp->Object().IsActive());
  // Collects the texts of the entries shown at the moment of the call, so that the lists of two
  // days can be compared.
  auto words = [&] {
    std::vector<std::string> texts;
    for (auto* word : abyss.Ui().battleWordEntryCtrl->objContainer->GetAllBelow<BattleWordEntryItem>(false))
      texts.push_back(word->txtDesc->text);
    return texts;
  };
  auto yesterday = words();
  EXPECT_EQ(yesterday.size(), 2u);
  // Seven days keep it a Wednesday, so the suits' tower checked further down is still the one for
  // this day. The open page has to change its words by itself.
  WaitUntil(Rules::DaysLater(now, 7));
  EXPECT_NE(words(), yesterday);
  Press(*abyss.Ui().btnChallenge);
  // Cancelling goes on to the battle without a change of the line-up.
  Press(*Find<ConfirmPopupView>()->Ui().btnCancel);
  ASSERT_EQ(battles.size(), 1u);
  Finish(false, 2, 0);
  CloseRewards();
  abyss.Close();
  Step(0.5);
  Show<TowerDungeonView>();
  // Two layers are passed, so the third is next. With something passed, the sweep is offered as
  // well.
  EXPECT_EQ(abyss.Ui().txtLayer->text, "3");
  EXPECT_TRUE(abyss.Ui().btnMopUp->Object().IsActive());

  auto& list = Show<FlushTowerDungeonView>();
  Step(0.5);
  Picture("SuitTowers");
  auto tower = [&](int index) { return list.Ui().listAdapter->CellOf(index)->Get<FlushTowerDungeonItem>(); };
  EXPECT_TRUE(tower(0)->objLock->IsActive());
  EXPECT_EQ(tower(1)->txtTime->text, "<color=#36ff6a>周三开放</color>");
  Press(*tower(0));
  EXPECT_FALSE(Find<FlushTowerDungeonMainView>());
  Press(*tower(1));
  ASSERT_TRUE(Find<FlushTowerDungeonMainView>());
  Step(0.5);
  Picture("SuitTower");
  WaitUntil(Rules::DaysLater(now, 1));  // a day without a suit's tower
  // The page was opened while the tower was open, so the day has to be checked again at the press.
  // The list beneath it must have locked the tower too.
  Press(*Find<FlushTowerDungeonMainView>()->Ui().btnChallenge);
  EXPECT_EQ(Toast(), "本活动已结束");
  EXPECT_FALSE(Find<ConfirmPopupView>());
  EXPECT_TRUE(tower(1)->objLock->IsActive());
}

}  // namespace
}  // namespace App::Runtime::View
