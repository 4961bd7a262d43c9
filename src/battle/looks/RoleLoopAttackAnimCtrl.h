#pragma once
#include "battle/looks/RoleAnimCtrl.h"
#include "battle/skills/SkillCtrl.h"

namespace Game::Runtime::System::Battle {

/// A boss who attacks for some time: he prepares once his idle animation has ended, attacks until he is told to stop,
/// and lowers his arms after the last blow. The rules wait for each of these steps.
class RoleLoopAttackAnimCtrl final : public EnemyAnimCtrl {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnRecycle() override;

 private:
  Names AnimNames() const override;
  void OnComplete(const std::string& animation) override;

  IBossAttack* boss_ = nullptr;
  bool begins_ = false, stops_ = false;
  Engine::ScopedSubscription prepares_, stopping_;
};

}  // namespace Game::Runtime::System::Battle
