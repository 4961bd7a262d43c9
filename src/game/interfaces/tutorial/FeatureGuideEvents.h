#pragma once
#include <cstdint>

namespace Cfg {
enum class FeatureType : int32_t;
}

/// Events between the main screen and the guide, on the architecture's bus.
namespace App::Runtime::Modules {

/// The player has closed the notice that a feature is now unlocked, and the feature has a guide.
struct FeatureUnlockViewCloseEvent {
  Cfg::FeatureType FeatureType{};
};
/// The guide of a feature is over.
struct FeatureGuideFinishEvent {};

}  // namespace App::Runtime::Modules
