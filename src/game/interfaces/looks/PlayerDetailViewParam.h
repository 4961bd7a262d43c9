#pragma once
#include <memory>

#include "game/interfaces/details/PlayerDetailData.h"

namespace App::Runtime::View {

/// Opens "PlayerDetailView", another player's card.
struct PlayerDetailViewParam {
  std::shared_ptr<const Modules::PlayerDetailData> playerDetailData;
};

}  // namespace App::Runtime::View
