/*
 * Runs joker effects on small hands written as text and compares the hand, the marks on cards, the
 * forecasts and the offers with what is expected. Deeds drives the first half: DeedRows turns
 * entry i into the joker with ID i + 1, so the tests reach an entry through its position. The
 * second half uses five weighted jokers to check drawing, refreshing, a pet's additions and the
 * pause during a choice. A card reads as rank, suit, stars and an optional * for one that counts
 * as any suit, and Enter begins a battle with such a hand.
 */
#include "CardsTest.h"
#include "battle/core/BattleRole.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "features/heroes/pets/PetModel.h"

namespace Game::Runtime::System::Battle {
namespace {

/// What a joker does: its name, what it is given, the card that the player chose, and the hand before and after.
struct Deed {
  // Data is the inside of a JSON object without its braces. A text that begins with "$ stands for
  // no data at all.
  const char *Logic, *Kind, *Data;
  // Counted from zero. It may lie outside the hand, as 4 does for a hand of two cards, and then
  // nothing changes.
  int Index;
  const char *Before, *After;
};
// The order matters. Joker 1 is the first entry, and the last one must stay the PASkillJokerEffect
// entry, because LastingOnesAreKeptForTheirBattle takes the table's size as its ID. Entries with
// equal hands are cases with nothing to do, such as a card at five stars, which is the top: 5s4
// with two more stars becomes 5s5. Random effects have a single possible result here, so no seed
// is needed: with 6c5 full, just 7c3 can rise.
constexpr Deed Deeds[] = {
    {"AssignSuitJokerEffect", "Attr", R"("AttrType": "Hearts")", 1, "5s1 6s2", "5s1 6h2"},
    {"AssignSuitJokerEffect", "Attr", R"("AttrType": "Hearts")", 4, "5s1 6s2", "5s1 6s2"},
    {"AssignSuitJokerEffect", "Attr", R"("AttrType": "Hearts")", 0, "5h1 6s2", "5h1 6s2"},
    {"AssignSuitJokerEffect", "Attr", R"("AttrType": "Hearts")", 0, "5h1 6h2", "5h1 6h2"},
    {"AllHeroChangeSuitJokerEffect", "Attr", R"("AttrType": "Clubs")", 0, "5s1 6c2* 7d3", "5c1 6c2* 7c3"},
    {"AllHeroChangeSuitJokerEffect", "Attr", R"("AttrType": "Clubs")", 0, "5c1 6c2", "5c1 6c2"},
    {"RandomHeroSuitJokerEffect", "Attr", R"("AttrType": "Clubs")", 0, "5s1 6c5 7c3", "5s1 6c5 7c4"},
    {"RandomHeroSuitJokerEffect", "Attr", R"("AttrType": "Clubs")", 0, "5s1 6c5", "5s1 6c5"},
    {"SuitCurseJokerEffect", "Attr", R"("AttrType": "Clubs")", 0, "5s1 6c5 7c3 8d1*", "5s1 6c5 7c4 8d2*"},
    {"SuitCurseJokerEffect", "Attr", R"("AttrType": "Clubs")", 0, "5s1 6c5", "5s1 6c5"},
    {"ChangeCardTypeJokerEffect", "JobAdd", R"("JobAdd": 2)", 0, "Ks3", "2s3"},
    {"ChangeCardTypeJokerEffect", "JobAdd", R"("JobAdd": -1)", 0, "2s3", "As3"},
    {"HeroUpgradeJokerEffect", "StarAdd", R"("StarAdd": 2)", 0, "5s4 6s1", "5s5 6s1"},
    {"HeroUpgradeJokerEffect", "StarAdd", R"("StarAdd": 2)", 0, "5s5 6s1", "5s5 6s1"},
    {"HeroUpgradeRandomJokerEffect", "StarAddRandom", R"("StarAddMin": 2, "StarAddMax": 2)", 1, "5s1 6s1", "5s1 6s3"},
    {"HeroUpgradeRatingJokerEffect", "StarAddRandom1", R"("Rating": 100, "StarAdd": 3)", 0, "5s1", "5s4"},
    {"HeroUpgradeRatingJokerEffect", "StarAddRandom1", R"("Rating": 0, "StarAdd": 3)", 0, "5s1", "5s1"},
    {"SetHeroFitAllAttrJokerEffect", "Logic", R"("$": "")", 1, "5s1 6s1", "5s1 6s1*"},
    {"SetHeroFitAllAttrJokerEffect", "Logic", R"("$": "")", 1, "5s1 6s1*", "5s1 6s1*"},
    {"NearbyJokerEffect", "Nearby", R"("Nearby": 1)", 0, "5s3 6h1 7d1", "6h3 6h1 7d1"},
    {"NearbyJokerEffect", "Nearby", R"("Nearby": 1)", 0, "5s3 5s1 7d1", "5s3 5s1 7d1"},
    {"NearbyJokerEffect", "Nearby", R"("Nearby": -1)", 0, "5s3 6h1 7d1", "7d3 6h1 7d1"},
    {"NearbyJokerEffect", "Nearby", R"("Nearby": 1)", 1, "5s3 6h1 7d1", "5s3 6h1 7d1"},
    {"Min2MaxJokerEffect", "Logic", R"("$": "")", 0, "9s1 3h2 Kd1", "9s1 Kh2 Kd1"},
    {"Min2MaxJokerEffect", "Logic", R"("$": "")", 0, "3s1 3h2", "3s1 3h2"},
    {"UniCenterJokerEffect", "Center", R"("Count": 5)", 2, "2s1 5h1 7c1 7d1", "7s1 7h1 7c1 7d1"},
    {"UniCenterJokerEffect", "Center", R"("Count": 5)", 5, "2s1 5h1", "2s1 5h1"},
    {"UniCenterJokerEffect", "Center", R"("Count": 5)", 0, "5s1 5h1", "5s1 5h1"},
    {"PASkillJokerEffect", "Skill", R"("SkillId": 3)", 0, "5s1", "5s1"},
};

std::map<std::string, std::string> DeedRows() {
  std::string jokers;
  for (size_t i = 0; i < std::size(Deeds); ++i) {
    std::string data = Deeds[i].Data;
    // The first entry becomes ID 1 with "$kind": "JokerDataAttr", "Logic": "AssignSuitJokerEffect"
    // and "AttrType": "Hearts". Doubled braces are how fmt writes a single one.
    jokers += fmt::format(R"({{"ID": {}, "LogicData": {{"$kind": "JokerData{}", "Logic": "{}"{}}}}},)", i + 1,
                          Deeds[i].Kind, Deeds[i].Logic, data.starts_with("\"$") ? "" : ", " + data);
  }
  // Places count from 1 here but from 0 in Deed::Index. Card 0 is place 1, so its right neighbour
  // is place 2 and its left one place 3: 5s3 turns into 6h3 or 7d3, taking rank and suit but
  // keeping its stars. Card 1 has place 4 on its right, which is empty in a hand of three, so it
  // stays as it is.
  return {{"joker", "[" + jokers + "]"},
          {"jokernearby", R"([{"ID": 1, "Left": 3, "Right": 2}, {"ID": 2, "Right": 4}])"}};
}

struct JokerDeedsTest : CardsTest {
  JokerDeedsTest() : CardsTest(DeedRows()) {}
};

/// Those may leave the hand as it is.
bool IsGambleOrLasts(std::string_view logic) {
  // A gamble may fail, and a lasting joker works later in the battle, so an unchanged hand and
  // wall prove nothing against them.
  return logic == "HeroUpgradeRatingJokerEffect" || logic == "PASkillJokerEffect" ||
         logic == "BondClassAttrJokerEffect";
}

TEST_F(JokerDeedsTest, ChangeTheHand) {
  size_t done = 0;
  // Success is reported even where the hand stays as it was, so the sum must equal the number of
  // entries.
  Game().RegisterEvent<RunJokerEffectResultEvent>([&](const auto& e) { done += e.IsSuc; });
  for (size_t i = 0; i < std::size(Deeds); ++i) {
    const auto& deed = Deeds[i];
    SCOPED_TRACE(fmt::format("{} {} at {} of {}", deed.Logic, deed.Data, deed.Index, deed.Before));
    Enter(deed.Before);
    Jokers().RunJokerEffect(static_cast<int>(i) + 1, deed.Index);
    EXPECT_EQ(Hand(), deed.After);
    // A card is marked exactly when the hand has changed. The exception is a hand ending in 1*,
    // which here means the SetHeroFitAllAttrJokerEffect entries; a new entry of another effect
    // with such an ending would be expected unmarked too.
    bool marked = std::ranges::any_of(Cards().Hand().HeroList(), &HeroPrepare::IsJokerEffect);
    EXPECT_EQ(marked, Hand() != deed.Before && !Hand().ends_with("1*"));
  }
  EXPECT_EQ(done, std::size(Deeds));
}

// A bare wall for jokers that act on its health instead of on the hand. Stand builds new role data
// at each call, so what one joker did to the wall does not reach the next round of the loop.
struct Wall final : BattleRole {
  RoleKind GetKind() const override { return RoleKind::Wall; }
  void Stand() {
    auto data =
        std::make_shared<RoleData>(App::Runtime::AllAttrsCtrl::GetAttrKeyListByType(Cfg::Role::BattleAttrType::Hero));
    data->Attrs.SetValue(RoleData::AttrType::HP, 1000);
    data->SetInitValue();
    InitRole(1, false, std::move(data));
  }
};

// Tries each joker of the real tables at each place of four hands: an empty one, a mixed one, a
// run of spades at full stars and one with many sevens. Where IsUseful agrees, the forecast is
// taken first, then the joker is run, and the best bonds gained and lost must match. A joker that
// is useful nowhere fails through the count of uses.
TEST_F(JokerDeedsTest, EveryJokerOfTheGameDoesWhatWasForeseen) {
  // Just the type of the strongest bond is compared; without bonds it is the default type, so none
  // equals none.
  auto best = [](const FetterList& bonds) { return BestBond(bonds) ? BestBond(bonds)->BondType : Cfg::HeroBondType(); };
  // This replaces the fixture's tables, so it has to come before the rows are read. The path is
  // relative to the working directory.
  Kestrel::App::Config::ConfigManager::Load(Cfg::PackTables(std::filesystem::path("assets")));
  auto& wall = Engine::SceneObject::Create("Wall").Add<Wall>();
  for (const auto& joker : Kestrel::App::Config::ConfigManager::Tables()->Joker.DataList()) {
    int uses = 0;
    for (const char* hand : {"", "5s1 5h5 6c2* 6d1 Kd3", "5s5 6s5 7s5 8s5 9s5 As5", "7s1 7h1 7c1 7d1 7s1 7h1"})
      for (int i = 0; i < BattleCfg::s_MaxHeroCount; ++i) {
        // Odd places get a damaged wall and even ones a full wall, so jokers that need missing
        // health find some.
        int hp = i % 2 ? 400 : 1000;
        Enter(hand);
        wall.Stand();
        wall.RefRoleData()->SetHP(hp);
        battle.Wall = wall;
        if (!Jokers().IsUseful(joker, i)) continue;
        ++uses;
        JokerOutlook outlook = Jokers().Foresee(joker, i);
        // This is a copy on purpose, as the current bonds change when the joker runs.
        FetterList before = Cards().GetCurFettersMap();
        Jokers().RunJokerEffect(joker.ID, i);
        const FetterList& after = Cards().GetCurFettersMap();
        auto [gained, lost] = CompareBonds(before, after);
        EXPECT_EQ(best(outlook.Gained), best(gained)) << joker.ID << " at " << i << " of " << hand;
        EXPECT_EQ(best(outlook.Lost), best(lost)) << joker.ID << " at " << i << " of " << hand;
        EXPECT_TRUE(Hand() != hand || wall.RefRoleData()->CurHP() != hp || IsGambleOrLasts(joker.LogicData->Logic))
            << joker.ID << " at " << i << " of " << hand;
        // Jokers aimed at a card are left out, since another use of them may still do something.
        bool lasts = IsGambleOrLasts(joker.LogicData->Logic) && !joker.PlayerTarget;
        EXPECT_FALSE(lasts && Jokers().IsUseful(joker, i)) << joker.ID << ": a second one adds nothing";
      }
    EXPECT_GT(uses, 0) << joker.ID;
  }
}

TEST_F(JokerDeedsTest, OnlyPairsReplaceEachOtherUnnoticed) {
  Kestrel::App::Config::ConfigManager::Load(Cfg::PackTables(std::filesystem::path("assets")));
  struct Change {
    const char *Before, *After;
    size_t Gained, Lost;
  };
  // Three hearts that become three clubs count as one bond gained and one lost, although the kind
  // is alike. In the last row, fives over sevens become sevens over fives, and the comparison
  // reports nothing.
  for (auto [before, after, gained, lost] : {Change{"5h1 6h1 8h1", "5c1 6c1 8c1", 1, 1},
                                             {"2h1 4h1 6h1 8s1 Ts1", "2c1 4c1 6c1 8c1 Tc1", 1, 1},
                                             {"2s1 5s1 9c1* 8h1 Jh1 Kh1", "2h1 5s1 9c1* 8h1 Jh1 Kh1", 1, 1},
                                             {"5s1 5h1 5c1 7s1 7h1", "5s1 5h1 7c1 7s1 7h1", 0, 0}}) {
    Enter(before);
    FetterList bonds = Cards().GetCurFettersMap();
    Enter(after);
    auto [up, down] = CompareBonds(bonds, Cards().GetCurFettersMap());
    // Without this, the row that expects 0 and 0 could pass just because the hand had no bonds.
    EXPECT_FALSE(bonds.empty());
    EXPECT_EQ(std::pair(up.size(), down.size()), std::pair(gained, lost)) << before << " → " << after;
  }
}

TEST_F(JokerDeedsTest, AGamblePromisesNoMoreStarsThanThereAre) {
  // Finds the first entry of that name, the one with a rating of 100 and three stars. Comparing
  // with a string_view makes it compare the text and not the pointers.
  auto gamble = std::ranges::find(Deeds, std::string_view("HeroUpgradeRatingJokerEffect"), &Deed::Logic);
  Enter("5s1 6s3");
  // The card with one star can take all three, as 1 + 3 = 4. The one with three stars has room for
  // 5 - 3 = 2.
  for (auto [index, stars] : {std::pair(0, 3), std::pair(1, 2)})
    EXPECT_EQ(Jokers().Foresee(*Jokers().GetCfg(static_cast<int>(gamble - Deeds) + 1), index).MostStars, stars);
  // A forecast must not touch the hand.
  EXPECT_EQ(Hand(), "5s1 6s3");
}

TEST_F(JokerDeedsTest, LastingOnesAreKeptForTheirBattle) {
  Enter("5s1");
  // The last entry's ID, whose skill is 3.
  int skill = static_cast<int>(std::size(Deeds));
  Jokers().RunJokerEffect(skill, 0);
  Jokers().RunJokerEffect(1, 0);
  EXPECT_EQ(Jokers().GetAllJokerPASkill(), std::vector<int32_t>{3});
  // The list holds both jokers that were run, while just the one with a skill shows up among the
  // skills.
  EXPECT_EQ(Jokers().GetSelectedPassiveJokerCfgList().size(), 2);
  Enter("5s1");
  EXPECT_TRUE(Jokers().GetSelectedPassiveJokerCfgList().empty());
}

// Five jokers, each there for a reason. 1 and 2 raise a star, but 1 can be used once in a battle
// and 2 again and again. 3 needs a club that can still rise, 4 names a logic that nobody knows,
// and 5 has no weight, so a draw does not bring it. SR outweighs R by 99 to 1.
struct JokerOffersTest : CardsTest {
  JokerOffersTest()
      : CardsTest({{"joker", R"([
          {"ID": 1, "Quality": "R", "Weight": 10, "UseType": 0,
           "LogicData": {"$kind": "JokerDataStarAdd", "Logic": "HeroUpgradeJokerEffect", "StarAdd": 1}},
          {"ID": 2, "Quality": "R", "Weight": 10, "UseType": 1,
           "LogicData": {"$kind": "JokerDataStarAdd", "Logic": "HeroUpgradeJokerEffect", "StarAdd": 1}},
          {"ID": 3, "Quality": "SR", "Weight": 10,
           "LogicData": {"$kind": "JokerDataAttr", "Logic": "RandomHeroSuitJokerEffect", "AttrType": "Clubs"}},
          {"ID": 4, "Quality": "SR", "Weight": 10, "LogicData": {"$kind": "JokerDataLogic", "Logic": "Unheard"}},
          {"ID": 5, "Quality": "SR",
           "LogicData": {"$kind": "JokerDataAttr", "Logic": "AllHeroChangeSuitJokerEffect", "AttrType": "Spades"}}])"},
                   {"jokersetting", R"({"RefreshJokerQualityWeight": [{"Quality": "R", "Weight": 1},
                                                                      {"Quality": "SR", "Weight": 99}]})"},
                   {"tbpet", R"([{"Id": 1, "StarId": 1}])"},
                   {"tbpetstar", R"([{"StarId": 1, "Stars": [
                       {"Star": 1, "SkillData": {"Skill": {"Type": "SummonJoker", "Value": 5}}},
                       {"Star": 2, "SkillData": {"Skill": {"Type": "SummonJoker", "Value": 1}}}]}])"}}) {}
  // Gathers the IDs in a set, so order and repeats do not show.
  std::set<int> Offer(int count = 3) const {
    std::set<int> ids;
    for (const auto* joker : Jokers().GetRandomJokerCfgs(count, false)) ids.insert(joker->ID);
    return ids;
  }
};

TEST_F(JokerOffersTest, OnlyWhatTheHandAllowsAndIsNotBannedOrSpent) {
  Enter("5s1");
  EXPECT_EQ(Offer(), (std::set{1, 2}));
  Jokers().RunJokerEffect(1, 0);
  Jokers().RunJokerEffect(2, 0);
  EXPECT_EQ(Offer(), std::set{2}) << "the other one comes once in a battle";
  // Entering again makes joker 1 available once more. The club already has five stars, so joker 3
  // still has nothing to do; with 6c4 below it can come.
  Enter("5s1 6c5");
  EXPECT_EQ(Offer(), (std::set{1, 2}));
  settings->banned = {2};
  Enter("5s1 6c4");
  EXPECT_EQ(Offer(), (std::set{1, 3}));
}

TEST_F(JokerOffersTest, QualitiesHaveTheirShares) {
  Enter("6c1");
  int rare = 0;
  for (int i = 0; i < 300; ++i) rare += Offer(1).contains(3);
  // The share of SR is 99 in 100, about 297 of 300 draws, and joker 3 is the one SR that can come.
  // The bound leaves room for chance.
  EXPECT_GT(rare, 280);
  auto less = std::make_shared<ChapterAddWeightData>();
  less->JokerList = {3};
  // A factor of -1 takes away the whole weight of joker 3, so its quality has nobody left to offer
  // and R fills the places.
  less->ReduceFactor = -1;
  battle.Entry.AddWeightData = std::make_shared<ChapterAddWeightData>();
  battle.Entry.ReduceWeightData = less;
  Enter("6c1");
  EXPECT_EQ(Offer(), (std::set{1, 2}));
}

TEST_F(JokerOffersTest, ARefreshIsPaidFor) {
  battle.Entry.JokerRefreshTimes = 1;
  Enter("6c1");
  std::vector<int> left;
  Game().RegisterEvent<JokerRefreshDataEvent>([&](const auto& e) { left.push_back(e.LastRefreshTimes); });
  Jokers().JokerRefresh();
  Jokers().JokerRefresh();
  // One refresh is paid for. The first call reports 0 left, and the second sends no event.
  EXPECT_EQ(left, std::vector<int>{0});
}

// The pet has two stars and brings the jokers of both its star rows, 5 and 1. Joker 1 is in the
// offer already, and 5 has no weight, so its presence can come from the pet alone.
TEST_F(JokerOffersTest, APetPutsItsOwnJokersIntoOneOfferOfABattle) {
  auto pets = std::make_shared<App::Runtime::Modules::PetModel>();
  Game().RegisterModel<App::Runtime::Modules::IPetModel>(pets);
  App::Protobuf::PetDbModelPb pet;
  pet.set_cfg_id(1);
  pet.set_star(2);
  pet.set_is_go_into_battle(true);
  std::vector<const Cfg::JokerCfg*> offer;
  for (int id : {1, 2, 3}) offer.push_back(Jokers().GetCfg(id));
  Enter("6c1");
  EXPECT_TRUE(Jokers().RunPetSkill(offer).empty()) << "there is no pet";
  pets->UpdatePetData(pet);
  for (int battles = 0; battles < 2; ++battles) {
    Enter("6c1");
    // RunPetSkill changes the list it is given, so each battle works on a copy. After it has run,
    // HelpingPet is empty until the next Enter.
    auto shown = offer;
    ASSERT_TRUE(Jokers().HelpingPet());
    EXPECT_EQ(Jokers().RunPetSkill(shown).size(), 2);
    for (int id : {1, 5}) EXPECT_TRUE(Engine::Contains(shown, id, &Cfg::JokerCfg::ID));
    EXPECT_FALSE(Jokers().HelpingPet());
  }
}

TEST_F(JokerOffersTest, TheChoiceStopsTheBattleUntilItIsMade) {
  Enter("6c1");
  int taken = -1;
  Game().SendEvent(GetJokerEvent{.FinishAction = [&](int id) { taken = id; }});
  ASSERT_EQ(opened.size(), 1);
  EXPECT_EQ(Opened<BattleJokerParam>().jokerCfgList.size(), 3);
  EXPECT_TRUE(battle.Clock.IsPaused());
  Jokers().RunJokerEffect(1, 0);
  // Running the joker does not resume the clock; JokerEnd does. The requester hears of the choice
  // separately, through FinishAction.
  loop.RunUntilDone(Jokers().JokerEnd(), 1);
  EXPECT_FALSE(battle.Clock.IsPaused());
  Opened<BattleJokerParam>().FinishAction(1);
  EXPECT_EQ(taken, 1);
}

}  // namespace
}  // namespace Game::Runtime::System::Battle
