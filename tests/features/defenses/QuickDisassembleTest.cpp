/*
 * Tests the screens that break stones, many at once by quality or one at a time. The fixture puts
 * fake towers and stones into the game, and a test ticks qualities, changes the bag behind the
 * screen's back and presses the button. It then compares the recorded ids and calls `answer` to
 * play the server. The ticks are kept in the device's preferences, so they outlive a closed view.
 */
#include "../../ui/ScreenTest.h"
#include "FakeTowers.h"
#include "features/defenses/towers/screens/StoneDecomposeView.h"
#include "features/defenses/towers/screens/StoneQuickDisassembleView.h"
#include "game/core/AllFeatures.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/looks/LookModels.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace App::Runtime::View {
namespace {

constexpr int32_t N = 200102, R = 100001, SSR = 100002;  // items of these qualities

struct QuickDisassembleTest : ScreenTest {
  QuickDisassembleTest() {
    GameParts::Add({AddMainScreens, AddDefenses});
    stones->bag = {
        {.Id = 1, .CfgId = SSR, .Exp = 500}, {.Id = 2, .CfgId = R, .Exp = 20}, {.Id = 3, .CfgId = N, .Exp = 3}};
    stones->studied = {{.Id = 4, .CfgId = N, .Exp = 7}};
    // The game gets the very objects that the test holds, so a later change to the bag reaches the
    // screens too.
    GameArchitecture::Members = [this](GameArchitecture& game) {
      game.RegisterModel<Modules::IQualityModel>(std::make_shared<Modules::QualityModel>());
      game.RegisterModel<Modules::IDefenseTowerModel>(stones);
      game.RegisterSystem<Modules::IDefenseTowerSystem>(towers);
      game.RegisterSystem<Modules::IItemSystem>(std::make_shared<Modules::ItemSystem>());
    };
  }
  StoneQuickDisassembleView& Open(bool studying = false) {
    return Show<StoneQuickDisassembleView>(MakeParam(EquipStoneTipViewParam{.IsStudying = studying}));
  }
  // -1 means never stored, as opposed to 0 for off and 1 for on.
  static int Stored(const char* key) { return Engine::Preferences::Current().GetInt(key, -1); }

  // Created before the constructor's body runs, which already fills the bag.
  std::shared_ptr<Modules::FakeStones> stones = std::make_shared<Modules::FakeStones>();
  std::shared_ptr<Modules::FakeTowers> towers = std::make_shared<Modules::FakeTowers>();
};

TEST_F(QuickDisassembleTest, BreaksTheQualitiesThatTheDeviceRemembers) {
  auto* view = &Open();
  Tap(*view->Ui().blueStone);
  Tap(*view->Ui().greenStone);
  stones->bag.push_back({.Id = 5, .CfgId = N, .Exp = 3});  // the institute keeps producing
  Tap(*view->Ui().btnDisassemble);
  // Stone 5 came after the ticks and is left out. The order is neither that of the bag nor that of
  // the taps: the N stone 3 precedes the R stone 2. The expected exp is 3 + 20 = 23.
  EXPECT_EQ(towers->broken, (std::vector<int64_t>{3, 2})) << "what was there when the player chose";
  EXPECT_EQ(towers->expected, 23);
  EXPECT_FALSE(view->IsOpen());
  int refreshed = 0;
  auto bag =
      GameArchitecture::Interface().RegisterEvent<Modules::DefenseTowerRefreshStoneBagEvent>([&] { ++refreshed; });
  // Counts 10 where the bag's event counts 1, so the sum tells which one came: 1 after the first
  // answer, 11 after the second.
  auto institute = GameArchitecture::Interface().RegisterEvent<Modules::RefreshStudyingEvent>([&] { refreshed += 10; });
  towers->answer();
  EXPECT_EQ(refreshed, 1);

  Step(1);  // a button rests after a tap
  view = &Open(true);
  EXPECT_TRUE(view->Ui().blueStone->IsOn());
  // Both ticks were remembered. With blue taken away, green remains and matches stone 4, the one
  // under study.
  Tap(*view->Ui().blueStone);
  Tap(*view->Ui().btnDisassemble);
  EXPECT_EQ(towers->broken, std::vector<int64_t>{4}) << "only those at the institute";
  towers->answer();
  EXPECT_EQ(refreshed, 11);
  EXPECT_EQ(Stored("BlueStone"), 0);
}

TEST_F(QuickDisassembleTest, HighQualitiesAreChosenByTheAnswerOnly) {
  auto* view = &Open();
  Tap(*view->Ui().orangeStone);
  Step(0.5);
  ASSERT_TRUE(Find<ConfirmPopupView>());
  // The tap alone stores nothing; the answer to the question does, with 0 for cancel and 1 for
  // confirm.
  EXPECT_EQ(Stored("OrangeStone"), -1);
  Picture("StoneQuestion");
  Tap(*Find<ConfirmPopupView>()->Ui().btnCancel);
  Step(0.5);
  EXPECT_EQ(Stored("OrangeStone"), 0);
  // Cancelling closes this view as well, so it has to be opened again for the second half.
  EXPECT_FALSE(view->IsOpen());

  view = &Open();
  EXPECT_FALSE(view->Ui().orangeStone->IsOn());
  Tap(*view->Ui().orangeStone);
  Step(0.5);
  Tap(*Find<ConfirmPopupView>()->Ui().btnConfirm);
  Step(0.5);
  EXPECT_EQ(Stored("OrangeStone"), 1);
  Picture("StoneQuickDisassemble");
  Tap(*view->Ui().btnDisassemble);
  EXPECT_EQ(towers->broken, std::vector<int64_t>{1});
}

TEST_F(QuickDisassembleTest, AStoneThatIsPutIntoATowerMeanwhileStays) {
  auto& view = Open();
  Tap(*view.Ui().blueStone);
  Tap(*view.Ui().greenStone);
  // This is stone 2, already ticked by its quality. The choice must be checked again when the
  // button is pressed, leaving stone 3 alone.
  stones->bag[1].WearTowerId = 31101;  // the server's late answer to a tap on "装备"
  Tap(*view.Ui().btnDisassemble);
  EXPECT_EQ(towers->broken, std::vector<int64_t>{3});
}

TEST_F(QuickDisassembleTest, ALateAnswerClosesNoOtherStone) {
  stones->bag[1].CfgId = 32003;  // breaks without a question
  auto open = [this](int64_t id) -> StoneDecomposeView& {
    return Show<StoneDecomposeView>(MakeParam(EquipStoneTipViewParam{.stone = {.Id = id}}));
  };
  // The request for stone 2 is still unanswered when its view closes and one for stone 3 opens.
  // The callback then arrives and must not close the new view.
  Tap(*open(2).Ui().DisassemableBtn);
  Find<StoneDecomposeView>()->Close();
  open(3);
  towers->answer();
  EXPECT_TRUE(Find<StoneDecomposeView>()) << "the answer was about the former stone";
}

}  // namespace
}  // namespace App::Runtime::View
