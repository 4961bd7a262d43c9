/*
 * Plays one piece of music and a number of sound effects, and loads and unloads their clips. Music
 * requests lead to PlayBackgroundMusic at once, or set `nextClip_`, which marks a transition that
 * OnUpdate carries on frame by frame. Effects run on child objects that move from `effects_` to
 * `idle_` when they end and are used again. `playlist_` records where clips came from; music and
 * effects both release clips through it, and first check that the other side no longer needs them.
 * Requests by path load the clip first, then go the same way as those with a clip.
 */
#include "framework/services/audio/AudioManager.h"

#include "engine/base/Lists.h"
#include "engine/storage/Storage.h"
#include "engine/web/Http.h"
#include "framework/services/resources/ResManager.h"

namespace Kestrel::Core::Audio {
namespace {

constexpr std::string_view BGMVolKey = "BGMVol", SFXVolKey = "SFXVol";
// These two hold 1 while the sound is ON.
constexpr std::string_view BGMMuteKey = "BGMMute", SFXMuteKey = "SFXMute";

// Taking frame times from infinity leaves infinity, so an endless effect never runs out and can
// still be found by an exact comparison.
constexpr float Endless = std::numeric_limits<float>::infinity();

Engine::Preferences& Stored() { return Engine::Preferences::Current(); }

}  // namespace

// Switches and volumes come first, because ConfigureMusicAudioSource copies them to the source.
// With nothing stored, the Load functions give back the values the fields already have.
void AudioManager::OnSingletonInit() {
  musicOn_ = LoadBGMMuteStatus();
  soundOn_ = LoadSFXMuteStatus();
  musicVolume_ = std::clamp(useMusicVolOnStart ? musicVolOnStart : LoadBGMVolume(), 0.0f, 1.0f);
  soundVolume_ = std::clamp(useSfxVolOnStart ? sfxVolOnStart : LoadSFXVolume(), 0.0f, 1.0f);
  music_ = ConfigureMusicAudioSource(Object().GetOrAdd<Engine::AudioSource>());
}

void AudioManager::OnDestroy() { SaveAllPreferences(); }

void AudioManager::OnUpdate() {
  RetireEffects();
  if (nextClip_) StepTransition();
}

// --- Music

Engine::AudioSource& AudioManager::ConfigureMusicAudioSource(Engine::AudioSource& source) const {
  source.loop = true;
  source.volume = musicVolume_;
  source.mute = !musicOn_;
  return source;
}

/// Unloads music that is over; it is loaded again when needed.
void AudioManager::Forget(const ClipRef& over) {
  // Callers change `currentClip_` and `nextClip_` before they call this, so a clip that is still
  // wanted is recognised here and stays loaded.
  if (!over || over == currentClip_ || over == nextClip_) return;
  auto item = std::ranges::find(playlist_, over, &PlayListItem::clip);
  if (item != playlist_.end()) {
    // Clips that were put in the list in another way, such as by LoadPlaylistFromRes, stay there
    // for the next time.
    if (item->whilePlaying) RemoveFromPlaylist(over);
  } else if (Manager::ResManager::IsLoaded(over->name)) {
    Manager::ResManager::Unload(over->name);
  }
}

void AudioManager::PlayMusicFromSource(Engine::AudioSource& source, ClipRef clip, double playbackPos, float pitch) {
  source.clip = std::move(clip);
  source.pitch = std::clamp(pitch, -3.0f, 3.0f);
  source.Play();
  source.SetTime(playbackPos);
}

void AudioManager::PlayBackgroundMusic(ClipRef clip, double playbackPos, float pitch) {
  PlayMusicFromSource(*music_, clip, playbackPos, pitch);
  music_->volume = musicVolume_;  // a fade may have lowered it
  // The exchange happens before Forget runs, so starting the current clip anew does not unload it.
  // The same holds below when the next clip has just become the current one.
  Forget(std::exchange(currentClip_, std::move(clip)));
  Forget(std::exchange(nextClip_, nullptr));
  if (crossFade_) {
    crossFade_->Stop();
    Engine::Destroy(crossFade_.Get());
    crossFade_ = nullptr;
  }
}

void AudioManager::PlayBGM(ClipRef clip, MusicTransition transition, float transitionDuration,
                           std::optional<float> volume, float pitch, double playbackPos) {
  if (!clip) return;
  // This happens even if the clip already plays: asking for it again also cancels whatever is
  // still loading.
  latestMusic_ = musicRequests_;  // requests that are still loading are out of date now
  if (clip == currentClip_) return;
  if (transition == MusicTransition::Swift || transitionDuration <= 0 || !currentClip_) {
    PlayBackgroundMusic(std::move(clip), playbackPos, pitch);
    SetBGMVolume(volume.value_or(musicVolume_));
    return;
  }
  if (nextClip_) return Engine::Log::Warning("尝试在背景音乐仍处于活动状态时对背景音乐执行过渡效果");
  // The time runs down from the full duration to 0. A linear fade then runs it up again, so it
  // takes twice the duration: with 2 seconds, 2 to silence and 2 back.
  transitionDuration_ = transitionTime_ = transitionDuration;
  transitionVolume_ = musicVolume_;
  fadingIn_ = false;
  nextClip_ = std::move(clip);
  if (transition != MusicTransition::CrossFade) return;
  // Both clips must sound together, so the new one gets a source of its own. It starts silent, and
  // StepTransition raises it by as much as the old one falls.
  crossFade_ = ConfigureMusicAudioSource(Object().Add<Engine::AudioSource>());
  crossFade_->volume = 0;
  crossFade_->priority = 0;
  PlayMusicFromSource(*crossFade_, nextClip_, 0, pitch);
}

void AudioManager::StepTransition() {
  // Fades go by game time: they stand still while a battle is paused.
  float step = Engine::GetClock().deltaTime;
  transitionTime_ += fadingIn_ ? step : -step;
  // With a duration of 2 and a volume of 0.8, after one second the share is 0.5: the old music is
  // at 0.4, and in a cross-fade the new one gets the other 0.4.
  float share = std::clamp(transitionTime_ / transitionDuration_, 0.0f, 1.0f);
  music_->volume = transitionVolume_ * share;
  if (crossFade_) {
    crossFade_->volume = std::clamp(transitionVolume_ - music_->volume, 0.0f, 1.0f);
    // ToggleBGMMute only reaches `music_`, so the second source follows it here.
    crossFade_->mute = music_->mute;
  }
  if (fadingIn_ ? share < 1 : share > 0) return;
  if (crossFade_) {
    // The main source takes the new clip over at the position the second one has reached.
    // PlayBackgroundMusic then removes the second source and clears `nextClip_`, so the volume set
    // below gets through to the source.
    PlayBackgroundMusic(nextClip_, crossFade_->Time(), crossFade_->pitch);
    SetBGMVolume(transitionVolume_);
  } else if (fadingIn_) {
    music_->pitch = 1;
    // Only now does the new clip count as the current one; until the fade-in is over,
    // CurrentBGMClip still gives the old one. `nextClip_` has to be null before SetBGMVolume,
    // which otherwise leaves the source alone.
    Forget(std::exchange(currentClip_, std::exchange(nextClip_, nullptr)));
    SetBGMVolume(transitionVolume_);
  } else {  // silent: the new clip begins and comes up
    fadingIn_ = true;
    transitionTime_ = 0;
    PlayMusicFromSource(*music_, nextClip_, 0, music_->pitch);
  }
}

Engine::Task<> AudioManager::PlayBGM(std::string clipPath, MusicTransition transition, float transitionDuration,
                                     std::optional<float> volume, float pitch, double playbackPos,
                                     AudioLoadType loadType) {
  // Numbers show which request is newer, as loads may finish in another order. If 2 is loaded
  // before 1, `latestMusic_` is 2 and request 1 is dropped when it arrives.
  uint64_t request = ++musicRequests_;
  ClipRef clip = co_await LoadClip(loadType, clipPath, false);
  AddToPlaylist({std::move(clipPath), clip, loadType, true});
  if (clip && request > latestMusic_) {
    PlayBGM(clip, transition, transitionDuration, volume, pitch, playbackPos);
    // The call above marked all requests so far as out of date. Going back to this number lets
    // newer ones that are still loading replace this music.
    latestMusic_ = request;
  }
  Forget(clip);  // unless it is played now
}

void AudioManager::StopBGM() {
  if (music_->IsPlaying()) music_->Stop();
}
void AudioManager::PauseBGM() {
  if (music_->IsPlaying()) music_->Pause();
}
void AudioManager::ResumeBGM() {
  if (!music_->IsPlaying()) music_->Resume();
}

void AudioManager::SetBGMVolume(float volume) {
  musicVolume_ = std::clamp(volume, 0.0f, 1.0f);
  // During a transition StepTransition sets the volume of the source in each frame, and a change
  // here would be heard as a jump.
  if (!nextClip_) music_->volume = musicVolume_;
}

void AudioManager::ToggleBGMMute(bool on) {
  musicOn_ = on;
  music_->mute = !on;
}

// --- Effects

int AudioManager::IndexOfSoundFxPool(std::string_view clipName, bool singleton) const {
  auto found = std::ranges::find_if(effects_, [&](const auto& effect) {
    return effect && effect->Singleton == singleton && effect->Name() == clipName;
  });
  return found == effects_.end() ? -1 : static_cast<int>(found - effects_.begin());
}

// The object is not in `effects_` until StartEffect puts it there, so RetireEffects does not take
// back one that was requested directly.
Engine::SceneObject& AudioManager::CreateSoundFx(const ClipRef& clip, Engine::Vector3 worldPos) {
  Engine::Ref<SoundEffect> effect;
  // Idle entries whose component is gone are dropped on the way to one that can be used.
  while (!idle_.empty() && !effect) {
    effect = idle_.back();
    idle_.pop_back();
  }
  if (!effect) {
    Engine::SceneObject& object = Engine::SceneObject::Create("TempAudio", &Object());
    effect = object.Add<SoundEffect>();
    effect->Source = object.Add<Engine::AudioSource>();
  }
  effect->Object().SetPosition(worldPos);
  effect->Source->clip = clip;
  effect->Source->mute = !soundOn_;
  return effect->Object();
}

SoundEffect* AudioManager::StartEffect(const ClipRef& clip, bool loop, float duration, SoundOptions options) {
  auto* effect = CreateSoundFx(clip, options.worldPos).Get<SoundEffect>();
  // The object may have served another sound before, so each setting is written anew.
  effect->Duration = effect->Time = duration;
  effect->OriginalVolume = options.volume;
  effect->Singleton = options.singleton;
  effect->Callback = std::move(options.callback);
  Engine::AudioSource& source = *effect->Source;
  source.loop = loop;
  source.volume = soundVolume_ * options.volume;
  source.pitch = options.pitch;
  source.Play();
  effects_.emplace_back(effect);
  return effect;
}

Engine::AudioSource* AudioManager::PlayFor(float duration, const ClipRef& clip, bool loop, SoundOptions options) {
  // A running singleton only gets its time set again; apart from the duration, the new request has
  // no effect on it.
  int running = IndexOfSoundFxPool(clip->name, true);
  SoundEffect* effect = running < 0 ? StartEffect(clip, loop, duration, std::move(options)) : effects_[running].Get();
  effect->Duration = effect->Time = duration;
  return effect->Source.Get();
}

Engine::AudioSource* AudioManager::PlaySFX(ClipRef clip, float duration, SoundOptions options) {
  // Written this way, the test also turns away a duration that is not a number.
  if (!clip || !(duration > 0)) return nullptr;
  // A clip of 2 seconds with a duration of 5 loops until the time is up; one of 8 seconds plays
  // once and is cut off after 5.
  return PlayFor(duration, clip, clip->Length() < duration, std::move(options));
}

Engine::AudioSource* AudioManager::RepeatSFX(ClipRef clip, int repeat, SoundOptions options) {
  if (!clip) return nullptr;
  if (repeat == 0) return PlayOneShot(std::move(clip), std::move(options));
  // Three repeats of a clip of 2 seconds become a loop that RetireEffects ends after 6.
  return PlayFor(repeat < 0 ? Endless : static_cast<float>(clip->Length() * repeat), clip, true, std::move(options));
}

Engine::AudioSource* AudioManager::PlayOneShot(ClipRef clip, SoundOptions options) {
  if (!clip) return nullptr;
  // One-shots may overlap, and PlayFor must not find and prolong them.
  options.singleton = false;
  return StartEffect(clip, false, static_cast<float>(clip->Length()), std::move(options))->Source.Get();
}

Engine::Task<Engine::Ref<Engine::AudioSource>> AudioManager::PlaySFX(std::string clipPath, float duration,
                                                                     SoundOptions options) {
  // Loading also adds the clip to the playlist, where EndEffect finds it to unload it after its
  // last use.
  ClipRef clip = co_await LoadClip(options.loadType, std::move(clipPath));
  co_return Engine::Ref<Engine::AudioSource>(PlaySFX(clip, duration, std::move(options)));
}
Engine::Task<Engine::Ref<Engine::AudioSource>> AudioManager::RepeatSFX(std::string clipPath, int repeat,
                                                                       SoundOptions options) {
  ClipRef clip = co_await LoadClip(options.loadType, std::move(clipPath));
  co_return Engine::Ref<Engine::AudioSource>(RepeatSFX(clip, repeat, std::move(options)));
}
Engine::Task<Engine::Ref<Engine::AudioSource>> AudioManager::PlayOneShot(std::string clipPath, SoundOptions options) {
  ClipRef clip = co_await LoadClip(options.loadType, std::move(clipPath));
  co_return Engine::Ref<Engine::AudioSource>(PlayOneShot(clip, std::move(options)));
}

void AudioManager::RetireEffects() {
  for (auto& effect : effects_)  // not those that begin in this frame, or short ones would be cut off at the end
    if (effect && effect->Source->IsPlaying() && effect->Source->Time() > 0)
      effect->Time -= Engine::GetClock().unscaledDeltaTime;
  // Entries whose component is gone end here too. Paused effects stay, and their time stands
  // still.
  for (size_t i = effects_.size(); i-- > 0;) {
    SoundEffect* effect = effects_[i].Get();
    // A clip may end early, as with a higher pitch.
    if (effect && effect->Time > 0.0001f && (effect->Source->IsPlaying() || effect->Source->IsPaused())) continue;
    // Taken out first, because EndEffect clears it. It is called last, when the lists are in order
    // again, since it may start or stop effects itself; the index is not used after that.
    auto callback = effect ? std::move(effect->Callback) : nullptr;
    EndEffect(i);
    if (callback) callback();
    return;  // at most one a frame
  }
}

void AudioManager::EndEffect(size_t index) {
  // A copy, because the entry in the list is erased next.
  Engine::Ref<SoundEffect> effect = effects_[index];
  effects_.erase(effects_.begin() + static_cast<ptrdiff_t>(index));
  if (!effect) return;
  ClipRef clip = effect->Source->clip;
  effect->Source->Stop();
  effect->Source->clip = nullptr;
  // Effects that are stopped by request end without their callback; only RetireEffects calls it.
  effect->Callback = nullptr;
  idle_.push_back(effect);

  // The clip is unloaded with its last user.
  for (auto& other : effects_)
    if (other && other->Source->clip == clip) return;
  // The music may use the same clip, and then it is up to Forget to unload it.
  if (clip == currentClip_ || clip == nextClip_) return;
  RemoveFromPlaylist(clip);
}

void AudioManager::PauseAllSFX() {
  for (auto& effect : effects_)
    if (effect && effect->Source->IsPlaying()) effect->Source->Pause();
}
void AudioManager::ResumeAllSFX() {
  for (auto& effect : effects_)
    if (effect && !effect->Source->IsPlaying()) effect->Source->Resume();
}
void AudioManager::StopSFX(const Engine::AudioSource* source) {
  // A null source ends the loop at once.
  for (size_t i = effects_.size(); source && i-- > 0;)
    if (effects_[i] && effects_[i]->Source == source) return EndEffect(i);
}
void AudioManager::RecyleAllRepeatSFX() {
  for (size_t i = effects_.size(); i-- > 0;)
    if (effects_[i] && effects_[i]->Time == Endless) EndEffect(i);
}
void AudioManager::StopAllSFX() {
  while (!effects_.empty()) EndEffect(effects_.size() - 1);
}

void AudioManager::SetSFXVolume(float volume) {
  soundVolume_ = std::clamp(volume, 0.0f, 1.0f);
  // Computed from the effect's own volume, not from the present one, so changes do not add up: 0.8
  // for an effect of 0.5 gives 0.4, whatever was set before.
  for (auto& effect : effects_)
    if (effect) effect->Source->volume = soundVolume_ * effect->OriginalVolume;
}

// True means audible, so the source gets the opposite.
void AudioManager::ToggleSFXMute(bool on) {
  soundOn_ = on;
  for (auto& effect : effects_)
    if (effect) effect->Source->mute = !on;
}

void AudioManager::ToggleMute(bool on) {
  ToggleBGMMute(on);
  ToggleSFXMute(on);
}

// --- Settings and clips

void AudioManager::SaveBGMPreferences() {
  Stored().SetInt(BGMMuteKey, musicOn_);
  Stored().SetFloat(BGMVolKey, musicVolume_);
  Stored().Save();
}
void AudioManager::SaveSFXPreferences() {
  Stored().SetInt(SFXMuteKey, soundOn_);
  Stored().SetFloat(SFXVolKey, soundVolume_);
  Stored().Save();
}
float AudioManager::LoadBGMVolume() const { return Stored().GetFloat(BGMVolKey, musicVolume_); }
bool AudioManager::LoadBGMMuteStatus() const { return Stored().GetInt(BGMMuteKey, musicOn_) != 0; }
float AudioManager::LoadSFXVolume() const { return Stored().GetFloat(SFXVolKey, soundVolume_); }
bool AudioManager::LoadSFXMuteStatus() const { return Stored().GetInt(SFXMuteKey, soundOn_) != 0; }
void AudioManager::SaveAllPreferences() {
  SaveSFXPreferences();
  SaveBGMPreferences();
}
void AudioManager::ClearAllPreferences() {
  // Only the stored values go. The present volumes and switches stay as they are, and the next
  // save, at the latest in OnDestroy, writes them again.
  for (std::string_view key : {BGMVolKey, SFXVolKey, BGMMuteKey, SFXMuteKey}) Stored().Delete(key);
  Stored().Save();
}

Engine::Task<ClipRef> AudioManager::LoadClip(AudioLoadType loadType, std::string path, bool addToPlaylist) {
  ClipRef clip;
  if (loadType == AudioLoadType::Url) {
    Engine::HttpResponse reply = co_await Engine::Http::Current().Get(path);
    if (reply.failed) {
      Engine::Log::Error("Error downloading audio clip at {} : {}", path, reply.error);
      co_return nullptr;
    }
    try {
      // Data that cannot be made into a clip is logged, and the caller gets null, as after a
      // failed download.
      clip = std::make_shared<Engine::AudioClip>(path, reply.body);
    } catch (const Engine::ArgumentError& error) {
      Engine::Log::Error("Error downloading audio clip at {} : {}", path, error.what());
    }
  } else {
    clip = co_await Manager::ResManager::LoadAssetAsync<Engine::AudioClip>(path);
    if (!clip) Engine::Log::Error("AudioClip '{}' not found", path);
  }
  if (clip && addToPlaylist) AddToPlaylist({path, clip, loadType});
  co_return clip;
}

void AudioManager::AddToPlaylist(PlayListItem item) {
  // Clips are compared by identity, not by path. The first entry stays with its `whilePlaying`, so
  // requesting a listed clip as music does not make it leave the list afterwards.
  if (item.clip && !Engine::Contains(playlist_, item.clip, &PlayListItem::clip)) playlist_.push_back(std::move(item));
}

ClipRef AudioManager::GetClipFromPlaylist(std::string_view clipName) const {
  for (const PlayListItem& item : playlist_)
    if (item.clip->name == clipName) return item.clip;
  return nullptr;
}

void AudioManager::Unload(const PlayListItem& item) {
  // Clips from the web did not come through ResManager, so there is nothing to release there; they
  // go with their last reference.
  if (item.loadType != AudioLoadType::Url && Manager::ResManager::IsLoaded(item.keyOrPath))
    Manager::ResManager::Unload(item.keyOrPath);
}

void AudioManager::RemoveFromPlaylist(const ClipRef& clip) {
  auto item = std::ranges::find(playlist_, clip, &PlayListItem::clip);
  if (item == playlist_.end()) return;
  // Comes before erasing, as it needs the key in the item.
  Unload(*item);
  playlist_.erase(item);
  std::ranges::sort(playlist_, {}, [](const PlayListItem& rest) -> const std::string& { return rest.clip->name; });
}

Engine::Task<> AudioManager::LoadPlaylistFromRes(std::string label, bool overwrite) {
  std::vector<PlayListItem> found;
  for (const std::string& key : Engine::Assets::Current().Keys<Engine::AudioClip>(label))
    if (ClipRef clip = co_await LoadClipFromRes(key, false)) found.push_back({key, clip, AudioLoadType::Res});
  // The old list stays until all clips are loaded, and also when none were found. Clips in both
  // lists are kept: with A and B listed and B and C found, only A is unloaded.
  if (overwrite && !found.empty()) {
    for (const PlayListItem& item : std::exchange(playlist_, {}))
      if (!Engine::Contains(found, item.clip, &PlayListItem::clip)) Unload(item);
  }
  for (PlayListItem& item : found) AddToPlaylist(std::move(item));
}

void AudioManager::EmptyPlaylist() {
  for (const PlayListItem& item : std::exchange(playlist_, {})) Unload(item);
}

}  // namespace Kestrel::Core::Audio
