#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace Cfg {
enum class MonthCardType : int32_t;
}
namespace Cfg::Privilege {
struct PrivilegeDetail;
}

namespace App::Runtime::Modules {

/// The month card and the permanent card.
class ICardSystem {
 public:
  virtual ~ICardSystem() = default;
  /// Buys a card for money. Does nothing if it is already active.
  virtual void BuyMonthCard(Cfg::MonthCardType type) = 0;
  /// Claims today's goods if that hasn't been done yet.
  virtual void ReceiveMonthCardReward(Cfg::MonthCardType type) = 0;
  virtual bool HaveCanReceiveReward(Cfg::MonthCardType type) const = 0;
  /// The privileges of a kind (a type id) that the active cards grant.
  virtual std::vector<std::shared_ptr<const Cfg::Privilege::PrivilegeDetail>> GetPrivileges(int32_t kind) const = 0;
  /// Which card to buy for a privilege; empty if no card has it.
  virtual std::string GetUnlockDesc(int32_t kind) const = 0;
};

}  // namespace App::Runtime::Modules
