/*
 * Proves for every impact that it does what its case says, by playing the same battle with and
 * without it and comparing the two. AllRows turns the table of cases into config rows, Play takes
 * one case through one battle and records it with See, and Difference turns two records into a
 * text that must equal the one in the case. After the first record the impact is ended in one of
 * three ways and the deeds are repeated, which shows whether it is really gone. At the end the
 * table is held against the list of impacts, so a new impact needs a case.
 */
#include <gmock/gmock.h>

#include <set>

#include "Field.h"
#include "config/battle/ImpactNames.h"
#include "game/core/GameArchitecture.h"

namespace Game::Runtime::System::Battle {
namespace {

using Act = void (*)(Field&);
// Stands for a step that a case doesn't need, so that Play can call both steps without asking for
// null.
void Nothing(Field&) {}

// --- What happens before the impact
void Flush(Field& field) { field.Queen.Hero.Attr = field.King.Hero.Attr = field.Jack.Hero.Attr; }
// The bond holds heroes 1 and 2, Queen and King: ImpactHeroFetterLevelAddPro with "2, 2" raises
// those two and not Jack, with "2, 3" nobody. It is the one bond there is, so a limit of 1 is met
// and a limit of 0 is not.
void Bond(Field& field) { field.ActiveBonds = {{&field.Pair, 2, {1, 2}}}; }
// Six heroes make the team full. These three aren't in Field::All, so the cases name just Jack,
// King and Queen. They must be gone with the battle, as a later case needs a team that isn't full.
void FullTeam(Field& field) {
  for (const char* name : {"Ace", "Ten", "Nine"}) field.Add(name, RoleKind::Hero, {4, -8});
}
// Makes room for healing, and makes King the lowest, so that healing the lowest hero can be told
// from healing Jack. 1000 of 10000 then gives 100 of the 1000 HP.
void Wounds(Field& field) {
  field.Jack.Data().SetHP(500);
  field.King.Data().SetHP(300);
}
// Buff 5 is of category 12, the last number in the cases that look for a marked enemy.
void Marks(Field& field) { field.Grunt.Buffs().AddBuff(5, nullptr, nullptr); }
// The same buff on Jack, for the impacts that use it up or take it off.
void Shield(Field& field) { field.Jack.Buffs().AddBuff(5, nullptr, nullptr); }
// The cases with this step have a chance of 0 and still expect the cast, so this attribute alone
// brings it about.
void LuckyCasts(Field& field) { field.Jack.Data().Attrs.SetValue(AttrType::MoreDeployOneP, 10000); }

// --- What happens after it
void Wait(Field& field) { field.Run(1); }
// One attack, and 0.6 s for what follows from it.
void JackAttacks(Field& field) {
  field.Jack.Skill().DoDeploySkill(false);
  field.Run(0.6f);
}
// Enough for an impact that waits for the third attack: ImpactAddAttackAgain with 3 gives one more
// shot of skill 1.
void JackAttacksThrice(Field& field) {
  for (int i = 0; i < 3; ++i) JackAttacks(field);
}
void JackHits(Field& field) { field.Hit(field.Jack, field.Grunt); }
// One common enemy of wave 1 and one boss of wave 9, both at full HP, so a case shows which of
// them an impact picks: with 50, the 100 of a hit become 150 and that enemy has 50 HP less.
void JackHitsBoth(Field& field) {
  JackHits(field);
  field.Hit(field.Jack, field.Ogre);
}
// ImpactRoleRegisterBeHitEventRebound with 50 sends back half of these 300, so both enemies lose
// 150.
void JackIsHit(Field& field) {
  field.Hit(field.Grunt, field.Jack, 300);
  field.Run(0.5f);
}
// Takes 900 and leaves Jack 100 HP, a tenth. That is below the 40 percent of one case but not
// below the 10 percent of the other. For ImpactSubHPConditionAddPro the 90 percent lost hold 40
// percent twice, hence 2 * 50 = 100.
void JackIsHitHard(Field& field) {
  for (int i = 0; i < 3; ++i) JackIsHit(field);
}
void JackKills(Field& field) { field.Hit(field.Jack, field.Grunt, 5000); }
// Two kills, yet the cases with this step expect the gain of one: 30 HP for "30", and 50 HP, 5
// percent of 1000, for "500, 1".
void JackKillsBoth(Field& field) {
  JackKills(field);
  field.Hit(field.Jack, field.Ogre, 5000);
}
// Jack falls in the plain battle as well, so his death cancels out; an impact that prevents it
// shows as "Jack dies -1".
void JackFalls(Field& field) { field.Hit(field.Grunt, field.Jack, 5000); }
// Raises the event by hand, as no ghost takes part in these battles.
void AGhostGoes(Field& field) { field.Table.HeroSide.GhostDisappearEvent(field.Jack); }

// Pieces of a skill's row, put in after a comma; ByTicks brings its own comma, as it follows a
// target. The nearest enemy is Grunt. AllEnemy finds Grunt and Ogre, so ImpactTargetCountAddPro
// gives 2 * 50 = 100.
const std::string Self = R"("Target": {"Type": "Self"})", Friends = R"("Target": {"Type": "Friends"})",
                  Nearest = R"("Target": {"Type": "NearestEnemys", "Value": 1})",
                  Enemies = R"("Target": {"Type": "AllEnemy"})", ByTicks = R"(, "ImpactType": "AddUpdate")";
// Like Crit and Lasting, it starts with a comma, since it is joined to a row that already has its
// name. An impact without numbers leaves it out, and the row still closes well.
std::string Params(const std::string& numbers) { return R"(, "Params": [)" + numbers + "]"; }
std::string Crit(int value) { return fmt::format(R"(, "AddAttr": {{"Type": "CritRate", "Value": {}}})", value); }
std::string Lasting(int value) { return fmt::format(R"(, "AddAttr": {{"Type": "DurationP", "Value": {}}})", value); }

// One impact in one situation. Its place in the table gives the ids of its skill and its impact,
// so cases can be added or moved freely.
struct Case {
  std::string Name, Row;
  std::string Skill;  // the rest of the row of Jack's skill with this impact
  std::string Does;   // what only happens with it
  // Before comes first in the battle, though second here. Plain function pointers: what they
  // change must be reached through the Field.
  Act Then = Nothing, Before = Nothing;
  // If this isn't empty, the check with the bearer's death is left out, but the next battle must
  // still begin without a trace.
  std::string Stays = "";  // what remains once it has been taken back
};

// The texts must match Difference to the letter: changes in the byte order of their names,
// capitals before small letters, with a sign and without zeros. So "Grunt's HP -150" stands before
// "effect BattleFX_shouji1 +1". An empty text claims that the impact does nothing there, which is
// how a condition is tested from its other side. An impact may have several cases.
const std::vector<Case> Cases{
    // Attributes
    {"ImpactAddPro", Crit(50), Self, "Jack.CritRate +50"},
    {"ImpactSkillAddPro", Lasting(50), Friends,
     "Jack's skill.DurationP +50, King's skill.DurationP +50, Queen's skill.DurationP +50"},
    {"ImpactCasterAddPro", Crit(50), Nearest, "Jack.CritRate +50"},
    {"ImpactCasterSkillAddPro", Lasting(50), Nearest, "Jack's skill.DurationP +50"},
    {"ImpactCasterSkillAddProRating", Lasting(50) + Params("10000"), Self, "Jack's skill.DurationP +50", JackAttacks},
    {"ImpactAllEnemyAddPro", Crit(50), Self, "all enemies.CritRate +50"},
    {"ImpactAllHeroAddPro", Crit(50), Self, "Jack.CritRate +50, King.CritRate +50, Queen.CritRate +50"},
    {"ImpactHeroAttrFlushAddPro", Crit(50), Self, ""},
    {"ImpactHeroAttrFlushAddPro", Crit(50), Self, "Jack.CritRate +50, King.CritRate +50, Queen.CritRate +50", Nothing,
     Flush},
    {"ImpactHeroAttrIncludeAddPro", Crit(50) + Params("0, 2"), Self,
     "Jack.CritRate +50, King.CritRate +50, Queen.CritRate +50"},
    {"ImpactHeroAttrIncludeAddPro", Crit(50) + Params("0, 3"), Self, ""},
    {"ImpactHeroFetterLevelAddPro", Crit(50) + Params("2, 2"), Self, "King.CritRate +50, Queen.CritRate +50", Nothing,
     Bond},
    {"ImpactHeroFetterLevelAddPro", Crit(50) + Params("2, 3"), Self, "", Nothing, Bond},
    {"ImpactHeroFetterNumAddPro", Crit(50), Self, "Jack.CritRate +50, King.CritRate +50, Queen.CritRate +50", Nothing,
     Bond},
    {"ImpactHeroFetterNumLteAddPro", Crit(50) + Params("1"), Self,
     "Jack.CritRate +50, King.CritRate +50, Queen.CritRate +50", Nothing, Bond},
    {"ImpactHeroFetterNumLteAddPro", Crit(50) + Params("0"), Self, "", Nothing, Bond},
    {"ImpactHeroOrderAddPro", Crit(50) + Params("2, 5"), Self, "Queen.CritRate +50"},
    {"ImpactHeroTeamFullAddPro", Crit(50), Self, ""},
    {"ImpactHeroTeamFullAddPro", Crit(50), Self, "Jack.CritRate +50, King.CritRate +50, Queen.CritRate +50", Nothing,
     FullTeam},
    {"ImpactCommanderTeamNotFullAddPro", Crit(50), Self, "Commander.CritRate +50"},
    {"ImpactCommanderTeamNotFullAddPro", Crit(50), Self, "", Nothing, FullTeam},
    {"ImpactTargetCountAddPro", Crit(50), Enemies, "Jack.CritRate +100, King.CritRate +100, Queen.CritRate +100"},
    {"ImpactRandomTargetAddPro", Crit(50) + Params("5"), Friends,
     "Jack.CritRate +50, King.CritRate +50, Queen.CritRate +50"},
    {"ImpactRandomTargetAddPro", Crit(50) + Params("0"), Friends, ""},
    {"ImpactMaxHPPerAddPro", Crit(50) + Params("5"), Self, "Jack.CritRate +50"},
    {"ImpactHPLowConditionAddPro", Crit(50) + Params("40"), Self,
     "Jack.CritRate +50, King.CritRate +50, Queen.CritRate +50", JackIsHitHard},
    {"ImpactHPLowConditionAddPro", Crit(50) + Params("10"), Self, "", JackIsHitHard},
    {"ImpactSubHPConditionAddPro", Crit(50) + Params("40"), Self, "Jack.CritRate +100", JackIsHitHard},
    {"ImpactRegisterDeploySkillAndAddTargetNum", Params("1"), Self, "Jack.AddTargetNum +10", JackAttacks},
    {"ImpactAllEnemyAddHeroAttrIncrease", Params("1, 300"), Self, "all enemies.HeartsIncreaseP +300"},
    {"ImpactAllEnemyAddCommanderAttrIncrease", Params("1, 300"), Self, "all enemies.CommanderHeartsIncreaseP +300"},
    {"ImpactAllEnemyAddHeroJobTypeIncrease", Params("12, 300"), Self, "all enemies.QIncreaseP +300"},
    {"ImpactAllEnemyAddHeroJobIncrease", Params("1, 300"), Self,
     "all enemies.AIncreaseP +300, all enemies.JIncreaseP +300, all enemies.KIncreaseP +300, all enemies.N3IncreaseP "
     "+300, all enemies.N5IncreaseP +300, all enemies.N7IncreaseP +300, all enemies.N9IncreaseP +300"},

    // Numbers
    {"ImpactAddMissileAddHurtPer", Params("20"), Self, "missiles +20"},
    {"ImpactAddMissileAddHurtPer", Params("20"), Nearest, ""},  // it does nothing for enemies
    {"ImpactAddLaserAddHZ", Params("5000"), Self, "lasers +50"},
    {"ImpactSetSkillBuffImpact", Params("3"), Self, "Jack's skill adds to buffs +4"},
    {"ImpactSetSkillDamageImpact", Params("3"), Self, "Jack's skill adds to hits +4"},
    {"ImpactCurseAddExtraImpactID", Params("3"), Self, "curse +4", Nothing, Nothing, "curse +4"},
    {"ImpactShunZi", Params("1"), Self, "bonds take fewer cards +1"},
    {"ImpactChangeFetterSkill", Params("1, 7, 8"), Self, "the bond's skill +7"},
    {"ImpactAddHeroWeight", Params("1, 30"), Self, "weight of suit 1 +30"},

    // States and buffs
    {"ImpactAddState", Params("2"), Self, "Jack's state 2 +1"},
    {"ImpactAddStateAvoidDie", Params("16"), Self, "Jack's HP -999, Jack's state 16 +1"},
    {"ImpactAddStateAvoidDie", Params("16"), Self, "Jack dies -1", JackFalls},
    {"ImpactAddStateDizziness", Params("4"), Nearest, "Grunt stands still +1, Grunt's state 4 +1"},
    {"ImpactAddStateStone", Params("4"), Nearest, "Grunt stands still +1, Grunt's state 4 +1"},
    {"ImpactAddStateDieSkill", Params("8, 2, 0, 100"), Nearest, "Jack shoots 2 +1", JackKills},
    {"ImpactAddBuff", Params("4"), Self, "Jack's buff 4 +1"},
    {"ImpactAddBuffAndDoNotRemove", Params("4"), Self, "Jack's buff 4 +1", Nothing, Nothing, "Jack's buff 4 +1"},

    // Deeds
    {"ImpactAddHPPer", Params("1000"), Self, "Jack's HP +100", Nothing, Wounds},
    {"ImpactAddHPPerLowestHero", Params("1000"), Self, "King's HP +100", Nothing, Wounds},
    {"ImpactDamage", Params("150"), Nearest, "Grunt's HP -150, effect BattleFX_shouji1 +1"},
    {"ImpactJustDamage", Params("150"), Nearest, "Grunt's HP -150, effect BattleFX_shouji1 +1"},
    {"ImpactKillSelf", "", Self, "Jack dies +1"},
    {"ImpactKillMonsterRating", Params("10000"), Nearest + ByTicks, "Grunt dies +1"},
    {"ImpactDeploySkill", Params("2"), Friends, "Jack shoots 2 +1, King shoots 2 +1, Queen shoots 2 +1"},
    {"ImpactBuffDeploySkill", Params("2"), Self + ByTicks, "Jack shoots 2 +1"},
    {"ImpactDeploySkillOnHitPos", Params("2"), Nearest, "Jack shoots 2 +1"},
    {"ImpactDeploySkillOnHitPosRating", Params("10000, 2"), Nearest, "Jack shoots 2 +1"},
    {"ImpactDeploySkillOnHitPosRating", Params("50, 2"), Nearest, ""},
    {"ImpactCallEnemy", Params("6, 2, 50, 50, 50, 50"), Self, "6 is called to 0.0,0.0 +2"},
    {"ImpactCallEnemyAbsolutePos", Params("6, 2, 25, 50, 75, 50"), Self,
     "6 is called to -3.0,0.0 +1, 6 is called to 3.0,0.0 +1"},
    {"ImpactCallEnemyAbsolutePos", Params("6, 2, 25, 50"), Self, ""},
    {"ImpactChangeToSheep", Params("6"), Enemies, "Grunt dies +1, Sheep comes +1"},
    {"ImpactPhysPush", Params("100, 5"), Nearest, "Grunt is pushed by 5 +1"},
    {"ImpactHeadButting", "", Nearest, "Grunt charges after 1 s by 20 +1"},
    {"ImpactFlashMove", Params("100, -900, 500"), Nearest,
     "Grunt is away +1, Grunt is back at 1.0,-6.5 +1, effect BattleFX_M_zuandi +2", Wait},
    {"ImpactChanceRunImpact", Params("100, 3"), Friends, "Jack.CritRate +5, King.CritRate +5, Queen.CritRate +5",
     Nothing, Nothing, "Jack.CritRate +5, King.CritRate +5, Queen.CritRate +5"},
    {"ImpactChanceRunImpact", Params("0, 3"), Friends, ""},

    // Answers
    {"ImpactRoleRegisterSkillEvent", Params("10000, 2"), Self, "Jack shoots 2 +1", JackAttacks},
    {"ImpactRoleRegisterBeHitEvent", Params("10000, 2"), Self, "Jack shoots 2 +1", JackIsHit},
    {"ImpactRoleRegisterOverEvent", Params("10000, 2"), Self, "Jack shoots 2 +1", JackFalls},
    {"ImpactRoleRegisterHitEvent", Params("10000, 3"), Self, "Grunt.CritRate +5", JackHits, Nothing,
     "Grunt.CritRate +5"},
    {"ImpactRoleRegisterHitEventNearby", Params("100, 3, 2"), Self, "Grunt.CritRate +5", JackHits, Nothing,
     "Grunt.CritRate +5"},
    {"ImpactRoleRegisterHitEventNearby", Params("100, 3, 0"), Self, "", JackHits},
    {"ImpactRoleRegisterHitDeploySkillEvent", Params("10000, 2"), Self, "Jack shoots 2 +1", JackHits},
    {"ImpactRoleRegisterHitBuffDeploySkillEvent", Params("100, 2, 12"), Self, "", JackHits},
    {"ImpactRoleRegisterHitBuffDeploySkillEvent", Params("100, 2, 12"), Self, "Jack shoots 2 +1", JackHits, Marks},
    {"ImpactRoleRegisterKillEvent", Params("10000, 2"), Self, "Jack shoots 2 +1", JackKills},
    {"ImpactRoleRegisterKillBuffEvent", Params("100, 2, 12"), Self, "Jack shoots 2 +1", JackKills, Marks},
    {"ImpactRoleRegisterKillDeploySkillOnHitPosEvent", Params("100, 2"), Self, "Jack shoots 2 +1", JackKills},
    {"ImpactRoleRegisterBeHitEventRebound", Params("50"), Friends,
     "Grunt's HP -150, Ogre's HP -150, effect BattleFX_shouji1 +2", JackIsHit},
    {"ImpactAddAttackAgain", Params("3"), Self, "Jack shoots 1 +1", JackAttacksThrice},
    {"ImpactAttackAddBuff", Params("4, 4"), Self, "Jack's buff 4 +3", JackAttacksThrice, Nothing, "Jack's buff 4 +3"},
    {"ImpactAttackAddBuff", Params("4, 3"), Self, "Jack's buff 4 +1", JackAttacksThrice, Nothing, "Jack's buff 4 +1"},
    {"ImpactAttackRemoveBuff", Params("5"), Self, "Jack's buff 5 -1", JackAttacks, Shield, "Jack's buff 5 -1"},
    {"ImpactAttackChanceDeploySkill", Params("0, 2"), Self, "Jack shoots 2 +1", JackAttacks, LuckyCasts},
    {"ImpactAttackChanceDeploySelfSkillAndBuff", Params("0, 4"), Self, "Jack shoots 1 +1, Jack's buff 4 +1",
     JackAttacks, LuckyCasts, "Jack's buff 4 +1"},
    {"ImpactAttackDeploySkillOnceAndRemove", Params("2, 3"), Self, "Jack shoots 2 +1", JackAttacksThrice},
    {"ImpactRoleDieEvent", Params("100"), Self, "Jack dies -1, effect BattleFX_revive +1", JackFalls},
    {"ImpactRegisterEnemyDeadAddHP", Params("30"), Self, "Jack's HP +30", JackKillsBoth, Wounds},
    {"ImpactRegisterEnemyDeadAddHPPer", Params("500, 1"), Self, "Jack's HP +50", JackKillsBoth, Wounds},
    {"ImpactGhostRegisterDisappearEvent", Params("10000, 2"), Self, "Jack shoots 2 +1", AGhostGoes},

    // What hits are worth
    {"ImpactBossExtraDamage", Params("50"), Self, "Ogre's HP -50", JackHitsBoth},
    {"ImpactExtraBeDamage", Params("50"), Self, "Grunt's HP -50, Ogre's HP -50", JackHitsBoth},
    {"ImpactOverHPPerExtraDamage", Params("95, 50"), Self, "Grunt's HP -50, Ogre's HP -50", JackHitsBoth},
    {"ImpactWaveExtraDamage", Params("3, 50"), Self, "Grunt's HP -50", JackHitsBoth},
    {"ImpactDamageSwitchToRecover", Params("0"), Nearest,
     "Grunt's HP +100, effect BattleFX_huifu +1, effect BattleFX_shouji1 -1", JackHits},
    {"ImpactPercentShield", Params("40"), Self, "Jack's HP +400, Jack's buff 5 -1", JackIsHitHard, Shield,
     "Jack's buff 5 -1"},
    {"ImpactPercentShield", Params("30"), Self, "Jack's HP +300", JackIsHitHard, Shield},

    {"ImpactAbsorbItem", Params("4"), Self, "things within 5 are pulled +30", Wait},
};

/// Plays the same battle with and without an impact: the difference is its effect.
class ImpactsTest : public testing::Test {
 protected:
  static Rows AllRows() {
    // Skill 1 is Jack's attack, 2 the shot that impacts bring about, and impact 3 the one that
    // other impacts hand on. Both lists stay open here; the loop adds to them and the brackets are
    // closed at the end.
    std::string skills = R"([
      {"ID": 1, "Deploy": {"$kind": "SkillDeployRole"}, "Target": {"Type": "NearestEnemys", "Value": 1},
       "Generate": {"$kind": "SkillGenerateNearest", "GenId": 1, "Times": 1}},
      {"ID": 2, "Generate": {"$kind": "SkillGenerateDirect", "GenId": 2}})",
                impacts = R"([{"ID": 3, "LogicName": "ImpactAddPro", "AddAttr": {"Type": "CritRate", "Value": 5}})";
    // Case i becomes skill 100 + i with impact 100 + i. Play counts on the same sum, and the fixed
    // rows have to stay below 100.
    for (size_t i = 0; i < Cases.size(); ++i) {
      skills += fmt::format(R"(, {{"ID": {0}, "Impacts": [{0}], "ImpactLogic": "SkillImpactBase", {1}}})", 100 + i,
                            Cases[i].Skill);
      impacts += fmt::format(R"(, {{"ID": {}, "LogicName": "{}"{}}})", 100 + i, Cases[i].Name, Cases[i].Row);
    }
    return {{"battleskill", skills + "]"},
            {"skillimpact", impacts + "]"},
            {"skillgenerateobject", R"([{"ID": 1}, {"ID": 2}])"},
            {"enemy", R"([{"ID": 6, "Name": "Sheep"}])"},
            {"skillbuff", R"([{"ID": 4, "EffectTime": -1, "CanOverlap": true, "StackNum": 9},
                              {"ID": 5, "EffectTime": -1, "Category": 12}])"}};
  }

  using Ending = void (*)(Field&);
  // The plain way to end an impact: its skills are removed while the battle goes on.
  static void Taken(Field& field) { field.Skills.RemovePASkillList(); }
  // The skills are removed after Jack, who bears the impact, and Grunt, a frequent target, have
  // died and come back. What went with the old life must not be taken from the new one a second
  // time. The case may have killed either of them already, hence the question before Bury.
  static void Died(Field& field) {
    for (auto* role : {&field.Jack, &field.Grunt})
      if (role->IsAlive()) field.Bury(*role);
    for (auto* role : field.All()) field.Live(*role);
    field.Skills.RemovePASkillList();
  }
  // Nothing is removed by hand here: the end of the battle has to be enough.
  static void Left(Field& field) {
    field.Leave();
    field.Enter();
  }

  /// The state after the impact has acted, and the state after it has ended and everything was repeated.
  std::pair<Field::View, Field::View> Play(size_t i, bool with, Ending end) {
    const Case& now = Cases[i];
    // Flush changes these two suits on the roles themselves; without this, later cases would also
    // be played with a flush.
    field.Queen.Hero.Attr = Cfg::HeroAttrType::Hearts;
    field.King.Hero.Attr = Cfg::HeroAttrType::Clubs;
    field.Enter();
    now.Before(field);
    // The one step in which the two battles differ. It comes after Before, so the impact finds the
    // situation ready, and ahead of Then, so it can answer the deeds.
    if (with) field.Skills.DeployPASkillByList(&field.Jack, {static_cast<int>(100 + i)}, true);
    now.Then(field);
    auto seen = field.See();
    end(field);
    // Puts back what the deeds changed, so that the second round starts alike in both battles: the
    // fallen live, the pushed stand in their places and HP is full. What still differs afterwards
    // comes from the impact.
    for (auto* role : field.All()) {
      field.Live(*role);
      role->SetPos(role->Place);
      role->Data().ResetHP();
      // Impacts may count attacks, so the count starts again; without the event, as this is no
      // attack.
      role->AttackTimes.SetValueWithoutEvent(0);
    }
    // The second record should hold just the second round; a shot from the first would look like
    // an impact that is still at work.
    field.Happened.clear();
    now.Then(field);
    auto after = field.See();
    // Both records are made by now, and the next call enters the same field again.
    field.Leave();
    return {seen, after};
  }
  // Writes down what the impact changed, such as "Jack's HP -999, Jack's state 16 +1" for a Jack
  // who has 1 HP left instead of 1000.
  static std::string Difference(const Field::View& without, const Field::View& with) {
    auto differ = with.Happened;
    // What happened only in the plain battle starts from 0 here and comes out negative, like an
    // averted death.
    for (const auto& [what, value] : without.Happened) differ[what] -= value;
    // Values are compared where both records have them. If Jack lives in one battle and is dead in
    // the other, his HP and attributes are passed over and his death alone tells the story.
    for (const auto& [what, value] : with.Is)
      if (auto plain = without.Is.find(what); plain != without.Is.end()) differ[what] = value - plain->second;
    std::string text;
    for (const auto& [what, value] : differ)
      if (value) text += fmt::format("{}{} {:+}", text.empty() ? "" : ", ", what, value);
    return text;
  }

  // All battles of the test share this field, so something left over by one could show up in
  // another.
  Field field{AllRows()};
};

TEST_F(ImpactsTest, EachDoesWhatItSaysAndLeavesNothingBehind) {
  // The new weight goes out as an event and isn't among the values that See reads, so it is added
  // to what happened: "1, 30" becomes "weight of suit 1 +30".
  auto weights = App::Runtime::GameArchitecture::Interface().RegisterEvent<UpdateHeroWeightPoolEvent>(
      [&](const UpdateHeroWeightPoolEvent& event) {
        field.Happened[fmt::format("weight of suit {}", static_cast<int>(event.HeroAttrType))] += event.AddWeight;
      });
  // A set, since several cases may prove the same impact; it also keeps the names sorted for the
  // last check.
  std::set<std::string> proved;
  for (size_t i = 0; i < Cases.size(); ++i) {
    const Case& now = Cases[i];
    SCOPED_TRACE(now.Name + now.Row);
    proved.insert(now.Name);
    // The plain battle is played anew for each case and each ending, as Before, Then and the
    // ending shape it too. That makes six battles for a case, or four if something stays.
    auto [without, withoutAgain] = Play(i, false, Taken);
    auto [with, again] = Play(i, true, Taken);
    EXPECT_EQ(Difference(without, with), now.Does);
    EXPECT_EQ(Difference(withoutAgain, again), now.Stays) << "taken back";
    // The first records aren't needed here, just the second: after death and return, the repeated
    // deeds must go as if there had been no impact.
    if (now.Stays.empty())
      EXPECT_EQ(Difference(Play(i, false, Died).second, Play(i, true, Died).second), "") << "its bearer died";
    EXPECT_EQ(Difference(Play(i, false, Left).second, Play(i, true, Left).second), "") << "in the next battle";
  }
  // Compares with the impacts that the program knows by itself, so one that was added without a
  // case is noticed.
  EXPECT_EQ(proved.size(), AllImpacts().Count()) << "each has a case";
  // Compares in order, so ImpactNames has to be sorted as the set is and free of duplicates.
  EXPECT_THAT(proved, testing::ElementsAreArray(Cfg::ImpactNames)) << "the packer refuses all others";
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
