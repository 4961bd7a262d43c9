#pragma once

namespace App::Runtime::Modules {

/// Who comes back to the lobby gets one offer, whoever makes it: the others wait for his next return. So does that one
/// where a new feature is announced.
struct LobbyOffers {
  /// The lobby's page is there, nothing lies over it, and nothing was offered since it was opened.
  static bool MayOffer();
  /// An offer comes up now. It counts only over the lobby.
  static void Note();
};

}  // namespace App::Runtime::Modules
