/*
 * Implements small parts of battle templates and registers them with the engine. PlayOnce and
 * Tremor act by themselves, when their object is enabled or after a delay, while MarkLook and
 * StarSprites work when they are called. AddBattleComponents adds these, the physics and role
 * components, and other looks and shot parts to the templates.
 */
#include "battle/looks/SceneComponents.h"

#include "battle/looks/BattleAnimationBase.h"
#include "battle/looks/BattleEffects.h"
#include "battle/looks/BeamLine.h"
#include "battle/looks/CameraSharkCtrl.h"
#include "battle/roles/RoleComponents.h"
#include "battle/shots/BattleFollowObject.h"
#include "battle/shots/BattleSize.h"
#include "engine/core/Template.h"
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
  float before = std::exchange(time_, time_ + Engine::GetClock().deltaTime);
  // True only in the frame that crosses the delay: for 0.5, the step from 0.48 to 0.51 shakes, and
  // the next starts at 0.51.
  if (before < Delay && time_ >= Delay) ShakeCamera(Shake::Boss);
}

// A figure 2.4 wide has a ratio of 2: a mark around it gets at least 2, another about 1.41. The
// latter stops at 1.6, and a figure without a size gets 1.
float MarkLook::SizeFor(Engine::Vector2 figure) const {
  float ratio = std::max(figure.x, Around ? figure.y : 0) / 1.2f;
  // Grows less than the figure: a boss would be hidden by a mark that covers him as it covers small enemies.
  return ratio <= 0 ? 1 : Around ? ratio : std::min(std::sqrt(ratio), 1.6f);
}

void StarSprites::Show(int star) const {
  const auto& rows = Object().Children();
  // More stars than rows show the last row, but its sprites still depend on `star`: 7 on five rows
  // gives the fifth row with Star7. With 0, each row is hidden.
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
