/*
 * Checks pieces that make their children from a list: a grid of item cells and a row of tabs. Both
 * tests change the list of a piece that is already built and compare what it shows or runs. The
 * grid has cells only for what can be seen, and the tabs of a second Init take over those of the
 * first.
 */
#include "KitTest.h"
#include "ui/kit/GeneralTagToggles.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {
namespace {

TEST_F(KitTest, ListsOfCellsFollowTheirItems) {
  auto& grid = Show<GeneralListAdapter>("GeneralGridAdapter", R"(width="700" height="340")");
  // Runs a frame on each call, then reads the cells in item order and skips items that have no
  // active cell.
  auto counts = [&] {
    loop.Step();
    std::string text;
    for (int i = 0; i < static_cast<int>(grid.Items().size()); ++i)
      if (auto* cell = grid.Object().FindBelow(fmt::format("GeneralItem{}", i)); cell && cell->IsActive())
        text += cell->Get<GeneralItem>()->count->text + " ";
    return text;
  };
  std::vector<GeneralItemData> many;
  for (int i = 1; i <= 40; ++i) many.push_back({.ItemId = 100001, .ItemCount = i});
  grid.Object().SetActive(false);
  grid.SetItems(many);
  grid.Object().SetActive(true);
  EXPECT_TRUE(counts().starts_with("1 2 3 4 5 6 7 8 ")) << counts();
  EXPECT_LT(grid.Object().GetAllBelow<GeneralItem>().size(), 20u) << "only what can be seen";
  grid.AddItemsAt(1, {{.ItemId = 100001, .ItemCount = 77}});
  // Takes an index and a count: 1 77 2 3 4 5 loses 2 and 3. A count past the end, like the 100
  // below, stops at the last item.
  grid.RemoveItemsFrom(2, 2);
  EXPECT_TRUE(counts().starts_with("1 77 4 5 ")) << counts();
  grid.RemoveItemsFrom(1, 100);
  EXPECT_EQ(counts(), "1 ");
}

TEST_F(KitTest, TabsRunTheirActionOnceChosen) {
  auto& tags = Show<GeneralTagToggles>("GeneralTagToggles");
  std::string chosen;
  auto item = [&](const std::string& name) {
    return ToggleItem{.Name = name, .OnToggleIsOn = [&chosen, name] { chosen += name; }};
  };
  tags.Init({item("a"), item("b"), item("c")});
  auto tabs = tags.Object().GetAllBelow<GeneralTag>();
  ASSERT_EQ(tabs.size(), 3u);
  EXPECT_EQ(chosen, "") << "none is on at first";
  tags.SetToggle(1);
  // SetToggle runs the action even for the tab that is already on, while a tap on that tab does
  // nothing.
  tags.SetToggle(1);
  EXPECT_EQ(chosen, "bb");
  Click(*tabs[1]);
  EXPECT_EQ(chosen, "bb");
  Click(*tabs[2]);
  EXPECT_EQ(chosen, "bbc");
  EXPECT_FALSE(tabs[1]->Toggle().IsOn());

  tags.Init({item("x"), item("y")});
  EXPECT_EQ(tags.ToggleCount(), 2);
  EXPECT_EQ(tags.Object().GetAllBelow<GeneralTag>().size(), 2u);
  tags.SetToggle(0);
  EXPECT_EQ(chosen, "bbcx");
  EXPECT_EQ(tabs[0]->name->text, "x");
}

}  // namespace
}  // namespace App::Runtime::View
