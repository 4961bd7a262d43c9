#include <iostream>
#include <set>

#include "Pack.h"
#include "config/Content.h"
#include "engine/base/Json.h"
#include "engine/content/Content.h"
#include "engine/storage/Storage.h"

namespace {

using namespace Pack;

constexpr const char* Usage =
    "pack ASSETS CONTENT   makes the content of the game from the folder of assets\n"
    "pack --describe       lists the tables and the fields of their records\n";

/// Names, sizes and times of all that the content is made from: equal to last time, there is nothing to do.
std::string StateOf(const fs::path& assets) {
  std::string state;
  auto add = [&](const fs::path& path) {
    state += fmt::format("{} {} {}\n", path.string(), fs::file_size(path),
                         fs::last_write_time(path).time_since_epoch().count());
  };
  std::vector<fs::path> files;
  for (const auto& entry : fs::recursive_directory_iterator(assets))
    if (entry.is_regular_file()) files.push_back(entry.path());
  std::ranges::sort(files);
  for (const auto& file : files) add(file);
  add(fs::canonical("/proc/self/exe"));
  return Sha256(state);
}

void AddFiles(const fs::path& folder, std::string_view extension, const std::string& kind, Output& out) {
  if (!fs::is_directory(folder)) return;
  for (const auto& entry : fs::recursive_directory_iterator(folder))
    if (entry.path().extension() == extension && entry.path().stem() != "README")
      out.Add(entry.path().stem().string(), kind, kind + "s/" + entry.path().filename().string(),
              ReadText(entry.path()));
}

/// Every picture that a table names has to exist.
void CheckSprites(const fs::path& tables, const fs::path& content) {
  std::map<std::string, std::set<std::string>> sprites;
  for (const auto& entry : fs::directory_iterator(content / "sprites")) {
    if (entry.path().extension() != ".json") continue;
    auto& names = sprites[entry.path().stem().string()];
    for (auto& sprite : Engine::Json::Read<Engine::AtlasFile>(ReadText(entry.path())).sprites)
      names.insert(sprite.name);
  }
  std::string missing;
  std::function<void(const boost::json::value&, const std::string&)> look = [&](const auto& value, const auto& file) {
    if (value.is_array()) {
      for (const auto& item : value.get_array()) look(item, file);
    } else if (value.is_object()) {
      const auto& object = value.get_object();
      const auto *atlas = object.if_contains("AtlasName"), *sprite = object.if_contains("SpriteName");
      if (atlas && sprite && atlas->is_string() && sprite->is_string()) {
        std::string atlasName(atlas->get_string()), name(sprite->get_string());
        if (!name.empty() && !sprites[atlasName].contains(name))
          missing += fmt::format("\n{}: there is no sprite {}/{}", file, atlasName, name);
      }
      for (const auto& [key, item] : object) look(item, file);
    }
  };
  for (const auto& entry : fs::directory_iterator(tables))
    look(Engine::Json::Parse(ReadText(entry.path()), true), entry.path().filename().string());
  if (!missing.empty()) throw Mistake(missing.substr(1));
}

void Make(const fs::path& assets, const fs::path& content) {
  fs::path stamp = content.string() + ".stamp";
  std::string state = StateOf(assets);
  if (fs::exists(stamp) && fs::exists(content / "catalog.json") && ReadText(stamp) == state) return;

  Output out(content);
  fs::create_directories(content);
  Sprites(assets / "sprites", "node_modules/@iconify-json", out);
  Sounds(assets / "sounds/Sounds.txt", out);
  AddFiles(assets / "ui", ".xml", "template", out);
  AddFiles(assets / "scenes", ".xml", "template", out);
  AddFiles(assets / "skeletons", ".txt", "skeleton", out);
  AddFiles(assets / "settings", ".json", "text", out);
  AddFiles(assets / "settings", ".txt", "text", out);
  auto tables = Cfg::PackTables(assets / "tables");
  CheckSprites(assets / "tables", content);
  out.Add("AllConfigData", "bytes", "tables.bin", {reinterpret_cast<const char*>(tables.data()), tables.size()});
  out.Finish();
  Engine::WriteFile(stamp.string(), state);
}

}  // namespace

int main(int count, char** words) {
  try {
    if (count == 2 && std::string_view(words[1]) == "--describe") {
      Cfg::DescribeTables(std::cout);
    } else if (count == 3) {
      Make(words[1], words[2]);
    } else {
      std::cerr << Usage;
      return 2;
    }
    return 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
  }
}
