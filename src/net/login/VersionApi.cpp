/*
 * Reads and edits the backend's version records, and decides whether this build is out of date.
 * `CheckVersionUpdate` fetches the record of the host's channel, turns the version texts into
 * numbers with `ParseVersion` and compares them. The remaining calls only wrap a request and
 * return its reply.
 */
#include "net/login/VersionApi.h"

#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "framework/base/extensions/StringExtension.h"
#include "net/transport/INetHost.h"
#include "platform/versions.pb.h"

namespace Kestrel::App::Api {

using Engine::Task;

int64_t VersionApi::ParseVersion(std::string_view text) {
  if (Brook::IsNullOrEmptyOrWhiteSpace(text)) return 0;
  uint64_t number = 0;  // unsigned, as huge parts may overflow it
  int parts = 0;
  // `start` may equal the size, so that the empty part after the last dot of "1.0.1." is still
  // seen and rejected as a fourth.
  for (size_t start = 0; start <= text.size(); ++parts) {
    size_t end = std::min(text.find('.', start), text.size());
    auto part = Engine::ParseNumber<int64_t>(text.substr(start, end - start));
    if (!part || parts == 3) {
      parts = 0;
      break;
    }
    // Each part takes four decimal digits: "1.0.1" goes 1, 10000, 100000001. So 1.2.0 (100020000)
    // ranks above 1.0.9999 (100009999).
    number = number * 10000 + *part;
    start = end + 1;
  }
  if (parts == 3) return static_cast<int64_t>(number);
  Engine::Log::Error("版本号必须是三段，比如: 1.0.1");
  return 0;
}

Task<VersionUpdate> VersionApi::CheckVersionUpdate() {
  // Starts with an empty message, which the early return below hands out as it is.
  VersionUpdate update{.info = std::make_shared<Protobuf::VersionInfo>()};
  auto record = (co_await Get(INetHost::Current().GetChannel())).IfSucceeded<Protobuf::GetVersionReply>();
  if (!record || !record->has_info()) co_return update;

  // Points at the inner message but shares ownership of the whole reply, which therefore lives as
  // long as `info` does.
  update.info = {record, &record->info()};
  std::string version = INetHost::Current().GetVersion();
  int64_t current = ParseVersion(version);
  // With build 1.0.1, version 1.0.2 and minimum 1.0.0, there is an update but it isn't forced. An
  // empty minimum counts as 0 and so doesn't force 1.0.1 either.
  update.hasUpdate = current < ParseVersion(update.info->version());
  update.forceUpdate = current < ParseVersion(update.info->min_version()) ||
                       update.info->force_update_list().find(version) != std::string::npos;
  co_return update;
}

Task<Reply> VersionApi::Get(Protobuf::GameChannel channel) {
  Protobuf::GetVersionReq request;
  request.set_game_channel(static_cast<int32_t>(channel));
  return SendImmediate("api/v1/version/get", request);
}
Task<Reply> VersionApi::GetAll() { return SendImmediate("api/v1/version/GetAll"); }
Task<Reply> VersionApi::CreateOrUpdate(const Protobuf::VersionInfo& info) {
  Protobuf::CreateOrUpdateVersionReq request;
  *request.mutable_info() = info;
  return SendImmediate("api/v1/version/CreateOrUpdate", request);
}
Task<Reply> VersionApi::Delete(Protobuf::GameChannel channel) {
  Protobuf::DeleteVersionReq request;
  request.set_game_channel(static_cast<int32_t>(channel));
  return SendImmediate("api/v1/version/delete", request);
}

}  // namespace Kestrel::App::Api
