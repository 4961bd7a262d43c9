/*
 * Connects the network layer to the rest of the app: it supplies the identity, language and keys
 * that requests need, and opens the popups and the login view that the network layer asks for.
 * NetHost keeps no state of its own; each call is passed on to the preferences, the plugin bridge,
 * the text classes or the view manager. InstallNetHost has to run before other code relies on this
 * host through INetHost::Current().
 */
#include "app/platform/NetHost.h"

#include "app/entry/UIManagerExtension.h"
#include "app/platform/PluginBridgeService.h"
#include "app/platform/PollexManager.h"
#include "app/settings/AppPreferences.h"
#include "config/TextLanguages.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/text/LocalDefaultTextManager.h"
#include "game/core/text/LocalModel.h"
#include "game/core/text/Text.h"
#include "net/transport/INetHost.h"
#include "ui/main/popups/ConfirmPopupView.h"

namespace Kestrel::App {
namespace {

using ::App::Runtime::LocalDefaultTextManager;
using ::App::Runtime::LocalModel;
using ::App::Runtime::Text;
using ::App::Runtime::View::ConfirmPopupView;
using Popups = ::App::Runtime::View::UIManagerExtension;
using Settings::AppPreferences;

class NetHost : public Api::INetHost {
 public:
  Protobuf::GameChannel GetChannel() const override { return PluginBridgeService::GetChannel(); }
  Protobuf::GamePlatform GetPlatform() const override { return PluginBridgeService::GetPlatform(); }
  std::string GetVersion() const override { return PluginBridgeService::GetVersion(); }
  std::string GetAppIdentifier() const override { return Preferences().general.appIdentifier; }
  // The machine's own id is private: a random one is sent instead.
  std::string GetDeviceIdentifier() const override { return "n/a"; }
  std::string GetDevicePassPhrase() const override { return Preferences().secrets.devicePassPhrase; }
  std::string GetGiftCodeKey() const override { return Preferences().secrets.giftCodeKey; }

  std::string GetLanguage() const override {
    // As size_t, a negative value becomes very large, so the single comparison catches numbers on
    // both sides of the table and falls back to en.
    auto language = static_cast<size_t>(LocalModel::Language());
    return std::string(language < std::size(Cfg::textLanguages) ? Cfg::textLanguages[language].tag : "en");
  }
  std::string SwitchLanguage(std::string_view text) const override { return Text(text); }
  // Looks the text up in LocalDefaultTextManager for the current language, whereas SwitchLanguage
  // goes through Text.
  std::string GetDefaultText(std::string_view text) const override {
    return std::string(LocalDefaultTextManager::GetText(text, LocalModel::Language()));
  }

  void ExitGame() override { PluginBridgeService::ExitGame(); }
  Login::IPollexManager* GetPollexManager() const override { return &Channel::PollexManager::Instance(); }

  // The popup methods below use the view manager, so code that may run before it exists can ask
  // here first.
  bool HasViews() const override { return Core::UI::UIManager::HasInstance(); }
  // Started without waiting: the caller continues at once and ends the display with CloseWaiting.
  void OpenWaiting(float duration, float delay) override { Popups::OpenWaiting(duration, delay).Forget(); }
  void CloseWaiting() override { Popups::CloseWaiting(); }
  Engine::Task<> OpenConfirmPopup(Api::NetPopup popup) override {
    // Returns a finished task, so the caller goes on as if its popup had been handled, but the
    // callbacks of the skipped popup don't run. Popups that close on confirmation are still
    // opened.
    if (popup.dontCloseOnConfirm && IsWayOutOpen()) return Engine::Done();
    // An empty cancel text leaves just the confirm button.
    return Popups::OpenConfirmPopup({.Content = popup.content,
                                     .BtnConfirmText = popup.confirmText,
                                     .BtnCancelText = popup.cancelText,
                                     .BtnConfirmCallback = popup.onConfirm,
                                     .BtnCancelCallback = popup.onCancel,
                                     .OnlyShowConfirmButton = popup.cancelText.empty(),
                                     .DontCloseOnConfirm = popup.dontCloseOnConfirm});
  }
  void ShowLogin() override { Views::UIManagerExtension::ShowLogin().Forget(); }

 private:
  static const AppPreferences& Preferences() { return AppPreferences::Instance(); }
  /// Whether a popup that can only quit the game is already open: an idle game keeps sending requests, which may all
  /// fail.
  static bool IsWayOutOpen() {
    // The cast relies on GetViews returning only views of the requested type. DontCloseOnConfirm
    // is the mark by which OpenConfirmPopup recognises such a popup, so it has to be passed on
    // when one is opened.
    return std::ranges::any_of(Core::UI::UIManager::Instance().GetViews(typeid(ConfirmPopupView)), [](auto* popup) {
      return static_cast<ConfirmPopupView*>(popup)->Params().DontCloseOnConfirm;
    });
  }
};

}  // namespace

// The host is shared through INetHost, so the network layer needs to know only that interface and
// not this class.
void InstallNetHost() { Api::INetHost::Install(std::make_shared<NetHost>()); }

}  // namespace Kestrel::App
