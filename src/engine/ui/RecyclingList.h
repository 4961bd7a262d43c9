#pragma once
#include "engine/ui/Widgets.h"

namespace Engine {

/// Shows any number of items with as many cells as fit on the screen, as a list or a grid along the direction in which
/// its scroll view moves. `cell` is a template inside the list; it is hidden and copied. The list may be filled while
/// hidden, and prepares itself on first use. Cells are filled when the layout of a frame is settled, so they are never
/// seen half done.
class RecyclingList : public Component {
 public:
  Ref<ScrollView> scroll;  // the one on the same object or above, unless set
  Ref<SceneObject> cell;   // the first object in it, unless set
  float gap = 0;
  Vector2 cellSize;      // (0, 0): that of the cell; a cell without a width of its own fills a list
  int columns = 1;       // more than one makes a grid; 0: as many as fit
  bool measure = false;  // every row of a list has the size that its content prefers, even when that changes
  float paddingStart = 0, paddingEnd = 0;

  /// Fills a cell with the item of an index.
  std::function<void(SceneObject& cell, int index)> bind;
  /// Called before a cell is filled with another item, `index`, or put aside (-1).
  std::function<void(SceneObject& cell, int index)> recycle;

  int Count() const { return count_; }
  /// Fills the list from scratch; with `keepPosition` it stays where it was scrolled to, as far as that still exists.
  void SetCount(int count, bool keepPosition = false);
  void Insert(int index, int count);
  void Remove(int index, int count);
  /// Fills the visible cells again.
  void Refresh();
  /// Scrolls an item to the start of the view (0), its middle (0.5) or its end (1), at once or over this many seconds.
  void ScrollTo(int index, float at = 0, float seconds = 0);
  /// The cell that shows an item now, or null.
  SceneObject* CellOf(int index);

  /// Finds its parts. False while something is missing.
  bool Prepare();
  void OnAwake() override { Prepare(); }
  void OnEnable() override;
  void OnDisable() override { settled_.End(); }
  /// A copy starts empty.
  void OnCloned(const Component& source) override;

 private:
  struct Shown {
    int index;
    Ref<SceneObject> cell;
    bool filled = false;
  };
  bool IsAcross() const { return scroll->horizontal && !scroll->vertical; }
  Axis Along() const { return IsAcross() ? Axis::Horizontal : Axis::Vertical; }
  Axis Across() const { return IsAcross() ? Axis::Vertical : Axis::Horizontal; }
  /// Lines are rows of a list that goes down, columns of one that goes sideways.
  int Lines() const { return (planned_ + perLine_ - 1) / perLine_; }
  float StartOf(int line) const;
  int LineAt(float place) const;
  float SizeOf(int line) const;
  float Length() const { return StartOf(Lines()) - (Lines() > 0 ? gap : 0) + paddingEnd; }
  float Offset() const;
  void SetOffset(float offset);

  /// Called after every layout; does nothing unless something has changed.
  void Settle();
  /// Brings everything up to date at once. False while there is nothing to show it on.
  bool ArrangeNow();
  void Plan();
  void Arrange();
  bool ShowLine(int line, int kept);
  Shown& Show(int index);
  void Fill(Shown& shown);
  void Place(const Shown& shown);
  void Recycle(SceneObject& used, int index);
  /// Records the present size of a measured row, and returns by how much it has grown.
  float Measure(const Shown& shown);

  int count_ = 0, planned_ = 0, perLine_ = 1;
  bool dirty_ = true, sizesChanged_ = true, prepared_ = false, arranging_ = false;
  Vector2 own_;          // the size set on the cell; negative for none
  Vector2 view_, size_;  // of the viewport, of a cell
  float seenOffset_ = 0;
  std::vector<float> sizes_;   // of measured rows; negative for those not yet seen, which count as `size_`
  std::vector<float> starts_;  // of measured rows, and where the next one would be
  std::vector<Shown> shown_;   // in order
  std::vector<Ref<SceneObject>> free_;
  ScopedSubscription settled_;
};
BOOST_DESCRIBE_STRUCT(RecyclingList, (), (scroll, cell, gap, cellSize, columns, measure, paddingStart, paddingEnd))

/// The template elements of a canvas and the attributes that bring a component along; assets/ui/README.md lists them.
void AddCanvasElements(class Templates& templates);

// Instantiated once, in RecyclingList.cpp, instead of in each file that uses them.
extern template const ComponentType& TypeOf<RecyclingList>();

}  // namespace Engine
