#pragma once
#include <set>

#include "battle/core/IBattleComponent.h"
#include "battle/core/RoleParts.h"
#include "engine/base/Vector.h"

namespace Engine {
class Body;
}

namespace Game::Runtime::System::Battle {

class BattleRole;

enum class EnemyPhyXState { Invalid, Idle, Move, Atttack, Push, PrepareHeadButting, HeadButting };
/// `MarkPosition`: something else moves it.
enum class ArriveMode { MoveToTarget, MarkPosition };
/// Movements that rows can make an enemy immune to.
enum class ImpactPhyX { Push = 1, ApplyForce = 2 };

/// Walks an enemy down to the line where it attacks. After anything has pushed it back, it walks again.
class BattleEnemyPhyX final : public IBattleComponent, public IEnemyMovement {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnUpdate(float seconds) override;
  void OnEnd() override;
  void OnRecycle() override { SetState(EnemyPhyXState::Invalid); }

  EnemyPhyXState State() const { return state_; }
  void SetState(EnemyPhyXState state);
  bool IsArrive() const;
  /// Anything closer than this counts as touching it.
  float Radius() const { return radius_; }
  void SetArriveData(ArriveMode mode) { arriveMode_ = mode; }
  void SetSpeed(Engine::Vector2 velocity);

  // --- IEnemyMovement
  void Push(const BattleSceneObject& from, float force) override;
  void SetApplyForce(float force, float angle) override;
  void RemoveSpeed() override { SetSpeed({}); }
  void Hold(const std::string& key) override;
  void LetGo(const std::string& key) override;
  void BeginHeadButting(float seconds, float impulse) override;

 private:
  void Enter();
  void Steer();
  void Charge();
  bool Resists(ImpactPhyX kind) const;
  /// Nobody is pushed further up, as no hero reaches beyond this.
  bool IsAtTop() const;
  void Play(AnimState state) const;

  BattleRole* role_ = nullptr;
  Engine::Body* body_ = nullptr;
  EnemyPhyXState state_ = EnemyPhyXState::Invalid;
  ArriveMode arriveMode_ = ArriveMode::MoveToTarget;
  float radius_ = 0.5f, attackY_ = 0;
  Engine::Vector2 applied_;  // added in the next frame
  float charging_ = 0, impulse_ = 0;
  std::set<std::string> holds_;
};

}  // namespace Game::Runtime::System::Battle
