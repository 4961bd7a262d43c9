/*
 * Puts components on a role and checks when they make it cast, come back or hold an attack. A
 * component is given as one of the role's Parts, a name with its numbers, before the battle is
 * entered; the tests then attack, kill, stun or let time pass and count the shots in Happened.
 * Bosses with limbs take turns with their component: it asks through PreparateToAttack, the test
 * answers with ReadyToAttack, and the next request waits for EndStopAttack.
 */
#include "Field.h"

namespace Game::Runtime::System::Battle {
namespace {

/// A boss whose limbs the test moves.
struct Dragon : TestRole, IBossAttack {
  // Counts the cast on the battle under a key of its own, apart from the shots that Shots reads.
  void DeploySkill(int skillId) override { ++Of->Happened[fmt::format("all parts cast {}", skillId)]; }
};

/// The components of a role that cast skill 2.
struct ComponentsTest : testing::Test {
  Field field{Rows{{"battleskill",
                    R"([{"ID": 1, "Generate": {"$kind": "SkillGenerateDirect", "GenId": 1}},
                        {"ID": 2, "Generate": {"$kind": "SkillGenerateDirect", "GenId": 2}},
                        {"ID": 3, "Deploy": {"$kind": "SkillDeployRoleChance", "Chance": 0}}])"},
                   {"skillgenerateobject", R"([{"ID": 1}, {"ID": 2}])"}}};
  TestRole& Enter(const std::string& part, const std::vector<int32_t>& params) {
    auto& enemy = field.Add("Dragon", RoleKind::Boss, {0, 3});
    enemy.Parts.push_back({part, params});
    field.Enter();
    return enemy;
  }
  int64_t Shots(int id = 2) { return field.Happened[fmt::format("Dragon shoots {}", id)]; }
  void Kill(TestRole& role) { TestBattle::Hit(field.Jack, role, 5000); }
};

TEST_F(ComponentsTest, SomeCastWithEachAttack) {
  // Skill 2 answers two of the three casts below, not all.
  auto& enemy = Enter("AttackDeploySkillCtrl", {2});
  enemy.Skill().DoDeploySkill(false);
  enemy.Skill().DoDeploySkill(true);
  field.Skills.DeploySkill(enemy, 1);
  EXPECT_EQ(Shots(), 2);
}

TEST_F(ComponentsTest, SomeCastInsteadOfTheirFirstDeath) {
  auto& enemy = Enter("DieActionDeploySkillCtrl", {2});
  // This death doesn't happen: skill 2 is cast in its place. The component does that once, so the
  // next blow kills.
  Kill(enemy);
  EXPECT_TRUE(enemy.IsAlive());
  EXPECT_EQ(Shots(), 1);
  Kill(enemy);
  EXPECT_FALSE(enemy.IsAlive());
  EXPECT_EQ(Shots(), 1);
}

TEST_F(ComponentsTest, SomeCastAsTheyDie) {
  Kill(Enter("DieDeploySkillCtrl", {2}));
  EXPECT_EQ(Shots(), 1);
}

TEST_F(ComponentsTest, SomeComeBackAFewTimes) {
  // The effect of coming back lasts 0.5 s, and the boss is among the enemies again once it has
  // ended, hence the 0.6 s below.
  field.EffectsLast = 0.5f;
  auto& enemy = Enter("DieReviveCtrl", {100, 2, 1});
  for (int i = 0; i < 2; ++i) {
    Kill(enemy);
    EXPECT_EQ(enemy.Data().CurHP(), 1000);
    EXPECT_EQ(std::ranges::count(field.Enemies, &enemy), 0) << "until it has come up again";
    field.Run(0.6f);
    EXPECT_EQ(std::ranges::count(field.Enemies, &enemy), 1);
  }
  EXPECT_EQ(field.Happened["effect BattleFX_M_fuhuo2"], 2);
  Kill(enemy);
  EXPECT_FALSE(enemy.IsAlive());
  field.Live(enemy);
  Kill(enemy);
  EXPECT_TRUE(enemy.IsAlive()) << "another life, other chances";
}

TEST_F(ComponentsTest, SomeCastByTime) {
  // Skill 2, three times, first after 1000 ms and then every 2000 ms. The first shot is missing at
  // 0.9 s and there at 1.1 s; Dizziness holds back the second, and 20 s more bring just the third.
  auto& enemy = Enter("RepeatDeploySkillCtrl", {2, 3, 1000, 2000});
  field.Run(0.9f);
  EXPECT_EQ(Shots(), 0);
  field.Run(0.2f);
  EXPECT_EQ(Shots(), 1);
  enemy.AddStateBit(RoleState::Dizziness, "test");
  field.Run(5);
  enemy.CancelStateBit(RoleState::Dizziness, "test");
  EXPECT_EQ(Shots(), 1);
  field.Run(2);
  EXPECT_EQ(Shots(), 2);
  field.Run(20);
  EXPECT_EQ(Shots(), 3);
}

TEST_F(ComponentsTest, BossesRaiseTheirLimbsFirst) {
  auto& boss = field.Add<Dragon>("Dragon", RoleKind::Boss, {0, 3});
  for (std::string part : {"LoopAttackRepeatDeploySkillCtrl", "MultiLoopAttackRepeatDeploySkillCtrl"}) {
    boss.Parts = {{part, {2, 0, 1000, 1000}}};
    field.Enter();
    int asked = 0;
    // Scoped, since the listener writes to a counter that ends with this pass of the loop, while
    // the boss goes on to the next.
    Engine::ScopedSubscription prepares = boss.PreparateToAttack.Add([&] { ++asked; });
    // A cast may show as a shot or as a call to all parts, depending on the component; the sum
    // fits both.
    auto casts = [&] { return Shots() + field.Happened["all parts cast 2"]; };
    field.Run(5);
    // Two checks in one: 10 means asked once and no cast yet, although the wait of 1 s has passed
    // several times over.
    EXPECT_EQ(asked * 10 + casts(), 10);
    boss.ReadyToAttack();
    EXPECT_EQ(casts(), 1);
    field.Run(5);
    EXPECT_EQ(asked, 1) << "until the attack has ended";
    boss.EndStopAttack();
    field.Run(1.1f);
    EXPECT_EQ(asked, 2);
    field.Leave();
  }

  // Skill 3 fails by its chance of 0, so the component itself has to begin the end of the attack.
  boss.Parts = {{"LoopAttackRepeatDeploySkillCtrl", {3, 0, 1000, 1000}}};
  field.Enter();
  int stops = 0;
  Engine::ScopedSubscription lowers = boss.BeginStopAttack.Add([&] { ++stops; });
  boss.ReadyToAttack();
  EXPECT_EQ(stops, 1) << "no shot will end this attack";
}

TEST_F(ComponentsTest, ABossMayAttackWithAPose) {
  auto& boss = field.Add<Dragon>("Dragon", RoleKind::Boss, {0, 3});
  boss.Parts = {{"ReadyAttackSkillCtrl", {}}};
  field.Enter();
  int asked = 0;
  boss.PreparateToAttack.Add([&] { ++asked; });
  boss.Skill().SetFull();
  field.Run(1);
  EXPECT_EQ(asked * 10 + Shots(1), 10);
  boss.ReadyToAttack();
  EXPECT_EQ(Shots(1), 1);
  boss.Skill().SetFull();
  // Full again, but the attack still runs: the request waits and comes after EndStopAttack,
  // without another SetFull.
  field.Run(1);
  EXPECT_EQ(asked, 1);
  boss.EndStopAttack();
  field.Run(1);
  EXPECT_EQ(asked, 2);
}

TEST_F(ComponentsTest, ABosssScriptChoosesWhatItCasts) {
  auto& boss = field.Add("Dragon", RoleKind::Boss, {0, 3});
  boss.Parts = {{"BossSkillCtrl", {}}};
  field.Enter();
  auto& skill = *boss.GetBattleComponent<BossSkillCtrl>();
  const auto* cast = field.Skills.GetSkillCfg(2);
  // One cast after a wait of 1 s. With true, as further down, it repeats every second, so 3.5 s
  // give 3 more shots.
  skill.DeploySkill(cast, 1, false);
  EXPECT_TRUE(skill.IsDeploying());
  field.Run(5);
  EXPECT_EQ(Shots(), 1);
  EXPECT_FALSE(skill.IsDeploying());
  skill.DeploySkill(cast, 0, false);
  EXPECT_EQ(Shots(), 2) << "at once";
  skill.DeploySkill(cast, 1, true);
  field.Run(3.5f);
  EXPECT_EQ(Shots(), 5);
  EXPECT_TRUE(skill.IsDeploying());
}

TEST_F(ComponentsTest, ThePlayersSkillsAreFew) {
  field.Commander.Parts.push_back({"CommanderUniqueSkillCtrl", {}});
  field.Enter();
  auto& skills = *field.Commander.GetBattleComponent<CommanderUniqueSkillCtrl>();
  skills.RegisterSkill({.SkillId = 2, .MaxDeployTimes = 2});
  // A second entry for skill 2 doesn't raise its limit: the third cast is refused.
  skills.RegisterSkill({.SkillId = 2, .MaxDeployTimes = 9});
  skills.RegisterSkill({.SkillId = 3, .MaxDeployTimes = 1});
  EXPECT_TRUE(skills.DeploySkill(2));
  EXPECT_TRUE(skills.DeploySkill(2));
  EXPECT_FALSE(skills.DeploySkill(2));
  EXPECT_FALSE(skills.DeploySkill(1)) << "not his";
  EXPECT_EQ(field.Happened["Commander shoots 2"], 2);
  EXPECT_FALSE(skills.DeploySkill(3));
  EXPECT_EQ(skills.Status(3)->LeftDeployTimes(), 0) << "used up, though it had no luck";
}

TEST_F(ComponentsTest, SomeBossesOutlastASmallTeam) {
  field.Enter();
  // Static, so it looks at the running battle by itself: three heroes don't meet the condition, a
  // fourth does.
  EXPECT_FALSE(DeadExtraConditionComp::IsMatchCondition());
  field.Add("Ten", RoleKind::Hero, {4, -8});
  EXPECT_TRUE(DeadExtraConditionComp::IsMatchCondition());
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
