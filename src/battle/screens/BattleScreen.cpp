#include "battle/screens/BattleScreen.h"

#include "config/ClientConstants.h"
#include "framework/services/audio/AudioManager.h"
#include "ui/kit/AttrText.h"
#include "ui/kit/Labels.h"

namespace App::Runtime::View {

using namespace Fight;

std::string WithValue(std::string_view words, std::string_view value) { return Labelled(words, InGreen(value)); }

void PlaySound(std::string Cfg::AudioConstantCfg::* sound) {
  auto audio = GameArchitecture::Interface().GetModel<Modules::IAudioModel>();
  if (!audio) return;
  const std::string& name = audio->GetCfg().*sound;
  if (!name.empty()) Kestrel::Core::Audio::AudioManager::Instance().PlayOneShot(name).Forget();
}

}  // namespace App::Runtime::View
