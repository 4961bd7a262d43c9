#pragma once
#include <string>

namespace Game::Runtime::System::Battle {

class BattleSceneObject;

enum class AnimState { Invalid, Idle, Move, Attack, Dead, Idle2Attack, Attack2Idle };

/// The animations of a role. Without a skeleton, nothing is shown.
struct IRoleAnim {
  virtual ~IRoleAnim() = default;
  virtual void PlayAnim(AnimState state) = 0;
  virtual AnimState CurAnim() const = 0;
  /// Sets the animation of its attack.
  virtual void SetAttackName(std::string name) = 0;
  /// Stops the current animation and makes the figure grey, as for stone.
  virtual void SetFrozen(bool frozen) = 0;
};

/// The row of stars on a hero's card.
struct IStarSprites {
  virtual ~IStarSprites() = default;
  virtual void Show(int star) const = 0;
};

/// The movement of an enemy, and how others affect it.
struct IEnemyMovement {
  virtual ~IEnemyMovement() = default;
  /// Pushes it back up the field.
  virtual void Push(const BattleSceneObject& from, float force) = 0;
  virtual void SetApplyForce(float force, float angle) = 0;
  virtual void RemoveSpeed() = 0;
  /// Stops it until everybody who holds it has let go.
  virtual void Hold(const std::string& key) = 0;
  virtual void LetGo(const std::string& key) = 0;
  /// Charges at the first hero after this many seconds.
  virtual void BeginHeadButting(float seconds, float impulse) = 0;
};

}  // namespace Game::Runtime::System::Battle
