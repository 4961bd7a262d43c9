/*
 * Checks which heroes a draw offers and how choices wait for one another. Have sets the heroes
 * that the player owns, Enter starts a battle with a given hand, and draws go through RefreshHeros
 * or through a RecruitHeroesEvent, which opens a screen and pauses the clock. A choice is over in
 * two steps: AfterAddHeroToTeam resumes the battle, and FinishAction answers the requester and
 * lets the next choice open.
 */
#include "CardsTest.h"
#include "config/Enumerations.h"

namespace Game::Runtime::System::Battle {
namespace {

// A ratio of 101 is more than any percentage, so with two cards in hand their heroes are sure to
// be offered.
struct OffersTest : CardsTest {
  OffersTest() : CardsTest({{"recruitsetting", R"([{"TeamHeroCount": 2, "ExistingMemberRatio": 101}])"}}) {}
  // Repeats vanish in the set, so its size is the number of different heroes and not of cards.
  static std::set<int> Draw() {
    std::set<int> ids;
    for (const auto* hero : Cards().RefreshHeros(false, false)) ids.insert(hero->Id);
    return ids;
  }
  void Have(const std::string& cards) {
    // Replaces the owned heroes instead of adding to them. The tests call Enter afterwards.
    player->have.clear();
    for (const auto& card : Read(cards)) player->have.push_back(card.Id);
  }
};

TEST_F(OffersTest, ThreeDifferentHeroesWhereThereAreThree) {
  Have("2s 3s 4s 5s 6s");
  Enter();
  for (int i = 0; i < 50; ++i) EXPECT_EQ(Draw().size(), 3);
  Have("2s 3s");
  Enter();
  EXPECT_EQ(Draw().size(), 2);
  EXPECT_EQ(Cards().RefreshHeros(false, false).size(), 3) << "one of them comes twice";
  Have("");
  Enter();
  EXPECT_TRUE(Draw().empty());
}

TEST_F(OffersTest, WhoCannotRiseIsNotOffered) {
  Have("2s 3s 4s 5s 6s");
  Enter("2s5");
  for (int i = 0; i < 50; ++i) EXPECT_FALSE(Draw().contains(Id("2s")));

  Enter("2s5 3s5 4s5 5s5 6s5 7s4");  // the hand is full, and one card can gain a star
  // 7s is not among the owned heroes; it is offered because it is in the hand. All three cards are
  // then the same hero.
  EXPECT_EQ(Draw(), std::set{Id("7s")});
  EXPECT_EQ(Cards().RefreshHeros(false, false).size(), 3);
}

TEST_F(OffersTest, TheHandIsLikelierWhereTheRowSaysSo) {
  Have("2s 3s 4s 5s 6s");
  Enter("Kd Qd");
  for (int i = 0; i < 20; ++i) {
    auto ids = Draw();
    EXPECT_TRUE(ids.contains(Id("Kd")) && ids.contains(Id("Qd")));
  }
}

TEST_F(OffersTest, ChaptersAndSkillsMoveTheWeights) {
  Have("2s 3s 4s 2h 3h 4h");
  auto less = std::make_shared<ChapterAddWeightData>();
  less->HeroIdList = {Id("2s"), Id("3s"), Id("4s")};
  // A factor of -1 removes the three spades from the draw, which leaves exactly the three hearts.
  less->ReduceFactor = -1;
  auto more = std::make_shared<ChapterAddWeightData>();
  more->HeroAttrType = Cfg::HeroAttrType::Hearts;
  battle.Entry.AddWeightData = more;
  battle.Entry.ReduceWeightData = less;
  Enter();
  std::set hearts{Id("2h"), Id("3h"), Id("4h")};
  for (int i = 0; i < 20; ++i) EXPECT_EQ(Draw(), hearts);
  // The event's bonus works on top of the chapter's reduction. Each of the 20 draws must then
  // differ from the three hearts, so it holds a spade.
  Game().SendEvent(UpdateHeroWeightPoolEvent{Cfg::HeroAttrType::Spades, 1'000'000});
  int spades = 0;
  for (int i = 0; i < 20; ++i) spades += Draw() != hearts;
  EXPECT_EQ(spades, 20);
}

TEST_F(OffersTest, TheTutorialOffersOneSuitThatTheHandLacks) {
  Have("2s 3s 4s 5s 2h");
  Enter("2s");
  // 2s is in the hand, which leaves exactly three spades. Of hearts there is one, and the offer is
  // empty rather than short.
  EXPECT_EQ(Cards().GetGuideRefreshHero(Cfg::HeroAttrType::Spades).size(), 3);
  EXPECT_TRUE(Cards().GetGuideRefreshHero(Cfg::HeroAttrType::Hearts).empty());
}

// --- Choices

TEST_F(OffersTest, OneChoiceIsOpenAtATimeInTheirOrder) {
  Have("2s 3s 4s 5s");
  Enter();
  std::string told;
  // The inner function keeps its own copy of the pointer, because the parameter is gone by the
  // time the choice is answered.
  auto tell = [&](const char* what) { return [&told, what](int id) { told += fmt::format("{}{} ", what, id); }; };
  Game().SendEvent(RecruitHeroesEvent{.FinishAction = tell("a")});
  Game().SendEvent(GetJokerEvent{.FinishAction = tell("joker")});  // there are none
  Game().SendEvent(RecruitHeroesEvent{.FinishAction = tell("b")});
  ASSERT_EQ(opened.size(), 1);
  EXPECT_EQ(opened[0].first, "BattleRecruitView");
  EXPECT_EQ(Opened<BattleRecruitParam>().Title, "Wave 1");
  EXPECT_TRUE(battle.Clock.IsPaused());
  EXPECT_FALSE(team.shown);

  // Two cards may be taken in this choice, so the first one leaves it open and the clock paused.
  level.picks = 2;
  auto next = [&] {
    auto after = Cards().AfterAddHeroToTeam();
    return loop.RunUntilDone(std::move(after), 1);
  };
  Cards().AddHeroInList(Id("2s"));
  EXPECT_FALSE(next()) << "there is another card to take";
  EXPECT_TRUE(battle.Clock.IsPaused());
  Cards().AddHeroInList(Id("3s"));
  EXPECT_TRUE(next());
  EXPECT_EQ(team.taken, 1);
  EXPECT_TRUE(team.shown);
  EXPECT_FALSE(battle.Clock.IsPaused());

  // Answering the first choice moves the queue on: the joker request has nothing to offer and is
  // answered with 0 at once, and then the second recruit screen opens.
  Opened<BattleRecruitParam>().FinishAction(7);
  EXPECT_EQ(told, "a7 joker0 ");
  EXPECT_EQ(opened.size(), 2);
  Opened<BattleRecruitParam>().FinishAction(8);
  EXPECT_EQ(told, "a7 joker0 b8 ");
}

TEST_F(OffersTest, WhatIsLeftOfABattleDoesNotReachTheNext) {
  Have("2s 3s 4s 5s");
  Enter();
  int told = 0;
  for (int i = 0; i < 2; ++i) Game().SendEvent(RecruitHeroesEvent{.FinishAction = [&](int) { ++told; }});
  // Copied now, because the screen's data does not outlast the next Enter. Called in the new
  // battle, it must not reach the old requesters.
  auto late = Opened<BattleRecruitParam>().FinishAction;
  Cards().Leave();
  Game().SendEvent(RecruitHeroesEvent{});
  EXPECT_EQ(opened.size(), 1) << "nobody asks between battles";

  Enter();
  late(7);
  EXPECT_EQ(told, 0);
  EXPECT_TRUE(opened.empty());
  Game().SendEvent(RecruitHeroesEvent{});
  EXPECT_EQ(opened.size(), 1);
}

TEST_F(OffersTest, NobodyIsAskedWhenNobodyCanRise) {
  Have("2s 3s");
  Enter("2s5 3s5");  // there are free places, but no other heroes
  Game().SendEvent(RecruitHeroesEvent{});
  EXPECT_TRUE(opened.empty());
  EXPECT_FALSE(battle.Clock.IsPaused());
}

TEST_F(OffersTest, RisenBondsAreAnnouncedOnceNoChoiceWaits) {
  Have("6s 6h 6d 3s");
  Enter("6s");
  for (int i = 0; i < 2; ++i) Game().SendEvent(RecruitHeroesEvent{});
  auto take = [&](const char* card) {
    // Taken before the coroutine runs, so it belongs to this choice whatever opens later.
    auto finish = Opened<BattleRecruitParam>().FinishAction;
    Cards().AddHeroInList(Id(card));
    EXPECT_TRUE(loop.RunUntilDone(Cards().AfterAddHeroToTeam(), 1));
    finish(Id(card));
  };
  // This makes a pair of sixes, but the second recruit is still waiting, so its screen comes first
  // and the bond is shown after the last card.
  take("6h");
  EXPECT_EQ(opened.back().first, "BattleRecruitView");
  take("3s");
  EXPECT_EQ(opened.back().first, "BattleFetterView");
}

TEST_F(OffersTest, AFullHandAsksNobody) {
  Have("2s 3s 4s 5s");
  Enter("2s5 3s5 4s5 5s5 6s5 7s5");
  // Starts at -1 to tell an answer of 0 from no answer.
  int id = -1;
  Game().SendEvent(RecruitHeroesEvent{.FinishAction = [&](int hero) { id = hero; }});
  EXPECT_EQ(id, 0);
  EXPECT_TRUE(opened.empty());
  EXPECT_FALSE(battle.Clock.IsPaused());
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
