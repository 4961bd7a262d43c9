/*
 * Checks the small containers, the JSON form of colours and an action that runs once. Many of the
 * tests count calls or sum values so that one number shows whether something was made, kept or run
 * too often. The JSON test turns a process-wide switch on and has to turn it off again.
 */
#include <gtest/gtest.h>

#include "framework/base/types/GridBase.h"
#include "framework/base/types/LRUCache.h"
#include "framework/base/types/LazyDictionary.h"
#include "framework/base/types/SingleAction.h"
#include "framework/base/utils/JsonValueTypeRegister.h"

namespace Kestrel::Core::Types {
namespace {

TEST(GridBase, KeepsToItsCells) {
  GridBase<int> grid(3, 2);
  grid.SetValue(2, 1, 9);
  // Outside the grid a write is ignored and a read gives the default value.
  grid.SetValue(-1, 0, 5);
  // Values lie row by row: column 2 of row 1 is at 1 * 3 + 2 = 5.
  EXPECT_EQ(grid.Values()[5], 9);
  EXPECT_EQ(grid.GetValue(3, 0), 0);
  grid.SwapValues(2, 1, 0, 0);
  EXPECT_EQ(grid.GetValue(0, 0), 9);
  EXPECT_THROW(grid.SetColumns(1), Engine::ArgumentOutOfRangeError);
  EXPECT_EQ(grid.Columns(), 3);
  EXPECT_THROW(grid.Populate(std::vector(7, 1)), Engine::ArgumentOutOfRangeError);

  // Each inner list is a column, which makes two columns and three rows.
  GridBase<int> byColumns({{1, 2, 3}, {4, 5, 6}});
  EXPECT_EQ(byColumns.Rows(), 3);
  EXPECT_EQ(byColumns.GetValue({1, 2}), 6);
  byColumns.Populate({{7}, {8}, {9}}, false);
  // The grid is still two wide, so column 0 of row 1 is index 2 and holds the third value.
  EXPECT_EQ(byColumns.GetValue(0, 1), 9) << "it goes by the number of values";
  byColumns.Populate(std::vector<std::vector<int>>{{1, 2}});
  EXPECT_EQ(byColumns.Columns(), 1);
}

TEST(LRUCache, ForgetsWhatWasUsedLongestAgo) {
  LRUCache<std::string, int> cache(2);
  EXPECT_FALSE(cache.Add("a", 1));
  EXPECT_FALSE(cache.Add("b", 2));
  EXPECT_EQ(*cache.TryGetValue("a"), 1);
  // Reading "a" made it the more recent one, so "b" has to go. Add returns the pair that was
  // pushed out.
  EXPECT_EQ(cache.Add("c", 3)->first, "b");
  EXPECT_FALSE(cache.Add("a", 4));
  // Adding a key that is there changes nothing: 1 + 3 = 4, where a replaced value would give 7.
  EXPECT_EQ(*cache.TryGetValue("a") + *cache.TryGetValue("c"), 4) << "what is there stays as it is";
  EXPECT_EQ(cache.GetKeys(), (std::vector<std::string>{"c", "a"}));
  EXPECT_EQ(cache.TryGetValue("b"), nullptr);
  EXPECT_TRUE(cache.Remove("a"));
  EXPECT_FALSE(cache.Remove("a"));
  EXPECT_THROW((LRUCache<int, int>(0)), Engine::ArgumentError);
}

TEST(LazyDictionary, MakesAValueOnce) {
  LazyValueDictionary<std::string, int> values;
  int made = 0;
  values.Add("a", [&] { return ++made; });
  // Made once, it is 1 + 1; made again, the sum would be 3.
  EXPECT_EQ(values["a"] + values["a"], 2);
  EXPECT_THROW(values.Add("a", [] { return 0; }), Engine::ArgumentError);
  EXPECT_THROW(values["b"], Engine::ArgumentError);

  LazyDictionary<int, std::shared_ptr<int>> pictures;
  pictures.Add(1, [&] {
    // The counter is 1 on entry. The first access throws, the second returns null and the third
    // gives 4: neither a failure nor a null is kept, so the maker is asked again.
    if (++made == 2) throw Engine::Error("not there");
    return made == 3 ? nullptr : std::make_shared<int>(made);
  });
  EXPECT_THROW(pictures[1], Engine::ArgumentError);
  EXPECT_EQ(pictures[1], nullptr);
  EXPECT_EQ(*pictures[1], 4);
}

TEST(JsonValueTypes, ColoursHaveTwoForms) {
  Engine::Color gold{1, 0.5f, 0, 1};
  EXPECT_EQ(Engine::Json::Text(gold), R"("#FF8000FF")");
  Utils::JsonValueTypeRegister::Register();
  std::string text = Engine::Json::Text(gold);
  // Set back before the checks, as the switch is static and would reach other tests. Reading must
  // still accept the channels with it off.
  Engine::Json::Converter<Engine::Color>::byChannels = false;
  EXPECT_EQ(text, R"({"r":1E0,"g":5E-1,"b":0E0,"a":1E0})");
  EXPECT_EQ(Engine::Json::Read<Engine::Color>(text), gold);
}

TEST(SingleAction, CallsUntilItWorks) {
  int calls = 0;
  SingleAction<int> action([&](int by) {
    if (++calls == 1) throw Engine::Error("not yet");
    calls += by;
  });
  EXPECT_THROW(action.Invoke(10), Engine::Error);
  action.Invoke(10);
  action.Invoke(10);
  // The failed call adds 1, the next one 1 + 10, and the last must not run; otherwise this would
  // be 23.
  EXPECT_EQ(calls, 12);
}

}  // namespace
}  // namespace Kestrel::Core::Types
