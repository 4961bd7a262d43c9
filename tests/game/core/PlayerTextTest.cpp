/*
 * Checks the word filter and the display of rates with fixed inputs; the filter's word list is
 * static, so its test fills it first and empties it at the end.
 */
#include <gtest/gtest.h>

#include "game/core/text/NumberExtension.h"
#include "game/core/text/ProfanityFilter.h"

namespace App::Runtime {
namespace {

TEST(ProfanityFilter, TestsAndMasks) {
  // Mixes three kinds of line ends with blank lines and a line of mask characters, neither of
  // which may become a word. Spaces matter differently: Test finds "so so" in "soso", but Filter
  // leaves that text unchanged.
  ProfanityFilter::Init("bad\r\n\n  \n***\nso so\r坏话");
  struct Case {
    const char* text;
    bool clean;
    const char* masked;
  };
  for (const Case& c :
       {Case{"fine", true, "fine"}, Case{"BaDbad", false, "******"}, Case{"a So so b", false, "a ***** b"},
        Case{"soso", false, "soso"}, Case{"说坏话的", false, "说**的"}, Case{"* ***", true, "* ***"},
        Case{"b*d", true, "b*d"}, Case{"", true, ""}}) {
    std::string text = c.text;
    EXPECT_EQ(ProfanityFilter::Test(text), c.clean) << text;
    EXPECT_EQ(ProfanityFilter::Filter(text), text != c.text);
    EXPECT_EQ(text, c.masked);
  }
  ProfanityFilter::Init("");
  EXPECT_TRUE(ProfanityFilter::Test("bad"));
  // The run of two digits stays, while the run of seven keeps its first two and has the other five
  // masked.
  EXPECT_EQ(ProfanityFilter::FilterContinueFigure("12 or 1234567", 3), "12 or 12*****");
}

TEST(NumberExtension, ShowsRates) {
  // Rates are stored in ten-thousandths: 2500 / 10000 = 0.25.
  EXPECT_EQ(ToPercentValue(2500), 0.25f);
  EXPECT_EQ(ToPercentString(0.25f), "25%");
  EXPECT_EQ(ToPercentString(0.125), "12.5%");
}

}  // namespace
}  // namespace App::Runtime
