#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct GuildShopViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<GeneralBack> back;
  Engine::Ref<DungeonShopViewGridAdpter> grid;
};
BOOST_DESCRIBE_STRUCT(GuildShopViewController, (UIController), (resBar, title, back, grid))

class GuildShopView : public Screen<GuildShopViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(false); }

 private:
  void Refresh(bool keepPosition);
};

}  // namespace App::Runtime::View
