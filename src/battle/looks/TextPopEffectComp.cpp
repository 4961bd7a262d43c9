/*
 * Animates one number. `DoEffect()` sets its text, picks a drift and joins the clock; each update
 * then evaluates the curves at the time passed. After `LastTime` it leaves the clock and hands
 * itself to `finish`, ready for another `DoEffect()`.
 */
#include "battle/looks/TextPopEffectComp.h"

#include "battle/core/Battle.h"
#include "game/core/text/Text.h"

namespace Game::Runtime::System::Battle {

float TweenEffect::At(float time) const {
  // With a delay of 0.2 and a duration of 0.4, time 0.3 gives 0.25. Without a duration, the value
  // jumps to its target when the delay is over.
  float t = Duration > 0 ? std::clamp((time - Delay) / Duration, 0.0f, 1.0f) : time >= Delay;
  return From + (Target - From) * Engine::Evaluate(AnimationCurve, t);
}

void TextPopEffectComp::DoEffect(PopupTextType type, std::string_view text, Finished finish) {
  type_ = type;
  time_ = 0;
  finish_ = std::move(finish);
  bool isSign = !Sign.empty() && (text.starts_with('D') || text.starts_with('P'));
  Text->text = isSign ? App::Runtime::Text(Sign) + std::string(text.substr(1)) : std::string(text);

  // Uses each direction once per round, and never the same one twice in a row.
  auto& random = Engine::Random::Shared();
  if (directions_.empty()) directions_ = {0, 1, 2, 3, 4, 5, 6, 7};
  size_t place = 0;
  // This ends, because the last direction was erased when it was used and can only be present in a
  // fresh list of eight.
  do place = static_cast<size_t>(random.Range(0, static_cast<int>(directions_.size())));
  while (directions_[place] == last_);
  last_ = directions_[place];
  directions_.erase(directions_.begin() + static_cast<std::ptrdiff_t>(place));
  constexpr Engine::Vector2 ways[] = {{-1, 0}, {1, 0}, {0, -1}, {0, 1}, {-1, -1}, {1, -1}, {-1, 1}, {1, 1}};
  drift_ = ways[last_] * Engine::Vector2{random.Range(0.4f, 0.6f), random.Range(0.3f, 0.5f)};

  // Sets the first picture now, so that nothing of the previous use remains visible until the next
  // update.
  Show();
  Battle::Current().Clock.Join(*this);
}

Engine::Vector2 TextPopEffectComp::Size() const {
  float letters = 0;  // a Chinese character is as wide as it is high
  // The first byte of a longer UTF-8 character counts 1, its other bytes 0, and an ASCII character
  // 0.6: "123" is 1.8 wide.
  for (char letter : Text->text) letters += (letter & 0xC0) == 0xC0 ? 1 : (letter & 0x80) ? 0 : 0.6f;
  return Engine::Vector2{letters, 1} * (Text->font / 100);
}

void TextPopEffectComp::Show() {
  // The drift is linear, unlike the curves. If the move takes no time, there is no drift.
  float way = MoveEffect.TotalTime() > 0 ? std::min(time_ / MoveEffect.TotalTime(), 1.0f) : 0;
  Object().SetLocalPosition(drift_ * way + Engine::Vector2{0, 0.5f + MoveEffect.At(time_)});
  float scale = ScaleEffect.At(time_);
  Object().SetLocalScale({scale, scale, 1});
  float alpha = ColorEffect.At(time_);
  Text->color.a = alpha;
  Text->outlineColor.a = alpha;
  for (Engine::SceneObject* glow : Object().Children())
    if (auto* sprite = glow->Get<Engine::SpriteRenderer>()) sprite->color.a = alpha * 0.6f;
}

void TextPopEffectComp::UpdateSelf(float seconds) {
  time_ += seconds;
  Show();
  if (time_ <= LastTime) return;
  // Taken out first, as `Over()` clears it. It is called last, since it may give this number back
  // to a pool.
  auto finish = std::exchange(finish_, nullptr);
  Over();
  if (finish) finish(*this);
}

void TextPopEffectComp::Over() {
  finish_ = nullptr;
  Battle::Current().Clock.Leave(*this);
}

}  // namespace Game::Runtime::System::Battle
