#pragma once
#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"

namespace Engine {

/// An atlas as the packer writes it: where its sprites lie in the pages, in pixels from the upper left corner.
struct AtlasFile {
  struct Entry {
    std::string name;
    int page = 0, x = 0, y = 0, width = 0, height = 0;
    int sides = AllSides;     // the sides that its picture reaches
    std::vector<int> border;  // left, bottom, right, top; empty for none
    Vector2 pivot{0.5f, 0.5f};
  };
  std::vector<std::string> pages;  // keys of textures
  std::vector<Entry> sprites;
};
BOOST_DESCRIBE_STRUCT(AtlasFile::Entry, (), (name, page, x, y, width, height, sides, border, pivot))
BOOST_DESCRIBE_STRUCT(AtlasFile, (), (pages, sprites))

/// Registers every kind of content with the assets of this loop, and lets templates and skeletons find what they name:
/// sprites as "Atlas/Name", templates and skeletons by their key. What is missing is logged.
void AddContentKinds(Assets& assets);

}  // namespace Engine
