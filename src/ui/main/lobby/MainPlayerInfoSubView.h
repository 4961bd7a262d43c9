/*
 * Pairs a struct of widget references with the view that writes to them; `Refresh` reads the
 * current values itself, so callers pass nothing.
 */
#pragma once
#include "ui/kit/FeatureButton.h"
#include "ui/kit/GenerateHeadItem.h"
#include "ui/main/lobby/LobbyPart.h"

namespace App::Runtime::View {

struct MainPlayerInfoSubViewController : Kestrel::Core::UI::UISubController {
  Engine::Ref<FeatureButton> btnPrivilege;
  Engine::Ref<Engine::Button> btnHeadPortrait;
  Engine::Ref<Engine::Text> txtPlayerName, txtCombatPower;
  Engine::Ref<GenerateHeadItem> generateHeadItem;
};
// A field added above must be listed here too, or code that goes through the described members
// won't find it.
BOOST_DESCRIBE_STRUCT(MainPlayerInfoSubViewController, (),
                      (btnPrivilege, btnHeadPortrait, txtPlayerName, txtCombatPower, generateHeadItem))

/// Who is playing: head, name and battle power.
class MainPlayerInfoSubView : public LobbyPart<MainPlayerInfoSubViewController> {
 public:
  explicit MainPlayerInfoSubView(Engine::Ref<Kestrel::Core::UI::UISubController> controller);
  void Refresh() override;
};

}  // namespace App::Runtime::View
