#pragma once
#include <map>
#include <set>

#include "battle/core/BattleClock.h"
#include "framework/services/audio/AudioManager.h"

namespace Game::Runtime::System::Battle {

/// The sounds of a battle. Each sound starts at most once in 0.3 s of the battle, however many roles are hit at once.
/// Clips stay loaded until they are released.
class BattleSoundsCtrl {
 public:
  void OnStart(BattleClock& clock);
  /// Resumes paused sounds, and pauses none from now on, since their sources may already play a fanfare.
  void OnEnd();

  void PlayBattleSound(const std::string& name);
  /// Repeats a sound for as long as the result is kept, even if the sound has yet to be loaded.
  std::shared_ptr<void> PlayBattleSoundRepeat(const std::string& name);

  void Keep(const std::string& name, Kestrel::Core::Audio::ClipRef clip) { clips_[name] = std::move(clip); }
  void RemoveBattleCache(const std::string& name) { clips_.erase(name); }
  void ClearBattleCache() { clips_.clear(); }

 private:
  void Pause(bool paused);
  /// Calls back with the clip, if it exists.
  void WithClip(const std::string& name, std::function<void(Kestrel::Core::Audio::ClipRef)> play);

  std::map<std::string, Kestrel::Core::Audio::ClipRef> clips_;
  std::set<std::string> started_;  // in the current 0.3 s
  float time_ = 0;
  // Sounds to pause along with the battle.
  std::vector<std::weak_ptr<struct RepeatedSound>> repeated_;
  std::vector<Engine::Ref<Engine::AudioSource>> once_;
  Engine::ScopedSubscription late_, pauses_;
};

}  // namespace Game::Runtime::System::Battle
