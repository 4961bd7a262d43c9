/*
 * Checks that a curried function takes its arguments one call at a time and that each half-filled
 * call, such as minus(10), keeps its own value.
 */
#include "game/core/CurryExtensions.h"

#include <gtest/gtest.h>

namespace App::Runtime {

TEST(CurryExtensions, KeepsEachArgument) {
  auto minus = CurryExtensions::Curry(std::function([](int a, int b) { return a - b; }));
  auto fromTen = minus(10), fromFive = minus(5);
  EXPECT_EQ(fromTen(3), 7);
  EXPECT_EQ(fromFive(3), 2);
  auto join = [](std::string a, std::string b, std::string c) { return a + b + c; };
  EXPECT_EQ(CurryExtensions::Curry(std::function(join))("a")("b")("c"), "abc");
}

}  // namespace App::Runtime
