#pragma once
#include <vector>

#include "engine/base/Vector.h"

namespace Engine {

/// Finds what is near a place. Each entry stands in the one cell of its middle, so a search looks as far beyond its own
/// bounds as the largest entry reaches. Those that are far larger than the rest, or came after the last `Build`, stand
/// apart.
class Grid {
 public:
  struct Entry {
    Rect bounds;
    enum class Home { None, Cell, Apart } home = Home::None;
    size_t place = 0;  // there
  };

  /// Everything anew, with cells to suit what is there.
  void Build(const std::vector<Entry*>& entries);
  void Add(Entry& entry);
  void Remove(Entry& entry);

  /// Calls for every entry whose bounds touch these.
  template <class F>
  void ForNear(const Rect& bounds, F&& call) const {
    auto visit = [&](const Item& item) {
      if (item.bounds.x <= bounds.x + bounds.width && bounds.x <= item.bounds.x + item.bounds.width &&
          item.bounds.y <= bounds.y + bounds.height && bounds.y <= item.bounds.y + item.bounds.height)
        call(*item.entry);
    };
    for (const Item& item : apart_) visit(item);
    if (items_.empty()) return;
    int left = Cell(bounds.x - reach_), right = Cell(bounds.x + bounds.width + reach_);
    int bottom = Cell(bounds.y - reach_), top = Cell(bounds.y + bounds.height + reach_);
    right = std::min(right, left + side_ - 1);  // each cell once
    top = std::min(top, bottom + side_ - 1);
    for (int row = bottom; row <= top; ++row)
      for (int column = left; column <= right; ++column)
        for (size_t slot = Slot(column, row), i = starts_[slot]; i < starts_[slot + 1]; ++i) visit(items_[i]);
  }

 private:
  struct Item {
    Rect bounds;
    Entry* entry;
  };

  int Cell(float at) const { return static_cast<int>(std::clamp(std::floor(at * perUnit_), -1e9f, 1e9f)); }
  /// The same cells serve again every `side_` columns and rows, so the world may be of any size.
  size_t Slot(int column, int row) const {
    return static_cast<size_t>((row & (side_ - 1)) * side_ + (column & (side_ - 1)));
  }
  size_t SlotOf(const Entry& entry) const {
    Vector2 middle = entry.bounds.Center();
    return Slot(Cell(middle.x), Cell(middle.y));
  }

  std::vector<Item> items_, apart_;  // the first cell by cell
  std::vector<size_t> starts_;       // of each cell, and the end
  int side_ = 1;                     // a power of two
  float perUnit_ = 1, reach_ = 0;
};

}  // namespace Engine
