/*
 * Teaches the assets how to load textures, atlases, sprites, sounds, fonts and skeletons, and
 * installs the lookups by which sprites, skeletons and templates are found by name. Loads nest: a
 * sprite loads its atlas, and an atlas loads its page textures, through the same assets. A PNG
 * texture learns its size at once but keeps its file view and decodes pixels when asked. Sprite
 * and skeleton lookups share a cache held as a service of the loop, which is emptied when the
 * generation of the assets changes.
 */
#include "engine/content/Content.h"

#include <cstring>

#include "engine/audio/Audio.h"
#include "engine/base/Json.h"
#include "engine/core/Template.h"
#include "engine/draw/Text.h"
#include "engine/skeleton/SkeletonData.h"
#include "engine/storage/Storage.h"

namespace Engine {

namespace {

std::string_view TextOf(std::span<const uint8_t> bytes) {
  return {reinterpret_cast<const char*>(bytes.data()), bytes.size()};
}

/// Where the first PNG ends in a file that holds two of them.
size_t EndOfFirst(std::span<const uint8_t> file) {
  // Chunks follow the 8-byte signature. The minimum keeps the subtraction below from wrapping
  // around when the file is shorter than that.
  size_t at = std::min<size_t>(8, file.size());
  for (bool last = false; !last;) {
    // A chunk takes 12 bytes besides its data: length, type and checksum. A file cut short counts
    // as one picture, which leaves the second one empty.
    if (file.size() - at < 12) return file.size();
    size_t size = size_t{file[at]} << 24 | size_t{file[at + 1]} << 16 | size_t{file[at + 2]} << 8 | file[at + 3];
    if (size > file.size() - at - 12) return file.size();
    last = std::memcmp(&file[at + 4], "IEND", 4) == 0;
    // A header chunk with 13 bytes of data moves the position from 8 to 33; the end chunk has no
    // data and moves it by 12, to where a second picture would start.
    at += size + 12;
  }
  return at;
}

/// Only the size of a PNG is read at once. The packer appends a second PNG of half the size.
std::shared_ptr<Texture> ReadTexture(const std::string& name, FileView view) {
  // The length is given because the literal contains zero bytes, at which the view would otherwise
  // end.
  constexpr std::string_view Start("\x89PNG\r\n\x1a\n\0\0\0\rIHDR", 16);
  std::span<const uint8_t> file = view.Bytes();
  // Anything else, or a file too short to hold width and height, is decoded right away.
  if (!TextOf(file).starts_with(Start) || file.size() < Start.size() + 8)
    return std::make_shared<Texture>(Pixels::Decode(file), name);
  auto number = [&file](size_t at) { return file[at] << 24 | file[at + 1] << 16 | file[at + 2] << 8 | file[at + 3]; };
  int width = number(Start.size()), height = number(Start.size() + 4);
  // Runs later, so it owns the name and the view. Width and height are read before the view is
  // moved into it.
  auto read = [width, height, name, view = std::move(view)](bool half) {
    try {
      auto first = view.Bytes().first(EndOfFirst(view.Bytes())), second = view.Bytes().subspan(first.size());
      if (!half) return Pixels::Decode(first);
      // Without a second picture, the first is decoded in full and then halved.
      auto pixels = second.empty() ? Pixels::Decode(first).Halved() : Pixels::Decode(second);
      // Halves round up: a width of 5 needs 3 here.
      if (pixels.width != (width + 1) / 2 || pixels.height != (height + 1) / 2)
        throw ArgumentError("its smaller picture has another size");
      return pixels;
    } catch (const ArgumentError& error) {
      Log::Error("{}: {}", name, error.what());
      // A picture that fails to decode still yields pixels of the announced size, so the texture's
      // measurements hold.
      return half ? Pixels((width + 1) / 2, (height + 1) / 2) : Pixels(width, height);
    }
  };
  return std::make_shared<Texture>(width, height, std::move(read), name);
}

std::shared_ptr<SpriteAtlas> ReadAtlas(Assets& assets, const CatalogEntry& entry, std::string_view text) {
  auto file = Json::Read<AtlasFile>(text);
  std::vector<std::shared_ptr<Texture>> pages;
  pages.reserve(file.pages.size());
  // Pages are loaded before the sprites, whose rectangles need the page height.
  for (const auto& page : file.pages) pages.push_back(assets.LoadNow<Texture>(page));
  auto atlas = std::make_shared<SpriteAtlas>();
  atlas->name = entry.key;
  for (auto& from : file.sprites) {
    // The index comes from the file, so it is checked before use; one bad sprite fails the whole
    // atlas.
    if (from.page < 0 || from.page >= std::ssize(pages)) throw AssetError("The atlas " + entry.key + " is broken.");
    const auto& texture = pages[from.page];
    auto sprite = std::make_shared<Sprite>();
    sprite->name = from.name;
    sprite->texture = texture;
    // Turns y from the upper to the lower edge: on a page 256 high, a sprite at y 10 with height
    // 20 gets 226.
    sprite->rect = {static_cast<float>(from.x), static_cast<float>(texture->Height() - from.y - from.height),
                    static_cast<float>(from.width), static_cast<float>(from.height)};
    // A border with any other count of numbers is ignored.
    if (from.border.size() == 4) {
      sprite->borderLeft = static_cast<float>(from.border[0]);
      sprite->borderBottom = static_cast<float>(from.border[1]);
      sprite->borderRight = static_cast<float>(from.border[2]);
      sprite->borderTop = static_cast<float>(from.border[3]);
    }
    sprite->pivot = from.pivot;
    sprite->filledSides = from.sides;
    atlas->sprites[from.name] = sprite;
  }
  return atlas;
}

/// Atlases and skeletons that templates asked for stay loaded, and missing ones are not looked up again: they are asked
/// for often.
struct Found {
  template <class T>
  struct Known {
    std::map<std::string, std::shared_ptr<T>, std::less<>> assets;
    int generation = 0;
  };
  Known<SpriteAtlas> atlases;
  Known<SkeletonData> skeletons;

  // Both sources hold a reference to this object, so they must go before it does.
  ~Found() {
    SpriteSource() = nullptr;
    SkeletonSource() = nullptr;
  }

  template <class T>
  static std::shared_ptr<T> Find(Known<T>& known, std::string_view key) {
    auto& assets = Assets::Current();
    // Stores the current generation and compares the former one with it; a change drops the found
    // assets and the remembered misses alike.
    if (std::exchange(known.generation, assets.Generation()) != assets.Generation()) known.assets.clear();
    auto entry = known.assets.find(key);
    if (entry != known.assets.end()) return entry->second;
    // Stays null when loading fails and is stored like that, so the warning comes once per
    // generation.
    std::shared_ptr<T> asset;
    try {
      asset = assets.LoadNow<T>(std::string(key));
    } catch (const AssetError& error) {
      Log::Warning("{}", error.what());
    }
    return known.assets.emplace(key, asset).first->second;
  }
};

}  // namespace

void AddContentKinds(Assets& assets) {
  assets.AddKind<Texture>(
      "texture", [&assets](const CatalogEntry& entry) { return ReadTexture(entry.key, assets.ViewFile(entry)); });
  assets.AddKind<SpriteAtlas>("atlas", [&assets](const CatalogEntry& entry, std::vector<uint8_t> bytes) {
    return ReadAtlas(assets, entry, TextOf(bytes));
  });
  // A sprite with a key of its own; its atlas is the only key that it needs.
  assets.AddKind<Sprite>("sprite", [&assets](const CatalogEntry& entry) {
    // Gives null when the entry names no atlas or the atlas lacks the sprite.
    auto atlas = entry.needs.empty() ? nullptr : assets.LoadNow<SpriteAtlas>(entry.needs[0]);
    return std::const_pointer_cast<Sprite>(atlas ? atlas->Find(entry.key) : nullptr);
  });
  assets.AddKind<AudioClip>("sound", [&assets](const CatalogEntry& entry) {
    return std::make_shared<AudioClip>(entry.key, assets.ViewFile(entry).Bytes());
  });
  assets.AddKind<Font>("font", [](const CatalogEntry& entry, std::vector<uint8_t> bytes) {
    return std::make_shared<Font>(std::move(bytes), entry.key);
  });
  assets.AddKind<SkeletonData>("skeleton", [](const CatalogEntry& entry, std::vector<uint8_t> bytes) {
    return SkeletonData::Parse(TextOf(bytes), entry.key);
  });

  auto& found = Loop::Current().Service<Found>();
  SpriteSource() = [&found](std::string_view name) -> SpriteRef {
    // The first slash splits the name: "Atlas/Menu/Icon" asks "Atlas" for "Menu/Icon". A name
    // without a slash gives null and no warning.
    size_t slash = name.find('/');
    if (slash == std::string_view::npos) return nullptr;
    auto atlas = Found::Find(found.atlases, name.substr(0, slash));
    auto sprite = atlas ? atlas->Find(std::string(name.substr(slash + 1))) : nullptr;
    // A missing atlas was already reported by `Found::Find`.
    if (atlas && !sprite) Log::Warning("There is no sprite '{}'.", name);
    return sprite;
  };
  SkeletonSource() = [&found](std::string_view name) { return Found::Find(found.skeletons, name); };
  Templates::Current().source = [&assets](std::string_view name) -> std::optional<Templates::Source> {
    const CatalogEntry* entry = assets.Find(name);
    // An asset of another kind may bear this name, so it counts as not found.
    if (!entry || entry->kind != "template") return std::nullopt;
    // `TextOf` merely points into the bytes; the string copies them so that the text outlasts this
    // statement.
    return Templates::Source{std::string(TextOf(assets.ReadFile(*entry))), entry->file};
  };
}

}  // namespace Engine
