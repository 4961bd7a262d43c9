/*
 * Gives objects of the battle scene their physics, their side and a life that can begin and end
 * repeatedly. BeginLife finds the body and collider and revives the object; EndLife invalidates
 * the life, stops the physics and drops listeners and data. ColliderGetRole leads from a touched
 * collider back to the living role.
 */
#include "battle/core/BattleSceneObject.h"

#include "battle/core/Battle.h"
#include "battle/core/BattleRole.h"

namespace Game::Runtime::System::Battle {

SkillSheet BattleSceneObject::GetSkillAttrData(int) const { return SkillAttrData::Default(); }

static const RoleList Nobody;
// Objects such as those bound to a role use that role's list. A role bound to itself gets the
// empty list here, as asking itself again would never end.
const RoleList& BattleSceneObject::GetFriendRoleList() const {
  BattleRole* role = GetBindBattleRole();
  return role && role != this ? role->GetFriendRoleList() : Nobody;
}
const RoleList& BattleSceneObject::GetEnemyRoleList() const {
  BattleRole* role = GetBindBattleRole();
  return role && role != this ? role->GetEnemyRoleList() : Nobody;
}

void BattleSceneObject::SetPos(Engine::Vector2 position) { Object().SetPosition(position); }
void BattleSceneObject::SetRotation(float degrees) { Object().SetLocalEulerAngles({0, 0, degrees}); }
float BattleSceneObject::GetRotation() const { return Object().LocalEulerAngles().z; }

// A box counts with half its height: a size of 1 by 3 gives 1.5. Without a collider it is 0.
float BattleSceneObject::Radius() const {
  if (auto* box = dynamic_cast<const Engine::BoxCollider*>(collider_)) return box->size.y / 2;
  if (auto* circle = dynamic_cast<const Engine::CircleCollider*>(collider_)) return circle->radius;
  return 0;
}

Engine::Vector2 BattleSceneObject::GetBodyCenter() const { return collider_ ? collider_->Bounds().Center() : GetPos(); }

void BattleSceneObject::BeginLife(bool isEnemy, std::shared_ptr<RoleData> roleData) {
  // Searched once per object, even if nothing is found; a box is preferred to a circle.
  if (!found_) {
    found_ = true;
    body_ = Object().Get<Engine::Body>();
    collider_ = Object().Get<Engine::BoxCollider>();
    if (!collider_) collider_ = Object().Get<Engine::CircleCollider>();
  }
  isEnemy_ = isEnemy;
  roleData_ = std::move(roleData);
  alive_ = true;
  // EndLife switched the body off, and the velocity of the former life must not carry over.
  if (body_) {
    body_->SetSimulated(true);
    body_->SetVelocity({});
  }
}

void BattleSceneObject::EndLife() {
  alive_ = false;
  ++GetLife()->number;  // now, not only when the pool takes it back
  if (body_) body_->SetSimulated(false);
  Battle::Current().Clock.Leave(*this);
  OverEvent.Clear();
  RealOverEvent.Clear();
  roleData_ = nullptr;
}

BattleRole* ColliderGetRole(const Engine::Collider& collider) {
  // A pooled object may have several roles, of which only one is alive. They come after the components of its template.
  const auto& components = collider.Object().Components();
  for (size_t i = components.size(); i-- > 0;)
    if (auto* target = Engine::FastCast<IHitTarget>(*components[i]))
      if (BattleRole* role = target->HitRole()) return role;
  return nullptr;
}

}  // namespace Game::Runtime::System::Battle
