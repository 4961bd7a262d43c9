#pragma once
#include <functional>

#include "net/platform/IPaymentSystem.h"

namespace Kestrel::App::IAP::Internal {

using TransactionPtr = std::shared_ptr<ClientTransaction>;

/// The payment system's callbacks for providers.
struct Config {
  std::function<void(TransactionPtr)> Verify;  // the order was paid, according to the provider
  std::function<void(const std::string& error, TransactionPtr)> OnPurchaseFailed;
  std::function<void(TransactionPtr)> OnPurchaseCanceled;                    // the player has cancelled
  std::function<void(std::function<void()> showResult)> OnPurchaseNoResult;  // paid elsewhere, without a result
  std::function<int64_t()> CreatePlayerTime;                                 // Unix milliseconds
  // For providers that talk to the player or check signatures themselves
  std::function<void(const std::string& text)> OnShowMessage;
  std::string PublicKey;
};

/// A payment method.
class IProvider {
 public:
  virtual ~IProvider() = default;
  virtual Protobuf::PayChannel PayChannel() const = 0;
  /// Additional data to send with the order.
  virtual std::string BeforeBuy() { return {}; }
  /// `extraInfo` is additional data from the backend.
  virtual void PurchaseItem(const Item& item, TransactionPtr transaction, const std::string& extraInfo) = 0;
  /// Marks the products that it can sell.
  virtual void Enumerate(std::vector<Item>& items) = 0;
  /// Adds the proof of payment to the order; called before each verification.
  virtual void Verify(ClientTransaction& transaction) = 0;
  /// The order is complete.
  virtual void Complete(const ClientTransaction&) {}
  virtual void OnPayCallbackFromServer(const std::string&) {}  // a notice of the server, by the order's id
  virtual std::string GetPayload(const ClientTransaction&) { return {}; }
};

struct ProviderFactory {
  /// Null if this build has no provider for the channel.
  static std::unique_ptr<IProvider> Create(Config config, Protobuf::PayChannel payWay);
  /// Treats every product as paid immediately, for backends that don't check with a channel.
  static std::unique_ptr<IProvider> CreateDebugProvider(Config config);
};

}  // namespace Kestrel::App::IAP::Internal
