/*
 * Declares the stateless source of card decks, reached through IBlackjackSystem so that callers
 * needn't know the heroes' configuration.
 */
#pragma once
#include "features/poker/IBlackjackSystem.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class BlackjackSystem : public Brook::Runtime::AbstractSystem, public IBlackjackSystem {
 public:
  CardDeck InitializeDeck() const override;
};

}  // namespace App::Runtime::Modules
