#pragma once
#include "engine/core/RectTransform.h"

/// Placing rectangles of a canvas, beyond what `RectTransform` offers itself.
namespace Kestrel::Core::Extensions {

enum class AnchorPresets {
  TopLeft,
  TopCenter,
  TopRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  BottomLeft,
  BottomCenter,
  BottomRight,
  VerticalStretchLeft,
  VerticalStretchRight,
  VerticalStretchCenter,
  HorizontalStretchTop,
  HorizontalStretchMiddle,
  HorizontalStretchBottom,
  StretchAll
};

enum class PivotPresets {
  TopLeft,
  TopCenter,
  TopRight,
  MiddleLeft,
  MiddleCenter,
  MiddleRight,
  BottomLeft,
  BottomCenter,
  BottomRight
};

/// Hangs the rectangle on those anchors, so far from them. Numbers without a preset leave the anchors, or the pivot.
void SetAnchor(Engine::RectTransform& rect, AnchorPresets preset, float offsetX = 0, float offsetY = 0);
void SetPivot(Engine::RectTransform& rect, PivotPresets preset);

/// Fills the parent; the pivot moves to the middle unless it is preserved.
void MatchParentSize(Engine::RectTransform& rect, bool preservePivot);

/// Moves a corner to that place in the parent's space.
void SetBottomLeftPosition(Engine::RectTransform& rect, Engine::Vector2 position);
void SetTopLeftPosition(Engine::RectTransform& rect, Engine::Vector2 position);
void SetBottomRightPosition(Engine::RectTransform& rect, Engine::Vector2 position);
void SetTopRightPosition(Engine::RectTransform& rect, Engine::Vector2 position);

// --- In the world
/// Width and height along the rectangle's own sides.
Engine::Vector2 GetWorldSize(const Engine::RectTransform& rect);
/// The smallest upright rectangle around it.
Engine::Rect GetBounds(const Engine::RectTransform& rect);

// --- Points within it: (0, 0) is the lower left corner of a normalised point, (1, 1) the upper right one.
Engine::Vector2 ConvertLocalPointToPointNormalizedBySize(const Engine::RectTransform& rect, Engine::Vector2 localPoint);
Engine::Vector2 ConvertPointNormalizedBySizeToLocalPoint(const Engine::RectTransform& rect, Engine::Vector2 normalized);
/// The edges count.
bool IsLocalPointInRect(const Engine::RectTransform& rect, Engine::Vector2 localPoint);

// --- Distance from an edge of the parent, without moving the anchors
float GetInsetFromParentEdge(const Engine::RectTransform& child, const Engine::RectTransform& parent,
                             Engine::Edge edge);
void SetInsetAndSizeFromParentEdgeWithCurrentAnchors(Engine::RectTransform& child, Engine::Edge edge, float inset,
                                                     float size);

}  // namespace Kestrel::Core::Extensions
