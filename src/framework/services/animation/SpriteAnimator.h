#pragma once
#include "engine/draw/SceneDrawables.h"

namespace Kestrel::Core::Components::Animation {

/// Written "Atlas/One Atlas/Two" in templates.
struct SpriteList : std::vector<Engine::SpriteRef> {
  using vector::vector;
};

/// Shows one sprite after another on the sprite renderer of its object.
class SpriteAnimator : public Engine::Component {
 public:
  SpriteList frames;
  float interval = 0.1f;  // seconds of game time for each frame
  bool loop = true;
  Engine::Event<> OnFirstTimeLooped, OnLooped;  // at the end of the first round, and of every round

  /// Starts with the first frame. An empty list plays nothing.
  void PlayAnimation(SpriteList frameArray, float frameRate, bool looped = true);
  void StopPlaying() { playing_ = false; }
  bool IsPlaying() const { return playing_; }

  void OnAwake() override { PlayAnimation(frames, interval, loop); }
  void OnUpdate() override;

 private:
  size_t current_ = 0;
  float timer_ = 0;
  bool playing_ = false, wentRound_ = false;
};
BOOST_DESCRIBE_STRUCT(SpriteAnimator, (), (frames, interval, loop))

}  // namespace Kestrel::Core::Components::Animation

template <>
struct Engine::Attribute<Kestrel::Core::Components::Animation::SpriteList> {
  static bool Parse(std::string_view text, Kestrel::Core::Components::Animation::SpriteList& value);
};

namespace Game::SpriteAnimation {

/// Which sprite of the animator is shown. A frame with a trigger name raises `OnTrigger` when it comes.
struct Frame {
  int index = 0;
  std::string triggerName;
  bool operator==(const Frame&) const = default;
};
struct Clip {
  std::string name;
  float frameRate = 8;  // frames a second
  std::vector<Frame> frames;
  bool loop = false;  // set by whoever plays it
};
BOOST_DESCRIBE_STRUCT(Frame, (), (index, triggerName))
BOOST_DESCRIBE_STRUCT(Clip, (), (name, frameRate, frames, loop))

/// Steps through the frames of named clips; showing them is up to its owner.
class FrameAnimator {
 public:
  Engine::Event<> OnClipComplete;     // at the end of one that does not loop
  Engine::Event<int> OnFrameChanged;  // the sprite to show
  Engine::Event<const std::string&> OnTrigger;

  /// Throws `ArgumentError` when two clips have one name.
  explicit FrameAnimator(std::vector<Clip> clips = {});
  void SetClips(std::vector<Clip> clips) { clips_ = std::move(clips); }
  /// Sets animators that belong to this one, which does not play them. Throws when it is among them itself.
  void SetChildren(std::vector<FrameAnimator*> children);

  /// Does nothing if it is already the current clip.
  void Play(const Clip& clip, bool isLoop);
  /// False when there is no clip of that name.
  bool Play(std::string_view clipName, bool isLoop);
  void Pause() { playing_ = false; }
  void Resume() { playing_ = true; }
  bool IsPlaying() const { return playing_; }
  const Clip& CurrentClip() const { return clip_; }
  void Tick(float deltaTime);

 private:
  void Show(size_t frame);
  std::vector<Clip> clips_;
  std::vector<FrameAnimator*> children_;
  Clip clip_;
  size_t frame_ = 0;
  float time_ = 0;  // in frames
  bool playing_ = false;
};

/// Plays named clips, made of the sprites of one list. The first clip starts by itself. Derived classes show the
/// sprites.
class AbstractSpriteAnimator : public Engine::Component {
 public:
  Kestrel::Core::Components::Animation::SpriteList sprites;
  std::vector<Clip> clips;
  bool allowFlipping = true;
  Engine::Event<> OnClipComplete;
  Engine::Event<const std::string&> OnTrigger;

  bool Play(std::string_view clipName, bool isLoop);
  void Play(const Clip& clip, bool isLoop) { animator_.Play(clip, isLoop); }
  void Pause() { animator_.Pause(); }
  void Resume() { animator_.Resume(); }
  bool IsPlaying() const { return animator_.IsPlaying(); }
  const Clip& CurrentClip() const { return animator_.CurrentClip(); }
  void SetSprites(Kestrel::Core::Components::Animation::SpriteList newSprites) { sprites = std::move(newSprites); }
  void SetClips(std::vector<Clip> newClips) { clips = std::move(newClips); }

  virtual bool Flip() const = 0;
  /// Does nothing where flipping is not allowed.
  virtual void SetFlip(bool flip) = 0;

  void OnAwake() override;
  void OnStart() override;
  void OnUpdate() override { animator_.Tick(Engine::GetClock().deltaTime); }

 protected:
  virtual void HandleFrameChanged(int index) = 0;

 private:
  FrameAnimator animator_;
};

/// Shows them on the sprite renderer of its object.
class SpriteAnimator : public AbstractSpriteAnimator {
 public:
  bool Flip() const override { return Renderer().flipX; }
  void SetFlip(bool flip) override {
    if (allowFlipping) Renderer().flipX = flip;
  }
  bool Visible() const { return Object().IsActiveSelf(); }
  void SetVisible(bool visible) { Object().SetActive(visible); }
  int SortingOrder() const { return Renderer().sortingOrder; }
  void SetSortingOrder(int order) { Renderer().sortingOrder = order; }

 private:
  Engine::SpriteRenderer& Renderer() const { return Object().GetOrAdd<Engine::SpriteRenderer>(); }
  void HandleFrameChanged(int index) override;
};
BOOST_DESCRIBE_STRUCT(SpriteAnimator, (), (sprites, clips, allowFlipping))

}  // namespace Game::SpriteAnimation
