#pragma once
#include <string>

namespace Cfg {
struct MallItemCfg;
}

namespace App::Runtime::Modules {

/// Where every paid offer is bought, by the id of its package.
class IMallSystem {
 public:
  virtual ~IMallSystem() = default;
  /// Starts the purchase. What it brought comes with the server's replies; the player is told how it ended.
  virtual void PayBuyProduct(const std::string& packageId) = 0;
  /// Null for a package that the tables lack.
  virtual const Cfg::MallItemCfg* GetMallItemCfg(const std::string& packageId) const = 0;
  /// What its button shows, in the player's money; empty for a package that the tables lack.
  virtual std::string GetPrice(const std::string& packageId) const = 0;
};

}  // namespace App::Runtime::Modules
