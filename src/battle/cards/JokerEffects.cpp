#include "battle/cards/JokerEffects.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/core/Battle.h"
#include "config/Tables.h"
#include "config/battle/Jokers.h"
#include "engine/base/Numbers.h"

namespace Game::Runtime::System::Battle {

using Hand = BattleHerosPrepareSystem;
using Joker = const Cfg::JokerCfg&;

/// The parameters of the effect. `JokersTest` finds rows whose parameters belong to another effect.
template <class Data>
static const Data& Of(Joker joker) {
  return dynamic_cast<const Data&>(*joker.LogicData);
}
static Cfg::HeroAttrType Suit(Joker joker) { return Of<Cfg::JokerDataAttr>(joker).AttrType; }
static Engine::Random& Chance() { return Battle::Current().Random.Random(); }

static bool SomeCanRise(const Hand& cards, Joker) {
  return !std::ranges::all_of(cards.Hand().HeroList(), &HeroPrepare::IsFullStar);
}

static void BecomeNeighbour(Hand& cards, Joker joker, int index) {
  const auto* places = Battle::Current().Tables->JokerNearby.GetOrDefault(index + 1);
  int side = Of<Cfg::JokerDataNearby>(joker).Nearby;
  if (!places || (side != 1 && side != -1)) return;
  int target = (side == 1 ? places->Right : places->Left) - 1;
  for (const auto* card : cards.Hand().Cards())
    if (card->Index == target) {
      cards.Hand().ChangeHero(index, card->Cfg, true);
      return;
    }
}

static void LowestBecomesHighest(Hand& cards, Joker, int) {
  auto held = cards.Hand().Cards();
  if (held.empty()) return;
  auto rank = [](const HeroPrepare* card) { return card->Cfg->Job; };
  auto lowest = rank(std::ranges::min(held, {}, rank)), highest = rank(std::ranges::max(held, {}, rank));
  std::erase_if(held, [&](auto* card) { return rank(card) != lowest; });
  if (lowest != highest) cards.ChangeHeroJob(Battle::Current().Random.Sample(held)->Index, highest);
}

static void OthersTakeRank(Hand& cards, Joker joker, int index) {
  auto others = cards.Hand().Cards();
  auto center = std::ranges::find(others, index, &HeroPrepare::Index);
  if (center == others.end()) return;
  auto rank = (*center)->Cfg->Job;
  std::vector<int> indexes;
  for (const auto* card : others)
    if (card->Cfg->Job != rank) indexes.push_back(card->Index);
  int count = std::min(Of<Cfg::JokerDataCenter>(joker).Count, static_cast<int>(indexes.size()));
  for (int other : Battle::Current().Random.SampleSize(indexes, std::max(count, 0))) cards.ChangeHeroJob(other, rank);
}

static void HealWall(Hand&, Joker joker, int) {
  int32_t percent = Of<Cfg::JokerDataWallHP>(joker).Change;
  BattleRole* wall = Battle::Current().Wall.Get();
  if (!wall) return;
  auto share = static_cast<float>(wall->RefRoleData()->MaxHP() * percent) / 100;
  wall->RefRoleData()->AddHP(Engine::Saturate<int64_t>(share));
}

static void Nothing(Hand&, Joker, int) {}  // its skill or rule works for as long as the battle lasts

static constexpr JokerEffect Effects[] = {
    {"AssignSuitJokerEffect", [](Hand& cards, Joker joker, int index) { cards.ChangeHeroSuit(index, Suit(joker)); }},
    {"AllHeroChangeSuitJokerEffect", [](Hand& cards, Joker joker, int) { cards.ChangeAllHeroSuit(Suit(joker)); }},
    {"RandomHeroSuitJokerEffect", [](Hand& cards, Joker joker, int) { cards.RandomSuitUpgrade(Suit(joker)); },
     [](const Hand& cards, Joker joker) {
       return std::ranges::any_of(cards.Hand().HeroList(), [&](const HeroPrepare& card) {
         return card.IsFitAttr(Suit(joker)) && !card.IsFullStar();
       });
     }},
    {"HeroUpgradeRandomJokerEffect",
     [](Hand& cards, Joker joker, int index) {
       const auto& data = Of<Cfg::JokerDataStarAddRandom>(joker);
       cards.HeroUpgrade(index, Chance().RangeInclusive(data.StarAddMin, data.StarAddMax), true);
     },
     SomeCanRise},
    {"HeroUpgradeRatingJokerEffect",
     [](Hand& cards, Joker joker, int index) {
       const auto& data = Of<Cfg::JokerDataStarAddRandom1>(joker);
       if (Chance().Value() < static_cast<float>(data.Rating) / 100) cards.HeroUpgrade(index, data.StarAdd, true);
     },
     SomeCanRise},
    {"SuitCurseJokerEffect", [](Hand& cards, Joker joker, int) { cards.AllFitSuitUpgrade(Suit(joker)); },
     [](const Hand& cards, Joker joker) {
       return std::ranges::any_of(cards.Hand().HeroList(),
                                  [&](const HeroPrepare& card) { return card.IsFitAttr(Suit(joker)); });
     }},
    {"ChangeCardTypeJokerEffect",
     [](Hand& cards, Joker joker, int index) {
       cards.ChangeHeroCardType(index, Of<Cfg::JokerDataJobAdd>(joker).JobAdd);
     }},
    {"HeroUpgradeJokerEffect",
     [](Hand& cards, Joker joker, int index) {
       cards.HeroUpgrade(index, Of<Cfg::JokerDataStarAdd>(joker).StarAdd, true);
     },
     SomeCanRise},
    {"SetHeroFitAllAttrJokerEffect", [](Hand& cards, Joker, int index) { cards.Hand().SetHeroIsFitAllAttr(index); }},
    {"NearbyJokerEffect", BecomeNeighbour},
    {"Min2MaxJokerEffect", LowestBecomesHighest},
    {"UniCenterJokerEffect", OthersTakeRank},
    {"WallHPChangePecentJokerEffect", HealWall},
    {"PASkillJokerEffect", Nothing},
    {"BondClassAttrJokerEffect", Nothing},
};

const JokerEffect* FindJokerEffect(std::string_view name) {
  auto effect = std::ranges::find(Effects, name, &JokerEffect::Name);
  return effect == std::end(Effects) ? nullptr : &*effect;
}

bool GivesStars(Joker joker) {
  const auto* data = &*joker.LogicData;
  return dynamic_cast<const Cfg::JokerDataStarAdd*>(data) || dynamic_cast<const Cfg::JokerDataStarAddRandom*>(data) ||
         dynamic_cast<const Cfg::JokerDataStarAddRandom1*>(data);
}

}  // namespace Game::Runtime::System::Battle
