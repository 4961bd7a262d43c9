#pragma once
#include "Call.h"

namespace Backend {

/// What opens by the secret dungeon.
int32_t SecretBosses(const Call& call);
bool HasPassedSecretDungeon(const Call& call, int32_t dungeon);

}  // namespace Backend
