#pragma once
#include <fmt/format.h>

#include <exception>
#include <functional>
#include <string>
#include <string_view>
#include <vector>

/// Plain messages on the console. Never log tokens, passwords or anything that the channel's SDK returns at login.
namespace Engine::Log {

enum class Level { Info, Warning, Error, Exception };

void Write(Level level, std::string_view message);

/// Logs an exception, with the place where it was caught.
void Exception(const std::exception& error, std::string_view where);
/// Logs the exception that is being handled; to be called inside `catch (...)`.
void CurrentException(std::string_view where);

template <class... Args>
void Info(fmt::format_string<Args...> format, Args&&... args) {
  Write(Level::Info, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void Warning(fmt::format_string<Args...> format, Args&&... args) {
  Write(Level::Warning, fmt::format(format, std::forward<Args>(args)...));
}
template <class... Args>
void Error(fmt::format_string<Args...> format, Args&&... args) {
  Write(Level::Error, fmt::format(format, std::forward<Args>(args)...));
}

using Sink = std::function<void(Level, std::string_view)>;
/// Replaces where messages go (an empty sink means the console) and returns the former one. Messages may come from any
/// thread; the sink runs under a lock.
Sink SetSink(Sink sink);

/// Collects messages instead of printing them, for as long as it lives: tests look at what was logged.
class Capture {
 public:
  Capture();
  ~Capture();
  Capture(const Capture&) = delete;
  Capture& operator=(const Capture&) = delete;

  struct Entry {
    Level level;
    std::string text;
  };
  std::vector<Entry> entries;
  /// Whether a message of at least warning level contains the text.
  bool Has(std::string_view part) const;

 private:
  Sink former_;
};

}  // namespace Engine::Log
