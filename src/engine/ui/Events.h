#pragma once
#include <vector>

#include "engine/core/Input.h"
#include "engine/core/SceneObject.h"

namespace Engine {

struct PointerEvent {
  Vector2 position;               // screen pixels
  Vector2 delta;                  // since the last frame
  Vector2 pressPosition;          // where it went down
  SceneObject* target = nullptr;  // the foremost object under the pointer
  bool dragging = false;
};

// Events that components may listen to. A press goes to the first object, from the hit one upwards, that listens to it,
// and its release to the same one. A click goes to the first one that listens to clicks, if press and release both lead
// there. Once a press turns into a drag, no click follows.
struct IPointerDown {
  virtual ~IPointerDown() = default;
  virtual void OnPointerDown(const PointerEvent& event) = 0;
};
struct IPointerUp {
  virtual ~IPointerUp() = default;
  virtual void OnPointerUp(const PointerEvent& event) = 0;
};
struct IPointerClick {
  virtual ~IPointerClick() = default;
  virtual void OnPointerClick(const PointerEvent& event) = 0;
};
struct IPointerEnter {
  virtual ~IPointerEnter() = default;
  virtual void OnPointerEnter(const PointerEvent& event) = 0;
};
struct IPointerExit {
  virtual ~IPointerExit() = default;
  virtual void OnPointerExit(const PointerEvent& event) = 0;
};
struct IDragHandler {
  virtual ~IDragHandler() = default;
  /// Called at a press, which may become a drag. True if it stops what was moving, and so is no click.
  virtual bool OnBeforeDrag(const PointerEvent&) { return false; }
  /// Whether it takes a drag that begins with this movement; otherwise the next one above is asked.
  virtual bool TakesDrag(Vector2 movement) { return movement != Vector2{}; }
  virtual void OnBeginDrag(const PointerEvent&) {}
  virtual void OnDrag(const PointerEvent& event) = 0;
  virtual void OnEndDrag(const PointerEvent&) {}
};
struct IScrollHandler {
  virtual ~IScrollHandler() = default;
  virtual void OnScroll(const PointerEvent& event, float delta) = 0;
};

/// Finds what is under the pointer and tells it what happens. Runs before the updates of a frame.
class PointerEvents {
 public:
  PointerEvents();
  static PointerEvents& Current();

  /// Everything under a screen point that takes events, foremost first.
  std::vector<SceneObject*> HitAll(Vector2 screen) const;
  SceneObject* Hit(Vector2 screen) const;
  /// A click sent by code, to the click handlers of exactly this object and none of its parents. False when it has
  /// none.
  static bool Click(SceneObject& object);
  /// How many pixels a press may move before it becomes a drag.
  static constexpr float DragThreshold = 10;
  /// When the player tapped last, as the clock's `unscaledTime`.
  double lastTap = -1;
  /// The input field that typed text goes to.
  Ref<SceneObject> focused;

 private:
  void Step();
  void Press();
  void Move();
  void Release();
  void Hover();
  /// The first object from the hit one upwards with a running listener of that kind.
  template <class Listener>
  SceneObject* Find(const std::function<bool(Listener&)>& wants = {}) const;

  PointerEvent event_;
  Ref<SceneObject> pressed_, clickable_, dragged_;
  std::vector<Ref<SceneObject>> entered_;  // innermost first
  bool down_ = false;
};

}  // namespace Engine
