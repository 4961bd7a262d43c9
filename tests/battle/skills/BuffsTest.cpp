/*
 * Checks how long buffs last, how they stack and tick, what takes them off and how a skill changes
 * them. The fixture fills a battle with rows for buffs, impacts and a skill; a test then adds
 * buffs to Jack or Grunt, lets seconds pass with Run and reads the outcome from CritRate, the buff
 * count or the counters in Happened. The CritRate that a buff gives goes when the buff ends, so it
 * shows both that a buff acts and that it is over.
 */
#include "Field.h"

namespace Game::Runtime::System::Battle {
namespace {

/// Buffs whose impacts give 5 of `CritRate` (1) and shoot with each tick (2).
struct BuffsTest : testing::Test {
  static Rows All() {
    return {{"skillbuff", R"([
        {"ID": 1, "Impacts": [1], "EffectRightNow": true, "EffectTime": 4, "CanOverlap": true, "StackNum": 3},
        {"ID": 2, "Impacts": [2], "EffectTimeInterval": 2, "EffectTime": 7, "Category": 8, "LoopFXName": "Flames"},
        {"ID": 3, "Impacts": [1], "EffectRightNow": true, "EffectTime": 0},
        {"ID": 4, "Impacts": [1], "EffectRightNow": true, "EffectTime": -1, "Category": 8},
        {"ID": 5, "Impacts": [3], "EffectTimeInterval": 0.1, "EffectTime": -1, "Type": 7},
        {"ID": 6, "Impacts": [4, 1], "EffectRightNow": true, "EffectTime": -1, "CanOverlap": true, "StackNum": 3}])"},
            {"skillimpact", R"([
        {"ID": 1, "LogicName": "ImpactAddPro", "AddAttr": {"Type": "CritRate", "Value": 5}},
        {"ID": 2, "LogicName": "ImpactBuffDeploySkill", "Params": [2]},
        {"ID": 3, "LogicName": "ImpactKillMonsterRating", "Params": [10000]},
        {"ID": 4, "LogicName": "ImpactRoleRegisterHitEvent", "Params": [10000, 1]}])"},
            {"battleskill", R"([{"ID": 2, "Generate": {"$kind": "SkillGenerateDirect", "GenId": 2}}])"},
            {"skillgenerateobject", R"([{"ID": 2}])"}};
  }
  BuffsTest() { field.Enter(); }
  int64_t Crit() { return jack.Data().Attrs.GetAttrValue(AttrType::CritRate); }
  // Hands over Jack's skill data with the buff, so that what a test sets on his main skill, such
  // as a longer time, reaches it.
  void Add(int id) { jack.Buffs().AddBuff(id, jack.GetSkillAttrData(0), &jack); }

  // Must stand before jack, which is bound to a member of it.
  Field field{All()};
  TestRole& jack = field.Jack;
};

TEST_F(BuffsTest, TheyStackAndBeginAnewWithEachOther) {
  Add(1);
  EXPECT_EQ(Crit(), 5);
  field.Run(3);
  // With the one from before that makes five, but StackNum holds them at 3: 3 * 5 = 15. The 4 s
  // start again too, so all three outlive the next 3 s and are gone together after 4.1 s.
  for (int i = 0; i < 4; ++i) Add(1);
  EXPECT_EQ(Crit(), 15);
  field.Run(3);
  EXPECT_EQ(Crit(), 15);
  field.Run(1.1f);
  EXPECT_EQ(Crit(), 0);
  EXPECT_EQ(jack.Buffs().TotalBuffCount(), 0);

  // 5000 of 10000 adds half: 4 s become 6 s.
  jack.GetMainSkillAttrData()->Attrs.SetValue(AttrType::AddBuffLastTimeP, 5000);
  Add(1);
  field.Run(5.9f);
  EXPECT_EQ(Crit(), 5);
  field.Run(0.2f);
  EXPECT_EQ(Crit(), 0);

  Add(4);
  Add(4);  // doesn't stack
  field.Run(60);
  EXPECT_EQ(Crit(), 5);
  Add(3);
  EXPECT_EQ(Crit(), 10);
  field.Run(0.1f);
  EXPECT_EQ(Crit(), 5) << "over with the next frame";
}

TEST_F(BuffsTest, TheyTick) {
  Add(2);
  field.Run(1.9f);
  EXPECT_EQ(field.Happened["Jack shoots 2"], 0);
  EXPECT_EQ(field.Happened["effect Flames stays"], 1);
  // Ticks fall at 2, 4 and 6 s; the buff ends at 7 s and takes its looping effect along.
  field.Run(6);
  EXPECT_EQ(field.Happened["Jack shoots 2"], 3);
  EXPECT_EQ(field.Happened["effect Flames stays"], 0);
}

TEST_F(BuffsTest, TheyAreTakenOffByIdTypeAndCategoryAndWithTheirRole) {
  Add(2);
  Add(4);
  EXPECT_EQ(jack.Buffs().GetBuffCategoryCount(8), 2);
  // Takes off one buff of the category, not all: 2 goes and 4 stays.
  jack.Buffs().RemoveBuffByCategory(8);
  EXPECT_TRUE(jack.Buffs().GetBuff(4)) << "the older one goes first";
  jack.Buffs().RemoveBuffById(4);
  EXPECT_EQ(Crit(), 0);

  field.Grunt.Enemy.ResistBuffCategoryList = {8};
  field.Grunt.Buffs().AddBuff(4, nullptr, &jack);
  EXPECT_EQ(field.Grunt.Buffs().TotalBuffCount(), 0);

  // A tick that kills its bearer, who comes back without the buff.
  field.Grunt.Buffs().AddBuff(5, nullptr, &jack);
  field.Grunt.Buffs().AddBuff(1, nullptr, &jack);
  field.Run(0.2f);
  EXPECT_EQ(field.Happened["Grunt dies"], 1);
  field.Live(field.Grunt);
  // At a tick every 0.1 s, a buff that had stayed would kill him again within this second.
  field.Run(1);
  EXPECT_EQ(field.Happened["Grunt dies"], 1);
  EXPECT_EQ(field.Grunt.Data().Attrs.GetAttrValue(AttrType::CritRate), 0);

  jack.Buffs().OnEnd();
  Add(1);
  EXPECT_EQ(jack.Buffs().TotalBuffCount(), 0) << "nothing new for those who are going";
}

TEST_F(BuffsTest, ASkillAddsAnImpactOfItsOwnToAll) {
  // Buff 1 already has impact 1, so the extra one adds nothing to it; buff 2 lacks it and gives 5
  // besides its shot.
  jack.GetMainSkillAttrData()->ExtraBuffImpact = 1;
  Add(1);
  EXPECT_EQ(Crit(), 5) << "one impact of a buff gives once";
  jack.Buffs().RemoveAllBuff();
  Add(2);
  field.Run(2.1f);
  EXPECT_EQ(Crit(), 5);
  jack.Buffs().RemoveAllBuff();
  EXPECT_EQ(Crit(), 0);
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
