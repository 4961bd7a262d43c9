/*
 * Resolves asset keys through two catalogs, the game's own and the one in use, and turns the files
 * they name into shared objects. Files are identified by hash: a download is stored under its
 * hash, so catalogs of different versions can share it. A stored or fetched catalog is parked
 * until UseDownloads or UseUpdate puts it in use, and Find goes back to the game's own entry while
 * a newer one is incomplete. Loading runs from LoadShared through Make to a registered reader. A
 * switch of catalogs or a finished download drops the shared objects and raises the generation.
 */
#include "engine/assets/Assets.h"

#include <deque>
#include <filesystem>
#include <fstream>
#include <set>

#include "engine/base/Json.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "engine/core/Template.h"
#include "engine/storage/Digest.h"
#include "engine/storage/Storage.h"
#include "engine/web/Http.h"

namespace Engine {

Assets& Assets::Current() { return Loop::Current().Service<Assets>(); }

namespace fs = std::filesystem;

namespace {

/// A catalog comes from outside: its files stay below the folder, and hashes become file names.
void Check(const Catalog& catalog) {
  // The file name is appended to folder paths and to the download address, so "../x" or an
  // absolute path would lead out of the content folder. The hash must be in lower case because it
  // is compared as text with the result of Sha256. Negative sizes would spoil the sums of bytes.
  for (const auto& entry : catalog.entries) {
    fs::path file(entry.file);
    bool inside = file.is_relative() && !entry.file.empty() && !Contains(file, "..");
    bool hash = entry.hash.size() == 64 && entry.hash.find_first_not_of("0123456789abcdef") == std::string::npos;
    if (!inside || !hash || entry.size < 0)
      throw AssetError("The catalog's entry '" + entry.key + "' is not in order.");
  }
}

/// The downloaded catalog, and the version of the game that it belongs to.
struct StoredCatalog {
  std::string game;
  Catalog catalog;
};
BOOST_DESCRIBE_STRUCT(StoredCatalog, (), (game, catalog))

}  // namespace

// Entry pointers handed to callers lead into an Index, so a catalog is replaced as a whole and not
// edited in place.
struct Assets::Impl : Tracked {
  /// A catalog with its keys.
  struct Index {
    Catalog catalog;
    // Keys and pointers lead into catalog.entries, which must stay as it is once this is filled. A
    // copied Index would still point into its source.
    std::unordered_map<std::string_view, const CatalogEntry*> byKey;

    Index() = default;
    explicit Index(Catalog from) : catalog(std::move(from)) {
      // When a key occurs twice, emplace keeps the first entry.
      for (const auto& entry : catalog.entries) byKey.emplace(entry.key, &entry);
    }
    const CatalogEntry* Find(std::string_view key) const { return Engine::At(byKey, key); }
  };

  AssetSettings settings;
  // Both start as the same empty Index, so neither is null before Open. Equal pointers mean that
  // the game's own catalog is in use.
  std::shared_ptr<Index> own = std::make_shared<Index>(), used = own;
  std::vector<std::shared_ptr<Index>> former;  // callers may still hold entries of these
  // Both have passed Check and wait for their switch: downloaded comes from the cache and is taken
  // by UseDownloads, found comes from the server and is taken by UseUpdate.
  std::optional<Catalog> downloaded, found;
  std::map<std::string, std::string> ownFiles;  // files that come with the game, by hash
  // Running downloads by hash, so that two overlapping downloads don't write the same partial
  // file. A failed task stays listed, which is why readers of this map ask IsDone.
  std::map<std::string, Task<>> fetching;

  // The type is part of the key, so one kind can be read as several C++ types.
  std::map<std::pair<std::string, std::type_index>, Reader> readers;
  // Weak, so the table itself keeps no asset in memory; an expired slot is simply loaded again.
  std::map<std::pair<std::string, std::type_index>, std::weak_ptr<void>> alive;
  int generation = 0;

  void Use(Catalog catalog) {
    used = std::make_shared<Index>(std::move(catalog));
    ForgetLoaded();
  }
  // Objects that callers hold live on, but the next load of their key builds a new one from the
  // files now in use.
  void ForgetLoaded() {
    alive.clear();
    ++generation;
  }

  // Changes no state, so a failure leaves the present catalogs in place. An AssetError from Check
  // passes the handler unchanged.
  Catalog ReadOwn() const {
    auto bytes = Engine::ReadFile(settings.folder + "/catalog.json");
    if (!bytes) throw AssetError("There is no content in '" + settings.folder + "'.");
    try {
      auto catalog = Json::Read<Catalog>({reinterpret_cast<const char*>(bytes->data()), bytes->size()});
      Check(catalog);
      return catalog;
    } catch (const Json::FormatError& error) {
      throw AssetError("The catalog of the game is broken: " + std::string(error.what()));
    }
  }
  void UseOwn(Catalog catalog) {
    // Has to be asked before own is replaced; afterwards the two pointers would differ even if the
    // game's own catalog was in use.
    bool isUsed = used == own;
    former.push_back(std::exchange(own, std::make_shared<Index>(std::move(catalog))));
    if (isUsed) used = own;
    ownFiles.clear();
    // Entries that share a hash share their content, so it doesn't matter that the last file name
    // wins.
    for (const auto& entry : own->catalog.entries) ownFiles[entry.hash] = entry.file;
    ForgetLoaded();
  }
  std::string CachePath(const std::string& hash) const { return settings.cacheFolder + "/files/" + hash; }
  // For the cache, existence is enough: Fetch gives a file its final name only after its hash has
  // matched.
  bool IsHere(const CatalogEntry& entry) const {
    return ownFiles.contains(entry.hash) || (!settings.cacheFolder.empty() && fs::exists(CachePath(entry.hash)));
  }

  /// The files still missing for these entries and everything they need, each listed once.
  std::vector<const CatalogEntry*> Missing(std::vector<const CatalogEntry*> asked) const {
    std::vector<const CatalogEntry*> missing;
    std::set<std::string_view> keys, hashes;
    // The list grows while it is walked, so this goes by index. The reference stays valid because
    // it leads to the catalog's entry and not into the list. Skipping known keys also ends
    // circles: if A needs B and B needs A, the list becomes A, B, A and the third is passed over.
    // Needed keys that the catalog in use lacks are ignored.
    for (size_t i = 0; i < asked.size(); ++i) {
      const CatalogEntry& entry = *asked[i];
      if (!keys.insert(entry.key).second) continue;
      if (!IsHere(entry) && hashes.insert(entry.hash).second) missing.push_back(&entry);
      for (const auto& key : entry.needs)
        if (auto* needed = used->Find(key)) asked.push_back(needed);
    }
    return missing;
  }
  /// The same by keys and labels; an empty name means everything.
  std::vector<const CatalogEntry*> Missing(const std::vector<std::string>& names) const {
    // An entry that matches several names is listed several times here; the other overload drops
    // the repeats.
    std::vector<const CatalogEntry*> asked;
    for (const std::string& name : names)
      for (const auto& entry : used->catalog.entries)
        if (name.empty() || entry.key == name || Contains(entry.labels, name)) asked.push_back(&entry);
    return Missing(std::move(asked));
  }

  /// Deletes downloads that the catalog in use no longer names.
  void RemoveOldFiles() const {
    std::set<std::string> named;
    // Partial files are kept for resuming if their hash is still named: the stem of "ab12.part" is
    // "ab12". Paths are collected first because deleting during the walk leaves open what the
    // iterator still visits.
    for (const auto& entry : used->catalog.entries) named.insert(entry.hash);
    std::error_code none;
    std::vector<fs::path> old;
    for (const auto& file : fs::directory_iterator(settings.cacheFolder + "/files", none))
      if (!named.contains(file.path().stem().string())) old.push_back(file.path());
    for (const auto& file : old) fs::remove(file, none);
  }

  /// Downloads one file, resuming where an earlier attempt broke off.
  Task<> Fetch(CatalogEntry entry, std::shared_ptr<Download::State> state) {
    std::string path = CachePath(entry.hash), part = path + ".part";
    fs::create_directories(fs::path(path).parent_path());
    std::error_code none;
    auto size = [&] { return fs::exists(part) ? static_cast<int64_t>(fs::file_size(part, none)) : 0; };
    int64_t had = size();
    // More bytes than the file should have cannot be its beginning, so the download starts over.
    if (had > entry.size) had = 0;
    state->done += had;

    HttpRequest request;
    // Replaces the last part of the catalog's address: "a/b/catalog.json" and "x.png" give
    // "a/b/x.png".
    request.url = settings.remoteCatalog.substr(0, settings.remoteCatalog.rfind('/') + 1) + entry.file;
    request.headers.emplace_back("Accept-Encoding", "identity");  // a compressed transfer could not be resumed
    // Offsets count from zero, so with 300 bytes present "bytes=300-" asks for the first one
    // missing.
    if (had > 0) request.headers.emplace_back("Range", fmt::format("bytes={}-", had));
    // Shared, because the handler fills the stream and the count, and the code after the transfer
    // still needs both.
    auto file = std::make_shared<std::ofstream>();
    auto taken = std::make_shared<int64_t>(had);
    request.onData = [=, limit = entry.size](int status, std::span<const uint8_t> data) {
      if (!file->is_open()) {
        // Only status 206 means that the server continues at the offset. If 300 bytes were present
        // and it answers 200, those 300 are taken off the progress again and the file is
        // overwritten from the start.
        bool goesOn = status == 206 && had > 0;
        if (!goesOn) state->done -= std::exchange(*taken, 0);
        file->open(part, std::ios::binary | (goesOn ? std::ios::app : std::ios::trunc));
      }
      *taken += static_cast<int64_t>(data.size());
      state->done += static_cast<int64_t>(data.size());
      file->write(reinterpret_cast<const char*>(data.data()), static_cast<std::streamsize>(data.size()));
      // False once more has come than the catalog states, or when writing fails.
      return *taken <= limit && file->good();
    };
    bool whole = had == entry.size && entry.size > 0;  // complete, but interrupted before it was renamed
    HttpResponse reply;
    if (!whole) reply = co_await Http::Current().Send(std::move(request));
    // Closing flushes the stream; the size and the hash below are read from disk.
    if (file->is_open()) file->close();
    // If all bytes are there despite the failure, the hash decides. Otherwise the partial file
    // stays for the next attempt, and its bytes leave this download's progress.
    if (reply.failed && size() < entry.size) {
      state->done -= *taken;
      throw AssetError(fmt::format("'{}' could not be downloaded: {}", entry.key, reply.error));
    }
    // An empty file may bring no data to the handler, so the partial file is made here for the
    // check and the rename.
    if (entry.size == 0) WriteFile(part, std::string_view());
    auto bytes = Engine::ReadFile(part);
    // Covers the whole file, including bytes from earlier attempts. A mismatch doesn't tell which
    // part is bad, so everything is deleted.
    if (!bytes || Sha256(*bytes) != entry.hash) {
      fs::remove(part, none);
      state->done -= *taken;
      throw AssetError(fmt::format("'{}' arrived damaged.", entry.key));
    }
    // Last, since IsHere takes a file with this name for complete.
    fs::rename(part, path);
  }

  /// Downloads file after file from a list that several of these tasks share.
  Task<> FetchNext(std::shared_ptr<std::deque<CatalogEntry>> left, std::shared_ptr<Download::State> state) {
    while (!left->empty()) {
      CatalogEntry entry = std::move(left->front());
      left->pop_front();
      try {
        auto other = fetching.find(entry.hash);
        // Waits on a copy of the task, since the one that started it erases it from the map when
        // it ends. If it failed, the wait throws and ends this download too.
        if (other != fetching.end() && !other->second.IsDone()) co_await Task<>(other->second);
        if (IsHere(entry)) {  // another download was faster
          // The other download counted the bytes in its own state, so the full size is added here
          // at once.
          state->done += entry.size;
          continue;
        }
        auto task = fetching[entry.hash] = Fetch(entry, state);
        co_await task;
        fetching.erase(entry.hash);
      } catch (const std::exception& error) {
        // The first error is kept, and emptying the shared list stops the sibling tasks after
        // their current file. Nothing is thrown from here, so FetchAll can wait for all of them
        // before it reports.
        if (state->error.empty()) state->error = error.what();
        left->clear();
      }
    }
  }
  Task<> FetchAll(std::deque<CatalogEntry> entries, std::shared_ptr<Download::State> state) {
    constexpr int SideBySide = 8;  // a small file takes a frame or two, however fast the line is
    auto left = std::make_shared<std::deque<CatalogEntry>>(std::move(entries));
    std::vector<Task<>> all;
    for (int i = 0; i < SideBySide; ++i) all.push_back(FetchNext(left, state));
    for (auto& one : all) co_await one;
    // Also after an error, because some files may have arrived and Find may now choose them.
    if (state->total > 0) ForgetLoaded();
    if (!state->error.empty()) throw AssetError(state->error);
  }
};

Assets::Assets() : impl_(std::make_unique<Impl>()) {
  AddKind<Template>("template", [](const CatalogEntry& entry, std::vector<uint8_t> bytes) {
    return std::shared_ptr<Template>(Templates::Current().Build({{bytes.begin(), bytes.end()}, entry.file}));
  });
}
// Defined here because Impl is incomplete in the header.
Assets::~Assets() = default;

void Assets::Open(AssetSettings settings) {
  impl_->settings = std::move(settings);
  // Needs the settings from the line above. If it throws, the stored catalog is not looked at.
  impl_->UseOwn(impl_->ReadOwn());
  if (impl_->settings.cacheFolder.empty()) return;
  auto stored = Engine::ReadFile(impl_->settings.cacheFolder + "/catalog.json");
  if (!stored) return;
  auto newer = Json::TryRead<StoredCatalog>({reinterpret_cast<const char*>(stored->data()), stored->size()});
  // After an update of the game itself, the content it comes with is newer than any download.
  if (newer && newer->game == impl_->own->catalog.version) {
    // A bad stored catalog is only logged, so the game still starts with its own content.
    try {
      Check(newer->catalog);
      impl_->downloaded = std::move(newer->catalog);
    } catch (const AssetError& error) {
      Log::Warning("{}", error.what());
    }
  }
}

void Assets::UseDownloads() {
  // The exchange empties the slot, so a second call doesn't switch back to this older catalog.
  if (impl_->downloaded) impl_->Use(*std::exchange(impl_->downloaded, std::nullopt));
  if (!impl_->settings.cacheFolder.empty()) impl_->RemoveOldFiles();
}

Task<bool> Assets::CheckForUpdate() {
  if (impl_->settings.remoteCatalog.empty()) co_return false;
  HttpResponse reply = co_await Http::Current().Get(impl_->settings.remoteCatalog, 20);
  if (reply.failed) throw AssetError("The catalog could not be fetched: " + reply.error);
  try {
    auto catalog = Json::Read<Catalog>(reply.Text());
    Check(catalog);
    // Reached only by a catalog in order; after a failure the result of an earlier check remains.
    impl_->found = std::move(catalog);
  } catch (const Json::FormatError& error) {
    throw AssetError("The fetched catalog is broken: " + std::string(error.what()));
  }
  // A download that broke off earlier is still an update.
  co_return impl_->found->version != impl_->used->catalog.version ||
      !impl_->Missing(std::vector<std::string>{""}).empty();
}

void Assets::UseUpdate() {
  if (!impl_->found) return;
  // Noted with the version of the game's own catalog: stored under "1.2", it is ignored by Open
  // once the game brings "1.3". It is written before its files have arrived, so a later start
  // knows what is still to be fetched.
  StoredCatalog stored{impl_->own->catalog.version, *impl_->found};
  if (!impl_->settings.cacheFolder.empty())
    WriteFile(impl_->settings.cacheFolder + "/catalog.json", Json::Text(stored));
  impl_->found.reset();
  impl_->Use(std::move(stored.catalog));
}

// The catalog in use stays; only the fetched and the stored one are dropped.
void Assets::ForgetCatalog() {
  impl_->found.reset();
  std::error_code ignored;
  if (!impl_->settings.cacheFolder.empty())
    std::filesystem::remove(impl_->settings.cacheFolder + "/catalog.json", ignored);
}

int64_t Assets::DownloadSize(const std::vector<std::string>& names) const {
  int64_t size = 0;
  // Saturates because the sizes come from the catalog and their sum might not fit.
  for (auto* entry : impl_->Missing(names)) size = SaturatedAdd(size, entry->size);
  return size;
}

Download Assets::StartDownload(const std::vector<std::string>& names) {
  Download download{std::make_shared<Download::State>(), {}};
  std::deque<CatalogEntry> entries;
  // Copies, since a switch of catalogs during the download could free the entries behind the
  // pointers.
  for (auto* entry : impl_->Missing(names)) entries.push_back(*entry);
  // Counts full sizes; Fetch adds the bytes of an earlier attempt to done, so both use the same
  // measure.
  for (const auto& entry : entries) download.state->total = SaturatedAdd(download.state->total, entry.size);
  download.task = impl_->FetchAll(std::move(entries), download.state);
  return download;
}

int Assets::Generation() const { return impl_->generation; }

const CatalogEntry* Assets::Find(std::string_view key) const {
  auto* entry = impl_->used->Find(key);
  // Walks everything the entry needs and may look on disk, so this is more than a table lookup.
  if (entry && impl_->Missing(std::vector{entry}).empty()) return entry;
  // Until the newer file and everything it needs have arrived, the game's own is used.
  auto* own = impl_->own->Find(key);
  // If only the newer catalog knows the key, its incomplete entry is returned, so null means that
  // neither catalog has it.
  return own ? own : entry;
}

std::vector<std::string> Assets::Keys(std::string_view label) const {
  std::vector<std::string> keys;
  for (const auto& entry : impl_->used->catalog.entries)
    if (label.empty() || Contains(entry.labels, label)) keys.push_back(entry.key);
  return keys;
}

std::vector<std::string> Assets::KeysOfType(std::string_view label, std::type_index type) const {
  auto keys = Keys(label);
  // Asks Find for the kind, because the entry that would be loaded may be the game's own, with
  // another kind. It is not null here, as each key comes from the catalog in use. Bytes skip the
  // filter because Make reads every kind as Bytes.
  if (type != typeid(Bytes))
    std::erase_if(keys, [&](const auto& key) { return !impl_->readers.contains({Find(key)->kind, type}); });
  return keys;
}

std::vector<uint8_t> Assets::ReadFile(const CatalogEntry& entry) const {
  // Goes by hash, so an entry of a downloaded catalog is read from the game's folder when the
  // content is the same.
  auto own = impl_->ownFiles.find(entry.hash);
  bool isOwn = own != impl_->ownFiles.end();
  std::string path = isOwn ? impl_->settings.folder + "/" + own->second : impl_->CachePath(entry.hash);
  auto bytes = Engine::ReadFile(path);
  if (bytes && Sha256(*bytes) == entry.hash) return std::move(*bytes);
  std::error_code ignored;
  if (bytes && !isOwn) fs::remove(path, ignored);  // to be downloaded again
  // The game's own content may have been repacked while the game runs: then switch to that.
  if (Catalog now = impl_->ReadOwn(); now.version != impl_->own->catalog.version) {
    impl_->UseOwn(std::move(now));
    if (const CatalogEntry* newer = impl_->own->Find(entry.key)) return ReadFile(*newer);
  }
  throw AssetError("The file of '" + entry.key + "' is missing or damaged.");
}

FileView Assets::ViewFile(const CatalogEntry& entry) const {
  if (auto own = impl_->ownFiles.find(entry.hash); own != impl_->ownFiles.end())
    if (auto view = FileView::Open(impl_->settings.folder + "/" + own->second);
        view && std::ssize(view->Bytes()) == entry.size)
      return *std::move(view);
  return FileView(ReadFile(entry));
}

std::shared_ptr<void> Assets::LoadShared(const std::string& key, std::type_index type) {
  auto& alive = impl_->alive[{key, type}];
  if (auto asset = alive.lock()) return asset;
  const CatalogEntry* entry = Find(key);
  if (!entry) throw AssetError("There is no asset '" + key + "'.");
  std::shared_ptr<void> asset;
  try {
    asset = Make(*entry, type);
  } catch (const AssetError& error) {
    const CatalogEntry* own = impl_->own->Find(key);
    // With the same hash the second attempt would read the same content, so the error goes on to
    // the caller.
    if (!own || own->hash == entry->hash) throw;
    Log::Warning("{} The game's own takes its place.", error.what());
    asset = Make(*own, type);
  }
  // Looked up anew: ReadFile may have switched catalogs during Make and cleared the map, which
  // would leave the reference from above dangling.
  impl_->alive[{key, type}] = asset;
  return asset;
}

std::shared_ptr<void> Assets::Make(const CatalogEntry& entry, std::type_index type) const {
  if (type == typeid(Bytes)) return std::make_shared<Bytes>(Bytes{ReadFile(entry)});
  auto reader = impl_->readers.find({entry.kind, type});
  if (reader == impl_->readers.end())
    throw AssetError("The asset '" + entry.key + "' is of another kind: " + entry.kind + ".");
  std::string problem;
  try {
    // A reader that returns null ends in the error below, without a reason. Other engine errors
    // are wrapped there to name the key, while an AssetError passes unchanged.
    if (auto asset = reader->second(entry)) return asset;
  } catch (const AssetError&) {
    throw;
  } catch (const Error& error) {
    problem = std::string(": ") + error.what();
  }
  throw AssetError("The asset '" + entry.key + "' cannot be read" + problem + ".");
}

void Assets::AddReader(std::string kind, std::type_index type, Reader read) {
  // A later reader for the same kind and type replaces the earlier one.
  impl_->readers[{std::move(kind), type}] = std::move(read);
}

}  // namespace Engine
