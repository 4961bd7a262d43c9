#pragma once
#include <algorithm>
#include <utility>
#include <vector>

namespace App::Runtime {

/// A small map in insertion order; replacing a value keeps its place. The server's records are kept like this, since
/// screens show them in that order.
template <class Key, class Value>
class OrderedMap {
 public:
  const Value* Find(const Key& key) const {
    auto entry = std::ranges::find(entries_, key, &std::pair<Key, Value>::first);
    return entry == entries_.end() ? nullptr : &entry->second;
  }
  Value* Find(const Key& key) { return const_cast<Value*>(std::as_const(*this).Find(key)); }
  bool Contains(const Key& key) const { return Find(key) != nullptr; }

  void Set(const Key& key, Value value) {
    if (Value* former = Find(key))
      *former = std::move(value);
    else
      entries_.emplace_back(key, std::move(value));
  }
  void Clear() { entries_.clear(); }

  std::vector<Value> Values() const {
    std::vector<Value> values;
    values.reserve(entries_.size());
    for (const auto& entry : entries_) values.push_back(entry.second);
    return values;
  }
  auto begin() { return entries_.begin(); }
  auto end() { return entries_.end(); }
  auto begin() const { return entries_.begin(); }
  auto end() const { return entries_.end(); }

 private:
  std::vector<std::pair<Key, Value>> entries_;
};

}  // namespace App::Runtime
