/*
 * Takes an order from the button to the delivery of the goods. PayBuyProduct checks the package
 * and the account, then hands the order to the payment system and returns without a result. The
 * outcome comes back later as global events: a status event ends the waiting and updates the total
 * in MallModel, and a reward event runs the registered callbacks. The two are handled
 * independently of each other.
 */
#include "features/shop/mall/MallSystem.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "features/shop/mall/MallModel.h"
#include "game/core/StaticHelper.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/popups/UIManagerExtension.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/text/LocalModel.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DeveloperApi.h"
#include "net/login/IAccountSystem.h"
#include "platform/payments.pb.h"

namespace App::Runtime::Modules {

using Helper::StaticHelper;
using Kestrel::App::Login::IAccountSystem;
using Kestrel::Protobuf::TransactionStatus;
using View::UIManagerExtension;
namespace IAP = Kestrel::App::IAP;

namespace {

/// The description of the goods in an order: "7,5|9,10".
std::string DescribeGoods(const std::vector<Cfg::item::Simple>& goods) {
  std::string text;
  // The separator goes before each item but the first, so no goods give an empty text.
  for (const auto& item : goods) text += fmt::format("{}{},{}", text.empty() ? "" : "|", item.Id, item.Num);
  return text;
}

}  // namespace

void MallSystem::OnInit() {
  auto& events = Brook::Runtime::TypeEventSystem::Global();
  handlers_.Add(events.Register<IAP::PurchaseStatusEvent>(
      [this](const IAP::PurchaseStatusEvent& purchase) { TellEnd(purchase); }));
  handlers_.Add(events.Register<IAP::GetRewardEvent>([this](const IAP::GetRewardEvent& reward) {
    // These callbacks have to finish first, because the second group is promised a state that the
    // first has already dealt with.
    beforeReward_(reward);
    onReward_({reward});
  }));
}

void MallSystem::RegisterGetRewardEvent(BeforeReward beforeReward, OnReward onReward) {
  if (beforeReward) beforeReward_.Add(std::move(beforeReward));
  if (onReward) onReward_.Add(std::move(onReward));
}

const Cfg::MallItemCfg* MallSystem::GetMallItemCfg(const std::string& packageId) const {
  return FindRow(&Cfg::Tables::MallItem, packageId);
}

std::string MallSystem::GetPrice(const std::string& packageId) const {
  const auto* package = GetMallItemCfg(packageId);
  // A package can exist without a product row, so both links are checked before a price is looked
  // up.
  const auto* product = package ? package->ProductId_Ref : nullptr;
  return product ? std::string(LocalModel::LocalMoney(product->ThirdPartyId)) : "";
}

void MallSystem::PayBuyProduct(const std::string& packageId) {
  const auto* package = GetMallItemCfg(packageId);
  const auto* product = package ? package->ProductId_Ref : nullptr;
  auto& payments = *GetSystem<IAP::IPaymentSystem>();
  // The payment backend has to offer the product at the same price.
  bool isSold = product && std::ranges::any_of(payments.Payouts(), [product](const IAP::Item& item) {
                  // Both the id and the amount must match; a product listed at 600 in the tables
                  // but 800 in the payouts is refused.
                  return item.productId == product->ID && item.cents == product->Cents;
                });
  // Past this check neither the package nor the product can be null, which the order below relies
  // on.
  if (!isSold) {
    Engine::Log::Error("The package '{}' is not for sale.", packageId);
    return UIManagerExtension::OpenConfirmPopup(
               {.Title = "提示", .Content = "该商品数据错误，暂时无法购买", .OnlyShowConfirmButton = true})
        .Forget();
  }
  // A Visitor account gets no order on this path, whichever button the player chooses; the
  // purchase has to be started again.
  if (!StaticHelper::IsAuditPassed &&
      GetSystem<IAccountSystem>()->GetAuthSource() == Kestrel::Protobuf::AuthSource::Visitor)
    return UIManagerExtension::OpenConfirmPopup(
               {.Title = "提示",
                .Content = "你当前账号未绑定，为避免充值信息丢失请绑定账号后再进行充值",
                .BtnConfirmText = "去绑定",
                .BtnCancelText = "稍后",
                .BtnConfirmCallback = [] { View::ViewUtility::OpenView("SettingView").Forget(); }})
        .Forget();
  payments.ChangeProvider(Kestrel::Protobuf::PayChannel::PollexPay);
  UIManagerExtension::OpenWaiting(5).Forget();
  payments.PurchaseOffer(GetSystem<IPlayerSystem>()->GetPlayerId(), product->ID, packageId,
                         DescribeGoods(package->GiftContent), product->Cents);
}

void MallSystem::BuyProductForTest(const std::string& productId, Rewards itemList, const std::string& packageId) {
  GetUtility<ApiEndPoint>()->GMApi->PurchaseByQuill(packageId);
  // Sends the same event as a real delivery, so the registered callbacks run with the caller's
  // list of goods.
  Brook::Runtime::TypeEventSystem::Global().Send(IAP::GetRewardEvent{productId, packageId, std::move(itemList)});
}

void MallSystem::TellEnd(const IAP::PurchaseStatusEvent& purchase) const {
  const auto& order = purchase.clientTransaction->info;
  if (!order) return;
  auto status = static_cast<TransactionStatus>(order->status());
  // Other states are no end of the order, so the waiting screen stays and nothing is counted.
  if (status != TransactionStatus::Complete && status != TransactionStatus::Cancel) return;
  // Only a completed order adds to the total; a cancelled one just closes the waiting screen and
  // shows its toast.
  if (MallModel* model = GetModel<MallModel>(); model && status == TransactionStatus::Complete)
    model->AfterBuyUseRMB(order->cents());
  UIManagerExtension::CloseWaiting();
  StaticHelper::ShowToast(status == TransactionStatus::Complete ? "支付完成" : "支付取消");
}

}  // namespace App::Runtime::Modules
