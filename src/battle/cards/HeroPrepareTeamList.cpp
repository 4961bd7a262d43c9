/*
 * Keeps the hand in a fixed array of places and reports changes through OnChange. Init has to run
 * first, as it numbers the places and restores saved cards. AddHero then raises a held card or
 * fills the first empty place, while the calls that take an index go through Card, which rejects
 * wrong indexes and empty places. Pointers handed out lead into the array, so they show later
 * changes.
 */
#include "battle/cards/HeroPrepareTeamList.h"

#include "battle/core/Battle.h"
#include "config/Tables.h"

namespace Game::Runtime::System::Battle {

// With 3 stars of 5, adding 4 gives 5. A card that has 6 of 5 stays at 6 instead of dropping. The
// joker mark is decided before the stars change, so a card already at its maximum gets none.
void HeroPrepare::AddStar(int add, bool isJokerEffect) {
  if (!Cfg) return;
  if (isJokerEffect && Star < MaxStar) IsJokerEffect = true;
  Star = std::min(Star + add, std::max(Star, MaxStar));  // a card may have started above the maximum
}

// The maximum depends on the hero, so both are set together. Stars and the other fields stay as
// they were.
static void Put(HeroPrepare& place, const Cfg::HeroCfg* hero) {
  place.Cfg = hero;
  if (hero) place.MaxStar = Battle::Current().Entry.HeroDataProvider->GetHeroMaxStar(hero->Id);
}

void HeroPrepareTeamList::Init(const std::vector<HeroPrepareSaveData>& saved) {
  places_ = {};
  for (int i = 0; i < BattleCfg::s_MaxHeroCount; ++i) {
    auto& place = places_[i];
    place.Index = i;
    place.ShowIndex = BattleCfg::s_BattleHeroShowIndexMap[i];
    // If two saved entries have the same index, the first one counts.
    auto entry = std::ranges::find(saved, i, &HeroPrepareSaveData::Index);
    if (entry == saved.end()) continue;
    Put(place, Battle::Current().Tables->TbHero.GetOrDefault(entry->Id));
    place.Star = entry->Star;
    place.IsFitAllAttr = entry->IsFitAllAttr;
  }
  // Reported once, after all places are filled, so that the listener never sees half a hand.
  if (!saved.empty()) Changed();
}

std::vector<const HeroPrepare*> HeroPrepareTeamList::Cards() const {
  std::vector<const HeroPrepare*> cards;
  for (const auto& place : places_)
    if (place.Cfg) cards.push_back(&place);
  return cards;
}

// Cards behind a gap don't count: with places 0, 1 and 3 taken, this is 2.
int HeroPrepareTeamList::GetCount() const {
  auto empty = std::ranges::find(places_, nullptr, &HeroPrepare::Cfg);
  return static_cast<int>(empty - places_.begin());
}

// An empty place isn't at full stars, so this needs a full hand.
bool HeroPrepareTeamList::IsAllFullStar() const { return std::ranges::all_of(places_, &HeroPrepare::IsFullStar); }

// False for a hero who isn't held, and also when just one of several copies can still rise.
bool HeroPrepareTeamList::IsHeroIdFullStar(int heroId) const {
  bool held = false;
  for (const auto& place : places_) {
    if (place.ID() != heroId) continue;
    if (!place.IsFullStar()) return false;
    held = true;
  }
  return held;
}

const HeroPrepare* HeroPrepareTeamList::RisingCard(int heroId) const {
  const HeroPrepare* best = nullptr;
  // Of equal cards the first wins: with 2, 4 and 4 stars of 5, it is the second card.
  for (const auto* card : Cards())
    if (card->ID() == heroId && !card->IsFullStar() && (!best || card->Star > best->Star)) best = card;
  return best;
}

// The order matters: once the full-star case is out, a hero without a rising card isn't in the
// hand at all and needs a new place. An unknown id gives the same result as a full hand. Failures
// change nothing and report nothing.
AddPrepareHeroResult HeroPrepareTeamList::AddHero(int heroId) {
  if (IsHeroIdFullStar(heroId)) return AddPrepareHeroResult::FULLSTAR;
  if (const auto* rising = RisingCard(heroId)) {
    places_[rising->Index].AddStar(1, false);
  } else {
    const auto* hero = Battle::Current().Tables->TbHero.GetOrDefault(heroId);
    auto empty = std::ranges::find(places_, nullptr, &HeroPrepare::Cfg);
    if (!hero || empty == places_.end()) return AddPrepareHeroResult::MAXTEAMLIMIT;
    Put(*empty, hero);
    empty->Star = Battle::Current().Entry.HeroDataProvider->GetInitStar(heroId);
    empty->IsFitAllAttr = false;
    empty->Since = Battle::Current().Clock.BattleTime();
  }
  Changed();
  return AddPrepareHeroResult::SUCCESS;
}

HeroPrepare* HeroPrepareTeamList::Card(int index) {
  if (index < 0 || index >= BattleCfg::s_MaxHeroCount) return nullptr;
  auto& place = places_[index];
  return place.Cfg ? &place : nullptr;
}

// Also returns true and reports when the card was already at its maximum.
bool HeroPrepareTeamList::UpgradeHero(int index, int starAdd, bool isJokerEffect) {
  HeroPrepare* card = Card(index);
  if (!card) return false;
  card->AddStar(starAdd, isJokerEffect);
  Changed();
  return true;
}

bool HeroPrepareTeamList::ChangeHero(int index, const Cfg::HeroCfg* hero, bool isJokerEffect) {
  HeroPrepare* card = Card(index);
  if (!card || !hero) return false;
  // The card keeps its stars, even if the new hero's maximum is lower; AddStar then leaves them
  // there.
  Put(*card, hero);
  if (isJokerEffect) card->IsJokerEffect = true;
  Changed();
  return true;
}

bool HeroPrepareTeamList::SetHeroIsFitAllAttr(int index) {
  HeroPrepare* card = Card(index);
  if (!card) return false;
  card->IsFitAllAttr = true;
  Changed();
  return true;
}

void HeroPrepareTeamList::ClearJokerEffects() {
  for (auto& place : places_) place.IsJokerEffect = false;
}

const Cfg::HeroCfg* GetHeroCfg(Cfg::HeroAttrType suit, Cfg::HeroJobType rank) {
  for (const auto& hero : Battle::Current().Tables->TbHero.DataList())
    if (hero.Attr == suit && hero.Job == rank) return &hero;
  return nullptr;
}

// One star gives the first skill. More stars than the hero has skills give null.
const Cfg::BattleSkillCfg* MainSkillOf(const Cfg::HeroCfg& hero, int star) {
  auto place = static_cast<size_t>(star) - 1;
  return star > 0 && place < hero.Skills_Ref.size() ? hero.Skills_Ref[place] : nullptr;
}

}  // namespace Game::Runtime::System::Battle
