/*
 * Checks how a hand grows and which bonds its cards form. Tests write a hand as text, pass it to
 * `Enter`, call the card system and compare `Hand` and `Bonds` with the expected text. The later
 * ones follow a risen bond through its screen and back to the clock, and the last one swaps the
 * bond table for bonds whose skills change other bonds.
 */
#include "CardsTest.h"
#include "config/Enumerations.h"

namespace Game::Runtime::System::Battle {
namespace {

struct HandTest : CardsTest {
  using CardsTest::CardsTest;
  /// "Straight 3 of 4": a bond, its level, and how many cards it has.
  static std::string Bonds() {
    // Bonds that haven't reached their first level are listed as well, with level 0, and the order
    // is that of the system.
    std::string text;
    for (const auto& bond : Cards().GetCurFettersMap())
      text += fmt::format("{}{} {} of {}", text.empty() ? "" : ", ", Engine::EnumName(bond.BondType), bond.FetterLevel,
                          bond.StayNum());
    return text;
  }
};

TEST_F(HandTest, OnlyAJokerThatTakesStarsLowersACard) {
  Enter("2s5");
  // The limit is read from a first hand, so the test doesn't depend on its value.
  int most = Cards().Hand().HeroList()[0].MaxStar;
  Enter(fmt::format("2s{}", most + 1));
  // If the limit is 5, the card enters with 6 stars. Raising it must not pull it down to 5, and
  // taking two must count from 6 and leave 4.
  Cards().HeroUpgrade(0, 1, true);
  EXPECT_EQ(Cards().Hand().HeroList()[0].Star, most + 1);
  Cards().HeroUpgrade(0, -2, true);
  EXPECT_EQ(Cards().Hand().HeroList()[0].Star, most - 1);
}

TEST_F(HandTest, CardsFormBonds) {
  // The count is that of the longest run, not of all runs: 2-3-4 and 8-9-T give 3, not 6. Cards of
  // the same rank don't lengthen a run, so 6s 6h 7h 8h 9s is a straight of 4. In "5s 6d* 7s" the
  // starred six stands in for a spade and completes the straight flush, and it counts for hearts
  // too.
  for (auto [hand, bonds] : std::initializer_list<std::pair<const char*, const char*>>{
           {"", ""},
           {"6s 6h 6d 9c", "Number6 2 of 3, FlushHearts 0 of 1"},
           {"2s 3h 4d 8c 9s Th", "Straight 1 of 3, FlushHearts 0 of 2"},
           {"2s 3d 7c 8d", "Straight 0 of 2"},
           {"Qc Kd Ad 2c", "Straight 1 of 3"},  // the ace only counts as high
           {"7s 8s 6h 6s", "Number6 1 of 2, Straight 1 of 3, FlushHearts 0 of 1, StraightFlushSpades 1 of 3"},
           {"6s 9s 6h 7h 8h", "Number6 1 of 2, Straight 2 of 4, FlushHearts 1 of 3"},
           {"5h 5s 6s 7s Th Jh", "Number6 0 of 1, Straight 1 of 3, FlushHearts 1 of 3, StraightFlushSpades 1 of 3"},
           {"5s 6d* 7s", "Number6 0 of 1, Straight 1 of 3, FlushHearts 0 of 1, StraightFlushSpades 1 of 3"},
           {"3c 4c 5d 6c 7d 8c", "Number6 0 of 1, Straight 3 of 6"}}) {
    Enter(hand);
    EXPECT_EQ(Bonds(), bonds) << hand;
  }
}

TEST_F(HandTest, MembersAreMarkedInEveryRun) {
  // 2-3-4 is a straight of level 1, while 8-9 is still too short for one. Cards of both runs are
  // marked, and only the king stands alone.
  Enter("2s 3h 4d 8c 9s Kc");
  std::string members;
  for (const auto* card : Cards().Hand().Cards()) members += card->FetterList.empty() ? '-' : 'x';
  EXPECT_EQ(members, "xxxxx-");
}

TEST_F(HandTest, ItFillsFromTheMiddleAndRaisesWhoComesAgain) {
  Enter();
  auto& hand = Cards().Hand();
  // The second 5s raises the first one to two stars and takes no new place.
  for (const char* card : {"5s", "6s", "5s", "7s"})
    EXPECT_EQ(Cards().AddHeroInList(Id(card)), AddPrepareHeroResult::SUCCESS);
  EXPECT_EQ(Hand(), "5s2 6s1 7s1");
  // `ShowIndex` differs from the place in the list: the first card is shown at 2, the third at 1.
  EXPECT_EQ(hand.HeroList()[0].ShowIndex, 2);
  EXPECT_EQ(hand.HeroList()[2].ShowIndex, 1);

  // Six cards fill the hand, but a card that is already there can still rise.
  Enter("5s4 5s3 7s 8s 9s Ts");
  Cards().AddHeroInList(Id("5s"));
  EXPECT_EQ(Hand(), "5s5 5s3 7s1 8s1 9s1 Ts1") << "the higher one first";
  // The first five is full now, so these two raise the other from 3 to 5. After that a further
  // five finds nobody to raise, and a jack finds no room.
  Cards().AddHeroInList(Id("5s"));
  Cards().AddHeroInList(Id("5s"));
  EXPECT_EQ(Cards().AddHeroInList(Id("5s")), AddPrepareHeroResult::FULLSTAR);
  EXPECT_EQ(Cards().AddHeroInList(Id("Js")), AddPrepareHeroResult::MAXTEAMLIMIT);
  EXPECT_EQ(Hand(), "5s5 5s5 7s1 8s1 9s1 Ts1");
}

TEST_F(HandTest, ACardIsTriedOutWithoutATrace) {
  Enter("5s 6s");
  // 7s would complete both 5-6-7 and the same run in spades, so two bonds rise. The checks below
  // make sure that the real hand still has two cards and both bonds are at level 0.
  auto rising = Cards().AddHeroCalculateFetters(Id("7s"));
  ASSERT_EQ(rising.size(), 2);
  EXPECT_EQ(rising[0].BondType, Cfg::HeroBondType::StraightFlushSpades);  // the highest first
  EXPECT_EQ(Hand(), "5s1 6s1");
  EXPECT_EQ(Bonds(), "Number6 0 of 1, Straight 0 of 2, StraightFlushSpades 0 of 2");
  EXPECT_TRUE(Cards().AddHeroCalculateFetters(Id("Ks")).empty());
}

TEST_F(HandTest, APetsHeroJoinsBeforeTheClockStarts) {
  // Leaves more than a second on the clock of one battle, so that a card of the next would show it
  // if the old time were carried over.
  battle.Clock.Open();
  battle.Clock.Start(0);
  for (int i = 0; i < 60; ++i) loop.Step();
  EXPECT_GT(battle.Clock.BattleTime(), 1);
  Enter();  // the next battle
  Cards().AddHeroInList(Id("5s"));
  EXPECT_EQ(Cards().Hand().Cards().front()->Since, 0);
}

TEST_F(HandTest, ACardTellsWhichBondItBringsCloser) {
  struct Case {
    const char *hand, *card, *next;
  };
  // The second number is the next level still to reach: with 8h the straight has four cards,
  // already level 2, so it says 4/5. A second 5s only raises a star and brings no bond closer. In
  // the last two cases room decides: four cards and Kh leave one place for a third heart, while
  // five cards and Kh fill all six, so that heart could never come.
  for (auto [hand, card, next] : {Case{"5s", "6d", "Straight 2/3"},
                                  {"5s", "9h", ""},
                                  {"5h", "9h", "FlushHearts 2/3"},
                                  {"5s 6d 7c", "8h", "Straight 4/5"},
                                  {"5s", "5s", ""},
                                  {"2c 4c 9c 5h", "Kh", "FlushHearts 2/3"},
                                  {"2c 4c 9c Jc 5h", "Kh", ""}}) {
    Enter(hand);
    auto bond = Cards().NextBond(Id(card));
    EXPECT_EQ(
        bond ? fmt::format("{} {}/{}", Engine::EnumName(bond->BondType), bond->StayNum(), bond->NextNumber()) : "",
        next)
        << card << " for " << hand;
  }
}

TEST_F(HandTest, RisenBondsAreShownOnceAndKeptForTheResult) {
  Enter("5s 6h 7d 8c");
  int activated = 0;
  Game().RegisterEvent<ActivateFetterEvent>([&] { ++activated; });
  // Does what a joker's screen does around a change: it pauses the clock under its name, then
  // returns to the battle under the same name.
  auto back = [&] {
    battle.Clock.Pause("joker");
    loop.RunUntilDone(Cards().ChangeHerosReturnToBattle("joker"), 1);
  };
  back();
  EXPECT_TRUE(opened.empty()) << "it was there from the start";
  EXPECT_FALSE(battle.Clock.IsPaused());

  // Raises the straight from four cards to five, its third level, so this return has something to
  // show.
  Cards().AddHeroInList(Id("9c"));
  back();
  ASSERT_EQ(opened.size(), 1);
  const auto& shown = Opened<BattleFetterViewParam>();
  EXPECT_EQ(shown.FetterItemBaseList.size(), 1);
  EXPECT_EQ(shown.PlayFetterEffectEvents.size(), 1) << "five cards are a great hand";
  EXPECT_TRUE(battle.Clock.IsPaused());
  // The clock stands until the screen is closed, so the test has to call the action that the
  // screen would call.
  shown.CloseAction(shown.FetterItemBaseList);
  EXPECT_FALSE(battle.Clock.IsPaused());
  // Nothing has risen since, so neither a second screen nor a second event may come.
  back();
  EXPECT_EQ(opened.size(), 1);
  EXPECT_EQ(activated, 1);
  EXPECT_EQ(Cards().RecordBondMaxCountMap().at(Cfg::HeroBondType::Straight), 5);

  Enter();
  EXPECT_TRUE(Cards().RecordBondMaxCountMap().empty());
}

struct TaggedBondsTest : HandTest {
  // Hands its own bond table to the fixture, which then leaves out its default one. Hearts and
  // clubs are tagged for different moments, and the priorities differ from the order of the rows.
  TaggedBondsTest()
      : HandTest({{"tbherobond", R"([
      {"Type": "Number6", "Class": "Pairs", "Req": {"$kind": "BondJobReq", "JobReq": "Number6"}, "Number": [2, 3]},
      {"Type": "Number7", "Class": "Pairs", "Req": {"$kind": "BondJobReq", "JobReq": "Number7"}, "Number": [2, 3],
       "Priority": 9},
      {"Type": "FlushHearts", "Class": "Flush", "Req": {"$kind": "BondAttrReq", "AttrReq": "Hearts"}, "Number": [2],
       "Skills": [1], "Tag": "BeforeFetter", "Priority": 5},
      {"Type": "FlushClubs", "Class": "Flush", "Req": {"$kind": "BondAttrReq", "AttrReq": "Clubs"}, "Number": [1],
       "Skills": [2], "Tag": "BeforeBattle"},
      {"Type": "FlushSpades", "Class": "Flush", "Req": {"$kind": "BondAttrReq", "AttrReq": "Spades"}, "Number": [1],
       "Skills": [3], "Priority": 1}])"}}) {}
};

TEST_F(TaggedBondsTest, SomeWorkWhileBondsAreLookedForOthersBeforeOrInTheBattle) {
  // The skill of the hearts bond runs while bonds are being looked for. Without this call the
  // single six would stay below the two cards that its row asks for.
  skills.OnRun = [] { Cards().SetSubJobFetterReqNum(1); };
  Enter("6h 7h 7c 2s");
  // Sorted by priority, 9, 5 and 1, followed by the two bonds that have none.
  EXPECT_EQ(Bonds(), "Number7 1 of 2, FlushHearts 1 of 2, FlushSpades 1 of 1, Number6 1 of 1, FlushClubs 1 of 1");
  // Looking for the bonds has already run skills, so the count starts again for the next step.
  skills.runs = 0;
  skills.OnRun = [] { Cards().ChangeFetterSkill(Cfg::HeroBondType::FlushSpades, {4}); };
  // The clubs' skill runs once here and replaces skill 3 of the spades by 4. Skills 1 and 2 belong
  // to tagged bonds and aren't in the list.
  EXPECT_EQ(Cards().GetAllFetterPASkill(), std::vector<int32_t>{4}) << "changed by the one that works before battles";
  EXPECT_EQ(skills.runs, 1);
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
