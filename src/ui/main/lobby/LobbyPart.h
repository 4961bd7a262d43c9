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
  /// Handles an event as long as the part exists.
  template <class Event, class Action>
  void On(Action action) {
    listening_.emplace_back(RegisterEvent<Event>(std::move(action)));
  }

 private:
  std::vector<Engine::ScopedSubscription> listening_;
};

}  // namespace App::Runtime::View
