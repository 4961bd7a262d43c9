/*
 * Declares the system that hands out rankings and players' cards through callbacks; it has no data
 * members of its own, because the cache lives in `LeaderboardModel`.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/interfaces/social/leaderboard/ILeaderboardSystem.h"

namespace App::Runtime::Modules {

class LeaderboardSystem : public Brook::Runtime::AbstractSystem, public ILeaderboardSystem, public IClearData {
 public:
  void GetLeaderboardRankItems(Cfg::LeaderboardType type, BoardCallback callback) override;
  void GetPlayerDetailData(int64_t playerId, DetailCallback callback) override;
  void ClearAll() override;
  // Clearing the data needs no more than emptying that cache.
  void ClearData() override { ClearAll(); }

 protected:
  void OnInit() override;
};

}  // namespace App::Runtime::Modules
