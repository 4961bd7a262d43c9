#pragma once
#include "battle/screens/BattleScreen.h"
#include "engine/ui/RecyclingList.h"
#include "ui/kit/GeneralBack.h"

namespace App::Runtime::View {

struct JokerSelectedViewController : UIController {
  Engine::Ref<GeneralBack> generalBack;
  Engine::Ref<Engine::RecyclingList> jokerCardGridAdapter;
  Engine::Ref<Engine::Text> txtMainTitle;
  Engine::Ref<Engine::SceneObject> empty;
};
BOOST_DESCRIBE_STRUCT(JokerSelectedViewController, (UIController),
                      (generalBack, jokerCardGridAdapter, txtMainTitle, empty))

/// The jokers taken in this battle, which is paused until the screen is closed.
class JokerSelectedView : public Screen<JokerSelectedViewController>, public GameController {
 protected:
  void OnShow() override;
  void OnClose() override;
};

}  // namespace App::Runtime::View
