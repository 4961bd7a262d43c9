#pragma once
#include "battle/looks/BattleHP.h"
#include "battle/skills/SkillCtrl.h"

namespace Game::Runtime::System::Battle {

/// The bar of a hero or the commander, in the colour of his suit. It fills up until his next cast, and is
/// dimmed while he waits for a target.
class BattleEnergy final : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params&) override { role_ = &role; }
  void OnStart() override;
  void OnRecycle() override;

 private:
  void Show(float share);

  BattleRole* role_ = nullptr;
  BarSprite bar_;
  bool isFull_ = false;
  Engine::ScopedSubscription changes_;
};

}  // namespace Game::Runtime::System::Battle
