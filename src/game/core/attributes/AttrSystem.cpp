/*
 * Combines the attributes that the registered features hold into the player's merged sheet, and
 * derives hero attack, the hero and wall sheets and the battle power from them. `Refresh` has the
 * containers recompute their shares, and `Of` reads whatever the last refresh left. A public
 * method therefore refreshes at most once, before it reads, and goes on with helpers that don't
 * refresh again. Only the battle power is cached.
 */
#include "game/core/attributes/AttrSystem.h"

#include "config/Attributes.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "config/units/Defenses.h"
#include "config/units/Heroes.h"
#include "engine/base/Lists.h"
#include "engine/base/Numbers.h"
#include "engine/core/Loop.h"
#include "game/core/GameEvents.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/interfaces/heroes/IHeroModel.h"
#include "game/interfaces/heroes/IHeroSystem.h"

namespace App::Runtime::Modules {
namespace {

using AttrType = AllAttrsCtrl::AttrType;
using enum AttrType;
using Cfg::HeroAttrType;

// `GetAttrs` merges by this table, so a feature that registers but isn't listed here doesn't reach
// the player's attributes. The names label the shares in the merged container.
constexpr std::pair<SystemType, std::string_view> sources[] = {
    {SystemType::Equip, "Equip"},         {SystemType::Hero, "Hero"},     {SystemType::DefensiveWall, "DefensiveWall"},
    {SystemType::Commander, "Commander"}, {SystemType::Rune, "Rune"},     {SystemType::Artifact, "Artifact"},
    {SystemType::Tower, "Tower"},         {SystemType::Talent, "Talent"},
};

/// Adds every attribute from `first` on, without bonuses.
void Merge(AllAttrsCtrl& to, const AllAttrsCtrl& from, std::string_view source, AttrType first = None) {
  // `first` goes by the numbers of the enumerators: starting at `HP` passes over all lower ones,
  // so reordering them changes what is merged.
  for (const AttrCtrl& attr : from.AllAttrs())
    if (attr.Value() != 0 && attr.Cfg().Key >= first) to.AddValue(attr.Cfg().Key, attr.Value(), source);
}

/// A final value in ten-thousandths as a fraction.
float Rate(const AllAttrsCtrl& attrs, AttrType type) {
  return static_cast<float>(attrs.GetFinalAttrValue(type)) / 10000.0f;
}

}  // namespace

// Entering the game fills the containers for the first time. Setting the power to -1 makes the
// next `GetBattlePower` work it out, however recent the last result is.
void AttrSystem::OnInit() {
  handlers_.Add(RegisterEvent<EnterGameEvent>([this] { Refresh(); }));
  // Subscribed first, so that later subscribers already get the new value.
  handlers_.Add(RegisterEvent<CombatCapacityChangeEvent>([this] { lastBattlePower_ = -1; }));
}

// Keeps a bare pointer, so a container has to live as long as refreshes can happen. If a type
// comes twice, the first container stays in use.
void AttrSystem::RegisterAttrContainer(IAttrContainer& container) {
  SystemType type = container.SystemType();
  if (!Engine::Contains(containers_, type, &std::pair<SystemType, IAttrContainer*>::first)) {
    containers_.emplace_back(type, &container);
    return;
  }
  auto name = std::ranges::find(sources, type, &std::pair<SystemType, std::string_view>::first);
  Engine::Log::Error("{} 重复注册属性容器：{}", "RegisterAttrContainer",
                     name == std::end(sources) ? "Attr" : name->second);
}

// Goes in the order of registration: a container that read another one's share while refreshing
// would get old numbers from those registered after it.
void AttrSystem::Refresh() {
  for (auto [type, container] : containers_) container->RefreshAttrContainer();
}

const AllAttrsCtrl& AttrSystem::Of(SystemType type) const {
  static const AllAttrsCtrl nothing;
  for (auto [registered, container] : containers_)
    if (registered == type) return container->AttrContainer();
  return nothing;
}

AllAttrsCtrl AttrSystem::GetAttrs(bool refresh) {
  if (refresh) Refresh();
  AllAttrsCtrl merged = AllAttrsCtrl::WithAllAttrs();
  for (auto [type, source] : sources) Merge(merged, Of(type), source);
  if (IPrivilegeSystem* privileges = GetSystem<IPrivilegeSystem>()) {  // in whole percents
    // A privilege of 15 becomes 1500 ten-thousandths.
    merged.AddValue(GJSYP, privileges->GetPrivilegeNum<Cfg::Privilege::HangUpGainGoldAddPercent>() * int64_t{100},
                    "Privilege");
    merged.AddValue(CGSYP, privileges->GetPrivilegeNum<Cfg::Privilege::BattleGoldAddPercent>() * int64_t{100},
                    "Privilege");
  }
  return merged;
}

// `refresh` updates the containers but not a `merged` that was built earlier, so pass one only if
// it is current.
int64_t AttrSystem::GetDefensiveWallHp(bool refresh, const AllAttrsCtrl* merged) {
  if (refresh) Refresh();
  return merged ? merged->GetFinalAttrValue(HP) : GetAttrs(false).GetFinalAttrValue(HP);
}

// Starts from the rune shares and then puts in the player's total health. `GetAttrs(true)` has to
// come first, because it refreshes the containers that the later lines read.
AllAttrsCtrl AttrSystem::GetDefensiveWallAttrs() {
  AllAttrsCtrl merged = GetAttrs(true);
  AllAttrsCtrl wall = AllAttrsCtrl::WithAllAttrs();
  Merge(wall, Of(SystemType::Rune), "Rune");
  wall.SetValue(HP, 0, "Rune");  // already included in the merged health
  wall.SetValue(HP, GetDefensiveWallHp(false, &merged));
  wall.SetValue(DefensiveWallDRP, merged.GetFinalAttrValue(DefensiveWallDRP));
  return wall;
}

// --- Heroes

int64_t AttrSystem::GetHeroAttack(const HeroDbModel& hero, int32_t level, const AllAttrsCtrl* extra) {
  Refresh();
  IHeroSystem* heroes = GetSystem<IHeroSystem>();
  return HeroAttack(hero, level, heroes ? heroes->GetSkillAttrAddition(hero) : AllAttrsCtrl(), extra);
}

// Sums the flat attack first, then multiplies it once by 1 plus all percentages added together.
// With a sum of 1000 and bonuses of 2500 and 5000 the multiplier is 1.75 and the attack 1750. A
// hero without a table row, or a missing hero system, gives 0. `skills` is passed in so that
// `GetHeroAttrs` can use the same ones for its sheet.
int64_t AttrSystem::HeroAttack(const HeroDbModel& hero, int32_t level, const AllAttrsCtrl& skills,
                               const AllAttrsCtrl* extra) const {
  IHeroSystem* heroes = GetSystem<IHeroSystem>();
  IHeroModel* model = GetModel<IHeroModel>();
  const Cfg::HeroCfg* row = model ? model->GetHeroCfg(hero.CfgId) : nullptr;
  if (!heroes || !row) return 0;
  AttrType suitAttack = OfSuit(SpadesIncreaseAttack, row->Attr), suitFinal = OfSuit(SpadesFinalAttackP, row->Attr);
  auto value = [this](SystemType type, AttrType attr) { return Of(type).GetFinalAttrValue(attr); };

  // Not every feature counts in both terms: the commander, runes, tower and talents give only flat
  // attack here, and `skills` only a percentage.
  int64_t sum = heroes->GetBaseAttack(hero) + heroes->GetUpgradeAttack(hero, level) + value(SystemType::Hero, Attack) +
                value(SystemType::Commander, Attack) + value(SystemType::Rune, Attack) +
                value(SystemType::Artifact, Attack) + value(SystemType::Equip, Attack) +
                value(SystemType::Equip, suitAttack) + value(SystemType::Tower, Attack) +
                value(SystemType::Talent, suitAttack);
  if (extra) sum += extra->GetFinalAttrValue(Attack) + extra->GetFinalAttrValue(suitAttack);

  const AllAttrsCtrl &own = Of(SystemType::Hero), &equip = Of(SystemType::Equip);
  float multiplier = 1 + Rate(own, FinalAttackP) + Rate(skills, FinalAttackP) + Rate(own, suitFinal) +
                     Rate(Of(SystemType::Artifact), FinalAttackP) + Rate(equip, FinalAttackP) + Rate(equip, suitFinal);
  if (extra) multiplier = multiplier + Rate(*extra, FinalAttackP) + Rate(*extra, suitFinal);
  return Engine::Saturate<int64_t>(multiplier * static_cast<float>(sum));
}

AllAttrsCtrl AttrSystem::GetHeroAttrs(const HeroDbModel& hero, const AllAttrsCtrl* extra) {
  Refresh();
  IHeroSystem* heroes = GetSystem<IHeroSystem>();
  IHeroModel* model = GetModel<IHeroModel>();
  AllAttrsCtrl skills = heroes ? heroes->GetSkillAttrAddition(hero) : AllAttrsCtrl();

  AllAttrsCtrl sheet = AllAttrsCtrl::WithAllAttrs();
  sheet.SetValue(Attack, HeroAttack(hero, hero.Level, skills, extra));
  Merge(sheet, Of(SystemType::Equip), "Equip", HP);  // from `HP` on: `Attack` is already included
  Merge(sheet, Of(SystemType::Hero), "Hero", HP);
  Merge(sheet, skills, "HeroSkill", HP);
  Merge(sheet, Of(SystemType::Rune), "Rune", HP);
  Merge(sheet, Of(SystemType::Artifact), "Artifact", HP);
  Merge(sheet, Of(SystemType::Talent), "Talent", HP);
  if (extra) Merge(sheet, *extra, "Extra", HP);

  const Cfg::HeroCfg* row = model ? model->GetHeroCfg(hero.CfgId) : nullptr;
  // Without a row the sheet goes out with an attack of 0 and without the shares of suit and rank.
  if (!row) return sheet;
  // Folds what is meant for one suit or rank into the general attributes, so it has to run after
  // all merges: a `CritRate` of 500 and 300 for the hero's suit give 800. The suit's own entry
  // stays in the sheet.
  auto add = [&sheet](AttrType to, AttrType from) { sheet.AddValue(to, sheet.GetAttrValue(from), "ExtraCalc"); };
  add(CritRate, OfSuit(SpadesCritRate, row->Attr));
  add(CritHurtP, OfSuit(SpadesCritHurtP, row->Attr));
  add(AttSpeedP, OfSuit(SpadesAttSpeedP, row->Attr));
  add(AttSpeedP, OfRank(N2AttSpeedP, row->Job));
  return sheet;
}

// --- Battle power

int64_t AttrSystem::GetBattlePower() {
  double now = Engine::GetClock().realtimeSinceStartup();
  // Counts from the last calculation, not the last call: after one at 10.0, a call at 10.2 gets
  // the stored number and one at 10.35 a new one.
  if (lastBattlePower_ == -1 || now - lastBattlePowerUpdateTime_ >= 0.3) {
    lastBattlePowerUpdateTime_ = now;
    lastBattlePower_ = WorkOutBattlePower();
  }
  return lastBattlePower_;
}

int64_t AttrSystem::WorkOutBattlePower() {
  IHeroModel* heroes = GetModel<IHeroModel>();
  const auto& tables = Kestrel::App::Config::ConfigManager::Tables();
  auto all = heroes ? static_cast<float>(heroes->GetAllHeroes().size()) : 0;
  // `all` is a divisor further down.
  if (all == 0 || !tables) return 0;

  AllAttrsCtrl merged = GetAttrs(true);
  auto rate = [&merged](AttrType type) { return Rate(merged, type); };
  // The mean over the suits.
  auto suits = [](AttrType spades, auto value) {
    // Relies on the suits being numbered 0 to 3. Shares of 100, 200, 300 and 400 count as 250.
    float sum = 0;
    for (int suit = 0; suit < 4; ++suit) sum += value(OfSuit(spades, static_cast<HeroAttrType>(suit)));
    return sum * 0.25f;
  };
  auto plain = [&merged](AttrType type) { return static_cast<float>(merged.GetFinalAttrValue(type)); };
  auto levels = [heroes](Cfg::QualityType quality) {
    return static_cast<float>(heroes->GetQualityTotalLevel(quality));
  };

  auto attack = static_cast<float>(Engine::Saturate<int64_t>(suits(SpadesIncreaseAttack, plain)) +
                                   merged.GetFinalAttrValue(Attack));
  float finalAttack = suits(SpadesFinalAttackP, rate) + (rate(FinalAttackP) + 1);
  float critRate = suits(SpadesCritRate, rate) + rate(CritRate);
  // A crit adds half the damage even without bonuses: a rate of 0.2 then gives a factor of 0.2 *
  // 0.5 + 1 = 1.1 below.
  float critHurt = suits(SpadesCritHurtP, rate) + rate(CritHurtP) + 0.5f;
  float attSpeed = suits(SpadesAttSpeedP, rate) + (rate(AttSpeedP) + 1);
  // 400 SSR levels add 2 to the factor, as many N levels only 0.5.
  float level = levels(Cfg::QualityType::SSR) / 200 + 1 + levels(Cfg::QualityType::SR) / 400 +
                levels(Cfg::QualityType::R) / 600 + levels(Cfg::QualityType::N) / 800;
  int64_t initialHp = tables->TbDefensiveWallConstant->DefensiveWallInitialHp;
  // Half of the relative gain in health counts: 3000 with an initial 1000 gives 2. The factor is 1
  // for an initial value of 0, which can't be divided by.
  float wall = initialHp == 0 ? 1
                              : static_cast<float>(merged.GetFinalAttrValue(HP) - initialHp) /
                                        static_cast<float>(initialHp + initialHp) +
                                    1;
  float owned = static_cast<float>(heroes->GetOwnedHeroes().size()) / all;
  float deploy = rate(MoreDeployOneP) + 1, resistance = rate(DefensiveWallDRP) + 1;

  // Rankings compare this number: the grouping is part of it.
  float power = level * (wall * (owned * (attSpeed * ((finalAttack * attack) * (critRate * critHurt + 1))))) * deploy *
                resistance;
  return Engine::Saturate<int64_t>(power);
}

}  // namespace App::Runtime::Modules
