#pragma once
#include "battle/core/BattleClock.h"
#include "config/battle/Skills.h"
#include "engine/core/SceneObject.h"

namespace Game::Runtime::System::Battle {

/// Rows of the shakes that belong to moments, not to shots.
enum class Shake { WallHurt = 1, Boss = 2 };
void ShakeCamera(Shake moment);

/// Shakes the cameras of a battle, and fades out over its duration. A weaker shake never interrupts a stronger one.
class CameraSharkCtrl {
 public:
  void Start(const Cfg::CameraSharkCfg& row, Engine::SceneObject* node, BattleClock& clock);
  void Start(Engine::SceneObject* node, float strengthX, float strengthY, float seconds, BattleClock& clock);
  /// Restores the cameras' position.
  void Finish();
  bool IsSharking() const { return static_cast<bool>(node_); }

 private:
  void Step(float seconds);

  Engine::Ref<Engine::SceneObject> node_;
  Engine::Vector3 rest_;
  float strengthX_ = 0, strengthY_ = 0, duration_ = 0, elapsed_ = 0;
  int strongest_ = 0;
  Engine::ScopedSubscription late_;
};

}  // namespace Game::Runtime::System::Battle
