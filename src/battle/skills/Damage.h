#pragma once
#include <optional>

#include "battle/core/BattleCfg.h"
#include "battle/core/BattleEvents.h"
#include "battle/core/BattleRole.h"

namespace Cfg {
struct CameraSharkCfg;
}

/// How much damage a hit does, and what follows from it.
namespace Game::Runtime::System::Battle::BattleHelper {

/// Additional effects of a hit, and its looks.
struct HitSettings {
  std::string EffectName{BattleCfg::s_CommonHitEffNames[0]};  // empty: none
  bool IsFollow = false, IsSingleton = false;
  const Cfg::CameraSharkCfg* Shark = nullptr;
  const std::vector<int32_t>* AttImpacts = nullptr;
  bool IsTriHitEvent = true;  // skills may answer to it
};

/// All damage by attacks goes through here: it runs impacts, subtracts HP, shows effects, and handles death. Returns
/// `nullopt` when there is nobody left to hurt.
std::optional<DealDamageData> DealDamage(BattleRole& target, BattleSceneObject& attacker, const SkillSheet& sheet,
                                         int64_t damage, const HitSettings& settings);

PopupTextType GetPopupTextType(int64_t damage, bool isEnemy, bool isCrit);
/// Adds HP and shows the amount.
void Heal(BattleRole& role, int64_t amount);

/// True with about this probability in percent, which may have fractions. Always false below 1.
bool GetRandomResult(float percent);

}  // namespace Game::Runtime::System::Battle::BattleHelper
