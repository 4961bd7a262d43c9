/*
 * Keeps the worlds and characters that the backend reports, and which world is selected. The
 * request itself fills nothing: the subscription made in OnInit passes the reply to SetLists,
 * which rebuilds both lists. Selection and the uptime methods look worlds up by id in them, so
 * they find none until a reply has arrived.
 */
#include "game/core/worlds/WorldSystem.h"

#include "engine/base/Describe.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/popups/UIManagerExtension.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/login/LoginEvents.h"
#include "net/login/UserApi.h"
#include "net/transport/INetHost.h"
#include "platform/accounts.pb.h"

namespace App::Runtime::Modules {

namespace P = Kestrel::Protobuf;
using Kestrel::Core::Utils::TimeUtil;

void WorldSystem::OnInit() {
  handlers_.Add(
      ApiEndPoint::SubscribeProtoMsg<P::ServerInfoReply>([this](const P::ServerInfoReply& reply) { SetLists(reply); }));
}

void WorldSystem::SetLists(const P::ServerInfoReply& reply) {
  serverInfos_.clear();
  int32_t newest = 0;
  for (const auto& from : reply.server_info_list()) {
    // The cast checks nothing, so the values of WorldStatus have to match the numbers in the
    // reply.
    ServerInfo world{from.world_id(), from.world_name(), from.start_time(), static_cast<WorldStatus>(from.status()),
                     from.realm_id(), from.cross_id()};
    // A world that still has its generic name gets one for players: "server7" with id 7 becomes
    // "Tessel7服".
    if (world.WorldName == fmt::format("server{}", world.WorldId))
      world.WorldName = fmt::format("Tessel{}服", world.WorldId);
    newest = std::max(newest, world.WorldId);
    serverInfos_.push_back(std::move(world));
  }
  // This needs a second pass, since the highest id is known only after the first. If 3, 5 and 4
  // are all Normal, 5 becomes New and the others Hot; other statuses stay.
  for (ServerInfo& world : serverInfos_)
    if (world.Status == WorldStatus::Normal)
      world.Status = world.WorldId == newest ? WorldStatus::New : WorldStatus::Hot;

  playerInfos_.clear();
  for (const auto& from : reply.player_info_list())
    playerInfos_.push_back(
        {from.player_id(), from.world_id(), from.player_name(), from.last_login_time(), from.battle_power()});
}

void WorldSystem::ClearData() {
  serverInfos_.clear();
  playerInfos_.clear();
  selectedWorldId_ = InvalidateWorldId;
}

Engine::Task<bool> WorldSystem::EnumerateServerList() {
  // The lists themselves arrive through the subscription.
  auto reply = co_await GetUtility<ApiEndPoint>()->UserApi->EnumerateServerList({});
  if (reply.Succeeded()) co_return true;
  Brook::Runtime::TypeEventSystem::Global().Send(Kestrel::App::Events::LoginFailureEvent{});
  // Awaited, so the caller gets false only after this call has finished.
  co_await View::UIManagerExtension::OpenConfirmPopup(
      {.Content = fmt::format("{}: {}", Engine::EnumText(reply.ErrCode()), reply.ErrMsg()),
       .BtnConfirmText = "退出游戏",
       .BtnConfirmCallback = [] { Kestrel::App::Api::INetHost::Current().ExitGame(); },
       .OnlyShowConfirmButton = true,
       .DontCloseOnConfirm = true});
  co_return false;
}

const ServerInfo* WorldSystem::GetServerInfo(int32_t worldId) const {
  auto world = std::ranges::find(serverInfos_, worldId, &ServerInfo::WorldId);
  return world == serverInfos_.end() ? nullptr : &*world;
}

std::vector<int64_t> WorldSystem::GetPlayerIds() const {
  std::vector<int64_t> ids;
  for (const PlayerInfo& player : playerInfos_) ids.push_back(player.PlayerId);
  return ids;
}

int32_t WorldSystem::GetSuggestWorldId() const {
  // Characters go first: logins at 100 in world 3 and at 200 in world 5 suggest 5. Without a
  // character, or if its world is 0, the latest start time decides, not the highest id.
  auto player = std::ranges::max_element(playerInfos_, {}, &PlayerInfo::LastLoginTime);
  if (player != playerInfos_.end() && player->WorldId != InvalidateWorldId) return player->WorldId;
  auto world = std::ranges::max_element(serverInfos_, {}, &ServerInfo::StartTime);
  return world == serverInfos_.end() ? InvalidateWorldId : world->WorldId;
}

bool WorldSystem::SelectWorld(int32_t worldId) {
  if (!GetServerInfo(worldId)) return false;
  selectedWorldId_ = worldId;
  return true;
}

int32_t WorldSystem::GetCurrentServerUptimeDays() const {
  int64_t start = GetCurrentServerUptime();
  // A start of 0 stands for no known world, so it gives 0 days instead of being counted as a date
  // in 1970.
  return start ? TimeUtil::GetCrossDaysSpan(start, TimeUtil::CurrentUnixTime(), false) : 0;
}
int64_t WorldSystem::GetCurrentServerUptime() const {
  const ServerInfo* world = GetServerInfo(selectedWorldId_);
  return world ? world->StartTime : 0;
}

}  // namespace App::Runtime::Modules
