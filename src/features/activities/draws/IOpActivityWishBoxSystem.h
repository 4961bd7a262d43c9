#pragma once
#include <cstdint>
#include <optional>

#include "features/shop/boxes/IShopLotterySystem.h"

namespace Cfg::Items {
struct ItemCfg;
}

namespace App::Runtime::Modules {

/// A box with a wish in it.
class IOpActivityWishBoxSystem {
 public:
  virtual ~IOpActivityWishBoxSystem() = default;
  virtual void SelectWishItem(int32_t opActivityId, int32_t id) = 0;
  /// What such a draw takes now: a ticket while the player has enough of them.
  virtual std::optional<Cfg::item::Simple> GetDrawCardCost(int32_t opActivityId,
                                                           Cfg::Shop::LotteryDrawType drawType) const = 0;
  virtual void Lottery(int32_t opActivityId, bool isAd, Cfg::Shop::LotteryDrawType drawType) = 0;
  /// The open box has a draw for an advert.
  virtual bool HasFreeLottery() const = 0;
};

}  // namespace App::Runtime::Modules

namespace App::Runtime::GameLogic::OperationActivity {

/// The player lacks what the draw costs.
struct WishBoxFaildLotteryEvent {
  const Cfg::Items::ItemCfg* ItemCfg = nullptr;
};
struct WishBoxSuccessLotteryEvent : Modules::SuccessLotteryEvent {};

}  // namespace App::Runtime::GameLogic::OperationActivity
