/*
 * Builds the requests about adverts and sends them to the backend. Reading or changing the
 * settings returns a task with the reply, while an event report returns nothing. Enum arguments
 * travel as 32-bit numbers.
 */
#include "net/platform/ADApi.h"

#include "platform/adverts.pb.h"

namespace Kestrel::App::Api {

using Engine::Task;

Task<Reply> ADApi::GetADInfo(Protobuf::ADChannel channel) {
  Protobuf::GetADInfoReq request;
  request.set_ad_channel(static_cast<int32_t>(channel));
  return SendAsync("api/v1/ad/GetADInfo", request);
}
// Here, too, the backend expects the request for one channel, but without the channel.
Task<Reply> ADApi::GetADInfos() { return SendImmediate("api/v1/ad/GetADInfos", Protobuf::GetADInfoReq()); }
Task<Reply> ADApi::UpdateADInfo(std::span<const Protobuf::ADInfo> infos) {
  Protobuf::UpdateADInfoReq request;
  // Copies the entries into one message, so they are all sent together; an empty span sends an
  // empty list.
  request.mutable_ad_infos()->Add(infos.begin(), infos.end());
  return SendImmediate("api/v1/ad/UpdateADInfo", request);
}
void ADApi::ReportTapADEvent(const std::string& oaid, const std::string& deviceId, const std::string& ip,
                             Protobuf::TapADEventType eventType) {
  Protobuf::TapADEventReportReq request;
  request.set_oaid(oaid);
  request.set_device_id(deviceId);
  request.set_ip(ip);
  request.set_event_type(static_cast<int32_t>(eventType));
  // No task is returned, so the caller can't learn from here whether the report arrived.
  Send("api/v1/AD/ReportTapADEvent", request);
}

}  // namespace Kestrel::App::Api
