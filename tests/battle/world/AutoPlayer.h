/*
 * Plays battles without a display by turning opened screens into callbacks. The constructor sets
 * up templates, assets, tables and game members, then replaces `OpenScreen`, so that each opened
 * screen queues its reply in `waiting_`. The next `Step` runs that queue before the loop moves on,
 * and `Answer` picks the reply by the screen's name. Tests call `Enter`, then `Fight` or `Step`,
 * then `Leave`, and read `results`, `opened` and `isOut`. Derived players change the choices
 * through `ChooseCard` and `ChooseJoker`.
 */
#pragma once
#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/CardEvents.h"
#include "battle/cards/IJokerSettingModel.h"
#include "battle/cards/IJokerSystem.h"
#include "battle/cards/JokerSystem.h"
#include "battle/core/Battle.h"
#include "battle/levels/LevelScreens.h"
#include "battle/looks/BattleEffects.h"
#include "battle/roles/AllEnemyCtrl.h"
#include "battle/roles/RoleComponents.h"
#include "battle/world/BattleSystem.h"
#include "battle/world/TestProviders.h"
#include "config/ConfigManager.h"
#include "config/Content.h"
#include "config/battle/Jokers.h"
#include "engine/content/Content.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/GameEvents.h"

namespace Game::Runtime::System::Battle {

/// Stands in for the jokers that a player has banned.
class PlainJokerSettings final : public Brook::Runtime::AbstractModel, public IJokerSettingModel {
 public:
  // Calls back at once, because there is nothing to load.
  void InitJokerData(std::function<void()> callback) override { callback(); }
  int TempPreNum() const override { return 0; }
  void SetTempPreNum(int) override {}
  const std::vector<int32_t>& GetBanJokerData(int) const override { return banned; }
  void ChangeJokerStatus(int, int, bool) override {}
  std::string GetJokerSettingRule() const override { return {}; }

  std::vector<int32_t> banned;
};

/// Plays whole battles without screens. Answers whatever the battle would open, like a player who always takes the card
/// that brings the most bonds.
class AutoPlayer {
 public:
  // The callbacks registered here capture `this`, so a player must stay where it was built and
  // must not be copied or moved.
  AutoPlayer() {
    auto& templates = Engine::Templates::Current();
    Engine::AddSceneElements(templates);
    Engine::AddCanvasElements(templates);
    Engine::AddSkeletonElements(templates);
    Engine::AddPhysicsComponents(templates);
    AddBattleComponents(templates);
    AddRoleComponents(templates.components);
    auto& assets = Engine::Assets::Current();
    Engine::AddContentKinds(assets);
    assets.Open({.folder = "build/content"});
    // Static, so the tables are packed once per process, however many players the tests create.
    static const auto tables = Cfg::PackTables(std::filesystem::path("assets"));
    Kestrel::App::Config::ConfigManager::Load(tables);
    BattleCfg::SetLayers();

    App::Runtime::GameArchitecture::Members = [](App::Runtime::GameArchitecture& game) {
      game.RegisterModel<IJokerSettingModel>(std::make_shared<PlainJokerSettings>());
      game.RegisterSystem<BattleHerosPrepareSystem>(std::make_shared<BattleHerosPrepareSystem>());
      game.RegisterSystem<IJokerSystem>(std::make_shared<JokerSystem>());
      game.RegisterSystem<BattleSystem>(std::make_shared<BattleSystem>());
    };
    // Sent after the tables are loaded and the systems registered, so that its handlers can use
    // both.
    Game().SendEvent<App::Runtime::Modules::GameConfigLoadedEvent>();
    battle.IsTestMode = true;
    battle.OpenScreen = [this](const std::string& name, std::shared_ptr<App::Runtime::View::UIViewParam> param) {
      // The name is recorded at once, even if no answer ever follows. `same` is captured at
      // opening but tested when the answer is due; if it no longer holds, the screen stays
      // unanswered.
      opened.push_back(name);
      // Real screens answer later, not while they are opened.
      waiting_.push_back([this, name, param = std::move(param), same = SameBattle()] {
        if (same) Answer(name, *param);
      });
      return Engine::Done();
    };
    handlers_.Add(Game().RegisterEvent<LevelResultEvent>([this](const auto& result) { results.push_back(result); }));
  }
  // `Members` is static and would otherwise carry this player's setup into later tests.
  virtual ~AutoPlayer() { App::Runtime::GameArchitecture::Members = nullptr; }

  static App::Runtime::GameArchitecture& Game() { return App::Runtime::GameArchitecture::Interface(); }
  static BattleSystem& System() { return *Game().GetSystem<BattleSystem>(); }

  /// Steps one frame, after answering whatever was opened.
  void Step() {
    // The queue is emptied before its callbacks run. What an answer opens lands in the fresh
    // `waiting_` and is answered one step later, and the vector being walked can't grow underneath
    // the loop.
    for (auto& answer : std::exchange(waiting_, {})) answer();
    loop.Step();
    ++frames;
  }
  /// Starts a battle, and steps until it is running and the first card has been offered.
  void Enter(EnterBattleEvent event) {
    // Overwrites a `LeaveAction` that the caller has set, since `isOut` depends on this one.
    event.LeaveAction = [this]() -> Engine::Task<> {
      isOut = true;
      co_return;
    };
    isOut = false;
    Game().SendEvent(event);
    // Gives up silently after 2000 steps. A caller that needs a running battle has to check
    // `battle.IsBattle`.
    for (int i = 0; i < 2000 && !battle.IsBattle; ++i) Step();
  }
  /// Fights to the end, or for a number of battle seconds. Returns false if the battle isn't over.
  bool Fight(float seconds = 1200) {
    while (battle.IsBattle && battle.Clock.BattleTime() < seconds) Step();
    // `seconds` is a reading of the battle clock and not a span from now: after `Fight(20)`,
    // another `Fight(20)` takes no step, while `Fight(40)` goes on to 40.
    return !battle.IsBattle;
  }
  // Only waits. The exit must already be under way, through a `LeaveBattleEvent` or the answered
  // result screen. The last ten steps let work finish that goes on after `LeaveAction`.
  void Leave() {
    for (int i = 0; i < 2000 && !isOut; ++i) Step();
    for (int i = 0; i < 10; ++i) Step();
  }

  // Declared first, so that it exists before the other members and is destroyed after them.
  Engine::Loop loop;
  Battle& battle = Battle::Current();
  std::vector<std::string> opened;
  // Isn't cleared by `Enter`, so it counts up over all battles of one player.
  std::vector<LevelResultEvent> results;
  // With `leavesByItself` set to false, the result screen gets no answer and the test decides how
  // to go on.
  bool isOut = false, leavesByItself = true;
  int frames = 0;

 protected:
  /// Which of the offered cards to take. Null if none is offered.
  virtual const Cfg::HeroCfg* ChooseCard(const std::vector<const Cfg::HeroCfg*>& offer) {
    auto bonds = [](const auto* hero) { return Cards().AddHeroCalculateFetters(hero->Id).size(); };
    // The first card wins a tie, which keeps the choice repeatable: with 2, 3 and 3 bonds the
    // second card is taken.
    auto best = std::ranges::max_element(offer, {}, bonds);
    return best == offer.end() ? nullptr : *best;
  }
  /// Which joker to take, and for which place in the hand.
  virtual std::pair<int, int> ChooseJoker(const std::vector<const Cfg::JokerCfg*>& offer) {
    // The order of the offer outranks that of the hand. A first joker that is useful only in the
    // last place beats a second one that is useful in the first.
    for (const auto* joker : offer)
      for (const auto& place : Cards().Hand().HeroList())
        if (Game().GetSystem<IJokerSystem>()->IsUseful(*joker, place.Index)) return {joker->ID, place.Index};
    // An ID of 0 tells `TakeJoker` that no joker was taken.
    return {};
  }
  static BattleHerosPrepareSystem& Cards() { return *Game().GetSystem<BattleHerosPrepareSystem>(); }

 private:
  // Throws `std::bad_cast` if a screen comes with another kind of parameter, so a mismatch can't
  // go unnoticed.
  template <class Record>
  static const Record& As(const App::Runtime::View::UIViewParam& param) {
    return dynamic_cast<const App::Runtime::View::ParamOf<Record>&>(param);
  }

  // A screen without a branch here gets no reply, though its name is still in `opened`.
  void Answer(const std::string& name, const App::Runtime::View::UIViewParam& param) {
    if (name == "BattleLoadView") {
      // Waits for the end of loading and then one more turn through `waiting_`. `close` is a copy
      // because `param` may be gone by then.
      handlers_.Add(Game().RegisterEvent<BattleLoadFinish>([this, close = As<BattleLoadViewParam>(param).closeAction] {
        if (!battle.IsBattle) waiting_.push_back(close);
      }));
    } else if (name == "BattleRecruitView") {
      Recruit(As<BattleRecruitParam>(param)).Forget();
    } else if (name == "BattleJokerView") {
      TakeJoker(As<BattleJokerParam>(param)).Forget();
    } else if (name == "BattleFetterView") {
      const auto& fetter = As<BattleFetterViewParam>(param);
      if (fetter.CloseAction) fetter.CloseAction(fetter.FetterItemBaseList);
    } else if (name == "CommonSkeletonView") {
      if (const auto& done = As<CommonSkeletonViewParam>(param).onCompleteAction) done();
    } else if (name == "NewEnemyView") {
      if (const auto& close = As<NewEnemyViewParam>(param).onClose) close();
    } else if (name == "EliteIntroView") {
      if (const auto& close = As<EliteIntroViewParam>(param).onClose) close();
    } else if (name == "BattleNewJokerView") {
      if (const auto& close = As<BattleNewJokerViewParam>(param).closeAction) close();
    } else if (name == "NewBattleResultView") {
      if (leavesByItself) As<NewBattleResultViewParam>(param).closeAction();
    }
  }

  // Takes its parameter by value because the coroutine outlives the call from `Answer`.
  // `OnSelectAction` runs for each card, `FinishAction` once with the last: taking 4 and then 9
  // reports 4, 9 and finally 9. If no card was ever taken, it reports 0.
  Engine::Task<> Recruit(BattleRecruitParam param) {
    auto& cards = Cards();
    int taken = 0;
    for (bool isLast = false; !isLast;) {
      const auto* best = ChooseCard(cards.RefreshHeros(false, false));
      cards.FinishShowRefreshHeros();
      if (best) {
        cards.AddHeroInList(best->Id);
        taken = best->Id;
        if (param.OnSelectAction) param.OnSelectAction(taken);
      }
      isLast = co_await cards.AfterAddHeroToTeam();
    }
    if (param.FinishAction) param.FinishAction(taken);
  }

  // Without a useful joker the effect is skipped, but `JokerEnd` is still awaited and
  // `FinishAction` gets 0, so the battle doesn't wait forever.
  Engine::Task<> TakeJoker(BattleJokerParam param) {
    auto& jokers = *Game().GetSystem<IJokerSystem>();
    auto [taken, place] = ChooseJoker(param.jokerCfgList);
    if (taken) jokers.RunJokerEffect(taken, place);
    co_await jokers.JokerEnd();
    if (param.FinishAction) param.FinishAction(taken);
  }

  std::vector<std::function<void()>> waiting_;
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace Game::Runtime::System::Battle
