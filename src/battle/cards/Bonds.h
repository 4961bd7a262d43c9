#pragma once
#include <functional>
#include <vector>

#include "battle/cards/HeroPrepareTeamList.h"

namespace Game::Runtime::System::Battle {

/// A bond among cards. Level 0: there are members, but too few.
struct FetterItemBase {
  const Cfg::HeroBondCfg* BondCfg = nullptr;
  Cfg::HeroBondType BondType{};
  int FetterLevel = 0;
  int SkillId = 0;  // of that level; 0 for none
  int BondAwakenLevel = 0;
  int SubJobFetterReqNum = 0;  // so many cards fewer are enough
  bool isUp = false;           // has risen since it was last shown
  std::vector<HeroPrepare> HeroPrepareList;
  std::vector<int> Marked;  // places of the cards that count as the bond's: of straights, those of every run

  int StayNum() const { return static_cast<int>(HeroPrepareList.size()); }
  /// The cards that each level takes.
  std::vector<int> GetFettersInvokeNum() const;
  /// "2/3/4", the reached one in green.
  std::string GetLvlDesc() const;
};
using FetterList = std::vector<FetterItemBase>;  // in the order in which they were looked for

/// Looks for the bonds that cards form, whoever holds them. It changes nothing; what belongs to its surroundings it
/// asks for.
struct BondRules {
  std::vector<const Cfg::HeroBondCfg*> Rows;  // in the order to look for them
  std::function<int(Cfg::HeroBondType)> AwakenLevel;
  /// Runs the skill of a bond that works at once, and answers how many cards fewer the ranks after it take.
  std::function<int(const FetterItemBase&)> BeforeFetter;

  FetterList Calculate(std::span<const HeroPrepare> cards) const;

  /// The rows of the tables, the highest priority first.
  static std::vector<const Cfg::HeroBondCfg*> RowsByPriority();
};

/// The bonds that each card belongs to, by its place.
std::vector<Cfg::HeroBondType> BondsOf(const FetterList& bonds, int index);
const FetterItemBase* FindBond(const FetterList& bonds, Cfg::HeroBondType type);

}  // namespace Game::Runtime::System::Battle
