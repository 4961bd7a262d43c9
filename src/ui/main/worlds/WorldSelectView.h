#pragma once
#include "engine/ui/RecyclingList.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"
#include "game/core/worlds/IWorldSystem.h"
#include "ui/kit/GeneralTagToggles.h"

namespace App::Runtime::View {

struct WorldSelectViewParam {
  std::function<void(int32_t worldId)> OnWorldSelected;
};

/// A world to choose, or one of the player's characters with its world.
class WorldItem : public Engine::Component {
 public:
  Engine::Ref<Engine::Image> HeadIcon;
  Engine::Ref<Engine::Text> ServerName, PlayerName, BattlePower;
  Engine::Ref<Engine::Button> SelectButton;

  void Set(int32_t worldId, Modules::WorldStatus status, std::function<void(int32_t)> onSelected);
};
BOOST_DESCRIBE_STRUCT(WorldItem, (), (HeadIcon, ServerName, PlayerName, BattlePower, SelectButton))

struct WorldSelectViewController : UIController {
  Engine::Ref<View::GeneralTagToggles> GeneralTagToggles;
  Engine::Ref<Engine::RecyclingList> PlayerWorlds, CommonWorlds;
  Engine::Ref<Engine::SceneObject> StateDescRoot;
  Engine::Ref<Engine::Text> txtMainTitle, txtCloseTips;
};
BOOST_DESCRIBE_STRUCT(WorldSelectViewController, (UIController),
                      (GeneralTagToggles, PlayerWorlds, CommonWorlds, StateDescRoot, txtMainTitle, txtCloseTips))

/// The worlds that can be played in, and those where the player has a character. It is shown before the tables are
/// loaded, so its texts are the built-in ones.
class WorldSelectView : public RecordScreen<WorldSelectViewController, WorldSelectViewParam>, public GameController {
 protected:
  void OnShow() override;

 private:
  void ShowCommonWorlds();
  void ShowPlayerWorlds();
  void OnWorldSelect(int32_t worldId);

  int tab_ = 0;  // the one chosen last
};

}  // namespace App::Runtime::View
