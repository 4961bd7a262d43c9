#include <benchmark/benchmark.h>

#include "framework/base/architecture/TypeEventSystem.h"

// An event sent to ten handlers, compared with ten plain calls of the same functions. Goal: at most twice their time.
namespace {

struct HitEvent {
  int damage = 1;
};

struct Target {
  int64_t hurt = 0;
};

auto Handler(Target& target) {
  return [&target](const HitEvent& hit) { target.hurt += hit.damage; };
}

void TenFunctions(benchmark::State& state) {
  Target target;
  std::vector<std::function<void(const HitEvent&)>> handlers;
  for (int i = 0; i < 10; ++i) handlers.emplace_back(Handler(target));
  for (auto _ : state) {
    HitEvent hit;
    for (const auto& handler : handlers) handler(hit);
    benchmark::DoNotOptimize(target);
  }
}
BENCHMARK(TenFunctions);

void EventToTenHandlers(benchmark::State& state) {
  Target target;
  Brook::Runtime::TypeEventSystem events;
  for (int i = 0; i < 10; ++i) events.Register<HitEvent>(Handler(target));
  for (auto _ : state) {
    events.Send(HitEvent());
    benchmark::DoNotOptimize(target);
  }
}
BENCHMARK(EventToTenHandlers);

}  // namespace
