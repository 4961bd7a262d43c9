#include "battle/looks/SceneComponents.h"

#include "battle/looks/BattleAnimationBase.h"
#include "battle/looks/BattleEffects.h"
#include "battle/looks/BeamLine.h"
#include "battle/roles/RoleComponents.h"
#include "battle/shots/BattleFollowObject.h"
#include "battle/shots/BattleSize.h"
#include "engine/base/Random.h"
#include "engine/core/Template.h"
#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"

namespace Game::Runtime::System::Battle {

void PlayOnce::OnEnable() {
  auto* skeleton = Object().Get<Engine::SkeletonRenderer>();
  if (!skeleton) return;
  if (Animation.empty())
    skeleton->PlayAt(0);
  else
    skeleton->Play(Animation);
}

void Tremor::OnLateUpdate() {
  float passed = Engine::GetClock().deltaTime;
  if (passed <= 0) return;
  float left = 1 - ((time_ += passed) - Delay) / Seconds;
  if (left > 1) return;
  auto& random = Engine::Random::Shared();
  constexpr Engine::Vector2 strength{0.15f, 0.28f};  // the ground reaches this far beyond the display
  MoveCamera(Engine::Vector2{random.Range(-1.0f, 1.0f), random.Range(-1.0f, 1.0f)} * strength * std::max(left, 0.0f));
}

void Tremor::MoveCamera(Engine::Vector2 place) {
  if (!moved_ && place != Engine::Vector2())
    if (auto* camera = Engine::Camera::Main()) moved_ = camera->Object();
  if (moved_) moved_->SetLocalPosition(place);
}

float MarkLook::SizeFor(Engine::Vector2 figure) const {
  float ratio = std::max(figure.x, Around ? figure.y : 0) / 1.2f;
  // Grows less than the figure: a boss would be hidden by a mark that covers him as it covers small enemies.
  return ratio <= 0 ? 1 : Around ? ratio : std::min(std::sqrt(ratio), 1.6f);
}

void StarSprites::Show(int star) const {
  const auto& rows = Object().Children();
  int shown = std::min(star, static_cast<int>(rows.size()));
  for (int i = 0; i < std::ssize(rows); ++i) {
    Engine::SceneObject& row = *rows[i];
    row.SetActive(i + 1 == shown);
    if (i + 1 != shown) continue;
    for (auto* drawn : row.GetAllBelow<Engine::SpriteRenderer>(true)) drawn->sprite = GetSprite(star);
  }
}

void AddBattleComponents(Engine::Templates& templates) {
  Engine::AddPhysicsComponents(templates);
  auto& components = templates.components;
  AddRoleComponents(components);
  components.Add<PlayOnce>();
  components.Add<Tremor>();
  components.Add<MarkLook>();
  components.Add<Noise>();
  components.Add<StarSprites>();
  components.Add<FrameAnimationCtrl>();
  components.Add<SkeletonEffectCtrl>();
  components.Add<TextPopEffectComp>();
  components.Add<BeamLine>();
  components.Add<Thrown>();
  components.Add<ChainLink>();
  components.Add<BattleFollowObject>();
  components.Add<BattleSize>();
  components.Add<BattleMultiPhysicsSize>();
}

}  // namespace Game::Runtime::System::Battle
