#include <gtest/gtest.h>

#include "AutoPlayer.h"

namespace Game::Runtime::System::Battle {

/// What became of a battle, in a few numbers.
static std::string Play(int seed, int frames) {
  AutoPlayer player;
  auto event = MakeTestBattle(Battle::Current().Tables
                                  ? player.battle.Tables->EnemyChapter.DataList().front()
                                  : Kestrel::App::Config::ConfigManager::Tables()->EnemyChapter.DataList().front());
  event.Seed = seed;
  player.Enter(event);
  for (int i = 0; i < frames && player.battle.IsBattle; ++i) player.Step();
  std::string story;
  for (const auto& info : player.System().GetHeroHurtInfo()) story += info.HurtValueStr() + " ";
  for (const auto& [id, role] : player.battle.Roles)
    if (role)
      story +=
          fmt::format("{}:{}@{:.3f},{:.3f} ", id, role->RefRoleData()->CurHP(), role->GetPos().x, role->GetPos().y);
  return story;
}

TEST(BattleSystem, AWholeChapterIsFoughtAndLeftAndFoughtAgain) {
  AutoPlayer player;
  const auto& chapter = Kestrel::App::Config::ConfigManager::Tables()->EnemyChapter.DataList().front();
  for (int round = 1; round <= 2; ++round) {
    player.Enter(MakeTestBattle(chapter));
    ASSERT_TRUE(player.battle.IsBattle) << round;
    ASSERT_TRUE(player.Fight()) << round;
    player.Leave();
    EXPECT_TRUE(player.isOut);
    ASSERT_EQ(player.results.size(), static_cast<size_t>(round));
    EXPECT_GT(player.results.back().Duration, 10);
  }
}

TEST(BattleSystem, ChanceDecidesTheSameForTheSameSeed) {
  std::string first = Play(7, 1500);
  EXPECT_NE(first, "");
  EXPECT_EQ(first, Play(7, 1500));
  EXPECT_NE(first, Play(8, 1500));
}

}  // namespace Game::Runtime::System::Battle
