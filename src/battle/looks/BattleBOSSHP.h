#pragma once
#include "battle/looks/BattleHP.h"
#include "battle/roles/EnemyData.h"
#include "battle/shots/BattleComponent.h"

namespace Game::Runtime::System::Battle {

/// The bars over a boss: his HP, or his shield instead, and the progress towards his next attack.
class BattleBOSSHP final : public IBattleComponent {
 public:
  enum class ShowMode { Invalid, HP, Defense };

  void Init(BattleRole& role, const Params& params) override;
  void OnRecycle() override;
  void ChangeShowMode(ShowMode mode);

 private:
  std::shared_ptr<BOSSData> data_;
  BarSprite hp_, defense_, power_;
  ShowMode mode_ = ShowMode::Invalid;
  Engine::ScopedSubscription changes_, powers_;
};

/// On the object of a boss's shield: whatever touches it hits the boss.
class ShieldTarget : public Engine::Component, public IHitTarget {
 public:
  RoleHandle Boss;
  BattleRole* HitRole() override { return Boss.Get(); }
};

/// On the shield that a boss has raised: it bursts when it is used up, and disappears when he attacks again.
class DefenseComp final : public BattleComponent {
 public:
  void OnInit() override;
  void OnRecycle() override;

 private:
  void ShowLife();
  std::shared_ptr<BOSSData> boss_;
  Engine::ScopedSubscription changes_, casts_, ends_;
};

}  // namespace Game::Runtime::System::Battle
