/*
 * Each command holds its arguments until it is executed, then makes one call on `IShopResSystem`,
 * which does the checks and returns nothing to the sender.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/shop/goods/IShopResSystem.h"

/// Commands sent by screens to get resources and stamina.
namespace App::Runtime::GameLogic {

struct BuyResCommand : Brook::Runtime::AbstractCommand {
  explicit BuyResCommand(int32_t id) : Id(id) {}
  int32_t Id;
  void OnExecute() { GetSystem<Modules::IShopResSystem>()->BuyRes(Id); }
};
struct WatchResAdCommand : Brook::Runtime::AbstractCommand {
  WatchResAdCommand(int32_t id, bool isAd) : FreeResId(id), IsAd(isAd) {}
  int32_t FreeResId;
  // False takes a free claim, true one for an advert; the two are counted separately.
  bool IsAd;
  void OnExecute() { GetSystem<Modules::IShopResSystem>()->WatchResAd(FreeResId, IsAd); }
};
// Gives no sign of failure, so check the price and the purchases left before sending it.
struct BuyEnergyCommand : Brook::Runtime::AbstractCommand {
  void OnExecute() { GetSystem<Modules::IShopResSystem>()->BuyEnergy(); }
};
struct EnterBuyEnergyCommand : Brook::Runtime::AbstractCommand {
  void OnExecute() { GetSystem<Modules::IShopResSystem>()->EnterBuyEnergy(); }
};

}  // namespace App::Runtime::GameLogic
