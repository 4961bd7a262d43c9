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

/// The entry of one feature: its icon, name, red dot and lock. A tap opens the feature's screen. In a template it needs
/// no code:
///
///   <Use template="FeatureButton" type="Task"/>
class FeatureButton : public Engine::Component, public GameController {
 public:
  using Action = std::function<void()>;

  Cfg::FeatureType type{};  // set by the template: what it shows unless code sets another one
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Engine::Image> icon;
  Engine::Ref<Engine::Text> name;
  Engine::Ref<RedDotListener> redDotListener;
  Engine::Ref<FeatureLock> lock;

  /// `onClick` replaces opening the screen. `None` changes nothing.
  void Set(Cfg::FeatureType feature, Action onClick = {}, bool useConfigIconAndName = true);
  /// Only replaces what a tap does.
  void Set(Action onClick) { btn->SetClick(std::move(onClick)); }
  Cfg::FeatureType GetFeatureType() const { return type; }
  /// Shows no feature any more.
  void Reset();

  /// A feature without a path of its own keeps that of the template, which may have none.
  void SetRedDot(Cfg::FeatureType feature);
  void RefreshUnlockStatus(Cfg::FeatureType feature) { lock->Set(feature); }
  void SetName(std::string_view text);     // goes through the language lookup
  void SetName(Cfg::FeatureType feature);  // unless its row has none

  void OnStart() override;

 private:
  const Cfg::FeatureCfg* GetCfg(Cfg::FeatureType feature) const;

  Cfg::FeatureType current_{};
  Engine::ScopedSubscription translated_;
};
BOOST_DESCRIBE_STRUCT(FeatureButton, (), (type, btn, icon, name, redDotListener, lock))

}  // namespace App::Runtime::View
