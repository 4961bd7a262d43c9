#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "ui/kit/ListAdapter.h"

namespace App::Runtime::View {

struct WxGameClubViewController : UIController {
  Engine::Ref<Engine::Text> mainDesc;
  Engine::Ref<GeneralListAdapter> mainReward;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(WxGameClubViewController, (UIController), (mainDesc, mainReward, btnClose))

/// The reward for a first visit to the game's club. The button that leads there belongs to the host.
class WxGameClubView : public Screen<WxGameClubViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

}  // namespace App::Runtime::View
