#pragma once
#include "engine/core/SceneObject.h"
#include "engine/draw/Camera.h"

/// Marks and messages for debugging.
namespace Kestrel::Core::Utils::Debugger {

// With the path of the object that it is about, if any.
void Log(std::string_view message, const Engine::SceneObject* context = nullptr);
void LogWarning(std::string_view message, const Engine::SceneObject* context = nullptr);
void LogError(std::string_view message, const Engine::SceneObject* context = nullptr);

/// Stops the program in its debugger; does nothing without one.
void Break();

/// Draws lines over the picture, in the world of the main camera, for `duration` seconds; 0 means this frame only.
void DrawLine(Engine::Vector3 from, Engine::Vector3 to, Engine::Color color = Engine::Color::White, float duration = 0);
inline void DrawRay(Engine::Vector3 from, Engine::Vector3 direction, Engine::Color color = Engine::Color::White,
                    float duration = 0) {
  DrawLine(from, from + direction, color, duration);
}

}  // namespace Kestrel::Core::Utils::Debugger

namespace Kestrel::Core::Utils::Drawing {

// Draws on the screen itself, in its pixels, for this frame; the second form draws a rectangle's diagonal.
void DrawLine(Engine::Vector2 from, Engine::Vector2 to, Engine::Color color = Engine::Color::White, float width = 1);
inline void DrawLine(Engine::Rect rect, Engine::Color color = Engine::Color::White, float width = 1) {
  DrawLine(rect.Min(), rect.Max(), color, width);
}

}  // namespace Kestrel::Core::Utils::Drawing
