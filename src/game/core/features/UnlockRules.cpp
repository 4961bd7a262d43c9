/*
 * Finds the rule for a condition by its type id, among the rules of the current game parts.
 */
#include "game/core/features/UnlockRules.h"

#include "game/core/GameParts.h"

namespace App::Runtime::Modules {

const UnlockRule* FindUnlockRule(const Cfg::UnlockCondition& condition) {
  const auto& rules = GameParts::Current().UnlockRules();
  auto rule = rules.find(condition.GetTypeId());
  return rule == rules.end() ? nullptr : &rule->second;
}

}  // namespace App::Runtime::Modules
