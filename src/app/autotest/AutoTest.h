#pragma once

/// Plays the screens by itself, as the tables `Auto.GameRunState` and `Auto.Expression` say: once a second it looks for
/// the most important screen that is showing, and goes through that screen's steps.
namespace Game::Runtime::AutoTest {

struct AutoTestUtil {
  /// Starts it, until the process ends or `Stop`.
  static void Run();
  static void Stop();
  /// Goes on after a stop.
  static void Resume() { Run(); }
};

}  // namespace Game::Runtime::AutoTest
