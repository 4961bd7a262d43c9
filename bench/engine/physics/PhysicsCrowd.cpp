// The fullest possible battle: 1000 enemies walk down, each with a body, and 200 shots fly among them. At the game's
// fastest speed, three frames are simulated for each one shown, which has 33 ms for everything.
#include <benchmark/benchmark.h>

#include "engine/physics/Physics.h"

namespace Engine {
namespace {

// Measures a physics frame in which a crowd of enemies is kept moving and in place while shots
// sweep through it, next to a bare loop over points as the yardstick. Both start the enemies from
// the same grid and send those that leave at the bottom back to the top, so the crowd never thins
// out. Frame moves shots and enemies by hand first and then lets the loop step the engine once.
constexpr int Enemies = 1000, Shots = 200;

// Rows of 40, using integer division: enemy 85 is in column 5 of row 2, at x -4.5 and y 0.8. The
// last of the 25 rows is at y 9.6.
Vector2 EnemyPlace(int i) { return {static_cast<float>(i % 40) * 0.3f - 6, static_cast<float>(i / 40) * 0.4f}; }

struct Counter : Component, IContactListener {
  int64_t count = 0;
  void OnContactBegin(Collider&, Collider&) override { ++count; }
};

/// `solid` enemies push each other.
void Frame(benchmark::State& state, float speed, bool solid, int queries) {
  Loop loop;
  Physics& physics = Physics::Current();
  physics.SetLayersCollide(1, 1, solid);
  physics.SetLayersCollide(2, 2, false);
  loop.clock.gameSpeed = speed;
  SceneObject& field = SceneObject::Create("Field");
  std::vector<Body*> bodies;
  std::vector<SceneObject*> shots;
  for (int i = 0; i < Enemies; ++i) {
    SceneObject& enemy = SceneObject::Create("Enemy", &field);
    enemy.layer = 1;
    auto& box = enemy.Add<BoxCollider>();
    // Larger than the grid's spacing of 0.3 by 0.4, so neighbours overlap from the start and solid
    // enemies have to push apart at once.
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
    // Shots are placed directly instead of being driven by a velocity, so their step must grow
    // with the speed: 0.4 per frame at speed 1, 1.2 at speed 3.
    time += 0.4f * speed;
    for (size_t i = 0; i < shots.size(); ++i)
      shots[i]->SetLocalPosition(
          {static_cast<float>(i % 40) * 0.3f - 6, std::fmod(time + static_cast<float>(i), 10.0f)});
    for (Body* body : bodies) {
      body->AddForce({0, -1});
      Vector2 velocity = body->Velocity();
      // Caps the speed at 0.5 and keeps the direction: a length of 2 is scaled by 0.25, while
      // slower bodies keep their velocity. The 0.01 avoids a division by zero for a body at rest.
      body->SetVelocity(velocity * std::min(0.5f / std::max(velocity.Length(), 0.01f), 1.0f));
      Vector3 place = body->Object().Position();
      if (place.y < -2) body->Object().SetPosition({place.x, 8});
    }
    // The circles are centred at x -5 to 4, and the mask selects layer 1, the enemies.
    for (int i = 0; i < queries; ++i)
      benchmark::DoNotOptimize(physics.OverlapCircle({static_cast<float>(i % 10) - 5, 2}, 1, 1u << 1));
    loop.Step(1.0f / 30);
  }
}

/// The same without the engine: moving points, with each shot compared with each enemy.
void ByHand(benchmark::State& state) {
  std::vector<Vector2> enemies, shots(Shots);
  for (int i = 0; i < Enemies; ++i) enemies.push_back(EnemyPlace(i));
  for (auto _ : state) {
    for (Vector2& enemy : enemies) enemy.y = enemy.y < -2 ? 8 : enemy.y - 0.01f;
    int64_t touching = 0;
    for (Vector2& shot : shots) {
      shot.y += 0.1f;
      // The limits are half the enemy's box plus the shot's radius: 0.3 + 0.15 and 0.4 + 0.15. The
      // circle is treated as a square, so corners count as touching.
      for (Vector2 enemy : enemies)
        touching += std::abs(shot.x - enemy.x) < 0.45f && std::abs(shot.y - enemy.y) < 0.55f;
    }
    benchmark::DoNotOptimize(touching);
  }
}

BENCHMARK(ByHand)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Frame, speed_1, 1.0f, false, 0)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Frame, speed_3, 3.0f, false, 0)->Unit(benchmark::kMicrosecond);
// Differs from speed_3 only in the queries, so the gap between the two is the cost of 50 of them.
BENCHMARK_CAPTURE(Frame, speed_3_and_50_queries, 3.0f, false, 50)->Unit(benchmark::kMicrosecond);
BENCHMARK_CAPTURE(Frame, speed_3_solid, 3.0f, true, 0)->Unit(benchmark::kMicrosecond);

}  // namespace
}  // namespace Engine
