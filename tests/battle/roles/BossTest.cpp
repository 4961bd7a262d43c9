/*
 * Plays bosses through shields, scripts, stuns and bodies of several parts. The tests share one
 * enemy row: each shapes it, enters the battle and lets Boss create the role from it. Script swaps
 * the AI table and replaces the row's components, so changes to those have to follow it. Dead
 * bosses return to a pool, and some tests bring up a second one to see that nothing of the first
 * life is left.
 */
#include "RolesTest.h"
#include "battle/roles/BattleBoss.h"
#include "battle/roles/BattleEnemyPhyX.h"
#include "battle/skills/SkillBuffCtrl.h"
#include "config/battle/Enemies.h"

namespace Game::Runtime::System::Battle {

struct BossTest : RolesTest {
  BossTest() {
    row.MainComp = "BattleBoss";
    row.Comps = {{.Type = "SkillBOSSBuffCtrl"}};
    // A round number for shares: a DefValue of 0.3 makes a defense of 300.
    row.BaseHP = 1000;
  }
  /// The game's tables with one script for bosses.
  void Script(const std::string& behaviors) {
    // Keeps the game's other tables, since the scripts name skills from them. Only the AI rows are
    // replaced, and ID 1 is the one that AICtrl is given below.
    auto rows = Cfg::ReadTables("assets");
    rows["aidata"] = R"([{"ID": 1, "AIBehaviorDatas": [)" + behaviors + "]}]";
    // Loaded into the manager and taken from there, so the battle and the manager share the same
    // tables.
    Kestrel::App::Config::ConfigManager::Load(Cfg::PackTables(rows));
    battle.Tables = Kestrel::App::Config::ConfigManager::Tables();
    row.Comps = {{.Type = "BossSkillCtrl"}, {.Type = "BattleEnemyPhyX"}, {.Type = "AICtrl", .SkillParams = {1}}};
  }
  // The cast is unchecked: MainComp has to name BattleBoss or a class derived from it.
  BattleBoss& Boss(Engine::Vector2 at = {0, 5}) { return static_cast<BattleBoss&>(Come(row, at)); }
  Cfg::EnemyCfg row = Row(1);
};

TEST_F(BossTest, AShieldTakesTheHitsAndNobodyDiesBeforeHisTime) {
  row.Comps = {{.Type = "DeadExtraConditionComp"}};
  Enter({{.Index = 0, .Id = 102, .Star = 1}});
  auto& boss = Boss();
  int64_t told = 0;
  App::Runtime::GameArchitecture::Interface().RegisterEvent<BossDamageEvent>([&](auto& e) { told += e.Damage; });
  boss.Data().InitDefense(500);
  // 800 against a defense of 500: the remaining 300 are lost and the health stays at 1000.
  Hurt(boss, 800);
  EXPECT_EQ(boss.Data().Defense(), 0);
  EXPECT_EQ(boss.Data().CurHP(), 1000);
  Hurt(boss, 5000);
  // The event reports the full hits, 800 + 5000, not what the boss has really lost.
  EXPECT_EQ(told, -5800);
  // The extra condition holds him at 1 health until the heroes below have been taken.
  EXPECT_EQ(boss.Data().CurHP(), 1);
  EXPECT_EQ(kills, 0);
  hand.Init({{0, 102, 1}, {1, 103, 1}, {2, 104, 1}, {3, 105, 1}});
  Take();
  Hurt(boss, 5000);
  EXPECT_EQ(kills, 1);
}

TEST_F(BossTest, ItAttacksOnceItsArmsAreRaised) {
  struct Arms final : IBattleComponent {
    void Init(BattleRole& role, const Params&) override {
      // The empty listener is the point: as soon as somebody listens, the boss waits for
      // ReadyToAttack before he strikes. The cast throws if the role is no IBossAttack.
      dynamic_cast<IBossAttack&>(role).PreparateToAttack.Add([] {});
    }
  };
  battle.RoleComponents.Add<Arms>("Arms");
  // Arms stays last, because pop_back removes it for the second round.
  row.Comps = {{.Type = "ReadyAttackSkillCtrl"}, {.Type = "Arms"}};
  row.SkillCoolTime = 0.5f;
  Enter();
  for (bool hasArms : {true, false}) {
    auto& boss = Boss();
    int casts = 0;
    boss.DeploySkillEvent.Add([&](auto&, bool) { ++casts; });
    boss.GetBattleComponent<SkillCtrl>()->Begin(0);
    // Longer than the cool time of 0.5, so a boss without arms has struck by now. One with arms
    // needs ReadyToAttack for each strike, which is why the second wait adds nothing to his count.
    Run(0.7f);
    EXPECT_EQ(casts, hasArms ? 0 : 1);
    if (hasArms) boss.ReadyToAttack();
    EXPECT_EQ(casts, 1);
    Run(0.7f);
    EXPECT_EQ(casts, hasArms ? 1 : 2);
    Hurt(boss, 5000);
    if (hasArms) row.Comps.pop_back();
  }
}

TEST_F(BossTest, ItFollowsItsScriptRoundAndRound) {
  Script(R"({"$kind": "BossMoveAIBehaviorData", "XPosPer": 0.5, "YPosPer": 0.75},
            {"$kind": "BossAttackAIBehaviorData", "SkillId": 50001, "Interval": 0.5},
            {"$kind": "BossMoveAIBehaviorData", "XPosPer": 0.5, "YPosPer": 0.7})");
  // Takes out BattleEnemyPhyX, so the boss doesn't walk on his own and his places come from the
  // script.
  row.Comps.erase(row.Comps.begin() + 1);
  Enter();
  auto& boss = Boss({0, 6});
  int casts = 0;
  float lowest = 100;
  boss.DeploySkillEvent.Add([&](auto&, bool) { ++casts; });
  for (int i = 0; i < 30; ++i) {
    Run(0.5f);
    // Sampled every half second over 15 s. The lowest place belongs to the last move, the one with
    // YPosPer 0.7.
    lowest = std::min(lowest, boss.GetPos().y);
  }
  EXPECT_GE(casts, 2);
  EXPECT_NEAR(lowest, 4.4f, 0.3f);
}

TEST_F(BossTest, AStunHoldsHimUpButNotForGood) {
  Script(
      R"({"$kind": "BossDefenseAIBehaviorData", "DefValue": 0.3, "DefAddMoveSpeed": 0, "SkillId": 50001, "Interval": 30})");
  // Script has replaced the components, so the one that takes the stun is added after it.
  row.Comps.push_back({.Type = "SkillBOSSBuffCtrl"});
  Enter();
  auto& boss = Boss({0, 4});
  Run(0.5f);
  boss.GetBattleComponent<SkillBuffCtrl>()->AddBuff(50115, nullptr, nullptr);  // 3 s
  float place = boss.GetPos().y;
  Run(2);
  EXPECT_EQ(boss.GetPos().y, place);
  // The defense step was held up by the stun and must still be completed: 0.3 * 1000 = 300.
  Run(8);
  EXPECT_EQ(boss.Data().Defense(), 300);
}

TEST_F(BossTest, ItDefendsItselfInTheMiddleOfTheField) {
  Script(
      R"({"$kind": "BossDefenseAIBehaviorData", "DefValue": 0.3, "DefAddMoveSpeed": 20000, "SkillId": 50001, "Interval": 30})");
  Enter();
  auto& boss = Boss({0, 4});
  // The high DefAddMoveSpeed brings him from y 4 to about 0 within this time.
  Run(4);
  EXPECT_NEAR(boss.GetPos().y, 0, 1);
  EXPECT_EQ(boss.Data().Defense(), 300);
  float place = boss.GetPos().y;
  Run(1);
  EXPECT_EQ(boss.GetPos().y, place);
  // 400 is more than the defense of 300, so it breaks at one blow.
  Hurt(boss, 400);  // broken: from now on it walks and strikes like others
  Run(3);
  EXPECT_LT(boss.GetPos().y, place - 1);
  int casts = 0;
  boss.DeploySkillEvent.Add([&](auto&, bool) { ++casts; });
  Run(15);
  EXPECT_GE(casts, 2);

  Hurt(boss, 5000);
  auto& next = Boss({0, 4});
  // The same object from the pool. Its defense must start at 0 and its script from the first step,
  // although the last life had ended both.
  EXPECT_EQ(&next, &boss);
  EXPECT_EQ(next.Data().Defense(), 0);
  Run(4);
  EXPECT_EQ(next.Data().Defense(), 300);
}

TEST_F(BossTest, ABossOfManyPartsIsHitThroughThem) {
  // Stands in for the skeleton and only remembers which state it was given.
  struct Figure final : IBattleComponent, IRoleAnim {
    void Init(BattleRole&, const Params&) override {}
    void PlayAnim(AnimState state) override { anim = state; }
    AnimState CurAnim() const override { return anim; }
    void SetAttackName(std::string) override {}
    void SetFrozen(bool) override {}
    AnimState anim{};
  };
  battle.RoleComponents.Add<Figure>("Figure");
  row.Comps.push_back({.Type = "Figure"});
  row.MainComp = "BattleBossMultiTarget";
  // Called with the template's name; only the boss's figure gets three parts. Each has a collider
  // to be hit by and an arm to follow.
  boxes.Dress = [&](auto& name, Engine::SceneObject& object) {
    if (name != row.Res) return;
    for (int i = 0; i < 3; ++i) {
      auto& part = Engine::SceneObject::Create("Target", &object);
      part.Add<Engine::BoxCollider>();
      part.Add<BattleEnemyTarget>().FollowTrans = Engine::SceneObject::Create("Arm", &object);
    }
  };
  Enter();
  // The second life uses a figure that has already died once, so its parts must come back and be
  // counted again.
  for (int life = 1; life <= 2; ++life) {
    auto& boss = Boss();
    RoleList parts = enemies.GetRoleList();
    // The list of targets holds the parts and not the boss himself.
    ASSERT_EQ(parts.size(), 3);
    EXPECT_EQ(parts[2]->GetKind(), RoleKind::Boss);
    EXPECT_EQ(ColliderGetRole(*parts[2]->Collider()), parts[2]);
    auto& figure = *boss.GetBattleComponent<IRoleAnim>();
    figure.PlayAnim(AnimState::Attack);
    parts[1]->GetBattleComponent<SkillBuffCtrl>()->AddBuff(50115, nullptr, nullptr);
    EXPECT_EQ(figure.CurAnim(), AnimState::Idle) << "a stunned part stops the whole figure";
    // Three hits of 400 make 1200, more than the 1000 of the row, and count as one kill.
    for (BattleRole* part : RoleList(parts)) Hurt(*part, 400);
    EXPECT_EQ(kills, life);
    EXPECT_TRUE(enemies.GetRoleList().empty());
    EXPECT_FALSE(boss.IsAlive() || parts[0]->IsAlive());
  }
}

}  // namespace Game::Runtime::System::Battle
