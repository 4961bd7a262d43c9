/*
 * Declares the implementation of IShopResSystem; it has no fields, since counts live in
 * IShopResModel and prices in the tables.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/shop/goods/IShopResSystem.h"

namespace App::Runtime::Modules {

class ShopResSystem : public Brook::Runtime::AbstractSystem, public IShopResSystem {
 public:
  void BuyRes(int32_t id) override;
  void WatchResAd(int32_t freeResId, bool isAd) override;
  void BuyEnergy() override;
  std::optional<Cfg::item::Simple> GetBuyStrengthCost() const override;
  void EnterBuyEnergy() override;
  std::vector<int32_t> GetShopRes(int32_t position) const override;
  std::vector<int32_t> GetShopRes(Cfg::ShopResBuyType buyType) const override;

 private:
  // Sends the claim without checking the counts, so callers go through WatchResAd, which does.
  void GetReward(int32_t freeResId, bool isAd);
};

}  // namespace App::Runtime::Modules
