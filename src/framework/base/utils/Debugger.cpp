/*
 * Writes debug messages to the log and draws debug lines over the picture. Both DrawLine functions
 * only queue a line in the Lines service; its overlay callback draws the queue as thin quads and
 * then drops the lines whose time is up.
 */
#include "framework/base/utils/Debugger.h"

#include <csignal>
#include <fstream>

#include "engine/base/Log.h"

namespace Kestrel::Core::Utils::Debugger {
namespace {

using Engine::Vector2;
using Engine::Vector3;

/// The lines that are still shown.
struct Lines {
  struct Line {
    Vector3 from, to;
    Engine::Color color;
    double end;
    float width = 2;
    bool onScreen = false;
  };

  Lines() {
    // The callback holds this, so the object must stay where it is while subscribed.
    drawn = Engine::Drawing::Current().overlay.Add([this](Engine::DrawList& list) { Draw(list); });
  }

  void Draw(Engine::DrawList& list) {
    const auto* camera = Engine::Camera::Main();
    for (const Line& line : lines) {
      // World lines need a camera to be placed; without one they are skipped but still expire
      // below.
      if (!line.onScreen && !camera) continue;
      auto place = [&](Vector3 point) { return line.onScreen ? point.XY() : camera->WorldToScreen(point); };
      // Half the width goes to each side: width 2 puts the corners 1 pixel off the line.
      Vector2 a = place(line.from), b = place(line.to), side = (b - a).Normalized().Rotated(90) * (line.width / 2);
      const Vector2 corners[] = {a - side, a + side, b + side, b - side};
      const Engine::Color colors[] = {line.color, line.color, line.color, line.color};
      list.Quad(nullptr, corners, {}, colors);
    }
    // Comes after drawing, so that a line with duration 0, whose end is already reached, still
    // gets its one turn.
    std::erase_if(lines, [](const Line& line) { return line.end <= Engine::GetClock().time; });
  }

  std::vector<Line> lines;
  Engine::ScopedSubscription drawn;
};

std::string With(std::string_view message, const Engine::SceneObject* context) {
  return context ? fmt::format("{} ({})", message, context->Path()) : std::string(message);
}

bool IsDebugged() {
  std::ifstream status("/proc/self/status");
  // Linux gives the tracing process here, 0 when there is none, so a digit from 1 to 9 means a
  // debugger.
  for (std::string line; std::getline(status, line);)
    if (line.starts_with("TracerPid:")) return line.find_first_of("123456789") != line.npos;
  return false;
}

}  // namespace

void Log(std::string_view message, const Engine::SceneObject* context) {
  Engine::Log::Info("{}", With(message, context));
}
void LogWarning(std::string_view message, const Engine::SceneObject* context) {
  Engine::Log::Warning("{}", With(message, context));
}
void LogError(std::string_view message, const Engine::SceneObject* context) {
  Engine::Log::Error("{}", With(message, context));
}

void Break() {
  // Without a debugger the signal would by default end the process.
  if (IsDebugged()) std::raise(SIGTRAP);
}

void DrawLine(Vector3 from, Vector3 to, Engine::Color color, float duration) {
  Engine::Loop::Current().Service<Lines>().lines.push_back({from, to, color, Engine::GetClock().time + duration});
}

}  // namespace Kestrel::Core::Utils::Debugger

void Kestrel::Core::Utils::Drawing::DrawLine(Engine::Vector2 from, Engine::Vector2 to, Engine::Color color,
                                             float width) {
  Engine::Loop::Current().Service<Debugger::Lines>().lines.push_back(
      {from, to, color, Engine::GetClock().time, width, true});
}
