#pragma once
#include "net/feature_api/FeatureApiBase.h"

namespace Cfg {
enum class GrowthFundType : int32_t;
enum class LotteryPoolType : int32_t;
enum class MonthCardType : int32_t;
}  // namespace Cfg
namespace Cfg::Shop {
enum class LotteryDrawType : int32_t;
}
namespace App::Protobuf {
class ItemInfoData;
}

/// Shop, offers, and the player as the game server keeps it.
namespace App::Runtime::Api {

/// Draws, supplies, the travelling merchant and stamina.
class ShopApi : public FeatureApiBase {
 public:
  void GetShopData(ReplyCallback callback = {});
  void SingleLottery(Cfg::LotteryPoolType type, bool isAd, Cfg::Shop::LotteryDrawType drawType, bool isFree,
                     ReplyCallback callback = {});
  void WatchResAd(int32_t resId, bool isAd, ReplyCallback callback = {});
  void ExchangXingShangRes(int32_t parentId, int32_t id, ReplyCallback callback = {});
  void RefreshXingShangRes(bool isManualRefresh, bool isAd, bool isFree, ReplyCallback callback = {});
  void EnterNewDay(ReplyCallback callback = {});
  void ExchangHeiRes(int32_t id, ReplyCallback callback = {});
  void EnterXingShang(ReplyCallback callback = {});
  void BuyEnergy(ReplyCallback callback = {});
  void EnterBuyEnergy(ReplyCallback callback = {});
};

/// Month cards.
class CardApi : public FeatureApiBase {
 public:
  void GetCardData(ReplyCallback callback = {});
  void ReceiveMonthCardReward(Cfg::MonthCardType cardType, ReplyCallback callback = {});
};

/// Gift packs.
class GeneralGiftPackApi : public FeatureApiBase {
 public:
  void GetGiftPackData();
  void PurchaseGiftPack(int32_t giftPackId);
  void PushGiftPack(int32_t giftPackId);
};

/// Growth funds and tokens.
class GrowthFundApi : public FeatureApiBase {
 public:
  void OneKeyGetReward(Cfg::GrowthFundType type);
  void GetRewardByIndex(Cfg::GrowthFundType type, int32_t rewardCfgId, int32_t columnIndex);
};

/// Gifts of the privilege levels.
class PrivilegeApi : public FeatureApiBase {
 public:
  void BuyPrivilegeGift(int32_t giftIndex, ReplyCallback callback = {});
  void GetPrivilegeDailyFreeReward(ReplyCallback callback = {});
};

/// Rebates for purchases.
class RechargeRebatesApi : public FeatureApiBase {
 public:
  void ReceiveRechargeRebatesReward(ReplyCallback callback = {});
};

/// Goods that are paid with items.
class MallApi : public FeatureApiBase {
 public:
  Engine::Task<Reply> PurchaseGoods(const std::string& packageId, const std::vector<Protobuf::ItemInfoData>& itemList);
};

/// The player as the game server keeps it.
class PlayerApi : public FeatureApiBase {
 public:
  void UpdatePlayerData(ReplyCallback callback = {});
  void SyncPlayerEnergy(ReplyCallback callback = {});
  void RecordPlayerWatchADCount(ReplyCallback callback = {});
  void WatchADCostItem(ReplyCallback callback = {});
};

/// Reports the battle power that the player's own client has calculated, for others to read.
class PowerApi : public FeatureApiBase {
 public:
  void RecordPlayerHistoryHighPower(int64_t power);
};

}  // namespace App::Runtime::Api
