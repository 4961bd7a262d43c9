#pragma once
#include "engine/ui/Layout.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"

namespace Cfg {
struct FeatureCfg;
enum class FeatureType : int32_t;
}  // namespace Cfg

namespace App::Runtime::View {

/// How a tab of the lobby looks: its feature's icon and name, wider while it is selected, grey under a lock.
class GeneralMenuItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName, txtLock;
  Engine::Ref<Engine::Button> btnLock;  // covers a locked tab and tells how to open it
  Engine::Color usualColor, chosenColor;

  void Set(const Cfg::FeatureCfg& cfg);
  void UnlockRefresh();
  void ShowSelected(bool on);
  Engine::Toggle& GetToggle() const { return *Object().Get<Engine::Toggle>(); }
  /// Of the screen that the tab opens.
  const std::string& ViewName() const { return viewName_; }
  const std::string& Name() const { return txtName->text; }

  void OnAwake() override;

 private:
  void Tint();

  Cfg::FeatureType type_{};
  std::string viewName_;
  bool hidesWhenLocked_ = false, unlocked_ = true;
  float iconOriginY_ = 0;
  float originFontSizeMax_ = 0, originFontSizeMin_ = 0, originFontSize_ = 0;
};
BOOST_DESCRIBE_STRUCT(GeneralMenuItem, (), (imgIcon, txtName, txtLock, btnLock, usualColor, chosenColor))

}  // namespace App::Runtime::View
