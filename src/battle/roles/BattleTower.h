/*
 * Declares a tower, which combines its own data with a copy of its settings, and the controller
 * that creates the towers and follows the course of the battle with them.
 */
#pragma once
#include "battle/roles/BattleDefender.h"

namespace Game::Runtime::System::Battle {

/// A tower on the wall. It cannot be destroyed.
class BattleTower final : public BattleDefender {
 public:
  void Init(const TowerSetData& setData, int id);
  RoleKind GetKind() const override { return RoleKind::Tower; }
  TowerData& Data() const override { return *data_; }
  // Inside the class this method hides the type of the same name, which is why the type is written
  // with its namespace here and below.
  const System::Battle::TowerSetData& TowerSetData() const { return setData_; }

  void Begin() override;
  void SetHeroAttack(int64_t attack) override;
  const RoleList& GetFriendRoleList() const override { return BattleRole::GetFriendRoleList(); }  // nobody

 private:
  std::shared_ptr<TowerData> data_;
  System::Battle::TowerSetData setData_;
};

class BattleWallCtrl;

class BattleTowerTeamCtrl final : public IBattleCtrl {
 public:
  explicit BattleTowerTeamCtrl(const BattleWallCtrl& wall) : wall_(wall) {}

  std::vector<BattleTower*> Towers() const;
  /// Creates all towers at their places, except those that the content lacks.
  Engine::Task<> MakeTower();
  void DeployPASkill() const;
  void UpdateTowerAttack(const RoleList& heroes) const;

  void AddLoadRes(Battle& battle) override;
  void OnStart(Battle&) override;
  void OnEnd(Battle&) override;
  void OnLeave(Battle&) override;

 private:
  // Only a reference, for the towers' places, so the wall's controller must outlive this one.
  const BattleWallCtrl& wall_;
  std::vector<Handle<BattleTower>> towers_;
};

}  // namespace Game::Runtime::System::Battle
