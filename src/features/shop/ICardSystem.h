#pragma once
#include <cstdint>
#include <memory>
#include <string>
#include <vector>

namespace Cfg::Privilege {
struct PrivilegeDetail;
}

namespace App::Runtime::Modules {

/// The month card and the permanent card.
class ICardSystem {
 public:
  virtual ~ICardSystem() = default;
  /// What the active cards grant of a kind, named by its type id.
  virtual std::vector<std::shared_ptr<const Cfg::Privilege::PrivilegeDetail>> GetPrivileges(int32_t kind) const = 0;
  /// Which card to buy for it; empty when none has it.
  virtual std::string GetUnlockDesc(int32_t kind) const = 0;
};

}  // namespace App::Runtime::Modules
