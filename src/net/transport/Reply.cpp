#include "net/transport/Reply.h"

#include "engine/base/Log.h"
#include "game/server_message.pb.h"
#include "protocol/Wire.h"

namespace Kestrel::App::Api {

Protobuf::ErrorCode Reply::ErrCode() const {
  return envelope_ ? static_cast<Protobuf::ErrorCode>(envelope_->result().err_code()) : Protobuf::ErrorCode::Fail;
}

std::string Reply::ErrMsg() const { return envelope_ ? envelope_->result().err_msg() : std::string(); }

bool Reply::IsAccepted() const {
  if (envelope_ && !Succeeded()) Engine::Log::Error("{}", ErrMsg());
  return Succeeded();
}

std::shared_ptr<const google::protobuf::Message> Reply::Find(const google::protobuf::Descriptor* type) const {
  if (!envelope_) return nullptr;
  const auto* member = Protobuf::Wire::GetMember(*envelope_, type);
  if (!member) return nullptr;
  return {envelope_, member};
}

}  // namespace Kestrel::App::Api
