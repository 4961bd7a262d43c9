#include "battle/screens/BattleScreen.h"

#include "config/ClientConstants.h"
#include "engine/base/Random.h"
#include "framework/services/audio/AudioManager.h"
#include "game/core/looks/IColorModel.h"

namespace App::Runtime::View {

std::string OneOf(std::string_view list) {
  std::vector<std::string_view> texts;
  for (size_t start = 0, place = 0; start <= list.size(); ++place) {
    size_t end = std::min(list.find('|', start), list.size());
    if (place % 2 == 1) texts.push_back(list.substr(start, end - start));
    start = end + 1;
  }
  if (texts.empty()) return {};
  return std::string(texts[static_cast<size_t>(Engine::Random::Shared().Range(0, static_cast<int>(texts.size())))]);
}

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
