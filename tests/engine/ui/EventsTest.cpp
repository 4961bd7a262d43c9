/*
 * Checks which object gets a pointer event, and in what order. Small listener components append
 * "name.event " to one shared string; a test builds a screen from XML, moves a simulated pointer
 * with the helpers of ScreenTest, then compares and empties the string with Heard(). Other tests
 * ask HitAt() directly what a pixel hits. Positions are pixels from the lower left corner of a
 * 1000 × 2000 screen, so a centred widget lies around (500, 1000).
 */
#include "Screen.h"

namespace Engine {
namespace {

// Global because the listeners are created by templates and have no link to the fixture; the
// constructor of EventsTest clears it so that nothing is left over from an earlier test.
std::string heard;

/// Records the events that it gets.
struct Listener : Component, IPointerDown, IPointerUp, IPointerClick {
  void OnPointerDown(const PointerEvent&) override { heard += Object().name + ".down "; }
  void OnPointerUp(const PointerEvent&) override { heard += Object().name + ".up "; }
  void OnPointerClick(const PointerEvent&) override { heard += Object().name + ".click "; }
};
struct ClickListener : Component, IPointerClick {
  void OnPointerClick(const PointerEvent&) override { heard += Object().name + ".click "; }
};
struct DragListener : Component, IDragHandler {
  void OnBeginDrag(const PointerEvent&) override { heard += Object().name + ".begin "; }
  void OnDrag(const PointerEvent& event) override {
    heard += fmt::format("{}.drag({}) ", Object().name, event.delta.x);
  }
  void OnEndDrag(const PointerEvent&) override { heard += Object().name + ".end "; }
};
struct HoverListener : Component, IPointerEnter, IPointerExit {
  void OnPointerEnter(const PointerEvent&) override { heard += Object().name + ".enter "; }
  void OnPointerExit(const PointerEvent&) override { heard += Object().name + ".exit "; }
};
/// Only takes clicks in its left half.
struct LeftHalf : Component, IPickFilter {
  // Local coordinates count from the pivot, so x < 0 is the left half as long as the pivot is in
  // the middle. On "half", which is 200 wide around x = 500, pixel 450 gives -50 and 550 gives 50.
  bool IsHit(Vector2 screen) override { return ScreenToLocal(*Object().Rect(), screen).x < 0; }
};

struct EventsTest : ScreenTest {
  EventsTest() {
    heard.clear();
    // The templates name these types in component="...", so they have to be registered before
    // Show() builds anything.
    auto& types = Templates::Current().components;
    types.Add<Listener>();
    types.Add<ClickListener>();
    types.Add<DragListener>();
    types.Add<HoverListener>();
    types.Add<LeftHalf>();
  }
  std::string Heard() { return std::exchange(heard, ""); }
  std::string HitAt(float x, float y) {
    SceneObject* hit = PointerEvents::Current().Hit({x, y});
    return hit ? hit->name : "";
  }
};

TEST_F(EventsTest, PressReleaseAndClickGoToOneObject) {
  Show(R"(<Image name="back" anchor="fill"><Add component="Listener"/>
            <Image name="card" width="200" height="200"><Add component="ClickListener"/>
              <Image name="top" width="100" height="100"><Add component="Listener"/></Image>
            </Image>
          </Image>)");
  Click("top");
  EXPECT_EQ(Heard(), "top.down top.up top.click ");
  // The card has no listener for presses, so the next object above it gets the press, but not the click.
  Press({580, 1000});
  // x = 580 is inside the card (400 to 600) but outside "top" (450 to 550).
  Release();
  EXPECT_EQ(Heard(), "back.down back.up card.click ");
  // The finger is lifted somewhere else.
  Press({500, 1000});
  // The release still goes to the object that got the press, but there is no click, as the pointer
  // is now over "back".
  MoveTo({10, 10});
  Release();
  EXPECT_EQ(Heard(), "top.down top.up ");
  // A click from code only reaches this object, and only if it is active.
  EXPECT_TRUE(PointerEvents::Click(Find("card")));
  EXPECT_EQ(Heard(), "card.click ");
  EXPECT_FALSE(PointerEvents::Click(canvas.Object()));
  Find("card").SetActive(false);
  // "top" is active itself; its inactive parent is enough to refuse the click.
  EXPECT_FALSE(PointerEvents::Click(Find("top")));
}

TEST_F(EventsTest, ADragTakesThePressOver) {
  Show(R"(<Image name="area" anchor="fill"><Add component="DragListener"/>
            <Image name="button" width="200" height="200"><Add component="Listener"/></Image>
          </Image>)");
  Press({500, 1000});
  // 5 pixels are still a press. The next move is 15 away from the start and makes it a drag: the
  // button gets its release first, and no click follows at the end.
  MoveTo({505, 1000});
  EXPECT_EQ(Heard(), "button.down ");
  MoveTo({515, 1000});
  MoveTo({518, 1000});
  Release();
  // The first delta is 10, from 505 to 515, and not the 15 since the press.
  EXPECT_EQ(Heard(), "button.up area.begin area.drag(10) area.drag(3) area.end ");
}

TEST_F(EventsTest, PointerEntersAndLeaves) {
  Show(R"(<Image name="a" width="400" height="400"><Add component="HoverListener"/>
            <Image name="b" width="100" height="100"><Add component="HoverListener"/></Image></Image>)");
  MoveTo({500, 1000});
  EXPECT_EQ(Heard(), "a.enter b.enter ");
  // Still inside "a" (300 to 700), so leaving the child is no exit for the parent.
  MoveTo({600, 1000});
  EXPECT_EQ(Heard(), "b.exit ");
  MoveTo({10, 10});
  EXPECT_EQ(Heard(), "a.exit ");
}

TEST_F(EventsTest, WhatIsHit) {
  Show(R"(<Image name="back" anchor="fill"/>
          <Image name="seeThrough" anchor="fill" color="#00000000" active="false"/>
          <Node name="group"><Image name="in" width="300" height="300"/></Node>
          <Mask name="mask" width="100" height="100"><Image name="masked" width="500" height="100"/></Mask>
          <Node name="half" width="200" height="80" y="-400"><Add component="LeftHalf"/><Image name="inHalf" anchor="fill"/></Node>
          <Image name="mirrored" width="100" height="100" y="400" pivot="0 0.5"/>
          <Canvas name="front" overrideSorting="true" sortingOrder="5" anchor="bottomLeft" width="100" height="100"><Image name="high" anchor="fill"/></Canvas>
          <Image name="late" anchor="bottomLeft" width="100" height="100"/>)");
  // "masked" would reach from 250 to 750, but the mask leaves 450 to 550 of it. At 600 the 300
  // wide "in" is found behind it.
  EXPECT_EQ(HitAt(500, 1000), "masked");
  EXPECT_EQ(HitAt(600, 1000), "in");  // clipped by the mask
  EXPECT_EQ(HitAt(450, 600), "inHalf");
  EXPECT_EQ(HitAt(550, 600), "back");  // the filter applies to everything inside
  EXPECT_EQ(HitAt(50, 50), "high");    // its sorting order is higher than that of later objects
  EXPECT_EQ(HitAt(550, 1400), "mirrored");
  // With its pivot on the left edge at x = 500, the image flips from 500..600 to 400..500. The z
  // scale of 0 leaves no invertible 3D matrix, and the hit must be found all the same.
  Find("mirrored").SetLocalScale({-1, 1, 0});
  EXPECT_EQ(HitAt(550, 1400), "back");
  EXPECT_EQ(HitAt(450, 1400), "mirrored");

  Find("group").Add<CanvasGroup>().blocksRaycasts = false;
  EXPECT_EQ(HitAt(600, 1000), "back");
  Get<Canvas>("front").SetEnabled(false);
  EXPECT_EQ(HitAt(50, 50), "late");
  Find("seeThrough").SetActive(true);
  // Full transparency doesn't keep an image from being hit.
  EXPECT_EQ(HitAt(550, 600), "seeThrough");
  Find("seeThrough").Destroy();
  // No step runs in between: a destroyed object must be out of the hit test at once.
  EXPECT_EQ(HitAt(550, 600), "back");
  canvas.SetEnabled(false);
  EXPECT_EQ(HitAt(550, 600), "");
}

TEST_F(EventsTest, WorksThroughACamera) {
  Camera& camera = SceneObject::Create("UICamera").Add<Camera>();
  camera.orthographicSize = 10;
  camera.Object().SetPosition({3, 4, -10});
  canvas.camera = camera;
  canvas.referenceSize = {500, 500};  // the screen is higher: the canvas grows
  Show(R"(<Image name="a" anchor="topRight" width="100" height="100"/>)");
  EXPECT_EQ(canvas.Object().Rect()->Size(), (Vector2{500, 1000}));
  EXPECT_FLOAT_EQ(canvas.ScaleFactor(), 2);
  // The camera sees 2 × 10 = 20 world units in height, spread over 1000 canvas units: 0.02 for
  // each.
  EXPECT_FLOAT_EQ(canvas.Object().WorldScale().x, 0.02f);
  // 100 units are 200 pixels here, so "a" starts at x = 800 and y = 1800.
  EXPECT_EQ(HitAt(810, 1810), "a");
  EXPECT_EQ(HitAt(790, 1810), "");
  // 100 pixels from the corner in both directions, which is 50 canvas units.
  Vector2 local = ScreenToLocal(*Find("a").Rect(), {900, 1900});
  EXPECT_NEAR(local.x, -50, 0.01f);  // the pivot went with the anchor
  EXPECT_NEAR(local.y, -50, 0.01f);
}

}  // namespace
}  // namespace Engine
