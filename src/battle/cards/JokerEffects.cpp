/*
 * Ties the effect name in a joker's row to the functions that test and apply it. FindJokerEffect
 * searches the table Effects; Helps then tells whether a place would change, and Run relies on
 * that answer, since several effects use cards or the wall without checking again. The effects
 * keep no state: they change the hand or the wall of the current battle, and take their parameters
 * from the row.
 */
#include "battle/cards/JokerEffects.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/IJokerSystem.h"
#include "battle/core/Battle.h"
#include "config/Tables.h"
#include "config/battle/Jokers.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "game/core/GameArchitecture.h"

namespace Game::Runtime::System::Battle {

using Hand = BattleHerosPrepareSystem;
using Joker = const Cfg::JokerCfg&;
using Place = const HeroPrepare&;

/// The parameters of the effect. `JokersTest` finds rows whose parameters belong to another effect.
template <class Data>
static const Data& Of(Joker joker) {
  // Parameters of another type throw std::bad_cast here, rather than being read as the wrong
  // fields.
  return dynamic_cast<const Data&>(*joker.LogicData);
}
static Cfg::HeroAttrType Suit(Joker joker) { return Of<Cfg::JokerDataAttr>(joker).AttrType; }
static Engine::Random& Chance() { return Battle::Current().Random.Random(); }

// --- Suits and stars

static bool IsOfOtherSuit(const Hand&, Joker joker, Place card) { return card.Cfg && card.Cfg->Attr != Suit(joker); }
static bool SomeAreOfOtherSuit(const Hand& cards, Joker joker, Place) {
  return std::ranges::any_of(cards.Hand().HeroList(), [&](Place card) { return IsOfOtherSuit(cards, joker, card); });
}
// This decides about the offer, where a free place is enough because a card may still come.
// CanRise decides about the use, and needs a card.
static bool LacksStars(Joker, Place place) { return !place.IsFullStar(); }  // an empty place does, too
static bool IsOfSuit(Joker joker, Place card) { return card.IsFitAttr(Suit(joker)); }
static bool IsOfSuitAndLacksStars(Joker joker, Place card) { return IsOfSuit(joker, card) && !card.IsFullStar(); }
static bool CanRise(const Hand&, Joker, Place card) { return card.Cfg && !card.IsFullStar(); }
static bool SomeOfSuitCanRise(const Hand& cards, Joker joker, Place) {
  return std::ranges::any_of(cards.Hand().HeroList(), [&](Place card) { return IsOfSuitAndLacksStars(joker, card); });
}

// --- Ranks

/// The card whose copy the joker makes of this one. Null if nobody stands on that side.
static const Cfg::HeroCfg* Neighbour(const Hand& cards, Joker joker, int index) {
  // The table numbers places from 1, the hand from 0. Index 2 reads row 3, and if that names 5 as
  // its right side, the target is index 4.
  const auto* places = Battle::Current().Tables->JokerNearby.GetOrDefault(index + 1);
  int side = Of<Cfg::JokerDataNearby>(joker).Nearby;
  if (!places || (side != 1 && side != -1)) return nullptr;
  int target = (side == 1 ? places->Right : places->Left) - 1;
  // Searching the cards, instead of indexing the places, gives null for an empty place and also
  // for a target outside the hand.
  for (const auto* card : cards.Hand().Cards())
    if (card->Index == target) return card->Cfg;
  return nullptr;
}
static bool HasOtherNeighbour(const Hand& cards, Joker joker, Place card) {
  const auto* neighbour = Neighbour(cards, joker, card.Index);
  // A neighbour with the same hero would change nothing, so it doesn't count.
  return card.Cfg && neighbour && neighbour != card.Cfg;
}

static auto Rank(const HeroPrepare* card) { return card->Cfg->Job; }

// Comparing with the first card is enough: if none differs from it, all are equal. With an empty
// hand the lambda isn't called, so front() isn't either.
static bool RanksDiffer(const Hand& cards, Joker, Place) {
  auto held = cards.Hand().Cards();
  return std::ranges::any_of(held, [&](auto* card) { return Rank(card) != Rank(held.front()); });
}
// Needs at least one card, since the minimum of an empty range is undefined; RanksDiffer makes
// sure of that. With ranks 2, 2, 5 and 9, one of the two cards of rank 2 is picked at random and
// becomes 9.
static void LowestBecomesHighest(Hand& cards, Joker, int) {
  auto held = cards.Hand().Cards();
  auto lowest = Rank(std::ranges::min(held, {}, Rank)), highest = Rank(std::ranges::max(held, {}, Rank));
  // Has to follow the search for the highest rank, because only the lowest cards are left
  // afterwards.
  std::erase_if(held, [&](auto* card) { return Rank(card) != lowest; });
  cards.ChangeHeroJob(Battle::Current().Random.Sample(held)->Index, highest);
}

// For an empty centre the list is empty, which is also how the effect's Helps rejects such a
// place. The test has to precede Rank, which reads the card's row.
static std::vector<int> OfOtherRank(const Hand& cards, Place center) {
  std::vector<int> indexes;
  for (const auto* card : cards.Hand().Cards())
    if (center.Cfg && Rank(card) != Rank(&center)) indexes.push_back(card->Index);
  return indexes;
}
static void OthersTakeRank(Hand& cards, Joker joker, int index) {
  const auto& center = cards.Hand().HeroList()[index];
  auto others = OfOtherRank(cards, center);
  // A count of 3 with two other cards becomes 2, and a negative count becomes 0 below.
  int count = std::min(Of<Cfg::JokerDataCenter>(joker).Count, static_cast<int>(others.size()));
  // The centre isn't among the others, so its rank stays the same while they change.
  for (int other : Battle::Current().Random.SampleSize(others, std::max(count, 0)))
    cards.ChangeHeroJob(other, Rank(&center));
}

// --- The wall, and jokers that work until the battle ends

static int64_t Repair(Joker joker) {
  int32_t percent = Of<Cfg::JokerDataWallHP>(joker).Change;
  return Engine::Saturate<int64_t>(static_cast<float>(Battle::Current().Wall->RefRoleData()->MaxHP() * percent) / 100);
}
static bool CanHealWall(const Hand&, Joker, Place) {
  BattleRole* wall = Battle::Current().Wall.Get();
  return wall && wall->RefRoleData()->CanBeHealed();
}
static void HealWall(Hand&, Joker joker, int) { Battle::Current().Wall->RefRoleData()->AddHP(Repair(joker)); }

// Compares addresses, so the joker has to be the table's own row; a copy would look new even after
// it was taken.
static bool IsNew(const Hand&, Joker joker, Place) {
  auto taken = App::Runtime::GameController().GetSystem<IJokerSystem>()->GetSelectedPassiveJokerCfgList();
  return !Engine::Contains(taken, &joker);
}
static void Nothing(Hand&, Joker, int) {}  // that it has been taken is enough

static constexpr bool ChangesBonds = true, KeepsBonds = false;
// Names have to match the text in the jokers' rows exactly, so changing one only here makes
// FindJokerEffect return null. Entries without a last function can be offered with any hand. The
// final three also leave out ChangesBonds, which makes it false, so they aren't tried out on a
// copy of the hand.
static constexpr JokerEffect Effects[] = {
    {"AssignSuitJokerEffect", IsOfOtherSuit,
     [](Hand& cards, Joker joker, int index) { cards.ChangeHeroSuit(index, Suit(joker)); }, ChangesBonds},
    {"AllHeroChangeSuitJokerEffect", SomeAreOfOtherSuit,
     [](Hand& cards, Joker joker, int) { cards.ChangeAllHeroSuit(Suit(joker)); }, ChangesBonds},
    {"RandomHeroSuitJokerEffect", SomeOfSuitCanRise,
     [](Hand& cards, Joker joker, int) { cards.RandomSuitUpgrade(Suit(joker)); }, KeepsBonds, IsOfSuitAndLacksStars},
    {"HeroUpgradeRandomJokerEffect", CanRise,
     [](Hand& cards, Joker joker, int index) {
       // Both ends can come up: from 1 to 3 means 1, 2 or 3 stars.
       const auto& data = Of<Cfg::JokerDataStarAddRandom>(joker);
       cards.HeroUpgrade(index, Chance().RangeInclusive(data.StarAddMin, data.StarAddMax), true);
     },
     KeepsBonds, LacksStars},
    {"HeroUpgradeRatingJokerEffect", CanRise,
     [](Hand& cards, Joker joker, int index) {
       const auto& data = Of<Cfg::JokerDataStarAddRandom1>(joker);
       // The rating is a percentage: 30 needs a value below 0.3. On a miss the card stays as it
       // is, even though Helps was true.
       if (Chance().Value() < static_cast<float>(data.Rating) / 100) cards.HeroUpgrade(index, data.StarAdd, true);
     },
     KeepsBonds, LacksStars},
    {"SuitCurseJokerEffect", SomeOfSuitCanRise,
     [](Hand& cards, Joker joker, int) { cards.AllFitSuitUpgrade(Suit(joker)); }, KeepsBonds, IsOfSuit},
    {"ChangeCardTypeJokerEffect", [](const Hand&, Joker, Place card) { return card.Cfg != nullptr; },
     [](Hand& cards, Joker joker, int index) {
       cards.ChangeHeroCardType(index, Of<Cfg::JokerDataJobAdd>(joker).JobAdd);
     },
     ChangesBonds},
    {"HeroUpgradeJokerEffect", CanRise,
     [](Hand& cards, Joker joker, int index) {
       cards.HeroUpgrade(index, Of<Cfg::JokerDataStarAdd>(joker).StarAdd, true);
     },
     KeepsBonds, LacksStars},
    {"SetHeroFitAllAttrJokerEffect", [](const Hand&, Joker, Place card) { return card.Cfg && !card.IsFitAllAttr; },
     [](Hand& cards, Joker, int index) { cards.Hand().SetHeroIsFitAllAttr(index); }, ChangesBonds},
    {"NearbyJokerEffect", HasOtherNeighbour,
     [](Hand& cards, Joker joker, int index) { cards.Hand().ChangeHero(index, Neighbour(cards, joker, index), true); },
     ChangesBonds},
    {"Min2MaxJokerEffect", RanksDiffer, LowestBecomesHighest, ChangesBonds},
    {"UniCenterJokerEffect", [](const Hand& cards, Joker, Place card) { return !OfOtherRank(cards, card).empty(); },
     OthersTakeRank, ChangesBonds},
    {"WallHPChangePecentJokerEffect", CanHealWall, HealWall},
    {"PASkillJokerEffect", IsNew, Nothing},
    {"BondClassAttrJokerEffect", IsNew, Nothing},
};

// The result points into a constant table, so it stays valid and nobody has to free it.
const JokerEffect* FindJokerEffect(std::string_view name) {
  auto effect = std::ranges::find(Effects, name, &JokerEffect::Name);
  return effect == std::end(Effects) ? nullptr : &*effect;
}

}  // namespace Game::Runtime::System::Battle
