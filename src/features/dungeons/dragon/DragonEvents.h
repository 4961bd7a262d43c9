#pragma once

namespace App::Runtime::Modules {

/// The reward for the last day's rank is another one, or was taken.
struct DragonUpdateDayRewardEvent {};
/// The dragon's red dots have to be looked at again.
struct DragonRedDotEvent {};

}  // namespace App::Runtime::Modules
