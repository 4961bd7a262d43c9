// A battle at its fullest: 1000 enemies walk down, each with a body, and 200 shots fly among them. A frame of the game
// at its fastest speed is five steps; it has 33 ms for everything.
#include <benchmark/benchmark.h>
#include <box2d/box2d.h>

#include "engine/physics/Physics.h"

namespace Engine {
namespace {

constexpr int Enemies = 1000, Shots = 200;

Vector2 EnemyPlace(int i) { return {static_cast<float>(i % 40) * 0.3f - 6, static_cast<float>(i / 40) * 0.4f}; }

struct Counter : Component, IContactListener {
  int64_t count = 0;
  void OnContactBegin(Collider&, Collider&) override { ++count; }
};

/// `solid` enemies push each other.
void Frame(benchmark::State& state, float timeScale, bool solid, int queries) {
  Loop loop;
  Physics& physics = Physics::Current();
  physics.SetLayersMeet(1, 1, solid);
  physics.SetLayersMeet(2, 2, false);
  loop.clock.timeScale = timeScale;
  SceneObject& field = SceneObject::Create("Field");
  std::vector<Body*> bodies;
  std::vector<SceneObject*> shots;
  for (int i = 0; i < Enemies; ++i) {
    SceneObject& enemy = SceneObject::Create("Enemy", &field);
    enemy.layer = 1;
    auto& box = enemy.Add<BoxCollider>();
    box.size = {0.6f, 0.8f};
    box.trigger = !solid;
    bodies.push_back(&enemy.Add<Body>());
    enemy.SetPosition(EnemyPlace(i));
  }
  for (int i = 0; i < Shots; ++i) {
    SceneObject& shot = SceneObject::Create("Shot", &field);
    shot.layer = 2;
    shot.Add<CircleCollider>().radius = 0.15f;
    shot.Add<Counter>();
    shots.push_back(&shot);
  }
  float time = 0;
  for (auto _ : state) {
    time += 0.4f * timeScale;
    for (size_t i = 0; i < shots.size(); ++i)
      shots[i]->SetLocalPosition(
          {static_cast<float>(i % 40) * 0.3f - 6, std::fmod(time + static_cast<float>(i), 10.0f)});
    for (Body* body : bodies) {
      body->AddForce({0, -1});
      Vector2 velocity = body->Velocity();
      body->SetVelocity(velocity * std::min(0.5f / std::max(velocity.Length(), 0.01f), 1.0f));
      if (body->Position().y < -2) body->SetPosition({body->Position().x, 8});
    }
    for (int i = 0; i < queries; ++i)
      benchmark::DoNotOptimize(physics.OverlapCircle({static_cast<float>(i % 10) - 5, 2}, 1, 1u << 1));
    loop.Step(1.0f / 30);
  }
}

/// The same bodies without the engine around them.
void Box2DAlone(benchmark::State& state, int steps) {
  b2World world({0, 0});
  struct Filter : b2ContactFilter {
    bool ShouldCollide(b2Fixture*, b2Fixture*) override { return false; }
  } filter;
  world.SetContactFilter(&filter);
  std::vector<b2Body*> bodies;
  for (int i = 0; i < Enemies; ++i) {
    b2BodyDef def;
    def.type = b2_dynamicBody;
    def.position = {EnemyPlace(i).x, EnemyPlace(i).y};
    bodies.push_back(world.CreateBody(&def));
    b2PolygonShape box;
    box.SetAsBox(0.3f, 0.4f);
    bodies.back()->CreateFixture(&box, 1);
  }
  for (auto _ : state) {
    for (b2Body* body : bodies) {
      body->SetLinearVelocity({0, -0.5f});
      if (body->GetPosition().y < -2) body->SetTransform({body->GetPosition().x, 8}, 0);
    }
    for (int i = 0; i < steps; ++i) world.Step(0.02f, 6, 2);
  }
}

BENCHMARK_CAPTURE(Box2DAlone, five_steps, 5)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Frame, speed_1, 1.0f, false, 0)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Frame, speed_3, 3.0f, false, 0)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Frame, speed_3_and_50_queries, 3.0f, false, 50)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Frame, speed_3_solid, 3.0f, true, 0)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
