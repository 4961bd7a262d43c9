#pragma once
#include <vector>

#include "net/transport/ApiBase.h"

namespace Kestrel::Protobuf {
class FunctionInfo;
}

namespace Kestrel::App::Api {

/// One entry of a switch's blacklist: the builds from which the function is held back. Written
/// "channel,platform,version,…", several separated by "|". A channel or platform of 0 means all of them, and no
/// versions mean all versions.
struct BlacklistInfo {
  Protobuf::GameChannel channel{};
  Protobuf::GamePlatform platform{};
  std::vector<std::string> versionList;

  static std::vector<BlacklistInfo> StringToList(std::string_view text);
  static std::string ListToString(const std::vector<BlacklistInfo>& list);
};

/// Functions of the client that the backend switches on or off. The switches are fetched when first needed and then
/// kept until the next start. If they can't be fetched, the answer is no, and the next call tries again.
class FunctionApi : public ApiBase {
 public:
  /// Whether there is a switch that doesn't hold back this build.
  static Engine::Task<bool> CanUnlockFunction(Protobuf::GameFunction func, bool debug = false);
  static Engine::Task<bool> CanPay();
  static Engine::Task<bool> IsAuditing();
  /// Inverted: true only for the builds that its switch holds back.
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
