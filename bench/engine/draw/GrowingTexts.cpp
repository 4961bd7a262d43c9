// 300 damage numbers popping up, each at a different stage of its growth, compared with as many that stand still.
#include <benchmark/benchmark.h>

#include "engine/draw/Text.h"

namespace Engine {
namespace {

void Numbers(benchmark::State& state, bool growing) {
  TextStyle style;
  style.font = Font::Title();
  style.outline = 5;
  std::vector<TextLayout> texts;
  for (int i = 0; i < 300; ++i) texts.push_back(TextLayout::Shape(std::to_string(i * 7919 % 9000), style, {300, 60}));
  DrawList list;
  int frame = 0;
  for (auto _ : state) {
    list.Clear();
    ++frame;
    for (int i = 0; i < 300; ++i) {
      float scale = growing ? 0.5f + static_cast<float>((frame * 11 + i * 7) % 100) / 100 : 1;
      texts[i].Draw(list, {{scale, 0, 0}, {0, scale, 0}, {0, 0, 1}, {300, 300, 0}}, style);
    }
    benchmark::DoNotOptimize(list.Vertices().size());
  }
}
BENCHMARK_CAPTURE(Numbers, still, false)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Numbers, growing, true)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
