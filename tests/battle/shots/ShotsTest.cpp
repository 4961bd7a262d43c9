/*
 * Fires shots described by small JSON tables into a staged battle and compares what happens with
 * an expected text or state. The fixture builds tables, roles and the shot template, Shoot
 * launches a shot, Run steps the loop, and hits and endings gather in a shared log stamped with
 * the fixture's own clock. Parameterised suites feed it rows of components, each played twice on
 * one fixture, so state left over from a first life shows up in the second. Flights compare
 * positions instead, and the single tests after them change roles, borders or templates in ways a
 * row cannot express.
 */
#include "../TestBattle.h"
#include "battle/core/PhysicsHelper.h"
#include "battle/shots/AllBattleGenObjCtrl.h"
#include "battle/shots/BattleFollowObject.h"
#include "battle/shots/BattleSize.h"
#include "battle/shots/Beams.h"

namespace Game::Runtime::System::Battle {
namespace {

/// Jack is on the wall, and above him are Ann, Bob and Cid, his targets. What happens to them is noted with its time:
/// "0.4 Ann" is a hit for 50, "0.6 Bob 70" one for another amount.
struct Range : TestBattle {
  AllBattleGenObjCtrl Gun;
  std::string Notes;
  float Time = 0;
  // The distances explain most expected times: a shot from (0,-5) at speed 10 meets Ann after
  // about 0.5 seconds and Bob after about 0.7, while Cid stands aside at x = 3, out of a straight
  // flight. The base class is constructed before these members, so Add and Enemy can already be
  // called here.
  TestRole &Jack = Add("Jack", RoleKind::Hero, {0, -8}), &Wall = Add("Wall", RoleKind::Wall, {0, -7}),
           &Ann = Enemy("Ann", {0, 0}), &Bob = Enemy("Bob", {0, 2}), &Cid = Enemy("Cid", {3, 2});

  /// Shot 1 has these components, and is a circle with a radius of 0.3 whose range attacks reach 1.
  explicit Range(const std::string& components, const std::string& more = "")
      : TestBattle(Rows{
            {"skillgenerateobject", R"([{"ID": 1, "LayerMask": 1, "Res": "Ball", "Comps": [)" + components + "]" +
                                        more + R"(}, {"ID": 2, "LayerMask": 1, "Res": "Ball", "LiveTime": 1}])"},
            {"battleskill",
             R"([{"ID": 7, "SoundEff": "Cast", "SoundType": "Deploy"}, {"ID": 1, "SoundEff": "Hum", "SoundType": "Repeat",
                              "Target": {"Type": "NearestEnemysBossFirst", "Value": 1}}])"},
            {"skillimpact", R"([{"ID": 5, "LogicName": "ImpactDamage", "Params": [30]}])"}}) {
    // The battle is given the gun and the finished template before Enter. Both shot rows name
    // "Ball" as their resource, so the changes to the cached object below have to be made before
    // the first shot.
    Table.Shots = &Gun;
    auto& ball = *Table.Resources->GetObjectFromCached("Ball");
    ball.Add<Engine::CircleCollider>().radius = 0.3f;
    ball.Add<BattleSize>().Size = {1, 1};
    // Two boxes of four numbers each, which is why the MultiBoxRangeAttackComp row strikes Ann
    // twice at the same moment.
    ball.Add<BattleMultiPhysicsSize>().PhysicsSizeList = {0, 5, 1, 1, 0, 5, 2, 2};
    Wall.Object().layer = BattleCfg::s_WallLayer;
    Enter();
    // Only these four are logged. Jack and roles that a test adds later, such as Dan or the Ogre,
    // leave no notes, so tests that care about them look at their health instead. The change is
    // negative for damage, so -50 gives just the name and -70 gives "Bob 70".
    for (auto* role : {&Ann, &Bob, &Cid, &Wall})
      role->Data().HPChangeEvent.Add(
          [this, role](int64_t change) { Note(role->Name + (change == -50 ? "" : fmt::format(" {}", -change))); });
  }
  TestRole& Enemy(const char* name, Vector2 at) {
    auto& enemy = Add(name, RoleKind::Enemy, at);
    enemy.Object().layer = BattleCfg::s_EnemyLayer;
    return enemy;
  }
  // Times are rounded to a tenth, so something in the first step, at 0.033, is written as 0.0,
  // just like something that happens at the moment of firing.
  void Note(const std::string& what) { Notes += fmt::format("{}{:.1f} {}", Notes.empty() ? "" : ", ", Time, what); }

  /// Always with the same random numbers.
  BattleGenerateObject& Shoot(SkillData cast, SkillSheet sheet = nullptr) {
    // Seeding before each shot makes the second life draw the same numbers as the first, so one
    // expected text serves both.
    Table.Random.SetRandomSeed(1);
    Gun.GenerateObject(1, cast, std::move(sheet), cast.Caster->RefRoleData(), 0, 0.5f);
    // A new shot is the last in the list. Its listener is added only after it was generated, and
    // again for each life, so a listener surviving from an earlier life would write "over" twice.
    auto& shot = *Gun.Shots().back();
    shot.OverEvent.Add([this](bool) { Note("over"); });
    return shot;
  }
  BattleGenerateObject& Shoot(SkillSheet sheet = nullptr) {
    return Shoot({.Caster = &Jack, .Target = &Ann, .Pos = {0, -5}, .Angle = 90}, std::move(sheet));
  }
  void Run(float seconds) {
    // Adding up thirtieths of a second is inexact, so the end is set a thousandth early, which
    // keeps rounding from adding a step: Run(0.5f) takes 15. The clock moves before the loop does,
    // so notes carry the time at the end of their step.
    for (float end = Time + seconds - 1e-3f; Time < end;) {
      Time += 1 / 30.0f;
      Loop.Step();
    }
  }
  // Shots still flying are let go while the battle and its roles exist; only then is the battle
  // left.
  ~Range() {
    Gun.OnLeave(Table);
    Leave();
  }
};

/// What a shot does within three seconds.
struct Case {
  // Components goes inside the "Comps" list. More is pasted behind that list, so it has to begin
  // with a comma. Happens is the whole log, followed by "; N casts" if the sound of skill 7 was
  // heard.
  const char *Components, *Happens, *More = "";
};
// Googletest prints the parameter with this, so a failing row is named by its components.
std::ostream& operator<<(std::ostream& out, const Case& which) { return out << which.Components; }

struct ShotsTest : testing::TestWithParam<Case> {};

TEST_P(ShotsTest, DoesWhatItsRowSaysAlsoWhenItIsBornAgain) {
  Range range(GetParam().Components, GetParam().More);
  for (int life : {1, 2}) {
    range.Shoot();
    range.Run(3);
    std::string casts;
    if (auto count = range.Happened["sound Cast"]) casts = fmt::format("; {} casts", count);
    EXPECT_EQ(range.Notes + casts, GetParam().Happens) << "life " << life;
    // This has to come before the log is cleared, so that anything noted while leaving does not
    // end up in the second life. The clock goes back to zero as well, or the times of the second
    // life would not match the row.
    range.Gun.OnLeave(range.Table);  // for shots that are still flying
    range.Notes.clear();
    range.Happened.clear();
    range.Time = 0;
  }
}

// These are macros because adjacent string literals join only at compile time. Both end with a
// comma, so another component has to follow them.
#define FLY R"({"Type": "DirMoveComp", "SkillParams": [10]}, )"
#define HUNT R"({"Type": "TrackMoveComp", "SkillParams": [10, 50]}, )"

// Rows without "over" still have their shot after three seconds. MultiCollisionComp with 3 and 200
// hits Ann three times, 0.2 seconds apart, and ends with the third hit. Rows ending at 1.7 have
// flown about 17 units, to around y = 12. TrackMoveCollisionComp hits nobody when combined with
// straight flight, only with HUNT. RadiusChangeCollisionComp has no movement beside it, so it
// reaches Ann just by growing. The rows with skill 7 that expect no cast rely on Ann surviving an
// ordinary hit.
const Case Touches[] = {
    {FLY R"({"Type": "NormalCollisionComp"})", "0.5 Ann, 0.5 over"},
    {FLY R"({"Type": "NoRecycleCollisionComp"})", "0.5 Ann, 0.7 Bob"},
    {FLY R"({"Type": "NoRecycleBeadsCollisionComp"})", "0.5 Ann, 0.7 Bob"},
    {FLY R"({"Type": "AttackTimesCollisionComp", "SkillParams": [2]})", "0.5 Ann, 0.7 Bob, 0.7 over"},
    {FLY R"({"Type": "MultiCollisionComp", "SkillParams": [3, 200]})", "0.5 Ann, 0.7 Ann, 0.9 Ann, 0.9 over"},
    {FLY R"({"Type": "DeploySkillCollisionComp", "SkillParams": [7]})", "0.5 over; 1 casts"},
    {FLY R"({"Type": "ChangeTargetCollisionComp", "SkillParams": [3]})", "0.5 Ann, 0.7 Bob, 0.9 Cid, 0.9 over"},
    {FLY R"({"Type": "ChangeTargetDeploySkillCollisionComp", "SkillParams": [3, 7]})", "0.9 over; 3 casts"},
    {FLY R"({"Type": "AimingCollisionComp", "SkillParams": [3]})", "0.5 Ann, 0.8 Cid, 1.0 Bob, 1.0 over"},
    {FLY R"({"Type": "DieHitSkillCollisionComp", "SkillParams": [7, 1, 0]})", "0.5 Ann, 0.5 over; 1 casts"},
    {FLY R"({"Type": "DieHitSkillCollisionComp", "SkillParams": [7, 0, 1]})", "0.5 Ann, 0.5 over"},
    {FLY R"({"Type": "CritSkillCollisionComp", "SkillParams": [7]})", "0.5 Ann, 0.5 over"},
    {FLY R"({"Type": "OnlyImpactCollisionComp"})", "0.5 Ann 30, 0.5 over", R"(, "AttImpacts": [5])"},
    {FLY R"({"Type": "SpeCollisionComp", "SkillParams": [1, 0]})", "0.5 Ann, 0.7 Bob, 1.7 over"},
    {FLY R"({"Type": "SpeCollisionComp", "SkillParams": [0, 0]})", "0.5 Ann, 0.5 over"},
    {FLY R"({"Type": "NoEffectSpeCollisionComp", "SkillParams": [0, 0]})", "1.7 over"},
    {HUNT R"({"Type": "TrackMoveCollisionComp", "SkillParams": [3]})", "0.7 Cid, 0.9 Bob, 1.1 Ann, 1.1 over"},
    {FLY R"({"Type": "TrackMoveCollisionComp", "SkillParams": [3]})", "1.7 over"},
    {R"({"Type": "RadiusChangeCollisionComp", "SkillParams": [1000, 30, 600]})", "0.8 Ann"},
    {FLY R"({"Type": "BattleMultiFollowCtrl", "SkillParams": [500]})", "0.5 Ann"}};
INSTANTIATE_TEST_SUITE_P(Touches, ShotsTest, testing::ValuesIn(Touches));

// Parameters in the hundreds are milliseconds: HasTargetImpactComp with 500 and 3 acts three
// times, half a second apart, and the impact row makes each worth 30. A fourth parameter of 60 on
// CircleRangeAttackComp is added to the usual 50, giving 110. Rows that only cast begin with "; "
// because nothing was logged before it.
const Case RangeAttacks[] = {
    {FLY R"({"Type": "CircleRangeAttackComp", "SkillParams": [500, -1, 0]})", "0.6 Ann, 0.6 Bob"},
    {FLY R"({"Type": "CircleRangeAttackComp", "SkillParams": [500, -1, 0, 60]})", "0.6 Ann 110, 0.6 Bob 110"},
    {FLY R"({"Type": "BoxRangeAttackComp", "SkillParams": [500, 2, 500]})", "0.5 Ann"},
    {R"({"Type": "MultiBoxRangeAttackComp", "SkillParams": [500, 0, 0]})", "0.0 Ann, 0.0 Ann"},
    {FLY R"({"Type": "DieSkillCircleRangeAttackComp", "SkillParams": [100, 1, 500, 0, 7]})", "0.5 Ann"},
    {R"({"Type": "DeploySkillComp", "SkillParams": [1000, 2, 500, 7]})", "; 2 casts"},
    {R"({"Type": "DeploySkillRangeReqComp", "SkillParams": [1000, 2, 500, 7]})", "; 2 casts"},
    {R"({"Type": "HasTargetImpactComp", "SkillParams": [500, 3, 0]})", "0.0 Ann 30, 0.6 Ann 30, 1.1 Ann 30",
     R"(, "AttImpacts": [5])"}};
INSTANTIATE_TEST_SUITE_P(RangeAttacks, ShotsTest, testing::ValuesIn(RangeAttacks));

// A chain takes its full time even when it runs out of enemies: three jumps of 0.2 seconds plus
// 0.5 end at 1.1, and five end at 1.5 although only three enemies are there to be hit. The lasers
// strike every 0.5 seconds, so a life of 1.1 leaves room for two rounds. EnemyLaserMultiComp lands
// all three beams on the wall.
const Case Beams[] = {
    {R"({"Type": "LaserMultiComp", "SkillParams": [2, 500]})", "0.5 Ann, 0.5 Cid, 1.0 Ann, 1.0 Cid, 1.1 over",
     R"(, "LiveTime": 1.1)"},
    {R"({"Type": "LaserMultiRandomComp", "SkillParams": [1, 500, 7]})", "0.5 Ann, 1.0 Ann, 1.1 over; 2 casts",
     R"(, "LiveTime": 1.1)"},
    {R"({"Type": "EnemyLaserMultiComp", "SkillParams": [3, 500]})", "0.5 Wall, 0.5 Wall, 0.5 Wall, 0.6 over",
     R"(, "LiveTime": 0.6)"},
    {R"({"Type": "ChainLightningComp"})", "0.0 Ann, 0.5 over", R"(, "LiveTime": 0.5)"},
    {R"({"Type": "ChainLightningMultiComp", "SkillParams": [3, 200, 500]})", "0.2 Ann, 0.4 Cid, 0.6 Bob, 1.1 over"},
    {R"({"Type": "ChainLightningMultiFromAttackComp", "SkillParams": [5, 200, 500]})",
     "0.2 Ann, 0.4 Cid, 0.6 Bob, 1.5 over"}};
INSTANTIATE_TEST_SUITE_P(Beams, ShotsTest, testing::ValuesIn(Beams));

// The last row has no movement, so its collision component meets nobody and the log stays empty.
const Case Endings[] = {
    {FLY R"({"Type": "OverDealCollisionComp"})", "0.5 Ann, 0.5 over", R"(, "LiveTime": 0.5)"},
    {R"({"Type": "OverDeploySkillComp", "SkillParams": [7]})", "0.5 over; 1 casts", R"(, "LiveTime": 0.5)"},
    {R"({"Type": "RelatedOverComp"})", "0.5 over", R"(, "LiveTime": 0.5)"},
    {R"({"Type": "NobodyComp"}, {"Type": "NormalCollisionComp"})", ""}};
INSTANTIATE_TEST_SUITE_P(Endings, ShotsTest, testing::ValuesIn(Endings));

// --- Flights

/// Where it is after half a second, and after one.
struct Flight {
  // Places holds position and rotation after each half second. Angle is the direction at launch;
  // the rows with 0 start off sideways, so they have to turn towards Ann by themselves.
  const char *Component, *Places;
  float Angle = 90;
};
std::ostream& operator<<(std::ostream& out, const Flight& which) { return out << which.Component; }

struct FlightsTest : testing::TestWithParam<Flight> {};

TEST_P(FlightsTest, GoesItsWay) {
  Range range(GetParam().Component);
  range.Run(0.1f);
  for (int life : {1, 2}) {
    auto& shot = range.Shoot({.Caster = &range.Jack, .Target = &range.Ann, .Pos = {0, -5}, .Angle = GetParam().Angle});
    std::string places;
    for (int half : {1, 2}) {
      range.Run(0.5f);
      // The hundredth added to both coordinates keeps a tiny negative rounding error from being
      // printed as -0.0.
      places += fmt::format("{}{} {:.0f}°", half == 1 ? "" : ", ",
                            TestBattle::At(shot.GetPos() + Vector2{0.01f, 0.01f}), shot.GetRotation());
    }
    EXPECT_EQ(places, GetParam().Places) << "life " << life;
    // Ending the shot by hand frees it for the second life, which has to fly the same way.
    shot.Over();
  }
}

INSTANTIATE_TEST_SUITE_P(
    Shots, FlightsTest,
    testing::Values(
        Flight{R"({"Type": "DirMoveComp", "SkillParams": [10]})", "0.0,0.0 90°, 0.0,5.0 90°"},
        Flight{R"({"Type": "DirMoveComp", "SkillParams": [10, 1]})", "0.0,0.0 0°, 0.0,5.0 0°"},
        Flight{R"({"Type": "OrbitMoveComp", "SkillParams": [10, 2, 6, 4]})", "-1.8,-0.5 136°, -6.4,0.0 212°"},
        Flight{R"({"Type": "TrackMoveComp", "SkillParams": [10, 10]})", "3.6,-1.9 68°, 3.1,2.8 138°", 0},
        Flight{R"({"Type": "BezierMoveComp", "SkillParams": [10]})", "0.0,0.0 80°, 0.9,4.9 80°", 0},
        Flight{R"({"Type": "SinMoveComp", "SkillParams": [10]})", "-2.0,0.3 92°, 0.0,5.3 58°"},
        Flight{R"({"Type": "FollowParentMoveComp", "SkillParams": [0]})", "0.0,-8.0 90°, 0.0,-8.0 90°"},
        Flight{R"({"Type": "FollowParentMoveComp", "SkillParams": [1]})", "0.0,0.0 90°, 0.0,0.0 90°"},
        Flight{R"({"Type": "FollowParentCircleMoveComp", "SkillParams": [1, 2, 3]})", "-1.7,0.8 90°, -0.9,-1.6 90°"}));

// In the first check, 2 along the heading (0,1) and 1 along the side (-1,0) from (5,5) give (5-1,
// 5+2) = (4,7). In the second, (1,1) is moved to (2,1) and then scaled to (4,3); the other order
// would give (3,3).
TEST(Flights, AreSeenFromWhoFlies) {
  EXPECT_EQ(PhysicsHelper::PointToWorldSpace({2, 1}, {0, 1}, {-1, 0}, {5, 5}), (Vector2{4, 7}));
  C2DMatrix matrix;
  matrix.Identity();
  matrix.Translate(1, 0);
  matrix.Scale(2, 3);
  EXPECT_EQ(matrix.TransformVector({1, 1}), (Vector2{4, 3})) << "moved first, then scaled";
}

// --- What tables can't tell

TEST(Shots, CastWhereTheyKillOrStrikeCritically) {
  for (const char* component : {R"({"Type": "DieHitSkillCollisionComp", "SkillParams": [7, 0, 1]})",
                                R"({"Type": "CritSkillCollisionComp", "SkillParams": [7]})",
                                R"({"Type": "DieSkillCircleRangeAttackComp", "SkillParams": [100, 1, 500, 0, 7]})"}) {
    Range range(std::string(FLY) + component);
    range.Ann.Data().SetHP(10);
    range.Jack.Data().Attrs.SetValue(AttrType::CritRate, 10000);
    range.Shoot();
    range.Run(0.6f);
    EXPECT_EQ(range.Happened["sound Cast"], 1) << component;
    EXPECT_EQ(range.Happened["Ann dies"], 1) << component;
  }
}

// Ann stands in the way and takes the 20 of the third parameter, while Bob, who is aimed at, takes
// the full 50. The effect set in the table belongs to the target's hit alone; the one in passing
// gets another.
TEST(Shots, HurtOthersOnTheirWayToWhomTheyAimAt) {
  Range range(FLY R"({"Type": "AimingCollisionComp", "SkillParams": [1, 1, 20]})",
              R"(, "HitEffect": {"PrefabName": "Burst"})");
  range.Shoot({.Caster = &range.Jack, .Target = &range.Bob, .Pos = {0, -5}, .Angle = 90});
  range.Run(1);
  EXPECT_EQ(range.Notes, "0.5 Ann 20, 0.7 Bob, 0.7 over");
  EXPECT_EQ(range.Happened["effect Burst"], 1) << "Bob's";
  EXPECT_EQ(range.Happened["effect BattleFX_shouji1"], 1) << "Ann's";
}

TEST(Shots, StrikeTheNextAlsoWhenTheyAreUponHimAlready) {
  for (const char* component : {HUNT R"({"Type": "TrackMoveCollisionComp", "SkillParams": [3]})",
                                FLY R"({"Type": "AimingCollisionComp", "SkillParams": [3]})"}) {
    Range range(component);
    for (auto* role : {&range.Ann, &range.Bob, &range.Cid}) role->SetPos({0, 1});
    range.Shoot();
    range.Run(0.8f);
    // Only the length is compared, since the order of the three may vary. All names have three
    // letters and all times the same width, so an equal length stands for three plain hits and an
    // ending.
    EXPECT_EQ(range.Notes.size(), std::string("0.6 Ann, 0.6 Bob, 0.6 Cid, 0.6 over").size()) << range.Notes;
  }
}

TEST(Shots, LookForThoseWhoComeOnceTheyHaveStruckAll) {
  Range range(R"({"Type": "TrackMoveComp", "SkillParams": [5, 50]},
                 {"Type": "ChangeTargetCollisionComp", "SkillParams": [4]})");
  range.Shoot();
  range.Run(2.4f);
  // Two commas mean three notes, one for each enemy. With four hits allowed the shot has one left,
  // and it has to survive without a target until Dan arrives.
  EXPECT_EQ(std::ranges::count(range.Notes, ','), 2) << range.Notes;
  auto& dan = range.Enemy("Dan", {-3, 0});
  range.Run(2);
  EXPECT_LT(dan.Data().GetCurHPPer(), 1) << range.Notes;
}

TEST(Shots, TurnBackAtTheBorder) {
  // The shot rises at x = -3, clear of all three enemies. The border's lower edge is at 4 - 0.5 =
  // 3.5, which it reaches after roughly 0.85 seconds, so within the second it has turned and cast
  // skill 7.
  Range range(FLY R"({"Type": "SpeCollisionComp", "SkillParams": [1, 1, 1, 7]})");
  auto& top = Engine::SceneObject::Create("Top");
  top.layer = BattleCfg::s_BorderLayer;
  top.SetPosition(Vector2{0, 4});
  top.Add<Engine::BoxCollider>().size = {20, 1};
  auto& shot = range.Shoot({.Caster = &range.Jack, .Pos = {-3, -5}, .Angle = 90});
  range.Run(1);
  EXPECT_LT(shot.Speed.y, 0);
  EXPECT_NEAR(shot.GetRotation(), 270, 0.1f);
  EXPECT_EQ(range.Happened["sound Cast"], 1);
}

// The shot lies just below Ann, so she is pushed straight up, at 90 degrees. At 0.3 seconds the
// push still holds; by 0.6 the shot's life of 0.5 is over and she has to be released.
TEST(Shots, PushAwayAndLetGoWhenTheirTimeIsOver) {
  Range range(R"({"Type": "CircleRangeAttackPhysComp", "SkillParams": [500, 1, 0, 4, 1]})", R"(, "LiveTime": 0.5)");
  range.Shoot({.Caster = &range.Jack, .Pos = {0, -1}, .Angle = 90});
  range.Run(0.3f);
  EXPECT_EQ(range.Happened["Ann drifts by 4 to 90"], 1);
  EXPECT_EQ(range.Happened["Ann drifts no more"], 0);
  range.Run(0.3f);
  EXPECT_EQ(range.Happened["Ann drifts no more"], 1);
}

TEST(Shots, SetOthersLooseAllAround) {
  Range range(R"({"Type": "CallGenerateObjComp", "SkillParams": [300, 2, 4, 50]})");
  range.Shoot();
  range.Run(0.2f);
  EXPECT_EQ(range.Gun.Shots().size(), 1);
  range.Run(0.3f);
  // The first shot stays at the front and four new ones follow it. Spread over the full circle
  // they are 360 / 4 = 90 degrees apart, so index 2, the second of them, points to 90. They live
  // for one second, and so only the first is left at the end.
  ASSERT_EQ(range.Gun.Shots().size(), 5);
  EXPECT_NEAR(range.Gun.Shots()[2]->GetRotation(), 90, 0.1f);
  range.Run(2);
  EXPECT_EQ(range.Gun.Shots().size(), 1) << "once";
}

TEST(Shots, OutliveTheirCasterUnlessTheyAreTiedToHim) {
  for (const char* component : {R"({"Type": "RelatedOverComp"})", R"({"Type": "FollowParentMoveComp"})",
                                FLY R"({"Type": "NormalCollisionComp"})"}) {
    Range range(component);
    range.Shoot();
    range.Run(0.1f);
    TestBattle::Hit(range.Ann, range.Jack, 5000);
    range.Run(0.1f);
    // Index 10 is the first letter of the first component's type, after the ten characters that
    // open the object. Only the flying shot begins with D, from DirMoveComp.
    bool isTied = component[10] != 'D';
    EXPECT_EQ(range.Gun.Shots().size(), isTied ? 0 : 1) << component;
    range.Run(0.4f);
    EXPECT_EQ(range.Notes, isTied ? "0.1 over" : "0.5 Ann, 0.5 over") << "as strong as he was";
  }
}

TEST(Shots, AreAsTheirCasterAndHisSkillMakeThem) {
  Range range(FLY R"({"Type": "NormalCollisionComp"})", R"(, "Type": "Missile", "LiveTime": 2)");
  auto sheet = std::make_shared<SkillAttrData>(
      App::Runtime::AllAttrsCtrl::GetAttrKeyListByType(Cfg::Role::BattleAttrType::Skill), SkillAttrData::Kind::Role);
  // An extra 10000 doubles the speed, so Ann is hit at 0.3 instead of 0.5. The factor of 1.2 on
  // the heroes' side turns 50 into 60.
  sheet->Attrs.SetValue(AttrType::AddMissileSpeedP, 10000);
  range.Table.HeroSide.MissileAddHurtPer = 1.2f;
  range.Shoot(sheet);
  range.Run(1);
  EXPECT_EQ(range.Notes, "0.3 Ann 60, 0.3 over");

  range.Notes.clear();
  // The clock runs on from 1.0, so a hit at 1.5 means ordinary speed, and the plain name means 50:
  // without the sheet, and fired by a tower, the shot gets neither bonus.
  auto& tower = range.Add("Tower", RoleKind::Tower, {0, -7});
  range.Shoot({.Caster = &tower, .Pos = {0, -5}, .Angle = 90});
  range.Run(1);
  EXPECT_EQ(range.Notes, "1.5 Ann, 1.5 over") << "what heroes have in common is theirs alone";
}

// 2000 adds a fifth to the damage, 50 to 60. Bob is 2.5 away and stays out of reach even with the
// wider range. The second shot shares the resource and gets the very same object back, so the
// enlarged scale has to be undone when it is used again.
TEST(Shots, AFieldIsAsLargeAndHardAsItsSkillMakesIt) {
  Range range(R"({"Type": "CircleRangeAttackComp", "SkillParams": [500, 0, 0]})");
  auto sheet = std::make_shared<SkillAttrData>(
      App::Runtime::AllAttrsCtrl::GetAttrKeyListByType(Cfg::Role::BattleAttrType::Skill), SkillAttrData::Kind::Role);
  sheet->Attrs.SetValue(AttrType::AddRangeAttackHurtP, 2000);
  sheet->Attrs.SetValue(AttrType::AddAttackRangeP, 5000);
  auto& shot = range.Shoot({.Caster = &range.Jack, .Pos = {0, -0.5f}}, sheet);
  range.Run(0.1f);
  EXPECT_EQ(range.Notes, "0.0 Ann 60");
  shot.Over();
  range.Gun.GenerateObject(2, {.Caster = &range.Jack}, nullptr, range.Jack.RefRoleData(), 0, 0);
  EXPECT_EQ(range.Gun.Shots()[0], &shot);
  EXPECT_EQ(shot.Object().LocalScale().x, 1) << "as large as its template";
}

TEST(Shots, ABeamHoldsBossesFirstAndIsSilentWithoutAnybody) {
  Range range(R"({"Type": "LaserMultiComp", "SkillParams": [1, 500]})");
  auto& boss = range.Add("Ogre", RoleKind::Boss, {0, 6});
  range.Jack.Skill().DoDeploySkill(false);
  range.Shoot();
  // The Ogre is not among the logged roles, so health is read directly. The dead are left out,
  // which is why his name disappears once he is killed.
  auto hurt = [&] {
    std::string names;
    for (auto* role : {&range.Ann, &range.Bob, &range.Cid, &boss})
      if (role->IsAlive() && role->Data().GetCurHPPer() < 1) names += role->Name;
    return names;
  };
  range.Run(0.6f);
  EXPECT_EQ(hurt(), "Ogre");
  TestBattle::Hit(range.Jack, boss, 5000);
  range.Run(0.6f);
  EXPECT_EQ(hurt(), "Ann");
  // This entry tells whether the sound is playing now, not how often it started: it falls to 0
  // when nobody is left and returns to 1 once Bob lives again.
  EXPECT_EQ(range.Happened["sound Hum stays"], 1);
  for (auto* role : {&range.Ann, &range.Bob, &range.Cid}) TestBattle::Hit(range.Jack, *role, 5000);
  range.Run(0.1f);
  EXPECT_EQ(range.Happened["sound Hum stays"], 0);
  range.Live(range.Bob);
  range.Run(0.1f);
  EXPECT_EQ(range.Happened["sound Hum stays"], 1);
}

TEST(Shots, ABeamGoesOnToNewTargetsFromThoseWhomItHolds) {
  Range range(R"({"Type": "LaserMultiComp", "SkillParams": [3, 500]})");
  auto& beam = *range.Shoot().GetBattleComponent<BeamComp>();
  auto held = beam.Corners();
  ASSERT_EQ(held.size(), 4);
  // The beam has four corners, its start and one per target. Who comes second depends on the draw,
  // so it is looked up. Dot is added before that one dies, so there is somebody to take the free
  // place: those still held move up in order and the newcomer goes to the end.
  auto& second = held[2] == range.Bob.GetHitPos() ? range.Bob : range.Cid;
  auto& late = range.Enemy("Dot", {-3, 4});
  TestBattle::Hit(range.Jack, second, 5000);
  range.Run(0.1f);
  EXPECT_EQ(beam.Corners(), (std::vector{held[0], held[1], held[3], late.GetHitPos()}));
}

TEST(Shots, ABeamLetsGoOfWhoIsHidden) {
  Range range(R"({"Type": "LaserMultiComp", "SkillParams": [1, 500]})");
  // A value of 1 doubles the rate, from every 0.5 seconds to every 0.25, which falls on the steps
  // at 0.27 and 0.53. Ann is hidden between the two while still alive, so the second strike has to
  // find someone else.
  range.Table.HeroSide.LaserDamageAddHZ = 1;
  range.Shoot();
  range.Run(0.3f);
  range.Table.Enemies->SetInBattle(range.Ann, false);
  range.Run(0.3f);
  EXPECT_EQ(range.Notes, "0.3 Ann, 0.5 Bob");
}

TEST(Shots, HurtByTheirPartsToo) {
  Range range(R"({"Type": "BattleMultiFollowCtrl", "SkillParams": [500]})");
  // The part is attached to the template before the first shot, which then comes with it. Five
  // ahead of a shot at (0,-5) facing 90 degrees is (0,0), right on Ann. Moving the shot to (0,-3)
  // puts the part on Bob, but by then the 500 milliseconds have passed and he is not hurt.
  auto& part = Engine::SceneObject::Create("Part", range.Table.Resources->GetObjectFromCached("Ball"));
  part.SetPosition(Vector2{5, 0});  // ahead
  part.Add<Engine::CircleCollider>();
  part.Add<BattleFollowObject>();
  auto& shot = range.Shoot();
  range.Run(1);
  EXPECT_EQ(range.Notes, "0.0 Ann");
  shot.SetPos({0, -3});
  range.Run(0.5f);
  EXPECT_EQ(range.Notes, "0.0 Ann") << "its time is over";
}

TEST(Shots, LieAboutUntilSomebodyTakesThem) {
  Range range("", R"(, "Type": "Copper")");
  auto& drop = range.Shoot();
  // The drop lies at (0,-5): five away from the first point and out of reach, one away from the
  // second. Once taken it is also found from the point that was too far before. The last check
  // shows that a drop which has ended, taken or not, is not found any more.
  EXPECT_TRUE(range.Gun.AbsorbObjects({0, 0}, 2).empty());
  EXPECT_EQ(range.Gun.AbsorbObjects({0, -4}, 2).size(), 1);
  EXPECT_EQ(range.Gun.AbsorbObjects({0, 0}, 2).size(), 1) << "it is on its way";
  drop.Over();
  range.Shoot().Over();
  EXPECT_TRUE(range.Gun.AbsorbObjects({0, -4}, 2).empty());
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
