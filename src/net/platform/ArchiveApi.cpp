/*
 * Moves a player's archive to and from the cloud. An upload sends the bytes and their MD5 digest
 * in one request. A download is a separate HTTP request to the given address, and its bytes are
 * returned only if their digest matches.
 */
#include "net/platform/ArchiveApi.h"

#include "engine/web/Http.h"
#include "framework/base/utils/SecurityUtil.h"
#include "platform/archive.pb.h"

namespace Kestrel::App::Api {

using Core::Utils::SecurityUtil;
using Engine::Task;
using Protobuf::ErrorCode;

Task<Reply> ArchiveApi::GetArchiveInfo(int64_t userId) {
  Protobuf::GetArchiveInfoReq request;
  request.set_user_id(userId);
  return SendImmediate("api/v1/archive/GetArchiveInfo", request);
}

Task<Reply> ArchiveApi::UploadArchive(int64_t userId, std::span<const uint8_t> data, int32_t progress) {
  Protobuf::UploadArchiveReq request;
  request.set_user_id(userId);
  request.set_hash(SecurityUtil::MD5(data));
  request.set_data(data.data(), data.size());
  request.set_progress(progress);
  return SendImmediate("api/v1/archive/UploadArchive", request);
}

Task<ArchiveDownload> ArchiveApi::DownloadArchive(std::string url, std::string hash) {
  Engine::HttpRequest request{.url = std::move(url)};
  // 64 << 20 is 67108864 bytes, or 64 MiB.
  request.maxSize = 64 << 20;
  Engine::HttpResponse reply = co_await Engine::Http::Current().Send(std::move(request));
  // Checked before the digest, so the caller gets the transfer's own error and not a mismatch.
  if (reply.failed) co_return ArchiveDownload{ErrorCode::Fail, reply.error, {}};
  // Compared as text, so `hash` must have the form that `SecurityUtil::MD5` gives, as in
  // `UploadArchive`.
  if (SecurityUtil::MD5(reply.body) != hash) co_return ArchiveDownload{ErrorCode::Fail, "校验失败", {}};
  co_return ArchiveDownload{.data = std::move(reply.body)};
}

}  // namespace Kestrel::App::Api
