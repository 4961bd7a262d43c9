#pragma once
#include <functional>
#include <optional>
#include <unordered_map>

#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/draw/Sprite.h"

namespace Kestrel::Core::Types {

/// Values that are made when they are first asked for.
template <class Key, class Value>
class LazyDictionary {
 public:
  void Add(const Key& key, std::function<Value()> constructor) {
    if (!constructor) throw Engine::ArgumentNullError("constructor");
    if (!values_.try_emplace(key, Container{std::move(constructor), {}}).second)
      throw Engine::ArgumentError(Engine::Format("There is an item for key {0} already.", key));
  }
  /// Throws for a key that was never added.
  const Value& operator[](const Key& key) {
    auto entry = values_.find(key);
    if (entry == values_.end()) throw Engine::ArgumentError(Engine::Format("Failed returning item for key {0}.", key));
    Container& container = entry->second;
    if (!container.value) container.value = container.constructor();
    return *container.value;
  }

 private:
  struct Container {
    std::function<Value()> constructor;
    std::optional<Value> value;
  };
  std::unordered_map<Key, Container> values_;
};

/// Pictures by name.
using LazyTexture2DCache = LazyDictionary<std::string, std::shared_ptr<Engine::Texture>>;

}  // namespace Kestrel::Core::Types
