#pragma once
#include "engine/ui/Layout.h"
#include "engine/ui/Widgets.h"
#include "ui/kit/FeatureLock.h"

namespace Cfg {
struct FeatureCfg;
}  // namespace Cfg

namespace App::Runtime::View {

/// How a tab of the lobby looks: its feature's icon and name, wider while it is selected.
class GeneralMenuItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName;
  Engine::Ref<FeatureLock> lock;

  void Set(const Cfg::FeatureCfg& cfg);
  void ShowSelected(bool on);
  Engine::Toggle& GetToggle() const { return *Object().Get<Engine::Toggle>(); }
  /// The name of the screen that the tab opens.
  const std::string& ViewName() const { return viewName_; }

  void OnAwake() override;

 private:
  std::string viewName_;
  float iconOriginY_ = 0;
  float originFontSizeMax_ = 0, originFontSize_ = 0;
};
BOOST_DESCRIBE_STRUCT(GeneralMenuItem, (), (imgIcon, txtName, lock))

}  // namespace App::Runtime::View
