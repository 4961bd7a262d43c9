/*
 * Sends the requests for products and orders through the queue, so they go out one at a time in
 * the order of the calls. Nothing here checks that an order's steps are called in sequence: that
 * is up to the caller.
 */
#include "net/platform/PaymentApi.h"

#include "platform/payments.pb.h"

namespace Kestrel::App::Api {

using Engine::Task;

namespace {

// For requests that need nothing but the order's id; `Request` must have a `transaction_id` field.
template <class Request>
Task<Reply> Ask(std::string path, std::string transactionId) {
  Request request;
  request.set_transaction_id(std::move(transactionId));
  return ApiBase::SendAsync(std::move(path), request);
}

}  // namespace

Task<Reply> PaymentApi::GetAllProducts() {
  // Even an empty message is set as a member of the envelope, unlike a call without one.
  return SendAsync("api/v1/Payment/GetAllProducts", Protobuf::GetAllProductsReq());
}
Task<Reply> PaymentApi::BuyProduct(const Protobuf::BuyProductReq& request) {
  return SendAsync("api/v1/Payment/BuyProduct", request);
}
Task<Reply> PaymentApi::GetAllPayTransaction() {
  return SendAsync("api/v1/Payment/GetAllPayTransaction", Protobuf::GetAllPayTransactionReq());
}
Task<Reply> PaymentApi::GetUserPayTransaction(std::string transactionId) {
  return Ask<Protobuf::GetUserPayTransactionReq>("api/v1/Payment/GetUserPayTransaction", std::move(transactionId));
}
Task<Reply> PaymentApi::VerifyPay(std::string transactionId, std::string payload) {
  Protobuf::VerifyTransactionReq request;
  request.set_transaction_id(std::move(transactionId));
  request.set_verify_data(std::move(payload));
  return SendAsync("api/v1/Payment/VerifyTransaction", request);
}
Task<Reply> PaymentApi::DoReward(std::string transactionId) {
  // An unanswered request is repeated under its old number, so the server can recognise a reward
  // it has already granted.
  return Ask<Protobuf::DoRewardReq>("api/v1/Payment/DoRewardTransaction", std::move(transactionId));
}
Task<Reply> PaymentApi::CompletePay(std::string transactionId) {
  return Ask<Protobuf::CompletePayReq>("api/v1/Payment/CompleteTransaction", std::move(transactionId));
}

}  // namespace Kestrel::App::Api
