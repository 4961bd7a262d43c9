#pragma once

namespace App::Runtime::Modules {

/// A player who returns to the lobby gets only one offer, whichever feature makes it, and none if a new feature is
/// announced. The others wait for his next return.
struct LobbyOffers {
  /// Whether the lobby's page is on top and stays there, and nothing was offered or announced since it was opened.
  static bool MayOffer();
  /// Call this when an offer or a new feature is about to show. It only counts over the lobby.
  static void Note();
  /// Whether the server has yet to answer a tap: that may lead into a battle.
  static bool MayLeave();
};

}  // namespace App::Runtime::Modules
