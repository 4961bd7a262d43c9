/*
 * Opens an SQLite file and runs statements on it, each prepared once and then reused. Problems end
 * in `Fail`, which sorts SQLite's codes into a file in use, a damaged file and other errors.
 */
#include "Database.h"

#include <fmt/format.h>

namespace Backend {

Database::Database(const std::string& path) : path_(path) {
  sqlite3* database = nullptr;
  // Other locking modes put the log's index into a file of its own, which a full disk has no room for.
  int result = sqlite3_open_v2(path.c_str(), &database, SQLITE_OPEN_READWRITE | SQLITE_OPEN_CREATE, "unix-excl");
  // Must come before the check: SQLite usually returns a handle even on failure, which has to be
  // closed, and `Fail` reads the message from it.
  database_.reset(database);
  if (result != SQLITE_OK) Fail(result);
  // SQLite may open a write-protected file for reading only and still report success.
  if (sqlite3_db_readonly(database, "main")) throw Engine::Error(fmt::format("'{}' may not be written.", path));
}

void Database::Fail(int problem) const {
  std::string message = fmt::format("'{}': {}", path_, sqlite3_errmsg(database_.get()));
  // The low byte of an extended code is its general kind: 266, a failed read, becomes 10,
  // SQLITE_IOERR.
  int kind = problem & 0xff;
  if (kind == SQLITE_BUSY) throw Engine::Error(fmt::format("'{}' is in use by another server.", path_));
  if (kind == SQLITE_CORRUPT || kind == SQLITE_NOTADB || kind == SQLITE_ERROR) throw Damaged(message);
  throw Engine::Error(message);
}

bool Database::HasDiskFailed() const {
  int ofFile = 0, ofLog = 0;
  sqlite3_file* log = nullptr;
  sqlite3_file_control(database_.get(), nullptr, SQLITE_FCNTL_LAST_ERRNO, &ofFile);
  sqlite3_file_control(database_.get(), nullptr, SQLITE_FCNTL_JOURNAL_POINTER, &log);
  // A log that isn't open has no methods to call.
  if (log && log->pMethods) log->pMethods->xFileControl(log, SQLITE_FCNTL_LAST_ERRNO, &ofLog);
  return ofFile || ofLog;
}

std::string Database::Run(const char* statement, std::initializer_list<std::string_view> values) {
  auto& prepared = statements_[statement];
  if (!prepared) {
    sqlite3_stmt* made = nullptr;
    if (int result = sqlite3_prepare_v2(database_.get(), statement, -1, &made, nullptr)) Fail(result);
    prepared.reset(made);
  }
  int place = 0;
  // SQLite doesn't copy these values; they outlast the step below because the caller holds them.
  for (std::string_view value : values)
    sqlite3_bind_text(prepared.get(), ++place, value.data(), static_cast<int>(value.size()), SQLITE_STATIC);
  std::string found;
  // Only the first row is fetched. Its text is copied here because the reset makes the pointer
  // invalid. Null gives an empty string, as does a result without rows.
  if (sqlite3_step(prepared.get()) == SQLITE_ROW)
    if (const unsigned char* text = sqlite3_column_text(prepared.get(), 0)) found = reinterpret_cast<const char*>(text);
  if (int problem = sqlite3_reset(prepared.get())) Fail(problem);  // the error that the step has found
  return found;
}

}  // namespace Backend
