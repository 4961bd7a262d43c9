/*
 * Gives shop tests a player who can pay, and a payment platform that settles orders by itself. A
 * purchase goes from the mall to PurchaseOffer(), which starts the coroutine Buy(); that talks to
 * the server step by step and finally raises `ended`. The fixture counts the orders it expects in
 * `ordered`, and Paid() waits until both counters agree. So a test has to call Paid() once for
 * each order that reaches the platform, refused ones included.
 */
#pragma once
#include "../PlayerTest.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "features/shop/goods/ShopResModel.h"
#include "features/shop/goods/ShopResSystem.h"
#include "features/shop/mall/ActivitySystem.h"
#include "features/shop/mall/CardModel.h"
#include "features/shop/mall/CardSystem.h"
#include "features/shop/mall/FirstChargeModel.h"
#include "features/shop/mall/IMallSystem.h"
#include "features/shop/mall/MallSystem.h"
#include "features/shop/mall/RechargeRebatesModel.h"
#include "features/shop/mall/RechargeRebatesSystem.h"
#include "framework/base/utils/SecurityUtil.h"
#include "game/core/StaticHelper.h"
#include "game/core/popups/ViewUtility.h"
#include "net/feature_api/ShopApis.h"
#include "net/login/AccountSystem.h"
#include "net/login/StorageUtility.h"
#include "net/platform/IPaymentSystem.h"
#include "net/platform/PaymentApi.h"
#include "platform/payments.pb.h"

namespace App::Runtime::Modules {

/// Orders and pays at once, like a player who always agrees.
struct FakePayments : Brook::Runtime::AbstractSystem, Kestrel::App::IAP::IPaymentSystem {
  using PaymentApi = Kestrel::App::Api::PaymentApi;

  void OnInit() override {
    const auto& tables = Kestrel::App::Config::ConfigManager::Tables();
    // The shelf is the fake's own copy of the product table, so a test can change a price here
    // without touching the table.
    for (const auto& product : tables->Product.DataList())
      shelf.push_back({.cents = product.Cents, .productId = product.ID});
  }
  void RecoverUnfinishTransaction() override {}
  Engine::Task<bool> UpdateProducts() override { co_return true; }
  void ChangeProvider(Kestrel::Protobuf::PayChannel) override {}
  const std::vector<Kestrel::App::IAP::Item>& Payouts() const override { return shelf; }
  void PurchaseOffer(int64_t, const std::string& product, const std::string& package, const std::string& rewards,
                     int32_t) override {
    // Kept so that a test can see which rewards the mall asked for.
    goods = rewards;
    Buy(product, package).Forget();
  }
  // The strings are taken by value because the coroutine goes on after PurchaseOffer() has
  // returned, when references to its arguments could dangle.
  Engine::Task<> Buy(std::string product, std::string package) {
    Kestrel::Protobuf::BuyProductReq request;
    request.set_product_id(product);
    request.set_package_id(package);
    auto reply = co_await PaymentApi::BuyProduct(request);
    auto order = reply.Get<Kestrel::Protobuf::BuyProductResp>();
    // Overwritten by each order, so it tells about the latest one and is empty if that was
    // accepted.
    refusal = reply.ErrMsg();
    if (!order) {
      // A refused order counts as ended too; otherwise Paid() would wait for it in vain.
      ++ended;
      co_return;
    }
    std::string id = order->transaction_info().id();
    Kestrel::Protobuf::VerifyTransactionReq note;
    note.set_transaction_id(id);
    note.set_verify_data(Kestrel::Core::Utils::SecurityUtil::MD5("paid" + id));
    // Plays the part of the payment channel, which reports the money to the server. This has to
    // come before VerifyPay(), and the goods are asked for after that.
    co_await Kestrel::App::Api::ApiManager::SendImmediate("channel/paid", note);
    co_await PaymentApi::VerifyPay(id, "");
    co_await PaymentApi::DoReward(id);
    auto transaction = std::make_shared<Kestrel::App::IAP::ClientTransaction>();
    auto end = (co_await PaymentApi::CompletePay(id)).Get<Kestrel::Protobuf::CompletePayResp>();
    // The second pointer leads into the reply, so the reply itself is handed over with it.
    transaction->info = {end, &end->transaction_info()};
    Brook::Runtime::TypeEventSystem::Global().Send(Kestrel::App::IAP::PurchaseStatusEvent{transaction});
    // Counted after the event has been sent, so whoever waits for the counter finds the purchase
    // announced.
    ++ended;
  }

  std::vector<Kestrel::App::IAP::Item> shelf;
  std::string goods, refusal;
  int ended = 0;  // orders
};

/// A player who pays in the shop.
struct ShopTest : PlayerTest {
  /// `more` are further features.
  explicit ShopTest(std::vector<GameParts::Feature> more = {}) : PlayerTest(With(std::move(more))) {
    // These flags are static and outlive a test. Setting them here undoes what an earlier test
    // changed.
    Helper::StaticHelper::IsCanPay = Helper::StaticHelper::IsAuditPassed = true;
    Helper::StaticHelper::BFreeAD = true;
    Enter();
  }

  static std::vector<GameParts::Feature> With(std::vector<GameParts::Feature> more) {
    // The shop's own features go in front of the further ones, whatever a test adds.
    more.insert(more.begin(), {AddMall, AddGoods, [](GameParts& game) {
                                 game.System<Kestrel::App::Login::IAccountSystem, Kestrel::App::Login::AccountSystem>();
                                 game.System<Kestrel::App::IAP::IPaymentSystem, FakePayments>();
                               }});
    return more;
  }

  static constexpr int32_t Gold = 100001, Gem = 100002, Chip = 100003, Stamina = 100005, HeroTicket = 100031;
  static FakePayments& Pay() {
    // The cast to a reference throws if another payment system is registered, instead of yielding
    // null.
    return dynamic_cast<FakePayments&>(*Game().GetSystem<Kestrel::App::IAP::IPaymentSystem>());
  }
  /// Waits until the last order has been paid and delivered.
  void Paid() {
    ++ordered;
    WaitFor([&] { return Pay().ended == ordered; });
    Settle();
  }
  void Buy(const std::string& package) {
    // If the mall turns the purchase down before it reaches the platform, `ended` doesn't move and
    // Paid() can't succeed. Such cases call PayBuyProduct() directly.
    Game().GetSystem<IMallSystem>()->PayBuyProduct(package);
    Paid();
  }
  void NextDay() {
    // The clock moves first, by the seconds of one day, so that the request after it is already
    // made on the new day.
    now += 86400;
    Game().GetUtility<ApiEndPoint>()->PlayerApi->UpdatePlayerData();
    Settle();
  }

  int ordered = 0;
};

}  // namespace App::Runtime::Modules
