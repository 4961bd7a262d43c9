#pragma once
#include <functional>
#include <map>
#include <memory>
#include <string>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "engine/base/Describe.h"
#include "engine/core/Loop.h"

namespace Engine {

class FileView;

/// One file of the catalog. Several keys may lead to one file, such as the sprites of an atlas.
struct CatalogEntry {
  std::string key;
  std::string kind;  // "template", "text", "bytes", "atlas", "sprite", "texture", "sound", "skeleton", "font", "scene"
  std::string file;  // relative to the catalog
  int64_t size = 0;
  std::string hash;  // SHA-256 of the file, lower-case hexadecimal
  std::vector<std::string> labels;
  std::vector<std::string> needs;  // keys that have to be there too
};
BOOST_DESCRIBE_STRUCT(CatalogEntry, (), (key, kind, file, size, hash, labels, needs))

struct Catalog {
  std::string version;
  std::vector<CatalogEntry> entries;
};
BOOST_DESCRIBE_STRUCT(Catalog, (), (version, entries))

struct AssetSettings {
  /// The content that comes with the game; always complete enough to start.
  std::string folder;
  /// Where newer content is served, "http://…/catalog.json"; empty for none.
  std::string remoteCatalog;
  /// Where downloads are kept.
  std::string cacheFolder;
};

/// A download in progress. Copies refer to the same one.
struct Download {
  struct State {
    int64_t total = 0, done = 0;
    std::string error;
  };
  std::shared_ptr<State> state;
  /// Succeeds only when every file is there and verified; fails with `AssetError` otherwise. What has arrived is kept,
  /// so a retry resumes from there.
  Task<> task;
};

struct AssetError : Error {
  using Error::Error;
};

/// The content of the game by address key: a catalog of files with labels, sizes and hashes, read from the folder of
/// the game and, where newer ones were downloaded, from the cache. A file is in use only after its hash was verified.
///
/// Assets are shared: while somebody holds one, loading it again gives the same object.
class Assets {
 public:
  static Assets& Current();
  Assets();
  ~Assets();

  /// Reads the catalogs on disk. Throws `AssetError` when the game's own is missing or broken. Until `UseDownloads`,
  /// only the game's own content is used, so that a bad download cannot keep the game from starting.
  void Open(AssetSettings settings);
  /// Switches to what was downloaded earlier.
  void UseDownloads();

  /// Asks the server for its catalog. True when it differs from the one in use.
  Task<bool> CheckForUpdate();
  /// Switches to the catalog that the last check found. Files that it names and that are not here yet have to be
  /// downloaded.
  void UseUpdate();
  /// Forgets the catalog that the server sent; the next check asks for it again.
  void ForgetCatalog();
  /// Bytes still to download for these labels and keys, each file counted once; an empty name means everything.
  int64_t DownloadSize(const std::vector<std::string>& names) const;
  Download StartDownload(const std::vector<std::string>& names);
  /// Changes whenever other files may have come into use: reload whatever you kept from before.
  int Generation() const;

  bool Has(std::string_view key) const { return Find(key) != nullptr; }
  const CatalogEntry* Find(std::string_view key) const;
  /// Keys with a label, in catalog order.
  std::vector<std::string> Keys(std::string_view label) const;
  /// The same, but only assets that can be loaded as a T.
  template <class T>
  std::vector<std::string> Keys(std::string_view label) const {
    return KeysOfType(label, typeid(T));
  }

  /// Completes in a later frame; fails with `AssetError` when there is no such asset, or when it is of another kind or
  /// broken. A broken download is replaced by the game's own file.
  template <class T>
  Task<std::shared_ptr<T>> Load(std::string key) {
    co_await NextFrame();
    co_return LoadNow<T>(key);
  }
  /// Loads at once, from disk.
  template <class T>
  std::shared_ptr<T> LoadNow(const std::string& key) {
    return std::static_pointer_cast<T>(LoadShared(key, typeid(T)));
  }

  /// Sets how a C++ type is made from the bytes of a file. `kind` is the one in the catalog.
  template <class T>
  void AddKind(std::string kind, std::function<std::shared_ptr<T>(const CatalogEntry&, std::vector<uint8_t>)> read) {
    AddReader(std::move(kind), typeid(T),
              [this, read = std::move(read)](const CatalogEntry& entry) { return read(entry, ReadFile(entry)); });
  }
  /// For types that don't need the whole file at once, or no file at all.
  template <class T>
  void AddKind(std::string kind, std::function<std::shared_ptr<T>(const CatalogEntry&)> read) {
    AddReader(std::move(kind), typeid(T), std::move(read));
  }
  /// The verified bytes of a file.
  std::vector<uint8_t> ReadFile(const CatalogEntry& entry) const;
  /// Like `ReadFile`, but the game's own files are trusted, and read from disk only where they are accessed.
  FileView ViewFile(const CatalogEntry& entry) const;

 private:
  std::vector<std::string> KeysOfType(std::string_view label, std::type_index type) const;
  std::shared_ptr<void> LoadShared(const std::string& key, std::type_index type);
  using Reader = std::function<std::shared_ptr<void>(const CatalogEntry& entry)>;
  std::shared_ptr<void> Make(const CatalogEntry& entry, std::type_index type) const;
  void AddReader(std::string kind, std::type_index type, Reader read);
  struct Impl;
  std::unique_ptr<Impl> impl_;
};

/// Raw content: text files and the table container.
struct Bytes {
  std::vector<uint8_t> data;
  std::string_view Text() const { return {reinterpret_cast<const char*>(data.data()), data.size()}; }
};

}  // namespace Engine
