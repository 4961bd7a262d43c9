#pragma once
#include "ui/kit/ExchangeShop.h"

namespace App::Runtime::View {

/// The shop where chips are exchanged.
class PokerShopView : public ExchangeShop<> {
 protected:
  void OnCreate() override;
  std::vector<DungeonShopItemData> Offers() override;
};

}  // namespace App::Runtime::View
