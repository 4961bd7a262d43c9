/*
 * Checks the base helpers one by one: text formatting, number limits, UTF-8, colours, events, the
 * log, rotations, JSON and random numbers. Most tests are plain calls with expected values and
 * need no loop. The event tests change the list of handlers from within a handler, and the JSON
 * test uses the described types declared just before it.
 */
#include <fcntl.h>
#include <gtest/gtest.h>
#include <unistd.h>

#include "engine/base/Color.h"
#include "engine/base/Event.h"
#include "engine/base/Format.h"
#include "engine/base/Json.h"
#include "engine/base/Numbers.h"
#include "engine/base/Random.h"
#include "engine/base/Utf8.h"
#include "engine/base/Vector.h"

namespace Engine {
namespace {

TEST(Format, FillsPlaceholdersAndLeavesBadOnes) {
  EXPECT_EQ(Format("{0:D2}:{1:D2}", 5, 12), "05:12");
  EXPECT_EQ(Format("{1} {0}", "a", std::string("b")), "b a");
  // An index without an argument, a name and an open brace stay in the text as they are, so a bad
  // format still shows what it was.
  EXPECT_EQ(Format("{0} {7} {x} {", 1), "1 {7} {x} {");
  // Doubled braces stand for single ones. A positive width aligns to the right and a negative one
  // to the left.
  EXPECT_EQ(Format("{{0}} {0,4}|{0,-4}|", 7), "{0}    7|7   |");
  // This width has no positive counterpart in 32 bits, so turning its sign would overflow. The
  // placeholder is left standing.
  EXPECT_EQ(Format("{0,-2147483648}", 7), "{0,-2147483648}");
  struct Case {
    FormatArg value;
    const char *format, *text;
  } cases[] = {
      {1234.5, "N0", "1,234"},
      {2.5, "F0", "2"},
      {0.126, "0.##", "0.13"},
      {3.0, "0.##", "3"},
      {-0.001, "0.00", "0.00"},
      {1234567, "#,##0", "1,234,567"},
      {-5, "D3", "-005"},
      {255, "X4", "00FF"},
      {0.5f, "", "0.5"},
      {0.1f, "", "0.1"},
      {0.25, "0%", "25%"},
      {12, "nonsense", "12"},
      {INT64_MIN, "", "-9223372036854775808"},
  };
  // Halves go to the even neighbour (2.5 gives 2), a value that rounds to zero loses its minus,
  // and the sign does not count among the digits of D3. A float is written by its own shortest
  // digits, not by those of the double it widens to. An unknown format falls back to the plain
  // number.
  for (const Case& c : cases) EXPECT_EQ(c.value.ToString(c.format), c.text) << c.format;
}

TEST(Numbers, SaturateInsteadOfUndefinedCasts) {
  EXPECT_EQ(Saturate<int64_t>(1e30f), INT64_MAX);
  EXPECT_EQ(Saturate<int32_t>(-1e30), INT32_MIN);
  // A NaN has no nearest integer and becomes 0; fractions are cut towards zero.
  EXPECT_EQ(Saturate<int32_t>(std::nan("")), 0);
  EXPECT_EQ(Saturate<int32_t>(-2.9f), -2);
  EXPECT_EQ(SaturatedAdd(INT64_MAX, 1), INT64_MAX);
  EXPECT_EQ(SaturatedAdd(INT64_MIN, -1), INT64_MIN);
  EXPECT_EQ(SaturatedMultiply(INT64_MIN, 2), INT64_MIN);
  EXPECT_EQ(SaturatedMultiply(-3, 2), -6);
  EXPECT_EQ(ParseNumber<int>("+7"), 7);
  // The whole text must be the number, so a trailing space gives no value.
  EXPECT_FALSE(ParseNumber<int>("7 "));
  EXPECT_FALSE(ParseNumber<int>("+-7"));
}

TEST(Utf8, CountsCodePointsAndReplacesBrokenBytes) {
  EXPECT_EQ(Utf8::Length("城墙♠a"), 4u);
  EXPECT_EQ(Utf8::Sub("城墙♠a", 1, 2), "墙♠");
  // The literals are split because a hex escape would swallow the b that follows. ED A0 80 would
  // encode a surrogate, which UTF-8 forbids, and each of its three bytes gets its own U+FFFD.
  EXPECT_EQ(Utf8::Sanitize("a\xC3"
                           "b\xED\xA0\x80"),
            "a\xEF\xBF\xBD"
            "b\xEF\xBF\xBD\xEF\xBF\xBD\xEF\xBF\xBD");
}

TEST(Color, ParsesHexAndNames) {
  EXPECT_EQ(Color::Parse("#F00"), (Color{1, 0, 0, 1}));
  EXPECT_EQ(Color::Parse("White"), Color::White);
  EXPECT_EQ(Color::Parse("#41356A")->Hex(), "41356A");
  EXPECT_FALSE(Color::Parse("#12345"));
}

TEST(Event, WalksTheListOfItsStart) {
  Event<int> event;
  std::string order;
  // Declared before the first handler, which captures it by reference and ends it while the event
  // is running.
  Subscription second;
  event.Add([&](int) {
    order += 'a';
    second.End();
    event.Add([&](int) { order += 'c'; });
  });
  second = event.Add([&](int) { order += 'b'; });
  event(1);
  EXPECT_EQ(order, "a");
  event(1);
  // The second call runs a and the c added by the first call; the c it adds itself has to wait.
  // That makes a and two c, three handlers.
  EXPECT_EQ(order, "aac");
  EXPECT_EQ(event.Count(), 3u);

  order.clear();
  Event<bool> nested;
  nested.Add([&](bool outer) {
    order += 'a';
    if (!outer) return;
    nested.Add([&](bool) { order += 'b'; });
    // The inner call starts after b was added and runs a and b. The outer one keeps to its shorter
    // list, so b is not run again.
    nested(false);
  });
  nested(true);
  EXPECT_EQ(order, "aab") << "the inner call starts later";
}

TEST(Event, AHandlerThatThrowsDoesNotStopTheOthers) {
  Log::Capture log;
  Event<> event;
  int calls = 0;
  event.Add([] { throw InvalidOperationError("broken"); });
  event.Add([&] { ++calls; });
  event();
  EXPECT_EQ(calls, 1);
  EXPECT_TRUE(log.Has("broken"));
}

TEST(Log, AFullDiskIsNoError) {
  // Writes to /dev/full fail for want of space. The real stderr is kept in console and put back
  // before both descriptors are closed, or later output would be lost.
  int console = dup(STDERR_FILENO), full = open("/dev/full", O_WRONLY);
  dup2(full, STDERR_FILENO);
  EXPECT_NO_THROW(Log::Warning("lost"));
  dup2(console, STDERR_FILENO);
  close(console);
  close(full);
}

TEST(Quaternion, EulerAnglesGoThereAndBack) {
  // The angles come back between 0 and 360, so 350 must not return as -10.
  for (Vector3 angles : {Vector3{0, 0, 90}, Vector3{30, 60, 10}, Vector3{350, 0, 200}}) {
    Vector3 back = Quaternion::Euler(angles).EulerAngles();
    EXPECT_NEAR(back.x, angles.x, 0.01f);
    EXPECT_NEAR(back.y, angles.y, 0.01f);
    EXPECT_NEAR(back.z, angles.z, 0.01f);
  }
  Vector3 up = Quaternion::Euler(0, 0, 90) * Vector3{1, 0, 0};
  EXPECT_NEAR(up.y, 1, 1e-5f);
  Vector3 ahead = Quaternion::LookRotation({1, 0, 0}) * Vector3{0, 0, 1};
  EXPECT_NEAR(ahead.x, 1, 1e-5f);
}

// Starts at 1, so a zeroed value is none of the suits.
enum class Suit { Spades = 1, Hearts };
BOOST_DESCRIBE_ENUM(Suit, Spades, Hearts)
struct Base {
  int Id = 0;
};
BOOST_DESCRIBE_STRUCT(Base, (), (Id))
struct Card : Base {
  Suit Kind = Suit::Spades;
  std::optional<std::string> Name;
  std::vector<int64_t> Values;
  std::map<Suit, float> Rates;
};
// Names Base as well, so that Id is read and written along with the fields of Card.
BOOST_DESCRIBE_STRUCT(Card, (Base), (Kind, Name, Values, Rates))

TEST(Json, RecordsGoThereAndBackAndErrorsNameTheField) {
  const char* text = R"({"Id":3,"Kind":"Hearts","Name":null,"Values":[1,9007199254740993],"Rates":{"Hearts":0.5}})";
  Card card = Json::Read<Card>(text);
  EXPECT_EQ(card.Kind, Suit::Hearts);
  // This is 2^53 + 1, which a double cannot hold, so whole numbers must not pass through floating
  // point.
  EXPECT_EQ(card.Values[1], 9007199254740993);
  EXPECT_EQ(card.Rates[Suit::Hearts], 0.5f);
  EXPECT_EQ(Json::Read<Card>(Json::Text(card)).Values, card.Values);
  EXPECT_FALSE(Json::TryRead<Card>("{\"Id\":"));
  // The message is compared as well as the type: it leads to the faulty element by field and
  // index, counted from 0.
  try {
    Json::Read<Card>(R"({"Values":[1,"x"]})");
    ADD_FAILURE();
  } catch (const Json::FormatError& error) {
    EXPECT_STREQ(error.what(), "Values[1] should be a whole number");
  }
  Card strict;
  EXPECT_THROW(Json::From(Json::Parse(R"({"Idd":3})"), strict, "", Json::Unknown::Refuse), Json::FormatError);
}

TEST(Random, StaysInRangeAndRepeatsWithItsSeed) {
  Random a(5), b(5);
  for (int i = 0; i < 1000; ++i) {
    int value = a.Range(-3, 4);
    EXPECT_EQ(value, b.Range(-3, 4));
    EXPECT_TRUE(value >= -3 && value < 4);
  }
  // The upper end is excluded, yet an empty range returns its start instead of failing.
  EXPECT_EQ(a.Range(5, 5), 5);
  EXPECT_EQ(NewGuid().size(), 36u);
}

}  // namespace
}  // namespace Engine
