#pragma once

namespace App::Runtime::Modules {

/// The red dots of the peak hunt have to be updated.
struct PeakHuntRedDotEvent {};
/// The state of the competition has changed.
struct PeakHuntRefreshViewEvent {};
/// A reward was claimed.
struct PeakHuntRewardRefreshViewEvent {};

}  // namespace App::Runtime::Modules
