#pragma once

namespace App::Runtime::Modules {

/// The red dots of the peak hunt have to be looked at again.
struct PeakHuntRedDotEvent {};
/// The competition has gone on.
struct PeakHuntRefreshViewEvent {};
/// A reward was taken.
struct PeakHuntRewardRefreshViewEvent {};

}  // namespace App::Runtime::Modules
