#pragma once
#include "Call.h"
#include "config/units/Artifacts.h"

namespace Backend {

/// The player has done something that raises the skills of passive artifacts.
void RaiseArtifactSkills(Call& call, Cfg::PassiveArtifactSkillLevelUpType deed, int32_t times = 1);

}  // namespace Backend
