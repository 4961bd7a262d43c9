#pragma once
#include <cstdint>
#include <functional>

namespace Engine {

/// The clocks of the game. Game time stands still at time scale 0; screens, their tweens and loads use the unscaled
/// clock.
struct Clock {
  float deltaTime = 0;          // of this frame, scaled
  float unscaledDeltaTime = 0;  // of this frame
  double time = 0;              // scaled, since start
  double unscaledTime = 0;      // since start, the same during a whole frame
  float timeScale = 1;
  /// How many frames of the game are simulated for each real one: three at 3, alternately one and two at 1.5. Their
  /// length does not change, so the game plays out the same at every speed. Less than 1 counts as 1.
  float gameSpeed = 1;
  /// This is an additional frame due to the game's speed: no real time passes, no input arrives, screens don't update.
  bool isExtraFrame = false;
  float fixedDeltaTime = 0.02f;  // the physics step, in scaled time
  int64_t frameCount = 0;

  /// Seconds since start, read live; when frames are stepped by hand, it advances by their length.
  std::function<double()> realtimeSinceStartup;
  /// The device's clock in Unix seconds.
  std::function<double()> unixTime;
};

/// Which clock a wait, timer or tween goes by.
enum class TimeMode { Game, Real };

}  // namespace Engine
