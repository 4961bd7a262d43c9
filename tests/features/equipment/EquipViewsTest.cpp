/*
 * Drives the equipment pages as a player would: pieces, materials and jewels are given, buttons
 * and cells are pressed, and the texts, icons and toasts are compared with the state of the model.
 * The fixture adds progress and materials to the player of EquipTest, so that the forge is open.
 * Pages are found by type after the press that should open them. Step gives them time to appear or
 * close, Settle lets requests be answered, and Picture is called once a page has come to rest.
 * Some tests also call the system or the server interface directly, to prepare a state or to check
 * that the server applies the same rules.
 */
#include "EquipTest.h"
#include "config/Attributes.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "features/equipment/screens/CommonGainRewardItem.h"
#include "features/equipment/screens/EquipAttrView.h"
#include "features/equipment/screens/EquipEnhanceView.h"
#include "features/equipment/screens/EquipForgView.h"
#include "features/equipment/screens/EquipItemTipView.h"
#include "features/equipment/screens/EquipJewelView.h"
#include "features/equipment/screens/EquipLevelStarView.h"
#include "features/equipment/screens/EquipQuickDisassembleView.h"
#include "features/equipment/screens/EquipResonanceView.h"
#include "features/equipment/screens/EquipStrengthView.h"
#include "features/equipment/screens/EquipView.h"
#include "features/equipment/screens/EquipWashView.h"
#include "features/equipment/screens/StrengthView.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/equipment.pb.h"
#include "game/interfaces/shop/goods/IShopResModel.h"
#include "net/feature_api/EquipmentApis.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {
namespace {

using namespace Modules;

/// A player with enough progress to have the whole forge unlocked.
struct EquipViewsTest : EquipTest {
  // The base constructor has already logged the player in, so progress and items are added to a
  // running game.
  EquipViewsTest() {
    PassChapter(6);
    Give({{Gold, 100000}, {Ore, 2000}, {WashStone, 100}, {StarStone, 5}, {100046, 12}, {Ruby, 5}, {Emerald, 2}});
    Game().SendEvent<EnterGameEvent>();
  }
  /// A cell of a list, which can be tapped.
  static Engine::Component& Cell(Engine::RecyclingList& list, int index) {
    // Counts the items that exist below the list at this moment, so the list must have built its
    // cells; at() throws if there are too few.
    return *list.Object().GetAllBelow<GeneralItem>().at(index);
  }
};

TEST_F(EquipViewsTest, ThePageShowsWhatIsWornAndTheBag) {
  auto& ui = Show<EquipView>().Ui();
  // With nothing worn there is no piece to forge, so the button only leaves a toast.
  Press(*ui.EquipForgBtn);
  EXPECT_EQ(Toasts(), "请先穿戴装备");
  for (int32_t item : {300102, 300103, 300111, 300122, 300131, 300143, 300150, 300100, 300112, 300121, 300133, 300142})
    Give({{item, 1}});
  EXPECT_EQ(ui.BagTipTxt->text, "12/100");
  CommanderInfo& commander = *ui.EquipHero->commanderInfo;
  std::string power = commander._txtBattlePower->text;
  // The twelve pieces cover all six parts, some of them two or three times. One piece a part is
  // put on, which leaves 12 - 6 = 6 in the bag.
  Press(*ui.QuicklyWearBtn);
  Tap(*ui.QuicklyWearBtn);  // by mistake
  EXPECT_EQ(Toasts(), "一键穿戴完毕");
  EXPECT_EQ(ui.BagTipTxt->text, "6/100");
  EXPECT_GT(std::stoll(commander._txtBattlePower->text), std::stoll(power));
  Step(2);
  Picture("Equip");

  // A piece from the bag, next to the worn one.
  Press(Cell(*ui.EquipBagViewGrid, 0));
  auto* tip = Find<EquipItemTipView>();
  ASSERT_TRUE(tip && tip->IsOpen());
  EXPECT_TRUE(tip->Ui().EquipItemTip2->Object().IsActive());
  Step(0.5);
  Picture("EquipTips");
  // Wearing from the tip swaps the two pieces, so the bag still holds 6 afterwards.
  Press(*tip->Ui().EquipItemTip2->WearBtn);
  EXPECT_FALSE(tip->IsOpen());
  Step(0.5);

  // Another suit is empty.
  auto first = Model().GetSelectEquipSuit();
  // The switch to the other suit is still unanswered when the wear button is tapped, and that tap
  // must reach neither suit.
  ui.EquipSuitDropDown->SetValue(1);
  Tap(*ui.QuicklyWearBtn);
  Settle();
  EXPECT_TRUE(Model().GetSelectEquipSuit().empty());
  ui.EquipSuitDropDown->SetValue(0);
  Settle();
  EXPECT_EQ(Model().GetSelectEquipSuit(), first) << "a tap before the answer would have changed it";
  Press(*commander._btnBattlePowerDetails);
  ASSERT_TRUE(Find<EquipAttrView>());
  Step(0.5);
  Picture("EquipAttrs");
  Find<EquipAttrView>()->Close();
  Step(0.5);

  // The filters select the six pieces in the bag, and the tap on the first cell takes that one out
  // of the selection. Five are taken apart and 6 - 5 = 1 remains.
  Press(*ui.DecomposeBtn);
  auto* many = Find<EquipQuickDisassembleView>();
  ASSERT_TRUE(many);
  many->Ui().QualityDropdown->SetValue(4);
  many->Ui().StepDropdown->SetValue(1);
  Step(0.5);
  Press(Cell(*many->Ui().QuickDisassembleViewGridAdpter, 0));
  Picture("EquipDecomposeMany");
  Press(*many->Ui().ConfirmBtn);
  EXPECT_FALSE(many->IsOpen());
  EXPECT_EQ(ui.BagTipTxt->text, "1/100") << "all but the one that was spared";
}

TEST_F(EquipViewsTest, GainedThingsLeadToTheirTips) {
  EquipItem piece = GivePiece(300234);
  // The suit is set by hand, so that the cell surely has a suit icon to show.
  piece->SuitType = Rows().EquipSuitData.DataList().front().SuitType;
  // Builds the cell from a small template of its own, so it can be tested without a page around
  // it.
  auto made = Engine::Templates::Current().Build(
      Engine::Templates::Source{R"(<S><Use template="CommonGainRewardItem" name="cell"/></S>)", "S"});
  Engine::SceneObject& root = UIManager::Instance().SafeArea();
  auto& cell = *made->Instantiate(&root).Find("cell")->Get<CommonGainRewardItemViewsHolder>();
  cell.Set({Cfg::ItemType::Equip, piece->Id, piece->Id, 300234, 1, true, {}});
  EXPECT_EQ(cell.generalItem->count->text, "x1");
  EXPECT_EQ(cell.generalItem->step->text, "阶2");
  EXPECT_TRUE(cell.suitIcon->Object().IsActive() && cell.goNew->IsActive());
  Press(*cell.generalItem);
  auto* tip = Find<EquipItemTipView>();
  ASSERT_TRUE(tip && tip->IsOpen());
  // The tip has to be gone before the next press, since the check that follows expects Find to
  // return nothing.
  tip->Close(true);
  cell.Set({Cfg::ItemType::RandomQualityPartEquip, 301003, 0, 301003, 1});
  Press(*cell.generalItem);
  EXPECT_FALSE(Find<EquipItemTipView>()) << "which piece it will be isn't known";

  // The same cell is filled once more, so the marks of the equipment it showed before must be
  // switched off again.
  cell.Set({Cfg::ItemType::Gold, Gold, 0, Gold, 12000});
  EXPECT_FALSE(cell.generalItem->step->Object().IsActive() || cell.suitIcon->Object().IsActive() ||
               cell.goNew->IsActive());
}

TEST_F(EquipViewsTest, TheForgeHasFourCraftsBeforeStarsOpen) {
  using Kestrel::Core::UI::OnProcessViewLogicEvent;
  // Sends an item update each time a page processes its opening, which proves that a page can take
  // one before it is fully set up.
  UIManager::Instance().UIEventHub.Register<OnProcessViewLogicEvent>(
      [](const OnProcessViewLogicEvent&) { Game().SendEvent<UpdateItemDataEvent>(); });  // while a page opens, too
  WearAll(2, 2);
  EquipItem armour = Model().GetSelectEquipSuit().at(Part::PartThree);
  auto& forge = Show<EquipForgView>(MakeParam(EquipForgViewParams{Part::PartThree}));
  Step(0.5);
  auto tabs = forge.Ui().GeneralBack->Object().GetAllBelow<GeneralBackItem>();
  ASSERT_EQ(tabs.size(), 4u);
  auto open = [&](size_t tab) {
    Press(*tabs[tab]);
    Step(0.5);
  };

  // The first tab is open from the start, without a press.
  auto* strength = Find<EquipStrengthView>();
  ASSERT_TRUE(strength && strength->IsOpen());
  Press(*strength->Ui().StrengthBtn);
  EXPECT_EQ(strength->Ui().txtLevel->text, "+1");
  Press(*strength->Ui().QuickStrengthBtn);
  Step(0.5);
  Picture("ForgeStrength");
  EXPECT_EQ(armour->StrengthLevel(), 27);
  // Another part: the page follows.
  auto parts = ShownChildren(*forge.Ui().Equips);
  // The strength level belongs to the part. This one hasn't been strengthened yet, so the page
  // falls from +27 to +0.
  Press(*parts[0]->GetBelow<GeneralItem>());
  EXPECT_EQ(strength->Ui().txtLevel->text, "+0");

  open(1);
  EXPECT_FALSE(strength->IsOpen());
  auto* wash = Find<EquipWashView>();
  ASSERT_TRUE(wash && wash->IsOpen());
  // One locked attribute doubles the price of a wash, which the page shows as 200%.
  Press(*ShownChildren(*wash->Ui().Attrs)[0]->Get<EquipWashAttrItem>()->LockBtn);
  EXPECT_EQ(wash->Ui().CostValue->text, "200%");
  Press(*wash->Ui().WashBtn);
  Picture("ForgeWash");

  open(2);
  auto* enhance = Find<EquipEnhanceView>();
  ASSERT_TRUE(enhance && enhance->IsOpen());
  // Each enhancement adds 20%, so this press and the four in the loop below make 100% and raise
  // the quality. Only then does the success page open.
  Press(*enhance->Ui().StrengthBtn);
  Step(0.5);
  EXPECT_EQ(enhance->Ui().ProcessTxt->text, "20%");
  Picture("ForgeEnhance");
  for (int i = 0; i < 4; ++i) Press(*enhance->Ui().StrengthBtn);
  auto* success = Find<EquipEnhanceSuccessView>();
  ASSERT_TRUE(success && success->IsOpen()) << "the next quality";
  Step(0.5);
  Picture("ForgeEnhanced");
  success->Close();
  Step(0.5);
}

TEST_F(EquipTest, AForgeCostIsRedUntilThePlayerCanPayIt) {
  // This fixture gives no ore, so the page starts with a price that can't be paid.
  auto& page = Show<EquipStrengthView>(MakeParam(EquipPieceParams{WearPiece(300140)}));
  auto isRed = [&] {
    // The ore is the last entry of the cost row. It is looked up on each call, as the page may
    // rebuild the row when items change.
    auto& ore = *ShownChildren(*page.Ui().CostRoot).back()->Get<EquipEnchanceRes>();
    return ore.Num->color == Engine::Color{1, 0, 0, 1};
  };
  EXPECT_TRUE(isRed());
  // The page stays open and isn't touched, so the colour can only change if the page reacts to the
  // item update by itself.
  Give({{Ore, 100}});  // as from a gift pack, bought above the page
  EXPECT_FALSE(isRed());
}

TEST_F(EquipViewsTest, JewelsAreChosenForASocket) {
  Game().GetSystem<IRedDotSystem>()->RefreshRedDot();
  EquipItem sword = WearPiece(300203);  // two sockets
  auto& forge = Show<EquipForgView>(MakeParam(EquipForgViewParams{Part::PartOne}));
  Press(*forge.Ui().GeneralBack->Object().GetAllBelow<GeneralBackItem>().at(3));
  Step(0.5);
  auto* jewels = Find<EquipJewelView>();
  ASSERT_TRUE(jewels && jewels->IsOpen());
  // Finds the socket again each time, because its children may be rebuilt after a change.
  auto socket = [&](size_t index) -> JewelWearItem& {
    return *ShownChildren(*jewels->Ui().WearJewelRoot).at(index)->Get<JewelWearItem>();
  };
  EXPECT_TRUE(socket(2).LockGo->IsActive());
  EXPECT_EQ(socket(2).LockTip->text, "需要装备3阶解锁");

  Press(*socket(0).AddBtn);
  auto* bag = Find<EquipJewelSelectBagView>();
  ASSERT_TRUE(bag && bag->IsOpen());
  Step(0.5);
  // Without a choice the button only asks for one, and the bag stays open for the taps that
  // follow.
  Press(*bag->Ui().WearBtn);
  EXPECT_EQ(Toasts(), "请选择宝石");
  // Only one jewel can be chosen, so the second tap replaces the first: cell 0 is the ruby, cell 1
  // the emerald.
  Press(Cell(*bag->Ui().GridAdapter, 0));
  Press(Cell(*bag->Ui().GridAdapter, 1));
  Picture("ForgeJewelBag");
  Step(1.1);
  Tap(*bag->Ui().WearBtn);
  Settle();
  // This tap lands right after the jewel was put in and must not take it out again, as the check
  // of the socket below shows.
  Tap(*socket(0).RemoveBtn);  // a second tap, which finds the jewel already in place
  Settle();
  Step(0.6);
  EXPECT_FALSE(bag->IsOpen());
  ASSERT_TRUE(sword->GetJewelDataByIndex(0));
  EXPECT_EQ(sword->GetJewelDataByIndex(0)->Cid, Emerald) << "the last one tapped";
  EXPECT_TRUE(socket(0).effect->Object().IsActive());
  EXPECT_FALSE(socket(1).effect->Object().IsActive());
  Step(1);
  Picture("ForgeJewels");

  auto hasDot = [](int32_t index) {
    return Dots(fmt::format("{}/PartOne/{}", RedDotPaths::EQUIP_ENHANCE_JEWEL, index));
  };
  // The first socket is filled and the third is locked, so only the second one, empty and open,
  // has a dot.
  EXPECT_THAT((std::array{hasDot(0), hasDot(1), hasDot(2)}), testing::ElementsAre(0, 1, 0)) << "a jewel waits for it";

  // The next choice begins anew, and only has what fits beside the first jewel.
  Press(*socket(1).AddBtn);
  Step(0.5);
  // The emerald in the first socket rules out the other emerald. What fits are the five rubies,
  // which share a single cell.
  EXPECT_EQ(bag->Ui().GridAdapter->Object().GetAllBelow<GeneralItem>().size(), 1u);
  Press(*bag->Ui().WearBtn);
  EXPECT_EQ(Toasts(), "请选择宝石");
  Press(Cell(*bag->Ui().GridAdapter, 0));
  Press(*bag->Ui().WearBtn);
  Step(0.5);

  // One of the five rubies is worn, so four are loose. Three of them become one of the next level,
  // which the exchange at the end of this test needs.
  Press(*jewels->Ui().JewelSynthesisBtn);
  Step(0.5);
  Picture("ForgeSynthesis");
  Press(*Find<EquipJewelSynthesisView>()->Ui().SynthesisBtn);
  Find<EquipJewelSynthesisView>()->Close();
  Step(0.5);
  Press(*socket(0).RemoveBtn);
  EXPECT_TRUE(socket(0).NullGo->IsActive());
  EXPECT_EQ(sword->GetJewelCount(), 1);

  // A lesser piece has the second socket closed, but its jewel can still be exchanged.
  EquipItem lesser = WearPiece(300103);
  // The open pages still show the former sword. This event tells them which piece they now work
  // on.
  Brook::Runtime::TypeEventSystem::Global().Send(ChangeForgEquipEvent{lesser});
  Press(*socket(1).ChangeBtn);
  Step(0.5);
  Press(Cell(*bag->Ui().GridAdapter, 0));
  Press(*bag->Ui().WearBtn);
  EXPECT_EQ(lesser->GetJewelDataByIndex(1)->Cid, Ruby + 1) << Toasts();
}

TEST_F(EquipViewsTest, StarsAndResonance) {
  WearAll(3);
  auto& stars = Show<EquipLevelStarView>(MakeParam(EquipPieceParams{Model().GetSelectEquipSuit().at(Part::PartFour)}));
  // Choosing a stone for the second cost slot sets the chance that is shown; the star itself is
  // only tried with LevelStarBtn.
  Press(*stars.Ui().Cost2->CostBtn);
  EXPECT_EQ(stars.Ui().EquipLevelStarRatio->EnhanceRatio->text, "+40%");
  Picture("ForgeStars");
  Press(*stars.Ui().LevelStarBtn);
  EXPECT_EQ(Toasts(), "英雄总等级900解锁") << "not yet";
  // The feature opens by the total level of the heroes, so each owned hero gets his own growth
  // item and there is gold to level them all up.
  std::map<int32_t, int64_t> growth{{Gold, 1'000'000'000}};
  for (const auto& hero : Game().GetModel<IHeroModel>()->GetOwnedHeroes()) growth[210000 + hero.CfgId] = 1'000'000;
  Give(growth);
  Game().GetSystem<IHeroSystem>()->OneClickUpgradeLevel();
  Settle();
  Press(*stars.Ui().LevelStarBtn);
  auto* result = Find<EquipLevelStarResultView>();
  ASSERT_TRUE(result) << Toasts();
  EXPECT_EQ(result->Ui().SuccessTitle->text, "升星成功");
  Picture("StarWon");
  result->Close();
  Step(0.5);
  // The page of a failed try is opened directly with made-up parameters, so the test doesn't
  // depend on a failure happening.
  auto& lost = Show<EquipLevelStarResultView>(
      MakeParam(EquipLevelStarResultViewParams{Model().GetSelectEquipSuit().at(Part::PartFour), 40, false}));
  Step(0.5);
  Picture("StarLost");
  lost.Close();
  Step(0.5);
  auto& limit = Show<EquipLevelStarTipView>();
  Step(0.5);
  Picture("StarLimit");
  limit.Close();
  stars.Close();

  auto& resonance = Show<EquipResonanceView>();
  Press(*resonance.Ui().LevelUpBtn);
  EXPECT_EQ(Toasts(), "条件未达成共鸣等级无法提升！");
  Step(2);
  Picture("Resonance");
  // The first condition is already met by the worn pieces, the second one isn't, which is why the
  // press was refused.
  EXPECT_TRUE(resonance.Ui().ConditionPart1->IconOK->Object().IsActive());
  EXPECT_FALSE(resonance.Ui().ConditionPart2->IconOK->Object().IsActive());
  // The server makes the same demands.
  auto& api = *Game().GetUtility<ApiEndPoint>()->EquipApi;
  int64_t power = Total(Attr::FinalAttackP);
  // This request is sent before the part is strengthened and must be refused. The same request
  // after EquipQuickLevelUp is accepted.
  api.EquipResonanceLevelUp([](const auto& reply) { EXPECT_EQ(reply.ErrMsg(), "未达到共鸣条件"); });
  System().EquipQuickLevelUp(Model().GetSelectEquipSuit().at(Part::PartOne)->Id).Forget();
  Settle();
  // Calling the interface directly bypasses the system, so the new level has to be put into the
  // model by hand before the attributes can change.
  api.EquipResonanceLevelUp([](const auto& reply) {
    Model().SetResonanceLevel(reply.template Get<Protobuf::EquipResonanceLevelUpResponse>()->resonance_level());
  });
  Settle();
  EXPECT_EQ(Total(Attr::FinalAttackP), power + 200);
  Show<EquipResonanceSuccessView>();
  Step(0.5);
  Picture("ResonanceWon");
}

TEST_F(EquipViewsTest, StaminaIsBought) {
  constexpr int32_t Gem = 100002, Stamina = 100005;
  Give({{Gem, 1000}});
  int64_t stamina = Count(Stamina);
  auto& ui = Show<StrengthView>().Ui();
  Settle();
  EXPECT_TRUE(Game().GetModel<IShopResModel>()->TodayIsEnterBuyEnergy());
  Step(0.5);
  Picture("Stamina");
  // Keeps the text from before the first purchase, to compare it with the one on the next day.
  std::string left = ui.txtRemainingTimesBuy->text;
  Press(*ui.btnBuy);
  // Calls the handler directly, so the second tap comes before anything has settled. Only one
  // purchase may go through: 50 stamina, not 100.
  ui.btnBuy->Object().Get<Engine::Button>()->onClick();  // a second tap before the reward appeared
  Settle();
  EXPECT_EQ(Count(Stamina), stamina + 50);
  EXPECT_NE(ui.txtRemainingTimesBuy->text, left);
  while (!ui.txtRemainingTimesBuy->text.ends_with("：0")) Press(*ui.btnBuy);
  int64_t gems = Count(Gem);
  for (int tap = 0; tap < 2; ++tap) Press(*ui.btnBuy);  // the first one closes the popup of the reward
  EXPECT_EQ(Toasts(), "今日次数已用完（升级特权可获得更多次数）");
  EXPECT_EQ(Count(Gem), gems);
  // The page stays open past midnight and must show the full number of purchases again by itself.
  WaitUntil(Rules::DaysLater(now, 1));
  EXPECT_EQ(ui.txtRemainingTimesBuy->text, left);
}

}  // namespace
}  // namespace App::Runtime::View
