#pragma once
#include <array>

#include "engine/core/Component.h"
#include "engine/core/SceneObject.h"

namespace Engine {

enum class Axis { Horizontal = 0, Vertical = 1 };
enum class Edge { Left = 0, Right = 1, Top = 2, Bottom = 3 };

/// The rectangle of an object on a canvas. Its corners are attached to two anchors, fractions of the parent's
/// rectangle; size and position are relative to them. They determine the object's local position; setting either one
/// updates the other.
class RectTransform : public Component {
 public:
  Vector2 AnchorMin() const { return anchorMin_; }
  Vector2 AnchorMax() const { return anchorMax_; }
  Vector2 Pivot() const { return pivot_; }
  Vector2 AnchoredPosition() const { return anchoredPosition_; }
  Vector2 SizeDelta() const { return sizeDelta_; }
  void SetAnchors(Vector2 min, Vector2 max);
  void SetPivot(Vector2 pivot) { Set(pivot_, pivot); }
  void SetAnchoredPosition(Vector2 position) { Set(anchoredPosition_, position); }
  void SetSizeDelta(Vector2 delta);
  /// Offset of the lower left corner from the lower left anchor, and of the upper right corner from the upper right
  /// one.
  Vector2 OffsetMin() const { return anchoredPosition_ - sizeDelta_ * pivot_; }
  Vector2 OffsetMax() const { return anchoredPosition_ + sizeDelta_ * (Vector2{1, 1} - pivot_); }
  void SetOffsetMin(Vector2 offset);
  void SetOffsetMax(Vector2 offset);

  Vector2 Size() const { return size_; }
  /// In the object's own space: the origin is the pivot, y points up.
  Rect LocalRect() const { return {-pivot_.x * size_.x, -pivot_.y * size_.y, size_.x, size_.y}; }
  /// Lower left, upper left, upper right, lower right.
  std::array<Vector3, 4> WorldCorners() const;
  /// Resizes about the pivot and leaves the anchors alone.
  void SetSize(Axis axis, float size);
  void SetSize(Vector2 size) {
    SetSize(Axis::Horizontal, size.x);
    SetSize(Axis::Vertical, size.y);
  }
  /// Attaches it to one edge of the parent.
  void SetInsetAndSize(Edge edge, float inset, float size);
  /// Fills the parent but for these margins.
  void Stretch(float left = 0, float top = 0, float right = 0, float bottom = 0);

  /// The size that was set explicitly on an axis, whatever a layout makes of it. Negative if none was: then the content
  /// decides.
  float OwnSize(Axis axis) const { return own_[static_cast<int>(axis)]; }
  /// Asks for a new layout of this rectangle and its children before the next drawing.
  void MarkLayout();
  bool needsLayout = true;
  /// Set while a layout moves rectangles: such changes request no new layout above them and don't count as explicit
  /// sizes.
  static bool layingOut;

  /// anchor="fill|top|bottom|left|right|center|topLeft|…|topFill|leftFill|…" or four numbers; pivot, x, y, width,
  /// height; where it is stretched, margin="all", "across updown" or "left top right bottom".
  bool OnAttribute(std::string_view name, std::string_view value) override;
  void OnCloned(const Component& source) override;

 private:
  friend class SceneObject;
  void Set(Vector2& field, Vector2 value);
  /// Sets the size delta. On an axis where the anchors coincide, changing it counts as setting the size explicitly.
  void Resize(Vector2 delta);
  void Own(Axis axis, float size);
  /// Recomputes size and local position, also of the children, unless those are known to stay.
  void Place(bool childrenStay = false);
  void LocalPositionSet();
  Vector2 AnchorPoint() const;
  Vector2 ParentSize() const;

  Vector2 anchorMin_{0.5f, 0.5f}, anchorMax_{0.5f, 0.5f}, pivot_{0.5f, 0.5f};
  Vector2 anchoredPosition_, sizeDelta_{100, 100};
  Vector2 size_{100, 100};
  std::array<float, 2> own_{-1, -1};
};

}  // namespace Engine
