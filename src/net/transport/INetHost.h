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

/// A question with one button, or with two when there is a text for cancel.
struct NetPopup {
  std::string content, confirmText, cancelText;
  std::function<void()> onConfirm, onCancel;
  bool dontCloseOnConfirm = false;
};

/// What server access needs of the application around it, which installs this once at its start.
class INetHost {
 public:
  virtual ~INetHost() = default;
  /// Before one is installed: a nameless build without views.
  static INetHost& Current();
  static void Install(std::shared_ptr<INetHost> host);

  // The build, as every request tells it.
  virtual Protobuf::GameChannel GetChannel() const = 0;
  virtual Protobuf::GamePlatform GetPlatform() const = 0;
  virtual std::string GetVersion() const = 0;
  virtual std::string GetAppIdentifier() const = 0;
  /// The same on every start, or "n/a" where the device has none.
  virtual std::string GetDeviceIdentifier() const = 0;

  // Secrets of the deployment: settings, never constants of the code.
  /// Enciphers what the device login remembers.
  virtual std::string GetDevicePassPhrase() const = 0;
  /// Signs gift codes; the backend has the same.
  virtual std::string GetGiftCodeKey() const = 0;

  /// The player's, such as "zh-Hans" or "de": the server answers in it where it has words of its own.
  virtual std::string GetLanguage() const { return "zh-Hans"; }
  /// In the player's language, for a Chinese source text.
  virtual std::string SwitchLanguage(std::string_view text) const = 0;
  /// The same from the texts that are there before the tables are loaded.
  virtual std::string GetDefaultText(std::string_view text) const = 0;

  virtual void ExitGame() = 0;
  /// The bridge to the channel's SDK, or null while there is none.
  virtual Login::IPollexManager* GetPollexManager() const = 0;

  /// Whether there is a view manager. The rest is called only then.
  virtual bool HasViews() const = 0;
  /// Shows the waiting view, unless it is closed before the delay has passed. Seconds; a duration of 0 has no end.
  virtual void OpenWaiting(float duration, float delay) = 0;
  virtual void CloseWaiting() = 0;
  /// Ends when the popup is open, not when it is answered.
  virtual Engine::Task<> OpenConfirmPopup(NetPopup popup) = 0;
  virtual void ShowLogin() = 0;
};

}  // namespace Kestrel::App::Api
