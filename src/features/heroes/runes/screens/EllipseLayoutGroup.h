#pragma once
#include "engine/ui/Layout.h"

namespace App::Runtime::View {

/// Arranges its children on an ellipse, starting at its left or right end. Their sizes don't change.
class EllipseLayoutGroup : public Engine::LayoutGroup {
 public:
  float radiusX = 100, radiusY = 50;
  bool clockwise = true;  // clockwise from the left, or else counter-clockwise from the right

  Engine::LayoutSize Measure(Engine::Axis) override { return {}; }
  void Arrange(Engine::Axis axis) override {
    if (axis == Engine::Axis::Horizontal) SetChildrenAlongEllipse();
  }
  bool Controls(Engine::Axis) const override { return false; }
  size_t Fingerprint() const override;

 protected:
  virtual void SetChildrenAlongEllipse();
  /// The point of the ellipse at an angle, in radians.
  Engine::Vector2 At(float angle) const;
};
BOOST_DESCRIBE_STRUCT(EllipseLayoutGroup, (Engine::LayoutGroup), (radiusX, radiusY, clockwise))

/// The same for the painted wheel of twelve runes, where each place has its own offset.
class RuneEllipseLayoutGroup : public EllipseLayoutGroup {
 protected:
  void SetChildrenAlongEllipse() override;
};
BOOST_DESCRIBE_STRUCT(RuneEllipseLayoutGroup, (EllipseLayoutGroup), ())

}  // namespace App::Runtime::View
