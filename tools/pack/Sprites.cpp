#include <cmath>
#include <sstream>

#include "Recipe.h"
#include "engine/base/Json.h"
#include "engine/draw/Pixels.h"
#include "engine/storage/Storage.h"

namespace Pack {
namespace {

/// Around a sprite its outermost pixels are repeated, so that its edges stay clean where it is drawn larger or smaller.
constexpr int Rim = 4, Gap = 2 * Rim;

/// Places each sprite as high up as there is room, the highest ones first, and answers the size of the whole.
std::pair<int, int> Arrange(std::vector<Sprite>& sprites) {
  std::vector<Sprite*> order;
  int64_t area = 0;
  int widest = 0;
  for (auto& sprite : sprites) {
    if (!sprite.same.empty()) continue;
    order.push_back(&sprite);
    area += static_cast<int64_t>(sprite.entry.width + Gap) * (sprite.entry.height + Gap);
    widest = std::max(widest, sprite.entry.width);
  }
  std::ranges::sort(order, {}, [](const Sprite* sprite) { return std::pair(-sprite->entry.height, sprite); });

  int width = std::max(widest, static_cast<int>(std::sqrt(static_cast<double>(area)))) + Gap, height = 0;
  std::vector<int> taken(static_cast<size_t>(width));  // how far down, for each column
  for (Sprite* sprite : order) {
    auto& at = sprite->entry;
    int room = at.width + Gap;
    at.y = std::numeric_limits<int>::max();
    for (int x = 0; x + room <= width; x += Rim) {
      int y = *std::max_element(taken.begin() + x, taken.begin() + x + room) + Rim;
      if (y < at.y) std::tie(at.x, at.y) = std::pair(x + Rim, y);
    }
    std::fill_n(taken.begin() + at.x - Rim, room, at.y + at.height + Rim);
    height = std::max(height, at.y + at.height + Rim);
  }
  return {width, height};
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
    for (const auto& [where, text] : Lines(file)) {
      try {
        if (atlas.name == "Colors") {
          std::istringstream words(text);
          std::string name, color;
          if (!(words >> name >> color) || !color.starts_with('#')) throw Mistake("a colour is a name and #rrggbb");
          colors[name] = color;
        } else {
          atlas.sprites.push_back(ReadRecipe(text, static_cast<int>(atlas.sprites.size()), colors, known));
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
  std::vector<std::function<void()>> work;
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
    if (!fs::exists(path)) work.push_back([&atlas, path] { Draw(atlas, path); });
  }
  DoAll(work);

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
