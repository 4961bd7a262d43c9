/*
 * Runs the draws behind `IShopLotterySystem`. Its own state is small: the inherited flag
 * `IsSkipAnimation`, and `drawing_`, which holds back a second paid draw while one is under way.
 * Prices, pools and open boxes are looked up anew on each call.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/OneAtATime.h"
#include "game/interfaces/shop/boxes/IShopLotterySystem.h"

namespace App::Runtime::Modules {

class ShopLotterySystem : public Brook::Runtime::AbstractSystem, public IShopLotterySystem, public IClearData {
 public:
  void SingleLottery(LotteryPoolType type, bool isAd, LotteryDrawType drawType) override;
  std::optional<Simple> GetDrawCardCost(LotteryPoolType type, LotteryDrawType drawType) const override;
  std::vector<LotteryPoolType> GetActiveLotteryPoolType() const override;
  bool IsHeroLotteryTenCanUseSpecialItem() const override;
  const Cfg::LotteryPoolCfg* GetCurrVipLevelBoxByType(LotteryPoolType type) const override;
  std::map<int32_t, int32_t> GetAllCardPoolCfgByType(LotteryPoolType type) const override;
  std::map<int32_t, int32_t> GetChapterEquipStepInfos() const override;

  void ClearData() override { IsSkipAnimation = false; }

 private:
  // Expects the caller to have checked the bag and the price or the advert; only the turn is
  // checked here.
  void Ask(LotteryPoolType type, bool isAd, LotteryDrawType drawType);

  OneAtATime drawing_;  // the first draw may use up the tickets: another one would cost gems
};

}  // namespace App::Runtime::Modules
