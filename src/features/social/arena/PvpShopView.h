#pragma once
#include "ui/kit/ExchangeShop.h"

namespace App::Runtime::View {

/// The shop for the arena's coins.
class PvpShopView : public ExchangeShop<> {
 protected:
  void OnCreate() override;
  std::vector<DungeonShopItemData> Offers() override;
};

}  // namespace App::Runtime::View
