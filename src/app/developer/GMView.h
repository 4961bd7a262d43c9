#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "game/core/popups/PopupParams.h"

namespace App::Runtime::View {

struct GMViewController : UIController {
  Engine::Ref<Engine::Button> buttonOpen, buttonClose;
  Engine::Ref<Engine::Button> transPanel;                           // what lies beside its widgets empties them
  Engine::Ref<Engine::InputField> input1, input11, input2, input7;  // item, count; chapter; hero
  Engine::Ref<Engine::Button> btn1, btn2, btn7, allResouccesAddBtn;
  Engine::Ref<Engine::Button> SkipGuideBtn, SkipFuncGuideBtn, SkipCurrGuideTaskBtn, JokerTestBtn;
  Engine::Ref<Engine::Dropdown> systemInfoDropdown;  // tells the log what was chosen
  Engine::Ref<Engine::Text> txtAttrInfo;
  Engine::Ref<Engine::SceneObject> screens;  // a button for each; its first child is the template
};
BOOST_DESCRIBE_STRUCT(GMViewController, (UIController),
                      (buttonOpen, buttonClose, transPanel, input1, input11, input2, input7, btn1, btn2, btn7,
                       allResouccesAddBtn, SkipGuideBtn, SkipFuncGuideBtn, SkipCurrGuideTaskBtn, JokerTestBtn,
                       systemInfoDropdown, txtAttrInfo, screens))

/// The developer panel over the running game: a button that unfolds it, commands for a server that was started with
/// --developer, and the popups that all screens share.
class GMView : public Screen<GMViewController>, public GameController {
 protected:
  void OnCreate() override;
  void OnShow() override { Clear(); }

 private:
  void Clear();
  void AddItem();
  void AddAllResources();
  void SetHighestPassedChapter();
  /// Into the hand of the running battle.
  void AddHeroInHeroRecruit();
  /// Those that explain features, or all others.
  void EndGuides(bool ofFeatures);
};

}  // namespace App::Runtime::View

namespace App::Runtime::Helper {

/// A command by its key and number, as the server's table `GM` lists them, whose answer is shown; and a gift of any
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
