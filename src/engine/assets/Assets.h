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

/// A download on its way. Copies refer to the same one.
struct Download {
  struct State {
    int64_t total = 0, done = 0;
    std::string error;
  };
  std::shared_ptr<State> state;
  /// Ends well only when every file is there and verified; fails with `AssetError` otherwise. What arrived is kept, so
  /// trying again goes on from there.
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

  /// Reads the catalogs on disk. Throws `AssetError` when the game's own is missing or broken. Its own content alone is
  /// in use now: whatever was downloaded, the game starts.
  void Open(AssetSettings settings);
  /// Puts what was downloaded earlier in use.
  void UseDownloads();

  /// Asks the server for its catalog. True when it differs from the one in use.
  Task<bool> CheckForUpdate();
  /// Puts the catalog found last in use. Files that it names and that are not here yet have to be downloaded.
  void UseUpdate();
  /// Forgets what the server told of its catalog; the next check asks anew.
  void ForgetCatalog();
  /// Bytes that labels and keys still need, each file counted once; an empty name means everything.
  int64_t DownloadSize(const std::vector<std::string>& names) const;
  Download StartDownload(const std::vector<std::string>& names);
  /// Differs once other files may have come into use: what was kept from before is to be loaded anew.
  int Generation() const;

  bool Has(std::string_view key) const { return Find(key) != nullptr; }
  const CatalogEntry* Find(std::string_view key) const;
  /// Keys with a label, in catalog order.
  std::vector<std::string> Keys(std::string_view label) const;
  /// Those of them that are a T.
  template <class T>
  std::vector<std::string> Keys(std::string_view label) const {
    return KeysOfType(label, typeid(T));
  }

  /// Ends in a later frame; fails with `AssetError` when there is no such asset, or it is of another kind, or broken.
  /// In place of a broken one that was downloaded comes the game's own.
  template <class T>
  Task<std::shared_ptr<T>> Load(std::string key) {
    co_await NextFrame();
    co_return LoadNow<T>(key);
  }
  /// At once, from disk.
  template <class T>
  std::shared_ptr<T> LoadNow(const std::string& key) {
    return std::static_pointer_cast<T>(LoadShared(key, typeid(T)));
  }

  /// How a C++ type is made from the bytes of a file. `kind` is that of the catalog.
  template <class T>
  void AddKind(std::string kind, std::function<std::shared_ptr<T>(const CatalogEntry&, std::vector<uint8_t>)> read) {
    AddReader(std::move(kind), typeid(T),
              [this, read = std::move(read)](const CatalogEntry& entry) { return read(entry, ReadFile(entry)); });
  }
  /// For what needs not all of its file at once, or none.
  template <class T>
  void AddKind(std::string kind, std::function<std::shared_ptr<T>(const CatalogEntry&)> read) {
    AddReader(std::move(kind), typeid(T), std::move(read));
  }
  /// The verified bytes of a file.
  std::vector<uint8_t> ReadFile(const CatalogEntry& entry) const;
  /// The same, but the game's own files are trusted, and read only where they are looked at.
  FileView ViewFile(const CatalogEntry& entry) const;

 private:
  std::vector<std::string> KeysOfType(std::string_view label, std::type_index type) const;
  std::shared_ptr<void> LoadShared(const std::string& key, std::type_index type);
  using Reader = std::function<std::shared_ptr<void>(const CatalogEntry& entry)>;
  std::shared_ptr<void> Make(const CatalogEntry& entry, std::type_index type) const;
  void AddReader(std::string kind, std::type_index type, Reader read);
  struct Parts;
  std::unique_ptr<Parts> parts_;
};

/// Raw content: text files and the table container.
struct Bytes {
  std::vector<uint8_t> data;
  std::string_view Text() const { return {reinterpret_cast<const char*>(data.data()), data.size()}; }
};

}  // namespace Engine
