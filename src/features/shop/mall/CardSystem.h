/*
 * Declares the stateless system behind ICardSystem. Its methods combine the card model, the
 * tables, the mall and the server's card calls, so there is nothing to clear when the player
 * changes.
 */
#pragma once
#include "framework/base/architecture/Architecture.h"
#include "game/interfaces/shop/mall/ICardSystem.h"

namespace App::Runtime::Modules {

class CardSystem : public Brook::Runtime::AbstractSystem, public ICardSystem {
 public:
  void BuyMonthCard(Cfg::MonthCardType type) override;
  void ReceiveMonthCardReward(Cfg::MonthCardType type) override;
  bool HaveCanReceiveReward(Cfg::MonthCardType type) const override;
  std::vector<std::shared_ptr<const Cfg::Privilege::PrivilegeDetail>> GetPrivileges(int32_t kind) const override;
  std::string GetUnlockDesc(int32_t kind) const override;
};

}  // namespace App::Runtime::Modules
