/*
 * Keeps a player's heroes, the bonds between them and their skins in one record, and answers the
 * client's requests about them. AddHeroes connects the functions to the backend: hooks for a new
 * player, for entering and for telling the whole state, the handling of hero items, the unlock
 * conditions and the API calls. Requests that cost something check first, then pay, and change the
 * record last. Handlers change hero levels through SetLevel, so that tasks hear of them, and find
 * bonds through MyBond, which first fits them to the tables.
 */
#include "growth/Heroes.h"

#include "Backend.h"
#include "Features.h"
#include "Unlocks.h"
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/economy/Tasks.h"
#include "game/heroes.pb.h"
#include "social/Looks.h"

/// The player's heroes, the bonds that they form and their skins.
namespace Backend {

namespace G = App::Protobuf;
using Cfg::item::MakeSimple;
using Kestrel::Protobuf::ErrorCode;

int32_t SumHeroLevels(const Call& call, const std::function<bool(const Cfg::HeroCfg&)>& is) {
  int32_t sum = 0;
  // A hero without a row in TbHero adds nothing. With levels 12 and 5 and an `is` that accepts
  // only the second hero, the sum is 5.
  for (auto [id, level] : call.My<Heroes>().levels)
    if (const auto* hero = call.tables.TbHero.GetOrDefault(id); hero && is(*hero)) sum += level;
  return sum;
}

namespace {

// Reports totals rather than increases, so it may run at any time. It also runs when the player
// enters, which covers the levels that the begin hook writes without SetLevel. Without heroes,
// both numbers are 0.
void CountLevels(Call& call) {
  call.Reached<Cfg::Task::HeroTotalLevel>(SumHeroLevels(call, [](const auto&) { return true; }));
  int32_t highest = 0;
  for (auto [id, level] : call.My<Heroes>().levels) highest = std::max(highest, level);
  call.Reached<Cfg::Task::SingleHeroMaxLevel>(highest);
}

/// Sets the level of a new hero, or of one who was upgraded, and reports the sum of all levels to tasks.
void SetLevel(Call& call, int32_t hero, int32_t level) {
  call.My<Heroes>().levels[hero] = level;
  CountLevels(call);
}

// Returns false and changes nothing if the player already has the hero. The item handler in
// AddHeroes passes this result on to GiveFragments along with the hero's fragment item.
bool Gain(Call& call, const Cfg::HeroCfg& hero) {
  if (call.My<Heroes>().levels.contains(hero.Id)) return false;
  SetLevel(call, hero.Id, 1);
  auto& gained = *call.Reply<G::HeroDropResponse>().add_heroes();
  gained.set_cfg_id(hero.Id);
  gained.set_level(1);
  GainLook(call, hero.PortraitId);
  return true;
}

// --- Levels

Items NextLevelCost(const Call& call, const Cfg::HeroCfg& hero, int32_t level) {
  // The row of a level holds the price of reaching it: a hero at level 4 pays what row 5 says. No
  // such row means that the hero is at the highest level.
  const auto* next = call.tables.TbHeroLevel.GetOrDefault(level + 1);
  if (!next) throw Refusal("英雄等级已满级", ErrorCode::ReachedLimit);
  // The number of fragments depends on the level alone, the gold also on the hero's quality, which
  // serves as an index into the list. at() throws if the list has no entry for that quality.
  return {MakeSimple(hero.FragmentItemId, next->Fragment),
          MakeSimple(call.ItemOf(Cfg::ItemType::Gold).ID, next->QualityCosts.at(static_cast<size_t>(hero.Quality)))};
}

// Guards the requests that name a hero. After it, the hero is certain to have both a row and an
// entry in `levels`, so reading the level with [] can't add a hero by accident.
const Cfg::HeroCfg& Owned(const Call& call, int32_t id) {
  const auto* hero = call.tables.TbHero.GetOrDefault(id);
  if (!hero || !call.My<Heroes>().levels.contains(id)) throw Refusal("英雄未获得");
  return *hero;
}

// Needs a hero whom the player has, as at() throws for others.
void TellHero(const Call& call, int32_t id, G::HeroDbModelPb& hero) {
  hero.set_cfg_id(id);
  hero.set_level(call.My<Heroes>().levels.at(id));
}

// NextLevelCost refuses at the highest level before anything is paid, and the level rises only
// after the payment.
void Upgrade(Call& call) {
  const auto& hero = Owned(call, call.Get<G::HeroUpgardeLevelRequest>().hero_cfg_id());
  int32_t level = call.My<Heroes>().levels[hero.Id];
  call.Pay(NextLevelCost(call, hero, level));
  SetLevel(call, hero.Id, level + 1);
  TellHero(call, hero.Id, *call.Reply<G::HeroUpgardeLevelResponse>().mutable_hero());
}

/// Upgrades heroes in the order that the client has chosen, each as far as the player can pay for it.
void UpgradeMany(Call& call) {
  auto& reply = call.Reply<G::HeroOneClickUpgardeLevelResponse>();
  std::set<int32_t> done;
  for (int32_t id : call.Get<G::HeroOneClickUpgardeLevelRequest>().hero_cfg_id_list()) {
    // A hero named twice is handled once, so the reply doesn't repeat him: the list 7, 7, 3
    // upgrades 7, then 3.
    if (!done.insert(id).second) continue;
    const auto& hero = Owned(call, id);
    int32_t level = call.My<Heroes>().levels[id];
    // The row is checked first because NextLevelCost throws at the highest level, which would end
    // the whole request instead of just this loop. A hero at level 4 with enough for two steps
    // pays for rows 5 and 6 and leaves the loop at level 6.
    while (call.tables.TbHeroLevel.GetOrDefault(level + 1) && call.CanPay(NextLevelCost(call, hero, level)))
      call.Pay(NextLevelCost(call, hero, level++));
    // Runs once per hero after all his payments, so tasks get the final level and not each step in
    // between.
    SetLevel(call, id, level);
    TellHero(call, id, *reply.add_heroes());
  }
}

// --- Bonds

const Cfg::HeroBondCfg& BondRow(const Call& call, int32_t type) {
  return NeedRow(call.tables.TbHeroBond, static_cast<Cfg::HeroBondType>(type), "There is no such bond.");
}

// Creates the bond at its first use and gives it one step per reward in the table. New steps start
// at 1, not reached: saved steps 3, 2 become 3, 2, 1 when the row has three rewards. Callers rely
// on this to use the same index for `steps` and `Reward`.
Bond& MyBond(Call& call, const Cfg::HeroBondCfg& row) {
  Bond& bond = call.My<Heroes>().bonds[static_cast<int32_t>(row.Type)];
  bond.steps.resize(row.Reward.size(), 1);
  return bond;
}

void TellBond(Call& call, const Cfg::HeroBondCfg& row, G::HeroBondDbModelPb& reply) {
  const Bond& bond = MyBond(call, row);
  reply.set_bond_type(static_cast<int32_t>(row.Type));
  reply.set_bond_level(bond.awakened);
  reply.mutable_bond_reward_status_list()->Add(bond.steps.begin(), bond.steps.end());
}

/// Marks the bond rewards that a battle has earned. The server doesn't know the battle, so it trusts the client's
/// numbers.
void SyncBonds(Call& call) {
  auto& reply = call.Reply<G::HeroBondInfoSyncResponse>();
  for (const auto& info : call.Get<G::HeroBondInfoSyncRequest>().bond_infos()) {
    const auto& row = BondRow(call, info.bond_type());
    Bond& bond = MyBond(call, row);
    // The two lists may differ in length, so the loop ends with the shorter one. Only steps below
    // 2 change, or a taken reward could be taken again. With the numbers 3, 5, 8 and a reported 5,
    // the steps 3, 1, 1 become 3, 2, 1.
    for (size_t step = 0; step < std::min(bond.steps.size(), row.Number.size()); ++step)
      if (bond.steps[step] < 2 && info.bond_number() >= row.Number[step]) bond.steps[step] = 2;
    TellBond(call, row, *reply.add_hero_bonds());
  }
}

void TakeBondReward(Call& call) {
  const auto& request = call.Get<G::HeroGetBondActiveRewardRequest>();
  const auto& row = BondRow(call, request.bond_type());
  Bond& bond = MyBond(call, row);
  // A negative index turns into a huge number here, so the check of the size refuses it too.
  auto step = static_cast<size_t>(request.reward_index());
  if (step >= bond.steps.size() || bond.steps[step] != 2) throw Refusal("未达到领取条件");
  // Only a step at 2 gets here, and 3 closes it, so each reward is given once.
  bond.steps[step] = 3;
  call.Give({row.Reward[step]});
  TellBond(call, row, *call.Reply<G::HeroGetBondActiveRewardResponse>().mutable_hero_bond());
}

void AwakenBond(Call& call) {
  const auto& row = BondRow(call, call.Get<G::HeroBondUpgradeLevelRequest>().bond_type());
  Bond& bond = MyBond(call, row);
  // The second check keeps the index of the payment below within the list when it has fewer than
  // three entries.
  if (bond.awakened >= 3 || static_cast<size_t>(bond.awakened) >= row.NeedBondAwakenResource.size())
    throw Refusal("羁绊已觉醒", ErrorCode::ReachedLimit);
  // Conditions are listed under the level that they lead to, hence the + 1. If several rows match,
  // all of them must hold.
  for (const auto& guard : call.tables.AwakenCondition.DataList())
    if (guard.Type == row.Type && guard.BondAwakenLevel == bond.awakened + 1 && !AllHold(call, guard.UnlockConditions))
      throw Refusal("觉醒条件未达成", ErrorCode::LevelLow);
  // Costs are counted from 0: the first awakening pays entry 0, while `awakened` is still 0.
  call.Pay({row.NeedBondAwakenResource[bond.awakened]});
  ++bond.awakened;
}

// --- Skins

/// Refuses a skin that no hero of the player can wear.
const Cfg::HeroSkinCfg& SkinRow(const Call& call, int32_t id) {
  // Heroes list their skins, so the search goes through the heroes and ends at the first who fits.
  for (const auto& hero : call.tables.TbHero.DataList())
    if (hero.AwakeSkinUnlock && Contains(hero.AwakeSkins, id) && call.My<Heroes>().levels.contains(hero.Id))
      return call.tables.TbHeroSkin.Get(id);
  throw Refusal("英雄未获得");
}

void RaiseSkin(Call& call) {
  const auto& row = SkinRow(call, call.Get<G::HeroSkinUpgradeStarRequest>().skin_id());
  if (!AllHold(call, call.tables.TbHeroConstant->HeroSkinLockConditions))
    throw Refusal("皮肤功能未解锁", ErrorCode::LevelLow);
  // A skin that was never raised starts at star 0, which counts as locked. Its first star, paid
  // with fragments like the later ones, unlocks it.
  Skin& skin = call.My<Heroes>().skins[row.Id];
  const auto* next = call.tables.TbHeroSkinStar.GetOrDefault(skin.star + 1);
  if (!next) throw Refusal("皮肤已满星", ErrorCode::ReachedLimit);
  call.Pay({MakeSimple(row.FragmentItemId, next->CostFragment)});
  ++skin.star;
}

// Serves both putting on and taking off. Either needs a skin with at least one star.
void WearSkin(Call& call, int32_t id, bool worn) {
  Skin& skin = call.My<Heroes>().skins[SkinRow(call, id).Id];
  if (skin.star < 1) throw Refusal("皮肤未解锁");
  skin.worn = worn;
}

void Tell(Call& call) {
  const Heroes& mine = call.My<Heroes>();
  auto& reply = call.Reply<G::HeroDataResponse>();
  for (auto [id, level] : mine.levels) TellHero(call, id, *reply.add_heroes());
  // Goes through the table and not the record, so the client also hears of bonds that the player
  // has never touched.
  for (const auto& row : call.tables.TbHeroBond.DataList()) TellBond(call, row, *reply.add_hero_bonds());
  for (const auto& [id, skin] : mine.skins) {
    auto& told = *reply.add_hero_skins();
    told.set_cfg_id(id);
    told.set_lv(skin.star);
    told.set_is_wear(skin.worn);
  }
}

}  // namespace

void AddHeroes(Features& all) {
  all.gain[Cfg::ItemType::Hero] = [](Call& call, const auto& item, auto& shown) {
    const auto& row = RowOf(call.tables.TbHero, item.Id);
    call.GiveFragments(item, Gain(call, row), row.FragmentItemId, shown);
  };
  all.begin.push_back([](Call& call) {
    bool grown = call.options.grown;
    // A grown player starts with the default heroes and all up to SSR, at level 12; others get
    // only the default heroes, at level 1.
    for (const auto& hero : call.tables.TbHero.DataList())
      if (hero.DefaultUnlock || (grown && hero.Quality <= Cfg::QualityType::SSR))
        call.My<Heroes>().levels[hero.Id] = grown ? 12 : 1;
  });
  all.enter.push_back(CountLevels);
  all.tell.push_back(Tell);
  all.Unlock<Cfg::HeroTotalLevelUnlock>(
      [](const Call& call) { return SumHeroLevels(call, [](const auto&) { return true; }); });
  all.Unlock<Cfg::HeroLevelUnlockByJob>([](const Call& call, const Cfg::HeroLevelUnlockByJob& condition) {
    return SumHeroLevels(call, [&](const auto& hero) { return hero.Job == condition.HeroJobType; });
  });
  all.Unlock<Cfg::HeroLevelUnlockByAttr>([](const Call& call, const Cfg::HeroLevelUnlockByAttr& condition) {
    return SumHeroLevels(call, [&](const auto& hero) { return hero.Attr == condition.HeroAttrType; });
  });
  all.Add("api/v1/Hero/UpgradeLevel", Upgrade);
  all.Add("api/v1/Hero/OneClickUpgradeLevel", UpgradeMany);
  all.Add("api/v1/Hero/BondInfoSync", SyncBonds);
  all.Add("api/v1/hero/GetBondActiveReward", TakeBondReward);
  all.Add("api/v1/hero/UpgradeBondLevel", Cfg::FeatureType::BondAwaken, AwakenBond);
  all.Add("api/v1/Hero/UpgradeHeroSkinStar", RaiseSkin);
  all.Add("api/v1/Hero/WearHeroSkin",
          [](Call& call) { WearSkin(call, call.Get<G::HeroWearSkinRequest>().skin_id(), true); });
  all.Add("api/v1/Hero/TakeOffSkin",
          [](Call& call) { WearSkin(call, call.Get<G::HeroTakeOffSkinRequest>().skin_id(), false); });
}

}  // namespace Backend
