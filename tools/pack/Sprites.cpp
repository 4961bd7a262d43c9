#include <set>
#include <sstream>

#include "Recipe.h"
#include "engine/base/Json.h"
#include "engine/draw/Pixels.h"
#include "engine/storage/Storage.h"

namespace Pack {

using namespace Engine;

namespace {

/// A sprite's outermost pixels are repeated around it, so that its edges stay clean when it is scaled.
constexpr int Rim = 4, Gap = 2 * Rim;

/// The format of these files. Those of another format are made again.
constexpr std::string_view Kind = "with half, rows by the one above";

/// Sprites of at least this area have a picture of their own. Smaller ones share one with their neighbours in the file
/// until it is that full: a picture is only loaded once one of its sprites is shown, and then as a whole.
constexpr int Full = 160 * 160;

/// One picture of an atlas.
struct Page {
  std::vector<Sprite*> sprites;
  std::string svg, name;
};

struct Atlas {
  std::string name;
  std::vector<Sprite> sprites;
  std::vector<Page> pages;
};

/// Places each sprite, in order, as high up as there is room. Returns the total height.
int Arrange(const std::vector<Sprite*>& sprites, int width) {
  int height = 0;
  std::vector<int> taken(static_cast<size_t>(width));  // how far each column is filled
  for (Sprite* sprite : sprites) {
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
  return height;
}

/// The same, but tallest first, and in the width that takes the least room. Returns the total size.
std::pair<int, int> Arrange(std::vector<Sprite*> sprites) {
  std::ranges::sort(sprites, {}, [](const Sprite* sprite) { return std::pair(-sprite->entry.height, sprite); });
  int widest = 0, all = 0;
  for (Sprite* sprite : sprites) {
    widest = std::max(widest, sprite->entry.width + Gap);
    all += sprite->entry.width + Gap;
  }
  std::pair<int, int> best;  // area and width
  for (int width = widest; width <= all; width += std::max(widest / 4, Rim)) {
    std::pair tried(width * Arrange(sprites, width), width);
    if (best.second == 0 || tried < best) best = tried;
  }
  return {best.second, Arrange(sprites, best.second)};
}

/// The sides at which a sprite's picture touches its edge. Large sprites have a wider edge, for their smaller copies.
int SidesOf(const Pixels& page, const AtlasFile::Entry& at) {
  int across = (at.width + 63) / 64, down = (at.height + 63) / 64;
  auto reaches = [&](int left, int top, int width, int height) {
    for (int y = at.y + top; y < at.y + top + height; ++y)
      for (int x = at.x + left; x < at.x + left + width; ++x)
        if (page.At(x, y)[3] > 0) return true;
    return false;
  };
  return reaches(0, 0, across, at.height) * LeftSide | reaches(at.width - across, 0, across, at.height) * RightSide |
         reaches(0, 0, at.width, down) * TopSide | reaches(0, at.height - down, at.width, down) * BottomSide;
}

/// The file contains the picture, the same at half its size, and, for the packer itself, a digit with the sides of each
/// sprite.
void Draw(const Page& page, const fs::path& path) {
  std::string source = path.string() + ".svg", drawn = path.string() + ".new";
  WriteFile(source, page.svg);
  Run({"rsvg-convert", "--unlimited", "-o", drawn, source});
  auto pixels = Pixels::Decode(ReadFile(drawn).value());
  std::string sides;
  for (const Sprite* sprite : page.sprites) sides += fmt::format("{:x}", SidesOf(pixels, sprite->entry));
  for (const Sprite* sprite : page.sprites) {
    const auto& at = sprite->entry;
    for (int y = at.y - Rim; y < at.y + at.height + Rim; ++y)
      for (int x = at.x - Rim; x < at.x + at.width + Rim; ++x)
        std::copy_n(pixels.At(std::clamp(x, at.x, at.x + at.width - 1), std::clamp(y, at.y, at.y + at.height - 1)), 4,
                    pixels.At(x, y));
  }
  std::string file;
  for (const auto& png : {pixels.EncodePng(), pixels.Halved().EncodePng()}) file.append(png.begin(), png.end());
  WriteFile(path.string(), file + sides);
  fs::remove(source);
  fs::remove(drawn);
}

/// Adds the place in the file to any mistake.
Sprite ReadLine(const Line& line, int number, const std::map<std::string, std::string>& colors, Icons& icons) {
  try {
    Sprite sprite = ReadRecipe(line.text, number, colors, icons);
    sprite.where = line.where;
    return sprite;
  } catch (const Mistake& mistake) {
    throw Mistake(line.where + ": " + mistake.what());
  }
}

std::vector<Atlas> ReadRecipes(const fs::path& folder, const fs::path& icons) {
  std::vector<Atlas> atlases;
  std::map<std::string, std::string> colors;
  std::vector<fs::path> files;
  for (const auto& entry : fs::directory_iterator(folder))
    if (entry.path().extension() == ".txt") files.push_back(entry.path());
  // The colours come first: every atlas uses them.
  std::ranges::sort(files, {}, [](const fs::path& file) { return std::pair(file.stem() != "Colors", file); });

  // Recipes may show sprites of other files.
  std::map<std::string, Line> recipes;
  for (const auto& file : files)
    for (const auto& line : Lines(file))
      recipes.emplace(file.stem().string() + "/" + line.text.substr(0, line.text.find(' ')), line);
  Icons known(icons);
  known.drawSprite = [&](const std::string& name) -> std::optional<Icons::Icon> {
    auto recipe = recipes.find(name);
    if (recipe == recipes.end()) return std::nullopt;
    Sprite sprite = ReadLine(recipe->second, 0, colors, known);
    if (!sprite.same.empty()) return known.Find(sprite.same);
    const auto& size = sprite.entry;
    return Icons::Icon{fmt::format("<svg width='{}' height='{}'>{}</svg>", size.width, size.height, sprite.svg),
                       static_cast<double>(size.width), static_cast<double>(size.height)};
  };

  for (const auto& file : files) {
    Atlas atlas{.name = file.stem().string()};
    for (const auto& line : Lines(file)) {
      if (atlas.name == "Colors") {
        std::istringstream words(line.text);
        std::string name, color;
        if (!(words >> name >> color) || !color.starts_with('#'))
          throw Mistake(line.where + ": a colour is a name and #rrggbb");
        colors[name] = color;
      } else if (line.text[0] != '_') {
        atlas.sprites.push_back(ReadLine(line, static_cast<int>(atlas.sprites.size()), colors, known));
      }
    }
    if (!atlas.sprites.empty()) atlases.push_back(std::move(atlas));
  }
  return atlases;
}

/// Large sprites get a picture of their own, the others share some.
std::vector<Page> Paginate(Atlas& atlas) {
  std::vector<Page> pages;
  Page shared{.name = atlas.name};
  int filled = 0;
  auto close = [&] {
    if (filled > 0) pages.push_back(std::exchange(shared, {.name = atlas.name}));
    filled = 0;
  };
  for (auto& sprite : atlas.sprites) {
    if (!sprite.same.empty()) continue;
    const auto& at = sprite.entry;
    int area = at.width * at.height;
    if (area >= Full) {
      pages.push_back({{&sprite}, {}, atlas.name + "-" + at.name});
      continue;
    }
    if (filled + area > Full) close();
    shared.sprites.push_back(&sprite);
    filled += area;
  }
  close();
  return pages;
}

/// Finds a place for each sprite of a page, and names the page after its content.
void Compose(Page& page) {
  auto [width, height] = Arrange(page.sprites);
  page.svg = fmt::format(
      "<svg xmlns='http://www.w3.org/2000/svg' xmlns:xlink='http://www.w3.org/1999/xlink' "
      "width='{}' height='{}'>",
      width, height);
  for (const Sprite* sprite : page.sprites) {
    const auto& at = sprite->entry;
    page.svg +=
        fmt::format("<svg x='{}' y='{}' width='{}' height='{}'>{}</svg>", at.x, at.y, at.width, at.height, sprite->svg);
  }
  page.svg += "</svg>";
  page.name += "-" + Sha256(fmt::format("{} {} {}", Kind, Rim, page.svg)).substr(0, 8);
  for (Sprite* sprite : page.sprites) sprite->page = page.name;
}

/// Draws the pages that don't exist yet, and reads back which sides the sprites touch.
void DrawAll(const std::vector<Atlas>& atlases, Output& out) {
  fs::create_directories(out.Folder() / "sprites");
  auto pathOf = [&](const std::string& picture) { return out.Folder() / "sprites" / (picture + ".png"); };
  std::vector<std::function<void()>> work;
  std::set<std::string> pictures;
  for (const auto& atlas : atlases)
    for (const auto& page : atlas.pages) {
      bool isNew = pictures.insert(page.name).second;  // sprites that look alike share one
      if (fs::path path = pathOf(page.name); isNew && !fs::exists(path))
        work.push_back([&page, path] { Draw(page, path); });
    }
  RunInParallel(work);
  for (const auto& picture : pictures) out.List(picture, "texture", "sprites/" + picture + ".png");
  for (const auto& atlas : atlases)
    for (const auto& page : atlas.pages) {
      std::string file = ReadText(pathOf(page.name));
      auto sides = file.end() - std::ssize(page.sprites);
      for (Sprite* sprite : page.sprites) sprite->entry.sides = std::stoi(std::string(1, *sides++), nullptr, 16);
    }
}

using Drawn = std::map<std::string, const Sprite*>;  // by "atlas/name"

void WriteAtlas(const Atlas& atlas, const Drawn& drawn, Output& out) {
  AtlasFile file;
  for (const auto& sprite : atlas.sprites) {
    auto source = drawn.find(sprite.same.empty() ? atlas.name + "/" + sprite.entry.name : sprite.same);
    if (source == drawn.end()) throw Mistake(sprite.where + ": no sprite " + sprite.same + " is drawn");
    auto entry = source->second->entry;
    entry.name = sprite.entry.name;
    auto page = std::ranges::find(file.pages, source->second->page);
    entry.page = static_cast<int>(page - file.pages.begin());
    if (page == file.pages.end()) file.pages.push_back(source->second->page);
    file.sprites.push_back(std::move(entry));
  }
  std::string path = out.Add(atlas.name, "atlas", "sprites/" + atlas.name + ".json", Json::Text(file), file.pages);
  for (const auto& sprite : atlas.sprites)
    if (sprite.key) out.List(sprite.entry.name, "sprite", path, {atlas.name});
}

}  // namespace

void Sprites(const fs::path& folder, const fs::path& icons, Output& out) {
  std::vector<Atlas> atlases = ReadRecipes(folder, icons);
  Drawn drawn;
  for (auto& atlas : atlases) {
    for (const auto& sprite : atlas.sprites)
      if (sprite.same.empty() && !drawn.emplace(atlas.name + "/" + sprite.entry.name, &sprite).second)
        throw Mistake(sprite.where + ": there are two sprites " + sprite.entry.name);
    atlas.pages = Paginate(atlas);
    for (auto& page : atlas.pages) Compose(page);
  }
  DrawAll(atlases, out);
  for (const auto& atlas : atlases) WriteAtlas(atlas, drawn, out);
}

}  // namespace Pack
