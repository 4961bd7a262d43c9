#pragma once
#include <functional>

#include "net/platform/IPaymentSystem.h"

namespace Cfg {
struct MallItemCfg;
}

namespace App::Runtime::Modules {

/// Something that was paid for has been delivered.
struct OnBuyRewardEvent {
  Kestrel::App::IAP::GetRewardEvent GetRewardEvent;
};

/// Sells everything that costs money, by the id of its package.
class IMallSystem {
 public:
  using BeforeReward = std::function<void(const Kestrel::App::IAP::GetRewardEvent&)>;
  using OnReward = std::function<void(const OnBuyRewardEvent&)>;
  using Rewards = decltype(Kestrel::App::IAP::GetRewardEvent::RewardsInfos);

  virtual ~IMallSystem() = default;
  /// Starts a purchase. The goods arrive with the server's replies; the player is told whether it succeeded.
  virtual void PayBuyProduct(const std::string& packageId) = 0;
  /// Gives a package without payment, if the server allows developer commands.
  virtual void BuyProductForTest(const std::string& productId, Rewards itemList, const std::string& packageId) = 0;
  /// Null if the tables lack the package.
  virtual const Cfg::MallItemCfg* GetMallItemCfg(const std::string& packageId) const = 0;
  /// The price in the player's currency, for buttons; empty if the tables lack the package.
  virtual std::string GetPrice(const std::string& packageId) const = 0;

  /// Registers callbacks for all future deliveries. Every `beforeReward` runs before any `onReward`; either may be
  /// empty.
  virtual void RegisterGetRewardEvent(BeforeReward beforeReward, OnReward onReward) = 0;
  void RegisterGetRewardEvent(OnReward onReward) { RegisterGetRewardEvent({}, std::move(onReward)); }
};

}  // namespace App::Runtime::Modules
