#pragma once
#include "engine/ui/Events.h"

namespace Brook::Runtime {

/// Shrinks a button's content while it is pressed, even when game time stands still.
class ButtonScale : public Engine::Component, public Engine::IPointerDown, public Engine::IPointerUp {
 public:
  float scaleFactor = 0.9f;
  float duration = 0.1f;
  Engine::Ref<Engine::SceneObject> targetTransform;  // the first child unless set

  void OnStart() override;
  void OnPointerDown(const Engine::PointerEvent&) override { ScaleTo(scaleFactor); }
  void OnPointerUp(const Engine::PointerEvent&) override { ScaleTo(1); }

 private:
  void ScaleTo(float factor);
  Engine::Vector3 originalScale_{1, 1, 1};
};
BOOST_DESCRIBE_STRUCT(ButtonScale, (), (scaleFactor, duration, targetTransform))

}  // namespace Brook::Runtime
