#pragma once
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "engine/audio/Audio.h"
#include "framework/base/runtime/MonoSingleton.h"

namespace Kestrel::Core::Audio {

using ClipRef = std::shared_ptr<Engine::AudioClip>;

enum class MusicTransition { Swift = 0, LinearFade = 1, CrossFade = 2 };
/// Where a clip comes from: the asset catalog by key, or a web address.
enum class AudioLoadType { Res = 0, AA = 1, Url = 2 };

/// A sound that is playing.
class SoundEffect : public Engine::Component {
 public:
  Engine::Ref<Engine::AudioSource> Source;
  float OriginalVolume = 1;      // multiplied by the volume of all effects
  float Duration = 0, Time = 0;  // in total and left, in seconds; infinite for endless ones
  bool Singleton = false;        // playing it again prolongs it instead of starting a second one
  std::function<void()> Callback;

  std::string Name() const { return Source && Source->clip ? Source->clip->name : ""; }
  double Length() const { return Source && Source->clip ? Source->clip->Length() : 0; }
  double PlaybackPosition() const { return Source ? Source->Time() : 0; }
  /// The remaining part of it, from 1 to 0.
  float NormalizedTime() const { return Duration > 0 ? Time / Duration : 0; }
};

/// A clip that was loaded, and from where.
struct PlayListItem {
  std::string keyOrPath;
  ClipRef clip;
  AudioLoadType loadType;
  bool whilePlaying = false;  // music that was requested by its path: it leaves the list when it is over
};

struct SoundOptions {
  float volume = 1;
  float pitch = 1;
  bool singleton = false;
  std::function<void()> callback;              // called when it has ended by itself
  Engine::Vector3 worldPos;                    // of its scene object; does not affect how loud it is
  AudioLoadType loadType = AudioLoadType::AA;  // for requests by path
};

/// Music and sound effects, with volumes and switches that stay on the device. One piece of music plays at a time;
/// requesting the one that is playing changes nothing, and the latest of several requests wins. No fade interrupts
/// another.
class AudioManager : public Brook::Runtime::MonoSingleton<AudioManager> {
 public:
  // --- Music
  void PlayBGM(ClipRef clip, MusicTransition transition = MusicTransition::Swift, float transitionDuration = 1,
               std::optional<float> volume = {}, float pitch = 1, double playbackPos = 0);
  Engine::Task<> PlayBGM(std::string clipPath, MusicTransition transition, float transitionDuration,
                         std::optional<float> volume, float pitch, double playbackPos = 0,
                         AudioLoadType loadType = AudioLoadType::AA);
  // With the same defaults; where the clip comes from stands last.
  Engine::Task<> PlayBGM(std::string clipPath, MusicTransition transition, float transitionDuration,
                         std::optional<float> volume, AudioLoadType loadType = AudioLoadType::AA) {
    return PlayBGM(std::move(clipPath), transition, transitionDuration, volume, 1, 0, loadType);
  }
  Engine::Task<> PlayBGM(std::string clipPath, MusicTransition transition, float transitionDuration,
                         AudioLoadType loadType = AudioLoadType::AA) {
    return PlayBGM(std::move(clipPath), transition, transitionDuration, std::nullopt, loadType);
  }
  Engine::Task<> PlayBGM(std::string clipPath, MusicTransition transition, AudioLoadType loadType = AudioLoadType::AA) {
    return PlayBGM(std::move(clipPath), transition, 1, loadType);
  }
  Engine::Task<> PlayBGM(std::string clipPath, AudioLoadType loadType = AudioLoadType::AA) {
    return PlayBGM(std::move(clipPath), MusicTransition::Swift, loadType);
  }
  void StopBGM();
  void PauseBGM();
  void ResumeBGM();
  ClipRef CurrentBGMClip() const { return currentClip_; }
  bool IsMusicPlaying() const { return music_ && music_->IsPlaying(); }
  float MusicVolume() const { return musicVolume_; }
  void SetBGMVolume(float volume);
  bool IsMusicOn() const { return musicOn_; }
  void ToggleBGMMute(bool on);
  /// The source then repeats its clip at the present volume of the music, or silently if music is off.
  Engine::AudioSource& ConfigureMusicAudioSource(Engine::AudioSource& source) const;
  static void PlayMusicFromSource(Engine::AudioSource& source, ClipRef clip, double playbackPos, float pitch);
  /// Plays the clip as the music from now on, and ends a transition that is under way.
  void PlayBackgroundMusic(ClipRef clip, double playbackPos, float pitch);
  static bool FloatEquals(float num1, float num2, float threshold = 0.0001f) {
    return std::abs(num1 - num2) < threshold;
  }

  // --- Effects. Functions that take a clip act at once; those that take a path load it first, and return null if it is
  // missing.
  Engine::AudioSource* PlaySFX(ClipRef clip, float duration, SoundOptions options = {});
  /// Below 0 repeats for ever, 0 plays once.
  Engine::AudioSource* RepeatSFX(ClipRef clip, int repeat, SoundOptions options = {});
  Engine::AudioSource* PlayOneShot(ClipRef clip, SoundOptions options = {});
  Engine::Task<Engine::Ref<Engine::AudioSource>> PlaySFX(std::string clipPath, float duration,
                                                         SoundOptions options = {});
  Engine::Task<Engine::Ref<Engine::AudioSource>> RepeatSFX(std::string clipPath, int repeat, SoundOptions options = {});
  Engine::Task<Engine::Ref<Engine::AudioSource>> PlayOneShot(std::string clipPath, SoundOptions options = {});
  /// The object of an effect, ready to play the clip. The functions above start such objects and take them back.
  Engine::SceneObject& CreateSoundFx(const ClipRef& clip, Engine::Vector3 worldPos);
  void PauseAllSFX();
  void ResumeAllSFX();
  void StopSFX(const Engine::AudioSource* source);
  void RecyleAllRepeatSFX();
  void StopAllSFX();
  const std::vector<Engine::Ref<SoundEffect>>& SFXPool() const { return effects_; }
  /// The index of the first sound in that list that plays the clip, or -1.
  int IndexOfSoundFxPool(std::string_view clipName, bool singleton = false) const;
  float SoundVolume() const { return soundVolume_; }
  void SetSFXVolume(float volume);
  bool IsSoundOn() const { return soundOn_; }
  void ToggleSFXMute(bool on);
  bool IsMasterMute() const { return !musicOn_ && !soundOn_; }
  void ToggleMute(bool on);

  // --- Settings of the device
  void SaveBGMPreferences();
  void SaveSFXPreferences();
  /// What is stored, or else the present volume.
  float LoadBGMVolume() const;
  float LoadSFXVolume() const;
  /// The same for the switches: true while music or effects are on.
  bool LoadBGMMuteStatus() const;
  bool LoadSFXMuteStatus() const;
  void SaveAllPreferences();
  static void ClearAllPreferences();

  // --- The clips that are loaded
  /// Null, with an error logged, when there is no such clip.
  Engine::Task<ClipRef> LoadClip(AudioLoadType loadType, std::string path, bool addToPlaylist = true);
  Engine::Task<ClipRef> LoadClipFromRes(std::string path, bool addToPlaylist = true) {
    return LoadClip(AudioLoadType::Res, std::move(path), addToPlaylist);
  }
  Engine::Task<ClipRef> LoadClipFromAA(std::string key, bool addToPlaylist = true) {
    return LoadClip(AudioLoadType::AA, std::move(key), addToPlaylist);
  }
  Engine::Task<ClipRef> LoadClipFromUrl(std::string audioUrl, bool addToPlaylist = true) {
    return LoadClip(AudioLoadType::Url, std::move(audioUrl), addToPlaylist);
  }
  const std::vector<PlayListItem>& Playlist() const { return playlist_; }
  /// Each clip is added only once.
  void AddToPlaylist(PlayListItem item);
  void AddToPlaylist(ClipRef clip, std::string keyOrPath, AudioLoadType loadType) {
    AddToPlaylist({std::move(keyOrPath), std::move(clip), loadType});
  }
  ClipRef GetClipFromPlaylist(std::string_view clipName) const;
  /// Unloads it, too, and sorts the rest by name.
  void RemoveFromPlaylist(const ClipRef& clip);
  /// The item stays in the list.
  static void Unload(const PlayListItem& item);
  /// Adds every clip with this label in the catalog to the list, or replaces the list with them.
  Engine::Task<> LoadPlaylistFromRes(std::string label, bool overwrite);
  void EmptyPlaylist();

  // For a scene that brings the component: its own volumes count at the start, not those stored on the device.
  bool useMusicVolOnStart = false, useSfxVolOnStart = false;
  float musicVolOnStart = 1, sfxVolOnStart = 1;

  void OnSingletonInit() override;
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  void StepTransition();
  void Forget(const ClipRef& over);
  void RetireEffects();
  SoundEffect* StartEffect(const ClipRef& clip, bool loop, float duration, SoundOptions options);
  /// If the clip already plays as a singleton, that one goes on for `duration` instead.
  Engine::AudioSource* PlayFor(float duration, const ClipRef& clip, bool loop, SoundOptions options);
  void EndEffect(size_t index);

  Engine::Ref<Engine::AudioSource> music_, crossFade_;
  ClipRef currentClip_, nextClip_;
  float transitionDuration_ = 0, transitionTime_ = 0, transitionVolume_ = 0;
  bool fadingIn_ = false;
  uint64_t musicRequests_ = 0;  // by path, counted
  uint64_t latestMusic_ = 0;    // those up to this one came before the music that plays

  std::vector<Engine::Ref<SoundEffect>> effects_, idle_;
  std::vector<PlayListItem> playlist_;
  float musicVolume_ = 1, soundVolume_ = 1;
  bool musicOn_ = true, soundOn_ = true;
};
BOOST_DESCRIBE_STRUCT(AudioManager, (), (useMusicVolOnStart, useSfxVolOnStart, musicVolOnStart, sfxVolOnStart))

}  // namespace Kestrel::Core::Audio
