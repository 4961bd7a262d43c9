#include "Players.h"

#include "Backend.h"
#include "Features.h"
#include "config/ClientConstants.h"
#include "config/Privileges.h"
#include "config/economy/Shops.h"
#include "config/economy/Tasks.h"
#include "game/artifacts.pb.h"
#include "game/offers.pb.h"
#include "game/pets.pb.h"
#include "game/players.pb.h"
#include "game/requests_items.pb.h"
#include "game/runes.pb.h"
#include "game/shop.pb.h"
#include "game/talents.pb.h"
#include "game/towers.pb.h"
#include "platform/accounts.pb.h"
#include "platform/head.pb.h"

/// Players, their days, their stamina and their privileges.
namespace Backend {

namespace G = App::Protobuf;
using Kestrel::Protobuf::ErrorCode;

void RefreshStamina(Call& call) {
  Player& player = call.My<Player>();
  int32_t id = call.ItemOf(Cfg::ItemType::Strength).ID;
  int64_t span = std::max(call.tables.TbStrengthConstant->RecoverySpanPerPoint, 1),
          limit = call.Privilege<Cfg::Privilege::StrengthLimit>();
  int64_t held = call.Count(id), back = (call.now - Past(player.staminaSince, call.now)) / span;
  if (held >= limit) {
    player.staminaSince = call.now;
  } else if (back > 0) {
    player.staminaSince += back * span;
    call.Set(id, std::min(held + back, limit));
  }
}

/// Midnight of the day that lies `back` days before that of `time`.
static int64_t Midnight(int64_t time, const std::function<int(const std::tm&)>& back) {
  std::time_t seconds = time;
  std::tm day{};
  localtime_r(&seconds, &day);
  day.tm_mday -= back(day);
  day.tm_hour = day.tm_min = day.tm_sec = 0;
  day.tm_isdst = -1;  // as it was at midnight
  return std::mktime(&day);
}
int64_t StartOfDay(int64_t time) {
  return Midnight(time, [](const std::tm&) { return 0; });
}
int64_t StartOfWeek(int64_t time) {
  return Midnight(time, [](const std::tm& day) { return (day.tm_wday + 6) % 7; });
}
int64_t StartOfMonth(int64_t time) {
  return Midnight(time, [](const std::tm& day) { return day.tm_mday - 1; });
}

int64_t WeekEnd(int64_t time) {
  constexpr int64_t day = 24 * 3600;
  auto of = [](int64_t week) { return StartOfDay(week + 6 * day + day / 2) + 23 * 3600; };
  int64_t week = StartOfWeek(time);
  return time >= of(week) ? of(week) : of(StartOfWeek(week - 1));
}

int64_t DayNumber(int64_t time) {
  constexpr int64_t day = 24 * 3600;
  return (StartOfDay(time) + day / 2) / day;  // wherever the server stands
}

bool BeginDay(Call& call) {
  Player& player = call.My<Player>();
  Past(player.createdAt, call.now);
  auto begin = [&](int64_t& last, int64_t start, const std::vector<Features::Step>& steps) {
    if (Past(last, start) == start) return false;
    last = start;
    for (const auto& step : steps) step(call);
    return true;
  };
  begin(player.monthStart, StartOfMonth(call.now), call.features.newMonth);
  begin(player.weekStart, StartOfWeek(call.now), call.features.newWeek);
  return begin(player.dayStart, StartOfDay(call.now), call.features.newDay);
}

namespace {

/// What changes from day to day and with payments stands in two replies.
template <class Reply>
void TellCounters(const Player& player, Reply& reply) {
  reply.set_login_count(player.loginDays);
  reply.set_day_first_login_time(player.dayStart);
  reply.set_accumulated_day_count(player.paidDays);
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

  // Features that this server has nothing to tell of yet.
  auto& runes = *call.Reply<G::RuneDataResponse>().mutable_rune_system_data();
  runes.set_last_login_time(call.now);
  runes.set_diviner_level(1);
  runes.set_rune_level(1);
  call.Reply<G::GetArtifactDataResponse>();
  call.Reply<G::DefensiveTowerDataResponse>();
  call.Reply<G::GetTalentLevelInfoResponse>();
  call.Reply<G::PetDataResponse>();
}

void SyncEnergy(Call& call) {
  RefreshStamina(call);
  auto& reply = call.Reply<G::SyncPlayerEnergyResponse>();
  reply.set_sync_time(call.My<Player>().staminaSince +
                      std::max(call.tables.TbStrengthConstant->RecoverySpanPerPoint, 1));
  reply.set_is_active(true);
}

void BuyEnergy(Call& call) {
  const auto& prices = call.Privileges().BuyStrengthCost;
  int32_t& times = call.My<Player>().staminaBought;
  if (times >= call.Privilege<Cfg::Privilege::BuyStrengthTimes>() || prices.empty())
    throw Refusal("今日购买次数已用完", ErrorCode::TimesLimit);
  call.Pay({prices[std::min(static_cast<size_t>(times), prices.size() - 1)]});
  call.Give({call.tables.TbStrengthConstant->GetByItem});
  call.Progress<Cfg::Task::BuyEnergy>();
  call.Reply<G::BuyEnergyResponse>().set_today_already_buy_energy_times(++times);
}

void BuyPrivilegeGift(Call& call) {
  int32_t level = call.Get<G::PrivilegBuyGirtRequest>().privilege_level();
  const auto* row = call.tables.TbPrivilege.GetOrDefault(level);
  if (!row || level < 0 || level > 63 || level > call.Privileges().Level)
    throw Refusal("特权等级不足", ErrorCode::LevelLow);
  int64_t& bought = call.My<Player>().privilegeGifts;
  int64_t bit = static_cast<int64_t>(uint64_t{1} << level);
  if (bought & bit) throw Refusal("礼包已购买", ErrorCode::ReachedLimit);
  call.Pay({row->GiftPackPrice});
  call.Give(row->GiftPackRewards);
  bought |= bit;
  call.Reply<G::PrivilegBuyGirtResponse>().set_privilege_gift_state(bought);
}

void PrivilegeDaily(Call& call) {
  int64_t& taken = call.My<Player>().privilegeDaily;
  if (taken / 86400 == call.now / 86400) throw Refusal("今日奖励已领取", ErrorCode::TimesLimit);
  call.Give(call.Privileges().DailyFreeReward);
  taken = call.now;
  call.Reply<G::PrivilegeDailyFreeRewardResponse>().set_last_privilege_daily_free_reward_time(taken);
}

}  // namespace

void EnterWorld(Call& call, int32_t world) {
  call.world = world;
  Player& player = call.My<Player>();
  bool isNew = !player.id;
  if (isNew) {
    player.id = call.account->id * 100 + world;
    player.createdAt = player.staminaSince = call.now;
    for (const auto& step : call.features.begin) step(call);
  }
  BeginDay(call);
  RefreshStamina(call);
  for (const auto& step : call.features.enter) step(call);
  auto result = call.Reply<Kestrel::Protobuf::Result>();
  call.reply.Clear();  // the whole state says it all
  call.Reply<Kestrel::Protobuf::Result>() = result;
  for (const auto& step : call.features.tell) step(call);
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
    player.staminaBought = 0;
    player.sawStaminaShop = false;
  });
  all.tellDay.push_back(TellDay);
  all.paid.push_back([](Call& call, const Cfg::MallItemCfg&, int32_t) { TellDay(call); });
  all.tell.push_back(Tell);
  all.Add("api/v1/Player/SyncPlayerEnergy", SyncEnergy);
  all.Add("api/v1/Player/UpdatePlayerData", TellDay);
  all.Add("api/v1/Player/RecordPlayerWatchAdCount", [](Call& call) {
    call.Reply<G::RecordWatchADResponse>().set_watch_ad_count(++call.My<Player>().advertsWatched);
  });
  all.Add("api/v1/Player/WatchAdCostItem", [](Call& call) {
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
