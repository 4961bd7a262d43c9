/*
 * Passes each message to the current sink, or to stdout and stderr when the sink is empty. One
 * mutex guards both the sink and its use, so messages from several threads neither mix nor meet a
 * sink that is being replaced.
 */
#include "engine/base/Log.h"

#include <cstdio>
#include <mutex>
#include <utility>

namespace Engine::Log {
namespace {

// Created on first use, so that logging works even while other static objects are being
// constructed.
std::mutex& Lock() {
  static std::mutex lock;
  return lock;
}
Sink& Current() {
  static Sink sink;
  return sink;
}

}  // namespace

void Write(Level level, std::string_view message) {
  // Held while the sink runs, and not recursive: a sink must not log or call SetSink itself.
  std::lock_guard guard(Lock());
  if (const Sink& sink = Current()) {
    sink(level, message);
    return;
  }
  FILE* out = level == Level::Info ? stdout : stderr;
  // A console that is closed or a full disk is no reason to fail.
  std::fwrite(message.data(), 1, message.size(), out);
  std::fputc('\n', out);
  std::fflush(out);
}

void Exception(const std::exception& error, std::string_view where) {
  Write(Level::Exception, fmt::format("{}: {}", where, error.what()));
}

void CurrentException(std::string_view where) {
  try {
    // Throws the current exception again to learn its type. With none being handled this would end
    // the program.
    throw;
  } catch (const std::exception& error) {
    Exception(error, where);
  } catch (...) {
    Write(Level::Exception, fmt::format("{}: unknown error", where));
  }
}

Sink SetSink(Sink sink) {
  std::lock_guard guard(Lock());
  return std::exchange(Current(), std::move(sink));
}

// The sink holds `this`, so the object must stay in place, and nested captures must end in reverse
// order.
Capture::Capture()
    : former_(SetSink([this](Level level, std::string_view text) { entries.push_back({level, std::string(text)}); })) {}

Capture::~Capture() { SetSink(std::move(former_)); }

bool Capture::Has(std::string_view part) const {
  for (const Entry& entry : entries)
    if (entry.level != Level::Info && entry.text.find(part) != std::string::npos) return true;
  return false;
}

}  // namespace Engine::Log
