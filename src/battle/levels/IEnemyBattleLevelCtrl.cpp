/*
 * Holds the default rules that the modes build on: which boss belongs to a wave, when the next
 * wave may come, which events follow a death, a win or a defeat, and how strong enemies are. The
 * answers combine the wave list, the current wave row and the chapter data, so these have to be
 * set before they are asked for. Boss lookups go through the virtual `GetBossId`, so a mode that
 * overrides it also changes what `NextBoss` finds.
 */
#include "battle/levels/IEnemyBattleLevelCtrl.h"

#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/levels/EnemyBattleProcessCtrl.h"
#include "config/Tables.h"
#include "config/units/Heroes.h"
#include "engine/base/Numbers.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/core/GameArchitecture.h"
#include "game/core/text/Text.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::AllAttrsCtrl;
using App::Runtime::GameArchitecture;
using Brook::Runtime::TypeEventSystem;
using Cfg::Role::AttrType;

int IEnemyBattleLevelCtrl::GetBossId(int wave) {
  auto row = std::ranges::find(waves_, wave, &Cfg::EnemyWaveCfg::Wave);
  if (row == waves_.end() || !(*row)->IsBossLvl) return -1;
  // The position in the boss list is the number of boss waves before this one. With bosses in
  // waves 5, 10 and 15, wave 10 has one before it and takes `bosses[1]`. A list that is too short
  // gives −1.
  auto before = std::ranges::count_if(waves_, [&](auto* other) { return other->IsBossLvl && other->Wave < wave; });
  const auto& bosses = chapterData_ ? chapterData_->BossList : std::vector<int32_t>();
  return static_cast<size_t>(before) < bosses.size() ? bosses[before] : -1;
}

bool IEnemyBattleLevelCtrl::IsSpawnNextWaveEnemy(float spendTime) {
  return waveCfg_ && spendTime > waveCfg_->NextInterval;
}

// The boss of the final wave brings no joker, as the battle has no further wave to use it in.
void IEnemyBattleLevelCtrl::OnBossDie(int wave, int maxWave) {
  if (wave != maxWave) GameArchitecture::Interface().SendEvent(GetJokerEvent{});
}

void IEnemyBattleLevelCtrl::OnPassLevel(int wave) { TypeEventSystem::Global().Send(PassLevel{wave}); }
void IEnemyBattleLevelCtrl::OnFailLevel(int wave) { TypeEventSystem::Global().Send(FailLevel{wave}); }

int IEnemyBattleLevelCtrl::CurWave() const { return process_.CurWave(); }

std::string IEnemyBattleLevelCtrl::GetBattleTitle() {
  return App::Runtime::Text("第{0}/{1}波", CurWave(), process_.GetMaxWaveCount());
}

// Returns what is left after this use. At zero nothing changes and no event is sent.
int IEnemyBattleLevelCtrl::UseLastSelectHeroTimes() {
  if (lastSelectHeroTimes_ < 1) return lastSelectHeroTimes_;
  --lastSelectHeroTimes_;
  GameArchitecture::Interface().SendEvent(LastSelectHeroTimesEvent{lastSelectHeroTimes_});
  return lastSelectHeroTimes_;
}

const Cfg::EnemyCfg* IEnemyBattleLevelCtrl::NextBoss() {
  const auto& battle = Battle::Current();
  // A living boss takes precedence over later waves. He is compared with the boss of his own wave,
  // not of the current one, since he may outlive the wave he came with.
  for (const auto& [id, role] : battle.Roles)  // also one who is hidden, and will come back
    if (const auto* row = role && role->IsAlive() ? role->GetEnemyCfg() : nullptr)
      if (row->ID == GetBossId(role->Wave())) return row;
  for (const auto* wave : waves_)
    if (int id = wave->Wave > CurWave() ? GetBossId(wave->Wave) : -1; id > 0)
      return battle.Tables->Enemy.GetOrDefault(id);
  return nullptr;
}

int64_t IEnemyBattleLevelCtrl::MoreDamageTo(const Cfg::EnemyCfg& boss, const Cfg::HeroCfg& hero) {
  int64_t more = 0;
  // Both matches add up: entries of 2000 for the hero's rank and 1000 for his suit give 3000.
  for (const auto& attr : boss.AddAttrList)
    if (attr.Type == BattleCfg::JobAttr(hero.Job) || attr.Type == BattleCfg::SuitAttr(hero.Attr)) more += attr.Value;
  return more;
}

void IEnemyBattleLevelCtrl::UseEndlessTrialSelectionCount() {
  if (endlessTrialSelectionCount_ > 0) --endlessTrialSelectionCount_;
}

int IEnemyBattleLevelCtrl::GetHeroEnhance(const Cfg::HeroCfg& hero) const {
  const auto& attrs = Battle::Current().HeroSide.EmenyAttrCtrl;
  int count = 0;
  for (AttrType type : {BattleCfg::JobAttr(hero.Job), BattleCfg::SuitAttr(hero.Attr)}) {
    int64_t value = attrs.GetFinalAttrValue(type);
    // One negative value decides the result, even if the other is positive.
    if (value < 0) return -1;
    count += value > 0;
  }
  return count;
}

void IEnemyBattleLevelCtrl::SetEnemyAllAttrs(const Cfg::EnemyCfg& cfg, AllAttrsCtrl& attrs) {
  SetAttrs(cfg, attrs, cfg.MainComp == "BattleBoss");
}
void IEnemyBattleLevelCtrl::SetBossAllAttrs(const Cfg::EnemyCfg& cfg, AllAttrsCtrl& attrs) {
  SetAttrs(cfg, attrs, true);
}

void IEnemyBattleLevelCtrl::SetAttrs(const Cfg::EnemyCfg& cfg, AllAttrsCtrl& attrs, bool waveRaisesHP) const {
  // Both rows are needed for the factors below; without them the attributes stay as they were.
  if (!chapterData_ || !waveCfg_) return;
  auto set = [&](AttrType type, float value) { attrs.SetValue(type, Engine::Saturate<int64_t>(value)); };
  // Only bosses get the HP bonus of the wave; attack and speed rise for ordinary enemies too. With
  // a base of 1000, 0.5 from the wave and 0.2 from the chapter, a boss has 1000 × 1.5 × 1.2 = 1800
  // HP, another enemy 1200.
  float hp = waveRaisesHP ? 1 + waveCfg_->AddHPPer : 1;
  set(AttrType::HP, hp * static_cast<float>(cfg.BaseHP) * (1 + chapterData_->AddHPPer));
  set(AttrType::Attack,
      (1 + waveCfg_->AddAttackPer) * static_cast<float>(cfg.BaseAttack) * (1 + chapterData_->AddAttackPer));
  set(AttrType::MoveSpeed, (1 + waveCfg_->AddMovePer) * static_cast<float>(cfg.MoveSpeed));
  // Additions come after the base values. What applies to the whole enemy side is stored under its
  // own name, "AllEnemy", apart from the enemy's own list.
  attrs.AddValueByList(cfg.AddAttrList, "cfg");
  for (const auto& attr : Battle::Current().HeroSide.EmenyAttrCtrl.AllAttrs())
    if (attr.Value()) attrs.SetValue(attr.Cfg().Key, attr.Value(), "AllEnemy");
}

}  // namespace Game::Runtime::System::Battle
