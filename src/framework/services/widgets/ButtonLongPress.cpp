/*
 * Tells a click from a long press with a single timer that starts when the pointer goes down. If
 * it has run out before the release, the release ends a long press, otherwise it is a click.
 */
#include "framework/services/widgets/ButtonLongPress.h"

namespace Kestrel::Core::UI {

void ButtonLongPress::OnPointerDown(const Engine::PointerEvent&) {
  held_ = false;
  timer_.Cancel();
  timer_ = Engine::StartTimer(holdTime,
                              [this] {
                                // The repeats take over the same field, so release, exit and
                                // disabling stop them too. With the defaults, reports come after
                                // about 1, 1.1 and 1.2 seconds.
                                if (isMultiple)
                                  timer_ = Engine::StartTimer(intervalTime, [this] { OnLongPress(); },
                                                              {.loop = true, .owner = *this});
                                OnLongPress();
                              },
                              {.owner = *this});
}

void ButtonLongPress::OnLongPress() {
  held_ = true;
  onLongPress();
}

void ButtonLongPress::OnPointerUp(const Engine::PointerEvent&) {
  timer_.Cancel();
  (held_ ? onLongPressEnd : onClick)();
}

}  // namespace Kestrel::Core::UI
