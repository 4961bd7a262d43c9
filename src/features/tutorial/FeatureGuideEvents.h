#pragma once
#include <cstdint>

namespace Cfg {
enum class FeatureType : int32_t;
}

/// Between the main screen and the guide, on the architecture's bus.
namespace App::Runtime::Modules {

/// The player has read that a feature is open now, and the feature has a guide.
struct FeatureUnlockViewCloseEvent {
  Cfg::FeatureType FeatureType{};
};
/// The guide of a feature has come to its end.
struct FeatureGuideFinishEvent {};

}  // namespace App::Runtime::Modules
