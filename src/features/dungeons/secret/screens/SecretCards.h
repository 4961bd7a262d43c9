#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/looks/IQualityModel.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonEnemyItem.h"

/// Shared by the cards of the secret dungeon.
namespace App::Runtime::View {

inline const Modules::IQualityModel& Qualities() {
  return *GameArchitecture::Interface().GetModel<Modules::IQualityModel>();
}

/// Makes cards fall in one after another.
inline void DropIn(const std::vector<Engine::SceneObject*>& cards) {
  for (size_t i = 0; i < cards.size(); ++i) {
    Engine::StopTweens(cards[i]);
    cards[i]->SetLocalScale({0, 0, 1});
    Engine::TweenScale(*cards[i], {1, 1, 1}, 0.3f)
        .SetEase(Engine::Ease::OutBack)
        .SetDelay(0.1f * static_cast<float>(i))
        .SetTime(Engine::TimeMode::Real);
  }
}

}  // namespace App::Runtime::View
