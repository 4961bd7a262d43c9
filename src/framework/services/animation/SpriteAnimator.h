#pragma once
#include "engine/draw/SceneDrawables.h"

namespace Kestrel::Core::Components::Animation {

/// Written "Atlas/One Atlas/Two" in templates.
struct SpriteList : std::vector<Engine::SpriteRef> {
  using vector::vector;
};

/// Shows one sprite after another on the sprite renderer beside it.
class SpriteAnimator : public Engine::Component {
 public:
  SpriteList frames;
  float interval = 0.1f;  // seconds of game time for each frame
  bool loop = true;
  Engine::Event<> OnFirstTimeLooped, OnLooped;  // gone round, or at the end

  /// From the first frame. An empty list stays idle.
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

/// Which sprite of the animator is shown; a frame with a trigger name tells that it has come.
struct Frame {
  int index = 0;
  std::string triggerName;
};
struct Clip {
  std::string name;
  float frameRate = 8;  // frames a second
  std::vector<Frame> frames;
};
BOOST_DESCRIBE_STRUCT(Frame, (), (index, triggerName))
BOOST_DESCRIBE_STRUCT(Clip, (), (name, frameRate, frames))

/// Plays named clips, made of the sprites of one list, on the sprite renderer beside it. The first clip starts by
/// itself.
class SpriteAnimator : public Engine::Component {
 public:
  Kestrel::Core::Components::Animation::SpriteList sprites;
  std::vector<Clip> clips;
  Engine::Event<> OnClipComplete;  // at the end of one that does not loop
  Engine::Event<const std::string&> OnTrigger;

  /// False when there is no such clip. One that is the current clip already is left alone.
  bool Play(std::string_view clipName, bool isLoop);
  void Pause() { playing_ = false; }
  void Resume() { playing_ = true; }
  bool IsPlaying() const { return playing_; }
  const std::string& CurrentClip() const { return clip_.name; }

  void OnStart() override;
  void OnUpdate() override;

 private:
  void Show(size_t frame);
  Clip clip_;
  size_t frame_ = 0;
  float time_ = 0;  // in frames
  bool playing_ = false, loop_ = false;
};
BOOST_DESCRIBE_STRUCT(SpriteAnimator, (), (sprites, clips))

}  // namespace Game::SpriteAnimation
