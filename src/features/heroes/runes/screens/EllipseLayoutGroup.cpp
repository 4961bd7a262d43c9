/*
 * Places the children of a layout group on an ellipse, either evenly or in two separately spaced
 * halves with a small shift for each place. Both ways get their points from At, which also applies
 * the direction.
 */
#include "features/heroes/runes/screens/EllipseLayoutGroup.h"

namespace App::Runtime::View {

using Engine::Vector2;

// Covers the fields that move the children. A new field that affects the layout belongs here too.
size_t EllipseLayoutGroup::Fingerprint() const {
  auto mix = [](size_t seed, auto value) { return seed * 31 + std::hash<decltype(value)>()(value); };
  return mix(mix(mix(LayoutGroup::Fingerprint(), radiusX), radiusY), clockwise);
}

Vector2 EllipseLayoutGroup::At(float angle) const {
  // Mirroring x alone changes both the starting end and the direction: with a radius of 100, angle
  // 0 gives x = -100 if clockwise, or else 100.
  return {std::cos(angle) * radiusX * (clockwise ? -1 : 1), std::sin(angle) * radiusY};
}

void EllipseLayoutGroup::SetChildrenAlongEllipse() {
  auto members = Members();
  for (size_t i = 0; i < members.size(); ++i)
    members[i]->SetAnchoredPosition(At(static_cast<float>(i) * 6.2831855f / static_cast<float>(members.size())));
}

void RuneEllipseLayoutGroup::SetChildrenAlongEllipse() {
  static constexpr std::array<Vector2, 12> offsets = {
      {{0, 0}, {-3, 20}, {5, 0}, {0, 0}, {0, -4}, {0, 18}, {0, 0}, {17, -4}, {17, -4}, {10, -3}, {-2, 4}, {-14, -4}}};
  auto members = Members();
  size_t count = members.size(), half = count / 2;
  for (size_t i = 0; i < count; ++i) {
    // Counted in half turns. With twelve members the first six run from -0.017 to about 0.816, and
    // the others from 0.965 to about 1.798. Members after the twelfth get no offset.
    float turn = i < half ? static_cast<float>(i) / static_cast<float>(half) - 0.017f
                          : static_cast<float>(i - half) / static_cast<float>(count - half) + 0.965f;
    members[i]->SetAnchoredPosition(At(turn * std::numbers::pi_v<float>) +
                                    (i < offsets.size() ? offsets[i] : Vector2()));
  }
}

}  // namespace App::Runtime::View
