/*
 * Reads, saves and deletes the backend's notices through immediate requests, which don't wait for
 * the queue. Reading one and deleting use the channel's number as the key, while saving sends the
 * whole notice.
 */
#include "net/platform/NoticeApi.h"

#include "platform/notices.pb.h"

namespace Kestrel::App::Api {

using Engine::Task;

Task<Reply> NoticeApi::Get(Protobuf::GameChannel channel) {
  Protobuf::GetNoticeReq request;
  request.set_game_channel(static_cast<int32_t>(channel));
  return SendImmediate("api/v1/notice/get", request);
}
// Sends no message, just the envelope with its common head.
Task<Reply> NoticeApi::GetAll() { return SendImmediate("api/v1/notice/GetAll"); }
Task<Reply> NoticeApi::CreateOrUpdate(const Protobuf::NoticeInfo& info) {
  Protobuf::CreateOrUpdateNoticeReq request;
  *request.mutable_info() = info;
  return SendImmediate("api/v1/notice/CreateOrUpdate", request);
}
Task<Reply> NoticeApi::Delete(Protobuf::GameChannel channel) {
  Protobuf::DeleteNoticeReq request;
  request.set_game_channel(static_cast<int32_t>(channel));
  return SendImmediate("api/v1/notice/delete", request);
}

}  // namespace Kestrel::App::Api
