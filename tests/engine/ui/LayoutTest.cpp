/*
 * Checks where layout puts things and how much work it does for that. Templates are shown on the
 * 1000 × 2000 screen of ScreenTest, and Place() turns rectangles into "x y width height" strings,
 * counted from the upper left corner and rounded. Changes are normally picked up by the next
 * loop.Step(); RebuildLayout() does it at once for one rectangle. Tests about the amount of work
 * compare two readings of the counter in LayoutPass.
 */
#include <fstream>

#include "Screen.h"

namespace Engine {
namespace {

struct LayoutTest : ScreenTest {
  // The count runs on from the start of the loop, so just the difference between two readings says
  // something.
  uint64_t Arranged() { return loop.Service<LayoutPass>().arranged; }
};

TEST_F(LayoutTest, PlacesChildren) {
  struct Case {
    const char* elements;
    // Pairs of an object's name and the Place() expected for it.
    std::vector<std::pair<const char*, const char*>> places;
  };
  // Worked numbers: the first column is 100 + 2 × 10 = 120 wide and 20 + 50 + 5 + 40 + 20 = 135
  // high. In the flexible row 1000 - 90 - 100 - 2 × 10 = 790 are left, shared 1.6 to 1: "a" gets
  // 90 + 486, "b" 304. With expandWidth the spare 180 is split evenly, giving 50 + 90 and 70 + 90.
  // In the grid two columns need 210 of the 250, three would need 320.
  const Case cases[] = {
      // Groups are as large as their content, and placed by their anchor.
      {R"(<Column name="C" anchor="topLeft" padding="10 20" gap="5">
            <Image name="a" width="100" height="50"/><Image name="b" width="60" height="40"/>
          </Column>)",
       {{"C", "0 0 120 135"}, {"a", "10 20 100 50"}, {"b", "30 75 60 40"}}},
      // Flexible children share the remaining space by their weights.
      {R"(<Row name="R" anchor="topFill" height="100" gap="10">
            <Node name="a" width="90" flexWidth="1.6"/><Node name="b" flexWidth="1" flexHeight="1"/><Node name="c" width="100" height="30"/>
          </Row>)",
       {{"a", "0 50 576 0"}, {"b", "586 0 304 100"}, {"c", "900 35 100 30"}}},
      // An explicit size is kept; a group in a group fills the width that a child can use.
      {R"(<Column name="C" anchor="topLeft" width="400" height="300" align="bottomRight">
            <Row name="R"><Node name="a" width="50" height="20"/><Node name="gap" flexWidth="1"/><Node name="b" width="50" height="20"/></Row>
            <Node name="c" width="10" height="10"/>
          </Column>)",
       {{"R", "0 270 400 20"}, {"a", "0 270 50 20"}, {"b", "350 270 50 20"}, {"c", "390 290 10 10"}}},
      {R"(<Row name="R" anchor="topLeft" width="300" height="100" align="topLeft" expandWidth="true">
            <Node name="a" width="50" height="10"/><Node name="b" width="70" height="10"/>
          </Row>)",
       {{"a", "0 0 140 10"}, {"b", "140 0 160 10"}}},
      {R"(<Row name="R" anchor="topLeft" align="topLeft">
            <Node name="a" width="50" height="10"/><Node name="b" width="70" height="10"/>
            <Node name="out" ignoreLayout="true" width="9" height="9" anchor="topLeft"/><Node name="hidden" active="false" width="999"/>
          </Row>)",
       {{"R", "0 0 120 10"}, {"a", "0 0 50 10"}, {"b", "50 0 70 10"}, {"out", "0 0 9 9"}}},
      // A grid takes as many columns as fit.
      {R"(<Grid name="G" anchor="topLeft" width="250" cell="100 50" spacing="10 20" align="topLeft">
            <Node name="a"/><Node name="b"/><Node name="c"/>
          </Grid>)",
       {{"G", "0 0 250 120"}, {"a", "0 0 100 50"}, {"b", "110 0 100 50"}, {"c", "0 70 100 50"}}},
      // The fitter uses the size of the content even if a size is given.
      {R"(<Row name="R" anchor="topLeft" width="500" height="500" fit="both" padding="7"><Node width="30" height="30"/></Row>)",
       {{"R", "0 0 44 44"}}},
      {R"(<Row name="R" anchor="topLeft" minWidth="200" flexHeight="1"><Node name="a" width="30" height="30"/></Row>)",
       {{"R", "0 0 200 30"}, {"a", "85 0 30 30"}}},
      // Margins are measured from the anchors, in whatever order the attributes are written.
      {R"(<Node name="a" margin="10 20 30 40" anchor="fill"/><Node name="b" margin="5"/><Node name="c" height="80" anchor="topFill"/>)",
       {{"a", "10 20 960 1940"}, {"b", "5 5 990 1990"}, {"c", "0 0 1000 80"}}},
  };
  for (const Case& test : cases) {
    SceneObject& screen = Show(test.elements);
    for (auto& [name, place] : test.places) EXPECT_EQ(Place(name), place) << name << " in " << test.elements;
    // The names repeat from case to case and Find() searches everything below the canvas, so the
    // old screen has to go first.
    screen.Destroy();
    loop.Step();
  }
}

TEST_F(LayoutTest, TextsWrapToTheirWidthAndThenTakeTheirHeight) {
  Show(R"(<Column name="C" anchor="topLeft" width="300" padding="20">
            <Row name="R" gap="10"><Image name="icon" width="60" height="60"/><Text name="t" font="30"/></Row>
          </Column>
          <Text name="free" anchor="topLeft" font="30"/>)");
  Text& text = Get<Text>("t");
  // 16 characters of 30 units. The column leaves 300 - 2 × 20 = 260, and the icon and gap take 70
  // of that, so 190 remain: 6 characters to a line, hence 3 lines. "free" has no width to keep to
  // and stays on one line of 480.
  text.text = Get<Text>("free").text = "一段比较长的文字需要换行才能显示";
  loop.Step();
  float line = FontFallbacks::Shared().Get().front()->LineHeight(30);
  EXPECT_FLOAT_EQ(text.Rectangle().Size().x, 190);
  EXPECT_NEAR(text.Rectangle().Size().y, 3 * line, 0.1f);
  EXPECT_NEAR(Find("C").Rect()->Size().y, 3 * line + 40, 0.1f);
  EXPECT_EQ(Get<Text>("free").GetLayout().lineCount, 1);
  EXPECT_NEAR(Get<Text>("free").Rectangle().Size().x, 16 * 30, 1);

  // A font that grows to fill its rectangle.
  text.maxFont = 100;
  text.text = "短";
  text.Rectangle().SetSize({60, 60});
  loop.Step();
  // line / 30 is the line height per unit of font size, so the font grows until one line is 60
  // high. If a line were 40 high at size 30, this would be 45.
  EXPECT_NEAR(text.GetLayout().characters[0].size, 60 / (line / 30), 1);
  text.text = "Ansehen";
  // The height would allow a far larger font if the word could be broken; the width has to limit
  // it.
  text.Rectangle().SetSize({100, 300});
  loop.Step();
  EXPECT_EQ(text.GetLayout().lineCount, 1) << "words stay whole";
}

TEST_F(LayoutTest, WorksOnlyWhereSomethingChanged) {
  Show(R"(<Column name="A"><Text name="t"/><Row name="R"><Node name="x" width="10" height="10"/></Row></Column>
          <Column name="B" anchor="topLeft"><Node name="y" width="10" height="10"/><Node width="10" height="10"/></Column>
          <Text name="own" width="300" height="50"/>)");
  uint64_t before = Arranged();
  Steps(3);
  EXPECT_EQ(Arranged(), before);

  // Fields may be changed without notifying anybody.
  Get<LineLayout>("B").gap = 30;
  loop.Step();
  // Two nodes of 10 and the new gap of 30.
  EXPECT_EQ(Place("B"), "0 0 10 50");
  // The exact number is left open; the limit shows that a change in B doesn't set off the whole
  // screen again.
  EXPECT_LE(Arranged() - before, 4u);
  Get<Text>("t").text = "new";
  Find("y").Rect()->SetSize(Axis::Vertical, 20);
  loop.Step();
  EXPECT_EQ(Place("B"), "0 0 10 60");
  EXPECT_GT(Get<Text>("t").Rectangle().Size().x, 20);
  before = Arranged();
  // Both sizes of this text are given, so new content can't move anything and no layout is due.
  Get<Text>("own").text = "12:34";
  loop.Step();
  EXPECT_EQ(Arranged(), before);
}

TEST_F(LayoutTest, AStillScreenOfEveryWidgetIsLaidOutOnce) {
  // The path is relative: the test has to run in the directory that contains tools/.
  std::ifstream file("tools/view/Gallery.xml");
  Templates::Source source{{std::istreambuf_iterator<char>(file), {}}, "Gallery.xml"};
  // Show() isn't used here, so the root has to be stretched over the canvas by hand.
  Templates::Current().Build(source)->Instantiate(&canvas.Object()).Rect()->Stretch();
  Get<RecyclingList>("rows").SetCount(1000);
  loop.Step();
  EXPECT_EQ(Find("page").Rect()->Size(), canvas.Object().Rect()->Size());
  // Guards the check below, which would mean little on a nearly empty screen.
  EXPECT_GT(canvas.Object().GetAllBelow<Graphic>().size(), 60u);
  uint64_t before = Arranged();
  Steps(10);
  EXPECT_EQ(Arranged(), before);
}

TEST_F(LayoutTest, ClearedAndFilledAgainInOneGo) {
  Show(R"(<Column name="C" anchor="topLeft" gap="5"><Node name="old" width="100" height="100"/></Column>)");
  SceneObject& column = Find("C");
  Find("old").Destroy();
  SceneObject::Create("new", &column).Add<RectTransform>().SetSize({30, 40});
  // No step has run since Destroy(). If "old" still counted, the column would be 100 wide and 100
  // + 5 + 40 = 145 high.
  RebuildLayout(*column.Rect());
  EXPECT_EQ(Place("C"), "0 0 30 40");

  // A disabled group leaves everything in place.
  column.Get<LineLayout>()->SetEnabled(false);
  // Asks for a layout, which must not move anything while the group is disabled.
  Find("new").Rect()->MarkLayout();
  loop.Step();
  EXPECT_EQ(Place("C"), "0 0 30 40");
  EXPECT_EQ(Place("new"), "0 0 30 40");
  column.Get<LineLayout>()->SetEnabled(true);

  // Hidden objects can be measured, too.
  column.SetActive(false);
  SceneObject::Create("more", &column).Add<RectTransform>().SetSize({30, 40});
  RebuildLayout(*column.Rect());
  // 40 + 5 + 40. The children count although their parent is inactive; a child that is inactive
  // itself is left out, as "hidden" in the cases above.
  EXPECT_EQ(Place("C"), "0 0 30 85");
}

/// Is 10 units larger than the preferred size of another rectangle.
struct Follower : Component, ILayoutSelf {
  Ref<RectTransform> other;
  // Called for one axis at a time, so it sets just that one. The row prefers 70 × 20, which makes
  // this 80 × 30.
  void LayOutSelf(Axis axis) override { Object().Rect()->SetSize(axis, MeasureLayout(*other, axis).preferred + 10); }
};
// Describes the field for reflection, so that other="R" in a template can set it.
BOOST_DESCRIBE_STRUCT(Follower, (), (other))

TEST_F(LayoutTest, ComponentsMayLayThemselvesOut) {
  Templates::Current().components.Add<Follower>();
  Show(R"(<Row name="R" anchor="topLeft"><Node width="70" height="20"/></Row>
          <Image name="f" anchor="topLeft"><Add component="Follower" other="R"/></Image>)");
  EXPECT_EQ(Place("f"), "0 0 80 30");
}

}  // namespace
}  // namespace Engine
