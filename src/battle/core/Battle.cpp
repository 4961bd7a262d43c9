/*
 * Implements the shared state of a battle, the timers bound to it, and the enemy data of a level.
 * The loop owns the one `Battle`, which drives its clock on each update and pauses or resumes the
 * registered timers along with it. `Clear` ends a battle by changing the serial and dropping what
 * belonged to it, so that the same object can serve the next one.
 */
#include "battle/core/Battle.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "game/core/popups/ViewUtility.h"

namespace Game::Runtime::System::Battle {

Battle& Battle::Current() { return Engine::Loop::Current().Service<Battle>(); }

Battle::Battle() {
  // Static, so that the pointer stays valid for as long as the battle uses it.
  static IBattleEffects nothing;
  Effects = &nothing;
  OpenScreen = [](std::string name, std::shared_ptr<App::Runtime::View::UIViewParam> param) {
    return App::Runtime::View::ViewUtility::OpenView(std::move(name), std::move(param));
  };
  frame_ = Engine::Loop::Current().updates.Add([this] { Clock.Frame(Engine::GetClock().deltaTime); });
  Clock.PausedChanged.Add([](bool paused) { paused ? PauseAllRegisteredTimers() : ResumeAllRegisteredTimers(); });
}

BattleRole* Battle::FindRole(int id) const {
  auto entry = Roles.find(id);
  return entry == Roles.end() ? nullptr : entry->second.Get();
}

void Battle::Clear() {
  // Changes first, so that whatever runs during the steps below already finds its `SameBattle`
  // outdated.
  ++Serial;
  IsBattle = false;
  // Has to precede `Clock.Close()`, which lifts any pause and thereby resumes all timers that are
  // still registered.
  CancelAllRegisteredTimers();
  Clock.Close();
  UntilLeft.clear();
  Roles.clear();
  Wall = Commander = {};
  HeroSide.Reset();
  HeroResistBuffCategoryList.clear();
  Entry = {};
}

void HeroGlobalAttrCtrl::Reset() {
  EmenyAttrCtrl.Reset();
  MonkBallCount = 1;
  CurseExtraImpactID = -1;
  MissileAddHurtPer = 1;
  LaserDamageAddHZ = 0;
  GhostDisappearEvent.Clear();
}

// --- Timers

Engine::Timer BattleTimer(float seconds, std::function<void()> done, Engine::TimerOptions options) {
  auto& timers = Battle::Current().Timers;
  // Finished timers are removed whenever a new one starts; otherwise the list would grow
  // throughout the battle.
  std::erase_if(timers, [](const auto& timer) { return timer.IsDone(); });
  return timers.emplace_back(Engine::StartTimer(seconds, std::move(done), std::move(options)));
}

void CancelAllRegisteredTimers() {
  // The list is emptied before the first timer is cancelled, so the loop walks over its own copy
  // and changes to `Timers` can't disturb it.
  for (auto& timer : std::exchange(Battle::Current().Timers, {})) timer.Cancel();
}
void PauseAllRegisteredTimers() {
  for (auto& timer : Battle::Current().Timers) timer.Pause();
}
void ResumeAllRegisteredTimers() {
  for (auto& timer : Battle::Current().Timers) timer.Resume();
}

// --- Enemies of a level

EnemyChapterData::EnemyChapterData(const Cfg::EnemyChapterCfg& row)
    : EnemyInfo(row.EnemyInfo),
      EliteInfo(row.EliteInfo),
      BossList(row.BossList),
      ChapterCfgID(row.ChapterID),
      ChapterMap(row.ChapterMap),
      NewEnemyCfgList(row.NewEnemyList_Ref),
      AddHPPer(row.AddHPPer),
      AddAttackPer(row.AddAttackPer) {}

EnemyChapterData::EnemyChapterData(const Cfg::EnemyChapterCfg& row, float addAttackPer, float addHPPer)
    : EnemyChapterData(row) {
  AddAttackPer = addAttackPer;
  AddHPPer = addHPPer;
}

// Builds a level from an opponent's line-up: place 0 is the ordinary enemy, 1 and 2 are the
// elites, 3 is the boss. Further entries are ignored. The map and the new enemies still come from
// `row`, but the strength comes from another chapter.
EnemyChapterData::EnemyChapterData(const Cfg::EnemyChapterCfg& row, const std::vector<int32_t>& lineUp,
                                   int opponentHighestChapter)
    : EnemyChapterData(row) {
  auto tables = Kestrel::App::Config::ConfigManager::Tables();
  // An opponent whose highest chapter is 12 gets the bonuses of row 112.
  const auto* strength = tables->EnemyChapter.GetOrDefault(opponentHighestChapter + 100);
  if (lineUp.size() < 4) throw Engine::ArgumentError("The opponent's line-up is not complete.");
  if (!strength) throw Engine::ArgumentError("No chapter is as strong as the opponent's highest one.");
  auto enemy = [&](size_t place) {
    // All get the same weight, so neither elite is preferred to the other.
    return Cfg::EnemyRandom{.Id = lineUp[place], .Id_Ref = tables->Enemy.GetOrDefault(lineUp[place]), .Weight = 10};
  };
  EnemyInfo = {enemy(0)};
  EliteInfo = {enemy(1), enemy(2)};
  BossList = {lineUp[3]};
  AddHPPer = strength->AddHPPer;
  AddAttackPer = strength->AddAttackPer;
}

}  // namespace Game::Runtime::System::Battle
