#pragma once
#include "engine/draw/SceneDrawables.h"
#include "engine/skeleton/Skeleton.h"

namespace Game::Runtime::System::Battle {

/// An effect's picture that moves, on its template. It plays in game time: a paused battle holds it.
class BattleAnimationBase : public Engine::Component {
 public:
  virtual void Init(int sortingOrder, bool isLoop, std::function<void()> complete);
  /// From its start.
  virtual void Play() {}
  virtual void Complete();
  virtual float GetDuration() const { return 0; }
  /// Tells nobody any more.
  virtual void Dispose() { complete_ = nullptr; }

 protected:
  bool isLoop_ = false;
  int sortingOrder_ = 0;

 private:
  std::function<void()> complete_;
};

/// Shows one sprite after the other, all of them within `TotalFrame` frames at `Speed` a second. Tells of the end of
/// each round.
class FrameAnimationCtrl final : public BattleAnimationBase {
 public:
  std::string SpriteList;  // "Atlas/First Atlas/Second"
  int Speed = 30, TotalFrame = 15;

  /// The order of its first use stays.
  void Init(int sortingOrder, bool isLoop, std::function<void()> complete) override;
  void Play() override;
  void Stop() { playing_ = false; }
  void Dispose() override;
  float GetDuration() const override { return interval_ * static_cast<float>(sprites_.size()); }
  int Index() const { return index_; }

  void OnUpdate() override;

 private:
  void SetIndex(int index);

  std::vector<Engine::SpriteRef> sprites_;
  Engine::SpriteRenderer* renderer_ = nullptr;
  float interval_ = 0, time_ = 0;
  int index_ = 0;
  bool playing_ = false;
};
BOOST_DESCRIBE_STRUCT(FrameAnimationCtrl, (), (SpriteList, Speed, TotalFrame))

/// Plays an animation of a skeleton, the first one unless told otherwise. Tells of its first end only.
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
