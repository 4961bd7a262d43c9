/*
 * Plays the pet and talent screens as a player would: items are given, buttons pressed, and the
 * texts and flags of the open views compared with what the rules demand. Each test first passes
 * the chapter that opens the feature, then shows the view and steps the clock before reading it.
 * The controls of the main view are held by reference while popups open and close above it.
 */
#include "GrowthTest.h"
#include "features/heroes/pets/screens/PetTipsView.h"
#include "features/heroes/pets/screens/PetUpgradeStarView.h"
#include "features/heroes/pets/screens/PetView.h"
#include "features/heroes/talents/screens/TalentTipsView.h"
#include "features/heroes/talents/screens/TalentView.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

struct PetViewsTest : GrowthTest {};

TEST_F(PetViewsTest, APetIsWonAndTakenAlong) {
  PassChapter(3);
  Give({{270000 + Dragon, 12}, {270000 + Owl, 5}});
  auto& ui = Show<PetView>().Ui();
  Step(0.5);
  EXPECT_EQ(ui.petInfo->txtName->text, "小藤龙");
  EXPECT_EQ(ui.btnUpgradeStar->name->text, "解锁");
  EXPECT_EQ(ui.txtLockedAttr->text, "梅花 刷新概率 +4%");
  EXPECT_FALSE(ui.btnBattle->Object().IsActive());
  Picture("PetLocked");
  Press(*ui.btnUpgradeStar);
  auto* result = Find<PetUpgradeStarView>();
  ASSERT_TRUE(result);
  EXPECT_EQ(result->Ui().unlockedSkill->txtName->text, "唤来藤友");
  Picture("PetStar");
  result->Close();
  Step(0.5);
  EXPECT_EQ(ui.txtUnlockedAttrValuefter->text, "+8%");
  // Of the 12 items given, the unlocking took 5. The next star costs 10, so the remaining 7 can't
  // pay for it and the button is disabled.
  EXPECT_FALSE(ui.btnUpgradeStar->Button().interactable);
  Press(*ui.btnBattle);
  EXPECT_EQ(ui.txtBattle->text, "下阵");
  Picture("Pet");

  Press(*ShownChildren(*ui.roleItemRoot)[1]->Get<PetRoleItem>());
  EXPECT_EQ(ui.petInfo->txtName->text, "霜羽");
  Press(*ui.btnUpgradeStar);
  Find<PetUpgradeStarView>()->Close();
  Step(0.5);
  // Both taps go out before Settle, so the answer about the owl arrives when the dragon is already
  // selected. The screen must keep the later choice.
  Tap(*ui.btnBattle);
  Tap(*ShownChildren(*ui.roleItemRoot)[0]->Get<PetRoleItem>());
  Settle();
  EXPECT_TRUE(Pet(Owl).is_go_into_battle());
  EXPECT_EQ(ui.petInfo->txtName->text, "小藤龙") << "he has chosen it since";
  Press(*ShownChildren(*ui.roleItemRoot)[1]->Get<PetRoleItem>());
  EXPECT_EQ(ui.petInfo->txtName->text, "霜羽");
  Press(*ShownChildren(*ui.skillItemRoot)[1]->Get<PetSkillItem>());
  Picture("PetSkill");
  Find<PetView>()->Close();
  Step(0.5);
  Game().GetSystem<IItemSystem>()->ShowItem(ItemTipsCommonData{.ItemId = 270000 + Dragon}, nullptr);
  Step(1);
  ASSERT_TRUE(Find<PetTipsView>());
  EXPECT_EQ(Find<PetTipsView>()->Ui().txtAttrValue->text, "+4%");
  Picture("PetTips");
  Find<PetTipsView>()->Close();
  Step(0.5);
  Show<PetView>();
  EXPECT_EQ(ui.petInfo->txtName->text, "霜羽") << "it starts from the one that fights";
}

TEST_F(PetViewsTest, TalentsAreLearntInTheTower) {
  PassChapter(4);
  Give({{Sun, 100}});
  auto& ui = Show<TalentView>().Ui();
  Step(0.5);
  // Levels count from 1 but CellOf counts from 0, so cell(2, 0) is the first talent of CellOf(1).
  // The cell is looked up on each call rather than held.
  auto cell = [&](int level, size_t place) -> TalentInfoItem& {
    auto& row = *ui.TalentViewListAdapter->CellOf(level - 1)->Get<TalentListItem>();
    return *row.Items->Children()[place]->Get<TalentInfoItem>();
  };
  EXPECT_TRUE(cell(1, 0).Red->IsActive());
  EXPECT_FALSE(cell(2, 0).Red->IsActive());
  for (size_t place : {0, 1, 2}) {
    Press(cell(1, place));
    auto* tips = Find<TalentTipsView>();
    ASSERT_TRUE(tips);
    if (place == 1) Picture("TalentTips");
    Press(*tips->Ui().btnActivate);
    EXPECT_FALSE(tips->IsOpen());
    EXPECT_TRUE(cell(1, place).bg->IsActive());
  }
  EXPECT_FALSE(ui.TalentViewListAdapter->CellOf(1)->Get<TalentListItem>()->go->IsActive());
  // With the first three talents learnt, the order no longer forbids the fourth, so this refusal
  // is about the price. The tips stay open after it and are closed by hand.
  Press(cell(1, 3));
  Press(*Find<TalentTipsView>()->Ui().btnActivate);
  EXPECT_EQ(Toasts(), "资源不足");
  Find<TalentTipsView>()->Close();
  Step(1);
  Picture("Talents");
}

}  // namespace
}  // namespace App::Runtime::View
