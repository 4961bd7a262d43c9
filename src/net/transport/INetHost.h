#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>

#include "engine/core/Task.h"
#include "protocol/Enums.h"

namespace Kestrel::App::Login {
class IPollexManager;
}

namespace Kestrel::App::Api {

/// A question with one button, or with two if `cancelText` is set.
struct NetPopup {
  std::string content, confirmText, cancelText;
  std::function<void()> onConfirm, onCancel;
  bool dontCloseOnConfirm = false;
};

/// What server access needs from the application, which installs this once at its start.
class INetHost {
 public:
  virtual ~INetHost() = default;
  /// Until one is installed: a nameless build without views.
  static INetHost& Current();
  static void Install(std::shared_ptr<INetHost> host);

  // The build, as reported in every request.
  virtual Protobuf::GameChannel GetChannel() const = 0;
  virtual Protobuf::GamePlatform GetPlatform() const = 0;
  virtual std::string GetVersion() const = 0;
  virtual std::string GetAppIdentifier() const = 0;
  /// The same on every start, or "n/a" where the device has none.
  virtual std::string GetDeviceIdentifier() const = 0;

  // Secrets of the deployment: they come from settings, never from constants in the code.
  /// Encrypts what the device login remembers.
  virtual std::string GetDevicePassPhrase() const = 0;
  /// Signs gift codes; the backend has the same.
  virtual std::string GetGiftCodeKey() const = 0;

  /// The player's language, such as "zh-Hans" or "de". The server uses it for texts of its own.
  virtual std::string GetLanguage() const { return "zh-Hans"; }
  /// Translates a Chinese source text into the player's language.
  virtual std::string SwitchLanguage(std::string_view text) const = 0;
  /// The same with the texts that are available before the tables are loaded.
  virtual std::string GetDefaultText(std::string_view text) const = 0;

  virtual void ExitGame() = 0;
  /// The bridge to the channel's SDK, or null while there is none.
  virtual Login::IPollexManager* GetPollexManager() const = 0;

  /// Whether there is a view manager. The functions below are only called if so.
  virtual bool HasViews() const = 0;
  /// Shows the waiting view, unless it is closed before `delay` has passed. In seconds; a duration of 0 has no end.
  virtual void OpenWaiting(float duration, float delay) = 0;
  virtual void CloseWaiting() = 0;
  /// The task ends when the popup is open, not when it is answered.
  virtual Engine::Task<> OpenConfirmPopup(NetPopup popup) = 0;
  virtual void ShowLogin() = 0;
};

}  // namespace Kestrel::App::Api
