/*
 * Drives the rune screens through drawing by hand, automatic drawing and the upgrade of the
 * diviner. The number of stones left is the main measure: each draw costs one, so a second draw
 * that slipped in would show at once. Many steps send input before the previous answer has
 * arrived, to check that rounds don't overlap. A drawn rune blocks the next draw until it is worn
 * or decomposed, which shapes the loops that prepare a state.
 */
#include "Chance.h"
#include "GrowthTest.h"
#include "config/units/Runes.h"
#include "features/heroes/runes/screens/AutoDivinationView.h"
#include "features/heroes/runes/screens/RuneDivinerSpeedUpView.h"
#include "features/heroes/runes/screens/RuneDivinerView.h"
#include "features/heroes/runes/screens/RuneTipsView.h"
#include "features/heroes/runes/screens/RuneView.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;
using namespace GameLogic;

struct RuneViewsTest : GrowthTest {
  // Runes are locked before chapter 7. The stones pay for draws, the gold and Fire for raising and
  // hurrying the diviner.
  RuneViewsTest() {
    PassChapter(7);
    Give({{Stone, 60}, {Gold, 20000}, {Fire, 5}, {100007, 1000}});
    Game().SendEvent<EnterGameEvent>();
  }
};

TEST_F(RuneViewsTest, RunesAreDrawnOnTheWheel) {
  // Fills eight slots. Dressing may push an older rune out, which then waits in place of the new
  // one, so it has to be decomposed before the next draw is accepted.
  while (Runes().GetDressedRunes().size() < 8) {
    Do(RuneDivinationCommand(false));
    Do(RuneDressCommand());
    Do(RuneDecomposeCommand());
  }
  auto& view = Show<RuneView>();
  auto& ui = view.Ui();
  Step(0.5);
  EXPECT_EQ(ui.btnDiviner->name->text, "1级占卜师");
  Picture("Runes");
  int64_t stones = Count(Stone);
  Tap(*ui.btnDivination);
  Step(0.8);
  Picture("RunesDivining");
  // Asks for another round while the tapped one is still running. It must be ignored, or two
  // stones would be gone instead of one.
  view.Divination(false).Forget();
  Step(0.4);
  Settle();
  Step(0.5);
  EXPECT_EQ(Count(Stone), stones - 1) << "one round at a time";
  auto* tips = Find<RuneTipsView>();
  ASSERT_TRUE(tips);
  Picture("RuneTips");
  tips->Close();
  Step(0.5);
  Press(*ui.btnDivination);
  ASSERT_TRUE(tips->IsOpen()) << "it waits for a decision";

  // Draw until a rune would replace another.
  while (!Runes().NewlyGetRune() || !Runes().GetRune(Runes().NewlyGetRune()->Cfg->Type)) {
    // Dressing comes first because the waiting rune would block the draw. The body is skipped
    // altogether if that rune already has a worn one of its type.
    Do(RuneDressCommand());
    Do(RuneDivinationCommand(false));
    Step(0.5);
  }
  Step(0.5);
  Picture("RuneTipsBoth");
  EXPECT_EQ(tips->Ui().btnDress->name->text, "替换");
  Press(*tips->Ui().togDecompose);
  EXPECT_TRUE(RuneData().IsAfterReplaceToDecompose);
  // With the box ticked, the replaced rune is decomposed as part of dressing, so nothing is left
  // waiting. The next test shows the opposite case.
  Game().SendCommand(RuneDressCommand());
  Settle();
  Step(0.5);
  EXPECT_FALSE(tips->IsOpen());
  EXPECT_FALSE(Runes().NewlyGetRune());
}

TEST_F(RuneViewsTest, AReplacedRuneStaysIfTheBoxIsUntickedAgain) {
  auto replaces = [] { return Runes().NewlyGetRune() && Runes().GetRune(Runes().NewlyGetRune()->Cfg->Type); };
  while (!replaces()) {
    Do(RuneDressCommand());
    Do(RuneDivinationCommand(false));
  }
  OpenRuneTips();
  Step(0.5);
  auto& box = *Find<RuneTipsView>()->Ui().togDecompose;
  // Two changes follow each other without a pause. The last one has to win, even though the answer
  // to the first arrives after it was made.
  for (bool isOn : {true, false}) box.SetOn(isOn);  // before the server has answered
  Settle();
  EXPECT_FALSE(RuneData().IsAfterReplaceToDecompose);
  Do(RuneDressCommand());
  EXPECT_TRUE(Runes().NewlyGetRune());
}

TEST_F(RuneViewsTest, WhoStopsAutomaticDivinationGoesOnByHand) {
  auto& view = Show<RuneView>();
  Step(0.5);
  int64_t stones = Count(Stone);
  // The series is opened, started and stopped before it has drawn anything. Neither that round nor
  // the tap made during it may cost a stone; the tap after three seconds finds the view free again
  // and costs one.
  Game().SendCommand(RuneSetOpenAutoDivinationStateCommand(true));
  view.Divination(true).Forget();
  Game().SendCommand(RuneSetOpenAutoDivinationStateCommand(false));
  Tap(*view.Ui().btnDivination);  // while the diviner is still looking
  Step(3);
  EXPECT_EQ(Count(Stone), stones);
  Tap(*view.Ui().btnDivination);
  Step(3);
  Settle();
  EXPECT_EQ(Count(Stone), stones - 1);
}

TEST_F(RuneViewsTest, AutomaticDivinationRunsUntilThePlayerLeaves) {
  // A fixed seed makes the draws predictable. The test takes six in the series, so no rune good
  // enough to interrupt it turns up among them.
  Backend::ChanceSeed chance(1);  // ten poor runes
  auto& view = Show<RuneView>();
  Press(*view.Ui().btnAutoDivination);
  auto* options = Find<AutoDivinationView>();
  ASSERT_TRUE(options);
  auto item = [&](Cfg::AutomaticDivinationType type) -> AutoDivinationItem& {
    for (auto* object : options->Ui().autoDivinationItems->Children())
      if (auto* found = object->Get<AutoDivinationItem>(); found && found->type == type) return *found;
    throw Engine::ArgumentError("type");
  };
  auto& quality = item(Cfg::AutomaticDivinationType::ReserveRuneQuality);
  // The list must survive two quick taps and be filled once: five entries are expected below, not
  // ten.
  for (int tap = 0; tap < 2; ++tap) Tap(*quality.btnOption);
  Picture("AutoDivinationOptions");
  auto qualities = ShownChildren(*options->Ui().optionList);
  ASSERT_EQ(qualities.size(), 5u) << "as many as the diviner has chances for";
  Press(*qualities[3]->Get<Engine::Button>());
  EXPECT_EQ(quality.txtOptionName->text, "【星光】或以上");
  EXPECT_FALSE(options->Ui().btnMask->Object().IsActive());
  Press(*quality.btnSelect);
  Press(*item(Cfg::AutomaticDivinationType::SpeedUpDivination).btnSelect);
  Press(*options->Ui().btnOr);
  EXPECT_TRUE(RuneData().IsOr);
  Picture("AutoDivination");

  int64_t stones = Count(Stone);
  Press(*options->Ui().btnStart);
  EXPECT_FALSE(options->IsOpen());
  // Both the progress and the speed are checked while the series runs: five stones are gone, and
  // the chosen speed-up has doubled the time scale.
  loop.StepUntil([&] { return Count(Stone) == stones - 5; }, 1e9);
  EXPECT_EQ(loop.clock.timeScale, 2);
  Picture("AutoDivinationRuns");
  // Stopped and restarted: there is still only one series of draws.
  for (bool state : {false, true}) Game().SendCommand(RuneSetOpenAutoDivinationStateCommand(state));
  // Two more starts on top of the restarted series. If each ran on its own, more than one stone
  // would go in the short time after the next draw.
  view.Divination(true).Forget();
  view.Divination(true).Forget();
  loop.StepUntil([&] { return Count(Stone) == stones - 6; }, 1e9);
  Step(0.2);
  EXPECT_EQ(Count(Stone), stones - 6);

  // Closing the view ends the series and gives back the normal time scale. Showing it again must
  // not resume the draws.
  view.Close();
  Settle();
  stones = Count(Stone);
  EXPECT_EQ(loop.clock.timeScale, 1);
  Show<RuneView>();
  Step(3);
  Settle();
  EXPECT_EQ(Count(Stone), stones) << "nothing more is spent";
  Press(*view.Ui().btnDivination);
  view.Close();
  Step(1);
  Settle();
  EXPECT_EQ(Count(Stone), stones - 1) << "but a rune asked for by hand still comes";
}

TEST_F(RuneViewsTest, TheDivinerIsRaisedAndHurried) {
  // The diviner can be raised after 20 draws. Each rune is decomposed at once to make room for the
  // next.
  for (int i = 0; i < 20; ++i) {
    Do(RuneDivinationCommand(false));
    Do(RuneDecomposeCommand());
  }
  auto& view = Show<RuneDivinerView>();
  auto& ui = view.Ui();
  Step(0.5);
  Picture("Diviner");
  EXPECT_EQ(ui.txtTitle->text, "占卜师等级：1");
  auto rates = ShownChildren(*ui.runeQualityRateRoot);
  ASSERT_EQ(rates.size(), 5u);
  EXPECT_EQ(rates[3]->Get<RuneQualityRateItem>()->txtCurLevelRate->text, "1%");
  EXPECT_EQ(rates[3]->Get<RuneQualityRateItem>()->txtNextLevelRate->text, "4.5%");
  Press(*ui.btnUpgrade);
  EXPECT_TRUE(ui.quickUpgradeRoot->IsActive());
  Picture("DivinerRising");
  // The same button now has another meaning: the first press began the upgrade, this one offers to
  // shorten it.
  Press(*ui.btnUpgrade);
  auto* hurry = Find<RuneDivinerSpeedUpView>();
  ASSERT_TRUE(hurry);
  EXPECT_EQ(hurry->Ui().txtItemQuantity->text, "1/5") << "no more than it takes";
  Picture("DivinerSpeedUp");
  Press(*hurry->Ui().btnConfirm);
  Settle();
  EXPECT_EQ(Toasts(), "恭喜！占卜师升级成功");
  EXPECT_FALSE(hurry->IsOpen());
  EXPECT_EQ(ui.txtTitle->text, "占卜师等级：2");
  EXPECT_TRUE(ui.normalUpgradeRoot->IsActive());
}

TEST_F(RuneViewsTest, AnUpgradeEndsInTimeWhereRunesAreDrawn) {
  for (int i = 0; i < 20; ++i) {
    Do(RuneDivinationCommand(false));
    Do(RuneDecomposeCommand());
  }
  Do(RuneUpgradeDivinerLevel());
  auto& view = Show<RuneView>().Ui();
  // The upgrade began before the view was shown and nothing is pressed, so the label has to change
  // from level 1 to 2 by itself when the time is up.
  WaitUntil(RuneData().DivinerUpgradeLevelEndTime);
  EXPECT_EQ(view.btnDiviner->name->text, "2级占卜师");
}

}  // namespace
}  // namespace App::Runtime::View
