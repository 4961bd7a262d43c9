#pragma once
#include "ui/kit/Children.h"
#include "ui/kit/GeneralItem.h"

namespace App::Runtime::View {

/// One cell below `parent` for each item, copies of the first.
inline void ShowItems(Engine::SceneObject& parent, const std::vector<GeneralItemData>& items) {
  for (auto [cell, item] : ShowEach(parent, items)) cell.Get<GeneralItem>()->Set(item);
}

}  // namespace App::Runtime::View
