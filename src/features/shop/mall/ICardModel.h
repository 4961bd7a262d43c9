#pragma once
#include <cstdint>
#include <span>
#include <vector>

namespace Cfg {
enum class MonthCardType : int32_t;
}
namespace Cfg::Shop {
struct CardCfg;
}

namespace App::Runtime::Modules {

/// The cards that the player has bought, as the server sends them. Expired cards are kept.
class ICardModel {
 public:
  using MonthCardType = Cfg::MonthCardType;

  virtual ~ICardModel() = default;
  virtual bool IsCardActive(MonthCardType type) const = 0;
  /// Unix seconds; -1 if the card never expires or was never bought.
  virtual int64_t GetCardEndTime(MonthCardType type) const = 0;
  virtual std::vector<MonthCardType> GetActiveCardTypes() const = 0;
  /// Whether today's reward was claimed, by the local calendar.
  virtual bool IsReceivedMonthCardReward(MonthCardType type) const = 0;
  /// Null if the tables lack the card.
  virtual const Cfg::Shop::CardCfg* GetCardCfg(MonthCardType type) const = 0;
  /// In the order of the table.
  virtual std::span<const Cfg::Shop::CardCfg> GetAllCardCfgs() const = 0;
};

}  // namespace App::Runtime::Modules
