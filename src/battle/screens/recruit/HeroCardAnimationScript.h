#pragma once
#include "engine/core/Tween.h"
#include "engine/ui/Widgets.h"

namespace App::Runtime::View {

/// Deals cards: each flies in face down from above, and the next one follows. Time is real time.
class HeroCardAnimationScript : public Engine::Component {
 public:
  static constexpr float FlightTime = 0.22f, Gap = 0.08f, TurnTime = 0.15f;

  /// Calls back when all have landed. A new deal takes the place of the running one.
  void PlayAnimation(std::function<void()> onAnimationFinished);
  void Stop() { Engine::StopTweens(this); }
  /// Turns over the card on this place: what stood there edge-on opens.
  static void TurnUp(Engine::SceneObject& card, int place);

 private:
  std::vector<float> sides_;  // where each lies
};
BOOST_DESCRIBE_STRUCT(HeroCardAnimationScript, (), ())

}  // namespace App::Runtime::View
