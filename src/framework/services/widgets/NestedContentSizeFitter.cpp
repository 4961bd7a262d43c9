/*
 * Sizes a rectangle by the measured layout of another one. `Wanted` works out the size for one
 * axis, `LayOutSelf` applies it, and `Fingerprint` condenses both axes into one number that
 * follows the fields and the measured content.
 */
#include "framework/services/widgets/NestedContentSizeFitter.h"

namespace Kestrel::Core::UI {

float NestedContentSizeFitter::Wanted(Engine::Axis axis) const {
  bool across = axis == Engine::Axis::Horizontal;
  FitMode fit = across ? horizontalFit : verticalFit;
  if (fit == FitMode::Unconstrained || !referenceTransform) return -1;
  Engine::LayoutSize size = MeasureLayout(*referenceTransform, axis);
  if (fit == FitMode::MinSize) return size.min;
  if (fit == FitMode::PreferredSize) return size.preferred;
  // The limit caps the measured size only: 260 preferred, a limit of 200 and an allowance of 20
  // give 220.
  return across ? horizontalAllowance + std::min(size.preferred, horizontalLimit)
                : verticalAllowance + std::min(size.preferred, verticalLimit);
}

size_t NestedContentSizeFitter::Fingerprint() const {
  std::hash<float> hash;
  return hash(Wanted(Engine::Axis::Horizontal)) * 31 + hash(Wanted(Engine::Axis::Vertical));
}

void NestedContentSizeFitter::LayOutSelf(Engine::Axis axis) {
  if (float size = Wanted(axis); size >= 0) Object().Rect()->SetSize(axis, size);
}

}  // namespace Kestrel::Core::UI
