// Plays a chapter many times and prints how each of its waves feels: how far enemies come, how the wall stands, how
// often a card is chosen, and how long nobody is on the field.
//
//   bench_Waves [battles] [chapter...]
#include "Line.h"
#include "Players.h"

namespace Game::Runtime::System::Battle {
namespace {

constexpr int s_Waves = 12;

struct WaveFeel {
  int battles = 0, frames = 0, empty = 0, samples = 0, bossSamples = 0;
  float wall = 0, nearest = 0, closest = 0, enemies = 0, boss = 0;
  float picks = 0, hand = 0, stars = 0;
};
struct Feel {
  int battles = 0, won = 0;
  std::array<int, 11> left{};  // battles won, by tenths of the wall that were left
  std::array<WaveFeel, s_Waves + 1> waves;
};

/// Takes the card that the screen marks, or else the shiniest one.
class Newcomer final : public SimplePlayer {
 protected:
  const Cfg::HeroCfg* ChooseCard(const std::vector<const Cfg::HeroCfg*>& offer) override {
    auto shine = [](const Cfg::HeroCfg* hero) {
      return 10 * static_cast<int>(Cards().AddHeroCalculateFetters(hero->Id).size()) + static_cast<int>(hero->Quality);
    };
    auto best = std::ranges::max_element(offer, {}, shine);
    return best == offer.end() ? nullptr : *best;
  }
};

template <class Player>
Feel Fight(int chapter, int heroLevel, int commanderLevel, int battles) {
  Feel feel;
  Player player;
  int picks = 0;
  Brook::Runtime::UnregisterList handlers;
  handlers.Add(AutoPlayer::Game().RegisterEvent<ChangeRecruitHeroEvent>([&](const auto&) { ++picks; }));
  Collection own(Kestrel::App::Config::ConfigManager::Tables()->TbChapter.Get(chapter), heroLevel, commanderLevel);
  auto& battle = Battle::Current();
  float wallY = CalcAttackYReq(0), top = battle.GetSceneYPer(1);
  for (int i = 0; i < battles; ++i) {
    auto event = MakeBattle(own);
    event.Seed = i + 1;
    picks = 0;
    player.Enter(event);
    int wave = 0;
    float closest = 1;
    auto end = [&] {
      auto& at = feel.waves[wave];
      ++at.battles;
      at.wall += battle.Wall->RefRoleData()->GetCurHPPer();
      at.closest += closest;
      at.picks += static_cast<float>(picks);
      const auto& hand = AutoPlayer::Game().template GetSystem<BattleHerosPrepareSystem>()->Hand();
      at.hand += static_cast<float>(hand.Cards().size());
      for (const auto* card : hand.Cards()) at.stars += static_cast<float>(card->Star);
      closest = 1;
    };
    while (battle.IsBattle && battle.Clock.BattleTime() < 1200) {
      player.Step();
      if (!battle.IsBattle) break;
      if (battle.Level->CurWave() != wave) {
        if (wave) end();
        wave = std::min(battle.Level->CurWave(), s_Waves);
      }
      auto& at = feel.waves[wave];
      ++at.frames;
      float near = 1;
      for (const BattleRole* enemy : battle.Enemies->GetRoleList()) {
        float y = (enemy->GetPos().y - wallY) / (top - wallY);
        near = std::min(near, y);
        if (enemy->GetKind() == RoleKind::Boss) at.boss += y, ++at.bossSamples;
      }
      auto count = battle.Enemies->GetRoleList().size();
      if (!count) ++at.empty;
      at.enemies += static_cast<float>(count);
      at.nearest += near;
      closest = std::min(closest, near);
      if (player.frames % 10 == 0 && count >= 20) AutoPlayer::System().DeployCommanderUltimateSkill();
    }
    end();
    player.Leave();
    ++feel.battles;
    const auto& result = player.results.back();
    if (result.LevelResult == LevelResult::Win) ++feel.won, ++feel.left[static_cast<int>(result.WallHPPer * 10)];
  }
  return feel;
}

}  // namespace
}  // namespace Game::Runtime::System::Battle

int main(int count, char** words) {
  using namespace Game::Runtime::System::Battle;
  int battles = count > 1 ? std::atoi(words[1]) : 40;
  std::vector<int> chapters;
  for (int i = 2; i < count; ++i) chapters.push_back(std::atoi(words[i]));
  if (chapters.empty()) chapters = {1, 2, 3};
  std::vector<std::function<Feel()>> work;
  for (int chapter : chapters) {
    int hero = chapter, commander = 2 * chapter - 1;
    work.emplace_back([=] { return Fight<SimplePlayer>(chapter, hero, commander, battles); });
    work.emplace_back([=] { return Fight<Newcomer>(chapter, hero, commander, battles); });
    work.emplace_back([=] { return Fight<CleverPlayer>(chapter, hero, commander, battles); });
  }
  constexpr std::array names{"simple", "newcomer", "clever"};
  RunAll(work, [&](size_t i, const std::optional<Feel>& told) {
    if (!told) return void(fmt::print("died\n"));
    fmt::print("\nchapter {}, {}: won {} of {}; wall left in tenths:", chapters[i / 3], names[i % 3], told->won,
               told->battles);
    for (int n : told->left) fmt::print(" {}", n);
    fmt::print("\nwave seconds empty enemies nearest% closest% boss% wall% picks hand stars\n");
    for (int wave = 1; wave <= s_Waves; ++wave) {
      const auto& at = told->waves[wave];
      auto n = static_cast<float>(std::max(at.battles, 1)), f = static_cast<float>(std::max(at.frames, 1));
      fmt::print("{:>4} {:>7.1f} {:>5.1f} {:>7.1f} {:>8.0f} {:>8.0f} {:>5.0f} {:>5.0f} {:>5.1f} {:>4.1f} {:>5.1f}\n",
                 wave, f / n / 30, at.empty / n / 30, at.enemies / f, 100 * at.nearest / f, 100 * at.closest / n,
                 at.bossSamples ? 100 * at.boss / at.bossSamples : 0, 100 * at.wall / n, at.picks / n, at.hand / n,
                 at.stars / n);
    }
  });
}
