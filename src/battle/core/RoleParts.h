#pragma once
#include <functional>
#include <string>

namespace Game::Runtime::System::Battle {

class BattleSceneObject;

enum class AnimState { Invalid, Idle, Move, Attack, Dead, Idle2Attack, Attack2Idle };

/// How a role moves its limbs. Without it nothing is seen, and whoever would wait for it is answered at once.
struct IRoleAnim {
  virtual ~IRoleAnim() = default;
  virtual void PlayAnim(AnimState state) = 0;
  virtual AnimState CurAnim() const = 0;
  /// What its attack is called on the skeleton.
  virtual void SetAttackName(std::string name) = 0;
  /// Frozen, as stone is.
  virtual void SetFrozen(bool frozen) = 0;
  /// Once the present round of what is played has ended.
  virtual void AfterThisRound(std::function<void()> done) = 0;
};

/// The row of stars on a hero's card.
struct IStarSprites {
  virtual ~IStarSprites() = default;
  virtual void Show(int star) const = 0;
};

/// How an enemy walks, and what can be done to it.
struct IEnemyMovement {
  virtual ~IEnemyMovement() = default;
  /// Back up the field.
  virtual void Push(const BattleSceneObject& from, float force) = 0;
  virtual void SetApplyForce(float force, float angle) = 0;
  virtual void RemoveSpeed() = 0;
  /// Stands still for as long as somebody holds it.
  virtual void Hold(const std::string& key) = 0;
  virtual void LetGo(const std::string& key) = 0;
  /// Charges at the first hero after so many seconds.
  virtual void BeginHeadButting(float seconds, float impulse) = 0;
};

}  // namespace Game::Runtime::System::Battle
