/*
 * Evaluates unlock conditions in two halves: the rule found for a condition reads the player's
 * current value, and `Rules` supplies the target and the usual comparison. The list forms build on
 * those for a single condition, so both agree on what holds.
 */
#include "game/core/features/UnlockSystem.h"

#include "config/UnlockConditions.h"
#include "game/core/features/UnlockRules.h"
#include "game/core/text/Text.h"
#include "rules/Unlocks.h"

namespace App::Runtime::Modules {

bool UnlockSystem::IsUnlocked(const std::vector<UnlockConditionPtr>& conditions) const {
  return std::ranges::all_of(conditions, [this](const auto& condition) { return IsUnlocked(condition); });
}

bool UnlockSystem::IsUnlocked(const UnlockConditionPtr& condition) const {
  const UnlockRule* rule = condition ? FindUnlockRule(*condition) : nullptr;
  // A null condition holds too, so it never blocks a list.
  if (!rule) return true;
  auto current = rule->current(*this, *condition);
  // A missing value isn't the same as 0: it fails even where a value of 0 would be enough.
  if (!current) return false;
  return rule->holds ? rule->holds(*this, *condition, *current) : Rules::Holds(*condition, *current);
}

std::string UnlockSystem::GetUnlockDesc(const std::vector<UnlockConditionPtr>& conditions) const {
  if (conditions.empty()) return "条件未定义";
  auto missing = std::ranges::find_if(conditions, [this](const auto& condition) { return !IsUnlocked(condition); });
  // If all conditions hold, null is passed on and the text for an undefined condition comes back.
  // The result describes something missing only while the list is locked.
  return GetUnlockDesc(missing == conditions.end() ? nullptr : *missing);
}

std::string UnlockSystem::GetUnlockDesc(const UnlockConditionPtr& condition) const {
  if (!condition) return " 未定义";
  const UnlockRule* rule = FindUnlockRule(*condition);
  // The list form never ends here, because it passes on null or a condition that doesn't hold, and
  // the latter has a rule.
  if (!rule) return "Cfg." + std::string(condition->GetKind()) + " 未定义";
  if (rule->describe) return rule->describe(*this, *condition);
  return Text(condition->FormatDesc, Rules::TargetOf(*condition));
}

std::string UnlockSystem::GetJumpViewName(const UnlockConditionPtr& condition) const {
  return condition ? condition->JumpToView : "";
}

int32_t UnlockSystem::GetTargetValue(const UnlockConditionPtr& condition) const {
  return condition ? Rules::TargetOf(*condition) : 0;
}

int32_t UnlockSystem::GetCurrentValue(const UnlockConditionPtr& condition) const {
  const UnlockRule* rule = condition ? FindUnlockRule(*condition) : nullptr;
  return rule ? rule->current(*this, *condition).value_or(0) : 0;
}

std::vector<UnlockResult> UnlockSystem::GetUnlockResults(const std::vector<UnlockConditionPtr>& conditions) const {
  std::vector<UnlockResult> results;
  // Conditions that hold get a description as well, so the results match the list one to one.
  for (const auto& condition : conditions)
    results.push_back({condition, IsUnlocked(condition), GetUnlockDesc(condition)});
  return results;
}

}  // namespace App::Runtime::Modules
