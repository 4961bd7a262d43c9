/*
 * Turns calls about the shop, cards, gift packs, funds, the mall and the player into requests to
 * the game server. Typically a method copies its arguments into a local protobuf message and hands
 * it to FeatureApiBase::Send with the caller's callback, which Send replaces with a toast on
 * refusal if it is empty. Methods that take no callback give their caller no result, and
 * PurchaseGoods returns a task to wait on instead. No state is kept between calls, so their order
 * is up to the caller.
 */
#include "net/feature_api/ShopApis.h"

#include "game/gift_packs.pb.h"
#include "game/players.pb.h"
#include "game/records.pb.h"
#include "game/requests_items.pb.h"
#include "game/requests_players.pb.h"

namespace App::Runtime::Api {

void ShopApi::GetShopData(ReplyCallback callback) {
  Protobuf::GetShopDataRequest request;
  Send("api/v1/shop/GetShopData", request, std::move(callback));
}

// The request carries the pool, the ad flag and the draw type. isFree is not sent, so true and
// false produce the same message.
void ShopApi::SingleLottery(Cfg::LotteryPoolType type, bool isAd, Cfg::Shop::LotteryDrawType drawType, bool /*isFree*/,
                            ReplyCallback callback) {
  Protobuf::ShopLotteryRequest request;
  // A scoped enum doesn't convert to a number by itself. The enum's underlying type is int32_t, so
  // the cast keeps its value.
  request.set_lottery_pool_type(static_cast<int32_t>(type));
  request.set_is_ad(isAd);
  request.set_lottery_draw_type(static_cast<int32_t>(drawType));
  Send("api/v1/shop/Lottery", request, std::move(callback));
}

void ShopApi::WatchResAd(int32_t resId, bool isAd, ReplyCallback callback) {
  Protobuf::ShopWatchAdRequest request;
  request.set_free_res_id(resId);
  request.set_is_ad(isAd);
  Send("api/v1/shop/WatchResAd", request, std::move(callback));
}

void ShopApi::ExchangXingShangRes(int32_t parentId, int32_t id, ReplyCallback callback) {
  Protobuf::ExchangeXingShangResRequest request;
  request.set_parent_id(parentId);
  request.set_id(id);
  Send("api/v1/shop/ExchangXingShangRes", request, std::move(callback));
}

// Three flags in a row are easy to swap: (true, false, true) means a manual refresh, without an
// ad, that is free.
void ShopApi::RefreshXingShangRes(bool isManualRefresh, bool isAd, bool isFree, ReplyCallback callback) {
  Protobuf::RefreshXingShangResRequest request;
  request.set_is_manual_refresh(isManualRefresh);
  request.set_is_ad(isAd);
  request.set_is_free(isFree);
  Send("api/v1/shop/RefreshXingShangRes", request, std::move(callback));
}

void ShopApi::EnterNewDay(ReplyCallback callback) {
  Protobuf::ShopEnterNewDayRequest request;
  Send("api/v1/shop/EnterNewDay", request, std::move(callback));
}

void ShopApi::ExchangHeiRes(int32_t id, ReplyCallback callback) {
  Protobuf::ExchangeHeiShiResRequest request;
  request.set_id(id);
  // The path is spelled differently from the method. It is part of the agreement with the server,
  // so renaming the method must leave it alone.
  Send("api/v1/shop/ExchangeHeiShiRes", request, std::move(callback));
}

void ShopApi::EnterXingShang(ReplyCallback callback) {
  Protobuf::WatchAdRequest request;
  Send("api/v1/shop/EnterXingShang", request, std::move(callback));
}

void ShopApi::BuyEnergy(ReplyCallback callback) {
  Protobuf::BuyEnergyRequest request;
  Send("api/v1/shop/BuyEnergy", request, std::move(callback));
}

void ShopApi::EnterBuyEnergy(ReplyCallback callback) {
  Protobuf::EnterBuyEnergyRequest request;
  Send("api/v1/shop/EnterBuyEnergy", request, std::move(callback));
}

void CardApi::GetCardData(ReplyCallback callback) {
  Protobuf::GetCardDataRequest request;
  Send("api/v1/card/GetCardData", request, std::move(callback));
}

void CardApi::ReceiveMonthCardReward(Cfg::MonthCardType cardType, ReplyCallback callback) {
  Protobuf::ReceiveMonthCardRewardRequest request;
  request.set_card_type(static_cast<int32_t>(cardType));
  Send("api/v1/card/ReceiveMonthCardReward", request, std::move(callback));
}

// With neither message nor callback, this picks the Send overload that takes only a path, and a
// refusal ends in a toast.
void GeneralGiftPackApi::GetGiftPackData() { Send("api/v1/GeneralGiftPack/GetGiftPackData"); }

void GeneralGiftPackApi::PurchaseGiftPack(int32_t giftPackId) {
  Protobuf::GiftPackPurchaseRequest request;
  request.set_gift_pack_id(giftPackId);
  // Without a callback, Send puts ToToast in place: the player sees a refusal, but the calling
  // code isn't told the outcome.
  Send("api/v1/GeneralGiftPack/PurchaseGiftPack", request);
}

void GeneralGiftPackApi::PushGiftPack(int32_t giftPackId) {
  Protobuf::GiftPackPushRequest request;
  request.set_gift_pack_id(giftPackId);
  Send("api/v1/GeneralGiftPack/PushGiftPack", request);
}

void GrowthFundApi::OneKeyGetReward(Cfg::GrowthFundType type) {
  Protobuf::GrowthFundOneKeyGetRewardRequset request;
  request.set_growth_fund_type(static_cast<int32_t>(type));
  Send("api/v1/GrowthFund/OneKeyGetReward", request);
}

// For example, rewardCfgId 12 and columnIndex 1 go out unchanged as config id 12 and column 1.
// Both are int32_t, so their order matters.
void GrowthFundApi::GetRewardByIndex(Cfg::GrowthFundType type, int32_t rewardCfgId, int32_t columnIndex) {
  Protobuf::GrowthFundGetRewardByIndexRequset request;
  request.set_growth_fund_type(static_cast<int32_t>(type));
  request.set_growth_fund_reward_cfg_id(rewardCfgId);
  request.set_column_index(columnIndex);
  Send("api/v1/GrowthFund/GetRewardByIndex", request);
}

void PrivilegeApi::BuyPrivilegeGift(int32_t giftIndex, ReplyCallback callback) {
  Protobuf::PrivilegBuyGirtRequest request;
  // The index is sent as the privilege level with no offset: giftIndex 3 becomes level 3.
  request.set_privilege_level(giftIndex);
  Send("api/v1/privilege/BuyPrivilegeGift", request, std::move(callback));
}

void PrivilegeApi::GetPrivilegeDailyFreeReward(ReplyCallback callback) {
  Send("api/v1/privilege/GetPrivilegeDailyFreeReward", std::move(callback));
}

void RechargeRebatesApi::ReceiveRechargeRebatesReward(ReplyCallback callback) {
  Protobuf::ReceiveRechargeRebatesRewardRequest request;
  Send("api/v1/RechargeRebates/ReceiveRechargeRebatesReward", request, std::move(callback));
}

// The reply comes back through the task, so the toast that Send adds for an empty callback has no
// part here. The request is a local that ends on return, so this relies on SendAsync not reading
// it afterwards.
Engine::Task<Reply> MallApi::PurchaseGoods(const std::string& packageId,
                                           const std::vector<Protobuf::ItemInfoData>& itemList) {
  Protobuf::PurchaseGoodsRequest request;
  request.set_package_id(packageId);
  // Copies each item into the message, so the caller keeps its list. An empty list gives a request
  // without items.
  request.mutable_item_list()->Assign(itemList.begin(), itemList.end());
  return SendAsync("api/v1/mall/PurchaseGoods", request);
}

void PlayerApi::UpdatePlayerData(ReplyCallback callback) {
  Protobuf::UpdatePlayerInfoDataRequest request;
  Send("api/v1/Player/UpdatePlayerData", request, std::move(callback));
}

void PlayerApi::SyncPlayerEnergy(ReplyCallback callback) {
  Protobuf::SyncPlayerEnergyRequest request;
  Send("api/v1/Player/SyncPlayerEnergy", request, std::move(callback));
}

void PlayerApi::RecordPlayerWatchADCount(ReplyCallback callback) {
  Protobuf::RecordWatchADRequest request;
  // The path has "Ad" where the method has "AD"; keep the two spellings apart when renaming.
  Send("api/v1/Player/RecordPlayerWatchAdCount", request, std::move(callback));
}

void PlayerApi::WatchADCostItem(ReplyCallback callback) {
  Protobuf::WatchADCostItemRequest request;
  Send("api/v1/Player/WatchAdCostItem", request, std::move(callback));
}

void PowerApi::RecordPlayerHistoryHighPower(int64_t power) {
  Protobuf::RecordPlayerHistoryHighPowerRequest request;
  request.set_history_high_power(power);
  // The lambda does nothing but isn't empty, so Send keeps it and doesn't fall back to ToToast.
  // Passing {} instead would bring the toast back.
  Send("api/v1/Player/RecordPlayerHistoryHighPower", request, [](const Reply&) {});  // not worth a toast if refused
}

}  // namespace App::Runtime::Api
