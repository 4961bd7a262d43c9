#include "framework/base/utils/EaseProvider.h"

#include "engine/base/Vector.h"

namespace Kestrel::Utils::Provider {
namespace {

using Curve = float (*)(float);
using Engine::Pi;

float OutBounce(float t) {
  if (t < 4 / 11.0f) return 121 * t * t / 16;
  if (t < 8 / 11.0f) return 9.075f * t * t - 9.9f * t + 3.4f;
  if (t < 0.9f) return 12.066482f * t * t - 19.635458f * t + 8.898061f;
  return 10.8f * t * t - 20.52f * t + 10.72f;
}

/// The ease-in curve of each family, in the order of the enumeration. The other curves mirror it.
constexpr Curve Families[] = {
    [](float t) { return t * t * t - t * std::sin(t * Pi); },                   // Back
    [](float t) { return 1 - OutBounce(1 - t); },                               // Bounce
    [](float t) { return 1 - std::sqrt(1 - t * t); },                           // Circ
    [](float t) { return t * t * t; },                                          // Cubic
    [](float t) { return std::sin(6.5f * Pi * t) * std::exp2(10 * (t - 1)); },  // Elastic
    [](float t) { return t == 0 ? 0 : std::exp2(10 * (t - 1)); },               // Expo
    [](float t) { return t * t; },                                              // Quad
    [](float t) { return t * t * t * t; },                                      // Quart
    [](float t) { return t * t * t * t * t; },                                  // Quint
    [](float t) { return 1 - std::cos(t * Pi / 2); },                           // Sine
};

/// What is left until 1. Sums of small steps miss it by a hair, where the exponential curves would stop short.
float Left(float t) { return std::abs(1 - t) < 1e-6f ? 0 : 1 - t; }

}  // namespace

EaseFunc EaseProvider::Get(Ease type) {
  int index = static_cast<int>(type) - 1, count = std::size(Families);
  if (index < 0 || index >= 3 * count) return [](float t) { return t; };
  Curve in = Families[index % count];
  switch (index / count) {
    case 0:
      return in;
    case 1:
      return [in](float t) { return 1 - in(Left(t)); };
    default:
      return [in](float t) { return t < 0.5f ? in(2 * t) / 2 : 1 - in(2 * Left(t)) / 2; };
  }
}

}  // namespace Kestrel::Utils::Provider
