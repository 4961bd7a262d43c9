#pragma once
#include "config/economy/Lottery.h"
#include "engine/skeleton/Skeleton.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/Countdown.h"
#include "ui/kit/GeneralButton.h"
#include "ui/kit/GeneralProgressBar.h"

namespace App::Runtime::View {

using LotteryDrawType = Cfg::Shop::LotteryDrawType;

/// A draw that can be repeated at its current price. It stays valid when the screen that it came from has closed.
struct LotteryAction {
  std::function<std::optional<Cfg::item::Simple>()> Cost;
  std::function<void()> Run;
};

/// The content of a box panel, with the function that draws.
struct ShopLotteryBoxDesc {
  Cfg::LotteryPoolType PoolType{};
  /// The screen with the chances. Not a mistake: the two screens have each other's names.
  std::string TipsOpenView = PoolType == Cfg::LotteryPoolType::EquipPool ? "ShopLotteryHeroBoxRateDetailView"
                                                                         : "ShopLotteryEquipBoxRateDetailView";
  int32_t BaoDiNeedLotteryCount = 0, AccumulateLotteryNum = 0;  // draws towards the next guaranteed prize
  int32_t FreeLotteryNum = 0, DefaultFreeLotteryNum = 0;        // draws for watching an advert, left and per day
  std::string FreeLotteryRedDotPath, TenTimesLotteryRedDotPath;
  std::string EquipStep;  // hidden if empty
  int64_t EndTime = 0;    // Unix seconds; below 1 if the box stays
  std::function<std::optional<Cfg::item::Simple>(LotteryDrawType)> GetLotteryCost;
  std::function<void(bool isAd, LotteryDrawType)> Draw;

  LotteryAction ActionOf(LotteryDrawType type) const;
};

/// Shows the price of a draw on its button, red if the player can't pay it.
void ShowCost(GeneralButton& button, const Cfg::item::Simple& cost);

/// The panel of one box.
class ShopLotteryBoxItem : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Image> imgBg, imgExpBg;
  Engine::Ref<Engine::SkeletonGraphic> sgBox;
  Engine::Ref<Engine::Text> txtTitle, txtDesc, txtEquipStep, txtLevel;
  Engine::Ref<Engine::SceneObject> goEquipStep, goTime;
  Engine::Ref<Countdown> countdown;
  Engine::Ref<Engine::Button> btnTips;
  Engine::Ref<GeneralProgressBar> levelBar;
  Engine::Ref<GeneralButton> btnFree, btnOne, btnTen;

  void FillLotteryBoxItem(const ShopLotteryBoxDesc& desc);
  void OnAwake() override;

 private:
  void ShowLevel(const Cfg::ShopLotteryCfg& row);
  /// Shows prices in tickets if the player has enough of them.
  void ShowPrices();

  std::string skeleton_;
  std::function<std::optional<Cfg::item::Simple>(LotteryDrawType)> getCost_;
  Engine::ScopedSubscription listening_;
};
BOOST_DESCRIBE_STRUCT(ShopLotteryBoxItem, (),
                      (imgBg, imgExpBg, sgBox, txtTitle, txtDesc, txtEquipStep, txtLevel, goEquipStep, goTime,
                       countdown, btnTips, levelBar, btnFree, btnOne, btnTen))

}  // namespace App::Runtime::View
