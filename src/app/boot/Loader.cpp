/*
 * Drives the loading screen with its confirm popup, progress bar and version text, and starts the
 * game's procedures. The loader registers itself with the loop on waking, so that code without a
 * reference to it can get it through Current. GameLoader hands itself to the procedures and starts
 * the first one; Splash loads the scene named Loader after its delay.
 */
#include "app/boot/Loader.h"

#include "app/boot/Procedures.h"
#include "app/platform/PluginBridgeService.h"
#include "app/settings/AppPreferences.h"
#include "framework/services/resources/ResManager.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/text/Text.h"

namespace Kestrel::App {

using ::App::Runtime::Text;

namespace {
struct Shown {
  Engine::Ref<Loader> loader;
};
Shown& State() { return Engine::Loop::Current().Service<Shown>(); }
}  // namespace

// Null before the loader wakes and after it is destroyed.
Loader* Loader::Current() { return State().loader.Get(); }

void Loader::OnAwake() {
  State().loader = *this;
  CloseConfirm();
  HideProgress();
}
void Loader::OnDestroy() { State().loader = {}; }

void Loader::PopupConfirm(const std::string& content, std::function<void()> okAction,
                          std::function<void()> cancelAction, std::optional<std::string> okText,
                          std::optional<std::string> cancelText, bool singleBtn) {
  auto label = [](Engine::Button& button) { return button.Object().GetBelow<Engine::Text>(true); };
  txtConfirmContent->text = content;
  label(*btnConfirmOk)->text = okText.value_or(Text("确定"));
  // Pressing OK does not close the popup by itself, so the player can press it again.
  btnConfirmOk->SetClick(std::move(okAction));
  btnConfirmCancel->Object().SetActive(!singleBtn);
  label(*btnConfirmCancel)->text = cancelText.value_or(Text("取消"));
  btnConfirmCancel->SetClick([this, cancelAction = std::move(cancelAction)] {
    // Closed first, so that a popup opened by cancelAction stays visible.
    CloseConfirm();
    if (cancelAction) cancelAction();
  });
  confirmView->SetActive(true);
}

void Loader::ShowProgress(float progress, const std::string& tips) {
  slider->Object().SetActive(true);
  slider->SetValueSilently(progress);
  txtProgress->text = tips;
}
void Loader::HideProgress() {
  slider->Object().SetActive(false);
  txtProgress->text = "";
}

void Loader::ShowVersion() {
  txtVersion->text =
      fmt::format("{}_{}", Engine::EnumText(PluginBridgeService::GetChannel()), PluginBridgeService::GetVersion());
}

void LoaderDebug::OnUpdate() {
  using Settings::AppPreferences;
  // Tested in each update because the preferences may be loaded after this object appears;
  // Instance is reached once IsLoaded holds.
  if (AppPreferences::IsLoaded() && !AppPreferences::Instance().server.enableProdServer)
    Object().Get<Engine::Text>()->text = "当前不是生产环境";
}

}  // namespace Kestrel::App

namespace App::Runtime {

using namespace Kestrel::App::GameProcedure;

void GameLoader::OnStart() {
  auto& architecture = GameArchitecture::Interface();  // creates all models and systems
  Kestrel::Core::UI::UIManager::Instance();            // needed to show connection errors
  // The procedures have to be registered before one can be started by its type.
  manager_.Initialize(MakeProcedures(*this, architecture));
  manager_.StartProcedure(typeid(ProcedureLaunch));
}

Engine::Task<> Splash::Show() {
  co_await Engine::Delay(Kestrel::App::Settings::SceneSetting::Instance().splashDuration);
  co_await Kestrel::Core::Manager::ResManager::LoadSceneAsync("Loader");
}

}  // namespace App::Runtime
