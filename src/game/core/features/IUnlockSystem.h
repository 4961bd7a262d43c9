#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Unowned.h"

namespace Cfg {
struct UnlockCondition;
}

namespace App::Runtime::Modules {

using UnlockConditionPtr = std::shared_ptr<const Cfg::UnlockCondition>;

/// For a condition that is itself a field of a row. The row has to outlive the pointer.
inline UnlockConditionPtr ToConditionPtr(const Cfg::UnlockCondition& condition) { return Engine::Unowned(condition); }

struct UnlockResult {
  UnlockConditionPtr Condition;
  bool IsUnlocked = false;
  std::string UnlockDesc;
};

/// Evaluates the unlock conditions of the tables. Nothing is cached: each answer is current.
class IUnlockSystem {
 public:
  virtual ~IUnlockSystem() = default;

  /// Whether all of them hold; true for an empty list.
  virtual bool IsUnlocked(const std::vector<UnlockConditionPtr>& conditions) const = 0;
  virtual bool IsUnlocked(const UnlockConditionPtr& condition) const = 0;
  /// What the player is still missing: the text of the first condition that doesn't hold.
  virtual std::string GetUnlockDesc(const std::vector<UnlockConditionPtr>& conditions) const = 0;
  virtual std::string GetUnlockDesc(const UnlockConditionPtr& condition) const = 0;
  /// The screen where the player can work towards the condition, or "".
  virtual std::string GetJumpViewName(const UnlockConditionPtr& condition) const = 0;
  // For a display such as "3/10".
  virtual int32_t GetTargetValue(const UnlockConditionPtr& condition) const = 0;
  virtual int32_t GetCurrentValue(const UnlockConditionPtr& condition) const = 0;
  virtual std::vector<UnlockResult> GetUnlockResults(const std::vector<UnlockConditionPtr>& conditions) const = 0;
};

}  // namespace App::Runtime::Modules
