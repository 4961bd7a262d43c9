#pragma once
#include <ranges>
#include <vector>

#include "engine/core/SceneObject.h"

namespace App::Runtime::View {

/// Makes `parent` show `count` children, copying the first one if there are too few and hiding the rest. Returns those
/// shown.
std::vector<Engine::SceneObject*> ShowChildren(Engine::SceneObject& parent, int count);
/// One for each entry: `for (auto [cell, item] : ShowEach(*cells, items)) cell.Get<GeneralItem>()->Set(item);`
template <std::ranges::borrowed_range List>
auto ShowEach(Engine::SceneObject& parent, List&& list) {
  std::vector<std::pair<Engine::SceneObject&, std::ranges::range_reference_t<List>>> shown;
  auto entry = std::ranges::begin(list);
  for (auto* child : ShowChildren(parent, static_cast<int>(std::ranges::size(list))))
    shown.emplace_back(*child, *entry++);
  return shown;
}
/// The same for children that were placed by hand and so can't be copied. Logs an error if there are too few.
std::vector<Engine::SceneObject*> ShowPlaces(Engine::SceneObject& parent, size_t count);
std::vector<Engine::SceneObject*> ShownChildren(const Engine::SceneObject& parent);
/// Shows only the one at a place from 1 on, such as a medal: `ShowOnly(rank, {One, Two, Three})`.
inline void ShowOnly(int place, std::initializer_list<Engine::Ref<Engine::SceneObject>> objects) {
  for (const auto& object : objects) object->SetActive(--place == 0);
}

}  // namespace App::Runtime::View
