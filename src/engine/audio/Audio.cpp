/*
 * Plays clips on the clock of the loop and lets OpenAL follow. Play creates a Voice that the
 * source and the mixer's list share; Stop or the end of the clip cuts the link, and the list keeps
 * the voice until its sound has faded or run out. In each frame Advance moves the times and ends
 * voices, then Publish picks the voices to be heard and brings their channels in line. Without a
 * device the first half works alone, so clips still end on time.
 */
#include "engine/audio/Audio.h"

#include <algorithm>

#include "engine/audio/Device.h"
#include "engine/base/Log.h"
#include "engine/core/Scenes.h"

namespace Engine {

Audio& Audio::Current() { return Loop::Current().Service<Audio>(); }

namespace {

/// How fast a clip plays.
float Speed(const AudioSource& source) { return std::min(std::abs(source.pitch), 3.0f); }

}  // namespace

/// One playback of a clip, from `Play` to its end.
struct AudioSource::Voice {
  AudioSource* source;  // null once it has ended
  std::shared_ptr<AudioClip> clip;
  double time;
  // Decides between equals in Publish: the older voice has the lower number.
  uint64_t number;  // counts up
  bool paused = false;
  bool moved = true;  // the device has to seek to `time`
  bool cut = false;   // ended before the clip did
  // Set by Hush once the voice is mute, cleared by Steer when it plays on.
  bool hushed = false;
  ALuint channel = 0;
  std::unique_ptr<AudioStream> stream;  // of long music, while it has a channel
};

struct Audio::Impl {
  using Voice = AudioSource::Voice;
  std::vector<std::shared_ptr<Voice>> voices;  // in the order they started
  uint64_t started = 0;
  std::shared_ptr<AudioDevice> device;

  void Advance(float seconds) {
    for (auto& voice : voices) {
      AudioSource* source = voice->source;
      if (!source) continue;
      // A time set while playing has already reached the voice; left here, it would become the
      // start of a later Play.
      source->start_ = 0;
      if (source->clip != voice->clip) {
        // Stop only unlinks the voice and doesn't touch the list, so the loop can go on.
        source->Stop();
        continue;
      }
      if (voice->paused) continue;
      voice->time += seconds * Speed(*source);
      double length = voice->clip->Length();
      if (voice->time < length) continue;
      // With a length of 10 seconds, 9.9 plus 0.2 wraps to 0.1. A clip of length zero ends even
      // when looping, as fmod by zero gives no number.
      if (source->loop && length > 0) {
        voice->time = std::fmod(voice->time, length);
      } else {  // the device may still be a little behind, and finishes by itself
        source->voice_ = nullptr;
        voice->source = nullptr;
      }
    }
    // Publish does this when there is a device, because there the sound may have to run out first.
    if (!device) std::erase_if(voices, [](auto& voice) { return !voice->source; });
  }

  void Publish() {
    if (!device) return;
    std::vector<Voice*> heard;
    std::erase_if(voices, [&](auto& voice) {
      if (voice->source) {
        heard.push_back(voice.get());
        return false;
      }
      ALint state = AL_STOPPED;
      if (voice->channel) alGetSourcei(voice->channel, AL_SOURCE_STATE, &state);
      // A voice that ended by itself stays until its channel stops. One that was cut is muted in
      // this frame and removed in a later one.
      if (state == AL_PLAYING && !(voice->cut && Hush(*voice))) return false;
      Silence(*voice);
      return true;
    });
    if (heard.size() > MaxVoices) {
      std::ranges::sort(heard, {}, [](const Voice* voice) {
        // Lower tuples win, and false sorts before true: at equal priority a loop with number 7
        // comes before a single sound with number 3.
        return std::tuple(voice->source->priority, !voice->source->loop, voice->number);
      });
      // Done before the others are steered, so that the channels given back can be taken at once.
      for (size_t i = MaxVoices; i < heard.size(); ++i) Silence(*heard[i]);
      heard.resize(MaxVoices);
    }
    for (Voice* voice : heard) Steer(*voice);
  }

  /// Mutes a voice and returns whether it has been mute for a frame: cutting a wave off in the middle makes a click.
  static bool Hush(Voice& voice) {
    alSourcef(voice.channel, AL_GAIN, 0);
    // The first call returns false and the next one true. Extra frames don't count as the frame of
    // silence.
    return !GetClock().isExtraFrame && std::exchange(voice.hushed, true);
  }

  void Silence(Voice& voice) {
    if (voice.channel) device->GiveBack(std::exchange(voice.channel, 0));
    voice.stream = nullptr;
    // The clock goes on without a channel, so the voice has to seek when it gets one again.
    voice.moved = true;
  }

  void Steer(Voice& voice) {
    const AudioSource& source = *voice.source;
    if (!voice.channel) {
      voice.channel = device->TakeChannel();
      // No channel is free; moved stays set, and the next Publish tries again.
      if (!voice.channel) return;
      if (voice.clip->IsStreamed())
        voice.stream = std::make_unique<AudioStream>(device, voice.clip, voice.channel);
      else
        alSourcei(voice.channel, AL_BUFFER, static_cast<ALint>(voice.clip->GetBuffer().In(device)));
    }
    // OpenAL would repeat the queued pieces only, so for streams Feed does the looping.
    alSourcei(voice.channel, AL_LOOPING, source.loop && !voice.stream);
    float speed = Speed(source);
    // OpenAL accepts only positive pitches; a speed of zero is handled as a pause below.
    if (speed > 0) alSourcef(voice.channel, AL_PITCH, speed);

    bool still = voice.paused || speed == 0 || voice.time >= voice.clip->Length();
    ALint state = AL_INITIAL;
    alGetSourcei(voice.channel, AL_SOURCE_STATE, &state);
    if (still) {
      // The first frame mutes, a later one pauses.
      if (state == AL_PLAYING && Hush(voice)) alSourcePause(voice.channel);
      return;
    }
    voice.hushed = false;
    alSourcef(voice.channel, AL_GAIN, source.mute ? 0 : std::clamp(source.volume, 0.0f, 1.0f));
    bool moved = std::exchange(voice.moved, false);
    if (voice.stream) {
      if (moved) voice.stream->Seek(voice.time);
      voice.stream->Feed(source.loop);
      // Seek stops the channel, so it has to be started again after Feed has queued something.
      if (moved || state != AL_PLAYING) alSourcePlay(voice.channel);  // also after an underrun
      return;
    }
    if (moved) alSourcef(voice.channel, AL_SEC_OFFSET, static_cast<float>(voice.time));
    // A channel that stopped by itself is left alone: the device may be ahead of the clock, and
    // starting it again would repeat the beginning.
    if (state == AL_PAUSED || (moved && state != AL_PLAYING)) alSourcePlay(voice.channel);
  }
};

// --- Sources

void AudioSource::Play() {
  // Taken out first, because Stop resets it.
  double start = std::exchange(start_, 0);
  Stop();
  if (!clip || !IsRunning()) return;
  auto& impl = *Audio::Current().impl_;
  voice_ = std::make_shared<Voice>(Voice{this, clip, std::min(start, clip->Length()), ++impl.started});
  impl.voices.push_back(voice_);
}

void AudioSource::Pause() {
  if (voice_) voice_->paused = true;
}

void AudioSource::Resume() {
  if (voice_) voice_->paused = false;
}

void AudioSource::Stop() {
  start_ = 0;
  if (!voice_) return;
  voice_->source = nullptr;
  // Tells Publish to mute the rest instead of letting it sound to the end.
  voice_->cut = true;
  voice_ = nullptr;
}

bool AudioSource::IsPlaying() const { return voice_ && !voice_->paused; }
bool AudioSource::IsPaused() const { return voice_ && voice_->paused; }
double AudioSource::Time() const { return voice_ ? voice_->time : start_; }

void AudioSource::SetTime(double seconds) {
  // Kept for the next Play, which limits it to the length of the clip it then finds.
  start_ = std::max(seconds, 0.0);
  if (!voice_) return;
  voice_->time = std::min(start_, voice_->clip->Length());
  voice_->moved = true;
}

// --- The mixer

Audio::Audio() : impl_(std::make_unique<Impl>()) {
  Scenes::Current();  // created first, so that its callbacks run before ours
  Loop& loop = Loop::Current();
  loop.arrivals.Add([this] { impl_->Advance(Loop::Current().clock.unscaledDeltaTime); });
  loop.lateUpdates.Add([this] { impl_->Publish(); });
}

Audio::~Audio() {
  for (auto& voice : impl_->voices) {
    // Sources may outlive the mixer and must not go on pointing to a voice that nobody advances.
    if (voice->source) voice->source->voice_ = nullptr;
    if (voice->channel) impl_->device->GiveBack(voice->channel);
  }
}

bool Audio::OpenDevice() {
  // May be called again. Voices that already play get a channel at the next Publish and start at
  // their current time, since moved is still set.
  if (!impl_->device) impl_->device = AudioDevice::Open();
  if (!impl_->device) Log::Info("There is no sound device; the game goes on in silence.");
  return impl_->device != nullptr;
}

size_t Audio::Playing() const {
  // Includes voices beyond MaxVoices, which run on unheard.
  return static_cast<size_t>(
      std::ranges::count_if(impl_->voices, [](auto& voice) { return voice->source && !voice->paused; }));
}

}  // namespace Engine
