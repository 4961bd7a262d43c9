#pragma once
#include "engine/ui/Layout.h"

namespace App::Runtime::View {

/// Lays out its children on an ellipse around its middle, the first one beside it. They keep their own sizes.
class EllipseLayoutGroup : public Engine::LayoutGroup {
 public:
  float radiusX = 100, radiusY = 50;
  bool clockwise = true;  // from the left; otherwise counter-clockwise from the right

  Engine::LayoutSize Measure(Engine::Axis) override { return {}; }
  void Arrange(Engine::Axis axis) override {
    if (axis == Engine::Axis::Horizontal) SetChildrenAlongEllipse();
  }
  bool Controls(Engine::Axis) const override { return false; }
  size_t Fingerprint() const override;

 protected:
  virtual void SetChildrenAlongEllipse();
  /// The point at that angle, in radians.
  Engine::Vector2 At(float angle) const;
};
BOOST_DESCRIBE_STRUCT(EllipseLayoutGroup, (Engine::LayoutGroup), (radiusX, radiusY, clockwise))

/// The same for a wheel of twelve that is painted by hand: each place has an offset of its own.
class RuneEllipseLayoutGroup : public EllipseLayoutGroup {
 protected:
  void SetChildrenAlongEllipse() override;
};
BOOST_DESCRIBE_STRUCT(RuneEllipseLayoutGroup, (EllipseLayoutGroup), ())

}  // namespace App::Runtime::View
