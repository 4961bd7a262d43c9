#pragma once
#include "battle/core/BattleRole.h"
#include "battle/roles/EnemyData.h"

namespace Game::Runtime::System::Battle {

class AllEnemyCtrl;

/// An enemy, ordinary or elite. Its row says what it looks like and what it can do; the level, how strong it is. The
/// registry of the enemies brings it to life and buries it.
class BattleEnemy : public BattleRole {
 public:
  /// A new life, by the registry that will bury it. It acts from `Begin` on.
  void Init(AllEnemyCtrl& registry, const Cfg::EnemyCfg& cfg, int wave);
  virtual void Begin();
  virtual void End() { DoEnd(); }
  virtual void Recycle();
  /// Its last deeds, and those of others on its death.
  virtual void RealDead();

  RoleKind GetKind() const override { return RoleKind::Enemy; }
  bool IsBoss() const { return GetKind() == RoleKind::Boss; }
  const Cfg::EnemyCfg* GetEnemyCfg() const override { return cfg_; }
  int Wave() const override { return wave_; }
  bool IsCall() const override { return isCall_; }
  void SetIsCall() { isCall_ = true; }
  /// Those whom heroes aim at when they mean it.
  virtual RoleList Targets() { return {this}; }

  Engine::Vector2 GetAttackPos() const override { return GetPos() + Engine::Vector2{0, Radius()}; }
  Engine::Vector2 GetHitPos() const override { return GetBodyCenter(); }
  Engine::Vector2 GetTextPos() const override { return FigureAt(0.5f); }
  const RoleList& GetFriendRoleList() const override;
  const RoleList& GetEnemyRoleList() const override;

 protected:
  virtual std::shared_ptr<RoleData> CreateData();
  virtual void AfterInit() {}
  AllEnemyCtrl& Registry() const { return *registry_; }

 private:
  AllEnemyCtrl* registry_ = nullptr;
  const Cfg::EnemyCfg* cfg_ = nullptr;
  std::shared_ptr<EnemyData> data_;
  int wave_ = 0;
  bool isCall_ = false;
};

}  // namespace Game::Runtime::System::Battle
