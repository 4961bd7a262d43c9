#pragma once
#include <cstdint>
#include <functional>
#include <string>

namespace App::Runtime::Modules {

/// The trials of the suits, from the ticket to the reward.
class IArtifactDungeonSystem {
 public:
  virtual ~IArtifactDungeonSystem() = default;

  /// `callback` runs once today's data of the trials is there.
  virtual void GetReady(std::function<void()> callback = {}) = 0;

  virtual bool IsUnlocked(int32_t dungeonId) const = 0;
  virtual std::string GetUnlockDesc(int32_t dungeonId) const = 0;

  // Whether the trial is unlocked and the player has a ticket for it.
  virtual bool IsSpadeCanChallenge() const = 0;
  virtual bool IsHeartsCanChallenge() const = 0;
  virtual bool IsClubsCanChallenge() const = 0;
  virtual bool IsDiamondsCanChallenge() const = 0;

  /// Offers to sell a ticket if the player has none.
  virtual void EnterDungeon(int32_t dungeonId, int32_t levelId) = 0;
  /// Wins a level again without a battle, once it was passed with an undamaged wall.
  virtual void SweepDungeon(int32_t dungeonId, int32_t levelId) = 0;
  virtual void BuyTicket(int32_t dungeonId) = 0;

  /// `callback` runs once this week's purchase counts are there, or refused. They are kept up to date until
  /// `LeaveDungeonShop`.
  virtual void EnterDungeonShop(int32_t dungeonId, std::function<void()> callback) = 0;
  virtual void LeaveDungeonShop() = 0;
  virtual void ExchangeShopItem(int32_t dungeonId, int32_t shopItemId) = 0;
};

}  // namespace App::Runtime::Modules
