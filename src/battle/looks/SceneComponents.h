#pragma once
#include "battle/core/RoleParts.h"
#include "engine/skeleton/Skeleton.h"

/// Small parts of the templates in assets/battle.
namespace Game::Runtime::System::Battle {

/// Beside a skeleton: plays an animation whenever the object appears, the first one unless told otherwise.
class PlayOnce : public Engine::Component {
 public:
  std::string Animation;
  void OnEnable() override;
};
BOOST_DESCRIBE_STRUCT(PlayOnce, (), (Animation))

/// On a mark: colours the figure of whoever carries it.
class FigureTint : public Engine::Component {
 public:
  Engine::Color Tint;
};
BOOST_DESCRIBE_STRUCT(FigureTint, (), (Tint))

/// The pictures of a card's stars: ordinary ones, then those of its two awakenings.
class StarSprites : public Engine::Component, public IStarSprites {
 public:
  Engine::SpriteRef Star, Star6, Star7;
  const Engine::SpriteRef& GetSprite(int star) const { return star == 7 ? Star7 : star == 6 ? Star6 : Star; }
  /// Shows a row of so many.
  void Show(int star) const override;
};
BOOST_DESCRIBE_STRUCT(StarSprites, (), (Star, Star6, Star7))

}  // namespace Game::Runtime::System::Battle
