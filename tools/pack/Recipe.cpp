/*
 * Turns one line of a sprite recipe into a piece of SVG. Recipe reads the head for name, size and
 * options, then takes the layers between the bars from left to right: Read collects a layer's
 * words in a Style, Shape draws it, and Layer adds blur, mirroring, turning and copies before
 * appending it to the body. Gradients, filters and clip paths gather in the definitions, under ids
 * that NewName makes unique. Icon layers ask Icons, which finds pictures in icon sets or has other
 * sprites drawn, and remembers both.
 */
#include "Recipe.h"

#include <boost/algorithm/string/replace.hpp>
#include <cmath>
#include <numbers>
#include <sstream>

#include "engine/base/Numbers.h"
#include "engine/base/Random.h"

namespace Pack {

// The part before the slash decides where to look. A set is loaded at its first use; one without
// icons.json stays null in the map, so the file isn't looked for again and the name goes to
// drawSprite. Returns nothing if the picture doesn't exist.
std::optional<Icons::Icon> Icons::Find(const std::string& name) {
  std::string set = name.substr(0, name.find('/'));
  auto [entry, isNew] = sets_.try_emplace(set);
  if (isNew) {
    fs::path file = folder_ / set / "icons.json";
    if (fs::exists(file)) entry->second = boost::json::parse(ReadText(file));
  }
  if (!entry->second.is_object()) {
    // Entered before it is drawn, so that a sprite can't contain itself.
    auto [sprite, unknown] = sprites_.try_emplace(name);
    // Drawing may call Find again and add entries. References into a std::map stay valid then, so
    // sprite can still be assigned.
    if (unknown && drawSprite) sprite->second = drawSprite(name);
    return sprite->second;
  }
  // A name without a slash is all set and no icon, and the substr below would start beyond its
  // end.
  if (set.size() >= name.size()) return std::nullopt;
  const auto& whole = entry->second.as_object();
  const auto* icon = whole.at("icons").as_object().if_contains(name.substr(set.size() + 1));
  if (!icon) return std::nullopt;
  // An icon without its own width or height takes the one of its whole set.
  auto number = [&](std::string_view field) {
    const auto* own = icon->as_object().if_contains(field);
    return (own ? *own : whole.at(field)).to_number<double>();
  };
  return Icon{std::string(icon->at("body").as_string()), number("width"), number("height")};
}

namespace {

using Words = std::vector<std::string>;

class Recipe {
 public:
  Recipe(int number, const std::map<std::string, std::string>& colors, Icons& icons)
      : prefix_(fmt::format("s{}", number)), colors_(colors), icons_(icons) {}

  // Works once for each Recipe, because the result is moved out. A line looks like "Name 64x48
  // border 8 | box gold | icon set/name", and an alias like "Name = Atlas/Other".
  Sprite Read(const std::string& line) {
    std::istringstream layers(line);
    std::string layer;
    std::getline(layers, layer, '|');
    Words head = Split(layer);
    // Taken off before the alias is recognised by its three words, so an alias can be a key as
    // well.
    if (!head.empty() && head.back() == "key") {
      sprite_.key = true;
      head.pop_back();
    }
    if (head.size() == 3 && head[1] == "=") {
      sprite_.entry.name = head[0];
      sprite_.same = head[2];
      return std::move(sprite_);
    }
    Head(head);
    while (std::getline(layers, layer, '|')) Layer(Split(layer));
    // The clip goes around the finished body, so the rounded corners cut all layers.
    if (round_ > 0) {
      std::string id = NewName();
      defs_ += fmt::format("<clipPath id='{}'><rect width='{}' height='{}' rx='{}'/></clipPath>", id,
                           sprite_.entry.width, sprite_.entry.height, round_);
      body_ = fmt::format("<g clip-path='url(#{})'>{}</g>", id, body_);
    }
    // Has no svg element around it, so that it can be placed inside a larger picture.
    sprite_.svg = "<defs>" + defs_ + "</defs>" + body_;
    return std::move(sprite_);
  }

 private:
  static Words Split(const std::string& text) {
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
  }
  static bool IsNumber(const Words& words, size_t at) {
    return at < words.size() && Engine::ParseNumber<float>(words[at]).has_value();
  }
  static double Number(const Words& words, size_t at) {
    if (!IsNumber(words, at)) throw Mistake(fmt::format("'{}' is no number", at < words.size() ? words[at] : ""));
    return *Engine::ParseNumber<float>(words[at]);
  }

  void Head(const Words& words) {
    auto& entry = sprite_.entry;
    if (words.size() < 2) throw Mistake("a sprite needs a name and a size");
    entry.name = words[0];
    // 15 hex digits are 60 bits and fit into the 64 bits of the seed. As the seed comes from the
    // name, a renamed sprite scatters differently.
    random_ = Engine::Random(std::stoull(Sha256(entry.name).substr(0, 15), nullptr, 16));
    size_t cross = words[1].find('x');
    // "64x48" is 64 wide and 48 high. Without an x, the whole word is the width, and the height is
    // the same.
    entry.width = entry.height = static_cast<int>(Number({words[1].substr(0, cross)}, 0));
    if (cross != std::string::npos) entry.height = static_cast<int>(Number({words[1].substr(cross + 1)}, 0));
    if (entry.width < 1 || entry.height < 1) throw Mistake("'" + words[1] + "' is no size");
    // Small graphics cards only support 2048 pixels, rims included.
    if (std::max(entry.width, entry.height) > 2000) throw Mistake("'" + words[1] + "' is too large");
    for (size_t i = 2; i < words.size(); ++i) {
      if (words[i] == "border") {
        int all = static_cast<int>(Number(words, ++i));
        // The first number is for all four sides, and further ones replace it from the second side
        // on: "border 8 4" gives 8, 4, 8, 8.
        entry.border.assign(4, all);
        for (size_t side = 1; side < 4 && IsNumber(words, i + 1); ++side)
          entry.border[side] = static_cast<int>(Number(words, ++i));
      } else if (words[i] == "pivot") {
        entry.pivot.x = static_cast<float>(Number(words, ++i));
        entry.pivot.y = static_cast<float>(Number(words, ++i));
      } else if (words[i] == "radius") {
        round_ = Number(words, ++i);
      } else {
        throw Mistake("what does '" + words[i] + "' mean?");
      }
    }
  }

  /// A colour by its name or as #rrggbb or #rrggbbaa.
  std::optional<std::string> Color(const std::string& word) const {
    // A malformed # word is a mistake, but an unknown name only returns nothing, as it may be an
    // icon or path data. Callers take 7 characters as opaque and 9 as a colour with alpha, so the
    // values in colors_ need these forms too.
    if (word.starts_with('#')) {
      bool good =
          (word.size() == 7 || word.size() == 9) && word.find_first_not_of("0123456789abcdefABCDEF", 1) == word.npos;
      if (!good) throw Mistake("'" + word + "' is no colour");
      return word;
    }
    auto named = colors_.find(word);
    return named == colors_.end() ? std::nullopt : std::optional(named->second);
  }

  /// What follows the kind of a layer.
  struct Style {
    Words colors;
    // The words that are neither options nor colours: the name of an icon or the data of a path.
    Words rest;
    double x = 0, y = 0, width = 0, height = 0, radius = 0, turn = 0, alpha = 1, blur = 0, edge = 0;
    std::string edgeColor;
    bool placed = false, mirror = false;
    int copies = 1;
    double stepX = 0, stepY = 0, overX = 0, overY = 0;
  };
  // Unless told otherwise, a layer is centred and as large as the sprite. Words are applied in
  // their order, so "size 40 inset 4" gives 32, but "inset 4 size 40" gives 40.
  Style Read(const Words& words) const {
    auto& entry = sprite_.entry;
    Style style;
    style.x = entry.width / 2.0;
    style.y = entry.height / 2.0;
    style.width = entry.width;
    style.height = entry.height;
    for (size_t i = 1; i < words.size(); ++i) {
      const std::string& word = words[i];
      // Moves i on to the number it reads, so the loop doesn't see the number as a word of its
      // own.
      auto next = [&] { return Number(words, ++i); };
      if (word == "at") {
        style.placed = true;
        style.x = next();
        style.y = next();
      } else if (word == "size") {
        style.width = style.height = next();
        if (IsNumber(words, i + 1)) style.height = next();
      } else if (word == "inset") {
        double inset = next();
        style.width -= 2 * inset;
        style.height -= 2 * inset;
      } else if (word == "radius") {
        style.radius = next();
      } else if (word == "turn") {
        style.turn = next();
      } else if (word == "mirror") {
        style.mirror = true;
      } else if (word == "alpha") {
        style.alpha = next();
      } else if (word == "blur") {
        style.blur = next();
      } else if (word == "edge") {
        auto color = ++i < words.size() ? Color(words[i]) : std::nullopt;
        if (!color) throw Mistake("an edge needs a colour and a width");
        style.edgeColor = *color;
        style.edge = next();
      } else if (word == "repeat") {
        style.copies = static_cast<int>(next());
        style.stepX = next();
        style.stepY = next();
      } else if (word == "scatter") {
        style.copies = static_cast<int>(next());
        style.overX = next();
        style.overY = next();
      } else if (auto color = Color(word)) {
        style.colors.push_back(*color);
      } else {
        style.rest.push_back(word);
      }
    }
    return style;
  }

  static std::string Stop(double at, const std::string& color, double alpha = 1) {
    // The last two digits multiply the given alpha: #ff000080 at 0.35 becomes 128 / 255 * 0.35,
    // about 0.176.
    if (color.size() == 9) alpha *= std::stoi(color.substr(7), nullptr, 16) / 255.0;
    return fmt::format("<stop offset='{:.3f}' stop-color='{}' stop-opacity='{:.3f}'/>", at, color.substr(0, 7), alpha);
  }
  /// A gradient from the first colour at the top to the last at the bottom, as a paint.
  std::string Gradient(const Words& colors, const std::string& where = "x1='0' y1='0' x2='0' y2='1'") {
    std::string id = NewName(), stops;
    // Spreads the stops evenly: three colours stand at 0, 0.5 and 1. The maximum avoids a division
    // by zero for a single colour, which stands at 0.
    for (size_t i = 0; i < colors.size(); ++i)
      stops += Stop(static_cast<double>(i) / static_cast<double>(std::max<size_t>(colors.size() - 1, 1)), colors[i]);
    defs_ += fmt::format("<linearGradient id='{}' {}>{}</linearGradient>", id, where, stops);
    return "url(#" + id + ")";
  }
  // The second id of sprite number 3 is s3n2. Sprites in the same picture need different numbers,
  // or their ids would clash.
  std::string NewName() { return fmt::format("{}n{}", prefix_, ++count_); }

  // No colour leaves the shape unfilled, one fills it evenly, and several make a gradient. The
  // alpha of a single colour goes into fill-opacity, while a gradient has it in its stops.
  std::string Paint(const Style& style) {
    std::string fill = "none", edge;
    double alpha = 1;
    if (style.colors.size() == 1) {
      fill = style.colors[0].substr(0, 7);
      if (style.colors[0].size() == 9) alpha = std::stoi(style.colors[0].substr(7), nullptr, 16) / 255.0;
    } else if (!style.colors.empty()) {
      fill = Gradient(style.colors);
    }
    if (style.edge > 0) {
      bool clear = style.edgeColor.size() == 9;
      edge = fmt::format(" stroke='{}' stroke-width='{}' stroke-opacity='{:.3f}'", style.edgeColor.substr(0, 7),
                         style.edge, clear ? std::stoi(style.edgeColor.substr(7), nullptr, 16) / 255.0 : 1);
    }
    return fmt::format("fill='{}' fill-opacity='{:.3f}'{} stroke-linejoin='round' stroke-linecap='round'", fill, alpha,
                       edge);
  }

  /// The layer without its rotation and copies.
  std::string Shape(const std::string& kind, const Style& style) {
    // The outline lies within the shape.
    double width = style.width - style.edge, height = style.height - style.edge;
    if (kind == "box")
      return fmt::format("<rect x='{}' y='{}' width='{}' height='{}' rx='{}' {}/>", style.x - width / 2,
                         style.y - height / 2, width, height, style.radius, Paint(style));
    if (kind == "disc")
      return fmt::format("<ellipse cx='{}' cy='{}' rx='{}' ry='{}' {}/>", style.x, style.y, width / 2, height / 2,
                         Paint(style));
    if (kind == "star") {
      std::string points;
      // Ten corners, 36 degrees apart, alternate between the tips and the notches. The 0.05
      // centres the star vertically: at a height of 100 it reaches 45 above and about 45 below the
      // middle, instead of 50 and 40.
      for (int i = 0; i < 10; ++i) {
        double angle = i * std::numbers::pi / 5, reach = i % 2 == 0 ? 0.5 : 0.25;
        points += fmt::format("{:.2f},{:.2f} ", style.x + std::sin(angle) * reach * width,
                              style.y + (0.05 - std::cos(angle) * reach) * height);
      }
      return fmt::format("<polygon points='{}' {}/>", points, Paint(style));
    }
    if (kind == "path") {
      std::string data;
      for (const auto& word : style.rest) data += word + " ";
      // Path data has its own coordinates, from the top left of the sprite. Only an explicit "at"
      // moves that origin; the default centre would shift each path.
      std::string place = style.placed ? fmt::format(" transform='translate({} {})'", style.x, style.y) : "";
      return fmt::format("<path d='{}'{} {}/>", data, place, Paint(style));
    }
    if (kind == "glow") {
      // Uses the first colour only, which fades from the centre to nothing at the rim.
      if (style.colors.empty()) throw Mistake("a glow needs a colour");
      std::string id = NewName();
      const std::string& color = style.colors[0];
      defs_ += fmt::format("<radialGradient id='{}'>{}{}{}</radialGradient>", id, Stop(0, color),
                           Stop(0.5, color, 0.35), Stop(1, color, 0));
      return fmt::format("<ellipse cx='{}' cy='{}' rx='{}' ry='{}' fill='url(#{})'/>", style.x, style.y, width / 2,
                         height / 2, id);
    }
    if (kind == "icon") return Icon(style);
    throw Mistake("there is no layer '" + kind + "'");
  }

  std::string Icon(const Style& style) {
    std::string name = style.rest.empty() ? "" : style.rest[0];
    auto icon = icons_.Find(name);
    if (!icon) throw Mistake("there is no icon '" + name + "'");
    // The smaller ratio keeps the proportions: a 24x24 icon in a space of 48x96 is scaled by 2 and
    // centred.
    double scale = std::min(style.width / icon->width, style.height / icon->height);
    std::string body = icon->body;
    // Ids in the icon must differ from those of other icons in the same picture.
    std::string names = NewName();
    // Definitions and references get the same prefix, so they still match: id="a" and url(#a)
    // become id="s3n2a" and url(#s3n2a). The search goes on behind the mark and doesn't find it
    // again.
    for (std::string_view mark : {"id=\"", "id='", "url(#", "href=\"#"})
      for (size_t at = body.find(mark); at != std::string::npos; at = body.find(mark, at + mark.size()))
        body.insert(at + mark.size(), names);
    if (!style.colors.empty()) {
      // One gradient over the whole icon, not one for each path.
      std::string paint = Gradient(
          style.colors, fmt::format("gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='{}'", icon->height));
      // Must come after the ids were renamed, or the id of this gradient would change in the body
      // but not in defs_. Parts with colours of their own keep them.
      boost::replace_all(body, "currentColor", paint);
    }
    std::string outline;
    // The fill is painted over the inner half of the stroke, so the stroke is twice as wide as the
    // edge. The group scales it too: an edge of 3 at scale 2 is written as 3, drawn as 6, and 3
    // remain visible.
    if (style.edge > 0)
      outline = fmt::format(" stroke='{}' stroke-width='{}' stroke-linejoin='round' paint-order='stroke'",
                            style.edgeColor, 2 * style.edge / scale);
    return fmt::format("<g{} transform='translate({} {}) scale({})'>{}</g>", outline, style.x - icon->width * scale / 2,
                       style.y - icon->height * scale / 2, scale, body);
  }

  void Layer(const Words& words) {
    // Nothing between two bars is no layer.
    if (words.empty()) return;
    Style style = Read(words);
    // Drawn once and repeated for all copies, so its definitions are also made once.
    std::string shape = Shape(words[0], style), filter;
    if (style.blur > 0) {
      std::string id = NewName();
      // The area is three times as wide and high as the shape, so that the blur isn't cut off near
      // its outline.
      defs_ += fmt::format(
          "<filter id='{}' x='-100%' y='-100%' width='300%' height='300%'><feGaussianBlur stdDeviation='{}'/></filter>",
          id, style.blur);
      filter = fmt::format(" filter='url(#{})'", id);
    }
    // Flips around the layer's own middle: with x at 32, a point at 40 moves to 24.
    if (style.mirror) shape = fmt::format("<g transform='translate({} 0) scale(-1 1)'>{}</g>", 2 * style.x, shape);
    for (int i = 0; i < style.copies; ++i) {
      std::string place = fmt::format("translate({:.1f} {:.1f})", style.stepX * i, style.stepY * i);
      double alpha = style.alpha;
      // Only scatter sets overX. A draw of 0.5 leaves a copy in the middle, at scale 1 and 0.7 of
      // the alpha. The order and number of the draws decide how scattered sprites look, so
      // changing them changes existing pictures.
      if (style.overX > 0) {
        double x = (random_.NextDouble() - 0.5) * style.overX, y = (random_.NextDouble() - 0.5) * style.overY;
        double scale = 0.5 + random_.NextDouble();
        place = fmt::format("translate({:.1f} {:.1f}) scale({:.2f}) translate({} {})", x + style.x, y + style.y, scale,
                            -style.x, -style.y);
        alpha *= 0.4 + 0.6 * random_.NextDouble();
      }
      // SVG applies the transforms from right to left: each copy first turns around the layer's
      // middle and then moves, so the steps of a repeat aren't turned.
      body_ += fmt::format("<g opacity='{:.3f}' transform='{} rotate({} {} {})'{}>{}</g>", alpha, place, style.turn,
                           style.x, style.y, filter, shape);
    }
  }

  std::string prefix_;
  int count_ = 0;
  Engine::Random random_{0};  // so that a sprite always looks the same
  // Only references, so the colours and icons must outlive the Recipe.
  const std::map<std::string, std::string>& colors_;
  Icons& icons_;
  Sprite sprite_;
  double round_ = 0;
  std::string defs_, body_;
};

}  // namespace

// Each line gets a new Recipe, because ids, definitions and random numbers belong to one sprite.
// Neither where nor page is filled in here, and a Mistake thrown by the recipe carries no file or
// line.
Sprite ReadRecipe(const std::string& line, int number, const std::map<std::string, std::string>& colors, Icons& icons) {
  return Recipe(number, colors, icons).Read(line);
}

}  // namespace Pack
