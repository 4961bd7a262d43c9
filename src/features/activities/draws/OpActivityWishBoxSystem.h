/*
 * Declares the wish box system, which picks the wish, quotes prices, makes draws and tells whether
 * a free one is left.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/OneAtATime.h"
#include "game/interfaces/activities/draws/IOpActivityWishBoxSystem.h"

namespace App::Runtime::Modules {

class OpActivityWishBoxSystem : public Brook::Runtime::AbstractSystem, public IOpActivityWishBoxSystem {
 public:
  void SelectWishItem(int32_t opActivityId, int32_t id) override;
  std::optional<Cfg::item::Simple> GetDrawCardCost(int32_t opActivityId,
                                                   Cfg::Shop::LotteryDrawType drawType) const override;
  void Lottery(int32_t opActivityId, bool isAd, Cfg::Shop::LotteryDrawType drawType) override;
  bool HasFreeLottery() const override;

 private:
  // Sends the request without looking at price, wish or bag space, so it must be reached through
  // Lottery, which does.
  void Ask(int32_t opActivityId, bool isAd, Cfg::Shop::LotteryDrawType drawType);

  OneAtATime drawing_;  // the first draw may use up the tickets: another one would cost gems
};

}  // namespace App::Runtime::Modules
