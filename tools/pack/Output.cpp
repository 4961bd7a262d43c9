/*
 * Writes the content folder with its catalog, and holds the helpers that read recipes and start
 * programs. An Output first claims its folder; Add then writes a file under a name with a hash and
 * passes it to List, which reads it back for its size and hash. Entries are only in memory until
 * Finish writes the catalog and deletes the files it doesn't name, so Finish has to follow the
 * last Add or List.
 */
#include <spawn.h>
#include <sys/wait.h>

#include <atomic>
#include <future>
#include <set>
#include <sstream>
#include <thread>

#include "Pack.h"
#include "engine/base/Json.h"
#include "engine/storage/Storage.h"

extern char** environ;

namespace Pack {

std::string ReadText(const fs::path& file) {
  auto bytes = Engine::ReadFile(file.string());
  if (!bytes) throw Mistake("cannot read " + file.string());
  return {bytes->begin(), bytes->end()};
}

std::vector<Line> Lines(const fs::path& file) {
  std::vector<Line> lines;
  std::istringstream text(ReadText(file));
  int number = 0;
  for (std::string line; std::getline(text, line);) {
    ++number;
    // Without a comment, find returns npos and the minimum keeps the whole line.
    line.resize(std::min(line.find("//"), line.size()));
    if (line.find_first_not_of(" \t\r") == std::string::npos) continue;
    // The leading space stays and separates the joined words. The joined line keeps the number of
    // its first part, and a tab doesn't continue a line.
    if (line[0] == ' ' && !lines.empty())
      lines.back().text += line;
    else
      lines.push_back({fmt::format("{}:{}", file.string(), number), line});
  }
  return lines;
}

void Run(const std::vector<std::string>& words) {
  std::vector<char*> arguments;
  for (const auto& word : words) arguments.push_back(const_cast<char*>(word.c_str()));
  arguments.push_back(nullptr);
  pid_t process = 0;
  int status = 0;
  if (posix_spawnp(&process, arguments[0], nullptr, nullptr, arguments.data(), environ) != 0)
    throw Mistake("cannot start " + words[0] + "; tools/install installs it");
  // A signal can interrupt the wait while the program still runs, so it is repeated.
  while (waitpid(process, &status, 0) < 0 && errno == EINTR) {
  }
  if (!WIFEXITED(status) || WEXITSTATUS(status) != 0) {
    std::string line;
    for (const auto& word : words) line += " " + word;
    throw Mistake("this failed:" + line);
  }
}

void RunInParallel(const std::vector<std::function<void()>>& work) {
  std::atomic<size_t> next = 0;
  std::vector<std::future<void>> workers;
  for (size_t i = 0; i < std::min<size_t>(work.size(), std::max(std::thread::hardware_concurrency(), 1u)); ++i)
    workers.push_back(std::async(std::launch::async, [&] {
      // The shared counter gives each index to one worker. If a function throws, its worker stops
      // and the others go on with the rest.
      for (size_t at = next++; at < work.size(); at = next++) work[at]();
    }));
  // If get throws, the destructors of the remaining futures still wait for their threads, which
  // use next and work by reference.
  for (auto& worker : workers) worker.get();
}

Output::Output(fs::path folder) : folder_(std::move(folder)) {
  fs::path catalog = folder_ / "catalog.json";
  if (fs::exists(catalog)) return;
  bool wasBegun = fs::exists(catalog.string() + ".tmp");  // by a run that was interrupted
  if (fs::exists(folder_) && !fs::is_empty(folder_) && !wasBegun)
    throw Mistake(folder_.string() + " holds other things than content; name a new folder");
  // An empty catalog marks the folder as ours, so a run that stops before Finish can be repeated.
  Engine::WriteFile(catalog.string(), "{}");
}

std::string Output::Add(std::string key, std::string kind, const fs::path& file, std::string_view content,
                        std::vector<std::string> needs) {
  fs::path name = file;
  // For example, fonts/Main.ttf becomes fonts/Main-1a2b3c4d.ttf, with the first 8 digits of the
  // hash.
  name.replace_filename(file.stem().string() + "-" + Sha256(content).substr(0, 8) + file.extension().string());
  auto old = Engine::ReadFile((folder_ / name).string());
  // The file holds unsigned bytes, while char may be signed: 0xE9 would be 233 on one side and -23
  // on the other.
  if (!old || !std::ranges::equal(*old, content, {}, {}, [](char c) { return static_cast<uint8_t>(c); }))
    Engine::WriteFile((folder_ / name).string(), content);
  List(std::move(key), std::move(kind), name.string(), std::move(needs));
  return name.string();
}

void Output::List(std::string key, std::string kind, const std::string& file, std::vector<std::string> needs) {
  for (const auto& other : catalog_.entries)
    if (other.key == key) throw Mistake("two assets are named '" + key + "': " + other.file + " and " + file);
  std::string content = ReadText(folder_ / file);
  catalog_.entries.push_back({.key = std::move(key),
                              .kind = std::move(kind),
                              .file = file,
                              .size = static_cast<int64_t>(content.size()),
                              .hash = Sha256(content),
                              .labels = {"Com"},  // the only label that the game fetches when it starts
                              .needs = std::move(needs)});
}

void Output::Finish() {
  // Sorted by key, so that the version depends on keys and contents but not on the order of the
  // Add calls.
  std::ranges::sort(catalog_.entries, {}, &Engine::CatalogEntry::key);
  std::string all;
  std::set<fs::path> kept{folder_ / "catalog.json"};
  for (const auto& entry : catalog_.entries) {
    all += entry.key + " " + entry.hash + "\n";
    kept.insert(folder_ / entry.file);
  }
  catalog_.version = Sha256(all).substr(0, 16);
  Engine::WriteFile((folder_ / "catalog.json").string(), Engine::Json::WritePretty(Engine::Json::To(catalog_)));
  // Collected first, because removing files during the iteration could disturb it.
  std::vector<fs::path> gone;
  for (const auto& entry : fs::recursive_directory_iterator(folder_))
    if (entry.is_regular_file() && !kept.contains(entry.path())) gone.push_back(entry.path());
  for (const auto& path : gone) fs::remove(path);
}

}  // namespace Pack
