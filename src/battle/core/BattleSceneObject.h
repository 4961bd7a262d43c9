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

/// Whatever takes part in a battle: roles, and the shots, fields and beams that they set loose. The object waits in a
/// pool between its lives; handles tell them apart.
class BattleSceneObject : public Engine::Component, public IBattleUpdate {
 public:
  /// Changes when a life ends.
  uint32_t Life() const { return life_; }
  /// From the beginning of a life until it dies; what is dying no longer counts.
  bool IsAlive() const { return alive_; }
  bool IsEnemy() const { return isEnemy_; }
  Cfg::SceneObjectType ObjectType() const { return objectType_; }

  /// Of the role, or of whoever cast it.
  const std::shared_ptr<RoleData>& RefRoleData() const { return roleData_; }
  BattleRole* GetBindBattleRole() const { return roleData_ ? roleData_->GetBattleRole() : nullptr; }
  /// What strengthens its cast of that skill.
  virtual SkillSheet GetSkillAttrData(int skillMainId) const;
  virtual const RoleList& GetFriendRoleList() const;
  virtual const RoleList& GetEnemyRoleList() const;

  /// No HP is left, or a shot has ended. False: a role goes without having been killed.
  Engine::Event<bool> OverEvent;
  /// A death that nothing has prevented; casts of the role end with it.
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
  /// Born: alive, with physics on, joined to the clock once `Begin`s. Ends what a former life has left.
  void BeginLife(bool isEnemy, std::shared_ptr<RoleData> roleData);
  void EndLife();

  bool alive_ = false;
  Cfg::SceneObjectType objectType_ = Cfg::SceneObjectType::Normal;

 private:
  uint32_t life_ = 1;
  bool isEnemy_ = false, found_ = false;
  std::shared_ptr<RoleData> roleData_;
  Engine::Body* body_ = nullptr;  // of its own object, as is the collider
  Engine::Collider* collider_ = nullptr;
};

/// On whatever a shot can touch: who is hurt by it. A shield answers for its boss.
struct IHitTarget {
  virtual ~IHitTarget() = default;
  virtual BattleRole* HitRole() = 0;
};
/// Null for what cannot be hurt, such as the border.
BattleRole* ColliderGetRole(const Engine::Collider& collider);

}  // namespace Game::Runtime::System::Battle
