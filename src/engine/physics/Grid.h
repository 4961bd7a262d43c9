#pragma once
#include <vector>

#include "engine/base/Vector.h"

namespace Engine {

/// Finds what is near a place. Each entry stands in the one cell of its middle, so a search looks as far beyond its own
/// bounds as the largest entry reaches; those that are far larger than the rest stand apart.
class Grid {
 public:
  struct Entry {
    Rect bounds;
    Entry *previous = nullptr, *next = nullptr;
    int column = 0, row = 0;
    enum class Place { None, Cell, Apart } place = Place::None;
  };

  /// Everything anew, with cells to suit what is there.
  void Build(const std::vector<Entry*>& entries);
  void Add(Entry& entry);
  void Remove(Entry& entry);
  void Clear();

  /// Calls for every entry whose bounds touch these.
  template <class F>
  void ForNear(const Rect& bounds, F&& call) const {
    auto visit = [&](Entry* entry) {
      if (entry->bounds.x <= bounds.x + bounds.width && bounds.x <= entry->bounds.x + entry->bounds.width &&
          entry->bounds.y <= bounds.y + bounds.height && bounds.y <= entry->bounds.y + entry->bounds.height)
        call(*entry);
    };
    for (Entry* entry : apart_) visit(entry);
    int left = Cell(bounds.x - reach_), right = Cell(bounds.x + bounds.width + reach_);
    int bottom = Cell(bounds.y - reach_), top = Cell(bounds.y + bounds.height + reach_);
    if ((right - left + 1.0) * (top - bottom + 1.0) > static_cast<double>(cells_.size())) {
      for (Entry* first : cells_)
        for (Entry* entry = first; entry; entry = entry->next) visit(entry);
      return;
    }
    for (int row = bottom; row <= top; ++row)
      for (int column = left; column <= right; ++column)
        for (Entry* entry = cells_[Slot(column, row)]; entry; entry = entry->next)
          if (entry->column == column && entry->row == row) visit(entry);  // cells far apart may share a slot
  }

 private:
  int Cell(float at) const { return static_cast<int>(std::clamp(std::floor(at * perUnit_), -1e9f, 1e9f)); }
  size_t Slot(int column, int row) const {
    return (static_cast<uint32_t>(column) * 73856093u ^ static_cast<uint32_t>(row) * 19349663u) & (cells_.size() - 1);
  }
  static float Reach(const Entry& entry) { return std::max(entry.bounds.width, entry.bounds.height) / 2; }

  std::vector<Entry*> cells_;  // a power of two
  std::vector<Entry*> apart_;
  float perUnit_ = 1, reach_ = 0, largest_ = 0;
};

}  // namespace Engine
