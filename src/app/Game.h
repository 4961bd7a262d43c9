#pragma once
#include <memory>
#include <string>

namespace Kestrel::App {

struct GameOptions {
  std::string content = "build/content";  // the packed content
  std::string remoteContent;              // "http://…/catalog.json", where newer content is available; empty for none
  std::string server;                     // overrides the server in the settings, unless empty
  std::string language;    // language tag such as "en", which is also remembered; empty: the player's last choice
  bool developer = false;  // opens the developer panel over the lobby
  bool battles = false;    // runs test battles instead of the game, without a server
};

/// Builds the game on the current loop: registers everything and opens the first scene. After that, the game runs by
/// stepping the loop, with or without a window.
class Game {
 public:
  explicit Game(const GameOptions& options);
  ~Game();

 private:
  struct Impl;
  std::unique_ptr<Impl> impl_;
};

}  // namespace Kestrel::App
