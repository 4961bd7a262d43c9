/*
 * Checks what a hit costs, which number pops up for it and who is given the kill. Attributes are
 * set straight on the roles and count in parts of 10000, so 5000 is half. Within a test the later
 * steps build on the attributes set earlier, as nothing puts them back; Loss restores just the HP.
 */
#include "Field.h"

namespace Game::Runtime::System::Battle {
namespace {

struct DamageTest : testing::Test {
  DamageTest() { field.Enter(); }
  static void Set(BattleRole& role, AttrType type, int64_t value) { role.RefRoleData()->Attrs.SetValue(type, value); }
  // The loss from a hit of 100 on full HP. It also checks that the damage reported is what the
  // target's HP really lost, out of 1000. The hit is read without a check, so the target must be
  // one that can still be hit.
  static int64_t Loss(BattleSceneObject& attacker, BattleRole& target) {
    target.RefRoleData()->ResetHP();
    auto hit = TestBattle::Hit(attacker, target, 100);
    EXPECT_EQ(hit->Damage, 1000 - target.RefRoleData()->CurHP());
    return hit->Damage;
  }

  Field field;
};

TEST_F(DamageTest, BothSidesHaveTheirFormula) {
  // Against enemies the shares of both sides are summed: 100 * (1 + 0.5 + 0.1) = 160 for Grunt,
  // while Ogre brings none of his own and loses 150.
  Set(field.Jack, AttrType::FinalHurtIncreaseP, 5000);
  Set(field.Grunt, AttrType::FinalHurtIncreaseP, 1000);
  EXPECT_EQ(Loss(field.Jack, field.Grunt), 160);
  EXPECT_EQ(Loss(field.Jack, field.Ogre), 150);

  // The other way round, FinalHurtIncreaseP of either side plays no part: 100 * 1.2 = 120, and the
  // wall's 20 percent off leaves 96.
  Set(field.Grunt, AttrType::AddSkillHurtP, 2000);
  EXPECT_EQ(Loss(field.Grunt, field.Jack), 120);
  Set(field.Jack, AttrType::DefensiveWallDRP, 2000);
  EXPECT_EQ(Loss(field.Grunt, field.Jack), 96);
}

TEST_F(DamageTest, SomeHitsAreCritical) {
  auto criticals = [&](int64_t rate) {
    Set(field.Jack, AttrType::CritRate, rate);
    int count = 0;
    for (int i = 0; i < 1000; ++i) {
      // A thousand hits of 1 would use up his HP, and a hit on the dead returns nothing to read
      // IsCrit from.
      field.Grunt.Data().ResetHP();
      count += TestBattle::Hit(field.Jack, field.Grunt, 1)->IsCrit;
    }
    return count;
  };
  EXPECT_EQ(criticals(0), 0);
  EXPECT_EQ(criticals(1), 0);
  EXPECT_NEAR(criticals(5000), 500, 60);
  Set(field.Jack, AttrType::CritRate, 10001);
  // A critical hit does half as much again, and CritHurtP adds its share to that: 100 * (1.5 +
  // 0.5) = 200.
  EXPECT_EQ(Loss(field.Jack, field.Grunt), 150);
  Set(field.Jack, AttrType::CritHurtP, 5000);
  EXPECT_EQ(Loss(field.Jack, field.Grunt), 200);
}

TEST_F(DamageTest, NumbersPopAsTheyAreMeant) {
  std::vector<std::pair<PopupTextType, int64_t>> popped;
  auto token = Brook::Runtime::TypeEventSystem::Global().Register<ScoreEffectEvent>(
      [&](const ScoreEffectEvent& event) { popped.emplace_back(event.PopupTextType, event.Damage); });
  TestBattle::Hit(field.Jack, field.Grunt);
  TestBattle::Hit(field.Grunt, field.Jack);
  BattleHelper::Heal(field.Jack, 30);
  BattleHelper::Heal(field.Grunt, 30);
  Set(field.Jack, AttrType::CritRate, 10001);
  TestBattle::Hit(field.Jack, field.Grunt);
  std::vector<std::pair<PopupTextType, int64_t>> meant{{PopupTextType::Common, 100},
                                                       {PopupTextType::WallHit, 100},
                                                       {PopupTextType::WallRecover, 30},
                                                       {PopupTextType::EnemyRecover, 30},
                                                       {PopupTextType::Critic, 150}};
  EXPECT_EQ(popped, meant);
}

TEST_F(DamageTest, TheInvincibleAndTheDeadLoseNothing) {
  // An invincible target still yields a hit, worth 0; a dead one yields none and doesn't die
  // twice.
  field.Grunt.AddStateBit(RoleState::Invinci, "test");
  EXPECT_EQ(Loss(field.Jack, field.Grunt), 0);
  field.Grunt.CancelStateBit(RoleState::Invinci, "test");
  TestBattle::Hit(field.Jack, field.Grunt, 5000);
  EXPECT_FALSE(TestBattle::Hit(field.Jack, field.Grunt));
  EXPECT_EQ(field.Happened["Grunt dies"], 1);
}

TEST_F(DamageTest, AKillIsHisWhoDealtThatHit) {
  // Queen kills two enemies while Jack's hit is still being handled: both kills are hers.
  std::vector<std::string> kills;
  for (TestRole* hero : {&field.Jack, &field.Queen})
    hero->KillRoleEvent.Add([&kills, hero](const DealDamageData& hit) {
      kills.push_back(hero->Name + " " + static_cast<TestRole*>(hit.Behiter.Get())->Name);
    });
  // Runs inside Jack's hit. The data it was given must still name Grunt after Queen's own hit has
  // gone through the same handling.
  field.Jack.HitRoleEvent.Add([&](const DealDamageData& hit) {
    TestBattle::Hit(field.Queen, field.Ogre, 5000);
    EXPECT_EQ(hit.Behiter, &field.Grunt);
  });
  field.Jack.HitRoleEvent.Add([&](const DealDamageData&) { TestBattle::Hit(field.Queen, field.Grunt, 5000); });
  TestBattle::Hit(field.Jack, field.Grunt);
  EXPECT_EQ(kills, (std::vector<std::string>{"Queen Ogre", "Queen Grunt"}));

  field.Live(field.Grunt);
  field.Live(field.Ogre);
  kills.clear();
  // Now Jack's blow is the deadly one. Queen kills Ogre before that kill is told, yet it stays
  // Jack's.
  field.Grunt.RealOverEvent.Add([&] { TestBattle::Hit(field.Queen, field.Ogre, 5000); });
  TestBattle::Hit(field.Jack, field.Grunt, 5000);
  EXPECT_EQ(kills, (std::vector<std::string>{"Queen Ogre", "Jack Grunt"}));
}

TEST_F(DamageTest, ChanceIsInPercent) {
  // 2000 rolls divided by 20 give percent. The chance is auto so that int and float reach their
  // roll unconverted.
  auto often = [](auto chance, auto roll) {
    int count = 0;
    for (int i = 0; i < 2000; ++i) count += roll(chance);
    return count / 20.0;
  };
  auto whole = [&](int chance) { return field.Table.Chance(chance); };
  EXPECT_EQ(often(0, whole), 0);
  EXPECT_EQ(often(100, whole), 100);
  EXPECT_NEAR(often(30, whole), 30, 4);
  // Half a percent counts as none; otherwise about 10 of the 2000 rolls would succeed.
  EXPECT_EQ(often(0.5f, BattleHelper::GetRandomResult), 0);
  EXPECT_NEAR(often(30.0f, BattleHelper::GetRandomResult), 30, 4);
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
