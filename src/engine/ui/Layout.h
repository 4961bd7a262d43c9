#pragma once
#include "engine/ui/Canvas.h"

namespace Engine {

/// What a layout group may know of a child. A child has what its components ask for; a `LayoutElement` on it holds over
/// them.
struct LayoutSize {
  float min = 0, preferred = 0, flexible = 0;
};

class LayoutElement : public Component {
 public:
  // Below 0: not told.
  float minWidth = -1, minHeight = -1, preferredWidth = -1, preferredHeight = -1, flexWidth = -1, flexHeight = -1;
  bool ignoreLayout = false;
};
BOOST_DESCRIBE_STRUCT(LayoutElement, (),
                      (minWidth, minHeight, preferredWidth, preferredHeight, flexWidth, flexHeight, ignoreLayout))

/// Padding is written "all", "horizontal vertical" or "left top right bottom".
struct Padding {
  float left = 0, top = 0, right = 0, bottom = 0;
  bool operator==(const Padding&) const = default;
};
template <>
struct Attribute<Padding> {
  static bool Parse(std::string_view text, Padding& value);
};

/// Lays out its active children. Works once before drawing, and only where something changed.
class LayoutGroup : public Component {
 public:
  Padding padding;
  TextAlign align = TextAlign::topLeft;

  /// What it would like for itself, from its children.
  virtual LayoutSize Measure(Axis axis) = 0;
  virtual void Arrange(Axis axis) = 0;
};
BOOST_DESCRIBE_STRUCT(LayoutGroup, (), (padding, align))

/// One child after another, along a row or a column. A child keeps its own size on an axis unless `controlWidth` or
/// `controlHeight` gives it what it asks for; `expand` shares out what is left.
class LineLayout : public LayoutGroup {
 public:
  bool vertical = false;
  float gap = 0;
  bool controlWidth = true, controlHeight = true;
  bool expandWidth = false, expandHeight = false;
  bool reverse = false;

  LayoutSize Measure(Axis axis) override;
  void Arrange(Axis axis) override;
};
BOOST_DESCRIBE_STRUCT(LineLayout, (LayoutGroup),
                      (vertical, gap, controlWidth, controlHeight, expandWidth, expandHeight, reverse))

class GridLayout : public LayoutGroup {
 public:
  Vector2 cell{100, 100};
  Vector2 spacing;
  int columns = 0;  // 0: as many as fit

  LayoutSize Measure(Axis axis) override;
  void Arrange(Axis axis) override;
};
BOOST_DESCRIBE_STRUCT(GridLayout, (LayoutGroup), (cell, spacing, columns))

/// Takes the size that its content prefers, on the axes that are switched on: fit="width", "height" or "both".
class ContentFitter : public Component {
 public:
  bool width = false, height = false;
  bool OnAttribute(std::string_view name, std::string_view value) override;
};
BOOST_DESCRIBE_STRUCT(ContentFitter, (), (width, height))

/// Min, preferred and flexible size of any rectangle.
LayoutSize MeasureLayout(const RectTransform& rect, Axis axis);
/// Lays out now what would be laid out before drawing.
void RebuildLayout(RectTransform& rect);

/// Runs the layout of all canvases in the layout phase of each frame.
class LayoutPass {
 public:
  LayoutPass();
  /// Rectangles laid out since the start: stands still while nothing changes.
  uint64_t arranged = 0;
};

}  // namespace Engine
