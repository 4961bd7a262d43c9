#pragma once
#include "Call.h"

namespace Cfg::Role {
enum class AttrType : int32_t;
}

namespace Backend {

/// What the runes that the player wears give of an attribute.
int64_t SumRunes(const Call& call, Cfg::Role::AttrType type);

}  // namespace Backend
