#pragma once
#include <cstdint>
#include <vector>

#include "engine/base/Vector.h"

namespace App::Runtime::Modules {

class IDefensiveWallSkinSystem {
 public:
  virtual ~IDefensiveWallSkinSystem() = default;
  /// The next star after this one; 0 activates the skin.
  virtual void StarLevelUpSkin(int32_t skinId, int32_t star) = 0;
  virtual void WearRealSkin(int32_t skinId) = 0;
  /// Whether there is a next star, and the player can pay for it.
  virtual bool CanSkinUpgrade(int32_t skinId) const = 0;
  virtual bool CanUseSkin(int32_t skinId) const = 0;
};

/// Raises the wall and changes its look. What can't be is only logged: the screens ask before.
class IDefensiveWallSystem : public IDefensiveWallSkinSystem {
 public:
  virtual bool CanUpgrade() const = 0;
  virtual void UpgradeLevel() = 0;
  /// The look of a level that the wall has reached.
  virtual void WearSkin(int32_t currentSkinLevel) = 0;

  // What it is worth in battles.
  virtual int32_t GetHp() const = 0;
  /// Hits that it takes without harm.
  virtual int32_t GetResistNum() const = 0;
  /// Where towers stand, from the wall's own position.
  virtual std::vector<Engine::Vector2> GetTowerPos() const = 0;
};

}  // namespace App::Runtime::Modules
