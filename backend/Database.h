#pragma once
#include <sqlite3.h>

#include <map>
#include <memory>
#include <string>

#include "engine/base/Errors.h"

namespace Backend {

/// An SQLite database in a file, for use on one thread. Other threads open their own connection. Other processes can't
/// use the file meanwhile.
class Database {
 public:
  /// SQLite cannot understand the file: it isn't a database, or only a part of one.
  struct Damaged : Engine::Error {
    using Error::Error;
  };

  /// Creates the file if it doesn't exist.
  explicit Database(const std::string& path);

  /// Runs a statement, with values for its question marks, and returns the first value of the result. Throws
  /// `Engine::Error`. Prepared statements are cached by address, so pass only literals.
  std::string Run(const char* statement, std::initializer_list<std::string_view> values = {});
  bool IsInTransaction() const { return !sqlite3_get_autocommit(database_.get()); }
  /// Whether a read or write has failed since the database was opened. Data that SQLite can't read may look damaged to
  /// it.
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
