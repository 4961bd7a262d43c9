#pragma once

namespace Kestrel::App {
/// Gives server access what it needs of this application: identity, texts, popups.
void InstallNetHost();
}  // namespace Kestrel::App
