#pragma once
#include <map>

#include "engine/core/Task.h"
#include "game/interfaces/heroes/runes/RuneDbModel.h"

namespace Cfg {
enum class AutomaticDivinationType : int32_t;
}

namespace App::Runtime::Modules {

/// Draws runes, wears or breaks them, and upgrades the diviner. Impossible requests are not sent.
class IRuneSystem {
 public:
  virtual ~IRuneSystem() = default;

  // Divination
  virtual bool CanDivination() const = 0;
  virtual Engine::Task<> Divination(bool isAuto) = 0;
  /// Whether automatic divination is running. The client decides this; the server's flag with a similar name is
  /// unrelated.
  virtual bool IsOpeningAutoDivination() const = 0;
  virtual void SetOpenAutoDivinationState(bool state) = 0;
  virtual void SetTimeScale(int32_t scale) = 0;
  virtual void SetAutoDivinationOption(Cfg::AutomaticDivinationType type, int32_t option) = 0;
  /// Toggles an option.
  virtual void SetAutoDivinationOptionStatus(Cfg::AutomaticDivinationType type) = 0;
  virtual void ChangeReserveAttrCondition() = 0;

  // The rune that waits for the player's decision
  virtual void Dress() = 0;
  virtual void Decompose() = 0;
  /// Sets whether a rune is broken at once when another one replaces it.
  virtual void ChangeDecomposeState(bool state) = 0;

  // Bonuses of the worn runes
  virtual int64_t GetAllDressedRuneAttrValue(Cfg::Role::AttrType type) const = 0;
  virtual std::map<Cfg::Role::AttrType, double> GetAllRuneAttrValue() const = 0;
  /// The value of one rune; 0 for null.
  virtual int64_t GetRuneAttrValue(const RuneDbModel* rune, Cfg::Role::AttrType type) const = 0;

  // The diviner
  virtual bool CanUpgrade() const = 0;
  virtual void DivinerUpgradeStart() = 0;
  virtual bool CanSpeedUpUpgrade() const = 0;
  virtual void ReduceDivinerUpgradeLevelTime(int64_t items) = 0;
  virtual void PopRuneLevelUpGift() = 0;
  /// Asks the server for changes that are due by the clock: a new rune day, or the end of an upgrade.
  virtual void RefreshTime() = 0;
};

}  // namespace App::Runtime::Modules
