/*
 * Runs a player's entry into a world and what renews with time. EnterWorld creates the player if
 * needed, starts his day, refreshes his stamina, runs the enter steps and then tells the full
 * state. BeginDay compares the stored starts of month, week and day with the current ones and runs
 * the registered steps for those that differ. The request handlers sell stamina and privilege
 * gifts, give the daily reward and count adverts; they keep their limits in the Player record,
 * part of which the step for a new day resets.
 */
#include "Players.h"

#include "Features.h"
#include "config/ItemType.h"
#include "config/Privileges.h"
#include "config/Tables.h"
#include "config/UnlockConditions.h"
#include "config/Vertical.h"
#include "config/economy/Shops.h"
#include "config/economy/Tasks.h"
#include "game/artifacts.pb.h"
#include "game/offers.pb.h"
#include "game/pets.pb.h"
#include "game/players.pb.h"
#include "game/requests_items.pb.h"
#include "game/requests_players.pb.h"
#include "game/runes.pb.h"
#include "game/shop.pb.h"
#include "game/talents.pb.h"
#include "game/towers.pb.h"
#include "platform/accounts.pb.h"
#include "platform/head.pb.h"

/// Players, and what they have each day: stamina, privileges and counters.
namespace Backend {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

void RefreshStamina(Call& call) {
  Player& player = call.My<Player>();
  int32_t id = call.ItemOf(Cfg::ItemType::Strength).ID;
  // At least 1, as it divides below.
  int64_t span = std::max(call.tables.TbStrengthConstant->RecoverySpanPerPoint, 1),
          limit = call.Privilege<Cfg::Privilege::StrengthLimit>();
  // Counts whole points only and leaves the remainder in `staminaSince`. With a span of 300, a
  // distance of 700 gives 2 points and moves it on by 600, so the last 100 still count next time.
  int64_t back = (call.now - LimitTo(player.staminaSince, call.now)) / span;
  player.staminaSince += back * span;  // even if nothing is missing: the client counts down to the next moment
  int64_t held = call.Count(id);
  // Fills up to the limit, but doesn't cut a count that is already above it.
  if (back > 0 && held < limit) call.Set(id, std::min(held + back, limit));
}

bool BeginDay(Call& call) {
  Player& player = call.My<Player>();
  constexpr int64_t firstPlayers = 1'767'225'600;  // 2026; a clock that shows an earlier time is wrong
  if (call.now >= firstPlayers) LimitTo(player.createdAt, call.now);
  auto begin = [&](int64_t& last, int64_t start, const std::vector<Features::Step>& steps) {
    // Equal starts mean that this period has already begun. A new player's are 0, so the steps of
    // all three periods run for him.
    if (LimitTo(last, start) == start) return false;
    for (const auto& step : steps) step(call);  // these steps can still read when he was here last
    // If a step throws, this isn't reached, and the period still counts as not begun.
    last = start;
    return true;
  };
  // Month and week go first, so that the steps of the day find them up to date. Only the day's
  // result is returned.
  begin(player.monthStart, StartOfMonth(call.now), call.features.newMonth);
  begin(player.weekStart, StartOfWeek(call.now), call.features.newWeek);
  return begin(player.dayStart, StartOfDay(call.now), call.features.newDay);
}

namespace {

/// Two replies contain the counters that change each day and with payments.
template <class Reply>
void TellCounters(const Player& player, Reply& reply) {
  reply.set_login_count(player.loginDays);
  reply.set_day_first_login_time(player.dayStart);
  reply.set_accumulated_day_count(player.paidDays);
  // Whole units only: 1999 cents are told as 19.
  reply.set_accumulated_amount(player.paidCents / 100);
  reply.set_accumulated_count(player.payments);
  reply.set_first_recharge_time(player.firstPaid);
  reply.set_last_recharge_time(player.lastPaid);
}

void TellDay(Call& call) { TellCounters(call.My<Player>(), call.Reply<G::UpdatePlayerInfoDataResponse>()); }

void Tell(Call& call) {
  const Player& player = call.My<Player>();
  auto& info = call.Reply<G::PlayerInfoDataResponse>();
  TellCounters(player, info);
  info.set_watch_ad_count(player.advertsWatched);
  info.set_privilege_gift_state(player.privilegeGifts);
  info.set_create_player_time(player.createdAt);
  info.set_last_login_time(player.lastLogin);
  info.set_last_privilege_daily_free_reward_time(player.privilegeDaily);
}

void SyncEnergy(Call& call) {
  // Without this, `staminaSince` could lie several spans back, and the time told below, when the
  // next point is due, would already be over.
  RefreshStamina(call);
  auto& reply = call.Reply<G::SyncPlayerEnergyResponse>();
  reply.set_sync_time(call.My<Player>().staminaSince +
                      std::max(call.tables.TbStrengthConstant->RecoverySpanPerPoint, 1));
  reply.set_is_active(true);
}

void BuyEnergy(Call& call) {
  int32_t& times = call.My<Player>().staminaBought;
  // Raises `times` through the reference, and throws when the limit is reached or the price can't
  // be paid. So the task and the reply only see completed purchases.
  call.BuyTicket(times, call.Privilege<Cfg::Privilege::BuyStrengthTimes>(), call.Privileges().BuyStrengthCost,
                 call.tables.TbStrengthConstant->GetByItem);
  call.Progress<Cfg::Task::BuyEnergy>();
  call.Reply<G::BuyEnergyResponse>().set_today_already_buy_energy_times(times);
}

/// Adds daily items without showing them as a reward.
void Add(Call& call, const Items& items) {
  // Goes past Give: random items aren't drawn and gain steps don't run, so this suits only items
  // that are kept as plain counts.
  for (const auto& item : items) call.Set(item.Id, call.Count(item.Id) + item.Num);
}

void BuyPrivilegeGift(Call& call) {
  int32_t level = call.Get<G::PrivilegBuyGirtRequest>().privilege_level();
  const auto* row = call.tables.TbPrivilege.GetOrDefault(level);
  // The gifts share 64 bits, so 63 is the highest level that has one; a shift by more would be
  // undefined.
  if (!row || level < 0 || level > 63 || level > call.Privileges().Level)
    throw Refusal("特权等级不足", ErrorCode::LevelLow);
  int64_t& bought = call.My<Player>().privilegeGifts;
  // Shifted as unsigned, because level 63 reaches the sign bit. The gifts of levels 0 and 2
  // together make 5.
  int64_t bit = static_cast<int64_t>(uint64_t{1} << level);
  if (bought & bit) throw Refusal("礼包已购买", ErrorCode::ReachedLimit);
  call.Pay({row->GiftPackPrice});
  call.Give(row->GiftPackRewards);
  bought |= bit;
  call.Reply<G::PrivilegBuyGirtResponse>().set_privilege_gift_state(bought);
}

/// Its days are those of UTC, wherever the player lives.
void PrivilegeDaily(Call& call) {
  int64_t& taken = call.My<Player>().privilegeDaily;
  // Two moments are on the same day if they give the same quotient. Claim sets only this local
  // flag; the time stored afterwards is what blocks a second claim.
  bool isTaken = LimitTo(taken, call.now) / Day == call.now / Day;
  call.Claim(isTaken, true, call.Privileges().DailyFreeReward);
  taken = call.now;
  call.Reply<G::PrivilegeDailyFreeRewardResponse>().set_last_privilege_daily_free_reward_time(taken);
}

}  // namespace

Account* FindPlayer(const Call& call, int64_t id) {
  // An id is the account's times 100 plus the world, so 12304 is account 123 in world 4. An
  // account without a player in this world gives null as well.
  Account* account = id % 100 == call.world ? call.store.Find(id / 100) : nullptr;
  return account && account->Has<Player>(call.world) ? account : nullptr;
}

int32_t DayOf(const Call& call) {
  // Counts calendar days, not spans of 24 hours: whoever starts ten minutes before a change of day
  // is on day 2 right after it. The max keeps the result at 1 if the clock shows a day before the
  // start.
  return std::max(static_cast<int32_t>(DayNumber(call.now) - DayNumber(call.My<Player>().createdAt)), 0) + 1;
}

int64_t PowerOf(const Account& account, int32_t world) { return account.Get<Player>(world).power; }
void KeepPower(Call& call, int64_t told) {
  // Leaves room to add up 1000 such values without overflow.
  constexpr int64_t most = std::numeric_limits<int64_t>::max() / 1000;
  if (told > most) throw Refusal("数据错误");
  int64_t& power = call.My<Player>().power;
  // A lower value is ignored, not refused.
  power = std::max(power, told);
}

void EnterWorld(Call& call, int32_t world) {
  // Comes first, as the player fetched next is the one of this world.
  call.world = world;
  Player& player = call.My<Player>();
  bool isNew = !player.id;
  if (isNew) {
    // Set before the begin steps, which use it, for instance for the first name. Worlds have to
    // stay below 100, or the ids of different accounts could collide.
    player.id = call.account->id * 100 + world;
    player.createdAt = player.staminaSince = call.now;
    for (const auto& step : call.features.begin) step(call);
  }
  BeginDay(call);
  RefreshStamina(call);
  for (const auto& step : call.features.enter) step(call);
  // A copy, not a reference, since the Clear below empties the message.
  auto result = call.Reply<Kestrel::Protobuf::Result>();
  call.reply.Clear();  // the full state that follows contains everything
  call.Reply<Kestrel::Protobuf::Result>() = result;
  for (const auto& step : call.features.tell) step(call);
  // Only now, so that the steps above still see and tell the previous login; for a new player that
  // is 0.
  player.lastLogin = call.now;

  auto& reply = call.Reply<Kestrel::Protobuf::LoginDataReply>();
  reply.set_world_id(world);
  reply.set_player_id(player.id);
  reply.set_create_at(player.createdAt);
  reply.set_is_new_player(isNew);
  reply.set_realm_id(1);
  reply.set_cross_id(1);
  reply.set_server_env(0);
}

void AddPlayers(Features& all) {
  all.newDay.push_back([](Call& call) {
    Player& player = call.My<Player>();
    ++player.loginDays;
    // The daily limits start again, while `advertsWatched` goes on as a total.
    player.advertsToday = player.staminaBought = 0;
    player.sawStaminaShop = false;
    Add(call, call.tables.Vertical->DailyLoginReward);
  });
  all.tellDay.push_back(TellDay);
  all.paid.push_back([](Call& call, const Cfg::MallItemCfg&, int32_t) { TellDay(call); });
  all.tell.push_back(Tell);
  all.Unlock<Cfg::LoginDaysUnlock>([](const Call& call) { return call.My<Player>().loginDays; });
  all.Unlock<Cfg::PlayerCreateDaysUnlock>(DayOf);
  all.Unlock<Cfg::AccumulatedAmountUnlock>([](const Call& call) { return call.My<Player>().paidCents / 100; });
  all.Unlock<Cfg::VipNumUnlock>([](const Call& call) { return call.Privileges().Level; });
  all.Unlock<Cfg::VipStatusUnlock>([](const Call& call, const Cfg::VipStatusUnlock& condition) {
    return call.Privilege(condition.Type->GetTypeId()) > 0;
  });
  all.Add("api/v1/Player/SyncPlayerEnergy", SyncEnergy);
  all.Add("api/v1/Player/UpdatePlayerData", TellDay);
  all.Add("api/v1/Player/RecordPlayerHistoryHighPower",
          [](Call& call) { KeepPower(call, call.Get<G::RecordPlayerHistoryHighPowerRequest>().history_high_power()); });
  all.Add("api/v1/Player/RecordPlayerWatchAdCount", [](Call& call) {
    Player& player = call.My<Player>();
    // Once the daily limit is reached, an advert gives no reward and isn't counted, but the reply
    // still tells the total.
    if (player.advertsToday < call.tables.Vertical->DayWatchAdMaxCount) {
      ++player.advertsToday;
      ++player.advertsWatched;  // the privilege screen shows the total
      Add(call, call.tables.Vertical->WatchAdReward);
    }
    call.Reply<G::RecordWatchADResponse>().set_watch_ad_count(player.advertsWatched);
  });
  all.Add("api/v1/Player/WatchAdCostItem", [](Call& call) {
    // Takes one item of the first row with this type; the return ends the loop, so further rows
    // cost nothing.
    for (const auto& item : call.tables.Item.DataList())
      if (item.Type == Cfg::ItemType::CharteredBook) return call.Pay({Cfg::item::MakeSimple(item.ID, 1)});
  });
  all.Add("api/v1/shop/BuyEnergy", BuyEnergy);
  all.Add("api/v1/shop/EnterBuyEnergy", [](Call& call) {
    call.My<Player>().sawStaminaShop = true;
    call.Reply<G::EnterBuyEnergyResponse>().set_today_is_enter_buy_energy(true);
  });
  all.Add("api/v1/privilege/BuyPrivilegeGift", BuyPrivilegeGift);
  all.Add("api/v1/privilege/GetPrivilegeDailyFreeReward", PrivilegeDaily);
}

}  // namespace Backend
