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

/// Hunts somebody, and then others. Touches ask it for its target and send it on.
class TrackMoveComp : public DirMoveComp {
 public:
  void InitData(const Params& params) override;
  void OnInit() override;
  void OnUpdate(float seconds) override;

  BattleRole* Target() const { return target_.Get(); }
  void FindTrackTarget();
  /// From whom it has struck to the next. Null: nobody is left for now, and it flies on straight.
  void GoOn(const RoleHandle& struck, BattleRole* next);

 private:
  void SetTarget(BattleRole* target);

  RoleHandle target_;
  std::vector<RoleHandle> tracked_;  // nobody is hunted twice
  float angle_ = 0, homing_ = 0.1f, wait_ = 0;
};

/// Leaves whom it has struck, also while he lives.
class TrackRandomEnemyMoveComp final : public TrackMoveComp {};

/// Among its caster's enemies; null when there is none but those excepted.
BattleRole* RandomEnemy(const BattleGenerateObject& shot, const std::vector<RoleHandle>& except);

}  // namespace Game::Runtime::System::Battle
