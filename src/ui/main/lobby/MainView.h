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

/// The page of the lobby that the player comes to. Its parts load by themselves; one that is missing keeps nobody from
/// the others.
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
  /// Loads the part at first, and draws it anew afterwards.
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
