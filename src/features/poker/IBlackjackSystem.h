#pragma once

namespace App::Runtime::Modules {

class CardDeck;

/// Makes playing cards of the heroes. What hands are worth stands in `cards/PlayingCard.h`.
class IBlackjackSystem {
 public:
  virtual ~IBlackjackSystem() = default;
  /// All heroes, whether the player owns them or not.
  virtual CardDeck InitializeDeck() const = 0;
};

}  // namespace App::Runtime::Modules
