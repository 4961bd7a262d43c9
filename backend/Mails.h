#pragma once
#include "Call.h"

namespace Backend {

/// Whatever ends with something won and not taken: the player gets it by mail.
void SendUnclaimed(const Call& call, const Items& items);

}  // namespace Backend
