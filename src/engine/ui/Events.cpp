/*
 * Turns the pointer input of a frame into calls on the components under it. `Step` finds the
 * foremost object, then handles hovering, press, movement, scrolling and release in that order. A
 * press picks the receivers of release, click and drag separately and keeps them until the pointer
 * goes up; a drag that starts in between cancels the click. `Find` walks up from the current
 * target, so the target must be set before it is used.
 */
#include "engine/ui/Events.h"

#include "engine/base/Lists.h"
#include "engine/base/Log.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Parts.h"

namespace Engine {

PointerEvents& PointerEvents::Current() { return Loop::Current().Service<PointerEvents>(); }

namespace {

/// Calls every running listener of that kind on one object. False when it has none.
template <class Listener, class Call>
bool Tell(SceneObject* object, Call&& call) {
  // Accepts null, so callers can pass an empty reference without checking.
  if (!object || !object->IsActive() || object->IsDoomed()) return false;
  bool told = false;
  // Goes by index and reads the size anew each time, because a listener may add or remove
  // components.
  for (size_t i = 0; i < object->Components().size(); ++i) {
    Component* component = object->Components()[i];
    auto* listener = component->IsRunning() && !component->IsDoomed() ? dynamic_cast<Listener*>(component) : nullptr;
    if (!listener) continue;
    told = true;
    try {
      call(*listener);
    } catch (...) {
      // One failing listener is logged and doesn't keep the others from being called.
      Log::CurrentException(component->Type().name);
    }
  }
  return told;
}

}  // namespace

PointerEvents::PointerEvents() {
  Input::Current();  // created first, so that it is updated before this reads it
  Loop::Current().arrivals.Add([this] { Step(); });
}

std::vector<SceneObject*> PointerEvents::HitAll(Vector2 screen) const {
  std::vector<SceneObject*> hits;
  for (const Drawing::Seen& seen : Drawing::Current().Order())
    if (auto* canvas = dynamic_cast<const Canvas*>(seen.drawable)) canvas->Pick(screen, hits);
  // Canvases come in drawing order and each appends from back to front, so one reversal is enough:
  // a1, a2, b1 becomes b1, a2, a1.
  std::ranges::reverse(hits);
  return hits;
}

SceneObject* PointerEvents::Hit(Vector2 screen) const {
  auto hits = HitAll(screen);
  return hits.empty() ? nullptr : hits.front();
}

bool PointerEvents::Click(SceneObject& object) {
  PointerEvent event;
  event.position = event.pressPosition = Input::Current().PointerPosition();
  event.target = &object;
  // Skips the hit test and the group check of a real press.
  return Tell<IPointerClick>(&object, [&](IPointerClick& listener) { listener.OnPointerClick(event); });
}

template <class Listener>
SceneObject* PointerEvents::Find(const std::function<bool(Listener&)>& wants) const {
  for (SceneObject* object = event_.target; object; object = object->Parent())
    for (Component* component : object->Components())
      if (component->IsRunning() && !component->IsDoomed())
        if (auto* listener = dynamic_cast<Listener*>(component); listener && (!wants || wants(*listener)))
          return object;
  return nullptr;
}

void PointerEvents::Step() {
  const Input& input = Input::Current();
  event_.position = input.PointerPosition();
  event_.delta = input.PointerDelta();
  bool moved = event_.delta != Vector2{};
  // In a quiet frame nothing is looked up, so an object that slides under a resting pointer is
  // entered only at the next input.
  if (!moved && !input.WentDown() && !input.WentUp() && input.ScrollDelta() == 0) return;

  event_.target = Hit(event_.position);
  Hover();
  if (input.WentDown()) Press();
  if (down_ && moved) Move();
  if (input.ScrollDelta() != 0)
    Tell<IScrollHandler>(Find<IScrollHandler>(),
                         [&](IScrollHandler& listener) { listener.OnScroll(event_, input.ScrollDelta()); });
  if (input.WentUp()) Release();
  event_.target = nullptr;  // it may not live until the next frame
}

void PointerEvents::Hover() {
  std::vector<Ref<SceneObject>> now;
  // Includes all parents: going from an icon to the button around it leaves the icon but not the
  // button.
  for (SceneObject* object = event_.target; object; object = object->Parent()) now.emplace_back(object);
  auto before = std::exchange(entered_, now);
  for (auto& object : before)
    if (object && !Contains(now, object))
      Tell<IPointerExit>(object.Get(), [&](IPointerExit& listener) { listener.OnPointerExit(event_); });
  // Enters from the outermost inwards, whereas exits above run from the innermost outwards.
  for (auto object = now.rbegin(); object != now.rend(); ++object)
    if (*object && !Contains(before, *object))
      Tell<IPointerEnter>(object->Get(), [&](IPointerEnter& listener) { listener.OnPointerEnter(event_); });
}

void PointerEvents::Press() {
  down_ = true;
  event_.dragging = false;
  event_.pressPosition = event_.position;
  // Pressing the focused object or something below it keeps the focus; a press elsewhere drops it.
  if (focused && event_.target != focused.Get() && !(event_.target && event_.target->IsBelow(*focused))) focused = {};

  // These can be three different objects, such as a button that is pressed inside a view that is
  // dragged.
  pressed_ = Find<IPointerDown>();
  clickable_ = Find<IPointerClick>();
  dragged_ = Find<IDragHandler>();
  // A screen that takes no taps yet doesn't take this one later, however long it lasts.
  if (!GroupState::Of(clickable_.Get()).interactable) clickable_ = {};
  // Has to precede the press event: a handler that stops a movement takes both press and click
  // away.
  Tell<IDragHandler>(dragged_.Get(), [&](IDragHandler& listener) {
    if (listener.OnBeforeDrag(event_)) pressed_ = clickable_ = {};
  });
  Tell<IPointerDown>(pressed_.Get(), [&](IPointerDown& listener) { listener.OnPointerDown(event_); });
}

void PointerEvents::Move() {
  if (!event_.dragging) {
    // Measured from where the press began, so slow movement adds up: two steps of 6 pixels the
    // same way make 12 and pass the threshold of 10.
    Vector2 movement = event_.position - event_.pressPosition;
    if (!dragged_ || movement.Length() < DragThreshold) return;
    // `Find` starts at the target, so the target is swapped for the drag handler while those above
    // are asked, then put back. If none wants the movement, the first handler keeps the drag.
    SceneObject* under = std::exchange(event_.target, dragged_.Get());
    if (SceneObject* taker = Find<IDragHandler>([&](IDragHandler& l) { return l.TakesDrag(movement); }))
      dragged_ = taker;
    event_.target = under;
    event_.dragging = true;
    clickable_ = {};
    // The pressed object gets its release now, unless it is also the dragged one, which gets it
    // when the pointer goes up.
    if (pressed_ != dragged_) {
      Tell<IPointerUp>(pressed_.Get(), [&](IPointerUp& listener) { listener.OnPointerUp(event_); });
      pressed_ = {};
    }
    Tell<IDragHandler>(dragged_.Get(), [&](IDragHandler& listener) { listener.OnBeginDrag(event_); });
  }
  Tell<IDragHandler>(dragged_.Get(), [&](IDragHandler& listener) { listener.OnDrag(event_); });
}

void PointerEvents::Release() {
  // Ignores a release whose press was never seen here.
  if (!std::exchange(down_, false)) return;
  // Counts as a tap even if nothing takes the click.
  if (!event_.dragging) lastTap = GetClock().unscaledTime;
  // The target of the click is determined before the release changes anything.
  SceneObject* clicked = clickable_ && Find<IPointerClick>() == clickable_.Get() ? clickable_.Get() : nullptr;
  // Kept as a reference, since the release handlers called next may destroy the object.
  Ref<SceneObject> click = clicked;
  Tell<IPointerUp>(pressed_.Get(), [&](IPointerUp& listener) { listener.OnPointerUp(event_); });
  if (!click && clickable_) {  // the pressed object may have shrunk away from the finger
    event_.target = Hit(event_.position);
    if (Find<IPointerClick>() == clickable_.Get()) click = clickable_;
  }
  Tell<IPointerClick>(click.Get(), [&](IPointerClick& listener) { listener.OnPointerClick(event_); });
  // A drag has cleared `clickable_`, so a gesture ends in a click or in this, not in both.
  if (event_.dragging) Tell<IDragHandler>(dragged_.Get(), [&](IDragHandler& listener) { listener.OnEndDrag(event_); });
  pressed_ = clickable_ = dragged_ = {};
  event_.dragging = false;
}

}  // namespace Engine
