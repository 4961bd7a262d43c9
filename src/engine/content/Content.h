#pragma once
#include "engine/assets/Assets.h"
#include "engine/draw/Sprite.h"

namespace Engine {

/// What the packer writes of an atlas: where its sprites stand in the pages, in pixels from the upper left corner.
struct AtlasFile {
  struct Entry {
    std::string name;
    int page = 0, x = 0, y = 0, width = 0, height = 0;
    int sides = AllSides;     // that its picture reaches
    std::vector<int> border;  // left, bottom, right, top; empty for none
    Vector2 pivot{0.5f, 0.5f};
  };
  std::vector<std::string> pages;  // keys of textures
  std::vector<Entry> sprites;
};
BOOST_DESCRIBE_STRUCT(AtlasFile::Entry, (), (name, page, x, y, width, height, sides, border, pivot))
BOOST_DESCRIBE_STRUCT(AtlasFile, (), (pages, sprites))

/// Teaches the assets of this loop every kind of content, and lets templates and skeletons find what they name: sprites
/// as "Atlas/Name", templates and skeletons by their key. What is missing is logged.
void AddContentKinds(Assets& assets);

}  // namespace Engine
