#pragma once
#include <cstdint>
#include <optional>

#include "game/interfaces/shop/boxes/IShopLotterySystem.h"

namespace Cfg::Items {
struct ItemCfg;
}

namespace App::Runtime::Modules {

/// A box that may contain the item that the player wished for.
class IOpActivityWishBoxSystem {
 public:
  virtual ~IOpActivityWishBoxSystem() = default;
  virtual void SelectWishItem(int32_t opActivityId, int32_t id) = 0;
  /// The current price of a draw, in tickets if the player has enough of them.
  virtual std::optional<Cfg::item::Simple> GetDrawCardCost(int32_t opActivityId,
                                                           Cfg::Shop::LotteryDrawType drawType) const = 0;
  virtual void Lottery(int32_t opActivityId, bool isAd, Cfg::Shop::LotteryDrawType drawType) = 0;
  /// Whether the open box offers a draw for watching an advert.
  virtual bool HasFreeLottery() const = 0;
};

}  // namespace App::Runtime::Modules

namespace App::Runtime::GameLogic::OperationActivity {

/// The player can't pay for the draw.
struct WishBoxFaildLotteryEvent {
  const Cfg::Items::ItemCfg* ItemCfg = nullptr;
};
struct WishBoxSuccessLotteryEvent : Modules::SuccessLotteryEvent {};

}  // namespace App::Runtime::GameLogic::OperationActivity
