/*
 * Keeps the state of the poker hall and answers questions about it. A full reply replaces the
 * whole state, while the smaller replies overwrite just their own fields. Getters for prices and
 * prize shares combine this state with table rows, so their results change as replies come in.
 * Reward lists are filtered by the tables on the way in, which spares readers ids without a row.
 */
#include "features/poker/PokerDungeonModel.h"

#include "config/ConfigManager.h"
#include "config/Items.h"
#include "config/Tables.h"
#include "config/modes/Arena.h"
#include "engine/base/Lists.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/poker.pb.h"
#include "net/login/StorageUtility.h"
#include "rules/Calendar.h"
#include "rules/Ranks.h"

namespace App::Runtime::Modules {

using Items = google::protobuf::RepeatedPtrField<Protobuf::SimpleItemData>;
using Kestrel::App::IStorageUtility;

namespace {

// Shared by the setter and the getter at the end; with another key, text stored earlier would no
// longer be found.
constexpr std::string_view CachePlayerIdKey = "CachePlayerId";

/// Leaves out items that the tables lack.
std::vector<Cfg::item::Simple> ToRewards(const Items& list) {
  std::vector<Cfg::item::Simple> rewards;
  for (const auto& item : list)
    if (Rows().Item.GetOrDefault(item.id())) rewards.push_back(Cfg::item::MakeSimple(item.id(), item.num()));
  return rewards;
}

// Drops ids that aren't rows of the shop. A row listed twice keeps its last number, whereas
// ToRewards would keep both entries.
std::map<int32_t, int64_t> ToCounts(const Items& list) {
  std::map<int32_t, int64_t> counts;
  for (const auto& item : list)
    if (Rows().PokerDungeonShop.GetOrDefault(item.id())) counts[item.id()] = item.num();
  return counts;
}

}  // namespace

bool PokerDungeonModel::IsPokerTnTime() const {
  int64_t left = state_.PokerTourGameEndTime - Kestrel::Core::Utils::TimeUtil::CurrentUnixSeconds();
  // The end itself is excluded and the start included: with 0 seconds left it is over, with
  // exactly TournamentLength left it has begun. Before any data the end is 0, which gives a
  // negative rest and so false.
  return left > 0 && left <= Rules::TournamentLength;
}

int64_t PokerDungeonModel::GetShopItemExchangedCount(int32_t itemId) const {
  return Engine::At(state_.ShopCounts, itemId);
}

// --- Updates from replies

void PokerDungeonModel::SetData(const Protobuf::GetPokerDungeonDataResponse& response) {
  // An unfinished reply leaves the earlier state untouched instead of emptying it.
  if (!response.is_ready()) return;
  // Fields not named here return to the defaults in the header, such as 101 for MyRank and 5 for
  // ChallengeLeftTimes.
  state_ = {.IsReady = true,
            .CurGame = response.cur_game(),
            .EndTime = response.end_time(),
            .BuyTicketTimes = response.buy_ticket_times(),
            .Score = response.score(),
            .LastDayRank = response.day_rank(),
            .DayRewards = ToRewards(response.daily_rewards()),
            .IsReceivedDailyReward = response.is_received_daily_reward(),
            .DayRewardRecordTime = response.day_reward_record_time(),
            .PokerGameType = response.cur_tournament(),
            .PokerTourGameEndTime = response.tournament_end_time(),
            .PokerTourTotalReward = response.tournament_total_prize(),
            .PokerTourPersonalReward = response.tournament_score(),
            .MyTnRank = response.tn_last_rank(),
            .TnRewards = ToRewards(response.tn_reward()),
            .IsReceivedTourReward = response.is_received_tn_reward(),
            .WeekRankRewardRecordTime = response.tn_reward_record_time(),
            .RecordShopDateTime = response.record_shop_date_time(),
            .ShopCounts = ToCounts(response.poker_dungeon_shop_data_list()),
            .ChallengeTimes = response.challenge_times()};
}

void PokerDungeonModel::ResponseHandler(const google::protobuf::Message& response) {
  // The cast gives null for a message of another type, which is then ignored.
  if (const auto* data = dynamic_cast<const Protobuf::GetPokerDungeonDataResponse*>(&response)) SetData(*data);
}

// These fields are replaced together, because a received flag left from older rewards would be
// taken to apply to the new ones.
void PokerDungeonModel::SetDayReward(const Protobuf::PokerDungeonUpdateDayRewardResponse& response) {
  state_.DayRewardRecordTime = response.day_reward_record_time();
  state_.DayRewards = ToRewards(response.daily_rewards());
  state_.IsReceivedDailyReward = response.is_received_daily_reward();
  state_.LastDayRank = response.last_day_rank();
}

// Touches only the last tournament's settlement; the end time and prize pool of the current one
// stay.
void PokerDungeonModel::SetWeekRankReward(const Protobuf::PokerDungeonUpdateTnRewardResponse& response) {
  state_.WeekRankRewardRecordTime = response.tn_reward_record_time();
  state_.TnRewards = ToRewards(response.tn_reward());
  state_.IsReceivedTourReward = response.is_received_tn_reward();
  state_.MyTnRank = response.tn_last_rank();
}

void PokerDungeonModel::RefreshPokerDungeonExchangeItem(
    const Protobuf::ExchangePokerDungeonShopItemResponse& response) {
  // The number in the reply is stored as the count itself, not added to it. The first exchange of
  // a row creates its entry.
  state_.ShopCounts[response.poker_dungeon_shop_data().id()] = response.poker_dungeon_shop_data().num();
}

void PokerDungeonModel::RefreshPokerDungeonShop(const Protobuf::RefreshPokerDungeonShopResponse& response) {
  state_.RecordShopDateTime = response.record_shop_date_time();
  // Replaces the whole map, so a row absent from the reply loses its old count.
  state_.ShopCounts = ToCounts(response.poker_dungeon_shop_data_list());
}

void PokerDungeonModel::SetChallengeData(int32_t challengeLeftTimes, int32_t challengeTimes) {
  // Must be compared before the assignment below makes both numbers equal. Going from 4 to 5 sends
  // the event, staying at 5 doesn't.
  if (challengeTimes > state_.ChallengeTimes) SendEvent<UnlockChangedEvent>();
  state_.ChallengeLeftTimes = challengeLeftTimes;
  state_.ChallengeTimes = challengeTimes;
}

// --- Rows

const Cfg::PokerDungeonSettingCfg& PokerDungeonModel::GetSetting() const { return Rows().PokerDungeonSetting.Data(); }
std::span<const Cfg::PokerDungeonShopCfg> PokerDungeonModel::GetShopCfg() const {
  return Rows().PokerDungeonShop.DataList();
}
const std::string& PokerDungeonModel::GetPokerTourDesc() const { return GetSetting().PokerChampRule; }
int32_t PokerDungeonModel::GetTexsaCardPushTimes() const { return GetSetting().PushCardNum; }
int32_t PokerDungeonModel::GetTexasCardExchangeTimes() const { return GetSetting().ChangeCardNum; }

Cfg::item::Simple PokerDungeonModel::GetTicketPrice() const {
  const auto& prices = GetSetting().TicketPrice;
  // With no prices, size() - 1 below would wrap around to a huge index.
  if (prices.empty()) return {};
  // The number bought so far is the index, held within the list: with three prices, 0 bought gives
  // the first, and 2 or 7 give the third. A negative count is raised to 0 before the cast, which
  // would otherwise turn it into a huge number.
  return prices[std::min(static_cast<size_t>(std::max(state_.BuyTicketTimes, 0)), prices.size() - 1)];
}

float PokerDungeonModel::GetPokerTourReward(int32_t rank) const {
  // The first row that includes the rank wins; rows without a Rank.Max are passed over. The rate
  // is a percentage and isn't divided here: a rate of 30 on a pool of 50000 gives 1500000.
  for (const auto& row : Rows().PokerChampReward.DataList())
    if (row.Rank.Max && Rules::Includes(row.Rank, rank))
      return row.RewardRate * static_cast<float>(state_.PokerTourTotalReward);
  return 0;
}

int64_t PokerDungeonModel::GetPersonalShare(int32_t rank) const {
  constexpr int64_t least = 200;
  auto share = static_cast<int64_t>(GetPokerTourReward(rank));
  // Divides by the 100 that GetPokerTourReward leaves in, and never goes below the least share:
  // 1500000 gives 15000, 25050 gives 250, and 19999 gives 200. A rank without a row yields 0 there
  // and so gets 200 as well.
  return share >= least * 100 ? share / 100 : least;
}

// --- On this device

void PokerDungeonModel::SetCachePlayerId(const std::string& text) {
  GetUtility<IStorageUtility>()->SetString(CachePlayerIdKey, text);
}
std::string PokerDungeonModel::GetCachePlayerId() const {
  return GetUtility<IStorageUtility>()->GetString(CachePlayerIdKey);
}

}  // namespace App::Runtime::Modules
