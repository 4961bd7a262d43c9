/*
 * Lets shots fly in a small battle and looks at what they show: animations, beams, bombs and a
 * boss's shield. The fixture puts its own skill system and shot controller into the battle, enters
 * it and spawns a hero as the caster. Tests then go through Shoot, which loads a template and
 * generates the shot, pass time with Run and read the shot's scene object. Rows of a test's own
 * have to be in place before the shot is made.
 */
#include "LooksTest.h"
#include "battle/looks/BattleBOSSHP.h"
#include "battle/looks/BeamLine.h"
#include "battle/looks/ShotLooks.h"
#include "battle/looks/SpriteSortOrder.h"
#include "battle/shots/AllBattleGenObjCtrl.h"
#include "battle/skills/SkillSystem.h"

namespace Game::Runtime::System::Battle {

using Engine::SkeletonRenderer;
using Engine::Vector2;

TEST_F(LooksTest, EveryTemplateThatRowsNameFitsItsComponents) {
  // Mistakes fail the test.
  auto build = [](const std::string& name) {
    // A row may leave a template name empty, and there is nothing to build then.
    if (!name.empty()) Engine::Templates::Current().Build(name);
  };
  // A set, so that a template named by many rows is built once. These five are added by hand,
  // beside the names collected from the tables.
  std::set<std::string> names{"BattleHero", "BattleCommander", "BattleTower", "BattleWall", "BattleLightning"};
  for (const auto& row : battle.Tables->Enemy.DataList()) names.insert({row.Res, row.DeadEff});
  for (const auto& row : battle.Tables->SkillGenerateObject.DataList()) {
    names.insert({row.Res, row.HitEffect.PrefabName});
    // Skins bring templates of their own, which have to fit as well as the row's Res.
    for (const auto& skin : row.SkinRes) names.insert(skin.Res);
  }
  for (const auto& row : battle.Tables->SkillBuff.DataList()) names.insert({row.OnceFXName, row.LoopFXName});
  for (const auto& name : names) build(name);
}

struct ShotLooksTest : LooksTest {
  SkillSystem skills;
  AllBattleGenObjCtrl shots;
  Puppet* hero = nullptr;

  ShotLooksTest() {
    // The look components go into the controller before the first shot, because rows name them by
    // type. The battle gets plain pointers to members of the fixture, which keeps ownership.
    AddShotLooks(shots.Components);
    battle.Skills = &skills;
    battle.Shots = &shots;
    Enter();
    battle.IsBattle = true;
    hero = &Spawn("BattleHero", {0, -8}, {}, false);
  }
  /// Uses only shots with these looks, shown by a template of their own.
  void UseRows(const std::string& rows) {
    battle.Tables = Cfg::LoadTables(Cfg::PackTables({{"skillgenerateobject", rows}}));
  }
  // Loading takes turns of the loop, so the template is requested and awaited before the shot is
  // generated. The shot starts at y -5 with angle 90, while its caster stands at y -8; the bomb
  // test depends on that difference.
  BattleGenerateObject* Shoot(int id, BattleRole* target = nullptr) {
    shots.AddPreLoadRes(id, "test", 0);
    loop.RunUntilDone(effects.Resources.LoadAddRes(), 5);
    shots.GenerateObject(id, {.Caster = hero, .Target = target, .Pos = {0, -5}, .Angle = 90}, nullptr,
                         hero->RefRoleData(), 0, 0);
    // The list can be empty afterwards, and back() may not be called then.
    return shots.Shots().empty() ? nullptr : shots.Shots().back();
  }
  // The shot needs a skeleton at or below its object, since the result of the search is used
  // unchecked.
  static std::string Animation(const BattleGenerateObject& shot) {
    return shot.Object().GetBelow<SkeletonRenderer>(true)->Current();
  }
};

TEST_F(ShotLooksTest, AnAnimationThatEndsTakesItsShotAlong) {
  // Row 1 plays once, row 2 loops, row 3 asks for an animation that the figure lacks, row 4
  // changes its animation before it goes, and row 5 starts hidden.
  UseRows(R"([
    {"ID": 1, "Res": "BattleWalker", "Comps": [{"Type": "GenerateObjectAnimComp"}], "AnimName": "attack"},
    {"ID": 2, "Res": "BattleWalker", "Comps": [{"Type": "GenerateObjectAnimComp"}], "AnimLoop": true, "Hierarchy": 3},
    {"ID": 3, "Res": "BattleWalker", "Comps": [{"Type": "GenerateObjectAnimAttrComp", "SkillParams": [1]}]},
    {"ID": 4, "Res": "BattleWalker", "Comps": [{"Type": "HasDisappearAnimComp", "SkillParams": [500, 3]}],
     "AnimLoop": true},
    {"ID": 5, "Res": "BattleWalker", "Comps": [{"Type": "GhostAnimComp", "SkillParams": [500]}]}])");
  auto* shot = Shoot(1);
  EXPECT_EQ(Animation(*shot), "attack");
  // The two checks enclose the end of "attack": the shot still lives after 15 and is gone after
  // 20.
  Run(15);
  EXPECT_TRUE(shot->IsAlive());
  Run(5);
  EXPECT_TRUE(shots.Shots().empty());

  shot = Shoot(2);
  EXPECT_EQ(shot->Object().Get<Engine::SortingGroup>()->sortingOrder, SpriteSortOrder::EnemyLowEffect);
  Run(90);
  EXPECT_TRUE(shot->IsAlive());
  // A looping shot doesn't end by itself, so it is cleared away here; otherwise the count for the
  // next one would be wrong.
  shots.OnLeave(battle);

  Shoot(3);  // the suit's animation, "2", isn't there
  Run(90);
  // A missing animation can't end, so it must not take the shot along either.
  EXPECT_EQ(shots.Shots().size(), 1);
  shots.OnLeave(battle);

  shot = Shoot(4);
  // With a parameter of 500 the figure still idles after 14 and plays "die" after 18. The shot
  // goes once that has ended.
  Run(14);
  EXPECT_EQ(Animation(*shot), "idle");
  Run(4);
  EXPECT_EQ(Animation(*shot), "die");
  Run(12);
  EXPECT_TRUE(shots.Shots().empty());

  shot = Shoot(5);
  auto& ghost = shot->Object().GetBelow<SkeletonRenderer>(true)->Object();
  Run(14);
  EXPECT_FALSE(ghost.IsActive());
  Run(4);
  EXPECT_TRUE(ghost.IsActive());
  EXPECT_EQ(Animation(*shot), "run");
  // An attack interrupts the run only for its own length, then "run" comes back.
  shot->DeploySkillEvent();
  EXPECT_EQ(Animation(*shot), "attack");
  Run(25);
  EXPECT_EQ(Animation(*shot), "run");
  int gone = 0;
  battle.HeroSide.GhostDisappearEvent.Add([&](auto&) { ++gone; });
  shot->Over();
  EXPECT_EQ(gone, 1);
}

TEST_F(ShotLooksTest, ATrapIsSeenForAsLongAsItHurts) {
  // This one ends at once. It gets the template loaded, so the next shot can be generated directly
  // with a sheet of its own.
  Shoot(107)->Over();
  auto sheet = std::make_shared<SkillAttrData>(
      App::Runtime::AllAttrsCtrl::GetAttrKeyListByType(Cfg::Role::BattleAttrType::Skill), SkillAttrData::Kind::Role);
  sheet->Attrs.SetValue(SkillAttrData::AttrType::DurationP, 5000);
  shots.GenerateObject(107, {.Caster = hero}, sheet, hero->RefRoleData(), 0, 0);
  int ends = 0;
  // Counts the ends of the animation. With the longer duration from the sheet the trap still lies
  // there after 82, and its animation must not have finished before it.
  shots.Shots().back()->Object().GetBelow<SkeletonRenderer>()->onComplete.Add([&](const std::string&) { ++ends; });
  Run(82);
  EXPECT_EQ(shots.Shots().size(), 1);
  EXPECT_EQ(ends, 0);
}

TEST_F(ShotLooksTest, BeamsRunThroughThoseWhomTheyHold) {
  auto& enemy = Spawn("BattleWalker", {2, 3});
  auto* beam = Shoot(213, &enemy);
  Run(1);
  // References into the beam's object, kept for the whole test, so each later check reads the live
  // points.
  auto& line = *beam->Object().Find("Line")->Get<Engine::LineRenderer>();
  ASSERT_EQ(line.points.size(), 2);
  EXPECT_EQ(line.points[1], enemy.GetHitPos());
  EXPECT_TRUE(beam->Object().Find("Hit")->IsActive());
  EXPECT_FALSE(beam->Object().Find("Hit2")->IsActive());
  auto* bolt = Shoot(402, &enemy);
  Run(1);
  // Moved between two runs, to show that the bolt's end follows its target and isn't fixed at the
  // launch.
  enemy.SetPos({1, 3});
  Run(1);
  EXPECT_EQ(bolt->Object().Find("Core")->Get<Engine::LineRenderer>()->points.back(), enemy.GetHitPos());
  battle.Clock.Pause("test");
  enemy.SetPos({-2, 3});
  Run(1);
  EXPECT_EQ(line.points.size(), 2);
  EXPECT_NE(line.points[1], enemy.GetHitPos()) << "a paused battle stands still";
  battle.Clock.Resume("test");
  auto& core = *bolt->Object().Find("Core")->Get<Engine::LineRenderer>();
  // A copy, because core.points changes in place and a reference would be compared with itself.
  auto shape = core.points;
  Run(1);
  EXPECT_NE(core.points, shape);
  shape = core.points;
  // With its target gone the beam loses all its points, while the bolt keeps the last shape it
  // had.
  enemy.Recycle();
  Run(1);
  EXPECT_TRUE(line.points.empty());
  EXPECT_EQ(core.points, shape) << "a bolt stays where it has struck";

  std::vector<Vector2> lightning;
  CollectLinePos(lightning, {0, 0}, {0, 4}, 0.6f, 0.2f, 0.5f);
  EXPECT_EQ(lightning.size(), 4) << "the last corner comes with the next piece";
  // With 0 as the fifth argument the number of pieces must still be bounded: fewer than 100 points
  // in all.
  CollectLinePos(lightning, {0, 0}, {0, 4}, 0.6f, 0, 0.5f);
  EXPECT_LT(lightning.size(), 100) << "however fine the row wants it";
}

TEST_F(ShotLooksTest, BombsFlyFromTheirCasterAndBurst) {
  auto* bomb = Shoot(306);
  Run(1);
  auto &flying = *bomb->Object().Find("Bomb"), &burst = *bomb->Object().Find("Blast");
  EXPECT_TRUE(flying.IsActive());
  // The caster is at y -8 and the shot was placed at y -5, so a height below -6 shows that the
  // bomb starts from the hand that throws it.
  EXPECT_LT(flying.Position().y, -6);
  EXPECT_FALSE(burst.IsActive());
  Run(8);
  EXPECT_FALSE(flying.IsActive());
  EXPECT_TRUE(burst.IsActive());
  // Shoot passes an angle of 90, which the blast must not take over.
  EXPECT_NEAR(burst.Rotation().EulerAngles().z, 0, 0.01f) << "whichever way it was thrown";
  Run(10);
  EXPECT_TRUE(shots.Shots().empty());
  EXPECT_TRUE(Shoot(306)->Object().Find("Bomb")) << "from the pool";
  Run(1);
  // This reference belongs to the first bomb. It can speak for the second because the pool hands
  // out the same object, whose hidden bomb has to be shown again.
  EXPECT_TRUE(flying.IsActive());
}

TEST_F(ShotLooksTest, AShieldShowsInThePlaceOfItsBosssLife) {
  UseRows(R"([{"ID": 1, "Res": "BattleBossShield", "Comps": [{"Type": "DefenseComp"}], "LayerMask": 3}])");
  auto& boss = Spawn("BattleBossBones", {0, 2});
  // Spawn has already begun a life, so that one ends first. The new one gets data which the test
  // holds on to, to change defense and health directly.
  boss.Recycle();
  auto data = std::make_shared<BOSSData>();
  boss.Begin(9, true, {"BattleBOSSHP"}, data);
  // Joins the names of the active bars, so one comparison checks both: "HPDefense" would mean both
  // are on, an empty text neither.
  auto shown = [&] {
    std::string text;
    for (const char* name : {"HP", "Defense"})
      if (boss.Object().Find("BOSS_Info")->Find(name)->IsActive()) text += name;
    return text;
  };
  auto raise = [&] {
    // The defense is set before the shield is made, as both use the same data.
    data->InitDefense(50);
    shots.AddPreLoadRes(1, "test", 0);
    loop.RunUntilDone(effects.Resources.LoadAddRes(), 5);
    shots.GenerateObject(1, {.Caster = &boss, .Pos = boss.GetPos()}, nullptr, data, 0, 0);
    return shots.Shots().back();
  };
  EXPECT_EQ(shown(), "HP");
  auto* shield = raise();
  EXPECT_EQ(shown(), "Defense");
  // Whoever hits the shield's collider hits the boss.
  EXPECT_EQ(ColliderGetRole(*shield->Collider()), &boss);
  data->AddHP(-30);
  EXPECT_EQ(shown(), "Defense");
  // The first 30 leave 20 of the 50. This hit is 10 more than that; the shield breaks, and the 10
  // are not taken from the health, which stays at 100.
  data->AddHP(-30);
  EXPECT_EQ(shown(), "HP");
  EXPECT_EQ(Animation(*shield), "BattleFX_BOSSpodun");
  EXPECT_EQ(data->CurHP(), 100);
  Run(20);
  EXPECT_TRUE(shots.Shots().empty());

  EXPECT_EQ(Animation(*raise()), "idle") << "from the pool, and whole again";
  // An attack removes the shield at once, without the breaking animation that needed Run(20)
  // above.
  boss.DeploySkillEvent(boss, false);
  EXPECT_TRUE(shots.Shots().empty()) << "he attacks again";
  EXPECT_EQ(shown(), "HP");
}

}  // namespace Game::Runtime::System::Battle
