#pragma once
#include <deque>

#include "battle/cards/CardEvents.h"
#include "framework/base/architecture/IUnregister.h"

namespace App::Runtime {

/// The actions that steps name in `EnterAction` and `LeaveAction`. Most of them script the first battles: they pause
/// and resume the battle, and replace the cards that it offers. Parameters of an action are in the table
/// `GuideStepAction`, under its name.
class GuideStepAction {
 public:
  /// Call this before any screen is created, so that screens get the offers as changed here.
  void Listen();
  void StopListening() { listeners_.UnregisterAll(); }

  /// Returns false if there is no action with that name. Throws if its parameters are missing.
  bool Run(const std::string& name);

 private:
  using Name = const std::string&;
  struct Entry;
  static const Entry entries[];

  // The two ways to replace the heroes on offer. Each may be switched on several times, and then has to be switched off
  // as often.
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
  void ShowHeroToRaise(Name);
  void OpenGuideViewMask(Name);
  void CloseGuideViewMask(Name);
  void FeatureGuideFinish(Name);

  std::deque<int32_t> heroIds_, jokerIds_;  // to be offered, in this order
  std::vector<Rewrite> rewrites_;
  bool offersJokers_ = false;
  Brook::Runtime::UnregisterList listeners_;
};

}  // namespace App::Runtime
