#include "game/core/features/UnlockRules.h"

#include "game/core/GameParts.h"
#include "game/core/text/LocalModel.h"

namespace App::Runtime::Modules {

std::string_view DescriptionOf(const Cfg::UnlockCondition& condition) {
  return LocalModel::SwitchLanguage(condition.FormatDesc);
}

const UnlockRule* FindUnlockRule(const Cfg::UnlockCondition& condition) {
  const auto& rules = GameParts::Current().UnlockRules();
  auto rule = rules.find(condition.GetTypeId());
  return rule == rules.end() ? nullptr : &rule->second;
}

}  // namespace App::Runtime::Modules
