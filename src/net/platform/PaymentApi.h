#pragma once
#include "net/transport/ApiBase.h"

namespace Kestrel::Protobuf {
class BuyProductReq;
}

namespace Kestrel::App::Api {

/// Products for real money, and the steps of an order: `Create`, paid after `VerifyPay`, rewarded by `DoReward`, closed
/// by `CompletePay`. Every answer contains the current state of the order.
class PaymentApi : public ApiBase {
 public:
  static Engine::Task<Reply> GetAllProducts();                                    // GetAllProductsResp
  static Engine::Task<Reply> BuyProduct(const Protobuf::BuyProductReq& request);  // BuyProductResp
  static Engine::Task<Reply> GetAllPayTransaction();                              // GetAllPayTransactionResp
  static Engine::Task<Reply> GetUserPayTransaction(std::string transactionId);    // GetUserPayTransactionResp
  /// `payload` is the provider's proof of payment.
  static Engine::Task<Reply> VerifyPay(std::string transactionId, std::string payload);  // VerifyTransactionResp
  static Engine::Task<Reply> DoReward(std::string transactionId);                        // DoRewardResp
  static Engine::Task<Reply> CompletePay(std::string transactionId);                     // CompletePayResp
};

}  // namespace Kestrel::App::Api
