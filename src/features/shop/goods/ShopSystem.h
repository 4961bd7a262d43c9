#pragma once
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class IShopSystem {
 public:
  virtual ~IShopSystem() = default;
};

/// Tells that the shop has changed, after its models have taken their parts of the reply: they start first.
class ShopSystem : public Brook::Runtime::AbstractSystem, public IShopSystem {
 protected:
  void OnInit() override;
  void OnDeinit() override { handlers_.UnregisterAll(); }

 private:
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace App::Runtime::Modules
