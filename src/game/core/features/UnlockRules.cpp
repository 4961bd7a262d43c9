#include "game/core/features/UnlockRules.h"

#include "game/core/GameParts.h"
#include "game/core/text/Text.h"

namespace App::Runtime::Modules {

std::string DescriptionOf(const Cfg::UnlockCondition& condition) { return Text(condition.FormatDesc); }

const UnlockRule* FindUnlockRule(const Cfg::UnlockCondition& condition) {
  const auto& rules = GameParts::Current().UnlockRules();
  auto rule = rules.find(condition.GetTypeId());
  return rule == rules.end() ? nullptr : &rule->second;
}

}  // namespace App::Runtime::Modules
