#pragma once
#include <map>
#include <optional>
#include <vector>

#include "config/economy/Lottery.h"
#include "game/items.pb.h"

namespace App::Runtime::Modules {

/// A draw has brought something. Its rewards are shown by the screen of the result.
struct SuccessLotteryEvent {
  Protobuf::CommonReward Reward;
  Cfg::LotteryPoolType PoolType{};
  Cfg::Shop::LotteryDrawType LotteryDrawType{};
  std::vector<int64_t> EquipIds;  // of the pieces among them
};
/// The player lacks what the draw costs.
struct FaildLotteryEvent {
  const Cfg::Items::ItemCfg* ItemCfg = nullptr;
};
/// Boxes have to be looked at again for red dots.
struct UpdateShopLotteryRedDotEvent {};

class IShopLotterySystem {
 public:
  using LotteryPoolType = Cfg::LotteryPoolType;
  using LotteryDrawType = Cfg::Shop::LotteryDrawType;
  using Simple = Cfg::item::Simple;

  virtual ~IShopLotterySystem() = default;
  /// For an advert, if one is left, or for its price. What stands in the way is told by a toast, a price that he lacks
  /// by `FaildLotteryEvent`.
  virtual void SingleLottery(LotteryPoolType type, bool isAd, LotteryDrawType drawType) = 0;
  /// A ticket while the player has enough of them, else gems. None for a box without a price.
  virtual std::optional<Simple> GetDrawCardCost(LotteryPoolType type, LotteryDrawType drawType) const = 0;
  /// Those that are open today.
  virtual std::vector<LotteryPoolType> GetActiveLotteryPoolType() const = 0;
  virtual bool IsHeroLotteryTenCanUseSpecialItem() const = 0;

  /// The pool that the box draws from at its level now; null for one without.
  virtual const Cfg::LotteryPoolCfg* GetCurrVipLevelBoxByType(LotteryPoolType type) const = 0;
  /// What the box holds at each level: rows of its pools.
  virtual std::map<int32_t, int32_t> GetAllCardPoolCfgByType(LotteryPoolType type) const = 0;
  /// The first normal chapter that brings each step of equipment.
  virtual std::map<int32_t, int32_t> GetChapterEquipStepInfos() const = 0;

  /// Results show their cards at once. Until the game ends.
  bool IsSkipAnimation = false;
};

}  // namespace App::Runtime::Modules
