/*
 * Sets up a player who has entered on a Monday with the chapters behind him that the secret
 * dungeon needs, and gives the tests short ways to its model, its system and the current run.
 * Requests are awaited through Wait.
 */
#pragma once
#include "../DungeonTest.h"
#include "features/commander/CommanderSystem.h"
#include "features/defenses/wall/DefensiveWallSystem.h"
#include "features/dungeons/secret/SecretDungeonModel.h"
#include "features/dungeons/secret/SecretDungeonSystem.h"
#include "game/interfaces/dungeons/secret/SecretDungeonEvents.h"

namespace App::Runtime::Modules {

/// On a Monday, before the first run.
struct SecretTest : DungeonTest {
  SecretTest() : DungeonTest({AddCommanders, AddDefenses, AddSecretDungeon}) {
    Enter();
    GoTo(1);
    PassChapter(6);
  }
  static ISecretDungeonModel& Model() { return *Game().GetModel<ISecretDungeonModel>(); }
  static ISecretDungeonSystem& Secret() { return *Game().GetSystem<ISecretDungeonSystem>(); }
  // Needs an open run: before SelectDiff, or after the data has been cleared, the pointer is null
  // and must not be followed.
  static DungeonDetail& Run() { return *Model().GetChallengeDungeonDetail(); }
  template <class T>
  T Wait(Engine::Task<T> task) {
    return Answered(std::move(task));
  }
};

}  // namespace App::Runtime::Modules
