#pragma once
#include <fmt/format.h>

#include <any>
#include <atomic>
#include <functional>
#include <map>
#include <string>
#include <thread>
#include <vector>

#include "Database.h"
#include "engine/base/Json.h"

namespace Backend {

/// An account's login.
struct Identity {
  static constexpr std::string_view Record = "identity";
  int64_t id = 0, createdAt = 0;
  std::string name, secretHash;  // hash of the first token from the channel; nobody else can log in with this name
};
BOOST_DESCRIBE_STRUCT(Identity, (), (id, createdAt, name, secretHash))

class Store;

/// Records by name; the files of the features define their types. A record is read when it is first needed. After a
/// request, only the records that it got for writing are checked for changes.
class Records {
 public:
  Records(Store& store, int64_t account) : store_(store), account_(account) {}
  /// Copies the current state. Changes to a copy are never saved.
  Records(const Records& others);

  /// The record named `T::Record`, for writing; created if there is none. `part` distinguishes several of the same
  /// type.
  template <class T>
  T& Get(std::string_view part = "") {
    Record& record = Open<T>(part);
    record.isWritten = true;
    return std::any_cast<T&>(record.object);
  }
  /// The same for reading. If there is none, this is an empty one, which isn't stored.
  template <class T>
  const T& Get(std::string_view part = "") const {
    return std::any_cast<const T&>(Open<T>(part).object);
  }
  template <class T>
  bool Has(std::string_view part = "") const {
    auto known = records_.find(KeyOf<T>(part));
    if (known == records_.end()) return !Read(KeyOf<T>(part)).empty();
    return known->second.isWritten || !known->second.text.empty();
  }

 private:
  friend class Store;
  template <class T>
  static std::string KeyOf(std::string_view part) {
    return part.empty() ? std::string(T::Record) : fmt::format("{}.{}", part, T::Record);
  }
  struct Record {
    std::string text;  // as JSON, after the last request
    std::any object;   // the same as an object, once it was needed
    std::function<std::string(const std::any&)> write;
    bool isOpen = false;     // used by the current request
    bool isWritten = false;  // and perhaps changed by it
  };
  template <class T>
  Record& Open(std::string_view part) const {
    Record& record = Open(KeyOf<T>(part));
    if (!record.object.has_value()) {
      record.object = record.text.empty() ? T{} : Engine::Json::Read<T>(record.text);
      record.write = [](const std::any& object) { return Engine::Json::Text(std::any_cast<const T&>(object)); };
    }
    return record;
  }
  Record& Open(const std::string& name) const;
  std::string Read(const std::string& name) const;

  Store& store_;
  int64_t account_;  // 0: the shared records
  bool isCopy_ = false;
  mutable std::map<std::string, Record> records_;  // those that were needed
};

/// The records of an account, and those of its player in each world.
class Account : public Identity, private Records {
 public:
  using Records::Records;

  template <class T>
  T& Get(int32_t world = 0) {
    return Records::Get<T>(Part(world));
  }
  template <class T>
  const T& Get(int32_t world = 0) const {
    return Records::Get<T>(Part(world));
  }
  template <class T>
  bool Has(int32_t world = 0) const {
    return Records::Has<T>(Part(world));
  }

 private:
  friend class Store;
  static std::string Part(int32_t world) { return world ? std::to_string(world) : std::string(); }
};

/// All accounts, and the records that they share. They are stored in a database, and cached in memory. Each day, a
/// copy of the database is made, which replaces it when it is damaged.
class Store {
 public:
  /// Opens the database, or creates one with `now` as its founding time. Throws when the folder cannot be used, another
  /// server is using it, or the database is damaged and there is no copy.
  Store(std::string folder, int64_t now);
  Store(const Store&) = delete;

  const std::string& Folder() const { return folder_; }
  int64_t FoundedAt() const;

  Account* Find(int64_t id);
  Account* Find(std::string_view name) { return Find<Identity>(name); }
  /// The account whose record of this type has this `name`, or null.
  template <class T>
  Account* Find(std::string_view name, int32_t world = 0) {
    std::string kind = Records::KeyOf<T>(Account::Part(world));
    for (const Changes* changes : {&changed_, &writing_})
      for (const auto& [record, text] : *changes)
        if (record.second == kind && Engine::Json::Read<T>(text).name == name) return Find(record.first);
    return FindStored(kind, name);
  }
  /// Adds an account, with the next free id.
  Account& Add(Identity identity);

  /// Records that don't belong to a single account, such as those of boards and guilds. Keep them small, as each is
  /// always written as a whole.
  Records& Shared() { return shared_; }

  /// Ends a successful request. Later requests see its changes, which the next batch stores. Returns whether there are
  /// any.
  bool Save();
  /// Ends a failed request, and undoes its changes.
  void Undo();

  // Changes are stored in batches. Another thread can write one while this thread handles requests.

  /// Whether there is anything for the next batch to do.
  bool HasChanges() const { return !changed_.empty() || isDamaged_; }
  void BeginBatch() { writing_ = std::exchange(changed_, {}); }
  /// Returns once the batch is safe on the disk, even from a power failure. Returns false if it could not be written.
  bool WriteBatch();
  /// Call this between requests. If the batch wasn't written, its changes are undone, and all later ones.
  void EndBatch(bool isWritten);

  /// Makes today's copy. Requests can go on meanwhile.
  void Copy();

 private:
  friend class Records;
  struct Opened {
    const Records* records;
    std::map<std::string, Records::Record>::iterator entry;
  };
  using Changes = std::map<std::pair<int64_t, std::string>, std::string>;  // texts by account and record
  std::string PathOf(std::string_view file) const { return fmt::format("{}/{}", folder_, file); }
  /// Makes the database.
  void Create(int64_t now);
  /// Opens the database. If it is damaged, replaces it by the copy.
  void Open();
  void Check();
  void CopyDaily(const std::stop_token& end);
  /// Queries the database.
  std::string Read(const char* statement, std::initializer_list<std::string_view> values = {});
  Account* FindStored(std::string_view kind, std::string_view name);

  std::string folder_;
  std::optional<Database> lock_, database_, written_;  // `written_` is for batches
  std::atomic<bool> isDamaged_ = false;                // an access has failed because of damage
  std::vector<Opened> open_;                           // the records used by the current request
  Changes changed_, writing_;                          // changes for the next batch, and for the one being written
  std::map<int64_t, Account> accounts_;                // those in memory
  Records shared_{*this, 0};
  std::jthread copying_;
};

}  // namespace Backend
