#pragma once
#include <cstdint>
#include <string>
#include <vector>

#include "engine/core/Task.h"

namespace App::Runtime::Modules {

enum class WorldStatus : int32_t { Normal, Hot, New, Full, Maintenance };

/// One world that the account can play in.
struct ServerInfo {
  int32_t WorldId = 0;
  std::string WorldName;
  int64_t StartTime = 0;  // Unix seconds
  WorldStatus Status{};
  int32_t RealmId = 0, CrossId = 0;
};

/// One of the account's characters.
struct PlayerInfo {
  int64_t PlayerId = 0;
  int32_t WorldId = 0;
  std::string PlayerName;  // written by a player: to be shown without markup
  int64_t LastLoginTime = 0, BattlePower = 0;
};

/// The worlds, the account's characters in them, and the one that is played in.
class IWorldSystem {
 public:
  static constexpr int32_t InvalidateWorldId = 0;  // no world

  virtual ~IWorldSystem() = default;
  virtual const std::vector<ServerInfo>& GetServerInfos() const = 0;
  virtual const ServerInfo* GetServerInfo(int32_t worldId) const = 0;
  virtual const std::vector<PlayerInfo>& GetPlayerInfos() const = 0;
  virtual std::vector<int64_t> GetPlayerIds() const = 0;

  /// The world of the character played last, or else the newest world.
  virtual int32_t GetSuggestWorldId() const = 0;
  virtual int32_t AutoSelectWorld() = 0;
  /// False for a world that isn't in the list.
  virtual bool SelectWorld(int32_t worldId) = 0;
  /// Fetches both lists. False after a refusal: the player has been told, and can only quit.
  virtual Engine::Task<bool> EnumerateServerList() = 0;

  virtual int32_t GetCurrentWorldId() const = 0;
  /// Days that the chosen world has been open: 1 on the day it opened.
  virtual int32_t GetCurrentServerUptimeDays() const = 0;
  /// When it opened, in Unix seconds.
  virtual int64_t GetCurrentServerUptime() const = 0;
};

}  // namespace App::Runtime::Modules
