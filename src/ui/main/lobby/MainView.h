#pragma once
#include "game/core/popups/PopupParams.h"
#include "ui/main/lobby/FeaturePreviewButton.h"
#include "ui/main/lobby/MainChapterSubView.h"
#include "ui/main/lobby/MainFeatureSubView.h"
#include "ui/main/lobby/MainPlayerInfoSubView.h"
#include "ui/main/lobby/MainTaskSubView.h"

namespace App::Runtime::View {

struct MainViewController : UIController {
  Engine::Ref<FeaturePreviewButton> btnFeaturePreview;
  Engine::Ref<Engine::SceneObject> root;  // of the parts
};
BOOST_DESCRIBE_STRUCT(MainViewController, (UIController), (btnFeaturePreview, root))

/// The page with which the lobby opens. Its parts load independently: if one is missing, the others still work.
class MainView : public Screen<MainViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
  void OnFocus() override;
  void OnDestroy() override;

 private:
  template <class T>
  struct Part {
    std::unique_ptr<T> view;
    bool loading = false;
  };
  /// Loads the part the first time, and refreshes it after that.
  template <class T>
  void Refresh(Part<T>& part, std::string name, std::string address);
  void RefreshAll();
  void ShowFeatureUnlockView();

  Part<MainChapterSubView> chapter_;
  Part<MainFeatureSubView> feature_;
  Part<MainPlayerInfoSubView> playerInfo_;
  Part<MainTaskSubView> task_;
};

}  // namespace App::Runtime::View
