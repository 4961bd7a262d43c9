#pragma once
#include "battle/core/Battle.h"

namespace Game::Runtime::System::Battle {

class BattleEnemy;

/// Brings enemies to life, knows who is on the field, and buries them. Their objects wait in pools for the next one.
class AllEnemyCtrl final : public IAllEnemyCtrl, public IBattleCtrl {
 public:
  /// More than these are only bosses.
  static constexpr size_t s_EnemyCountLimit = 1000;

  const RoleList& GetRoleList() override { return inBattle_; }
  bool IsHasEnemy() override;
  RoleList GetBossList() const;
  bool IsHasBoss() const { return !GetBossList().empty(); }
  /// Those who fight from afar.
  RoleList GetRemoteEnemyList() const;

  BattleRole* Create(const Cfg::EnemyCfg& row, Engine::Vector2 pos, int wave, bool isBoss) override;
  BattleRole* Call(int enemyId, Engine::Vector2 pos) override;
  void SetInBattle(BattleRole& enemy, bool inBattle) override;
  using IBattleCtrl::AddLoadRes;
  void AddLoadRes(const EnemyChapterData& enemies) override;
  void AddEnemyResKey(int enemyId, const std::string& owner = {}) override;

  /// Bonds against which bosses are immune, until the battle ends.
  std::vector<int32_t> ImmunityFetterList;

  int GetEnemyId() { return ++lastId_; }
  /// The enemy has nothing left that could save it.
  void OnRoleDie(BattleEnemy& enemy);
  /// Its life is over, without anybody having killed it.
  void Recycle(BattleEnemy& enemy);
  /// Whenever a living one loses or wins HP, until the battle ends.
  void SetHPChangeAction(std::function<void(BattleRole&)> action) { hpChangeAction_ = std::move(action); }
  void OnHPChange(BattleRole& enemy) const {
    if (hpChangeAction_) hpChangeAction_(enemy);
  }

  void InitData(Battle& battle) override;
  void OnEnd(Battle&) override;
  void OnLeave(Battle&) override;

 private:
  BattleEnemy* Spawn(const Cfg::EnemyCfg& row);
  /// Into the list of those who can be aimed at, or out of it.
  void Enlist(BattleEnemy& enemy, bool inBattle);
  void IntroduceNew(const Cfg::EnemyCfg& row);

  std::vector<BattleEnemy*> all_;              // as long as they live, in the order of their birth
  RoleList inBattle_;                          // those of them who can be aimed at
  std::vector<const Cfg::EnemyCfg*> unknown_;  // introduced when they first come
  int chapter_ = 0;                            // each names what it needs under a name of its own
  std::function<void(BattleRole&)> hpChangeAction_;
  int lastId_ = 0;
};

/// "NewEnemyView"
struct NewEnemyViewParam {
  const Cfg::EnemyCfg* cfg = nullptr;
  std::function<void()> onClose;
};

}  // namespace Game::Runtime::System::Battle
