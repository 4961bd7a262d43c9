#pragma once

namespace App::Runtime::Modules {

/// Tickets or levels of the suit trials may have changed: their red dots have to be updated.
struct ArtifactDungeonRedDotEvent {};

}  // namespace App::Runtime::Modules
