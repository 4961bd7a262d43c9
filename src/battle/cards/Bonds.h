#pragma once
#include <functional>
#include <vector>

#include "battle/cards/HeroPrepareTeamList.h"

namespace Game::Runtime::System::Battle {

/// A bond formed by cards. At level 0, it has members, but too few.
struct FetterItemBase {
  const Cfg::HeroBondCfg* BondCfg = nullptr;
  Cfg::HeroBondType BondType{};
  int FetterLevel = 0;
  int SkillId = 0;  // of that level; 0 for none
  int BondAwakenLevel = 0;
  int SubJobFetterReqNum = 0;  // how many cards fewer each level needs
  bool isUp = false;           // has risen since bonds were last shown
  bool isNew = false;          // and had no level then
  std::vector<HeroPrepare> HeroPrepareList;
  // Indexes of the cards marked as part of the bond. For straights, these are the cards of all runs, not only of the
  // longest.
  std::vector<int> Marked;

  int StayNum() const { return static_cast<int>(HeroPrepareList.size()); }
  /// The number of cards that each level needs.
  std::vector<int> GetFettersInvokeNum() const;
  /// "2/3/4", with the current level in green.
  std::string GetLvlDesc() const;
  /// The number of cards that the next level needs; 0 at the highest.
  int NextNumber() const;
  /// Orders bonds by what they are worth to the hand.
  bool IsBetterThan(const FetterItemBase& other) const;
};
using FetterList = std::vector<FetterItemBase>;  // in the order in which they were looked for

/// Finds the bonds that cards form, whoever holds them. It changes nothing itself; anything that depends on its
/// surroundings is a callback.
struct BondRules {
  std::vector<const Cfg::HeroBondCfg*> Rows;  // in the order in which to look for them
  std::function<int(Cfg::HeroBondType)> AwakenLevel;
  /// Runs the skill of a bond that affects other bonds. Returns how many cards fewer the pairs after it need.
  std::function<int(const FetterItemBase&)> BeforeFetter;

  FetterList Calculate(std::span<const HeroPrepare> cards) const;

  /// The rows of the tables, highest priority first.
  static std::vector<const Cfg::HeroBondCfg*> RowsByPriority();
};

/// Whether these are at least three cards of one suit that follow each other without a gap.
bool IsStraightFlush(std::span<const HeroPrepare> cards);

/// The bonds that a card belongs to, by its index in the hand.
std::vector<Cfg::HeroBondType> BondsOf(const FetterList& bonds, int index);
const FetterItemBase* FindBond(const FetterList& bonds, Cfg::HeroBondType type);
/// Null for an empty list.
const FetterItemBase* BestBond(const FetterList& bonds);
/// Whether a bond has a higher level than it had before.
bool HasRisen(const FetterList& before, const FetterItemBase& bond);
FetterList RisenBonds(const FetterList& before, const FetterList& after);
/// The bonds that a change of the hand raises, and those that it lowers. A pair that replaces an equal one isn't
/// listed, and neither is the other. Flushes are: each suit has a bond of its own.
std::pair<FetterList, FetterList> CompareBonds(const FetterList& before, const FetterList& after);

}  // namespace Game::Runtime::System::Battle
