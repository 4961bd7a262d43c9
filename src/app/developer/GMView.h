#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct GMViewController : UIController {
  Engine::Ref<Engine::Button> buttonOpen, buttonClose;
  Engine::Ref<Engine::Button> transPanel;                           // a tap next to the widgets clears them
  Engine::Ref<Engine::InputField> input1, input11, input2, input7;  // item, count; chapter; hero
  Engine::Ref<Engine::Button> btn1, btn2, btn7, allResouccesAddBtn;
  Engine::Ref<Engine::Button> SkipGuideBtn, SkipFuncGuideBtn, SkipCurrGuideTaskBtn, JokerTestBtn;
  Engine::Ref<Engine::Dropdown> systemInfoDropdown;  // writes the selected entry to the log
  Engine::Ref<Engine::Text> txtAttrInfo;
  Engine::Ref<Engine::SceneObject> screens;  // a button for each sample; the first child is the template
};
BOOST_DESCRIBE_STRUCT(GMViewController, (UIController),
                      (buttonOpen, buttonClose, transPanel, input1, input11, input2, input7, btn1, btn2, btn7,
                       allResouccesAddBtn, SkipGuideBtn, SkipFuncGuideBtn, SkipCurrGuideTaskBtn, JokerTestBtn,
                       systemInfoDropdown, txtAttrInfo, screens))

/// The developer panel over the running game: a button that opens it, commands that need a server started with
/// --developer, and samples of the common popups.
class GMView : public Screen<GMViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Clear(); }

 private:
  void Clear();
  void AddItem();
  void AddAllResources();
  void SetHighestPassedChapter();
  /// Adds a hero to the hand of the current battle.
  void AddHeroInHeroRecruit();
  /// Completes the guides of features, or all others.
  void EndGuides(bool ofFeatures);
};

}  // namespace App::Runtime::View

namespace App::Runtime::Helper {

/// Sends a command with a key and a number, as listed in the server's table `GM`, and shows the answer. Also gives any
/// item.
class NewGM : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> btn, itemAddBtn;
  Engine::Ref<Engine::InputField> input1, input2;  // key, number
  Engine::Ref<Engine::InputField> itemIdInput, itemCountInput;
  void OnAwake() override;

 private:
  void SendOrder();
  void AddItem();
};
BOOST_DESCRIBE_STRUCT(NewGM, (), (btn, itemAddBtn, input1, input2, itemIdInput, itemCountInput))

}  // namespace App::Runtime::Helper
