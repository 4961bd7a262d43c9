/*
 * Decides which shop rows are on offer and sends the player's claims and purchases to the server.
 * Each request is first checked against IShopResModel, which holds the counts; this class keeps
 * none itself. Results return by two ways: claims through the callback in GetReward, stamina
 * through the reply that ShopResModel subscribes to.
 */
#include "features/shop/goods/ShopResSystem.h"

#include "config/ConfigManager.h"
#include "config/Privileges.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "features/shop/mall/IMallSystem.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/core/privileges/IPrivilegeModel.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/interfaces/shop/goods/IShopResModel.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ShopApis.h"

namespace App::Runtime::Modules {

using Cfg::Shop::ShopResCfg;
using Helper::StaticHelper;
using Kestrel::App::Api::Reply;
using Kestrel::App::Config::ConfigManager;

namespace {

/// The rows currently on offer for this player for which `fits` returns true.
template <class Fits>
std::vector<int32_t> Offered(Fits fits) {
  std::vector<int32_t> ids;
  if (!ConfigManager::Tables()) return ids;
  for (const ShopResCfg& row : Rows().TbShopRes.DataList()) {
    // Rows that cost an advert item are offered only while adverts are paid for with that item.
    if (!fits(row) || (row.IsWatchADCostItem && !StaticHelper::WatchADByCostItem())) continue;
    // An IOSCheck row needs both payment and a passed audit. A Common row shows unless it is tied
    // to a chapter, and a row of another channel is left out.
    bool isShown = row.ShowChannel == Cfg::ChannelType::IOSCheck
                       ? StaticHelper::IsCanPay && StaticHelper::IsAuditPassed
                       : row.ShowChannel == Cfg::ChannelType::Common && !row.IsShowByChapter;
    if (isShown) ids.push_back(row.Id);
  }
  return ids;
}

}  // namespace

std::vector<int32_t> ShopResSystem::GetShopRes(int32_t position) const {
  return Offered([position](const ShopResCfg& row) { return row.ShowPosition == position; });
}
std::vector<int32_t> ShopResSystem::GetShopRes(Cfg::ShopResBuyType buyType) const {
  return Offered([buyType](const ShopResCfg& row) { return row.ResBuyType == buyType; });
}

void ShopResSystem::BuyRes(int32_t id) {
  if (const auto* row = GetModel<IShopResModel>()->GetShopResCfg(id))
    GetSystem<IMallSystem>()->PayBuyProduct(row->PackageId);
}

void ShopResSystem::WatchResAd(int32_t freeResId, bool isAd) {
  const IShopResModel& model = *GetModel<IShopResModel>();
  // Adverts and free claims have separate counts, so one can be used up while the other is still
  // open.
  if ((isAd ? model.GetWatchAdNumById(freeResId) : model.GetFreeGetNumById(freeResId)) < 1) return;
  if (!isAd) return GetReward(freeResId, false);
  // The reward is requested in the callback, not here; the id is captured by value because this
  // call has returned by then or may have.
  StaticHelper::EarnByAd(Cfg::ADInfoType::ADShopSingleDraw, [this, freeResId] { GetReward(freeResId, true); });
}

void ShopResSystem::GetReward(int32_t freeResId, bool isAd) {
  GetUtility<ApiEndPoint>()->ShopApi->WatchResAd(freeResId, isAd, [this](const Reply& reply) {
    if (!reply.ShowRefusal()) SendEvent<SuccessWatchResAdEvent>();
  });
}

// --- Stamina

std::optional<Cfg::item::Simple> ShopResSystem::GetBuyStrengthCost() const {
  const auto* level = GetModel<IPrivilegeModel>()->CurPrivilegeCfg();
  if (!level || level->BuyStrengthCost.empty()) return {};
  // A negative count would turn into a huge size_t and pick the last price, so it is raised to 0
  // first.
  auto times = static_cast<size_t>(std::max(GetModel<IShopResModel>()->TodayAlreadyBuyEnergyTimes(), 0));
  // Beyond the end of the list the last price stays in force: with costs 10, 20, 30, no purchase
  // gives 10, two give 30, and so do five.
  return level->BuyStrengthCost[std::min(times, level->BuyStrengthCost.size() - 1)];
}

void ShopResSystem::BuyEnergy() {
  auto cost = GetBuyStrengthCost();
  int32_t left = GetSystem<IPrivilegeSystem>()->GetPrivilegeNum<Cfg::Privilege::BuyStrengthTimes>() -
                 GetModel<IShopResModel>()->TodayAlreadyBuyEnergyTimes();
  // With 3 purchases allowed and 3 made, left is 0 and nothing is sent.
  if (!cost || left < 1 || !GetSystem<IItemSystem>()->IsEnough(cost->Id, cost->Num)) return;
  GetUtility<ApiEndPoint>()->ShopApi->BuyEnergy();
}

void ShopResSystem::EnterBuyEnergy() {
  // The flag changes only with the server's reply, so a second call before that sends the request
  // again.
  if (!GetModel<IShopResModel>()->TodayIsEnterBuyEnergy()) GetUtility<ApiEndPoint>()->ShopApi->EnterBuyEnergy();
}

}  // namespace App::Runtime::Modules
