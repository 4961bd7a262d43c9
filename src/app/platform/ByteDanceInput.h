#pragma once
#include "engine/ui/Widgets.h"

namespace Kestrel::App::Components::Input {

/// Stands beside an input field on hosts that type with a keyboard of their own: hands what was typed to the field, and
/// says how that keyboard should look.
class ByteDanceInput : public Engine::Component {
 public:
  Engine::Ref<Engine::InputField> input;  // that of its own object unless code sets another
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
