#include "Store.h"

#include <fcntl.h>
#include <sys/file.h>
#include <unistd.h>

#include <filesystem>
#include <fstream>

#include "engine/base/Log.h"
#include "engine/base/Numbers.h"

namespace Backend {

namespace fs = std::filesystem;
namespace Json = Engine::Json;

namespace {

constexpr int64_t FirstAccount = 1100001;  // so that players' ids lie above those of robots

struct Founding {
  static constexpr std::string_view Record = "founding";
  int64_t at = 0;
};
BOOST_DESCRIBE_STRUCT(Founding, (), (at))

/// What breaks off on its way is no line that could be read: it never counts.
void Append(int file, std::string_view text) {
  if (write(file, text.data(), text.size()) != static_cast<ssize_t>(text.size()))
    throw Engine::Error(fmt::format("The players cannot be written: {}", std::strerror(errno)));
}

/// A line of the file: an object with records by account and name, as `1100001/2.items`.
class Line {
 public:
  void Add(int64_t account, std::string_view name, std::string_view text) {
    text_ += fmt::format("{}\"{}/{}\":{}", text_.empty() ? "\n{" : ",", account, name, text);
  }
  /// It begins a line of its own even where the one before broke off.
  std::string End() && { return text_.empty() ? "" : std::move(text_) + "}"; }

 private:
  std::string text_;
};

}  // namespace

Store::Store(std::string folder, int64_t now) : folder_(std::move(folder)) {
  fs::create_directories(folder_ + "/archives");
  lock_ = open((folder_ + "/lock").c_str(), O_CREAT | O_RDWR | O_CLOEXEC, 0644);
  if (lock_ < 0 || flock(lock_, LOCK_EX | LOCK_NB) != 0) {
    if (lock_ >= 0) close(lock_);
    throw Engine::Error("Another server uses the players in '" + folder_ + "'.");
  }
  try {
    if (!fs::exists(Path()))
      TakeOver();
    else if (!Read(Path())) {  // what is damaged was in the former file, too
      Read(Path() + ".old");
      Read(Path());
    }
    std::erase_if(accounts_, [](const auto& entry) { return !entry.second.template Has<Identity>(); });
    for (auto& [id, account] : accounts_) static_cast<Identity&>(account) = account.Get<Identity>();
    Pack();
    foundedAt_ = shared_.Get<Founding>().at;
    if (!foundedAt_) {
      foundedAt_ = now;  // or as long ago as somebody has played here
      for (const auto& [id, account] : accounts_) foundedAt_ = std::min(foundedAt_, account.createdAt);
      shared_.Get<Founding>().at = foundedAt_;
    }
    Save();
  } catch (...) {
    Close();
    throw;
  }
}

Store::~Store() { Close(); }

void Store::Close() {
  if (file_ >= 0) close(file_);
  close(lock_);
}

bool Store::Read(const std::string& path) {
  bool isWhole = true;
  std::ifstream file(path);
  for (std::string line; std::getline(file, line);) try {
      if (line.empty()) continue;
      Json::json::value whole = Json::Parse(line);
      for (const auto& [name, record] : whole.as_object()) {
        size_t slash = name.find('/');
        int64_t id = Engine::ParseNumber<int64_t>(name.substr(0, slash)).value();
        Records& records = id ? accounts_.try_emplace(id, id, asked_).first->second : shared_;
        records.records_[std::string(name.substr(slash + 1))].text = Json::Write(record);
      }
    } catch (const std::exception& error) {
      Engine::Log::Error("{}: {}", path, error.what());
      isWhole = false;
    }
  return isWhole;
}

void Store::TakeOver() {
  auto readAll = [this](const char* part, const auto& take) {
    if (!fs::exists(folder_ + part)) return;
    for (const auto& file : fs::directory_iterator(folder_ + part))
      if (std::string path = file.path(); path.ends_with(".json"))
        for (const std::string& from : {path, path + ".old"}) try {  // of what is damaged the copy before it counts
            std::ifstream text(from);
            take(file.path().stem(), Json::Parse(std::string(std::istreambuf_iterator(text), {})).as_object());
            break;
          } catch (const std::exception& error) {
            Engine::Log::Error("{}: {}", from, error.what());
          }
  };
  readAll("/accounts", [this](const std::string&, const Json::json::object& file) {
    Identity identity;
    Json::From(file, identity);
    auto& records = accounts_.try_emplace(identity.id, identity.id, asked_).first->second.records_;
    for (const auto& [name, record] : file.at("records").as_object()) records[name].text = Json::Write(record);
    records[std::string(Identity::Record)].text = Json::Text(identity);
  });
  readAll("/shared", [this](const std::string& name, const Json::json::object& record) {
    shared_.records_[name].text = Json::Write(record);
  });
  readAll("", [this](const std::string&, const Json::json::object& file) {
    shared_.records_[std::string(Founding::Record)].text =
        Json::Text(Founding{file.at("foundedAt").to_number<int64_t>()});
  });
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
  Account& account = accounts_.try_emplace(identity.id, identity.id, asked_).first->second;
  static_cast<Identity&>(account) = account.Get<Identity>() = std::move(identity);
  return account;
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
  for (auto entry : std::exchange(open_, {})) entry->second.isOpen = false;
}

void Records::Undo() {
  for (auto entry : std::exchange(open_, {})) {
    entry->second.object.reset();
    entry->second.isOpen = false;
    if (entry->second.text.empty()) records_.erase(entry);
  }
}

void Store::Save() {
  Line line;
  std::vector<std::map<std::string, std::string>> changes;
  for (const Records* records : asked_)
    for (const auto& [name, text] : changes.emplace_back(records->Changes())) line.Add(records->account_, name, text);

  std::string text = std::move(line).End();
  if (!text.empty()) Append(file_, text);
  for (size_t i = 0; i < changes.size(); ++i) asked_[i]->Keep(std::move(changes[i]));
  asked_.clear();
  grown_ += text.size();
  if (grown_ > most_) try {
      Pack();
    } catch (const std::exception& error) {
      Engine::Log::Error("The file of players goes on growing: {}", error.what());
      grown_ = 0;
    }
}

void Store::Pack() {
  std::string path = Path(), made = path + ".new", former = path + ".old";
  int file = open(made.c_str(), O_CREAT | O_TRUNC | O_WRONLY | O_APPEND | O_CLOEXEC, 0600);
  size_t size = 0;
  auto write = [&](const Records& records) {
    Line line;
    for (const auto& [name, record] : records.records_) line.Add(records.account_, name, record.text);
    std::string text = std::move(line).End();
    Append(file, text);
    size += text.size();
  };
  try {
    for (const auto& [id, account] : accounts_) write(account);
    write(shared_);
    if (fsync(file) != 0) throw Engine::Error("The disk doesn't take the players.");
    std::error_code ignored;
    fs::remove(former, ignored);
    fs::create_hard_link(path, former, ignored);
    fs::rename(made, path);
  } catch (...) {
    close(file);
    throw;
  }
  if (file_ >= 0) close(file_);
  file_ = file;
  grown_ = 0;
  most_ = 4 * size + (4 << 20);
}

void Store::Undo() {
  for (Records* records : std::exchange(asked_, {})) {
    records->Undo();
    if (records->records_.empty()) accounts_.erase(records->account_);  // new
  }
}

}  // namespace Backend
