#pragma once
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"
#include "ui/kit/Countdown.h"

namespace App::Runtime::View {

/// The box that fills while the player is away, with the time since it was emptied, up to the most that counts.
class IdleEarningsButton : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::Button> btn;
  Engine::Ref<Countdown> countdown;

  void Init(std::function<void()> onClick);
  void Refresh();

  void OnAwake() override;

 private:
  std::vector<Engine::ScopedSubscription> listening_;
};
BOOST_DESCRIBE_STRUCT(IdleEarningsButton, (), (btn, countdown))

}  // namespace App::Runtime::View
