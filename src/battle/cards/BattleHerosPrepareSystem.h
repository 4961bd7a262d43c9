#pragma once
#include <deque>
#include <map>
#include <variant>

#include "battle/cards/Bonds.h"
#include "battle/core/BattleEvents.h"
#include "battle/core/EnterBattleEvent.h"
#include "battle/core/Neighbours.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/random/BattleSampleRandom.h"

namespace Game::Runtime::System::Battle {

/// The cards of a battle: the hand with its bonds, the offers of heroes, and the queue of choices. One choice is open
/// at a time, and the battle stands still meanwhile. None opens over a boss who is still falling.
class BattleHerosPrepareSystem : public Brook::Runtime::AbstractSystem, public IBonds {
 public:
  // --- The steps of a battle
  void Enter();
  void Leave();

  HeroPrepareTeamList& Hand() { return hand_; }
  const HeroPrepareTeamList& Hand() const { return hand_; }
  /// Tells who a card is. A battle in test mode doesn't, and runs `closeAction` at once.
  void ShowHeroTips(int index, std::function<void()> closeAction = {}) const;

  // --- Offers
  /// Three heroes to choose from.
  std::vector<const Cfg::HeroCfg*> RefreshHeros(bool isButtonRefresh, bool isAd);
  /// Three of one suit that the hand lacks, for the tutorial; empty when there are fewer.
  std::vector<const Cfg::HeroCfg*> GetGuideRefreshHero(Cfg::HeroAttrType suit);
  /// An offer would be of use: somebody can rise, or a place is free for somebody.
  bool CanAnybodyRise() const;
  AddPrepareHeroResult AddHeroInList(int heroId) { return hand_.AddHero(heroId); }
  /// After the player has taken a card. True: that was the last one, the heroes stand on the wall and fight on.
  Engine::Task<bool> AfterAddHeroToTeam();
  void FinishShowRefreshHeros();
  /// Back to the battle with the hand as it is now.
  Engine::Task<> ChangeHerosReturnToBattle(std::string pauseReason);

  // --- Bonds
  const FetterList& GetCurFettersMap() const { return bonds_; }
  /// The highest level first.
  FetterList GetCurFettersList() const;
  FetterList GetActiveFetters() const;
  std::vector<ActiveBond> GetCurActivedFettersList() override;
  void SetSubJobFetterReqNum(int cards) override { fewerForRanks_ = cards; }
  void ChangeFetterSkill(Cfg::HeroBondType type, const std::vector<int32_t>& skills) override;
  /// Bonds that would rise if the hand had that card too; empty when it can't take it.
  FetterList AddHeroCalculateFetters(int heroId);
  /// Runs what works once, and answers the skills that last.
  std::vector<int32_t> GetAllFetterPASkill();
  /// The battle has taken over the hand: from now on bonds rise compared with these.
  void RememberBonds();
  const std::map<Cfg::HeroBondType, int32_t>& RecordBondMaxCountMap() const { return mostMembers_; }

  // --- What jokers do to cards. Where there is no card, nothing happens and the answer is false.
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
  using Candidates = std::vector<App::Runtime::BattleWeightObject<int>>;
  using Choice = std::variant<RecruitHeroesEvent, GetJokerEvent>;

  void AddPetHeroes();
  void AddWeight(Cfg::HeroAttrType suit, float factor);
  float RankWeight(int heroId) const;
  Candidates HandCandidates() const;
  Candidates PoolCandidates() const;

  void AddEvent(Choice choice);
  void DealEvent();
  void Deal(const RecruitHeroesEvent& event);
  void Deal(const GetJokerEvent& event);
  /// Ends the open choice, tells who asked for it, and goes on to the next.
  std::function<void(int)> Finish(std::function<void(int)> finishAction);

  BondRules Rules();
  void OnHandChange();
  /// Once no other choice waits, which would cover it. Ends when it is seen.
  Engine::Task<> ShowNewActiveFettersEffect();

  HeroPrepareTeamList hand_;
  FetterList bonds_, lastActive_, lastShown_;
  std::map<Cfg::HeroBondType, int32_t> mostMembers_;
  std::vector<Cfg::HeroBondType> announced_;
  int fewerForRanks_ = 0;

  std::vector<std::pair<int, int>> pool_;  // hero and weight
  std::vector<const Cfg::HeroCfg*> offer_;
  std::deque<Choice> choices_;
  bool isDealing_ = false, hasRisen_ = false;  // bonds that are still to be announced
  int falling_ = 0;                            // bosses
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace Game::Runtime::System::Battle
