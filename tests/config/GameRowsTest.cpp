/*
 * Packs and loads the game's real content once and walks through its rows, looking for mistakes
 * that span several tables. Game() hands the same loaded tables to the tests and helpers.
 * ExpectRows and ExpectBelongs check a single value and report the row it came from, and Gain sums
 * up how a group of enemies reacts to a suit. Most checks are EXPECTs, so one run lists many bad
 * rows instead of stopping at the first.
 */
#include <gmock/gmock.h>

#include <filesystem>
#include <set>

#include "config/Attributes.h"
#include "config/Container.h"
#include "config/Content.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/battle/Enemies.h"
#include "config/battle/Skills.h"
#include "config/modes/Chapters.h"
#include "config/units/AttributeRows.h"
#include "config/units/Heroes.h"
#include "engine/base/Describe.h"

/// Checks what the packer can't see in the game's own rows: numbers that only the battle's classes understand, and what
/// code that reads several tables relies on.
namespace Cfg {
namespace {

// The first call packs and loads, and later calls reuse the result. The static keeps the tables
// alive, so references to rows stay valid between tests. The path is relative: the tests must run
// in the folder that holds "assets".
const Tables& Game() {
  static auto tables = LoadTables(PackTables(std::filesystem::path("assets")));
  return *tables;
}

/// False if a parameter of a class refers to a missing row. `known` has the index of such parameters, -1 for all, and
/// their table.
bool Names(std::string_view type, size_t parameter, int32_t id) {
  enum Table { Skills, Impacts, Buffs, Enemies, Scripts };
  // With {1, Impacts}, the parameters [30, 5] have only the 5 looked up among the impacts; with
  // -1, both numbers would be looked up.
  static const std::map<std::string_view, std::pair<int, Table>> known{
      {"ImpactAddBuff", {-1, Buffs}},
      {"ImpactChanceRunImpact", {1, Impacts}},
      {"ImpactSetSkillDamageImpact", {0, Impacts}},
      {"ImpactRoleRegisterKillDeploySkillOnHitPosEvent", {1, Skills}},
      {"ImpactBuffDeploySkill", {0, Skills}},
      {"ImpactCallEnemy", {0, Enemies}},
      {"DieDeploySkillCtrl", {0, Skills}},
      {"RepeatDeploySkillCtrl", {0, Skills}},
      {"AICtrl", {0, Scripts}},
  };
  // A class without an entry passes, as does a parameter at another index. So a new class that
  // takes row numbers needs an entry above, or its numbers go unchecked.
  auto found = known.find(type);
  if (found == known.end() || (found->second.first >= 0 && found->second.first != static_cast<int>(parameter)))
    return true;
  switch (found->second.second) {
    case Skills:
      return Game().BattleSkill.GetOrDefault(id);
    case Impacts:
      return Game().SkillImpact.GetOrDefault(id);
    case Buffs:
      return Game().SkillBuff.GetOrDefault(id);
    case Enemies:
      return Game().Enemy.GetOrDefault(id);
    case Scripts:
      return Game().AIData.GetOrDefault(id);
  }
  // The cases above cover the whole enum, so this is reached only if a new Table value gets no
  // case, and then the check fails.
  return false;
}
void ExpectRows(const std::string& where, std::string_view type, const std::vector<int32_t>& parameters) {
  for (size_t i = 0; i < parameters.size(); ++i)
    EXPECT_TRUE(Names(type, i, parameters[i])) << where << ": " << type << " names " << parameters[i];
}

/// An attribute that a kind of role doesn't have is ignored without any error.
void ExpectBelongs(const std::string& where, Role::AttrType type, Role::BattleAttrType role) {
  const auto* attr = Game().TbAttr.GetByKey(type);
  // ASSERT leaves just this helper, before the null pointer is used below; the calling test goes
  // on with its next row.
  ASSERT_TRUE(attr) << where;
  EXPECT_THAT(attr->Belong, testing::Contains(role)) << where << ": " << attr->KeyName;
}

TEST(GameRows, ParametersNameRowsAndAttributesThatAreThere) {
  for (const auto& impact : Game().SkillImpact.DataList()) {
    std::string where = "skillimpact " + std::to_string(impact.ID);
    ExpectRows(where, impact.LogicName, impact.Params);
    // None means that the impact adds no attribute, so there is no row to look for in TbAttr.
    if (impact.AddAttr.Type == Role::AttrType::None) continue;
    // The class decides whose attribute is changed: the skill's, the enemies' or, for the
    // remaining classes, the hero's.
    bool sheet = impact.LogicName == "ImpactSkillAddPro", enemies = impact.LogicName.starts_with("ImpactAllEnemy");
    ExpectBelongs(where, impact.AddAttr.Type,
                  sheet     ? Role::BattleAttrType::Skill
                  : enemies ? Role::BattleAttrType::Monster
                            : Role::BattleAttrType::Hero);
  }
  for (const auto& object : Game().SkillGenerateObject.DataList())
    for (const auto& comp : object.Comps)
      ExpectRows("skillgenerateobject " + std::to_string(object.ID), comp.Type, comp.SkillParams);
  for (const auto& enemy : Game().Enemy.DataList()) {
    std::string where = "enemy " + std::to_string(enemy.ID);
    EXPECT_TRUE(Game().BattleSkill.GetOrDefault(enemy.SkillId)) << where;
    for (const auto& comp : enemy.Comps) ExpectRows(where, comp.Type, comp.SkillParams);
    for (const auto& attr : enemy.AddAttrList) ExpectBelongs(where, attr.Type, Role::BattleAttrType::Monster);
  }
  // The two lists are either both empty or both filled.
  for (const auto& skill : Game().BattleSkill.DataList())
    EXPECT_EQ(skill.Impacts.empty(), skill.ImpactLogic.empty()) << "battleskill " << skill.ID;
}

TEST(GameRows, EachCardIsOneHeroWithASkillForEachStar) {
  // Sets drop duplicates: if two of 52 heroes share a suit and job, or a fragment item, the count
  // at the end is 51.
  std::set<std::pair<HeroAttrType, HeroJobType>> cards;
  std::set<int32_t> fragments;
  for (const auto& hero : Game().TbHero.DataList()) {
    cards.emplace(hero.Attr, hero.Job);
    fragments.insert(hero.FragmentItemId);
    EXPECT_EQ(hero.Skills.size(), Game().TbHeroStar.DataList().size()) << hero.Id;
    EXPECT_EQ(hero.PassiveSkills.size(), Game().TbHeroConstant->UnlockPassiveSkillLevels.size()) << hero.Id;
    // Interval is in milliseconds, AttackSpeed in seconds from one attack to the next. Three shots
    // 100 ms apart last 200 ms, twice that with the repeat, and 600 ms with the pause. Double
    // speed halves the time there is, hence the outer 2: 1200 must be less than 1000 *
    // AttackSpeed, so 1.2 s is already too short.
    for (const auto* skill : hero.Skills_Ref) {
      EXPECT_EQ(skill->MainID, hero.Id) << skill->ID;
      // The next attack cuts off the rest of a salvo. So it must be over in time, even at twice the speed and if the
      // attack is repeated, 0.2 s after its end.
      if (const auto* salvo = dynamic_cast<const SkillRepeatGenerate*>(&*skill->Generate))
        EXPECT_LT(2 * (2 * (salvo->Times - 1) * salvo->Interval + 200), 1000 * hero.AttackSpeed) << skill->ID;
    }
  }
  EXPECT_EQ(cards.size(), 52u);
  EXPECT_EQ(fragments.size(), 52u);
}

TEST(GameRows, BondsStandInTheOrderOfTheirTypes) {
  // Counting up from Number2 allows neither gaps nor another order: the third row must have the
  // type Number2 + 2.
  int32_t type = static_cast<int32_t>(HeroBondType::Number2);
  for (const auto& bond : Game().TbHeroBond.DataList()) {
    EXPECT_EQ(static_cast<int32_t>(bond.Type), type++);
    // These lists run parallel to Number: the value at an index belongs to the number at the same
    // index.
    for (size_t size : {bond.Name.size(), bond.Quality.size(), bond.Reward.size(), bond.DescValue.size(),
                        bond.BondAwakenDescValue.size(), bond.Skills.size(), bond.AwakenSkills.size()})
      EXPECT_EQ(size, bond.Number.size()) << bond.Name[0];
  }
}

TEST(GameRows, ChaptersFollowEachOtherAndEachHasItsRewardsAndBosses) {
  // A chapter's BossList needs one boss for each boss wave of type 0. The count is signed, which
  // is why std::ssize is compared with it below.
  auto waves = std::ranges::count_if(Game().EnemyWave.DataList(),
                                     [](const auto& wave) { return wave.Type == 0 && wave.IsBossLvl; });
  const ChapterCfg* last = nullptr;
  for (const auto& chapter : Game().TbChapter.DataList()) {
    // Only neighbours of the same type must have consecutive numbers; the first row of a type may
    // start anywhere.
    if (last && last->Type == chapter.Type) EXPECT_EQ(chapter.Id, last->Id + 1);
    last = &chapter;
    EXPECT_LE(chapter.Id_Ref->ProgressRewards.size(), Game().TbChapterConstant->ProgressRewardBoxList.size());
    EXPECT_EQ(std::ssize(chapter.EnemyChapterId_Ref->BossList), waves) << chapter.Id;
  }
}

/// How much more damage a suit does to the enemies, on average.
int64_t Gain(const std::vector<EnemyRandom>& enemies, const std::string& suit) {
  // An average by weight, cut to a whole number: a value of 20 with weight 3 and an enemy without
  // the attribute with weight 1 give 60 / 4 = 15. The weights must not add up to 0.
  int64_t gain = 0, weight = 0;
  for (const auto& enemy : enemies) {
    weight += enemy.Weight;
    for (const auto& attr : enemy.Id_Ref->AddAttrList)
      if (Engine::EnumName(attr.Type) == suit + "IncreaseP") gain += attr.Value * enemy.Weight;
  }
  return gain / weight;
}

TEST(GameRows, ChaptersAdviseNoSuitThatTheirEnemiesResist) {
  for (const auto& chapter : Game().TbChapter.DataList()) {
    std::string suit = chapter.RecommendedBond->SpriteName.substr(4);  // "SuitSpades"
    const auto& enemies = *chapter.EnemyChapterId_Ref;
    // The averages of both groups are added, so -5 for the normal enemies and 12 for the elite
    // ones pass with 7, while a sum of 0 fails.
    EXPECT_GT(Gain(enemies.EnemyInfo, suit) + Gain(enemies.EliteInfo, suit), 0) << chapter.Id << ": " << suit;
  }
}

}  // namespace
}  // namespace Cfg
