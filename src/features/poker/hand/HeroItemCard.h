#pragma once
#include "battle/screens/hand/HeroFace.h"
#include "engine/core/Timer.h"
#include "engine/core/Tween.h"
#include "features/poker/cards/PlayingCard.h"

namespace App::Runtime::View {

/// A hero as a card on the table, which can move and turn over.
class HeroItemCard : public Engine::Component, public GameController {
 public:
  Engine::Ref<HeroFace> face;
  Engine::Ref<Engine::SceneObject> sides, back;  // both sides; the side visible while it lies face down
  Engine::Ref<Engine::SceneObject> light;        // around a card that is chosen

  int32_t Place = 0;  // its place in the game's hand
  Modules::PlayingCard Card;

  void Set(int32_t place, const Modules::PlayingCard& card, std::function<void(int32_t place)> onClick);
  /// Lights the card, or puts its light out. It takes no taps while it rises or sinks.
  void SetChosen(bool isChosen);
  void LieFaceDown();
  bool IsFaceDown() const { return back->IsActive(); }
  /// Turns the card over after `delay` seconds.
  void TurnOver(float delay = 0);
  /// Turns over and becomes another card.
  void ReplaceHeroItem(const Modules::PlayingCard& card);
  /// Moves to a place in the row, turned by an angle.
  void MoveTo(Engine::Vector2 place, float angle, float delay = 0);

 private:
  void ShowFace();

  Engine::Tween move_, turn_;
  Engine::Timer rising_;
};
BOOST_DESCRIBE_STRUCT(HeroItemCard, (), (face, sides, back, light))

}  // namespace App::Runtime::View
