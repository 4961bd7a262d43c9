/*
 * Declares the evaluator of unlock conditions. It stores no results, and hands itself to the rules
 * as their access to the game's models and systems.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/features/IUnlockSystem.h"

namespace App::Runtime::Modules {

/// `Rules` says what conditions ask for, and the features' functions how far the player has got.
class UnlockSystem : public Brook::Runtime::AbstractSystem, public IUnlockSystem {
 public:
  bool IsUnlocked(const std::vector<UnlockConditionPtr>& conditions) const override;
  bool IsUnlocked(const UnlockConditionPtr& condition) const override;
  std::string GetUnlockDesc(const std::vector<UnlockConditionPtr>& conditions) const override;
  // Describes the condition whether or not it holds, while the list form first searches for one
  // that doesn't.
  std::string GetUnlockDesc(const UnlockConditionPtr& condition) const override;
  std::string GetJumpViewName(const UnlockConditionPtr& condition) const override;
  // 0 for null, as with the current value.
  int32_t GetTargetValue(const UnlockConditionPtr& condition) const override;
  int32_t GetCurrentValue(const UnlockConditionPtr& condition) const override;
  std::vector<UnlockResult> GetUnlockResults(const std::vector<UnlockConditionPtr>& conditions) const override;
};

}  // namespace App::Runtime::Modules
