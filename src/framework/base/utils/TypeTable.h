#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/base/Errors.h"
#include "engine/core/ComponentType.h"

namespace Kestrel::Core::Utils {

/// The classes of one kind that tables or stored files can name: one explicit list that maps each name to a function
/// that creates an object.
///
///   static const auto Conditions = TypeTable<Condition>().Add<LevelCondition>().Add<ItemCondition>("HasItem");
template <class Base, class... Args>
class TypeTable {
 public:
  /// Under the name of the class unless it has another one.
  template <std::derived_from<Base> T>
  TypeTable& Add(std::string name = Engine::ShortTypeName(typeid(T))) {
    auto make = [](Args... args) -> std::unique_ptr<Base> { return std::make_unique<T>(std::forward<Args>(args)...); };
    if (!makers_.emplace(name, make).second) throw Engine::ArgumentError("This name is listed twice: " + name);
    names_.push_back(std::move(name));
    return *this;
  }

  /// None when the name is not listed.
  std::unique_ptr<Base> Create(const std::string& name, Args... args) const {
    auto maker = makers_.find(name);
    return maker == makers_.end() ? nullptr : maker->second(std::forward<Args>(args)...);
  }
  bool Has(const std::string& name) const { return makers_.contains(name); }
  /// In the order of the list.
  const std::vector<std::string>& Names() const { return names_; }

 private:
  std::unordered_map<std::string, std::unique_ptr<Base> (*)(Args...)> makers_;
  std::vector<std::string> names_;
};

}  // namespace Kestrel::Core::Utils
