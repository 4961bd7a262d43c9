#pragma once
#include "Call.h"
#include "config/UnlockConditions.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace Backend {

/// Whether the player meets a condition.
bool Holds(const Call& call, const Cfg::UnlockCondition& condition);
/// The same for all of a row.
template <class Conditions>
bool AllHold(const Call& call, const Conditions& conditions) {
  return std::ranges::all_of(conditions, [&](const auto& condition) { return Holds(call, *condition); });
}

/// All conditions of a feature hold.
bool IsOpen(const Call& call, Cfg::FeatureType feature);

}  // namespace Backend
