#pragma once
#include "game/core/popups/PopupParams.h"
#include "ui/kit/DungeonCommonTitle.h"
#include "ui/kit/DungeonShop.h"
#include "ui/kit/GeneralBack.h"
#include "ui/kit/GeneralResBar.h"

namespace App::Runtime::View {

struct PokerShopViewController : UIController {
  Engine::Ref<GeneralResBar> resBar;
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<DungeonCommonTitle> title;
  Engine::Ref<DungeonShopViewGridAdpter> gridAdapter;
};
BOOST_DESCRIBE_STRUCT(PokerShopViewController, (UIController), (resBar, generalBack, title, gridAdapter))

/// Where chips are exchanged.
class PokerShopView : public Screen<PokerShopViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Refresh(false); }

 private:
  void Refresh(bool keepPosition);
};

}  // namespace App::Runtime::View
