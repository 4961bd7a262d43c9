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

/// What is kept of him: records by name, each described in the file of its feature. A record becomes an object when a
/// request first asks for it; after the request only those are looked through for changes.
class Account : public Identity {
 public:
  Account() = default;
  explicit Account(Identity identity) : Identity(std::move(identity)) {}

  /// The record that `T::Record` names: the account's own, or that of its player in a world.
  template <class T>
  T& Get(int32_t world = 0) {
    Record& record = records_[KeyOf<T>(world)];
    if (!record.object.has_value()) {
      record.object = record.text.empty() ? T{} : Engine::Json::Read<T>(record.text);
      record.write = [](const std::any& object) { return Engine::Json::Text(std::any_cast<const T&>(object)); };
    }
    return std::any_cast<T&>(record.object);
  }
  /// Without making one.
  template <class T>
  bool Has(int32_t world = 0) const {
    return records_.contains(KeyOf<T>(world));
  }

 private:
  friend class Store;
  template <class T>
  static std::string KeyOf(int32_t world) {
    return world ? fmt::format("{}.{}", world, T::Record) : std::string(T::Record);
  }
  struct Record {
    std::string text;  // as it stands in the file
    std::any object;   // while a request uses it
    std::function<std::string(const std::any&)> write;
  };
  std::map<std::string, Record> records_;
  bool isKept_ = false;  // stands in a file
};

/// All accounts: in memory, and in a folder with a file for each.
class Store {
 public:
  /// Throws `Engine::Error` when a file is damaged, or when another server uses the folder.
  explicit Store(std::string folder);
  ~Store();
  Store(const Store&) = delete;

  const std::string& Folder() const { return folder_; }
  int64_t FoundedAt() const { return foundedAt_; }

  Account* Find(int64_t id);
  Account* Find(std::string_view name);
  std::map<int64_t, Account>& Accounts() { return accounts_; }  // by id
  /// Gives it the next id.
  Account& Add(Identity identity);

  /// Ends a request: writes the accounts that it has changed. Throws when that cannot be done.
  void Save();
  /// Ends a request that failed: it leaves no trace.
  void Undo();

 private:
  std::string PathOf(const Account& account) const;
  void Read(const std::string& path);

  std::string folder_;
  int lock_ = -1;
  int64_t foundedAt_ = 0;
  std::map<int64_t, Account> accounts_;
};

}  // namespace Backend
