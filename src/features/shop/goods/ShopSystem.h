#pragma once
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class IShopSystem {
 public:
  virtual ~IShopSystem() = default;
};

/// Announces changes of the shop. The models subscribe to the replies first, so they are already up to date.
class ShopSystem : public Brook::Runtime::AbstractSystem, public IShopSystem {
 protected:
  void OnInit() override;
};

}  // namespace App::Runtime::Modules
