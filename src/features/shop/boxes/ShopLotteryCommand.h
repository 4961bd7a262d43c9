#pragma once
#include "features/shop/boxes/IShopLotterySystem.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::GameLogic {

struct ShopLotteryCommand : Brook::Runtime::AbstractCommand {
  Cfg::LotteryPoolType PoolType{};
  bool IsAd = false;
  Cfg::Shop::LotteryDrawType DrawType{};
  void OnExecute() { GetSystem<Modules::IShopLotterySystem>()->SingleLottery(PoolType, IsAd, DrawType); }
};

}  // namespace App::Runtime::GameLogic
