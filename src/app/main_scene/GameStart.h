#pragma once
#include <boost/describe.hpp>

#include "engine/core/Component.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime {

/// The root of the main scene: gets the client ready and opens the lobby.
class GameStart : public Engine::Component, public GameController {
 public:
  static inline bool opensDeveloperPanel = false;

  Engine::Ref<Engine::SceneObject> title;  // seen until the lobby is there

  void OnStart() override;
  /// Whether the lobby is open and the scheduled tasks run.
  bool IsReady() const { return isReady_; }

 private:
  Engine::Task<> Startup();
  Engine::Task<> LoadProfanityFilter();
  Engine::Task<> LoadArchive();
  /// A new player goes straight into his first battle. False when there is none for him, or the server lets nobody in.
  Engine::Task<bool> EnterFirstBattle();
  Engine::Task<> OpenLobby();
  /// Asks until it has succeeded; the player decides when to try again.
  Engine::Task<> UpdateProducts();

  bool isReady_ = false;
};
BOOST_DESCRIBE_STRUCT(GameStart, (), (title))

}  // namespace App::Runtime
