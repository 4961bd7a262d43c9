#include "Store.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <filesystem>

#include "engine/base/Log.h"
#include "engine/storage/Storage.h"

namespace Backend {

namespace fs = std::filesystem;
namespace Json = Engine::Json;

namespace {

constexpr int64_t FirstAccount = 1100001;  // so that players' ids lie above those of robots

struct Founding {
  int64_t foundedAt = 0;
};
BOOST_DESCRIBE_STRUCT(Founding, (), (foundedAt))

std::optional<std::string> ReadText(const std::string& path) {
  auto bytes = Engine::ReadFile(path);
  return bytes ? std::optional<std::string>({bytes->begin(), bytes->end()}) : std::nullopt;
}

}  // namespace

Store::Store(std::string folder) : folder_(std::move(folder)) {
  for (const char* part : {"/accounts", "/archives", "/shared"}) fs::create_directories(folder_ + part);
  lock_ = open((folder_ + "/lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
  if (lock_ < 0 || flock(lock_, LOCK_EX | LOCK_NB) != 0) {
    if (lock_ >= 0) close(lock_);
    throw Engine::Error("Another server uses the players in '" + folder_ + "'.");
  }
  try {
    std::string founding = folder_ + "/server.json";
    if (auto text = ReadText(founding)) foundedAt_ = Json::Read<Founding>(*text).foundedAt;
    if (!foundedAt_) {
      foundedAt_ = std::time(nullptr);
      Engine::WriteFile(founding, Json::Text(Founding{foundedAt_}));
    }
    for (const auto& file : fs::directory_iterator(folder_ + "/accounts"))
      if (file.path().extension() == ".json") Read(file.path());
    for (const auto& file : fs::directory_iterator(folder_ + "/shared"))
      if (file.path().extension() == ".json")
        shared_.records_[file.path().stem()].text = ReadText(file.path()).value_or("");
  } catch (...) {
    close(lock_);
    throw;
  }
}

Store::~Store() { close(lock_); }

std::string Store::PathOf(const Account& account) const {
  return fmt::format("{}/accounts/{}.json", folder_, account.id);
}

/// Somebody whose file and its copy are both damaged is left out, with his file beside the others: they can play.
void Store::Read(const std::string& path) {
  for (const std::string& from : {path, path + ".old"}) try {
      auto file = Json::Parse(ReadText(from).value_or(""));
      Account account;
      Json::From(file, static_cast<Identity&>(account));
      account.isKept_ = true;
      for (const auto& [name, record] : file.at("records").as_object())
        account.records_[std::string(name)].text = Json::Write(record);
      accounts_.insert_or_assign(account.id, std::move(account));
      return;
    } catch (const std::exception& error) {
      Engine::Log::Error("{}: {}", from, error.what());
    }
  std::error_code ignored;
  fs::rename(path, path + ".damaged", ignored);
}

void Store::Write(const std::string& path, const std::string& text) {
  std::error_code ignored;
  fs::remove(path + ".old", ignored);
  fs::create_hard_link(path, path + ".old", ignored);  // the file itself is replaced, not overwritten
  Engine::WriteFile(path, text);
}

Account* Store::Find(int64_t id) {
  auto account = accounts_.find(id);
  return account == accounts_.end() ? nullptr : &account->second;
}

Account* Store::Find(std::string_view name) {
  for (auto& [id, account] : accounts_)
    if (account.name == name) return &account;
  return nullptr;
}

Account& Store::Add(Identity identity) {
  identity.id = std::max(FirstAccount, accounts_.empty() ? 0 : accounts_.rbegin()->first + 1);
  return accounts_[identity.id] = Account(std::move(identity));
}

std::map<std::string, std::string> Records::Changes() const {
  std::map<std::string, std::string> changed;
  for (auto entry : open_)
    if (std::string text = entry->second.write(entry->second.object); text != entry->second.text)
      changed[entry->first] = std::move(text);
  return changed;
}

void Records::Keep(std::map<std::string, std::string> changed) {
  for (auto& [name, text] : changed) records_[name].text = std::move(text);
  Undo();
}

void Records::Undo() {
  for (auto entry : std::exchange(open_, {})) {
    entry->second.object.reset();
    if (entry->second.text.empty()) records_.erase(entry);
  }
}

void Store::Save() {
  for (auto& [id, account] : accounts_) {
    auto changed = account.Changes();
    if (!changed.empty() || !account.isKept_) {
      std::string file = Json::Text<Identity>(account);
      file.back() = ',';
      file += "\"records\":{";
      for (const auto& [name, record] : account.records_) {
        if (file.back() != '{') file += ",\n";
        auto now = changed.find(name);
        file += Json::Write(Json::json::value(name)) + ":" + (now == changed.end() ? record.text : now->second);
      }
      Write(PathOf(account), file + "}}");
      account.isKept_ = true;
    }
    account.Keep(std::move(changed));
  }
  auto changed = shared_.Changes();
  for (const auto& [name, text] : changed) Engine::WriteFile(fmt::format("{}/shared/{}.json", folder_, name), text);
  shared_.Keep(std::move(changed));
}

void Store::Undo() {
  std::erase_if(accounts_, [](const auto& entry) { return !entry.second.isKept_; });
  for (auto& [id, account] : accounts_) account.Records::Undo();
  shared_.Undo();
}

}  // namespace Backend
