#pragma once

namespace App::Runtime::Modules {

/// Who comes back to the lobby gets one offer, whoever makes it, and none where a new feature is announced. The others
/// wait for his next return.
struct LobbyOffers {
  /// The page is there and stays, nothing lies over it, and since it was opened nothing was offered or announced.
  static bool MayOffer();
  /// An offer or a new feature comes up now. It counts only over the lobby.
  static void Note();
  /// The server is still to answer what he has tapped: it may lead into a battle.
  static bool MayLeave();
};

}  // namespace App::Runtime::Modules
