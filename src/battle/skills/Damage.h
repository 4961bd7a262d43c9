#pragma once
#include <optional>

#include "battle/core/BattleEvents.h"
#include "battle/core/BattleRole.h"

namespace Cfg {
struct CameraSharkCfg;
}

/// What a hit is worth, and what follows from it.
namespace Game::Runtime::System::Battle::BattleHelper {

/// What a hit brings along, and what is seen of it.
struct HitSettings {
  std::string EffectName;  // empty: the common one
  bool IsFollow = false, IsSingleton = false;
  const Cfg::CameraSharkCfg* Shark = nullptr;
  const std::vector<int32_t>* AttImpacts = nullptr;
  bool IsTriHitEvent = true;  // skills may answer to it
};

/// The one way by which anybody is hurt: impacts, damage, effects, death. None when there was nobody to hurt any more.
std::optional<DealDamageData> DealDamage(BattleRole& target, BattleSceneObject& attacker, const SkillSheet& sheet,
                                         int64_t damage, const HitSettings& settings);

/// The hit that is being dealt, for skills that look for its attacker; null between hits.
const DealDamageData* CurrentHit();

PopupTextType GetPopupTextType(int64_t damage, bool isEnemy, bool isCrit);
/// Adds HP and shows how much.
void Heal(BattleRole& role, int64_t amount);

/// In percent, with fractions: below 1 never.
bool GetRandomResult(float percent);

}  // namespace Game::Runtime::System::Battle::BattleHelper
