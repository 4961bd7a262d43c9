#pragma once
#include <filesystem>
#include <string>
#include <vector>

#include "engine/core/Template.h"

namespace View {

struct Options {
  std::string name;  // of a template, or the path of its file
  std::filesystem::path out;
  std::filesystem::path content = "build/content";  // as the packer makes it
  std::vector<std::filesystem::path> folders{"assets/ui"};
  int width = 540, height = 1080;
  int frames = 2;
  int rows = 30;                    // in lists without data
  std::vector<std::string> clicks;  // names of widgets, clicked one after another
  bool window = false;
};

/// Draws a template to a PNG, without a window, as the game would show it. Returns the mistakes found in it.
std::vector<std::string> Draw(const Options& options);
/// Opens it in a window, to be tried with the mouse until the window is closed.
std::vector<std::string> Play(const Options& options);

/// Every element and component that templates may name. Components of the game that it doesn't know are only reported:
/// their templates can still be drawn.
void AddComponents(Engine::Templates& templates);

}  // namespace View
