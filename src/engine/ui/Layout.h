#pragma once
#include "engine/draw/Text.h"
#include "engine/ui/Canvas.h"

namespace Engine {

/// What a point or size has on this axis.
inline float On(Axis axis, Vector2 v) { return axis == Axis::Horizontal ? v.x : v.y; }

/// What a child asks of its layout group on one axis: the size that was set explicitly, else that of its content. A
/// `LayoutElement` on it overrides both.
struct LayoutSize {
  float min = 0, preferred = 0, flexible = 0;
};

/// A component that the layout depends on: changing its fields causes a new layout.
class LayoutComponent : public Component {
 public:
  /// A number that changes with the fields.
  virtual size_t Fingerprint() const = 0;

 private:
  friend class LayoutPass;
  size_t seen_ = 0;
};

class LayoutElement : public LayoutComponent {
 public:
  // Negative: not set.
  float minWidth = -1, minHeight = -1, preferredWidth = -1, preferredHeight = -1, flexWidth = -1, flexHeight = -1;
  bool ignoreLayout = false;
  size_t Fingerprint() const override;
};
BOOST_DESCRIBE_STRUCT(LayoutElement, (),
                      (minWidth, minHeight, preferredWidth, preferredHeight, flexWidth, flexHeight, ignoreLayout))

/// Padding is written "all", "across updown" or "left top right bottom".
struct Padding {
  float left = 0, top = 0, right = 0, bottom = 0;
  bool operator==(const Padding&) const = default;
};
template <>
struct Attribute<Padding> {
  static bool Parse(std::string_view text, Padding& value);
};

/// Lays out its active children. Works once before drawing, and only where something has changed. Without a size of its
/// own, a group takes that of its content.
class LayoutGroup : public LayoutComponent {
 public:
  Padding padding;
  TextAlign align = TextAlign::center;

  /// The size that it asks for itself, based on its children.
  virtual LayoutSize Measure(Axis axis) = 0;
  virtual void Arrange(Axis axis) = 0;
  /// Whether it decides the size of its children on that axis.
  virtual bool Controls(Axis) const { return true; }
  size_t Fingerprint() const override;

 protected:
  /// The children that take part, in order.
  std::vector<RectTransform*> Members() const;
  Vector2 Inner() const;  // what the padding leaves
  float Before(Axis axis) const { return axis == Axis::Horizontal ? padding.left : padding.top; }
  float Around(Axis axis) const {
    return axis == Axis::Horizontal ? padding.left + padding.right : padding.top + padding.bottom;
  }
  /// 0 at the left or top, 1 at the right or bottom.
  float Alignment(Axis axis) const;
};
BOOST_DESCRIBE_STRUCT(LayoutGroup, (), (padding, align))

/// One child after another, along a row or a column. Children get the size that they ask for; `expandWidth` and
/// `expandHeight` share out what is left.
class LineLayout : public LayoutGroup {
 public:
  bool vertical = false;
  float gap = 0;
  bool expandWidth = false, expandHeight = false;

  LayoutSize Measure(Axis axis) override;
  void Arrange(Axis axis) override;
  size_t Fingerprint() const override;

 private:
  LayoutSize Ask(const RectTransform& child, Axis axis) const;
  void ArrangeAlong(Axis axis);
  void ArrangeAcross(Axis axis);
};
BOOST_DESCRIBE_STRUCT(LineLayout, (LayoutGroup), (vertical, gap, expandWidth, expandHeight))

class GridLayout : public LayoutGroup {
 public:
  Vector2 cell{100, 100};
  Vector2 spacing;
  int columns = 0;  // 0: as many as fit

  LayoutSize Measure(Axis axis) override;
  void Arrange(Axis axis) override;
  size_t Fingerprint() const override;

 private:
  int Columns(int count) const;
};
BOOST_DESCRIBE_STRUCT(GridLayout, (LayoutGroup), (cell, spacing, columns))

/// Sets the size of its own rectangle during the layout: first the width, then, with that, the height.
class ILayoutSelf {
 public:
  virtual ~ILayoutSelf() = default;
  virtual void LayOutSelf(Axis axis) = 0;
};

/// Takes the size that its content prefers, whatever size it was given, on the axes that are switched on: fit="width",
/// "height" or "both".
class ContentFitter : public LayoutComponent {
 public:
  bool width = false, height = false;
  size_t Fingerprint() const override { return static_cast<size_t>(width + 2 * height); }
  bool OnAttribute(std::string_view name, std::string_view value) override;
};
BOOST_DESCRIBE_STRUCT(ContentFitter, (), (width, height))

/// Min, preferred and flexible size of any rectangle, as a group around it would see it.
LayoutSize MeasureLayout(const RectTransform& rect, Axis axis);
/// The size that its content alone asks for; none when no content asks for any.
std::optional<LayoutSize> MeasureContent(const RectTransform& rect, Axis axis);
/// Does the pending layout now instead of before drawing. Works on hidden objects too.
void RebuildLayout(RectTransform& rect);

/// Runs the layout of all canvases in the layout phase of each frame.
class LayoutPass {
 public:
  LayoutPass();
  /// Rectangles laid out since the start: stands still while nothing changes.
  uint64_t arranged = 0;
  /// Raised when sizes are settled. What listeners change now, such as the cells of a list, is laid out in the same
  /// frame.
  Event<> settled;

 private:
  friend class Canvas;
  friend void RebuildLayout(RectTransform& rect);
  void Run();
  void LookForChanges(SceneObject& object);
  void LayOut(RectTransform& top);
  void LayOut(SceneObject& object, Axis axis);

  std::vector<Canvas*> canvases_;
};

/// While it exists, changes of rectangles count as made by a layout: they set no sizes of their own.
class LayoutScope {
 public:
  LayoutScope() : former_(std::exchange(RectTransform::layingOut, true)) {}
  ~LayoutScope() { RectTransform::layingOut = former_; }
  LayoutScope(const LayoutScope&) = delete;
  LayoutScope& operator=(const LayoutScope&) = delete;

 private:
  bool former_;
};

// Instantiated once, in Layout.cpp, instead of in each file that uses them.
extern template const ComponentType& TypeOf<LayoutElement>();
extern template const ComponentType& TypeOf<LineLayout>();
extern template const ComponentType& TypeOf<GridLayout>();
extern template const ComponentType& TypeOf<ContentFitter>();

}  // namespace Engine
