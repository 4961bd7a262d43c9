/*
 * Assembles what the server can do. AllFeatures passes one Features object through the Add
 * functions, which fill its handlers and lists of steps. These functions are declared right here,
 * so a new feature needs both a declaration and a call; without the call it still compiles, but
 * its requests stay unregistered. ForgetInTime serves features that limit sales, by registering
 * the resets of their counts.
 */
#include "Features.h"

#include "Backend.h"
#include "config/Enumerations.h"

namespace Backend {

void AddAccounts(Features& all);
void AddActivities(Features& all);
void AddArchives(Features& all);
void AddArena(Features& all);
void AddArtifacts(Features& all);
void AddBoards(Features& all);
void AddBoxes(Features& all);
void AddCards(Features& all);
void AddCelebration(Features& all);
void AddChapters(Features& all);
void AddChat(Features& all);
void AddCommanders(Features& all);
void AddCuriosities(Features& all);
void AddDecorations(Features& all);
void AddDetails(Features& all);
void AddDeveloper(Features& all);
void AddDragon(Features& all);
void AddEndless(Features& all);
void AddEquipment(Features& all);
void AddFestival(Features& all);
void AddFirstCharge(Features& all);
void AddGiftPacks(Features& all);
void AddGrowthFunds(Features& all);
void AddGuide(Features& all);
void AddGuilds(Features& all);
void AddHeroes(Features& all);
void AddInvitations(Features& all);
void AddItems(Features& all);
void AddJokers(Features& all);
void AddLoginDays(Features& all);
void AddLooks(Features& all);
void AddLuckyCat(Features& all);
void AddLuckyDraw(Features& all);
void AddMails(Features& all);
void AddMerchant(Features& all);
void AddPayments(Features& all);
void AddPeakHunt(Features& all);
void AddPets(Features& all);
void AddPlayers(Features& all);
void AddPokerHall(Features& all);
void AddQuestionnaires(Features& all);
void AddRaces(Features& all);
void AddRebates(Features& all);
void AddRechargeEvents(Features& all);
void AddResources(Features& all);
void AddRunes(Features& all);
void AddSecretDungeon(Features& all);
void AddTalents(Features& all);
void AddTasks(Features& all);
void AddTowerDungeons(Features& all);
void AddTowers(Features& all);
void AddTrials(Features& all);
void AddUnlocks(Features& all);
void AddVitality(Features& all);
void AddWall(Features& all);
void AddWishBox(Features& all);

void Features::ForgetInTime(Counts counts, const LimitOf& limitOf) {
  // Makes the step for one limit. Both lambdas capture by value, because the steps outlive this
  // call while `limitOf` is only a reference; [=] copies the function behind it.
  auto forget = [=](Cfg::ShopLimitType limit) {
    return [=](Call& call) {
      // After five sales of a daily row and two of a weekly one, a new day drops the five and
      // keeps the two. An id without a limit matches none of the three steps, so its count stays.
      std::erase_if(counts(call), [&](const auto& count) { return limitOf(call, count.first) == limit; });
    };
  };
  newDay.push_back(forget(Cfg::ShopLimitType::Daily));
  newWeek.push_back(forget(Cfg::ShopLimitType::Weekly));
  newMonth.push_back(forget(Cfg::ShopLimitType::Monthly));
}

Features AllFeatures(const Options& options) {
  Features all;
  // The order of these calls is the order of the steps in each list, so moving a call may change
  // what runs first. When two features add the same path for players, the later one replaces the
  // handler of the earlier.
  AddAccounts(all);
  AddActivities(all);
  AddArchives(all);
  AddArena(all);
  AddArtifacts(all);
  AddBoards(all);
  AddBoxes(all);
  AddCards(all);
  AddCelebration(all);
  AddChapters(all);
  AddChat(all);
  AddCommanders(all);
  AddCuriosities(all);
  AddDecorations(all);
  AddDetails(all);
  AddDragon(all);
  AddEndless(all);
  AddEquipment(all);
  AddFestival(all);
  AddFirstCharge(all);
  AddGiftPacks(all);
  AddGrowthFunds(all);
  AddGuide(all);
  AddGuilds(all);
  AddHeroes(all);
  AddInvitations(all);
  AddItems(all);
  AddJokers(all);
  AddLoginDays(all);
  AddLooks(all);
  AddLuckyCat(all);
  AddLuckyDraw(all);
  AddMails(all);
  AddMerchant(all);
  AddPayments(all);
  AddPeakHunt(all);
  AddPets(all);
  AddPlayers(all);
  AddPokerHall(all);
  AddQuestionnaires(all);
  AddRaces(all);
  AddRebates(all);
  AddRechargeEvents(all);
  AddResources(all);
  AddRunes(all);
  AddSecretDungeon(all);
  AddTalents(all);
  AddTasks(all);
  AddTowerDungeons(all);
  AddTowers(all);
  AddTrials(all);
  AddUnlocks(all);
  AddVitality(all);
  AddWall(all);
  AddWishBox(all);
  if (options.developer) AddDeveloper(all);
  return all;
}

}  // namespace Backend
