#pragma once
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/Widgets.h"
#include "game/core/GameArchitecture.h"

namespace Cfg {
struct HeroCfg;
}

namespace App::Runtime::View {

/// The stars on the rim of a card: up to five, and of another kind for the sixth and the seventh.
class CardStars : public Engine::Component {
 public:
  Engine::SpriteRef Star, Star6, Star7;

  void Show(int star);
  /// The last one goes from white to black and over again, until it is told to stay.
  void BlinkLast(bool blink);
  void OnUpdate() override;

 private:
  Engine::Ref<Engine::Image> blinking_;
  float time_ = 0;
};
BOOST_DESCRIBE_STRUCT(CardStars, (), (Star, Star6, Star7))

/// A hero as a card: his figure in the skin that he wears, with rank, suit and stars.
class HeroFace : public Engine::Component, public GameController {
 public:
  Engine::Ref<Engine::SkeletonGraphic> skeletonView;
  Engine::Ref<Engine::Image> imageJob, imageAttr;
  Engine::Ref<Engine::SceneObject> fitAllAttr;
  Engine::Ref<CardStars> stars;

  void Show(const Cfg::HeroCfg& hero, int star, bool fitsAllSuits = false);

 private:
  std::string figure_;  // that is shown, with its skin
};
BOOST_DESCRIBE_STRUCT(HeroFace, (), (skeletonView, imageJob, imageAttr, fitAllAttr, stars))

}  // namespace App::Runtime::View
