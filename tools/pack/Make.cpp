/*
 * Builds the content folder from the assets, or finds that it is already up to date. Make takes a
 * lock, compares a hash of the sources' names, sizes and times with the stamp of the last run, and
 * if they differ passes one Output through the steps that add sprites, sounds, templates, texts,
 * skeletons, fonts and tables. Finish then writes the catalog, and the checks compare the assets
 * with its entries. The stamp comes last, and only if no check found a mistake.
 */
#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <set>

#include "Pack.h"
#include "Templates.h"
#include "config/Content.h"
#include "config/UnlockConditions.h"
#include "engine/storage/Storage.h"
#include "rules/Unlocks.h"

namespace Pack {
namespace {

/// While this exists, other processes that make the same content wait.
class Lock {
 public:
  explicit Lock(const fs::path& file) {
    if (file.has_parent_path()) fs::create_directories(file.parent_path());
    file_ = open(file.c_str(), O_RDWR | O_CREAT | O_CLOEXEC, 0644);
    if (file_ < 0 || flock(file_, LOCK_EX) != 0) throw Mistake("cannot write " + file.string());
  }
  // Closing the descriptor also releases the flock. The lock file itself stays.
  ~Lock() { close(file_); }
  Lock(const Lock&) = delete;
  Lock& operator=(const Lock&) = delete;

 private:
  int file_;
};

/// Names, sizes and times of all sources of the content. If they are the same as last time, there is nothing to do.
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
  // The program is a source too, so a rebuilt tool makes the content again.
  files.push_back(fs::canonical("/proc/self/exe"));
  // Directory iterators promise no order, but the hash depends on it.
  std::ranges::sort(files);
  for (const auto& file : files) add(file);
  return Sha256(state);
}

// Subfolders are flattened: settings/a/Foo.json gets the key Foo and a file name below texts/. Two
// files with the same stem therefore collide, and Output throws. A missing folder adds nothing.
void AddFiles(const fs::path& folder, const std::set<std::string>& extensions, const std::string& kind, Output& out) {
  if (!fs::is_directory(folder)) return;
  for (const auto& entry : fs::recursive_directory_iterator(folder)) {
    const fs::path& path = entry.path();
    if (path.stem() == "README" || !extensions.contains(path.extension().string())) continue;
    out.Add(path.stem().string(), kind, kind + "s/" + path.filename().string(), ReadText(path));
  }
}

void AddTemplates(const fs::path& folder, Output& out) {
  if (!fs::is_directory(folder)) return;
  for (const auto& entry : fs::recursive_directory_iterator(folder))
    if (entry.path().extension() == ".xml")
      for (const auto& one : ReadTemplates(entry.path()))
        out.Add(one.key, "template", "templates/" + one.key + ".xml", one.text);
}

}  // namespace

std::vector<std::string> Make(const fs::path& assets, const fs::path& contentFolder, const fs::path& icons) {
  // The lock and the stamp are beside the folder, even if its name is given with a slash at the end.
  fs::path content = contentFolder.has_filename() ? contentFolder : contentFolder.parent_path();
  Lock lock(content.string() + ".lock");
  fs::path stamp = content.string() + ".stamp";
  // Taken before the sources are read: if a file is edited during the run, the next run sees
  // another time and makes everything again.
  std::string state = StateOf(assets, icons);
  if (fs::exists(stamp) && fs::exists(content / "catalog.json") && ReadText(stamp) == state) return {};

  // Goes first, so that a run that stops halfway isn't taken for a finished one.
  fs::remove(stamp);
  Output out(content);
  Sprites(assets / "sprites", icons, out);
  Sounds(assets / "sounds/Sounds.txt", out);
  for (const char* folder : {"ui", "battle", "scenes"}) AddTemplates(assets / folder, out);
  AddFiles(assets / "settings", {".json", ".txt"}, "text", out);
  AddFiles(assets / "text", {".txt"}, "text", out);
  AddFiles(assets / "skeletons", {".txt"}, "skeleton", out);
  AddFiles(assets / "fonts", {".ttf", ".ttc", ".otf"}, "font", out);
  // Comes after Sprites, because the sprite names in the tables are looked up in what has been
  // added so far.
  if (fs::exists(assets / "tables")) {
    auto sprites = SpriteNames(out);
    auto conditions = Rules::UnlockKinds();
    auto bytes = Cfg::PackTables(
        assets, {.sprite = [&](const auto& name) { return sprites.contains(name); },
                 .condition = [&](const auto& condition) { return conditions.contains(condition.GetTypeId()); }});
    out.Add("AllConfigData", "bytes", "tables.bin", {reinterpret_cast<const char*>(bytes.data()), bytes.size()});
  }
  out.Finish();

  auto mistakes = CheckTemplates(assets, out);
  for (auto& mistake : CheckSkeletons(assets / "skeletons", out)) mistakes.push_back(std::move(mistake));
  // A mistake that is found twice is shown once. The mistakes of CheckRows are added after the
  // sort, so they keep the order of tables and rows.
  std::ranges::sort(mistakes);
  mistakes.erase(std::ranges::unique(mistakes).begin(), mistakes.end());
  for (auto& mistake : CheckRows(assets / "tables", out)) mistakes.push_back(std::move(mistake));
  // With mistakes there is no stamp, so the next run does the work again and reports them again.
  if (mistakes.empty()) Engine::WriteFile(stamp.string(), state);
  return mistakes;
}

}  // namespace Pack
