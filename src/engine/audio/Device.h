#pragma once
#include <AL/al.h>
#include <AL/alc.h>

#include "engine/audio/Audio.h"

namespace Engine {

/// An open OpenAL device with its channels. It lives until the last clip that it knows is gone.
class AudioDevice {
 public:
  /// None when the machine has no device.
  static std::shared_ptr<AudioDevice> Open();
  ~AudioDevice();

  /// 0 when there are no more.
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

}  // namespace Engine
