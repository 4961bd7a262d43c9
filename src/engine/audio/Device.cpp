/*
 * Opens the default OpenAL device, lends out its sources as channels and uploads a clip's samples
 * to it. A channel that is given back goes to a free list, and a new one is generated only while
 * that list is empty. A clip's buffer shares ownership of its device, so the context is still
 * there when the buffer's OpenAL name is deleted.
 */
#include "engine/audio/Device.h"

#include "engine/base/Log.h"

namespace Engine {

std::shared_ptr<AudioDevice> AudioDevice::Open() {
  std::shared_ptr<AudioDevice> made(new AudioDevice);
  made->device_ = alcOpenDevice(nullptr);
  if (made->device_) made->context_ = alcCreateContext(made->device_, nullptr);
  if (!made->context_ || !alcMakeContextCurrent(made->context_)) return nullptr;
  return made;
}

AudioDevice::~AudioDevice() {
  if (!free_.empty()) alDeleteSources(static_cast<ALsizei>(free_.size()), free_.data());
  if (context_) {
    alcMakeContextCurrent(nullptr);
    alcDestroyContext(context_);
  }
  if (device_) alcCloseDevice(device_);
}

ALuint AudioDevice::TakeChannel() {
  ALuint channel = 0;
  if (!free_.empty()) {
    channel = free_.back();
    free_.pop_back();
    return channel;
  }
  // Clears any older error, so that the check below sees only that of alGenSources.
  alGetError();
  alGenSources(1, &channel);
  if (alGetError() != AL_NO_ERROR) return 0;
  alSourcei(channel, AL_SOURCE_RELATIVE, AL_TRUE);  // flat: always at the ear
  return channel;
}

void AudioDevice::GiveBack(ALuint channel) {
  alSourceStop(channel);
  // OpenAL refuses to delete a buffer that is still attached to a source.
  alSourcei(channel, AL_BUFFER, 0);
  free_.push_back(channel);
}

ALuint AudioClip::Buffer::In(const std::shared_ptr<AudioDevice>& device) {
  if (device_) return name_;
  device_ = device;
  alGetError();
  alGenBuffers(1, &name_);
  alBufferData(name_, channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
               static_cast<ALsizei>(samples.size() * sizeof(int16_t)), rate);
  if (ALenum error = alGetError(); error != AL_NO_ERROR) Log::Warning("A sound cannot be played (error {}).", error);
  samples = std::vector<int16_t>();  // `{}` would keep the memory
  return name_;
}

AudioClip::Buffer::~Buffer() {
  if (name_) alDeleteBuffers(1, &name_);
}

}  // namespace Engine
