#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <pugixml.hpp>
#include <set>

#include "Pack.h"
#include "config/Content.h"
#include "engine/base/Json.h"
#include "engine/content/Content.h"
#include "engine/storage/Storage.h"

namespace Pack {
namespace {

/// While it lives, others who make the same content wait.
class Lock {
 public:
  explicit Lock(const fs::path& file) {
    if (file.has_parent_path()) fs::create_directories(file.parent_path());
    file_ = open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    if (file_ < 0 || flock(file_, LOCK_EX) != 0) throw Mistake("cannot write " + file.string());
  }
  ~Lock() { close(file_); }
  Lock(const Lock&) = delete;
  Lock& operator=(const Lock&) = delete;

 private:
  int file_;
};

/// Names, sizes and times of all that the content is made from: equal to last time, there is nothing to do.
std::string StateOf(const fs::path& assets, const fs::path& icons) {
  std::string state;
  auto add = [&](const fs::path& path) {
    state += fmt::format("{} {} {}\n", path.string(), fs::file_size(path),
                         fs::last_write_time(path).time_since_epoch().count());
  };
  std::vector<fs::path> files;
  for (const auto& entry : fs::recursive_directory_iterator(assets))
    if (entry.is_regular_file()) files.push_back(entry.path());
  for (const auto& set : fs::directory_iterator(icons)) files.push_back(set.path() / "icons.json");
  files.push_back(fs::canonical("/proc/self/exe"));
  std::ranges::sort(files);
  for (const auto& file : files) add(file);
  return Sha256(state);
}

void AddFiles(const fs::path& folder, const std::set<std::string>& extensions, const std::string& kind, Output& out) {
  if (!fs::is_directory(folder)) return;
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    const fs::path& path = entry.path();
    if (path.stem() == "README" || !extensions.contains(path.extension().string())) continue;
    out.Add(path.stem().string(), kind, kind + "s/" + path.filename().string(), ReadText(path));
  }
}

/// The names by which tables and templates find sprites, as "Atlas/Name".
std::set<std::string, std::less<>> SpriteNames(const Output& out) {
  std::set<std::string, std::less<>> names;
  for (const auto& entry : out.Entries())
    if (entry.kind == "atlas")
      for (auto& sprite : Engine::Json::Read<Engine::AtlasFile>(ReadText(out.Folder() / entry.file)).sprites)
        names.insert(entry.key + "/" + sprite.name);
  return names;
}

/// What a template names has to exist. Whether components take its attributes only the game can tell.
class TemplateCheck {
 public:
  explicit TemplateCheck(const Output& out) : sprites_(SpriteNames(out)) {
    for (const auto& entry : out.Entries()) keys_.insert(entry.kind + " " + entry.key);
  }

  std::vector<std::string> Read(const fs::path& file) {
    mistakes_.clear();
    text_ = ReadText(file);
    file_ = file.string();
    pugi::xml_document document;
    auto result = document.load_buffer(text_.data(), text_.size());
    if (!result)
      Add(result.offset, result.description());
    else
      Look(document.document_element());
    return std::move(mistakes_);
  }

 private:
  void Add(std::ptrdiff_t offset, std::string_view what) {
    auto line =
        std::count(text_.begin(), text_.begin() + std::clamp<std::ptrdiff_t>(offset, 0, std::ssize(text_)), '\n');
    mistakes_.push_back(fmt::format("{}:{}: {}", file_, line + 1, what));
  }
  void Look(const pugi::xml_node& node) {
    for (const auto& attribute : node.attributes()) {
      std::string name = attribute.name(), value = attribute.value();
      if (value.empty() || value.find("${") != value.npos) continue;
      if (name.ends_with("prite") && !sprites_.contains(value)) Add(node.offset_debug(), "there is no sprite " + value);
      if ((name == "template" || name == "skeleton") && !keys_.contains(name + " " + value))
        Add(node.offset_debug(), "there is no " + name + " " + value);
    }
    for (const auto& child : node.children()) Look(child);
  }

  std::set<std::string, std::less<>> sprites_;
  std::set<std::string> keys_;
  std::vector<std::string> mistakes_;
  std::string text_, file_;
};

}  // namespace

std::vector<std::string> Make(const fs::path& assets, const fs::path& contentFolder, const fs::path& icons) {
  // Lock and stamp stand beside the folder, also when it is written with a slash at its end.
  fs::path content = contentFolder.has_filename() ? contentFolder : contentFolder.parent_path();
  Lock lock(content.string() + ".lock");
  fs::path stamp = content.string() + ".stamp";
  std::string state = StateOf(assets, icons);
  if (fs::exists(stamp) && fs::exists(content / "catalog.json") && ReadText(stamp) == state) return {};

  fs::remove(stamp);
  Output out(content);
  Sprites(assets / "sprites", icons, out);
  Sounds(assets / "sounds/Sounds.txt", out);
  for (const char* folder : {"ui", "battle", "scenes"}) AddFiles(assets / folder, {".xml"}, "template", out);
  for (const char* folder : {"settings", "text"}) AddFiles(assets / folder, {".json", ".txt"}, "text", out);
  AddFiles(assets / "skeletons", {".txt"}, "skeleton", out);
  AddFiles(assets / "fonts", {".ttf", ".ttc", ".otf"}, "font", out);
  if (fs::path tables = assets / "tables"; fs::exists(tables)) {
    auto bytes =
        Cfg::PackTables(tables, [sprites = SpriteNames(out)](const auto& name) { return sprites.contains(name); });
    out.Add("AllConfigData", "bytes", "tables.bin", {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
  }
  out.Finish();

  std::vector<std::string> mistakes;
  TemplateCheck check(out);
  for (const auto& entry : fs::recursive_directory_iterator(assets))
    if (entry.path().extension() == ".xml")
      for (auto& mistake : check.Read(entry.path())) mistakes.push_back(std::move(mistake));
  std::ranges::sort(mistakes);
  if (mistakes.empty()) Engine::WriteFile(stamp.string(), state);
  return mistakes;
}

}  // namespace Pack
