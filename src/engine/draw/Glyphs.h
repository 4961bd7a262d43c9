#pragma once
#include <ft2build.h>
#include FT_FREETYPE_H

#include "engine/draw/Text.h"

namespace Engine {

struct Font::Face {
  std::vector<uint8_t> file;
  FT_Face face = nullptr;
  uint64_t serial = 0;
  float middle = 0;  // for a size of 1

  struct Measure {
    uint32_t glyph;
    float advance;   // for a size of 1
    float left;      // how far it is drawn to the left of where the font has it, for a size of 1
    bool isMissing;  // the font has none, or an empty one although the character isn't blank
  };
  std::unordered_map<char32_t, Measure> measured;
  const Measure& Get(char32_t code);
};

/// How one glyph is drawn into a page.
struct GlyphStyle {
  float pixels = 0;   // size on the target
  float outline = 0;  // in pixels; 0 is the glyph itself
  bool bold = false, italic = false;
  int phase = 0;  // offset to the right, in quarters of a pixel
};

/// A drawn glyph: part of a page.
struct Glyph {
  std::shared_ptr<Texture> page;  // null for a space
  Rect uv;                        // in pixels of the page, y up
  Vector2 offset;                 // of its lower left corner from the pen, in pixels with y up
  float pixels = 0;               // the size it was drawn at
};

/// All drawn glyphs. Old pages are dropped when there are too many; what is still shown is then drawn again.
class GlyphCache {
 public:
  static GlyphCache& Shared();
  const Glyph& Get(Font::Face& face, char32_t code, const GlyphStyle& style);

  static constexpr int PageSize = 1024, MaxPages = 6;

 private:
  struct Shelf {
    int top, height, used;
  };
  Glyph Make(Font::Face& face, const Font::Face::Measure& glyph, const GlyphStyle& style);
  /// The upper left corner of free space on the last page.
  std::array<int, 2> Place(int width, int height);

  std::unordered_map<uint64_t, Glyph> glyphs_;
  std::vector<std::shared_ptr<Texture>> pages_;
  std::vector<Shelf> shelves_;  // of the last page
};

}  // namespace Engine
