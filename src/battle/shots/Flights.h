#pragma once
#include "battle/shots/BattleGenerateObject.h"

namespace Game::Runtime::System::Battle {

/// Flies straight, the way that it is turned.
class DirMoveComp : public BattleComponent {
 public:
  void InitData(const Params& params) override;
  void OnInit() override;
  void OnUpdate(float seconds) override { Owner().Move(seconds); }

 protected:
  void Turn(float angle);
  float speed_ = 10;
  bool upright_ = false;
};

/// Homes in on one target, then on others. The parts for touches read its target and choose the next one.
class TrackMoveComp : public DirMoveComp {
 public:
  void InitData(const Params& params) override;
  void OnInit() override;
  void OnUpdate(float seconds) override;

  BattleRole* Target() const { return target_.Get(); }
  void FindTrackTarget();
  /// Turns from the target that was hit to the next one. Null: nobody is left for now, so it flies straight on.
  void GoOn(const RoleHandle& struck, BattleRole* next);

 private:
  void SetTarget(BattleRole* target);

  RoleHandle target_;
  std::vector<RoleHandle> tracked_;  // nobody is hunted twice
  float angle_ = 0, homing_ = 0.1f, wait_ = 0;
};

/// Leaves a target after the hit, even if he survives.
class TrackRandomEnemyMoveComp final : public TrackMoveComp {};

/// A random enemy of its caster; null when there is none besides the excepted ones.
BattleRole* RandomEnemy(const BattleGenerateObject& shot, const std::vector<RoleHandle>& except);

}  // namespace Game::Runtime::System::Battle
