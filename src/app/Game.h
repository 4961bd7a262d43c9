#pragma once
#include <memory>
#include <string>

namespace Kestrel::App {

struct GameOptions {
  std::string content = "build/content";  // the packed content
  std::string remoteContent;              // "http://…/catalog.json" where newer content is served; empty for none
  std::string server;                     // takes the place of the server in the settings; empty: as they say
  std::string language;                   // "en": speaks English from now on; empty: what the player last chose
  bool developer = false;                 // opens the developer panel over the lobby
  bool battles = false;                   // test battles instead of the game; they need no server
};

/// Puts the game together on the running loop: everything is registered, the first scene is on the screen, and stepping
/// the loop plays it. With or without a window.
class Game {
 public:
  explicit Game(const GameOptions& options);
  ~Game();

 private:
  struct Parts;
  std::unique_ptr<Parts> parts_;
};

}  // namespace Kestrel::App
