#pragma once
#include "engine/skeleton/Skeleton.h"

namespace App::Runtime::View {

/// Shows a skeleton that plays an animation in a loop.
inline void PlayFigure(Engine::SkeletonGraphic& graphic, std::string_view skeleton, std::string_view animation = "idle",
                       std::string skin = {}) {
  graphic.SetData(Engine::SkeletonSource()(skeleton), std::move(skin));
  graphic.Play(animation, true);
}

}  // namespace App::Runtime::View
