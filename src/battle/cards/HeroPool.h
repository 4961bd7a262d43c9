#pragma once
#include "battle/cards/HeroPrepareTeamList.h"
#include "game/core/random/BattleSampleRandom.h"

namespace Game::Runtime::System::Battle {

/// The heroes that a battle can offer, and how likely each of them is.
class HeroPool {
 public:
  using Offer = std::vector<const Cfg::HeroCfg*>;

  /// Starts a battle with the heroes of the player. Those of better quality are rarer.
  void Init();
  /// Makes the heroes of a suit more likely by this share, for the whole battle. Those whom the battle holds back
  /// become rarer each time.
  void Favour(Cfg::HeroAttrType suit, float share);
  void AddWeight(Cfg::HeroAttrType suit, int weight);

  /// Three heroes to choose from; a full hand is only offered its own.
  Offer Draw(const HeroPrepareTeamList& hand) const;
  /// Three heroes of one suit that the hand lacks; empty when there are fewer.
  Offer DrawOfSuit(const HeroPrepareTeamList& hand, Cfg::HeroAttrType suit) const;

  /// Whether an offer would be of use: a hero in the hand can gain a star, or a place is free for a new one.
  bool CanHelp(const HeroPrepareTeamList& hand) const;
  /// Whether there are more heroes than an offer shows. Few are left when a full hand has nearly all its stars.
  static bool HasOthers(const HeroPrepareTeamList& hand);

 private:
  using Candidates = std::vector<App::Runtime::BattleWeightObject<int>>;

  static Candidates InHand(const HeroPrepareTeamList& hand);
  Candidates InPool(const HeroPrepareTeamList& hand) const;

  std::vector<std::pair<int, int>> heroes_;  // with their weights
};

}  // namespace Game::Runtime::System::Battle
