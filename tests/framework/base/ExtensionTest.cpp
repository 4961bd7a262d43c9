/*
 * Pins the text and number helpers with fixed inputs and exact results, mostly at the edges: zero
 * parts, negative times, ties in rounding and text that can't be read.
 */
#include <gtest/gtest.h>

#include "engine/base/Errors.h"
#include "framework/base/extensions/NumberExtension.h"
#include "framework/base/extensions/StringExtension.h"

namespace Brook {
namespace {

TEST(NumberExtension, WritesCountdowns) {
  EXPECT_EQ(ToCountdownTime(3725), "01:02:05");
  EXPECT_EQ(ToCountdownTime(360000), "100:00:00");
  // A negative time becomes zero and keeps its hours even with the flag that drops them from 125
  // seconds.
  EXPECT_EQ(ToCountdownTime(-5, true), "00:00:00");
  EXPECT_EQ(ToCountdownTime(125, true), "02:05");
  EXPECT_EQ(ToCountdownTime(3600, true), "01:00:00");

  EXPECT_EQ(ToCountdownTimeWithDay(90061), "1D 1H1M1S");
  EXPECT_EQ(ToCountdownTimeWithDay(90061, false), "1D 1H1M");
  // 86400 seconds are one day exactly; the built-in form leaves out zero seconds but keeps zero
  // hours and minutes.
  EXPECT_EQ(ToCountdownTimeWithDay(86400), "1D 0H0M");
  EXPECT_EQ(ToCountdownTimeWithDay(3600), "1H0M");
  EXPECT_EQ(ToCountdownTimeWithDay(-3605), "-1H0M");
  EXPECT_EQ(ToCountdownTimeWithDay(3725, "{0}天{1}时{2}分{3}秒"), "1时2分5秒");
  EXPECT_EQ(ToCountdownTimeWithDay(3725, "{0}天{1}时{2}分{3}秒", false), "1时2分");
  // With a format of its own, zero seconds are written, while a zero day is still dropped, as for
  // 3725.
  EXPECT_EQ(ToCountdownTimeWithDay(90000, "{0}天{1}时{2}分{3}秒"), "1天1时0分0秒");
  // A format without all four places is ignored in favour of the built-in form.
  EXPECT_EQ(ToCountdownTimeWithDay(3725, "{0}天{1}时"), "1H2M5S");

  // Ties go to the even digit: 2.5 to 2, and 37.5 hundredths to 38. Scaling 1e300 by 10^10 would
  // overflow a double, so it has to come back unchanged.
  EXPECT_EQ(Round(2.5, 0), 2);
  EXPECT_EQ(Round(0.375, 2), 0.38);
  EXPECT_EQ(Round(1e300, 10), 1e300);
}

TEST(StringExtension, TellsWhatATextIs) {
  EXPECT_TRUE(IsNullOrEmptyOrWhiteSpace(""));
  EXPECT_TRUE(IsNullOrEmptyOrWhiteSpace(" \t　"));
  EXPECT_FALSE(IsNullOrEmptyOrWhiteSpace(" 王 "));
  for (const char* text : {"#FFF", "12345678", "a0b1c2"}) EXPECT_TRUE(IsHexadecimal(text)) << text;
  // Four digits are no valid length, and a trailing line break must not be overlooked.
  for (const char* text : {"#FFFF", "", "#GGG", "FFF\n"}) EXPECT_FALSE(IsHexadecimal(text)) << text;
  EXPECT_TRUE(IsWebUrl("see https://example.com/a?b=1"));
  EXPECT_FALSE(IsWebUrl("example"));
  EXPECT_TRUE(IsVariableName("_a1"));
  EXPECT_FALSE(IsVariableName("1a"));
  EXPECT_TRUE(HasChinese("abc王"));
  EXPECT_FALSE(HasChinese("abcé"));
  for (const char* text : {"ann@example.org", "Ann Lee <ann@example.org>", "\"ann lee\"@[10.0.0.1]"})
    EXPECT_TRUE(IsEmail(text)) << text;
  for (const char* text :
       {"ann", "ann@", "a b@example.org", "<ann@example.org", "ann@example.org>", "a..b@example.org"})
    EXPECT_FALSE(IsEmail(text)) << text;
  EXPECT_THROW(IsEmail(""), Engine::ArgumentError);
}

TEST(StringExtension, ReadsAndEdits) {
  // The empty entry must be skipped, since an empty text is found at every position.
  EXPECT_EQ(RemoveString("aXbYcX", {"X", "Y", ""}), "abc");
  EXPECT_EQ(ToLowerFirstLetter("Hello"), "hello");
  EXPECT_EQ(ToInt(" 42 "), 42);
  // A number followed by other characters gives the fallback 7, not the 4 in front.
  EXPECT_EQ(ToInt("4x", 7), 7);
  EXPECT_EQ(ToFloat("1.5"), 1.5f);
  EXPECT_EQ(ToFloat("", 2), 2);
  EXPECT_EQ(ToDateTime("2024-03-01 08:30:00").Hour(), 8);
  EXPECT_EQ(ToDateTime("soon").Year(), 1);
}

}  // namespace
}  // namespace Brook
