/*
 * Looks for screens to act on with a timer and plays the steps that the tables list for them. Run
 * and Stop work on one Player per loop. Its Check goes through the states from the highest
 * priority down, and Play runs the chosen state's list as a task, with Take finding the step
 * function for a row or unfolding sequences and repetitions. Leave ends that task when another
 * state takes over, the list is finished or the test is stopped.
 */
#include "app/autotest/AutoTest.h"

#include <algorithm>

#include "config/ConfigManager.h"
#include "config/ItemType.h"
#include "config/Services.h"
#include "config/Tables.h"
#include "engine/base/Random.h"
#include "engine/core/Scenes.h"
#include "engine/core/Timer.h"
#include "engine/ui/Events.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/effects/ButtonEffects.h"
#include "game/core/items/IItemSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"

namespace Game::Runtime::AutoTest {
namespace {

using Cfg::Auto::ExpressionDefine;
using Cfg::Auto::GameRunStateDefine;
using Engine::PointerEvents;
using Engine::SceneObject;

/// Runs one step on a screen that still exists. Returns whether to continue with the list.
using Step = Engine::Task<bool> (*)(SceneObject& screen, const ExpressionDefine& row);

std::string Text(const ExpressionDefine& row) { return row.StrPara.empty() ? "" : row.StrPara[0]; }
/// A row without a number has that of the last row of its kind.
int32_t Number(const ExpressionDefine& row) {
  // Kept as a service of the loop, with one number per TypeName. After a DelayExpression of 500, a
  // later one without a number waits 500 ms too; with no earlier row the number is 0, as the map
  // creates it.
  struct Last : std::map<std::string, int32_t> {};
  int32_t& number = Engine::Loop::Current().Service<Last>()[row.TypeName];
  return row.IntPara.empty() ? number : number = row.IntPara[0];
}

void ClickOneOf(const std::vector<SceneObject*>& candidates) {
  if (!candidates.empty())
    PointerEvents::Click(*candidates[Engine::Random::Shared().Range(0, static_cast<int>(candidates.size()))]);
}

Engine::Task<bool> Wait(SceneObject&, const ExpressionDefine& row) {
  co_await Engine::RealDelay(Number(row) / 1000.0);
  co_return true;
}
Engine::Task<bool> Click(SceneObject& screen, const ExpressionDefine& row) {
  // Tests whether the screen is active, not the target. A path that finds nothing is no error: the
  // list goes on.
  if (SceneObject* target = screen.Find(Text(row)); target && screen.IsActive()) PointerEvents::Click(*target);
  return Engine::Done(true);
}
Engine::Task<bool> ClickPanel(SceneObject& screen, const ExpressionDefine&) {
  if (screen.IsActive()) PointerEvents::Click(screen);
  return Engine::Done(true);
}
Engine::Task<bool> ClickAny(SceneObject& screen, const ExpressionDefine& row) {
  std::vector<SceneObject*> candidates;
  for (const auto& path : row.StrPara)
    if (SceneObject* target = screen.Find(path); target && target->IsActive()) candidates.push_back(target);
  ClickOneOf(candidates);
  return Engine::Done(true);
}
Engine::Task<bool> ClickAnyChild(SceneObject& screen, const ExpressionDefine& row) {
  std::vector<SceneObject*> candidates;
  if (SceneObject* container = screen.Find(Text(row)))
    std::ranges::copy_if(container->Children(), std::back_inserter(candidates), &SceneObject::IsActive);
  ClickOneOf(candidates);
  return Engine::Done(true);
}
Engine::Task<bool> ClickAnyButton(SceneObject& screen, const ExpressionDefine& row) {
  std::vector<SceneObject*> candidates;
  if (SceneObject* container = screen.Find(Text(row)))
    for (auto* effect : container->GetAllBelow<App::Runtime::ButtonEffect>()) candidates.push_back(&effect->Object());
  ClickOneOf(candidates);
  return Engine::Done(true);
}
Engine::Task<bool> GoOnByChance(SceneObject&, const ExpressionDefine& row) {
  // With 100 the list goes on for certain, with a negative number it stops. False ends the current
  // pass of the list, not the task of a looping state.
  return Engine::Done(Number(row) >= Engine::Random::Shared().Range(0, 100));
}
Engine::Task<bool> GiveEnergy(SceneObject&, const ExpressionDefine&) {
  auto& game = App::Runtime::GameArchitecture::Interface();
  if (const auto* energy = game.GetSystem<App::Runtime::Modules::IItemSystem>()->GetItem(Cfg::ItemType::Strength))
    game.GetUtility<App::Runtime::ApiEndPoint>()->GMApi->GMAddItem(energy->Id(), 20, true);
  return Engine::Done(true);
}

// The keys must equal the TypeName of the rows; Take handles the names for repetition and sequence
// itself. A row directly in a state's list whose name is in neither place ends the play of that
// state.
const std::map<std::string, Step, std::less<>> steps{{"DelayExpression", Wait},
                                                     {"ClickUIItemExpression", Click},
                                                     {"RandomClickUIItemExpression", ClickAny},
                                                     {"RandomClickUIChildItemExpression", ClickAnyChild},
                                                     {"RandomClickUICompChildItemExpression", ClickAnyButton},
                                                     {"RandomDoNextExpression", GoOnByChance},
                                                     {"ClickUIPanelExpression", ClickPanel},
                                                     {"GivePowerExpression", GiveEnergy}};

class Player {
 public:
  ~Player() { Leave(); }

  void Start() {
    // Cancelling first keeps a second call from leaving two timers running. Steps in progress go
    // on.
    timer_.Cancel();
    timer_ = Engine::StartTimer(1, [this] { Check(); }, {.mode = Engine::TimeMode::Real, .loop = true});
  }
  void Stop() {
    timer_.Cancel();
    Leave();
  }

 private:
  static SceneObject* ScreenOf(const GameRunStateDefine& state) {
    SceneObject* screen = Engine::Scenes::Current().FindObject(state.BindUIName);
    auto* canvas = screen ? screen->Get<Engine::Canvas>() : nullptr;
    return canvas && canvas->IsEnabled() ? screen : nullptr;
  }

  void TakeTables() {
    // Held as long as the player exists, because states_ and current_ point to rows inside. Check
    // calls this until it succeeds and not again after that.
    tables_ = Kestrel::App::Config::ConfigManager::Tables();
    if (!tables_) return;  // the game is still starting
    for (const auto& row : tables_->GameRunState.DataList())
      if (row.TypeName == "NormalGameRunState" || row.TypeName == "RandomBranchRunState") states_.push_back(&row);
    // Pointers to rows are in the order of the table, which decides between equal priorities.
    std::ranges::sort(states_, {}, [](const auto* state) { return std::pair(-state->Priority, state); });
  }

  void Check() {
    if (!tables_) TakeTables();
    for (const GameRunStateDefine* state : states_) {
      SceneObject* screen = ScreenOf(*state);
      if (!screen) continue;
      if (current_ && play_.IsDone()) return Leave();  // the next check selects again
      // Only a higher priority interrupts: while a state of priority 3 plays, a visible screen of
      // 5 takes over, but another of 3 or 1 has to wait.
      if (current_ && current_->Priority >= state->Priority) continue;
      Leave();
      current_ = state;
      play_ = Play(*state, *screen);
      return;
    }
  }
  void Leave() {
    play_.End();
    play_ = {};
    current_ = nullptr;
  }

  Engine::Task<> Play(const GameRunStateDefine& state, Engine::Ref<SceneObject> screen) {
    // Drawn once per Play, so a looping state repeats the same branch until it is left.
    bool second = state.TypeName == "RandomBranchRunState" && Engine::Random::Shared().Range(0, 100) <= 50;
    const auto& list = second ? state.SecondExpressionIDs : state.ExpressionIDs;
    do {
      for (int32_t id : list) {
        if (!screen) co_return;
        auto goesOn = co_await Take(id, screen, 0);
        if (!goesOn) co_return;
        // Ends this pass only; if the state loops, the list starts again from its first step in
        // the next frame.
        if (!*goesOn) break;
      }
      co_await Engine::NextFrame();  // in case no step has waited
    } while (state.IsLoop);
  }

  /// Returns whether to continue with the list; none if the tables or this program lack the step.
  Engine::Task<std::optional<bool>> Take(int32_t id, Engine::Ref<SceneObject> screen, int depth) {
    constexpr int deepest = 8;  // guards against rows that refer to each other in a circle
    const ExpressionDefine* row = tables_->Expression.GetOrDefault(id);
    if (!row || !screen || depth > deepest) co_return std::nullopt;
    // Either a sequence of steps, or a number followed by the step to repeat that often.
    bool repeats = row->TypeName == "RepetitionExpression";
    if (repeats || row->TypeName == "SequenceExpression") {
      std::vector<int32_t> inner = row->IntPara;
      // A row with the numbers 3 and 42 becomes 42, 42, 42. A negative count gives an empty list.
      if (repeats) inner = std::vector<int32_t>(std::max(Number(*row), 0), inner.size() > 1 ? inner[1] : 0);
      // The results are dropped: a missing step or a failed chance in here stops neither this
      // sequence nor the list around it.
      for (int32_t next : inner) co_await Take(next, screen, depth + 1);
      co_return true;
    }
    auto step = steps.find(row->TypeName);
    if (step == steps.end()) co_return std::nullopt;
    // The screen was tested above and nothing has been awaited since. The step gets a plain
    // reference, so a step that waits must not rely on the screen afterwards.
    co_return co_await step->second(*screen, *row);
  }

  std::shared_ptr<const Cfg::Tables> tables_;
  std::vector<const GameRunStateDefine*> states_;  // highest priority first
  const GameRunStateDefine* current_ = nullptr;
  Engine::Task<> play_;
  Engine::Timer timer_;
};

Player& State() { return Engine::Loop::Current().Service<Player>(); }

}  // namespace

void AutoTestUtil::Run() { State().Start(); }
void AutoTestUtil::Stop() { State().Stop(); }

}  // namespace Game::Runtime::AutoTest
