#pragma once
#include "battle/core/RoleParts.h"
#include "engine/skeleton/Skeleton.h"

/// Small parts of the templates in assets/battle.
namespace Game::Runtime::System::Battle {

/// Beside a skeleton: plays an animation whenever the object appears, the first one unless told otherwise.
class PlayOnce final : public Engine::Component {
 public:
  std::string Animation;
  void OnEnable() override;
};
BOOST_DESCRIBE_STRUCT(PlayOnce, (), (Animation))

/// What an effect sounds like.
struct Noise final : Engine::Component {
  std::string Sound;
};
BOOST_DESCRIBE_STRUCT(Noise, (), (Sound))

/// On a mark: how it lies on the figure of whoever carries it.
class MarkLook final : public Engine::Component {
 public:
  Engine::Color Tint;   // of the figure
  bool Around = false;  // as large as the figure, however large that is

  /// Its scale on somebody of that size; it is drawn for one 1.2 wide.
  float SizeFor(Engine::Vector2 figure) const;
};
BOOST_DESCRIBE_STRUCT(MarkLook, (), (Tint, Around))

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
