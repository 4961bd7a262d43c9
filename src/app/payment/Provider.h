#pragma once
#include <functional>

#include "net/platform/IPaymentSystem.h"

namespace Kestrel::App::IAP::Internal {

using TransactionPtr = std::shared_ptr<ClientTransaction>;

/// What a provider tells the payment system.
struct Config {
  std::function<void(TransactionPtr)> Verify;  // paid, as far as the provider knows
  std::function<void(const std::string& error, TransactionPtr)> OnPurchaseFailed;
  std::function<void(TransactionPtr)> OnPurchaseCanceled;                    // the player gave it up
  std::function<void(std::function<void()> showResult)> OnPurchaseNoResult;  // paid elsewhere, without an answer
  std::function<int64_t()> CreatePlayerTime;                                 // Unix milliseconds
  // For providers that talk to the player or check signatures themselves
  std::function<void(const std::string& text)> OnShowMessage;
  std::string PublicKey;
};

/// One way of collecting money.
class IProvider {
 public:
  virtual ~IProvider() = default;
  virtual Protobuf::PayChannel PayChannel() const = 0;
  /// What the order tells the backend besides.
  virtual std::string BeforeBuy() { return {}; }
  /// `extraInfo` is what the backend adds to the order.
  virtual void PurchaseItem(const Item& item, TransactionPtr transaction, const std::string& extraInfo) = 0;
  /// Marks the products that it can sell.
  virtual void Enumerate(std::vector<Item>& items) = 0;
  /// Fills the proof of payment; called before each verification.
  virtual void Verify(ClientTransaction& transaction) = 0;
  /// The order has come to its end.
  virtual void Complete(const ClientTransaction&) {}
  virtual void OnPayCallbackFromServer(const std::string&) {}  // a notice of the server, by the order's id
  virtual std::string GetPayload(const ClientTransaction&) { return {}; }
};

struct ProviderFactory {
  /// None for the channels that this build has no provider for.
  static std::unique_ptr<IProvider> Create(Config config, Protobuf::PayChannel payWay);
  /// Counts every product as paid at once, for trying out a backend that asks no channel.
  static std::unique_ptr<IProvider> CreateDebugProvider(Config config);
};

}  // namespace Kestrel::App::IAP::Internal
