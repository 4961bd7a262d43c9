/*
 * Gives buttons their feedback: a short shrinking while they are pressed and a sound when they are
 * clicked.
 */
#include "game/core/effects/ButtonEffects.h"

#include "config/ClientConstants.h"
#include "framework/services/audio/AudioManager.h"
#include "game/core/GameArchitecture.h"
#include "game/core/looks/IAudioModel.h"

namespace App::Runtime {

void ButtonEffect::SetScale(float scale) {
  Engine::Vector3 now = Object().LocalScale();
  // `copysign` keeps the direction of each axis: an x of -1 becomes -0.95, not 0.95.
  Object().SetLocalScale({std::copysign(scale, now.x), std::copysign(scale, now.y), 0});
}

void ButtonEffect::OnPointerDown(const Engine::PointerEvent&) {
  isPressed_ = true;
  press_.Stop();
  press_ = Engine::TweenProgress(this, 0.1f, [this](float t) { SetScale(1 - 0.05f * t); });
  // Goes from 1 to 0.95 in 0.1 seconds of real time, so it also runs while game time stands still.
  press_.SetTime(Engine::TimeMode::Real);
}

void ButtonEffect::OnPointerUp(const Engine::PointerEvent&) {
  isPressed_ = false;
  // Stopped first, or a tween still running would shrink the button again after the reset.
  press_.Stop();
  SetScale(1);
}

/// It isn't told of the release while it is hidden.
void ButtonEffect::OnDisable() {
  if (isPressed_) OnPointerUp({});
}

void ButtonAudioEffect::OnPointerClick(const Engine::PointerEvent&) {
  using Kestrel::Core::Audio::AudioManager;
  const Modules::IAudioModel* audio = GameArchitecture::Interface().GetModel<Modules::IAudioModel>();
  if (!audio || !AudioManager::HasInstance() || audio->GetCfg().UIdianji.empty()) return;
  AudioManager::Instance().PlayOneShot(audio->GetCfg().UIdianji).Forget();
}

}  // namespace App::Runtime
