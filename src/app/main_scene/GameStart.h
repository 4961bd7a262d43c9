#pragma once
#include <boost/describe.hpp>

#include "engine/core/Component.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime {

/// The root of the main scene: prepares the client and opens the lobby.
class GameStart : public Engine::Component, public GameController {
 public:
  static inline bool opensDeveloperPanel = false;

  Engine::Ref<Engine::SceneObject> title;  // shown until the lobby is open or the first battle has begun

  void OnStart() override;
  /// Whether the title is gone and the scheduled tasks run.
  bool IsReady() const { return isReady_; }

 private:
  Engine::Task<> Startup();
  Engine::Task<> LoadProfanityFilter();
  Engine::Task<> LoadArchive();
  /// Sends a new player straight into his first battle. Returns false if he shouldn't have one or the server refuses.
  Engine::Task<bool> EnterFirstBattle();
  Engine::Task<> OpenLobby();
  /// Repeats the request until it succeeds; after a failure, the player decides when.
  Engine::Task<> UpdateProducts();

  bool isReady_ = false;
};
BOOST_DESCRIBE_STRUCT(GameStart, (), (title))

}  // namespace App::Runtime
