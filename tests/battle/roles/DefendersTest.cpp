/*
 * Checks the numbers behind the wall, the towers, the commander and the heroes, with little regard
 * to time. Each test fills in the army or the lineup first, because Enter builds the defenders
 * from them, and then reads their data. Most expected values come from attributes whose names end
 * in P and which count in ten-thousandths: 1000 adds a tenth.
 */
#include "RolesTest.h"
#include "battle/skills/Damage.h"

namespace Game::Runtime::System::Battle {

using DefendersTest = RolesTest;

TEST_F(DefendersTest, TheWallResistsSoManyHits) {
  army->defenseTimes = 2;
  Enter();
  auto& data = wall.Wall()->Data();
  std::vector<int> left;
  data.DefenseChangeEvent.Add([&](int times) { left.push_back(times); });
  // Healing between the hits uses up none of the 2 resisted ones, so only the two losses are
  // reported, as 1 and 0.
  for (int64_t change : {-5000, 100, -5000}) data.AddHP(change);
  EXPECT_EQ(left, (std::vector<int>{1, 0}));
  EXPECT_EQ(data.CurHP(), army->wallHP);
  EXPECT_EQ(data.CritRate(), 0);                                          // not a wall's
  // For an enemy, an action that returns true prevents the death; here it must have no effect.
  battle.Wall->SetOnDieAction("test", [](BattleRole&) { return true; });  // a wall has no second life
  Hurt(*battle.Wall, army->wallHP);
  // A hit on the fallen wall must not report a second fall.
  Hurt(*battle.Wall, 1);
  EXPECT_EQ(wallFalls, 1);
}

TEST_F(DefendersTest, TowersHaveNumbersOfTheirOwn) {
  auto attrs = std::make_shared<AllAttrsCtrl>(
      Army::Attrs({{AttrType::Attack, 50}, {AttrType::AttSpeedP, 5000}, {AttrType::TowerAttSpeedP, 1000}}));
  army->attack = 1001;
  army->towers = {{.ExtendAttack = 0.5f, .AttackDistance = 100, .AttackSpeed = 1, .Pos = 2, .AllAttrsCtrl = attrs},
                  {.AttackSpeed = 1, .Pos = 3}};
  Enter({{.Index = 0, .Id = 102, .Star = 1}});
  Take();
  auto& tower = *towers.Towers()[0];
  // Only TowerAttSpeedP counts: 1 * 1.1. The 5000 of AttSpeedP would have made it faster still.
  EXPECT_FLOAT_EQ(tower.Data().AttackSpeed(), 1.1f);
  // Half of the army's 1001, plus the 50 of his own, without the fraction: 550.
  EXPECT_EQ(tower.Data().CurAttack(), 550);
  EXPECT_NEAR(tower.Data().AttackYReq(), -4.825f, 0.001f);
  // Pos picks the place relative to the wall: 2 stands to the side, 3 in the middle.
  EXPECT_EQ(tower.GetPos(), wall.GetWallPos() + Engine::Vector2(1.5f, 0.5f));
  EXPECT_EQ(towers.Towers()[1]->GetPos(), wall.GetWallPos() + Engine::Vector2(0, 0.4f));
  Hurt(tower, 1'000'000);
  EXPECT_TRUE(tower.IsAlive());
}

TEST_F(DefendersTest, TheCommanderIsAsStrongAsTheStrongestHero) {
  using enum Cfg::CommanderSkillType;
  army->commanderSkills = {{.SkillId = 1021, .SkillType = Normal, .SkillCd = 1, .IsUnlocked = true},
                           {.SkillId = 1022, .SkillType = Ultimate, .IsUnlocked = true}};
  Enter({{.Index = 0, .Id = 102, .Star = 1}});
  auto& him = *commander.Commander();
  // The commander has no attack of his own here; he takes over the army's.
  EXPECT_EQ(him.Data().CurAttack(), army->attack);
  Come(Row(1));
  EXPECT_TRUE(him.DeployUniqueSkill());
  EXPECT_FALSE(him.DeployUniqueSkill());  // only once in a battle
  // 1021 is unlocked, but as his normal skill, so it can't be used as an artifact's.
  EXPECT_FALSE(him.DeployArtifactSkill(1021));
}

TEST_F(DefendersTest, HeroesAreWorthWhatTheirCardIs) {
  Enter({{.Index = 0, .Id = 102, .Star = 3}, {.Index = 1, .Id = 113, .Star = 1}});
  auto& hero = *heroes.GetBattleHero(0);
  auto& data = hero.Data();
  // Stars count from 1 and the list from 0, so three stars choose entry 2.
  EXPECT_EQ(data.SkillId(), hero.GetHeroCfg()->Skills[2]);
  EXPECT_EQ(data.GetSkillAttrData(data.MainSkill()->MainID), data.SkillAttrs());
  // An unknown skill gets the shared default sheet instead of null, so callers can read it without
  // a check.
  EXPECT_EQ(data.GetSkillAttrData(-5), SkillAttrData::Default());

  auto& enemy = Come(Row(1));
  // Bonuses come from both sides: 2000 in the hero's data gives the job factor 1.2, and 1000 in
  // the enemy's gives the suit factor 1.1.
  data.Attrs.SetValue(AttrType::N2IncreaseP, 2000, "test");
  enemy.RefRoleData()->Attrs.SetValue(AttrType::SpadesIncreaseP, 1000, "test");
  auto against = data.AgainstEnemy(*enemy.RefRoleData());
  EXPECT_FLOAT_EQ(against.Job, 1.2f);
  EXPECT_FLOAT_EQ(against.Attr, 1.1f);
  data.Attrs.SetValue(AttrType::HeartsIncreaseP, 2000, "test");
  hero.SetCard({.IsFitAllAttr = true});
  EXPECT_FLOAT_EQ(data.AgainstEnemy(*enemy.RefRoleData()).Attr, 1.1f) << "damage goes by the suit on his card";
  // Far below -10000: the factor would be 1 - 1.3 = -0.3, and a negative damage would add health.
  // It has to stop at 0.
  enemy.RefRoleData()->Attrs.SetValue(AttrType::SpadesIncreaseP, -13000, "test");
  EXPECT_EQ(BattleHelper::DealDamage(enemy, hero, SkillAttrData::Default(), 100, {})->Damage, 0)
      << "who is weak against him doesn't heal him";

  HeroData other;
  other.Clear();
  other.CopyAttrs(Army::Attrs({{AttrType::Attack, 100}, {AttrType::AttackP, 5000}}));
  // 100 raised by half is 150; applied twice it would be 225.
  EXPECT_EQ(other.CurAttack(), 150) << "what raises his attack counts once";

  // In this state a loss is ignored, and the hero keeps his 10.
  hero.AddStateBit(RoleState::DefenseHurt, "test");
  data.AddHP(-5);
  EXPECT_EQ(data.CurHP(), 10);
}

}  // namespace Game::Runtime::System::Battle
