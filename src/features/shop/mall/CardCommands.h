/*
 * Passes the purchase of a card and the claim of its daily reward on to ICardSystem. The commands
 * hold just the card type; whether the card is active or the reward still waits is tested by the
 * system.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/shop/mall/ICardSystem.h"

namespace App::Runtime::GameLogic {

struct BuyMonthCardCommand : Brook::Runtime::AbstractCommand {
  explicit BuyMonthCardCommand(Cfg::MonthCardType type) : CardType(type) {}
  Cfg::MonthCardType CardType;
  void OnExecute() { GetSystem<Modules::ICardSystem>()->BuyMonthCard(CardType); }
};
struct ReceiveMonthCardRewardCommand : Brook::Runtime::AbstractCommand {
  explicit ReceiveMonthCardRewardCommand(Cfg::MonthCardType type) : CardType(type) {}
  Cfg::MonthCardType CardType;
  void OnExecute() { GetSystem<Modules::ICardSystem>()->ReceiveMonthCardReward(CardType); }
};

}  // namespace App::Runtime::GameLogic
