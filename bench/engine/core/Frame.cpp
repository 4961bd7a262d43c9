#include <benchmark/benchmark.h>

#include "engine/core/ComponentType.h"
#include "engine/core/Scenes.h"

// A frame of 10,000 scene objects with an update each, compared with a plain loop of as many virtual calls that do the
// same. Goal: at most twice the time of the plain loop.
namespace {

constexpr int Count = 10000;

struct PlainBase {
  virtual ~PlainBase() = default;
  virtual void Update() = 0;
};
struct Plain : PlainBase {
  float angle = 0, speed = 1;
  void Update() override { angle += speed; }
};

struct Turning : Engine::Component {
  float angle = 0, speed = 1;
  void OnUpdate() override { angle += speed; }
};

void PlainLoop(benchmark::State& state) {
  std::vector<std::unique_ptr<PlainBase>> all;
  for (int i = 0; i < Count; ++i) all.push_back(std::make_unique<Plain>());
  for (auto _ : state)
    for (auto& one : all) one->Update();
}
BENCHMARK(PlainLoop)->Unit(benchmark::kMicrosecond);

void SceneFrame(benchmark::State& state) {
  Engine::Loop loop;
  for (int i = 0; i < Count; ++i) Engine::SceneObject::Create("Object").Add<Turning>();
  for (auto _ : state) loop.Step(0.03f);
}
BENCHMARK(SceneFrame)->Unit(benchmark::kMicrosecond);

/// All are destroyed in one frame.
void SceneCleared(benchmark::State& state) {
  Engine::Loop loop;
  for (auto _ : state) {
    state.PauseTiming();
    for (int i = 0; i < Count; ++i) Engine::SceneObject::Create("Object").Add<Turning>();
    loop.Step(0.03f);
    auto objects = Engine::Scenes::Current().Active().Roots();
    state.ResumeTiming();
    for (Engine::SceneObject* object : objects) object->Destroy();
    loop.Step(0.03f);
  }
}
BENCHMARK(SceneCleared)->Unit(benchmark::kMicrosecond);

}  // namespace
