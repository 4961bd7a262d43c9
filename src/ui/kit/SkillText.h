#pragma once
#include <string>

namespace Cfg {
struct BattleSkillCfg;
}

namespace App::Runtime::View {

/// How many times one cast releases its shots.
int Salvos(const Cfg::BattleSkillCfg& skill);

/// What a level of a skill does. If its description is the same as the previous level's, lists the gains: "伤害 +60%".
std::string SkillGainText(const Cfg::BattleSkillCfg& skill, const Cfg::BattleSkillCfg* before);

}  // namespace App::Runtime::View
