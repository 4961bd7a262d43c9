#pragma once
#include "ui/kit/Children.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

/// One cell below `parent` for each item, copies of the first.
inline void ShowItems(Engine::SceneObject& parent, const std::vector<GeneralItemData>& items) {
  auto cells = ShowChildren(parent, static_cast<int>(items.size()));
  for (size_t i = 0; i < cells.size(); ++i) cells[i]->Get<GeneralItem>()->Set(items[i]);
}

}  // namespace App::Runtime::View
