#include "net/transport/Reply.h"

#include "game/server_message.pb.h"

namespace Kestrel::App::Api {

Protobuf::ErrorCode Reply::ErrCode() const {
  return envelope_ ? static_cast<Protobuf::ErrorCode>(envelope_->result().err_code()) : Protobuf::ErrorCode::Fail;
}

std::string Reply::ErrMsg() const { return envelope_ ? envelope_->result().err_msg() : std::string(); }

std::shared_ptr<const google::protobuf::Message> Reply::Find(const google::protobuf::Descriptor* type) const {
  if (!envelope_) return nullptr;
  const auto* own = envelope_->GetDescriptor();
  const auto* fields = envelope_->GetReflection();
  for (int i = 0; i < own->field_count(); ++i) {
    const auto* field = own->field(i);
    if (field->message_type() == type && fields->HasField(*envelope_, field))
      return {envelope_, &fields->GetMessage(*envelope_, field)};
  }
  return nullptr;
}

}  // namespace Kestrel::App::Api
