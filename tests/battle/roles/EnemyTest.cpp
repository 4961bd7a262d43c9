/*
 * Follows ordinary enemies from their arrival to their death or return from the pool, and through
 * their movement in between. The fixture holds one row that tests may change before Come creates
 * an enemy from it; Run lets it walk, strike or fly back. The first half checks lists, handles,
 * kill counts and pooling, the second the states of BattleEnemyPhyX. An enemy object can serve
 * several lives, so what belongs to one life must end with it.
 */
#include "RolesTest.h"
#include "battle/core/RoleParts.h"
#include "battle/roles/BattleEnemyPhyX.h"
#include "battle/skills/SkillBuffCtrl.h"
#include "config/battle/Enemies.h"

namespace Game::Runtime::System::Battle {

using enum EnemyPhyXState;

struct EnemyTest : RolesTest {
  // Removes the second component of the game's row, so the tests work with the remaining ones.
  EnemyTest() { row.Comps.erase(row.Comps.begin() + 1); }
  // Needs an enemy whose row still has BattleEnemyPhyX, as the component is used unchecked.
  static BattleEnemyPhyX& Walk(BattleRole& enemy) { return *enemy.GetBattleComponent<BattleEnemyPhyX>(); }
  Cfg::EnemyCfg row = Row(1);
};

TEST_F(EnemyTest, TheyWalkToTheWallAndBringItDown) {
  army->wallHP = 100;
  Enter();
  Come(row);
  Run(5);
  EXPECT_EQ(wallFalls, 0);
  // Long enough for many hits after the wall has fallen, to show that they are not counted.
  Run(30);
  EXPECT_EQ(wallFalls, 1);  // only once, not with each further hit
}

TEST_F(EnemyTest, ARebornEnemyIsAnotherOne) {
  Enter();
  auto& first = Come(row);
  // Three things that may outlast a life: a handle, which must turn empty, the data, which stays
  // with its holder, and marks on the role, which must be wiped.
  RoleHandle handle = first;
  auto sheet = first.RefRoleData();  // as a shot of his would
  first.SetIsCall();
  first.AddStateBit(RoleState::Silence, "test");
  BattleRole* wounded = nullptr;
  enemies.SetHPChangeAction([&](BattleRole& who) { wounded = &who; });
  Hurt(first, 1'000'000);
  EXPECT_EQ(kills, 1);
  EXPECT_EQ(wounded, &first);
  EXPECT_FALSE(handle);
  EXPECT_TRUE(enemies.GetRoleList().empty());
  EXPECT_EQ(battle.FindRole(BattleCfg::s_FirstEnemyId), nullptr);

  Cfg::EnemyCfg other = row;
  other.IsElite = true;
  other.Comps = {{.Type = "SkillBOSSBuffCtrl"}};
  auto& second = Come(other);
  // The rest means something only if the pool returns the same object, hence the ASSERT.
  ASSERT_EQ(&second, &first);
  // The object lives again, but the handle was for the earlier life and must stay empty.
  EXPECT_FALSE(handle);
  // New data for each life; otherwise a shot still in the air would read the numbers of the new
  // enemy.
  EXPECT_NE(second.RefRoleData(), sheet);
  EXPECT_EQ(second.RefRoleData()->CurHP(), row.BaseHP);
  // Numbers go on counting and aren't given out twice, so the old one finds nobody.
  EXPECT_EQ(second.Id(), BattleCfg::s_FirstEnemyId + 1);
  EXPECT_FALSE(second.IsCall() || second.IsState(RoleState::Silence));
  // The new row names neither movement nor skills, so those of the last life must be gone.
  EXPECT_FALSE(second.GetBattleComponent<IEnemyMovement>() || second.GetBattleComponent<SkillCtrl>());

  // A boss with the same figure: only the living can be hit.
  Hurt(second, 1'000'000);
  other.MainComp = "BattleBoss";
  auto& boss = Come(other);
  // The figure is shared by Res, while MainComp chooses the role. One object has thus served two
  // roles, and its collider must lead to the living one.
  EXPECT_EQ(&boss.Object(), &first.Object());
  EXPECT_EQ(ColliderGetRole(*boss.Collider()), &boss);
}

TEST_F(EnemyTest, NobodyDiesTwiceNorWhileHeIsSaved) {
  Enter();
  auto& enemy = Come(row);
  // Returning true saves him: no kill is counted and he stays in the list.
  enemy.SetOnDieAction("test", [](BattleRole&) { return true; });
  Hurt(enemy, 1'000'000);
  EXPECT_EQ(kills, 0);
  EXPECT_EQ(enemies.GetRoleList().size(), 1);

  enemy.RemoveOnDieAction("test");
  // Hurts him again in the middle of his death, which must not start a second one.
  enemy.RealOverEvent.Add([&] { Hurt(enemy, 1); });
  Hurt(enemy, 1);
  EXPECT_EQ(kills, 1);
}

TEST_F(EnemyTest, WhoIsHiddenCannotBeAimedAt) {
  Enter();
  auto& enemy = Come(row);
  enemies.SetInBattle(enemy, false);
  EXPECT_TRUE(enemies.GetRoleList().empty());
  EXPECT_FALSE(enemy.Body()->IsSimulated());
  EXPECT_TRUE(enemies.IsHasEnemy());  // he will come back
  enemies.SetInBattle(enemy, true);
  // Twice on purpose: he may stand in the list only once.
  enemies.SetInBattle(enemy, true);
  EXPECT_EQ(enemies.GetRoleList(), RoleList{&enemy});

  // Such an enemy can't be aimed at, and he doesn't keep the battle going either: once the other
  // is dead, IsHasEnemy is false although this one is still there.
  row.MarkAsTarget = false;
  Come(row);
  EXPECT_EQ(enemies.GetRoleList().size(), 1);
  Hurt(enemy, 1'000'000);
  EXPECT_FALSE(enemies.IsHasEnemy());
}

TEST_F(EnemyTest, OnlyBossesComeToACrowd) {
  Enter();
  row.Comps.clear();
  // The limit is compared with those already there, so one more than the limit gets in: with a
  // limit of 3 it would be 4. Only the next one is turned away, unless it is a boss.
  for (size_t i = 0; i <= AllEnemyCtrl::s_EnemyCountLimit; ++i) ASSERT_TRUE(enemies.Create(row, {}, 1, false));
  EXPECT_FALSE(enemies.Create(row, {}, 1, false));
  EXPECT_TRUE(enemies.Create(row, {}, 1, true));
}

TEST_F(EnemyTest, NewOnesAreIntroducedOnce) {
  Enter();
  auto known = std::make_shared<EnemyChapterData>();
  known->NewEnemyCfgList = {&row};
  battle.Entry.EnemyChapterData = known;
  // Called again by hand, because the chapter data is set only after Enter.
  enemies.InitData(battle);
  std::vector<std::string> opened;
  battle.OpenScreen = [&](std::string name, auto param) {
    opened.push_back(name);
    // Closes the screen at once, as the player would. The clock has to be running again
    // afterwards.
    static_cast<App::Runtime::View::ParamOf<NewEnemyViewParam>&>(*param).onClose();
    return Engine::Done();
  };
  Come(row);
  Come(row);
  EXPECT_EQ(opened, std::vector<std::string>{"NewEnemyView"});
  EXPECT_FALSE(battle.Clock.IsPaused());
}

TEST_F(EnemyTest, NobodyStrikesWhileHeIsHidden) {
  Enter();
  // Close enough to the wall to strike right away, so the casts show whether he is active.
  auto& enemy = Come(row, {0, -6.6f});
  int casts = 0;
  enemy.DeploySkillEvent.Add([&](auto&, bool) { ++casts; });
  Run(2);
  EXPECT_EQ(casts, 1);
  enemies.SetInBattle(enemy, false);
  Run(4);
  EXPECT_EQ(casts, 1);
  enemies.SetInBattle(enemy, true);
  Run(2);
  EXPECT_GE(casts, 2);

  enemies.SetInBattle(enemy, false);
  // Moved while hidden: he had been attacking, but from y 3 he has to walk again instead of
  // striking at the air.
  enemy.SetPos({0, 3});
  enemies.SetInBattle(enemy, true);
  Run(0.2f);
  EXPECT_EQ(Walk(enemy).State(), Move) << "he goes on to the wall from where he comes up";
}

TEST_F(EnemyTest, WhoBecomesAnotherHasNotDied) {
  Enter();
  auto& enemy = Come(row);
  enemy.SetOnDieAction("test", [](BattleRole&) { return true; });
  RoleHandle handle = enemy;
  // Ends the life without a death: the action that would save him isn't asked, and no kill is
  // counted.
  enemy.OverEvent(false);
  EXPECT_FALSE(handle);
  EXPECT_EQ(kills, 0);
  EXPECT_FALSE(enemies.IsHasEnemy());
}

// --- Movement

TEST_F(EnemyTest, AnEnemyStopsAtItsAttackLine) {
  Enter();
  row.AttackDistance = 100;
  auto& enemy = Come(row, {0, -3});
  // Movement begins with the first step after the arrival.
  EXPECT_EQ(Walk(enemy).State(), Idle);
  Run(0.1f);
  EXPECT_EQ(Walk(enemy).State(), Move);
  Run(5);
  EXPECT_EQ(Walk(enemy).State(), Atttack);
  // An AttackDistance of 100 puts the line at y -4.825, the same height as for a tower with that
  // distance. The enemy also counts as a remote one.
  EXPECT_NEAR(enemy.GetPos().y, -4.825f, 0.1f);
  EXPECT_EQ(enemies.GetRemoteEnemyList().size(), 1);
}

TEST_F(EnemyTest, PushesThrowItBackAndTheStunnedStand) {
  Enter();
  auto& enemy = Come(row, {0, 0});
  Run(1);
  float before = enemy.GetPos().y;
  Walk(enemy).Push(enemy, 6);
  Run(0.2f);
  EXPECT_EQ(Walk(enemy).State(), EnemyPhyXState::Push);
  EXPECT_GT(enemy.GetPos().y, before);
  Run(3);
  EXPECT_EQ(Walk(enemy).State(), Move);
  // Ten hard pushes within a second, faster than they can wear off, so they would add up without a
  // bound.
  for (int i = 0; i < 10; ++i) {
    Walk(enemy).Push(enemy, 40);
    Run(0.1f);
  }
  EXPECT_LT(enemy.GetPos().y, 12) << "nobody is thrown out of the field";
  Run(3);

  // Held and released under the same name.
  Walk(enemy).Hold("stone");
  Run(0.1f);
  before = enemy.GetPos().y;
  Run(1);
  EXPECT_EQ(enemy.GetPos().y, before);
  Walk(enemy).LetGo("stone");
  Run(1);
  EXPECT_LT(enemy.GetPos().y, before);

  // Resisting pushes keeps the state at Move. The short run before the push is needed, since he is
  // still Idle on arrival.
  row.ResistPhyX = {static_cast<int32_t>(ImpactPhyX::Push)};
  auto& heavy = Come(row, {0, 0});
  Run(0.1f);
  Walk(heavy).Push(heavy, 6);
  EXPECT_EQ(Walk(heavy).State(), Move);
}

TEST_F(EnemyTest, NobodyStrikesOnHisWayBack) {
  Enter();
  auto& enemy = Come(row, {0, -6});
  int casts = 0;
  enemy.DeploySkillEvent.Add([&](auto&, bool) { ++casts; });
  Run(4);
  EXPECT_GT(casts, 0);
  enemy.SetPos({0, 5});
  Walk(enemy).Push(enemy, 6);
  // The stun comes on top of the push: when it ends, he must not fall back into the attack he was
  // in at the wall.
  enemy.GetBattleComponent<SkillBuffCtrl>()->AddBuff(4, nullptr, nullptr);  // stunned for a moment
  // Reset here, so that only strikes from the field count.
  casts = 0;
  Run(4);
  EXPECT_EQ(casts, 0);
}

TEST_F(EnemyTest, WhoIsAtTheWallCanBeDrawnAwayFromIt) {
  Enter();
  auto& enemy = Come(row, {0, -6.6f});
  Run(0.2f);
  EXPECT_EQ(Walk(enemy).State(), Atttack);
  // Pulled upwards for 1.8 s in small steps. The attack state must give way to the force, or he
  // would stay at the wall.
  for (int i = 0; i < 60; ++i) {
    Walk(enemy).SetApplyForce(100, 90);
    Run(0.03f);
  }
  EXPECT_GT(enemy.GetPos().y, -6);
}

TEST_F(EnemyTest, AChargeEndsAtTheWall) {
  // No attack, so the hero can't kill the enemy before the charge is over.
  army->attack = 0;
  Enter({{.Index = 0, .Id = 102, .Star = 1}});
  hand.Init({});
  auto& enemy = Come(row, {0, 0});
  Walk(enemy).BeginHeadButting(1, 6);
  Run(1.2f);
  EXPECT_EQ(Walk(enemy).State(), HeadButting);
  Run(3);
  EXPECT_EQ(Walk(enemy).State(), Atttack);
  float wall = enemy.GetPos().y;
  Walk(enemy).BeginHeadButting(0.1f, 6);
  Run(0.5f);
  // A charge that begins at the wall ends there, without pushing him through it.
  EXPECT_EQ(enemy.GetPos().y, wall) << "and no further";

  enemy.SetPos({0, 0});
  Walk(enemy).BeginHeadButting(0.1f, 6);
  Run(0.2f);
  Walk(enemy).RemoveSpeed();  // somebody has stopped it on its way
  // Stopped halfway, he must not wait forever for the end of his charge, but reach the wall and
  // attack.
  Run(30);
  EXPECT_EQ(Walk(enemy).State(), Atttack);

  Take();  // nobody is left to charge at
  Walk(enemy).BeginHeadButting(0.1f, 6);
  Run(0.5f);
  EXPECT_EQ(Walk(enemy).State(), Atttack);
}

}  // namespace Game::Runtime::System::Battle
