/*
 * Checks that presses and releases arriving between two steps are spread over several frames, so
 * that a game polling once a frame misses neither.
 */
#include "engine/core/Input.h"

#include <gtest/gtest.h>

namespace Engine {
namespace {

TEST(Input, ATapBetweenTwoFramesIsSeenWhole) {
  Loop loop;
  Input& input = Input::Current();
  input.TouchAt(0, Input::Phase::Began, {10, 20});
  input.TouchAt(0, Input::Phase::Ended, {12, 20});
  loop.Step();
  // The release is already waiting but is held back, and the position is that of the press.
  EXPECT_TRUE(input.WentDown());
  EXPECT_TRUE(input.IsDown());
  EXPECT_EQ(input.PointerPosition(), (Vector2{10, 20}));
  loop.Step();
  EXPECT_TRUE(input.WentUp());
  EXPECT_EQ(input.PointerPosition(), (Vector2{12, 20}));
  loop.Step();
  EXPECT_FALSE(input.WentUp());
  EXPECT_TRUE(input.Touches().empty());
}

TEST(Input, AFlickWithinAFrameBeginsWhereItWasPressed) {
  Loop loop;
  Input& input = Input::Current();
  input.MovePointer({10, 20});
  input.Press();
  input.MovePointer({10, 300});
  input.Release();
  loop.Step();
  EXPECT_TRUE(input.WentDown());
  EXPECT_EQ(input.PointerPosition(), (Vector2{10, 20}));
  loop.Step();
  EXPECT_TRUE(input.WentUp());
  // The move made before the release arrives together with it: 300 - 20 = 280.
  EXPECT_EQ(input.PointerDelta(), (Vector2{0, 280}));
}

}  // namespace
}  // namespace Engine
