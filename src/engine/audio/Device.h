#pragma once
#include <AL/al.h>
#include <AL/alc.h>

#include <array>

#include "engine/audio/Audio.h"

namespace Engine {

/// An open OpenAL device with its channels. It lives until the last clip that it knows is gone.
class AudioDevice {
 public:
  /// Null when the machine has no device.
  static std::shared_ptr<AudioDevice> Open();
  ~AudioDevice();

  /// 0 when all channels are taken.
  ALuint TakeChannel();
  void GiveBack(ALuint channel);

 private:
  AudioDevice() = default;
  ALCdevice* device_ = nullptr;
  ALCcontext* context_ = nullptr;
  std::vector<ALuint> free_;
};

/// The samples of a clip, until the device has taken them.
struct AudioClip::Buffer {
  std::vector<int16_t> samples;
  int channels = 1, rate = 0;

  ALuint In(const std::shared_ptr<AudioDevice>& device);
  ~Buffer();

 private:
  std::shared_ptr<AudioDevice> device_;
  ALuint name_ = 0;
};

/// The playback of a streamed clip. A few seconds are decoded ahead, in case frames take long.
class AudioStream {
 public:
  AudioStream(std::shared_ptr<AudioDevice> device, std::shared_ptr<AudioClip> clip, ALuint channel);
  /// Destroy it only after the channel has been given back.
  ~AudioStream();

  /// Continues from there; the channel is stopped until it is played again.
  void Seek(double seconds);
  /// Decodes the next quarter of a second if there is room for it: call it once a frame.
  void Feed(bool loop);

 private:
  struct Reader;
  std::shared_ptr<AudioDevice> device_;
  std::shared_ptr<AudioClip> clip_;
  std::unique_ptr<Reader> reader_;
  ALuint channel_;
  std::array<ALuint, 16> buffers_{};
  std::vector<ALuint> free_;
};

}  // namespace Engine
