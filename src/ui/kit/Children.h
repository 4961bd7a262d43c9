#pragma once
#include <vector>

#include "engine/core/SceneObject.h"

namespace App::Runtime::View {

/// Makes `parent` show so many children: the first one is copied where there are too few, and those beyond are hidden.
/// Answers the shown ones.
std::vector<Engine::SceneObject*> ShowChildren(Engine::SceneObject& parent, int count);
/// The same for children in places drawn by hand, which no copy could take. Where these are too few, the log says so.
std::vector<Engine::SceneObject*> ShowPlaces(Engine::SceneObject& parent, size_t count);
std::vector<Engine::SceneObject*> ShownChildren(const Engine::SceneObject& parent);

}  // namespace App::Runtime::View
