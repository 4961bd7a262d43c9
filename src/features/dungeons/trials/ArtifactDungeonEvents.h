#pragma once

namespace App::Runtime::Modules {

/// Tickets or levels of the suit trials may have changed: their red dots look again.
struct ArtifactDungeonRedDotEvent {};

}  // namespace App::Runtime::Modules
