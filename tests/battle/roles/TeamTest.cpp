/*
 * Checks how the hero team follows the hand, the clock and the player's finger. The tests change
 * Army or the hand first, let the fixture take it, and then compare roles, wall and events.
 * Several of them look at what must survive a change, such as the damage of a place or the running
 * time of a skill, and at what must vanish with a hero or a battle.
 */
#include "RolesTest.h"
#include "battle/cards/BattleHerosPrepareSystem.h"
#include "engine/core/Input.h"
#include "engine/draw/Camera.h"

namespace Game::Runtime::System::Battle {

struct TeamTest : RolesTest {
  // Needs a hero in this place, because GetBattleHero gives null for an empty one.
  BattleHero& Hero(int index) { return *heroes.GetBattleHero(index); }
};

TEST_F(TeamTest, HeroesShootWhoComes) {
  army->attack = 1000;
  Enter({{.Index = 0, .Id = 102, .Star = 1}});
  Come(Row(1));
  Run(6);
  EXPECT_EQ(kills, 1);
  EXPECT_GE(Hero(0).Data().HurtCount(), 300);
}

TEST_F(TeamTest, TheWallShowsTheHand) {
  Enter({{.Index = 0, .Id = 102, .Star = 1}, {.Index = 1, .Id = 203, .Star = 2}});
  auto& first = Hero(0);
  // The first card stands on place 2 of the fixture: -4.375 + 2 * 1.75 = -0.875.
  EXPECT_EQ(first.GetPos().x, -0.875f + 0);  // the middle of the wall
  first.Data().AddHurtValue(500);
  first.AddStateBit(RoleState::Silence, "test");
  // A handle instead of the reference, which must not be used once the hero is replaced.
  RoleHandle gone = first;
  auto& second = Hero(1);
  // Lets some skill time pass, so the check below can tell a kept value from one that started
  // again.
  Run(0.3f);
  float spent = second.GetBattleComponent<SkillCtrl>()->CurSpendTime();

  // These two calls change just the hand. The roles on the wall follow with Take.
  hand.ChangeHero(0, battle.Tables->TbHero.GetOrDefault(304), false);
  hand.UpgradeHero(1, 1, false);
  Take();
  EXPECT_FALSE(gone);
  EXPECT_EQ(Hero(0).GetHeroCfg()->Id, 304);
  EXPECT_EQ(Hero(0).Data().HurtCount(), 500);  // belongs to the place, not the hero
  EXPECT_FALSE(Hero(0).IsState(RoleState::Silence));
  EXPECT_EQ(&Hero(1), &second);
  // Two stars plus one make three, which selects index 2, while the role itself stays the same
  // object.
  EXPECT_EQ(second.Data().SkillId(), second.GetHeroCfg()->Skills[2]);
  EXPECT_EQ(second.GetBattleComponent<SkillCtrl>()->CurSpendTime(), spent);
  EXPECT_EQ(battle.Wall->RefRoleData()->CurAttack(), army->attack);

  hand.Init({});
  Take();
  Run(0.1f);
  EXPECT_TRUE(heroes.GetRoleList().empty());
  EXPECT_EQ(battle.Wall->RefRoleData()->CurAttack(), 0);
}

TEST_F(TeamTest, ABattleLeavesNothingForTheNext) {
  army->defenseTimes = 2;
  army->towers = {{.AttackSpeed = 1, .Pos = 1}, {.AttackSpeed = 1, .Pos = 3}};
  // The second round repeats the checks on the same controllers: the wall must be back at full HP
  // although the first round took 10 from it.
  for (int time = 0; time < 2; ++time) {
    Enter({{.Index = 0, .Id = 102, .Star = 1}});
    EXPECT_EQ(heroes.GetRoleList().size(), 1);
    EXPECT_EQ(towers.Towers().size(), 2);
    EXPECT_EQ(battle.Wall->RefRoleData()->GetCurHPPer(), 1);
    EXPECT_EQ(wall.Wall()->Data().DefenseTimes(), 2);
    Come(Row(1));
    Hurt(*battle.Wall, 10);
    Leave();
    EXPECT_TRUE(heroes.GetRoleList().empty() && enemies.GetRoleList().empty() && towers.Towers().empty());
    EXPECT_FALSE(battle.Wall || battle.Commander || heroes.GetBattleHero(0));
  }
}

TEST_F(TeamTest, ATapTellsWhoHeIsAndALongPressHowFarHeReaches) {
  auto& camera = Engine::SceneObject::Create("Camera").Add<Engine::Camera>();
  camera.Object().tag = "MainCamera";
  camera.orthographicSize = 10.8f;
  Enter({{.Index = 0, .Id = 102, .Star = 1}});
  auto cards = std::make_shared<BattleHerosPrepareSystem>();
  App::Runtime::GameArchitecture::Interface().RegisterSystem<BattleHerosPrepareSystem>(cards);
  cards->Hand().Init({{.Index = 0, .Id = 102, .Star = 1}});
  std::vector<std::string> opened;
  battle.OpenScreen = [&](std::string name, auto) {
    opened.push_back(name);
    return Engine::Done();
  };
  std::vector<bool> range;
  App::Runtime::GameArchitecture::Interface().RegisterEvent<ShowAttackRangeEvent>(
      [&](const ShowAttackRangeEvent& e) { range.push_back(e.IsShow); });

  auto& input = Engine::Input::Current();
  // A half height of 10.8 units over 1080 pixels gives 100 pixels per unit, counted from the
  // middle of the screen. A hero at (-0.875, -8.64) is touched at (452.5, 216).
  input.MovePointer(Engine::Vector2{540, 1080} + Hero(0).GetPos() * 100);
  auto press = [&](int frames) {
    input.Press();
    for (int i = 0; i < frames; ++i) loop.Step();
    input.Release();
    loop.Step();
    loop.Step();
  };
  battle.Clock.OfferSpeeds(false, false, true);
  battle.Clock.Open();
  press(20);
  // Twenty frames count as a long press: the range appears while the finger is down and goes with
  // its release, and no screen opens.
  EXPECT_EQ(range, (std::vector<bool>{true, false}));
  EXPECT_TRUE(opened.empty());
  input.Press();
  for (int i = 0; i < 20; ++i) loop.Step();
  heroes.SetShown(false);  // hidden by a choice that opens
  // The range must go at the moment of hiding, while the finger is still down, as the release may
  // no longer reach the hero.
  EXPECT_EQ(range, (std::vector<bool>{true, false, true, false}));
  input.Release();
  loop.Step();
  // A short press on a hidden hero must open nothing.
  press(5);
  EXPECT_TRUE(opened.empty());
  heroes.SetShown(true);
  press(10);  // a short press, however fast the battle runs
  EXPECT_EQ(opened, std::vector<std::string>{"HeroTipsView"});
  EXPECT_TRUE(battle.Clock.IsPaused());
}

}  // namespace Game::Runtime::System::Battle
