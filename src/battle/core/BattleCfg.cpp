/*
 * Sets up the object layers in the engine: it names them, then switches off all collisions and
 * allows only the listed pairs.
 */
#include "battle/core/BattleCfg.h"

#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"

namespace Game::Runtime::System::Battle::BattleCfg {

void SetLayers() {
  // The position in this list is the layer's number, so the names must stay in the order of
  // `Layer`: "Enemy" is the eleventh name and `s_EnemyLayer` is 10.
  Engine::Layers::Shared().Set(
      {"Default",     "UI",        "BattleLowest", "BattleLower",   "BattleDefault", "BattleHigher", "BattleHighest",
       "Render",      "Hide",      "Font",         "Enemy",         "FlyEnemy",      "EnemyCast",    "Player",
       "EnemyPlayer", "HeroClick", "PlayerCast",   "IgnorePhysCol", "Wall",          "Border"});
  constexpr std::pair<Layer, Layer> meeting[] = {{s_HeroCastLayer, s_EnemyLayer},   {s_HeroCastLayer, s_FlyEnemyLayer},
                                                 {s_HeroCastLayer, s_BorderLayer},  {s_EnemyCastLayer, s_WallLayer},
                                                 {s_EnemyCastLayer, s_BorderLayer}, {s_EnemyLayer, s_WallLayer},
                                                 {s_FlyEnemyLayer, s_WallLayer}};
  auto& physics = Engine::Physics::Current();
  // Starting `b` at `a` visits each pair once, including a layer with itself. This has to come
  // before the pairs are allowed, or it would switch them off again.
  for (int a = 0; a < s_LayerCount; ++a)
    for (int b = a; b < s_LayerCount; ++b) physics.SetLayersCollide(a, b, false);
  for (auto [a, b] : meeting) physics.SetLayersCollide(a, b, true);
}

}  // namespace Game::Runtime::System::Battle::BattleCfg
