/*
 * Checks that battle draws depend on nothing but the seed and the draws made before, and that
 * rewards rolled from pools obey their rules on quality and replacement. The first part needs just
 * the generator. The second builds a game with tables so small that chance can't change the
 * outcome, which allows exact totals.
 */
#include "GameTest.h"
#include "config/Enumerations.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/random/BattleSampleRandom.h"
#include "game/core/random/RandomSystem.h"

namespace App::Runtime {
namespace {

// Draws in several ways, weighted, unweighted, by range and singly, so that a difference in any of
// them shows. It moves the generator on, so a second call with the same object gives other
// answers.
std::vector<int> Answers(BattleSampleRandom& random) {
  std::vector<BattleWeightObject<int>> heroes;
  for (int hero = 0; hero < 20; ++hero) heroes.emplace_back(hero, static_cast<float>(1 + hero % 3));
  std::vector<int> answers = random.SampleWeightSize(heroes, 5);
  for (int one : random.SampleSize(std::vector{1, 2, 3, 4, 5, 6, 7}, 7)) answers.push_back(one);
  answers.push_back(random.Next(1, 101));
  answers.push_back(random.Sample(std::vector{7, 8, 9}));
  return answers;
}

TEST(BattleSampleRandom, TheSeedDecides) {
  BattleSampleRandom first(50), second(50), other(51);
  auto answers = Answers(first);
  EXPECT_EQ(answers, Answers(second));
  EXPECT_NE(answers, Answers(other));
  EXPECT_NE(answers, Answers(first));
  // Setting the seed again restarts the sequence from its beginning, even after two rounds of
  // draws.
  first.SetRandomSeed(50);
  EXPECT_EQ(answers, Answers(first));
}

TEST_F(GameTest, RewardsAreRolledFromPools) {
  using namespace Modules;
  using Cfg::QualityType;
  GameArchitecture::Members = [](GameArchitecture& game) {
    game.RegisterSystem<IItemSystem>(std::make_shared<ItemSystem>());
    game.RegisterSystem<RandomSystem>(std::make_shared<RandomSystem>());
  };
  // Pool 7 has a single entry, so each roll gives three of item 1. Items 2 and 4 are the SR
  // partners of the R items 1 and 3.
  UseTables({{"items_item", R"([{"ID": 1, "Type": "Gem", "Quality": "R"}, {"ID": 2, "Type": "Gem", "Quality": "SR"},
                                {"ID": 3, "Type": "Gold", "Quality": "R"}, {"ID": 4, "Type": "Gold", "Quality": "SR"}])"},
             {"items_randomitempool", R"([{"ID": 7, "ItemPools": [{"ID": 1, "Num": 3, "Weight": 1}]}])"}});
  const RandomSystem& random = *Game().GetSystem<RandomSystem>();
  auto pool = std::make_shared<Cfg::item::RewardInPools>();
  pool->Pools = {.ID = 7, .ID_Ref = Rows().RandomItemPool.GetOrDefault(7), .Num = 1, .Weight = 1};
  auto given = std::make_shared<Cfg::item::RewardInTable>();
  given->Item = Cfg::item::MakeSimple(3, 50);
  // Sums the quantities by item over four rolls. Its arguments are how many SR items are sure, how
  // many R items are replaced, and the id of the item that replaces them.
  auto roll = [&](int atLeast, int replaced, int by) {
    std::map<int32_t, int64_t> items;
    for (const auto& item :
         random.AddRandomItem({pool, given}, 4, atLeast, QualityType::SR, replaced, QualityType::R, by))
      items[item.Id] += item.Quantity;
    return items;
  };
  using Items = std::map<int32_t, int64_t>;
  // Four rolls of three make 12, and the fixed reward adds its 50 once, not once for each roll.
  EXPECT_EQ(roll(0, 0, -1), (Items{{1, 12}, {3, 50}}));
  EXPECT_EQ(roll(1, 0, -1), (Items{{1, 9}, {2, 3}, {3, 50}})) << "one of the better ones is sure";
  EXPECT_EQ(roll(0, 2, 4), (Items{{1, 6}, {3, 50}, {4, 6}}));
  // One roll becomes the SR item 2, and -1 replaces all three that remain: 3 * 3 = 9 of item 4.
  EXPECT_EQ(roll(1, -1, 4), (Items{{2, 3}, {3, 50}, {4, 9}})) << "all that are left";
}

}  // namespace
}  // namespace App::Runtime
