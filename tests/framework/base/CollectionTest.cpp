/*
 * Exercises the list, map, random, enum and type-table helpers on small values whose results can
 * be worked out by hand. Random results are checked by content, by a fixed seed or by frequency,
 * never by a particular order. Several checks build on the state left by the lines before them, so
 * the order of statements within a test matters.
 */
#include <gmock/gmock.h>

#include <map>

#include "framework/base/extensions/CollectionExtension.h"
#include "framework/base/extensions/EnumExtension.h"
#include "framework/base/extensions/ReflectionExtension.h"
#include "framework/base/utils/RandomUtil.h"
#include "framework/base/utils/TypeTable.h"

namespace Kestrel::Core {
namespace {

using namespace Extensions;
using testing::ElementsAre;
using testing::UnorderedElementsAreArray;
using List = std::vector<int>;

TEST(CollectionExtension, EditsLists) {
  List list{3, 1, 3, 2, 1};
  // The first of each value stays in its place, and the result is a new list: the later checks
  // still start from all five elements.
  EXPECT_THAT(RemoveDuplicates(list), ElementsAre(3, 1, 2));
  EXPECT_FALSE(AddUnique(list, 2));
  EXPECT_TRUE(AddUnique(list, 9));
  EXPECT_TRUE(TryRemove(list, 3));
  EXPECT_FALSE(TryRemove(list, 7));
  // From 3, 1, 3, 2, 1 with 9 appended, only the first 3 has gone.
  EXPECT_THAT(list, ElementsAre(1, 3, 2, 1, 9));
  EXPECT_EQ(Pop(list), 9);
  EXPECT_TRUE(HasIndex(list, 3));
  EXPECT_FALSE(HasIndex(list, 4));
  EXPECT_FALSE(HasIndex(list, -1));
  List empty;
  // An empty list pops a default value, while drawing a random item from it throws.
  EXPECT_EQ(Pop(empty), 0);
  EXPECT_THROW(GetRandomItem(empty), Engine::ArgumentOutOfRangeError);
  Swap(list, 0, 1);
  EXPECT_THAT(list, ElementsAre(3, 1, 2, 1));
  List one{1};
  EXPECT_THROW(Swap(one, 0, 0), Engine::ArgumentError);
}

TEST(CollectionExtension, Rotates) {
  struct {
    int left, right;
    // Steps are taken modulo the length, so 4 acts like 1 and 3 changes nothing; a negative count
    // is ignored. Two steps right equal one step left in a list of three.
    List expected;
  } cases[] = {{1, 0, {2, 3, 1}}, {4, 0, {2, 3, 1}}, {0, 2, {2, 3, 1}}, {-1, 0, {1, 2, 3}}, {0, 3, {1, 2, 3}}};
  for (auto& c : cases) {
    List list{1, 2, 3};
    RotateLeft(list, c.left);
    RotateRight(list, c.right);
    EXPECT_EQ(list, c.expected) << c.left << " " << c.right;
  }
}

TEST(CollectionExtension, ShufflesTheSameForTheSameSeed) {
  List all(20), first, second;
  for (int i = 0; i < 20; ++i) all[i] = i;
  first = second = all;
  // This is a copy, so it can predict what the shared generator yields next. Both advance once per
  // comparison and stay in step, which shows that neither kind of shuffling consumed shared
  // numbers.
  Engine::Random before = Engine::Random::Shared();
  Shuffle(first, 7);
  Shuffle(second, 7);
  EXPECT_EQ(first, second);
  EXPECT_NE(first, all);
  EXPECT_EQ(Engine::Random::Shared().Next(), before.Next()) << "the shared generator goes on as if nothing happened";

  Shuffled lazy(all);
  List drawn;
  while (auto value = lazy.Next()) drawn.push_back(*value);
  EXPECT_THAT(drawn, UnorderedElementsAreArray(all));
  EXPECT_EQ(Engine::Random::Shared().Next(), before.Next());
}

TEST(CollectionExtension, MergesMapsThatAgree) {
  std::map<int, char> a{{1, 'x'}}, b{{1, 'x'}, {2, 'y'}}, c{{1, 'z'}};
  EXPECT_EQ(Merge(a, b), b);
  // A repeated key is accepted only with an equal value; key 1 has 'x' in one map and 'z' in
  // another.
  EXPECT_THROW(Merge(a, b, c), Engine::ArgumentError);
}

TEST(RandomUtil, SamplesWithoutReplacement) {
  List list{1, 2, 3, 4, 5};
  List sample = Utils::RandomUtil::SampleSize(list, 5);
  // The sample is compared with the list as it stands after the call, so the caller's list may be
  // reordered.
  EXPECT_EQ(sample, list);
  EXPECT_THAT(sample, UnorderedElementsAreArray({1, 2, 3, 4, 5}));
  EXPECT_THROW(Utils::RandomUtil::SampleSize(list, 6), Engine::ArgumentOutOfRangeError);
  EXPECT_THAT(Utils::RandomUtil::ShuffledArray(7), UnorderedElementsAreArray({0, 1, 2, 3, 4, 5, 6}));
}

TEST(RandomUtil, DrawsByWeight) {
  using Utils::RandomUtil::WeightedObject;
  Engine::Random random(1);
  std::map<char, int> count;
  for (int i = 0; i < 4000; ++i) {
    // The list is rebuilt in each round because sampling reorders it by the computed W, as the
    // check below shows.
    std::vector<WeightedObject<char>> list{{'a', 3}, {'b', 1}, {'c', 0}};
    auto drawn = Utils::RandomUtil::SampleWeightSize(list, 3, random);
    EXPECT_EQ(drawn[2], 'c') << "without weight only when nothing else is left";
    EXPECT_GE(list[0].GetW(), list[1].GetW());
    ++count[drawn[0]];
  }
  // The weight of 'a' is 3 out of 4, so 4000 rounds give about 3000. The standard deviation is
  // about 27, and the fixed seed makes the count repeatable.
  EXPECT_NEAR(count['a'], 3000, 150);
  std::vector<WeightedObject<char>> none;
  EXPECT_THROW(Utils::RandomUtil::SampleWeight(none), Engine::InvalidOperationError);
}

// Declared out of order, with a negative value and two names for 2, to test walking and parsing.
enum class Suit { Hearts = 1, None = -1, Spades = 0, Clubs = 2, Blacks = 2 };
BOOST_DESCRIBE_ENUM(Suit, Hearts, None, Spades, Clubs, Blacks)
struct Card {
  Suit suit = Suit::Spades;
  int rank = 0;
};
BOOST_DESCRIBE_STRUCT(Card, (), (suit, rank))

TEST(ReflectionExtension, WalksEnumsAndFindsFields) {
  EXPECT_EQ(Next(Suit::Spades), Suit::Hearts);
  EXPECT_EQ(Next(Suit::None), Suit::Spades);
  EXPECT_EQ(Previous(Suit::Spades), Suit::None);
  // An unknown value leads to the first one. That is Spades rather than None, so the values run 0,
  // 1, 2, -1, as if unsigned, and both ends wrap around.
  EXPECT_EQ(Next(static_cast<Suit>(9)), Suit::Spades);
  EXPECT_EQ(GetNumberOfSetFlags(Suit::None), 32);
  EXPECT_EQ(TryParseEnum<Suit>(" blacks"), Suit::Clubs);
  // Names in a list are combined as flags: 1 | 2 is 3. Numbers are accepted only alone and within
  // range.
  EXPECT_EQ(TryParseEnum<Suit>("hearts, Clubs"), static_cast<Suit>(3));
  EXPECT_EQ(TryParseEnum<Suit>("2"), Suit::Clubs);
  for (const char* wrong : {"", "red", "hearts,", "1,2", "9999999999"})
    EXPECT_FALSE(TryParseEnum<Suit>(wrong)) << wrong;

  Card card;
  *FindField<int>(card, "rank") = 5;
  EXPECT_EQ(card.rank, 5);
  EXPECT_EQ(FindField<int>(card, "suit"), nullptr) << "of another type";
  EXPECT_EQ(FindField<int>(card, "colour"), nullptr);
}

TEST(TypeTable, MakesObjectsByName) {
  struct Step {
    virtual ~Step() = default;
    virtual int Value() const = 0;
  };
  struct Wait : Step {
    explicit Wait(int seconds) : seconds(seconds) {}
    int Value() const override { return seconds; }
    int seconds;
  };
  Utils::TypeTable<Step, int> steps;
  // Without a name the type's own name becomes the key; one type may have several keys, but a key
  // can't be used twice.
  steps.Add<Wait>().Add<Wait>("Pause");
  EXPECT_THAT(steps.Names(), ElementsAre("Wait", "Pause"));
  EXPECT_EQ(steps.Create("Pause", 3)->Value(), 3);
  EXPECT_EQ(steps.Create("Jump", 3), nullptr);
  EXPECT_THROW(steps.Add<Wait>(), Engine::ArgumentError);
}

}  // namespace
}  // namespace Kestrel::Core
