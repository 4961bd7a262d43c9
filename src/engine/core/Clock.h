#pragma once
#include <cstdint>
#include <functional>

namespace Engine {

/// The clocks of the game, kept apart. Game time stands still at time scale 0; screens, their tweens and loads go on by
/// the unscaled ones.
struct Clock {
  float deltaTime = 0;          // of this frame, scaled
  float unscaledDeltaTime = 0;  // of this frame
  double time = 0;              // scaled, since start
  double unscaledTime = 0;      // since start, the same during a whole frame
  float timeScale = 1;
  float fixedDeltaTime = 0.02f;  // the physics step, in scaled time
  int64_t frameCount = 0;

  /// Seconds since start, read live; stepped loops advance it by the frames they are given.
  std::function<double()> realtimeSinceStartup;
  /// The device's clock in Unix seconds.
  std::function<double()> unixTime;
};

/// Which clock a wait, timer or tween goes by.
enum class TimeMode { Game, Real };

}  // namespace Engine
