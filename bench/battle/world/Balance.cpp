// Plays each chapter a hundred times with a simple and a clever player, who own what players own on the day when they
// should win it, at the first to third try. Prints the results beside the design's goals, and how many percent of the
// recruits offered the same card twice. Exits with 1 if clever players don't win about as often as intended, or simple
// ones win less. In the first three chapters, the simple player is a newcomer, who takes what the screen recommends.
//
//   bench_Balance [battles] [chapter[=AddHPPer]...]
//
// tries a chapter with another strength of its enemies than its row has.
#include <set>

#include "ForkedTask.h"
#include "Players.h"

namespace Game::Runtime::System::Battle {
namespace {

struct Goal {
  int chapter, heroLevel, commanderLevel;
  float heroGear;  // see `Collection`
  // In percent; the simple player first. Only `won` is tested, `wall` shows what won battles usually leave of it.
  std::array<int, 2> won, wall;
};
constexpr Goal goals[] = {
    {1, 1, 1, 1, {95, 97}, {34, 33}},         {2, 2, 5, 1, {95, 99}, {42, 43}},
    {3, 3, 6, 1, {90, 98}, {45, 49}},         {4, 3, 9, 1.4f, {39, 83}, {58, 82}},
    {5, 6, 13, 1.7f, {37, 83}, {58, 81}},     {6, 10, 19, 2, {53, 95}, {62, 85}},
    {7, 15, 26, 2.65f, {55, 97}, {77, 95}},   {1001, 14, 25, 2.65f, {23, 74}, {55, 76}},
    {1002, 22, 40, 5.5f, {23, 85}, {49, 74}}, {1003, 25, 40, 7, {25, 86}, {59, 78}},
    {1004, 28, 40, 8, {12, 77}, {58, 78}},
};

struct Outcome {
  int battles = 0, won = 0;
  bool ends = true;                        // all battles did
  float seconds = 0, wall = 0, waves = 0;  // of battles won; waves of those lost
  int offers = 0, repeats = 0;             // repeats: with the same card twice
};

template <class Player>
Outcome Fight(const Goal& goal, int battles, std::optional<float> addHPPer) {
  Outcome outcome;
  Player player;
  const auto& tables = *Kestrel::App::Config::ConfigManager::Tables();
  Collection own(tables.TbChapter.Get(goal.chapter), goal.heroLevel, goal.commanderLevel);
  own.heroGear = goal.heroGear;
  Brook::Runtime::UnregisterList handlers;
  handlers.Add(AutoPlayer::Game().RegisterEvent<ChangeRecruitHeroEvent>([&](const auto& event) {
    ++outcome.offers;
    outcome.repeats += std::set(event.CfgList->begin(), event.CfgList->end()).size() < event.CfgList->size();
  }));
  auto event = MakeBattle(own);
  if (addHPPer) {
    auto enemies = std::make_shared<EnemyChapterData>(*event.EnemyChapterData);
    enemies->AddHPPer = *addHPPer;
    event.EnemyChapterData = enemies;
  }
  player.FightAll(event, battles, [&] { return outcome.ends = player.Play(); });
  for (const auto& result : player.results) {
    ++outcome.battles;
    if (result.LevelResult == LevelResult::Win) {
      ++outcome.won;
      outcome.seconds += static_cast<float>(result.Duration);
      outcome.wall += result.WallHPPer;
    } else {
      outcome.waves += static_cast<float>(result.Wave);
    }
  }
  return outcome;
}

struct Job {
  const Goal* goal = nullptr;
  bool isClever = false;
  std::optional<float> addHPPer;  // none: as in the chapter's row
};

int Run(int battles, const std::vector<std::pair<int, std::optional<float>>>& chapters) {
  std::vector<Job> jobs;
  for (const auto& goal : goals) {
    if (chapters.empty())
      for (bool isClever : {false, true}) jobs.push_back({&goal, isClever});
    for (auto [chapter, addHPPer] : chapters)
      if (chapter == goal.chapter)
        for (bool isClever : {false, true}) jobs.push_back({&goal, isClever, addHPPer});
  }
  std::vector<std::function<Outcome()>> work;
  for (const Job& job : jobs)
    work.emplace_back([job, battles] {
      auto fight = job.isClever ? Fight<CleverPlayer> : job.goal->chapter <= 3 ? Fight<Newcomer> : Fight<SimplePlayer>;
      return fight(*job.goal, battles, job.addHPPer);
    });
  bool isMet = true;
  fmt::print("{:>7} {:<7} {:>12} {:>12} {:>8} {:>8} {:>10}\n", "chapter", "player", "won % (goal)", "wall % (goal)",
             "seconds", "lost in", "repeats %");
  std::fflush(stdout);
  RunInParallel(work, [&](size_t i, const std::optional<Outcome>& told) {
    auto [goal, isClever, addHPPer] = jobs[i];
    if (!told || !told->ends) {
      fmt::print("{:>7} {:<7} {}\n", goal->chapter, isClever ? "clever" : "simple", told ? "does not end" : "died");
      isMet = false;
      return;
    }
    const Outcome& outcome = *told;
    auto won = static_cast<float>(outcome.won), lost = static_cast<float>(outcome.battles) - won;
    float rate = 100 * won / static_cast<float>(outcome.battles);
    auto goalWon = static_cast<float>(goal->won[isClever]);
    isMet &= rate >= goalWon - 10 && (!isClever || rate <= goalWon + 10);
    fmt::print("{:>7} {:<7} {:>6.0f} ({:>3}) {:>7.0f} ({:>3}) {:>8.0f} {:>8.1f} {:>10.1f}\n", goal->chapter,
               isClever ? "clever" : "simple", rate, goal->won[isClever], 100 * outcome.wall / std::max(won, 1.0f),
               goal->wall[isClever], outcome.seconds / std::max(won, 1.0f), outcome.waves / std::max(lost, 1.0f),
               100 * static_cast<float>(outcome.repeats) / static_cast<float>(std::max(outcome.offers, 1)));
    std::fflush(stdout);
  });
  return isMet ? 0 : 1;
}

}  // namespace
}  // namespace Game::Runtime::System::Battle

int main(int count, char** words) {
  using namespace Game::Runtime::System::Battle;
  int battles = count > 1 ? std::atoi(words[1]) : 100;
  std::vector<std::pair<int, std::optional<float>>> chapters;
  for (int i = 2; i < count; ++i) {
    const char* value = std::strchr(words[i], '=');
    chapters.emplace_back(std::atoi(words[i]), value ? std::optional(std::strtof(value + 1, nullptr)) : std::nullopt);
  }
  return Run(battles, chapters);
}
