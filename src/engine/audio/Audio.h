#pragma once
#include <memory>
#include <mutex>
#include <span>
#include <vector>

#include "engine/core/ComponentType.h"
#include "engine/core/Loop.h"

namespace Engine {

/// A sound in memory (Ogg Vorbis, FLAC or WAV). One key gives one clip while somebody holds it.
class AudioClip {
 public:
  /// Throws `ArgumentError` when the bytes are not a sound file.
  AudioClip(std::string name, std::span<const uint8_t> file);
  ~AudioClip();
  const std::string name;
  double Length() const { return length_; }  // seconds

  /// Long music is decoded piece by piece while it plays: decoding all of it first would take a quarter of a second and
  /// 20 MB.
  bool IsStreamed() const { return streamed_; }

  struct Buffer;
  Buffer& GetBuffer() const {
    Decode();
    return *buffer_;
  }

 private:
  friend class AudioStream;
  void Decode() const;

  mutable std::once_flag decoded_;
  mutable std::vector<uint8_t> file_;  // until it is decoded
  bool streamed_ = false;
  std::unique_ptr<Buffer> buffer_;
  double length_ = 0;
};

/// Plays one clip at a time, on the unscaled clock of the loop. When the clip has ended by itself, the source is not
/// playing and its time is 0.
class AudioSource : public Component {
 public:
  std::shared_ptr<AudioClip> clip;  // changing it stops what plays
  float volume = 1;
  float pitch = 1;  // -3 to 3; negative values play forwards too
  bool loop = false, mute = false;
  int priority = 128;  // when too many sources play, lower values keep their voice

  /// Plays from the start, or from the time set just before. Does nothing without a clip or while switched off.
  void Play();
  void Pause();
  void Resume();
  void Stop();
  bool IsPlaying() const;
  bool IsPaused() const;
  double Time() const;  // seconds into the clip
  void SetTime(double seconds);

  void OnDisable() override { Stop(); }

 private:
  friend class Audio;
  struct Voice;
  std::shared_ptr<Voice> voice_;  // while it plays or pauses
  double start_ = 0;              // where the next `Play` begins
};
BOOST_DESCRIBE_STRUCT(AudioSource, (), (volume, pitch, loop, mute, priority))

/// The mixer. Once a frame, after the late updates, it applies what the sources ask for.
class Audio {
 public:
  Audio();
  ~Audio();
  static Audio& Current();

  /// Makes sounds audible from now on; false when the machine has no audio device. Without one, as in tests, clips play
  /// silently and still end on time.
  bool OpenDevice();

  size_t Playing() const;
  /// How many sources are heard at once. Beyond that `priority` decides, and among equals loops and older sounds win.
  static constexpr size_t MaxVoices = 32;

 private:
  friend class AudioSource;
  struct Impl;
  std::unique_ptr<Impl> impl_;
};

}  // namespace Engine
