#pragma once
#include <functional>
#include <memory>
#include <vector>

#include "battle/core/BattleClock.h"
#include "battle/core/RoleData.h"
#include "battle/core/SkillAttrData.h"
#include "config/battle/Skills.h"
#include "engine/core/ComponentType.h"
#include "engine/physics/Physics.h"

namespace Game::Runtime::System::Battle {

using RoleList = std::vector<BattleRole*>;  // those alive now; it changes when somebody dies

/// Base of everything that takes part in a battle: roles, and the shots, fields and beams that they release. Between
/// its lives, the object waits in a pool; handles tell the lives apart.
class BattleSceneObject : public Engine::Component, public IBattleUpdate {
 public:
  /// True from the start of a life until its death; a role that is still falling no longer counts.
  bool IsAlive() const { return alive_; }
  bool IsEnemy() const { return isEnemy_; }
  Cfg::SceneObjectType ObjectType() const { return objectType_; }

  /// The role's own attributes, or those of whoever cast it.
  const std::shared_ptr<RoleData>& RefRoleData() const { return roleData_; }
  BattleRole* GetBindBattleRole() const { return roleData_ ? roleData_->GetBattleRole() : nullptr; }
  /// The attributes that strengthen its casts of this skill.
  virtual SkillSheet GetSkillAttrData(int skillMainId) const;
  virtual const RoleList& GetFriendRoleList() const;
  virtual const RoleList& GetEnemyRoleList() const;

  /// Its HP has run out, or the shot has ended. False: the role goes without having been killed.
  Engine::Event<bool> OverEvent;
  /// Raised at a death that nothing has prevented; the role's casts end with it.
  Engine::Event<> RealOverEvent;

  // --- Place
  void SetPos(Engine::Vector2 position);
  virtual Engine::Vector2 GetPos() const { return Object().Position().XY(); }
  void SetRotation(float degrees);
  float GetRotation() const;
  virtual Engine::Vector2 GetTextPos() const { return GetPos(); }
  virtual Engine::Vector2 GetAttackPos() const { return GetPos(); }
  virtual Engine::Vector2 GetHitPos() const { return GetPos(); }
  /// Half the height of its box, or the radius of its circle.
  float Radius() const;
  Engine::Vector2 GetBodyCenter() const;
  Engine::Body* Body() const { return body_; }
  Engine::Collider* Collider() const { return collider_; }

 protected:
  /// Starts a life, with physics enabled. Derived classes join the clock themselves; `EndLife` leaves it.
  void BeginLife(bool isEnemy, std::shared_ptr<RoleData> roleData);
  void EndLife();

  bool alive_ = false;
  Cfg::SceneObjectType objectType_ = Cfg::SceneObjectType::Normal;

 private:
  bool isEnemy_ = false, found_ = false;
  std::shared_ptr<RoleData> roleData_;
  Engine::Body* body_ = nullptr;  // the body and collider of its own object
  Engine::Collider* collider_ = nullptr;
};

/// Implemented by everything that a shot can touch; returns who is hurt. A shield returns its boss.
struct IHitTarget {
  virtual ~IHitTarget() = default;
  virtual BattleRole* HitRole() = 0;
};
/// Null when nobody can be hurt, as with the border.
BattleRole* ColliderGetRole(const Engine::Collider& collider);

}  // namespace Game::Runtime::System::Battle
