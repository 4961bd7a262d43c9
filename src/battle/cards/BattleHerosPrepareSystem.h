#pragma once
#include <map>

#include "battle/cards/Bonds.h"
#include "battle/cards/ChoiceQueue.h"
#include "battle/cards/HeroPool.h"
#include "battle/core/BattleEvents.h"
#include "battle/core/EnterBattleEvent.h"
#include "battle/core/Neighbours.h"
#include "framework/base/architecture/Architecture.h"

namespace Game::Runtime::System::Battle {

/// The cards of a battle: the hand with its bonds, and the offers of heroes and jokers. The battle is paused while the
/// player chooses.
class BattleHerosPrepareSystem : public Brook::Runtime::AbstractSystem, public IBonds {
 public:
  // --- The steps of a battle
  void Enter();
  void Leave();

  HeroPrepareTeamList& Hand() { return hand_; }
  const HeroPrepareTeamList& Hand() const { return hand_; }
  /// Opens the tips on a hero. In test mode there are none, and `closeAction` runs at once.
  void ShowHeroTips(int index, std::function<void()> closeAction = {}) const;

  // --- Offers
  /// Three heroes to choose from.
  HeroPool::Offer RefreshHeros(bool isButtonRefresh, bool isAd);
  /// Three heroes of one suit that the hand lacks, for the tutorial; empty when there are fewer.
  HeroPool::Offer GetGuideRefreshHero(Cfg::HeroAttrType suit) const { return pool_.DrawOfSuit(hand_, suit); }
  // See `HeroPool`.
  bool HasOtherHeroes() const { return HeroPool::HasOthers(hand_); }
  bool CanAnybodyRise() const { return pool_.CanHelp(hand_); }
  AddPrepareHeroResult AddHeroInList(int heroId) { return hand_.AddHero(heroId); }
  /// Call after the player has taken a card. Returns true after the last pick, once the battle goes on.
  Engine::Task<bool> AfterAddHeroToTeam();
  void FinishShowRefreshHeros();
  /// Returns to the battle with the current hand.
  Engine::Task<> ChangeHerosReturnToBattle(std::string pauseReason);

  // --- Bonds
  const FetterList& GetCurFettersMap() const { return bonds_; }
  /// Sorted by level, highest first.
  FetterList GetCurFettersList() const;
  FetterList GetActiveFetters() const;
  std::vector<ActiveBond> GetCurActivedFettersList() override;
  void SetSubJobFetterReqNum(int cards) override { fewerForRanks_ = cards; }
  void ChangeFetterSkill(Cfg::HeroBondType type, const std::vector<int32_t>& skills) override;
  /// The bonds that this hero would raise if he joined the hand; empty when it can't take him.
  FetterList AddHeroCalculateFetters(int heroId);
  /// From then on, they are compared with the present bonds.
  void UpdateLastActiveFetterItemMap() { lastActive_ = bonds_; }
  /// The unfinished bond that this hero would join, if any: the one that then lacks the fewest cards.
  std::optional<FetterItemBase> NextBond(int heroId);
  /// The bonds that the hand would have after a change. The change and its chances are undone.
  FetterList BondsAfter(const std::function<void()>& change);
  /// Runs the bonds that work once, and returns the skills of those that last.
  std::vector<int32_t> GetAllFetterPASkill();
  /// Call when the battle has taken over the hand: later changes are compared with its present bonds.
  void RememberBonds();
  const std::map<Cfg::HeroBondType, int32_t>& RecordBondMaxCountMap() const { return mostMembers_; }

  // --- What jokers do to cards. Each returns false when there is no card.
  bool ChangeHeroSuit(int index, Cfg::HeroAttrType suit);
  bool ChangeHeroJob(int index, Cfg::HeroJobType rank);
  bool ChangeHeroCardType(int index, int jobAdd);
  void ChangeAllHeroSuit(Cfg::HeroAttrType suit);
  bool RandomSuitUpgrade(Cfg::HeroAttrType suit);
  bool AllFitSuitUpgrade(Cfg::HeroAttrType suit);
  bool HeroUpgrade(int index, int starAdd, bool isJokerEffect) {
    return hand_.UpgradeHero(index, starAdd, isJokerEffect);
  }
  int GetSuitHeroCount(Cfg::HeroAttrType suit) const;
  bool IsHasHeroCard(Cfg::HeroAttrType suit, Cfg::HeroJobType rank) const;

 protected:
  void OnInit() override;

 private:
  void AddPetHeroes();
  void AddEvent(const RecruitHeroesEvent& event);
  void AddEvent(const GetJokerEvent& event);

  BondRules Rules();
  void OnHandChange();
  /// Announces bonds that have risen, and completes when the screen is open. While further choices wait, which would
  /// cover it, this is put off until after the last one.
  Engine::Task<> ShowNewActiveFettersEffect();

  HeroPrepareTeamList hand_;
  FetterList bonds_, lastActive_, lastShown_;
  std::map<Cfg::HeroBondType, int32_t> mostMembers_;
  std::vector<Cfg::HeroBondType> announced_;
  bool hasRisen_ = false;  // some bonds have yet to be announced
  int fewerForRanks_ = 0;

  HeroPool pool_;
  HeroPool::Offer offer_;
  ChoiceQueue choices_;
  Brook::Runtime::UnregisterList battleHandlers_;  // for as long as a battle lasts
};

}  // namespace Game::Runtime::System::Battle
