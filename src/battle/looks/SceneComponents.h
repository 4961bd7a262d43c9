#pragma once
#include "battle/core/RoleParts.h"
#include "engine/skeleton/Skeleton.h"

/// Small parts of the templates in assets/battle.
namespace Game::Runtime::System::Battle {

/// On a skeleton's object: plays an animation, by default the first one, whenever the object appears.
class PlayOnce final : public Engine::Component {
 public:
  std::string Animation;
  void OnEnable() override;
};
BOOST_DESCRIBE_STRUCT(PlayOnce, (), (Animation))

/// Shakes the picture some time after an effect has appeared, like a boss who comes.
class Tremor final : public Engine::Component {
 public:
  float Delay = 0;
  void OnEnable() override { time_ = 0; }
  void OnLateUpdate() override;

 private:
  float time_ = 0;
};
BOOST_DESCRIBE_STRUCT(Tremor, (), (Delay))

/// The sound of a mark.
struct Noise final : Engine::Component {
  std::string Sound;
};
BOOST_DESCRIBE_STRUCT(Noise, (), (Sound))

/// On a mark: how it looks on the figure of whoever carries it.
class MarkLook final : public Engine::Component {
 public:
  Engine::Color Tint;   // colours the figure
  bool Around = false;  // surrounds the figure, so it grows as much as the figure does

  /// Its scale on a figure of this size; it is drawn for one that is 1.2 wide.
  float SizeFor(Engine::Vector2 figure) const;
};
BOOST_DESCRIBE_STRUCT(MarkLook, (), (Tint, Around))

/// The pictures of a card's stars: ordinary ones, then one kind for each of the two awakenings.
class StarSprites : public Engine::Component, public IStarSprites {
 public:
  Engine::SpriteRef Star, Star6, Star7;
  const Engine::SpriteRef& GetSprite(int star) const { return star == 7 ? Star7 : star == 6 ? Star6 : Star; }
  /// Shows a row of this many stars.
  void Show(int star) const override;
};
BOOST_DESCRIBE_STRUCT(StarSprites, (), (Star, Star6, Star7))

}  // namespace Game::Runtime::System::Battle
