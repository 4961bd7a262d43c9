/*
 * Plays short battles with the packed rows, one hero or one enemy at a time, and measures what
 * they do to the other side. HurtOf enters, runs and leaves a complete battle, so a test can call
 * it repeatedly and compare the results. Templates get fixed sizes through Boxes, since no real
 * pictures supply them.
 */
#include "RolesTest.h"
#include "battle/shots/BattleSize.h"
#include "config/battle/Enemies.h"
#include "config/units/Heroes.h"
#include "engine/base/Lists.h"

/// Whether the game's own heroes and enemies can fight: a mistake in their rows can make them harmless without any
/// error.
namespace Game::Runtime::System::Battle {

struct RowsTest : RolesTest {
  RowsTest() {
    boxes.Dress = [](const std::string&, Engine::SceneObject& object) {
      object.Add<BattleSize>().Size = {1.3f, 1.3f};
      object.Add<BattleMultiPhysicsSize>().PhysicsSizeList = {0, 0, 1.3f, 1.3f};
    };
  }

  /// The damage that a hero does in 20 seconds to nine enemies in a row.
  double HurtOf(int hero, int star, float y = 1) {
    Cfg::EnemyCfg target = Row(1);
    // So much HP that the targets outlast the 20 seconds, and no attack, so the result depends on
    // the hero alone.
    target.BaseHP = 100'000'000;
    target.BaseAttack = 0;
    Enter({{.Index = 0, .Id = hero, .Star = star}});
    for (float x = -4; x <= 4; ++x) Come(target, {x, y});
    Run(20);
    // Read before Leave, after which there is no hero in this place any more.
    auto hurt = static_cast<double>(heroes.GetBattleHero(0)->Data().HurtCount());
    Leave();
    return hurt;
  }
};

TEST_F(RowsTest, EachHeroHurtsWhoComesAndWithStarsMore) {
  for (const auto& hero : battle.Tables->TbHero.DataList()) {
    double first = HurtOf(hero.Id, 1);
    EXPECT_GT(first, 0) << hero.Id;
    // Three stars must bring more than half as much again: if one star does 1000 damage, 1500
    // would still fail.
    EXPECT_GT(HurtOf(hero.Id, 3), first * 1.5) << hero.Id;
    EXPECT_GT(HurtOf(hero.Id, 3, BattleCfg::s_fWallYPos), 0) << hero.Id << " leaves the wall alone";
  }
}

TEST_F(RowsTest, FireBurnsOnWhenItsShotIsGone) {
  Enter({{.Index = 0, .Id = 202, .Star = 1}});
  auto& enemy = Come(Row(11), {0, 1});
  auto hp = [&] { return enemy.RefRoleData()->CurHP(); };
  // Ends with the very step in which the first HP are lost, so struck below holds the HP right
  // after the hit.
  for (int64_t full = hp(); hp() == full;) Run(0.01f);
  heroes.GetBattleHero(0)->AddStateBit(RoleState::Dizziness, "test");  // one shot is enough
  int64_t struck = hp();
  Run(3);
  // Four burns of 20 each, 80 HP in all, although the dizzy hero adds no further shot.
  EXPECT_EQ(hp(), struck - 4 * 20);
}

TEST_F(RowsTest, EachEnemyHurtsTheWall) {
  army->wallHP = 1'000'000;
  for (const auto& row : battle.Tables->Enemy.DataList()) {
    Enter();
    enemies.Create(row, {0, 2}, 1, row.MainComp == "BattleBoss");
    Run(20);
    auto data = battle.Wall->RefRoleData();
    // At least one full blow must land: with 1,000,000 HP and a BaseAttack of 50, at most 999,950
    // may be left.
    EXPECT_LE(data->CurHP(), data->MaxHP() - row.BaseAttack) << row.ID;
    Leave();
  }
}

TEST_F(RowsTest, EachBossWhoCanBeBeatenIsSeenFalling) {
  constexpr int64_t unbeatable = 1'000'000'000'000;
  for (const auto& row : battle.Tables->Enemy.DataList())
    if (row.MainComp == "BattleBoss" && row.BaseHP < unbeatable)
      EXPECT_TRUE(Engine::Contains(row.Comps, "DieDeploySkillCtrl", &Cfg::Skill::Comp::Type)) << row.ID;
}

}  // namespace Game::Runtime::System::Battle
