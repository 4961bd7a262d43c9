#pragma once
#include <array>
#include <functional>
#include <vector>

#include "battle/core/BattleCfg.h"
#include "battle/core/BattleDataProviders.h"
#include "config/units/Heroes.h"

namespace Game::Runtime::System::Battle {

/// A place in the hand, with or without a card.
struct HeroPrepare {
  int Index = 0;                      // in the hand
  int ShowIndex = 0;                  // on the wall, from the left
  const Cfg::HeroCfg* Cfg = nullptr;  // null: no card
  int Star = 0, MaxStar = 0;
  float Since = 0;             // when a hero took the place, in seconds of the battle
  bool IsFitAllAttr = false;   // counts as every suit
  bool IsJokerEffect = false;  // a joker has changed it, which is still to be shown
  std::vector<Cfg::HeroBondType> FetterList;

  int ID() const { return Cfg ? Cfg->Id : -1; }
  bool IsFitAttr(Cfg::HeroAttrType suit) const { return Cfg && (Cfg->Attr == suit || IsFitAllAttr); }
  bool IsFullStar() const { return Cfg && Star >= MaxStar; }
  int GetSellePrice() const { return Cfg ? Cfg->Cost * Star : 0; }
  void AddStar(int add, bool isJokerEffect);
};

enum class AddPrepareHeroResult { SUCCESS, FULLSTAR, MAXTEAMLIMIT };

/// The hand: six places, filled from the middle of the wall outwards. Another copy of a card adds a star to it.
class HeroPrepareTeamList {
 public:
  using Places = std::array<HeroPrepare, BattleCfg::s_MaxHeroCount>;

  /// Resets the hand for a new battle: to an empty one, or to the one that an earlier battle left.
  void Init(const std::vector<HeroPrepareSaveData>& saved);
  /// Called after every change. Clear it in copies that only try something out.
  std::function<void()> OnChange;

  const Places& HeroList() const { return places_; }
  Places& HeroList() { return places_; }
  std::vector<const HeroPrepare*> Cards() const;
  int GetCount() const;  // places before the first empty one
  bool IsFull() const { return GetCount() == BattleCfg::s_MaxHeroCount; }
  bool IsAllFullStar() const;
  bool IsHeroIdFullStar(int heroId) const;

  /// The card to which this hero would add a star: of several, the one with the most. Null if he would take a place.
  const HeroPrepare* RisingCard(int heroId) const;
  AddPrepareHeroResult AddHero(int heroId);
  // These return false when there is no card.
  bool UpgradeHero(int index, int starAdd, bool isJokerEffect);
  bool ChangeHero(int index, const Cfg::HeroCfg* hero, bool isJokerEffect);
  bool SetHeroIsFitAllAttr(int index);
  void ClearJokerEffects();

 private:
  HeroPrepare* Card(int index);
  void Changed() const {
    if (OnChange) OnChange();
  }

  Places places_;
};

/// The hero whose card has this suit and rank.
const Cfg::HeroCfg* GetHeroCfg(Cfg::HeroAttrType suit, Cfg::HeroJobType rank);
/// What a hero casts with this many stars, or null.
const Cfg::BattleSkillCfg* MainSkillOf(const Cfg::HeroCfg& hero, int star);

}  // namespace Game::Runtime::System::Battle
