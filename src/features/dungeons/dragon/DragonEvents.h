#pragma once

namespace App::Runtime::Modules {

/// The reward for yesterday's rank has changed or was claimed.
struct DragonUpdateDayRewardEvent {};
/// The dragon's red dots have to be updated.
struct DragonRedDotEvent {};

}  // namespace App::Runtime::Modules
