#pragma once
#include <algorithm>
#include <cmath>
#include <vector>

#include "engine/base/Vector.h"

namespace Engine {

/// Finds what is near a place. Each entry is stored only in the cell of its centre, so a search looks beyond its own
/// bounds as far as the largest entry reaches. Entries that are far larger than the rest, or were added after the last
/// `Build`, are kept in a separate list.
class Grid {
 public:
  struct Entry {
    Rect bounds;
    enum class Home { None, Cell, Apart } home = Home::None;
    size_t place = 0;  // index in the cells or in that list
  };

  /// Rebuilds the grid, with cells that suit the entries.
  void Build(const std::vector<Entry*>& entries);
  void Add(Entry& entry);
  void Remove(Entry& entry);

  /// Calls `call` for every entry whose bounds touch these.
  template <class F>
  void ForNear(const Rect& bounds, F&& call) const {
    float right = bounds.x + bounds.width, top = bounds.y + bounds.height;
    auto visit = [&](const Item* item, const Item* end) {
      for (; item != end; ++item) {
        const Rect& other = item->bounds;
        // Without branching: which side separates them is unpredictable.
        float beside = std::max(other.x - right, bounds.x - (other.x + other.width));
        float above = std::max(other.y - top, bounds.y - (other.y + other.height));
        if (std::max(beside, above) <= 0) call(*item->entry);
      }
    };
    visit(apart_.data(), apart_.data() + apart_.size());
    if (items_.empty()) return;
    auto cells = [&](int first, int last) { visit(&items_[0] + starts_[first], &items_[0] + starts_[last + 1]); };
    int column = Cell(bounds.x - reach_), row = Cell(bounds.y - reach_);
    int columns = std::min(Cell(right + reach_) - column + 1, side_),
        rows = std::min(Cell(top + reach_) - row + 1, side_);
    column &= side_ - 1;
    for (int i = 0; i < rows; ++i) {
      int line = ((row + i) & (side_ - 1)) * side_;
      cells(line + column, line + std::min(column + columns, side_) - 1);
      if (column + columns > side_) cells(line, line + column + columns - side_ - 1);
    }
  }

 private:
  struct Item {
    Rect bounds;
    Entry* entry;
  };

  int Cell(float at) const { return static_cast<int>(std::clamp(std::floor(at * perUnit_), -1e9f, 1e9f)); }
  /// Cells repeat every `side_` columns and rows, so the world may be of any size.
  size_t SlotOf(const Entry& entry) const {
    Vector2 middle = entry.bounds.Center();
    return static_cast<size_t>((Cell(middle.y) & (side_ - 1)) * side_ + (Cell(middle.x) & (side_ - 1)));
  }

  std::vector<Item> items_, apart_;  // `items_` row by row, cell by cell
  std::vector<size_t> starts_;       // of each cell, and the end
  int side_ = 1;                     // a power of two
  float perUnit_ = 1, reach_ = 0;
};

}  // namespace Engine
