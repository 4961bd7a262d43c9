#pragma once
#include "engine/core/ComponentType.h"
#include "engine/ui/Events.h"
#include "framework/services/audio/AudioManager.h"

namespace App::Runtime::View {

/// A sound of its own for a button, in place of the game's click.
class ButtonSoundPlayer : public Engine::Component, public Engine::IPointerClick {
 public:
  std::string clickSound;

  void PlayClickSound() {
    using Kestrel::Core::Audio::AudioManager;
    if (AudioManager::HasInstance() && AudioManager::Instance().IsSoundOn())
      AudioManager::Instance().PlayOneShot(clickSound).Forget();
  }
  void OnPointerClick(const Engine::PointerEvent&) override { PlayClickSound(); }
};
BOOST_DESCRIBE_STRUCT(ButtonSoundPlayer, (), (clickSound))

}  // namespace App::Runtime::View
