#pragma once
#include <cstdint>
#include <functional>
#include <string>
#include <vector>

#include "config/Shared.h"
#include "engine/core/Task.h"
#include "game/interfaces/items/GeneralItemData.h"

namespace App::Runtime::Modules {

struct PlayingCard;

/// The price of a ticket, and how many more can be bought today.
struct BuyTicketData {
  Cfg::item::Simple UseItem, CostItem;  // the price, the ticket
  int32_t CanBuyTimes = 0;
};

/// Runs the poker hall: tickets, scores, rewards and the shop. If something isn't possible, a toast says why.
class IPokerDungeonSystem {
 public:
  using Callback = std::function<void()>;

  virtual ~IPokerDungeonSystem() = default;

  /// Calls back once the hall's data is up to date.
  virtual void GetReady(Callback callback = {}) = 0;

  // Games
  /// Pays for a game with a ticket. The callback opens the game; it does not run if the player can't play.
  virtual Engine::Task<> ChallengeDungeon(Callback callback, bool isTournament) = 0;
  /// Reports a finished game. Returns whether the server has accepted the score.
  virtual Engine::Task<bool> GetReward(std::string extraData, bool isSuc, bool isDouble, int32_t process, int64_t score,
                                       bool isTournament) = 0;
  /// The multipliers for points, from a straight flush down to a high card.
  virtual std::vector<int32_t> TexsaRates() const = 0;
  virtual std::vector<PlayingCard> GetXRandomCards(int32_t x) = 0;

  // Tickets
  virtual Cfg::item::Simple GetCost() const = 0;
  virtual BuyTicketData GetBuyTicketData() const = 0;
  /// Offers to sell a ticket. Returns false if none is left today or the player can't pay.
  virtual bool DealBuyTicket() = 0;
  virtual void BuyTicket() = 0;

  // Rewards
  virtual void ReceivedDayReward() = 0;
  virtual void ReceivedWeekRankReward() = 0;
  virtual void UpdateWeekRankReward() = 0;
  /// When the rewards of the current game are settled, some time after its end.
  virtual int64_t GetRewardEndTime() const = 0;
  /// The reward for each game played.
  virtual std::vector<GeneralItemData> GetCurDropRewardList() const = 0;

  // Shop
  virtual void ExchangeShopItem(int32_t shopItemId) = 0;
  /// Calls back once the counts are those of today, or can't be had.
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
