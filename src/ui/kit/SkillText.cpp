/*
 * Describes what a level of a skill brings, either as its gains over the level before or as its
 * own description. The description is also used if there is no level before or if no compared
 * value has grown.
 */
#include "ui/kit/SkillText.h"

#include <cmath>

#include "config/battle/Skills.h"
#include "game/core/text/Text.h"
#include "ui/kit/AttrText.h"

namespace App::Runtime::View {

int Salvos(const Cfg::BattleSkillCfg& skill) {
  // A skill that has no generator, or one of another kind, counts as a single release, since the
  // cast then gives null.
  const auto* repeat = dynamic_cast<const Cfg::SkillRepeatGenerate*>(skill.Generate.get());
  return repeat ? repeat->Times : 1;
}

/// The damage relative to the caster's attack, given by the skill itself or by what it generates.
static float Damage(const Cfg::BattleSkillCfg& skill) {
  // The first ImpactDamage found takes precedence over HurtRatio. Its first parameter is a
  // percentage: 150 gives 1.5.
  if (const auto* loose = skill.Generate ? skill.Generate->GenId_Ref : nullptr)
    for (const auto* impact : loose->AttImpacts_Ref)
      if (impact->LogicName == "ImpactDamage") return static_cast<float>(impact->Params.front()) / 100;
  return skill.HurtRatio;
}

std::string SkillGainText(const Cfg::BattleSkillCfg& skill, const Cfg::BattleSkillCfg* before) {
  std::string gains;
  auto add = [&gains](std::string_view gain) { gains += fmt::format("{}{}", gains.empty() ? "" : "  ", gain); };
  auto count = [&add](std::string_view format, int more) {
    if (more > 0) add(Text(format, more));
  };
  if (before && before->Desc == skill.Desc) {
    // The gain is relative: from 1.5 to 2.4 is 2.4 / 1.5 - 1, shown as 60%. A level without damage
    // can't be divided by.
    if (float damage = Damage(*before); damage > 0)
      count("伤害 +{0}%", static_cast<int>(std::lround((Damage(skill) / damage - 1) * 100)));
    count("瞄准目标 +{0}", skill.Target.Value - before->Target.Value);
    count("攻击次数 +{0}", Salvos(skill) - Salvos(*before));
    // Impacts are paired by position; those without a partner are ignored.
    for (size_t i = 0; i < std::min(skill.Impacts_Ref.size(), before->Impacts_Ref.size()); ++i) {
      const auto &now = skill.Impacts_Ref[i]->AddAttr, &was = before->Impacts_Ref[i]->AddAttr;
      if (now.Type == was.Type && now.Value > was.Value)
        add(fmt::format("{} {}", AttrName(now.Type), AttrGain(now.Type, now.Value - was.Value)));
    }
  }
  return gains.empty() ? Text(skill.Desc) : gains;
}

}  // namespace App::Runtime::View
