/*
 * Draws whole canvases with the software renderer and compares single pixels. Show builds the
 * elements from a template, and later changes become visible with the next loop.Step. The screen
 * is 100 by 200 pixels and the canvas 1000 units wide, so 10 units make one pixel.
 */
#include "../draw/Paper.h"
#include "Screen.h"

namespace Engine {
namespace {

struct CanvasTest : ScreenTest {
  CanvasTest() { Drawing::Current().renderer = MakeSoftwareRenderer(100, 200); }
  /// "rrggbb" of a pixel of the small screen, counted from its upper left corner.
  std::string At(int x, int y) {
    Pixels seen = Drawing::Current().renderer->Read();
    const uint8_t* p = seen.At(x, y);
    return fmt::format("{:02x}{:02x}{:02x}", p[0], p[1], p[2]);
  }
};

TEST_F(CanvasTest, DrawsInTreeOrderWithGroupsAndMasks) {
  Show(R"(<Image anchor="fill" color="#0000ff"/>
          <Node name="group" anchor="fill" alpha="0.5"><Image width="400" height="400" color="#ff0000"/></Node>
          <Mask anchor="topLeft" width="200" height="200"><Image anchor="topLeft" width="500" height="500" color="#00ff00"/></Mask>
          <Image anchor="topRight" width="100" height="100" color="#ff0000" grey="true"/><Image width="50" height="50"/>)");
  // Half of the red over blue. The last image, with neither colour nor sprite, also lies in the
  // middle and leaves no trace.
  EXPECT_EQ(At(50, 100), "80007f");
  EXPECT_EQ(At(10, 10), "00ff00");
  // The green image would reach to pixel 50, but the mask ends at 20.
  EXPECT_EQ(At(25, 10), "0000ff");
  // Grey keeps the brightness of red, about 0.3 * 255 = 77, or 4d.
  EXPECT_EQ(At(95, 5), "4d4d4d");
  Get<CanvasGroup>("group").alpha = 0;
  loop.Step();
  EXPECT_EQ(At(50, 100), "0000ff");
  canvas.SetEnabled(false);
  loop.Step();
  EXPECT_EQ(At(50, 100), "000000");
}

TEST_F(CanvasTest, CurtainsHaveHolesWhereTargetsStand) {
  Show(
      R"(<Image anchor="fill" color="#00ff00"/><Node name="target" anchor="topLeft" x="200" y="-200" width="200" height="200"/>
          <Curtain name="dark" color="#000000"><Hole name="hole" corner="0"/></Curtain>)");
  Get<Hole>("hole").target = Find("target").Rect();
  loop.Step();
  // The target covers pixels 20 to 40 both ways, so the two points after this one lie just outside
  // the hole.
  EXPECT_EQ(At(30, 30), "00ff00");
  EXPECT_EQ(At(18, 30), "000000");
  EXPECT_EQ(At(42, 42), "000000");
  // The hole follows by itself and now covers 50 to 70 across.
  Find("target").Rect()->SetAnchoredPosition({500, -200});
  loop.Step();
  EXPECT_EQ(At(30, 30), "000000");
  EXPECT_EQ(At(60, 30), "00ff00");
  EXPECT_EQ(PointerEvents::Current().Hit({60, 170})->name, "dark");
}

/// Moves everything to the right half and removes the green.
struct Squeeze : Component, IMeshModifier {
  void Modify(std::vector<Vertex>& vertices, std::vector<uint32_t>&) override {
    for (Vertex& vertex : vertices) {
      // Positions count from the middle: -500 becomes 0 and 500 stays, which is the right half.
      vertex.position.x = vertex.position.x / 2 + 250;
      vertex.color.g = 0;
    }
  }
};

TEST_F(CanvasTest, ModifiersChangeTheTrianglesOfAnyGraphic) {
  Templates::Current().components.Add<Squeeze>();
  Show(R"(<Image name="picture" anchor="fill"><Add component="Squeeze"/></Image>)");
  // The left half is green and the right one white. Squeezed, they cover pixels 50 to 75 and 75 to
  // 100, and white without green is ff00ff.
  Get<Image>("picture").sprite = WholeSprite(Picture({"ggggwwww", "ggggwwww"}));
  loop.Step();
  EXPECT_EQ(At(20, 100), "000000");
  EXPECT_EQ(At(55, 100), "000000");  // green without green
  EXPECT_EQ(At(95, 100), "ff00ff");
}

}  // namespace
}  // namespace Engine
