/*
 * Provides small helpers for the battle screens: labels with a green value, a timed mask against
 * taps, and sounds chosen from the audio config.
 */
#include "battle/screens/BattleScreen.h"

#include "config/ClientConstants.h"
#include "framework/services/audio/AudioManager.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using namespace Fight;

std::string WithValue(std::string_view words, std::string_view value) { return Labelled(words, InGreen(value)); }

void KeepTapsOff(Engine::SceneObject& mask, Engine::Timer& timer, float seconds) {
  // An earlier timer would otherwise lift the mask too soon.
  timer.Cancel();
  mask.SetActive(true);
  // Real time, so the mask also goes away while the battle is paused.
  timer =
      Engine::StartTimer(seconds, [&mask] { mask.SetActive(false); }, {.mode = Engine::TimeMode::Real, .owner = &mask});
}

void PlaySound(std::string Cfg::AudioConstantCfg::* sound) {
  // Without an audio model or a configured name, nothing is played.
  auto audio = GameArchitecture::Interface().GetModel<Modules::IAudioModel>();
  if (!audio) return;
  const std::string& name = audio->GetCfg().*sound;
  if (!name.empty()) Kestrel::Core::Audio::AudioManager::Instance().PlayOneShot(name).Forget();
}

}  // namespace App::Runtime::View
