/*
 * Answers whether a function is open to this build, using the backend's switches.
 * `CanUnlockFunction` fetches them all into a cache, finds the one for the function and checks its
 * blacklist against the host's channel, platform and version; `CanPay` and the other yes-or-no
 * questions build on it, except `CanSkipAd`, which fetches anew and reads the lists as player ids.
 * The calls that edit switches leave the cache as it is, so cached answers don't follow such
 * changes.
 */
#include "net/platform/FunctionApi.h"

#include "engine/base/Describe.h"
#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/base/Numbers.h"
#include "engine/core/Loop.h"
#include "framework/base/extensions/TextExtension.h"
#include "net/transport/INetHost.h"
#include "platform/functions.pb.h"

namespace Kestrel::App::Api {

using Engine::Task;
using Protobuf::FunctionInfo;
using Protobuf::GameChannel;
using Protobuf::GameFunction;
using Protobuf::GamePlatform;
using Functions = std::shared_ptr<const Protobuf::GetAllFunctionReply>;

namespace {

struct Cache {
  Functions functions;
};
// Null until a fetch succeeds. Returned by reference, so that `CanUnlockFunction` can fill the
// cache by assigning to it.
Functions& Cached() { return Engine::Loop::Current().Service<Cache>().functions; }

// The parts are views into `text`, which must outlive them. Empty parts are kept: "a,,b" gives
// three, and an empty text gives one empty part.
std::vector<std::string_view> Split(std::string_view text, char separator) {
  std::vector<std::string_view> parts;
  for (size_t end; (end = text.find(separator)) != text.npos; text.remove_prefix(end + 1))
    parts.push_back(text.substr(0, end));
  parts.push_back(text);
  return parts;
}

/// Reads a name or a number; anything else stands for all.
template <class E>
E ReadEnum(std::string_view text) {
  // Blanks around a field don't count, so " 2" reads as 2.
  text = Core::Extensions::Trim(text);
  if (auto named = Engine::ParseEnum<E>(text)) return *named;
  return static_cast<E>(Engine::ParseNumber<int32_t>(text).value_or(0));
}

// Searches the whole list instead of stopping at the first match, because a second switch for the
// same function turns the answer into null. The result points into `functions` and is valid only
// while that reply is held.
const FunctionInfo* Find(const Functions& functions, GameFunction func) {
  const FunctionInfo* found = nullptr;
  if (!functions) return found;
  for (const FunctionInfo& info : functions->infos()) {
    if (info.game_function() != static_cast<int32_t>(func)) continue;
    if (found) {
      Engine::Log::Error("There are two switches for {}: it stays off.", Engine::EnumText(func));
      return nullptr;
    }
    found = &info;
  }
  return found;
}

// A switch carries two separate lists; `debug` picks one, and they are never merged.
std::vector<BlacklistInfo> BlacklistOf(const FunctionInfo& info, bool debug) {
  return BlacklistInfo::StringToList(debug ? info.debug_blacklist() : info.blacklist());
}

}  // namespace

std::vector<BlacklistInfo> BlacklistInfo::StringToList(std::string_view text) {
  std::vector<BlacklistInfo> list;
  for (std::string_view piece : Split(text, '|')) {
    auto fields = Split(piece, ',');
    // An entry needs a channel and a platform, so an empty text, which splits into a single field,
    // gives an empty list. "1,2,1.0.1|0,0" gives two entries, the second without versions. Unlike
    // the first two fields, versions keep their blanks.
    if (fields.size() < 2) continue;
    list.push_back(
        {ReadEnum<GameChannel>(fields[0]), ReadEnum<GamePlatform>(fields[1]), {fields.begin() + 2, fields.end()}});
  }
  return list;
}

std::string BlacklistInfo::ListToString(const std::vector<BlacklistInfo>& list) {
  std::string text;
  for (const BlacklistInfo& entry : list) {
    // Each entry writes at least a comma, so the text is empty only before the first one.
    if (!text.empty()) text += '|';
    text += Engine::EnumText(entry.channel) + "," + Engine::EnumText(entry.platform);
    for (const std::string& version : entry.versionList) text += "," + version;
  }
  return text;
}

Task<bool> FunctionApi::CanUnlockFunction(GameFunction func, bool debug) {
  if (!Cached()) {
    Reply reply = co_await GetAll();
    if (!reply.Succeeded()) co_return false;
    Cached() = reply.Get<Protobuf::GetAllFunctionReply>();
  }
  // `info` points into the cached reply, so there must be no wait from here to the end: another
  // call could replace the cache meanwhile.
  const FunctionInfo* info = Find(Cached(), func);
  if (!info) co_return false;
  const INetHost& host = INetHost::Current();
  // One matching entry is enough, but its channel, platform and version must all match.
  // "0,0,1.0.1" holds back 1.0.1 everywhere and lets 1.0.2 through, while "0,0" holds back every
  // build.
  for (const BlacklistInfo& entry : BlacklistOf(*info, debug)) {
    if ((entry.channel == GameChannel::None || entry.channel == host.GetChannel()) &&
        (entry.platform == GamePlatform::Unknown || entry.platform == host.GetPlatform()) &&
        (entry.versionList.empty() || Engine::Contains(entry.versionList, host.GetVersion())))
      co_return false;
  }
  co_return true;
}

Task<bool> FunctionApi::CanPay() {
  // Two switches must agree: the general one, then the platform's. Windows shares the one for
  // Android, and a platform not named here can't pay.
  if (!co_await CanUnlockFunction(GameFunction::Pay)) co_return false;
  switch (INetHost::Current().GetPlatform()) {
    case GamePlatform::Ios:
      co_return co_await CanUnlockFunction(GameFunction::IosPay);
    case GamePlatform::Android:
    case GamePlatform::Windows:
      co_return co_await CanUnlockFunction(GameFunction::AndroidPay);
    default:
      co_return false;
  }
}

Task<bool> FunctionApi::IsAuditing() { return CanUnlockFunction(GameFunction::Auditing); }
Task<bool> FunctionApi::IsOpenRechargeBates() { return CanUnlockFunction(GameFunction::RechargeRebates); }
Task<bool> FunctionApi::IsOpenIosScoreReward() { return CanUnlockFunction(GameFunction::IosScoreReward); }

Task<bool> FunctionApi::OpenTransitionGame() {
  bool unlocked = co_await CanUnlockFunction(GameFunction::TransitionGame);
  // `CanUnlockFunction` also says no when the switch is missing, doubled or couldn't be fetched.
  // `Find` gives null in those cases, so that they don't count as a build held back.
  co_return !unlocked && Find(Cached(), GameFunction::TransitionGame);
}

Task<bool> FunctionApi::CanSkipAd(std::string userId, bool debug) {
  Reply reply = co_await GetAll();
  if (!reply.Succeeded()) co_return false;
  // Held in a local variable because `info` points into this reply.
  Functions functions = reply.Get<Protobuf::GetAllFunctionReply>();
  const FunctionInfo* info = Find(functions, GameFunction::Ads);
  if (!info) co_return false;
  // Here the fields after channel and platform are player ids, and those two are ignored: "0,0,42"
  // lets player 42 skip adverts on any build.
  auto players = BlacklistOf(*info, debug);
  co_return std::any_of(players.begin(), players.end(),
                        [&](auto& entry) { return Engine::Contains(entry.versionList, userId); });
}

Task<Reply> FunctionApi::CreateOrUpdate(const FunctionInfo& info) {
  Protobuf::CreateOrUpdateFunctionReq request;
  *request.mutable_info() = info;
  return SendImmediate("api/v1/function/CreateOrUpdate", request);
}
// Asks for a single switch, and neither reads nor fills the cache.
Task<Reply> FunctionApi::Get(GameFunction func) {
  Protobuf::GetFunctionReq request;
  request.set_game_function(static_cast<int32_t>(func));
  return SendImmediate("api/v1/function/Get", request);
}
Task<Reply> FunctionApi::GetAll() { return SendImmediate("api/v1/function/GetAll"); }
Task<Reply> FunctionApi::Delete(GameFunction func) {
  Protobuf::DeleteFunctionReq request;
  request.set_game_function(static_cast<int32_t>(func));
  return SendImmediate("api/v1/function/Delete", request);
}

}  // namespace Kestrel::App::Api
