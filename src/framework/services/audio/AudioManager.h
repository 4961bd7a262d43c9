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

/// A sound that plays now.
class SoundEffect : public Engine::Component {
 public:
  Engine::Ref<Engine::AudioSource> Source;
  float OriginalVolume = 1;      // multiplied by the volume of all effects
  float Duration = 0, Time = 0;  // given and left, in seconds; infinite for endless ones
  bool Singleton = false;        // asked for again, it goes on longer instead of playing twice
  std::function<void()> Callback;

  std::string Name() const { return Source && Source->clip ? Source->clip->name : ""; }
  double Length() const { return Source && Source->clip ? Source->clip->Length() : 0; }
  double PlaybackPosition() const { return Source ? Source->Time() : 0; }
  /// What is left of it: from 1 to 0.
  float NormalizedTime() const { return Duration > 0 ? Time / Duration : 0; }
};

/// A clip that was loaded, and from where.
struct PlayListItem {
  std::string keyOrPath;
  ClipRef clip;
  AudioLoadType loadType;
  bool whilePlaying = false;  // music that was asked for by its path: it leaves the list when it is over
};

struct SoundOptions {
  float volume = 1;
  float pitch = 1;
  bool singleton = false;
  std::function<void()> callback;              // when it has ended by itself
  Engine::Vector3 worldPos;                    // of its scene object; sounds are as loud everywhere
  AudioLoadType loadType = AudioLoadType::AA;  // of a path
};

/// Music and sound effects, with volumes and switches that stay on the device. One music plays at a time; a request for
/// the one that is playing changes nothing, and of several requests the latest wins.
class AudioManager : public Brook::Runtime::MonoSingleton<AudioManager> {
 public:
  // --- Music
  void PlayBGM(ClipRef clip, MusicTransition transition = MusicTransition::Swift, float transitionDuration = 1,
               std::optional<float> volume = {}, float pitch = 1, double playbackPos = 0);
  Engine::Task<> PlayBGM(std::string clipPath, AudioLoadType loadType = AudioLoadType::AA,
                         MusicTransition transition = MusicTransition::Swift, float transitionDuration = 1,
                         std::optional<float> volume = {}, float pitch = 1, double playbackPos = 0);
  void StopBGM();
  void PauseBGM();
  void ResumeBGM();
  ClipRef CurrentBGMClip() const { return currentClip_; }
  bool IsMusicPlaying() const { return music_ && music_->IsPlaying(); }
  float MusicVolume() const { return musicVolume_; }
  void SetBGMVolume(float volume);
  bool IsMusicOn() const { return musicOn_; }
  void ToggleBGMMute(bool on);

  // --- Effects. The clip forms act at once; the path forms load first and answer none for a missing clip.
  Engine::AudioSource* PlaySFX(ClipRef clip, float duration, SoundOptions options = {});
  /// Below 0 repeats for ever, 0 plays once.
  Engine::AudioSource* RepeatSFX(ClipRef clip, int repeat, SoundOptions options = {});
  Engine::AudioSource* PlayOneShot(ClipRef clip, SoundOptions options = {});
  Engine::Task<Engine::Ref<Engine::AudioSource>> PlaySFX(std::string clipPath, float duration,
                                                         SoundOptions options = {});
  Engine::Task<Engine::Ref<Engine::AudioSource>> RepeatSFX(std::string clipPath, int repeat, SoundOptions options = {});
  Engine::Task<Engine::Ref<Engine::AudioSource>> PlayOneShot(std::string clipPath, SoundOptions options = {});
  void PauseAllSFX();
  void ResumeAllSFX();
  void StopSFX(const Engine::AudioSource* source);
  void RecyleAllRepeatSFX();
  void StopAllSFX();
  const std::vector<Engine::Ref<SoundEffect>>& SFXPool() const { return effects_; }
  /// The first one of a clip in that list, or -1.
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
  void SaveAllPreferences();
  static void ClearAllPreferences();

  // --- The clips that are loaded
  /// None, with an error logged, when there is no such clip.
  Engine::Task<ClipRef> LoadClip(AudioLoadType loadType, std::string path, bool addToPlaylist = true);
  const std::vector<PlayListItem>& Playlist() const { return playlist_; }
  /// Once for each clip.
  void AddToPlaylist(PlayListItem item);
  ClipRef GetClipFromPlaylist(std::string_view clipName) const;
  /// Unloads it, too.
  void RemoveFromPlaylist(const ClipRef& clip);
  /// Every clip of a label of the catalog, beside those that are there or in their place.
  Engine::Task<> LoadPlaylistFromRes(std::string label, bool overwrite);
  void EmptyPlaylist();

  // For a scene that brings the component: its own volumes count at the start, not those stored on the device.
  bool useMusicVolOnStart = false, useSfxVolOnStart = false;
  float musicVolOnStart = 1, sfxVolOnStart = 1;

  void OnSingletonInit() override;
  void OnUpdate() override;
  void OnDestroy() override;

 private:
  Engine::AudioSource& MakeMusicChannel();
  void StartMusic(ClipRef clip, double position, float pitch);
  void StepTransition();
  void Forget(const ClipRef& over);
  void RetireEffects();
  SoundEffect* StartEffect(const ClipRef& clip, bool loop, float duration, SoundOptions options);
  /// A singleton that is running goes on for so long instead.
  Engine::AudioSource* PlayFor(float duration, const ClipRef& clip, bool loop, SoundOptions options);
  void EndEffect(size_t index);

  Engine::Ref<Engine::AudioSource> music_, crossFade_;
  ClipRef currentClip_, nextClip_;
  float transitionDuration_ = 0, transitionTime_ = 0, transitionVolume_ = 0;
  bool fadingIn_ = false;
  uint64_t musicRequests_ = 0;

  std::vector<Engine::Ref<SoundEffect>> effects_, idle_;
  std::vector<PlayListItem> playlist_;
  float musicVolume_ = 1, soundVolume_ = 1;
  bool musicOn_ = true, soundOn_ = true;
};
BOOST_DESCRIBE_STRUCT(AudioManager, (), (useMusicVolOnStart, useSfxVolOnStart, musicVolOnStart, sfxVolOnStart))

}  // namespace Kestrel::Core::Audio
