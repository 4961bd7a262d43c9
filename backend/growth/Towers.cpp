/*
 * Keeps the player's defence towers and skill stones, and answers the requests that place, raise,
 * equip, research, craft and buy. The state is one Towers record per player, and a price is taken
 * before the star, level or stone that it buys is granted. A stone starts in NewStone, waits in
 * found if it was researched, reaches the bag through Collect and a tower through Wear, and ends
 * in Break. AddTowers ties the handlers to their routes, and sets what happens on gained items, at
 * the start and when the state is told.
 */
#include "Backend.h"
#include "Chance.h"
#include "Features.h"
#include "Unlocks.h"
#include "config/ItemType.h"
#include "config/Tables.h"
#include "config/economy/Tasks.h"
#include "config/units/Defenses.h"
#include "game/towers.pb.h"
#include "shop/Boxes.h"

/// The defence towers with their skill stones, and the workshop, institute and vault.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Cfg::QualityType;
using Kestrel::Protobuf::ErrorCode;

// A star of 0 means that the player doesn't have the tower yet; such entries exist because the
// full listing adds one for each row. The stones here and Stone::tower name each other, so TakeOff
// and Wear change both sides.
struct Tower {
  int32_t star = 0, level = 1;
  int32_t place = 0;                  // on the wall: 1: left, 2: right
  std::map<int32_t, int64_t> stones;  // by socket
};
BOOST_DESCRIBE_STRUCT(Tower, (), (star, level, place, stones))

struct Stone {
  // The row is the id in TbDefensiveTowerStone. With a tower of 0 the stone is in the bag, or in
  // the institute if its id is in Towers::found.
  int32_t row = 0, level = 1;
  int64_t exp = 0;    // returned when the stone is taken apart
  int32_t tower = 0;  // the tower that holds it
};
BOOST_DESCRIBE_STRUCT(Stone, (), (row, level, exp, tower))

struct Towers {
  static constexpr std::string_view Record = "towers";
  std::map<int32_t, Tower> towers;  // by row, which is also the tower's id, as there is one of each kind
  std::map<int64_t, Stone> stones;
  // The id given out last. It only grows, so the id of a broken stone isn't used again.
  int64_t lastStone = 0;
  std::vector<int64_t> found;  // stones still in the institute
  int32_t quality = 0;         // of the next search
  std::map<int32_t, int32_t> bought;
};
BOOST_DESCRIBE_STRUCT(Towers, (), (towers, stones, lastStone, found, quality, bought))

bool IsFound(const Towers& mine, int64_t stone) { return Contains(mine.found, stone); }

// Having an entry isn't enough, since towers not yet obtained have one with star 0. The returned
// reference stays valid while other towers are added, as map nodes don't move.
Tower& Owned(Call& call, int64_t id) {
  auto& towers = call.My<Towers>().towers;
  auto tower = towers.find(static_cast<int32_t>(id));
  if (tower == towers.end() || tower->second.star == 0) throw Refusal("未获得", ErrorCode::LevelLow);
  return tower->second;
}

/// A stone in the bag or in a tower.
Stone& Held(Call& call, int64_t id) {
  Towers& mine = call.My<Towers>();
  auto stone = mine.stones.find(id);
  // A found stone is in stones too, so both checks are needed: without the second, a stone could
  // be worn or raised before Collect has taken it out of the institute.
  if (stone == mine.stones.end() || IsFound(mine, id)) throw Refusal("未获得", ErrorCode::LackItems);
  return stone->second;
}

// Finds the price that a level asks for a quality. A quality without a price is refused in the
// same way as a level past the last. The result refers into the given list, so it lasts only as
// long as that list.
const Cfg::item::Simple& PriceFor(const std::vector<Cfg::DefensiveStoneRes>& prices, QualityType quality) {
  for (const auto& price : prices)
    if (price.Quality == quality) return price.Res;
  throw Refusal("已达上限", ErrorCode::ReachedLimit);
}

// --- Replies

void Tell(const Call& call, int32_t id, G::DefensiveTowerDbModelPb& told) {
  // Throws if there is no entry, so callers must have found or made it first.
  const Tower& tower = call.My<Towers>().towers.at(id);
  told.set_id(id);
  told.set_cfg_id(id);
  told.set_star(tower.star);
  told.set_level(tower.level);
  told.set_battle_pos(tower.place);
  for (auto [socket, stone] : tower.stones) {
    auto& worn = *told.add_wear_stone();
    worn.set_slot(socket);
    worn.set_id(stone);
  }
}

void Tell(const Call& call, int64_t id, G::DefensiveTowerStoneDbModelPb& told) {
  const Stone& stone = call.My<Towers>().stones.at(id);
  told.set_id(id);
  told.set_cfg_id(stone.row);
  told.set_level(stone.level);
  told.set_exp(stone.exp);
  told.set_wear_tower_id(stone.tower);
}

void Tell(const Towers& mine, G::DefensiveTowerResearchDbModelPb& research) {
  research.set_research_quality(mine.quality);
  for (int64_t stone : mine.found) research.add_research_reward_ids(stone);
}

/// Lists all rows, as the client doesn't reset those that are missing.
void TellShop(const Call& call, G::DefensiveTowerShopDbModelPb& shop) {
  const auto& bought = call.My<Towers>().bought;
  shop.set_last_refresh_time(call.now);
  for (const auto& row : call.tables.TbDefensiveTowerShop.DataList()) {
    auto& item = *shop.add_shop_items();
    item.set_id(row.Id);
    item.set_buy_num(Engine::At(bought, row.Id));
  }
}

// --- Towers

void Position(Call& call) {
  const auto& request = call.Get<G::DefensiveTowerSetToBattleRequest>();
  if (request.pos() < 1 || request.pos() > 2) throw Refusal("The wall has two places.");
  // The place is set first, so the loop below meets both the new tower and the one that stood
  // there, and tells both. If tower 7 moves from place 1 to place 2, where tower 9 stands, 9 gets
  // 0 and place 1 is left empty.
  Owned(call, request.tower_id()).place = request.pos();
  auto& reply = call.Reply<G::DefensiveTowerSetToBattleResponse>();
  for (auto& [id, tower] : call.My<Towers>().towers) {
    if (tower.place != request.pos()) continue;
    if (id != request.tower_id()) tower.place = 0;
    Tell(call, id, *reply.add_towers());
  }
}

void RaiseStar(Call& call) {
  const auto& request = call.Get<G::DefensiveTowerStarUpRequest>();
  auto id = static_cast<int32_t>(request.tower_id());
  const auto& row = NeedRow(call.tables.TbDefensiveTower, id, "There is no such tower.");
  // Makes an entry with star 0 if there is none, so a tower can also be obtained here by paying
  // for star 1. NeedRow comes first, as it keeps ids without a row out of the record.
  Tower& tower = call.My<Towers>().towers[id];
  const auto* next = call.tables.TbDefensiveTowerStar.GetOrDefault(tower.star + 1);
  // The client names the star it wants. If the same request comes twice, the second no longer
  // matches the next star and is refused instead of paid again.
  if (!next || request.to_star() != next->Star) throw Refusal("已达上限", ErrorCode::ReachedLimit);
  call.Pay({Cfg::item::MakeSimple(row.FragmentItemId, next->CostFragment)});
  ++tower.star;
  Tell(call, id, *call.Reply<G::DefensiveTowerStarUpResponse>().mutable_tower());
}

void RaiseLevel(Call& call) {
  const auto& request = call.Get<G::DefensiveTowerLevelUpRequest>();
  Tower& tower = Owned(call, request.tower_id());
  auto id = static_cast<int32_t>(request.tower_id());
  const auto* next = call.tables.TbDefensiveTowerLevel.GetOrDefault(tower.level + 1);
  if (!next || request.to_level() != next->Level) throw Refusal("已达上限", ErrorCode::ReachedLimit);
  // The price is in the row of the level to be reached: going from 9 to 10 pays what row 10 asks
  // for the tower's quality.
  call.Pay({PriceFor(next->LevelupCost, call.tables.TbDefensiveTower.Get(id).Quality)});
  ++tower.level;
  Tell(call, id, *call.Reply<G::DefensiveTowerLevelUpResponse>().mutable_tower());
}

// --- Skill stones

int64_t NewStone(Call& call, int32_t row) {
  Towers& mine = call.My<Towers>();
  // Ids start at 1. The experience starts at what the row gives, so even a stone that was never
  // raised returns something if the row says so.
  mine.stones[++mine.lastStone] = {.row = row, .exp = call.tables.TbDefensiveTowerStone.Get(row).Exp.Num};
  return mine.lastStone;
}

void RaiseStone(Call& call) {
  const auto& request = call.Get<G::DefensiveTowerStoneLevelUpRequest>();
  Stone& stone = Held(call, request.tower_stone_id());
  const auto* next = call.tables.TbDefensiveTowerStoneLevel.GetOrDefault(stone.level + 1);
  if (!next || request.to_level() != next->Level) throw Refusal("已达上限", ErrorCode::ReachedLimit);
  const auto& price = PriceFor(next->LevelupCost, call.tables.TbDefensiveTowerStone.Get(stone.row).Quality);
  call.Pay({price});
  ++stone.level;
  // Adds what was paid, so that Break returns it. A stone that starts with 10 and is raised for 20
  // and then 30 returns 60.
  stone.exp += price.Num;
  Tell(call, request.tower_stone_id(), *call.Reply<G::DefensiveTowerStoneLevelUpResponse>().mutable_stone());
}

/// Removes a stone from the tower that holds it, and adds that tower to the reply.
void TakeOff(Call& call, int64_t id, auto& reply) {
  Towers& mine = call.My<Towers>();
  Stone& stone = mine.stones.at(id);
  // The exchange clears the stone's side and yields its former tower; with 0 there is nothing to
  // take off and no tower is added. The tower is told after the erase, so the reply shows it
  // without the stone.
  if (int32_t wearer = std::exchange(stone.tower, 0)) {
    std::erase_if(mine.towers[wearer].stones, [id](const auto& worn) { return worn.second == id; });
    Tell(call, wearer, *reply.add_towers());
  }
}

void Wear(Call& call) {
  const auto& request = call.Get<G::DefensiveTowerEquipStoneRequest>();
  int64_t id = request.tower_stone_id();
  Stone& stone = Held(call, id);
  Tower& tower = Owned(call, request.tower_id());
  const auto* socket = call.tables.TbDefensiveTowerStoneSlot.GetOrDefault(request.slot());
  if (!socket || !AllHold(call, socket->UpgradeConditions)) throw Refusal("未解锁", ErrorCode::LevelLow);
  auto typeOf = [&](const Stone& any) { return call.tables.TbDefensiveTowerStone.Get(any.row).StoneType; };
  // Runs before the first change. The requested socket is skipped, since its stone is about to
  // leave, and so is the stone itself, which may be moving from another socket of this tower.
  for (auto [place, other] : tower.stones)
    if (place != request.slot() && other != id && typeOf(call.My<Towers>().stones.at(other)) == typeOf(stone))
      throw Refusal("不能装备相同类型的技能石");
  auto& reply = call.Reply<G::DefensiveTowerEquipStoneResponse>();
  // The stone leaves its old socket first. If that is the very socket requested, the lookup below
  // finds it empty, and the stone isn't treated as its own predecessor.
  TakeOff(call, id, reply);
  if (auto former = tower.stones.find(request.slot()); former != tower.stones.end()) {
    // Copied, since TakeOff erases the entry that former points to.
    int64_t other = former->second;
    TakeOff(call, other, reply);
    Tell(call, other, *reply.add_tower_stones());
  }
  tower.stones[request.slot()] = id;
  stone.tower = static_cast<int32_t>(request.tower_id());
  // The same tower may already be in the reply from TakeOff; this later entry has its final state.
  Tell(call, stone.tower, *reply.add_towers());
  Tell(call, id, *reply.add_tower_stones());
}

void Unwear(Call& call) {
  int64_t id = call.Get<G::DefensiveTowerUnEquipStoneRequest>().tower_stone_id();
  // Called for its check alone. A stone that no tower holds passes too, and the reply then lists
  // the stone but no tower.
  Held(call, id);
  auto& reply = call.Reply<G::DefensiveTowerUnEquipStoneResponse>();
  TakeOff(call, id, reply);
  Tell(call, id, *reply.add_tower_stones());
}

void Break(Call& call) {
  const auto& request = call.Get<G::DefensiveTowerStoneDecomposeRequest>();
  Towers& mine = call.My<Towers>();
  auto& reply = call.Reply<G::DefensiveTowerStoneDecomposeResponse>();
  int64_t exp = 0;
  for (int64_t id : request.stone_ids()) {
    // Looks in stones directly rather than through Held, so stones still in the institute can be
    // broken too. An id given twice is refused, as its first turn has erased it.
    auto stone = mine.stones.find(id);
    if (stone == mine.stones.end()) throw Refusal("未获得", ErrorCode::LackItems);
    TakeOff(call, id, reply);
    exp += stone->second.exp;
    // Comes after TakeOff and the sum, which both still need the stone.
    mine.stones.erase(stone);
    std::erase(mine.found, id);
    reply.add_stones(id);
  }
  if (reply.stones().empty()) throw Refusal("暂无技能石", ErrorCode::LackItems);
  reply.set_expect_exp(static_cast<int32_t>(exp));
  Tell(mine, *reply.mutable_research());
  call.Give({Cfg::item::MakeSimple(call.ItemOf(Cfg::ItemType::SkillStoneExperience).ID, exp)});
}

// --- The institute

void Research(Call& call) {
  Towers& mine = call.My<Towers>();
  auto quality = static_cast<QualityType>(mine.quality);
  // The stored quality decides the row and the price. The client's value has to match it, so an
  // outdated view of the institute doesn't lead to an unexpected payment.
  if (call.Get<G::DefensiveTowerResearchRequest>().quality_type() != mine.quality)
    throw Refusal("未解锁", ErrorCode::LevelLow);
  if (std::ssize(mine.found) >= call.tables.TbDefensiveTowerConstant->ReaserchMaxStoreNum)
    throw Refusal("研究所技能石已满", ErrorCode::ReachedLimit);
  const auto& row = call.tables.TbDefensiveTowerStoneResearch.Get(quality);
  call.Pay({row.CostItem});
  // Not shown as a reward, since that would cover the screen every time.
  if (row.RewardItem) call.Set(row.RewardItem->Id, call.Count(row.RewardItem->Id) + row.RewardItem->Num);

  // Draws in two steps: first a quality by its rate, then one of the stones of that quality.
  // Adding a stone to the table thus leaves the odds of the qualities as they are.
  QualityType drawn = PickByWeight(row.DefensiveStoneResearchRateList, &Cfg::DefensiveStoneResearchRate::Rate).Quality;
  std::vector<int32_t> kinds;
  for (const auto& stone : call.tables.TbDefensiveTowerStone.DataList())
    if (stone.Quality == drawn) kinds.push_back(stone.Id);
  if (kinds.empty()) throw Refusal("There are no such stones.");
  int64_t id = NewStone(call, kinds[RandomIndex(kinds.size())]);
  mine.found.push_back(id);
  // Luck carries over to the next search: from quality 2, a Chance() below the rate leads to 3,
  // and any other leads back to 0.
  mine.quality = Chance() < row.UpgradeQualityRate ? mine.quality + 1 : 0;

  auto& reply = call.Reply<G::DefensiveTowerResearchResponse>();
  Tell(mine, *reply.mutable_research());
  Tell(call, id, *reply.add_stones());
}

void Collect(Call& call) {
  Towers& mine = call.My<Towers>();
  // Counts neither worn stones nor those in the institute. With a limit of 100, a bag of 100 may
  // still take in all the requested stones, while one of 101 is refused.
  int64_t inBag = std::ranges::count_if(
      mine.stones, [&](const auto& stone) { return stone.second.tower == 0 && !IsFound(mine, stone.first); });
  // Only the last addition may exceed the limit.
  if (inBag > call.tables.TbDefensiveTowerConstant->StoneBagMaxNum)
    throw Refusal("技能石背包已满，请分解一部分技能石", ErrorCode::ReachedLimit);
  auto& reply = call.Reply<G::DefensiveTowerCollectResearchStoneResponse>();
  // Ids that aren't in found are skipped without a refusal, so a repeated request adds nothing.
  // The stone stays in stones throughout; leaving found is what puts it in the bag.
  for (int64_t id : call.Get<G::DefensiveTowerCollectResearchStoneRequest>().stone_ids())
    if (std::erase(mine.found, id) > 0) Tell(call, id, *reply.add_stones());
  Tell(mine, *reply.mutable_research());
}

// --- The workshop and the vault

void Craft(Call& call) {
  bool isTen = IsTen(call.Get<G::DefensiveTowerLotteryRequest>().lottery_draw_type());
  const auto& prices = call.tables.TbDefensiveTowerConstant.Data();
  call.PayDraw(isTen ? prices.LotteryTenCost : prices.LotteryOneCost);
  Items won;
  int32_t draws = isTen ? 10 : 1;
  // Each draw uses the full list, so an item can come up several times in ten.
  for (int32_t i = 0; i < draws; ++i)
    won.push_back(
        PickByWeight(call.tables.TbDefensiveTowerLotteryItems.DataList(), &Cfg::DefensiveTowerLotteryItemsCfg::Rate)
            .RewardItem);
  call.Give(won);
  call.Progress<Cfg::Task::LotteryTower>(draws);
  call.Reply<G::DefensiveTowerLotteryResponse>();
}

void Buy(Call& call) {
  int32_t id = call.Get<G::DefensiveTowerShopBuyRequest>().item_id();
  const auto& row = NeedRow(call.tables.TbDefensiveTowerShop, id, "The vault doesn't have it.");
  // NeedRow has to come before this, since bought[id] makes a count of 0 for an id that it doesn't
  // know yet.
  call.Exchange(call.My<Towers>().bought[id], row.DayExchangeCount, row.ExchangeCostItem, row.ExchangeItem);
  TellShop(call, *call.Reply<G::DefensiveTowerShopBuyResponse>().mutable_shop());
}

}  // namespace

void AddTowers(Features& all) {
  all.gain[Cfg::ItemType::DefenseTower] = [](Call& call, const auto& item, auto& shown) {
    const auto& row = call.tables.TbDefensiveTower.Get(item.Id);
    Tower& tower = call.My<Towers>().towers[row.Id];
    // Judged by the star, not by whether there is an entry, since the full listing makes entries
    // for towers that the player lacks.
    bool isNew = tower.star == 0;
    if (isNew) tower.star = 1;
    call.GiveFragments(item, isNew, row.FragmentItemId, shown);
    Tell(call, row.Id, *call.Reply<G::DefensiveTowerDataResponse>().add_towers());
  };
  all.gain[Cfg::ItemType::StoneSkill] = [](Call& call, const auto& item, auto&) {
    // Stones don't stack: each unit becomes a stone with its own id and level. One gain makes at
    // most 100, so a Num of 250 makes 100.
    for (int64_t i = 0; i < std::min<int64_t>(item.Num, 100); ++i)
      Tell(call, NewStone(call, item.Id), *call.Reply<G::DefensiveTowerDataResponse>().add_tower_stones());
  };
  all.begin.push_back([](Call& call) {
    if (!call.options.grown) return;
    Towers& mine = call.My<Towers>();
    mine.towers = {{31101, {.star = 2, .level = 9, .place = 2}}, {31201, {.star = 3, .level = 14, .place = 1}}};
    for (int32_t row : {32001, 32002, 32003, 32002, 32006}) NewStone(call, row);
  });
  // The lambda returns a reference, so the counts themselves are handed over and not a copy.
  all.ForgetInTime(&Cfg::Tables::TbDefensiveTowerShop, [](Call& call) -> auto& { return call.My<Towers>().bought; });
  all.tellDay.push_back(
      [](Call& call) { TellShop(call, *call.Reply<G::DefensiveTowerDataResponse>().mutable_shop()); });
  all.tell.push_back([](Call& call) {
    Towers& mine = call.My<Towers>();
    auto& reply = call.Reply<G::DefensiveTowerDataResponse>();
    // Gains add single towers and stones to this same message, which would otherwise be listed
    // again below.
    reply.Clear();
    for (const auto& row : call.tables.TbDefensiveTower.DataList()) {
      mine.towers.try_emplace(row.Id);  // the client activates it by its id
      Tell(call, row.Id, *reply.add_towers());
    }
    // Includes the stones in the institute; the client can tell them apart by the ids in the
    // research part.
    for (const auto& [id, stone] : mine.stones) Tell(call, id, *reply.add_tower_stones());
    Tell(mine, *reply.mutable_research());
    TellShop(call, *reply.mutable_shop());
  });
  all.Add("api/v1/DefensiveTower/SetTowerToBattle", Position);
  all.Add("api/v1/DefensiveTower/StarUpTower", RaiseStar);
  all.Add("api/v1/DefensiveTower/LevelUpTower", RaiseLevel);
  all.Add("api/v1/DefensiveTower/LevelUpTowerStone", RaiseStone);
  all.Add("api/v1/DefensiveTower/EquipStone", Wear);
  all.Add("api/v1/DefensiveTower/UnEquipStone", Unwear);
  all.Add("api/v1/DefensiveTower/TowerStoneDecompose", Break);
  all.Add("api/v1/DefensiveTower/Research", Research);
  all.Add("api/v1/DefensiveTower/CollectResearchStone", Collect);
  all.Add("api/v1/DefensiveTower/TowerLottery", Craft);
  all.Add("api/v1/DefensiveTower/TowerShopBuy", Buy);
}

}  // namespace Backend
