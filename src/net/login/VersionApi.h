#pragma once
#include "net/transport/ApiBase.h"

namespace Kestrel::Protobuf {
class VersionInfo;
}

namespace Kestrel::App::Api {

struct VersionUpdate {
  bool hasUpdate = false, forceUpdate = false;
  std::shared_ptr<const Protobuf::VersionInfo> info;  // never null
};

/// The backend's record of versions, one for each channel.
class VersionApi : public ApiBase {
 public:
  /// Whether this build should be updated, or has to be. An error counts as no update.
  static Engine::Task<VersionUpdate> CheckVersionUpdate();
  /// Turns a version such as "1.0.1" into a number to compare. 0 for an empty text, and for a malformed one, which is
  /// logged as an error.
  static int64_t ParseVersion(std::string_view text);

  static Engine::Task<Reply> Get(Protobuf::GameChannel channel);  // GetVersionReply
  static Engine::Task<Reply> GetAll();                            // GetAllVersionReply
  static Engine::Task<Reply> CreateOrUpdate(const Protobuf::VersionInfo& info);
  static Engine::Task<Reply> Delete(Protobuf::GameChannel channel);
};

}  // namespace Kestrel::App::Api
