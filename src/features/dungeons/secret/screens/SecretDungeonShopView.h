#pragma once
#include "ui/kit/Countdown.h"
#include "ui/kit/ExchangeShop.h"

namespace App::Runtime::View {

struct SecretDungeonShopViewController : ExchangeShopController {
  Engine::Ref<Countdown> countdown;
};
BOOST_DESCRIBE_STRUCT(SecretDungeonShopViewController, (ExchangeShopController), (countdown))

/// The shop for sky coins, open with or without a run.
class SecretDungeonShopView : public ExchangeShop<Screen<SecretDungeonShopViewController>> {
 protected:
  void OnCreate() override;
  void Refresh(bool keepPosition) override;
  std::vector<DungeonShopItemData> Offers() override;
};

}  // namespace App::Runtime::View
