// Ten minutes of battle with 200 enemies on average, as fast as possible. Exits with 1 if that takes 2 seconds or more.
#include <malloc.h>

#include "Crowds.h"

int main() {
  using namespace Game::Runtime::System::Battle;
  Crowd player(8);
  auto& battle = player.battle;
  double begin = Now(), enemies = 0;
  int frames = 0;
  size_t early = 0;  // bytes in use after two minutes
  while (battle.IsBattle && battle.Clock.BattleTime() < 600) {
    player.Fill(200, 9);
    player.Step();
    enemies += static_cast<double>(battle.Enemies->GetRoleList().size());
    ++frames;
    if (!early && battle.Clock.BattleTime() >= 120) early = mallinfo2().uordblks;
  }
  double seconds = Now() - begin;
  fmt::print(
      "{:.0f} s of battle with {:.0f} enemies on average: {:.2f} s (goal: under 2), {} KB more than after 2 minutes\n",
      battle.Clock.BattleTime(), enemies / frames, seconds,
      (static_cast<int64_t>(mallinfo2().uordblks) - static_cast<int64_t>(early)) / 1024);
  return battle.IsBattle && seconds < 2 ? 0 : 1;
}
