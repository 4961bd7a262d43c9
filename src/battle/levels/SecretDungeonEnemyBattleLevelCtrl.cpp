/*
 * Runs one battle of the secret dungeon, from the picks before it to the report of each passed
 * wave. The static callbacks receive the player's picks and hand each one to the run together with
 * the current hand, provided that a position is being fought for. OnBossDie and OnPassLevel share
 * choices_: a wave passed while a joker is still to be chosen is held back, and the choice that
 * settles the last one reports it.
 */
#include "battle/levels/SecretDungeonEnemyBattleLevelCtrl.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/core/BattleEvents.h"
#include "config/Tables.h"
#include "game/core/GameArchitecture.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonModel.h"
#include "game/interfaces/dungeons/secret/ISecretDungeonSystem.h"

namespace Game::Runtime::System::Battle {

using namespace App::Runtime::Modules;
using App::Runtime::GameArchitecture;
using Cfg::SecretPosType;

ISecretDungeonModel* SecretDungeonEnemyBattleLevelCtrl::Dungeon() {
  return GameArchitecture::Interface().GetModel<ISecretDungeonModel>();
}

ISecretModuleData* SecretDungeonEnemyBattleLevelCtrl::Position() {
  auto* dungeon = Dungeon();
  return dungeon ? dungeon->GetSecretPosData(dungeon->BattlePos()) : nullptr;
}

static ISecretDungeonSystem* Run() { return GameArchitecture::Interface().GetSystem<ISecretDungeonSystem>(); }

void SecretDungeonEnemyBattleLevelCtrl::OnEnter() {
  if (auto* run = Run(); run && Position()) run->OnEnterBattle();
}

void SecretDungeonEnemyBattleLevelCtrl::OnEnd() {
  if (auto* run = Run()) run->OnExitBattle();
}

// The chapter number is ignored. A battle outside a run gets the same waves as a position without
// a boss.
std::vector<const Cfg::EnemyWaveCfg*> SecretDungeonEnemyBattleLevelCtrl::GetEnemyWaveCfgList(int) {
  const auto* position = Position();
  bool isBoss = position && position->PosType() == SecretPosType::Boss;
  return WavesOf(isBoss ? Rules::Waves::SecretBosses : Rules::Waves::SecretDungeon);
}

// --- Picks

void SecretDungeonEnemyBattleLevelCtrl::OnStart() {
  const auto* position = Position();
  int picks = Battle::Current().Tables->SecretDungeonSetting->FirstEnterChallengeRecruit;
  // Picks already stored are taken off those earned. With a setting of 3, two battles and five
  // stored picks, 0 remain and the battle counts as new. A sixth pick, stored for this very
  // battle, would give -1 and mark it as a repeat.
  if (const auto* run = position ? Dungeon()->GetChallengeDungeonDetail() : nullptr) {
    const auto& before = run->SaveBattleData;
    picks += before.battle_times() - before.select_hero_times() - before.select_joker_times();
  }
  bool isFirst = picks >= 0;
  // Added only after the test for a first visit, which has to see the balance without this
  // battle's own pick. An elite position gives a joker instead, below.
  if (isFirst && position && position->PosType() == SecretPosType::Enemy) ++picks;
  lastSelectHeroTimes_ = std::max(picks, 0);
  auto& game = GameArchitecture::Interface();
  if (picks > 0)
    game.SendEvent(RecruitHeroesEvent{.OnSelectAction = OnSelectHero});
  else
    game.GetSystem<BattleHerosPrepareSystem>()->AfterAddHeroToTeam().Forget();
  if (isFirst && position && position->PosType() == SecretPosType::Elite) OfferJoker();
}

/// Bosses of the last wave give no joker. That of another who falls last is still of use, since the run keeps the hand:
/// the player chooses it before he wins.
void SecretDungeonEnemyBattleLevelCtrl::OnBossDie(int wave, int maxWave) {
  if (wave == maxWave) return;
  // Counted before the offer, so that the choice finds it in choices_ however soon it comes.
  ++choices_;
  OfferJoker();
}

void SecretDungeonEnemyBattleLevelCtrl::OnPassLevel(int wave) {
  if (choices_ > 0)
    passedWave_ = wave;
  else
    ModeBattleLevelCtrl::OnPassLevel(wave);
}

void SecretDungeonEnemyBattleLevelCtrl::OfferJoker() {
  GameArchitecture::Interface().SendEvent(GetJokerEvent{.FinishAction = OnSelectJoker});
}

static std::vector<App::Protobuf::HeroData> Hand() {
  std::vector<App::Protobuf::HeroData> hand;
  for (const auto* card : GameArchitecture::Interface().GetSystem<BattleHerosPrepareSystem>()->Hand().Cards()) {
    auto& hero = hand.emplace_back();
    hero.set_id(card->ID());
    hero.set_pos_index(card->Index);
    hero.set_star(card->Star);
  }
  return hand;
}

void SecretDungeonEnemyBattleLevelCtrl::OnSelectHero(int heroId) {
  if (auto* run = Run(); run && Position()) run->SelectHero(Position()->Pos, heroId, Hand()).Forget();
}

void SecretDungeonEnemyBattleLevelCtrl::OnSelectJoker(int jokerId) {
  if (auto* run = Run(); run && Position()) run->SelectJoker(Position()->Pos, jokerId, Hand()).Forget();
  auto* level = dynamic_cast<SecretDungeonEnemyBattleLevelCtrl*>(Battle::Current().Level);
  // The joker offered at the start of an elite battle is not in choices_, so the count must be
  // above 0 before it is lowered.
  bool isLast = level && level->choices_ > 0 && --level->choices_ == 0;
  // choices_ is 0 by now, so this call goes through to the base class. A passedWave_ of 0 means
  // that no wave was held back.
  if (isLast && level->passedWave_) level->OnPassLevel(level->passedWave_);
}

}  // namespace Game::Runtime::System::Battle
