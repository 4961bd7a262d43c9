/*
 * Runs the packed tables from the assets folder through battles and fails on a logged warning or
 * anything graver. Each walks one table and gives every row its own Enter, short Run and Leave,
 * while the tests decide what is done with the row. The last test mixes random skills, buffs and
 * hits over 30 seeded battles, to meet combinations that single rows don't.
 */
#include "Field.h"
#include "config/Tables.h"

namespace Game::Runtime::System::Battle {
namespace {

/// The game's own rows, each used once. Anything that they can't do is reported.
struct RowsTest : testing::Test {
  Field field{Cfg::PackTables(std::filesystem::path("assets"))};
  // By the order of the members the sink is set after the field is built, and the destructor puts
  // the former one back before the field goes. What is logged during either doesn't reach this
  // sink.
  Engine::Log::Sink log = Engine::Log::SetSink([](Engine::Log::Level level, std::string_view text) {
    if (level >= Engine::Log::Level::Warning) ADD_FAILURE() << text;
  });
  ~RowsTest() override { Engine::Log::SetSink(log); }

  template <class Row>
  void Each(const std::string& table, std::span<const Row> rows, const std::function<void(const Row&)>& use) {
    for (const auto& row : rows) {
      SCOPED_TRACE(fmt::format("{} {}", table, row.ID));
      field.Enter();
      use(row);
      field.Run(0.2f);
      field.Leave();
    }
  }
};

TEST_F(RowsTest, EverySkillCanBeCast) {
  const std::set<std::string> logics{"", "SkillImpactBase", "SkillImpactEach", "SkillImpactExtra"},
      effects{"", "SkillEffectCaster", "SkillEffectName"};
  Each<Cfg::BattleSkillCfg>("battleskill", field.Table.Tables->BattleSkill.DataList(), [&](const auto& row) {
    EXPECT_TRUE(logics.contains(row.ImpactLogic)) << row.ImpactLogic;
    EXPECT_TRUE(effects.contains(row.SkillEffect->LogicName)) << row.SkillEffect->LogicName;
    field.Skills.DeployPASkillByList(&field.Jack, {row.ID}, true);
    field.Skills.DeployPASkillByList(&field.Ogre, {row.ID}, true);
    field.Skills.RemovePASkillList();
  });
}

TEST_F(RowsTest, EveryImpactDoesSomething) {
  Each<Cfg::ImpactCfg>("skillimpact", field.Table.Tables->SkillImpact.DataList(), [&](const auto& row) {
    auto impact = AllImpacts().MakeType(row.LogicName);
    // A failed ASSERT leaves only this lambda, so Each still finishes the battle and goes on with
    // the next row.
    ASSERT_TRUE(impact) << row.LogicName;
    impact->PreLoadRes(row, "test");
    for (auto* target : {&field.Jack, &field.Ogre}) {
      ImpactCtrls impacts({row.ID}, "test");
      impacts.SetData(field.Jack.GetSkillAttrData(0), &field.Jack, std::make_shared<TargetList>(1, target));
      impacts.RunAdd();
      impacts.RunUpdate(2);
      impacts.RunRemove();
    }
  });
}

TEST_F(RowsTest, EveryBuffCanBeCarried) {
  Each<Cfg::SkillBuffCfg>("skillbuff", field.Table.Tables->SkillBuff.DataList(), [&](const auto& row) {
    EXPECT_TRUE(!row.Impacts.empty() || !row.OnceFXName.empty() || !row.LoopFXName.empty() || row.Category)
        << "nobody would notice it";
    for (auto* target : {&field.Jack, &field.Ogre}) target->Buffs().AddBuff(row.ID, nullptr, &field.Jack);
  });
}

TEST_F(RowsTest, AllGoTogether) {
  const auto skills = field.Table.Tables->BattleSkill.DataList();
  const auto buffs = field.Table.Tables->SkillBuff.DataList();
  for (unsigned seed = 1; seed <= 30; ++seed) {
    // The seed fixes the drawn roles, skills and steps, so the trace tells which sequence to
    // repeat.
    SCOPED_TRACE(seed);
    Engine::Random random(seed);
    // Indexing holds only while the list isn't empty and Range leaves out its upper end.
    auto any = [&](const auto& list) -> const auto& {
      return list[random.Range(0, static_cast<int>(std::size(list)))];
    };
    for (auto* role : field.All()) role->MainSkill = any(skills).ID;
    field.Enter();
    for (int step = 0; step < 200; ++step) {
      TestRole &role = *any(field.All()), &other = *any(field.All());
      // The acting role is brought back first, since an earlier step may have killed him. The
      // other isn't, hence the check before the hit.
      field.Live(role);
      switch (random.Range(0, 6)) {
        case 0:
          field.Skills.DeploySkill(role, any(skills).ID);
          break;
        case 1:
          field.Skills.DeployPASkillByList(&role, {any(skills).ID}, true);
          break;
        case 2:
          role.Buffs().AddBuff(any(buffs).ID, nullptr, &role);
          break;
        case 3:
          if (other.IsAlive()) field.Hit(role, other, 300);
          break;
        case 4:
          role.Skill().DoDeploySkill(false);
          break;
        default:
          field.Run(0.3f);
      }
    }
    field.Leave();
  }
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
