/*
 * Gives the basic widgets their behaviour: a press shade, clicks that are held back while earlier
 * work runs, toggles that exclude each other and a slider that turns pointer positions into
 * values. Pointer events change the state, `Show` carries it over to the parts of a toggle or
 * slider, and `OnLateUpdate` refreshes the shade. The toggles of a group find each other through
 * one shared list, which `OnEnable` and `OnDisable` keep.
 */
#include "engine/ui/Widgets.h"

#include "engine/base/Numbers.h"
#include "engine/ui/ClickWork.h"
#include "engine/ui/Parts.h"
#include "engine/ui/WidgetParts.h"

namespace Engine {

// --- Selectable

/// Disabled widgets turn grey, with a touch of violet like the night around them.
constexpr Color OffColor{0.68f, 0.62f, 0.92f, 1};

Graphic* Selectable::Shown() {
  if (!graphic) graphic = Object().Get<Graphic>();
  return graphic.Get();
}

bool Selectable::IsInteractable() const { return interactable && GroupState::Of(&Object()).interactable; }

void Selectable::OnLateUpdate() {
  Graphic* shown = Shown();
  if (!shown) return;
  // Buttons stay as they are while a group disables them for a moment, as when a screen opens.
  bool usable = interactable;
  shown->shadeGrey = !usable && greyWhenDisabled;
  shown->shade = shown->shadeGrey ? OffColor : pressed_ && IsInteractable() ? pressedColor : Color::White;
}

// Resets the shade here because a press that is cut short would otherwise still show when the
// widget comes back.
void Selectable::OnDisable() {
  pressed_ = false;
  if (!graphic) return;
  graphic->shade = Color::White;
  graphic->shadeGrey = false;
}

/// The buttons whose work is still running, each with the last piece of work that it started.
struct WaitingButtons {
  std::vector<std::pair<Ref<Button>, int64_t>> list;
};

// Ignores the click while work from this button's earlier click is running. If `started` goes from
// 4 to 6 during `onClick`, the button is entered with 6 and stays blocked until `ended` reaches 6.
void Button::OnPointerClick(const PointerEvent&) {
  const ClickWork& work = ClickWork::Current();
  auto& waiting = Loop::Current().Service<WaitingButtons>().list;
  std::erase_if(waiting, [&](const auto& entry) { return !entry.first || entry.second <= work.ended; });
  if (!IsInteractable() || std::ranges::any_of(waiting, [&](auto& entry) { return entry.first == this; })) return;
  Ref<Button> self = this;
  int64_t before = work.started;
  onClick();
  // A listener may have destroyed the button, so `self` is checked before it is entered.
  if (self && work.started > before) waiting.emplace_back(self, work.started);
}

// --- Toggle

void Toggle::OnPointerClick(const PointerEvent&) {
  if (IsInteractable()) SetOn(!on_);
}

// The others are switched off and tell their listeners first, while this toggle still reads as
// off.
void Toggle::SetOn(bool on) {
  if (on_ == on) return;
  if (group && IsRunning()) {
    auto others = group->Toggles();
    // Keeps just the other toggles that are on. If none is left, this is the last one on, and
    // switching it off is refused below.
    std::erase_if(others, [&](auto& other) { return other == this || !other->on_; });
    if (!on && others.empty() && !group->allowOff) return;
    for (size_t i = 0; on && i < others.size(); ++i) {
      if (!others[i] || !std::exchange(others[i]->on_, false)) continue;
      others[i]->Show();
      others[i]->onChanged(false);
    }
  }
  on_ = on;
  Show();
  onChanged(on);
}

void Toggle::SetOnSilently(bool on) {
  on_ = on;
  Show();
}

void Toggle::Show() {
  FindPart(mark, Object(), "mark");
  if (mark) mark->SetActive(on_);
}

namespace {
// Plain pointers, valid because `OnDisable` takes a toggle out again.
std::vector<Toggle*> running;
}

void Toggle::OnEnable() {
  running.push_back(this);
  Show();
}

void Toggle::OnDisable() {
  Selectable::OnDisable();
  std::erase(running, this);
}

bool Toggle::OnAttribute(std::string_view name, std::string_view value) {
  if (name != "on") return false;
  if (!Attribute<bool>::Parse(value, on_)) throw ArgumentError("should be true or false");
  return true;
}

// `on_` is not among the described fields, so it is copied here.
void Toggle::OnCloned(const Component& source) { on_ = static_cast<const Toggle&>(source).on_; }

std::vector<Ref<Toggle>> ToggleGroup::Toggles() const {
  std::vector<Ref<Toggle>> all;
  for (Toggle* toggle : running)
    if (toggle->group == this && !toggle->Object().IsDoomed()) all.emplace_back(toggle);
  return all;
}

void ToggleGroup::SetAllOff(bool silently) {
  // Without this, `SetOn(false)` would refuse to switch off the last toggle.
  bool allowed = std::exchange(allowOff, true);
  for (Ref<Toggle>& toggle : Toggles()) {
    if (!toggle) continue;
    if (silently)
      toggle->SetOnSilently(false);
    else
      toggle->SetOn(false);
  }
  allowOff = allowed;
}

// --- Slider

void Slider::SetValue(float value) {
  float before = value_;
  SetValueSilently(value);
  if (value_ != before) onChanged(value_);
}

// Remembers the value as asked for, so that it can be limited anew when the ends change: 5 within
// 0 to 1 gives 1, and once `max` is 10 it gives 5.
void Slider::SetValueSilently(float value) {
  asked_ = value;
  ends_ = {min, max};
  // `std::clamp` needs ordered ends; if `max` lies below `min`, the result is `min`.
  value = std::clamp(value, min, std::max(min, max));
  value_ = wholeNumbers ? std::round(value) : value;
  Show();
}

void Slider::OnLateUpdate() {
  Selectable::OnLateUpdate();
  // `min` and `max` are plain fields, so a change to them is noticed here. Listeners are not told
  // of the new value.
  if (ends_ != Vector2{min, max}) SetValueSilently(asked_);
}

void Slider::Show() {
  FindPart(fill, Object(), "fill");
  FindPart(handle, Object(), "handle");
  // Equal or reversed ends count as empty, which also avoids dividing by zero.
  float part = max > min ? Clamp01((value_ - min) / (max - min)) : 0;
  if (fill) {
    auto* image = fill->Object().Get<Image>();
    if (fill->AnchorMin() == fill->AnchorMax()) fill->Stretch();
    if (image && image->mode == SpriteMode::Filled)
      image->fillAmount = part;
    else
      fill->SetAnchors(fill->AnchorMin(),
                       vertical ? Vector2{fill->AnchorMax().x, part} : Vector2{part, fill->AnchorMax().y});
  }
  if (!handle) return;
  auto at = [&](Vector2 anchor) { return vertical ? Vector2{anchor.x, part} : Vector2{part, anchor.y}; };
  handle->SetAnchors(at(handle->AnchorMin()), at(handle->AnchorMax()));
}

// Measures along the handle's parent, since the handle's anchors are fractions of that rectangle.
// With ends 0 and 10, a pointer 50 into a track 200 wide gives 0.25 and so 2.5.
void Slider::Follow(const PointerEvent& event) {
  if (!IsInteractable() || !Object().Rect()) return;
  SceneObject* track = handle ? handle->Object().Parent() : &Object();
  RectTransform& rect = track && track->Rect() ? *track->Rect() : *Object().Rect();
  Rect area = rect.LocalRect();
  Vector2 inside = ScreenToLocal(rect, event.position) - area.Min();
  float part = vertical ? inside.y / std::max(area.height, 1.0f) : inside.x / std::max(area.width, 1.0f);
  SetValue(min + (max - min) * Clamp01(part));
}

void Slider::OnPointerDown(const PointerEvent& event) {
  Selectable::OnPointerDown(event);
  Follow(event);
}

// Takes a drag that runs mainly along the slider: a vertical one accepts (3, -8), a horizontal one
// doesn't. A tie goes to the horizontal one.
bool Slider::TakesDrag(Vector2 movement) {
  return IsInteractable() && vertical == (std::abs(movement.y) > std::abs(movement.x));
}

void Slider::OnDrag(const PointerEvent& event) { Follow(event); }

bool Slider::OnAttribute(std::string_view name, std::string_view value) {
  if (name != "value") return false;
  // Only noted here; `OnAwake` limits it, so the attribute may come before `min` and `max`.
  if (!Attribute<float>::Parse(value, asked_)) throw ArgumentError("should be a number");
  return true;
}

void Slider::OnCloned(const Component& source) { asked_ = static_cast<const Slider&>(source).asked_; }

template const ComponentType& TypeOf<Button>();
template const ComponentType& TypeOf<Toggle>();
template const ComponentType& TypeOf<Slider>();
template const ComponentType& TypeOf<Dropdown>();
template const ComponentType& TypeOf<InputField>();
template const ComponentType& TypeOf<ScrollView>();

}  // namespace Engine
