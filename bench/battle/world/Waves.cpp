// Plays one of the first chapters many times and prints how each of its waves feels: how long its boss lives, how close
// enemies come, what is left of the wall, and how many heroes the player has. `bench_Balance` only tells who wins.
//
//   bench_Waves [battles] [chapter] [level of all heroes]
#include "ForkedTask.h"
#include "Players.h"

namespace Game::Runtime::System::Battle {
namespace {

constexpr int Waves = 12;

/// Sums over all battles.
struct WaveFeel {
  int battles = 0, frames = 0;
  float seconds = 0, empty = 0, boss = 0, enemies = 0;  // boss: seconds with one
  float foremost = 0, closest = 0;                      // see `Foremost`: in each frame, and the least in each battle
  float heroes = 0, stars = 0;
  std::array<int, 101> walls{};  // battles, by percent of the wall that were left

  /// The wall that this share of the battles didn't exceed.
  int Wall(float share) const {
    int left = static_cast<int>(share * static_cast<float>(battles));
    size_t percent = 0;
    while (percent < walls.size() - 1 && (left -= walls[percent]) >= 0) ++percent;
    return static_cast<int>(percent);
  }
};
struct Feel {
  int won = 0;
  std::array<WaveFeel, Waves + 1> waves;
};

/// How far the first enemy is from the wall: 0 at the wall, 1 at the top of the field.
float Foremost(Battle& battle) {
  float wall = CalcAttackYReq(0), top = battle.GetSceneYPer(1), y = top;
  for (const BattleRole* enemy : battle.Enemies->GetRoleList()) y = std::min(y, enemy->GetPos().y);
  return std::max(y - wall, 0.0f) / (top - wall);
}

bool IsBoss(const BattleRole* enemy) { return enemy->GetKind() == RoleKind::Boss; }

void PlayWave(SimplePlayer& player, int wave, WaveFeel& feel) {
  constexpr float pause = 0.1f;
  auto& battle = player.battle;
  float start = battle.Clock.BattleTime(), closest = 1;
  while (battle.IsBattle && battle.Level->CurWave() <= wave && battle.Clock.BattleTime() < LongestBattle) {
    player.Play(battle.Clock.BattleTime() + pause);
    auto enemies = battle.IsBattle ? battle.Enemies->GetRoleList().size() : 0;
    float foremost = battle.IsBattle ? Foremost(battle) : 1;
    ++feel.frames;
    feel.enemies += static_cast<float>(enemies);
    feel.empty += enemies ? 0 : pause;
    if (enemies && std::ranges::any_of(battle.Enemies->GetRoleList(), IsBoss)) feel.boss += pause;
    feel.foremost += foremost;
    closest = std::min(closest, foremost);
  }
  ++feel.battles;
  feel.seconds += battle.Clock.BattleTime() - start;
  feel.closest += closest;
  ++feel.walls[static_cast<size_t>(100 * std::clamp(battle.Wall->RefRoleData()->GetCurHPPer(), 0.0f, 1.0f))];
  for (const auto* card : AutoPlayer::Game().GetSystem<BattleHerosPrepareSystem>()->Hand().Cards()) {
    ++feel.heroes;
    feel.stars += static_cast<float>(card->Star);
  }
}

template <class Player>
Feel Fight(int chapter, int heroLevel, int battles) {
  Feel feel;
  Player player;
  int commanderLevel = chapter > 1 ? chapter + 3 : 1;  // as in `bench_Balance`
  Collection own(Kestrel::App::Config::ConfigManager::Tables()->TbChapter.Get(chapter), heroLevel, commanderLevel);
  player.FightAll(MakeBattle(own), battles, [&] {
    for (int wave = 1; wave <= Waves && player.battle.IsBattle; ++wave) PlayWave(player, wave, feel.waves[wave]);
    return !player.battle.IsBattle;
  });
  for (const auto& result : player.results) feel.won += result.LevelResult == LevelResult::Win;
  return feel;
}

void Print(const char* player, int battles, const Feel& feel) {
  fmt::print("\nThe {} player won {} of {} battles.\n", player, feel.won, battles);
  fmt::print("{:>4} {:>8} {:>8} {:>8} {:>8} {:>10} {:>10} {:>8} {:>8} {:>8} {:>8}\n", "wave", "seconds", "empty",
             "boss", "enemies", "foremost %", "closest %", "wall %", "best", "heroes", "stars");
  for (int wave = 1; wave <= Waves; ++wave) {
    const auto& at = feel.waves[wave];
    auto n = static_cast<float>(std::max(at.battles, 1)), frames = static_cast<float>(std::max(at.frames, 1));
    fmt::print("{:>4} {:>8.1f} {:>8.1f} {:>8.1f} {:>8.1f} {:>10.0f} {:>10.0f} {:>8} {:>8} {:>8.1f} {:>8.1f}\n", wave,
               at.seconds / n, at.empty / n, at.boss / n, at.enemies / frames, 100 * at.foremost / frames,
               100 * at.closest / n, at.Wall(0.5f), at.Wall(0.9f), at.heroes / n, at.stars / n);
  }
}

}  // namespace
}  // namespace Game::Runtime::System::Battle

int main(int count, char** words) {
  using namespace Game::Runtime::System::Battle;
  int battles = count > 1 ? std::atoi(words[1]) : 50, chapter = count > 2 ? std::atoi(words[2]) : 1;
  int heroLevel = count > 3 ? std::atoi(words[3]) : chapter;
  constexpr std::array names{"simple", "new", "clever"};
  std::vector<std::function<Feel()>> work{[=] { return Fight<SimplePlayer>(chapter, heroLevel, battles); },
                                          [=] { return Fight<Newcomer>(chapter, heroLevel, battles); },
                                          [=] { return Fight<CleverPlayer>(chapter, heroLevel, battles); }};
  RunInParallel(work, [&](size_t i, const std::optional<Feel>& feel) {
    if (feel) Print(names[i], battles, *feel);
  });
}
