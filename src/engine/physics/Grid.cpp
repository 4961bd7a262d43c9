/*
 * Fills the cells that `ForNear` searches. `Build` derives the size and number of cells from the
 * entries, then sorts these into one array by cell; later changes leave the layout of that array
 * alone. Bounds are copied, so an entry that moves has to be removed and added again.
 */
#include "engine/physics/Grid.h"

#include <algorithm>
#include <limits>

namespace Engine {

static float Reach(const Grid::Entry& entry) { return std::max(entry.bounds.width, entry.bounds.height) / 2; }

void Grid::Build(const std::vector<Entry*>& entries) {
  items_.clear();
  apart_.clear();
  reach_ = 0;
  if (entries.empty()) return;
  float sum = 0;
  for (const Entry* entry : entries) sum += std::min(Reach(*entry), 1e6f);
  float mean = std::max(sum / static_cast<float>(entries.size()), 1e-3f);
  perUnit_ = 1 / (2 * mean);
  // 20 entries give side 8, since 4 * 4 cells are too few.
  for (side_ = 1; static_cast<size_t>(side_ * side_) < entries.size();) side_ *= 2;

  // A counting sort: the number of entries in each cell, then where the cell ends. Filling it from there turns that
  // into its start.
  starts_.assign(static_cast<size_t>(side_ * side_) + 1, 0);
  for (Entry* entry : entries) {
    float reach = Reach(*entry);
    // In the cells, one huge entry would widen each search through `reach_`.
    if (reach > 3 * mean) {
      Add(*entry);
      continue;
    }
    reach_ = std::max(reach_, reach);
    entry->home = Entry::Home::Cell;
    entry->place = SlotOf(*entry);
    ++starts_[entry->place];
  }
  size_t end = 0;
  // Counts 2, 0, 1, 0 become ends 2, 2, 3, 3; filling leaves the starts 0, 2, 2, 3.
  for (size_t& start : starts_) start = end += start;
  items_.resize(end);
  for (Entry* entry : entries) {
    if (entry->home != Entry::Home::Cell) continue;
    entry->place = --starts_[entry->place];
    items_[entry->place] = {entry->bounds, entry};
  }
}

void Grid::Add(Entry& entry) {
  entry.home = Entry::Home::Apart;
  entry.place = apart_.size();
  apart_.push_back({entry.bounds, &entry});
}

void Grid::Remove(Entry& entry) {
  if (entry.home == Entry::Home::Cell) {
    items_[entry.place].bounds.x = std::numeric_limits<float>::infinity();  // touches nothing any more
  } else if (entry.home == Entry::Home::Apart) {
    // The last one fills the hole and must learn its new place.
    apart_[entry.place] = apart_.back();
    apart_[entry.place].entry->place = entry.place;
    apart_.pop_back();
  }
  entry.home = Entry::Home::None;
}

}  // namespace Engine
