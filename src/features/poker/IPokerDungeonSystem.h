#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "config/Shared.h"
#include "engine/core/Task.h"
#include "game/core/items/GeneralItemData.h"

namespace App::Runtime::Modules {

struct PlayingCard;

/// What a ticket costs, and how many can still be bought today.
struct BuyTicketData {
  Cfg::item::Simple UseItem, CostItem;  // the price, the ticket
  int32_t CanBuyTimes = 0;
};

/// Runs the poker hall: tickets, scores, rewards and the shop. What can't be had is refused with a toast.
class IPokerDungeonSystem {
 public:
  using Callback = std::function<void()>;

  virtual ~IPokerDungeonSystem() = default;

  /// Calls back once the hall's data is there and its game still runs: before its screens are opened.
  virtual void GetReady(Callback callback = {}) = 0;

  // Games
  /// Pays the ticket. The callback opens the game; it is not called when the player can't or mayn't play.
  virtual Engine::Task<> ChallengeDungeon(Callback callback, bool isTournament) = 0;
  /// Reports a finished game: whether the server has taken the score.
  virtual Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int32_t process, int64_t score,
                                       bool isTournament) = 0;
  /// What hands multiply their points by, from a straight flush down to a high card.
  virtual std::vector<int32_t> TexsaRates() const = 0;
  virtual std::vector<PlayingCard> GetXRandomCards(int32_t x) = 0;

  // Tickets
  virtual Cfg::item::Simple GetCost() const = 0;
  virtual BuyTicketData GetBuyTicketData() const = 0;
  /// Asks the player whether he wants one. False when he can't have it.
  virtual bool DealBuyTicket() = 0;
  virtual void BuyTicket() = 0;

  // Rewards
  virtual void ReceivedDayReward() = 0;
  virtual void ReceivedWeekRankReward() = 0;
  virtual void UpdateWeekRankReward() = 0;
  /// When the running game is settled.
  virtual int64_t GetRewardEndTime() const = 0;
  /// For each game that was played.
  virtual std::vector<GeneralItemData> GetCurDropRewardList() const = 0;

  // Shop
  virtual void ExchangeShopItem(int32_t shopItemId) = 0;
  /// Calls back when the counts are today's.
  virtual Engine::Task<> EnterPokerDungeonShop(Callback callback) = 0;

  // Red dots
  virtual bool IsUnlocked() const = 0;
  virtual bool IsCanChallenge() const = 0;
  virtual bool IsCanGetDayReward() const = 0;
  virtual bool IsCanGetWeekRankReward() const = 0;
  virtual bool IsBlackJackRedDot() const = 0;
  virtual void RefreshDungeonMainRedDot() = 0;
};

}  // namespace App::Runtime::Modules
