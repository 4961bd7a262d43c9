/*
 * Decodes sound files from memory with libsndfile into 16-bit samples for OpenAL. The constructor
 * checks the file and finds its length. Short clips are decoded whole into a buffer, once, and
 * their file bytes are then freed; long Ogg files keep their bytes, and an AudioStream decodes
 * them in pieces of a quarter of a second. The mixer must therefore choose by IsStreamed, seek a
 * stream before its first Feed, and go on feeding it while it plays.
 */
#include <sndfile.h>

#include <algorithm>

#include "engine/audio/Device.h"

namespace Engine {
namespace {

/// A file in memory, as libsndfile reads it.
struct Bytes {
  // Not owned: the bytes have to outlive every reader opened on them.
  std::span<const uint8_t> file;
  sf_count_t at = 0;

  static Bytes& Of(void* self) { return *static_cast<Bytes*>(self); }
  sf_count_t Size() const { return static_cast<sf_count_t>(file.size()); }
  static sf_count_t Length(void* self) { return Of(self).Size(); }
  static sf_count_t Tell(void* self) { return Of(self).at; }
  static sf_count_t Seek(sf_count_t offset, int from, void* self) {
    Bytes& bytes = Of(self);
    sf_count_t base = from == SEEK_SET ? 0 : from == SEEK_CUR ? bytes.at : bytes.Size();
    // Keeps the position between 0 and the size, which Read relies on: at 90 of 100 bytes, a step
    // of 20 ends at 100.
    return bytes.at = std::clamp<sf_count_t>(base + offset, 0, bytes.Size());
  }
  static sf_count_t Read(void* target, sf_count_t count, void* self) {
    Bytes& bytes = Of(self);
    // At 90 of 100 bytes, a request for 20 yields 10 and the next one 0, which means the end.
    count = std::clamp<sf_count_t>(count, 0, bytes.Size() - bytes.at);
    std::copy_n(bytes.file.data() + bytes.at, count, static_cast<uint8_t*>(target));
    bytes.at += count;
    return count;
  }
  static sf_count_t Write(const void*, sf_count_t, void*) { return 0; }
};

using Sound = std::unique_ptr<SNDFILE, int (*)(SNDFILE*)>;
Sound Open(Bytes& bytes, SF_INFO& info) {
  SF_VIRTUAL_IO io{Bytes::Length, Bytes::Seek, Bytes::Read, Bytes::Write, Bytes::Tell};
  // libsndfile keeps the address of bytes for its callbacks, so the object must not move or end
  // before the sound is closed. On failure the pointer is null.
  return {sf_open_virtual(&io, SFM_READ, &info, &bytes), sf_close};
}

}  // namespace

AudioClip::AudioClip(std::string clipName, std::span<const uint8_t> file)
    : name(std::move(clipName)), file_(file.begin(), file.end()), buffer_(std::make_unique<Buffer>()) {
  Bytes bytes{file_};
  SF_INFO info{};
  Sound sound = Open(bytes, info);
  if (!sound) throw ArgumentError("\"" + name + "\" is no sound: " + sf_strerror(nullptr));
  if (info.channels > 2 || info.samplerate <= 0) throw ArgumentError("\"" + name + "\" has more than two channels.");
  buffer_->channels = info.channels;
  buffer_->rate = info.samplerate;
  // libsndfile computes the length of Ogg files from their actual content; headers of other formats may claim more.
  bool isOgg = (info.format & SF_FORMAT_TYPEMASK) == SF_FORMAT_OGG;
  // Decoding fills the buffer, so that the length below comes from the samples really present.
  if (!isOgg) Decode();
  constexpr double Long = 5;  // seconds
  streamed_ = isOgg && static_cast<double>(info.frames) > Long * info.samplerate;
  // Samples of both channels are interleaved: 88200 values in stereo are 44100 frames, one second
  // at a rate of 44100.
  auto samples = isOgg ? info.frames : static_cast<sf_count_t>(buffer_->samples.size()) / info.channels;
  length_ = static_cast<double>(samples) / info.samplerate;
}

void AudioClip::Decode() const {
  // Callers on other threads wait here until the first one has finished, and later calls do
  // nothing.
  std::call_once(decoded_, [this] {
    Bytes bytes{file_};
    SF_INFO info{};
    Sound sound = Open(bytes, info);
    // Without clipping, values beyond full scale would wrap around in the conversion to 16 bits
    // and crackle.
    sf_command(sound.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);
    auto& samples = buffer_->samples;
    auto channels = static_cast<size_t>(info.channels);
    constexpr size_t Frames = 1 << 14;
    // Reads until a block comes back short instead of relying on the header's count. For 20000
    // frames it gets 16384, then 3616, and stops; an error counts as 0.
    for (size_t read = Frames; read == Frames;) {
      size_t start = samples.size();
      samples.resize(start + Frames * channels);
      read = static_cast<size_t>(std::max<sf_count_t>(sf_readf_short(sound.get(), samples.data() + start, Frames), 0));
      samples.resize(start + read * channels);
    }
    samples.shrink_to_fit();
    // Closed first, because it still refers to the bytes freed in the next line.
    sound.reset();
    file_ = std::vector<uint8_t>();
  });
}

AudioClip::~AudioClip() = default;

struct AudioStream::Reader {
  Bytes bytes;
  SF_INFO info{};
  // Declared last and so destroyed first, while the bytes it reads through still exist.
  Sound sound{nullptr, sf_close};
};

AudioStream::AudioStream(std::shared_ptr<AudioDevice> device, std::shared_ptr<AudioClip> clip, ALuint channel)
    : device_(std::move(device)), clip_(std::move(clip)), reader_(std::make_unique<Reader>()), channel_(channel) {
  // A view into the clip, which clip_ keeps alive. Decode would empty these bytes, so a streamed
  // clip must not be asked for its buffer.
  reader_->bytes.file = clip_->file_;
  reader_->sound = Open(reader_->bytes, reader_->info);
  sf_command(reader_->sound.get(), SFC_SET_CLIPPING, nullptr, SF_TRUE);
  alGenBuffers(static_cast<ALsizei>(buffers_.size()), buffers_.data());
  free_.assign(buffers_.begin(), buffers_.end());
}

AudioStream::~AudioStream() { alDeleteBuffers(static_cast<ALsizei>(buffers_.size()), buffers_.data()); }

void AudioStream::Seek(double seconds) {
  // OpenAL lets go of the queue only on a stopped source. After that all buffers are free, and the
  // caller has to feed and start the channel again.
  alSourceStop(channel_);
  alSourcei(channel_, AL_BUFFER, 0);
  free_.assign(buffers_.begin(), buffers_.end());
  sf_seek(reader_->sound.get(), static_cast<sf_count_t>(seconds * reader_->info.samplerate), SEEK_SET);
}

void AudioStream::Feed(bool loop) {
  ALint played = 0;
  alGetSourcei(channel_, AL_BUFFERS_PROCESSED, &played);
  // Each buffer that has been played goes back to the free list, where OpenAL writes its name into
  // the new element.
  for (; played > 0; --played) alSourceUnqueueBuffers(channel_, 1, &free_.emplace_back());
  if (free_.empty()) return;
  const SF_INFO& info = reader_->info;
  SNDFILE* sound = reader_->sound.get();
  // A quarter of a second, rounded up: 11025 frames at 44100, 5513 at 22050. One piece is decoded
  // per call, which spreads the work over frames.
  const int count = (info.samplerate + 3) / 4;
  std::vector<int16_t> samples(static_cast<size_t>(count) * static_cast<size_t>(info.channels));
  sf_count_t read = sf_readf_short(sound, samples.data(), count);
  // Fills the piece across the seam: if 4000 of 11025 frames were left, 7025 follow from the start
  // and no gap is heard.
  if (loop && read < count && sf_seek(sound, 0, SEEK_SET) == 0)
    read += sf_readf_short(sound, samples.data() + read * info.channels, count - read);
  // At the end without a loop nothing is queued, and the pieces already waiting play out.
  if (read <= 0) return;
  alBufferData(free_.back(), info.channels == 2 ? AL_FORMAT_STEREO16 : AL_FORMAT_MONO16, samples.data(),
               static_cast<ALsizei>(read * info.channels * 2), info.samplerate);
  alSourceQueueBuffers(channel_, 1, &free_.back());
  free_.pop_back();
}

}  // namespace Engine
