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
  static constexpr std::string_view Record = "identity";
  int64_t id = 0, createdAt = 0;
  std::string name, secretHash;  // of the channel's token that came first: nobody else gets in with this name
};
BOOST_DESCRIBE_STRUCT(Identity, (), (id, createdAt, name, secretHash))

/// Records by name, each described in the file of its feature. One becomes an object when somebody first asks for it;
/// after a request only those that it asked for are looked through for changes.
class Records {
 public:
  /// `asked` collects those whose records a request asks for.
  Records(int64_t account, std::vector<Records*>& asked) : account_(account), asked_(&asked) {}
  /// A copy is as they stand now. What is done to it is never kept.
  Records(const Records& others);

  /// The record that `T::Record` names; `part` tells several of one kind apart.
  template <class T>
  T& Get(std::string_view part = "") {
    auto entry = records_.try_emplace(KeyOf<T>(part)).first;
    Record& record = entry->second;
    if (!record.object.has_value()) {
      record.object = record.text.empty() ? T{} : Engine::Json::Read<T>(record.text);
      record.write = [](const std::any& object) { return Engine::Json::Text(std::any_cast<const T&>(object)); };
    }
    if (!std::exchange(record.isOpen, true)) {
      if (open_.empty() && asked_) asked_->push_back(this);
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
    std::any object;   // the same, once it was asked for
    std::function<std::string(const std::any&)> write;
    bool isOpen = false;
  };
  /// The texts that a request has changed, by name.
  std::map<std::string, std::string> Changes() const;
  void Keep(std::map<std::string, std::string> changed);
  void Undo();

  int64_t account_ = 0;  // 0 for what all share
  std::vector<Records*>* asked_ = nullptr;
  std::map<std::string, Record> records_;
  std::vector<std::map<std::string, Record>::iterator> open_;  // the request asks for them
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

/// All accounts and what they share: in memory, and in a file with a line for each request that has changed something.
/// Later lines count. From time to time the file is written anew, without what they have replaced.
class Store {
 public:
  /// A new one is founded at that time. Throws `Engine::Error` when another server uses the folder. For a damaged line
  /// those before it count.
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

  /// What belongs to nobody alone, such as boards and guilds. Keep these records small: they are written as a whole.
  Records& Shared() { return shared_; }

  /// Ends a request: writes the records that it has changed, all or none of them, whenever the server is killed. Throws
  /// when that cannot be done. No request waits for the disk itself: a power failure may cost the last half a minute.
  void Save();
  /// Ends a request that failed: it leaves no trace.
  void Undo();

 private:
  std::string Path() const { return folder_ + "/players"; }
  /// False when a part of it is damaged.
  bool Read(const std::string& path);
  /// Reads what earlier servers have kept, in a file for each account and each shared record.
  void TakeOver();
  /// Writes the file anew.
  void Pack();
  void Close();

  std::string folder_;
  int lock_ = -1, file_ = -1;
  size_t grown_ = 0, most_ = 0;  // since it was written anew; until the next time
  int64_t foundedAt_ = 0;
  std::vector<Records*> asked_;
  std::map<int64_t, Account> accounts_;
  Records shared_{0, asked_};
};

}  // namespace Backend
