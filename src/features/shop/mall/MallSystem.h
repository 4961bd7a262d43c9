/*
 * Declares the seller of packages, which sends orders to the payment system and learns their
 * outcome from the global events it subscribes to in OnInit.
 */
#pragma once
#include "features/shop/mall/IMallSystem.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class MallSystem : public Brook::Runtime::AbstractSystem, public IMallSystem {
 public:
  void PayBuyProduct(const std::string& packageId) override;
  void BuyProductForTest(const std::string& productId, Rewards itemList, const std::string& packageId) override;
  const Cfg::MallItemCfg* GetMallItemCfg(const std::string& packageId) const override;
  std::string GetPrice(const std::string& packageId) const override;
  void RegisterGetRewardEvent(BeforeReward beforeReward, OnReward onReward) override;

 protected:
  void OnInit() override;

 private:
  // Does nothing for a report without order details, or for an order that is neither completed nor
  // cancelled.
  void TellEnd(const Kestrel::App::IAP::PurchaseStatusEvent& purchase) const;
  Engine::Event<const Kestrel::App::IAP::GetRewardEvent&> beforeReward_;
  Engine::Event<const OnBuyRewardEvent&> onReward_;
};

}  // namespace App::Runtime::Modules
