/*
 * Shakes a scene node at random around its resting position, ever more weakly until the duration
 * is over. ShakeCamera only looks up a row and sends it as a global event. Start remembers the
 * node and subscribes Step to the late updates of the battle clock; Finish puts the node back and
 * ends that subscription.
 */
#include "battle/looks/CameraSharkCtrl.h"

#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "config/Tables.h"
#include "engine/base/Random.h"
#include "framework/base/architecture/TypeEventSystem.h"

namespace Game::Runtime::System::Battle {

void ShakeCamera(Shake moment) {
  const auto& tables = Battle::Current().Tables;
  const auto* row = tables ? tables->CameraShark.GetOrDefault(static_cast<int>(moment)) : nullptr;
  if (row) Brook::Runtime::TypeEventSystem::Global().Send(CameraSharkEvent{*row});
}

void CameraSharkCtrl::Start(const Cfg::CameraSharkCfg& row, Engine::SceneObject* node, BattleClock& clock) {
  // The ID serves as the strength: a lower one is ignored, an equal one starts the shake again.
  if (row.ID < strongest_) return;
  Start(node, row.StrengthX, row.StrengthY, row.Duration, clock);
  if (node_) strongest_ = row.ID;
}

void CameraSharkCtrl::Start(Engine::SceneObject* node, float strengthX, float strengthY, float seconds,
                            BattleClock& clock) {
  if (!node || seconds <= 0) return;
  // Must come before `rest_` is read. Otherwise the current offset would become part of the
  // resting position, and the camera would drift with each interrupted shake.
  if (node_) node_->SetLocalPosition(rest_);
  node_ = node;
  rest_ = node->LocalPosition();
  strengthX_ = strengthX;
  strengthY_ = strengthY;
  duration_ = seconds;
  elapsed_ = 0;
  late_ = clock.LateUpdates.Add([this](float passed) { Step(passed); });
}

void CameraSharkCtrl::Step(float seconds) {
  // Falls from 1 to 0: after 0.1 of 0.5 seconds it is 0.8, so a strength of 1 moves the node by up
  // to 0.8.
  float left = 1 - (elapsed_ += seconds) / duration_;
  if (left < 0 || !node_) return Finish();
  auto& random = Engine::Random::Shared();
  node_->SetLocalPosition(rest_ + Engine::Vector3{left * random.Range(-strengthX_, strengthX_),
                                                  left * random.Range(-strengthY_, strengthY_), 0});
}

void CameraSharkCtrl::Finish() {
  if (node_) node_->SetLocalPosition(rest_);
  node_ = {};
  strongest_ = 0;
  late_.End();
}

}  // namespace Game::Runtime::System::Battle
