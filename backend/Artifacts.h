#pragma once
#include "Call.h"
#include "config/units/Artifacts.h"

namespace Backend {

/// Adds copies of an artifact, the first of which the player then owns, and tells it. False when he has it already.
bool GainArtifact(Call& call, const Cfg::ArtifactCfg& artifact, int64_t copies);

/// The player has done something that raises the skills of passive artifacts.
void RaiseArtifactSkills(Call& call, Cfg::PassiveArtifactSkillLevelUpType deed);

}  // namespace Backend
