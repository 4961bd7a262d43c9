#pragma once
#include "engine/core/Input.h"
#include "engine/core/Loop.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Canvas.h"

/// A finger on the screen, for tests that step the loop themselves.
struct Finger {
  Engine::Loop& loop;

  /// Taps a place given in fractions of the screen.
  void Tap(Engine::Vector2 at) { TapPixel(at * Engine::Drawing::Current().ScreenSize()); }
  /// Taps the middle of a widget.
  void Tap(const Engine::SceneObject& widget) {
    TapPixel(Engine::WorldToScreen(widget, widget.ToWorld(widget.Rect()->LocalRect().Center())));
  }

 private:
  void TapPixel(Engine::Vector2 pixel) {
    auto& input = Engine::Input::Current();
    input.MovePointer(pixel);
    input.Press();
    loop.Step();
    input.Release();
    loop.Step();
  }
};
