// A frame of battle with 318 enemies in a window of 1080 × 2160, drawn without a graphics card. Exits with 1 if half of
// the frames take longer than 33 ms.
//
//   xvfb-run -s '-screen 0 1280x2400x24' bench_DrawnCrowd
#include <chrono>

#include "../battle/world/Crowds.h"
#include "engine/window/Window.h"

int main() {
  using namespace Game::Runtime::System::Battle;
  using Clock = std::chrono::steady_clock;
  Crowd player(1e6f);
  Engine::Window window("", 1080, 2160);
  auto& drawing = Engine::Drawing::Current();
  drawing.renderer = window.MakeRenderer();
  for (int i = 0; i < 30; ++i) player.Step();  // the first card is taken
  std::vector<double> frames;
  for (int i = -60; i < 300; ++i) {
    player.Fill(318, 4);
    auto begin = Clock::now();
    player.Step();
    if (i >= 0) frames.push_back(std::chrono::duration<double, std::milli>(Clock::now() - begin).count());
  }
  std::sort(frames.begin(), frames.end());
  double middle = frames[frames.size() / 2];
  Engine::Vector2 size = drawing.renderer->Size();
  if (const char* file = getenv("PICTURE")) drawing.renderer->Read().SavePng(file);
  fmt::print("{} enemies at {:.0f} x {:.0f}: {:.1f} ms a frame (goal: at most 33), {:.1f} to {:.1f} ms\n",
             player.battle.Enemies->GetRoleList().size(), size.x, size.y, middle, frames.front(), frames.back());
  return middle <= 33 ? 0 : 1;
}
