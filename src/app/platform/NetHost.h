#pragma once

namespace Kestrel::App {
/// Gives the network layer what it needs from this application: identity, texts and popups.
void InstallNetHost();
}  // namespace Kestrel::App
