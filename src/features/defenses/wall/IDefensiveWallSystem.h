#pragma once

namespace Cfg {
struct DefensiveWallCfg;
}

namespace App::Runtime::Modules {

/// The wall that the player's heroes stand on.
class IDefensiveWallSystem {
 public:
  virtual ~IDefensiveWallSystem() = default;
  /// It costs nothing: the highest level that the player has reached.
  virtual const Cfg::DefensiveWallCfg& GetCfg() const = 0;
};

}  // namespace App::Runtime::Modules
