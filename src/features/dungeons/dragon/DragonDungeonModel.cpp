/*
 * Keeps what the server last said about the dragon dungeon: the day's level, word entries, tries
 * and rank reward. Full data arrives through a subscription set up in OnInit, while the system
 * updates tries and reward on their own after a single action. The data counts for the day it came
 * in, and config rows are looked up on demand.
 */
#include "features/dungeons/dragon/DragonDungeonModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "game/core/GameEvents.h"
#include "game/events.pb.h"
#include "game/interfaces/dungeons/WordEntries.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Kestrel::App::Config::ConfigManager;
using Protobuf::GetDragonDungeonDataResponse;

void DragonDungeonModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<GetDragonDungeonDataResponse>(
      [this](const GetDragonDungeonDataResponse& data) { SetData(data); }));
}

void DragonDungeonModel::SetData(const GetDragonDungeonDataResponse& data) {
  // An answer that is not ready is dropped whole, so the day is not marked and IsReady does not
  // become true through it.
  if (!data.is_ready()) return;
  data_.day.SetToday();
  data_.levelId = data.today_level_id();
  data_.words.assign(data.word_entry_ids().begin(), data.word_entry_ids().end());
  data_.reward = {data.day_rank(), ToSimples(data.daily_rewards()), data.is_received_daily_reward(),
                  data.day_reward_record_time()};
  SetChallengeData(data.challenge_left_times(), data.challenge_times());
}

int32_t DragonDungeonModel::GetChallengeLeftTimes() const {
  // Before today's data has come, the stored number may be yesterday's. The full daily allowance
  // from config is given instead, or 0 while the tables are not loaded.
  if (IsReady()) return data_.leftTimes;
  const auto& tables = ConfigManager::Tables();
  return tables ? tables->DragonDungeonSetting->DailyChallengeTimes : 0;
}

void DragonDungeonModel::SetChallengeData(int32_t challengeLeftTimes, int32_t challengeTimes) {
  data_.leftTimes = challengeLeftTimes;
  // The exchange stores the new count and returns the old one in one step. A change from 2 to 3 is
  // announced; 3 to 3, or a drop to 0 on a new day, is not.
  if (std::exchange(data_.times, challengeTimes) < challengeTimes) SendEvent<UnlockChangedEvent>();
}

const Cfg::DragonDungeonLevelCfg* DragonDungeonModel::GetCfg(int32_t levelId) const {
  return Rows().DragonDungeonLevel.GetOrDefault(levelId);
}

std::vector<const Cfg::DungeonWordEntryCfg*> DragonDungeonModel::GetDungeonWordEntryCfgList() const {
  return WordEntries(data_.words);
}

}  // namespace App::Runtime::Modules
