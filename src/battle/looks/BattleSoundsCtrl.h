#pragma once
#include <map>
#include <set>

#include "battle/core/BattleClock.h"
#include "framework/services/audio/AudioManager.h"

namespace Game::Runtime::System::Battle {

/// The sounds of a battle. The same one starts at most once in 0.3 s of the battle, however many are hit at once. A
/// clip stays loaded until it is forgotten.
class BattleSoundsCtrl {
 public:
  void OnStart(BattleClock& clock);
  /// What still waits goes on, and nothing waits from then on: the sources may already play a fanfare.
  void OnEnd();

  void PlayBattleSound(const std::string& name);
  /// Goes round for as long as the answer is kept, also when that is still being loaded.
  std::shared_ptr<void> PlayBattleSoundRepeat(const std::string& name);

  void Keep(const std::string& name, Kestrel::Core::Audio::ClipRef clip) { clips_[name] = std::move(clip); }
  void RemoveBattleCache(const std::string& name) { clips_.erase(name); }
  void ClearBattleCache() { clips_.clear(); }

 private:
  void Pause(bool paused);
  /// Calls back with the clip, unless there is none.
  void WithClip(const std::string& name, std::function<void(Kestrel::Core::Audio::ClipRef)> play);

  std::map<std::string, Kestrel::Core::Audio::ClipRef> clips_;
  std::set<std::string> started_;  // in this window
  float time_ = 0;
  // Sounds wait while the battle does.
  std::vector<std::weak_ptr<struct RepeatedSound>> repeated_;
  std::vector<Engine::Ref<Engine::AudioSource>> once_;
  Engine::ScopedSubscription late_, pauses_;
};

}  // namespace Game::Runtime::System::Battle
