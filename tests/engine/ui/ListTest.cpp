/*
 * Checks scroll views and the lists that show many items with few cells. Fill() gives a list a
 * `bind` that names each cell after its index, so that Seen() can read back which rows are
 * visible. Changes to the count or to cells take effect in the next loop.Step(), while ScrollTo()
 * without a duration can be checked right away. Expected places follow from the row height plus
 * the gap and from the scroll offset.
 */
#include "Screen.h"

namespace Engine {
namespace {

struct ListTest : ScreenTest {
  /// Fills each row with its number; `Seen` lists those on the screen, by position.
  RecyclingList& Fill(std::string_view name, int count) {
    auto& list = Get<RecyclingList>(name);
    // `bind` may run again for a cell that showed another row before, so it has to set whatever
    // depends on the index.
    list.bind = [this](SceneObject& cell, int index) {
      cell.name = std::to_string(index);
      ++binds;
    };
    list.SetCount(count);
    return list;
  }
  std::string Seen(const RecyclingList& list) {
    std::map<float, std::string> seen;
    // The key sorts by rows, then by columns: y points up, so it is negated, and one unit of y
    // outweighs 10000 of x. A cell at (90, -50) gets 500090. Inactive cells are skipped, and two
    // cells at the same place would show up as one.
    for (SceneObject* cell : list.scroll->content->Object().Children())
      if (cell->IsActive()) seen[-cell->Position().y * 10000 + cell->Position().x] = cell->name;
    std::string all;
    for (auto& [place, cell] : seen) all += cell + " ";
    return all;
  }
  // Counts calls of the `bind` from Fill(); a test that sets its own doesn't count here.
  int binds = 0;
};

TEST_F(ListTest, ScrollingMovesAndSpringsBack) {
  Show(
      R"(<Scroll name="s" width="100" height="200" anchor="topLeft"><Column name="c"><Button name="b" color="#FFFFFF" width="100" height="600"/></Column></Scroll>)");
  ScrollView& scroll = Get<ScrollView>("s");
  int clicks = 0;
  Get<Button>("b").SetClick([&] { ++clicks; });
  EXPECT_EQ(Place("c"), "0 0 100 600");
  EXPECT_FLOAT_EQ(scroll.VerticalPosition(), 1);
  // 600 of content in a view of 200 leave 400 to scroll. Position 1 is the top, so 0.25 means an
  // offset of 0.75 × 400 = 300.
  scroll.SetVerticalPosition(0.25f);
  EXPECT_EQ(Place("c"), "0 -300 100 600");
  input.MovePointer({50, 1900});
  input.Scroll(1);
  loop.Step();
  EXPECT_EQ(Place("c"), "0 -180 100 600");

  // After a throw it keeps moving for a while, and a tap only stops it; if pulled too far, it comes back.
  Press({50, 1900});
  // The pointer moves up by 100 in total, and the content follows by the same amount, from -180 to
  // -280.
  for (int i = 1; i <= 5; ++i) MoveTo({50, 1900 + 20.0f * i});
  EXPECT_EQ(Place("c"), "0 -280 100 600");
  Release();
  float after = scroll.VerticalPosition();
  Steps(5);
  EXPECT_LT(scroll.VerticalPosition(), after);
  // The first tap stops the throw and must not click; the second finds the list at rest and does.
  for (int taps : {0, 1}) {
    Press({50, 1900});
    after = scroll.VerticalPosition();
    Release();
    EXPECT_EQ(clicks, taps);
  }
  Steps(100);
  // The stopped throw must not start again after the taps.
  EXPECT_EQ(scroll.VerticalPosition(), after);
  Press({50, 1850});
  // Pulls 800 down from the top. The pointer leaves the view on the way, but the drag goes on.
  for (int i = 1; i <= 10; ++i) MoveTo({50, 1850 - 80.0f * i});
  EXPECT_GT(scroll.VerticalPosition(), 1);
  Release();
  Steps(100);
  EXPECT_FLOAT_EQ(scroll.VerticalPosition(), 1);
}

TEST_F(ListTest, AThrowGoesAsFarOnASlowMachine) {
  Show(
      R"(<Scroll name="s" width="100" height="200" anchor="topLeft"><Column name="c"><Node width="100" height="2200"/></Column></Scroll>)");
  double now = 0;
  // Replaces the real clock, so that the test decides how much time passes between pictures.
  loop.clock.realtimeSinceStartup = [&] { return now; };
  auto thrown = [&](int atOnce) {  // frames for each picture
    auto goOn = [&] {
      // A slow machine is played by letting the time of several frames pass at once and then
      // running those frames in a row, with one pointer position for them.
      now += atOnce / 30.0;
      Steps(atOnce);
    };
    ScrollView& scroll = Get<ScrollView>("s");
    scroll.SetVerticalPosition(1);
    input.MovePointer({50, 1810});
    input.Press();
    goOn();
    // Both speeds move the pointer 180 in 12 frames: in twelve moves of 15, or in four of 45.
    for (int frame = atOnce; frame <= 12; frame += atOnce) {
      input.MovePointer({50, 1810 + 15.0f * static_cast<float>(frame)});
      goOn();
    }
    input.Release();
    for (int i = 0; i < 100; ++i) goOn();
    return scroll.VerticalPosition();
  };
  // The drag alone would leave 1 - 180 / 2000 = 0.91; anything lower comes from the throw.
  EXPECT_LT(thrown(1), 0.85f);
  EXPECT_NEAR(thrown(3), thrown(1), 0.02f);
}

TEST_F(ListTest, FewCellsShowManyItems) {
  Show(R"(<List name="l" width="100" height="200" anchor="topLeft" gap="10"><Node name="cell" height="40"/></List>)");
  RecyclingList& list = Fill("l", 1000);
  int recycled = 0;
  list.recycle = [&](SceneObject&, int) { ++recycled; };
  loop.Step();
  // Rows start every 40 + 10 = 50, so four begin inside the view of 200 and the fifth starts right
  // at its edge.
  EXPECT_EQ(Seen(list), "0 1 2 3 ");
  EXPECT_EQ(Place(*list.CellOf(1)), "0 50 100 40");
  EXPECT_EQ(list.scroll->content->Size().y, 1000 * 50 - 10);
  int atFirst = binds;
  Steps(3);
  EXPECT_EQ(binds, atFirst);

  list.ScrollTo(500);
  EXPECT_EQ(Seen(list), "500 501 502 503 ");
  EXPECT_EQ(Place(*list.CellOf(500)), "0 0 100 40");
  // The four cells of rows 0 to 3 were given back.
  EXPECT_EQ(recycled, 4);
  list.ScrollTo(999, 0.5f, 0.2f);
  Steps(10);
  // The content ends after row 999, so it can't move further up than to the bottom of the view.
  EXPECT_EQ(Seen(list), "996 997 998 999 ");
  // The rows passed on the way must not leave cells behind.
  EXPECT_LE(list.scroll->content->Object().Children().size(), 6u);

  list.ScrollTo(1);
  list.Insert(2, 1);
  list.Remove(0, 1);
  loop.Step();
  EXPECT_EQ(Seen(list), "1 2 3 4 ");
  list.SetCount(2);
  loop.Step();
  EXPECT_EQ(Seen(list), "0 1 ");
  // Two rows are shorter than the view, so the list has to go back to its start.
  EXPECT_EQ(Place(*list.CellOf(0)), "0 0 100 40");

  // The copy of a list starts empty.
  auto& copy = *list.Object().Clone(list.Object().Parent()).Get<RecyclingList>();
  copy.bind = list.bind;
  loop.Step();
  EXPECT_EQ(Seen(copy), "");
  // Opposite changes in one step show that the two lists share neither count nor cells.
  copy.SetCount(3);
  list.SetCount(0);
  loop.Step();
  EXPECT_EQ(Seen(copy), "0 1 2 ");
  EXPECT_EQ(Seen(list), "");
}

TEST_F(ListTest, CellsAreNeverSeenHalfDone) {
  Show(
      R"(<List name="l" width="400" height="100" anchor="topLeft"><Row name="cell" height="40"><Button name="b" width="50"/><Text name="t"/></Row></List>)");
  RecyclingList& list = Get<RecyclingList>("l");
  std::string text = "i";
  list.bind = [&](SceneObject& cell, int) {
    cell.Find("t")->Get<Text>()->text = text;
    cell.Find("b")->Get<Button>()->interactable = text == "i";
  };
  list.SetCount(1);
  loop.Step();
  SceneObject& cell = *list.CellOf(0);
  float before = cell.Find("t")->Rect()->Size().x;
  text = "A longer one";
  list.Refresh();
  // One step has to bring the new text, the layout of the cell and the look of the button;
  // otherwise a half-finished row would be seen.
  loop.Step();
  EXPECT_GT(cell.Find("t")->Rect()->Size().x, before * 2);
  EXPECT_TRUE(cell.Find("b")->Get<Image>()->shadeGrey);
}

TEST_F(ListTest, GridsAndListsThatGoSideways) {
  Show(
      R"(<List name="g" width="250" height="100" anchor="topLeft" gap="10" columns="0"><Node name="cell" width="70" height="40"/></List>
          <List name="h" width="100" height="50" anchor="bottomLeft" horizontal="true" vertical="false"><Node name="cell" width="40"/></List>)");
  RecyclingList &grid = Fill("g", 10), &row = Fill("h", 10);
  loop.Step();
  // columns="0" takes as many as fit: three need 3 × 70 + 2 × 10 = 230 of the 250. Two rows fit in
  // the height.
  EXPECT_EQ(Seen(grid), "0 1 2 3 4 5 ");
  // The 20 left over are split, so the columns start at 10: 10 + 70 + 10 = 90.
  EXPECT_EQ(Place(*grid.CellOf(4)), "90 50 70 40");
  EXPECT_EQ(grid.scroll->content->Size().y, 190);
  // The third cell starts at 80 and is cut off at 100, but still counts as seen.
  EXPECT_EQ(Seen(row), "0 1 2 ");
  EXPECT_EQ(Place(*row.CellOf(1)), "40 1950 40 50");
}

TEST_F(ListTest, MeasuredRowsKeepWhatIsSeenInPlace) {
  Show(
      R"(<List name="l" width="200" height="300" anchor="topLeft" measure="true"><Column name="cell"><Node name="inner" width="10" height="50"/></Column></List>)");
  // Starts with no rows, so that `bind` can be replaced before a cell is made.
  RecyclingList& list = Fill("l", 0);
  std::map<int, float> heights;
  list.bind = [&](SceneObject& cell, int index) {
    cell.name = std::to_string(index);
    // Heights repeat as 60, 70, 80, 90, 100; row 2 therefore starts at 60 + 70 = 130.
    float height = heights.contains(index) ? heights[index] : 60 + 10.0f * static_cast<float>(index % 5);
    cell.Children()[0]->Rect()->SetSize(Axis::Vertical, height);
  };
  list.SetCount(100);
  loop.Step();
  EXPECT_EQ(Place(*list.CellOf(2)), "0 130 200 80");

  list.ScrollTo(50);
  std::string before = Place(*list.CellOf(51));
  EXPECT_EQ(before, "0 60 200 70");
  // Rows above turn out larger than estimated: the list doesn't jump.
  input.MovePointer({50, 1900});
  input.Scroll(0.5f);
  loop.Step();
  // Half a notch is 60 units, so row 51 goes from 60 to 120 whatever was estimated for the rows
  // above. Row 50 is then at 60, and row 49, 100 high, at -40.
  EXPECT_EQ(Place(*list.CellOf(51)), "0 120 200 70");
  EXPECT_EQ(Place(*list.CellOf(49)), "0 -40 200 100");

  // A row that grows by itself moves those below it.
  list.ScrollTo(0);
  list.CellOf(0)->Children()[0]->Rect()->SetSize(Axis::Vertical, 100);
  loop.Step();
  EXPECT_EQ(Place(*list.CellOf(1)), "0 100 200 70");
}

TEST_F(ListTest, CountsMayChangeAtAnyTime) {
  Show(
      R"(<List name="l" width="200" height="300" anchor="topLeft" measure="true"><Node name="cell" height="50"/></List>)");
  RecyclingList& list = Fill("l", 5);
  loop.Step();
  list.SetCount(500);  // and changed again before it was shown
  list.Insert(400, 3);
  list.Remove(450, 2);
  loop.Step();
  // 500 + 3 - 2 rows of 50, with no step between the changes.
  EXPECT_EQ(list.scroll->content->Size().y, 501 * 50);

  list.ScrollTo(500, 0, 1);
  Steps(5);
  // Takes away the target of the scrolling under way. Of the 10 rows left, 500 high, the view of
  // 300 shows the last six.
  list.Remove(10, 491);
  Steps(60);
  EXPECT_EQ(Seen(list), "4 5 6 7 8 9 ");
  list.SetCount(500);
  list.ScrollTo(400, 0, 1);
  Steps(5);
  // Row 400 no longer exists after this. The movement towards it has to end, and the list stands
  // at its start.
  list.SetCount(400);
  Steps(5);
  EXPECT_EQ(Seen(list), "0 1 2 3 4 5 ");
}

TEST_F(ListTest, FilledWhileHidden) {
  Show(
      R"(<Node name="page" anchor="fill" active="false"><List name="l" anchor="fill"><Node name="cell" height="1000"/></List></Node>)");
  RecyclingList& list = Fill("l", 50);
  // The list has no cells yet; setting a position must work nevertheless.
  list.scroll->SetVerticalPosition(1);
  loop.Step();
  EXPECT_EQ(binds, 0);
  Find("page").SetActive(true);
  loop.Step();
  EXPECT_EQ(Seen(list), "0 1 ");
}

}  // namespace
}  // namespace Engine
