/*
 * Plays the tower screens the way a player does: it gives items, opens a view, presses its buttons
 * and checks the model, the toasts and the texts afterwards. The tests cover building, placing and
 * raising a tower, the research that goes on without its page, and the prices and limits of
 * workshop, institute and vault. Requests are answered only when the test settles, so some tests
 * fire two clicks before that to see that the second one does no harm.
 */
#include "DefensesTest.h"
#include "features/defenses/towers/screens/DefenseTowerView.h"
#include "features/defenses/towers/screens/EquipStoneTipView.h"
#include "features/defenses/towers/screens/EquipTowerTipView.h"
#include "features/defenses/towers/screens/StoneQuickDisassembleView.h"
#include "features/defenses/towers/screens/TowerUpgradeView.h"
#include "game/core/account/SwitchAccountManager.h"
#include "game/core/popups/ViewUtility.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

struct TowerViewTest : DefensesTest {
  // The index counts only the tabs that are shown, so a hidden one shifts those after it. The step
  // gives the page time to change before the test goes on.
  void Tab(DefenseTowerView& view, size_t index) {
    Press(*ShownChildren(*view.Ui().generalBack->itemRoot)[index]->Get<GeneralBackItem>());
    Step(0.4);
  }
};

TEST_F(TowerViewTest, ATowerIsBuiltPlacedSetAndRaised) {
  Give({{240101, 60}, {240201, 10}, {Base, 100}, {32003, 1}, {32004, 1}, {Dust, 50}});
  auto& view = Show<DefenseTowerView>();
  auto& page = *view.Ui().towerPage;
  Step(0.5);
  // No tower has been built yet, so there is nothing to raise and a toast must say so.
  Press(*page.btnRiseTower);
  EXPECT_EQ(Toasts(), "当前没有防御塔");

  auto tower = [&](int index) -> GeneralItem& {
    return *page.towerGrid->CellOf(index)->Get<GeneralTowerItem>()->generalItem;
  };
  // Searches anew at each call, since the view of tips is opened and closed several times here and
  // a kept pointer could be stale.
  auto tips = [this] { return Find<EquipTowerTipView>(); };
  // The place in the model's list serves as the index of the cell, which holds only as long as the
  // grid shows the towers in the model's order.
  size_t bolt = 0;
  for (const auto* each : Towers().GetDefensiveTowers()) {
    if (each->CfgId == Bolt) break;
    ++bolt;
  }
  Press(tower(static_cast<int>(bolt)));
  ASSERT_TRUE(tips());
  Picture("TowerTipNew");
  Press(*tips()->Ui().activeBtn);
  EXPECT_EQ(Towers().GetDefensiveTower(Bolt)->Star, 1);
  // Once it is built, the tower is expected in the first cell, so the index found above no longer
  // applies.
  Press(tower(0));
  ASSERT_TRUE(tips());
  Press(*tips()->Ui().WearBtn);
  EXPECT_EQ(Towers().TowerIdUseInLeft(), Bolt);
  EXPECT_EQ(page.leftTower->txtName->text, "弩塔");

  page.OpenStoneBag();
  Step(0.3);
  Picture("TowerStones");
  Press(*page.stoneGrid->CellOf(0)->Get<GeneralStoneItem>());
  auto* stone = Find<EquipStoneTipView>();
  ASSERT_TRUE(stone);
  // The tip writes "lv:1" when it opens and "Lv.2" after the upgrade, so the two texts differ by
  // more than the number.
  EXPECT_EQ(stone->Ui().txtLevel->text, "lv:1");
  Press(*stone->Ui().btnUpgrade);
  EXPECT_EQ(stone->Ui().txtLevel->text, "Lv.2");
  Picture("StoneTip");
  Press(*stone->Ui().btnWear);
  auto worn = Towers().GetWearStoneByTowerId(Bolt);
  ASSERT_EQ(worn.size(), 1u);
  page.OpenTowerBag();
  Step(0.3);
  Picture("Towers");
  Press(*page.btnShowTowerInfo);
  Picture("TowerTip");
  // Closed before the next presses, which are meant for the page below.
  tips()->Close();
  Step(0.5);

  Press(*page.rightTower);
  EXPECT_TRUE(
      page.stonePlaces->Children()[0]->Get<StoneWearItem>()->equipStoneItem->generalStoneItem->Object().IsActive())
      << "as long as nobody is there, it shows the left one";
  Press(*page.leftTower);
  Press(*page.btnRiseTower);
  auto* raise = Find<TowerUpgradeView>();
  ASSERT_TRUE(raise);
  Press(*raise->Ui().towerUpgradeLevel->_btnUpgrade);
  EXPECT_EQ(Towers().GetDefensiveTower(Bolt)->Level, 2);
  // The tower is at level 2 now, so the bar already offers level 3.
  EXPECT_EQ(raise->Ui().towerUpgradeLevel->_levelChangeBar->_txtAfter->text, "Lv.3");
  Picture("TowerLevel");
  Press(*ShownChildren(*raise->Ui().generalBack->itemRoot)[1]->Get<GeneralBackItem>());
  Picture("TowerStar");
  Press(*raise->Ui().towerUpgradeStar->_btnUpgrade);
  auto* star = Find<TowerUpgradeStarSuccessView>();
  ASSERT_TRUE(star);
  Picture("TowerStarWon");
  EXPECT_EQ(star->Ui().attrRitNextText->text, "60%");
}

TEST_F(TowerViewTest, ATowerTakesTheChosenPlace) {
  Give({{240101, 10}, {240201, 10}, {240301, 10}});
  // Builds a tower and wears it, then returns the left tower, the right tower and the temporary
  // one. The view is shown anew for the second tap, because its parameter is made from the tower
  // as it was at that moment and would still describe an unbuilt one.
  auto wear = [&](int32_t kind) {
    for (int tap = 0; tap < 2; ++tap) {  // the first one builds it
      auto& tips =
          Show<EquipTowerTipView>(MakeParam(EquipTowerTipViewParam{ItemOf(*Towers().GetDefensiveTower(kind))}));
      Press(tap == 0 ? *tips.Ui().activeBtn : *tips.Ui().WearBtn);
    }
    return std::array{Towers().TowerIdUseInLeft(), Towers().TowerIdUseInRight(), Towers().TempTowerId()};
  };
  EXPECT_THAT(wear(Bolt), testing::ElementsAre(Bolt, 0, Bolt));
  EXPECT_THAT(wear(Frost), testing::ElementsAre(Frost, 0, Frost)) << "the left one at first";
  // Without this choice the left place is used again, which is how Frost pushed Bolt out. With 2
  // the tower goes to the right and Frost stays; the temporary tower is the one worn last in all
  // three cases.
  Towers().SetChoosePos(2);
  EXPECT_THAT(wear(Thunder), testing::ElementsAre(Frost, Thunder, Thunder));
}

TEST_F(TowerViewTest, ResearchGoesOnWhileThePlayerIsElsewhere) {
  RaiseHeroes(700);
  Give({{Rock, 100}});
  Game().GetModel<IPrivilegeModel>()->UpdatePrivilegeLevel(1800);
  // A plain pointer into the open view. It lasts through a change of tabs, but not through
  // CloseAllView, after which the test fetches it again.
  auto* page = &*Show<DefenseTowerView>().Ui().institutePage;
  Tab(*Find<DefenseTowerView>(), 2);
  auto found = [] { return Towers().GetAllStoneInResearch().size(); };
  // Tells whether research made progress within three rounds of half a second, each followed by
  // the server's answers. Loops on it end with the first call that finds nothing new.
  auto goesOn = [&] {
    size_t before = found();
    for (int i = 0; i < 3; ++i) {
      Step(0.5);
      Settle();
    }
    return found() > before;
  };
  Press(*page->btnAutoStudy);
  Tab(*Find<DefenseTowerView>(), 0);
  EXPECT_TRUE(goesOn()) << "on another page";
  Tab(*Find<DefenseTowerView>(), 2);
  EXPECT_TRUE(page->btnStopStudy->Object().IsActive());
  UIManager::Instance().CloseAllView({}, true);
  EXPECT_TRUE(goesOn()) << "in a battle, which destroys the screens";
  page = &*Show<DefenseTowerView>().Ui().institutePage;
  Tab(*Find<DefenseTowerView>(), 2);
  Press(*page->btnStopStudy);
  EXPECT_FALSE(goesOn());

  // It ends when something is missing.
  Engineer().SetAutoResearch(true);
  while (goesOn()) continue;
  // A stone costs five rocks, so the 100 given pay for 20 stones, fewer than the 25 that fit. The
  // rocks run out first.
  EXPECT_EQ(Toasts(), "技能原石不足");
  EXPECT_FALSE(Engineer().IsAutoResearch());
  EXPECT_TRUE(page->btnAutoStudy->Object().IsActive());
  // With 100 more there are rocks to spare, and this time the limit of 25 stops the research.
  Give({{Rock, 100}});
  Engineer().SetAutoResearch(true);
  while (goesOn()) continue;
  EXPECT_EQ(Toasts(), "研究所技能石已满");
  EXPECT_EQ(page->txtStudyItemCount->text, "25/25");
  EXPECT_FALSE(Engineer().IsAutoResearch());

  // It ends with the account.
  Press(*page->btnGetAllInsituteStone);
  // The institute has just been emptied and rocks are left, so nothing but the cleared data can
  // end the research below.
  Engineer().SetAutoResearch(true);
  EXPECT_TRUE(goesOn());
  SwitchAccountManager::ClearData();
  EXPECT_FALSE(Engineer().IsAutoResearch());
}

TEST_F(TowerViewTest, WhoSeesAHammerAsThePricePaysNoGems) {
  constexpr int32_t gem = 100002;
  Give({{Hammer, 10}, {gem, 5000}});
  auto& view = Show<DefenseTowerView>();
  Tab(view, 1);
  int64_t gems = Count(gem);
  // Both handlers are called directly, with no answer let in between. The first draw takes one of
  // ten hammers, and the second, which no longer has its ten, must be refused instead of being
  // paid with gems: 9 hammers remain and the gems are unchanged.
  view.Ui().craftPage->btnRaffleOne->Button().onClick();
  view.Ui().craftPage->btnRaffleTen->Button().onClick();  // before the answer: ten hammers are shown, but one is gone
  Settle();
  EXPECT_EQ(Count(Hammer), 9);
  EXPECT_EQ(Count(gem), gems);
}

TEST_F(TowerViewTest, TheWorkshopTheInstituteAndTheVaultServe) {
  RaiseHeroes(700);
  // Eleven hammers are one more than a draw of ten needs. The one left over is too few for the
  // next draw, so the button turns to gems, and ten more bring the price in hammers back.
  Give({{Hammer, 11}, {Rock, 500}, {Crystal, 40}});
  auto& view = Show<DefenseTowerView>();
  auto& ui = view.Ui();
  Tab(view, 1);
  Picture("Craft");
  Press(*ui.craftPage->btnRaffleTen);
  Step(0.5);
  Picture("CraftWon");
  CloseRewards();
  EXPECT_EQ(ui.craftPage->btnRaffleTen->name->text, "1000") << "gems, without hammers";
  Give({{Hammer, 10}});
  EXPECT_EQ(ui.craftPage->btnRaffleTen->name->text, "10");
  Press(*ui.craftPage->craftPoolInfoBtn);
  Picture("CraftRates");
  ViewUtility::CloseView("CraftRuleView");
  Step(0.5);

  Tab(view, 2);
  int64_t rocks = Count(Rock);  // some may have come from the workshop
  auto& institute = *ui.institutePage;
  Press(*institute.studyBtns->Children()[0]->Get<IntituteProgressItem>()->btn);
  EXPECT_EQ(institute.txtStudyItemCount->text, "1/25");
  Picture("Institute");
  EXPECT_TRUE(institute.AutoStudyLock->IsActive());
  Press(*institute.btnAutoStudy);
  Step(2);
  EXPECT_EQ(institute.txtStudyItemCount->text, "1/25") << "the lock covers the button";
  Game().GetModel<IPrivilegeModel>()->UpdatePrivilegeLevel(1800);
  // Leaves the page and comes back, so that it is shown anew with the raised privilege before the
  // lock is checked.
  Tab(view, 0);
  Tab(view, 2);
  EXPECT_FALSE(institute.AutoStudyLock->IsActive());
  Press(*institute.btnAutoStudy);
  Picture("InstituteAuto");
  Press(*institute.btnStopStudy);
  // Includes the stone from the single search above, just as the count of rocks was taken before
  // that search. Five rocks for each stone must therefore explain the whole difference; searches
  // that overlap would break the sum.
  auto found = static_cast<int64_t>(Towers().GetAllStoneInResearch().size());
  EXPECT_GT(found, 1);
  EXPECT_EQ(Count(Rock), rocks - 5 * found) << "one search at a time";
  // Two more seconds without a new stone show that the stop button really ended it.
  Step(2);
  EXPECT_EQ(std::ssize(Towers().GetAllStoneInResearch()), found);
  // Both clicks are sent before any answer arrives, so the second one still meets the stones that
  // the first is about to take.
  for (const auto& button : {institute.btnGetAllInsituteStone, institute.btnBreakInsituteStone})
    Engine::PointerEvents::Click(button->Object());
  Settle();
  EXPECT_FALSE(Find<StoneQuickDisassembleView>()) << "it would break what he has just taken";
  EXPECT_EQ(institute.txtStudyItemCount->text, "0/25");

  Tab(view, 3);
  Picture("Vault");
  auto& offer = *ui.shopGrid->Object().Get<Engine::RecyclingList>()->CellOf(0)->Get<DungeonShopItem>();
  // Kept as the text of an untouched offer. It has to change with the purchase and be back the
  // next day.
  std::string all = offer.buyInfo->text;
  Press(offer);
  Step(0.5);
  EXPECT_EQ(Towers().GetShopItemExchangedCount(1), 1);
  EXPECT_NE(offer.buyInfo->text, all);
  CloseRewards();
  WaitUntil(Rules::DaysLater(now, 1));
  EXPECT_EQ(offer.buyInfo->text, all);
}

TEST_F(TowerViewTest, ASecondTapOnTheRewardsDrawsNoMore) {
  RaiseHeroes(700);
  // A draw of ten leaves enough hammers for more draws, so an unchanged count cannot come from a
  // lack of them.
  Give({{Hammer, 30}});
  auto& view = Show<DefenseTowerView>();
  Tab(view, 1);
  auto& button = *view.Ui().craftPage->btnRaffleTen;
  Press(button);
  // The rewards are left open here, because the taps below are meant to meet them.
  Step(1);
  int64_t hammers = Count(Hammer);
  for (int tap = 0; tap < 2; ++tap) {
    Tap(button);
    Step(0.1);
  }
  Settle();
  EXPECT_EQ(Count(Hammer), hammers);
}

}  // namespace
}  // namespace App::Runtime::View
