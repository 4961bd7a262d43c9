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

/// The files of a request that has changed several: they lie beside those whose places they take.
struct Journal {
  std::vector<std::string> files;
};
BOOST_DESCRIBE_STRUCT(Journal, (), (files))

std::optional<std::string> ReadText(const std::string& path) {
  auto bytes = Engine::ReadFile(path);
  return bytes ? std::optional<std::string>({bytes->begin(), bytes->end()}) : std::nullopt;
}

/// What can't be read is set aside, and the copy before it counts. When that is damaged, too, the server goes on
/// without it: the others can play.
void ReadFile(const std::string& path, const std::function<void(const Json::json::object&)>& take) {
  for (const std::string& from : {path, path + ".old"}) try {
      return take(Json::Parse(ReadText(from).value_or("")).as_object());
    } catch (const std::exception& error) {
      Engine::Log::Error("{}: {}", from, error.what());
    }
  std::error_code ignored;
  fs::rename(path, path + ".damaged", ignored);
}

/// Puts what was written beside a file into its place. The file itself stays as the copy before it.
void Replace(const std::string& path) {
  std::error_code ignored;
  fs::remove(path + ".old", ignored);
  fs::create_hard_link(path, path + ".old", ignored);
  fs::rename(path + ".new", path);
}

}  // namespace

Store::Store(std::string folder, int64_t now) : folder_(std::move(folder)) {
  for (const char* part : {"/accounts", "/archives", "/shared"}) fs::create_directories(folder_ + part);
  lock_ = open((folder_ + "/lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
  if (lock_ < 0 || flock(lock_, LOCK_EX | LOCK_NB) != 0) {
    if (lock_ >= 0) close(lock_);
    throw Engine::Error("Another server uses the players in '" + folder_ + "'.");
  }
  try {
    Finish();
    Read(now);
  } catch (...) {
    close(lock_);
    throw;
  }
}

Store::~Store() { close(lock_); }

void Store::Read(int64_t now) {
  auto readAll = [](const std::string& part, const auto& take) {
    for (const auto& file : fs::directory_iterator(part))
      if (file.path().extension() == ".json")
        ReadFile(file.path(), [&](const auto& object) { take(file.path().stem(), object); });
  };
  readAll(folder_ + "/accounts", [this](const std::string&, const Json::json::object& file) {
    Account account;
    Json::From(file, static_cast<Identity&>(account));
    account.isKept_ = true;
    for (const auto& [name, record] : file.at("records").as_object())
      account.records_[std::string(name)].text = Json::Write(record);
    accounts_.insert_or_assign(account.id, std::move(account));
  });
  readAll(folder_ + "/shared", [this](const std::string& name, const Json::json::object& record) {
    shared_.records_[name].text = Json::Write(record);
  });

  std::string founding = folder_ + "/server.json";
  if (fs::exists(founding))
    ReadFile(founding, [this](const auto& file) { Json::From(file.at("foundedAt"), foundedAt_); });
  if (foundedAt_) return;
  foundedAt_ = now;  // or as long ago as somebody has played here
  for (const auto& [id, account] : accounts_) foundedAt_ = std::min(foundedAt_, account.createdAt);
  Engine::WriteFile(founding, Json::Text(Founding{foundedAt_}));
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

Records::Records(const Records& others) {
  for (const auto& [name, record] : others.records_) records_[name].text = record.text;
  for (auto& [name, text] : others.Changes()) records_[name].text = text;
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
  std::map<std::string, std::string> files;
  std::map<Records*, std::map<std::string, std::string>> changes;
  for (auto& [id, account] : accounts_) {
    if (account.open_.empty() && account.isKept_) continue;
    auto& changed = changes[&account] = account.Changes();
    if (changed.empty() && account.isKept_) continue;
    std::string& file = files[fmt::format("accounts/{}.json", id)] = Json::Text<Identity>(account);
    file.back() = ',';
    file += "\"records\":{";
    for (const auto& [name, record] : account.records_) {
      if (file.back() != '{') file += ",\n";
      auto now = changed.find(name);
      file += Json::Write(Json::json::value(name)) + ":" + (now == changed.end() ? record.text : now->second);
    }
    file += "}}";
  }
  changes[&shared_] = shared_.Changes();
  for (const auto& [name, text] : changes[&shared_]) files[fmt::format("shared/{}.json", name)] = text;

  Write(files);
  for (auto& [records, changed] : changes) records->Keep(std::move(changed));
  for (auto& [id, account] : accounts_) account.isKept_ = true;
}

/// One file counts as soon as it is in its place. Of several the journal decides: before it nothing has happened, and
/// from then on they count, even if the server is killed before they are all in their places.
void Store::Write(const std::map<std::string, std::string>& files) {
  if (files.empty()) return;
  Finish();  // in case that something was in the way then
  try {
    for (const auto& [name, text] : files) Engine::WriteFile(fmt::format("{}/{}.new", folder_, name), text);
    if (files.size() == 1) return Replace(fmt::format("{}/{}", folder_, files.begin()->first));
    Journal journal;
    for (const auto& [name, text] : files) journal.files.push_back(name);
    Engine::WriteFile(folder_ + "/journal.json", Json::Text(journal));
  } catch (...) {
    std::error_code ignored;
    for (const auto& [name, text] : files) fs::remove(fmt::format("{}/{}.new", folder_, name), ignored);
    throw;
  }
  try {
    Finish();
  } catch (const std::exception& error) {
    Engine::Log::Error("The last request is kept, but not in its place yet: {}", error.what());
  }
}

/// Goes on where the last request with several files was interrupted, if it was.
void Store::Finish() {
  std::string path = folder_ + "/journal.json";
  auto text = ReadText(path);
  if (!text) return;
  for (const auto& name : Json::TryRead<Journal>(*text).value_or(Journal()).files)
    if (std::string file = fmt::format("{}/{}", folder_, name); fs::exists(file + ".new")) Replace(file);
  fs::remove(path);
}

void Store::Undo() {
  std::erase_if(accounts_, [](const auto& entry) { return !entry.second.isKept_; });
  for (auto& [id, account] : accounts_) account.Records::Undo();
  shared_.Undo();
}

}  // namespace Backend
