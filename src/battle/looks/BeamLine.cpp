/*
 * Draws beams, chains and thrown objects by updating the lines and scene objects of a shot in
 * OnLateUpdate. Each component looks up the shot on its own object and does nothing while there is
 * none or it isn't alive. OnEnable resets the timers and hides old pictures, so the object can be
 * enabled again for another shot. CollectLinePos makes the jagged points that BeamLine::Show hands
 * to its lines.
 */
#include "battle/looks/BeamLine.h"

#include "battle/core/PhysicsHelper.h"
#include "battle/looks/ShotLooks.h"
#include "battle/shots/Beams.h"
#include "battle/shots/Flights.h"

namespace Game::Runtime::System::Battle {

using Engine::Vector2;

void CollectLinePos(std::vector<Vector2>& points, Vector2 from, Vector2 to, float displacement, float detail,
                    float spread) {
  // The floor of 0.05 ends the recursion even when `detail` is 0. With 0.6 and 0.2, the pieces go
  // 0.6, 0.3, 0.15, so two rounds of halving add four points.
  if (displacement < std::max(detail, 0.05f)) return points.push_back(from);
  auto& random = Engine::Random::Shared();
  Vector2 middle =
      (from + to) / 2 + Vector2{random.Range(-spread, spread), random.Range(-spread, spread)} * displacement;
  CollectLinePos(points, from, middle, displacement / 2, detail, spread);
  CollectLinePos(points, middle, to, displacement / 2, detail, spread);
}

void BeamLine::OnEnable() {
  // Read only once, before Show overwrites the widths: a later reading would take a flickering
  // width as the base. A missing line gets 0, which keeps the indexes of `widths_` and `Lines`
  // equal.
  if (widths_.empty())
    for (auto& line : Lines) widths_.push_back(line ? line->widthStart : 0);
  time_ = 0;
  Show({}, 0);
}

void BeamLine::OnLateUpdate() {
  float seconds = Engine::GetClock().deltaTime;
  auto* shot = Object().Get<BattleGenerateObject>();
  auto* beam = shot && shot->IsAlive() ? shot->GetBattleComponent<BeamComp>() : nullptr;
  if (!beam || seconds <= 0) return;  // nothing changes while the battle is paused
  if (time_ > 0 && beam->IsStill()) return;
  // `time_` is 0 only until the first drawn frame, so this runs once each time the object is
  // enabled.
  if (time_ == 0) ArrangeLooks(*shot);
  time_ += seconds;
  Show(beam->Corners(), beam->Spread());
}

void BeamLine::Show(const std::vector<Vector2>& corners, float spread) {
  std::vector<Vector2> points;
  for (size_t i = 0; i + 1 < corners.size(); ++i) {
    if (spread > 0)
      CollectLinePos(points, corners[i], corners[i + 1], Displacement, Detail, spread);
    else
      points.push_back(corners[i]);
  }
  // Each piece leaves out its end, so the last corner is still due. With fewer than two corners
  // there are no points, and the lines become empty.
  if (!points.empty()) points.push_back(corners.back());
  // Rays vary between 0.85 and 1.1 of their width; lightning keeps its own.
  float flicker = spread > 0 ? 1 : 0.975f + 0.125f * std::sin(time_ * 75);
  for (size_t i = 0; i < Lines.size(); ++i) {
    if (!Lines[i]) continue;
    Lines[i]->points = points;
    Lines[i]->widthStart = Lines[i]->widthEnd = widths_[i] * flicker;
  }

  auto place = [&](const Engine::Ref<Engine::SceneObject>& mark, size_t corner, float angle) {
    if (!mark) return;
    mark->SetActive(corner < corners.size() && corners.size() > 1);
    if (!mark->IsActiveSelf()) return;
    mark->SetPosition(corners[corner]);
    mark->SetRotation(Engine::Quaternion::Euler({0, 0, angle}));
  };
  place(Start, 0, time_ * 200);
  // Corner 0 is the start, so target i stands at corner i + 1 and is turned along the piece that
  // arrives there.
  for (size_t i = 0; i < Hits.size(); ++i)
    place(Hits[i], i + 1, i + 1 < corners.size() ? PhysicsHelper::CalcAngleByTwoPos(corners[i], corners[i + 1]) : 0);
}

// --- Chains

void ChainLink::OnEnable() {
  hunted_ = {};
  hasHunted_ = false;
  left_ = 0;
  if (Line) Line->points.clear();
}

void ChainLink::OnLateUpdate() {
  auto* shot = Object().Get<BattleGenerateObject>();
  auto* flight = shot && shot->IsAlive() ? shot->GetBattleComponent<TrackMoveComp>() : nullptr;
  if (!flight || !Line) return;
  // Counted before the target is checked, so that the chain also vanishes when the shot has none
  // left.
  if (left_ > 0 && (left_ -= Engine::GetClock().deltaTime) <= 0) Line->points.clear();
  BattleRole* now = flight->Target();
  if (!now) return;
  Vector2 place = now->GetHitPos();
  // The first target gets no chain. Later ones are linked to the stored `place_`, so the previous
  // role needn't exist any more.
  if (now != hunted_.Get() && hasHunted_) {
    Line->points = {place_, place};
    left_ = 0.15f;
  }
  hunted_ = now;
  hasHunted_ = true;
  place_ = place;
}

// --- Bombs

void Thrown::OnEnable() {
  time_ = 0;
  if (Flying) Flying->SetActive(false);
  if (Burst) Burst->SetActive(false);
}

void Thrown::OnLateUpdate() {
  auto* shot = Object().Get<BattleGenerateObject>();
  if (!shot || !shot->IsAlive() || !Flying || !Burst || Burst->IsActiveSelf()) return;
  if (time_ == 0) {
    BattleSceneObject* caster = shot->SkillData().Caster.Get();
    from_ = caster ? caster->GetAttackPos() : shot->GetPos();
  }
  time_ += Engine::GetClock().deltaTime;
  // Without a flight time, it bursts in the first frame.
  float t = Seconds > 0 ? time_ / Seconds : 1;
  Flying->SetActive(t < 1);
  if (t >= 1) return Burst->SetActive(true);
  // The end point is read anew in each frame, so the flight follows a shot that moves.
  Flying->SetPosition(Vector2::Lerp(from_, shot->GetPos(), t));
  Flying->SetRotation(Engine::Quaternion::Euler({0, 0, -360 * t}));
  // The path itself is straight; the size suggests the height, from 1 up to 1.4 halfway and back
  // to 1.
  float size = 1 + 0.4f * std::sin(t * Engine::Pi);
  Flying->SetLocalScale({size, size, 1});
}

}  // namespace Game::Runtime::System::Battle
