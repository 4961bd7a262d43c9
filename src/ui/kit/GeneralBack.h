#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/FeatureLock.h"
#include "ui/kit/RedDotListener.h"

namespace Cfg {
struct FeatureCfg;
enum class FeatureType : int32_t;
}  // namespace Cfg

namespace App::Runtime::View {

/// A tab of a `GeneralBack`: a feature, with its icon and its name.
struct GeneralBackItemData {
  Cfg::FeatureType Type{};
  std::function<void(Cfg::FeatureType)> OnAction;
  bool IsOn = false;
  bool UseConfigIconAndName = true;  // else those of the template
  std::string RedDotPath;
  std::string ObjectName;  // for the tutorial to find
};

class GeneralBackItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgIcon;
  Engine::Ref<Engine::Text> txtName;
  Engine::Ref<Engine::SceneObject> goCheckmark;
  Engine::Ref<RedDotListener> redDotListener;
  Engine::Ref<FeatureLock> lock;

  /// `selected` raises it and makes it ignore clicks.
  void Set(const GeneralBackItemData& data, bool selected, std::function<void()> onClick);
  void SetNormalIcon(const GeneralBackItemData& data);
  void SetAlertIcon(bool alert);

  void OnCloned(const Engine::Component& source) override {  // whose icon may be raised
    iconOriginY_ = static_cast<const GeneralBackItem&>(source).iconOriginY_;
  }

 private:
  const Cfg::FeatureCfg* GetCfg() const;

  Cfg::FeatureType type_{};
  std::optional<float> iconOriginY_;
};
BOOST_DESCRIBE_STRUCT(GeneralBackItem, (), (imgIcon, txtName, goCheckmark, redDotListener, lock))

/// The bar at the bottom of a screen: a button back, and the features that belong together. With `toggleMode`, one of
/// them is always selected:
///
///   back->Set([this] { Close(); }, {{.Type = FeatureType::Level, .OnAction = …, .IsOn = true}, …}, true, true);
class GeneralBack : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SceneObject> itemRoot;
  Engine::Ref<Engine::Button> btnBack;

  /// Runs the action of the selected tab at once.
  void Set(std::function<void()> back, std::vector<GeneralBackItemData> list = {}, bool onlyOneHide = false,
           bool toggleMode = false);
  /// Gives the tab in use its other icon.
  void SetUseIn(int index);

 private:
  void Choose(size_t index);
  void Draw();

  std::vector<GeneralBackItemData> list_;
  std::vector<Engine::Ref<GeneralBackItem>> items_;
  bool toggleMode_ = false;
};
BOOST_DESCRIBE_STRUCT(GeneralBack, (), (itemRoot, btnBack))

}  // namespace App::Runtime::View
