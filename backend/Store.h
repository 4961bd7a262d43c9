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
    std::string text;  // as the last request left it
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

/// All accounts and what they share: in a database, and in memory once somebody has asked for them. A copy is made
/// every day, which takes the place of a damaged database.
class Store {
 public:
  /// A new one is founded at that time. Throws `Engine::Error` when the folder cannot be used, another server uses it,
  /// or its database is damaged and there is no copy.
  Store(std::string folder, int64_t now);
  Store(const Store&) = delete;

  const std::string& Folder() const { return folder_; }
  int64_t FoundedAt();

  Account* Find(int64_t id);
  Account* Find(std::string_view name) { return Find<Identity>(name); }
  /// Whose record of this kind has that `name`.
  template <class T>
  Account* Find(std::string_view name, int32_t world = 0) {
    std::string kind = Records::KeyOf<T>(Account::Part(world));
    for (const Changes* changes : {&changed_, &leaving_})
      for (const auto& [record, text] : *changes)
        if (record.second == kind && Engine::Json::Read<T>(text).name == name) return Find(record.first);
    return FindKept(kind, name);
  }
  /// Gives it the next id.
  Account& Add(Identity identity);

  /// What belongs to nobody alone, such as boards and guilds. Keep these records small: they are written as a whole.
  Records& Shared() { return shared_; }

  /// Ends a request: what it has changed counts from now on.
  void Save();
  /// Ends a request that failed: it leaves no trace.
  void Undo();

  // What counts is kept in batches. One can be written by another thread, while requests go on here.

  /// Whether the next one has something to do.
  bool HasChanges() const { return !changed_.empty() || isDamaged_; }
  void BeginBatch() { leaving_ = std::exchange(changed_, {}); }
  /// Waits for the disk: from then on not even a power failure takes it back. False when that cannot be done.
  bool WriteBatch();
  /// Between requests. After a batch that could not be written, all that was saved since it began never happened.
  void EndBatch(bool isWritten);

  /// Makes today's copy, while all else goes on.
  void Copy();

 private:
  friend class Records;
  struct Opened {
    Records* records;
    std::map<std::string, Records::Record>::iterator entry;
  };
  using Changes = std::map<std::pair<int64_t, std::string>, std::string>;  // texts by account and record
  std::string PathOf(std::string_view file) const { return fmt::format("{}/{}", folder_, file); }
  /// Makes the database.
  void Found(int64_t now);
  /// Opens it, or what there is instead of a damaged one.
  void Open();
  void Check();
  void CopyDaily(const std::stop_token& end);
  /// Asks the database.
  std::string Read(const char* statement, std::initializer_list<std::string_view> values = {});
  Account* FindKept(std::string_view kind, std::string_view name);

  std::string folder_;
  std::optional<Database> lock_, database_, written_;  // the last is for batches
  std::atomic<bool> isDamaged_ = false;                // as somebody has found
  std::vector<Opened> open_;                           // by the request
  Changes changed_, leaving_;                          // since the last batch began, and with it
  std::map<int64_t, Account> accounts_;                // who was asked for
  Records shared_{*this, 0};
  std::jthread copying_;
};

}  // namespace Backend
