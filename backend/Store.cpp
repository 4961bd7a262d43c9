/*
 * Keeps the records of players in an SQLite database and caches them as text and objects. A
 * request opens records through Records::Open, which lists them in `open_`; then Save queues those
 * whose text has changed, or Undo drops what was done. BeginBatch moves the queue aside,
 * WriteBatch stores it through a connection of its own, perhaps on another thread, and EndBatch
 * clears it or, after a failure, empties the cache. Found damage is noted in `isDamaged_` and
 * makes EndBatch reopen the database, from the daily copy if need be.
 */
#include "Store.h"

#include <fcntl.h>
#include <unistd.h>

#include <condition_variable>
#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/base/Numbers.h"

namespace Backend {

namespace fs = std::filesystem;

namespace {

constexpr int64_t FirstAccount = 1100001;  // keeps the ids of players above those of robots
constexpr std::string_view PlayersFile = "players.db", CopyFile = "players.copy";

struct Founding {
  static constexpr std::string_view Record = "founding";
  int64_t at = 0;
};
BOOST_DESCRIBE_STRUCT(Founding, (), (at))

/// Waits until the file is on the disk. Returns false if that fails.
bool Sync(const std::string& path) {
  int file = open(path.c_str(), O_RDONLY | O_CLOEXEC);
  bool isOnDisk = file >= 0 && fsync(file) == 0;
  close(file);
  return isOnDisk;
}

}  // namespace

Store::Store(std::string folder, int64_t now) : folder_(std::move(folder)) {
  fs::create_directories(folder_ + "/archives");
  // The lock is a database of its own, so that holding it doesn't hinder access to the players.
  // Its transaction stays open as long as the connection, and ends with the process even after a
  // crash.
  auto lock = [this] {
    lock_.emplace(PathOf("lock"));
    lock_->Run("CREATE TABLE IF NOT EXISTS servers (name)");  // locking an empty database would need space on the disk
    lock_->Run("BEGIN EXCLUSIVE");                            // fails for other servers while this one is running
  };
  try {
    lock();
  } catch (const Database::Damaged&) {  // the lock file contains nothing of value
    fs::remove(PathOf("lock"));
    lock();
  }
  // If just the copy is there, Open puts it in place; creating a new database would start without
  // the players.
  if (!fs::exists(PathOf(PlayersFile)) && !fs::exists(PathOf(CopyFile))) Create(now);
  Open();
}

void Store::Create(int64_t now) {
  // Built under another name and renamed once it is committed, so a crash halfway leaves no
  // incomplete database under the final name.
  std::string made = PathOf("players.new"), former = PathOf("players");  // written by an earlier version of the server
  fs::remove(made);
  Database database(made);
  database.Run("BEGIN");
  database.Run(
      "CREATE TABLE records (account INTEGER, name TEXT, value TEXT, PRIMARY KEY (account, name)) WITHOUT ROWID");
  database.Run("CREATE INDEX names ON records (name, value ->> 'name') WHERE value ->> 'name' IS NOT NULL");
  bool isTakenOver = fs::exists(former);
  if (isTakenOver) {
    std::ifstream lines(former);  // a line per request, as {"1100001/2.items":{...}}; later ones replace earlier ones
    for (std::string line; std::getline(lines, line);) try {
        if (!line.empty())
          database.Run(
              "REPLACE INTO records SELECT substr(key, 1, instr(key, '/') - 1), "
              "substr(key, instr(key, '/') + 1), value FROM json_each(?)",
              {line});
      } catch (const Engine::Error& error) {
        Engine::Log::Error("A request to the earlier server is lost. {}", error.what());
      }
    // Reading must have ended at the end of the file and yielded something. Otherwise this throws
    // before the renames, and the former file stays as it is.
    if (!lines.eof() || database.Run("SELECT name FROM records").empty())
      throw Engine::Error(fmt::format("'{}' cannot be read.", former));
  }
  database.Run("INSERT OR IGNORE INTO records VALUES (0, 'founding', ?)", {Engine::Json::Text(Founding{now})});
  database.Run("COMMIT");
  fs::rename(made, PathOf(PlayersFile));
  if (!isTakenOver) return;
  // Comes last: after a crash before this line, the new database is already in place and isn't
  // made again.
  fs::rename(former, former + ".former");
  Engine::Log::Warning("The players in '{}' are taken over, and the file is renamed.", former);
}

void Store::Open() {
  // Assigning an empty thread stops the running one and waits for it, so no copy is being made
  // while files are moved.
  copying_ = {};
  std::string players = PathOf(PlayersFile), copy = PathOf(CopyFile), aside;
  database_.reset();
  written_.reset();
  try {
    Check();
  } catch (const Database::Damaged& damage) {
    // When the disk fails, the contents may still be good, so the files are left where they are.
    for (const auto* opened : {&database_, &written_})
      if (*opened && (*opened)->HasDiskFailed()) throw Engine::Error(fmt::format("'{}' cannot be read.", players));
    if (!fs::exists(copy)) throw Engine::Error(fmt::format("{}. There is no copy of it.", damage.what()));
    for (int number = 1; fs::exists(aside = PathOf(fmt::format("damaged-{}.db", number)));) ++number;
    database_.reset();
    written_.reset();
    // The side files have to go along, or SQLite could apply the old log to the copy that takes
    // this name.
    for (const char* part : {"", "-wal", "-journal"})
      if (fs::exists(players + part)) fs::rename(players + part, aside + part);
    fs::rename(copy, players);
    Engine::Log::Error("{}. What there was is set aside as '{}', and the last copy takes its place.", damage.what(),
                       aside);
    Check();
  }
  copying_ = std::jthread([this](const std::stop_token& end) { CopyDaily(end); });
}

void Store::Check() {
  isDamaged_ = false;
  std::string path = PathOf(PlayersFile);
  if (!fs::exists(path)) throw Database::Damaged(path + " is missing");
  database_.emplace(path);
  // SQLite takes a file of zero length for a valid empty database, which would pass the integrity
  // check.
  if (database_->Run("SELECT name FROM sqlite_schema").empty()) throw Database::Damaged(path + " is empty");
  std::string found = database_->Run("PRAGMA integrity_check(1)");
  if (found != "ok") throw Database::Damaged(fmt::format("{}: {}", path, found));
  // With a write-ahead log, `database_` can go on reading while `written_` writes a batch.
  database_->Run("PRAGMA journal_mode = WAL");
  written_.emplace(path);
  written_->Run("PRAGMA synchronous = FULL");
}

void Store::CopyDaily(const std::stop_token& end) {
  std::condition_variable_any ends;
  std::mutex mutex;
  std::unique_lock lock(mutex);
  while (!ends.wait_for(lock, end, std::chrono::minutes(1), [&] { return end.stop_requested(); })) {
    std::error_code missing;
    auto age = fs::file_time_type::clock::now() - fs::last_write_time(PathOf(CopyFile), missing);
    // A copy dated far in the future, as after the clock was set back, counts as old too. After a
    // failure the old date remains, so the next try comes a minute later.
    if (missing || std::chrono::abs(age) > std::chrono::days(1)) Copy();
  }
}

void Store::Copy() try {
  std::string players = PathOf(PlayersFile), copy = PathOf(CopyFile), made = copy + ".new";
  // Otherwise SQLite would create an empty one.
  if (!fs::exists(players)) throw Engine::Error(fmt::format("{} is missing.", players));
  fs::remove(made);
  // An incomplete copy would fill up the disk that players are stored on.
  if (fs::space(folder_).available < 2 * fs::file_size(players)) throw Engine::Error("The disk has no room for it.");
  Database(players).Run("VACUUM INTO ?", {made});
  // Before the rename, or a power failure could leave an incomplete file in place of the last good
  // copy.
  if (!Sync(made)) throw Engine::Error("The disk does not take it.");
  fs::rename(made, copy);
} catch (const std::exception& error) {
  Engine::Log::Error("There is no new copy of the players. {}", error.what());
  if (dynamic_cast<const Database::Damaged*>(&error)) isDamaged_ = true;
}

std::string Store::Read(const char* statement, std::initializer_list<std::string_view> values) try {
  // There is no database after a failed Open. Throwing this sets `isDamaged_` below, so that the
  // next batch tries to open it again.
  if (!database_) throw Database::Damaged("The players cannot be read.");
  return database_->Run(statement, values);
} catch (const Database::Damaged&) {
  isDamaged_ = true;
  throw;
}

int64_t Store::FoundedAt() const { return shared_.Get<Founding>().at; }

Account* Store::Find(int64_t id) {
  auto known = accounts_.find(id);
  if (known != accounts_.end()) return &known->second;
  // A temporary account for looking only: `Has` doesn't list records in `open_`, so no pointer to
  // it is left behind, and unknown ids don't fill the cache.
  Account account(*this, id);
  if (!account.Has<Identity>()) return nullptr;
  Account& found = accounts_.try_emplace(id, *this, id).first->second;
  static_cast<Identity&>(found) = found.Get<Identity>();
  return &found;
}

Account* Store::FindStored(std::string_view kind, std::string_view name) {
  std::string id = Read("SELECT account FROM records WHERE name = ? AND value ->> 'name' = ?", {kind, name});
  return id.empty() ? nullptr : Find(Engine::ParseNumber<int64_t>(id).value());
}

Account& Store::Add(Identity identity) {
  std::string last = Read("SELECT max(account) FROM records");
  identity.id = std::max(FirstAccount, Engine::ParseNumber<int64_t>(last).value_or(0) + 1);
  // The map is ordered by id: with 1100004 stored and 1100006 in memory, the next is 1100007.
  if (!accounts_.empty()) identity.id = std::max(identity.id, accounts_.rbegin()->first + 1);  // not stored yet
  Account& account = accounts_.try_emplace(identity.id, *this, identity.id).first->second;
  static_cast<Identity&>(account) = account.Get<Identity>() = std::move(identity);
  return account;
}

Records::Records(const Records& others) : store_(others.store_), account_(others.account_), isCopy_(true) {
  // The text of a record got for writing may be out of date, so it is made from the object again.
  for (const auto& [name, record] : others.records_)
    records_[name].text = record.isWritten ? record.write(record.object) : record.text;
}

std::string Records::Read(const std::string& name) const {
  return store_.Read("SELECT value FROM records WHERE account = ? AND name = ?", {std::to_string(account_), name});
}

Records::Record& Records::Open(const std::string& name) const {
  auto entry = records_.find(name);
  if (entry == records_.end()) entry = records_.emplace(name, Record{.text = Read(name)}).first;
  if (!isCopy_ && !entry->second.isOpen) {
    store_.open_.push_back({this, entry});
    entry->second.isOpen = true;
  }
  return entry->second;
}

bool Store::Save() {
  Changes changes;
  std::vector<std::pair<std::string*, std::string>> texts;  // where the former ones are, and the new ones
  for (const auto& [records, entry] : open_) {
    auto& [name, record] = *entry;
    if (!record.isWritten) continue;
    std::string text = record.write(record.object);
    if (text == record.text) continue;
    changes[{records->account_, name}] = text;
    texts.emplace_back(&record.text, std::move(text));
  }
  // Only now: if a text can't be written, `Undo` has to find everything as it was.
  for (auto& [former, text] : texts) former->swap(text);
  for (const auto& [records, entry] : std::exchange(open_, {})) entry->second.isOpen = entry->second.isWritten = false;
  // `merge` keeps entries that exist already, so older texts of the same records have to go first.
  for (const auto& [record, text] : changes) changed_.erase(record);
  changed_.merge(changes);
  return !texts.empty();
}

void Store::Undo() {
  for (const auto& [records, entry] : std::exchange(open_, {})) {
    entry->second.object.reset();
    entry->second.isOpen = entry->second.isWritten = false;
    if (entry->second.text.empty()) records->records_.erase(entry);
    // No later entry of the list can point into the erased account, since its record would still
    // be in `records_`. For the shared records, account 0 isn't in the map and nothing is erased.
    if (records->records_.empty()) accounts_.erase(records->account_);  // created by this request
  }
}

bool Store::WriteBatch() try {
  if (isDamaged_) return false;
  written_->Run("BEGIN");
  for (const auto& [record, text] : writing_)
    written_->Run("REPLACE INTO records VALUES (?, ?, ?)", {std::to_string(record.first), record.second, text});
  written_->Run("COMMIT");
  return true;
} catch (const Engine::Error& error) {
  Engine::Log::Error("What players did is refused, for it cannot be kept. {}", error.what());
  if (dynamic_cast<const Database::Damaged*>(&error)) isDamaged_ = true;
  // SQLite ends the transaction by itself after some errors, and a rollback would then fail.
  if (written_->IsInTransaction()) written_->Run("ROLLBACK");
  return false;
}

void Store::EndBatch(bool isWritten) {
  constexpr size_t mostAccounts = 1000;  // some 50 KB each
  writing_.clear();
  if (isWritten) {
    if (accounts_.size() > mostAccounts)  // those without changes are read again when they are needed
      std::erase_if(accounts_, [this](const auto& account) {
        // Finds the account's first change, as the empty name sorts before all others. Accounts
        // with changes stay, because the database doesn't have their latest state yet.
        auto change = changed_.lower_bound({account.first, ""});
        return change == changed_.end() || change->first.first != account.first;
      });
    return;
  }
  // Later changes were built on those that failed, so they can't be kept either.
  changed_.clear();
  accounts_.clear();  // will be read again when needed
  shared_.records_.clear();
  if (!isDamaged_) return;
  try {
    Open();
  } catch (const std::exception& error) {  // the next request will try again
    Engine::Log::Error("{}", error.what());
    // Without a database, the next Read throws and sets `isDamaged_` again. Clearing it here keeps
    // HasChanges from asking for batches until then.
    database_.reset();
    isDamaged_ = false;
  }
}

}  // namespace Backend
