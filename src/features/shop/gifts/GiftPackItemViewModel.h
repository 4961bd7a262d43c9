#pragma once
#include <functional>
#include <optional>
#include <string>
#include <vector>

#include "config/ClientConstants.h"
#include "game/interfaces/items/GeneralItemData.h"

namespace App::Runtime::View {

enum class GiftPackStatus { NotReached = 0, CanReceive = 1, Received = 2 };

/// A row in a list of goods: a gift pack, or a reward for purchases. Its texts are translated when they are shown.
struct GiftPackItemViewModel {
  int32_t Id = 0;
  std::optional<Cfg::SpriteAtlasData> Background;
  std::string Name;
  std::string ValueLabel;  // shown before "current/target"; already translated
  int32_t TargetValue = 0;
  float CurrentValue = 0;
  bool IsEnough = false;
  GiftPackStatus Status{};
  Cfg::GeneralColorType ButtonBgColorType = Cfg::GeneralColorType::Yellow;
  std::optional<Cfg::SpriteAtlasData> ButtonIcon;
  std::string ButtonName;
  std::string Discount;  // two lines at most
  std::function<void()> OnPurchase;
  std::vector<GeneralItemData> Items;
  std::string RedDotPath;
};

}  // namespace App::Runtime::View
