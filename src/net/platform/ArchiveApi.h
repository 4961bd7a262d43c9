#pragma once
#include <span>

#include "net/transport/ApiBase.h"

namespace Kestrel::App::Api {

/// The bytes, or the reason why there are none.
struct ArchiveDownload {
  Protobuf::ErrorCode errCode = Protobuf::ErrorCode::Success;
  std::string errMsg;
  std::vector<uint8_t> data;
};

/// One archive in the cloud for each player, identified by its MD5 digest.
class ArchiveApi : public ApiBase {
 public:
  static Engine::Task<Reply> GetArchiveInfo(int64_t userId);  // GetArchiveInfoReply
  static Engine::Task<Reply> UploadArchive(int64_t userId, std::span<const uint8_t> data, int32_t progress);
  /// Downloads from the address in the archive's info, and checks the digest.
  static Engine::Task<ArchiveDownload> DownloadArchive(std::string url, std::string hash);
};

}  // namespace Kestrel::App::Api
