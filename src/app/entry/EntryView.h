#pragma once
#include "framework/services/ui/UIManager.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/GeneralButton.h"

namespace Kestrel::App::Views {

using Core::UI::Screen;
using Core::UI::UIController;

struct EntryViewController : UIController {
  Engine::Ref<Engine::Button> btnAgeTips, btnNotice, btnStart, btnWorldSelect;
  Engine::Ref<Engine::Text> txtVersion, txtWorldName;
  Engine::Ref<Engine::Image> imgHead;  // shows the state of the world
};
BOOST_DESCRIBE_STRUCT(EntryViewController, (UIController),
                      (btnAgeTips, btnNotice, btnStart, btnWorldSelect, txtVersion, txtWorldName, imgHead))

/// The entry screen, with the notice, the choice of a world and the start button.
class EntryView : public Screen<EntryViewController>, public ::App::Runtime::GameController {
 public:
  /// Whether the game was started here before, in which case this screen is shown. The first start goes on without it.
  static bool GetIsAgree();
  static void SetAgree(bool isAgree);

 protected:
  void OnCreate() override;
  void OnDestroy() override { handlers_.UnregisterAll(); }

 private:
  void SelectWorld(int32_t worldId);
  void Start();
  void SetUsable(bool usable);

  int32_t selectedWorldId_ = 0;
  Brook::Runtime::UnregisterList handlers_;
};

}  // namespace Kestrel::App::Views
