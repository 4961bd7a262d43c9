/*
 * Moves a content rectangle inside a viewport by drag, wheel, momentum or a set position.
 * Movements go through Shift, and Measure compares both rectangles in the space of the viewport;
 * Beyond tells how far the content is out of bounds, so shifting by its negative brings it back.
 * Drag events move the content at once and add up the distance, which OnLateUpdate turns into a
 * speed and, after release, into gliding or springing back.
 */
#include "engine/ui/Layout.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Widgets.h"

namespace Engine {

RectTransform& ScrollView::Viewport() {
  if (viewport) return *viewport;
  return Object().Rect() ? *Object().Rect() : Object().Add<RectTransform>();
}

RectTransform* ScrollView::Content() {
  if (content.IsSet()) return content.Get();
  if (auto* list = Object().Get<RecyclingList>()) {
    // Prepare may create the content and set it on its scroll view. It asks for the Viewport, not
    // for Content, so the two do not call each other in circles.
    list->Prepare();
    return content.Get();
  }
  for (SceneObject* child : Viewport().Object().Children()) {
    RectTransform* rect = child->Rect();
    if (!rect || child->IsDoomedSelf()) continue;
    content = rect;
    bool wide = horizontal, high = vertical || !horizontal;
    // Negative means that the content has no size of its own across the scrolling direction. It is
    // then stretched over the viewport; otherwise it keeps its size and is centred.
    float across = rect->OwnSize(high ? Axis::Horizontal : Axis::Vertical);
    LayoutScope scope;
    if (wide && high) {
      rect->SetAnchors({0, 1}, {0, 1});
      rect->SetPivot({0, 1});
    } else if (high) {
      rect->SetAnchors({across < 0 ? 0 : 0.5f, 1}, {across < 0 ? 1 : 0.5f, 1});
      rect->SetPivot({0.5f, 1});
      // Between stretched anchors, a delta of zero makes it exactly as wide as the viewport.
      if (across < 0) rect->SetSizeDelta({0, rect->SizeDelta().y});
    } else {
      rect->SetAnchors({0, across < 0 ? 0 : 0.5f}, {0, across < 0 ? 1 : 0.5f});
      rect->SetPivot({0, 0.5f});
      if (across < 0) rect->SetSizeDelta({rect->SizeDelta().x, 0});
    }
    rect->SetAnchoredPosition({});
    break;
  }
  return content.Get();
}

// --- Where the content stands

ScrollView::Extent ScrollView::Measure() {
  RectTransform& view = Viewport();
  Extent extent{view.LocalRect(), {}};
  if (RectTransform* inner = Content()) {
    auto corners = inner->WorldCorners();
    Vector2 from = view.Object().ToLocal(corners[0]).XY(), to = view.Object().ToLocal(corners[2]).XY();
    extent.content = Rect::MinMax(from, to);
  }
  return extent;
}

Vector2 ScrollView::Extent::Beyond() const {
  constexpr float Slack = 0.01f;
  Vector2 hidden = Hidden(), beyond;
  // Content that fits is held at the left edge. Otherwise only a gap counts: in a view from 0 to
  // 100, content from 20 to 220 is 20 beyond, and content from -150 to 50 is -50 beyond.
  if (hidden.x <= 0)
    beyond.x = content.Left() - view.Left();
  else
    beyond.x = std::max(content.Left() - view.Left(), 0.0f) + std::min(content.Right() - view.Right(), 0.0f);
  if (hidden.y <= 0)
    beyond.y = content.Top() - view.Top();
  else
    beyond.y = std::min(content.Top() - view.Top(), 0.0f) + std::max(content.Bottom() - view.Bottom(), 0.0f);
  // Rounding errors would otherwise keep the content from ever counting as at rest.
  return {std::abs(beyond.x) < Slack ? 0 : beyond.x, std::abs(beyond.y) < Slack ? 0 : beyond.y};
}

void ScrollView::Shift(Vector2 by) {
  by = by * Directions();
  if (content && by != Vector2{}) content->SetAnchoredPosition(content->AnchoredPosition() + by);
}

Vector2 ScrollView::NormalizedPosition() {
  Extent extent = Measure();
  Vector2 hidden = extent.Hidden();
  auto part = [](float moved, float hidden, float none) { return hidden > 0.01f ? moved / hidden : none; };
  // Vertically, 0 is the end at the bottom and 1 the top. With 200 hidden and the content reaching
  // 50 below the view, the result is 0.25. Content that fits reports its start: 0 across and 1
  // upwards.
  return {part(extent.view.Left() - extent.content.Left(), hidden.x, 0),
          part(extent.view.Bottom() - extent.content.Bottom(), hidden.y, 1)};
}

void ScrollView::SetNormalizedPosition(Vector2 position) {
  // The hidden part is only right once pending layout has given the content its final size.
  if (RectTransform* inner = Content()) RebuildLayout(*inner);
  Extent extent = Measure();
  Vector2 hidden = extent.Hidden();
  velocity_ = {};
  Shift({hidden.x > 0 ? extent.view.Left() - extent.content.Left() - position.x * hidden.x : 0,
         hidden.y > 0 ? extent.view.Bottom() - extent.content.Bottom() - position.y * hidden.y : 0});
  // Brings back positions outside 0 to 1, and content that fits.
  Shift(-Measure().Beyond());
}

// --- Moving it

/// How fast it returns from beyond its ends: this part of the way per second.
constexpr float Spring = 14;

/// While it moves fast, nobody has seen yet what lies under the finger.
bool ScrollView::OnBeforeDrag(const PointerEvent&) {
  constexpr float Fast = 200;
  // Stops the glide and counts the spring's pull as speed too: 20 beyond the end is 280, which is
  // already fast.
  Vector2 speed = std::exchange(velocity_, {}) - Measure().Beyond() * Spring;
  return (speed * Directions()).Length() > Fast;
}

bool ScrollView::TakesDrag(Vector2 movement) {
  Vector2 hidden = Measure().Hidden();
  // The larger movement picks the axis; a tie counts as vertical.
  bool across = std::abs(movement.x) > std::abs(movement.y);
  return across ? horizontal && hidden.x > 0 : vertical && hidden.y > 0;
}

void ScrollView::OnBeginDrag(const PointerEvent&) {
  dragging_ = true;
  velocity_ = dragged_ = {};
}

void ScrollView::OnDrag(const PointerEvent& event) {
  // Converting both points and subtracting gives the movement in the viewport's own units, even if
  // it is scaled.
  Vector2 by = ScreenToLocal(Viewport(), event.position) - ScreenToLocal(Viewport(), event.position - event.delta);
  Extent extent = Measure();
  Vector2 beyond = extent.Beyond();
  // It gets harder to pull, the further it is beyond its end.
  auto pull = [](float by, float beyond, float size) {
    // Only pulling further out is damped: 100 beyond in a view of 400 leaves 0.55 - 0.25 = 0.3 of
    // the movement, and at 55% of the view it stops. Moving back is not slowed.
    return beyond * by > 0 ? by * std::max(0.55f - std::abs(beyond) / std::max(size, 1.0f), 0.0f) : by;
  };
  by = {pull(by.x, beyond.x, extent.view.width), pull(by.y, beyond.y, extent.view.height)};
  Shift(by);
  if (!elastic) Shift(-Measure().Beyond());
  dragged_ += by;
}

void ScrollView::OnEndDrag(const PointerEvent&) { dragging_ = false; }

void ScrollView::OnDisable() {
  dragging_ = false;
  velocity_ = {};
}

void ScrollView::OnScroll(const PointerEvent&, float delta) {
  constexpr float Notch = 120;
  velocity_ = {};
  Shift(vertical ? Vector2{0, -delta * Notch} : Vector2{delta * Notch, 0});
  Shift(-Measure().Beyond());
}

void ScrollView::OnLateUpdate() {
  if (!Content()) return;
  float seconds = GetClock().unscaledDeltaTime;
  // Where drawing is slow, several frames run in a row, and the finger moves only in the first of them.
  double now = GetClock().realtimeSinceStartup();
  auto passed = static_cast<float>(now - std::exchange(lookedAt_, now));
  if (dragging_) {
    // Blends in the latest speed by time passed: after 0.01 seconds it counts for a fifth, from
    // 0.05 seconds on it replaces the old one. Frames without passed time would divide by zero.
    if (passed > 0) velocity_ = Vector2::Lerp(velocity_, dragged_ / passed, std::min(passed * 20, 1.0f));
    dragged_ = {};
  } else {
    Vector2 beyond = Measure().Beyond();
    auto move = [&](float& velocity, float beyond) {
      if (beyond != 0) {
        velocity = 0;
        // Covers a share of the remaining distance that depends on the time, about 21% in 1/60
        // second, and jumps the last half unit so that it does arrive.
        return !elastic || std::abs(beyond) < 0.5f ? -beyond : -beyond * (1 - std::exp(-Spring * seconds));
      }
      float way = velocity * seconds;
      // The power keeps the slowdown independent of the frame rate: 1000 falls to 135 within a
      // second, however many frames that takes.
      velocity *= std::pow(0.135f, seconds);
      if (std::abs(velocity) < 10) velocity = 0;
      return way;
    };
    Shift({move(velocity_.x, beyond.x), move(velocity_.y, beyond.y)});
  }
  Vector2 place = content->AnchoredPosition();
  // Compares with the place last reported, so listeners also hear of moves made elsewhere, such as
  // by a list's SetOffset.
  if (std::exchange(told_, place) != place) onScrolled(NormalizedPosition());
}

}  // namespace Engine
