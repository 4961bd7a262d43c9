/*
 * Checks a hand and a row of hero cards: dealing, order, choosing, removal, effects by score and
 * the change of a card by a joker. CardHandTest adds ten heroes to the tables; the tests deal from
 * them, wait for the cards to move and compare the text that Cards makes of ids and places. Some
 * state lies outside the pieces, in TexsaPokerTable::Shared() and GeneralHeroItem::tempListCount,
 * so the order of steps within a test counts.
 */
#include "KitTest.h"
#include "config/units/Heroes.h"
#include "features/poker/IBlackjackSystem.h"
#include "features/poker/TexsaPokerTable.h"
#include "ui/kit/GeneralHeroItem.h"

namespace App::Runtime::View {
namespace {

/// One joker, 1, which makes the next hero of each.
struct FakeBlackjack : Brook::Runtime::AbstractSystem, Modules::IBlackjackSystem {
  void OnInit() override {}
  const Cfg::HeroCfg* ChangeToBlackSpades(const Cfg::HeroCfg&) const override { return nullptr; }
  // The joker's id is ignored, and the next hero is looked up by id in the loaded table, so 104
  // becomes 105.
  std::function<const Cfg::HeroCfg*(const Cfg::HeroCfg&)> GetJokerCardMethod(int32_t) const override {
    return [](const Cfg::HeroCfg& hero) {
      return Kestrel::App::Config::ConfigManager::Tables()->TbHero.GetOrDefault(hero.Id + 1);
    };
  }
};

struct CardHandTest : KitTest {
  CardHandTest() {
    std::string heroes;
    for (int id = 102; id < 112; ++id)
      heroes += fmt::format(R"({}{{"Id": {}, "Quality": "R", "Attr": "Spades", "SpineRes": "HeroCard"}})",
                            heroes.empty() ? "" : ",", id);
    tables["tbhero"] = "[" + heroes + "]";
    tables["tbattrcommonconstant"] = R"([{"Attr": "Spades"}])";
    // The base constructor has already loaded the tables without these rows, so they are packed
    // and loaded again.
    Kestrel::App::Config::ConfigManager::Load(Cfg::PackTables(tables));
    // The table is shared between tests; a fresh one keeps a test from seeing what an earlier one
    // left.
    TexsaPokerTable::Shared() = {};
  }
  template <class Hand>
  static void Deal(Hand& hand, std::initializer_list<int32_t> heroes) {
    for (int32_t id : heroes) hand.GenerateHeroItems(id, "HeroCard", std::to_string(id), {}, {});
  }
  // Lists the cards in the order of heroItemList, each with its x rounded to a whole number, so
  // one comparison covers both order and place.
  static std::string Cards(const HeroCardRow& hand) {
    std::string cards;
    for (auto& card : hand.heroItemList) {
      Engine::Vector2 place = card->Object().Rect()->AnchoredPosition();
      cards += fmt::format("{}:{:.0f} ", card->heroId, place.x);
    }
    return cards;
  }
};

TEST_F(CardHandTest, CardsAreDealtChosenAndTakenAway) {
  auto& hand = Show<GeneralHeroItem>("GeneralHeroItem");
  std::string told;
  hand.OnClickHeroItem = [&](int32_t id) { told += fmt::format("+{} ", id); };
  hand.OnRemoveHeroItem = [&](int32_t id) { told += fmt::format("-{} ", id); };
  Deal(hand, {105, 109, 107});
  Wait(0.7f);
  EXPECT_EQ(Cards(hand), "105:-390 109:-280 107:-170 ");
  hand.RefreshHeroList();
  Wait(0.7f);
  EXPECT_EQ(Cards(hand), "109:-390 107:-280 105:-170 ");

  HeroItemCard& seven = *hand.heroItemList[1];
  Click(seven);
  Click(seven);  // still on its way
  Wait(0.7f);
  EXPECT_EQ(seven.Object().Rect()->AnchoredPosition().y, 200);
  Click(seven);
  Wait(0.7f);
  EXPECT_EQ(seven.Object().Rect()->AnchoredPosition().y, 0);
  Click(seven);
  Wait(0.7f);
  EXPECT_EQ(told, "+107 -107 +107 ");
  EXPECT_EQ(GeneralHeroItem::tempListCount, 1);

  TexsaPokerTable::Shared().AllCardIsableClick = false;
  // Takes away the chosen 107, which brings the count back to 0; the tap on 109 right after it
  // must not raise it again.
  hand.RemoveHeroItem();
  Click(*hand.heroItemList[0]);
  EXPECT_EQ(GeneralHeroItem::tempListCount, 0) << "cards are moving";
  Wait(1.8f);
  EXPECT_EQ(Cards(hand), "109:-390 105:-280 ");
  Wait(0.5f);
  EXPECT_TRUE(TexsaPokerTable::Shared().AllCardIsableClick);

  hand.DestroyAllHeroItem();
  Deal(hand, {102});
  Wait(0.7f);
  EXPECT_EQ(Cards(hand), "102:-390 ");
}

TEST_F(CardHandTest, AScoreShinesAsItDeserves) {
  auto& hand = Show<GeneralHeroItem>("GeneralHeroItem");
  auto shown = [&](float score) {
    hand.RefreshHAllVfx(score);
    std::string names;
    // The names of all active effects are joined, so a single name also proves that the other two
    // are off.
    for (auto& effect : {hand.sgMiddiumCard, hand.sgHighCard, hand.sgSuperCard})
      if (effect->Object().IsActive()) names += effect->Current();
    return names;
  };
  EXPECT_EQ(shown(14), "");
  EXPECT_EQ(shown(17.5f), "poker_1003");
  EXPECT_EQ(shown(18), "poker_1004");
  EXPECT_EQ(shown(21), "poker_1005");
  EXPECT_EQ(shown(22), "");
  size_t before = hand.Object().Children().size();
  hand.PlayStopCardVfx();
  EXPECT_EQ(hand.Object().Children().size(), before + 1);
  Wait(1);
  EXPECT_EQ(hand.Object().Children().size(), before) << "gone when it has been played";
}

TEST_F(CardHandTest, AJokerChangesOneCard) {
  GameArchitecture::Interface().RegisterSystem<Modules::IBlackjackSystem>(std::make_shared<FakeBlackjack>());
  auto& row = Show<GeneralHeroCardItem>("GeneralHeroCardItem");
  int used = 0;
  row.UsedJokerCard = [&] { ++used; };
  auto& table = TexsaPokerTable::Shared();
  table.midlleCardList = {104, 102};
  table.jokerId = 1;
  Deal(row, {104, 102});
  EXPECT_EQ(Cards(row), "104:180 102:290 ");
  Click(*row.heroItemList[0]);
  EXPECT_EQ(Cards(row), "105:180 102:290 ");
  // In the shared list the new hero goes to the end, {104, 102} to {102, 105}, while in the row
  // the card keeps its place.
  EXPECT_EQ(table.midlleCardList, (std::vector{102, 105}));
  EXPECT_EQ(table.jokerId, 0);
  EXPECT_EQ(used, 1);
}

}  // namespace
}  // namespace App::Runtime::View
