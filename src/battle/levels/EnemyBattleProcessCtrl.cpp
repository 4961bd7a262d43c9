/*
 * Drives a level from loading to its end and leaves the rules of the mode to `level_`. `InitData`
 * must come first, since it creates the level and gets its waves. After the start, each update
 * asks whether the next wave is due, runs the spawner and tests whether the chapter is over, while
 * death events feed the kill counts and the level. `curWave_`, the number of waves started, ties
 * these together: at 0 the next update starts the first wave.
 */
#include "battle/levels/EnemyBattleProcessCtrl.h"

#include "battle/core/BattleEvents.h"
#include "battle/levels/LevelScreens.h"
#include "config/ClientConstants.h"
#include "engine/base/Lists.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "framework/base/runtime/ObjectPoolManager.h"
#include "framework/services/audio/AudioManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/looks/IAudioModel.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::GameArchitecture;
using Brook::Runtime::TypeEventSystem;

void EnemyBattleProcessCtrl::InitData(Battle& battle) {
  level_ = CreateLevelCtrl(battle.Entry.LevelType, *this);
  // The battle only borrows this pointer, so `OnLeave` clears it before destroying the level.
  battle.Level = level_.get();
  level_->InitData();
  SetEnemyChapterData(battle.Entry.EnemyChapterData);
  // A battle cannot begin without waves, whereas `SetEnemyChapterData` alone just logs the error.
  if (waves_.empty()) throw Engine::InvalidOperationError("The level has no waves.");
}

void EnemyBattleProcessCtrl::AddLoadRes(Battle& battle) {
  battle.Resources->AddPreLoadResKey(std::string(BattleCfg::s_BossComeSkeleton), PreResType::SkeletonData,
                                     "EnemyBattleProcessCtrl");
  battle.Enemies->AddLoadRes(*battle.Entry.EnemyChapterData);
}

void EnemyBattleProcessCtrl::PreCreate(const Battle& battle) {
  // Enemies that share a template or a death effect add up under one name.
  std::map<std::string, int> counts;  // by name of the template
  // Splits `count` by weight, rounding down: weights of 3 and 1 turn 100 into 75 and 25. A total
  // weight of 0 creates nothing and avoids a division by zero.
  auto share = [&](const std::vector<Cfg::EnemyRandom>& enemies, int count) {
    int total = 0;
    for (const auto& entry : enemies) total += entry.Weight;
    for (const auto& entry : enemies)
      if (entry.Id_Ref && total > 0)
        for (const auto& name : {entry.Id_Ref->Res, entry.Id_Ref->DeadEff})
          counts[name] += count * entry.Weight / total;
  };
  int more = battle.GetPreCreateMultiData().Monster;
  share(battle.Entry.EnemyChapterData->EnemyInfo, 100 * more);
  // Whole-number arithmetic from left to right: a factor of 1 gives 33 elites, a factor of 2 gives
  // 66 * 2 = 132.
  share(battle.Entry.EnemyChapterData->EliteInfo, 100 * more / 3 * more);
  for (const auto& [name, count] : counts)
    if (auto* original = count > 0 && !name.empty() ? battle.Resources->GetObjectFromCached(name) : nullptr)
      Kestrel::ObjectPool::ObjectPoolManager::Instance().WarmPool(*original, count);
}

void EnemyBattleProcessCtrl::OnEnter(Battle& battle) {
  // These values are static and outlive a battle, so each one sets them anew.
  BattleCfg::s_HeroMoveSpeed = BattleCfg::s_NormalHeroMoveSpeed;
  BattleCfg::s_CurEnemyLayerMask = BattleCfg::s_EnemyLayerMask;
  PreCreate(battle);
  // Comes before the level's own step, so that the level already has its first wave's row.
  StartNewChapter();
  level_->OnEnter();
}

void EnemyBattleProcessCtrl::OnStart(Battle& battle) {
  // Starting again without this would handle each death twice.
  handlers_.UnregisterAll();
  hasFallen_ = false;
  auto& global = TypeEventSystem::Global();
  global.Register<EnemyDieEvent>([this](const EnemyDieEvent& e) { OnEnemyDie(*e.Enemy); })
      .AddToUnregisterList(handlers_);
  global
      .Register<BossDieEvent>([this](const BossDieEvent& e) {
        // The level hears of the boss first, because `OnEnemyDie` may pass the chapter and so move
        // on to other enemies.
        level_->OnBossDie(e.Wave, GetMaxWaveCount());
        OnEnemyDie(*e.Boss);
      })
      .AddToUnregisterList(handlers_);
  global.Register<WallDieEvent>([this] { level_->OnFailLevel(curWave_); }).AddToUnregisterList(handlers_);
  battle.Clock.Join(*this);
  level_->OnStart();
}

void EnemyBattleProcessCtrl::OnEnd(Battle& battle) {
  // The level itself lives on until `OnLeave`, so it can still be asked for its results.
  handlers_.UnregisterAll();
  battle.Clock.Leave(*this);
  spawner_.Stop();
  level_->OnEnd();
}

void EnemyBattleProcessCtrl::OnLeave(Battle& battle) {
  battle.Level = nullptr;
  level_.reset();
  waves_.clear();
  waveCfg_ = nullptr;
}

NewBattleViewParam EnemyBattleProcessCtrl::GetViewParam() const {
  return {.wordEntryList = Battle::Current().Entry.ChapterWordEntryCfgList,
          .isShowLvlInfo = level_->IsShowLvlInfo(),
          .isShowTreasure = level_->IsShowTreasure(),
          .isShowTime = level_->IsShowTime(),
          .isShowChapterEnemy = level_->IsShowChapterEnemy()};
}

const std::string& EnemyBattleProcessCtrl::GetBGMapName() const {
  return Battle::Current().Entry.EnemyChapterData->ChapterMap;
}

// --- Waves

void EnemyBattleProcessCtrl::SetEnemyChapterData(std::shared_ptr<const EnemyChapterData> data) {
  Battle::Current().Entry.EnemyChapterData = data;
  // The level needs the new data before it is asked for the waves. The counters still belong to
  // the old chapter until `StartNewChapter` resets them.
  level_->SetEnemyChapterData(data);
  waves_ = level_->GetEnemyWaveCfgList(data->ChapterCfgID);
  if (waves_.empty()) Engine::Log::Error("The level has no waves.");
}

void EnemyBattleProcessCtrl::StartNewChapter() {
  curWave_ = 0;
  killCount_ = 0;
  kills_.clear();
  idle_ = 0;
  passed_ = false;
  waveCfg_ = waves_.empty() ? nullptr : waves_.front();
  level_->SetEnemyWaveCfg(waveCfg_);
  SendWave();
}

void EnemyBattleProcessCtrl::UpdateSelf(float seconds) {
  PlayEnemyDieFX();
  // The first wave starts without asking the level. Later ones wait until the spawner has
  // finished, and only that waiting time counts as idle.
  if (curWave_ == 0) SpawnWaveEnemy();
  if (!spawner_.IsSpawningEnemy() && curWave_ < GetMaxWaveCount()) {
    idle_ += seconds;
    if (level_->IsSpawnNextWaveEnemy(idle_)) SpawnWaveEnemy();
  }
  spawner_.OnUpdate(seconds);
  TestPass();
}

void EnemyBattleProcessCtrl::SpawnWaveEnemy() {
  idle_ = 0;
  if (curWave_ >= GetMaxWaveCount()) return;
  // The index is the number of waves started before this one, so wave 1 is at index 0. After the
  // increment, the level and the screen get numbers that begin at 1.
  waveCfg_ = waves_[curWave_];
  level_->SetEnemyWaveCfg(waveCfg_);
  ++curWave_;
  SendWave();
  spawner_.SpawnWaveEnemy({.Count = waveCfg_->EnemyCount,
                           .Interval = waveCfg_->Interval,
                           .BossId = level_->GetBossId(curWave_),
                           .Wave = waveCfg_->Wave});
}

void EnemyBattleProcessCtrl::SendWave() const {
  GameArchitecture::Interface().SendEvent(WaveChange{curWave_, GetMaxWaveCount()});
}

bool EnemyBattleProcessCtrl::IsKillCurWaveEnemy() const {
  return waveCfg_ && Engine::At(kills_, curWave_) >= waveCfg_->EnemyCount;
}

/// Not every death is heard: the more enemies there are, the fewer.
void EnemyBattleProcessCtrl::PlayEnemyDieFX() {
  // Several deaths between two updates share one roll for the sound.
  if (!std::exchange(hasFallen_, false)) return;
  auto& battle = Battle::Current();
  auto enemies = std::max<size_t>(battle.Enemies->GetRoleList().size(), 20);
  // Up to 20 enemies give 300 / 20 = 15, and 100 enemies give 3, before the fixed ratio is added.
  // The roll must be below the sum, so a sum of 15 plays in 14 of 100 cases.
  int chance = static_cast<int>(300.0f / static_cast<float>(enemies)) + BattleCfg::s_PlayEnemyDieFXRatio;
  auto audio = GameArchitecture::Interface().GetModel<App::Runtime::Modules::IAudioModel>();
  if (audio && Engine::Random::Shared().RangeInclusive(1, 100) < chance)
    battle.Effects->PlaySFX(audio->GetCfg().BATTLEsiwang);
}

void EnemyBattleProcessCtrl::OnEnemyDie(BattleRole& enemy) {
  hasFallen_ = true;
  // Called enemies count neither as kills nor towards their wave, but `TestPass` still waits until
  // they are gone.
  if (!enemy.IsCall()) {
    ++killCount_;
    ++kills_[enemy.Wave()];
  }
  level_->OnEnemyDie(enemy);
  TestPass();
}

void EnemyBattleProcessCtrl::TestPass() {
  if (passed_ || curWave_ < GetMaxWaveCount() || spawner_.IsSpawningEnemy()) return;
  if (Battle::Current().Enemies->IsHasEnemy()) return;
  // Set before the call, because the level may go on to a new chapter, whose start clears the
  // flag. Setting it afterwards could keep that chapter from ever being passed.
  passed_ = true;
  level_->OnPassLevel(curWave_);
}

void EnemyBattleProcessCtrl::ShowBossComeView(std::function<void()> completeAction) {
  auto& battle = Battle::Current();
  battle.Open("CommonSkeletonView", CommonSkeletonViewParam{.resKey = std::string(BattleCfg::s_BossComeSkeleton),
                                                            .animName = "Battle_013",
                                                            .onCompleteAction = std::move(completeAction)});
  // Not as a sound of the battle, which is paused to introduce a new boss: the warning would come too late.
  if (auto audio = GameArchitecture::Interface().GetModel<App::Runtime::Modules::IAudioModel>())
    Kestrel::Core::Audio::AudioManager::Instance().PlayOneShot(audio->GetCfg().UIshoulingyujing).Forget();
}

}  // namespace Game::Runtime::System::Battle
