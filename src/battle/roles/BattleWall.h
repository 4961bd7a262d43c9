#pragma once
#include "battle/roles/BattleDefender.h"

namespace Game::Runtime::System::Battle {

/// What the player defends: once it falls the battle is lost.
class BattleWall final : public BattleDefender {
 public:
  void Init(IBattleWallDataProvider& provider);
  RoleKind GetKind() const override { return RoleKind::Wall; }
  WallData& Data() const override { return *data_; }
  const WallSetData& SetData() const { return setData_; }

  void Begin() override;
  void UpdateSelf(float seconds) override;

 private:
  void OnRoleDie() override;

  std::shared_ptr<WallData> data_;
  WallSetData setData_;
  bool isHit_ = false;  // since the last frame
};

class BattleWallCtrl final : public IBattleCtrl {
 public:
  BattleWall* Wall() const { return wall_.Get(); }
  /// Throws when the content lacks its template, since there can be no battle without a wall.
  void CreateWall();
  void DeployPASkill() const;
  void UpdateWallAttack(const RoleList& heroes) const;
  Engine::Vector2 GetWallPos() const;
  /// The position of a tower, by its number from 1.
  Engine::Vector2 GetTowerPos(int place) const;

  void AddLoadRes(Battle& battle) override;
  void OnStart(Battle&) override;
  void OnEnd(Battle&) override;
  void OnLeave(Battle&) override;

 private:
  Handle<BattleWall> wall_;
};

}  // namespace Game::Runtime::System::Battle
