#include "framework/services/widgets/ButtonLongPress.h"

namespace Kestrel::Core::UI {

void ButtonLongPress::OnPointerDown(const Engine::PointerEvent&) {
  held_ = false;
  timer_.Cancel();
  timer_ = Engine::StartTimer(holdTime,
                              [this] {
                                held_ = true;
                                if (isMultiple)
                                  timer_ = Engine::StartTimer(intervalTime, [this] { onLongPress(); },
                                                              {.loop = true, .owner = *this});
                                onLongPress();
                              },
                              {.owner = *this});
}

void ButtonLongPress::OnPointerUp(const Engine::PointerEvent&) {
  timer_.Cancel();
  (held_ ? onLongPressEnd : onClick)();
}

}  // namespace Kestrel::Core::UI
