#include "battle/screens/BattleScreen.h"

#include "config/ClientConstants.h"
#include "framework/services/audio/AudioManager.h"
#include "game/core/looks/IColorModel.h"

namespace App::Runtime::View {

std::string WithValue(std::string_view words, std::string_view value) {
  auto colors = GameArchitecture::Interface().GetModel<Modules::IColorModel>();
  return fmt::format("{}：<color={}>{}</color>", LocalModel::SwitchLanguage(words), colors->GetGreenColorString(),
                     value);
}

void PlaySound(std::string Cfg::AudioConstantCfg::* sound) {
  auto audio = GameArchitecture::Interface().GetModel<Modules::IAudioModel>();
  if (!audio) return;
  const std::string& name = audio->GetCfg().*sound;
  if (!name.empty()) Kestrel::Core::Audio::AudioManager::Instance().PlayOneShot(name).Forget();
}

}  // namespace App::Runtime::View
