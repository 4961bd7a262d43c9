#include "Store.h"

#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/base/Numbers.h"

namespace Backend {

namespace {

constexpr int64_t FirstAccount = 1100001;  // so that players' ids lie above those of robots

struct Founding {
  static constexpr std::string_view Record = "founding";
  int64_t at = 0;
};
BOOST_DESCRIBE_STRUCT(Founding, (), (at))

}  // namespace

Store::Store(std::string folder, int64_t now) : folder_(std::move(folder)) {
  std::filesystem::create_directories(folder_ + "/archives");
  sqlite3* database = nullptr;
  sqlite3_open((folder_ + "/players.db").c_str(), &database);
  database_.reset(database);
  Run("PRAGMA locking_mode = EXCLUSIVE");
  Run("PRAGMA journal_mode = WAL");
  Run("PRAGMA synchronous = NORMAL");  // `Keep` does the rest, once for many requests
  Run("BEGIN");
  if (Run("SELECT name FROM sqlite_schema").empty()) {
    Run("CREATE TABLE records (account INTEGER, name TEXT, value TEXT, PRIMARY KEY (account, name)) WITHOUT ROWID");
    Run("CREATE INDEX names ON records (name, value ->> 'name') WHERE value ->> 'name' IS NOT NULL");
    std::ifstream former(folder_ + "/players");  // of an earlier server: a line for each request, the later ones count
    for (std::string line; std::getline(former, line);) try {
        if (!line.empty()) Write(line);
      } catch (const Engine::Error& error) {
        Engine::Log::Error("A request to an earlier server is lost. {}", error.what());
      }
  }
  Run("COMMIT");
  auto& founding = shared_.Get<Founding>();
  if (!founding.at) founding.at = now;
  foundedAt_ = founding.at;
  Save();
}

std::string Store::Run(const char* statement, std::initializer_list<std::string_view> values) {
  auto& prepared = statements_[statement];
  if (!prepared) {
    sqlite3_stmt* made = nullptr;
    sqlite3_prepare_v2(database_.get(), statement, -1, &made, nullptr);
    prepared.reset(made);
  }
  int place = 0;
  for (std::string_view value : values)
    sqlite3_bind_text(prepared.get(), ++place, value.data(), static_cast<int>(value.size()), SQLITE_STATIC);
  int result = sqlite3_step(prepared.get());
  std::string found;
  if (result == SQLITE_ROW)
    if (const unsigned char* text = sqlite3_column_text(prepared.get(), 0)) found = reinterpret_cast<const char*>(text);
  std::string problem = result == SQLITE_ROW || result == SQLITE_DONE ? "" : sqlite3_errmsg(database_.get());
  sqlite3_reset(prepared.get());
  if (!problem.empty()) throw Engine::Error(fmt::format("The players in '{}': {}", folder_, problem));
  return found;
}

void Store::Write(std::string_view records) {
  Run("REPLACE INTO records SELECT substr(key, 1, instr(key, '/') - 1), substr(key, instr(key, '/') + 1), value "
      "FROM json_each(?)",
      {records});
  isKept_ = false;
}

Account* Store::Find(int64_t id) {
  auto known = accounts_.find(id);
  if (known != accounts_.end()) return &known->second;
  Account account(*this, id);
  if (!account.Has<Identity>()) return nullptr;
  Account& found = accounts_.try_emplace(id, *this, id).first->second;
  static_cast<Identity&>(found) = found.Get<Identity>();
  return &found;
}

Account* Store::FindNamed(std::string_view record, std::string_view name) {
  std::string id = Run("SELECT account FROM records WHERE name = ? AND value ->> 'name' = ?", {record, name});
  return id.empty() ? nullptr : Find(Engine::ParseNumber<int64_t>(id).value());
}

Account& Store::Add(Identity identity) {
  std::string last = Run("SELECT max(account) FROM records");
  identity.id = std::max(FirstAccount, Engine::ParseNumber<int64_t>(last).value_or(0) + 1);
  Account& account = accounts_.try_emplace(identity.id, *this, identity.id).first->second;
  static_cast<Identity&>(account) = account.Get<Identity>() = std::move(identity);
  return account;
}

Records::Records(const Records& others) : store_(others.store_), account_(others.account_), isCopy_(true) {
  for (const auto& [name, record] : others.records_)
    records_[name].text = record.isOpen ? record.write(record.object) : record.text;
}

std::string Records::Read(const std::string& name) const {
  return store_.Run("SELECT value FROM records WHERE account = ? AND name = ?", {std::to_string(account_), name});
}

Records::Record& Records::Open(const std::string& name) {
  auto entry = records_.find(name);
  if (entry == records_.end()) entry = records_.emplace(name, Record{.text = Read(name)}).first;
  if (!isCopy_ && !std::exchange(entry->second.isOpen, true)) store_.open_.emplace_back(account_, entry);
  return entry->second;
}

void Store::Save() {
  std::vector<std::string> texts;
  std::string changes;
  for (const auto& [account, entry] : open_) {
    const auto& [name, record] = *entry;
    texts.push_back(record.write(record.object));
    if (texts.back() != record.text)
      changes += fmt::format("{}\"{}/{}\":{}", changes.empty() ? "{" : ",", account, name, texts.back());
  }
  if (!changes.empty()) Write(changes + "}");
  for (size_t i = 0; i < texts.size(); ++i) {
    open_[i].second->second.text = std::move(texts[i]);
    open_[i].second->second.isOpen = false;
  }
  open_.clear();
}

void Store::Undo() {
  for (const auto& [account, entry] : std::exchange(open_, {}))  // they are read again when they are needed
    if (account)
      accounts_.erase(account);
    else
      shared_.records_.erase(entry);
}

void Store::Keep() {
  if (std::exchange(isKept_, true)) return;
  sqlite3_file* log = nullptr;
  sqlite3_file_control(database_.get(), nullptr, SQLITE_FCNTL_JOURNAL_POINTER, &log);
  if (log->pMethods->xSync(log, SQLITE_SYNC_NORMAL | SQLITE_SYNC_DATAONLY) != SQLITE_OK)
    throw Engine::Error("The disk has lost what players did.");  // ends the server: asked again, it would deny that
}

}  // namespace Backend
