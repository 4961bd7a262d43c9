#include <unistd.h>

#include <iostream>

#include "app/Game.h"
#include "engine/audio/Audio.h"
#include "engine/core/Loop.h"
#include "engine/draw/Camera.h"
#include "engine/window/Window.h"

/// kestrel [--content FOLDER] [--server ADDRESS] [--update CATALOG] [--language TAG] [--developer] [--battles]
int main(int count, char** words) {
  setenv("TZ", ":/etc/localtime", 0);  // a new time zone counts from the next start on, as it does for the server
  try {
    Kestrel::App::GameOptions options;
    for (int i = 1; i < count; ++i) {
      std::string word = words[i];
      auto next = [&] {
        if (++i == count) throw Engine::ArgumentError(word + " needs a value");
        return std::string(words[i]);
      };
      if (word == "--content")
        options.content = next();
      else if (word == "--server")
        options.server = next();
      else if (word == "--update")
        options.remoteContent = next();
      else if (word == "--language")
        options.language = next();
      else if (word == "--developer")
        options.developer = true;
      else if (word == "--battles")
        options.battles = true;
      else
        throw Engine::ArgumentError("there is no option " + word + "; see ./play --help");
    }
    Engine::Loop loop;
    Engine::Window window("Kestrel");
    Engine::Drawing::Current().renderer = window.MakeRenderer();
    Engine::Audio::Current().OpenDevice();
    Kestrel::App::Game game(options);
    if (auto icon = Engine::SpriteSource()("Hud/WallSign")) window.SetIcon(*icon);
    loop.Run();
    alarm(10);  // a sound server that hangs would keep the game from ending, and the next one from starting
    return 0;
  } catch (const std::exception& error) {
    std::cerr << error.what() << '\n';
    return 1;
  }
}
