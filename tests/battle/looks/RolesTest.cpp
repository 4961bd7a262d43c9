/*
 * Checks how roles look while things happen to them: their animations, hit points, life and energy
 * bars, drawing order, marks and stars. Each test puts a figure from the real templates into the
 * scene, drives it through its role data, events or components, and reads the result from the
 * skeleton, sprites or child objects. Several recycle a role and begin it again on the same
 * object, because nothing of the former life may show in the next.
 */
#include "LooksTest.h"
#include "battle/looks/RoleAnimCtrl.h"
#include "battle/looks/SceneComponents.h"
#include "battle/looks/SpriteSortOrder.h"
#include "battle/roles/AllEnemyCtrl.h"
#include "battle/roles/BattleBoss.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/skills/SkillSystem.h"

namespace Game::Runtime::System::Battle {

using Engine::SkeletonRenderer;

TEST_F(LooksTest, AnEnemyWalksAsFastAsItGoesAndStrikesWhenItCasts) {
  Enter();
  Cfg::EnemyCfg row;
  row.MoveSpeed = 220;
  row.MoveAnimScale = 1.5f;
  Load("BattleWalker");
  auto& enemy = Spawn("BattleWalker", {0, 0});
  // Spawn has already begun the role without a row. It is ended and begun again so that the row is
  // in place when its animation component starts.
  enemy.Recycle();
  enemy.cfg = &row;
  enemy.Begin(7, true, {"EnemyAnimCtrl"});
  auto* anim = enemy.GetBattleComponent<RoleAnimCtrl>();
  auto* skeleton = enemy.Object().GetBelow<SkeletonRenderer>();
  EXPECT_EQ(skeleton->Current(), "idle");
  anim->PlayAnim(AnimState::Move);
  EXPECT_EQ(skeleton->Current(), "run");
  // Speed 110 against 220 in the row is one half, and one half of MoveAnimScale 1.5 is 0.75.
  EXPECT_NEAR(skeleton->timeScale, 0.75f, 0.01f) << "half as fast as its row says";
  anim->SetFrozen(true);
  // The speed changes while the role is frozen. The new scale must not thaw it, yet has to be in
  // force afterwards: 220 / 220 * 1.5 = 1.5.
  enemy.RefRoleData()->Attrs.SetValue(RoleData::AttrType::MoveSpeed, 220, "test");
  enemy.RefRoleData()->MoveSpeedChangeEvent();
  EXPECT_EQ(skeleton->timeScale, 0);
  anim->SetFrozen(false);
  EXPECT_NEAR(skeleton->timeScale, 1.5f, 0.01f);

  enemy.DeploySkillEvent(enemy, false);
  EXPECT_EQ(skeleton->Current(), "attack");
  Run(10);
  // Comes in the middle of the first strike. The strike goes on from where it was and is over 20
  // frames after its start.
  enemy.DeploySkillEvent(enemy, false);
  Run(10);
  EXPECT_EQ(skeleton->Current(), "idle") << "the second cast has not begun it anew";

  enemy.DeploySkillEvent(enemy, true);
  Run(60);
  EXPECT_EQ(skeleton->Current(), "attack") << "for as long as it casts";
  // The end of a lasting cast: the strike may still run out, and within 30 frames the role is
  // idle.
  enemy.DeploySkillEvent(enemy, false);
  Run(30);
  EXPECT_EQ(skeleton->Current(), "idle");
  enemy.Recycle();
  // A recycled role no longer answers the event, so an unused object does not start to strike.
  enemy.DeploySkillEvent(enemy, false);
  EXPECT_EQ(skeleton->Current(), "idle");
}

TEST_F(LooksTest, EachPartOfABossIsHitInItsMiddle) {
  Load("BattleHighMoon");
  auto& boss = effects.Resources.GetObjectFromCached("BattleHighMoon")->Clone(battle.Parents.Enemy.Get());
  auto parts = boss.GetAllBelow<BattleEnemyTarget>(true);
  EXPECT_EQ(parts.size(), 3);
  for (auto* part : parts) {
    auto box = part->Object().Get<Engine::BoxCollider>()->Bounds();
    // The point must lie clearly above the lower edge of the part's own collider, which a point
    // taken from the feet would not.
    EXPECT_GT(part->GetHitPos().y, box.Bottom() + 0.5f) << part->Object().name << " is hit at its feet";
  }
}

TEST_F(LooksTest, ABossWhoIsInterruptedAttacksAgain) {
  Enter();
  Load("BattleBossBones");
  Cfg::EnemyCfg row;
  row.Comps = {{.Type = "RoleLoopAttackAnimCtrl"}};
  auto& boss =
      effects.Resources.GetObjectFromCached("BattleBossBones")->Clone(battle.Parents.Enemy.Get()).Add<BattleBoss>();
  AllEnemyCtrl registry;
  boss.Init(registry, row, 1);
  boss.Begin();
  auto* anim = boss.GetBattleComponent<RoleAnimCtrl>();
  int ready = 0, ended = 0;
  boss.ReadyToAttack.Add([&] { ++ready; });
  boss.EndStopAttack.Add([&] { ++ended; });
  // Steps until the state is reached, for 200 frames at most, so that a boss who is stuck fails
  // the test instead of hanging it.
  auto until = [&](AnimState state) {
    for (int i = 0; i < 200 && anim->CurAnim() != state; ++i) Run(1);
    return anim->CurAnim() == state;
  };
  using enum AnimState;
  // Each turn breaks off the attack in another state; Invalid is never reached and so stands for
  // an attack without interruption.
  for (AnimState interrupted : {Invalid, Idle2Attack, Attack, Attack2Idle}) {
    ready = ended = 0;
    auto reach = [&](AnimState state) {
      EXPECT_TRUE(until(state));
      // Sets the boss to idle from outside as soon as the chosen state has come. The attack still
      // has to reach its next stages by itself.
      if (state == interrupted) anim->PlayAnim(Idle);  // stunned
    };
    boss.PreparateToAttack();
    reach(Idle2Attack);
    reach(Attack);
    EXPECT_EQ(ready, 1);
    EXPECT_EQ(ended, 0);
    boss.BeginStopAttack();
    // If he was interrupted in the attack itself he is idle already, and there is no way back to
    // be played.
    if (interrupted != Attack) reach(Attack2Idle);
    EXPECT_TRUE(until(Idle));
    Run(100);
    // Whoever waits for the end must hear of it exactly once: with none he would wait for ever,
    // and with two he would go on twice.
    EXPECT_EQ(ended, 1) << static_cast<int>(interrupted);
    // A stop without a running attack. The next turn shows that it does not keep the boss from
    // attacking again.
    boss.BeginStopAttack();  // by a shot that has flown for long
    Run(100);
  }
}

TEST_F(LooksTest, WhoIsHurtFlashesAndShowsHisLife) {
  Enter();
  auto& enemy = Spawn("BattleWalker", {0, 0}, {"EnemyBattleChangeColor", "BattleHP"});
  auto* skeleton = enemy.Object().GetBelow<SkeletonRenderer>();
  Engine::SceneObject& life = *enemy.Object().Find("Life");
  auto* bar = life.Find("HPBar")->Get<Engine::SpriteRenderer>();
  auto flashes = [&] { return skeleton->flash.a > 0; };
  // The width of a full bar, for HP 100. Half the life leaves 0.43, and the bar's centre moves
  // left by half of what is missing, 0.215, so its left end stays in place.
  EXPECT_NEAR(bar->size.x, 0.86f, 0.01f);
  enemy.RefRoleData()->AddHP(-50);
  EXPECT_NEAR(bar->size.x, 0.43f, 0.01f);
  EXPECT_NEAR(life.Find("HPBar")->LocalPosition().x, -0.215f, 0.01f) << "from the left";
  Run(6);
  EXPECT_TRUE(flashes());
  enemy.RefRoleData()->AddHP(-1);
  // 13 frames after the first hit but only 7 after the second. A flash lasts 9 frames, so it is
  // still on, and 4 frames later it is over.
  Run(7);
  EXPECT_TRUE(flashes()) << "0.3 s from the last hit on";
  Run(4);
  EXPECT_FALSE(flashes());
  EXPECT_EQ(skeleton->Object().LocalScale().x, 1);
  // Healing changes the life as well, but must not look like a hit.
  enemy.RefRoleData()->AddHP(20);
  Run(1);
  EXPECT_FALSE(flashes());

  enemy.RefRoleData()->AddHP(0);
  Run(1);
  EXPECT_TRUE(flashes()) << "even by a hit that takes nothing";
  // Recycled in the middle of a flash, which has to end at once and not colour the next life.
  enemy.Recycle();
  EXPECT_FALSE(flashes());
  enemy.Begin(8, true, {"EnemyBattleChangeColor", "BattleHP"});
  EXPECT_NEAR(bar->size.x, 0.86f, 0.01f) << "born again";
}

TEST_F(LooksTest, ABarThatStaysFullIsDimmed) {
  // Has to come before Spawn, which asks for SkillCtrl by its name.
  AddSkillComponents(battle.RoleComponents);
  Puppet& hero = Spawn("BattleHero", {0, 0}, {"SkillCtrl", "BattleEnergy"}, false);
  auto shines = [&] {
    return hero.Object().FindBelow("Slider")->Get<Engine::SpriteRenderer>()->color == Engine::Color::White;
  };
  auto show = [&](float share) { hero.GetBattleComponent<SkillCtrl>()->CoolTimePerChange(share); };
  for (int life = 0; life < 2; ++life) {
    EXPECT_TRUE(shines());
    // Being full once is normal between two shots, so 1.0 after 0.9 or after 0.0 leaves the bar
    // bright. Only a second full report in a row dims it.
    for (float share : {0.9f, 1.0f, 0.0f, 1.0f}) {  // he has a target
      show(share);
      EXPECT_TRUE(shines());
    }
    show(1);
    EXPECT_FALSE(shines());
    show(0);
    EXPECT_TRUE(shines());
    show(1);
    // Ends this life with a dimmed bar, so the check at the top of the second turn proves that a
    // new life begins bright.
    show(1);
    hero.Recycle();
    hero.Begin(7, false, {"SkillCtrl", "BattleEnergy"});
  }
}

TEST_F(LooksTest, WhoStandsInFrontIsDrawnLast) {
  Enter();
  for (float y : {3.0f, -2.0f, 5.0f, 0.0f}) Spawn("BattleWalker", {0, y});
  Run(1);
  std::vector<float> heights;
  // Children are drawn in their order, so the list must run from the highest place to the lowest,
  // although the roles were created in another order.
  for (auto* enemy : battle.Parents.Enemy->Children()) heights.push_back(enemy->Position().y);
  EXPECT_EQ(heights, (std::vector<float>{5, 3, 0, -2}));
}

TEST_F(LooksTest, MarksStayForAsLongAsSomebodyKeepsThem) {
  Enter();
  Load("BattleStunned");
  auto& enemy = Spawn("BattleWalker", {0, 0});
  size_t parts = enemy.Object().Children().size();
  // The returned handle keeps the mark alive; when it is dropped below, the child object goes
  // away. A name that has no template gives null instead of a handle.
  auto mark = battle.Effects->ShowOn(enemy, "BattleStunned", EffectPlace::Top, 0, {0.5f, 0}, {2, 2});
  ASSERT_EQ(enemy.Object().Children().size(), parts + 1);
  const Engine::SceneObject& shown = *enemy.Object().Children().back();
  EXPECT_NEAR(shown.LocalPosition().y, 1.14f, 0.01f) << "over its head";
  EXPECT_NEAR(shown.LocalPosition().x, 0.5f, 0.01f);
  EXPECT_NEAR(shown.LocalScale().x, 2, 0.01f) << "as its row says";
  EXPECT_EQ(shown.Get<SkeletonRenderer>()->sortingOrder, SpriteSortOrder::EnemyBuffEffect);
  mark = nullptr;
  EXPECT_EQ(enemy.Object().Children().size(), parts);
  EXPECT_EQ(battle.Effects->ShowOn(enemy, "Nothing", EffectPlace::Top, 0), nullptr);
}

TEST_F(LooksTest, ACardShowsItsStars) {
  Enter();
  auto& hero = Spawn("BattleHero", {0, 0}, {}, false);
  auto& stars = *hero.Object().GetBelow<StarSprites>(true);
  // Lists the names of the sprites that are visible after Show, so both their number and their
  // kind are compared.
  auto shown = [&](int star) {
    stars.Show(star);
    std::string text;
    for (auto* drawn : stars.Object().GetAllBelow<Engine::SpriteRenderer>()) text += drawn->sprite->name + " ";
    return text;
  };
  EXPECT_EQ(shown(0), "");
  EXPECT_EQ(shown(2), "Star Star ");
  // From 6 on the number of stars no longer grows: five are shown with another picture for 6 and
  // for 7. Going back to 1 must restore the plain picture and hide the other four.
  EXPECT_EQ(shown(6), "Star6 Star6 Star6 Star6 Star6 ");
  EXPECT_EQ(shown(7), "Star7 Star7 Star7 Star7 Star7 ");
  EXPECT_EQ(shown(1), "Star ");
}

}  // namespace Game::Runtime::System::Battle
