#pragma once
#include "battle/core/BattleRole.h"
#include "battle/core/RoleParts.h"
#include "engine/skeleton/Skeleton.h"

namespace Game::Runtime::System::Battle {

/// Animates a role's skeleton: it idles, walks at the role's speed, and attacks whenever the role casts. Kinds of roles
/// differ in where their skeleton is and what its animations are called.
class RoleAnimCtrl : public IBattleComponent, public IRoleAnim {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnStart() override { Rest(); }
  void OnEnd() override { Rest(); }
  void OnRecycle() override;

  AnimState CurAnim() const override { return curAnim_; }
  /// Does nothing when that is already playing, or the skeleton has no such animation.
  void PlayAnimation(AnimState state, bool isLoop, int track = 0);
  /// Sets the speed, as in the tables, at which the walking animation looks right when played at `moveAnimScale`.
  void InitAnimMoveSpeed(int moveSpeed, float moveAnimScale);
  /// "attack", or the name that a skill gives.
  void SetAttackName(std::string name) override { names_[AnimState::Attack] = std::move(name); }

  // --- IRoleAnim
  void PlayAnim(AnimState state) override { PlayAnimation(state, state != AnimState::Attack); }
  void SetFrozen(bool frozen) override;

 protected:
  using Names = std::map<AnimState, std::string>;
  virtual std::string_view SkeletonName() const { return "Animation"; }
  virtual Names AnimNames() const { return {{AnimState::Idle, "idle"}, {AnimState::Attack, "attack"}}; }
  virtual void OnAfterInit() {}
  virtual void OnComplete(const std::string& animation);
  /// For kinds with their own way of attacking.
  void IgnoreCasts() { casts_.End(); }
  void SetIdleName(std::string name) { names_[AnimState::Idle] = std::move(name); }
  void Rest() { PlayAnimation(AnimState::Idle, true); }
  std::string NameOf(AnimState state) const;

  BattleRole* role_ = nullptr;
  Engine::SkeletonRenderer* skeleton_ = nullptr;

 private:
  float CalculateMoveScale() const;
  void ApplySpeed();

  Names names_;
  AnimState curAnim_ = AnimState::Invalid;
  float moveAnimScale_ = 1, moveSpeed_ = 3;
  bool frozen_ = false, loops_ = false;
  Engine::ScopedSubscription casts_, speeds_, completes_;
};

/// A hero's card. In a skin, he is animated according to the skin's star. A new card lands on the wall.
class HeroAnimCtrl final : public RoleAnimCtrl {
 public:
  void OnStart() override;

 private:
  void OnAfterInit() override;
};

class EnemyAnimCtrl : public RoleAnimCtrl {
 protected:
  std::string_view SkeletonName() const override { return "SkeletonAnimation"; }
  Names AnimNames() const override;
  void OnAfterInit() override;
};
/// The ground trembles when a boss arrives.
class BossAnimCtrl final : public EnemyAnimCtrl {
  void OnStart() override;
};
/// A boss who is drawn like a hero, and doesn't move.
class HeroBossAnimCtrl final : public EnemyAnimCtrl {
  Names AnimNames() const override { return RoleAnimCtrl::AnimNames(); }
};

class CommanderAnimCtrl final : public RoleAnimCtrl {
  Names AnimNames() const override { return {{AnimState::Idle, "idle"}, {AnimState::Attack, "attack1"}}; }
};
class TowerAnimCtrl final : public RoleAnimCtrl {};

}  // namespace Game::Runtime::System::Battle
