#pragma once
#include <map>

#include "engine/core/Task.h"
#include "features/heroes/runes/RuneDbModel.h"

namespace Cfg {
enum class AutomaticDivinationType : int32_t;
}

namespace App::Runtime::Modules {

/// Draws runes, wears them or takes them apart, and raises the diviner. What can't be asked for is not sent.
class IRuneSystem {
 public:
  virtual ~IRuneSystem() = default;

  // Divination
  virtual bool CanDivination() const = 0;
  virtual Engine::Task<> Divination(bool isAuto) = 0;
  /// Automatic divination is running. This the client decides; the server's flag of a like name is another one.
  virtual bool IsOpeningAutoDivination() const = 0;
  virtual void SetOpenAutoDivinationState(bool state) = 0;
  virtual void SetTimeScale(int32_t scale) = 0;
  virtual void SetAutoDivinationOption(Cfg::AutomaticDivinationType type, int32_t option) = 0;
  /// Switches an option on or off, whichever it isn't.
  virtual void SetAutoDivinationOptionStatus(Cfg::AutomaticDivinationType type) = 0;
  virtual void ChangeReserveAttrCondition() = 0;

  // The rune that waits for a decision
  virtual void Dress() = 0;
  virtual void Decompose() = 0;
  /// Whether a rune that is replaced is taken apart at once.
  virtual void ChangeDecomposeState(bool state) = 0;

  // What the worn runes give
  virtual int64_t GetAllDressedRuneAttrValue(Cfg::Role::AttrType type) const = 0;
  virtual std::map<Cfg::Role::AttrType, double> GetAllRuneAttrValue() const = 0;
  /// Of one rune, or 0 for none.
  virtual int64_t GetRuneAttrValue(const RuneDbModel* rune, Cfg::Role::AttrType type) const = 0;

  // The diviner
  virtual bool CanUpgrade() const = 0;
  virtual void DivinerUpgradeStart() = 0;
  virtual bool CanSpeedUpUpgrade() const = 0;
  virtual void ReduceDivinerUpgradeLevelTime(int64_t items) = 0;
  virtual void PopRuneLevelUpGift() = 0;
  /// Asks the server for what has come by the clock: a new rune day, the end of an upgrade.
  virtual void RefreshTime() = 0;
};

}  // namespace App::Runtime::Modules
