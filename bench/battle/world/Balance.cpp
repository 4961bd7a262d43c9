// Plays each chapter a hundred times with a simple and a clever player, who own what players own when they come there,
// and prints how it went beside what the game is meant to be like. Ends with 1 when clever players don't win about as
// often as meant, or simple ones win less.
//
//   bench_Balance [battles] [chapter[=AddHPPer]...]
//
// tries a chapter with another strength of its enemies than its row has.
#include <sys/wait.h>
#include <unistd.h>

#include <thread>

#include "Players.h"

namespace Game::Runtime::System::Battle {
namespace {

struct Goal {
  int chapter, heroLevel, commanderLevel;
  std::array<int, 2> won, wall;  // percent; the simple player first
};
constexpr Goal goals[] = {
    {1, 1, 1, {95, 99}, {51, 73}},     {2, 2, 3, {56, 98}, {58, 87}},      {3, 3, 5, {37, 96}, {59, 88}},
    {4, 5, 7, {50, 98}, {70, 96}},     {5, 7, 10, {29, 94}, {58, 87}},     {6, 9, 12, {21, 90}, {69, 91}},
    {7, 11, 16, {35, 92}, {77, 93}},   {1001, 4, 6, {26, 94}, {50, 85}},   {1002, 6, 8, {32, 96}, {66, 93}},
    {1003, 7, 10, {15, 82}, {67, 84}}, {1004, 10, 14, {57, 97}, {81, 98}},
};

struct Outcome {
  int battles = 0, won = 0, unended = 0;
  float seconds = 0, wall = 0, waves = 0;  // of battles won; waves of those lost
};

template <class Player>
Outcome Fight(const Goal& goal, int battles, float addHPPer) {
  Outcome outcome;
  Player player;
  const auto& tables = *Kestrel::App::Config::ConfigManager::Tables();
  Collection own(tables.TbChapter.Get(goal.chapter), goal.heroLevel, goal.commanderLevel);
  for (int i = 0; i < battles; ++i) {
    auto event = MakeBattle(own);
    event.Seed = i + 1;
    if (addHPPer >= 0) {
      auto enemies = std::make_shared<EnemyChapterData>(*event.EnemyChapterData);
      enemies->AddHPPer = addHPPer;
      event.EnemyChapterData = enemies;
    }
    player.Enter(event);
    ++outcome.battles;
    if (!player.Play(1200)) {
      ++outcome.unended;
      break;
    }
    player.Leave();
    const auto& result = player.results.back();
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

/// Battles are many and share nothing: each line is a process of its own.
struct Line {
  int end = -1;
  pid_t process = 0;
};
struct Job {
  const Goal* goal = nullptr;
  bool isClever = false;
  float addHPPer = -1;  // as the row says
};
Line Start(const Job& job, int battles) {
  int ends[2];
  if (pipe(ends)) std::exit(2);
  pid_t process = fork();
  if (process) return close(ends[1]), Line{ends[0], process};
  close(ends[0]);
  if (!freopen("/dev/null", "w", stdout)) std::_Exit(2);
  Outcome outcome = job.isClever ? Fight<CleverPlayer>(*job.goal, battles, job.addHPPer)
                                 : Fight<SimplePlayer>(*job.goal, battles, job.addHPPer);
  bool told = write(ends[1], &outcome, sizeof(outcome)) == sizeof(outcome);
  std::_Exit(told ? 0 : 2);
}

int Run(int battles, const std::vector<std::pair<int, float>>& chapters) {
  std::vector<Job> jobs;
  for (const auto& goal : goals) {
    if (chapters.empty())
      for (bool isClever : {false, true}) jobs.push_back({&goal, isClever});
    for (auto [chapter, addHPPer] : chapters)
      if (chapter == goal.chapter)
        for (bool isClever : {false, true}) jobs.push_back({&goal, isClever, addHPPer});
  }
  std::vector<Line> lines;
  bool isMet = true;
  fmt::print("{:>7} {:<7} {:>12} {:>12} {:>8} {:>10}\n", "chapter", "player", "won % (goal)", "wall % (goal)",
             "seconds", "lost in");
  std::fflush(stdout);
  for (size_t i = 0; i < jobs.size(); ++i) {
    while (lines.size() < jobs.size() && lines.size() < i + std::max(std::thread::hardware_concurrency(), 1u))
      lines.push_back(Start(jobs[lines.size()], battles));
    auto [goal, isClever, addHPPer] = jobs[i];
    Outcome outcome;
    bool isTold = read(lines[i].end, &outcome, sizeof(outcome)) == sizeof(outcome);
    close(lines[i].end);
    waitpid(lines[i].process, nullptr, 0);
    if (!isTold || outcome.unended) {
      fmt::print("{:>7} {:<7} {}\n", goal->chapter, isClever ? "clever" : "simple", isTold ? "does not end" : "died");
      isMet = false;
      continue;
    }
    auto won = static_cast<float>(outcome.won), lost = static_cast<float>(outcome.battles) - won;
    float rate = 100 * won / static_cast<float>(outcome.battles);
    auto goalWon = static_cast<float>(goal->won[isClever]);
    isMet &= rate >= goalWon - 10 && (!isClever || rate <= goalWon + 10);
    fmt::print("{:>7} {:<7} {:>6.0f} ({:>3}) {:>7.0f} ({:>3}) {:>8.0f} {:>10.1f}\n", goal->chapter,
               isClever ? "clever" : "simple", rate, goal->won[isClever], 100 * outcome.wall / std::max(won, 1.0f),
               goal->wall[isClever], outcome.seconds / std::max(won, 1.0f), outcome.waves / std::max(lost, 1.0f));
    std::fflush(stdout);
  }
  return isMet ? 0 : 1;
}

}  // namespace
}  // namespace Game::Runtime::System::Battle

int main(int count, char** words) {
  int battles = count > 1 ? std::atoi(words[1]) : 100;
  std::vector<std::pair<int, float>> chapters;
  for (int i = 2; i < count; ++i) {
    const char* value = std::strchr(words[i], '=');
    chapters.emplace_back(std::atoi(words[i]), value ? std::strtof(value + 1, nullptr) : -1);
  }
  return Game::Runtime::System::Battle::Run(battles, chapters);
}
