#pragma once
#include "ui/kit/ExchangeShop.h"

namespace App::Runtime::View {

/// What the arena's coins buy.
class PvpShopView : public ExchangeShop<> {
 protected:
  void OnCreate() override;
  std::vector<DungeonShopItemData> Offers() override;
};

}  // namespace App::Runtime::View
