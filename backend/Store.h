#pragma once
#include <any>
#include <functional>
#include <map>
#include <string>
#include <vector>

#include "engine/base/Json.h"

namespace Backend {

/// Somebody who logs in.
struct Identity {
  int64_t id = 0, createdAt = 0;
  std::string name, secretHash;  // of the channel's token that came first: nobody else gets in with this name
};
BOOST_DESCRIBE_STRUCT(Identity, (), (id, createdAt, name, secretHash))

/// Records by name, each described in the file of its feature. One becomes an object when a request first asks for it;
/// after the request only those are looked through for changes.
class Records {
 public:
  Records() = default;
  /// A copy is as they stand now. What is done to it is never kept.
  Records(const Records& others);
  Records(Records&&) = default;
  Records& operator=(Records&&) = default;

  /// The record that `T::Record` names; `part` tells several of one kind apart.
  template <class T>
  T& Get(std::string_view part = "") {
    auto entry = records_.try_emplace(KeyOf<T>(part)).first;
    Record& record = entry->second;
    if (!record.object.has_value()) {
      record.object = record.text.empty() ? T{} : Engine::Json::Read<T>(record.text);
      record.write = [](const std::any& object) { return Engine::Json::Text(std::any_cast<const T&>(object)); };
      open_.push_back(entry);
    }
    return std::any_cast<T&>(record.object);
  }
  /// Without making one.
  template <class T>
  bool Has(std::string_view part = "") const {
    return records_.contains(KeyOf<T>(part));
  }

 private:
  friend class Store;
  template <class T>
  static std::string KeyOf(std::string_view part) {
    return part.empty() ? std::string(T::Record) : fmt::format("{}.{}", part, T::Record);
  }
  struct Record {
    std::string text;  // as it stands in the file
    std::any object;   // while a request uses it
    std::function<std::string(const std::any&)> write;
  };
  /// The texts that a request has changed, by name.
  std::map<std::string, std::string> Changes() const;
  void Keep(std::map<std::string, std::string> changed);
  void Undo();

  std::map<std::string, Record> records_;
  std::vector<std::map<std::string, Record>::iterator> open_;  // have an object
};

/// What is kept of him: the account's own records, and those of its player in each world.
class Account : public Identity, private Records {
 public:
  Account() = default;
  explicit Account(Identity identity) : Identity(std::move(identity)) {}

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
  bool isKept_ = false;  // stands in a file
};

/// All accounts and what they share: in memory, and in a folder with a file for each account and each shared record.
class Store {
 public:
  /// A new one is founded at that time. Throws `Engine::Error` when another server uses the folder. Of a damaged file
  /// the copy before it counts.
  Store(std::string folder, int64_t now);
  ~Store();
  Store(const Store&) = delete;

  const std::string& Folder() const { return folder_; }
  int64_t FoundedAt() const { return foundedAt_; }

  Account* Find(int64_t id);
  Account* Find(std::string_view name);
  std::map<int64_t, Account>& Accounts() { return accounts_; }  // by id
  /// Gives it the next id.
  Account& Add(Identity identity);

  /// What belongs to nobody alone, such as boards and guilds. Keep these records small: each is a file of its own.
  Records& Shared() { return shared_; }

  /// Ends a request: writes the accounts and the records that it has changed, all or none of them, whenever the server
  /// is killed. Throws when that cannot be done.
  void Save();
  /// Ends a request that failed: it leaves no trace.
  void Undo();

 private:
  void Read(int64_t now);
  void Write(const std::map<std::string, std::string>& files);
  void Finish();

  std::string folder_;
  int lock_ = -1;
  int64_t foundedAt_ = 0;
  std::map<int64_t, Account> accounts_;
  Records shared_;
};

}  // namespace Backend
