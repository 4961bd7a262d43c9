#pragma once
#include "game/interfaces/details/EnemyData.h"

namespace Cfg::Shop {
enum class ShopTagType : int32_t;
}

/// Parameters of screens that other modules open by name.
namespace App::Runtime::View {

/// Opens the shop on one of its pages.
struct ShopViewParam {
  Cfg::Shop::ShopTagType Type{};
};

/// Opens the details of an enemy.
struct EnemyDetailsViewParam {
  Modules::EnemyData data;
};

/// Opens the player's equipment.
struct EquipViewParams {
  bool IsPrewarAdjustment = false;  // on the way to a battle
};

}  // namespace App::Runtime::View
