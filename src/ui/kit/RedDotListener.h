#pragma once
#include "engine/base/Event.h"
#include "engine/core/ComponentType.h"

namespace App::Runtime::View {

/// The badge that shows while something waits at a path of the red-dot tree. The template names a path of
/// `RedDotPaths`. Widgets whose path depends on their data set it with `UpdateListener`, which replaces the template's
/// for good.
class RedDotListener : public Engine::Component {
 public:
  Engine::Ref<Engine::SceneObject> redDotUI;
  std::string redDotPath;

  /// A blank path hides it.
  void UpdateListener(std::string_view path);

  void OnEnable() override;
  void OnDisable() override;

 private:
  void Listen(std::string_view path);
  void OnRedDotChanged(int count);

  Engine::ScopedSubscription listening_;
  bool dynamic_ = false;
};
BOOST_DESCRIBE_STRUCT(RedDotListener, (), (redDotUI, redDotPath))

}  // namespace App::Runtime::View
