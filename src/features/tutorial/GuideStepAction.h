#pragma once
#include <deque>

#include "battle/cards/CardEvents.h"
#include "framework/base/architecture/IUnregister.h"

namespace App::Runtime {

/// What steps name in `EnterAction` and `LeaveAction`. Most of them script the first battles: they hold and resume the
/// battle, and put cards of their choice into its offers, in place of those that were drawn. Actions with data of their
/// own find it in the table `GuideStepAction` under their name.
class GuideStepAction {
 public:
  /// Before any screen hears of the offers.
  void Listen();
  void StopListening() { listeners_.UnregisterAll(); }

  /// False when there is no action of that name. Throws when its data is missing.
  bool Run(const std::string& name);

 private:
  using Name = const std::string&;
  struct Entry;
  static const Entry entries[];

  // The two ways to put heroes into an offer. Each stands as often as it was switched on.
  using Rewrite = void (GuideStepAction::*)(const Game::Runtime::System::Battle::ChangeRecruitHeroEvent&);
  void OfferAll(const Game::Runtime::System::Battle::ChangeRecruitHeroEvent& event);
  void OfferNextThree(const Game::Runtime::System::Battle::ChangeRecruitHeroEvent& event);
  void On(Rewrite rewrite) { rewrites_.push_back(rewrite); }
  void Off(Rewrite rewrite);
  void OfferJokers(const Game::Runtime::System::Battle::ChangeJokerCardEvent& event);

  void StartChapter(Name key);
  void StartSecondChapter(Name key);
  void SetHeroIdList(Name key);
  void SetJokerIdList(Name key);
  void RegisterRecruitHeroAttr(Name key);
  void RestartRecruitHeroAttr(Name key);
  void UnregisterRecruitHero(Name) { Off(&GuideStepAction::OfferAll); }
  void UnregisterRecruitHeroAttr(Name) { Off(&GuideStepAction::OfferNextThree); }
  void UnregisterAll(Name key);
  void ShowRecuitHeroView(Name);
  void ShowRecuitHeroViewAndResume(Name key);
  void BattlePause(Name);
  void BattleResume(Name);
  void TurnOnWaitViewClose(Name);
  void ShowHeroStarEffect(Name key);
  void OpenGuideViewMask(Name);
  void CloseGuideViewMask(Name);
  void FeatureGuideFinish(Name);

  std::deque<int32_t> heroIds_, jokerIds_;  // to be offered, in this order
  std::vector<Rewrite> rewrites_;
  bool offersJokers_ = false;
  Brook::Runtime::UnregisterList listeners_;
};

}  // namespace App::Runtime
