/*
 * Sends the player status requests: the calls differ only in their path, so they share `Ask`,
 * which puts the player's id in a `PlayerStatusReq` and returns the task for the reply.
 */
#include "net/login/PlayerApi.h"

#include "platform/player_status.pb.h"

namespace Kestrel::App::Api {

using Engine::Task;

namespace {

Task<Reply> Ask(std::string path, int64_t playerId) {
  Protobuf::PlayerStatusReq request;
  request.set_player_id(playerId);
  return ApiManager::SendImmediate(std::move(path), request);
}

}  // namespace

Task<Reply> PlayerApi::GetPlayerStatus(int64_t playerId) { return Ask("api/v1/user/GetPlayerStatus", playerId); }
Task<Reply> PlayerApi::FreezePlayer(int64_t playerId) { return Ask("api/v1/user/FreezePlayer", playerId); }
Task<Reply> PlayerApi::UnFreezePlayer(int64_t playerId) { return Ask("api/v1/user/UnFreezePlayer", playerId); }

}  // namespace Kestrel::App::Api
