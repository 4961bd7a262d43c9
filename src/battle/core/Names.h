#pragma once
#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

namespace Game::Runtime::System::Battle {

/// The things that rows choose by name, and how to create each of them.
///
///   Names<ImpactBase> names;
///   names["ImpactAddBuff"] = [] { return std::make_unique<AddBuff>(); };
///   names.Add<ImpactKill>("ImpactKill");
template <class T>
class Names {
 public:
  using Factory = std::function<std::unique_ptr<T>()>;

  Factory& operator[](std::string_view name) { return factories_[std::string(name)]; }
  template <class Made>
  void Add(std::string_view name) {
    (*this)[name] = [] { return std::make_unique<Made>(); };
  }

  bool Has(std::string_view name) const { return factories_.contains(std::string(name)); }
  /// Null for a name that is not in the list.
  std::unique_ptr<T> Make(std::string_view name) const {
    auto entry = factories_.find(std::string(name));
    return entry == factories_.end() ? nullptr : entry->second();
  }
  size_t Count() const { return factories_.size(); }

 private:
  std::unordered_map<std::string, Factory> factories_;
};

}  // namespace Game::Runtime::System::Battle
