/*
 * Runs values along easing curves over time. Each tween is a node, which `Make` puts into the
 * `Tweens` service of the current loop. Once a frame `Step` adds the frame's time to the node and
 * calls `MoveTo`, which passes the eased progress to `set`. A sequence is a node too, but its
 * `MoveTo` hands its own time on to its steps, whose nodes `Tweens` then leaves alone. `Tween` and
 * `Sequence` objects are handles that write to the shared node. Stopping just marks a node as
 * ended, and the next `Step` drops it.
 */
#include "engine/core/Tween.h"

#include "engine/base/Log.h"
#include "engine/core/LifeRef.h"

namespace Engine {

float Evaluate(Ease ease, float t) {
  // Runs the curve at double speed for the first half and its mirror image for the second. InQuad
  // at 0.75 gives 1 - 0.5 * 0.5 / 2 = 0.875.
  auto inOut = [&](Ease in) { return t < 0.5f ? Evaluate(in, 2 * t) / 2 : 1 - Evaluate(in, 2 - 2 * t) / 2; };
  auto out = [&](Ease in) { return 1 - Evaluate(in, 1 - t); };
  constexpr float Back = 1.70158f;
  switch (ease) {
    case Ease::Linear:
      return t;
    case Ease::InSine:
      // The cosine of a float Pi / 2 is not exactly 0, so the end is given outright.
      return t >= 1 ? 1 : 1 - std::cos(t * Pi / 2);
    case Ease::OutSine:
      return out(Ease::InSine);
    case Ease::InOutSine:
      return (1 - std::cos(t * Pi)) / 2;
    case Ease::InQuad:
      return t * t;
    case Ease::OutQuad:
      return out(Ease::InQuad);
    case Ease::InOutQuad:
      return inOut(Ease::InQuad);
    case Ease::InCubic:
      return t * t * t;
    case Ease::OutCubic:
      return out(Ease::InCubic);
    case Ease::InOutCubic:
      return inOut(Ease::InCubic);
    case Ease::InQuart:
      return t * t * t * t;
    case Ease::OutQuart:
      return out(Ease::InQuart);
    case Ease::InOutQuart:
      return inOut(Ease::InQuart);
    case Ease::InExpo:
      // The power is still about 0.001 at 0, which would show as a small jump at the start.
      return t <= 0 ? 0 : t >= 1 ? 1 : std::pow(2.0f, 10 * t - 10);
    case Ease::OutExpo:
      return out(Ease::InExpo);
    case Ease::InOutExpo:
      return inOut(Ease::InExpo);
    case Ease::InBack:
      // Negative up to t = 0.63 or so: at 0.5 it is about -0.088, so the value first backs away
      // from its goal.
      return t * t * ((Back + 1) * t - Back);
    case Ease::OutBack:
      return out(Ease::InBack);
    case Ease::InOutBack:
      return inOut(Ease::InBack);
    case Ease::InElastic:
      return t <= 0 ? 0 : t >= 1 ? 1 : -std::pow(2.0f, 10 * t - 10) * std::sin((t * 10 - 10.75f) * 2 * Pi / 3);
    case Ease::OutElastic:
      return out(Ease::InElastic);
    case Ease::InBounce:
      // Mirroring twice gives the curve itself, so here the out form is the one written down.
      return out(Ease::OutBounce);
    case Ease::OutBounce: {
      // Four parabolas that meet at 1. The later ones dip to 0.75, 0.9375 and 0.984375.
      constexpr float n = 7.5625f, d = 2.75f;
      if (t < 1 / d) return n * t * t;
      if (t < 2 / d) return n * (t - 1.5f / d) * (t - 1.5f / d) + 0.75f;
      if (t < 2.5f / d) return n * (t - 2.25f / d) * (t - 2.25f / d) + 0.9375f;
      return n * (t - 2.625f / d) * (t - 2.625f / d) + 0.984375f;
    }
  }
  return t;
}

/// A tween sets a value; a sequence drives other nodes and calls along its own time.
struct Tween::Node {
  LifeRef<Tracked> target;
  float duration = 0, delay = 0;
  Ease ease = Ease::OutQuad;
  TimeMode mode = TimeMode::Game;
  // `Tweens` drops a node once `ended` or `inSequence` is set; from then on a sequence keeps its
  // tweens alive through `Step::tween`.
  bool swings = false, ended = false, inSequence = false;
  double time = 0;
  std::function<void(float)> set;
  std::function<void()> begin;
  std::vector<std::function<void()>> done;

  // Holds either a tween or a call. `start` counts from the end of the sequence's own delay, and a
  // step that is `past` is not visited again.
  struct Step {
    float start;
    std::shared_ptr<Node> tween;
    std::function<void()> call;
    bool past = false;
  };
  std::vector<Step> steps;
  bool isSequence = false;

  float Total() const { return delay + duration; }

  /// Sets everything to its state after `at` seconds; true when that is the end.
  bool MoveTo(double at) {
    // Negative during the delay, when neither `begin` nor `set` is called.
    double inside = at - delay;
    if (inside < 0) return false;
    bool last = !swings && inside >= static_cast<double>(duration) - 1e-6;
    // Counts the finished passes of a swing; odd ones run backwards. With a duration of 2, 3.5
    // seconds are round 1 and local 1.5, so t is 0.75 and turns into 0.25.
    double round = swings && duration > 0 ? std::floor(inside / duration) : 0;
    float local = static_cast<float>(last ? duration : inside - round * duration);
    if (isSequence) {
      MoveSteps(local, last);
    } else {
      float t = duration > 0 ? local / duration : 1;
      if (static_cast<int64_t>(round) % 2) t = 1 - t;
      // Called after the delay and right before the first `set`, since `TweenValue` reads its
      // starting value here.
      if (!std::exchange(begun_, true) && begin) begin();
      set(Evaluate(ease, t));
    }
    return last;
  }
  // Visits steps in the order in which they were added. One long frame can pass several of them,
  // and `toEnd` makes sure that rounding leaves none short of its end.
  void MoveSteps(float at, bool toEnd) {
    for (size_t i = 0; i < steps.size(); ++i) {
      Step& step = steps[i];
      if (step.past || at < step.start - 1e-6f) continue;
      if (step.tween && step.tween->HasLostTarget()) {
        // The sequence goes on without this tween, whose `done` handlers are not called.
        step.past = true;
        step.tween->ended = true;
      } else if (step.tween) {
        step.past = step.tween->MoveTo(toEnd ? 1e9 : at - step.start);
        if (step.past) step.tween->Finish();
      } else {
        // Marked before the call, so that a call that completes its own sequence does not start
        // itself again. The copy stays valid if the call adds steps and the vector moves.
        step.past = true;
        auto call = step.call;
        call();
      }
    }
  }
  void Finish() {
    // Set before the handlers run, so they already see the tween as ended and a second `Finish`
    // does nothing.
    if (std::exchange(ended, true)) return;
    // A handler may add another to the same tween, hence the copy. Each has its own catch, so one
    // that throws does not keep the rest from running.
    for (auto& call : std::vector(done)) {
      try {
        call();
      } catch (...) {
        Log::CurrentException("tween");
      }
    }
  }
  // A target that was never set does not count as lost.
  bool HasLostTarget() const { return target.IsSet() && !target; }

 private:
  bool begun_ = false;
};

namespace {

class Tweens {
 public:
  Tweens() {
    Loop::Current().tweens.Add([this] { Step(); });
  }
  std::vector<std::shared_ptr<Tween::Node>> nodes;

 private:
  void Step() {
    const Clock& clock = GetClock();
    // Callbacks may create tweens, which grows `nodes`: the count is taken before, so new ones
    // wait for the next frame, and `node` is a copy that survives the move.
    for (size_t i = 0, count = nodes.size(); i < count; ++i) {
      auto node = nodes[i];
      if (node->HasLostTarget()) node->ended = true;
      if (node->ended || node->inSequence) continue;
      node->time += node->mode == TimeMode::Game ? clock.deltaTime : clock.unscaledDeltaTime;
      try {
        if (node->MoveTo(node->time)) node->Finish();
      } catch (...) {
        Log::CurrentException("tween");
        // Ended without `Finish`, or it would throw again in each frame.
        node->ended = true;
      }
    }
    std::erase_if(nodes, [](auto& node) { return node->ended || node->inSequence; });
  }
};

Tweens& All() { return Loop::Current().Service<Tweens>(); }

// Registers the node at once, so a tween runs even if nobody keeps the handle. Negative durations
// become 0, which ends at the first step after the delay.
std::shared_ptr<Tween::Node> Make(Tracked* target, float seconds) {
  auto node = std::make_shared<Tween::Node>();
  node->target = target;
  node->duration = std::max(seconds, 0.0f);
  All().nodes.push_back(node);
  return node;
}

}  // namespace

// Like the other setters it needs a node, which a default-constructed `Tween` lacks.
Tween& Tween::SetEase(Ease ease) {
  node_->ease = ease;
  return *this;
}
// `Append` and `Join` read the delay when they are called, so set it before that.
Tween& Tween::SetDelay(float seconds) {
  node_->delay = seconds;
  return *this;
}
Tween& Tween::SetTime(TimeMode mode) {
  node_->mode = mode;
  return *this;
}
Tween& Tween::Swing() {
  node_->swings = true;
  return *this;
}
Tween& Tween::OnDone(std::function<void()> done) {
  node_->done.push_back(std::move(done));
  return *this;
}

void Tween::Stop(bool complete) {
  if (!node_ || node_->ended) return;
  // Keeps the node alive if a handler drops or reassigns this handle.
  auto node = node_;
  if (complete && !node->HasLostTarget()) {
    node->MoveTo(1e9);
    node->Finish();
  }
  node->ended = true;
}
bool Tween::IsPlaying() const { return node_ && !node_->ended; }

Sequence::Sequence(Tracked* target) : Tween(Make(target, 0)) { node_->isSequence = true; }

Sequence& Sequence::Append(const Tween& tween) {
  // Starts at the present end. After a tween of 1 second and an interval of 0.5, one of 2 seconds
  // starts at 1.5 and makes the length 3.5.
  node_->steps.push_back({node_->duration, tween.node_, {}});
  tween.node_->inSequence = true;
  node_->duration += tween.node_->Total();
  return *this;
}
Sequence& Sequence::Join(const Tween& tween) {
  // The last step may also be a callback. An interval adds no step, so joining after one still
  // starts with the step before it.
  float start = node_->steps.empty() ? 0 : node_->steps.back().start;
  node_->steps.push_back({start, tween.node_, {}});
  tween.node_->inSequence = true;
  node_->duration = std::max(node_->duration, start + tween.node_->Total());
  return *this;
}
Sequence& Sequence::AppendInterval(float seconds) {
  node_->duration += seconds;
  return *this;
}
Sequence& Sequence::AppendCallback(std::function<void()> call) {
  node_->steps.push_back({node_->duration, nullptr, std::move(call)});
  return *this;
}

Tween TweenProgress(Tracked* target, float seconds, std::function<void(float)> set, std::function<void()> begin) {
  auto node = Make(target, seconds);
  node->set = std::move(set);
  node->begin = std::move(begin);
  return Tween(node);
}

// The lambdas hold a bare pointer. That works because the object is also the target, whose loss is
// checked before `MoveTo` is called.
Tween TweenLocalPosition(SceneObject& object, Vector3 to, float seconds) {
  return TweenValue<Vector3>(
      &object, [o = &object] { return o->LocalPosition(); }, [o = &object](Vector3 v) { o->SetLocalPosition(v); }, to,
      seconds);
}
Tween TweenScale(SceneObject& object, Vector3 to, float seconds) {
  return TweenValue<Vector3>(
      &object, [o = &object] { return o->LocalScale(); }, [o = &object](Vector3 v) { o->SetLocalScale(v); }, to,
      seconds);
}
// Blends the plain number and not the shorter way round: from 350 to 10 it turns back through 180.
// The x and y angles are set to 0.
Tween TweenRotation(SceneObject& object, float degrees, float seconds) {
  return TweenValue<float>(
      &object, [o = &object] { return o->LocalEulerAngles().z; },
      [o = &object](float z) { o->SetLocalEulerAngles({0, 0, z}); }, degrees, seconds);
}
Tween TweenAnchoredPosition(RectTransform& rect, Vector2 to, float seconds) {
  return TweenValue<Vector2>(
      &rect, [r = &rect] { return r->AnchoredPosition(); }, [r = &rect](Vector2 v) { r->SetAnchoredPosition(v); }, to,
      seconds);
}

void StopTweens(const Tracked* target) {
  if (!Loop::Exists()) return;
  // A null target stops nothing, instead of matching the tweens made without one.
  for (auto& node : std::vector(All().nodes))
    if (target && node->target == target && !node->inSequence) Tween(node).Stop();
}

}  // namespace Engine
