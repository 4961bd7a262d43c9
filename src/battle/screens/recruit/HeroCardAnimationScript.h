#pragma once
#include "engine/core/Tween.h"
#include "engine/ui/Widgets.h"

namespace App::Runtime::View {

/// Deals cards: each flies in face down from above, then the next one follows. It runs in real time.
class HeroCardAnimationScript : public Engine::Component {
 public:
  static constexpr float FlightTime = 0.22f, Gap = 0.08f, TurnTime = 0.15f;

  /// Calls back when all cards have landed. A new deal replaces one in progress.
  void PlayAnimation(std::function<void()> onAnimationFinished);
  void Stop() { Engine::StopTweens(this); }
  /// Turns a card over: what was edge-on in this place opens up.
  static void TurnUp(Engine::SceneObject& card, int place);

 private:
  std::vector<float> sides_;  // the horizontal position of each card
};
BOOST_DESCRIBE_STRUCT(HeroCardAnimationScript, (), ())

}  // namespace App::Runtime::View
