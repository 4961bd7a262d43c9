#pragma once
#include <cstdint>
#include <functional>
#include <string>

#include "battle/core/Handle.h"
#include "engine/base/Vector.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Cfg {
struct CameraSharkCfg;
enum class HeroAttrType : int32_t;
}  // namespace Cfg

/// Events of a battle. Those that carry cards are in `cards/CardEvents.h`.
namespace Game::Runtime::System::Battle {

// --- How it ends
struct PassLevel {
  using Bus = Brook::Runtime::GlobalBus;
  int32_t Wave = 0;
};
struct FailLevel {
  using Bus = Brook::Runtime::GlobalBus;
  int32_t Wave = 0;
};
/// The wall has fallen, the time is up, or the player has given up.
struct WallDieEvent {
  using Bus = Brook::Runtime::GlobalBus;
};

// --- Deaths. `Enemy` is still valid while the event is handled.
struct EnemyDieEvent {
  using Bus = Brook::Runtime::GlobalBus;
  BattleRole* Enemy = nullptr;
};
struct BossDieEvent {
  using Bus = Brook::Runtime::GlobalBus;
  BattleRole* Boss = nullptr;
  int32_t Wave = 0;
};

/// Shakes the camera.
struct CameraSharkEvent {
  using Bus = Brook::Runtime::GlobalBus;
  const Cfg::CameraSharkCfg& Shark;
};

enum class PopupTextType { Common, WallRecover, Critic, Defense, Dodge, WallHit, Immunity, EnemyRecover };
/// Shows a number where a hit or a heal has landed.
struct ScoreEffectEvent {
  using Bus = Brook::Runtime::GlobalBus;
  System::Battle::PopupTextType PopupTextType{};
  Engine::Vector2 Pos;
  int64_t Damage = 0;
};

// --- Loading
struct BattleLoadProcess {
  float Process = 0;  // from 0 to 1
};
struct BattleResLoadFinish {};  // everything named so far is loaded
struct BattleLoadFinish {};

// --- Clock
struct BattleTimeChangeEvent {
  int64_t totalSecond = 0;
};
struct BattleTimeLimitChangeEvent {
  int64_t Second = 0;  // left
};
struct BattleLeftTime {
  float Time = 0;
};
struct TimeScaleChangeEvent {};

// --- Requests and news of the level
struct RecruitHeroesEvent {
  std::function<void(int heroId)> OnSelectAction;
  std::function<void(int heroId)> FinishAction;  // 0 when there was nobody to offer
};
struct GetJokerEvent {
  std::function<void(int jokerId)> FinishAction;  // 0 when none was taken
};
struct WaveChange {
  int32_t CurWave = 0, MaxWave = 0;
};
struct LvlChangeEvent {
  int32_t Lvl = 0;
};
struct KillEnemyCountChangeEvent {
  int32_t Count = 0;
};
/// Progress towards the next recruit, up to 1.
struct KillEnemyProcessEvent {
  float Per = 0;
};
struct UpgradeLvlAccountEvent {};
struct LastSelectHeroTimesEvent {
  int32_t LastSelectTimes = 0;
};
struct ShowCommanderDialogEvent {
  float LastTime = 0;
};

// --- HP that enemies have lost, as negative numbers, for modes that count damage
struct BossDamageEvent {
  int64_t Damage = 0;
};
struct EnemyDamageEvent {
  int64_t Damage = 0;
};
struct EliteEnemyDamageEvent {
  int64_t Damage = 0;
};
struct BossTresureInfoChangeEvent {
  int32_t TresureCount = 0;
  float SliderPer = 0;
  std::string Damage, TotalDamage;
};

// --- Actions of the player
struct UpdateHeroWeightPoolEvent {
  Cfg::HeroAttrType HeroAttrType{};
  int32_t AddWeight = 0;
};
struct CloseRecruitMaskEvent {};
struct UseHeroRefreshCountEvent {
  bool IsAd = false;
};
/// Shows how far a hero reaches, while he is pressed.
struct ShowAttackRangeEvent {
  bool IsShow = false;
  float PosY = 0;
};

/// Progress towards a hero's next cast, up to 1.
struct HeroSkillProgressEvent {
  int32_t HeroId = 0;
  float CurPer = 0;
  bool IsEnemy = false;
};
struct HeroDeploySkilEvent {
  int32_t HeroId = 0;
  bool IsEnemy = false;
};

/// Some skills show their name when they are cast.
struct PlaySkillName {
  std::string ResName, AnimName;
};

}  // namespace Game::Runtime::System::Battle
