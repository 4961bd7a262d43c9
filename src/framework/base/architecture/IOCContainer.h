#pragma once
#include <memory>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "framework/base/architecture/TypeId.h"

namespace Brook::Runtime {

/// The common root of what a container holds.
class IRegistered {
 public:
  virtual ~IRegistered() = default;
};

/// One object for each type it is registered under, usually an interface, in the order of the first registrations.
class IOCContainer {
 public:
  /// Takes the place of an earlier object of that type, which stays alive: somebody may still hold it.
  template <class T, class Object>
  void Register(std::shared_ptr<Object> object) {
    static_assert(std::is_base_of_v<T, Object>, "the object is not of the type it is registered under");
    T* as = object.get();
    auto [place, isNew] = places_.try_emplace(Detail::TypeId<T>(), entries_.size());
    if (isNew)
      entries_.emplace_back();
    else
      replaced_.push_back(std::move(entries_[place->second].object));
    entries_[place->second] = {as, std::move(object)};
  }
  /// What was registered under exactly this type, or null.
  template <class T>
  T* Get() const {
    auto place = places_.find(Detail::TypeId<T>());
    return place == places_.end() ? nullptr : static_cast<T*>(entries_[place->second].as);
  }
  /// Every object that is a T, whatever it is registered under.
  template <class T>
  std::vector<T*> GetInstancesByType() const {
    std::vector<T*> found;
    for (const Entry& entry : entries_)
      if (T* object = dynamic_cast<T*>(entry.object.get())) found.push_back(object);
    return found;
  }
  void Clear() {
    places_.clear();
    // The last one first: it may look at what was there before it.
    while (!entries_.empty()) entries_.pop_back();
    replaced_.clear();
  }

 private:
  struct Entry {
    void* as = nullptr;  // the type it is registered under
    std::shared_ptr<IRegistered> object;
  };
  std::vector<Entry> entries_;
  std::vector<std::shared_ptr<IRegistered>> replaced_;
  std::unordered_map<size_t, size_t> places_;
};

}  // namespace Brook::Runtime
