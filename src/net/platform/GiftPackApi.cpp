/*
 * Turns calls about gift codes and gift packs into requests to the backend. Redeeming a code is
 * queued and reports through a callback; the other calls are immediate and awaited. A redemption
 * is signed on its way out, and a successful answer must carry a matching signature before the
 * callback hears of success.
 */
#include "net/platform/GiftPackApi.h"

#include "engine/base/Describe.h"
#include "framework/base/utils/SecurityUtil.h"
#include "net/platform/RewardsInfoExtension.h"
#include "net/transport/INetHost.h"
#include "platform/gift_codes.pb.h"

namespace Kestrel::App::Api {

using Engine::Task;
using Protobuf::ErrorCode;

namespace {

// The key goes after the text, so both sides need the same key and must join the text in the same
// order.
std::string Sign(const std::string& text) {
  return Core::Utils::SecurityUtil::MD5(text + INetHost::Current().GetGiftCodeKey());
}

// A failed reply keeps its own code and message. A success without a body or with a wrong
// signature becomes `Fail`, but `reply` may still be set then, so callers must go by `errCode`.
GiftPackCodeResult Check(const Reply& reply) {
  GiftPackCodeResult result{reply.ErrCode(), reply.ErrMsg(), reply.Get<Protobuf::UseGiftPackCodeReply>()};
  if (!reply.Succeeded()) return result;
  std::string problem;
  if (!result.reply) {
    problem = "Invalid data";
  } else {
    const auto& gift = *result.reply;
    std::string rewards = Extensions::RewardsInfoExtension::ConvertToRewardsString(gift.rewards());
    // Pack 7 with privilege 2 and rewards "1001,20|2002,3" is signed as "721001,20|2002,3",
    // followed by the key.
    if (gift.sign() != Sign(fmt::format("{}{}{}", gift.gift_pack_id(), gift.privilege_id(), rewards)))
      problem = "礼包码无效";
  }
  if (!problem.empty()) {
    result.errCode = ErrorCode::Fail;
    result.errMsg = INetHost::Current().SwitchLanguage(problem);
  }
  return result;
}

}  // namespace

void GiftPackCodeApi::Use(const std::string& code, std::function<void(const GiftPackCodeResult&)> callback) {
  auto channel = INetHost::Current().GetChannel();
  Protobuf::UseGiftPackCodeReq request;
  request.set_code(code);
  request.set_game_channel(static_cast<int32_t>(channel));
  // The signature covers the channel's text, although the request carries its number.
  request.set_sign(Sign(code + Engine::EnumText(channel)));
  Send("api/v1/GiftPackCode/use", request, [callback = std::move(callback)](const Reply& reply) {
    if (callback) callback(Check(reply));
  });
}

Task<Reply> GiftPackCodeApi::Create(const Protobuf::GiftPackCodeInfo& info) {
  Protobuf::CreateGiftPackCodeReq request;
  *request.mutable_info() = info;
  return SendImmediate("api/v1/GiftPackCode/create", request);
}
Task<Reply> GiftPackCodeApi::GetAll() {
  return SendImmediate("api/v1/GiftPackCode/getAll", Protobuf::GetAllGiftPackCodeReq());
}

Task<Reply> GiftPackApi::CreateOrUpdate(const Protobuf::GiftPackInfo& info) {
  Protobuf::CreateOrUpdateGiftPackReq request;
  *request.mutable_info() = info;
  return SendImmediate("api/v1/GiftPack/CreateOrUpdate", request);
}
Task<Reply> GiftPackApi::Get(int32_t id) {
  Protobuf::GetGiftPackReq request;
  request.set_id(id);
  return SendImmediate("api/v1/GiftPack/get", request);
}
Task<Reply> GiftPackApi::GetAll() { return SendImmediate("api/v1/GiftPack/GetAll"); }
Task<Reply> GiftPackApi::Delete(int32_t id) {
  Protobuf::DeleteGiftPackReq request;
  request.set_id(id);
  return SendImmediate("api/v1/GiftPack/delete", request);
}

}  // namespace Kestrel::App::Api
