#pragma once
#include <cstdint>
#include <optional>
#include <vector>

#include "config/Shared.h"

namespace Cfg {
enum class ShopResBuyType : int32_t;
}

namespace App::Runtime::Modules {

/// A free claim, or one for an advert, was granted.
struct SuccessWatchResAdEvent {};
/// A resource was bought for money.
struct SuccessBuyResEvent {};
/// Stamina was bought.
struct BuyEnergyEvent {};
/// The server has sent whether the stamina screen was opened today.
struct TodayNotEnterEnergyEvent {};

class IShopResSystem {
 public:
  virtual ~IShopResSystem() = default;
  /// Buys a resource for money.
  virtual void BuyRes(int32_t id) = 0;
  /// Claims a resource for free or for watching an advert. Does nothing if no claim is left today.
  virtual void WatchResAd(int32_t freeResId, bool isAd) = 0;

  /// Does nothing if no purchase is left today or the player can't pay: the screen checks that first and tells him.
  virtual void BuyEnergy() = 0;
  /// The price of the next purchase; none if stamina is not for sale.
  virtual std::optional<Cfg::item::Simple> GetBuyStrengthCost() const = 0;
  /// Reports once a day that the player has opened the stamina screen.
  virtual void EnterBuyEnergy() = 0;

  /// The rows currently on offer, in the order of the table, by their position or by how they are paid for.
  virtual std::vector<int32_t> GetShopRes(int32_t position) const = 0;
  virtual std::vector<int32_t> GetShopRes(Cfg::ShopResBuyType buyType) const = 0;
};

}  // namespace App::Runtime::Modules
