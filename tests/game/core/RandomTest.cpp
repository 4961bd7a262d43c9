#include <gtest/gtest.h>

#include "game/core/random/BattleSampleRandom.h"

namespace App::Runtime {
namespace {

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
  first.SetRandomSeed(50);
  EXPECT_EQ(answers, Answers(first));
}

}  // namespace
}  // namespace App::Runtime
