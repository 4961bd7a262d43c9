#pragma once
#include <memory>
#include <span>
#include <string>
#include <vector>

#include "engine/draw/DrawList.h"

namespace Engine {

/// A font file at any size. Glyphs are rasterised at the size in which they appear on the target, and kept in texture
/// pages; while a text grows or shrinks, it uses a few sizes that are stretched to fit.
class Font {
 public:
  /// Throws `ArgumentError` when the file is no font.
  explicit Font(std::vector<uint8_t> file, std::string name = {});
  ~Font();
  const std::string name;
  /// The font of titles, buttons, card ranks and damage numbers, face="title" in templates. Null where it is missing:
  /// then these use the font of other texts.
  static std::shared_ptr<Font> Title();

  bool Has(char32_t code) const;
  /// Width that a character takes, at a size in canvas units.
  float Advance(char32_t code, float size, bool bold = false) const;
  float LineHeight(float size) const;
  /// Height of a line's optical centre above the base line.
  float Middle(float size) const;

  struct Face;
  Face& GetFace() const { return *face_; }

 private:
  std::unique_ptr<Face> face_;
};

/// The fonts that are searched, in order, for characters that a text's own font lacks. Changing the list also affects
/// texts that are already shown. Initially it holds the system's own font.
class FontFallbacks {
 public:
  static FontFallbacks& Shared();
  void Set(std::vector<std::shared_ptr<Font>> fonts);
  const std::vector<std::shared_ptr<Font>>& Get() const { return fonts_; }
  uint32_t Version() const { return version_; }

 private:
  FontFallbacks();
  std::vector<std::shared_ptr<Font>> fonts_;
  uint32_t version_ = 1;
};

/// Horizontal places plus vertical places, as templates write them: "left", "center", "right", "topLeft", "top", …
enum class TextAlign { topLeft, top, topRight, left, center, right, bottomLeft, bottom, bottomRight };
BOOST_DESCRIBE_ENUM(TextAlign, topLeft, top, topRight, left, center, right, bottomLeft, bottom, bottomRight)

struct TextStyle {
  std::shared_ptr<Font> font;  // null: the first fallback
  float size = 32;
  Color color;
  TextAlign align = TextAlign::center;
  bool bold = false;
  bool wrap = true;
  bool markup = true;  // <b>, <i>, <u>, <size=n>, <color=#hex or name>, <link=id>, <sprite=Atlas/Name>
  float lineSpacing = 1;
  float outline = 0;  // around every glyph; off when 0
  Color outlineColor = Color::Black;

  bool operator==(const TextStyle&) const = default;
};

/// A text shaped for one width: where each character stands. Latin breaks at spaces, Chinese between any two characters
/// but not before closing or after opening punctuation.
class TextLayout {
 public:
  /// Spaces and line ends count too.
  struct Character {
    char32_t code = 0;
    uint32_t source = 0;  // position in the source text, in code points
    int line = 0;
    Rect rect;  // counted from the lower left corner of the box that the text was shaped for, y up
    float baseline = 0;
    float size = 0;
    std::optional<Color> color;  // from the markup; none: that of the style
    int link = -1;               // index into `links`
    bool bold = false, italic = false, underline = false;
    SpriteRef sprite;
    std::shared_ptr<Font> font;
  };
  struct Link {
    std::string id;
    std::string text;
  };

  /// A side of the box that is infinite, or larger than any screen, does not limit the text.
  static TextLayout Shape(std::string_view text, const TextStyle& style, Vector2 box);

  std::vector<Character> characters;
  std::vector<Link> links;
  Vector2 size;  // of the text itself
  int lineCount = 0;
  mutable float drawnScale = 0;  // pixels per unit when it was last drawn

  /// The link under a point of the box, or null.
  const Link* LinkAt(Vector2 point) const;
  /// Draws the first `count` characters. `local` places the box in the space of `list`; colour and outline are taken
  /// from `style`.
  void Draw(DrawList& list, const Matrix& local, const TextStyle& style, size_t count = SIZE_MAX) const;
};

template <>
struct Attribute<std::shared_ptr<Font>> {
  static bool Parse(std::string_view text, std::shared_ptr<Font>& value);
};

/// Size that a text takes when it may be as wide as `maxWidth`.
Vector2 MeasureText(std::string_view text, const TextStyle& style, float maxWidth = 1e9f);

}  // namespace Engine
