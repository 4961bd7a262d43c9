#pragma once
#include "battle/screens/hand/HeroFace.h"
#include "engine/core/Tween.h"
#include "features/poker/cards/PlayingCard.h"

namespace App::Runtime::View {

/// A hero as a card on the table.
class HeroItemCard : public Engine::Component, public GameController {
 public:
  static constexpr float MoveSeconds = 0.5f;

  Engine::Ref<HeroFace> face;
  Engine::Ref<Engine::SceneObject> light;  // around a card that is chosen

  int32_t Place = 0;  // its place in the game's hand
  Modules::PlayingCard Card;

  void Set(int32_t place, const Modules::PlayingCard& card, std::function<void(int32_t place)> onClick);
  /// Raises the card and lights it, or lowers it again.
  void SetChosen(bool isChosen);
  /// Turns over and becomes another card.
  void ReplaceHeroItem(const Modules::PlayingCard& card);
  /// It takes no taps until it is there.
  void MoveTo(Engine::Vector2 place, float delay = 0);

 private:
  void ShowFace();

  Engine::Tween move_;
  Engine::Vector2 place_;  // where it lies or is going to
};
BOOST_DESCRIBE_STRUCT(HeroItemCard, (), (face, light))

}  // namespace App::Runtime::View
