/*
 * Hunts the dragon from the side of the player, with the server's answers but without fighting: a
 * test enters the dungeon, catches the battle that would begin and reports a damage of its choice.
 * Checked are the two battles a day, the pay for each, the reward by rank in the evening and the
 * change of days, both in the model and on the screens. The server's clock is moved by hand, and
 * the client learns of it with its next answer.
 */
#include "../../PlayerTest.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "features/dungeons/dragon/DragonDungeonSystem.h"
#include "features/dungeons/dragon/DragonDungeonView.h"
#include "features/dungeons/dragon/DragonEvents.h"
#include "features/dungeons/dragon/DragonRewardView.h"

namespace App::Runtime::Modules {
namespace {

struct DragonTest : PlayerTest {
  DragonTest() : PlayerTest({AddDragon}) {
    Enter();
    PassChapter(3);
  }
  static IDragonDungeonModel& Dragon() { return *Game().GetModel<IDragonDungeonModel>(); }
  static IDragonDungeonSystem& Hunt() { return *Game().GetSystem<IDragonDungeonSystem>(); }
  // Clears the recorded battles first, so that anything found afterwards belongs to this entry.
  // False means that the game refused to start one.
  bool Fight() {
    battles.clear();
    Hunt().EnterDungeon().Forget();
    Settle();
    Settle();  // what is asked after the answer
    return !battles.empty();
  }
  // Reports a lost battle, in which the damage alone decides the pay. It uses the battle entered
  // last, so Fight must have succeeded before.
  bool Claim(int64_t damage) {
    return Answered(battles.back().DropDataProvider->GetReward(battles.back().ExtraData, false, false, 3, 0, damage));
  }
  static int64_t Stones() { return Game().GetSystem<IItemSystem>()->GetItemCount(100030); }
};

TEST_F(DragonTest, TwoBattlesADay) {
  // Empties the model the way a change of account does. The cast to a reference throws if the
  // model does not implement the interface, so the test cannot pass by skipping it.
  auto forget = [] { dynamic_cast<IClearData&>(Dragon()).ClearData(); };
  forget();  // what the login has brought
  int ready = 0;
  // The second call comes while the first is still unanswered; both callbacks have to wait and
  // then both must run.
  for (int i = 0; i < 2; ++i) Hunt().GetReady([&] { ++ready; });
  EXPECT_EQ(ready, 0);
  Settle();
  EXPECT_EQ(ready, 2) << "nobody who waits is forgotten";
  EXPECT_TRUE(Hunt().IsCanChallenge());

  ASSERT_TRUE(Fight());
  EXPECT_EQ(battles.back().LevelSkillList.size(), 2u);
  EXPECT_EQ(battles.back().EnemyChapterData->BossList.front(), Hunt().GetBossCfg()->ID);
  int64_t stones = Stones();
  EXPECT_TRUE(Claim(1'000'000)) << "a lost battle pays, too";
  EXPECT_GE(Stones(), stones + 5);
  stones = Stones();
  // The same battle is reported again. The player may leave as before, but the stones stay as they
  // were.
  EXPECT_TRUE(Claim(1'000'000));
  EXPECT_EQ(Stones(), stones) << "it is paid once";

  ASSERT_TRUE(Fight());
  // 40,000 is below the damage of the first treasure, so this battle counts for the day and pays
  // no stones.
  EXPECT_TRUE(Claim(40'000));
  EXPECT_EQ(Stones(), stones) << "the first treasure asks for more";
  EXPECT_FALSE(Fight());
  EXPECT_EQ(Toasts(), "今日挑战次数已用完");
  EXPECT_FALSE(Hunt().IsCanChallenge());
  forget();
  Enter();
  EXPECT_FALSE(Hunt().IsCanChallenge()) << "nor after a new start";

  now += 24 * 3600;  // the game stays open overnight
  Settle();
  // The answer brings the new date, which makes yesterday's data stale. Fight then has to fetch
  // today's before it can enter.
  EXPECT_FALSE(Dragon().IsReady());
  EXPECT_TRUE(Fight());
  EXPECT_EQ(Dragon().GetChallengeTimes(), 3);
  forget();
  EXPECT_FALSE(Dragon().IsReady()) << "the next account has its own";
}

TEST_F(DragonTest, TheBestOfADayAreRewardedInTheEvening) {
  Hunt().GetReady([] {});
  Settle();
  EXPECT_FALSE(Hunt().IsCanGetDayReward());
  Fight();
  // 2 to the power of 40, about 1.1 trillion, is meant to put the player at the top of the
  // ranking.
  Claim(int64_t{1} << 40);
  now += 11 * 3600;
  Settle();
  Step(1.1);  // it asks by itself
  Settle();
  EXPECT_EQ(Dragon().DayReward().Rank, 1);
  EXPECT_TRUE(Hunt().IsCanGetDayReward());
  int64_t stones = Stones();
  Hunt().ReceivedDayReward();
  Settle();
  EXPECT_EQ(Stones(), stones + 60);
  Hunt().ReceivedDayReward();
  // Checked without settling: the second request is turned down at once, not by an answer.
  EXPECT_EQ(Toasts(), "奖励已领取！");
}

TEST_F(DragonTest, WhoStaysInTheLairMeetsTheNextDaysDragon) {
  auto& lair = Show<View::DragonDungeonView>().Ui();
  Settle();
  Fight();
  // Joins the descriptions of all the words shown in the lair, so that two days can be compared by
  // a single string.
  auto words = [&] {
    std::string texts;
    for (auto* word : lair.battleWordEntryCtrl->objContainer->GetAllBelow<View::BattleWordEntryItem>(false))
      texts += word->txtDesc->text;
    return texts;
  };
  Fight();
  // Both battles of the day are used up before the words are noted, so the next day has to change
  // the counter as well as the dragon.
  Show<View::DragonDungeonView>();
  std::string before = words();
  EXPECT_EQ(lair.btnChallenge->name->text, "挑战（0/2）");
  WaitUntil(Rules::DaysLater(now, 1));
  EXPECT_EQ(lair.btnChallenge->name->text, "挑战（2/2）");
  EXPECT_TRUE(Fight());
  Show<View::DragonDungeonView>();
  EXPECT_EQ(lair.btnChallenge->name->text, "挑战（1/2）");
  EXPECT_NE(words(), before);
}

TEST_F(DragonTest, TheLairAndItsRewards) {
  Hunt().GetReady([] {});
  Settle();
  auto& lair = Show<View::DragonDungeonView>().Ui();
  Step(0.5);
  EXPECT_EQ(lair.btnChallenge->name->text, "挑战（2/2）");
  EXPECT_EQ(lair.txtRank->text, "无");
  Picture("Dragon");
  auto& rewards = Show<View::DragonRewardView>().Ui();
  Step(0.5);
  EXPECT_EQ(rewards.panel->SelfRank->text, "无");
  EXPECT_FALSE(rewards.panel->ReceiveBtn->Object().IsActive());
  Picture("DragonRewards");
  // The lowest rank of the last row is where the table stops telling ranks apart. One rank better
  // is shown as a number and can be claimed; this one reads "无" and has no button.
  int32_t last = Rows().DragonDungeonRankDayReward.DataList().back().Rank.Min;
  for (int32_t rank : {last - 1, last}) {
    Dragon().SetDayReward({.Rank = rank, .Rewards = {Cfg::item::MakeSimple(100002, 10)}});
    // Setting the model does not redraw the open view; the event does.
    Game().SendEvent<DragonUpdateDayRewardEvent>();
    EXPECT_EQ(rewards.panel->SelfRank->text, rank < last ? std::to_string(rank) : "无");
    EXPECT_EQ(rewards.panel->ReceiveBtn->Object().IsActive(), rank < last);
  }
}

}  // namespace
}  // namespace App::Runtime::Modules
