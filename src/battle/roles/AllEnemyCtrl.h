#pragma once
#include "battle/core/Battle.h"

namespace Game::Runtime::System::Battle {

class BattleEnemy;

/// Creates the enemies, knows who is on the field, and removes the dead. Their objects are pooled.
class AllEnemyCtrl final : public IAllEnemyCtrl, public IBattleCtrl {
 public:
  /// Above this number, only bosses are created.
  static constexpr size_t s_EnemyCountLimit = 1000;

  const RoleList& GetRoleList() override { return inBattle_; }
  bool IsHasEnemy() override;
  RoleList GetBossList() const;
  bool IsHasBoss() const { return !GetBossList().empty(); }
  /// Enemies who attack from a distance.
  RoleList GetRemoteEnemyList() const;

  BattleRole* Create(const Cfg::EnemyCfg& row, Engine::Vector2 pos, int wave, bool isBoss) override;
  BattleRole* Call(int enemyId, Engine::Vector2 pos) override;
  void SetInBattle(BattleRole& enemy, bool inBattle) override;
  using IBattleCtrl::AddLoadRes;
  void AddLoadRes(const EnemyChapterData& enemies) override;
  void AddEnemyResKey(int enemyId, const std::string& owner = {}) override;

  /// Bonds that bosses are immune to, until the battle ends.
  std::vector<int32_t> ImmunityFetterList;

  int GetEnemyId() { return ++lastId_; }
  /// Call when the enemy dies, and nothing can save it any more.
  void OnRoleDie(BattleEnemy& enemy);
  /// Removes an enemy, without any effects of a death.
  void Recycle(BattleEnemy& enemy);
  /// Until the battle ends, calls `action` whenever the HP of a living enemy changes.
  void SetHPChangeAction(std::function<void(BattleRole&)> action) { hpChangeAction_ = std::move(action); }
  void OnHPChange(BattleRole& enemy) const {
    if (hpChangeAction_) hpChangeAction_(enemy);
  }

  void InitData(Battle& battle) override;
  void OnEnd(Battle&) override;
  void OnLeave(Battle&) override;

 private:
  BattleEnemy* Spawn(const Cfg::EnemyCfg& row);
  /// Adds an enemy to the list of those who can be aimed at, or removes it.
  void Enlist(BattleEnemy& enemy, bool inBattle);
  void IntroduceNew(const Cfg::EnemyCfg& row);

  std::vector<BattleEnemy*> all_;              // all that are alive, in the order of their creation
  RoleList inBattle_;                          // those who can be aimed at
  std::vector<const Cfg::EnemyCfg*> unknown_;  // introduced when they first come
  int chapter_ = 0;                            // numbers the chapters, as each has its own resources
  std::function<void(BattleRole&)> hpChangeAction_;
  int lastId_ = 0;
};

/// "NewEnemyView"
struct NewEnemyViewParam {
  const Cfg::EnemyCfg* cfg = nullptr;
  std::function<void()> onClose;
};

}  // namespace Game::Runtime::System::Battle
