#include "net/transport/Reply.h"

#include "engine/base/Log.h"
#include "engine/core/Loop.h"
#include "game/server_message.pb.h"
#include "protocol/Wire.h"

namespace Kestrel::App::Api {

namespace {
struct Refusals {
  std::function<void(const std::string& words)> show;
};
}  // namespace

Protobuf::ErrorCode Reply::ErrCode() const {
  return envelope_ ? static_cast<Protobuf::ErrorCode>(envelope_->result().err_code()) : Protobuf::ErrorCode::Fail;
}

std::string Reply::ErrMsg() const { return envelope_ ? envelope_->result().err_msg() : std::string(); }

bool Reply::ShowRefusal() const {
  using Protobuf::ErrorCode;
  if (Succeeded()) return false;
  // No answer, maintenance and the end of a session have popups of their own.
  if (!envelope_ || ErrCode() == ErrorCode::Exception || ErrCode() == ErrorCode::InvalidToken) return true;
  Engine::Log::Error("{}", ErrMsg());
  if (const auto& show = Engine::Loop::Current().Service<Refusals>().show) show(ErrMsg());
  return true;
}

void Reply::ShowRefusalsWith(std::function<void(const std::string& words)> show) {
  Engine::Loop::Current().Service<Refusals>().show = std::move(show);
}

std::shared_ptr<const google::protobuf::Message> Reply::Find(const google::protobuf::Descriptor* type) const {
  if (!envelope_) return nullptr;
  const auto* member = Protobuf::Wire::GetMember(*envelope_, type);
  if (!member) return nullptr;
  return {envelope_, member};
}

}  // namespace Kestrel::App::Api
