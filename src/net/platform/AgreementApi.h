#pragma once
#include "net/transport/ApiBase.h"

namespace Kestrel::Protobuf {
class AgreementInfo;
}

namespace Kestrel::App::Api {

/// Age tips, user agreement and privacy policy: one text of each kind for each channel.
class AgreementApi : public ApiBase {
 public:
  using Callback = std::function<void(std::shared_ptr<const Protobuf::AgreementInfo>)>;

  /// The callback gets null if the text couldn't be fetched.
  static void Get(Protobuf::GameChannel channel, Protobuf::AgreementType type, Callback callback);

  static Engine::Task<Reply> GetAll();  // GetAllAgreementReply
  static Engine::Task<Reply> CreateOrUpdate(const Protobuf::AgreementInfo& info);
  static Engine::Task<Reply> Delete(Protobuf::GameChannel channel, Protobuf::AgreementType type);
};

}  // namespace Kestrel::App::Api
