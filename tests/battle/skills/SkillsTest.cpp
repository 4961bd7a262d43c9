/*
 * Covers the life of a cast: when a role may cast, where the shots start, whom they and the
 * impacts reach, and what is taken back at the end. Most tests hand Use a piece of JSON, which
 * builds a new field around it and enters the battle. They then cast through Attack or let time
 * pass with Run, and compare what the field recorded in Shots and Happened. The rest check timers,
 * pools, target search and preloading, partly with rows of their own.
 */
#include "Field.h"
#include "battle/core/BattleObjectPool.h"
#include "battle/core/TimerCtrl.h"
#include "framework/base/runtime/ObjectPoolManager.h"

namespace Game::Runtime::System::Battle {
namespace {

/// How Jack's skill is cast. Tests give its row except for the id, which is 1.
struct SkillsTest : testing::Test {
  // Optional so that one test can go through several fields. References taken from a field, such
  // as Jack's, end with the next Use.
  std::optional<Field> field;

  /// Skill 2 fires shot 2, impact 3 gives 5 of `CritRate`, and a volley has three shots.
  Field& Use(const std::string& skill, const std::string& more = "") {
    // The text of `skill` goes in right after the comma behind ID 1, so it must not begin with
    // one. `more` follows a finished row and must begin with a comma.
    field.reset();
    field.emplace(Rows{
        {"battleskill", R"([{"ID": 1, )" + skill +
                            R"(}, {"ID": 2, "Generate": {"$kind": "SkillGenerateDirect", "GenId": 2}})" + more + "]"},
        {"skillimpact",
         R"([{"ID": 3, "LogicName": "ImpactAddPro", "AddAttr": {"Type": "CritRate", "Value": 5}},
             {"ID": 4, "LogicName": "ImpactAddPro", "AddAttr": {"Type": "CritRate", "Value": 70}}])"},
        {"skillgenerateobject", R"([{"ID": 1}, {"ID": 2}])"},
        {"fireinfo",
         R"([{"ID": 1, "Num": 3, "AddAngle": 90, "OffsetX": 1, "OffsetY": 2, "IsConsiderAngle": true},
             {"ID": 2, "Num": 1, "OffsetX": 1}])"}});
    field->Enter();
    return *field;
  }
  int64_t Shots(int id = 1) { return field->Happened[fmt::format("Jack shoots {}", id)]; }
  void Attack(bool extra = false) { field->Jack.Skill().DoDeploySkill(extra); }
  int64_t Crit(const TestRole& role) { return role.Data().Attrs.GetAttrValue(AttrType::CritRate); }
};

// AtNearest has to come first, because Shoot is built from it. Direct carries its own leading
// comma and so can only follow another field, while the other two can open the row.
const std::string
    AtNearest = R"("Target": {"Type": "NearestEnemys", "Value": 1})",
    Shoot =
        R"("Deploy": {"$kind": "SkillDeployRole"}, "Generate": {"$kind": "SkillGenerateNearest", "GenId": 1, "Times": 1}, )" +
        AtNearest,
    Direct = R"(, "Generate": {"$kind": "SkillGenerateDirect", "GenId": 1})";

TEST_F(SkillsTest, TheirToolsKeepToTheBattle) {
  auto& jack = Use(Shoot).Jack;
  std::string told;
  auto tell = [&](int value, BattleRole& owner) { told += fmt::format("{}{} ", &owner == &jack ? "Jack" : "", value); };
  // Registering tells the value at once, which gives "Jack0 ". Setting 0 over 0 tells nobody. At 2
  // this first listener resets the value silently, and the second must still hear the 2 that was
  // set.
  jack.AttackTimes.RegisterWithInitValue([&](int, BattleRole& owner) { owner.AttackTimes.SetValueWithoutEvent(0); });
  jack.AttackTimes.RegisterWithInitValue(tell);
  jack.AttackTimes.SetValue(0);
  jack.AttackTimes.SetValue(2);
  EXPECT_EQ(told, "Jack0 Jack2 ") << "though the first one has reset it";
  EXPECT_EQ(jack.AttackTimes.Value(), 0);

  int runs = 0;
  // The paused second doesn't count. Afterwards 3 seconds would have room for six runs at 0.5
  // seconds, but the limit of 2 ends it at 5 + 5 = 10.
  TimerCtrl<int> timer(5, [&](int data) { runs += data; }, 2, 0.5f);
  Battle::Current().Clock.Pause("test");
  field->Run(1);
  EXPECT_EQ(runs, 0);
  Battle::Current().Clock.Resume("test");
  field->Run(3);
  EXPECT_EQ(runs, 10);

  struct Thing : IDispose {
    void Dispose() override {}
  };
  auto first = std::make_unique<Thing>();
  // Ownership moves into the pool on the next line, so this pointer only serves to compare. What
  // was recycled first comes out first, and the second is left for ClearPool.
  const IDispose* kept = first.get();
  BattleObjectPool::RecycleObject("thing", std::move(first));
  BattleObjectPool::RecycleObject("thing", std::make_unique<Thing>());
  EXPECT_EQ(BattleObjectPool::GetObject("other"), nullptr);
  EXPECT_EQ(BattleObjectPool::GetObject("thing").get(), kept);
  BattleObjectPool::ClearPool("thing");
  EXPECT_EQ(BattleObjectPool::GetObject("thing"), nullptr);
}

TEST_F(SkillsTest, ARoleCastsWheneverItsBarIsFull) {
  auto& jack = Use(Shoot).Jack;
  jack.Skill().SetCoolTime(3);
  // 5000 makes the bar half as fast again, so 3 seconds become 3 / 1.5 = 2. After 1.9 seconds it
  // stands at 0.95, and the shots come at about 2, 4 and 6 seconds.
  jack.Data().Attrs.SetValue(AttrType::AttSpeedP, 5000);
  field->Run(1.9f);
  EXPECT_EQ(Shots(), 0);
  EXPECT_NEAR(jack.Skill().CoolTimePer(), 0.95f, 0.02f);
  field->Run(0.2f);
  EXPECT_EQ(Shots(), 1);
  EXPECT_EQ(jack.AttackTimes.Value(), 1);
  field->Run(4);
  EXPECT_EQ(Shots(), 3);

  // Silence only stops the cast, dizziness also the bar.
  jack.AddStateBit(RoleState::Silence, "test");
  field->Run(3);
  EXPECT_EQ(Shots(), 3);
  jack.CancelStateBit(RoleState::Silence, "test");
  field->Run(0.1f);
  EXPECT_EQ(Shots(), 4);
  jack.AddStateBit(RoleState::Dizziness, "test");
  field->Run(3);
  jack.CancelStateBit(RoleState::Dizziness, "test");
  // The bar had only begun again after the fourth shot and stood still through the dizziness.
  // These 1.5 seconds don't fill its 2, whereas a bar that had gone on would have cast at once.
  field->Run(1.5f);
  EXPECT_EQ(Shots(), 4);

  // An extra attack doesn't count.
  float spent = jack.Skill().CurSpendTime();
  int before = jack.AttackTimes.Value();
  Attack(true);
  EXPECT_EQ(Shots(), 5);
  EXPECT_EQ(jack.Skill().CurSpendTime(), spent);
  EXPECT_EQ(jack.AttackTimes.Value(), before);

  jack.Skill().SetFull();
  field->Run(0.1f);
  EXPECT_EQ(Shots(), 6);

  // Nobody is within reach, so the full bar waits.
  for (auto* enemy : {&field->Grunt, &field->Ogre}) field->Bury(*enemy);
  field->Run(5);
  EXPECT_EQ(Shots(), 6);
  field->Live(field->Grunt);
  field->Run(0.1f);
  EXPECT_EQ(Shots(), 7);
}

TEST_F(SkillsTest, ANewCastReplacesTheRestOfTheFormerOne) {
  Use(R"("Generate": {"$kind": "SkillGenerateNearest", "GenId": 1, "Times": 3, "Interval": 200}, )" + AtNearest);
  Attack();
  field->Run(0.1f);
  // The first cast has shot once and still has two shots to come. They are dropped, so the total
  // is 1 + 3 = 4 instead of 6, and as an extra attack this cast isn't counted.
  Attack(true);
  field->Run(1);
  EXPECT_EQ(Shots(), 4);
  EXPECT_EQ(field->Jack.AttackTimes.Value(), 1);
}

TEST_F(SkillsTest, ConditionsStandBeforeTheCast) {
  auto condition = [&](const std::string& deploy) { Use(R"("Deploy": {)" + deploy + "}, " + AtNearest + Direct); };
  condition(R"("$kind": "SkillDeployRoleChance", "Chance": 0)");
  for (int i = 0; i < 50; ++i) Attack();
  EXPECT_EQ(Shots(), 0);
  condition(R"("$kind": "SkillDeployRoleChance", "Chance": 30)");
  for (int i = 0; i < 1000; ++i) Attack();
  // The standard deviation for 1000 tries at 30 percent is about 14.5, so a margin of 60 hardly
  // ever fails by chance.
  EXPECT_NEAR(Shots(), 300, 60);

  condition(R"("$kind": "SkillDeployRoleHeroDistanceReq", "DistanceReq": 3)");
  field->Queen.Skill().DoDeploySkill(false);
  field->King.Skill().DoDeploySkill(false);
  EXPECT_EQ(field->Happened["Queen shoots 1"], 1);
  EXPECT_EQ(field->Happened["King shoots 1"], 0);

  condition(R"("$kind": "SkillDeployRoleHPReq", "HPReq": 25)");
  Attack();
  Attack();  // is already waiting
  auto lose = [&](int64_t hp) { field->Jack.Data().AddHP(-hp); };
  lose(100);
  lose(100);
  field->Jack.Data().AddHP(50);
  // The losses now add up to 250, which isn't enough yet, and 10 more is. Had the healing of 50
  // been taken off the sum, 260 would be 210 and nothing would be cast. A single shot then shows
  // that the second Attack added no second wait.
  lose(50);
  EXPECT_EQ(Shots(), 0);
  lose(10);
  EXPECT_EQ(Shots(), 1);
  field->Jack.SetPos({2, 3});
  lose(251);
  EXPECT_EQ(Shots(), 2);
  EXPECT_EQ(field->Shots.back().Cast.Pos, field->Jack.GetAttackPos()) << "not where he began to wait";
  condition(R"("$kind": "SkillDeployRoleHPReq", "HPReq": 25, "Once": true)");
  Attack();
  lose(251);
  lose(251);
  EXPECT_EQ(Shots(), 1);

  condition(R"("$kind": "SkillDeployRoleAttackTimeReq", "AttackTimeReq": 3, "SkillId": 2)");
  for (int i = 0; i < 4; ++i) Attack();
  // Three of the four attacks are used up by the condition, which leaves 1. Skill 2 follows only
  // after a delay of between 0.3 and 0.4 seconds.
  EXPECT_EQ(field->Jack.AttackTimes.Value(), 1);
  field->Run(0.3f);
  EXPECT_EQ(Shots(2), 0);
  field->Run(0.1f);
  EXPECT_EQ(Shots(2), 1);
}

TEST_F(SkillsTest, GeneratorsSayWhereShotsStartAndWhichWay) {
  // Jack attacks from -2,-8, with the Grunt at 0,0 and the Ogre at 0,6. Angles are in degrees from
  // the x axis: atan2(8, 2) is 76 and atan2(14, 2) is 82. In fire info 1 the offsets follow the
  // angle as 1 * cos and 2 * sin, so 90 degrees gives -2,-6. Where fire info 2 turns its offset of
  // 1 towards the Grunt, the start is -1.8,-7.0. Ranges of no width, or with equal ends, take the
  // chance out of the random kinds.
  struct {
    std::string kind, row, shots;
    int targets = 1;
  } cases[]{
      {"SkillGenerateNormal", "", "Grunt at 0.0,0.0, Ogre at 0.0,6.0", 2},
      {"SkillGenerateNormalOnSkillPos", "", "Grunt at -2.0,-8.0, Ogre at -2.0,-8.0", 2},
      {"SkillGenerateDirect", "", "at -2.0,-8.0"},
      {"SkillGenerateDirectReverse", "", "at -2.0,-8.0 to 180"},
      {"SkillGenerateBeads", "", "Jack at -2.0,-8.0"},
      {"SkillGenerateEnemyBeads", R"(, "BallCount": 4)",
       "Jack at -2.0,-8.0, Jack at -2.0,-8.0 to 90, Jack at -2.0,-8.0 to 180, Jack at -2.0,-8.0 to 270"},
      {"SkillGenerateNearest", R"(, "Times": 1)", "Grunt at -2.0,-8.0 to 76, Ogre at -2.0,-8.0 to 82", 2},
      {"SkillGenerateBullet", R"(, "Times": 1, "FireInfo": 1)", "at -1.0,-8.0, at -2.0,-6.0 to 90, at -3.0,-8.0 to 180",
       2},
      {"SkillGenerateBullet", R"(, "Times": 1, "FireInfo": 2)", "at -1.0,-8.0 to 76"},
      {"SkillGenerateBulletTwo", R"(, "Times": 1, "FireInfo": 2)", "at -1.8,-7.0 to 76"},
      {"SkillGenerateBulletPos", R"(, "Times": 1, "FireInfo": 2)", "at -1.8,-7.0 to 76"},
      {"SkillGenerateRandomRange", R"(, "Times": 1, "Width": 0, "Height": 0)", "at 0.0,0.0"},
      {"SkillGenerateRandomRangePer",
       R"(, "Times": 1, "XMinPer": 0.25, "XMaxPer": 0.25, "YMinPer": 0.5, "YMaxPer": 0.5, "Angle": 270)",
       "at -3.0,0.0 to 270"},
      {"SkillGenerateRandomAngle", R"(, "Times": 1, "AngleList": [90])", "at -2.0,-8.0 to 90"},
      {"SkillGenerateRandomAngle", R"(, "Times": 1)", ""},
      {"SkillGenerateRepeatSameTarget", R"(, "Times": 1)", "at 0.0,0.0"},
      {"SkillGenerateRepeatNewTarget", R"(, "Times": 1)", "Grunt at 0.0,0.0"},
      {"SkillGenerateDefault", "", ""},
  };
  for (const auto& now : cases) {
    SCOPED_TRACE(now.kind + now.row);
    Use(fmt::format(
        R"("Target": {{"Type": "NearestEnemys", "Value": {}}}, "Generate": {{"$kind": "{}", "GenId": 1{}}})",
        now.targets, now.kind, now.row));
    Attack();
    std::string shots;
    for (const auto& shot : field->Shots) {
      auto* target = static_cast<TestRole*>(shot.Cast.Target.Get());
      shots += (shots.empty() ? "" : ", ") + (target ? target->Name + " " : "") + "at " + field->At(shot.Cast.Pos);
      // An angle that rounds to 0 is left out of the text, so an expected shot without "to" also
      // asserts that angle.
      if (int angle = static_cast<int>(std::lround(shot.Cast.Angle))) shots += fmt::format(" to {}", angle);
    }
    EXPECT_EQ(shots, now.shots);
    EXPECT_EQ(field->Jack.AttackTimes.Value(), 1) << "the cast is over";
  }
}

TEST_F(SkillsTest, SomeShootAgainAndAgain) {
  auto repeat = [&](const std::string& kind, int times) {
    Use(fmt::format(R"({}, "Generate": {{"$kind": "{}", "GenId": 1, "Times": {}, "Interval": 450}})", AtNearest, kind,
                    times));
    Attack();
  };
  repeat("SkillGenerateRepeatSameTarget", 3);
  EXPECT_EQ(Shots(), 1);
  EXPECT_TRUE(field->Jack.Skill().Deploy()->IsDeploying());
  field->Grunt.SetPos({3, 3});
  // The shots come at 0, 0.45 and 0.9 seconds, so one second covers the three.
  field->Run(1);
  EXPECT_EQ(Shots(), 3);
  EXPECT_EQ(field->Shots.back().Cast.Pos, Vector2(0, 0)) << "where the first one went";
  EXPECT_EQ(field->Jack.AttackTimes.Value(), 1);
  field->Run(2);
  EXPECT_EQ(Shots(), 3);

  repeat("SkillGenerateNearest", -1);
  EXPECT_EQ(Shots(), 0) << "the first one after an interval";
  // 4.6 / 0.45 is 10.2, hence ten shots. Counting each wait from the frame that ended the last one
  // would add a delay every time and fall behind.
  field->Run(4.6f);
  EXPECT_EQ(Shots(), 10) << "in step, though no frame ends with the interval";
  field->Bury(field->Jack);
  field->Run(1);
  EXPECT_EQ(Shots(), 10);

  // What a dying role casts continues without him.
  Use(AtNearest + Direct,
      R"(, {"ID": 5, )" + AtNearest +
          R"(, "Generate": {"$kind": "SkillGenerateNearest", "GenId": 1, "Times": 3, "Interval": 100}})");
  field->Jack.RealOverEvent.Add([&] { field->Skills.DeploySkill(field->Jack, 5); });
  field->Hit(field->Grunt, field->Jack, 5000);
  field->Run(1);
  // Shots are recorded under the caster's name or as somebody's once he is gone. How many fall on
  // either side doesn't matter, only that the sum is 3.
  EXPECT_EQ(Shots() + field->Happened["somebody shoots 1"], 3);
  EXPECT_EQ(field->Shots.back().Cast.Pos, field->Jack.Place);
  EXPECT_EQ(field->Shots.back().Cast.Target, &field->Grunt);
}

TEST_F(SkillsTest, ImpactsComeWithEachCastAndGoWithTheSkill) {
  std::string friends = R"("Target": {"Type": "FriendsExceptSelf"}, "Impacts": [3], "ImpactLogic": )";
  Use(friends + R"("SkillImpactBase", "ImpactType": "AddUpdate")");
  for (int i = 0; i < 3; ++i) Attack();
  EXPECT_EQ(Crit(field->Queen), 15);
  EXPECT_EQ(Crit(field->Jack), 0);
  field->Jack.Skill().Forget();
  EXPECT_EQ(Crit(field->Queen), 0);

  // Each target has its own stacks, even one who joins later.
  Use(friends + R"("SkillImpactEach", "ImpactType": "AddUpdate")");
  Attack();
  // He joins between the two casts, so he gets one stack of 5 where the others have two.
  auto& ten = field->Hero("Ten", Cfg::HeroAttrType::Hearts, Cfg::HeroJobType::Number10, 4);
  Attack();
  EXPECT_EQ(std::tuple(Crit(field->Queen), Crit(field->King), Crit(ten)), std::tuple(10, 10, 5));
  field->Jack.Skill().Forget();
  EXPECT_EQ(Crit(field->Queen) + Crit(ten), 0);

  // Targets are chosen at the cast, not when the skill is prepared.
  Use(R"("Target": {"Type": "NearestEnemys"}, "Impacts": [3], "ImpactLogic": "SkillImpactBase")");
  field->Bury(field->Grunt);
  Attack();
  EXPECT_EQ(Crit(field->Ogre), 5);

  // A curse goes before the others of those that let it.
  for (auto [logic, crit] : {std::pair{"SkillImpactExtra", 75}, {"SkillImpactBase", 5}}) {
    Use(AtNearest);
    Use(friends + '"' + logic + '"');
    field->Jack.Skill().Forget();
    // Set between Forget and Begin, so that the skill begun anew meets the curse. Impact 4 adds 70
    // to the 5 of impact 3, while SkillImpactBase leaves it out.
    field->Table.HeroSide.CurseExtraImpactID = 4;
    field->Jack.Skill().Begin(0);
    Attack();
    EXPECT_EQ(Crit(field->Queen), crit);
  }
}

TEST_F(SkillsTest, WhatLastsHasTheMiddleOfTheFieldForItsPlace) {
  Use(AtNearest);
  field->Skills.DeployPASkillByList(&field->Jack, {2}, true);
  ASSERT_EQ(field->Shots.size(), 1);
  // The same kind of generator starts at -2,-8 when Jack casts it as an attack.
  EXPECT_EQ(field->Shots[0].Cast.Pos, Vector2());
}

TEST_F(SkillsTest, OneLeadsToAnotherButNotInACircle) {
  Use(R"("NextSkillID": 2)" + Direct);
  Attack();
  Attack();
  // Tens count skill 1 and units count skill 2: 22 means that the second followed both times, and
  // 21 below that it followed once.
  EXPECT_EQ(Shots(1) * 10 + Shots(2), 22);
  Use(R"("NextSkillID": 2, "NextSkillType": "RightNowOnce")" + Direct);
  Attack();
  Attack();
  EXPECT_EQ(Shots(1) * 10 + Shots(2), 21);

  field.reset();
  field.emplace(Rows{{"battleskill", R"([
        {"ID": 1, "Target": {"Type": "Friends"}, "Impacts": [1], "ImpactLogic": "SkillImpactBase"},
        {"ID": 2, "Deploy": {"$kind": "SkillDeployRoleHPReq", "HPReq": 0}, "Target": {"Type": "Self"}, "Impacts": [2],
         "ImpactLogic": "SkillImpactBase"}])"},
                     {"skillimpact", R"([{"ID": 1, "LogicName": "ImpactDeploySkill", "Params": [1]},
                          {"ID": 2, "LogicName": "ImpactDamage", "Params": [1]}])"}});
  field->Enter();
  Attack();  // says so, and ends
  field->Skills.DeploySkill(field->Jack, 2);
  // Skill 2 waits for a loss and answers it with damage to Jack himself, which is a loss again.
  // The test is that this call returns and leaves him alive.
  field->Jack.Data().AddHP(-1);  // whatever is lost makes him lose more
  EXPECT_TRUE(field->Jack.IsAlive());
  field->Table.IsBattle = false;
  EXPECT_FALSE(field->Skills.DeploySkill(field->Jack, 1));
  field->Table.IsBattle = true;
  EXPECT_FALSE(field->Skills.DeploySkill(field->Jack, 99));
}

TEST_F(SkillsTest, TheyAreSeenAndHeard) {
  Use(R"("SoundType": "Deploy", "SoundEff": "Bow", "SoundDelay": 0.2)");
  field->Skills.DeploySkill(field->Jack, 1);  // nobody keeps it
  EXPECT_EQ(field->Happened["sound Bow"], 0);
  field->Run(0.3f);
  EXPECT_EQ(field->Happened["sound Bow"], 1);

  Use(R"("SoundType": "Repeat", "SoundEff": "Beam", "SkillEffect": {"$kind": "SkillEffect", "LogicName": "SkillEffectCaster", "SkeletonRes": "Ring", "Loop": true})");
  field->Skills.DeploySkill(field->Jack, 1);
  // The "stays" counts go down again when something ends, so 2 is one sound and one effect still
  // there, and 0 means that both are gone.
  EXPECT_EQ(field->Happened["sound Beam stays"] + field->Happened["effect Ring stays"], 2);
  field->Bury(field->Jack);
  EXPECT_EQ(field->Happened["sound Beam stays"] + field->Happened["effect Ring stays"], 0);
  field->Live(field->Jack);
  field->Jack.Skill().DoDeploySkill(false);
  EXPECT_EQ(field->Happened["sound Beam stays"] + field->Happened["effect Ring stays"], 2);
  field->Jack.Skill().End();
  EXPECT_EQ(field->Happened["sound Beam stays"] + field->Happened["effect Ring stays"], 0);
}

TEST_F(SkillsTest, TargetsAreFoundByTheirKind) {
  Use(AtNearest);
  // These lines make the answers below unambiguous: the King has the least health, the Queen alone
  // has the bond, the King's suits let him match HeroByAttr beside her, and the Ogre's reach makes
  // him the remote one.
  field->Jack.Data().SetHP(500);
  field->King.Data().SetHP(300);
  field->Queen.Bonds = {Cfg::HeroBondType::Q};
  field->King.AllSuits = true;
  field->Ogre.Enemy.AttackDistance = 100;
  using enum Cfg::SkillTarget;
  struct {
    Cfg::SkillTarget kind;
    int value;
    std::string names;
  } cases[]{
      {Invalid, 1, ""},
      {Self, 0, "Jack"},
      {Friends, 0, "Jack Queen King"},
      {FriendsExceptSelf, 0, "Queen King"},
      {HeroByOrder, 2, "Queen"},
      {HeroByOrder, 4, ""},
      {LowestHPFriend, 0, "King"},
      {NearestEnemys, 0, "Grunt"},
      {NearestEnemys, 5, "Grunt Ogre"},
      {AllEnemy, 0, "Grunt Ogre"},
      {HeroByFetter, 12, "Queen"},
      {HeroByCareerIDAndRandomOne, 12, "Queen"},
      {FriendsByRadius, 3, "Queen"},
      {FriendsByRadius, 2, ""},
      {Wall, 0, "Wall"},
      {HeroByJob, 13, "King"},
      {HeroByAttr, 1, "Queen King"},
      {NearestEnemysBossFirst, 1, "Ogre"},
      {NearestEnemysRemoteFirst, 1, "Ogre"},
      {AnimTargetEnemys, 1, "Grunt"},
      {AnimDamageAttacker, 0, ""},
  };
  auto names = [&](Cfg::SkillTarget kind, int value, const SkillSheet& sheet) {
    std::string text;
    for (const auto& role : SkillFindTarget::GetTarget(kind, sheet, &field->Jack, value))
      text += (text.empty() ? "" : " ") + static_cast<TestRole&>(*role).Name;
    return text;
  };
  for (const auto& now : cases) EXPECT_EQ(names(now.kind, now.value, nullptr), now.names) << static_cast<int>(now.kind);
  // Who is drawn is left to chance, so only the number is checked. It is cut to those present: 9
  // gives 3 friends or 2 enemies.
  for (auto kind : {RandomCountFriends, RandomCountEnemys})
    for (int count : {0, 1, 2, 9})
      EXPECT_EQ(SkillFindTarget::GetTarget(kind, nullptr, &field->Jack, count).size(),
                std::min(count, kind == RandomCountFriends ? 3 : 2));

  // One extra target on top of the value 1 makes two, so the Ogre is found as well.
  field->Jack.GetMainSkillAttrData()->Attrs.SetValue(AttrType::AddTargetNum, 1);
  EXPECT_EQ(names(NearestEnemys, 1, field->Jack.GetSkillAttrData(0)), "Grunt Ogre");

  std::string attacker;
  // The attacker is known only while a hit is being worked out, so the search has to run inside
  // the event. Outside it the table above expects nobody.
  field->Jack.FinalCalcHurtEvent.Add([&](auto&) { attacker = names(AnimDamageAttacker, 0, nullptr); });
  field->Hit(field->Ogre, field->Jack, 1);
  EXPECT_EQ(attacker, "Ogre");
}

TEST_F(SkillsTest, WhatTheyNeedIsLoadedAndMadeBefore) {
  field.reset();
  field.emplace(Rows{
      {"battleskill",
       R"([{"ID": 1, "NextSkillID": 2, "Impacts": [1], "SoundEff": "Bow", "Target": {"Type": "NearestEnemys", "Value": 2},
            "Generate": {"$kind": "SkillGenerateNearest", "GenId": 1, "Times": 1}},
           {"ID": 2, "Deploy": {"$kind": "SkillDeployRoleAttackTimeReq", "SkillId": 3}},
           {"ID": 3, "Impacts": [2], "Generate": {"$kind": "SkillGenerateBullet", "GenId": 1, "Times": 1, "FireInfo": 1}}])"},
      {"skillimpact", R"([{"ID": 1, "LogicName": "ImpactAddBuff", "Params": [1], "NextImpactID": 3},
                          {"ID": 2, "LogicName": "ImpactDeploySkill", "Params": [1]},
                          {"ID": 3, "LogicName": "ImpactCallEnemy", "Params": [6]}])"},
      {"skillbuff", R"([{"ID": 1, "LoopFXName": "Flames", "Impacts": [2]}])"},
      {"skillgenerateobject", R"([{"ID": 1, "Res": "Arrow", "PreMulti": 3}])"},
      {"fireinfo", R"([{"ID": 1, "Num": 5}])"}});
  field->Skills.InitData(field->Table);
  // The rows form a circle, as skill 1 leads to 2, 2 to 3, and impact 2 of skill 3 back to 1.
  // Loading must end all the same, and the second round for the same owner must add nothing. Shot
  // 1 counts twice because skills 1 and 3 both use it.
  for (int i = 0; i < 2; ++i) field->Skills.AddPreLoadRes(1, "Jack", 0);
  std::map<std::string, int64_t> once{
      {"'Bow' is loaded", 1}, {"'Flames' is loaded", 1}, {"enemy 6 is loaded", 1}, {"shot 1 is loaded", 2}};
  EXPECT_EQ(field->Happened, once);

  field->Skills.PreCreate();
  // Spawning one object gives access to its parent, whose children are the pool's objects. It is
  // put back at once, so that counting doesn't use it up.
  auto made = [&](const char* name) {
    auto& pools = Kestrel::ObjectPool::ObjectPoolManager::Instance();
    auto& one = pools.Spawn(*field->Table.Resources->GetObjectFromCached(name));
    pools.Recycle(one);
    return one.Parent()->Children().size();
  };
  // PreMulti 3 is multiplied by the 2 targets of skill 1 and by the 5 bullets of skill 3, which
  // makes 6 + 15 = 21.
  EXPECT_EQ(made("Arrow"), 3 * 2 + 3 * 5);
  // A single one would prove nothing, since it could be the one spawned for the count.
  EXPECT_GT(made("Flames"), 1);
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
