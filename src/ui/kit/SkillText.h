#pragma once
#include <string>

namespace Cfg {
struct BattleSkillCfg;
}

namespace App::Runtime::View {

/// What a level of a skill does. Where it reads like the level before, it tells what is more now: "伤害+60%".
std::string SkillGainText(const Cfg::BattleSkillCfg& skill, const Cfg::BattleSkillCfg* before);

}  // namespace App::Runtime::View
