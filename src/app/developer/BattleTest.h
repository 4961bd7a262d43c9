#pragma once
#include <boost/describe.hpp>

#include "engine/core/Component.h"
#include "game/core/GameArchitecture.h"

namespace App::Runtime {

/// The root of a scene for test battles, which only need the tables: no server, no player and no lobby.
class BattleTest : public Engine::Component, public GameController {
 public:
  void OnStart() override;
  static void SetFrameRate(int framesPerSecond);

 private:
  Engine::Task<> Startup();
};
BOOST_DESCRIBE_STRUCT(BattleTest, (), ())

}  // namespace App::Runtime
