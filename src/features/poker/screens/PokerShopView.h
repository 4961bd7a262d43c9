#pragma once
#include "ui/kit/ExchangeShop.h"

namespace App::Runtime::View {

/// Where chips are exchanged.
class PokerShopView : public ExchangeShop<> {
 protected:
  void OnCreate() override;
  std::vector<DungeonShopItemData> Offers() override;
};

}  // namespace App::Runtime::View
