#pragma once
#include "battle/shots/BattleGenerateObject.h"

namespace Game::Runtime::System::Battle {

/// On a part of a shot's template that has its own collider: whatever touches the part touches the shot. It can rotate
/// with another part. Only works along with `BattleMultiFollowCtrl`.
class BattleFollowObject : public Engine::Component, public Engine::IContactListener {
 public:
  Engine::Ref<Engine::SceneObject> followTrans;
  bool isFollowRotation = false;
  float offsetAngle = 0;  // degrees

  void Init(BattleComponent* owner) { owner_ = owner; }
  void UpdateSelf() const {
    if (followTrans && isFollowRotation)
      Object().SetRotation(Engine::Quaternion::Euler({0, 0, followTrans->Rotation().EulerAngles().z + offsetAngle}));
  }
  void OnContactBegin(Engine::Collider& own, Engine::Collider& other) override {
    // Contacts of a collider that belongs to the shot's body reach the shot anyway.
    if (owner_ && owner_->IsEnable() && !own.GetBody()) owner_->OnTouch(other);
  }

 private:
  BattleComponent* owner_ = nullptr;
};
BOOST_DESCRIBE_STRUCT(BattleFollowObject, (), (followTrans, isFollowRotation, offsetAngle))

}  // namespace Game::Runtime::System::Battle
