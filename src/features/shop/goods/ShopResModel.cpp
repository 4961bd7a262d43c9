/*
 * Keeps the player's shop counters as the server reports them. OnInit subscribes to the replies; a
 * full shop reply goes through UpdateShopData, while the smaller replies replace just their own
 * part. Nothing is counted locally, so a claim or purchase shows in the getters only once its
 * reply has arrived.
 */
#include "features/shop/goods/ShopResModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "engine/base/Lists.h"
#include "game/interfaces/shop/goods/IShopResSystem.h"
#include "game/shop.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Cfg::Shop::ShopResCfg;
using Kestrel::App::Config::ConfigManager;

void ShopResModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetShopDataResponse>([this](const auto& reply) {
    // A reply without this part leaves the old values in place. No event is sent here, because
    // ShopSystem announces the same reply.
    if (reply.shop_data().has_shop_res_info()) UpdateShopData(reply.shop_data().shop_res_info());
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::ShopWatchAdNumChangeResponse>(
      [this](const auto& reply) { UpdateResNumInfo(reply.res_num_info()); }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::PurchaseShopResResponse>([this](const auto& reply) {
    // The reply carries the whole list, so it replaces the old one. It is stored before the event,
    // so listeners already read the new state.
    bought_.assign(reply.already_buy_res().begin(), reply.already_buy_res().end());
    SendEvent<SuccessBuyResEvent>();
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::BuyEnergyResponse>([this](const auto& reply) {
    energyTimes_ = reply.today_already_buy_energy_times();
    SendEvent<BuyEnergyEvent>();
  }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::EnterBuyEnergyResponse>([this](const auto& reply) {
    enteredEnergy_ = reply.today_is_enter_buy_energy();
    SendEvent<TodayNotEnterEnergyEvent>();
  }));
}

void ShopResModel::UpdateShopData(const Protobuf::ShopResInfoData& data) {
  bought_.assign(data.already_buy_res().begin(), data.already_buy_res().end());
  energyTimes_ = data.today_already_buy_energy_times();
  enteredEnergy_ = data.today_is_enter_buy_energy();
  UpdateResNumInfo(data.res_num_info());
}

void ShopResModel::UpdateResNumInfo(const Counters& counters) {
  // A row not known yet is inserted, and if a row is named twice the later counter wins.
  for (const auto& counter : counters) counters_[counter.id()] = counter;
}

void ShopResModel::ClearData() {
  counters_.clear();
  bought_.clear();
  energyTimes_ = 0;
  enteredEnergy_ = false;
}

const ShopResCfg* ShopResModel::GetShopResCfg(int32_t id) const {
  const auto& tables = ConfigManager::Tables();
  // The tables can be absent, and callers then get null just as for an unknown id.
  return tables ? tables->TbShopRes.GetById(id) : nullptr;
}
const ShopResCfg* ShopResModel::GetShopResCfgByPackageId(const std::string& packageId) const {
  const auto& tables = ConfigManager::Tables();
  return tables ? tables->TbShopRes.GetByPackageId(packageId) : nullptr;
}

int32_t ShopResModel::GetFreeGetNumById(int32_t id) const { return Engine::At(counters_, id).free_num(); }
int32_t ShopResModel::GetWatchAdNumById(int32_t id) const { return Engine::At(counters_, id).ad_num(); }

int32_t ShopResModel::GetStrengthShopResId() const {
  const auto& tables = ConfigManager::Tables();
  // Without tables the answer is 0, which callers read as no such row.
  return tables ? tables->TbStrengthConstant->ShopResStrengthId : 0;
}

}  // namespace App::Runtime::Modules
