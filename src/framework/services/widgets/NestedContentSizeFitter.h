#pragma once
#include "engine/ui/Layout.h"

namespace Kestrel::Core::UI {

/// Fits its rectangle to another one, such as a bubble to the text in it.
class NestedContentSizeFitter : public Engine::LayoutComponent, public Engine::ILayoutSelf {
 public:
  enum class FitMode { Unconstrained = 0, MinSize = 1, PreferredSize = 2, LimitedPreferredSize = 3 };

  Engine::Ref<Engine::RectTransform> referenceTransform;
  FitMode horizontalFit = FitMode::Unconstrained, verticalFit = FitMode::Unconstrained;
  // For `LimitedPreferredSize`: the largest size that counts, and what is added to it.
  float horizontalLimit = 200, horizontalAllowance = 0;
  float verticalLimit = 200, verticalAllowance = 0;

  /// Asks for a new layout of its rectangle; changes of the fields and of the other rectangle are noticed without it.
  void SetDirty() {
    if (IsRunning()) Object().Rect()->MarkLayout();
  }
  size_t Fingerprint() const override;
  void LayOutSelf(Engine::Axis axis) override;

 private:
  /// Negative: it is left alone.
  float Wanted(Engine::Axis axis) const;
};
BOOST_DESCRIBE_ENUM(NestedContentSizeFitter::FitMode, Unconstrained, MinSize, PreferredSize, LimitedPreferredSize)
BOOST_DESCRIBE_STRUCT(NestedContentSizeFitter, (),
                      (referenceTransform, horizontalFit, verticalFit, horizontalLimit, horizontalAllowance,
                       verticalLimit, verticalAllowance))

}  // namespace Kestrel::Core::UI
