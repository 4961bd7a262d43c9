#pragma once
#include <array>
#include <cstdint>
#include <functional>
#include <vector>

#include "engine/core/Task.h"

namespace App::Runtime::Modules::PvpArena {

/// The arena, where players fight the defenders of other players.
class IPvpArenaSystem {
 public:
  using Done = std::function<void()>;

  virtual ~IPvpArenaSystem() = default;
  /// Calls back once the server has sent the arena's state.
  virtual void GetReady(Done callback) = 0;
  virtual void ReceivedDayReward() = 0;
  virtual void ExchangeShopItem(int32_t shopItemId) = 0;
  virtual Engine::Task<> ChallengeOpponent(int64_t opponentPlayerId, int64_t opponentPower) = 0;
  virtual void ChangeDefenseZombieLineup(const std::vector<int32_t>& lineup, Done onSaved) = 0;
  /// Three ranks near the player's own.
  virtual std::array<int32_t, 3> GetRandomRank(int32_t selfRank) const = 0;
  virtual void RefreshOpponents(bool isFree) = 0;
  virtual Engine::Task<> EnterPvpArenaShop(Done callback) = 0;
  virtual bool IsCanChallenge() const = 0;
  virtual bool IsCanGetDayReward() const = 0;
  virtual void RefreshPvpRedDot() = 0;
  /// Whether the opponent is so weak that the challenge is won without a battle.
  virtual bool IsCanBlitzBattle(int64_t opponentPlayerId, int64_t opponentPower) const = 0;
  /// Offers to sell a ticket.
  virtual void BuyTicket() = 0;
};

}  // namespace App::Runtime::Modules::PvpArena
