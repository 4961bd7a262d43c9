/*
 * Sorts components by the roles they play on a canvas, combines nested canvas groups and maps
 * points back into tilted planes. GroupState::Of walks from an object to the root and relies on
 * the bits from PartsOf to know which components it may cast to CanvasGroup.
 */
#include "engine/ui/Parts.h"

#include "engine/ui/Graphics.h"
#include "engine/ui/Layout.h"

namespace Engine {

uint8_t PartsOf(const Component& component) {
  static std::unordered_map<const ComponentType*, uint8_t> known;
  // The casts run once per type, for the first component of it that is seen; later ones get the
  // stored bits.
  auto [entry, isNew] = known.try_emplace(&component.Type(), NoPart);
  if (isNew) {
    auto is = [&](const auto* part, Part bit) { return part ? bit : NoPart; };
    entry->second = static_cast<uint8_t>(is(dynamic_cast<const Graphic*>(&component), GraphicPart) |
                                         is(dynamic_cast<const Canvas*>(&component), CanvasPart) |
                                         is(dynamic_cast<const CanvasGroup*>(&component), GroupPart) |
                                         is(dynamic_cast<const RectMask*>(&component), MaskPart) |
                                         is(dynamic_cast<const IPickFilter*>(&component), FilterPart) |
                                         is(dynamic_cast<const IMeshModifier*>(&component), ModifierPart) |
                                         is(dynamic_cast<const LayoutComponent*>(&component), LayoutPart) |
                                         is(dynamic_cast<const ILayoutSelf*>(&component), SelfPart));
  }
  return entry->second;
}

void GroupState::Add(const CanvasGroup& inner) {
  // Alphas multiply, so 0.5 inside 0.5 gives 0.25, while a flag that one group clears stays
  // cleared whatever the others say.
  alpha *= inner.alpha;
  interactable &= inner.interactable;
  blocksRaycasts &= inner.blocksRaycasts;
}

GroupState GroupState::Of(const SceneObject* object) {
  GroupState all;
  for (; object; object = object->Parent())
    for (const Component* component : object->Components())
      if ((PartsOf(*component) & GroupPart) && Counts(*component)) all.Add(static_cast<const CanvasGroup&>(*component));
  return all;
}

std::optional<Vector2> OntoPlane(const Matrix& plane, Vector2 world) {
  Vector2 v = world - plane.origin.XY(), x = plane.x.XY(), y = plane.y.XY();
  // Solves v = a * x + b * y by Cramer's rule. With x = (2, 0), y = (0, 4) and v = (1, 1) the area
  // is 8 and the result (0.5, 0.25). A mirrored plane flips the sign of the area and of both
  // numerators, so only its magnitude is tested.
  float area = Vector2::Cross(x, y);
  if (std::abs(area) < 1e-12f) return std::nullopt;
  return Vector2{Vector2::Cross(v, y) / area, Vector2::Cross(x, v) / area};
}

}  // namespace Engine
