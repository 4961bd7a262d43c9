#pragma once
#include "features/shop/mall/IMallSystem.h"
#include "framework/base/architecture/Architecture.h"
#include "net/platform/IPaymentSystem.h"

namespace App::Runtime::Modules {

class MallSystem : public Brook::Runtime::AbstractSystem, public IMallSystem {
 public:
  void PayBuyProduct(const std::string& packageId) override;
  const Cfg::MallItemCfg* GetMallItemCfg(const std::string& packageId) const override;
  std::string GetPrice(const std::string& packageId) const override;

 protected:
  void OnInit() override;
  void OnDeinit() override { handlers_.UnregisterAll(); }

 private:
  void TellEnd(const Kestrel::App::IAP::PurchaseStatusEvent& purchase) const;
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace App::Runtime::Modules
