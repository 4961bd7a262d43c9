#pragma once
#include "net/transport/ApiBase.h"

namespace Kestrel::App::Api {

/// Frozen players, as the platform backend knows them; not to be confused with the game server's API of that name. Each
/// reply carries a `PlayerStatusReply`.
class PlayerApi : public ApiBase {
 public:
  static Engine::Task<Reply> GetPlayerStatus(int64_t playerId);
  static Engine::Task<Reply> FreezePlayer(int64_t playerId);
  static Engine::Task<Reply> UnFreezePlayer(int64_t playerId);
};

}  // namespace Kestrel::App::Api
