/*
 * Checks sounds from their bytes up to their playback, with sound data made in memory or encoded
 * on the spot. The fixture holds a loop, a silent clip of one second and a source; a test sets up
 * the source, moves the loop on in tenths of a second and then asks for state and position. Two
 * tests open a device on a null driver, so their mixing runs without sound hardware.
 */
#include "engine/audio/Audio.h"

#include <gtest/gtest.h>
#include <sndfile.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"

namespace Engine {
namespace {

/// A WAV file of silence: 16 bits, 8000 samples a second.
std::vector<uint8_t> Wav(double seconds, int channels = 1) {
  // The size is cut to whole samples before it is multiplied by the frame, so no frame is split:
  // 0.5 s in stereo gives 4000 frames of 4 bytes, 16000 in all.
  std::vector<uint8_t> file;
  // Writes the low byte first, as WAV wants it: 8000 is 0x1F40 and becomes 40 1F 00 00.
  auto number = [&](uint32_t value, int bytes) {
    for (int i = 0; i < bytes; ++i) file.push_back(static_cast<uint8_t>(value >> (8 * i)));
  };
  auto text = [&](std::string_view word) { file.insert(file.end(), word.begin(), word.end()); };
  auto frame = static_cast<uint32_t>(2 * channels), size = static_cast<uint32_t>(seconds * 8000) * frame;
  text("RIFF");
  number(36 + size, 4);
  text("WAVEfmt ");
  number(16, 4);
  number(1, 2);
  number(static_cast<uint32_t>(channels), 2);
  number(8000, 4);
  number(8000 * frame, 4);
  number(frame, 2);
  number(16, 2);
  text("data");
  number(size, 4);
  file.resize(file.size() + size);
  return file;
}

struct AudioTest : testing::Test {
  // Members are built in this order, so the loop exists before the source is created and outlives
  // the clip pointer.
  Loop loop;
  std::shared_ptr<AudioClip> clip = std::make_shared<AudioClip>("beep", Wav(1));
  AudioSource& source = SceneObject::Create("source").Add<AudioSource>();

  void Run(int tenths) {
    for (int i = 0; i < tenths; ++i) loop.Step(0.1f);
  }
};

TEST_F(AudioTest, ReadsSoundsAndRefusesOtherBytes) {
  EXPECT_DOUBLE_EQ(clip->Length(), 1);
  EXPECT_DOUBLE_EQ(AudioClip("two", Wav(0.5, 2)).Length(), 0.5);
  std::vector<uint8_t> cut = Wav(1);
  // The header still promises 16000 bytes, but 8022 - 44 = 7978 are left. That is 3989 samples or
  // 0.4986 s, so the length must come from the data that is there.
  cut.resize(cut.size() / 2);
  EXPECT_NEAR(AudioClip("cut", cut).Length(), 0.5, 0.01);
  EXPECT_THROW(AudioClip("text", std::vector<uint8_t>{'h', 'e', 'l', 'l', 'o'}), ArgumentError);
  EXPECT_THROW(AudioClip("nothing", {}), ArgumentError);
}

TEST_F(AudioTest, EndsByTheClockOfTheLoop) {
  source.Play();
  EXPECT_FALSE(source.IsPlaying()) << "no clip yet";
  source.clip = clip;
  source.Play();
  loop.clock.timeScale = 0;  // sounds continue while the game is paused
  Run(9);
  EXPECT_TRUE(source.IsPlaying());
  EXPECT_NEAR(source.Time(), 0.9, 1e-6);
  Run(2);
  EXPECT_FALSE(source.IsPlaying());
  EXPECT_EQ(source.Time(), 0);
  EXPECT_EQ(Audio::Current().Playing(), 0u);
}

TEST_F(AudioTest, PitchLoopPauseAndPlace) {
  source.clip = clip;
  // The expected times show that the sign of the pitch is dropped: 0.5 + 2 * 0.1 = 0.7, and two
  // more steps give 1.1, which wraps to 0.1.
  source.pitch = -2;
  source.loop = true;
  source.SetTime(0.5);
  source.Play();
  Run(1);
  EXPECT_NEAR(source.Time(), 0.7, 1e-6);
  Run(2);
  EXPECT_NEAR(source.Time(), 0.1, 1e-6) << "round once";
  source.Pause();
  Run(3);
  EXPECT_FALSE(source.IsPlaying());
  EXPECT_NEAR(source.Time(), 0.1, 1e-6);
  source.Resume();
  EXPECT_TRUE(source.IsPlaying());
  Run(1);
  source.Play();
  EXPECT_EQ(source.Time(), 0) << "from the start again";

  // The change is noticed in the next step, which is why one runs before the check.
  source.clip = std::make_shared<AudioClip>("other", Wav(1));
  Run(1);
  EXPECT_FALSE(source.IsPlaying()) << "another clip ends the old one";
  source.Resume();
  EXPECT_FALSE(source.IsPlaying()) << "only what was paused goes on";
  source.Play();
  source.Object().SetActive(false);
  EXPECT_FALSE(source.IsPlaying());
}

TEST_F(AudioTest, MoreSoundsThanVoicesOnADevice) {
  setenv("ALSOFT_DRIVERS", "null", 1);
  ASSERT_TRUE(Audio::Current().OpenDevice());
  std::vector<AudioSource*> sources;
  for (size_t i = 0; i < Audio::MaxVoices + 20; ++i) {
    sources.push_back(&SceneObject::Create("effect").Add<AudioSource>());
    sources.back()->clip = clip;
    // Priorities go round 0, 1, 2, so sources of equal and of different rank compete for the
    // voices.
    sources.back()->priority = static_cast<int>(i % 3);
    sources.back()->Play();
  }
  Log::Capture log;
  Run(5);
  // Sources without a voice count as playing too, and they end by the same clock as the others.
  EXPECT_EQ(Audio::Current().Playing(), sources.size());
  sources.front()->Stop();
  sources.back()->Object().Destroy();
  Run(7);
  EXPECT_EQ(Audio::Current().Playing(), 0u);
  EXPECT_TRUE(log.entries.empty());
}

/// A tone as Ogg Vorbis that rises from 200 to 1000 Hz.
std::vector<uint8_t> Ogg(int seconds) {
  std::string path = testing::TempDir() + "tone.ogg";
  SF_INFO info{.samplerate = 8000, .channels = 1, .format = SF_FORMAT_OGG | SF_FORMAT_VORBIS};
  SNDFILE* sound = sf_open(path.c_str(), SFM_WRITE, &info);
  double phase = 0;
  for (int i = 0; i < 8000 * seconds; ++i) {
    // The phase is summed up instead of computed from i, so the wave has no jumps while its pitch
    // rises. Halfway the step is 600 / 8000 of a turn.
    phase += (200 + 800.0 * i / (8000 * seconds)) / 8000 * 6.283185;
    auto sample = static_cast<float>(std::sin(phase) / 2);
    sf_writef_float(sound, &sample, 1);
  }
  sf_close(sound);
  std::ifstream file(path, std::ios::binary);
  std::filesystem::remove(path);  // it is open
  return {std::istreambuf_iterator<char>(file), {}};
}

TEST_F(AudioTest, LongMusicIsDecodedWhileItPlays) {
  setenv("ALSOFT_DRIVERS", "null", 0);
  ASSERT_TRUE(Audio::Current().OpenDevice());
  Log::Capture log;
  source.clip = std::make_shared<AudioClip>("music", Ogg(8));
  ASSERT_TRUE(source.clip->IsStreamed());
  source.loop = true;
  source.Play();
  Run(15);
  source.SetTime(6);
  // 6 + 3.5 = 9.5 s, which is 1.5 s into the second round of the 8 s clip.
  Run(35);
  EXPECT_NEAR(source.Time(), 1.5, 1e-3) << "round once";
  source.Pause();
  Run(5);
  source.Resume();
  Run(5);
  EXPECT_TRUE(source.IsPlaying());
  source.loop = false;
  source.SetTime(7.5);
  // From 7.5 s the end is half a second away, and without the loop flag the source stops there.
  Run(10);
  EXPECT_FALSE(source.IsPlaying());
  source.Play();
  Run(2);
  source.clip = clip;  // stops the old clip halfway, and its channel is reused
  source.Play();
  Run(2);
  EXPECT_TRUE(source.IsPlaying());
  EXPECT_TRUE(log.entries.empty());
}

}  // namespace
}  // namespace Engine
