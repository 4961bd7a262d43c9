#pragma once
#include "net/transport/ApiBase.h"

namespace Kestrel::Protobuf {
class GiftPackCodeInfo;
class GiftPackInfo;
class UseGiftPackCodeReply;
}  // namespace Kestrel::Protobuf

namespace Kestrel::App::Api {

/// Bundles of rewards for gift codes.
class GiftPackApi : public ApiBase {
 public:
  static Engine::Task<Reply> CreateOrUpdate(const Protobuf::GiftPackInfo& info);
  static Engine::Task<Reply> Get(int32_t id);  // GetGiftPackReply
  static Engine::Task<Reply> GetAll();         // GetAllGiftPackReply
  static Engine::Task<Reply> Delete(int32_t id);
};

/// The outcome of redeeming a gift code. `reply` is only valid if it succeeded.
struct GiftPackCodeResult {
  Protobuf::ErrorCode errCode = Protobuf::ErrorCode::Success;
  std::string errMsg;  // to be shown
  std::shared_ptr<const Protobuf::UseGiftPackCodeReply> reply;
};

class GiftPackCodeApi : public ApiBase {
 public:
  /// Redeems a code. Request and answer are signed: an answer that the backend didn't make is a failure.
  static void Use(const std::string& code, std::function<void(const GiftPackCodeResult&)> callback);

  static Engine::Task<Reply> Create(const Protobuf::GiftPackCodeInfo& info);
  static Engine::Task<Reply> GetAll();  // GetAllGiftPackCodeReply
};

}  // namespace Kestrel::App::Api
