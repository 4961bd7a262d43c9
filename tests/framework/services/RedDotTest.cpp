/*
 * Checks a tree of counters addressed by slash-separated paths, in which leaves are set and
 * parents hold the sum of their children. Setting a leaf tells its listeners at once, while
 * parents follow one level per loop step, so tests have to step before reading a parent.
 */
#include <gtest/gtest.h>

#include "framework/services/reddot/RedDotMananger.h"

namespace Kestrel::RedDot::Runtime {
namespace {

class RedDotTest : public testing::Test {
 protected:
  Engine::Loop loop;
  RedDotMananger& dots = RedDotMananger::Instance();
};

TEST_F(RedDotTest, ChangesRiseOneLevelAFrame) {
  std::string heard;
  for (const char* path : {"a", "a/b", "a/b/c"})
    dots.AddListener(path, [&heard, path](int value) { heard += path + ("=" + std::to_string(value)) + " "; });
  dots.ChangeValue("a/b/c", 1);
  EXPECT_EQ(std::exchange(heard, ""), "a/b/c=1 ");
  // An unchanged value tells nobody. With c at 1 and d at 2, "a/b" is told 3 once, and "a" a step
  // later. ChildCount below includes deeper levels: b, c and d.
  dots.ChangeValue("a/b/c", 1);
  dots.ChangeValue("a/b/d", 2);
  loop.Step();
  EXPECT_EQ(std::exchange(heard, ""), "a/b=3 ");
  loop.Step();
  EXPECT_EQ(std::exchange(heard, ""), "a=3 ");
  loop.Step();
  EXPECT_EQ(heard, "");
  EXPECT_EQ(dots.GetTreeNode("a").ChildCount(), 3u);
  EXPECT_EQ(dots.GetTreeNode("a/b/c").FullPath(), "a/b/c");
}

TEST_F(RedDotTest, OnlyLeavesAreSet) {
  dots.ChangeValue("a", 5);
  dots.GetTreeNode("a/b");
  loop.Step();
  EXPECT_EQ(dots.GetValue("a"), 0) << "now the sum of its children";
  try {
    dots.ChangeValue("a", 1);
    FAIL();
  } catch (const Engine::InvalidOperationError& error) {
    EXPECT_STREQ(error.what(), "不允许直接改变非叶子节点的值：a");
  }
}

TEST_F(RedDotTest, RefusesBrokenPaths) {
  std::pair<const char*, const char*> cases[] = {
      {"", "路径不合法，不能为空"},
      {"/", "路径不合法，不能以路径分隔符结尾：/"},
      {"a/b/", "路径不合法，不能以路径分隔符结尾：a/b/"},
      {"a//b", "路径不合法，不能存在连续的路径分隔符或以路径分隔符开头：a//b"},
      {"/a", "路径不合法，不能存在连续的路径分隔符或以路径分隔符开头：/a"}};
  for (auto [path, message] : cases) {
    try {
      dots.GetTreeNode(path);
      ADD_FAILURE() << path;
    } catch (const Engine::ArgumentError& error) {
      EXPECT_STREQ(error.what(), message);
    }
  }
}

// A node that exists just as a step on the way to another cannot be removed. Removing a requested
// one takes its subtree and listeners along, so "a" falls back to 0 and a later value finds no
// listener.
TEST_F(RedDotTest, RemovedPathsStartAnew) {
  dots.ChangeValue("a/b/c", 1);
  loop.Step();
  EXPECT_FALSE(dots.RemoveTreeNode("a/b")) << "never asked for as such";
  int heard = 0;
  dots.AddListener("a/b", [&](int) {
    ++heard;
    dots.RemoveTreeNode("a/b");  // from its own callback
  });
  dots.ChangeValue("a/b/c", 2);
  for (int i = 0; i < 3; ++i) loop.Step();
  EXPECT_EQ(heard, 1);
  EXPECT_EQ(dots.GetValue("a"), 0);

  dots.ChangeValue("a/b/c", 4);
  for (int i = 0; i < 3; ++i) loop.Step();
  EXPECT_EQ(heard, 1) << "listeners went with the node";
  EXPECT_EQ(dots.GetValue("a"), 4);
  dots.GetTreeNode("x");
  dots.onNodeNumChangedCallback.Add([&] { ++heard; });
  dots.RemoveAllTreeNode();
  EXPECT_EQ(heard, 2) << "told once for all";
  EXPECT_EQ(dots.GetValue("a/b/c"), 0);
}

TEST_F(RedDotTest, ListenersEndWithTheirToken) {
  int heard = 0;
  auto token = dots.AddListener("a", [&](int) { ++heard; });
  dots.AddListener("x", nullptr);
  dots.ChangeValue("a", 1);
  token.End();
  dots.ChangeValue("a", 2);
  EXPECT_EQ(heard, 1);
  // The root counts "a" and "y"; the null callback for "x" would have made it three.
  EXPECT_EQ(dots.GetTreeNode("y").Parent->ChildCount(), 2u) << "no node for a missing callback";
}

}  // namespace
}  // namespace Kestrel::RedDot::Runtime
