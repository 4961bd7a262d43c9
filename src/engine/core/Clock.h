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
  /// How many frames of game are simulated for each real one: three at 3, one or two by turns at 1.5. Each is as long
  /// as ever, so that the game goes the same at every speed. Less than 1 counts as 1.
  float gameSpeed = 1;
  /// This frame is a further one for the game's speed: no real time goes by, no input comes, screens don't update.
  bool isExtraFrame = false;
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
