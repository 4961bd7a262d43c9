#pragma once
#include <span>

#include "net/transport/ApiBase.h"

namespace Kestrel::Protobuf {
class ADInfo;
}

namespace Kestrel::App::Api {

/// Settings of the adverts: whether those of a channel are paid with an item instead of being watched.
class ADApi : public ApiBase {
 public:
  static Engine::Task<Reply> GetADInfo(Protobuf::ADChannel channel);  // GetADInfoReply
  static Engine::Task<Reply> GetADInfos();                            // GetADInfosReply
  static Engine::Task<Reply> UpdateADInfo(std::span<const Protobuf::ADInfo> infos);
  static void ReportTapADEvent(const std::string& oaid, const std::string& deviceId, const std::string& ip,
                               Protobuf::TapADEventType eventType);
};

}  // namespace Kestrel::App::Api
