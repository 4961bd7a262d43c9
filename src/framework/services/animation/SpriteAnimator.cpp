/*
 * Holds two separate ways of playing sprites frame by frame. The first component steps through a
 * plain list at a fixed interval. The second keeps named clips in a FrameAnimator, whose Play and
 * Tick choose a frame and whose Show announces it through events; a component forwards these and
 * sets the sprite. Both advance at most one frame per update and carry the remaining time over.
 */
#include "framework/services/animation/SpriteAnimator.h"

#include "engine/base/Lists.h"

using Kestrel::Core::Components::Animation::SpriteList;

// Runs of spaces are skipped. A reference that fails to parse still takes up an entry and the rest
// is read, but the result is false.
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
  // Despite its name, the value is the seconds that each frame stays: 0.1 shows ten frames a
  // second.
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
  // Without looping, the return to frame 0 ends the playback and the last sprite stays visible.
  // The events below are still raised for that one round.
  playing_ = loop || current_ != 0;
  if (playing_) Object().GetOrAdd<Engine::SpriteRenderer>().sprite = frames[current_];
  if (current_ != 0) return;
  if (!std::exchange(wentRound_, true)) OnFirstTimeLooped();
  OnLooped();
}

}  // namespace Kestrel::Core::Components::Animation

namespace Game::SpriteAnimation {

// Play looks clips up by name and takes the first match, so a second clip of the same name could
// never be reached.
FrameAnimator::FrameAnimator(std::vector<Clip> clips) : clips_(std::move(clips)) {
  for (const Clip& clip : clips_)
    if (std::ranges::count(clips_, clip.name, &Clip::name) > 1)
      throw Engine::ArgumentError("There are two clips named " + clip.name);
}

void FrameAnimator::SetChildren(std::vector<FrameAnimator*> children) {
  if (Engine::Contains(children, this))
    throw Engine::InvalidOperationError(
        "The list of children cannot contain the parent animator. This would cause an infinite loop");
  children_ = std::move(children);
}

bool FrameAnimator::Play(std::string_view clipName, bool isLoop) {
  auto clip = std::ranges::find(clips_, clipName, &Clip::name);
  if (clip == clips_.end()) return false;
  Play(*clip, isLoop);
  return true;
}

void FrameAnimator::Play(const Clip& clip, bool isLoop) {
  // A clip equal to the current one in name, rate and frames changes nothing: frame, time and loop
  // flag stay as they are.
  if (std::tie(clip_.name, clip_.frameRate, clip_.frames) == std::tie(clip.name, clip.frameRate, clip.frames)) return;
  clip_ = clip;
  clip_.loop = isLoop;
  time_ = 0;
  playing_ = !clip_.frames.empty();
  if (playing_) Show(0);
}

void FrameAnimator::Show(size_t frame) {
  frame_ = frame;
  // A copy, because a handler of OnFrameChanged may start another clip and so replace the frames
  // while this one is still needed.
  Frame shown = clip_.frames[frame];
  OnFrameChanged(shown.index);
  if (!shown.triggerName.empty()) OnTrigger(shown.triggerName);
}

void FrameAnimator::Tick(float deltaTime) {
  if (!playing_ || clip_.frames.empty()) return;
  // Time is counted in frames: at a rate of 10, a tick of 0.05 seconds adds 0.5, so every second
  // tick moves on.
  time_ += clip_.frameRate * deltaTime;
  if (time_ < 1) return;
  time_ -= 1;
  if (frame_ + 1 < clip_.frames.size()) return Show(frame_ + 1);
  if (clip_.loop) return Show(0);
  // Cleared before the event, so that a handler can start the next clip without having it stopped
  // here.
  playing_ = false;
  OnClipComplete();
}

// Play shows its first frame at once, so the handlers have to be attached before any clip starts.
void AbstractSpriteAnimator::OnAwake() {
  animator_.OnClipComplete.Add([this] { OnClipComplete(); });
  animator_.OnFrameChanged.Add([this](int index) { HandleFrameChanged(index); });
  animator_.OnTrigger.Add([this](const std::string& name) { OnTrigger(name); });
}

void AbstractSpriteAnimator::OnStart() {
  if (!IsPlaying() && !clips.empty()) Play(clips[0], false);
}

bool AbstractSpriteAnimator::Play(std::string_view clipName, bool isLoop) {
  animator_.SetClips(clips);
  return animator_.Play(clipName, isLoop);
}

void SpriteAnimator::HandleFrameChanged(int index) {
  // An index without a sprite leaves the previous one on display.
  if (index >= 0 && static_cast<size_t>(index) < sprites.size()) Renderer().sprite = sprites[index];
}

}  // namespace Game::SpriteAnimation
