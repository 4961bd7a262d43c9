#pragma once
#include <cstdint>
#include <vector>

#include "engine/base/Vector.h"

namespace App::Runtime::Modules {

class IDefensiveWallSkinSystem {
 public:
  virtual ~IDefensiveWallSkinSystem() = default;
  /// Upgrades a skin from `star` to the next one; from 0, this activates the skin.
  virtual void StarLevelUpSkin(int32_t skinId, int32_t star) = 0;
  virtual void WearRealSkin(int32_t skinId) = 0;
  /// Whether there is a next star, and the player can pay for it.
  virtual bool CanSkinUpgrade(int32_t skinId) const = 0;
  virtual bool CanUseSkin(int32_t skinId) const = 0;
};

/// Upgrades the wall and changes its look. An impossible request is only logged: the screens check first.
class IDefensiveWallSystem : public IDefensiveWallSkinSystem {
 public:
  virtual bool CanUpgrade() const = 0;
  virtual void UpgradeLevel() = 0;
  /// Puts on the look of a level that the wall has reached.
  virtual void WearSkin(int32_t currentSkinLevel) = 0;

  // The wall in battles
  virtual int32_t GetHp() const = 0;
  /// The number of hits that it takes without damage.
  virtual int32_t GetResistNum() const = 0;
  /// The positions of the towers, relative to the wall.
  virtual std::vector<Engine::Vector2> GetTowerPos() const = 0;
};

}  // namespace App::Runtime::Modules
