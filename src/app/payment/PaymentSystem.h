#pragma once
#include <map>
#include <set>

#include "app/payment/Provider.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"

namespace Kestrel::App::IAP {

class PaymentSystem : public Brook::Runtime::AbstractSystem, public IPaymentSystem, public ::App::Runtime::IClearData {
 public:
  void RecoverUnfinishTransaction() override { Recover().Forget(); }
  Engine::Task<bool> UpdateProducts() override;
  void ChangeProvider(Protobuf::PayChannel payway) override;
  const std::vector<Item>& Payouts() const override { return payouts_; }
  void PurchaseOffer(int64_t playerId, const std::string& productId, const std::string& packageId,
                     const std::string& rewards, int32_t price) override;
  /// The former player's payment popup is gone; his unfinished orders are resumed at his next login.
  void ClearData() override {
    isBuying_ = false;
    transactions_.clear();
  }

  /// Seconds before each retry of verifying a payment. After the last one, the order is resumed at the next start.
  static constexpr int32_t retryIntervalList[]{2, 5, 8, 16, 32, 48, 64, 80, 96, 112};

 protected:
  void OnInit() override;

 private:
  using TransactionPtr = Internal::TransactionPtr;
  Internal::IProvider* ProviderOf(const ClientTransaction& transaction) const;
  Engine::Task<> Buy(Item item, int64_t playerId);
  Engine::Task<> Recover();
  /// Starts to complete an order, unless that is already in progress.
  void Accept(TransactionPtr transaction);
  Engine::Task<> Process(TransactionPtr transaction);
  Engine::Task<> SeeThrough(TransactionPtr transaction);
  /// Returns false if the order has to wait for the next start.
  Engine::Task<bool> VerifyPayment(TransactionPtr transaction);
  Engine::Task<bool> TakeReward(TransactionPtr transaction);
  void Report(const ClientTransaction& transaction, int64_t gemsBefore) const;

  std::map<Protobuf::PayChannel, std::unique_ptr<Internal::IProvider>> providers_;
  Internal::IProvider* provider_ = nullptr;  // for new orders
  std::vector<Item> payouts_;
  bool isBuying_ = false;               // waiting for the provider: only one purchase at a time
  std::set<std::string> transactions_;  // in progress
};

}  // namespace Kestrel::App::IAP
