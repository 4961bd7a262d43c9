#include "features/AllFeatures.h"
#include "features/commander/CommanderModel.h"
#include "features/commander/CommanderSystem.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "features/commander/artifacts/ArtifactSystem.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeStarSuccessView.h"
#include "features/commander/artifacts/screens/ArtifactUpgradeView.h"
#include "features/commander/artifacts/screens/ArtifactView.h"
#include "features/commander/screens/CommanderSkillTipsView.h"
#include "features/commander/screens/CommanderSkinUpgradeStarView.h"
#include "features/commander/screens/CommanderSkinView.h"
#include "features/commander/screens/CommanderUpgradePopupView.h"
#include "features/commander/screens/CommanderUpgradeResultView.h"
#include "features/commander/screens/CommanderUpgradeStarView.h"
#include "features/commander/screens/CommanderView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddCommanders(GameParts& game) {
  game.Model<ICommanderModel, CommanderModel>();
  game.Model<IArtifactModel, ArtifactModel>();
  game.System<ICommanderSystem, CommanderSystem>();
  game.System<IArtifactSystem, ArtifactSystem>();
  game.Screen<ArtifactUpgradeStarSuccessView>("ArtifactUpgradeStarSuccessView");
  game.Screen<ArtifactUpgradeView>("ArtifactUpgradeView");
  game.Screen<ArtifactView>("ArtifactView");
  game.Screen<CommanderSkillTipsView>("CommanderSkillTipsView");
  game.Screen<CommanderSkinUpgradeStarView>("CommanderSkinUpgradeStarView");
  game.Screen<CommanderSkinView>("CommanderSkinView");
  game.Screen<CommanderUpgradePopupView>("CommanderUpgradePopupView");
  game.Screen<CommanderUpgradeResultView>("CommanderUpgradeResultView");
  game.Screen<CommanderUpgradeStarView>("CommanderUpgradeStarView");
  game.Screen<CommanderView>("CommanderView");
  game.Widgets<ArtifactAttrChangeBar, ArtifactInfo, ArtifactItem, ArtifactList, ArtifactSkillInfo, ArtifactUpgradeLevel,
               ArtifactUpgradeStar, CommanderInfo, CommanderRoleItem, CommanderSkillItem>();
}

}  // namespace App::Runtime
