#pragma once
#include <sqlite3.h>

#include <map>
#include <memory>
#include <string>

#include "engine/base/Errors.h"

namespace Backend {

/// An SQLite database in a file, for one thread. Other threads open their own; other programs have to wait.
class Database {
 public:
  /// SQLite stumbled over what it has read: the file may hold no database, or not the whole one.
  struct Damaged : Engine::Error {
    using Error::Error;
  };

  /// One that isn't there is made.
  explicit Database(const std::string& path);

  /// Carries out a statement with the values of its question marks, and tells the first value that it finds. Throws
  /// `Engine::Error`. Statements are known by their address: give literals.
  std::string Run(const char* statement, std::initializer_list<std::string_view> values = {});
  bool IsInTransaction() const { return !sqlite3_get_autocommit(database_.get()); }
  /// Whether the disk has failed it since it was opened. To SQLite, what it can't read may look damaged.
  bool HasDiskFailed() const;

 private:
  [[noreturn]] void Fail(int problem) const;

  struct Close {
    void operator()(sqlite3* database) const { sqlite3_close(database); }
    void operator()(sqlite3_stmt* statement) const { sqlite3_finalize(statement); }
  };
  std::string path_;
  std::unique_ptr<sqlite3, Close> database_;
  std::map<const char*, std::unique_ptr<sqlite3_stmt, Close>> statements_;
};

}  // namespace Backend
