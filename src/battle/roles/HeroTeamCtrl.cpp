/*
 * Turns each new hand of cards into heroes on the field. TakeHand compares the hand with the
 * heroes already placed, replaces or upgrades them, applies jokers that add stars, waits for
 * resources and, if the battle is running, casts the lasting skills anew. The array heroes_ has
 * one handle for each place in the hand, and team_ is the list without gaps that is built from it,
 * so the two must be synchronised whenever a place changes. Coroutines hold a SameBattle and test
 * it after waiting, because the battle may have ended meanwhile.
 */
#include "battle/roles/HeroTeamCtrl.h"

#include "battle/cards/BattleHerosPrepareSystem.h"
#include "battle/cards/IJokerSystem.h"
#include "battle/roles/BattleCommander.h"
#include "battle/roles/BattleTower.h"
#include "battle/roles/BattleWall.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/skills/SkillSystem.h"
#include "config/battle/Jokers.h"
#include "engine/draw/SceneDrawables.h"
#include "framework/services/resources/ResManager.h"
#include "game/core/GameArchitecture.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::AllAttrsCtrl;
using Kestrel::Core::Manager::ResManager;

static const std::string Owner = "HeroTeamCtrl", JokerEffect = "BattleFX_JokerEffect", NewStarEffect = "BattleNewStar";

static auto Cards() { return App::Runtime::GameController().GetSystem<BattleHerosPrepareSystem>(); }
static auto Jokers() { return App::Runtime::GameController().GetSystem<IJokerSystem>(); }
static IBattleHeroDataProvider& Provider() { return *Battle::Current().Entry.HeroDataProvider; }

// --- Places

BattleHero* HeroTeamCtrl::GetBattleHero(int index) {
  // Null for an index out of range as well as for an empty place, so callers test the result
  // instead of the index.
  return index >= 0 && index < std::ssize(heroes_) ? heroes_[index].Get() : nullptr;
}

// Takes the displayed place, ShowIndex on the card, which is a different number from the Index
// used for heroes_. If the parent, its "Hero" child or the place is missing, the result is the
// zero vector.
Engine::Vector2 HeroTeamCtrl::GetHeroPos(int showIndex) {
  const auto& parent = Battle::Current().Parents.Player;
  const auto* places = parent ? parent->Find("Hero") : nullptr;
  if (!places || showIndex < 0 || showIndex >= std::ssize(places->Children())) return {};
  return places->Children()[showIndex]->Position().XY();
}

// Keeps the order of the hand. With only places 1 and 3 filled, team_ has two entries and the hero
// of place 1 is the leader.
void HeroTeamCtrl::SyncBattleList() {
  team_.clear();
  for (const auto& hero : heroes_)
    if (hero) team_.push_back(hero.Get());
}

void HeroTeamCtrl::SetShown(bool shown) {
  for (const auto& hero : heroes_)
    if (hero) hero->SetShown(shown);
  if (auto* commander = commander_.Commander()) commander->SetShown(shown);
}

// --- A new hand

Engine::Task<> HeroTeamCtrl::TakeHand(const HeroPrepareTeamList& hand) {
  auto& battle = Battle::Current();
  SameBattle same;
  Changes changes = co_await TakeCards(hand);
  if (!same) co_return;
  // Comes before the wait below, because a hero who gains a star here registers further resources
  // through AddPreLoadRes.
  DoJokerEffect(changes);
  LoadPASkillRes();
  co_await battle.Resources->LoadAddRes();
  if (!same) co_return;

  commander_.UpdateCommanderAttack(team_);
  if (!battle.IsBattle) co_return;  // `OnStart` will start the team
  StartTeam(changes);
  SetShown(true);
  ShowGrowth(changes, hand);
  towers_.UpdateTowerAttack(team_);
  wall_.UpdateWallAttack(team_);
}

// Goes through the places in order. The same hero stays and at most changes his star; otherwise
// the old one is recycled and a new one created. The hand must have an entry for every place in
// heroes_, empty ones included.
Engine::Task<HeroTeamCtrl::Changes> HeroTeamCtrl::TakeCards(const HeroPrepareTeamList& hand) {
  Changes changes;
  SameBattle same;
  for (size_t i = 0; i < heroes_.size(); ++i) {
    // A copy, so that this pass keeps working with the same card while it waits for CreateHero.
    const HeroPrepare card = hand.HeroList()[i];
    BattleHero* hero = heroes_[i].Get();
    if (hero && hero->GetHeroCfg() == card.Cfg) {
      if (hero->Data().Star() != card.Star) {
        hero->SetStar(card.Star);
        AddPreLoadRes(*hero);
        changes.NewStar.emplace_back(*hero);
      }
      hero->SetCard(card);
      continue;
    }
    Kestrel::Extension::BigNumber damage;  // the place keeps the damage that it has done
    if (hero) {
      damage = hero->Data().HurtCount();
      RecycleDefender(*hero);
      // Must happen before CreateHero waits: team_ holds plain pointers, and other code can read
      // it during the wait.
      SyncBattleList();
    }
    if (!card.Cfg) continue;
    co_await CreateHero(card);
    if (!same) co_return changes;
    hero = heroes_[i].Get();
    // CreateHero leaves the place empty if no object could be spawned.
    if (!hero) continue;
    hero->Data().SetHurtCount(damage);
    AddPreLoadRes(*hero);
    changes.Created.emplace_back(*hero);
  }
  co_return changes;
}

// If the child, its renderer or the icon is missing, the object keeps the sprite it has.
static void ShowIcon(const Engine::SceneObject& object, std::string_view child, const Engine::SpriteRef& icon) {
  auto* place = object.Find(child);
  if (auto* drawn = place && icon ? place->Get<Engine::SpriteRenderer>() : nullptr) drawn->sprite = icon;
}

// The card is passed by value, so the coroutine owns it across its waits. Everything is loaded
// before the object is spawned, so leaving early because the battle has changed leaves no
// half-built hero behind.
Engine::Task<> HeroTeamCtrl::CreateHero(HeroPrepare card) {
  SameBattle same;
  const auto& cfg = *card.Cfg;
  auto figure = co_await LoadFigure(LookOf(cfg).SpineRes);
  auto rank = co_await ResManager::LoadSpriteAsync(cfg.CardIcon.AtlasName, cfg.CardIcon.SpriteName);
  auto suit = co_await ResManager::LoadSpriteAsync(cfg.AttrIcon.AtlasName, cfg.AttrIcon.SpriteName);
  if (!same) co_return;
  auto* object = SpawnDefender("BattleHero", BattleCfg::s_HeroClickLayer, figure, cfg.BattleScale);
  if (!object) co_return;
  ShowIcon(*object, "Job", rank);
  ShowIcon(*object, "Attr", suit);
  auto& hero = object->GetOrAdd<BattleHero>();
  hero.SetPos(GetHeroPos(card.ShowIndex));
  hero.Init(card, Provider().GetHeroAllAttrsCtrl(card.ID()));
  heroes_[card.Index] = hero;
  SyncBattleList();
  // Begins last, when the hero has his place, his data and his entry in team_.
  hero.Begin();
}

// --- Jokers that add stars to the cards of a bond, once for each card

void HeroTeamCtrl::DoJokerEffect(Changes& changes) {
  auto cards = Cards();
  auto jokers = Jokers();
  if (!cards || !jokers) return;
  for (const auto* joker : jokers->GetSelectedPassiveJokerCfgList()) {
    const auto* effect = dynamic_cast<const Cfg::JokerDataBondClassAttr*>(&*joker->LogicData);
    if (!effect) continue;
    for (const auto& bond : cards->GetCurActivedFettersList()) {
      // The effect's level is a minimum: with Level 2, a bond at level 1 is skipped, while levels
      // 2 and 3 count.
      if (bond.Cfg->Class != effect->BondClass || bond.FetterLevel < effect->Level) continue;
      for (int index : bond.HeroIndexes) {
        BattleHero* hero = GetBattleHero(index);
        // The insertion fails if this joker has already served this hero, so neither a second
        // matching bond nor a later hand adds the stars again. The record lives on the hero, so a
        // newly created one starts without it.
        if (!hero || !hero->UsedJobIdList.insert(joker->ID).second) continue;
        // The upgrade goes to the card in the hand, and the star is read back from there. As card
        // and hero then agree, the next TakeCards doesn't see another change.
        cards->HeroUpgrade(index, effect->StarAdd, true);
        int star = cards->Hand().HeroList()[index].Star;
        if (star == hero->Data().Star()) continue;  // he had all stars already
        hero->SetStar(star);
        AddPreLoadRes(*hero);
        changes.NewStar.emplace_back(*hero);
      }
    }
  }
}

void HeroTeamCtrl::ShowGrowth(const Changes& changes, const HeroPrepareTeamList& hand) const {
  auto& effects = *Battle::Current().Effects;
  for (const auto& hero : changes.NewStar)
    if (hero) effects.PlayHitEff(NewStarEffect, hero->FigureAt(0), false, hero.Get());
  for (const auto* card : hand.Cards())
    if (auto* hero = card->IsJokerEffect ? heroes_[card->Index].Get() : nullptr)
      effects.PlayHitEff(JokerEffect, hero->FigureAt(0.5f), false, hero);
  // The marks are cleared once shown, or the next hand would play the same effects again.
  if (auto cards = Cards()) cards->Hand().ClearJokerEffects();
}

// --- Skills

void HeroTeamCtrl::StartTeam(const Changes& changes) {
  // The lasting skills are renewed before any hero starts his own skill, so that he starts with
  // the current bonds and jokers in force.
  SkillSystem::Current().RemovePASkillList();
  DeployPASkill();
  for (const auto& hero : changes.Created)
    if (hero) hero->StartSkill();
  for (const auto& hero : changes.NewStar) {  // continues from its current progress
    auto* skill = hero ? hero->GetBattleComponent<SkillCtrl>() : nullptr;
    if (skill && !skill->Deploy()) skill->Begin(skill->CurSpendTime());
  }
}

// Heroes at (0, 2) and (2, 4) add up to (2, 6), which gives (1, 3). An empty team returns the sum
// as it is, to avoid dividing by zero.
Engine::Vector2 HeroTeamCtrl::GetTeamCenterPos() const {
  Engine::Vector2 sum;
  for (const BattleRole* hero : team_) sum += hero->GetPos();
  return team_.empty() ? sum : sum / static_cast<float>(team_.size());
}

/// The order matters: later skills may build on earlier ones.
void HeroTeamCtrl::DeployPASkill() {
  // Skills of bonds and jokers and the carried ones are cast by the leader, who is null if the
  // team is empty; each hero casts his own passive skills. That loop runs over a copy of team_, so
  // a change to the team during a cast cannot break it.
  auto& skills = SkillSystem::Current();
  BattleRole* leader = GetLeaderHero();
  if (auto cards = Cards()) skills.DeployPASkillByList(leader, cards->GetAllFetterPASkill(), true);
  if (auto jokers = Jokers()) skills.DeployPASkillByList(leader, jokers->GetAllJokerPASkill(), true);
  skills.DeployPASkillByList(leader, carrySkills_, true);
  for (BattleRole* hero : RoleList(team_))
    skills.DeployPASkillByList(hero, Provider().GetHeroPassiveSkillList(hero->GetHeroCfg()->Id), true);
  commander_.DeployPASkill();
  towers_.DeployPASkill();
  wall_.DeployPASkill();
}

// Reads the skill from the hero's current data, so a new star must be set before this is called.
void HeroTeamCtrl::AddPreLoadRes(const BattleHero& hero) const {
  const auto& cfg = *hero.GetHeroCfg();
  Battle::Current().Resources->AddPreLoadResKey(LookOf(cfg).SpineRes, PreResType::SkeletonData, cfg.Name);
  SkillSystem::Current().AddPreLoadRes(hero.Data().SkillId(), cfg.Name, hero.SkinId());
}

// Gathers the skills of bonds, jokers and heroes so that they are requested before DeployPASkill
// casts them. An id that occurs twice is passed on twice.
void HeroTeamCtrl::LoadPASkillRes() const {
  std::vector<int32_t> all;
  if (auto cards = Cards())
    for (const auto& bond : cards->GetActiveFetters()) all.push_back(bond.SkillId);
  if (auto jokers = Jokers()) Engine::Append(all, jokers->GetAllJokerPASkill());
  for (const auto& hero : heroes_)
    if (hero) Engine::Append(all, Provider().GetHeroPassiveSkillList(hero->GetHeroCfg()->Id));
  SkillSystem::Current().AddPreLoadResBySkillList(all, "hero");
}

// --- The steps of a battle

void HeroTeamCtrl::InitData(Battle& battle) {
  // Uses the attribute keys of the Monster type, which is also the default type of EnemyData.
  battle.HeroSide.EmenyAttrCtrl.Init(AllAttrsCtrl::GetAttrKeyListByType(Cfg::Role::BattleAttrType::Monster));
}

void HeroTeamCtrl::AddLoadRes(Battle& battle) {
  battle.Resources->AddPreLoadResKey("BattleHero", PreResType::SceneObject, Owner);
  battle.Resources->AddPreLoadResKey(JokerEffect, PreResType::SceneObject, Owner);
  battle.Resources->AddPreLoadResKey(NewStarEffect, PreResType::SceneObject, Owner);
}

void HeroTeamCtrl::OnEnter(Battle& battle) { battle.HeroSide.Reset(); }

void HeroTeamCtrl::OnStart(Battle&) {
  // Passes every place as newly created, since heroes dealt before the battle have not been
  // started by TakeHand. StartTeam skips the empty handles.
  StartTeam({.Created = {heroes_.begin(), heroes_.end()}});
  if (auto cards = Cards()) cards->RememberBonds();
}

void HeroTeamCtrl::OnEnd(Battle& battle) {
  battle.HeroSide.Reset();
  for (const auto& hero : heroes_)
    if (hero) hero->End();
}

void HeroTeamCtrl::OnLeave(Battle&) {
  ClearCarrySkillData();
  // Emptied before the heroes are recycled, so that no plain pointer to them remains in the list.
  team_.clear();
  for (auto& hero : heroes_)
    if (hero) RecycleDefender(*hero);
}

}  // namespace Game::Runtime::System::Battle
