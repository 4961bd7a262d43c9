#pragma once
#include <set>
#include <typeindex>

#include "framework/base/types/LRUCache.h"
#include "framework/services/ui/UIView.h"

namespace Kestrel::Core::UI {

/// Keeps a limited number of screens open; a new one closes the least recently used one.
class LRUCacheView {
 public:
  explicit LRUCacheView(int capacity) : views_(capacity) {}

  UIView* Get(std::type_index type) {
    auto* view = views_.TryGetValue(type);
    return view ? view->Get() : nullptr;
  }
  /// Replaces an earlier screen of the type, which stays open.
  void Add(std::type_index type, UIView& view) {
    views_.Remove(type);
    if (auto removed = views_.Add(type, view); removed && removed->second) removed->second->Close(true);
  }
  void Clear(const std::set<std::type_index>& except = {}, bool immediately = false) {
    std::vector<std::type_index> types = views_.GetKeys();
    for (auto type = types.rbegin(); type != types.rend(); ++type) {
      if (except.contains(*type)) continue;
      UIView* view = Get(*type);
      views_.Remove(*type);
      if (view) view->Close(immediately);
    }
  }

 private:
  Types::LRUCache<std::type_index, Engine::Ref<UIView>> views_;
};

}  // namespace Kestrel::Core::UI
