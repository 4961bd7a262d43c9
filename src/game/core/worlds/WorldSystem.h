/*
 * Holds the account's worlds and characters in memory behind the interface. SetLists and ClearData
 * replace or empty the lists, while the getters return references and pointers into them, so a
 * pointer to an entry must not be kept across either call.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/worlds/IWorldSystem.h"

namespace Kestrel::Protobuf {
class ServerInfoReply;
}

namespace App::Runtime::Modules {

class WorldSystem : public Brook::Runtime::AbstractSystem, public IWorldSystem, public IClearData {
 public:
  const std::vector<ServerInfo>& GetServerInfos() const override { return serverInfos_; }
  const ServerInfo* GetServerInfo(int32_t worldId) const override;
  const std::vector<PlayerInfo>& GetPlayerInfos() const override { return playerInfos_; }
  std::vector<int64_t> GetPlayerIds() const override;
  int32_t GetSuggestWorldId() const override;
  // Stores the suggestion even if it is 0, which then replaces an earlier selection.
  int32_t AutoSelectWorld() override { return selectedWorldId_ = GetSuggestWorldId(); }
  bool SelectWorld(int32_t worldId) override;
  Engine::Task<bool> EnumerateServerList() override;
  int32_t GetCurrentWorldId() const override { return selectedWorldId_; }
  int32_t GetCurrentServerUptimeDays() const override;
  int64_t GetCurrentServerUptime() const override;

  void SetLists(const Kestrel::Protobuf::ServerInfoReply& reply);
  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  std::vector<ServerInfo> serverInfos_;  // in the backend's order
  std::vector<PlayerInfo> playerInfos_;
  // Stays as it is when new lists arrive; ClearData resets it.
  int32_t selectedWorldId_ = InvalidateWorldId;
};

}  // namespace App::Runtime::Modules
