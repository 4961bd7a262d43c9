#include "framework/services/animation/SpriteAnimator.h"

using Kestrel::Core::Components::Animation::SpriteList;

bool Engine::Attribute<SpriteList>::Parse(std::string_view text, SpriteList& value) {
  value.clear();
  bool good = true;
  while (!text.empty()) {
    size_t end = std::min(text.find(' '), text.size());
    if (end > 0) good &= Attribute<SpriteRef>::Parse(text.substr(0, end), value.emplace_back());
    text.remove_prefix(std::min(end + 1, text.size()));
  }
  return good;
}

namespace Kestrel::Core::Components::Animation {

void SpriteAnimator::PlayAnimation(SpriteList frameArray, float frameRate, bool looped) {
  frames = std::move(frameArray);
  interval = frameRate;
  loop = looped;
  current_ = 0;
  timer_ = 0;
  wentRound_ = false;
  playing_ = !frames.empty();
  if (playing_) Object().GetOrAdd<Engine::SpriteRenderer>().sprite = frames[0];
}

void SpriteAnimator::OnUpdate() {
  if (!playing_ || frames.empty()) return;
  timer_ += Engine::GetClock().deltaTime;
  if (timer_ < interval) return;
  timer_ -= interval;  // one frame at a time; the rest is made up for later
  current_ = (current_ + 1) % frames.size();
  playing_ = loop || current_ != 0;
  if (playing_) Object().GetOrAdd<Engine::SpriteRenderer>().sprite = frames[current_];
  if (current_ != 0) return;
  if (!std::exchange(wentRound_, true)) OnFirstTimeLooped();
  OnLooped();
}

}  // namespace Kestrel::Core::Components::Animation

namespace Game::SpriteAnimation {

void SpriteAnimator::OnStart() {
  if (!playing_ && !clips.empty()) Play(clips[0].name, false);
}

bool SpriteAnimator::Play(std::string_view clipName, bool isLoop) {
  auto clip = std::ranges::find(clips, clipName, &Clip::name);
  if (clip == clips.end()) return false;
  if (clip_.name == clipName && !clip_.frames.empty()) return true;
  clip_ = *clip;
  loop_ = isLoop;
  time_ = 0;
  playing_ = !clip_.frames.empty();
  if (playing_) Show(0);
  return true;
}

void SpriteAnimator::Show(size_t frame) {
  frame_ = frame;
  Frame shown = clip_.frames[frame];
  if (shown.index >= 0 && static_cast<size_t>(shown.index) < sprites.size())
    Object().GetOrAdd<Engine::SpriteRenderer>().sprite = sprites[static_cast<size_t>(shown.index)];
  if (!shown.triggerName.empty()) OnTrigger(shown.triggerName);
}

void SpriteAnimator::OnUpdate() {
  if (!playing_ || clip_.frames.empty()) return;
  time_ += clip_.frameRate * Engine::GetClock().deltaTime;
  if (time_ < 1) return;
  time_ -= 1;
  if (frame_ + 1 < clip_.frames.size()) return Show(frame_ + 1);
  if (loop_) return Show(0);
  playing_ = false;
  OnClipComplete();
}

}  // namespace Game::SpriteAnimation
