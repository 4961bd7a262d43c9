#pragma once
#include <memory>
#include <string>

#include "engine/draw/Renderer.h"

namespace Engine {

/// The window of the game on the desktop: draws through the graphics card where there is one, feeds `Input`, and passes
/// on focus (window focus), pause (minimised and restored) and quit to the loop. Create it before anything asks for
/// `Input`, so that events count in the frame in which they arrive.
class Window {
 public:
  /// Without a size it is 540 by 1080, or three quarters of the desktop's height if that is larger. It is smaller, with
  /// the same proportions, where the desktop has less room. Without a display it throws an `Error` that says what to
  /// do.
  explicit Window(const std::string& title, int width = 0, int height = 0);
  ~Window();
  /// For `Drawing::renderer`.
  std::unique_ptr<Renderer> MakeRenderer();
  /// For title bars and lists of windows.
  void SetIcon(const Sprite& sprite);
  static std::string Clipboard();
  static void SetClipboard(const std::string& text);

 private:
  void Pump();
  struct Impl;
  std::unique_ptr<Impl> impl_;
};

/// Opens an http or https address in the player's browser, never through a shell. False for anything else.
bool OpenUrl(const std::string& url);
/// Shows a folder in the desktop's file manager; false when there is none at that path.
bool OpenFolder(const std::string& path);
/// "zh-CN", "en-US", …
std::string SystemLanguage();

}  // namespace Engine
