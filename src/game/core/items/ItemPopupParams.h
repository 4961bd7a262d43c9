#pragma once
#include <optional>
#include <vector>

#include "game/interfaces/items/GeneralItemData.h"
#include "game/items.pb.h"

/// Parameters of the popups that the inventory opens.
namespace App::Runtime::View {

/// What the player has received.
struct GeneralRewardViewParam {
  std::optional<Protobuf::CommonReward> Reward;
  std::vector<GeneralItemData> Items;  // used if there is no reward
  std::function<void()> OnClose;       // run after the popup was closed
  bool IsPlaySFX = true;
};

/// An item's name, description and sources, next to the last tap.
struct ItemTipsViewParam {
  int32_t ItemId = 0;
  float OffsetY = -100;
};

}  // namespace App::Runtime::View
