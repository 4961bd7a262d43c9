#pragma once
#include "engine/ui/Widgets.h"

namespace Kestrel::App::Components::Input {

/// For hosts with their own keyboard: passes what was typed to an input field, and defines how the keyboard looks.
class ByteDanceInput : public Engine::Component {
 public:
  Engine::Ref<Engine::InputField> input;  // the one on the same object, unless set
  std::string confirmType = "done";
  int maxInputLength = 100;
  bool multiple = false, confirmHold = false;

  void OnAwake() override {
    if (!input) input = Object().Get<Engine::InputField>();
  }
  void OnKeyboardInput(const std::string& value) {
    if (input && input->interactable) input->SetText(value);
  }
};
BOOST_DESCRIBE_STRUCT(ByteDanceInput, (), (confirmType, maxInputLength, multiple, confirmHold))

}  // namespace Kestrel::App::Components::Input
