/*
 * Carries the arguments of one draw to `IShopLotterySystem::SingleLottery`. It checks nothing
 * itself; refusals and their messages come from the system.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/shop/boxes/IShopLotterySystem.h"

namespace App::Runtime::GameLogic {

struct ShopLotteryCommand : Brook::Runtime::AbstractCommand {
  Cfg::LotteryPoolType PoolType{};
  bool IsAd = false;
  Cfg::Shop::LotteryDrawType DrawType{};
  void OnExecute() { GetSystem<Modules::IShopLotterySystem>()->SingleLottery(PoolType, IsAd, DrawType); }
};

}  // namespace App::Runtime::GameLogic
