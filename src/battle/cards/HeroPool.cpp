/*
 * Draws weighted offers of heroes for the current battle. Init lists the player's heroes with a
 * base weight each, and Favour and AddWeight change those weights afterwards, so Init has to come
 * first. Draw mixes this list with the heroes already in the hand, while DrawOfSuit goes back to
 * the player's data and the base weights, so raised weights don't count there. The hand belongs to
 * the caller and is only read.
 */
#include "battle/cards/HeroPool.h"

#include "battle/core/Battle.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::BattleWeightObject;

constexpr size_t OfferSize = 3;

// The quality is an index into the weights. One beyond the end gives 0, and so does a negative
// one, because it turns into a huge size_t. Negative weights count as 0.
static int WeightOf(int heroId) {
  const auto& tables = *Battle::Current().Tables;
  const auto& weights = tables.Vertical->BattleHeroRankProbability;
  auto quality = static_cast<size_t>(tables.TbHero.Get(heroId).Quality);
  return quality < weights.size() ? std::max(weights[quality], 0) : 0;
}

/// Repeats candidates, in their order, when there are fewer than an offer needs.
static void FillUp(std::vector<BattleWeightObject<int>>& candidates) {
  // A and B become A, B, A, and a single A becomes A, A, A. The test for empty comes first, as
  // there would be nothing to copy.
  for (size_t i = 0; !candidates.empty() && candidates.size() < OfferSize; ++i) candidates.push_back(candidates[i]);
}

static HeroPool::Offer RowsOf(const std::vector<int>& ids) {
  HeroPool::Offer rows;
  for (int id : ids) rows.push_back(&Battle::Current().Tables->TbHero.Get(id));
  return rows;
}

void HeroPool::Init() {
  const auto& battle = Battle::Current();
  heroes_.clear();
  // Ids without a row are skipped, because Favour and AddWeight look up each entry without a
  // check. A repeated id keeps one entry, so it doesn't raise a hero's chance.
  for (int heroId : battle.Entry.HeroDataProvider->GetAlreadyHaveHeroIdList())
    if (battle.Tables->TbHero.GetOrDefault(heroId) && !Engine::Contains(heroes_, heroId, &std::pair<int, int>::first))
      heroes_.emplace_back(heroId, WeightOf(heroId));
}

void HeroPool::Favour(Cfg::HeroAttrType suit, float share) {
  const auto& battle = Battle::Current();
  const auto& reduce = battle.Entry.ReduceWeightData;
  for (auto& [heroId, weight] : heroes_) {
    // The factor is added to 1: a share of 0.5 turns a weight of 100 into 150. If the hero is also
    // on the reduce list with a factor of -0.5, the second step makes that 75. The second step
    // doesn't depend on the suit.
    auto raise = [&w = weight](float by) { w = Engine::Saturate<int>((by + 1) * static_cast<float>(w)); };
    if (battle.Tables->TbHero.Get(heroId).Attr == suit) raise(share);
    if (reduce && Engine::Contains(reduce->HeroIdList, heroId)) raise(reduce->ReduceFactor);
  }
}

// A negative weight can take the sum below zero. It is stored like that and counts as 0 only in
// InPool, so later additions start from the negative value.
void HeroPool::AddWeight(Cfg::HeroAttrType suit, int weight) {
  for (auto& [heroId, own] : heroes_)
    if (Battle::Current().Tables->TbHero.Get(heroId).Attr == suit) own += weight;
}

/// The heroes in the hand who can still gain a star.
HeroPool::Candidates HeroPool::InHand(const HeroPrepareTeamList& hand) {
  // Several cards of one hero make one candidate, who stays in as long as one of them lacks a
  // star. The weights are the base ones, without what Favour and AddWeight did.
  Candidates candidates;
  for (const auto* card : hand.Cards())
    if (!hand.IsHeroIdFullStar(card->ID()) && !Engine::Contains(candidates, card->ID(), &BattleWeightObject<int>::Data))
      candidates.emplace_back(card->ID(), static_cast<float>(WeightOf(card->ID())));
  return candidates;
}

/// All heroes. Those who have all their stars are left out, as long as three others remain.
HeroPool::Candidates HeroPool::InPool(const HeroPrepareTeamList& hand) const {
  Candidates candidates;
  for (auto [heroId, weight] : heroes_) candidates.emplace_back(heroId, static_cast<float>(std::max(weight, 0)));
  // The size is tested again before each removal. With four heroes of whom two have all their
  // stars, only the one who comes first in the hand is left out.
  for (const auto* card : hand.Cards())
    if (candidates.size() > OfferSize && hand.IsHeroIdFullStar(card->ID()))
      std::erase_if(candidates, [&](const auto& candidate) { return candidate.Data == card->ID(); });
  FillUp(candidates);
  return candidates;
}

HeroPool::Offer HeroPool::Draw(const HeroPrepareTeamList& hand) const {
  auto& battle = Battle::Current();
  auto inHand = InHand(hand), inPool = InPool(hand);
  std::vector<int> ids;
  if (hand.IsFull()) {
    // When no card in the hand can rise, the pool stands in. If that is empty too, the sample size
    // becomes 0 and so does the offer.
    auto& candidates = inHand.empty() ? inPool : inHand;
    FillUp(candidates);
    ids = battle.Random.SampleWeightSize(candidates, static_cast<int>(std::min(OfferSize, candidates.size())));
  } else {
    const auto* setting = battle.Tables->RecruitSetting.GetOrDefault(hand.GetCount());
    while (ids.size() < OfferSize && !(inHand.empty() && inPool.empty())) {
      // Each pick decides anew between the hand and the pool. Without a row for this number of
      // cards, the pool is used until it runs out, then the hand.
      bool again = setting && !inHand.empty() && battle.Random.Next(1, 101) < setting->ExistingMemberRatio;
      int id = battle.Random.SampleWeight(again || inPool.empty() ? inHand : inPool);
      ids.push_back(id);
      // A hero can be in both lists, so one entry goes from each. Copies made by FillUp stay: from
      // A, B, A, drawing A leaves B, A, and a small pool can show A twice. Each pass removes an
      // entry, which ends the loop.
      for (auto* list : {&inHand, &inPool})
        if (auto drawn = std::ranges::find(*list, id, &BattleWeightObject<int>::Data); drawn != list->end())
          list->erase(drawn);
    }
  }
  return RowsOf(ids);
}

HeroPool::Offer HeroPool::DrawOfSuit(const HeroPrepareTeamList& hand, Cfg::HeroAttrType suit) const {
  auto& battle = Battle::Current();
  Candidates candidates;
  for (int heroId : battle.Entry.HeroDataProvider->GetAlreadyHaveHeroIdList()) {
    const auto* hero = battle.Tables->TbHero.GetOrDefault(heroId);
    if (hero && hero->Attr == suit && !Engine::Contains(hand.HeroList(), hero->Id, &HeroPrepare::ID))
      candidates.emplace_back(heroId, static_cast<float>(WeightOf(heroId)));
  }
  // Unlike Draw, this doesn't repeat heroes to fill the offer.
  if (candidates.size() < OfferSize) return {};
  return RowsOf(battle.Random.SampleWeightSize(candidates, OfferSize));
}

// A hero who isn't in the hand never counts as having all stars, so with a free place any new hero
// is enough.
bool HeroPool::CanHelp(const HeroPrepareTeamList& hand) const {
  return !InHand(hand).empty() || (!hand.IsFull() && std::ranges::any_of(heroes_, [&](const auto& hero) {
    return !hand.IsHeroIdFullStar(hero.first);
  }));
}

// InHand counts heroes, not cards: a full hand with four heroes who can rise gives true, with
// three it gives false.
bool HeroPool::HasOthers(const HeroPrepareTeamList& hand) { return !hand.IsFull() || InHand(hand).size() > OfferSize; }

}  // namespace Game::Runtime::System::Battle
