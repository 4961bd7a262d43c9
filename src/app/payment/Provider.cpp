/*
 * Implements the payment methods behind IProvider and the factory that chooses among them.
 * PaymentSystem calls PurchaseItem with an order; the provider later reports the outcome through
 * the callbacks in its Config, where Verify means paid and leads on to the backend's check. The
 * Pollex provider waits for the answer of PollexManager and keeps the order in current_ until
 * then, while the debug provider answers at once.
 */
#include "app/payment/Provider.h"

#include "app/platform/PollexManager.h"
#include "app/settings/AppPreferences.h"
#include "engine/base/Json.h"
#include "platform/payments.pb.h"

namespace Kestrel::App::IAP::Internal {
namespace {

/// Additional data for the backend, sent with the order and with the proof of payment.
struct ExtraInfo {
  std::string openId, appIdentifier;
};
// Reflection sees only the members listed here, so a new field has to be added to the list as
// well.
BOOST_DESCRIBE_STRUCT(ExtraInfo, (), (openId, appIdentifier))

std::string ExtraText() {
  return Engine::Json::Text(ExtraInfo{"", Settings::AppPreferences::Instance().general.appIdentifier});
}

/// Pays through the channel's SDK.
class IAPPollexProvider : public IProvider {
 public:
  explicit IAPPollexProvider(Config config) : config_(std::move(config)) {
    // The manager holds one callback, so this assignment replaces an earlier one.
    Channel::PollexManager::Instance().pollexPayCallback = [this](int32_t code) { OnPayResult(code); };
  }

  Protobuf::PayChannel PayChannel() const override { return Protobuf::PayChannel::PollexPay; }
  std::string BeforeBuy() override { return ExtraText(); }
  void Verify(ClientTransaction& transaction) override { transaction.payload = ExtraText(); }
  void Enumerate(std::vector<Item>& items) override {
    for (Item& item : items) item.valid = true;
  }

  void PurchaseItem(const Item& item, TransactionPtr transaction, const std::string&) override {
    // The result brings only a code, so the order has to be remembered here, before the SDK is
    // called.
    current_ = transaction;
    // The SDK requires a role, but any will do.
    std::string player = std::to_string(transaction->playerId);
    Channel::GameRoleInfo role;
    role.serverID = role.serverName = "1";
    role.gameRoleName = role.gameRoleID = role.userId = player;
    role.chapter = "关卡章节";
    role.nGameRolePower = 2000;
    role.gameRoleLevel = 11;
    role.vipLevel = 1;
    role.balance = role.totalPayAmount = "100";
    role.partyName = "这是我的公会名称";
    role.gameRoleCTime = config_.CreatePlayerTime();
    role.totalPayTimes = 10;
    role.lastLoginTime = role.serverStartTime = role.firstPayTime = role.lastPayTime = 1740208853;
    role.channelName = "这是我的渠道名称";
    Channel::OrderInfo order;
    // Prefers the id in the backend's info and falls back to the one stored in the order.
    order.cPOrderID = transaction->info ? transaction->info->id() : transaction->transactionId;
    order.productID = item.productId;
    order.productName = item.localizedTitle;
    order.productDesc = item.localizedDesc;
    order.price = item.Cost();
    order.count = 1;
    order.amount = item.cents;
    Channel::PollexManager::Instance().PollexPay(role, order);
  }

 private:
  void OnPayResult(int32_t code) {
    // Empties current_ before the callbacks run. A repeated result then finds no order and is
    // ignored, and a purchase started from a callback isn't overwritten.
    TransactionPtr answered = std::exchange(current_, nullptr);
    if (!answered) return;
    if (code == 0)
      config_.Verify(std::move(answered));
    else
      config_.OnPurchaseFailed("The payment failed.", std::move(answered));
  }

  Config config_;
  TransactionPtr current_;  // the order being paid
};

class DebugProvider : public IProvider {
 public:
  explicit DebugProvider(Config config) : config_(std::move(config)) {}
  Protobuf::PayChannel PayChannel() const override { return Protobuf::PayChannel::None; }
  void PurchaseItem(const Item&, TransactionPtr transaction, const std::string&) override {
    // Runs before PurchaseItem returns, so the caller must have finished its own work on the order
    // by then.
    config_.Verify(std::move(transaction));
  }
  void Enumerate(std::vector<Item>& items) override {
    for (Item& item : items) item.valid = true;
  }
  void Verify(ClientTransaction&) override {}

 private:
  Config config_;
};

}  // namespace

std::unique_ptr<IProvider> ProviderFactory::CreateDebugProvider(Config config) {
  return std::make_unique<DebugProvider>(std::move(config));
}

std::unique_ptr<IProvider> ProviderFactory::Create(Config config, Protobuf::PayChannel payWay) {
  // Other channels give null, which PaymentSystem skips. The debug provider is never chosen here;
  // it has to be requested through CreateDebugProvider.
  if (payWay != Protobuf::PayChannel::PollexPay) return nullptr;
  return std::make_unique<IAPPollexProvider>(std::move(config));
}

}  // namespace Kestrel::App::IAP::Internal
