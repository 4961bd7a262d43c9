#pragma once
#include "engine/base/Log.h"
#include "engine/core/ComponentType.h"
#include "engine/core/RectTransform.h"

namespace Kestrel::Core::UI {

/// Extends its rectangle beyond the safe area: over the whole screen, or from one side of the safe area to the edge of
/// the screen.
class RectTransformSizeFitter : public Engine::Component {
 public:
  enum class StretchMode { Fullscreen = 0, Top = 1, Bottom = 2, Left = 3, Right = 4 };

  /// The root of the screen, with a child "SafeArea"; the topmost rectangle above unless set.
  Engine::Ref<Engine::RectTransform> target;
  StretchMode stretchMode = StretchMode::Fullscreen;

  void Fit();
  void OnStart() override;
  void OnLateUpdate() override;

 private:
  /// In fractions of the target.
  std::optional<Engine::Rect> SafePart() const;
  Engine::Vector2 fitted_{-1, -1};
  std::optional<Engine::Rect> safe_;
  float extra_ = 0;
};
BOOST_DESCRIBE_ENUM(RectTransformSizeFitter::StretchMode, Fullscreen, Top, Bottom, Left, Right)
BOOST_DESCRIBE_STRUCT(RectTransformSizeFitter, (), (target, stretchMode))

}  // namespace Kestrel::Core::UI
