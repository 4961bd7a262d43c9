/*
 * Runs the trials' battles and sweeps, their ticket sales and their exchange shops. One record
 * keeps the counters and level results of each trial, and one battle shared by all of them.
 * Entering only makes sure that the player could pay; the victory request takes the ticket, draws
 * the rewards and stores the result. Requests that use a trial's progress or goods look up its row
 * first, which refuses locked and unknown ones. Daily and weekly hooks reset the counters, so the
 * requests named after a refresh merely answer.
 */
#include "Chance.h"
#include "Features.h"
#include "Unlocks.h"
#include "config/Tables.h"
#include "config/economy/Tasks.h"
#include "game/artifacts.pb.h"
#include "modes/Battles.h"
#include "rules/Waves.h"

/// The trials of the suits. Only a victory uses up a ticket.
namespace Backend {
namespace {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

// Stored and sent as numbers, and compared by size, so a better result must keep a larger value.
// Win stores Passed or Perfect.
enum Status { Open = 1, Passed = 2, Perfect = 4 };

struct Trial {
  int32_t bought = 0;  // tickets bought today
  // Victories and sweeps together, over all time. The token unlock conditions read it.
  int32_t challenges = 0;
  std::map<int32_t, int32_t> levels;  // the status of each level passed
  std::map<int32_t, int32_t> goods;   // exchanged this week
};
BOOST_DESCRIBE_STRUCT(Trial, (), (bought, challenges, levels, goods))

struct Trials {
  static constexpr std::string_view Record = "trials";
  std::map<int32_t, Trial> trials;
  // Tied to a level by the id that both Begin and End get.
  Battle fight;
};
BOOST_DESCRIBE_STRUCT(Trials, (), (trials, fight))

const Cfg::ArtifactDungeonCfg& Row(const Call& call, int32_t id) {
  // An unknown id gets the same refusal as a locked trial. A row without a condition is open to
  // everybody.
  const auto* row = call.tables.ArtifactDungeon.GetOrDefault(id);
  if (!row || (row->UnlockCondition && !Holds(call, *row->UnlockCondition)))
    throw Refusal("试炼未解锁", ErrorCode::LevelLow);
  return *row;
}

/// Returns a level that the player can enter: one that he has passed, or the next one. Refuses otherwise.
const Cfg::ArtifactDungeonLevelCfg& LevelOf(const Call& call, int32_t trial, int32_t id) {
  auto passed = Engine::At(call.My<Trials>().trials, trial).levels;
  // Depends on the table listing a trial's levels in order of play. With 101 passed out of 101,
  // 102 and 103, both 101 and 102 are found, but a search for 103 stops at 102. The id must be
  // compared before the break, or the next level could never be entered.
  for (const auto& row : call.tables.ArtifactDungeonLevel.DataList()) {
    if (row.DungeonID != trial) continue;
    if (row.ID == id) return row;
    if (!passed.contains(row.ID)) break;
  }
  throw Refusal("关卡未解锁", ErrorCode::LevelLow);
}

void TellAll(Call& call) {
  auto& reply = call.Reply<G::GetArtifactDungeonDataResponse>();
  reply.set_is_ready(true);
  for (const auto& row : call.tables.ArtifactDungeon.DataList()) {
    // Adds an empty entry for a trial not played yet, so that it is told too, with zeros.
    const Trial& trial = call.My<Trials>().trials[row.ID];
    auto& told = *reply.add_artifact_dungeon_data_list();
    told.set_dungeon_id(row.ID);
    told.set_buy_ticket_times(trial.bought);
    told.set_challenge_times(trial.challenges);
    // No times are stored; both fields get the moment of the reply.
    told.set_last_login_time(call.now);
    told.set_record_shop_date_time(call.now);
    for (auto [id, status] : trial.levels) {
      auto& level = *told.add_artifact_dungeon_level_data_list();
      level.set_id(id);
      level.set_pass_status(status);
    }
    TellCounts(trial.goods, *told.mutable_artifact_dungeon_shop_data_list());
  }
}

// --- Battles

void Enter(Call& call) {
  const auto& request = call.Get<G::ArtifactDungeonChallengeRequest>();
  const auto& row = Row(call, request.dungeon_id());
  const auto& level = LevelOf(call, row.ID, request.level_id());
  // Tests without paying, as the ticket is due on victory.
  if (!call.CanPay({row.BattleCost})) throw Refusal("挑战券不足", ErrorCode::LackItems);
  call.My<Trials>().fight.Begin(call, level.ID);
  call.Reply<G::ArtifactDungeonChallengeResponse>().set_is_ok(true);
}

// Serves both the end of a battle and a sweep. The trial and level are checked again in either
// case, as the ids come with this request.
void Win(Call& call) {
  const auto& request = call.Get<G::ArtifactDungeonGetRewardRequest>();
  const auto& row = Row(call, request.dungeon_id());
  const auto& level = LevelOf(call, row.ID, request.level_id());
  Trials& mine = call.My<Trials>();
  // References into a std::map stay valid while other entries are added, so the reward can change
  // the trial and status through them and the reply can read the results.
  Trial& trial = mine.trials[row.ID];
  int32_t& status = trial.levels[level.ID];
  // Shared by both ways to win. The payment comes first, and the status is raised only after it
  // has decided on the first-pass rewards.
  auto reward = [&] {
    if (request.is_sweep())
      call.Pay({row.BattleCost});
    else
      mine.fight.PayTicket(call, row.BattleCost);
    Items rewards;
    // A new entry has status 0, so these are given until a pass is stored.
    if (status < Passed) rewards = level.FirstPassRewards;
    for (const auto& drop : level.DropRangeItem) {
      // Draws a whole number from minimum to maximum. For 2 to 5 and a chance of 0.6, 0.6 * 4 =
      // 2.4 is cut to 2, which makes 4. Without the + 1, the maximum would hardly ever come up.
      auto more = static_cast<int32_t>(Chance() * (drop.DropMaxCount - drop.DropMinCount + 1));
      rewards.push_back(Cfg::item::MakeSimple(drop.ItemID, drop.DropMinCount + more));
    }
    call.Give(rewards);
    // Never lowers a result: a perfect level (4) that is now merely passed (2) stays at 4. Any
    // report below Perfect counts as Passed.
    status = std::max<int32_t>(status, request.pass_status() >= Perfect ? Perfect : Passed);
    ++trial.challenges;
    call.Progress<Cfg::Task::ChallengeArtifactDungeon>();
  };
  // A battle's reward is left to End to call. A sweep has no battle to end and needs a perfect
  // result from before.
  if (!request.is_sweep())
    mine.fight.End(call, level.ID, std::ssize(Rules::WavesOf(call.tables, Rules::Waves::Trials)), reward);
  else if (status == Perfect)
    reward();
  else
    throw Refusal("城墙无损通关后才能扫荡", ErrorCode::LevelLow);

  // Filled in last, so that the count and status include this victory.
  auto& reply = call.Reply<G::ArtifactDungeonChallengeResultResponse>();
  reply.set_dungeon_id(row.ID);
  reply.set_challenge_times(trial.challenges);
  reply.set_is_sweep(request.is_sweep());
  reply.mutable_artifact_dungeon_level_data()->set_id(level.ID);
  reply.mutable_artifact_dungeon_level_data()->set_pass_status(status);
}

// --- Tickets and goods

void BuyTicket(Call& call) {
  const auto& row = Row(call, call.Get<G::RefreshArtifactDungeonRequest>().dungeon_id());
  const auto& setting = call.tables.ArtifactDungeonSetting;
  // Counted for each trial, so the daily limit applies to each on its own. Every ticket costs the
  // first price in the list.
  int32_t& bought = call.My<Trials>().trials[row.ID].bought;
  call.BuyTicket(bought, setting->DailyTicketsBuyLimit, {setting->TicketPrice.at(0)},
                 Cfg::item::MakeSimple(row.BattleCost.Id, 1));
  auto& reply = call.Reply<G::BuyArtifactDungeonTicketResponse>();
  reply.set_dungeon_id(row.ID);
  reply.set_buy_ticket_times(bought);
}

/// Any first request of a day or week has started it already.
void BeginDay(Call& call) {
  // The id is sent back without a look at the tables, since nothing is read or stored under it.
  auto& reply = call.Reply<G::RefreshArtifactDungeonTimeResponse>();
  reply.set_dungeon_id(call.Get<G::RefreshArtifactDungeonRequest>().dungeon_id());
  reply.set_last_login_time(call.now);
}

void BeginWeek(Call& call) {
  // Row has to check the id first, because the lookup of the goods below would add an entry for
  // any number.
  int32_t id = Row(call, call.Get<G::RefreshArtifactDungeonRequest>().dungeon_id()).ID;
  auto& reply = call.Reply<G::RefreshArtifactDungeonShopResponse>();
  reply.set_dungeon_id(id);
  reply.set_record_shop_date_time(call.now);
  TellCounts(call.My<Trials>().trials[id].goods, *reply.mutable_artifact_dungeon_shop_data_list());
}

void Exchange(Call& call) {
  const auto& request = call.Get<G::ExchangeArtifactDungeonShopItemRequest>();
  const auto& row = Row(call, request.artifact_dungeonid());
  const auto* shop = call.tables.ArtifactDungeonShop.GetOrDefault(row.ID);
  // The shop is found by the trial, so an item from another trial's shop is refused.
  if (!shop || !shop->ExchangeItem_Index.contains(request.shop_itemid())) throw Refusal("商品不存在");
  const auto& offer = *shop->ExchangeItem_Index.at(request.shop_itemid());
  // Counted under the offer's own Id, which is also the id told to the client; Itemid is what the
  // player receives.
  int32_t& exchanged = call.My<Trials>().trials[row.ID].goods[offer.Id];
  call.Exchange(exchanged, offer.ExchangeCount, offer.ExchangeCostItem, offer.Itemid);
  auto& reply = call.Reply<G::ExchangeArtifactDungeonShopItemResponse>();
  reply.set_dungeon_id(row.ID);
  reply.mutable_artifact_dungeon_shop_data()->set_id(offer.Id);
  reply.mutable_artifact_dungeon_shop_data()->set_num(exchanged);
}

/// For the unlock conditions on the tokens of all suits.
int32_t Challenges(const Call& call, const auto& condition) {
  // Each suit has a condition type of its own, so this is a template; they need only share the
  // field DungeonId.
  return Engine::At(call.My<Trials>().trials, condition.DungeonId).challenges;
}

}  // namespace

void AddTrials(Features& all) {
  // Purchases start again at 0, while tickets are filled up for every trial in the table, even
  // locked ones.
  all.newDay.push_back([](Call& call) {
    for (auto& [id, trial] : call.My<Trials>().trials) trial.bought = 0;
    for (const auto& row : call.tables.ArtifactDungeon.DataList())
      call.FillUp(row.BattleCost.Id, call.tables.ArtifactDungeonSetting->DailyTicketsTimes);
  });
  // Only the exchanges are weekly; results and victories stay.
  all.newWeek.push_back([](Call& call) {
    for (auto& [id, trial] : call.My<Trials>().trials) trial.goods.clear();
  });
  all.Unlock<Cfg::SpadeTokenChallengeNumUnlock>(Challenges<Cfg::SpadeTokenChallengeNumUnlock>);
  all.Unlock<Cfg::HeartsTokenChallengeNumUnlock>(Challenges<Cfg::HeartsTokenChallengeNumUnlock>);
  all.Unlock<Cfg::ClubsTokenChallengeNumUnlock>(Challenges<Cfg::ClubsTokenChallengeNumUnlock>);
  all.Unlock<Cfg::DiamondsTokenChallengeNumUnlock>(Challenges<Cfg::DiamondsTokenChallengeNumUnlock>);
  all.tell.push_back(TellAll);
  all.Add("api/v1/ArtifactDungeon/GetDungeonData", TellAll);
  all.Add("api/v1/ArtifactDungeon/DungeonChallenge", Enter);
  all.Add("api/v1/ArtifactDungeon/GetReward", Win);
  all.Add("api/v1/ArtifactDungeon/BuyTicket", BuyTicket);
  all.Add("api/v1/ArtifactDungeon/RefreshArtifactDungeonTime", BeginDay);
  all.Add("api/v1/ArtifactDungeon/RefreshArtifactDungeonShop", BeginWeek);
  all.Add("api/v1/ArtifactDungeon/ExchangeArtifactDungeonShopItem", Exchange);
}

}  // namespace Backend
