/*
 * Opens fonts with FreeType, measures their characters and draws glyphs into shared texture pages.
 * Measuring uses unscaled font units and is remembered per face, as fractions of the font size.
 * Drawing starts in `GlyphCache::Get`, which rounds the style, packs it into a key and calls
 * `Make` only for an unknown key; `Make` asks `Place` for room on the last page. Loading a glyph
 * overwrites the face's single glyph slot, so results are copied out of it before the next load.
 */
#include <fstream>

#include "engine/base/Errors.h"
#include "engine/base/Log.h"
#include "engine/base/Utf8.h"
#include "engine/draw/Glyphs.h"
#include "engine/draw/Typography.h"
#include FT_GLYPH_H
#include FT_OUTLINE_H
#include FT_STROKER_H

namespace Engine {
namespace {

// Started on first use and shared by all faces. If the start throws, the static stays
// uninitialised and the next call tries again.
FT_Library Library() {
  static const FT_Library library = [] {
    FT_Library made = nullptr;
    if (FT_Init_FreeType(&made)) throw Error("The font library does not start.");
    return made;
  }();
  return library;
}

/// How much a bold glyph grows, for a size of 1.
constexpr float BoldStrength = 0.028f;

/// How many pixels wider the strokes of small letters get; otherwise they would look thin and pale.
float SmallStrength(float pixels) { return 0.03f * pixels * std::max(0.0f, 1 - pixels / 24); }

/// A font installed on the system, or null.
std::shared_ptr<Font> Installed(const std::string& path, std::string_view package) {
  // Opened at its end, so that `tellg` gives the size. For a missing file the stream stays failed,
  // the read fails as well, and the warning follows.
  std::ifstream file("/usr/share/fonts/truetype/" + path, std::ios::binary | std::ios::ate);
  if (std::vector<uint8_t> bytes(file ? static_cast<size_t>(file.tellg()) : 0);
      file.seekg(0).read(reinterpret_cast<char*>(bytes.data()), static_cast<std::streamsize>(bytes.size())))
    return std::make_shared<Font>(std::move(bytes), path);
  Log::Warning("A font is missing: install {}.", package);
  return nullptr;
}

// FreeType counts in 64ths of a pixel: 1.5 becomes 96.
FT_Pos Fixed(float pixels) { return static_cast<FT_Pos>(std::lround(pixels * 64)); }

}  // namespace

Font::Font(std::vector<uint8_t> file, std::string name) : name(std::move(name)), face_(std::make_unique<Face>()) {
  static uint64_t last = 0;
  // FreeType reads from this buffer without copying it, so the bytes must stay unchanged for as
  // long as the face is open.
  face_->file = std::move(file);
  // Part of the key in `GlyphCache`. Unlike an address it is not reused, so a new font can't find
  // the glyphs of a destroyed one.
  face_->serial = ++last;
  // The destructor does not run when a constructor throws, so a face that opened but can't be
  // scaled is released here.
  if (FT_New_Memory_Face(Library(), face_->file.data(), static_cast<FT_Long>(face_->file.size()), 0, &face_->face) ||
      !FT_IS_SCALABLE(face_->face)) {
    if (face_->face) FT_Done_Face(face_->face);
    throw ArgumentError("'" + this->name + "' is no font that can be scaled.");
  }
  // Chinese characters and capitals have slightly different centres. With the average, both look centred.
  float sum = 0;
  int count = 0;
  for (char32_t code : {U'国', U'H'}) {
    // `Has` may answer from memory without loading anything, so the glyph is loaded again to fill
    // the slot.
    if (!Has(code) || FT_Load_Char(face_->face, code, FT_LOAD_NO_SCALE)) continue;
    const FT_Glyph_Metrics& metrics = face_->face->glyph->metrics;
    // The centre above the baseline: a top of 700 and a height of 700 give 350, or 0.35 in a font
    // with 1000 units per em.
    sum += static_cast<float>(metrics.horiBearingY) - static_cast<float>(metrics.height) / 2;
    ++count;
  }
  face_->middle = count ? sum / static_cast<float>(count * face_->face->units_per_EM) : 0.35f;
}

Font::~Font() { FT_Done_Face(face_->face); }

// Measures a character on its first request. References into the map survive later insertions, so
// `Make` can hold one. A glyph that fails to load gets an advance of half the size.
const Font::Face::Measure& Font::Face::Get(char32_t code) {
  auto [entry, isNew] = measured.try_emplace(code);
  if (isNew) {
    uint32_t glyph = FT_Get_Char_Index(face, code);
    bool good = FT_Load_Glyph(face, glyph, FT_LOAD_NO_SCALE) == 0;
    auto em = [&](FT_Pos units) { return static_cast<float>(units) / face->units_per_EM; };
    bool isMissing = glyph == 0 || (good && !Utf8::IsBlank(code) && face->glyph->outline.n_points == 0);
    entry->second = {glyph, good ? em(face->glyph->metrics.horiAdvance) : 0.5f, 0, isMissing};
    // In Chinese, these stand at the left of their square like other marks. Some fonts centre them, which is right only
    // in Japanese: such fonts lack simplified characters.
    constexpr float margin = 0.15f;
    // A bearing of 0.4 moves the mark 0.25 to the left; one below the margin leaves it where it
    // is.
    if (good && (code == U'！' || code == U'？') && FT_Get_Char_Index(face, U'们'))
      entry->second.left = std::max(em(face->glyph->metrics.horiBearingX) - margin, 0.0f);
  }
  return entry->second;
}

bool Font::Has(char32_t code) const { return !face_->Get(code).isMissing; }

float Font::Advance(char32_t code, float size, bool bold) const {
  // Bold adds half of `BoldStrength`: at size 20, an advance of 0.5 gives 10.28 instead of 10.
  // Marks without an advance stay at zero.
  float advance = face_->Get(code).advance;
  // Chinese characters have enough room around them to get bolder.
  return size * (bold && advance > 0 && advance < 0.9f ? advance + BoldStrength / 2 : advance);
}

float Font::LineHeight(float size) const {
  return size * static_cast<float>(face_->face->height) / face_->face->units_per_EM;
}

float Font::Middle(float size) const { return size * face_->middle; }

std::shared_ptr<Font> Font::Title() {
  static const auto font = Installed("smiley-sans/SmileySans-Oblique.ttf", "fonts-smiley-sans");
  return font;
}

// Both fonts are tried once and then kept, so a missing one is reported a single time. The flag
// only changes the order, and the list is empty if neither is installed.
std::vector<std::shared_ptr<Font>> TextFonts(bool japanese) {
  static const auto common = Installed("wqy/wqy-microhei.ttc", "fonts-wqy-microhei");
  static const auto own = Installed("vlgothic/VL-PGothic-Regular.ttf", "fonts-vlgothic");
  std::vector fonts{common, own};
  if (japanese) std::ranges::reverse(fonts);
  std::erase(fonts, nullptr);
  return fonts;
}

// Empty text is valid and means null. "title" is valid too, even if that font is not installed and
// the value is null.
bool Attribute<std::shared_ptr<Font>>::Parse(std::string_view text, std::shared_ptr<Font>& value) {
  value = text == "title" ? Font::Title() : nullptr;
  return text == "title" || text.empty();
}

FontFallbacks::FontFallbacks() : fonts_(TextFonts(false)) {}

FontFallbacks& FontFallbacks::Shared() {
  static FontFallbacks fallbacks;
  return fallbacks;
}

// The version rises only when the list differs; the same fonts in another order count as
// different.
void FontFallbacks::Set(std::vector<std::shared_ptr<Font>> fonts) {
  if (fonts == fonts_) return;
  fonts_ = std::move(fonts);
  ++version_;
}

// --- Drawn glyphs

GlyphCache& GlyphCache::Shared() {
  static GlyphCache cache;
  return cache;
}

const Glyph& GlyphCache::Get(Font::Face& face, char32_t code, const GlyphStyle& asked) {
  // Sizes are rounded, too finely to be noticed, so that a growing text does not fill the pages.
  GlyphStyle style = asked;
  // Quarters of a pixel below 40, whole pixels from there: 17.3 becomes 17.25 and 47.6 becomes 48.
  float step = style.pixels < 40 ? 4 : 1;
  style.pixels = std::clamp(std::round(style.pixels * step) / step, 2.0f, 255.0f);
  style.outline = std::min(std::round(style.outline * 4) / 4, 63.0f);
  // From the top: serial, 21 bits of character, 10 of size, 8 of outline, 2 of phase, bold,
  // italic. The limits above keep the fields apart, as 255 * 4 is 1020 and 63 * 4 is 252. `phase`
  // must be 0 to 3.
  uint64_t key = face.serial;
  key = key << 21 | code;
  key = key << 10 | static_cast<uint64_t>(style.pixels * 4);
  key = key << 8 | static_cast<uint64_t>(style.outline * 4);
  key = key << 4 | static_cast<uint64_t>(style.phase) << 2 | uint64_t{style.bold} << 1 | uint64_t{style.italic};
  if (auto known = glyphs_.find(key); known != glyphs_.end()) return known->second;
  Glyph made = Make(face, face.Get(code), style);  // may clear `glyphs_`
  // Inserted only after `Make`, which may empty the map. For the same reason a returned reference
  // lasts only until a later call clears the cache.
  return glyphs_[key] = std::move(made);
}

Glyph GlyphCache::Make(Font::Face& font, const Font::Face::Measure& measure, const GlyphStyle& style) {
  Glyph made;
  made.pixels = style.pixels;
  FT_Face face = font.face;
  // At 72 dots per inch a point is a pixel, so the size can be given in pixels.
  FT_Set_Char_Size(face, 0, Fixed(style.pixels), 72, 72);
  if (FT_Load_Glyph(face, measure.glyph, FT_LOAD_NO_BITMAP | FT_LOAD_TARGET_LIGHT) ||
      face->glyph->format != FT_GLYPH_FORMAT_OUTLINE)
    return made;
  FT_Outline* outline = &face->glyph->outline;
  // At 12 pixels a normal glyph grows by 0.18 pixels. Upward growth is zero up to 16 pixels, half
  // at 20 and full from 24.
  if (FT_Pos strength = Fixed(SmallStrength(style.pixels) + (style.bold ? style.pixels * BoldStrength : 0))) {
    // Small letters mostly grow sideways, or the dot of an i would touch its stem.
    auto upwards = static_cast<FT_Pos>(static_cast<float>(strength) * std::clamp(style.pixels / 8 - 2, 0.0f, 1.0f));
    FT_Outline_EmboldenXY(outline, strength, upwards);
    // Emboldening extends the outline to the right and up; moving it back by half spreads the
    // growth evenly.
    FT_Outline_Translate(outline, -strength / 2, -upwards / 2);
  }
  if (style.italic) {
    // In 16.16 fixed point, 0x3800 is 0.21875: a point 16 pixels above the baseline moves 3.5 to
    // the right.
    FT_Matrix slant{0x10000, 0x3800, 0, 0x10000};
    FT_Outline_Transform(outline, &slant);
  }
  FT_Outline_Translate(outline, style.phase * 16 - Fixed(measure.left * style.pixels), 0);

  FT_Glyph glyph = nullptr;
  if (FT_Get_Glyph(face->glyph, &glyph)) return made;
  if (style.outline > 0) {
    FT_Stroker stroker = nullptr;
    if (FT_Stroker_New(Library(), &stroker) == 0) {
      FT_Stroker_Set(stroker, Fixed(style.outline), FT_STROKER_LINECAP_ROUND, FT_STROKER_LINEJOIN_ROUND, 0);
      // Takes the outer border only, which gives the filled shape grown by the outline's width,
      // not a hollow ring. If the stroker can't be made, the plain glyph is drawn.
      FT_Glyph_StrokeBorder(&glyph, stroker, false, true);
      FT_Stroker_Done(stroker);
    }
  }
  if (FT_Glyph_To_Bitmap(&glyph, FT_RENDER_MODE_NORMAL, nullptr, true) == 0) {
    auto* drawn = reinterpret_cast<FT_BitmapGlyph>(glyph);
    int width = static_cast<int>(drawn->bitmap.width), height = static_cast<int>(drawn->bitmap.rows);
    // A space has no bitmap, and a glyph too large for a page can't be placed; both return without
    // a page.
    if (width > 0 && height > 0 && width < PageSize - 2 && height < PageSize - 2) {
      // One pixel is left empty on each side, so that filtering does not pick up a neighbour.
      // `Place` may start a new page, so it must run before `pages_.back()` is read.
      auto [x, y] = Place(width + 2, height + 2);
      ++x;
      ++y;
      Pixels& pixels = pages_.back()->Edit(y, y + height);
      for (int row = 0; row < height; ++row)
        for (int column = 0; column < width; ++column)
          pixels.At(x + column, y + row)[3] = drawn->bitmap.buffer[row * drawn->bitmap.pitch + column];
      made.page = pages_.back();
      // Rows count from the top but uv from the bottom: row 100 with a height of 20 gives 904.
      made.uv = {static_cast<float>(x), static_cast<float>(PageSize - y - height), static_cast<float>(width),
                 static_cast<float>(height)};
      made.offset = {static_cast<float>(drawn->left), static_cast<float>(drawn->top - height)};
    }
  }
  FT_Done_Glyph(glyph);
  return made;
}

std::array<int, 2> GlyphCache::Place(int width, int height) {
  Shelf* best = nullptr;
  int end = 0;
  for (Shelf& shelf : shelves_) {
    end = shelf.top + shelf.height;
    // A height of 20 accepts shelves of 20 to 27, and the tightest wins. The loop runs to its end
    // because `end` must finish as the lower edge of the last shelf, where a new one starts.
    if (shelf.height >= height && shelf.height <= height + height / 4 + 2 && shelf.used + width <= PageSize &&
        (!best || shelf.height < best->height))
      best = &shelf;
  }
  if (!best) {
    if (pages_.empty() || end + height > PageSize) {
      if (pages_.size() == MaxPages) {
        // Textures still held elsewhere live on through their shared pointers. The glyphs must go
        // together with the pages, or they would keep the old ones alive.
        pages_.clear();
        glyphs_.clear();
      }
      pages_.push_back(
          std::make_shared<Texture>(Pixels(PageSize, PageSize, Color::White.WithAlpha(0)), "Glyphs", false));
      shelves_.clear();
      end = 0;
    }
    best = &shelves_.emplace_back(Shelf{end, height, 0});
  }
  best->used += width;
  return {best->used - width, best->top};
}

}  // namespace Engine
