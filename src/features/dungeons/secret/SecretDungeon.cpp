/*
 * Registers the secret dungeon with the game: its model and system under their interfaces, its
 * screens and widgets, and two kinds of unlock condition. Those conditions are answered by the
 * model, from the progress that the server has sent. When that progress changes, the model sends
 * UnlockChangedEvent.
 */
#include "config/modes/SecretDungeon.h"

#include "config/ConfigManager.h"
#include "config/FeatureType.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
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
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/text/Text.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

namespace {

std::string DescribeSecretDungeon(const UnlockRule::Game&, const Cfg::UnlockCondition& c) {
  // The cast is unchecked. It holds because this function is registered for
  // SecretDungeonDifficultUnlock alone; don't attach it to another kind of condition.
  int32_t id = static_cast<const Cfg::SecretDungeonDifficultUnlock&>(c).DungeonId;
  return Text(c.FormatDesc, NameOf(Rows().SecretDungeon.GetOrDefault(id)));
}

}  // namespace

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

  // The count doesn't depend on the condition's row, so the model's method can be given directly.
  game.Unlock<Cfg::SecretDungeonKillBossUnlock>(Of<ISecretDungeonModel>(&ISecretDungeonModel::KillBossCount));
  // Here the row names the dungeon to be passed, so a lambda has to hand its id on. A row with
  // DungeonId 3 is met once 3 is among the passed dungeons. The description is built from the same
  // id, so text and test speak of the same dungeon.
  game.Unlock<Cfg::SecretDungeonDifficultUnlock>(
      Of<ISecretDungeonModel>([](const ISecretDungeonModel& secret, const Cfg::SecretDungeonDifficultUnlock& c) {
        return secret.IsPassDungeon(c.DungeonId);
      }),
      {.describe = DescribeSecretDungeon});
}

}  // namespace App::Runtime
