#pragma once

/// Plays the game automatically, as the tables `Auto.GameRunState` and `Auto.Expression` define: once a second it looks
/// for the visible screen with the highest priority and runs that screen's steps.
namespace Game::Runtime::AutoTest {

struct AutoTestUtil {
  /// Runs until the process ends or `Stop` is called.
  static void Run();
  static void Stop();
  /// Continues after `Stop`.
  static void Resume() { Run(); }
};

}  // namespace Game::Runtime::AutoTest
