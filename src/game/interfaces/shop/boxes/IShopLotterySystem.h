#pragma once
#include <map>
#include <optional>
#include <vector>

#include "config/economy/Lottery.h"
#include "game/items.pb.h"

namespace App::Runtime::Modules {

/// A draw was successful. The screen with the result shows its rewards.
struct SuccessLotteryEvent {
  Protobuf::CommonReward Reward;
  Cfg::LotteryPoolType PoolType{};
  Cfg::Shop::LotteryDrawType LotteryDrawType{};
  std::vector<int64_t> EquipIds;  // the pieces of equipment among the rewards
};
/// The player can't pay for the draw.
struct FaildLotteryEvent {
  const Cfg::Items::ItemCfg* ItemCfg = nullptr;
};
/// The red dots of boxes have to be updated.
struct UpdateShopLotteryRedDotEvent {};

class IShopLotterySystem {
 public:
  using LotteryPoolType = Cfg::LotteryPoolType;
  using LotteryDrawType = Cfg::Shop::LotteryDrawType;
  using Simple = Cfg::item::Simple;

  virtual ~IShopLotterySystem() = default;
  /// Draws for watching an advert, if one is left today, or for the box's price. If that isn't possible, a toast says
  /// why; if the player can't pay, `FaildLotteryEvent` is sent.
  virtual void SingleLottery(LotteryPoolType type, bool isAd, LotteryDrawType drawType) = 0;
  /// A ticket if the player has enough of them, otherwise gems. None if the box has no price.
  virtual std::optional<Simple> GetDrawCardCost(LotteryPoolType type, LotteryDrawType drawType) const = 0;
  /// The boxes that are open today.
  virtual std::vector<LotteryPoolType> GetActiveLotteryPoolType() const = 0;
  virtual bool IsHeroLotteryTenCanUseSpecialItem() const = 0;

  /// The pool that the box draws from at its current level, or null.
  virtual const Cfg::LotteryPoolCfg* GetCurrVipLevelBoxByType(LotteryPoolType type) const = 0;
  /// The id of the box's pool, by level.
  virtual std::map<int32_t, int32_t> GetAllCardPoolCfgByType(LotteryPoolType type) const = 0;
  /// The first normal chapter that unlocks each step of equipment.
  virtual std::map<int32_t, int32_t> GetChapterEquipStepInfos() const = 0;

  /// Whether results skip the animation. Not saved when the game ends.
  bool IsSkipAnimation = false;
};

}  // namespace App::Runtime::Modules
