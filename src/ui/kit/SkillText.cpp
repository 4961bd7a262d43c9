#include "ui/kit/SkillText.h"

#include <cmath>

#include "config/battle/Skills.h"
#include "engine/base/Format.h"
#include "game/core/text/Text.h"

namespace App::Runtime::View {

static int Times(const Cfg::BattleSkillCfg& skill) {
  const auto* generate = dynamic_cast<const Cfg::SkillRepeatGenerate*>(skill.Generate.get());
  return generate ? generate->Times : 0;
}

std::string SkillGainText(const Cfg::BattleSkillCfg& skill, const Cfg::BattleSkillCfg* before) {
  std::string gains;
  auto add = [&gains](std::string_view format, int more) {
    if (more > 0) gains += (gains.empty() ? "" : "  ") + Engine::Format(Text(format), more);
  };
  if (before && before->Desc == skill.Desc) {
    if (before->HurtRatio > 0)
      add("伤害+{0}%", static_cast<int>(std::lround((skill.HurtRatio / before->HurtRatio - 1) * 100)));
    add("瞄准目标+{0}", skill.Target.Value - before->Target.Value);
    add("攻击次数+{0}", Times(skill) - Times(*before));
  }
  return gains.empty() ? Text(skill.Desc) : gains;
}

}  // namespace App::Runtime::View
