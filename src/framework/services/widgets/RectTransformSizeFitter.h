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

  Engine::Ref<Engine::RectTransform> target;  // the root of the screen; the topmost rectangle above unless set
  StretchMode stretchMode = StretchMode::Fullscreen;

  void Fit();
  void OnStart() override;
  void OnLateUpdate() override;

 private:
  Engine::RectTransform* Target() const;
  /// In fractions of the root.
  static Engine::Rect SafePart(const Engine::RectTransform& root);
  Engine::Vector2 fitted_{-1, -1};
  Engine::Rect safe_;
  float extra_ = 0;
};
BOOST_DESCRIBE_ENUM(RectTransformSizeFitter::StretchMode, Fullscreen, Top, Bottom, Left, Right)
BOOST_DESCRIBE_STRUCT(RectTransformSizeFitter, (), (target, stretchMode))

}  // namespace Kestrel::Core::UI
