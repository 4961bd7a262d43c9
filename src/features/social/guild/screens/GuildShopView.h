#pragma once
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/ExchangeShop.h"

namespace App::Runtime::View {

struct GuildShopViewController : ExchangeShopController {
  Engine::Ref<DungeonCommonTitle> title;
};
BOOST_DESCRIBE_STRUCT(GuildShopViewController, (ExchangeShopController), (title))

/// The shop for the guild's coins. Some goods are locked until the guild reaches a level.
class GuildShopView : public ExchangeShop<Screen<GuildShopViewController>> {
 protected:
  void OnCreate() override;
  std::vector<DungeonShopItemData> Offers() override;
};

}  // namespace App::Runtime::View
