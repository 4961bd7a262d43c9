/*
 * Drives the audio manager through music changes, effects, playlists and saved settings, using
 * silent clips made in memory. The fixture puts three clips of known length into the game's
 * content and opens it; tests then start sounds and move game time on with Run. Most expectations
 * follow from comparing the time run with the clip lengths of 5, 4 and 0.5 seconds. Whether a clip
 * is still loaded is asked of the resource manager, by its key.
 */
#include "Content.h"
#include "framework/services/audio/AudioManager.h"
#include "framework/services/resources/ResManager.h"

namespace {

using namespace Kestrel::Core::Audio;
using Engine::AudioSource, Engine::Ref;
using Kestrel::Core::Manager::ResManager;

/// A WAV file of silence: 8 bits, 8000 samples a second.
std::string Wav(double seconds) {
  // Copies the bytes as they lie in memory. WAV wants the lowest byte first, so this needs a
  // little-endian machine.
  auto number = [](uint32_t value) { return std::string(reinterpret_cast<const char*>(&value), 4); };
  auto size = static_cast<uint32_t>(seconds * 8000);
  // 36 is the 44-byte header less its first 8 bytes. Two of the numbers pack pairs of 16-bit
  // fields: 0x10001 is PCM with one channel, 0x80001 one byte per sample frame with 8 bits.
  // Unsigned 8-bit sound is silent at 0x80, not at 0.
  return "RIFF" + number(36 + size) + "WAVEfmt " + number(16) + number(0x10001) + number(8000) + number(8000) +
         number(0x80001) + "data" + number(size) + std::string(size, '\x80');
}

struct AudioManagerTest : ContentTest {
  AudioManagerTest() {
    // The clips must be added before Open, which writes the catalog.
    Own("Lobby", "sound", Wav(5));
    Own("Battle", "sound", Wav(4));
    Own("Click", "sound", Wav(0.5), {"effects"});
    Open();
  }
  ClipRef Clip(const std::string& key) {
    return loop.RunUntilDone(AudioManager::Instance().LoadClip(AudioLoadType::AA, key));
  }
  void Run(double seconds) {
    // Twenty steps of 0.05 make a second; small steps let fades and ends of clips be seen close to
    // their time.
    for (int i = 0; i < std::lround(seconds * 20); ++i) loop.Step(0.05f);
  }
  float MusicChannel() { return audio.Object().Get<AudioSource>()->volume; }

  // Initialised after the base class, so the loop already exists when the manager is first asked
  // for.
  AudioManager& audio = AudioManager::Instance();
};

TEST_F(AudioManagerTest, TheLatestMusicWins) {
  // Both requests are under way before either is waited for; the later request must win, not the
  // later load.
  auto lobby = audio.PlayBGM("Lobby"), battle = audio.PlayBGM("Battle");
  loop.RunUntilDone(lobby);
  loop.RunUntilDone(battle);
  EXPECT_EQ(audio.CurrentBGMClip()->name, "Battle");
  EXPECT_TRUE(audio.IsMusicPlaying());
  Run(1);
  loop.RunUntilDone(audio.PlayBGM("Battle"));
  EXPECT_GT(audio.Object().Get<AudioSource>()->Time(), 0.9) << "it plays on";
  loop.RunUntilDone(audio.PlayBGM("Nothing"));
  EXPECT_EQ(audio.CurrentBGMClip()->name, "Battle");
  EXPECT_TRUE(log.Has("AudioClip 'Nothing' not found"));
  // Longer than the 4 seconds of the clip, so it can only still play by looping.
  Run(5);
  EXPECT_TRUE(audio.IsMusicPlaying()) << "music goes round";
  audio.PauseBGM();
  EXPECT_FALSE(audio.IsMusicPlaying());
  loop.RunUntilDone(audio.PlayBGM("Lobby"));
  EXPECT_TRUE(audio.IsMusicPlaying()) << "the next one begins at once";
}

TEST_F(AudioManagerTest, MusicThatIsOverIsLetGo) {
  auto loaded = [](std::string key) { return ResManager::IsLoaded(key); };
  loop.RunUntilDone(audio.PlayBGM("Battle"));
  for (auto transition : {MusicTransition::Swift, MusicTransition::LinearFade, MusicTransition::CrossFade}) {
    for (std::string key : {"Lobby", "Battle"}) {
      loop.RunUntilDone(audio.PlayBGM(key, transition));
      // Leaves time for the fade to end; until then the outgoing clip is still needed.
      Run(2.5);
    }
    EXPECT_TRUE(loaded("Battle") && !loaded("Lobby")) << static_cast<int>(transition);
  }
  loop.RunUntilDone(audio.PlayBGM("Lobby", MusicTransition::CrossFade));
  loop.RunUntilDone(audio.PlayBGM("Click", MusicTransition::CrossFade));
  EXPECT_FALSE(loaded("Click")) << "refused while others fade";
  loop.RunUntilDone(audio.PlayBGM("Click"));
  EXPECT_FALSE(loaded("Lobby") || loaded("Battle")) << "both are cut off";

  // Loading it by hand puts it into the playlist, which holds it after its music is over.
  ClipRef kept = Clip("Lobby");
  loop.RunUntilDone(audio.PlayBGM("Lobby"));
  loop.RunUntilDone(audio.PlayBGM("Battle"));
  EXPECT_EQ(audio.GetClipFromPlaylist("Lobby"), kept) << "what was put into the list stays there";
}

TEST_F(AudioManagerTest, MusicFadesOverByGameTime) {
  audio.PlayBGM(Clip("Lobby"));
  audio.SetBGMVolume(0.8f);
  audio.PlayBGM(Clip("Battle"), MusicTransition::LinearFade, 1);
  Run(0.5);
  // Half of a fade of one second from 0.8.
  EXPECT_NEAR(MusicChannel(), 0.4f, 0.05f);
  loop.clock.timeScale = 0;
  Run(1);
  EXPECT_NEAR(MusicChannel(), 0.4f, 0.05f) << "a paused battle holds it";
  loop.clock.timeScale = 1;
  // Refused because the first fade is still running, so Battle is what remains at the end.
  audio.PlayBGM(Clip("Click"), MusicTransition::CrossFade);
  EXPECT_TRUE(log.Has("过渡效果"));
  Run(1.7);
  EXPECT_EQ(audio.CurrentBGMClip()->name, "Battle");
  EXPECT_FLOAT_EQ(MusicChannel(), 0.8f);

  audio.PlayBGM(Clip("Lobby"), MusicTransition::CrossFade, 1);
  Run(0.5);
  auto channels = audio.Object().GetAllBelow<AudioSource>();
  ASSERT_EQ(channels.size(), 2u);
  // The two channels share the set volume while they cross.
  EXPECT_NEAR(channels[0]->volume + channels[1]->volume, 0.8f, 0.01f);
  Run(0.7);
  EXPECT_EQ(audio.CurrentBGMClip()->name, "Lobby");
  EXPECT_EQ(audio.Object().GetAllBelow<AudioSource>().size(), 1u);
  EXPECT_GT(audio.Object().Get<AudioSource>()->Time(), 0.9) << "goes on where the second channel was";
}

TEST_F(AudioManagerTest, AClipStaysWhileAnEffectPlaysIt) {
  ClipRef click = Clip("Click");
  int ended = 0;
  // The first sound ends at 0.5 seconds and the second, begun at 0.2, at 0.7. At 0.55 the clip
  // must still be loaded for the second; at 0.95 it is let go, even though click is still in
  // scope.
  audio.PlayOneShot(click, {.callback = [&] { ++ended; }});
  Run(0.2);
  Ref<AudioSource> second = audio.PlayOneShot(click);
  Run(0.35);
  EXPECT_EQ(ended, 1);
  EXPECT_TRUE(second->IsPlaying());
  EXPECT_TRUE(ResManager::IsLoaded("Click"));
  Run(0.4);
  EXPECT_TRUE(audio.SFXPool().empty());
  EXPECT_FALSE(ResManager::IsLoaded("Click"));
  EXPECT_EQ(audio.PlayOneShot(Clip("Click")), second.Get()) << "channels are used again";
}

TEST_F(AudioManagerTest, ANewPlaylistLetsTheFormerOneGo) {
  Clip("Lobby");
  Clip("Click");
  // Click is in the old list and under the new label, so it must survive the change.
  loop.RunUntilDone(audio.LoadPlaylistFromRes("effects", true));
  EXPECT_EQ(audio.Playlist().size(), 1u);
  EXPECT_TRUE(ResManager::IsLoaded("Click"));
  EXPECT_FALSE(ResManager::IsLoaded("Lobby"));
}

TEST_F(AudioManagerTest, EffectsRepeatPauseAndEndOnRequest) {
  ClipRef click = Clip("Click");
  auto* single = audio.PlaySFX(click, 1, {.singleton = true});
  // The same channel comes back and now ends at 2 seconds instead of 1.
  EXPECT_EQ(audio.PlaySFX(click, 2), single) << "goes on longer instead";
  Run(1.5);
  EXPECT_TRUE(single->IsPlaying());
  audio.PauseAllSFX();
  // Paused time doesn't count: 1.5 seconds before and 0.7 after pass the 2 seconds.
  Run(3);
  audio.ResumeAllSFX();
  EXPECT_TRUE(single->IsPlaying());
  Run(0.7);
  EXPECT_TRUE(audio.SFXPool().empty());

  EXPECT_EQ(audio.PlaySFX(click, 0), nullptr);
  // Three rounds last 1.5 seconds; -1 repeats until it is recycled.
  audio.RepeatSFX(click, 3);
  audio.RepeatSFX(click, -1);
  Run(1.4);
  EXPECT_EQ(audio.SFXPool().size(), 2u);
  Run(0.3);
  EXPECT_EQ(audio.SFXPool().size(), 1u);
  Run(5);
  EXPECT_EQ(audio.SFXPool().size(), 1u);
  audio.RecyleAllRepeatSFX();
  EXPECT_TRUE(audio.SFXPool().empty());

  // Double pitch halves the 0.5 seconds.
  audio.PlayOneShot(click, {.pitch = 2});
  Run(0.4);
  EXPECT_TRUE(audio.SFXPool().empty()) << "played faster, it ends earlier";
}

TEST_F(AudioManagerTest, VolumesAndSwitchesStayOnTheDevice) {
  auto* effect = audio.RepeatSFX(Clip("Click"), -1, {.volume = 0.5f});
  audio.SetSFXVolume(0.5f);
  // The effect's own volume times the general one.
  EXPECT_FLOAT_EQ(effect->volume, 0.25f);
  // The argument says whether sound is on, so false mutes, also effects started later.
  audio.ToggleSFXMute(false);
  EXPECT_TRUE(effect->mute);
  EXPECT_TRUE(audio.PlayOneShot(Clip("Click"))->mute);
  audio.SetBGMVolume(1.7f);
  EXPECT_EQ(audio.MusicVolume(), 1);
  audio.SetBGMVolume(0.3f);

  audio.Dispose();  // it saves when it goes
  // Lets the disposed manager go before Instance is asked for a new one; audio must not be used
  // from here on.
  loop.Step();
  // The fallback of -1 tells a saved 0 from nothing saved.
  EXPECT_EQ(Engine::Preferences::Current().GetInt("SFXMute", -1), 0);
  AudioManager& next = AudioManager::Instance();
  EXPECT_FLOAT_EQ(next.MusicVolume(), 0.3f);
  EXPECT_FLOAT_EQ(next.SoundVolume(), 0.5f);
  EXPECT_TRUE(next.IsMusicOn());
  EXPECT_FALSE(next.IsSoundOn());
  AudioManager::ClearAllPreferences();
  EXPECT_FALSE(Engine::Preferences::Current().Has("BGMVol"));
}

}  // namespace
