/*
 * Places a panel through the screen-range helpers and reads its pivot back in pixels, so each
 * expectation combines the panel's size in units with the canvas scale. The last test ties an
 * enumeration to a dropdown on the same panel.
 */
#include <gtest/gtest.h>

#include "engine/core/ComponentType.h"
#include "engine/ui/Canvas.h"
#include "framework/base/extensions/RectTransformExtension.h"
#include "framework/base/types/EnumDropdown.h"

namespace {

using namespace Engine;

/// A tip of 200 × 100 units on a canvas of two pixels a unit.
class PanelTest : public testing::Test {
 protected:
  PanelTest() {
    // The screen size has to be set before the step, in which the canvas takes its scale from it.
    Drawing::Current().screenSize = {2160, 4320};
    canvas.Add<Canvas>();
    panel.SetSize({200, 100});
    loop.Step();
  }
  Vector2 OnScreen() const { return WorldToScreen(panel.Object(), panel.Object().Position()); }
  static void ExpectNear(Vector2 actual, Vector2 expected) {
    EXPECT_NEAR(actual.x, expected.x, 0.01f);
    EXPECT_NEAR(actual.y, expected.y, 0.01f);
  }

  // Members are built in this order: the loop comes before the scene objects, and the canvas
  // before the panel that is its child.
  Loop loop;
  SceneObject& canvas = SceneObject::Create("Canvas");
  RectTransform& panel = SceneObject::Create("Panel", &canvas).Add<RectTransform>();
};

TEST_F(PanelTest, StaysOnTheScreen) {
  struct {
    // The panel covers 400 × 200 pixels, so its middle stays 200 from the sides and 100 from top
    // and bottom: 4320 - 100 = 4220, 2160 - 200 = 1960.
    Vector2 wanted, expected;
  } cases[] = {{{1000, 1000}, {1000, 1000}}, {{10, 4300}, {200, 4220}}, {{5000, -50}, {1960, 100}}};
  for (const auto& [wanted, expected] : cases) {
    Brook::Runtime::RestrictWithinScreenRange(panel, wanted);
    ExpectNear(OnScreen(), expected);
  }
  // The anchors make no difference.
  panel.SetAnchors({0, 0}, {0, 0});
  Brook::Runtime::RestrictWithinScreenRange(panel, {1000, 1000});
  ExpectNear(OnScreen(), {1000, 1000});
  // What is too wide sticks out at both ends.
  panel.SetSize({1180, 100});
  // 1180 units are 2360 pixels, 200 more than the screen, so 100 stick out on each side.
  Brook::Runtime::RestrictWithinScreenRange(panel, {1080, 1000});
  ExpectNear(OnScreen(), {1080, 1000});
}

TEST_F(PanelTest, TurnsAwayFromTheEdge) {
  Brook::Runtime::RestrictWithinScreenRangeAuto(panel, {1000, 1000}, {10, -10}, {0, 1});
  EXPECT_EQ(panel.Pivot(), (Vector2{0, 1}));
  ExpectNear(OnScreen(), {1020, 980});
  // Right of and below the point there is no room, so pivot and offset flip on both axes: 2100 -
  // 20 and 50 + 20.
  Brook::Runtime::RestrictWithinScreenRangeAuto(panel, {2100, 50}, {10, -10}, {0, 1});
  EXPECT_EQ(panel.Pivot(), (Vector2{1, 0}));
  ExpectNear(OnScreen(), {2080, 70});
}

TEST_F(PanelTest, KeepsItsDistance) {
  Brook::Runtime::RestrictWithinScreenRange(panel, {1000, 1000});
  // The panel is (300, 400) from the point, 500 pixels away; at 100 pixels in the same direction
  // that leaves (60, 80).
  Brook::Runtime::KeepDistanceFromScreenPoint(panel, {700, 600}, 100);
  ExpectNear(OnScreen(), {760, 680});
}

enum class Suit { Spades, Hearts, Clubs };
// Described in another order than declared, to show that options follow the values: Clubs is 2 and
// comes last.
BOOST_DESCRIBE_ENUM(Suit, Clubs, Spades, Hearts)
struct SuitDropdown : Kestrel::Core::Types::EnumDropdown<Suit> {};

TEST_F(PanelTest, ADropdownOffersAnEnumeration) {
  Dropdown& dropdown = panel.Object().Add<Dropdown>();
  SuitDropdown& suits = panel.Object().Add<SuitDropdown>();
  Suit chosen = Suit::Spades;
  suits.ValueChanged.Register([&](Suit suit) { chosen = suit; });
  ASSERT_EQ(dropdown.options.size(), 3u);
  EXPECT_EQ(dropdown.options[2].text, "Clubs");
  suits.SetValue(Suit::Hearts);
  EXPECT_EQ(dropdown.Value(), 1);
  EXPECT_EQ(chosen, Suit::Hearts);
  // A disabled component no longer passes on what the dropdown selects.
  suits.SetEnabled(false);
  dropdown.SetValue(2);
  EXPECT_EQ(chosen, Suit::Hearts);
}

}  // namespace
