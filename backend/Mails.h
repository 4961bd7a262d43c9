#pragma once
#include "Call.h"

namespace Backend {

/// Mails the player rewards that he has earned but not claimed before their event ended.
void SendUnclaimed(Call& call, const Items& items);

}  // namespace Backend
