#pragma once
#include "engine/core/Tween.h"
#include "engine/ui/Events.h"

namespace App::Runtime {

/// Shrinks a button a little while it is pressed. A mirrored one stays mirrored.
class ButtonEffect : public Engine::Component, public Engine::IPointerDown, public Engine::IPointerUp {
 public:
  void OnPointerDown(const Engine::PointerEvent& event) override;
  void OnPointerUp(const Engine::PointerEvent& event) override;
  void OnDisable() override;

 private:
  void SetScale(float scale);
  Engine::Tween press_;
  bool isPressed_ = false;
};

/// The game's click.
class ButtonAudioEffect : public Engine::Component, public Engine::IPointerClick {
 public:
  void OnPointerClick(const Engine::PointerEvent& event) override;
};

}  // namespace App::Runtime
