#pragma once
#include <span>

#include "net/transport/ApiBase.h"

namespace Kestrel::App::Api {

/// Bytes, or why there are none.
struct ArchiveDownload {
  Protobuf::ErrorCode errCode = Protobuf::ErrorCode::Success;
  std::string errMsg;
  std::vector<uint8_t> data;
};

/// One archive for each player in the cloud, known by its MD5 digest.
class ArchiveApi : public ApiBase {
 public:
  static Engine::Task<Reply> GetArchiveInfo(int64_t userId);  // GetArchiveInfoReply
  static Engine::Task<Reply> UploadArchive(int64_t userId, std::span<const uint8_t> data, int32_t progress);
  /// From the address that the info names, checked against its digest.
  static Engine::Task<ArchiveDownload> DownloadArchive(std::string url, std::string hash);
};

}  // namespace Kestrel::App::Api
