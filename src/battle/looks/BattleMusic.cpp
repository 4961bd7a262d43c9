#include "battle/looks/BattleMusic.h"

#include "battle/looks/BattleBOSSHP.h"
#include "config/ClientConstants.h"
#include "config/Tables.h"
#include "framework/services/audio/AudioManager.h"

namespace Game::Runtime::System::Battle {

using Kestrel::Core::Audio::AudioLoadType;
using Kestrel::Core::Audio::AudioManager;

void BattleMusic::Play(const std::string& name) {
  if (name.empty()) return;
  AudioManager::Instance().PlayBGM(name, AudioLoadType::AA).Forget();
}

void BattleMusic::OnEnter(const Battle& battle) {
  constexpr std::pair<std::string_view, const char*> fields[] = {
      {"Ridge", "MusicBattle3"},   {"Wood", "MusicBattle3"},  {"Mirage", "MusicBattle3"},   {"Tomb", "MusicBattle5"},
      {"Mirrors", "MusicBattle5"}, {"Abyss", "MusicBattle5"}, {"MoonGate", "MusicBattle7"}, {"Arena", "MusicBattle7"}};
  std::string name = battle.Tables->TbAudioConstant->BGMzhandou;
  for (auto [map, music] : fields)
    if (battle.Entry.EnemyChapterData && battle.Entry.EnemyChapterData->ChapterMap == map) name = music;
  boss_ = false;
  Play(name);
}

void BattleMusic::Update(const Battle& battle) {
  int64_t now = battle.Clock.Seconds();
  if (std::exchange(second_, now) == now) return;
  // Also a boss who is hidden while he comes back to life. The thief follows the rules of bosses, but has no big bar.
  bool boss = std::ranges::any_of(battle.Roles, [](const auto& entry) {
    const BattleRole* role = entry.second.Get();
    return role && role->IsAlive() && role->GetBattleComponent<BattleBOSSHP>();
  });
  if (std::exchange(boss_, boss) == boss) return;
  auto clip = AudioManager::Instance().CurrentBGMClip();
  std::string playing = clip ? clip->name : "";
  if (boss && playing != battle.Tables->TbAudioConstant->BGMzhandoutonghuashun) {  // that one stays to the end
    before_ = playing;
    Play("MusicBoss");
  } else if (playing == "MusicBoss") {  // not if a special hand has changed the music meanwhile
    Play(before_);
  }
}

}  // namespace Game::Runtime::System::Battle
