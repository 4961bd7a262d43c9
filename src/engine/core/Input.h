#pragma once
#include <array>
#include <string>
#include <unordered_set>
#include <vector>

#include "engine/base/Vector.h"
#include "engine/core/Loop.h"

namespace Engine {

/// What the player does with pointer and keys, as of this frame. The window or a test feeds it between frames. Screen
/// points count in pixels from the lower left corner; a touch also moves the pointer and presses its first button.
class Input {
 public:
  Input();
  static Input& Current();

  enum class Phase { Began, Moved, Stationary, Ended };
  struct Touch {
    int finger;
    Phase phase;
    Vector2 position, delta;
  };

  /// Stays where the finger was lifted.
  Vector2 PointerPosition() const { return position_; }
  Vector2 PointerDelta() const { return delta_; }
  float ScrollDelta() const { return scroll_; }
  bool IsDown(int button = 0) const { return buttons_[button].down; }
  bool WentDown(int button = 0) const { return buttons_[button].wentDown; }
  bool WentUp(int button = 0) const { return buttons_[button].wentUp; }
  const std::vector<Touch>& Touches() const { return touches_; }
  bool multiTouch = true;

  /// Keys by name in lower case: "escape", "a", "left", "f1". The back key of a phone is "escape".
  bool IsKeyDown(std::string_view key) const { return keys_.contains(std::string(key)); }
  bool KeyWentDown(std::string_view key) const { return newKeys_.contains(std::string(key)); }
  /// "Horizontal" and "Vertical" from the arrow keys and WASD, "Mouse X" and "Mouse Y", "Mouse ScrollWheel".
  float Axis(std::string_view name) const;
  /// Typed since the last frame, as text; "\b" for backspace and "\n" for enter.
  const std::string& TypedText() const { return typed_; }

  // Events, in the order in which they happen; they show from the next frame on.
  void MovePointer(Vector2 position);
  void Press(int button = 0);
  void Release(int button = 0);
  void Scroll(float delta);
  void TouchAt(int finger, Phase phase, Vector2 position);
  void KeyDown(std::string_view key);
  void KeyUp(std::string_view key);
  void Type(std::string_view text);

 private:
  struct Button {
    bool down = false, wentDown = false, wentUp = false;
  };
  /// A press and release between two frames shows over two frames, so that no click is lost.
  void NextFrame();

  std::vector<std::function<bool()>> coming_;
  Vector2 position_, delta_;
  float scroll_ = 0;
  std::array<Button, 3> buttons_;
  std::vector<Touch> touches_;
  std::unordered_set<std::string> keys_, newKeys_;
  std::string typed_;
};

}  // namespace Engine
