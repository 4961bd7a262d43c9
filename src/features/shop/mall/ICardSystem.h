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
  /// For money. Does nothing while the card is active.
  virtual void BuyMonthCard(Cfg::MonthCardType type) = 0;
  /// Today's goods, if they wait.
  virtual void ReceiveMonthCardReward(Cfg::MonthCardType type) = 0;
  virtual bool HaveCanReceiveReward(Cfg::MonthCardType type) const = 0;
  /// What the active cards grant of a kind, named by its type id.
  virtual std::vector<std::shared_ptr<const Cfg::Privilege::PrivilegeDetail>> GetPrivileges(int32_t kind) const = 0;
  /// Which card to buy for it; empty when none has it.
  virtual std::string GetUnlockDesc(int32_t kind) const = 0;
};

}  // namespace App::Runtime::Modules
