#pragma once
#include "Call.h"
#include "config/UnlockConditions.h"

namespace Cfg {
enum class FeatureType : int32_t;
}

namespace Backend {

/// Whether the player meets a condition.
bool Holds(const Call& call, const Cfg::UnlockCondition& condition);
/// Whether all conditions of a row are met.
template <class Conditions>
bool AllHold(const Call& call, const Conditions& conditions) {
  return std::ranges::all_of(conditions, [&](const auto& condition) { return Holds(call, *condition); });
}

/// Whether the feature is unlocked.
bool IsOpen(const Call& call, Cfg::FeatureType feature);

}  // namespace Backend
