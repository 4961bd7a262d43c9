#pragma once
#include "engine/draw/SceneDrawables.h"
#include "engine/skeleton/Skeleton.h"
#include "framework/services/animation/SpriteAnimator.h"

namespace Game::Runtime::System::Battle {

/// The animation of an effect, on its template. It plays in game time, so it stops while the battle is paused.
class BattleAnimationBase : public Engine::Component {
 public:
  virtual void Init(int sortingOrder, bool isLoop, std::function<void()> complete);
  /// Plays from the start.
  virtual void Play() {}
  virtual void Complete();
  virtual float GetDuration() const { return 0; }
  /// Drops the callback.
  virtual void Dispose() { complete_ = nullptr; }

 protected:
  bool isLoop_ = false;
  int sortingOrder_ = 0;

 private:
  std::function<void()> complete_;
};

/// Shows one sprite after another, all of them within `TotalFrame` frames at `Speed` frames per second. Calls back at
/// the end of each round.
class FrameAnimationCtrl final : public BattleAnimationBase {
 public:
  Kestrel::Core::Components::Animation::SpriteList SpriteList;
  int Speed = 30, TotalFrame = 15;

  /// Keeps the sorting order of the first call.
  void Init(int sortingOrder, bool isLoop, std::function<void()> complete) override;
  void Play() override;
  void Stop() { playing_ = false; }
  void Dispose() override;
  float GetDuration() const override { return interval_ * static_cast<float>(SpriteList.size()); }
  int Index() const { return index_; }

  void OnUpdate() override;

 private:
  void SetIndex(int index);

  Engine::SpriteRenderer* renderer_ = nullptr;
  float interval_ = 0, time_ = 0;
  int index_ = 0;
  bool playing_ = false;
};
BOOST_DESCRIBE_STRUCT(FrameAnimationCtrl, (), (SpriteList, Speed, TotalFrame))

/// Plays an animation of a skeleton, by default the first one. Calls back only once, at its first end.
class SkeletonEffectCtrl final : public BattleAnimationBase {
 public:
  Engine::Ref<Engine::SkeletonRenderer> Animation;
  std::string Plays;

  void Init(int sortingOrder, bool isLoop, std::function<void()> complete) override;
  void Play() override;
  void Dispose() override;
  float GetDuration() const override;

 private:
  std::string Name() const;
  Engine::ScopedSubscription ends_;
};
BOOST_DESCRIBE_STRUCT(SkeletonEffectCtrl, (), (Animation, Plays))

}  // namespace Game::Runtime::System::Battle
