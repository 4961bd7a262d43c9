#include <cmath>
#include <future>
#include <sstream>

#include "Pack.h"
#include "engine/base/Json.h"
#include "engine/base/Numbers.h"
#include "engine/content/Content.h"
#include "engine/storage/Storage.h"

namespace Pack {
namespace {

using Words = std::vector<std::string>;

/// The icons that recipes name as "set/name", as pieces of SVG.
class Icons {
 public:
  explicit Icons(fs::path folder) : folder_(std::move(folder)) {}

  struct Icon {
    std::string body;
    double width = 0, height = 0;
  };
  std::optional<Icon> Find(const std::string& set, const std::string& name) {
    auto [entry, isNew] = sets_.try_emplace(set);
    if (isNew) {
      fs::path file = folder_ / set / "icons.json";
      if (fs::exists(file)) entry->second = boost::json::parse(ReadText(file));
    }
    if (!entry->second.is_object()) return std::nullopt;
    const auto& whole = entry->second.as_object();
    const auto* icon = whole.at("icons").as_object().if_contains(name);
    if (!icon) return std::nullopt;
    auto number = [&](std::string_view field) {
      const auto* own = icon->as_object().if_contains(field);
      return (own ? *own : whole.at(field)).to_number<double>();
    };
    return Icon{std::string(icon->at("body").as_string()), number("width"), number("height")};
  }

 private:
  fs::path folder_;
  std::map<std::string, boost::json::value> sets_;
};

struct Sprite {
  Engine::AtlasFile::Entry entry;
  std::string svg;
  std::string same;   // the "Atlas/Name" that it is another name for
  bool key = false;   // is an asset of its own as well
  std::string where;  // file and line
};

/// Turns the line of a sprite into SVG; assets/sprites/README.md tells how they are written.
class Recipe {
 public:
  Recipe(Icons& icons, const std::map<std::string, std::string>& colors, int number)
      : icons_(icons), colors_(colors), prefix_(fmt::format("s{}", number)) {}

  Sprite Read(const std::string& line) {
    std::istringstream layers(line);
    std::string layer;
    std::getline(layers, layer, '|');
    Words head = Split(layer);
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
    sprite_.svg = "<defs>" + defs_ + "</defs>" + body_;
    return std::move(sprite_);
  }

 private:
  static Words Split(const std::string& text) {
    std::istringstream words(text);
    return {std::istream_iterator<std::string>(words), {}};
  }
  double Number(const Words& words, size_t at) const {
    auto value = at < words.size() ? Engine::ParseNumber<float>(words[at]) : std::nullopt;
    if (!value) throw Mistake(fmt::format("'{}' is no number", at < words.size() ? words[at] : ""));
    return *value;
  }

  void Head(const Words& words) {
    auto& entry = sprite_.entry;
    if (words.size() < 2) throw Mistake("a sprite needs a name and a size");
    entry.name = words[0];
    size_t cross = words[1].find('x');
    entry.width = entry.height = static_cast<int>(Number({words[1].substr(0, cross)}, 0));
    if (cross != std::string::npos) entry.height = static_cast<int>(Number({words[1].substr(cross + 1)}, 0));
    for (size_t i = 2; i < words.size(); ++i) {
      if (words[i] == "border") {
        int all = static_cast<int>(Number(words, ++i));
        entry.border.assign(4, all);
        for (int side = 1; side < 4 && i + 1 < words.size() && std::isdigit(words[i + 1][0]); ++side)
          entry.border[side] = static_cast<int>(Number(words, ++i));
      } else if (words[i] == "pivot") {
        entry.pivot.x = static_cast<float>(Number(words, ++i));
        entry.pivot.y = static_cast<float>(Number(words, ++i));
      } else {
        throw Mistake("what does '" + words[i] + "' mean?");
      }
    }
  }

  /// A colour by its name or as #rrggbb or #rrggbbaa.
  std::optional<std::string> Color(const std::string& word) const {
    if (word.starts_with('#')) return word;
    auto named = colors_.find(word);
    return named == colors_.end() ? std::nullopt : std::optional(named->second);
  }

  /// What follows the kind of a layer.
  struct Style {
    Words colors;
    Words rest;
    double x = 0, y = 0, width = 0, height = 0, radius = 0, turn = 0, alpha = 1, edge = 0;
    std::string edgeColor;
  };
  Style Read(const Words& words, size_t from) {
    auto& entry = sprite_.entry;
    Style style;
    style.x = entry.width / 2.0;
    style.y = entry.height / 2.0;
    style.width = entry.width;
    style.height = entry.height;
    for (size_t i = from; i < words.size(); ++i) {
      const std::string& word = words[i];
      if (word == "at") {
        style.x = Number(words, ++i);
        style.y = Number(words, ++i);
      } else if (word == "size") {
        style.width = style.height = Number(words, ++i);
        if (i + 1 < words.size() && std::isdigit(words[i + 1][0])) style.height = Number(words, ++i);
      } else if (word == "inset") {
        double inset = Number(words, ++i);
        style.width -= 2 * inset;
        style.height -= 2 * inset;
      } else if (word == "radius") {
        style.radius = Number(words, ++i);
      } else if (word == "turn") {
        style.turn = Number(words, ++i);
      } else if (word == "alpha") {
        style.alpha = Number(words, ++i);
      } else if (word == "edge") {
        auto color = ++i < words.size() ? Color(words[i]) : std::nullopt;
        if (!color) throw Mistake("an edge needs a colour and a width");
        style.edgeColor = *color;
        style.edge = Number(words, ++i);
      } else if (auto color = Color(word)) {
        style.colors.push_back(*color);
      } else {
        style.rest.push_back(word);
      }
    }
    return style;
  }

  static std::string Stop(double at, const std::string& color, double alpha = 1) {
    std::string plain = color.substr(0, 7);
    if (color.size() == 9) alpha *= std::stoi(color.substr(7), nullptr, 16) / 255.0;
    return fmt::format("<stop offset='{}' stop-color='{}' stop-opacity='{:.3f}'/>", at, plain, alpha);
  }
  /// One colour, or from the first at the top to the second at the bottom.
  std::string Fill(const Words& colors, bool across = false) {
    if (colors.empty()) return "none";
    std::string id = fmt::format("{}g{}", prefix_, ++count_);
    std::string stops;
    for (size_t i = 0; i < colors.size(); ++i)
      stops +=
          Stop(colors.size() == 1 ? 0 : static_cast<double>(i) / static_cast<double>(colors.size() - 1), colors[i]);
    defs_ += fmt::format("<linearGradient id='{}' x1='0' y1='0' x2='{}' y2='{}'>{}</linearGradient>", id,
                         across ? 1 : 0, across ? 0 : 1, stops);
    return "url(#" + id + ")";
  }

  void Layer(const Words& words) {
    if (words.empty()) return;
    const std::string& kind = words[0];
    Style style = Read(words, 1);
    std::string edge =
        style.edge > 0 ? fmt::format(" stroke='{}' stroke-width='{}'", Fill({style.edgeColor}), style.edge) : "";
    std::string open =
        fmt::format("<g opacity='{}' transform='rotate({} {} {})'>", style.alpha, style.turn, style.x, style.y);
    // An edge lies within the shape.
    double width = style.width - style.edge, height = style.height - style.edge;
    if (kind == "box") {
      body_ += open + fmt::format("<rect x='{}' y='{}' width='{}' height='{}' rx='{}' fill='{}'{}/></g>",
                                  style.x - width / 2, style.y - height / 2, width, height, style.radius,
                                  Fill(style.colors), edge);
    } else if (kind == "disc") {
      body_ += open + fmt::format("<ellipse cx='{}' cy='{}' rx='{}' ry='{}' fill='{}'{}/></g>", style.x, style.y,
                                  width / 2, height / 2, Fill(style.colors), edge);
    } else if (kind == "glow") {
      std::string id = fmt::format("{}g{}", prefix_, ++count_);
      if (style.colors.empty()) throw Mistake("a glow needs a colour");
      defs_ += fmt::format("<radialGradient id='{}'>{}{}{}</radialGradient>", id, Stop(0, style.colors[0]),
                           Stop(0.5, style.colors[0], 0.35), Stop(1, style.colors[0], 0));
      body_ += open + fmt::format("<ellipse cx='{}' cy='{}' rx='{}' ry='{}' fill='url(#{})'/></g>", style.x, style.y,
                                  width / 2, height / 2, id);
    } else if (kind == "path") {
      std::string data;
      for (const auto& word : style.rest) data += word + " ";
      body_ += open + fmt::format("<path d='{}' fill='{}'{} stroke-linejoin='round' stroke-linecap='round'/></g>", data,
                                  Fill(style.colors), edge);
    } else if (kind == "icon") {
      DrawIcon(style, open);
    } else {
      throw Mistake("there is no layer '" + kind + "'");
    }
  }

  void DrawIcon(const Style& style, const std::string& open) {
    std::string name = style.rest.empty() ? "" : style.rest[0];
    size_t slash = std::min(name.find('/'), name.size());
    auto icon = icons_.Find(name.substr(0, slash), slash < name.size() ? name.substr(slash + 1) : "");
    if (!icon) throw Mistake("there is no icon '" + name + "'");
    double scale = std::min(style.width / icon->width, style.height / icon->height);
    std::string body = icon->body;
    // The icon's own names must not meet those of others in the same picture.
    std::string ids = fmt::format("{}i{}", prefix_, ++count_);
    for (std::string_view mark : {"id=\"", "url(#", "href=\"#"})
      for (size_t at = body.find(mark); at != std::string::npos; at = body.find(mark, at + mark.size()))
        body.insert(at + mark.size(), ids);
    if (!style.colors.empty()) {
      // A gradient over the whole icon, not over each of its paths.
      std::string id = fmt::format("{}g{}", prefix_, ++count_);
      defs_ += fmt::format("<linearGradient id='{}' gradientUnits='userSpaceOnUse' x1='0' y1='0' x2='0' y2='{}'>", id,
                           icon->height);
      defs_ += Stop(0, style.colors.front()) + Stop(1, style.colors.back()) + "</linearGradient>";
      for (size_t at; (at = body.find("currentColor")) != std::string::npos;) body.replace(at, 12, "url(#" + id + ")");
    }
    std::string outline;
    if (style.edge > 0)
      outline = fmt::format(" stroke='{}' stroke-width='{}' stroke-linejoin='round' paint-order='stroke'",
                            style.edgeColor, 2 * style.edge / scale);
    body_ += open + fmt::format("<g{} transform='translate({} {}) scale({})'>{}</g></g>", outline,
                                style.x - icon->width * scale / 2, style.y - icon->height * scale / 2, scale, body);
  }

  Icons& icons_;
  const std::map<std::string, std::string>& colors_;
  std::string prefix_;
  int count_ = 0;
  Sprite sprite_;
  std::string defs_, body_;
};

/// Around a sprite its outermost pixels are repeated, so that its edges stay clean where it is drawn larger or smaller.
constexpr int Rim = 4, Gap = 2 * Rim;

/// Places the sprites in rows, the highest first, and answers the size of the whole.
std::pair<int, int> Arrange(std::vector<Sprite>& sprites) {
  std::vector<Sprite*> order;
  int64_t area = 0;
  int width = 256;
  for (auto& sprite : sprites) {
    if (!sprite.same.empty()) continue;
    order.push_back(&sprite);
    area += static_cast<int64_t>(sprite.entry.width + Gap) * (sprite.entry.height + Gap);
    width = std::max(width, sprite.entry.width + 2 * Gap);
  }
  width = std::max(width, static_cast<int>(std::sqrt(static_cast<double>(area)) * 1.1));
  std::ranges::sort(order, {}, [](const Sprite* sprite) { return std::pair(-sprite->entry.height, sprite); });
  int x = Gap, y = Gap, row = 0;
  for (Sprite* sprite : order) {
    if (x + sprite->entry.width + Gap > width) {
      y += row + Gap;
      x = Gap;
      row = 0;
    }
    sprite->entry.x = x;
    sprite->entry.y = y;
    x += sprite->entry.width + Gap;
    row = std::max(row, sprite->entry.height);
  }
  return {width, y + row + Gap};
}

struct Atlas {
  std::string name, svg, picture;
  std::vector<Sprite> sprites;
};

/// Draws the picture of an atlas.
void Draw(const Atlas& atlas, const fs::path& path) {
  std::string source = path.string() + ".svg", drawn = path.string() + ".new";
  Engine::WriteFile(source, atlas.svg);
  Run({"rsvg-convert", "--unlimited", "-o", drawn, source});
  auto pixels = Engine::Pixels::Decode(Engine::ReadFile(drawn).value());
  for (const auto& sprite : atlas.sprites) {
    const auto& at = sprite.entry;
    for (int y = at.y - Rim; y < at.y + at.height + Rim && at.width > 0; ++y)
      for (int x = at.x - Rim; x < at.x + at.width + Rim; ++x)
        std::copy_n(pixels.At(std::clamp(x, at.x, at.x + at.width - 1), std::clamp(y, at.y, at.y + at.height - 1)), 4,
                    pixels.At(x, y));
  }
  Engine::WriteFile(path.string(), pixels.EncodePng());
  fs::remove(source);
  fs::remove(drawn);
}

std::vector<Atlas> ReadRecipes(const fs::path& folder, const fs::path& icons) {
  std::vector<Atlas> atlases;
  std::map<std::string, std::string> colors;
  Icons known(icons);
  std::vector<fs::path> files;
  for (const auto& entry : fs::directory_iterator(folder))
    if (entry.path().extension() == ".txt") files.push_back(entry.path());
  // The colours come first: every atlas uses them.
  std::ranges::sort(files, {}, [](const fs::path& file) { return std::pair(file.stem() != "Colors", file); });

  for (const auto& file : files) {
    Atlas atlas{.name = file.stem().string()};
    std::istringstream lines(ReadText(file));
    std::string line, whole;
    for (int number = 1; std::getline(lines, line); ++number) {
      std::string where = fmt::format("{}:{}", file.string(), number);
      whole = line.substr(0, line.find("//"));
      // A line that begins with a space goes on with the sprite above.
      while (lines.peek() == ' ' && std::getline(lines, line)) {
        ++number;
        whole += " " + line.substr(0, line.find("//"));
      }
      if (whole.find_first_not_of(" \t") == std::string::npos) continue;
      try {
        if (atlas.name == "Colors") {
          std::istringstream words(whole);
          std::string name, color;
          if (!(words >> name >> color) || !color.starts_with('#')) throw Mistake("a colour is a name and #rrggbb");
          colors[name] = color;
        } else {
          atlas.sprites.push_back(Recipe(known, colors, static_cast<int>(atlas.sprites.size())).Read(whole));
          atlas.sprites.back().where = where;
        }
      } catch (const Mistake& mistake) {
        throw Mistake(where + ": " + mistake.what());
      }
    }
    if (!atlas.sprites.empty()) atlases.push_back(std::move(atlas));
  }
  return atlases;
}

}  // namespace

void Sprites(const fs::path& folder, const fs::path& icons, Output& out) {
  std::vector<Atlas> atlases = ReadRecipes(folder, icons);
  fs::create_directories(out.Folder() / "sprites");
  std::vector<std::future<void>> work;
  std::map<std::string, std::pair<const Atlas*, const Sprite*>> drawn;
  for (auto& atlas : atlases) {
    if (std::ranges::all_of(atlas.sprites, [](const Sprite& sprite) { return !sprite.same.empty(); })) continue;
    auto [width, height] = Arrange(atlas.sprites);
    atlas.svg = fmt::format(
        "<svg xmlns='http://www.w3.org/2000/svg' xmlns:xlink='http://www.w3.org/1999/xlink' "
        "width='{}' height='{}'>",
        width, height);
    for (const auto& sprite : atlas.sprites) {
      if (!sprite.same.empty()) continue;
      const auto& at = sprite.entry;
      atlas.svg += fmt::format("<svg x='{}' y='{}' width='{}' height='{}'>{}</svg>", at.x, at.y, at.width, at.height,
                               sprite.svg);
      if (!drawn.emplace(atlas.name + "/" + at.name, std::pair(&atlas, &sprite)).second)
        throw Mistake(sprite.where + ": there are two sprites " + at.name);
    }
    atlas.svg += "</svg>";
    atlas.picture = fmt::format("{}-{}", atlas.name, Sha256(fmt::format("{} {}", Rim, atlas.svg)).substr(0, 8));
    fs::path path = out.Folder() / "sprites" / (atlas.picture + ".png");
    if (!fs::exists(path)) work.push_back(std::async(std::launch::async, [&atlas, path] { Draw(atlas, path); }));
  }
  for (auto& one : work) one.get();

  for (const auto& atlas : atlases) {
    Engine::AtlasFile file;
    for (const auto& sprite : atlas.sprites) {
      auto source = drawn.find(sprite.same.empty() ? atlas.name + "/" + sprite.entry.name : sprite.same);
      if (source == drawn.end()) throw Mistake(sprite.where + ": no sprite " + sprite.same + " is drawn");
      auto entry = source->second.second->entry;
      entry.name = sprite.entry.name;
      const std::string& picture = source->second.first->picture;
      auto page = std::ranges::find(file.pages, picture);
      entry.page = static_cast<int>(page - file.pages.begin());
      if (page == file.pages.end()) file.pages.push_back(picture);
      file.sprites.push_back(std::move(entry));
    }
    if (!atlas.picture.empty()) out.List(atlas.picture, "texture", "sprites/" + atlas.picture + ".png");
    std::string path = "sprites/" + atlas.name + ".json";
    out.Add(atlas.name, "atlas", path, Engine::Json::Text(file), file.pages);
    for (const auto& sprite : atlas.sprites)
      if (sprite.key) out.List(sprite.entry.name, "sprite", path, {atlas.name});
  }
}

}  // namespace Pack
