/*
 * Puts single cells of the tower screens on display by themselves and reads back their texts,
 * locks, bars and colours. The fixture registers one shared model of stones with the game and
 * keeps a pointer to it, so a test can change the data behind the cells. A cell reads that data
 * when its setter is called, so the model has to be filled before that.
 */
#include "../../ui/kit/KitTest.h"
#include "FakeTowers.h"
#include "features/defenses/towers/screens/EquipStoneItem.h"
#include "features/defenses/towers/screens/GeneralCraftRateItem.h"
#include "features/defenses/towers/screens/GeneralTowerItem.h"
#include "game/core/AllFeatures.h"
#include "ui/kit/Children.h"

namespace App::Runtime::View {
namespace {

constexpr int32_t Gold = 100001, Gem = 100002;

struct StoneCellsTest : KitTest {
  StoneCellsTest() {
    GameParts widgets;
    AddDefenses(widgets);
    // The stone's own level is 12, while the places in the test carry 15. The expected text says
    // "lv.12", so the level comes from the stone in the bag, found by Id 7.
    stones->bag = {{.Id = 7, .CfgId = Gold, .Level = 12}};
    auto& game = GameArchitecture::Interface();
    game.RegisterModel<Modules::IDefenseTowerModel>(stones);
    game.RegisterSystem<Modules::IDefenseTowerSystem>(std::make_shared<Modules::FakeTowers>());
  }
  std::shared_ptr<Modules::FakeStones> stones = std::make_shared<Modules::FakeStones>();
};

TEST_F(StoneCellsTest, ATowerShowsItsStonesItsEmptyPlacesAndWhatOpensTheOthers) {
  auto& places = Show<GeneralEquipStoneTipItem>("GeneralEquipStoneTipItem");
  // Walks the children afresh at each call, because every SetStoneTipItem may change them. Name
  // and level are taken only when the level's object is active, so an empty place gives its
  // description alone.
  auto rows = [&] {
    std::vector<std::string> shown;
    for (auto* object : ShownChildren(places.Object())) {
      auto& row = *object->Get<EquipStoneItem>();
      bool stone = row.stoneLevel->Object().IsActive();
      shown.push_back(fmt::format("{}{}{}", row.lockObj->IsActiveSelf() ? "locked " : "",
                                  stone ? row.stoneName->text + " " + row.stoneLevel->text + " " : "",
                                  row.stoneDesc->text));
    }
    return shown;
  };
  const std::string green = "<color=#17aa2d>", end = "</color>";
  // Sign, number and percent sign are each wrapped in a green tag of their own, so the expected
  // text has three pairs of tags in a row.
  const std::string worn = "金币 lv.12 攻击" + green + "+" + end + green + "15.5" + end + green + "%" + end;
  const std::string empty = "<color=#292726>未装备</color>";
  // One entry still gives six rows: the stone, one open place without a stone, and four locked
  // ones that name the chapter to pass.
  places.SetStoneTipItem({{.Id = 7, .Level = 15}});
  EXPECT_EQ(rows(), (std::vector<std::string>{worn, empty, "locked 通关第2章解锁", "locked 通关第3章解锁",
                                              "locked 通关第4章解锁", "locked 通关第5章解锁"}));
  // A default entry stands for an open place without a stone, so the stone moves to the second
  // row.
  places.SetStoneTipItem({{}, {.Id = 7, .Level = 15}});
  EXPECT_EQ(rows().size(), 6u) << "filled anew";
  EXPECT_EQ(rows()[0], empty);
  EXPECT_EQ(rows()[1], worn);
  // The 40 lies inside a tag and the dash between letters, and neither may be coloured.
  EXPECT_EQ(GeneralEquipStoneTipItem::ProcessTextWithGreenElements("<size=40>a-b</size>"), "<size=40>a-b</size>");
}

TEST_F(StoneCellsTest, CraftingTellsItsChances) {
  stones->crafts.resize(3);
  stones->crafts[0] = {.Id = 1, .RewardItem = {.Id = Gold}, .Rate = 0.05f};
  stones->crafts[1] = {.Id = 2, .RewardItem = {.Id = 5}, .Rate = 0.5f};  // not in the catalogue
  stones->crafts[2] = {.Id = 3, .RewardItem = {.Id = Gem}, .Rate = 0.125f};
  auto& list = Show<GeneralCraftRateItem>("GeneralCraftRateItem");
  list.SetRateItem();
  // Set twice on purpose: rows that were added instead of replaced would make four, not two.
  list.SetRateItem();
  auto rows = ShownChildren(list.Object());
  ASSERT_EQ(rows.size(), 2u);
  EXPECT_EQ(rows[0]->Get<CraftRateItem>()->txtRate->text, "5%");
  EXPECT_EQ(rows[1]->Get<CraftRateItem>()->txtName->text, "宝石");
  EXPECT_EQ(rows[1]->Get<CraftRateItem>()->txtRate->text, "12.5%");
  EXPECT_EQ(rows[1]->Get<CraftRateItem>()->txtRate->color, *Engine::Color::Parse("#FFB02E"));
}

TEST_F(StoneCellsTest, ATowerShowsStarsOrFragments) {
  auto& tower = Show<GeneralTowerItem>("GeneralTowerItem");
  auto look = [&] {
    return fmt::format("{}{}{}", tower.generalProgressBar->Object().IsActiveSelf() ? "fragments " : "",
                       tower.generalStarBar->Object().IsActiveSelf() ? "stars " : "",
                       tower.goMissing->IsActiveSelf() ? "missing" : "");
  };
  // Nine pieces are one too few and ten are enough, which is where "missing" goes away. With a
  // star the other bar takes over.
  tower.SetData({.ItemId = 210102, .ItemCount = 9});
  EXPECT_EQ(look(), "fragments missing");
  tower.SetData({.ItemId = 210102, .ItemCount = 10});
  EXPECT_EQ(look(), "fragments ");
  tower.SetData({.ItemId = 210102, .Level = 4, .Star = 3});
  EXPECT_EQ(look(), "stars ");
  EXPECT_EQ(tower.generalItem->step->text, "Lv.4");
}

}  // namespace
}  // namespace App::Runtime::View
