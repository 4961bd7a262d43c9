/*
 * Stores objects in order of first registration, with a map from type id to index.
 */
#include "framework/base/architecture/IOCContainer.h"

namespace Brook::Runtime {

void IOCContainer::Put(size_t type, Entry entry) {
  auto [place, isNew] = places_.try_emplace(type, entries_.size());
  if (isNew) {
    entries_.push_back(std::move(entry));
  } else {
    // Swapping in place keeps the index valid and the order unchanged; `entry` then holds the
    // former object.
    std::swap(entries_[place->second], entry);
    replaced_.push_back(std::move(entry.object));
  }
}

void* IOCContainer::Find(size_t type) const {
  auto place = places_.find(type);
  return place == places_.end() ? nullptr : entries_[place->second].as;
}

void IOCContainer::Clear() {
  places_.clear();
  while (!entries_.empty()) entries_.pop_back();
  replaced_.clear();
}

}  // namespace Brook::Runtime
