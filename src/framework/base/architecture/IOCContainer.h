#pragma once
#include <memory>
#include <type_traits>
#include <unordered_map>
#include <vector>

#include "framework/base/architecture/TypeId.h"

namespace Brook::Runtime {

/// The base of everything that a container holds.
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
    Put(Detail::TypeId<T>(), {as, std::move(object)});
  }
  /// What was registered under exactly this type, or null.
  template <class T>
  T* Get() const {
    return static_cast<T*>(Find(Detail::TypeId<T>()));
  }
  /// Every object that is a T, whatever it is registered under.
  template <class T>
  std::vector<T*> GetInstancesByType() const {
    std::vector<T*> found;
    for (const Entry& entry : entries_)
      if (T* object = dynamic_cast<T*>(entry.object.get())) found.push_back(object);
    return found;
  }
  /// Removes the last one first.
  void Clear();

 private:
  struct Entry {
    void* as;  // the type it is registered under
    std::shared_ptr<IRegistered> object;
  };
  void Put(size_t type, Entry entry);
  void* Find(size_t type) const;

  std::vector<Entry> entries_;
  std::vector<std::shared_ptr<IRegistered>> replaced_;
  std::unordered_map<size_t, size_t> places_;  // by type id
};

}  // namespace Brook::Runtime
