/*
 * Draws bars that show a share, and makes figures react to hits. Both role components listen to
 * HPChangeEvent: BattleHP redraws its bar from the current HP, while BattleChangeColor starts a
 * flash and wakes itself to play it. Templates are reused, so OnRecycle ends the subscriptions and
 * puts the figure back to normal.
 */
#include "battle/looks/BattleHP.h"

namespace Game::Runtime::System::Battle {

// --- A bar

void BarSprite::Find(const Engine::SceneObject& below, std::string_view name) {
  // Measured only once, as a reused bar may still be shortened and would pass for a full one.
  Engine::SceneObject* object = sprite_ ? nullptr : below.FindBelow(name);
  if (!object) return;
  sprite_ = object->Get<Engine::SpriteRenderer>();
  if (!sprite_) return;
  width_ = sprite_->DrawnSize().x;
  sprite_->size = sprite_->DrawnSize();
  // The left edge, which stays fixed. For a bar 2 wide at x = 0 it is -1; a share of 0.25 then
  // gives a width of 0.5 and a centre at -0.75.
  x_ = object->LocalPosition().x - width_ / 2;
}

void BarSprite::Set(float share) {
  if (!sprite_) return;
  sprite_->size.x = std::max(width_ * std::clamp(share, 0.0f, 1.0f), 0.001f);  // 0 would mean the sprite's own size
  auto place = sprite_->Object().LocalPosition();
  place.x = x_ + sprite_->size.x / 2;
  sprite_->Object().SetLocalPosition(place);
}

void BarSprite::Show(bool shown) {
  if (sprite_) sprite_->Object().SetActive(shown);
}

// --- Life

void BattleHP::Init(BattleRole& role, const Params&) {
  data_ = role.RefRoleData();
  if (!data_) return;
  bar_.Find(role.Object(), "HPBar");
  changes_ = data_->HPChangeEvent.Add([this](int64_t) {
    if (data_->CurHP() >= 0) OnHPChange();
  });
  OnHPChange();
}

void BattleHP::OnRecycle() {
  // Ended first, as the handler uses data_ without a test.
  changes_.End();
  data_ = nullptr;
}

void BattleHP::OnHPChange() { bar_.Set(data_->GetCurHPPer()); }

// --- Hits

void BattleChangeColor::Init(BattleRole& role, const Params&) {
  if (!role.RefRoleData()) return;
  if (!skeleton_)
    if (auto* figure = role.Object().FindBelow(SkeletonName())) skeleton_ = figure->Get<Engine::SkeletonRenderer>();
  changes_ = role.RefRoleData()->HPChangeEvent.Add([this](int64_t change) {
    // Healing causes no flash. A hit during a flash starts it afresh.
    if (change > 0) return;
    flash_.Hit();
    Wake();
  });
  OnEnd();
}

void BattleChangeColor::OnUpdate(float seconds) {
  // Sleeps one update after the flash has run out, so that the last Show has already restored
  // colour and scale.
  if (!flash_.IsOn()) return Sleep();
  flash_.Step(seconds);
  Show();
}

void BattleChangeColor::OnEnd() {
  flash_.End();
  Show();
}

void BattleChangeColor::OnRecycle() {
  changes_.End();
  OnEnd();
}

void BattleChangeColor::Show() {
  if (!skeleton_) return;
  skeleton_->flash = flash_.IsOn() ? Engine::Color{180 / 255.0f, 0, 0, 1} : Engine::Color::Clear;
  // Squeezes the figure once, and back.
  float squeeze = std::sin(flash_.Left() * Engine::Pi) * 0.1f;
  // Halfway through, at 0.15 s, the sine is 1 and the figure is 1.1 wide and 0.9 high. At the end
  // it is back to 1.
  skeleton_->Object().SetLocalScale({1 + squeeze, 1 - squeeze, 1});
}

}  // namespace Game::Runtime::System::Battle
