/*
 * Pins down the text, colour, number, easing and conversion helpers by feeding them fixed inputs
 * and comparing the exact results. Most cases sit in tables that are run in a loop, with the input
 * streamed into the failure message so that a broken row can be told from the others. The tests
 * share no fixture and no state, and bad input is expected to end in an exception, a false result
 * or a fallback value, depending on the helper.
 */
#include <gtest/gtest.h>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "framework/base/extensions/ColorExtension.h"
#include "framework/base/extensions/MathExtension.h"
#include "framework/base/extensions/RichTextExtension.h"
#include "framework/base/extensions/TextExtension.h"
#include "framework/base/utils/BigNumber.h"
#include "framework/base/utils/ByteUtil.h"
#include "framework/base/utils/EaseProvider.h"
#include "framework/base/utils/StringConverter.h"

namespace Kestrel {
namespace {

using namespace Core::Extensions;
using Engine::Color;

TEST(RichTextExtension, WrapsTexts) {
  EXPECT_EQ(RichTextExtension::Size(RichTextExtension::Bold("x"), 28), "<size=28><b>x</b></size>");
  // A hex text gets its # if it has none and is otherwise kept as written. Colour names are
  // refused as text; they go through the enum.
  EXPECT_EQ(RichTextExtension::Color("x", "FF0000"), "<color=#FF0000>x</color>");
  EXPECT_EQ(RichTextExtension::Color("x", "#abc"), "<color=#abc>x</color>");
  EXPECT_EQ(RichTextExtension::Color("x", RichTextColor::Red), "<color=Red>x</color>");
  // Half of 255 is 127.5, which is rounded up to 128, or 80 in hex. The alpha is not written.
  EXPECT_EQ(RichTextExtension::Color("x", Color{1, 0.5f, 0, 1}), "<color=#FF8000>x</color>");
  for (const char* wrong : {"", "#12345", "red"})
    EXPECT_THROW(RichTextExtension::Color("x", wrong), Engine::ArgumentError) << wrong;
}

TEST(TextExtension, EditsNames) {
  // The rows hold edge cases: one prefix is removed and not two, a run of capitals is split before
  // its last letter, letters outside ASCII count as letters, and a tag that runs over a line break
  // is no tag.
  struct {
    std::string (*edit)(std::string_view);
    const char *from, *to;
  } cases[] = {{ToDisplayName, "m_health", "Health"},
               {ToDisplayName, "__x", "_x"},
               {AddSpacesBeforeCapitals, "HTMLParser", "HTML Parser"},
               {AddSpacesBeforeCapitals, "Hello World", "Hello World"},
               {AddSpacesBeforeCapitals, "ЖёлтыйДом", "Жёлтый Дом"},
               {FromAllCapsToReadableFormat, "HELLO_WORLD", "Hello World"},
               {FromReadableFormatToAllCaps, "Hello World", "HELLO_WORLD"},
               {Reverse, "ab红", "红ba"},
               {ToUpperFirstLetter, "éa", "Éa"},
               {ToUpperFirstLetter, "", ""},
               {StripHtmlTags, "a<b>c<d\ne>f", "ac<d\ne>f"}};
  for (auto& c : cases) EXPECT_EQ(c.edit(c.from), c.to) << c.from;
  // Nothing is left once the prefix is gone.
  EXPECT_THROW(ToDisplayName("_"), Engine::ArgumentOutOfRangeError);
  for (const char* wrong : {"_A", "A_", "A__B"})
    EXPECT_THROW(FromAllCapsToReadableFormat(wrong), Engine::ArgumentOutOfRangeError) << wrong;
  // Moves whole characters, not bytes, from the front to the end.
  EXPECT_EQ(Rotate("红心A", 1), "心A红");
  EXPECT_EQ(RemoveXMLTags("a<b>c<d"), "ac<d");
  // Positions count characters, so 红 is one although it takes three bytes in UTF-8. Matches may
  // overlap: they lie at 1 and 2.
  EXPECT_EQ(IndexOfNth("红aaa", "aa", 2), 2);
  EXPECT_EQ(IndexOfNth("aaa", "aa", 3), -1);
  EXPECT_EQ(RandomInsecure(8, 42), RandomInsecure(8, 42));
  EXPECT_EQ(RandomInsecure(8).size(), 8u);
  // The start is counted in characters too, and false looks for the last separator: from "a.b.c"
  // that leaves "a.b".
  EXPECT_EQ(Substring("红a.b.c", 1, ".", false), "a.b");
  EXPECT_EQ(Substring("a.b", "/", true), "a.b");
  // The separator lies before the start, so it is not found and the rest is returned whole.
  EXPECT_EQ(Substring("a.b", 2, ".", false), "b");
  EXPECT_EQ(FromBase64String(ToBase64String("红")), "红");
  EXPECT_EQ(ToBytes("a红").size(), 4u);
  // The empty element between the slashes counts, so c is number 2. An index past the end gives an
  // empty text.
  EXPECT_EQ(GetPathElementAt("a//c", 2), "c");
  EXPECT_EQ(GetPathElementAt("a/b", 2), "");
  EXPECT_TRUE(ContainsDirectory("a/b/c", "b"));
  EXPECT_FALSE(ContainsDirectory("ab/c", "b"));
}

TEST(TextExtension, TellsWhatATextIs) {
  // Some limits are easy to miss: the name in a mail address needs more than one letter, an IPv4
  // address may stand inside a longer text but a port of one or six digits spoils it, and a GUID
  // in braces needs its hyphens.
  struct {
    bool (*test)(std::string_view);
    std::vector<const char*> good, bad;
  } cases[] = {
      {IsEmailAddress,
       {"ab@cd.ef", "a.b+c@x-1.y2.co.uk"},
       {"", "a@cd.ef", ".ab@cd.ef", "ab@c.ef", "ab@cd.e1", "ab@cd"}},
      {IsValidIPv4,
       {"10.0.0.1", "host 10.0.0.1:8080 x", "udp://1.2.3.4"},
       {"", "256.1.1.1", "1.2.3", "1.2.3.4:5", "1.2.3.4x", "1.2.3.4:123456", "x1.2.3.4"}},
      {IsValidUrlWithOptionalParams,
       {"https://example.org/a?b=1#c", "list?page=2", "a%20b"},
       {"", "a b", "a%2", "https://example.org/<x>"}},
      {IsValidGuid,
       {"01234567-89ab-cdef-0123-456789ABCDEF", "{01234567-89ab-cdef-0123-456789abcdef}",
        "0123456789abcdef0123456789abcdef", "{0x01234567,0x89ab,0xcdef,{0x01,0x23,0x45,0x67,0x89,0xab,0xcd,0xef}}"},
       {"", "{", "01234567-89ab-cdef-0123-456789abcdeg", "{0123456789abcdef0123456789abcdef}"}}};
  for (auto& c : cases) {
    for (const char* text : c.good) EXPECT_TRUE(c.test(text)) << text;
    for (const char* text : c.bad) EXPECT_FALSE(c.test(text)) << text;
  }
}

TEST(ColorExtension, ReadsWhatTablesWrite) {
  EXPECT_EQ(ToColor("405a73"), ToColor("#405A73"));
  // Eight digits are red, green, blue and alpha from the highest byte down, the same order as in
  // the number.
  EXPECT_EQ(ToColor("#FF000080"), ToColor(0xFF000080u));
  // Unreadable text doesn't throw: it gives magenta, or the fallback if one is passed.
  EXPECT_EQ(ToColor("red"), Color::Magenta);
  EXPECT_EQ(ToColor(""), Color::Magenta);
  EXPECT_EQ(ToColor("xyz", Color::White), Color::White);
  EXPECT_EQ(ToHex(Color::Red), 0xFF0000FFu);
}

TEST(MathExtension, KeepsToItsRange) {
  EXPECT_EQ(Complement(0.25f), 0.75f);
  EXPECT_THROW(Complement(1.5), Engine::ArgumentOutOfRangeError);
  // Both ends belong to the range, so a range of a single value still contains it.
  EXPECT_TRUE(InRange(5, 5, 5));
  EXPECT_EQ(Map(15, 10, 20, 0, 100), 50);
}

TEST(EaseProvider, RunsFromStartToEnd) {
  using Utils::Provider::Ease;
  using Utils::Provider::EaseProvider::Get;
  // Goes past the named curves on purpose: a number without a curve must still run from 0 to 1.
  for (int type = -1; type <= 31; ++type) {
    auto ease = Get(static_cast<Ease>(type));
    EXPECT_NEAR(ease(0), 0, 1e-5f) << type;
    EXPECT_NEAR(ease(1), 1, 1e-5f) << type;
    // Curves put together from two halves must meet in the middle without a jump.
    EXPECT_NEAR(ease(0.49999f), ease(0.50001f), 0.01f) << type;
  }
  // The values can be worked out by hand: InBack is 0.125 - 0.5 = -0.375 and OutBack mirrors it as
  // 1 + 0.375; OutExpo is 1 - 1/32. InQuad at 2 gives 4, so time is not clamped, and number 31
  // returns its input.
  struct {
    Ease type;
    float t, value;
  } cases[] = {{Ease::InBack, 0.5f, -0.375f},
               {Ease::OutBack, 0.5f, 1.375f},
               {Ease::OutBounce, 0.5f, 0.71875f},
               {Ease::OutExpo, 0.5f, 0.96875f},
               {Ease::InQuad, 2, 4},
               {Ease::InOutQuint, 0.25f, 1 / 64.0f},
               {Ease::OutSine, 0.5f, 0.7071068f},
               {Ease::OutCirc, 0.5f, 0.8660254f},
               {static_cast<Ease>(31), 0.3f, 0.3f}};
  for (auto& c : cases) EXPECT_NEAR(Get(c.type)(c.t), c.value, 1e-5f) << static_cast<int>(c.type);
}

TEST(ByteUtil, WritesSizes) {
  // The next unit begins above half of it: 512 stays in bytes, while 513 / 1024 is shown as 0.5KB.
  // The largest value is just under 2^63, and 2^63 / 2^50 = 8192.
  std::pair<int64_t, const char*> cases[] = {{0, "0.0Bytes"},         {512, "512.0Bytes"}, {513, "0.5KB"},
                                             {1536, "1.5KB"},         {-5, "-5.0Bytes"},   {1572864, "1.5MB"},
                                             {INT64_MAX, "8,192.0PB"}};
  for (auto [bytes, text] : cases) EXPECT_EQ(Utils::ByteUtil::ToHumanReadable(bytes), text);
}

TEST(StringConverter, ReadsValues) {
  using Utils::StringConvert::TryConvert;
  bool flag = false;
  EXPECT_TRUE(TryConvert("TRUE", flag) && flag);
  EXPECT_TRUE(TryConvert(" false ", flag) && !flag);
  EXPECT_FALSE(TryConvert("1", flag));
  Engine::Rect rect;
  EXPECT_TRUE(TryConvert(" 10, 20.5 ,30,40 ", rect));
  EXPECT_EQ(rect, (Engine::Rect{10, 20.5f, 30, 40}));
  // A fifth number is tolerated, but a missing or empty one is not.
  EXPECT_TRUE(TryConvert("1,2,3,4,5", rect));
  for (const char* wrong : {"", "1,2,3", "1,2,3,", "1,2,x,4"}) {
    EXPECT_FALSE(TryConvert(wrong, rect)) << wrong;
    // A failed reading clears the target instead of leaving the former value in it.
    EXPECT_EQ(rect, Engine::Rect{});
  }
}

TEST(BigNumber, ShowsUnits) {
  using Extension::BigNumber;
  // Units go up in steps of 1000, with aa at 10^15, so 3e17 is 300aa. Aa follows 26 units later,
  // at 15 + 26 * 3 = 93. The unit is chosen before rounding, which is why 999999 becomes 1000.00K
  // and not 1M.
  struct {
    BigNumber number;
    const char* text;
  } cases[] = {{0, "0"},          {999, "999"},         {0.4, "0"},           {1000, "1K"},    {-1500, "-1.50K"},
               {113000, "113K"},  {999999, "1000.00K"}, {1e12, "1T"},         {3e17, "300aa"}, {{1, 93}, "1Aa"},
               {{1, 246}, "1ZZ"}, {{1, 249}, "1aaa"},   {{5, 950}, "500ZZZZ"}};
  for (auto& c : cases) EXPECT_EQ(ToHumanReadable(c.number), c.text);
  // The second argument fixes the exponent of the unit: 4.2e12 is 4200 times 10^9.
  EXPECT_EQ(ToHumanReadable(BigNumber(4.2, 12), 9), "4200B");
  EXPECT_EQ(ToHumanReadable(BigNumber(-1.5, 951)), "-15" + std::string(950, '0')) << "beyond the last unit";
}

TEST(BigNumber, ReadsItsOwnTexts) {
  using Extension::BigNumber;
  using Extension::ToBigNumber;
  EXPECT_EQ(ToBigNumber(" 7M "), BigNumber(7e6));
  EXPECT_EQ(ToBigNumber("-1.50K"), BigNumber(-1500));
  EXPECT_EQ(ToBigNumber("2aa"), BigNumber(2, 15));
  EXPECT_EQ(ToBigNumber("1Aa"), BigNumber(1, 93));
  EXPECT_EQ(ToBigNumber("123"), BigNumber(123));
  EXPECT_THROW(ToBigNumber("K"), Engine::ArgumentError);
  Engine::Log::Capture log;
  // Case matters in units, as aa and Aa differ. An unknown unit gives zero and a log entry,
  // whereas a missing number throws.
  EXPECT_EQ(ToBigNumber("1.5k"), BigNumber(0));
  EXPECT_TRUE(log.Has("1.5k"));
}

TEST(BigNumber, Calculates) {
  using Extension::BigNumber;
  BigNumber sum;
  // These values lie far beyond a double. The mantissa reaches 15 and must be brought back to 1.5
  // with the exponent raised to 401.
  for (int i = 0; i < 3; ++i) sum += BigNumber(5, 400);
  EXPECT_EQ(sum, BigNumber(1.5, 401));
  EXPECT_DOUBLE_EQ(static_cast<double>(BigNumber(3, 400) / sum), 0.2);
  // Among negative numbers the larger exponent is the smaller number.
  EXPECT_LT(BigNumber(-1, 400), BigNumber(-1, 3));
  EXPECT_LT(BigNumber(-1, 400), BigNumber(0));
  EXPECT_GT(BigNumber(2, 3), BigNumber(9, 2));
  // The smallest positive double. 1e-324 itself rounds to zero, so the exponent can't be found by
  // dividing by that power.
  EXPECT_EQ(BigNumber(5e-324).Exponent(), -324);
}

}  // namespace
}  // namespace Kestrel
