/*
 * A fixture for tests of commanders and artifacts. It starts a game with both features, turns
 * their events into short words or messages, and then enters the game. Tests act through the
 * systems and read the results from the models through two static accessors.
 */
#pragma once
#include "../PlayerTest.h"
#include "battle/world/DefaultProviders.h"
#include "features/commander/CommanderCommands.h"
#include "features/commander/CommanderModel.h"
#include "features/commander/CommanderSystem.h"
#include "features/commander/artifacts/ArtifactEvents.h"
#include "features/commander/artifacts/ArtifactModel.h"
#include "features/commander/artifacts/ArtifactSystem.h"
#include "game/commanders.pb.h"
#include "game/interfaces/commander/CommanderEvents.h"
#include "game/interfaces/shop/gifts/GiftPackEvents.h"

namespace App::Runtime::Modules {

struct CommanderTest : PlayerTest {
  CommanderTest() : PlayerTest({AddCommanders, AddArtifacts}) {
    // Commanders and artifacts share the words "level", "star" and "battle", so a test can tell
    // them apart only by what it asked for.
    Listen<CommanderUpgradeLevelEvent>("level");
    Listen<CommanderUpgradeStarEvent>("star");
    Listen<CommanderGoIntoBattleEvent>("battle");
    Listen<CommanderSkinSwitchEvent>("skin");
    Listen<CommanderSkinUpgradeStarEvent>("skin star");
    Listen<ArtifactUpLevelSuccessEvent>("level");
    Listen<ArtifactUpStarSuccessEvent>("star");
    Listen<ArtifactToBattleEvent>("battle");
    Listen<GetNewArtifactEvent>("new");
    Game().RegisterEvent<CommanderSystemTipsEvent>([this](const auto& e) { told.push_back(e.Message); });
    Game().RegisterEvent<GiftPackCustomPopEvent>([this](const auto& e) { told.push_back("pop " + e.PopName); });
    Enter();
  }
  // The lookup is dereferenced unchecked, so the id must be one that the model finds.
  static const CommanderDbModel& Commander(int32_t id) { return *Game().GetModel<ICommanderModel>()->GetCommander(id); }
  static const ArtifactDbModel& Artifact(int32_t id) { return *Game().GetModel<IArtifactModel>()->GetArtifact(id); }
};

}  // namespace App::Runtime::Modules
