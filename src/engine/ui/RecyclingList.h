#pragma once
#include "engine/ui/Widgets.h"

namespace Engine {

/// Shows any number of items with as many cells as fit on the screen. `cell` is a template inside the list; it is
/// hidden and copied. May be filled while hidden; starts itself on first use.
class RecyclingList : public Component {
 public:
  Ref<ScrollView> scroll;
  Ref<SceneObject> cell;
  float gap = 0;
  Vector2 cellSize;      // (0, 0): that of the cell; rows that ask for it are measured, see `measure`
  int columns = 1;       // more than one makes a grid; 0: as many as fit
  bool measure = false;  // every row has the height its content prefers
  float paddingStart = 0, paddingEnd = 0;

  /// Fills a cell with the item of an index.
  std::function<void(SceneObject& cell, int index)> bind;
  /// Told before a cell is filled with another item.
  std::function<void(SceneObject& cell, int index)> recycle;

  int Count() const { return count_; }
  /// Everything anew; keeps the place in the list where it still exists.
  void SetCount(int count, bool keepPosition = false);
  void Insert(int index, int count = 1);
  void Remove(int index, int count = 1);
  /// Fills the visible cells again.
  void Refresh();
  void RefreshItem(int index);
  /// Puts an item at the start of what is seen (0), its middle (0.5) or its end (1).
  void ScrollTo(int index, float at = 0);
  /// The cell that shows an item now, or null.
  SceneObject* CellOf(int index) const;

  void OnLateUpdate() override;

 private:
  struct Shown {
    int index;
    Ref<SceneObject> cell;
  };
  void Prepare();
  void Arrange();

  int count_ = 0;
  bool dirty_ = true, prepared_ = false;
  std::vector<float> sizes_;
  std::vector<Shown> shown_;
  std::vector<Ref<SceneObject>> free_;
};
BOOST_DESCRIBE_STRUCT(RecyclingList, (), (scroll, cell, gap, cellSize, columns, measure, paddingStart, paddingEnd))

/// The template elements of a canvas: <Image>, <Text>, <Button>, <Toggle>, <Slider>, <Dropdown>, <Input>, <Scroll>,
/// <List>, <Row>, <Column>, <Grid>, <Canvas>, and the attributes that bring a component along.
void AddCanvasElements(class Templates& templates);

}  // namespace Engine
