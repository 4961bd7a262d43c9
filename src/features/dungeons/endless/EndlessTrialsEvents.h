#pragma once

namespace App::Runtime::Modules {

/// Points, records or rewards have changed.
struct EndlessTrialsRefreshViewEvent {};
/// The red dots of the endless trials have to be looked at again.
struct EndlessTrialsRedDotEvent {};

}  // namespace App::Runtime::Modules
