#pragma once
#include "engine/core/RectTransform.h"

/// Placing rectangles of a canvas, beyond what `RectTransform` offers itself. Those that return a rectangle return
/// their own.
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

/// Attaches the rectangle to these anchors, at this offset. Numbers without a preset leave the anchors, or the pivot,
/// as they are.
Engine::RectTransform& SetAnchor(Engine::RectTransform& rect, AnchorPresets preset, float offsetX = 0,
                                 float offsetY = 0);
Engine::RectTransform& SetPivot(Engine::RectTransform& rect, PivotPresets preset);

/// Fills the parent; the pivot moves to the middle unless it is preserved.
void MatchParentSize(Engine::RectTransform& rect, bool preservePivot);

/// Moves the pivot or a corner to a position in the parent's space.
Engine::RectTransform& SetPivotPosition(Engine::RectTransform& rect, Engine::Vector2 position);
Engine::RectTransform& SetBottomLeftPosition(Engine::RectTransform& rect, Engine::Vector2 position);
Engine::RectTransform& SetTopLeftPosition(Engine::RectTransform& rect, Engine::Vector2 position);
Engine::RectTransform& SetBottomRightPosition(Engine::RectTransform& rect, Engine::Vector2 position);
Engine::RectTransform& SetTopRightPosition(Engine::RectTransform& rect, Engine::Vector2 position);

// --- In the world
/// Width and height along the rectangle's own sides.
Engine::Vector2 GetWorldSize(const Engine::RectTransform& rect);
/// From its lower left corner; meant for rectangles that are not turned.
Engine::Rect GetWorldRect(const Engine::RectTransform& rect);
/// How far a point of the world lies from the lower left corner, in units of the rectangle; -1 along a side that it
/// lies beyond.
Engine::Vector2 GetPixelFromWorldPoint(const Engine::RectTransform& rect, Engine::Vector3 worldPoint);
/// The smallest upright rectangle around it.
Engine::Rect GetBounds(const Engine::RectTransform& rect);
/// Whether these bounds touch the other ones.
bool IsInsideBoundary(const Engine::RectTransform& rect, const Engine::Rect& other);

// --- Points within it: (0, 0) is the lower left corner of a normalised point, (1, 1) the upper right one.
Engine::Vector2 ConvertLocalPointToPointNormalizedBySize(const Engine::RectTransform& rect, Engine::Vector2 localPoint);
Engine::Vector2 ConvertPointNormalizedBySizeToLocalPoint(const Engine::RectTransform& rect, Engine::Vector2 normalized);
/// Points on the edges are inside.
bool IsLocalPointInRect(const Engine::RectTransform& rect, Engine::Vector2 localPoint);

// --- Distance from an edge of the parent, without moving the anchors
float GetInsetFromParentEdge(const Engine::RectTransform& child, const Engine::RectTransform& parent,
                             Engine::Edge edge);
void SetInsetAndSizeFromParentEdgeWithCurrentAnchors(Engine::RectTransform& child, Engine::Edge edge, float inset,
                                                     float size);
/// Changes the size along that edge's axis; the distance from the edge stays.
void SetSizeFromParentEdgeWithCurrentAnchors(Engine::RectTransform& child, const Engine::RectTransform& parent,
                                             Engine::Edge edge, float size);
/// From the parent's lower left corner to its own, in the parent's space.
Engine::Vector2 GetBottomLeftCornerDisplacementFromParentBottomLeftCorner(const Engine::RectTransform& rect);

}  // namespace Kestrel::Core::Extensions
