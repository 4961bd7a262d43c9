#pragma once
#include "Call.h"

namespace Backend {

/// Who may call.
enum class Access { Anyone, Account, Player };

struct Handler {
  Access access;
  std::function<void(Call&)> run;
};

/// What the features add to the server. Each has one file with its part of the player's record, its handlers and what
/// it does at these moments.
struct Features {
  using Step = std::function<void(Call&)>;
  std::map<std::string, Handler, std::less<>> handlers;  // by path
  std::vector<Step> begin;                               // a new player: what he starts with
  std::vector<Step> newDay;                              // his first request of a day: sets back what counts by the day
  std::vector<Step> tellDay;                             // and tells it, once the request has been carried out
  std::vector<Step> enter;  // he enters the world: brings up to date what time or new tables have changed
  std::vector<Step> tell;   // then the client learns its whole state

  /// For players in their world.
  void Add(const std::string& path, Step run) { handlers[path] = {Access::Player, std::move(run)}; }
};

/// Those of this server.
Features AllFeatures(const Options& options);

}  // namespace Backend
