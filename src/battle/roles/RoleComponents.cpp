/*
 * Enters this module's components in two registries: one finds battle components by a name string,
 * the other lists component types for templates.
 */
#include "battle/roles/RoleComponents.h"

#include "battle/roles/AICtrl.h"
#include "battle/roles/BattleBoss.h"
#include "battle/roles/BattleEnemyPhyX.h"

namespace Game::Runtime::System::Battle {

void AddRoleComponents(App::Runtime::Helper::TypeHelper<IBattleComponent>& names) {
  names.Add<BattleEnemyPhyX>("BattleEnemyPhyX");
  names.Add<AICtrl>("AICtrl");
}

void AddRoleComponents(Engine::ComponentTypes& types) {
  types.Add<BindAttack>();
  types.Add<BattleEnemyTarget>();
}

}  // namespace Game::Runtime::System::Battle
