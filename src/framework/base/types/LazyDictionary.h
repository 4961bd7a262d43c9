#pragma once
#include <functional>
#include <iterator>
#include <optional>
#include <unordered_map>

#include "engine/base/Errors.h"
#include "engine/base/Format.h"
#include "engine/draw/Sprite.h"

namespace Kestrel::Core::Types {

/// Values that are created when they are first asked for. If that gives a null pointer, it is tried again next time.
template <class Key, class Value>
class LazyDictionary {
 public:
  void Add(const Key& key, std::function<Value()> constructor) {
    if (!constructor) throw Engine::ArgumentNullError("constructor");
    if (!values_.try_emplace(key, Container{std::move(constructor), {}}).second)
      throw Engine::ArgumentError(Engine::Format("There is an item for key {0} already.", key));
  }
  /// Throws for a key that was never added or whose constructor throws; that error is nested in this one.
  const Value& operator[](const Key& key) {
    try {
      Container& container = values_.at(key);
      if constexpr (std::indirectly_readable<Value>)
        if (container.value && !*container.value) container.value.reset();
      if (!container.value) container.value = container.constructor();
      return *container.value;
    } catch (...) {
      std::throw_with_nested(Engine::ArgumentError(Engine::Format("Failed returning item for key {0}.", key)));
    }
  }

 private:
  struct Container {
    std::function<Value()> constructor;
    std::optional<Value> value;
  };
  std::unordered_map<Key, Container> values_;
};

/// For plain values.
template <class Key, class Value>
class LazyValueDictionary : public LazyDictionary<Key, Value> {
 public:
  void Add(const Key& key, std::function<Value()> constructor) {
    if (!constructor) throw Engine::ArgumentError(Engine::Format("Constructor of {0} is null.", key));
    LazyDictionary<Key, Value>::Add(key, std::move(constructor));
  }
};

/// Pictures by name.
using LazyTexture2DCache = LazyDictionary<std::string, std::shared_ptr<Engine::Texture>>;

}  // namespace Kestrel::Core::Types
