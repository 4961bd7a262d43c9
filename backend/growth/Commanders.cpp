/*
 * Keeps the commanders a player owns in one record and answers the requests that raise their
 * level, star or skin and choose who fights. A handler checks ownership and limits first, pays if
 * there is a price, then changes the record and copies the new state into its reply. Commanders
 * arrive in three ways: as defaults of a new account, as a gained item, or through their first
 * star. CountLevels passes the levels on to the tasks after such changes and when the player
 * enters.
 */
#include "growth/Commanders.h"

#include "Backend.h"
#include "Features.h"
#include "config/FeatureType.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/economy/Tasks.h"
#include "game/commanders.pb.h"
#include "social/Looks.h"

/// The commanders who lead the player's battles.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

struct Commander {
  // Gained as an item, a commander starts at star 0; unlocked by RaiseStar, at star 1. The star
  // limits how far the level may rise.
  int32_t level = 1, star = 0;
  bool inBattle = false;
  // 0 means that the skin is still locked.
  int32_t skinStar = 0;
  bool wearsSkin = false;
};
BOOST_DESCRIBE_STRUCT(Commander, (), (level, star, inBattle, skinStar, wearsSkin))

struct Commanders {
  static constexpr std::string_view Record = "commanders";
  std::map<int32_t, Commander> commanders;  // by id
};
BOOST_DESCRIBE_STRUCT(Commanders, (), (commanders))

const Cfg::CommanderCfg& Row(const Call& call, int32_t id) {
  return NeedRow(call.tables.TbCommander, id, "There is no such commander.");
}

// Refuses the request if the player lacks the commander, so callers need no check. The reference
// survives later insertions, since a std::map doesn't move its elements.
Commander& Owned(Call& call, int32_t id) {
  auto& all = call.My<Commanders>().commanders;
  auto found = all.find(id);
  if (found == all.end()) throw Refusal("指挥官尚未解锁", ErrorCode::LevelLow);
  return found->second;
}

// Star 0 is valid too and serves commanders who aren't unlocked yet. A star without an entry makes
// at() throw.
const Cfg::CommanderStarData& StarOf(const Call& call, int32_t id, int32_t star) {
  return *call.tables.TbCommanderStar.Get(id).Stars_Index.at(star);
}

void Tell(int32_t id, const Commander& state, G::CommanderDbModelPb& commander) {
  commander.set_cfg_id(id);
  commander.set_level(state.level);
  commander.set_star(state.star);
  commander.set_is_go_into_battle(state.inBattle);
  commander.set_skin_star(state.skinStar);
  commander.set_is_wear_skin(state.wearsSkin);
}

/// Adds up the levels, or the stars, of all commanders that the player has.
template <int32_t Commander::* what>
int32_t Sum(const Call& call) {
  int32_t sum = 0;
  for (const auto& [id, commander] : call.My<Commanders>().commanders) sum += commander.*what;
  return sum;
}

// Levels 12, 5 and 1 are reported as a maximum of 12 and a total of 18. Call it after the change
// that it is to count.
void CountLevels(Call& call) {
  int32_t highest = 0;
  for (const auto& [id, commander] : call.My<Commanders>().commanders) highest = std::max(highest, commander.level);
  call.Reached<Cfg::Task::SingleCommanderMaxLevel>(highest);
  call.Reached<Cfg::Task::CommanderTotalLevel>(Sum<&Commander::level>(call));
}

void RaiseLevel(Call& call) {
  int32_t id = call.Get<G::CommanderUpgardeLevelRequest>().commander_cfg_id();
  Commander& commander = Owned(call, id);
  // The table and the star both set a limit. At level 9 this reads row 10, which holds the price;
  // if the star allows only level 9, the request is refused although row 10 exists.
  const auto* next = call.tables.TbCommanderLevel.GetOrDefault(commander.level + 1);
  if (!next || commander.level >= StarOf(call, id, commander.star).LevelUpperLimit)
    throw Refusal("等级已达上限，升星可提升等级上限！", ErrorCode::ReachedLimit);
  call.Pay(next->UpgradeCost);
  ++commander.level;
  CountLevels(call);
  Tell(id, commander, *call.Reply<G::CommanderUpgardeLevelResponse>().mutable_model());
}

/// The first star unlocks a new commander.
void RaiseStar(Call& call) {
  // Owned would be wrong here, since the player may not have the commander yet.
  int32_t id = Row(call, call.Get<G::CommanderUpgardeStarRequest>().commander_cfg_id()).Id;
  auto& all = call.My<Commanders>().commanders;
  int32_t stars = 0;
  for (const auto& [other, commander] : all) stars += commander.star;
  // Checks contains first because operator[] alone would add the commander before the conditions
  // are met.
  int32_t star = all.contains(id) ? all[id].star : 0;
  // The row of the current star holds the condition and price of the next: going from star 2 to 3
  // reads row 2.
  const auto& row = StarOf(call, id, star);
  if (row.Star >= call.tables.TbCommanderStar.Get(id).Stars.back().Star)
    throw Refusal("星级已达上限", ErrorCode::ReachedLimit);
  if (stars < row.Condition.TotalStar) throw Refusal("总星级不足", ErrorCode::LevelLow);
  call.Pay({row.UpgradeCost});
  // For a new commander, operator[] creates the entry here with level 1, and the star becomes 1.
  all[id].star = star + 1;
  GainLook(call, Row(call, id).PortraitId);
  CountLevels(call);
  Tell(id, all[id], *call.Reply<G::CommanderUpgardeStarResponse>().mutable_model());
}

void GoIntoBattle(Call& call) {
  int32_t id = call.Get<G::CommanderGoIntoBattleRequest>().commander_cfg_id();
  // Must come before the loop: an id that isn't owned would otherwise clear the flag of every
  // commander.
  Commander& chosen = Owned(call, id);
  for (auto& [other, commander] : call.My<Commanders>().commanders) commander.inBattle = other == id;
  Tell(id, chosen, *call.Reply<G::CommanderGoIntoBattleResponse>().mutable_model());
}

void SwitchSkin(Call& call) {
  int32_t id = call.Get<G::CommanderSkinSwitchRequest>().commander_cfg_id();
  Commander& commander = Owned(call, id);
  if (!commander.skinStar) throw Refusal("皮肤还未解锁", ErrorCode::LevelLow);
  // No wanted state is read from the request, so sending it twice restores the former look.
  commander.wearsSkin = !commander.wearsSkin;
  Tell(id, commander, *call.Reply<G::CommanderSkinSwitchResponse>().mutable_model());
}

void RaiseSkin(Call& call) {
  int32_t id = call.Get<G::CommanderSkinUpgradeRequest>().commander_cfg_id();
  Commander& commander = Owned(call, id);
  const auto* skin = call.tables.TbCommanderSkin.GetOrDefault(Row(call, id).BindSkin);
  if (!skin || commander.skinStar >= skin->MaxStar) throw Refusal("皮肤星级已满", ErrorCode::ReachedLimit);
  call.Pay({skin->UpgradeCost});
  // The first star only unlocks the skin; wearing it takes SwitchSkin.
  ++commander.skinStar;
  Tell(id, commander, *call.Reply<G::CommanderSkinUpgradeResponse>().mutable_model());
}

void TellAll(Call& call) {
  auto& reply = call.Reply<G::CommanderDataResponse>();
  // Starts from an empty list, so several gains within one call can't list a commander twice.
  reply.Clear();
  for (const auto& [id, commander] : call.My<Commanders>().commanders) Tell(id, commander, *reply.add_list());
}

bool Gain(Call& call, const Cfg::CommanderCfg& commander) {
  // try_emplace leaves an owned commander's progress untouched. The result tells GiveFragments
  // whether he was new.
  if (!call.My<Commanders>().commanders.try_emplace(commander.Id).second) return false;
  CountLevels(call);
  TellAll(call);
  GainLook(call, commander.PortraitId);
  return true;
}

}  // namespace

bool HasCommander(const Call& call, int32_t id) { return call.My<Commanders>().commanders.contains(id); }

// Reads the given account's record, which may be another player's, and stops at the first
// commander in battle.
std::pair<int32_t, int32_t> CommanderOf(const Call& call, const Account& account) {
  for (const auto& [id, commander] : account.Get<Commanders>(call.world).commanders)
    if (commander.inBattle) return {id, commander.wearsSkin ? Row(call, id).BindSkin : 0};
  return {};
}

void AddCommanders(Features& all) {
  all.gain[Cfg::ItemType::Commander] = [](Call& call, const auto& item, auto& shown) {
    const auto& row = RowOf(call.tables.TbCommander, item.Id);
    call.GiveFragments(item, Gain(call, row), row.FragmentItemId, shown);
  };
  all.begin.push_back([](Call& call) {
    for (const auto& row : call.tables.TbCommander.DataList())
      if (row.DefaultUnlocked)
        call.My<Commanders>().commanders[row.Id] = {.level = call.options.grown ? 12 : 1,
                                                    .star = call.options.grown ? 2 : 0,
                                                    .inBattle = row.DefaultGoIntoBattle};
  });
  all.enter.push_back(CountLevels);
  all.tell.push_back(TellAll);
  all.Unlock<Cfg::CommanderTotalLevelUnlock>(Sum<&Commander::level>);
  all.Unlock<Cfg::CommanderTotalStarUnlock>(Sum<&Commander::star>);
  all.Unlock<Cfg::CommanderLevelUnlock>([](const Call& call, const Cfg::CommanderLevelUnlock& condition) {
    const auto& mine = call.My<Commanders>().commanders;
    // A commander whom the player lacks counts as level 0, below the 1 that new ones start with.
    auto commander = mine.find(condition.CommanderId);
    return commander == mine.end() ? 0 : commander->second.level;
  });
  all.Add("api/v1/Commander/UpgradeLevel", Cfg::FeatureType::CommanderUpgrade, RaiseLevel);
  all.Add("api/v1/Commander/UpgradeStar", Cfg::FeatureType::CommanderUpstar, RaiseStar);
  all.Add("api/v1/Commander/GoIntoBattle", Cfg::FeatureType::Commander, GoIntoBattle);
  all.Add("api/v1/Commander/SkinSwitch", SwitchSkin);
  all.Add("api/v1/Commander/SkinUpgradeStar", Cfg::FeatureType::Commander, RaiseSkin);
}

}  // namespace Backend
