/*
 * Plays the single and repeated sounds of a battle, and pauses and resumes them with its clock.
 * Both kinds get their clip through WithClip, which loads it on first use and keeps it. OnStart
 * subscribes to the clock, whose late updates also reopen the window that limits repeated starts;
 * OnEnd ends both subscriptions.
 */
#include "battle/looks/BattleSoundsCtrl.h"

#include "framework/services/resources/ResManager.h"

namespace Game::Runtime::System::Battle {

using Kestrel::Core::Audio::AudioManager;
using Kestrel::Core::Audio::ClipRef;

// The life of this object is the life of the sound: releasing the last handle stops it.
struct RepeatedSound {
  Engine::Ref<Engine::AudioSource> source;
  ~RepeatedSound() {
    if (source) AudioManager::Instance().StopSFX(source.Get());
  }
};

/// A paused sound isn't over.
static bool IsOver(const Engine::Ref<Engine::AudioSource>& source) {
  return !source || !(source->IsPlaying() || source->IsPaused());
}

void BattleSoundsCtrl::OnStart(BattleClock& clock) {
  time_ = 0;
  once_.clear();  // their sources have been reused for other sounds
  pauses_ = clock.PausedChanged.Add([this](bool paused) { Pause(paused); });
  late_ = clock.LateUpdates.Add([this](float seconds) {
    constexpr float Window = 0.3f;
    // One window serves all names, and the excess carries over: at 0.28 s, a step of 0.04 s clears
    // the set and leaves 0.02 s.
    if ((time_ += seconds) <= Window) return;
    time_ -= Window;
    started_.clear();
  });
}

void BattleSoundsCtrl::OnEnd() {
  late_.End();
  pauses_.End();
  // Without the subscription, no change of the clock would resume a paused sound any more.
  Pause(false);
}

void BattleSoundsCtrl::Pause(bool paused) {
  for (const auto& kept : repeated_)
    if (auto sound = kept.lock(); sound && sound->source) paused ? sound->source->Pause() : sound->source->Resume();
  std::erase_if(once_, IsOver);
  for (auto& source : once_) paused ? source->Pause() : source->Resume();
}

// With a kept clip the callback runs before this returns, otherwise once the load is done. If the
// load fails, it isn't called.
void BattleSoundsCtrl::WithClip(const std::string& name, std::function<void(ClipRef)> play) {
  if (auto clip = clips_.find(name); clip != clips_.end()) return play(clip->second);
  Kestrel::Core::Manager::ResManager::LoadAssetAsync<Engine::AudioClip>(
      name, [this, name, play = std::move(play)](ClipRef clip) {
        if (!clip) return;
        Keep(name, clip);
        play(clip);
      });
}

void BattleSoundsCtrl::PlayBattleSound(const std::string& name) {
  // The name is entered before its clip is loaded, so repeated calls during a slow load don't pile
  // up.
  if (name.empty() || !started_.insert(name).second) return;
  WithClip(name, [this](const ClipRef& clip) {
    std::erase_if(once_, IsOver);
    if (auto* source = AudioManager::Instance().PlayOneShot(clip)) once_.emplace_back(*source);
  });
}

std::shared_ptr<void> BattleSoundsCtrl::PlayBattleSoundRepeat(const std::string& name) {
  if (name.empty()) return nullptr;
  auto loop = std::make_shared<RepeatedSound>();
  std::erase_if(repeated_, [](const auto& kept) { return kept.expired(); });
  repeated_.push_back(loop);
  // A strong pointer would keep the sound wanted until its clip arrived, even if the caller had
  // let go of it.
  WithClip(name, [kept = std::weak_ptr(loop)](const ClipRef& clip) {
    if (auto wanted = kept.lock())
      if (auto* source = AudioManager::Instance().RepeatSFX(clip, -1)) wanted->source = *source;
  });
  return loop;
}

}  // namespace Game::Runtime::System::Battle
