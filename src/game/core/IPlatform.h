#pragma once
#include <cstdint>
#include <string>

#include "framework/base/architecture/Architecture.h"

namespace App::Runtime {

/// What screens need from the device, its channel and the settings. This default can do nothing; the application
/// registers its own instead. Players aren't offered what their platform can't do.
class IPlatform : public Brook::Runtime::IUtility {
 public:
  /// Shows the channel's news.
  virtual void OpenNotice() {}
  /// Opens the system's browser.
  virtual void OpenUrl(const std::string&) {}
  // Pages for `OpenUrl`: the players' community, and the deletion of an account. Empty if there is none.
  virtual std::string PlayerGroupPage() const { return {}; }
  virtual std::string AccountDeletionPage() const { return {}; }

  /// Opens the players' group in another chat program. False if this isn't installed, or has refused.
  virtual bool JoinPlayerGroup() { return false; }
  /// The channel's own page about the game.
  virtual bool HasGameClub() const { return false; }
  virtual bool CanShare() const { return false; }
  /// Invites friends on behalf of the player. False when nothing was shared.
  virtual bool Share(int64_t /*playerId*/) { return false; }
};

}  // namespace App::Runtime
