#pragma once
#include "ui/kit/ExchangeShop.h"

namespace App::Runtime::View {

/// The shop for the guild's coins. Some goods are locked until the guild reaches a level.
class GuildShopView : public ExchangeShop<> {
 protected:
  void OnCreate() override;
  std::vector<DungeonShopItemData> Offers() override;
};

}  // namespace App::Runtime::View
