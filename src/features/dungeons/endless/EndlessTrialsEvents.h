#pragma once

namespace App::Runtime::Modules {

/// Points, records or rewards have changed.
struct EndlessTrialsRefreshViewEvent {};
/// The red dots of the endless trials have to be updated.
struct EndlessTrialsRedDotEvent {};

}  // namespace App::Runtime::Modules
