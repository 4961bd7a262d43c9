#pragma once
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/interfaces/looks/PlayerDetailViewParam.h"
#include "ui/kit/GenerateHeadItem.h"

namespace App::Runtime::View {

struct PvpIndividuationViewController : UIController {
  Engine::Ref<GenerateHeadItem> head;
  Engine::Ref<Engine::Text> txtName, txtScore;
  Engine::Ref<Engine::SceneObject> enemies;
  Engine::Ref<Engine::Button> btnClose;
};
BOOST_DESCRIBE_STRUCT(PvpIndividuationViewController, (UIController), (head, txtName, txtScore, enemies, btnClose))

/// Another player as an opponent, with his battle power and his defenders.
class PvpIndividuationView : public RecordScreen<PvpIndividuationViewController, PlayerDetailViewParam>,
                             public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override;
};

}  // namespace App::Runtime::View
