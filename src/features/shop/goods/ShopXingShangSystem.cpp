/*
 * Keeps the merchant's goods current and handles refreshes, exchanges and visits. Reading the
 * offers through this class first runs Execute, which asks for new goods when a refresh time has
 * passed since the last one. Requests are checked locally where that is possible, and state
 * changes only in the replies, which update the model before events go out.
 */
#include "features/shop/goods/ShopXingShangSystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Shops.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/items/IItemSystem.h"
#include "game/shop.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/ShopApis.h"
#include "rules/Calendar.h"

namespace App::Runtime::Modules {

using Kestrel::App::Api::Reply;
using Kestrel::Core::Utils::TimeUtil;

std::vector<std::string> ShopXingShangSystem::CronExpressions() const {
  std::vector<std::string> texts;
  for (const auto& time : Rows().Vertical->ShopXingShangRefreshTime)
    texts.push_back(fmt::format("{} {} {} * * *", time.Second, time.Minute, time.Hour));
  if (texts.empty()) texts.emplace_back("0 0 0 * * *");  // each day, at least
  return texts;
}

void ShopXingShangSystem::Execute() {
  const auto& model = Model();
  auto last = static_cast<int64_t>(model.XingShangLastRefreshTime()), now = TimeUtil::CurrentUnixSeconds();
  // Compares the server's last refresh with the configured times, so nothing is sent between two
  // of them.
  if (!Rules::HasNewGoods(Rows().Vertical->ShopXingShangRefreshTime, last, now)) return;
  RefreshXingShangRes(false, false, false);
}

std::vector<Protobuf::XingShangResInfo> ShopXingShangSystem::GetXingShangResInfo() {
  // This only sends a request; the list returned is what the model holds at that moment, and new
  // goods are announced by event.
  Execute();
  return Model().GetXingShangResInfo();
}

void ShopXingShangSystem::RefreshXingShangRes(bool isManualRefresh, bool isAd, bool isFree) {
  const auto& cost = Rows().Vertical->XingShangRefreshCost;
  bool isPaid = isManualRefresh && !isAd && !isFree;
  // Only paid refreshes are checked for count and cost; automatic, advert and free ones go
  // straight on.
  if (isPaid && (Model().XingShangRefreshNum() < 1 || !GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num))) return;
  // Execute runs on each read of the offers, so without this limit a refused refresh would be
  // requested over and over. Manual and automatic attempts share the count, and a success sets it
  // back to 0.
  if (refusals_ >= 10) return;
  GetUtility<ApiEndPoint>()->ShopApi->RefreshXingShangRes(
      isManualRefresh, isAd, isFree, [this, isManualRefresh](const Reply& reply) {
        auto refreshed = reply.Get<Protobuf::RefreshXingShangResResponse>();
        if (reply.Succeeded() && refreshed) {
          refusals_ = 0;
          if (refreshed->has_info_data()) Model().Update(refreshed->info_data());
          return SendEvent<SuccessRefreshXingShangResEvent>();
        }
        // A reply that tests false is not counted as a refusal.
        if (reply) ++refusals_;
        // Taking over the server's time lets the next Execute judge from the right moment.
        if (refreshed && refreshed->info_data().xing_shang_last_refresh_time() > 0)
          Model().SetXingShangLastRefreshTime(refreshed->info_data().xing_shang_last_refresh_time());
        if (isManualRefresh)
          reply.ShowRefusal();  // tells why
        else if (reply)
          Engine::Log::Error("{}", reply.ErrMsg());
      });
}

void ShopXingShangSystem::ExchangeXingShangRes(int32_t parentId, int32_t id) {
  const auto* group = Rows().TbXingShangRes.GetOrDefault(parentId);
  // Checked first because at() below throws for an unknown id.
  if (!group || !group->Res_Index.contains(id)) return;
  const auto& cost = group->Res_Index.at(id)->CostItem;
  if (!GetSystem<IItemSystem>()->IsEnough(cost.Id, cost.Num)) return;
  GetUtility<ApiEndPoint>()->ShopApi->ExchangXingShangRes(parentId, id, [this](const Reply& reply) {
    auto sold = reply.Accepted<Protobuf::ExchangeXingShangResResponse>();
    if (!sold) return;
    // The model is updated before the event, so listeners see the new purchase count.
    Model().SetXingShangResData(sold->res_info());
    SendEvent<SuccessExChangeXingShangResEvent>();
  });
}

void ShopXingShangSystem::EnterXingShang() {
  if (!Model().IsShowXingShangRedDot()) return;
  GetUtility<ApiEndPoint>()->ShopApi->EnterXingShang([this](const Reply& reply) {
    // The server's value is stored rather than a plain false, so it decides whether the dot goes
    // out.
    if (auto seen = reply.IfSucceeded<Protobuf::EnterXingShangResponse>())
      Model().SetIsShowXingShangRedDot(seen->is_show_xing_shang_red_dot());
  });
}

}  // namespace App::Runtime::Modules
