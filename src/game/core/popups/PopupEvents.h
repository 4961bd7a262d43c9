#pragma once

namespace App::Runtime::Modules {

/// The player has closed the popup of a reward; the tutorial waits for it.
struct CloseViewEvent {};

}  // namespace App::Runtime::Modules
