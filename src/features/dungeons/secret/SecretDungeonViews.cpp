/*
 * Makes the secret dungeon's screens known to the engine in two registries. One function binds
 * view classes to string names in the shared view registry; the other adds component types to the
 * component list of the given templates. They work on separate data: the first takes effect on a
 * process-wide registry, the second only on the object passed in. A new screen with its own
 * controller and item components needs entries in both.
 */
#include "features/dungeons/secret/SecretDungeonViews.h"

#include "engine/core/Template.h"
#include "features/dungeons/secret/screens/SecretChallengeView.h"
#include "features/dungeons/secret/screens/SecretChoiceViews.h"
#include "features/dungeons/secret/screens/SecretDungeonView.h"
#include "features/dungeons/secret/screens/SecretShopViews.h"
#include "framework/services/ui/UIManager.h"

namespace App::Runtime::View {

// The strings are the keys by which views are opened, for example OpenView("SecretBuffIntroView")
// on the map screen. A renamed key has to change at such calls too, since the compiler can't
// connect them.
void RegisterSecretDungeonViews() {
  auto& views = Kestrel::Core::UI::ViewRegistry::Shared();
  views.Add<SecretBuffIntroView>("SecretBuffIntroView");
  views.Add<SecretBuffView>("SecretBuffView");
  views.Add<SecretChallengeView>("SecretChallengeView");
  views.Add<SecretDungeonShopView>("SecretDungeonShopView");
  views.Add<SecretDungeonView>("SecretDungeonView");
  views.Add<SecretEffectView>("SecretEffectView");
  views.Add<SecretEnemyView>("SecretEnemyView");
  views.Add<SecretMysteriousShopView>("SecretMysteriousShopView");
}

// Component types are added without a string, so here the type itself is the only argument. Item
// classes are listed beside the controllers because they are components of their own.
void AddSecretDungeonComponents(Engine::Templates& templates) {
  auto& types = templates.components;
  types.Add<SecretBuffIntroItem>();
  types.Add<SecretBuffIntroViewController>();
  types.Add<SecretBuffItem>();
  types.Add<SecretBuffViewController>();
  types.Add<SecretChallengeViewController>();
  types.Add<SecretDungeonItem>();
  types.Add<SecretDungeonShopViewController>();
  types.Add<SecretDungeonViewController>();
  types.Add<SecretEffectItem>();
  types.Add<SecretEffectViewController>();
  types.Add<SecretEnemyViewController>();
  types.Add<SecretModuleItem>();
  types.Add<SecretModuleViewCtrl>();
  types.Add<SecretMysteriousShopViewController>();
  types.Add<SecretPosCtrl>();
  types.Add<SecretPosItem>();
  types.Add<SecretTransportCtrl>();
  types.Add<SecretTreatrueCtrl>();
}

}  // namespace App::Runtime::View
