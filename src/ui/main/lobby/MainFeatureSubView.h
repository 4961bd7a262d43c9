#pragma once
#include "config/Features.h"
#include "engine/core/Timer.h"
#include "ui/kit/FeatureButton.h"
#include "ui/main/lobby/LobbyPart.h"

namespace App::Runtime::View {

struct MainFeatureSubViewController : Kestrel::Core::UI::UISubController {
  // The first child of each is the template. Entries that don't fit below go to the top.
  Engine::Ref<Engine::SceneObject> featureLeftRoot, featureLeftTop, featureRightRoot, featureRightTop;
  Engine::Ref<Engine::Button> btnFestivalActivity;
  Engine::Ref<Engine::Text> TxtTimeCountdown, TxtTitle;
};
BOOST_DESCRIBE_STRUCT(MainFeatureSubViewController, (),
                      (featureLeftRoot, featureLeftTop, featureRightRoot, featureRightTop, btnFestivalActivity,
                       TxtTimeCountdown, TxtTitle))

/// The features at both sides of the main screen, and the festival. It also checks for new mail regularly.
class MainFeatureSubView : public LobbyPart<MainFeatureSubViewController> {
 public:
  explicit MainFeatureSubView(Engine::Ref<Kestrel::Core::UI::UISubController> controller);
  ~MainFeatureSubView() override { timer_.Cancel(); }
  void Refresh() override;

 private:
  void SetColumns();
  void SetColumn(Engine::SceneObject& root, Engine::SceneObject& top, Cfg::FeatureAlignmentOptions side);
  void OnUpdate();
  void DoMinuteTask();
  void OnRefreshFestivalActivityEntryEvent();

  Engine::Timer timer_;
  int64_t lastExecuteTime_ = 0;  // of `DoMinuteTask`
};

}  // namespace App::Runtime::View
