#pragma once
#include <cstdint>
#include <string>

#include "framework/base/architecture/Architecture.h"

namespace App::Runtime {

/// What screens ask of the device, its channel and the settings. The application registers its own in place of this
/// one, which can do nothing. What a platform can't do is not offered to the player.
class IPlatform : public Brook::Runtime::IUtility {
 public:
  /// Shows the channel's news.
  virtual void OpenNotice() {}
  /// Opens the system's browser.
  virtual void OpenUrl(const std::string&) {}
  // Pages for `OpenUrl`, empty where there are none: where players meet, and where they delete their account.
  virtual std::string PlayerGroupPage() const { return {}; }
  virtual std::string AccountDeletionPage() const { return {}; }

  /// The group in which players talk in another program.
  virtual bool HasPlayerGroup() const { return false; }
  /// False when the program didn't take it.
  virtual bool JoinPlayerGroup() { return false; }
  /// The channel's own page about the game.
  virtual bool HasGameClub() const { return false; }
  virtual bool CanShare() const { return false; }
  /// Invites friends on behalf of the player. False when nothing was shared.
  virtual bool Share(int64_t /*playerId*/) { return false; }
};

}  // namespace App::Runtime
