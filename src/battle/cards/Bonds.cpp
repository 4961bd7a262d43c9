/*
 * Works out which bonds a set of cards forms, at what level and with which skill, and compares two
 * such results. For each row, `Calculate` gathers the members, then sets the level from their
 * number, and keeps every bond that has a member, even at level 0. The helpers after it only read
 * finished lists, and match bonds by type.
 */
#include "battle/cards/Bonds.h"

#include "battle/core/Battle.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "game/core/text/Markup.h"

namespace Game::Runtime::System::Battle {

using Cards = std::vector<HeroPrepare>;  // sorted by rank, lowest first

// The reduction stops at one card: with 2/3/4 and two fewer, the result is 1/1/2, so that a single
// card reaches level 2 at once.
std::vector<int> FetterItemBase::GetFettersInvokeNum() const {
  std::vector<int> numbers(BondCfg->Number.begin(), BondCfg->Number.end());
  if (SubJobFetterReqNum >= 1)
    for (int& number : numbers) number = std::max(number - SubJobFetterReqNum, 1);
  return numbers;
}

// Shows the numbers of the table, without the reduction by `SubJobFetterReqNum`. At level 0 none
// is coloured.
std::string FetterItemBase::GetLvlDesc() const {
  std::string text;
  for (size_t i = 0; i < BondCfg->Number.size(); ++i) {
    if (i) text += "/";
    bool reached = static_cast<int>(i) + 1 == FetterLevel;
    auto number = std::to_string(BondCfg->Number[i]);
    text += reached ? App::Runtime::InColor("#48EA54", number) : number;
  }
  return text;
}

int FetterItemBase::NextNumber() const {
  auto numbers = GetFettersInvokeNum();
  // Levels count from 1 and places from 0, so the current level is the place of the next number:
  // at level 1 of 2/3/4, that is 3.
  auto next = static_cast<size_t>(FetterLevel);
  return next < numbers.size() ? numbers[next] : 0;
}

bool FetterItemBase::IsBetterThan(const FetterItemBase& other) const {
  auto worth = [](const FetterItemBase& bond) {
    const auto& qualities = bond.BondCfg->Quality;
    // A bond at level 0 is rated by the quality of level 1. The number of members decides only
    // between equal qualities.
    auto level = static_cast<size_t>(std::max(bond.FetterLevel, 1)) - 1;
    return std::pair(level < qualities.size() ? qualities[level] : Cfg::QualityType(), bond.StayNum());
  };
  return worth(*this) > worth(other);
}

/// Finds the first longest run of consecutive ranks; at least two cards. The ace follows only the king. Among cards of
/// the same rank, the one whose suit has the most cards is taken.
static Cards LongestRun(const Cards& cards, std::vector<int>& marked) {
  auto suitCount = [&](const HeroPrepare& card) {
    return std::ranges::count_if(cards, [&](const auto& other) { return other.Cfg->Attr == card.Cfg->Attr; });
  };
  Cards ranks;
  for (const auto& card : cards) {
    // Relies on the sorting by rank, which puts equal ranks side by side. On a tie of suits the
    // earlier card stays.
    if (ranks.empty() || ranks.back().Cfg->Job != card.Cfg->Job)
      ranks.push_back(card);
    else if (suitCount(card) > suitCount(ranks.back()))
      ranks.back() = card;
  }
  Cards best, run;
  for (const auto& card : ranks) {
    // Each rank occurs once by now, so any step other than 1 is a gap.
    if (!run.empty() && static_cast<int>(run.back().Cfg->Job) + 1 != static_cast<int>(card.Cfg->Job)) run.clear();
    run.push_back(card);
    // The first card of a run is marked only when a second follows, which leaves lone cards
    // unmarked. Ranks 2, 3, 5, 6, 7 mark all five cards, though only the last three are returned.
    if (run.size() == 2) marked.push_back(run.front().Index);
    if (run.size() >= 2) marked.push_back(card.Index);
    if (run.size() > std::max<size_t>(best.size(), 1)) best = run;
  }
  return best;
}

static Cards Matching(const Cards& cards, const std::function<bool(const HeroPrepare&)>& test) {
  Cards matching;
  std::ranges::copy_if(cards, std::back_inserter(matching), test);
  return matching;
}

// The type of the requirement decides how members are found. A type not handled here leaves the
// list empty, and `Calculate` then drops the bond.
static void FindMembers(const Cards& cards, FetterItemBase& bond) {
  auto ofSuit = [&](Cfg::HeroAttrType suit) {
    return Matching(cards, [=](const HeroPrepare& card) { return card.IsFitAttr(suit); });
  };
  const Cfg::BondBaseReq& req = *bond.BondCfg->Req;
  auto& members = bond.HeroPrepareList;
  if (auto* both = dynamic_cast<const Cfg::BondShunZiAttrReq*>(&req)) {
    members = LongestRun(ofSuit(both->AttrReq), bond.Marked);
  } else if (dynamic_cast<const Cfg::BondShunZiReq*>(&req)) {
    members = LongestRun(cards, bond.Marked);
  } else {
    if (auto* rank = dynamic_cast<const Cfg::BondJobReq*>(&req))
      members = Matching(cards, [=](const HeroPrepare& card) { return card.Cfg->Job == rank->JobReq; });
    else if (auto* suit = dynamic_cast<const Cfg::BondAttrReq*>(&req))
      members = ofSuit(suit->AttrReq);
    for (const auto& card : members) bond.Marked.push_back(card.Index);
  }
}

// Counts levels up to the first number that isn't met, so the numbers must ascend. Three members
// with 2/3/4 give level 2.
static void SetLevel(FetterItemBase& bond) {
  for (int number : bond.GetFettersInvokeNum()) {
    if (number > bond.StayNum()) break;
    ++bond.FetterLevel;
  }
  if (bond.FetterLevel < 1) return;
  auto place = static_cast<size_t>(bond.FetterLevel) - 1;
  auto take = [&](const std::vector<int32_t>& skills) {
    // A list of skills that is too short leaves the previous choice in place, which is 0 at first.
    if (place < skills.size()) bond.SkillId = skills[place];
  };
  // Awakening counts only up to its own level: a bond at level 2 with awakening 1 still takes its
  // ordinary skill.
  bool awakened = bond.BondAwakenLevel >= bond.FetterLevel;
  take(awakened ? bond.BondCfg->AwakenSkills : bond.BondCfg->Skills);
  if (awakened && bond.BondAwakenLevel == 3 && bond.BondCfg->BondChangeFlag) take(bond.BondCfg->ChangeSkills);
}

FetterList BondRules::Calculate(std::span<const HeroPrepare> cards) const {
  Cards sorted;
  for (const auto& card : cards)
    if (card.Cfg) sorted.push_back(card);
  // `LongestRun` needs this order. The index makes it definite among cards of equal rank.
  std::ranges::sort(sorted, {}, [](const auto& card) { return std::pair(card.Cfg->Job, card.Index); });

  FetterList bonds;
  int fewer = 0;
  for (const auto* row : Rows) {
    FetterItemBase bond{.BondCfg = row, .BondType = row->Type};
    FindMembers(sorted, bond);
    if (bond.HeroPrepareList.empty()) continue;
    // Only pairs whose rows come after the bond that set `fewer` profit from it, so the order of
    // `Rows` matters.
    if (row->Class == Cfg::HeroBondClass::Pairs) bond.SubJobFetterReqNum = fewer;
    if (AwakenLevel) bond.BondAwakenLevel = std::max(AwakenLevel(row->Type), 0);
    SetLevel(bond);
    // Must follow `SetLevel`, as the callback runs only for a bond that has reached a level, and
    // before the bond is moved away.
    if (BeforeFetter && bond.FetterLevel > 0 && row->Tag == "BeforeFetter") fewer = BeforeFetter(bond);
    bonds.push_back(std::move(bond));
  }
  return bonds;
}

std::vector<const Cfg::HeroBondCfg*> BondRules::RowsByPriority() {
  std::vector<const Cfg::HeroBondCfg*> rows;
  for (const auto& row : Battle::Current().Tables->TbHeroBond.DataList()) rows.push_back(&row);
  std::ranges::sort(rows, {}, [](auto* row) { return std::pair(-row->Priority, row); });
  return rows;
}

bool IsStraightFlush(std::span<const HeroPrepare> cards) {
  std::vector<int> ranks;
  for (const auto& card : cards) ranks.push_back(static_cast<int>(card.Cfg->Job));
  std::ranges::sort(ranks);
  // Searches for two neighbours that don't follow each other; a repeated rank, such as 5, 5, 6,
  // also breaks the straight.
  bool isStraight = ranks.size() >= 3 && std::ranges::adjacent_find(
                                             ranks, [](int rank, int next) { return next != rank + 1; }) == ranks.end();
  return isStraight && std::ranges::any_of(cards, [&](const auto& suited) {
           return std::ranges::all_of(cards, [&](const auto& card) { return card.IsFitAttr(suited.Cfg->Attr); });
         });
}

std::vector<Cfg::HeroBondType> BondsOf(const FetterList& bonds, int index) {
  std::vector<Cfg::HeroBondType> types;
  for (const auto& bond : bonds)
    if (bond.BondCfg->IsCompute && bond.FetterLevel > 0 && Engine::Contains(bond.Marked, index))
      types.push_back(bond.BondType);
  return types;
}

const FetterItemBase* FindBond(const FetterList& bonds, Cfg::HeroBondType type) {
  auto bond = std::ranges::find(bonds, type, &FetterItemBase::BondType);
  return bond == bonds.end() ? nullptr : &*bond;
}

const FetterItemBase* BestBond(const FetterList& bonds) {
  const FetterItemBase* best = nullptr;
  for (const auto& bond : bonds)
    if (!best || bond.IsBetterThan(*best)) best = &bond;
  return best;
}

// A bond missing from the earlier list counts as level 0, so a new one that has too few cards
// hasn't risen.
bool HasRisen(const FetterList& before, const FetterItemBase& bond) {
  const auto* old = FindBond(before, bond.BondType);
  return bond.FetterLevel > (old ? old->FetterLevel : 0);
}

FetterList RisenBonds(const FetterList& before, const FetterList& after) {
  FetterList risen;
  std::ranges::copy_if(after, std::back_inserter(risen), [&](const auto& bond) { return HasRisen(before, bond); });
  return risen;
}

std::pair<FetterList, FetterList> CompareBonds(const FetterList& before, const FetterList& after) {
  // With the lists swapped, a fall looks like a rise, so `lost` holds the bonds with their levels
  // from before the change.
  FetterList gained = RisenBonds(before, after), lost = RisenBonds(after, before);
  std::erase_if(gained, [&](const auto& bond) {
    auto isAsGood = [&](const auto& other) {
      return other.BondCfg->Class == Cfg::HeroBondClass::Pairs && other.FetterLevel == bond.FetterLevel;
    };
    auto replaced = isAsGood(bond) ? std::ranges::find_if(lost, isAsGood) : lost.end();
    if (replaced == lost.end()) return false;
    // Each lost pair cancels one gained pair at most: two gained at level 1 against one lost at
    // level 1 leave one gained.
    lost.erase(replaced);
    return true;
  });
  return {std::move(gained), std::move(lost)};
}

}  // namespace Game::Runtime::System::Battle
