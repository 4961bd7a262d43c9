/*
 * Declares the registration function of each feature and gathers them into the list that
 * GameParts::Add takes. Add calls them one after another, and each one queues its utilities,
 * models and systems in GameParts. The queues run when the architecture starts, so the order of
 * the list carries over to the order of creation. A new feature needs both a declaration and an
 * entry in the list, as a declaration alone registers nothing.
 */
#pragma once
#include "game/core/GameParts.h"

namespace App::Runtime {

// One function for each feature, in a file of that name in its folder (the battle's is in `BattleParts.cpp`): it
// registers everything the feature consists of.
void AddCore(GameParts& game);
void AddMainScreens(GameParts& game);
void AddChapters(GameParts& game);
void AddMall(GameParts& game);
void AddGiftPacks(GameParts& game);
void AddGrowthFunds(GameParts& game);
void AddBoxes(GameParts& game);
void AddGoods(GameParts& game);
void AddActivityHub(GameParts& game);
void AddDraws(GameParts& game);
void AddDays(GameParts& game);
void AddSmallActivities(GameParts& game);
void AddFestival(GameParts& game);
void AddCommanders(GameParts& game);
void AddArtifacts(GameParts& game);
void AddDefenses(GameParts& game);
void AddHeroes(GameParts& game);
void AddPets(GameParts& game);
void AddRunes(GameParts& game);
void AddTalents(GameParts& game);
void AddEquipment(GameParts& game);
void AddPokerHall(GameParts& game);
void AddLooks(GameParts& game);
void AddDecorations(GameParts& game);
void AddLeaderboards(GameParts& game);
void AddMail(GameParts& game);
void AddChat(GameParts& game);
void AddGuild(GameParts& game);
void AddArena(GameParts& game);
void AddDungeonHub(GameParts& game);
void AddTrials(GameParts& game);
void AddTowerDungeons(GameParts& game);
void AddEndlessTrials(GameParts& game);
void AddPeakHunt(GameParts& game);
void AddDragon(GameParts& game);
void AddSecretDungeon(GameParts& game);
void AddBattle(GameParts& game);
void AddTutorial(GameParts& game);

/// In the order in which they start.
inline std::vector<GameParts::Feature> AllFeatures() {
  // The order counts within each kind only: GameParts runs the utilities of all features first,
  // then all models, then all systems. A system of AddCore therefore comes before one of AddMail,
  // but after AddMail's models. Order also decides between two unlock rules for the same kind of
  // condition, where the later one replaces the earlier.
  return {AddCore,         AddMainScreens,   AddChapters,      AddMall,      AddGiftPacks, AddGrowthFunds,
          AddBoxes,        AddGoods,         AddActivityHub,   AddDraws,     AddDays,      AddSmallActivities,
          AddFestival,     AddCommanders,    AddArtifacts,     AddDefenses,  AddHeroes,    AddPets,
          AddRunes,        AddTalents,       AddEquipment,     AddPokerHall, AddLooks,     AddDecorations,
          AddLeaderboards, AddMail,          AddChat,          AddGuild,     AddArena,     AddDungeonHub,
          AddTrials,       AddTowerDungeons, AddEndlessTrials, AddPeakHunt,  AddDragon,    AddSecretDungeon,
          AddBattle,       AddTutorial};
}

}  // namespace App::Runtime
