/*
 * Raises commanders, artifacts and pets in the running game and checks that red dots, combat power
 * and screens follow. Items are granted by developer commands, then upgrades are made through
 * buttons or systems, and the tests wait until the model shows the server's answer. The dots and
 * the power are read from the game at each check, so values to compare with have to be stored
 * before the change.
 */
#include <gtest/gtest.h>

#include "InTheGame.h"
#include "config/modes/Chapters.h"
#include "features/commander/artifacts/IArtifactModel.h"
#include "features/commander/screens/CommanderView.h"
#include "game/core/popups/ViewUtility.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/commander/ICommanderModel.h"
#include "game/interfaces/commander/ICommanderSystem.h"
#include "game/interfaces/commander/artifacts/IArtifactSystem.h"
#include "game/interfaces/heroes/pets/IPetModel.h"
#include "game/interfaces/heroes/pets/IPetSystem.h"
#include "ui/main/lobby/MainPlayerInfoSubView.h"
#include "ui/main/lobby/MainView.h"

using namespace App::Runtime;
using namespace App::Runtime::Modules;

namespace {

/// A player who has passed chapter 2.
struct CommandersTest : InTheGame {
  CommandersTest() : InTheGame(true) {}
  void SetUp() override {
    InTheGame::SetUp();
    // The answer isn't awaited here. A test has to wait for whatever it needs from chapter 2, as
    // both do with the red dots.
    Developer().GMChapterSetHighestPassed(2, Cfg::ChapterType::Normal);
  }
};

TEST_F(CommandersTest, WhatRisesIsPointedAtAndFelt) {
  EXPECT_EQ(Dots(RedDotPaths::COMMANDER_LEVEL), 0);
  for (int32_t item : {100001, 100033, 100035}) Developer().GMAddItem(item, 100000, false);
  device.Until([] { return Dots(RedDotPaths::COMMANDER_LEVEL) > 0 && Dots(RedDotPaths::ARTIFACT) > 0; });

  int64_t power = Power();
  View::ViewUtility::OpenView("CommanderView").Forget();
  auto& ui = Ui<View::CommanderView>();
  // The level and the power are stored before the tap, for the wait and the comparison below refer
  // to them.
  int32_t level = Game().GetModel<ICommanderModel>()->GetBattleCommander()->Level;
  Tap(*ui.btnUpgradeLevel);
  device.Until([&] { return Game().GetModel<ICommanderModel>()->GetBattleCommander()->Level == level + 1; });
  int64_t stronger = Power();
  Finger{*device.loop}.Tap(*ui.generalBack->itemRoot->Children()[1]);
  device.Wait(5);
  EXPECT_TRUE(ui.goUpgradeStar->IsActive()) << "its tabs lie over those of the lobby";
  EXPECT_GT(stronger, power);
  // The same button is tapped twice. The first tap leaves the commander's page, and the second
  // must not close the lobby that lies under it.
  Finger{*device.loop}.Tap(ui.generalBack->btnBack->Object());
  Tap(*ui.generalBack->btnBack);
  ASSERT_TRUE(Device::Find<View::MainView>()) << "who taps twice comes back, and no further";
  auto* lobby = Device::Find<View::MainView>()->ViewObject()->GetBelow<View::MainPlayerInfoSubViewController>();
  // The lobby has to show the power after the upgrade, not the one it showed when he left it.
  EXPECT_EQ(lobby->txtCombatPower->text, std::to_string(stronger));

  int32_t artifact = Game().GetModel<IArtifactModel>()->GetOwnedArtifacts().front().CfgId;
  Game().GetSystem<IArtifactSystem>()->ArtifactUpLevel(artifact);
  device.Until([&] { return Game().GetModel<IArtifactModel>()->GetArtifact(artifact)->Level > 0; });
  // This compares with the power after the commander's upgrade, so the artifact has to add
  // something of its own.
  EXPECT_GT(Power(), stronger);

  auto& pets = *Game().GetModel<IPetModel>();
  Game().GetSystem<IPetSystem>()->GoOffBattle(*pets.GetInBattlePet());
  device.Until([&] { return !pets.GetInBattlePet(); });
  Game().GetSystem<IPetSystem>()->GoIntoBattle(*pets.GetPetData(1));
  device.Until([&] { return pets.GetInBattlePet(); });  // even before pets can rise
}

TEST_F(CommandersTest, AStarOpensMoreLevels) {
  for (int32_t item : {100001, 100033, 231001}) Developer().GMAddItem(item, 1000000, false);
  // Returns a copy of the commander as the model holds him now. Each call sees the latest level
  // and star, and a value taken from an earlier call doesn't change.
  auto commander = [] { return *Game().GetModel<ICommanderModel>()->GetCommander(1); };
  std::string dot = fmt::format("{}/1/LevelUp", RedDotPaths::COMMANDER_LEVEL);
  device.Until([&] { return Dots(dot) > 0; });
  auto& system = *Game().GetSystem<ICommanderSystem>();
  // Rises level by level until the system refuses. Each step waits for its answer, or the next
  // check would still see the old level: from level 1 it waits for 2 and then asks again.
  for (int32_t level = commander().Level; system.CanUpgradeLevel(commander(), false); ++level) {
    system.UpgradeLevel(commander());
    device.Until([&] { return commander().Level == level + 1; });
  }
  device.Wait(5);
  EXPECT_EQ(Dots(dot), 0);
  int32_t star = commander().Star;
  system.UpgradeStar(commander());
  device.Until([&] { return commander().Star == star + 1; });
  device.Wait(5);
  // No items were added since the dot went out, so it was the star that held the levels back and
  // not the cost.
  EXPECT_EQ(Dots(dot), 1);
}

}  // namespace
