#pragma once

namespace App::Runtime::Modules {

class CardDeck;

/// Turns heroes into playing cards. The values of hands are defined in `cards/PlayingCard.h`.
class IBlackjackSystem {
 public:
  virtual ~IBlackjackSystem() = default;
  /// All heroes, whether the player owns them or not.
  virtual CardDeck InitializeDeck() const = 0;
};

}  // namespace App::Runtime::Modules
