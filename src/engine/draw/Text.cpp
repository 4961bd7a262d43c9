/*
 * Turns text with tags into placed characters and draws them. Shaping runs in a fixed order: tags
 * are read into a style for each character, then fonts and with them widths are chosen, lines are
 * broken by these widths, and at last the lines are placed in the box, with y growing upwards.
 * Drawing takes glyphs from a shared cache, pixel for pixel if the text stands upright at a steady
 * scale and stretched otherwise. For this, a layout remembers the scale at which it was last
 * drawn.
 */
#include "engine/draw/Text.h"

#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "engine/base/Utf8.h"
#include "engine/draw/Glyphs.h"
#include "engine/draw/Typography.h"

namespace Engine {
namespace {

/// Takes a text apart into characters and tags. What only looks like a tag is text.
class MarkupReader {
 public:
  MarkupReader(std::string_view text, bool markup) : rest_(text), markup_(markup) {}

  struct Piece {
    char32_t code = 0;  // 0 for a tag
    // Position in the raw text, counted in characters, those of tags included.
    uint32_t source = 0;
    // Both point into the text given to the reader, so they are valid only as long as that is.
    std::string_view tag, value;  // "/b" for a closing tag
  };
  bool Next(Piece& piece) {
    if (rest_.empty()) return false;
    piece = {0, source_, {}, {}};
    if (markup_ && rest_[0] == '<' && TakeTag(piece)) return true;
    piece.code = Utf8::Next(rest_);
    ++source_;
    return true;
  }

 private:
  // Takes nothing from the text when it fails, so the "<" is then read as a character. The piece
  // may still hold a tag in that case, so callers must look at `code` first. In "1 < 2 <b>" the
  // first attempt sees " 2 <b", which is no tag; the real one is found when its turn comes.
  bool TakeTag(Piece& piece) {
    size_t end = rest_.find('>');
    if (end == std::string_view::npos) return false;
    std::string_view inner = rest_.substr(1, end - 1);
    size_t equals = inner.find('=');
    piece.tag = inner.substr(0, equals);
    if (equals != std::string_view::npos) {
      piece.value = inner.substr(equals + 1);
      // The length check keeps a lone quotation mark from counting as both the opening and the
      // closing one.
      if (piece.value.size() > 1 && piece.value.front() == '"' && piece.value.back() == '"')
        piece.value = piece.value.substr(1, piece.value.size() - 2);
    }
    std::string_view name = piece.tag.starts_with('/') ? piece.tag.substr(1) : piece.tag;
    static constexpr std::string_view Plain[] = {"b", "i", "u"}, Valued[] = {"size", "color", "link", "sprite"};
    // Valued tags need a value when they open and must have none when they close, so "<size>" and
    // "</size=3>" are shown as text.
    bool ends = name.size() != piece.tag.size();
    if (!(Contains(Plain, name) && piece.value.empty()) && !(Contains(Valued, name) && ends == piece.value.empty()))
      return false;
    source_ += static_cast<uint32_t>(Utf8::Length(rest_.substr(0, end + 1)));
    rest_.remove_prefix(end + 1);
    return true;
  }

  std::string_view rest_;
  bool markup_;
  uint32_t source_ = 0;
};

/// Punctuation that Chinese fonts draw as wide as a character. In texts without such characters, that of the title font
/// looks better.
bool IsWideMark(char32_t c) { return c == U'‘' || c == U'’' || c == U'“' || c == U'”' || c == U'…'; }

bool titlesLikeTexts = false;

// A box of this width or more does not wrap, and in either direction it shrinks to the text.
constexpr float Boundless = 1e6f;

// Serves for one text, since Shape moves the layout out. It refers to the style without copying
// it, so the style must live as long.
class Shaper {
 public:
  Shaper(const TextStyle& style, Vector2 box) : style_(style), box_(box) {
    font_ = style.font;
    // Without any fallback the font stays null; widths and heights are then estimated from the
    // size.
    if (const auto& fallbacks = FontFallbacks::Shared().Get(); !font_ && !fallbacks.empty()) font_ = fallbacks.front();
  }

  TextLayout Shape(std::string_view text) {
    Read(text);
    // The later steps need at least one character: PlaceLines reads the last one.
    if (layout_.characters.empty()) return std::move(layout_);
    ChooseFonts();
    BreakLines();
    PlaceLines();
    return std::move(layout_);
  }

 private:
  // A range of characters, `end` not included. A line break belongs to the line that it ends.
  struct Line {
    size_t first, end;
    float width = 0, height = 0;
  };

  void Read(std::string_view text) {
    MarkupReader reader(text, style_.markup);
    // The first entry is the style's own and is never popped, so `back()` is valid even after
    // surplus closing tags.
    std::vector<float> sizes{style_.size};
    std::vector<std::optional<Color>> colors{std::nullopt};
    // Depths, so that nested tags work. The style's bold counts as one level, so "</b>" in a bold
    // text switches it off; no depth falls below 0.
    int bold = style_.bold, italic = 0, underline = 0, link = -1;
    for (MarkupReader::Piece piece; reader.Next(piece);) {
      if (piece.code != 0) {
        TextLayout::Character c;
        c.code = piece.code;
        c.source = piece.source;
        c.size = sizes.back();
        c.color = colors.back();
        c.link = link;
        c.bold = bold > 0;
        c.italic = italic > 0;
        c.underline = underline > 0;
        layout_.characters.push_back(std::move(c));
        // A link collects its visible characters, without the tags inside it.
        if (link >= 0) Utf8::Append(layout_.links[link].text, piece.code);
        continue;
      }
      auto change = [&](int& depth, bool on) { depth = std::max(depth + (on ? 1 : -1), 0); };
      auto back = [](auto& stack) {
        if (stack.size() > 1) stack.pop_back();
      };
      if (piece.tag == "b" || piece.tag == "/b") change(bold, piece.tag == "b");
      if (piece.tag == "i" || piece.tag == "/i") change(italic, piece.tag == "i");
      if (piece.tag == "u" || piece.tag == "/u") change(underline, piece.tag == "u");
      // An unreadable number repeats the current size but is pushed all the same, so that the
      // closing tag removes its own entry. The lower limit keeps sizes positive, as they are
      // divided by later.
      if (piece.tag == "size")
        sizes.push_back(std::clamp(ParseNumber<float>(piece.value).value_or(sizes.back()), 1.0f, 1000.0f));
      if (piece.tag == "/size") back(sizes);
      if (piece.tag == "color") {
        auto color = Color::Parse(piece.value);
        // As with sizes, an unreadable colour repeats the current one to keep the tags paired.
        colors.push_back(color ? color : colors.back());
      }
      if (piece.tag == "/color") back(colors);
      if (piece.tag == "link") {
        // Links do not nest: a new one takes over from an open one, and the next closing tag ends
        // it.
        link = static_cast<int>(layout_.links.size());
        layout_.links.push_back({std::string(piece.value), {}});
      }
      if (piece.tag == "/link") link = -1;
      if (piece.tag == "sprite") {
        TextLayout::Character c;
        Attribute<SpriteRef>::Parse(piece.value, c.sprite);
        // A sprite that cannot be found leaves no gap in the text.
        if (!c.sprite) continue;
        // Unicode's object replacement character, so that breaking lines can treat the sprite like
        // any other character.
        c.code = 0xFFFC;
        c.source = piece.source;
        c.size = sizes.back();
        c.link = link;
        // As high as the text size, as wide as its shape demands: at size 20 a sprite of 64 by 32
        // is 40 wide. The lower limit avoids dividing by zero.
        c.rect.width = c.size * c.sprite->rect.width / std::max(c.sprite->rect.height, 1.0f);
        layout_.characters.push_back(std::move(c));
      }
    }
  }

  // Looks at the whole text first, since the scripts in it decide about the font of each
  // character. The comparisons with Hangul rely on the order of the values of Script.
  void ChooseFonts() {
    bool hasSpaces = false, asian = false, lacks = false;
    for (const auto& c : layout_.characters) {
      Script script = ScriptOf(c.code);
      hasSpaces |= script == Script::Alphabet || script == Script::Hangul;
      japanese_ |= script == Script::Hiragana || script == Script::Katakana;
      asian |= script > Script::Hangul;
      lacks |= script >= Script::Hangul && font_ && !font_->Has(c.code);
    }
    // The title font has only some of the characters of certain languages. A text looks better in one font, so it takes
    // the usual one and imitates the title font.
    bool imitate = font_ == Font::Title() && (lacks || (asian && titlesLikeTexts));
    spaced_ = hasSpaces && !asian;
    bool narrow = spaced_ && Font::Title();
    for (auto& c : layout_.characters) {
      // Sprites have no font, and Read has already set their width.
      if (c.sprite) continue;
      // Has to happen before Width, which takes bold into account.
      if (imitate) c.bold = c.italic = true;
      c.font = narrow && IsWideMark(c.code) ? Font::Title() : FontFor(c.code, !imitate);
      c.rect.width = Width(c);
    }
  }

  // Prefers the text's own font, unless `own` is false, then the first fallback that has the
  // character. If none has it, the own font is returned anyway.
  std::shared_ptr<Font> FontFor(char32_t code, bool own) const {
    if (!font_ || (own && font_->Has(code)) || Utf8::IsInvisible(code)) return font_;
    for (const auto& font : FontFallbacks::Shared().Get())
      if (font->Has(code)) return font;
    return font_;
  }

  // A tab is four spaces wide; other invisible characters take no room.
  float Width(const TextLayout::Character& c) const {
    if (Utf8::IsInvisible(c.code) && c.code != '\t') return 0;
    if (!c.font) return c.size / 2;
    if (c.code == '\t') return c.font->Advance(' ', c.size) * 4;
    return c.font->Advance(c.code, c.size, c.bold);
  }

  void BreakLines() {
    // The small extra keeps a text that is given exactly its measured width from wrapping through
    // rounding.
    float limit = style_.wrap && box_.x < Boundless ? box_.x + 0.01f : std::numeric_limits<float>::infinity();
    // Breaking wherever allowed sets the number of lines. The nicer ways below replace it only if
    // they need no more lines than that.
    lines_ = Lines(Ends::Anywhere, limit);
    if (lines_.size() == 1) return;
    auto prefer = [this, limit](Ends ends) {
      if (auto better = Lines(ends, limit); better.size() <= lines_.size()) lines_ = std::move(better);
    };
    if (japanese_) return prefer(Ends::BeforeWord);
    prefer(Ends::BetweenWords);
    // Alignments come in rows of three, with the centred one in the middle.
    bool centred = static_cast<int>(style_.align) % 3 == 1;
    if (centred) prefer(Ends::AfterPhrase);
    LeaveNoneAlone();
    if (spaced_) JoinLastWords(limit);
  }

  /// Where a line ends if it can: before a Japanese word, between Chinese ones, or after a Chinese phrase that fills
  /// half of it.
  enum class Ends { Anywhere, BeforeWord, BetweenWords, AfterPhrase };

  std::vector<Line> Lines(Ends ends, float limit) const { return Lines(ends, limit, 0, layout_.characters.size()); }
  // Fills lines greedily with the characters from `first` up to `last`. The result has at least
  // one line, and a range that ends in a line break gets an empty line after it.
  std::vector<Line> Lines(Ends ends, float limit, size_t first, size_t last) const {
    const auto& all = layout_.characters;
    std::vector<Line> lines;
    Line line{first, first};
    size_t breakAt = 0, wordAt = 0;  // the last places where this line may end, and where it ends best
    float width = 0;
    // Closes the line and begins the next where it ended. `wordAt` may be left behind in the old
    // line, so it is compared with `line.first` before use.
    auto finish = [&](size_t end) {
      line.end = end;
      lines.push_back(line);
      line = {end, end};
      breakAt = std::max(breakAt, end);
      width = 0;
    };
    for (size_t i = first; i < last; ++i) {
      char32_t before = i ? all[i - 1].code : 0;
      // In Chinese, also a word from how much it rises: "星级 +1".
      bool isGain = all[i].code == '+' && IsSpace(before) && i > 1 && ScriptOf(all[i - 2].code) == Script::Kanji;
      // Relies on the order of Ends: from BetweenWords on, a place inside a word is not even
      // second best.
      bool partsWord = ends >= Ends::BetweenWords && (isGain || IsInsideWord(before, all[i].code));
      if (i > line.first && MayBreakBetween(before, all[i].code) && !partsWord) {
        breakAt = i;
        if (ends == Ends::Anywhere || ends == Ends::BetweenWords ||
            (ends == Ends::BeforeWord && BeginsWord(before, all[i].code)) ||
            (ends == Ends::AfterPhrase && EndsPhrase(before) && width > limit / 2))
          wordAt = i;
      }
      // Spaces may stick out, as they are not seen. Breaking at an earlier place moves characters
      // to the new line, whose widths are added up again: if character 10 does not fit and the
      // best place is 7, characters 7 to 9 come along. They may still be too wide, hence the loop.
      // A character wider than the limit gets a line of its own, because `i > line.first` ends the
      // loop.
      while (width + all[i].rect.width > limit && i > line.first && !IsSpace(all[i].code)) {
        finish(wordAt > line.first ? wordAt : breakAt > line.first ? breakAt : i);
        for (size_t k = line.first; k < i; ++k) width += all[k].rect.width;
      }
      width += all[i].rect.width;
      if (all[i].code == '\n') finish(i + 1);
    }
    finish(last);
    return lines;
  }

  /// If little is left for the last line of a paragraph, such as a single word, makes its lines narrower until others
  /// join it.
  void JoinLastWords(float limit) {
    // True for the last line of a paragraph of several lines when it is short: with a limit of
    // 300, a single word below 120 or several below 75. Spaces at its end do not count.
    auto isAlone = [&](const Line& line) {
      const auto& all = layout_.characters;
      size_t end = line.end;
      while (end > line.first && IsSpace(all[end - 1].code)) --end;
      float width = 0;
      bool isOneWord = true;
      for (size_t i = line.first; i < end; ++i) {
        isOneWord &= !IsSpace(all[i].code);
        width += all[i].rect.width;
      }
      bool continues = line.first > 0 && all[line.first - 1].code != '\n';
      bool isLast = line.end == all.size() || all[line.end - 1].code == '\n';
      return continues && isLast && end > line.first && width < limit * (isOneWord ? 0.4f : 0.25f);
    };
    // Whether a line begins where no break is allowed, which means that the narrower limit has cut
    // a word apart.
    auto partsWord = [&](const Line& line) {
      const auto& all = layout_.characters;
      return line.first > 0 && line.first < all.size() && all[line.first - 1].code != '\n' &&
             !MayBreakBetween(all[line.first - 1].code, all[line.first].code);
    };
    auto begin = lines_.begin();  // of the paragraph
    for (auto line = begin; line != lines_.end(); ++line) {
      size_t end = line->end;
      bool hasBreak = end > line->first && layout_.characters[end - 1].code == '\n';
      // Narrows in steps of 5 %, as long as more than 55 % of the limit is left. Success changes
      // `*line` itself, which ends the loop.
      for (float part = 0.95f; isAlone(*line) && part > 0.55f; part -= 0.05f) {
        // Leaves out the line break, which would add an empty line, and the next step gives it
        // back to the last line.
        auto narrower = Lines(Ends::Anywhere, limit * part, begin->first, end - hasBreak);
        narrower.back().end = end;
        // The new lines are copied over the old ones, so there must be exactly as many; that also
        // keeps the height of the text.
        if (std::ssize(narrower) != line - begin + 1 || std::ranges::any_of(narrower, partsWord)) break;
        if (!isAlone(narrower.back())) std::ranges::copy(narrower, begin);
      }
      if (hasBreak) begin = line + 1;
    }
  }

  /// If a line has a single Chinese character, or few beside the line before, moves the last one of that line to it,
  /// with any that must not be separated from that one.
  void LeaveNoneAlone() {
    auto code = [&](size_t i) { return layout_.characters[i].code; };
    for (size_t l = 1; l < lines_.size(); ++l) {
      Line &before = lines_[l - 1], &line = lines_[l];
      // The line before keeps more than a third of its characters, whatever has to stay together.
      size_t letters = 0, more = 0, from = line.first - 1, least = before.first + (line.first - before.first) / 3;
      for (size_t i = line.first; i < line.end; ++i) letters += ScriptOf(code(i)) != Script::None;
      for (size_t i = before.first; i < before.end; ++i) more += ScriptOf(code(i)) != Script::None;
      // With 12 letters in the line before, up to 4 are few.
      bool isFew = letters == 1 || (letters > 0 && 3 * letters <= more);
      // Both sides of the break must be Chinese characters. A line break between them fails this
      // test too, so paragraphs stay apart.
      if (!isFew || ScriptOf(code(line.first)) != Script::Kanji || ScriptOf(code(from)) != Script::Kanji) continue;
      while (from > least && (!MayBreakBetween(code(from - 1), code(from)) || IsInsideWord(code(from - 1), code(from))))
        --from;
      if (from > least) before.end = line.first = from;
    }
  }

  // First measures all lines, because the vertical alignment needs the total height, then gives
  // the characters their places.
  void PlaceLines() {
    auto& all = layout_.characters;
    float total = 0;
    for (size_t l = 0; l < lines_.size(); ++l) {
      Line& line = lines_[l];
      float at = 0;
      for (size_t i = line.first; i < line.end; ++i) {
        at += all[i].rect.width;
        // Ends the width at the last visible character; spaces behind it would shift centred and
        // right-aligned lines.
        if (!IsSpace(all[i].code)) line.width = at;
        line.height = std::max(line.height, LineHeight(all[i].size));
      }
      // An empty line, as after a final line break, has no character to measure and takes the
      // height of the last one.
      if (line.first == line.end) line.height = LineHeight(all.back().size);
      layout_.size.x = std::max(layout_.size.x, line.width);
      // Spacing applies from the second line on: three lines of 20 at spacing 1.5 take 20 + 30 +
      // 30 = 80.
      total += line.height * (l == 0 ? 1 : style_.lineSpacing);
    }
    layout_.size.y = total;
    layout_.lineCount = static_cast<int>(lines_.size());

    int column = static_cast<int>(style_.align) % 3, row = static_cast<int>(style_.align) / 3;
    Vector2 box{box_.x < Boundless ? box_.x : layout_.size.x, box_.y < Boundless ? box_.y : total};
    // The upper edge of the text: in a box of 100, a text of 40 begins at 100, 70 or 40 for top,
    // middle and bottom.
    float top = row == 0 ? box.y : row == 1 ? (box.y + total) / 2 : total;
    for (size_t l = 0; l < lines_.size(); ++l) {
      const Line& line = lines_[l];
      // Additional spacing goes above a line, so its middle is half a line height over its lower
      // edge.
      float middle = top - line.height * (l == 0 ? 0.5f : style_.lineSpacing - 0.5f);
      top -= line.height * (l == 0 ? 1 : style_.lineSpacing);
      float x = (box.x - line.width) * static_cast<float>(column) / 2;
      // Small characters stand on the base line of the largest.
      float largest = 0;
      for (size_t i = line.first; i < line.end; ++i) largest = std::max(largest, all[i].size);
      float baseline = middle - Middle(largest);
      for (size_t i = line.first; i < line.end; ++i) {
        TextLayout::Character& c = all[i];
        c.line = static_cast<int>(l);
        c.baseline = baseline;
        // The rectangles of a line follow each other without gaps; LinkAt tests them, not the
        // shapes of the glyphs.
        c.rect = {x, baseline + Middle(c.size) - LineHeight(c.size) / 2, c.rect.width, LineHeight(c.size)};
        x += c.rect.width;
      }
    }
  }

  // Lines are measured by the text's own font, whatever font a character comes from.
  float LineHeight(float size) const { return font_ ? font_->LineHeight(size) : size * 1.2f; }
  float Middle(float size) const { return font_ ? font_->Middle(size) : size * 0.35f; }

  const TextStyle& style_;
  Vector2 box_;
  std::shared_ptr<Font> font_;
  bool japanese_ = false;
  bool spaced_ = false;  // words are parted by spaces
  TextLayout layout_;
  std::vector<Line> lines_;
};

/// Draws the glyphs of a layout pixel for pixel while it is upright, and stretched to fit when it is not.
class TextPainter {
 public:
  TextPainter(DrawList& list, const Matrix& local, float& drawnScale)
      : list_(list), local_(local), space_(list.transform * local) {
    Vector2 x{space_.x.x, space_.x.y}, y{space_.y.x, space_.y.y};
    // The root of the area that a unit square takes on the target, which also holds for rotated
    // text: axes (3, 0) and (0, -3) give 3.
    scale_ = std::sqrt(std::abs(Vector2::Cross(x, y)));
    float slack = scale_ * 0.01f;
    // Upright means neither rotated, skewed nor mirrored, within 1 %. The y axis has to point the
    // other way, as rows of the target count downwards.
    upright_ = std::abs(x.y) < slack && std::abs(y.x) < slack && std::abs(x.x - scale_) < slack &&
               std::abs(y.y + scale_) < slack;
    float former = std::exchange(drawnScale, scale_);
    // Text counts as growing or shrinking when its scale differs by more than 0.1 % from the last
    // drawing. A former scale of 0 means there was none to compare with.
    growing_ = former > 0 && std::abs(former - scale_) > scale_ * 0.001f;
  }

  bool IsVisible() const { return scale_ > 0.01f; }
  float Pixels(float units) const { return units * scale_; }

  void Draw(const TextLayout::Character& c, float outline, Color color) {
    if (!c.font || IsSpace(c.code) || Utf8::IsInvisible(c.code)) return;
    // Glyphs are made with at most MaxPixels: size 100 at scale 5 would need 500, so it is made at
    // 250 and stretched to double.
    float scale = std::min(scale_, MaxPixels / c.size);
    GlyphStyle style{c.size * scale, outline * scale, c.bold, c.italic, 0};
    Vector2 pen{c.rect.x, c.baseline};
    Vector2 seen = space_.Point(pen);
    // Generous, so that slanted or overhanging glyphs are not lost at the edge; what lies outside
    // the clip does not even ask for a glyph.
    float reach = (c.size * 2 + outline) * scale_;
    if (!Rect{seen.x - reach, seen.y - reach, 2 * reach, 2 * reach}.Overlaps(list_.clip)) return;
    if (growing_) {
      // Each size would need its own glyphs, so there are only two sizes for each doubling.
      style.pixels = std::min(std::exp2(std::ceil(std::log2(style.pixels) * 2) / 2), MaxPixels);
      // Follows the rounded size: a glyph of 50 pixels is made at 64, so its outline must be
      // thicker by 64 / 50 to look right once it is drawn smaller.
      style.outline = outline * style.pixels / c.size;
    }
    if (!upright_ || growing_ || scale < scale_) return DrawStretched(c, pen, style, color);
    pen = seen;
    float whole = std::floor(pen.x);
    // Small glyphs exist in four positions within a pixel, to keep their spacing even: 10.6
    // becomes pixel 10 and phase 2. The minimum guards against a fraction that rounds up to 4.
    if (style.pixels < 40) {
      style.phase = std::min(static_cast<int>((pen.x - whole) * 4), 3);
    } else {
      // Larger glyphs go to the nearest whole pixel, without variants.
      whole = std::round(pen.x);
    }
    const Glyph& glyph = GlyphCache::Shared().Get(c.font->GetFace(), c.code, style);
    if (!glyph.page) return;
    float left = whole + glyph.offset.x, bottom = std::round(pen.y) - glyph.offset.y;
    float right = left + glyph.uv.width, top = bottom - glyph.uv.height;
    const Vector2 corners[] = {{left, bottom}, {left, top}, {right, top}, {right, bottom}};
    const Color colors[] = {color, color, color, color};
    // The corners are already pixels of the target, so the transform of the list is set aside for
    // this quad and then restored.
    Matrix space = std::exchange(list_.transform, Matrix{});
    list_.Quad(glyph.page, corners, glyph.uv, colors);
    list_.transform = space;
  }

 private:
  static constexpr float MaxPixels = 250;

  void DrawStretched(const TextLayout::Character& c, Vector2 pen, const GlyphStyle& style, Color color) {
    const Glyph& glyph = GlyphCache::Shared().Get(c.font->GetFace(), c.code, style);
    if (!glyph.page) return;
    // One more pixel on each side: the empty rim smooths rotated edges.
    float unit = c.size / glyph.pixels;
    Rect uv{glyph.uv.x - 1, glyph.uv.y - 1, glyph.uv.width + 2, glyph.uv.height + 2};
    // Moves back by the added pixel, so the glyph itself stays where it was.
    Vector2 corner = pen + (glyph.offset - Vector2{1, 1}) * unit;
    list_.Quad(glyph.page, local_, {corner.x, corner.y, uv.width * unit, uv.height * unit}, uv, color, NoSide);
  }

  DrawList& list_;
  const Matrix& local_;
  Matrix space_;
  float scale_;
  bool upright_, growing_;
};

}  // namespace

void DrawTitlesLikeTexts(bool all) {
  // Shaping reads the switch, so texts need to be shaped again, but only if it has really changed.
  if (std::exchange(titlesLikeTexts, all) == all) return;
  auto& fallbacks = FontFallbacks::Shared();  // setting these again makes texts on screen update themselves
  // A copy, because the list is emptied before it is set again.
  auto fonts = fallbacks.Get();
  fallbacks.Set({});
  fallbacks.Set(std::move(fonts));
}

TextLayout TextLayout::Shape(std::string_view text, const TextStyle& style, Vector2 box) {
  return Shaper(style, box).Shape(text);
}

// The point is in the coordinates of the layout, as its characters are.
const TextLayout::Link* TextLayout::LinkAt(Vector2 point) const {
  for (const Character& c : characters)
    if (c.link >= 0 && c.rect.Contains(point)) return &links[c.link];
  return nullptr;
}

void TextLayout::Draw(DrawList& list, const Matrix& local, const TextStyle& style, size_t count) const {
  // A smaller count shows only the beginning of the text, with all characters where they are in
  // the full one. Tags do not count.
  count = std::min(count, characters.size());
  TextPainter painter(list, local, drawnScale);
  if (!painter.IsVisible()) return;
  auto color = [&](const Character& c) {
    // A colour from a tag still fades with the whole text: alpha 0.5 in a style of 0.5 gives 0.25.
    return c.color ? c.color->WithAlpha(c.color->a * style.color.a) : style.color;
  };
  if (style.outline > 0) {
    Color outline = style.outlineColor.WithAlpha(style.outlineColor.a * style.color.a);
    // All outlines come before the first filled character, so that none covers a neighbour.
    // Sprites have no font and are passed over here.
    for (size_t i = 0; i < count; ++i) painter.Draw(characters[i], style.outline, outline);
  }
  for (size_t i = 0; i < count; ++i) {
    const Character& c = characters[i];
    if (c.sprite) {
      // The sprite is as high as the text size, centred in its taller line rectangle.
      float middle = c.rect.Center().y;
      DrawSprite(list, local, *c.sprite, {c.rect.x, middle - c.size / 2, c.rect.width, c.size},
                 Color::White.WithAlpha(style.color.a));
    } else {
      painter.Draw(c, 0, color(c));
    }
    if (c.underline && c.code != '\n') {
      // At least one pixel of the target thick: at size 10 and scale 1, 5 % would be half a pixel,
      // so it becomes 1.
      float thick = std::max(c.size * 0.05f, c.size / std::max(painter.Pixels(c.size), 1.0f));
      list.Quad(nullptr, local, {c.rect.x, c.baseline - c.size * 0.13f - thick, c.rect.width, thick}, {}, color(c));
    }
  }
}

// Shapes the whole text to measure it, so where a layout is needed anyway, its `size` gives the
// same without doing the work twice.
Vector2 MeasureText(std::string_view text, const TextStyle& style, float maxWidth) {
  return TextLayout::Shape(text, style, {maxWidth, Boundless}).size;
}

}  // namespace Engine
