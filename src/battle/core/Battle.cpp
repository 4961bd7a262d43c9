#include "battle/core/Battle.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "game/core/popups/ViewUtility.h"

namespace Game::Runtime::System::Battle {

Battle& Battle::Current() { return Engine::Loop::Current().Service<Battle>(); }

Battle::Battle() {
  static IBattleEffects nothing;
  Effects = &nothing;
  OpenScreen = [](std::string name, std::shared_ptr<App::Runtime::View::UIViewParam> param) {
    return App::Runtime::View::ViewUtility::OpenView(std::move(name), std::move(param));
  };
  frame_ = Engine::Loop::Current().updates.Add([this] { Clock.Frame(Engine::GetClock().deltaTime); });
}

BattleRole* Battle::FindRole(int id) const {
  auto entry = Roles.find(id);
  return entry == Roles.end() ? nullptr : entry->second.Get();
}

void Battle::Clear() {
  ++Serial;
  IsBattle = false;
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

Engine::Timer BattleTimer(float seconds, std::function<void()> done, Engine::TimerOptions options) {
  options.mode = Engine::TimeMode::Game;
  auto still = [same = SameBattle(), timers = Battle::Current().TimerSerial] {
    return same && Battle::Current().TimerSerial == timers;
  };
  if (options.tick)
    options.tick = [still, tick = std::move(options.tick)](float elapsed) {
      if (still()) tick(elapsed);
    };
  return Engine::StartTimer(
      seconds,
      [still, done = std::move(done)] {
        if (still() && done) done();
      },
      std::move(options));
}

// --- Who comes in a level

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

EnemyChapterData::EnemyChapterData(const Cfg::EnemyChapterCfg& row, const std::vector<int32_t>& lineUp,
                                   int opponentHighestChapter)
    : EnemyChapterData(row) {
  auto tables = Kestrel::App::Config::ConfigManager::Tables();
  const auto* strength = tables->EnemyChapter.GetOrDefault(opponentHighestChapter + 100);
  if (lineUp.size() < 4) throw Engine::ArgumentError("The opponent's line-up is not complete.");
  if (!strength) throw Engine::ArgumentError("No chapter is as strong as the opponent's highest one.");
  auto enemy = [&](size_t place) {
    return Cfg::EnemyRandom{.Id = lineUp[place], .Id_Ref = tables->Enemy.GetOrDefault(lineUp[place]), .Weight = 10};
  };
  EnemyInfo = {enemy(0)};
  EliteInfo = {enemy(1), enemy(2)};
  BossList = {lineUp[3]};
  AddHPPer = strength->AddHPPer;
  AddAttackPer = strength->AddAttackPer;
}

void CancelAllRegisteredTimers() { ++Battle::Current().TimerSerial; }

}  // namespace Game::Runtime::System::Battle
