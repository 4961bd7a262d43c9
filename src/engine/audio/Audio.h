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
  /// Throws `ArgumentError` for bytes that are no sound.
  AudioClip(std::string name, std::span<const uint8_t> file);
  ~AudioClip();
  const std::string name;
  double Length() const { return length_; }  // seconds

  /// Long music is decoded bit by bit while it plays: whole, it would take a quarter of a second and 20 MB.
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

/// Plays one clip at a time, by the unscaled clock of the loop. After the natural end it is not playing and stands at
/// 0.
class AudioSource : public Component {
 public:
  std::shared_ptr<AudioClip> clip;  // another one ends what plays
  float volume = 1;
  float pitch = 1;  // -3 to 3; what is below 0 plays forwards too
  bool loop = false, mute = false;
  int priority = 128;  // lower ones keep their voice when there are too many

  /// From the start, or from the place set just before. Does nothing without a clip or while switched off.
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

/// The mixer. It takes over what the sources say once a frame, after the late updates.
class Audio {
 public:
  Audio();
  ~Audio();
  static Audio& Current();

  /// Makes sounds heard from now on; false when the machine has no device. Without one, as in tests, clips play in
  /// silence and end in their time.
  bool OpenDevice();

  size_t Playing() const;
  /// How many sources are heard at once. Beyond that, loops and those that started first keep their voice among equals.
  static constexpr size_t MaxVoices = 32;

 private:
  friend class AudioSource;
  struct Parts;
  std::unique_ptr<Parts> parts_;
};

}  // namespace Engine
