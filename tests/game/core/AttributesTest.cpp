/*
 * Checks how attribute values are summed by source, capped, raised by bonuses and saved, and then
 * how a system merges the containers of several features into hero attack, battle power and wall
 * health. The first fixture fills small config tables and a container; the second builds on it,
 * registers a made-up hero model and hero system with the game, and hands five feature containers
 * to the system under test. Tests change those containers directly and read the merged figures
 * back. Rates are in ten-thousandths, so 5000 means half.
 */
#include "../../features/heroes/NoHeroes.h"
#include "GameTest.h"
#include "config/Attributes.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"
#include "engine/base/Describe.h"
#include "game/core/attributes/AttrSystem.h"

namespace App::Runtime {
namespace {

using AttrType = AllAttrsCtrl::AttrType;
using enum AttrType;

class AttributesTest : public GameTest {
 protected:
  AttributesTest() {
    // A MaxValue of 0 means no cap. The first four types belong to heroes, which is the number of
    // keys a container made for heroes has further down.
    std::string rows;
    // Every attribute once; HP is raised by HPP, and CritRate is capped at 10000.
    for (int type = 1; type <= 95; ++type)
      rows += fmt::format(R"({}{{"Id": {}, "Key": {}, "Name": "{}", "MaxValue": {}, "BitKey": {}, "Belong": ["{}"]}})",
                          type > 1 ? "," : "", type, type, Engine::EnumName(AttrType{type}), type == 12 ? 10000 : 0,
                          type == 2 ? 7 : 0, type < 5 ? "Hero" : "Skill");
    UseTables({{"role_tbattr", "[" + rows + "]"},
               {"tbdefensivewallconstant", R"({"DefensiveWallInitialHp": 1000})"},
               {"tbhero", R"([{"Id": 7, "Attr": "Hearts", "Job": "Q", "Quality": "SR", "Attack": 200}])"}});
    // Assigned here and not at the member, because member initialisers would run before the tables
    // above are in place.
    attrs = AllAttrsCtrl::WithAllAttrs();
  }
  AllAttrsCtrl attrs;
};

TEST_F(AttributesTest, SumsSources) {
  struct Case {
    AttrType type;
    std::vector<std::pair<const char*, int64_t>> added;
    int64_t value, final;
  };
  // HPP of 2500 adds a quarter: 1000 becomes 1250, and -50 becomes -62.5, cut towards zero to -62.
  // A source lowered by a later change stops at 0, though its first amount may be negative. Type 0
  // has no row, so adding to it has no effect.
  for (const Case& c :
       {Case{HP, {{"a", 100}, {"a", -150}}, 0, 0}, Case{HP, {{"a", -50}}, -50, -62},
        Case{HP, {{"a", 600}, {"b", 400}}, 1000, 1250}, Case{Attack, {{"a", 8000}, {"b", 5000}}, 13000, 13000},
        Case{CritRate, {{"a", 8000}, {"b", 5000}}, 10000, 10000}, Case{AttrType{0}, {{"a", 5}}, 0, 0}}) {
    attrs.Reset();
    attrs.SetValue(HPP, 2500);
    for (auto [source, delta] : c.added) attrs.AddValue(c.type, delta, source);
    EXPECT_EQ(attrs.GetAttrValue(c.type), c.value);
    EXPECT_EQ(attrs.GetFinalAttrValue(c.type), c.final);
  }
  // The sum has to stop at the largest value, as overflow of a signed integer is undefined in C++.
  attrs.SetValue(Attack, std::numeric_limits<int64_t>::max());
  attrs.AddValue(Attack, 1, "more");
  EXPECT_EQ(attrs.GetAttrValue(Attack), std::numeric_limits<int64_t>::max());
}

TEST_F(AttributesTest, TellsListenersAndCatchesUp) {
  int calls = 0;
  auto listening = attrs.RegisterOnValueChanged(HP, [&] { ++calls; });
  attrs.SetValue(HP, 10);
  // Setting the value it already has is no change, so listeners are not called.
  attrs.SetValue(HP, 10);
  attrs.SetValue(HPP, 5000);
  EXPECT_EQ(calls, 2) << "its own change and that of its bonus";
  // The last argument puts off the summing: the 5 is stored under its source but does not show
  // until the next update, even one that sets the same 10 again.
  attrs.AddValue(HP, 5, "other", false);
  EXPECT_EQ(attrs.GetAttrValue(HP), 10);
  attrs.SetValue(HP, 10);
  EXPECT_EQ(attrs.GetAttrValue(HP), 15) << "the sum that was put off";
  attrs.ResetValue("other");
  // With the source gone the value is 10 again, and the bonus of 5000 makes it 15.
  EXPECT_EQ(attrs.GetFinalAttrValue(HP), 15);
  calls = 0;
  // Ends the listening for the bonus as well as for the attribute itself, so neither change below
  // is reported.
  listening.End();
  attrs.SetValue(HP, 1);
  attrs.SetValue(HPP, 1);
  EXPECT_EQ(calls, 0);
}

TEST_F(AttributesTest, ChecksAndKeeps) {
  attrs.SetValueByList({{HP, 10}, {Attack, 3}});
  EXPECT_TRUE(attrs.CheckValueByList({}));
  EXPECT_TRUE(attrs.CheckValueByList({{HP, 10}}));
  EXPECT_FALSE(attrs.CheckValueByList({{HP, 10}, {Attack, 4}}));
  AttrsSaveData saved = attrs.ToSaveData();
  // Saving fewer records than the other container has attributes tests a partial restore.
  saved.AllRoleAttrsDetail.resize(2);  // attack and health
  AllAttrsCtrl other;
  other.Init({});
  other.Init(AllAttrsCtrl::GetAttrKeyListByType(Cfg::Role::BattleAttrType::Hero));
  EXPECT_EQ(other.AllAttrs().size(), 4u);
  other.UseSaveData(saved);
  EXPECT_EQ(other.GetAttrValue(HP), 10);
  // SetValueByList stores its amounts under the source "origin", and the save data keeps the
  // sources apart, not just their sum.
  EXPECT_EQ(other.GetAttrValueByKey(Attack, "origin"), 3);

  Cfg::Role::AttrCfg row;
  // Only kind 1 is shown as a percentage, 1250 / 10000 = 12.5%; the other kinds print the plain
  // number.
  for (auto [kind, text] : std::map<int, std::string>{{0, "1250"}, {1, "12.5%"}, {2, "1250"}}) {
    row.IsPercentage = kind;
    EXPECT_EQ(GetValueShowString(row, 1250), text);
  }
}

// --- The attribute system, with features made up by the tests

using namespace Modules;

// Stands for one feature that contributes attributes, and counts how often the system asks it to
// refresh.
struct Feature : IAttrContainer {
  explicit Feature(Modules::SystemType type) : type(type) {}
  const Modules::SystemType type;
  AllAttrsCtrl attrs = AllAttrsCtrl::WithAllAttrs();
  int refreshed = 0;

  Modules::SystemType SystemType() const override { return type; }
  const AllAttrsCtrl& AttrContainer() const override { return attrs; }
  void RefreshAttrContainer() override { ++refreshed; }
};

// Fixed figures that keep the sums below easy to follow: 200 at the base, 10 for each level, and
// skills that add half to the final attack.
class Heroes : public Brook::Runtime::AbstractSystem, public NoHeroSystem {
 public:
  int64_t GetBaseAttack(const HeroDbModel&) const override { return 200; }
  int64_t GetUpgradeAttack(const HeroDbModel&, int32_t level) const override { return level * 10; }
  AllAttrsCtrl GetSkillAttrAddition(const HeroDbModel&) const override {
    AllAttrsCtrl skills = AllAttrsCtrl::WithAllAttrs();
    skills.SetValue(FinalAttackP, 5000);
    skills.SetValue(CritRate, 100);
    return skills;
  }
};

class HeroRecords : public Brook::Runtime::AbstractModel, public NoHeroModel {
 public:
  // Both heroes start as owned, but hero 7 alone has a row in the tbhero table.
  std::vector<HeroDbModel> heroes{{7, 20, true}, {8, 1, true}};
  std::map<Cfg::QualityType, int> levels;

  std::vector<HeroDbModel> GetAllHeroes() const override { return heroes; }
  std::vector<HeroDbModel> GetOwnedHeroes() const override {
    auto owned = heroes;
    std::erase_if(owned, [](const HeroDbModel& hero) { return !hero.IsOwned; });
    return owned;
  }
  int32_t GetQualityTotalLevel(Cfg::QualityType quality) const override {
    return levels.contains(quality) ? levels.at(quality) : 0;
  }
  const Cfg::HeroCfg* GetHeroCfg(int32_t id) const override { return Rows().TbHero.GetOrDefault(id); }
};

class AttrSystemTest : public AttributesTest {
 protected:
  AttrSystemTest() {
    // Set before Game() is first called here, so that the attribute system and what it works with
    // are registered when it is fetched.
    GameArchitecture::Members = [this](GameArchitecture& game) {
      game.RegisterModel<IHeroModel>(records);
      game.RegisterSystem<IHeroSystem>(std::make_shared<Heroes>());
      game.RegisterSystem<IAttrSystem>(std::make_shared<AttrSystem>());
    };
    system = Game().GetSystem<IAttrSystem>();
    for (Feature* feature : {&hero, &equip, &wall, &rune, &talent}) system->RegisterAttrContainer(*feature);
    // Equal to the initial wall health in the config table, so the wall leaves the battle power
    // unchanged at first.
    wall.attrs.SetValue(HP, 1000);
  }
  std::shared_ptr<HeroRecords> records = std::make_shared<HeroRecords>();
  IAttrSystem* system = nullptr;
  Feature hero{SystemType::Hero}, equip{SystemType::Equip}, wall{SystemType::DefensiveWall}, rune{SystemType::Rune},
      talent{SystemType::Talent};
};

TEST_F(AttrSystemTest, KeepsOneContainerForEachFeature) {
  Engine::Log::Capture log;
  Feature second(SystemType::Hero);
  second.attrs.SetValue(Attack, 999);
  system->RegisterAttrContainer(second);
  EXPECT_TRUE(log.Has("RegisterAttrContainer 重复注册属性容器：Hero"));
  // The second container for the same feature is refused: its 999 does not reach the sum and it is
  // not refreshed either.
  EXPECT_EQ(system->GetAttrs(true).GetAttrValue(Attack), 0);
  EXPECT_EQ(second.refreshed, 0);
  EXPECT_EQ(hero.refreshed, 1);
}

TEST_F(AttrSystemTest, AddsUpAHero) {
  hero.attrs.SetValue(Attack, 100);
  hero.attrs.SetValue(HeartsFinalAttackP, 5000);
  equip.attrs.SetValue(HeartsIncreaseAttack, 50);
  equip.attrs.SetValue(SpadesIncreaseAttack, 1000);  // of another suit
  equip.attrs.SetValue(HeartsCritRate, 700);
  equip.attrs.SetValue(HeartsAttSpeedP, 300);
  equip.attrs.SetValue(QAttSpeedP, 20);
  equip.attrs.SetValue(KAttSpeedP, 9000);
  const HeroDbModel& queen = records->heroes[0];
  // Level 15 gives 150. The suit's own 50 counts and the Spades bonus does not, making 500. The
  // skills' 5000 and the Hearts 5000 add up to a factor of 2 instead of multiplying to 2.25.
  EXPECT_EQ(system->GetHeroAttack(queen, 15), (200 + 150 + 100 + 50) * 2);
  AllAttrsCtrl extra = AllAttrsCtrl::WithAllAttrs();
  extra.SetValue(Attack, 100);
  extra.SetValue(FinalAttackP, 10000);
  // The extra attributes join the same sums: 500 + 100 = 600, and 1 + 0.5 + 0.5 + 1 = 3.
  EXPECT_EQ(system->GetHeroAttack(queen, 15, &extra), 600 * 3);

  // No level is passed here, so the hero's own 20 counts and gives 200 instead of 150.
  AllAttrsCtrl sheet = system->GetHeroAttrs(queen);
  EXPECT_EQ(sheet.GetAttrValue(Attack), (200 + 200 + 100 + 50) * 2);
  EXPECT_EQ(sheet.GetAttrValue(CritRate), 800);
  // The hero's suit and card both count, 300 + 20, while the bonus for K does not apply to a Q.
  EXPECT_EQ(sheet.GetAttrValue(AttSpeedP), 320);
  EXPECT_EQ(sheet.GetAttrValue(FinalAttackP), 5000);
}

TEST_F(AttrSystemTest, BattlePowerHasItsFactors) {
  struct Case {
    const char* name;
    std::function<void()> change;
    int64_t power;
  };
  hero.attrs.SetValue(Attack, 1000);
  // Changes stay in force from row to row, so each power builds on the one before and the order
  // matters. For example, the suit speed of 20000 counts a quarter, 5000, and turns 2200 into
  // 3300.
  const std::vector<Case> cases = {
      {"attack alone", [] {}, 1000},
      {"suit attack counts a quarter", [&] { equip.attrs.SetValue(ClubsIncreaseAttack, 400); }, 1100},
      {"twice the final attack", [&] { equip.attrs.SetValue(FinalAttackP, 10000); }, 2200},
      {"speed", [&] { equip.attrs.SetValue(HeartsAttSpeedP, 20000); }, 3300},
      {"chance without damage above a half", [&] { equip.attrs.SetValue(CritRate, 10000); }, 4950},
      {"wall of three times its first health", [&] { wall.attrs.SetValue(HP, 3000); }, 9900},
      {"levels", [&] { records->levels[Cfg::QualityType::SSR] = 200; }, 19800},
      {"one hero of two", [&] { records->heroes[1].IsOwned = false; }, 9900},
      {"further cards", [&] { talent.attrs.SetValue(MoreDeployOneP, 10000); }, 19800},
  };
  for (const Case& c : cases) {
    int64_t before = system->GetBattlePower();
    c.change();
    EXPECT_EQ(system->GetBattlePower(), before) << "nothing is worked out so soon";
    // A change is worked out after a delay, so the old power must hold until this step has passed.
    loop->Step(0.35f);
    EXPECT_EQ(system->GetBattlePower(), c.power) << c.name;
  }
}

TEST_F(AttrSystemTest, TheWallTakesMergedHealth) {
  equip.attrs.SetValue(HPP, 5000);
  rune.attrs.SetValue(HP, 200);
  // The wall's 1000 and the rune's 200 are summed first and then raised by half: 1200 * 1.5 =
  // 1800.
  EXPECT_EQ(system->GetDefensiveWallHp(true), 1800);
  AllAttrsCtrl sheet = system->GetDefensiveWallAttrs();
  EXPECT_EQ(sheet.GetFinalAttrValue(HP), 1800);
  // The bonus is already contained in the health. Left in the sheet, it would be applied a second
  // time and give 2700.
  EXPECT_EQ(sheet.GetAttrValue(HPP), 0);
}

}  // namespace
}  // namespace App::Runtime
