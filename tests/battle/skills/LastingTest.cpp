/*
 * Checks how long the effects of deployed skills hold: what a second cast adds, what a removal
 * takes back, and what a death in between changes. Make turns one skill row into a deployable
 * object for a caster. The tests then call Deploy and Remove on it by hand, or let a role cast by
 * itself, and read the outcome from attributes, states, buffs and counted events.
 */
#include "Field.h"

namespace Game::Runtime::System::Battle {
namespace {

/// What a skill gives ends with the role that gave it, whoever dies meanwhile.
struct LastingTest : testing::Test {
  // Impacts lists IDs from skillimpact, and some impacts lead further: 10 answers a hit with
  // impact 20, which does 5000 damage, and 14 gives buff 4.
  Field field{Rows{{"battleskill", R"([
    {"ID": 1, "Generate": {"$kind": "SkillGenerateDirect", "GenId": 1}, "Impacts": [13], "ImpactLogic": "SkillImpactBase",
     "Target": {"Type": "Friends"}},
    {"ID": 10, "Impacts": [10], "ImpactLogic": "SkillImpactBase", "Target": {"Type": "Self"}},
    {"ID": 11, "Impacts": [11], "ImpactLogic": "SkillImpactBase", "Target": {"Type": "Self"}},
    {"ID": 12, "Impacts": [12, 13, 14], "ImpactLogic": "SkillImpactBase",
     "Target": {"Type": "NearestEnemys", "Value": 1}},
    {"ID": 13, "Impacts": [15, 13], "ImpactLogic": "SkillImpactBase", "Target": {"Type": "Friends"}},
    {"ID": 14, "Impacts": [16], "ImpactLogic": "SkillImpactBase", "Target": {"Type": "Self"}}])"},
                   {"skillimpact", R"([
    {"ID": 10, "LogicName": "ImpactRoleRegisterHitEvent", "Params": [10000, 20]},
    {"ID": 11, "LogicName": "ImpactRoleDieEvent", "Params": [100]},
    {"ID": 12, "LogicName": "ImpactAddState", "Params": [2]},
    {"ID": 13, "LogicName": "ImpactAddPro", "AddAttr": {"Type": "CritRate", "Value": 5}},
    {"ID": 14, "LogicName": "ImpactAddBuff", "Params": [4]},
    {"ID": 15, "LogicName": "ImpactHeroOrderAddPro", "Params": [1]},
    {"ID": 16, "LogicName": "ImpactSubHPConditionAddPro", "Params": [10], "AddAttr": {"Type": "CritRate", "Value": 5}},
    {"ID": 20, "LogicName": "ImpactDamage", "Params": [5000]}])"},
                   {"skillbuff", R"([{"ID": 4, "EffectTime": -1}])"},
                   {"skillgenerateobject", R"([{"ID": 1}])"}}};
  SkillDeployPtr Make(TestRole& caster, int skill) {
    return field.Skills.MakeSkillDeploy(caster, *field.Skills.GetSkillCfg(skill));
  }
  static int64_t CritRate(const TestRole& role) { return role.Data().Attrs.GetAttrValue(AttrType::CritRate); }
};

TEST_F(LastingTest, AHitIsAnsweredTwiceThoughTheFirstAnswerKills) {
  field.Enter();
  std::array answers{Make(field.Jack, 10), Make(field.Jack, 10)};
  for (auto& answer : answers) answer->Deploy();
  // The first answer's 5000 damage kills the Grunt, so the second meets a dead target and must not
  // count another death.
  TestBattle::Hit(field.Jack, field.Grunt);
  EXPECT_EQ(field.Happened["Grunt dies"], 1);
}

TEST_F(LastingTest, WhatIsGivenTwiceIsTakenBackOnce) {
  field.Enter();
  auto saves = Make(field.Jack, 11);
  saves->Deploy();
  saves->Deploy();
  TestBattle::Hit(field.Grunt, field.Jack, 5000);
  EXPECT_TRUE(field.Jack.IsAlive());
  saves->Remove();
  TestBattle::Hit(field.Grunt, field.Jack, 5000);
  EXPECT_FALSE(field.Jack.IsAlive());
}

TEST_F(LastingTest, ItIsGivenOnceHoweverManyCastAndTakenFromAllWhoEverHadIt) {
  field.Enter();
  auto has = [](const TestRole& role) {
    return std::tuple(role.IsState(RoleState::Silence), CritRate(role), role.Buffs().GetBuff(4) != nullptr);
  };
  auto jacks = Make(field.Jack, 12), queens = Make(field.Queen, 12);
  jacks->Deploy();
  queens->Deploy();
  EXPECT_EQ(has(field.Grunt), std::tuple(true, 5, true));
  field.Grunt.SetPos({0, 9});
  jacks->Deploy();  // at the ogre, who is nearer now
  EXPECT_EQ(has(field.Ogre), std::tuple(true, 5, true));
  // Only Jack's skill is removed, and still the Grunt loses what the Queen's cast gave him too:
  // the effect is there once, not once per caster.
  jacks->Remove();
  for (auto* enemy : {&field.Grunt, &field.Ogre}) EXPECT_EQ(has(*enemy), std::tuple(false, 0, false));
}

TEST_F(LastingTest, WhatWoundsHaveEarnedStaysWhenItIsGivenAgain) {
  field.Enter();
  auto skill = Make(field.Jack, 14);
  skill->Deploy();
  TestBattle::Hit(field.Grunt, field.Jack, 300);
  EXPECT_EQ(CritRate(field.Jack), 15);
  skill->Deploy();
  // 300 lost earned three steps of 5. The second cast neither clears nor doubles them, so 110 more
  // makes 410 lost and a fourth step, 20 in total.
  TestBattle::Hit(field.Grunt, field.Jack, 110);
  EXPECT_EQ(CritRate(field.Jack), 20);
}

TEST_F(LastingTest, WhoIsNoHeroTakesNobodysTargetsAway) {
  field.Enter();
  // Impact 15 stands before 13 in the row. If it emptied the target list for a caster who is no
  // hero, the Queen would end at 0.
  Make(field.Commander, 13)->Deploy();
  EXPECT_EQ(CritRate(field.Queen), 5);
}

TEST_F(LastingTest, WhoDiesOverHisOwnAttackGivesNothing) {
  for (float coolTime : {1.0f, 0.0f}) {
    field.Enter();
    // The deadly hit comes from inside Jack's own cast, so his death below also proves that he did
    // cast within the half second.
    field.Jack.DeploySkillEvent.Add([&](BattleRole& jack, bool) { TestBattle::Hit(field.Grunt, jack, 5000); });
    field.Jack.Skill().Forget();
    field.Jack.Skill().SetCoolTime(coolTime);
    field.Jack.Skill().Begin(coolTime);
    field.Run(0.5f);
    EXPECT_FALSE(field.Jack.IsAlive());
    EXPECT_EQ(CritRate(field.Queen), 0);
    field.Leave();
  }
}

TEST_F(LastingTest, EveryOwnerHasItsResources) {
  field.Enter();
  for (const char* owner : {"Jack", "Queen", "Queen"}) field.Skills.AddPreLoadRes(1, owner, 0);
  EXPECT_EQ(field.Happened["shot 1 is loaded"], 2);
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
