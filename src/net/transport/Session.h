#pragma once

namespace Kestrel::App::Api {

/// Another player takes over: whatever was asked for the former one ends without an answer, and nothing of it is
/// published.
void EndSession();

}  // namespace Kestrel::App::Api
