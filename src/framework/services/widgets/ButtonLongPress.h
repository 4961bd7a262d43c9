#pragma once
#include "engine/core/ComponentType.h"
#include "engine/core/Timer.h"
#include "engine/ui/Events.h"

namespace Kestrel::Core::UI {

/// Distinguishes clicks from long presses, which may repeat while the button is held. Times are game time.
class ButtonLongPress : public Engine::Component,
                        public Engine::IPointerDown,
                        public Engine::IPointerUp,
                        public Engine::IPointerExit {
 public:
  float holdTime = 1;
  bool isMultiple = false;
  float intervalTime = 0.1f;
  Engine::Event<> onClick, onLongPress, onLongPressEnd;

  void OnLongPress();
  void OnPointerDown(const Engine::PointerEvent&) override;
  void OnPointerUp(const Engine::PointerEvent&) override;
  void OnPointerExit(const Engine::PointerEvent&) override { timer_.Cancel(); }
  void OnDisable() override { timer_.Cancel(); }

 private:
  Engine::Timer timer_;
  bool held_ = false;
};
BOOST_DESCRIBE_STRUCT(ButtonLongPress, (), (holdTime, isMultiple, intervalTime))

}  // namespace Kestrel::Core::UI
