/*
 * Finds the player's folder, reads and replaces whole files, and keeps small settings in one of
 * them. Preferences holds its values in memory, loads them when it is constructed and marks them
 * as changed when they differ from the disk; Save then writes them all through WriteFile. Both
 * rely on renaming: a finished file takes the place of the old one in a single step, and the
 * settings also keep their former file under a second name.
 */
#include "engine/storage/Storage.h"

#include <fcntl.h>
#include <sys/file.h>
#include <sys/mman.h>
#include <sys/stat.h>
#include <unistd.h>

#include <cstdlib>
#include <filesystem>
#include <fstream>
#include <variant>

#include "engine/base/Json.h"
#include "engine/base/Utf8.h"

namespace Engine {

Preferences& Preferences::Current() { return Loop::Current().Service<Preferences>(); }

namespace fs = std::filesystem;

namespace {

// Empty means not chosen yet; PersistentFolder then fills in the default.
std::string& Folder() {
  static std::string folder;
  return folder;
}

// The game's own variable is used as it is, the others get a subfolder: an XDG_DATA_HOME of
// "/data" gives "/data/kestrel". A variable that is set but empty counts as unset, and without a
// home the working directory serves.
std::string DefaultFolder() {
  if (const char* own = std::getenv("KESTREL_HOME"); own && *own) return own;
  if (const char* data = std::getenv("XDG_DATA_HOME"); data && *data) return std::string(data) + "/kestrel";
  const char* home = std::getenv("HOME");
  return std::string(home && *home ? home : ".") + "/.local/share/kestrel";
}

}  // namespace

std::string PersistentFolder() {
  if (Folder().empty()) Folder() = DefaultFolder();
  std::error_code ignored;
  // True only if the folder was created just now, so the rights of an existing one are left alone.
  // Errors are ignored here and show up when a file is written.
  if (fs::create_directories(Folder(), ignored))
    fs::permissions(Folder(), fs::perms::owner_all, ignored);  // logins are nobody else's business
  return Folder();
}
// Creates nothing yet. An empty name brings the default back at the next request.
void SetPersistentFolder(std::string folder) { Folder() = std::move(folder); }

std::optional<std::vector<uint8_t>> ReadFile(const std::string& path) {
  // Opened at its end, so that tellg gives the size.
  std::ifstream file(path, std::ios::binary | std::ios::ate);
  // Opening a directory as a stream can succeed, hence the separate question.
  if (!file || fs::is_directory(path)) return std::nullopt;
  std::vector<uint8_t> bytes(static_cast<size_t>(std::max<std::streamoff>(file.tellg(), 0)));
  file.seekg(0);
  file.read(reinterpret_cast<char*>(bytes.data()), static_cast<std::streamsize>(bytes.size()));
  // An empty file is a valid result with no bytes; a file that yields fewer bytes than its size is
  // not.
  if (!file && !bytes.empty()) return std::nullopt;
  return bytes;
}

std::optional<FileView> FileView::Open(const std::string& path) {
  int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
  struct stat known{};
  // Anything but a regular file counts as size 0, and so does a failure. An empty file gives no
  // view either, since mmap refuses a length of 0.
  size_t size = file >= 0 && fstat(file, &known) == 0 && S_ISREG(known.st_mode) ? known.st_size : 0;
  void* bytes = size ? mmap(nullptr, size, PROT_READ, MAP_PRIVATE, file, 0) : MAP_FAILED;
  // The mapping outlives the descriptor, so it can be closed at once, whether mmap worked or not.
  if (file >= 0) close(file);
  if (bytes == MAP_FAILED) return std::nullopt;
  // Copies of a view share the pointer, and the last one to go unmaps the file; munmap needs the
  // size again for that.
  auto letGo = [size](const uint8_t* from) { munmap(const_cast<uint8_t*>(from), size); };
  return FileView({static_cast<const uint8_t*>(bytes), letGo}, size);
}
FileView::FileView(std::vector<uint8_t> bytes) : size_(bytes.size()) {
  auto kept = std::make_shared<const std::vector<uint8_t>>(std::move(bytes));
  // The pointer leads to the bytes but shares ownership of the vector, which therefore lives as
  // long as a view does.
  bytes_ = {kept, kept->data()};
}

namespace {

/// Opens the file empty, and locked until it is closed. One that a killed process has left is reused.
int OpenBeside(const std::string& path) {
  for (;;) {
    // Not emptied on opening: until the lock is ours, another process may still be writing to it.
    int file = open(path.c_str(), O_CREAT | O_WRONLY | O_CLOEXEC, 0600);
    if (file < 0) return file;
    struct stat mine{}, there{};
    // While we waited for the lock, the holder may have renamed the file to its final name. Our
    // descriptor would then belong to the finished file, and emptying it would destroy that. Only
    // if the path still leads to the same inode is it ours to empty; otherwise the loop opens a
    // new one.
    if (flock(file, LOCK_EX) == 0 && fstat(file, &mine) == 0 && stat(path.c_str(), &there) == 0 &&
        mine.st_ino == there.st_ino && ftruncate(file, 0) == 0)
      return file;
    close(file);  // another game has just renamed it
  }
}

}  // namespace

void WriteFile(const std::string& path, std::span<const uint8_t> bytes) {
  auto fail = [&](int reason) { throw Error(fmt::format("Cannot write '{}': {}", path, std::strerror(reason))); };
  std::error_code problem;
  if (fs::path parent = fs::path(path).parent_path(); !parent.empty()) fs::create_directories(parent, problem);
  // In the same folder, because a rename replaces the target in one step only within a file
  // system.
  std::string beside = path + ".tmp";
  int file = OpenBeside(beside);
  if (file < 0) fail(errno);
  size_t written = 0;
  while (written < bytes.size()) {
    ssize_t count = ::write(file, bytes.data() + written, bytes.size() - written);
    // A signal interrupted the call before anything was written, so it is simply repeated.
    if (count < 0 && errno == EINTR) continue;
    if (count <= 0) break;
    written += static_cast<size_t>(count);
  }
  // The bytes have to reach the disk before the rename, or a power cut could leave the new name
  // with incomplete content.
  bool whole = written == bytes.size() && fsync(file) == 0;
  // Kept now, as the calls below may overwrite errno.
  int reason = errno;
  fchmod(file, 0644);
  close(file);
  if (whole && rename(beside.c_str(), path.c_str()) == 0) return;
  if (whole) reason = errno;
  unlink(beside.c_str());
  fail(reason);
}
void WriteFile(const std::string& path, std::string_view text) {
  WriteFile(path, std::span(reinterpret_cast<const uint8_t*>(text.data()), text.size()));
}

// --- Preferences

struct Preferences::Impl {
  using Value = std::variant<int32_t, float, std::string>;

  // The transparent comparison lets a string_view be looked up without building a string.
  std::map<std::string, Value, std::less<>> values;
  // True while the values differ from the file; Save does nothing without it.
  bool changed = false;
  double savedAt = 0;
  ScopedSubscription frames, quitting;

  static std::string Path() { return PersistentFolder() + "/preferences.json"; }

  template <class T>
  const T* Find(std::string_view key) const {
    auto entry = values.find(key);
    // A value of another type gives null as well, which leads the getters to their fallback.
    return entry == values.end() ? nullptr : std::get_if<T>(&entry->second);
  }
  void Set(std::string_view key, Value value) {
    auto entry = values.find(key);
    // Setting the same value again causes no write. Type counts too: the integer 1 and the float 1
    // are different values.
    if (entry != values.end() && entry->second == value) return;
    values.insert_or_assign(std::string(key), std::move(value));
    changed = true;
  }
  /// The version before the last one written.
  static std::string FormerPath() { return Path() + ".bak"; }

  void Read() {
    // Done if the file can be read, or if neither it nor a former one exists, as on a first start.
    if (Read(Path()) || (!fs::exists(Path()) && !fs::exists(FormerPath()))) return;
    Log::Warning("The stored settings are missing, or damaged and kept beside. The former ones are used.");
    std::error_code ignored;
    fs::rename(Path(), Path() + ".damaged", ignored);
    fs::create_hard_link(FormerPath(), Path(), ignored);  // else the next save begins by deleting the only good version
    Read(FormerPath());
    // Makes the next save write a fresh file.
    changed = true;
  }
  bool Read(const std::string& path) {
    auto bytes = ReadFile(path);
    if (!bytes) return false;
    try {
      // The text is parsed completely before the first value is stored, so a damaged file leaves
      // no half of its settings behind. Kinds other than those below are skipped.
      auto stored = Json::Parse({reinterpret_cast<const char*>(bytes->data()), bytes->size()});
      for (const auto& [key, value] : stored.as_object()) {
        if (value.is_int64())
          values[key] = static_cast<int32_t>(value.get_int64());
        else if (value.is_double())
          values[key] = static_cast<float>(value.get_double());
        else if (value.is_string())
          values[key] = std::string(value.get_string());
      }
      return true;
    } catch (const std::exception&) {
      return false;
    }
  }
};

Preferences::Preferences() : impl_(std::make_unique<Impl>()) {
  impl_->Read();
  Loop& loop = Loop::Current();
  impl_->quitting = loop.quitting.Add([this] { Save(); });
  impl_->frames = loop.destructions.Add([this] {
    // Many changes in quick succession cost one write every 3 seconds at most.
    if (impl_->changed && GetClock().unscaledTime - impl_->savedAt > 3) Save();
  });
}
Preferences::~Preferences() { Save(); }

// True for a value of whatever type, so GetInt may still return its fallback.
bool Preferences::Has(std::string_view key) const { return impl_->values.contains(key); }
int32_t Preferences::GetInt(std::string_view key, int32_t fallback) const {
  auto* value = impl_->Find<int32_t>(key);
  return value ? *value : fallback;
}
float Preferences::GetFloat(std::string_view key, float fallback) const {
  auto* value = impl_->Find<float>(key);
  return value ? *value : fallback;
}
std::string Preferences::GetString(std::string_view key, std::string_view fallback) const {
  auto* value = impl_->Find<std::string>(key);
  return value ? *value : std::string(fallback);
}
void Preferences::SetInt(std::string_view key, int32_t value) { impl_->Set(key, value); }
void Preferences::SetFloat(std::string_view key, float value) { impl_->Set(key, value); }
void Preferences::SetString(std::string_view key, std::string_view value) { impl_->Set(key, std::string(value)); }
void Preferences::Delete(std::string_view key) {
  auto entry = impl_->values.find(key);
  if (entry == impl_->values.end()) return;
  impl_->values.erase(entry);
  impl_->changed = true;
}
void Preferences::DeleteAll() {
  // Combined with the old flag, so that clearing an empty map does not forget an earlier change
  // that is still unsaved.
  impl_->changed |= !impl_->values.empty();
  impl_->values.clear();
}

void Preferences::Save() {
  if (!impl_->changed) return;
  Json::json::object stored;
  for (const auto& [key, value] : impl_->values) {
    // JSON has no broken UTF-8 and no infinite numbers: a single one would make the whole file unreadable.
    std::string name = Utf8::Sanitize(key);
    if (auto* text = std::get_if<std::string>(&value))
      stored[name] = Utf8::Sanitize(*text);
    else if (auto* number = std::get_if<float>(&value); !number)
      stored[name] = std::get<int32_t>(value);
    else if (std::isfinite(*number))
      stored[name] = *number;
  }
  try {
    std::error_code ignored;
    fs::remove(Impl::FormerPath(), ignored);
    // Gives the current file a second name without copying it. WriteFile then puts a new file
    // under the first name, and the old content lives on under the second.
    fs::create_hard_link(Impl::Path(), Impl::FormerPath(), ignored);
    WriteFile(Impl::Path(), Json::WritePretty(stored));
    // Reached only after a successful write; after a failure the values stay marked and are tried
    // again.
    impl_->changed = false;
  } catch (const Error& error) {
    Log::Error("{}", error.what());
  }
  // Also set after a failure, so that a full disk is not tried again every frame. The destructor
  // may save when the loop is gone, and then there is no clock to ask.
  if (Loop::Exists()) impl_->savedAt = GetClock().unscaledTime;
}

}  // namespace Engine
