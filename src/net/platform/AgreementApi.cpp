/*
 * Fetches and edits agreement texts, addressed by channel and type. `Get` answers through a
 * callback, while the other calls return a task with the reply.
 */
#include "net/platform/AgreementApi.h"

#include "platform/agreements.pb.h"

namespace Kestrel::App::Api {

using Engine::Task;

void AgreementApi::Get(Protobuf::GameChannel channel, Protobuf::AgreementType type, Callback callback) {
  Protobuf::GetAgreementReq request;
  request.set_game_channel(static_cast<int32_t>(channel));
  request.set_agreement_type(static_cast<int32_t>(type));
  // The handler owns the callback, so it can still run after this method has returned.
  Send("api/v1/agreement/get", request, [callback = std::move(callback)](const Reply& reply) {
    // An empty callback is allowed: the request is sent all the same and its reply ignored.
    if (!callback) return;
    // The pointer handed on shares ownership of the whole reply, so the callback may keep it.
    auto answer = reply.Get<Protobuf::GetAgreementReply>();
    if (answer && answer->has_info())
      callback({answer, &answer->info()});
    else
      callback(nullptr);
  });
}

Task<Reply> AgreementApi::GetAll() { return SendImmediate("api/v1/agreement/GetAll"); }
Task<Reply> AgreementApi::CreateOrUpdate(const Protobuf::AgreementInfo& info) {
  Protobuf::CreateOrUpdateAgreementReq request;
  *request.mutable_info() = info;
  return SendImmediate("api/v1/agreement/CreateOrUpdate", request);
}
Task<Reply> AgreementApi::Delete(Protobuf::GameChannel channel, Protobuf::AgreementType type) {
  Protobuf::DeleteAgreementReq request;
  request.set_game_channel(static_cast<int32_t>(channel));
  request.set_agreement_type(static_cast<int32_t>(type));
  return SendImmediate("api/v1/agreement/delete", request);
}

}  // namespace Kestrel::App::Api
