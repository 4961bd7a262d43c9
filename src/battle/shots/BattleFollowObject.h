#pragma once
#include "battle/shots/BattleGenerateObject.h"

namespace Game::Runtime::System::Battle {

/// On a part of a shot's template, with a collider of its own: what touches it touches the shot. It may turn with
/// another part. Works while the shot's `BattleMultiFollowCtrl` does.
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
    // A body tells its shot itself.
    if (owner_ && owner_->IsEnable() && !own.GetBody()) owner_->OnTouch(other);
  }

 private:
  BattleComponent* owner_ = nullptr;
};
BOOST_DESCRIBE_STRUCT(BattleFollowObject, (), (followTrans, isFollowRotation, offsetAngle))

}  // namespace Game::Runtime::System::Battle
