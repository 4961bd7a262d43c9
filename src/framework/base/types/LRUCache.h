#pragma once
#include <list>
#include <optional>
#include <unordered_map>
#include <vector>

#include "engine/base/Errors.h"

namespace Kestrel::Core::Types {

/// Keeps a limited number of values; a new one replaces the least recently used one.
template <class Key, class Value>
class LRUCache {
 public:
  explicit LRUCache(int maxCount) : maxCount_(maxCount) {
    if (maxCount < 1) throw Engine::ArgumentError("Max count must be greater than zero.");
  }

  /// Returns the entry that was replaced, if any. Nothing changes for a key that is there already.
  std::optional<std::pair<Key, Value>> Add(const Key& key, Value value) {
    if (places_.contains(key)) return std::nullopt;
    std::optional<std::pair<Key, Value>> removed;
    if (IsFull()) {
      removed = std::move(entries_.back());
      entries_.pop_back();
      places_.erase(removed->first);
    }
    entries_.emplace_front(key, std::move(value));
    places_[key] = entries_.begin();
    return removed;
  }
  /// Null for a key that is not there; otherwise it counts as used now.
  Value* TryGetValue(const Key& key) {
    auto place = places_.find(key);
    if (place == places_.end()) return nullptr;
    entries_.splice(entries_.begin(), entries_, place->second);
    return &place->second->second;
  }
  /// Returns whether it was there.
  bool Remove(const Key& key) {
    auto place = places_.find(key);
    if (place == places_.end()) return false;
    entries_.erase(place->second);
    places_.erase(place);
    return true;
  }
  void Clear() {
    entries_.clear();
    places_.clear();
  }
  /// Most recently used first.
  std::vector<Key> GetKeys() const {
    std::vector<Key> keys;
    for (auto& [key, value] : entries_) keys.push_back(key);
    return keys;
  }
  int Count() const { return static_cast<int>(entries_.size()); }
  bool IsFull() const { return Count() >= maxCount_; }

 private:
  int maxCount_;
  std::list<std::pair<Key, Value>> entries_;
  std::unordered_map<Key, typename std::list<std::pair<Key, Value>>::iterator> places_;
};

}  // namespace Kestrel::Core::Types
