/*
 * Carries out the named actions of guide steps: it pauses battles, changes the cards on offer and
 * sends events to screens. Run finds the member function for a name and passes the name on, as the
 * key to the action's parameters. Actions about offers only fill the id lists and switch rewrites
 * on or off. The listeners from Listen apply them later, when the battle announces an offer. Lists
 * and switches last from one action to the next, so the order of steps matters.
 */
#include "features/tutorial/GuideStepAction.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/IJokerSystem.h"
#include "battle/core/Battle.h"
#include "battle/screens/recruit/BattleRecruitView.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/economy/Guides.h"
#include "config/units/Heroes.h"
#include "engine/base/Lists.h"
#include "features/tutorial/GuideEvents.h"
#include "game/core/popups/ViewUtility.h"
#include "game/interfaces/heroes/HeroViewParams.h"
#include "game/interfaces/heroes/IHeroSystem.h"
#include "game/interfaces/tutorial/FeatureGuideEvents.h"
#include "game/interfaces/tutorial/IGuideTempSystem.h"

namespace App::Runtime {

using namespace Game::Runtime::System::Battle;

struct GuideStepAction::Entry {
  std::string_view Name;
  void (GuideStepAction::*Run)(const std::string& name);
};

// Names that share a function differ by their parameter rows: "SetHeroIdList102" and
// "SetHeroIdList103" fill the same list from different rows. "SetHeroIdList405" is an exception,
// since it also switches OfferNextThree on. The guide system runs "UnregisterAll" and
// "BattleResume" by name and ignores the result of Run, so renaming them here alone would silently
// drop those calls.
const GuideStepAction::Entry GuideStepAction::entries[] = {
    {"StartFirstChapter", &GuideStepAction::StartChapter},
    {"StartChapter4", &GuideStepAction::StartChapter},
    {"ShowRecuitHeroView", &GuideStepAction::ShowRecuitHeroView},
    {"ShowRecuitHeroViewAndResume", &GuideStepAction::ShowRecuitHeroViewAndResume},
    {"EndFirstChapter", &GuideStepAction::UnregisterRecruitHero},
    {"EndChapter4", &GuideStepAction::UnregisterRecruitHero},
    {"BattlePause", &GuideStepAction::BattlePause},
    {"BattleResume", &GuideStepAction::BattleResume},
    {"SetHeroIdList102", &GuideStepAction::SetHeroIdList},
    {"SetHeroIdList103", &GuideStepAction::SetHeroIdList},
    {"SetHeroIdList104", &GuideStepAction::SetHeroIdList},
    {"SetHeroIdList105", &GuideStepAction::SetHeroIdList},
    {"SetHeroIdList402", &GuideStepAction::SetHeroIdList},
    {"SetHeroIdList403", &GuideStepAction::SetHeroIdList},
    {"SetHeroIdList404", &GuideStepAction::SetHeroIdList},
    {"SetHeroIdList405", &GuideStepAction::RestartRecruitHeroAttr},
    {"SetJokerIdList", &GuideStepAction::SetJokerIdList},
    {"SetJokerIdList4", &GuideStepAction::SetJokerIdList},
    {"StartSecondChapter", &GuideStepAction::StartSecondChapter},
    {"StartFetterGuide", &GuideStepAction::UnregisterRecruitHeroAttr},
    {"RegisterRecruitHeroAttr", &GuideStepAction::RegisterRecruitHeroAttr},
    {"UnregisterRecruitHeroAttr", &GuideStepAction::UnregisterRecruitHeroAttr},
    {"UnregisterAll", &GuideStepAction::UnregisterAll},
    {"TurnOnWaitViewClose", &GuideStepAction::TurnOnWaitViewClose},
    {"ShowHeroStarEffect", &GuideStepAction::ShowHeroStarEffect},
    {"ShowHeroToRaise", &GuideStepAction::ShowHeroToRaise},
    {"OpenGuideViewMask", &GuideStepAction::OpenGuideViewMask},
    {"CloseGuideViewMask", &GuideStepAction::CloseGuideViewMask},
    {"FeatureGuideFinish", &GuideStepAction::FeatureGuideFinish},
};

static GameArchitecture& Game() { return GameArchitecture::Interface(); }

static const std::vector<int32_t>& ParamsOf(const std::string& name) { return Rows().GuideStepAction.Get(name).Params; }

// The name is both the search key here and the parameter key inside the action, so it is passed on
// unchanged.
bool GuideStepAction::Run(const std::string& name) {
  auto* entry = std::ranges::find(entries, name, &Entry::Name);
  if (entry == std::end(entries)) return false;
  (this->*entry->Run)(name);
  return true;
}

// --- Offers

void GuideStepAction::Listen() {
  // Loops over a copy, so the loop stays valid if a rewrite leads to On or Off. Rewrites run in
  // the order they were switched on and write to the same offer, so the last one to replace it
  // wins.
  listeners_.Add(Game().RegisterEvent<ChangeRecruitHeroEvent>([this](const ChangeRecruitHeroEvent& event) {
    for (Rewrite rewrite : std::vector(rewrites_)) (this->*rewrite)(event);
  }));
  listeners_.Add(Game().RegisterEvent<ChangeJokerCardEvent>([this](const ChangeJokerCardEvent& event) {
    if (offersJokers_) OfferJokers(event);
  }));
}

// Removes one entry at most, and does nothing if the rewrite is off. The restarting actions rely
// on that.
void GuideStepAction::Off(Rewrite rewrite) {
  auto found = std::ranges::find(rewrites_, rewrite);
  if (found != rewrites_.end()) rewrites_.erase(found);
}

/// Replaces the cards just drawn with the rows of these ids, if any of them exist.
template <class Row, class Ids, class Find>
static void Replace(std::vector<const Row*>& offer, const Ids& ids, Find find) {
  std::vector<const Row*> rows;
  for (int32_t id : ids) {
    if (const Row* row = find(id))
      rows.push_back(row);
    else
      Engine::Log::Error("The guide offers {}, who does not exist", id);
  }
  // The new offer is built aside, so the drawn cards stay if no id is known. With three ids of
  // which one is unknown, the offer has two cards.
  if (!rows.empty()) offer = std::move(rows);
}

static void OfferHeroes(const ChangeRecruitHeroEvent& event, const auto& ids) {
  Replace(*event.CfgList, ids, [](int32_t id) { return Battle::Current().Tables->TbHero.GetOrDefault(id); });
}

// Needs at least three ids, which both callers check first. From 7, 8, 9, 10 it returns 7, 8, 9
// and leaves 10.
static std::vector<int32_t> TakeThree(std::deque<int32_t>& ids) {
  std::vector<int32_t> taken(ids.begin(), ids.begin() + 3);
  ids.erase(ids.begin(), ids.begin() + 3);
  return taken;
}

/// Offers the same heroes each time, until the list changes.
void GuideStepAction::OfferAll(const ChangeRecruitHeroEvent& event) {
  if (!heroIds_.empty()) OfferHeroes(event, heroIds_);
}

/// Offers the next three heroes of the list each time; after that, in the second chapter, heroes for a flush of
/// diamonds.
void GuideStepAction::OfferNextThree(const ChangeRecruitHeroEvent& event) {
  // A refresh by button uses up no ids and goes on to the fallback below. With seven ids, two
  // offers take six; the one left over is too few, so the third offer also reaches the fallback.
  if (!event.IsButtonRefresh && heroIds_.size() >= 3) return OfferHeroes(event, TakeThree(heroIds_));
  if (event.ChapterId != 2) return;
  auto diamonds = Game().GetSystem<BattleHerosPrepareSystem>()->GetGuideRefreshHero(Cfg::HeroAttrType::Diamonds);
  // If the system finds no such heroes, the cards drawn by the battle stay.
  if (!diamonds.empty()) *event.CfgList = std::move(diamonds);
}

void GuideStepAction::OfferJokers(const ChangeJokerCardEvent& event) {
  // With fewer than three ids left, the drawn jokers stay as they are.
  if (jokerIds_.size() < 3) return;
  Replace(*event.CfgList, TakeThree(jokerIds_),
          [](int32_t id) { return Game().GetSystem<IJokerSystem>()->GetCfg(id); });
}

void GuideStepAction::SetHeroIdList(Name key) {
  // Cleared before the lookup, which can throw: then no ids of an earlier step remain on offer.
  heroIds_.clear();
  const auto& ids = ParamsOf(key);
  heroIds_.assign(ids.begin(), ids.end());
}

void GuideStepAction::SetJokerIdList(Name key) {
  jokerIds_.clear();
  const auto& ids = ParamsOf(key);
  jokerIds_.assign(ids.begin(), ids.end());
}

// The list comes first, so a missing parameter row throws before the rewrite is switched on.
void GuideStepAction::RegisterRecruitHeroAttr(Name key) {
  SetHeroIdList(key);
  On(&GuideStepAction::OfferNextThree);
}

void GuideStepAction::RestartRecruitHeroAttr(Name key) {
  // Without this, a second start would leave two entries. One offer would then take ids 1 to 3 and
  // at once replace them with 4 to 6.
  UnregisterRecruitHeroAttr(key);
  RegisterRecruitHeroAttr(key);
}

// The id lists keep their contents, but they have no effect on offers while the rewrites and the
// joker switch are off.
void GuideStepAction::UnregisterAll(Name key) {
  UnregisterRecruitHero(key);
  offersJokers_ = false;
  UnregisterRecruitHeroAttr(key);
}

// --- Battles

void GuideStepAction::StartChapter(Name key) {
  // Comes before the pause, so a missing parameter row throws while the battle still runs.
  SetHeroIdList(key);
  BattlePause(key);
  // Switched off and on again, so that starting a chapter twice adds no second entry.
  UnregisterRecruitHero(key);
  On(&GuideStepAction::OfferAll);
  // Has no visible effect until SetJokerIdList has supplied at least three ids.
  offersJokers_ = true;
}

void GuideStepAction::StartSecondChapter(Name key) {
  RestartRecruitHeroAttr(key);
  BattlePause(key);
}

void GuideStepAction::ShowRecuitHeroView(Name) { Game().SendEvent<RecruitHeroesEvent>(); }
void GuideStepAction::ShowRecuitHeroViewAndResume(Name key) {
  ShowRecuitHeroView(key);
  BattleResume(key);
}
// Pause and resume must name the same reason. The clock may still be paused after the guide
// resumes, which LetBattleGoOn checks.
void GuideStepAction::BattlePause(Name) { Battle::Current().Clock.Pause(TimeScalePause::s_guide); }
void GuideStepAction::BattleResume(Name) { Battle::Current().Clock.Resume(TimeScalePause::s_guide); }

void GuideStepAction::ShowHeroStarEffect(Name key) {
  const auto& params = ParamsOf(key);
  // An empty parameter list means no effect, while a missing row throws in ParamsOf.
  if (!params.empty()) Game().SendEvent(View::ShowHeroStarEffect{params[0]});
}

// --- Heroes

/// Prefers a hero who has just fought, whom the player knows, and otherwise a common one, whom he will soon meet.
void GuideStepAction::ShowHeroToRaise(Name) {
  auto heroes = Game().GetSystem<Modules::IHeroSystem>();
  auto ready = heroes ? heroes->GetAllCanUpgradeHeroes() : std::vector<Modules::HeroDbModel>();
  if (ready.empty()) return;
  auto fought = Game().GetSystem<BattleHerosPrepareSystem>()->Hand().Cards();
  auto known = std::ranges::find_if(
      ready, [&](const auto& hero) { return Engine::Contains(fought, hero.CfgId, &HeroPrepare::ID); });
  // Finds the lowest quality, and the first hero among equals: qualities 3, 1, 1 give the second.
  // The list isn't empty here, so the result can be dereferenced.
  auto common =
      std::ranges::min_element(ready, {}, [](const auto& hero) { return Rows().TbHero.Get(hero.CfgId).Quality; });
  const auto& hero = known == ready.end() ? *common : *known;
  // Not awaited, so the action returns without waiting for the screen.
  View::ViewUtility::OpenView("HeroTipsView", View::HeroTipsViewParam{.HeroId = hero.CfgId}).Forget();
}

// --- The guide itself

void GuideStepAction::TurnOnWaitViewClose(Name) {
  // The next CloseViewEvent resets the flag, and then the step condition "NotWaitViewClose" holds
  // again.
  Game().GetSystem<Modules::IGuideTempSystem>()->TurnOnWaitViewClose();
}
void GuideStepAction::OpenGuideViewMask(Name) { Game().SendEvent(Modules::SwitchViewInteractMaskEvent{true}); }
void GuideStepAction::CloseGuideViewMask(Name) { Game().SendEvent(Modules::SwitchViewInteractMaskEvent{false}); }
void GuideStepAction::FeatureGuideFinish(Name) { Game().SendEvent<Modules::FeatureGuideFinishEvent>(); }

}  // namespace App::Runtime
