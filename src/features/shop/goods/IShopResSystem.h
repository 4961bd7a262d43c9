#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "config/Shared.h"

namespace Cfg {
enum class ShopResBuyType : int32_t;
}

namespace App::Runtime::Modules {

/// A free or advert claim was granted.
struct SuccessWatchResAdEvent {};
/// A resource was bought for money.
struct SuccessBuyResEvent {};
/// Stamina was bought.
struct BuyEnergyEvent {};
/// Whether the stamina screen has been opened today is known anew.
struct TodayNotEnterEnergyEvent {};

class IShopResSystem {
 public:
  virtual ~IShopResSystem() = default;
  /// For money.
  virtual void BuyRes(int32_t id) = 0;
  /// Free, or for an advert. Does nothing when none is left today.
  virtual void WatchResAd(int32_t freeResId, bool isAd) = 0;

  /// Does nothing when none is left today or the price is lacking: the screen says so first.
  virtual void BuyEnergy() = 0;
  /// Of the next purchase; none when stamina is not for sale.
  virtual std::optional<Cfg::item::Simple> GetBuyStrengthCost() const = 0;
  /// Tells the server that the stamina screen was opened, once a day.
  virtual void EnterBuyEnergy() = 0;

  /// The rows that are offered now, in the order of the table, by where they stand or by how they are paid.
  virtual std::vector<int32_t> GetShopRes(int32_t position) const = 0;
  virtual std::vector<int32_t> GetShopRes(Cfg::ShopResBuyType buyType) const = 0;
};

}  // namespace App::Runtime::Modules
