#pragma once
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/ExchangeShop.h"

namespace App::Runtime::View {

struct GuildShopViewController : ExchangeShopController {
  Engine::Ref<DungeonCommonTitle> title;
};
BOOST_DESCRIBE_STRUCT(GuildShopViewController, (ExchangeShopController), (title))

/// What the guild's coins buy. Some goods wait for the guild's level.
class GuildShopView : public ExchangeShop<Screen<GuildShopViewController>> {
 protected:
  void OnCreate() override;
  std::vector<DungeonShopItemData> Offers() override;
};

}  // namespace App::Runtime::View
