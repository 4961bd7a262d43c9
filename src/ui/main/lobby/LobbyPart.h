#pragma once
#include "framework/services/ui/UIView.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime::View {

/// One of the parts that the main screen is put together from, each with a template of its own.
template <class ControllerType>
class LobbyPart : public Kestrel::Core::UI::UISubView, public GameController {
 public:
  explicit LobbyPart(Engine::Ref<Kestrel::Core::UI::UISubController> controller) : UISubView(std::move(controller)) {}

 protected:
  ControllerType& Ui() const { return dynamic_cast<ControllerType&>(*Engine::Ref(Controller())); }
  /// Until the part is destroyed.
  template <class Event>
  void On(std::function<void()> action) {
    RegisterEvent<Event>(std::move(action)).UnregisterWhenGameObjectDestroyed(Ui().Object());
  }
};

}  // namespace App::Runtime::View
