#pragma once
#include <vector>

#include "engine/core/SceneObject.h"

namespace App::Runtime::View {

/// Makes `parent` show so many children: the first one is copied where there are too few, and those beyond are hidden.
/// Answers the shown ones.
std::vector<Engine::SceneObject*> ShowChildren(Engine::SceneObject& parent, int count);
std::vector<Engine::SceneObject*> ShownChildren(const Engine::SceneObject& parent);

}  // namespace App::Runtime::View
