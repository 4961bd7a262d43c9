#pragma once
#include "battle/core/BattleRole.h"
#include "battle/roles/EnemyData.h"

namespace Game::Runtime::System::Battle {

class AllEnemyCtrl;

/// An enemy, ordinary or elite. Its row defines its looks and abilities; the level, its strength. `AllEnemyCtrl`
/// creates and removes it.
class BattleEnemy : public BattleRole {
 public:
  /// Starts a new life. The enemy acts once `Begin` was called.
  void Init(AllEnemyCtrl& registry, const Cfg::EnemyCfg& cfg, int wave);
  virtual void Begin();
  virtual void End() { DoEnd(); }
  virtual void Recycle();
  /// Runs the effects of its death, its own and those that others have put on it.
  virtual void RealDead();

  RoleKind GetKind() const override { return RoleKind::Enemy; }
  bool IsBoss() const { return GetKind() == RoleKind::Boss; }
  const Cfg::EnemyCfg* GetEnemyCfg() const override { return cfg_; }
  int Wave() const override { return wave_; }
  bool IsCall() const override { return isCall_; }
  void SetIsCall() { isCall_ = true; }
  /// The roles that heroes aim at to hit it.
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
