/*
 * Turns incoming events into a state that holds still during a frame. The event methods just queue
 * closures; `NextFrame`, called through the loop's arrivals, clears what lasts one frame and then
 * runs them in order. A closure that returns false doesn't fit this frame: it and those behind it
 * wait, so events never overtake each other.
 */
#include "engine/core/Input.h"

namespace Engine {

Input& Input::Current() { return Loop::Current().Service<Input>(); }

Input::Input() {
  Loop::Current().arrivals.Add([this] { NextFrame(); });
}

void Input::NextFrame() {
  delta_ = {};
  scroll_ = 0;
  typed_.clear();
  newKeys_.clear();
  for (Button& button : buttons_) button.wentDown = button.wentUp = false;
  // An ended touch was visible for one frame and goes now, which lets the same finger begin anew.
  std::erase_if(touches_, [](const Touch& t) { return t.phase == Phase::Ended; });
  for (Touch& touch : touches_) {
    touch.phase = Phase::Stationary;
    touch.delta = {};
  }
  // Presses and movement are already cleared, so an extra frame doesn't see them twice; queued
  // events wait for a real frame.
  if (GetClock().isExtraFrame) return;
  // What no longer fits into this frame, such as the release of a press, waits for the next one.
  size_t taken = 0;
  while (taken < coming_.size() && coming_[taken]()) ++taken;
  coming_.erase(coming_.begin(), coming_.begin() + static_cast<ptrdiff_t>(taken));
}

void Input::MovePointer(Vector2 position) {
  coming_.emplace_back([this, position] {
    // A press or release keeps its position for this frame: that is where its target is looked for.
    if (std::ranges::any_of(buttons_, [](const Button& button) { return button.wentDown || button.wentUp; }))
      return false;
    // Several moves in one frame add up.
    delta_ += position - position_;
    position_ = position;
    return true;
  });
}

void Input::Press(int index) {
  coming_.emplace_back([this, index] {
    Button& button = buttons_[index];
    // A release and a new press need two frames, or the release would go unseen.
    if (button.wentUp) return false;
    // Pressing a button that is already down is no new press.
    button.wentDown = !button.down;
    button.down = true;
    return true;
  });
}

void Input::Release(int index) {
  coming_.emplace_back([this, index] {
    Button& button = buttons_[index];
    if (button.wentDown) return false;
    button.wentUp = button.down;
    button.down = false;
    return true;
  });
}

void Input::Scroll(float delta) {
  coming_.emplace_back([this, delta] {
    scroll_ += delta;
    return true;
  });
}

void Input::TouchAt(int finger, Phase phase, Vector2 position) {
  if (finger != 0 && !multiTouch) return;
  coming_.emplace_back([this, finger, phase, position] {
    auto touch = std::ranges::find(touches_, finger, &Touch::finger);
    if (touch == touches_.end()) {
      // A move or end of an unknown finger is dropped.
      if (phase != Phase::Began) return true;
      touches_.push_back({finger, phase, position, {}});
      return true;
    }
    // The game has to see a touch begin, and see it end before another one begins.
    if (touch->phase != Phase::Moved && touch->phase != Phase::Stationary) return false;
    touch->phase = phase;
    touch->delta += position - touch->position;
    touch->position = position;
    return true;
  });
  if (finger != 0) return;
  // The move is queued before the press, so the press happens at the touched point.
  MovePointer(position);
  if (phase == Phase::Began) Press();
  if (phase == Phase::Ended) Release();
}

void Input::KeyDown(std::string_view key) {
  coming_.emplace_back([this, key = std::string(key)] {
    // Repeats of a held key don't count as new.
    if (keys_.insert(key).second) newKeys_.insert(key);
    return true;
  });
}

void Input::KeyUp(std::string_view key) {
  coming_.emplace_back([this, key = std::string(key)] {
    // A key struck and let go between two frames stays down for one.
    if (newKeys_.contains(key)) return false;
    keys_.erase(key);
    return true;
  });
}

void Input::Type(std::string_view text) {
  coming_.emplace_back([this, text = std::string(text)] {
    typed_ += text;
    return true;
  });
}

float Input::Axis(std::string_view name) const {
  auto keys = [&](const char* less, const char* lessToo, const char* more, const char* moreToo) {
    // Two keys of the same direction count once, and opposite ones cancel out: "left" with "a"
    // gives -1, "left" with "d" gives 0.
    return float(IsKeyDown(more) || IsKeyDown(moreToo)) - float(IsKeyDown(less) || IsKeyDown(lessToo));
  };
  if (name == "Horizontal") return keys("left", "a", "right", "d");
  if (name == "Vertical") return keys("down", "s", "up", "w");
  // 20 pixels of movement make 1.
  if (name == "Mouse X") return delta_.x * 0.05f;
  if (name == "Mouse Y") return delta_.y * 0.05f;
  if (name == "Mouse ScrollWheel") return scroll_ * 0.1f;
  return 0;
}

}  // namespace Engine
