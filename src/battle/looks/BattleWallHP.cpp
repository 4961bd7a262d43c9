/*
 * Shows the state of the wall and its reactions to damage: health, resisted hits, damage pictures,
 * a red flash, a jump and the final collapse. Most of these are components that subscribe in Init
 * to changes in the role's data and redraw when one arrives. WallFall stands apart: Begin records
 * where each falling object rests, Show computes a pose from the progress of the tween, and End
 * uses the same function to put everything back.
 */
#include "battle/looks/BattleWallHP.h"

#include "battle/core/Battle.h"
#include "battle/looks/CameraSharkCtrl.h"
#include "framework/services/resources/ResManager.h"
#include "game/core/text/Text.h"

namespace Game::Runtime::System::Battle {

/// The wall's picture on its template.
static Engine::SpriteRenderer* PictureOf(const BattleRole& wall) {
  auto* art = wall.Object().Find("Art");
  return art ? art->Get<Engine::SpriteRenderer>() : nullptr;
}

const char* const WallFall::Dust = "BattlePuff";

// --- Health

void BattleWallHP::Init(BattleRole& role, const Params& params) {
  if (!text_)
    if (auto* value = role.Object().FindBelow("HPValue")) text_ = value->Get<Engine::TextRenderer>();
  BattleHP::Init(role, params);
}

void BattleWallHP::OnHPChange() {
  BattleHP::OnHPChange();
  // A last hit can leave less than 0 HP; -20 is shown as 0.
  if (text_) text_->text = std::to_string(std::max<int64_t>(data_->CurHP(), 0));
}

void BattleWallHP::Show(bool shown) {
  bar_.Show(shown);
  if (text_) text_->Object().SetActive(shown);
}

void BattleWallHP::OnEnd() {
  // The bar isn't updated when the last hit leaves less than 0 HP.
  if (data_ && data_->CurHP() < 0) OnHPChange();
}

// --- Resisted hits

void BattleWallDefense::Init(BattleRole& role, const Params&) {
  data_ = std::dynamic_pointer_cast<WallData>(role.RefRoleData());
  bar_.Find(role.Object(), "DefenseBar");
  if (!text_)
    if (auto* value = role.Object().FindBelow("DefenseValue")) text_ = value->Get<Engine::TextRenderer>();
  if (!hint_)
    if (auto* hint = role.Object().FindBelow("DefenseHint")) hint_ = hint->Get<Engine::TextRenderer>();
  if (!data_) return;
  changes_ = data_->DefenseChangeEvent.Add([this, &role](int) { Show(role); });
  // The event only reports changes, so the starting state is drawn here.
  Show(role);
}

// With 3 of 5 hits left, the HP bar is hidden, this bar stands at 0.6 and the text says 3/5. At 0
// left, the HP bar takes over. The maximum is raised to at least 1, so that 0 of 0 doesn't divide
// by zero.
void BattleWallDefense::Show(const BattleRole& role) {
  int left = data_->DefenseTimes(), all = data_->MaxDefenseTimes();
  if (auto* health = role.GetBattleComponent<BattleWallHP>()) health->Show(left < 1);
  bar_.Show(left > 0);
  bar_.Set(static_cast<float>(left) / static_cast<float>(std::max(all, 1)));
  if (hint_) {
    hint_->Object().SetActive(left > 0);
    hint_->text = App::Runtime::Text("抵抗前{0}次攻击", all);
  }
  if (!text_) return;
  text_->Object().SetActive(left > 0);
  text_->text = fmt::format("{}/{}", left, all);
}

// --- Picture

void BattleWallStatus::Init(BattleRole& role, const Params&) {
  picture_ = PictureOf(role);
  auto provider = Battle::Current().Entry.WallDataProvider;
  sprites_ = provider ? provider->GetWallSpriteList() : std::vector<std::string>();
  // Forgets the last request, so that the first picture is loaded even if it has the same name.
  shown_.clear();
  auto* data = role.RefRoleData().get();
  if (!data) return;
  changes_ = data->HPChangeEvent.Add([this, data](int64_t) {
    if (data->CurHP() >= 0) SetStausSprite(data->GetCurHPPer());
  });
  SetStausSprite(data->GetCurHPPer());
}

void BattleWallStatus::SetStausSprite(float share) {
  // The limits belong to the worse state: a share of 0.71 gives 0, exactly 0.7 gives 1, and
  // exactly 0.3 gives 2. If the list has no picture for a state, the current one stays.
  size_t state = share > 0.7f ? 0 : share > 0.3f ? 1 : 2;
  if (state >= sprites_.size() || sprites_[state] == shown_) return;
  // Set before the load, so further hits in the same state don't request it again.
  shown_ = sprites_[state];
  Kestrel::Core::Manager::ResManager::LoadAssetAsync<Engine::Sprite>(
      shown_, [picture = picture_, name = shown_, this, same = SameBattle()](auto sprite) {
        // Another picture may have been requested meanwhile, or another battle started.
        if (sprite && picture && same && name == shown_) picture->sprite = sprite;
      });
}

// --- Hits

void SpriteChangeColor::Init(BattleRole& role, const Params&) {
  picture_ = PictureOf(role);
  // Clears a flash left from earlier use and makes the picture white.
  OnEnd();
  if (!role.RefRoleData()) return;
  changes_ = role.RefRoleData()->HPChangeEvent.Add([this](int64_t change) {
    // Only gains of HP are left out; a change of 0 flashes too.
    if (change >= 1) return;
    flash_.Hit();
    Show();
  });
}

void SpriteChangeColor::OnUpdate(float seconds) {
  if (!flash_.IsOn()) return;
  flash_.Step(seconds);
  // Also runs in the step that ends the flash, which is what brings white back.
  Show();
}

void SpriteChangeColor::OnEnd() {
  flash_.End();
  Show();
}

void SpriteChangeColor::Show() {
  if (picture_) picture_->color = flash_.IsOn() ? BattleCfg::s_HitColor : Engine::Color::White;
}

// --- Its end

void WallFall::Begin(const Battle& battle) {
  constexpr float seconds = 1.35f;
  // Puts back the parts of an earlier fall before their places are read below.
  End();
  for (const auto& [id, handle] : battle.Roles) {
    const BattleRole* role = handle.Get();
    if (!role || role->IsEnemy()) continue;
    auto* picture = role == battle.Wall.Get() ? PictureOf(*role) : nullptr;
    Engine::SceneObject& object = picture ? picture->Object() : role->Object();
    // From the middle outwards, each card falls in its own way.
    float side = object.Position().x;
    // The wall's picture rests at the origin, around which WallHitTween moves it, so zero is
    // stored instead of a place in mid-jump. For a card at x = 2 with an even id, the turn is -18
    // - 12 = -30 degrees and the delay 0.15 + 0.06 = 0.21.
    parts_.push_back({object, picture ? Engine::Vector3() : object.LocalPosition(),
                      picture ? -4 : -9 * side + (id % 2 ? 12.0f : -12.0f),
                      picture ? 0.15f : 0.15f + 0.03f * std::abs(side)});
  }
  battle.Effects->PlaySFX("WallFalls");
  fall_ = Engine::TweenProgress(&battle.Wall->Object(), seconds, [this](float t) { Show(t); })
              .SetEase(Engine::Ease::Linear)
              .SetTime(Engine::TimeMode::Real);
  auto raiseDust = [&battle] {
    for (float x : {-4.4f, -2.2f, 0.0f, 2.2f, 4.4f})
      battle.Effects->PlayHitEff(Dust, {x, BattleCfg::s_fWallYPos - 1.5f}, false, nullptr, false, {4, 3});
  };
  // The callback refers to the battle, so End has to cancel this timer if the battle goes first.
  dust_ = Engine::StartTimer(0.5f, raiseDust, {.mode = Engine::TimeMode::Real});
}

void WallFall::Show(float t) const {
  constexpr float depth = 4.6f;
  for (const Part& part : parts_) {
    if (!part.object) continue;
    // Every part lands at t = 0.9, whatever its delay, so later ones fall faster. For the wall,
    // with a delay of 0.15, t = 0.525 gives 0.5: squared, that is a quarter of the depth, or 1.15,
    // and half of its turn. At t = 0 the result is clamped to 0, the resting pose.
    float own = std::clamp((t - part.delay) / (1 - part.delay - 0.1f), 0.0f, 1.0f);
    part.object->SetLocalPosition(part.place - Engine::Vector3{0, depth * own * own, 0});
    part.object->SetLocalEulerAngles({0, 0, part.turn * own});
  }
}

void WallFall::End() {
  fall_.Stop();
  dust_.Cancel();
  // The tween is stopped first, so that it can't move the parts again, and the list is cleared
  // last, because Show needs it.
  Show(0);
  parts_.clear();
}

void WallHitTween::Init(BattleRole& role, const Params&) {
  auto* picture = PictureOf(role);
  if (!picture || !role.RefRoleData()) return;
  picture_ = &picture->Object();
  changes_ = role.RefRoleData()->HPChangeEvent.Add([this, data = role.RefRoleData().get()](int64_t change) {
    constexpr float heavy = 0.03f;  // of its health
    // With 1000 HP at most, a loss of 30 shakes the camera and a loss of 29 doesn't.
    if (static_cast<float>(-change) >= heavy * static_cast<float>(data->MaxHP())) {
      ShakeCamera(Shake::WallHurt);
      Battle::Current().Effects->PlaySFX("WallHit");
    }
    // Quick hits don't restart a running jump, which would hold the wall near its starting point.
    if (change >= 1 || jump_.IsPlaying()) return;
    jump_ = Engine::TweenProgress(picture_, 0.2f, [this](float t) {
      // One fading wave: about 0.045 up at t = 0.25, 0.015 down at t = 0.75, and back at the
      // origin at the end.
      picture_->SetLocalPosition({0, 0.06f * std::sin(t * 2 * Engine::Pi) * (1 - t), 0});
    });
  });
}

void WallHitTween::OnRecycle() {
  // The callback holds a plain pointer to the role's data, so it must not outlast this use of the
  // role.
  changes_.End();
  jump_.Stop(true);
}

}  // namespace Game::Runtime::System::Battle
