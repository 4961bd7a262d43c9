/*
 * Simulates and draws the particles of one component. Play sets a clock that runs below zero while
 * the start delay lasts. OnLateUpdate ages and moves the living particles, drops the expired ones
 * and then has Emit add new ones, so that these are first drawn at age 0. Draw makes one quad of
 * each particle. Positions are kept in world or local space, as worldSpace says, and all three
 * methods must agree on which.
 */
#include "engine/base/Random.h"
#include "engine/draw/SceneDrawables.h"

namespace Engine {
namespace {

constexpr size_t MostParticles = 2000;

/// Uses a generator of its own: effects must not change what the game's rules roll.
float Pick(Vector2 range) {
  static Random generator(1);
  return range.x + generator.Value() * (range.y - range.x);
}

const std::shared_ptr<Texture>& SoftDot() {
  static const auto dot = [] {
    constexpr int Size = 64;
    Pixels pixels(Size, Size, Color::White);
    for (int y = 0; y < Size; ++y)
      for (int x = 0; x < Size; ++x) {
        float distance =
            Vector2{static_cast<float>(x) + 0.5f - Size / 2, static_cast<float>(y) + 0.5f - Size / 2}.Length();
        // Falls to 0 at 31 pixels from the middle, so the border of the texture stays transparent.
        float inside = std::max(1 - distance / (Size / 2 - 1), 0.0f);
        pixels.At(x, y)[3] = static_cast<uint8_t>(255 * inside * inside * (3 - 2 * inside));
      }
    return std::make_shared<Texture>(std::move(pixels), "SoftDot");
  }();
  return dot;
}

}  // namespace

void ParticleSystem::Play() {
  particles_.clear();
  time_ = -startDelay;
  owed_ = 0;
  playing_ = true;
  burstDone_ = false;
}

void ParticleSystem::OnEnable() {
  particles_.clear();
  if (playOnEnable) Play();
}

void ParticleSystem::Emit(int count, const Matrix& world) {
  for (; count > 0 && particles_.size() < MostParticles; --count) {
    // The square root spreads the places evenly over the disc. Without it they would crowd around
    // the middle.
    Vector2 place = Vector2{radius * std::sqrt(Pick({0, 1})), 0}.Rotated(Pick({0, 360}));
    Vector2 velocity = Vector2{Pick(speed), 0}.Rotated(Pick(angle));
    float size = Pick(startSize);
    if (worldSpace) {
      place = world.Point(place);
      velocity = world.Direction(velocity).XY();
      size *= world.y.Length();
    }
    // Draw divides by the lifetime, so it is kept above 0.
    particles_.push_back({place, velocity, 0, std::max(Pick(lifetime), 1e-3f), size, Pick(rotation), Pick(spin)});
  }
}

void ParticleSystem::OnLateUpdate() {
  const Clock& clock = GetClock();
  float delta = unscaledTime ? clock.unscaledDeltaTime : clock.deltaTime;
  Matrix world = Object().World();
  Vector2 fall = gravity * (worldSpace ? world.y.Length() : 1) * delta;
  for (Particle& particle : particles_) {
    particle.age += delta;
    particle.velocity += fall;
    particle.position += particle.velocity * delta;
    particle.rotation += particle.spin * delta;
  }
  std::erase_if(particles_, [](const Particle& particle) { return particle.age >= particle.lifetime; });
  if (!playing_) return;

  time_ += delta;
  if (time_ < 0) return;
  if (!std::exchange(burstDone_, true)) Emit(burst, world);
  // When the delay ends within a frame, only the time since then counts: with time_ at 0.006 and a
  // delta of 0.016, particles are owed for 0.006 seconds.
  owed_ += rate * std::min(delta, time_);
  // The fraction is carried over: 0.8 owed emits nothing, another 0.8 makes 1.6, which emits one
  // and leaves 0.6.
  int due = static_cast<int>(owed_);
  owed_ -= static_cast<float>(due);
  Emit(due, world);
  if (time_ < duration) return;
  playing_ = loop;
  burstDone_ = false;
  // Keeps what went past the end, so that loops don't drift: 2.1 seconds of 2 go on at 0.1.
  time_ = duration > 0 ? std::fmod(time_, duration) : 0;
}

void ParticleSystem::Draw(DrawList& list, const Camera&) {
  if (particles_.empty()) return;
  if (add) list.blend = Blend::Add;
  Matrix space = worldSpace ? Matrix() : Object().World();
  const auto& texture = sprite ? sprite->texture : SoftDot();
  Rect uv =
      sprite ? sprite->rect : Rect{0, 0, static_cast<float>(texture->Width()), static_cast<float>(texture->Height())};
  float aspect = uv.height > 0 ? uv.width / uv.height : 1;
  for (const Particle& particle : particles_) {
    float t = particle.age / particle.lifetime, size = particle.size * (1 + (endSize - 1) * t);
    Vector2 up = Vector2{0, size / 2}.Rotated(particle.rotation), right = Vector2{up.y, -up.x} * aspect;
    Vector2 at = particle.position;
    const Vector2 corners[] = {space.Point(at - right - up), space.Point(at - right + up), space.Point(at + right + up),
                               space.Point(at + right - up)};
    Color color = Color::Lerp(colorStart, colorEnd, t);
    const Color colors[] = {color, color, color, color};
    list.Quad(texture, corners, uv, colors);
  }
}

}  // namespace Engine
