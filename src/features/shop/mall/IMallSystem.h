#pragma once
#include <functional>

#include "net/platform/IPaymentSystem.h"

namespace Cfg {
struct MallItemCfg;
}

namespace App::Runtime::Modules {

/// What was paid for has been delivered.
struct OnBuyRewardEvent {
  Kestrel::App::IAP::GetRewardEvent GetRewardEvent;
};

/// Where every paid offer is bought, by the id of its package.
class IMallSystem {
 public:
  using BeforeReward = std::function<void(const Kestrel::App::IAP::GetRewardEvent&)>;
  using OnReward = std::function<void(const OnBuyRewardEvent&)>;
  using Rewards = decltype(Kestrel::App::IAP::GetRewardEvent::RewardsInfos);

  virtual ~IMallSystem() = default;
  /// Starts the purchase. What it brought comes with the server's replies; the player is told how it ended.
  virtual void PayBuyProduct(const std::string& packageId) = 0;
  /// Gives a package without payment, where the server allows what developers ask for.
  virtual void BuyProductForTest(const std::string& productId, Rewards itemList, const std::string& packageId) = 0;
  /// Null for a package that the tables lack.
  virtual const Cfg::MallItemCfg* GetMallItemCfg(const std::string& packageId) const = 0;
  /// What its button shows, in the player's money; empty for a package that the tables lack.
  virtual std::string GetPrice(const std::string& packageId) const = 0;

  /// Calls them at each delivery from now on: first all of the one kind, then all of the other. Either may be empty.
  virtual void RegisterGetRewardEvent(BeforeReward beforeReward, OnReward onReward) = 0;
  void RegisterGetRewardEvent(OnReward onReward) { RegisterGetRewardEvent({}, std::move(onReward)); }
};

}  // namespace App::Runtime::Modules
