#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Task.h"
#include "framework/base/architecture/TypeEventSystem.h"
#include "protocol/Enums.h"

namespace Kestrel::Protobuf {
class RewardsInfo;
class TransactionInfo;
}  // namespace Kestrel::Protobuf

namespace Kestrel::App::IAP {

enum class ItemType { Consumable, NonConsumable, Subscription };

/// A product that can be bought for real money.
struct Item {
  int32_t cents = 0;  // hundredths of a yuan
  std::string productId, thirdPartyId, localizedTitle, localizedDesc;
  std::string icon;
  ItemType type = ItemType::Consumable;
  std::string packageId, rewards;  // set for each purchase
  bool valid = false;              // a provider can sell it
  float Cost() const { return static_cast<float>(cents) / 100; }
};

/// The client's view of an order that the backend keeps.
struct ClientTransaction {
  int64_t playerId = 0;
  std::string transactionId;
  std::string payload;  // the provider's proof of payment
  Protobuf::PayChannel channel = Protobuf::PayChannel::None;
  int32_t retryCount = 0;                                 // verifications that have failed
  std::shared_ptr<const Protobuf::TransactionInfo> info;  // as the backend last sent it
};

// Sent on the global bus.

/// An order was created, completed or cancelled.
struct PurchaseStatusEvent {
  using Bus = Brook::Runtime::GlobalBus;
  std::shared_ptr<const ClientTransaction> clientTransaction;
};
/// The backend has granted what was paid for.
struct GetRewardEvent {
  using Bus = Brook::Runtime::GlobalBus;
  std::string ProductId, PackageId;
  std::vector<std::shared_ptr<const Protobuf::RewardsInfo>> RewardsInfos;  // empty if the reward's own reply lists them
};

/// Sells products: the backend keeps the orders, a provider collects the money, and this system follows every order
/// until its reward has arrived, even across restarts.
class IPaymentSystem {
 public:
  virtual ~IPaymentSystem() = default;
  /// Resumes the orders that an earlier run left unfinished.
  virtual void RecoverUnfinishTransaction() = 0;
  /// Fetches the products. If that fails, keeps the previous list and returns false.
  virtual Engine::Task<bool> UpdateProducts() = 0;
  /// Does nothing for a channel without a provider.
  virtual void ChangeProvider(Protobuf::PayChannel payway) = 0;
  virtual const std::vector<Item>& Payouts() const = 0;
  /// Buys a product at the price that the player was shown.
  virtual void PurchaseOffer(int64_t playerId, const std::string& productId, const std::string& packageId,
                             const std::string& rewards, int32_t price) = 0;
};

}  // namespace Kestrel::App::IAP
