/*
 * Stores what the server says about the arena and hands it out again. A full reply arrives through
 * the subscription or a direct SetData call and replaces most of the state, while narrower replies
 * for the daily reward and the shop replace just their own part. The cached name goes to storage
 * instead of the state.
 */
#include "features/social/arena/PvpArenaModel.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "engine/base/Lists.h"
#include "game/core/GameEvents.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/login/StorageUtility.h"

namespace App::Runtime::Modules::PvpArena {
namespace {

constexpr std::string_view NameKey = "CachePlayerId";

using Items = google::protobuf::RepeatedPtrField<Protobuf::SimpleItemData>;

// Entries without a config row are dropped, so Id_Ref is never null in the result. The order
// stays, and repeated ids remain separate rewards.
std::vector<Cfg::item::Simple> ToRewards(const Items& items) {
  std::vector<Cfg::item::Simple> rewards;
  for (const auto& item : items)
    if (const auto* row = Rows().Item.GetOrDefault(item.id()))
      rewards.push_back({.Id = item.id(), .Id_Ref = row, .Num = item.num()});
  return rewards;
}

/// If there are several entries for a row, the first one counts.
std::map<int32_t, int64_t> ToCounts(const Items& items) {
  std::map<int32_t, int64_t> counts;
  for (const auto& item : items) counts.emplace(item.id(), item.num());
  return counts;
}

}  // namespace

const Cfg::PvpArenaSettingCfg& PvpArenaModel::GetSetting() const { return Rows().PvpArenaSetting.Data(); }

void PvpArenaModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetPvpArenaDataResponse>(
      [this](const Protobuf::GetPvpArenaDataResponse& data) { ResponseHandler(data); }));
}

void PvpArenaModel::ResponseHandler(const google::protobuf::Message& reply) {
  // The cast gives null for any other message type, which is then ignored.
  if (const auto* data = dynamic_cast<const Protobuf::GetPvpArenaDataResponse*>(&reply)) SetData(*data);
}

void PvpArenaModel::SetData(const Protobuf::GetPvpArenaDataResponse& data) {
  // A reply that isn't ready changes nothing, not even the day, so IsReady keeps its former
  // answer.
  if (!data.is_ready()) return;
  // From here IsReady is true until the date changes. The player's own rank and the possible score
  // changes aren't in this reply and keep their values.
  state_.day.SetToday();
  // Written directly rather than through SetChallengeTimes, so loading the data sends no
  // UnlockChangedEvent.
  state_.challengeTimes = data.challenge_times();
  state_.nextSettlement = data.day_reward_record_time();
  state_.dayRewards = ToRewards(data.daily_rewards());
  state_.lastDayRank = data.day_rank();
  state_.isReceived = data.is_received_daily_reward();
  state_.ticketsBought = data.buy_ticket_times();
  state_.eloScore = data.elo_score();
  state_.lineup = {data.defense_zombie_lineup_list().begin(), data.defense_zombie_lineup_list().end()};
  state_.reports = {data.pvp_arena_battle_report_list().begin(), data.pvp_arena_battle_report_list().end()};
  state_.exchanged = ToCounts(data.pvp_arena_shop_data_list());
  state_.shopTime = data.record_shop_date_time();
  state_.opponents = {data.opponent_list().begin(), data.opponent_list().end()};
}

void PvpArenaModel::SetChallengeTimes(int32_t times) {
  // The exchange stores the new number and returns the old one. Going from 3 to 4 sends the event;
  // staying at 4 or falling to 0 only stores the number.
  if (times > std::exchange(state_.challengeTimes, times)) SendEvent<UnlockChangedEvent>();
}

void PvpArenaModel::SetDayReward(const Protobuf::PvpArenaUpdateDayRewardResponse& reward) {
  // The new time matters as much as the rewards, because the system's poll reads it to follow the
  // next settlement.
  state_.nextSettlement = reward.day_reward_record_time();
  state_.dayRewards = ToRewards(reward.daily_rewards());
  state_.isReceived = reward.is_received_daily_reward();
  state_.lastDayRank = reward.last_day_rank();
}

int64_t PvpArenaModel::GetShopItemExchangedCount(int32_t itemId) const { return Engine::At(state_.exchanged, itemId); }

void PvpArenaModel::RefreshPvpArenaShop(const Protobuf::RefreshPvpArenaShopResponse& shop) {
  state_.shopTime = shop.record_shop_date_time();
  state_.exchanged = ToCounts(shop.pvp_arena_shop_data_list());
}

void PvpArenaModel::RefreshPvpArenaExchangeItem(const Protobuf::ExchangePvpArenaShopItemResponse& row) {
  // The number replaces the stored one and isn't added to it. Other rows stay, unlike in
  // RefreshPvpArenaShop, which replaces them all.
  state_.exchanged[row.pvp_arena_shop_data().id()] = row.pvp_arena_shop_data().num();
}

void PvpArenaModel::SetCachePlayerId(const std::string& name) {
  // Lies outside state_, so ClearData doesn't remove it.
  GetUtility<Kestrel::App::IStorageUtility>()->SetString(NameKey, name);
}

std::string PvpArenaModel::GetCachePlayerId() const {
  return GetUtility<Kestrel::App::IStorageUtility>()->GetString(NameKey);
}

}  // namespace App::Runtime::Modules::PvpArena
