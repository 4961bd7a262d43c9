/*
 * Takes an order from the shop to the delivered reward. Buy creates it on the backend and hands it
 * to a provider, whose callbacks, set up in OnInit, lead to Accept; Recover passes the orders that
 * the backend still lists to Accept as well. SeeThrough then moves the order on by its status:
 * Create is verified, Pay and SendReward fetch the reward, and CompletePay closes it.
 * transactions_ holds the ids in progress, and isBuying_ blocks a second purchase until the
 * provider answers. OnInit and UpdateProducts have to run before PurchaseOffer can sell anything.
 */
#include "app/payment/PaymentSystem.h"

#include "app/analytics/StatCollector.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/economy/Shops.h"
#include "engine/base/Describe.h"
#include "engine/core/Loop.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "game/core/StaticHelper.h"
#include "game/core/analytics/StatsService.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/popups/UIManagerExtension.h"
#include "net/platform/PaymentApi.h"
#include "platform/payments.pb.h"

namespace Kestrel::App::IAP {

using Api::PaymentApi;
using ::App::Runtime::Modules::IPlayerModel;
using Protobuf::PayChannel;
using Protobuf::TransactionStatus;

namespace {

// An order without backend info counts as Create, so it is treated as not yet verified.
TransactionStatus StatusOf(const ClientTransaction& transaction) {
  return transaction.info ? static_cast<TransactionStatus>(transaction.info->status()) : TransactionStatus::Create;
}
void Tell(const std::shared_ptr<const ClientTransaction>& transaction) {
  Brook::Runtime::TypeEventSystem::Global().Send(PurchaseStatusEvent{transaction});
}
/// Stores the order from a reply, if it contains one. Shares ownership of the reply instead of copying.
template <class Reply>
void Keep(ClientTransaction& transaction, const std::shared_ptr<const Reply>& reply) {
  // A missing reply leaves the old info, and with it the old status, in place. SeeThrough relies
  // on this: after a failed request the status doesn't move, and the order stops there.
  if (reply && reply->has_transaction_info())
    transaction.info = std::shared_ptr<const Protobuf::TransactionInfo>(reply, &reply->transaction_info());
}

}  // namespace

void PaymentSystem::OnInit() {
  Internal::Config config;
  config.Verify = [this](TransactionPtr transaction) {
    // Cleared before the backend has verified the payment, so the player can start another
    // purchase while this order is still being completed.
    isBuying_ = false;
    Accept(std::move(transaction));
  };
  config.OnPurchaseCanceled = [this](const TransactionPtr& transaction) {
    isBuying_ = false;
    // The info is const and may lie inside a shared reply, so the status is changed on a copy. An
    // order without info gets an empty one, just to carry the status.
    auto info = std::make_shared<Protobuf::TransactionInfo>(transaction->info ? *transaction->info
                                                                              : Protobuf::TransactionInfo());
    info->set_status(static_cast<int32_t>(TransactionStatus::Cancel));
    transaction->info = info;
    Tell(transaction);
  };
  // Copies the cancel callback as it is now, so OnPurchaseCanceled has to be assigned first. A
  // failure therefore also ends as Cancel, and the error text is dropped.
  config.OnPurchaseFailed = [cancel = config.OnPurchaseCanceled](
                                const std::string&, const TransactionPtr& transaction) { cancel(transaction); };
  config.OnPurchaseNoResult = [](const auto&) {};
  config.CreatePlayerTime = [this] {
    return static_cast<int64_t>(GetModel<IPlayerModel>()->CreatePlayerTime().ToUnixTime() * 1000);
  };
  // Tries the channel numbers from None up to and including PollexPay. Create returns null for a
  // channel without a provider, which is then skipped.
  for (auto channel = static_cast<int32_t>(PayChannel::None); channel <= static_cast<int32_t>(PayChannel::PollexPay);
       ++channel)
    if (auto provider = Internal::ProviderFactory::Create(config, static_cast<PayChannel>(channel))) {
      // The first provider becomes the default. The pointer has to be taken before the move below,
      // which leaves the local one null; the object itself stays where it is, so provider_ remains
      // valid.
      if (!provider_) provider_ = provider.get();
      providers_[static_cast<PayChannel>(channel)] = std::move(provider);
    }
}

void PaymentSystem::ChangeProvider(PayChannel payway) {
  // An unknown channel keeps the current provider. Orders under way aren't affected, because
  // ProviderOf goes by the channel stored in the order.
  if (auto provider = providers_.find(payway); provider != providers_.end()) provider_ = provider->second.get();
}
Internal::IProvider* PaymentSystem::ProviderOf(const ClientTransaction& transaction) const {
  // Goes by the order's own channel instead of provider_, which may have changed since. A
  // recovered order can name a channel without a provider, so callers have to check for null.
  auto provider = providers_.find(transaction.channel);
  return provider == providers_.end() ? nullptr : provider->second.get();
}

Engine::Task<bool> PaymentSystem::UpdateProducts() {
  auto products = (co_await PaymentApi::GetAllProducts()).IfSucceeded<Protobuf::GetAllProductsResp>();
  // A failed request returns before the list is cleared, so the former products stay on sale.
  if (!products) co_return false;
  // Payouts() hands out a reference to this vector, so references to its items don't survive an
  // update.
  payouts_.clear();
  for (const auto& from : products->product_data_list())
    payouts_.push_back({.cents = from.cents(),
                        .productId = from.product_id(),
                        .thirdPartyId = from.third_party_id(),
                        .localizedTitle = from.name(),
                        .localizedDesc = from.desc()});
  // The providers mark the items in place, so this has to come after the list is filled and before
  // unmarked items are erased.
  for (auto& [channel, provider] : providers_) provider->Enumerate(payouts_);
  std::erase_if(payouts_, [](const Item& item) { return !item.valid; });
  co_return true;
}

// --- Buying

void PaymentSystem::PurchaseOffer(int64_t playerId, const std::string& productId, const std::string& packageId,
                                  const std::string& rewards, int32_t price) {
  // The price in cents has to match, too. If a product is listed at 600 and the caller asks for it
  // at 500, nothing is found and no order is created.
  auto found =
      std::ranges::find_if(payouts_, [&](const Item& i) { return i.productId == productId && i.cents == price; });
  if (found == payouts_.end()) {
    Engine::Log::Error("PurchaseOffer Error: item is null, productId: {}, price: {}", productId, price);
    return;
  }
  if (isBuying_) return ::App::Runtime::Helper::StaticHelper::ShowToast("上一笔支付还未完成");
  // A copy, because the package's data must not end up in the product list, and because
  // UpdateProducts may clear that list while the purchase is waiting.
  Item item = *found;
  item.packageId = packageId;
  item.rewards = rewards;
  // Several packages share a product, so show the name of the package.
  if (const auto* package = ::App::Runtime::FindRow(&Cfg::Tables::MallItem, packageId))
    item.localizedTitle = package->Desc;
  Buy(std::move(item), playerId).Forget();
}

Engine::Task<> PaymentSystem::Buy(Item item, int64_t playerId) {
  // Kept across the wait below: ChangeProvider may switch provider_ meanwhile, but the order has
  // to go to the provider whose channel was sent to the backend.
  auto* provider = provider_;
  if (!provider) co_return;
  // Set only once a provider is certain. From here on, each way out has to clear it: the failure
  // branch below, or a callback of the provider.
  isBuying_ = true;
  Protobuf::BuyProductReq request;
  request.set_cents(item.cents);
  request.set_product_id(item.productId);
  request.set_package_id(item.packageId);
  request.set_channel(static_cast<int32_t>(provider->PayChannel()));
  request.set_extra_info(provider->BeforeBuy());
  request.set_game_id("");
  request.set_rewards(item.rewards);
  auto reply = co_await PaymentApi::BuyProduct(request);
  auto order = reply.Get<Protobuf::BuyProductResp>();
  // No provider has been asked yet, so no callback will come to clear isBuying_; it has to happen
  // here.
  if (!reply.Succeeded() || !order) {
    isBuying_ = false;
    ::App::Runtime::View::UIManagerExtension::CloseWaiting();
    if (!reply) co_return;  // nothing to report, for example because another account has logged in
    Engine::Log::Error("ErrorCode: {}  ErrorMessage: {}", Engine::EnumText(reply.ErrCode()), reply.ErrMsg());
    ::App::Runtime::Helper::StaticHelper::ShowToast(reply.ErrMsg());
    co_return;
  }
  auto transaction = std::make_shared<ClientTransaction>();
  transaction->playerId = playerId;
  transaction->channel = provider->PayChannel();
  // Stored apart from the info, because transactions_ and the later requests need the id even if
  // the info is absent.
  transaction->transactionId = order->transaction_info().id();
  Keep(*transaction, order);
  // Has to come before PurchaseItem, which may report the payment before it returns, as
  // DebugProvider does. Listeners thus hear of the new order before its outcome.
  Tell(transaction);
  provider->PurchaseItem(item, transaction, order->extra_info());
}

// --- Completing an order

Engine::Task<> PaymentSystem::Recover() {
  // Read before the wait, so the orders are assigned to the player for whom they were requested.
  int64_t player = GetModel<IPlayerModel>()->PlayerId();
  auto open = (co_await PaymentApi::GetAllPayTransaction()).IfSucceeded<Protobuf::GetAllPayTransactionResp>();
  if (!open) co_return;
  for (const auto& info : open->transactions()) {
    auto transaction = std::make_shared<ClientTransaction>();
    transaction->playerId = player;
    transaction->transactionId = info.id();
    transaction->channel = static_cast<PayChannel>(info.channel());
    // Points into the list but shares ownership of the whole reply, which lives until the last of
    // these orders lets go of it.
    transaction->info = std::shared_ptr<const Protobuf::TransactionInfo>(open, &info);
    Accept(std::move(transaction));
  }
}

void PaymentSystem::Accept(TransactionPtr transaction) {
  // insert reports false for an id that is already present, so a second callback for the same
  // order does nothing. Once Process has removed the id, the order can be accepted again.
  if (transactions_.insert(transaction->transactionId).second) Process(std::move(transaction)).Forget();
}

Engine::Task<> PaymentSystem::Process(TransactionPtr transaction) {
  try {
    co_await SeeThrough(transaction);
  } catch (const Engine::TaskCancelled&) {
    throw;  // the program is ending
  } catch (...) {
    // Process is started with Forget, so nobody awaits it and the error has to be logged here.
    // Swallowing it also lets the erase below run, without which Accept would refuse the order
    // from then on.
    Engine::Log::CurrentException("order " + transaction->transactionId);
  }
  transactions_.erase(transaction->transactionId);
}

Engine::Task<> PaymentSystem::SeeThrough(TransactionPtr transaction) {
  // Without info the status is unknown, so the backend is asked first.
  if (!transaction->info) {
    auto reply = co_await PaymentApi::GetUserPayTransaction(transaction->transactionId);
    Keep(*transaction, reply.IfSucceeded<Protobuf::GetUserPayTransactionResp>());
    if (!transaction->info) {
      Engine::Log::Error(
          "GetUserPayTransaction : VerifyPay transaction not found: clientTransaction.transactionId = {}",
          transaction->transactionId);
      co_return;
    }
  }
  if (StatusOf(*transaction) == TransactionStatus::Complete) co_return;  // an earlier run has told everybody
  // The steps follow one another without else, because each reply may change the status that the
  // next test reads. A new order can pass through all of them in one run, while one recovered as
  // SendReward starts at the reward.
  if (StatusOf(*transaction) == TransactionStatus::Create && !co_await VerifyPayment(transaction)) co_return;
  // A reward that was sent may not have arrived. The backend then sends it again, but never gives it twice.
  if (StatusOf(*transaction) == TransactionStatus::Pay || StatusOf(*transaction) == TransactionStatus::SendReward)
    if (!co_await TakeReward(transaction)) co_return;
  if (StatusOf(*transaction) == TransactionStatus::SendReward) {
    auto reply = co_await PaymentApi::CompletePay(transaction->transactionId);
    Keep(*transaction, reply.IfSucceeded<Protobuf::CompletePayResp>());
  }
  // If CompletePay failed, the status is still SendReward: the order ends here without an event
  // and stays open for a later Recover.
  if (StatusOf(*transaction) != TransactionStatus::Complete) co_return;
  if (auto* provider = ProviderOf(*transaction)) provider->Complete(*transaction);
  Tell(transaction);
}

Engine::Task<bool> PaymentSystem::VerifyPayment(TransactionPtr transaction) {
  for (;;) {
    // Repeated for each attempt, so the payload is set anew before it is sent.
    if (auto* provider = ProviderOf(*transaction)) provider->Verify(*transaction);
    auto reply = co_await PaymentApi::VerifyPay(transaction->transactionId, transaction->payload);
    if (reply.Succeeded()) {
      Keep(*transaction, reply.Get<Protobuf::VerifyTransactionResp>());
      co_return true;
    }
    // The order is closed with the provider, but false ends the run: no reward is requested and no
    // event is sent.
    if (reply.ErrCode() == Protobuf::ErrorCode::PaymentAlreadyHandleInOtherTrans) {
      if (auto* provider = ProviderOf(*transaction)) provider->Complete(*transaction);
      co_return false;
    }
    // With retryCount counting from 0, there are up to eleven requests, the last after waits of 2
    // + 5 + 8 and so on up to 112, 463 seconds in total.
    if (transaction->retryCount >= std::ssize(retryIntervalList)) co_return false;
    co_await Engine::Delay(retryIntervalList[transaction->retryCount++]);
    if (!transactions_.contains(transaction->transactionId)) co_return false;  // another account has logged in
  }
}

// Needs an order with info. TakeReward calls it only for the status Pay, which StatusOf can't
// return without info.
void PaymentSystem::Report(const ClientTransaction& transaction, int64_t gemsBefore) const {
  const auto& player = *GetModel<IPlayerModel>();
  // Has to run after the reward request, as the gain is a difference: 100 diamonds before and 160
  // now are reported as 60.
  auto before = static_cast<int32_t>(gemsBefore), after = static_cast<int32_t>(Stats::StatCollector::Diamond());
  Stats::StatsService::Instance().Track(Stats::PaySuccessEventData{
      .AcnumTotalcharge = player.AccumulatedAmount(),
      .DiamondAfter = after,
      .DiamondBefore = before,
      .DiamondNum = after - before,
      .PayNum = player.AccumulatedCount(),
      .PayTs = static_cast<int32_t>((player.LastRechargeTime() - player.FirstRechargeTime()).TotalDays()),
      .PaymentCpId = transaction.transactionId,
      .PaymentId = transaction.info->third_party_trans_id(),
      .PaymentItem = transaction.info->product_id(),
      .PaymentMoney = transaction.info->cents()});
}

Engine::Task<bool> PaymentSystem::TakeReward(TransactionPtr transaction) {
  // Both values have to be read before the request: the reward may change the diamonds, and Keep
  // replaces the status.
  int64_t before = Stats::StatCollector::Diamond();
  bool isFirst = StatusOf(*transaction) == TransactionStatus::Pay;
  auto reply = co_await PaymentApi::DoReward(transaction->transactionId);
  if (isFirst) Report(*transaction, before);
  if (!reply.Succeeded()) co_return false;  // retried at the next start
  Keep(*transaction, reply.Get<Protobuf::DoRewardResp>());
  // The event is sent only if the new info says SendReward, and it takes the product and package
  // from that info, not from the item that was bought.
  if (StatusOf(*transaction) == TransactionStatus::SendReward)
    Brook::Runtime::TypeEventSystem::Global().Send(
        GetRewardEvent{transaction->info->product_id(), transaction->info->package_id()});
  co_return true;
}

}  // namespace Kestrel::App::IAP
