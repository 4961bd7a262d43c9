#pragma once
#include <functional>

#include "app/boot/Procedure.h"
#include "engine/ui/Widgets.h"

namespace Kestrel::App {

/// The screen of the start: progress, version, and a question box that works before anything is loaded.
class Loader : public Engine::Component {
 public:
  Engine::Ref<Engine::Slider> slider;
  Engine::Ref<Engine::Text> txtProgress, txtVersion, txtConfirmContent;
  Engine::Ref<Engine::SceneObject> confirmView;
  Engine::Ref<Engine::Button> btnConfirmOk, btnConfirmCancel;

  /// The one on the screen, or null once the game has taken over.
  static Loader* Current();

  /// The confirm button leaves the box open; the action closes it where it should.
  void PopupConfirm(const std::string& content, std::function<void()> okAction, std::function<void()> cancelAction = {},
                    std::optional<std::string> okText = {}, std::optional<std::string> cancelText = {},
                    bool singleBtn = false);
  void CloseConfirm() { confirmView->SetActive(false); }

  void ShowProgress(float progress, const std::string& tips);
  void HideProgress();
  /// "CHANNEL_VERSION", once the settings are loaded.
  void ShowVersion();

  void OnAwake() override;
  void OnDestroy() override;
};
BOOST_DESCRIBE_STRUCT(Loader, (),
                      (slider, txtProgress, txtVersion, txtConfirmContent, confirmView, btnConfirmOk, btnConfirmCancel))

/// Says across the screen that this build talks to another server than the players'.
class LoaderDebug : public Engine::Component {
 public:
  void OnUpdate() override;
};
BOOST_DESCRIBE_STRUCT(LoaderDebug, (), ())

}  // namespace Kestrel::App

namespace App::Runtime {

/// Goes through the start-up and ends with the scene of the game.
class GameLoader : public Kestrel::App::Loader {
 public:
  void OnStart() override;
  void OnUpdate() override { manager_.Update(); }
  const Kestrel::App::GameProcedure::Procedure* Procedure() const { return manager_.Current(); }

 private:
  Kestrel::App::GameProcedure::ProcedureManager manager_;
};
BOOST_DESCRIBE_STRUCT(GameLoader, (Kestrel::App::Loader), ())

/// The first thing seen. It makes way for the loader.
class Splash : public Engine::Component {
 public:
  void OnStart() override { Show().Forget(); }

 private:
  Engine::Task<> Show();
};
BOOST_DESCRIBE_STRUCT(Splash, (), ())

}  // namespace App::Runtime
