#pragma once
#include "engine/ui/Canvas.h"

namespace Engine {

/// The role of a component on a canvas. Cached for each class, since every frame asks every component.
enum Part : uint8_t {
  NoPart = 0,
  GraphicPart = 1,
  CanvasPart = 2,
  GroupPart = 4,
  MaskPart = 8,
  FilterPart = 16,
  ModifierPart = 32,
  LayoutPart = 64,
  SelfPart = 128
};
uint8_t PartsOf(const Component& component);

/// Switched on and not about to be destroyed, whether its object is shown or not.
inline bool Counts(const Component& component) { return component.IsEnabled() && !component.IsDoomed(); }
inline bool Counts(const SceneObject& object) { return object.IsActiveSelf() && !object.IsDoomedSelf(); }

/// The combined effect of the canvas groups from an object upwards.
struct GroupState {
  float alpha = 1;
  bool interactable = true, blocksRaycasts = true;

  void Add(const CanvasGroup& inner);
  static GroupState Of(const SceneObject* object);
};

/// Converts a point back into a flat space that may be turned, mirrored or seen from the side. None when it is seen
/// edge-on.
std::optional<Vector2> OntoPlane(const Matrix& plane, Vector2 world);

}  // namespace Engine
