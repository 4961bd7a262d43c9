#pragma once
#include "Call.h"

namespace Cfg::Role {
enum class AttrType : int32_t;
}

namespace Backend {

/// How much of an attribute the player's worn runes give.
int64_t SumRunes(const Call& call, Cfg::Role::AttrType type);

}  // namespace Backend
