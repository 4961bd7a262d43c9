#pragma once
#include <functional>

#include "app/boot/Procedure.h"
#include "engine/ui/Widgets.h"

namespace Kestrel::App {

/// The start-up screen: progress, version, and a question box that works before any content is loaded.
class Loader : public Engine::Component {
 public:
  Engine::Ref<Engine::Slider> slider;
  Engine::Ref<Engine::Text> txtProgress, txtVersion, txtConfirmContent;
  Engine::Ref<Engine::SceneObject> confirmView;
  Engine::Ref<Engine::Button> btnConfirmOk, btnConfirmCancel;

  /// The loader on the screen, or null once the game has started.
  static Loader* Current();

  /// The confirm button doesn't close the box; `okAction` has to do that if needed.
  void PopupConfirm(const std::string& content, std::function<void()> okAction, std::function<void()> cancelAction = {},
                    std::optional<std::string> okText = {}, std::optional<std::string> cancelText = {},
                    bool singleBtn = false);
  void CloseConfirm() { confirmView->SetActive(false); }

  void ShowProgress(float progress, const std::string& tips);
  void HideProgress();
  /// Shows "CHANNEL_VERSION" once the settings are loaded.
  void ShowVersion();

  void OnAwake() override;
  void OnDestroy() override;
};
BOOST_DESCRIBE_STRUCT(Loader, (),
                      (slider, txtProgress, txtVersion, txtConfirmContent, confirmView, btnConfirmOk, btnConfirmCancel))

/// Shows a warning if this build uses another server than the production one.
class LoaderDebug : public Engine::Component {
 public:
  void OnUpdate() override;
};
BOOST_DESCRIBE_STRUCT(LoaderDebug, (), ())

}  // namespace Kestrel::App

namespace App::Runtime {

/// Runs the start-up procedures, the last of which loads the scene of the game.
class GameLoader : public Kestrel::App::Loader {
 public:
  void OnStart() override;
  void OnUpdate() override { manager_.Update(); }
  const Kestrel::App::GameProcedure::Procedure* Procedure() const { return manager_.Current(); }

 private:
  Kestrel::App::GameProcedure::ProcedureManager manager_;
};
BOOST_DESCRIBE_STRUCT(GameLoader, (Kestrel::App::Loader), ())

/// The first screen, which then opens the loader.
class Splash : public Engine::Component {
 public:
  void OnStart() override { Show().Forget(); }

 private:
  Engine::Task<> Show();
};
BOOST_DESCRIBE_STRUCT(Splash, (), ())

}  // namespace App::Runtime
