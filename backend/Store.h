#pragma once
#include <sqlite3.h>

#include <any>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace Backend {

/// Somebody who logs in.
struct Identity {
  static constexpr std::string_view Record = "identity";
  int64_t id = 0, createdAt = 0;
  std::string name, secretHash;  // of the channel's token that came first: nobody else gets in with this name
};
BOOST_DESCRIBE_STRUCT(Identity, (), (id, createdAt, name, secretHash))

class Store;

/// Records by name, each described in the file of its feature. One is read when somebody first asks for it; after a
/// request only those that it asked for are looked through for changes.
class Records {
 public:
  Records(Store& store, int64_t account) : store_(store), account_(account) {}
  /// A copy is as they stand now. What is done to it is never kept.
  Records(const Records& others);

  /// The record that `T::Record` names; `part` tells several of one kind apart.
  template <class T>
  T& Get(std::string_view part = "") {
    Record& record = Open(KeyOf<T>(part));
    if (!record.object.has_value()) {
      record.object = record.text.empty() ? T{} : Engine::Json::Read<T>(record.text);
      record.write = [](const std::any& object) { return Engine::Json::Text(std::any_cast<const T&>(object)); };
    }
    return std::any_cast<T&>(record.object);
  }
  /// Without making one.
  template <class T>
  bool Has(std::string_view part = "") const {
    return records_.contains(KeyOf<T>(part)) || !Read(KeyOf<T>(part)).empty();
  }

 private:
  friend class Store;
  template <class T>
  static std::string KeyOf(std::string_view part) {
    return part.empty() ? std::string(T::Record) : fmt::format("{}.{}", part, T::Record);
  }
  struct Record {
    std::string text;  // as it is kept
    std::any object;   // the same, once it was asked for
    std::function<std::string(const std::any&)> write;
    bool isOpen = false;  // the request asks for it
  };
  Record& Open(const std::string& name);
  std::string Read(const std::string& name) const;

  Store& store_;
  int64_t account_;  // 0 for what all share
  bool isCopy_ = false;
  std::map<std::string, Record> records_;
};

/// What is kept of him: the account's own records, and those of its player in each world.
class Account : public Identity, private Records {
 public:
  using Records::Records;

  template <class T>
  T& Get(int32_t world = 0) {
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

/// All accounts and what they share: records in a database, and in memory once somebody has asked for them.
class Store {
 public:
  /// A new one is founded at that time. Throws `Engine::Error` when another server uses the folder.
  Store(std::string folder, int64_t now);
  Store(const Store&) = delete;

  const std::string& Folder() const { return folder_; }
  int64_t FoundedAt() const { return foundedAt_; }

  Account* Find(int64_t id);
  Account* Find(std::string_view name) { return Find<Identity>(name); }
  /// Whose record of this kind has that `name`.
  template <class T>
  Account* Find(std::string_view name, int32_t world = 0) {
    return FindNamed(Records::KeyOf<T>(Account::Part(world)), name);
  }
  /// Gives it the next id.
  Account& Add(Identity identity);

  /// What belongs to nobody alone, such as boards and guilds. Keep these records small: they are written as a whole.
  Records& Shared() { return shared_; }

  /// Ends a request: writes the records that it has changed, all or none of them. Throws when that cannot be done.
  void Save();
  /// Ends a request that failed: it leaves no trace.
  void Undo();
  /// Waits for the disk: from now on not even a power failure takes back what was saved.
  void Keep();
  bool IsKept() const { return isKept_; }

 private:
  friend class Records;
  using Opened = std::pair<int64_t, std::map<std::string, Records::Record>::iterator>;  // with its account
  struct Close {
    void operator()(sqlite3* database) const { sqlite3_close(database); }
    void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
  };
  /// Carries out a statement, and tells the first value that it finds.
  std::string Run(const char* statement, std::initializer_list<std::string_view> values = {});
  /// Writes an object with records by account and name, as `1100001/2.items`.
  void Write(std::string_view records);
  Account* FindNamed(std::string_view record, std::string_view name);

  std::string folder_;
  std::unique_ptr<sqlite3, Close> database_;
  std::map<const char*, std::unique_ptr<sqlite3_stmt, Close>> statements_;
  bool isKept_ = true;
  int64_t foundedAt_ = 0;
  std::vector<Opened> open_;
  std::map<int64_t, Account> accounts_;  // who was asked for
  Records shared_{*this, 0};
};

}  // namespace Backend
