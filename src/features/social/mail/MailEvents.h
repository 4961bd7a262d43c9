#pragma once

/// Events on the architecture's bus.
namespace App::Runtime::Modules {

struct ReadMailEvent {};
struct ReceiveMailEvent {};
struct RefreshMailRedDotEvent {};

}  // namespace App::Runtime::Modules
