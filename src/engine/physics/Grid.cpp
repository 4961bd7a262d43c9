#include "engine/physics/Grid.h"

#include <algorithm>
#include <bit>

namespace Engine {

void Grid::Clear() {
  std::fill(cells_.begin(), cells_.end(), nullptr);
  apart_.clear();
  reach_ = 0;
}

void Grid::Build(const std::vector<Entry*>& entries) {
  cells_.resize(std::bit_ceil(entries.size() + 1));
  Clear();
  float sum = 0;
  for (const Entry* entry : entries) sum += std::min(Reach(*entry), 1e6f);
  float mean = std::max(sum / static_cast<float>(std::max<size_t>(entries.size(), 1)), 1e-3f);
  perUnit_ = 1 / (2 * mean);
  largest_ = 3 * mean;
  for (Entry* entry : entries) {
    entry->place = Entry::Place::None;
    Add(*entry);
  }
}

void Grid::Add(Entry& entry) {
  float reach = Reach(entry);
  if (cells_.empty() || reach > largest_) {
    entry.place = Entry::Place::Apart;
    apart_.push_back(&entry);
    return;
  }
  reach_ = std::max(reach_, reach);
  entry.place = Entry::Place::Cell;
  entry.column = Cell(entry.bounds.x + entry.bounds.width / 2);
  entry.row = Cell(entry.bounds.y + entry.bounds.height / 2);
  Entry*& first = cells_[Slot(entry.column, entry.row)];
  entry.previous = nullptr;
  entry.next = first;
  if (first) first->previous = &entry;
  first = &entry;
}

void Grid::Remove(Entry& entry) {
  if (entry.place == Entry::Place::Apart) {
    std::erase(apart_, &entry);
  } else if (entry.place == Entry::Place::Cell) {
    (entry.previous ? entry.previous->next : cells_[Slot(entry.column, entry.row)]) = entry.next;
    if (entry.next) entry.next->previous = entry.previous;
  }
  entry.place = Entry::Place::None;
}

}  // namespace Engine
