#include "features/AllFeatures.h"
#include "features/dungeons/secret/SecretDungeonModel.h"
#include "features/dungeons/secret/SecretDungeonSystem.h"
#include "features/dungeons/secret/screens/SecretBuffIntroView.h"
#include "features/dungeons/secret/screens/SecretBuffView.h"
#include "features/dungeons/secret/screens/SecretChallengeView.h"
#include "features/dungeons/secret/screens/SecretDungeonShopView.h"
#include "features/dungeons/secret/screens/SecretDungeonView.h"
#include "features/dungeons/secret/screens/SecretEffectView.h"
#include "features/dungeons/secret/screens/SecretEnemyView.h"
#include "features/dungeons/secret/screens/SecretMysteriousShopView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddSecretDungeon(GameParts& game) {
  game.Model<ISecretDungeonModel, SecretDungeonModel>();
  game.System<ISecretDungeonSystem, SecretDungeonSystem>();
  game.Screen<SecretBuffIntroView>("SecretBuffIntroView");
  game.Screen<SecretBuffView>("SecretBuffView");
  game.Screen<SecretChallengeView>("SecretChallengeView");
  game.Screen<SecretDungeonShopView>("SecretDungeonShopView");
  game.Screen<SecretDungeonView>("SecretDungeonView");
  game.Screen<SecretEffectView>("SecretEffectView");
  game.Screen<SecretEnemyView>("SecretEnemyView");
  game.Screen<SecretMysteriousShopView>("SecretMysteriousShopView");
  game.Widgets<SecretBuffIntroItem, SecretBuffItem, SecretDungeonItem, SecretEffectItem, SecretModuleItem,
               SecretModuleViewCtrl, SecretPosCtrl, SecretPosItem, SecretTransportCtrl, SecretTreatrueCtrl>();
}

}  // namespace App::Runtime
