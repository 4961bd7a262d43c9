#pragma once
#include <functional>
#include <memory>

#include "engine/core/Loop.h"
#include "engine/core/RectTransform.h"

namespace Engine {

enum class Ease {
  Linear,
  InSine,
  OutSine,
  InOutSine,
  InQuad,
  OutQuad,
  InOutQuad,
  InCubic,
  OutCubic,
  InOutCubic,
  InQuart,
  OutQuart,
  InOutQuart,
  InExpo,
  OutExpo,
  InOutExpo,
  InBack,
  OutBack,
  InOutBack,
  InElastic,
  OutElastic,
  InBounce,
  OutBounce
};
BOOST_DESCRIBE_ENUM(Ease, Linear, InSine, OutSine, InOutSine, InQuad, OutQuad, InOutQuad, InCubic, OutCubic, InOutCubic,
                    InQuart, OutQuart, InOutQuart, InExpo, OutExpo, InOutExpo, InBack, OutBack, InOutBack, InElastic,
                    OutElastic, InBounce, OutBounce)

/// Progress from 0 to 1; some eases leave that range on the way.
float Evaluate(Ease ease, float t);

/// An animated value. It starts by itself, in the next frame at the latest, and ends with its target's life. A new
/// tween does not stop older ones on the same target. Copies refer to the same tween.
class Tween {
 public:
  Tween& SetEase(Ease ease);  // OutQuad unless told otherwise
  Tween& SetDelay(float seconds);
  Tween& SetTime(TimeMode mode);  // game time unless told otherwise
  /// There and back again, until it is stopped.
  Tween& Swing();
  Tween& OnDone(std::function<void()> done);

  /// Stops where it is, or at its end with `complete`, which also calls the `OnDone` handlers.
  void Stop(bool complete = false);
  bool IsPlaying() const;

  struct Node;
  explicit Tween(std::shared_ptr<Node> node) : node_(std::move(node)) {}
  Tween() = default;

 private:
  friend class Sequence;
  std::shared_ptr<Node> node_;
};

/// Tweens, pauses and calls one after another or together, driven as one tween. Steps of 0 seconds are fine.
class Sequence : public Tween {
 public:
  explicit Sequence(Tracked* target);
  Sequence& Append(const Tween& tween);
  /// Starts together with the step appended last.
  Sequence& Join(const Tween& tween);
  Sequence& AppendInterval(float seconds);
  Sequence& AppendCallback(std::function<void()> call);
};

/// Calls `set` with the eased progress from 0 to 1, and `begin` once before that, in the frame in which the tween
/// starts.
Tween TweenProgress(Tracked* target, float seconds, std::function<void(float)> set, std::function<void()> begin = {});

/// Moves a value to `to`, which it may overshoot, from what `get` returns when the tween starts.
template <class T>
Tween TweenValue(Tracked* target, std::function<T()> get, std::function<void(T)> set, T to, float seconds) {
  auto from = std::make_shared<T>();
  return TweenProgress(
      target, seconds, [set, to, from](float t) { set(static_cast<T>(*from + (to - *from) * t)); },
      [get, from] { *from = get(); });
}

Tween TweenLocalPosition(SceneObject& object, Vector3 to, float seconds);
Tween TweenScale(SceneObject& object, Vector3 to, float seconds);
/// Turns about z.
Tween TweenRotation(SceneObject& object, float degrees, float seconds);
Tween TweenAnchoredPosition(RectTransform& rect, Vector2 to, float seconds);

/// Stops every tween made for this target, except those in a sequence.
void StopTweens(const Tracked* target);

}  // namespace Engine
