#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"

namespace Cfg {
struct HeroCfg;
}

namespace App::Runtime::View {

/// "Stars +2", or "Stars +1–3" for a throw of dice.
std::string StarGain(int least, int most);
inline std::string StarGain(int stars) { return StarGain(stars, stars); }

/// The stars on the edge of a card: up to five, and other kinds for the sixth and the seventh. If there is a sprite for
/// missing ones, these are shown, too.
class CardStars : public Engine::Component {
 public:
  Engine::SpriteRef Star, Star6, Star7, Missing;

  void Show(int star);
  /// The stars above this number fly in one after the other. Returns how many seconds that lasts.
  float FlyIn(int before);
  /// Fades the last star from white to black, again and again, until this is turned off.
  void BlinkLast(bool blink);
  void OnUpdate() override;

 private:
  Engine::Ref<Engine::Image> blinking_;
  float time_ = 0;
};
BOOST_DESCRIBE_STRUCT(CardStars, (), (Star, Star6, Star7, Missing))

/// A hero's card: his figure, in his current skin, with rank, suit and stars.
class HeroFace : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SkeletonGraphic> skeletonView;
  Engine::Ref<Engine::Image> imageJob, imageAttr;
  Engine::Ref<Engine::SceneObject> fitAllAttr;
  Engine::Ref<CardStars> stars;

  void Show(const Cfg::HeroCfg& hero, int star, bool fitsAllSuits = false);

 private:
  std::string figure_;  // the current figure and skin
};
BOOST_DESCRIBE_STRUCT(HeroFace, (), (skeletonView, imageJob, imageAttr, fitAllAttr, stars))

}  // namespace App::Runtime::View
