#pragma once
#include <vector>

#include "net/transport/ApiBase.h"

namespace Kestrel::Protobuf {
class FunctionInfo;
}

namespace Kestrel::App::Api {

/// One entry of a switch's blacklist: for whom the function is held back. Written "channel,platform,version,…", several
/// separated by "|". Channel and platform 0 stand for all, no versions too.
struct BlacklistInfo {
  Protobuf::GameChannel channel{};
  Protobuf::GamePlatform platform{};
  std::vector<std::string> versionList;

  static std::vector<BlacklistInfo> StringToList(std::string_view text);
  static std::string ListToString(const std::vector<BlacklistInfo>& list);
};

/// Functions of the client that the backend switches. The switches are fetched with the first question that gets them
/// and stay as they are until the next start; as long as they cannot be had, the answer is no.
class FunctionApi : public ApiBase {
 public:
  /// Whether there is a switch that does not hold back this build.
  static Engine::Task<bool> CanUnlockFunction(Protobuf::GameFunction func, bool debug = false);
  static Engine::Task<bool> CanPay();
  static Engine::Task<bool> IsAuditing();
  /// Only for the builds that its switch does hold back.
  static Engine::Task<bool> OpenTransitionGame();
  static Engine::Task<bool> IsOpenRechargeBates();
  static Engine::Task<bool> IsOpenIosScoreReward();
  /// Whether the switch for adverts lists the player. Asks the backend each time.
  static Engine::Task<bool> CanSkipAd(std::string userId, bool debug = false);

  static Engine::Task<Reply> CreateOrUpdate(const Protobuf::FunctionInfo& info);
  static Engine::Task<Reply> Get(Protobuf::GameFunction func);  // GetFunctionReply
  static Engine::Task<Reply> GetAll();                          // GetAllFunctionReply
  static Engine::Task<Reply> Delete(Protobuf::GameFunction func);
};

}  // namespace Kestrel::App::Api
