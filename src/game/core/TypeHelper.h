#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

namespace App::Runtime::Helper {

/// The classes that rows choose by name, and how to create an object of each.
///
///   TypeHelper<ImpactBase> types;
///   types["ImpactAddBuff"] = [] { return std::make_unique<AddBuff>(); };
///   types.Add<ImpactKill>("ImpactKill");
template <class T>
class TypeHelper {
 public:
  using Type = std::function<std::unique_ptr<T>()>;

  Type& operator[](std::string_view name) { return types_[std::string(name)]; }
  template <class Made>
  void Add(std::string_view name) {
    (*this)[name] = [] { return std::make_unique<Made>(); };
  }

  /// Null for a name that is not in the list; the same for `MakeType`.
  const Type* GetTypeByName(std::string_view name) const {
    auto entry = types_.find(std::string(name));
    return entry == types_.end() ? nullptr : &entry->second;
  }
  std::unique_ptr<T> MakeType(std::string_view name) const {
    const Type* type = GetTypeByName(name);
    return type ? (*type)() : nullptr;
  }
  size_t Count() const { return types_.size(); }

 private:
  std::unordered_map<std::string, Type> types_;
};

}  // namespace App::Runtime::Helper
