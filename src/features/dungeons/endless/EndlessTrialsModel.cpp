/*
 * Keeps the server's data on the endless trials and turns a level and wave into the enemies of a
 * battle. SetData runs whenever an info response arrives, whoever asked for it. The system sets
 * the level, then a wave list if one is needed, then the wave, before it calls
 * GetCurrentEnemyChapterData, which reads all three from the shared state.
 */
#include "features/dungeons/endless/EndlessTrialsModel.h"

#include "battle/core/EnterBattleEvent.h"
#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "engine/base/Lists.h"
#include "game/core/GameEvents.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Protobuf::EndlessTrialsDifficultyItem;
using Protobuf::GetEndlessTrialsInfoResponse;
namespace Battle = ::Game::Runtime::System::Battle;

void EndlessTrialsModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<GetEndlessTrialsInfoResponse>(
      [this](const GetEndlessTrialsInfoResponse& data) { SetData(data); }));
}

void EndlessTrialsModel::SetData(const GetEndlessTrialsInfoResponse& data) {
  auto waves = [](const GetEndlessTrialsInfoResponse& info) {
    int64_t sum = 0;
    for (const auto& trial : info.endless_trial_list()) sum += trial.max_wave();
    return sum;
  };
  // Has to compare before the old data are overwritten. After ClearData the old sum is 0, so the
  // first response with a wave in it sends UnlockChangedEvent too.
  bool isFurther = waves(data) > waves(state_.data);
  state_.data = data;
  state_.day.SetToday();
  if (!state_.reward.NextSettlement) state_.reward.NextSettlement = 1;  // long past, so it is requested at once
  if (isFurther) SendEvent<UnlockChangedEvent>();
}

EndlessTrialsDifficultyItem EndlessTrialsModel::GetDifficultyItem(int32_t levelId) const {
  for (const auto& item : state_.data.endless_trial_list())
    if (item.level_id() == levelId) return item;
  // A trial the server doesn't list gets an item whose numbers are the protobuf default, 0.
  EndlessTrialsDifficultyItem none;
  none.set_level_id(levelId);
  return none;
}

bool EndlessTrialsModel::IsGetPointsReward(int32_t id) const {
  const auto* step = Rows().EndlessTrialPointsReward.GetOrDefault(id);
  // The stored id covers those below it: with 3 stored, step 2 is received and step 4 isn't.
  return step && step->Point <= GetPoint() && state_.data.claimed_points_reward_id() >= id;
}

// --- Waves

bool EndlessTrialsModel::IsNeedRequestWaveList() const {
  auto known = state_.waves.find(state_.levelId);
  return known == state_.waves.end() || known->second.week != state_.reward.NextSettlement;
}

// Files the list under the level now set, which must be the one it was requested for. The pointer
// must not be null, since GetPoolsForWave dereferences it.
void EndlessTrialsModel::SetWaveList(std::shared_ptr<const Protobuf::GetEndlessTrialsWaveEnemyListResponse> waves) {
  state_.waves[state_.levelId] = {state_.reward.NextSettlement, std::move(waves)};
}

std::shared_ptr<const Battle::EnemyChapterData> EndlessTrialsModel::GetCurrentEnemyChapterData() const {
  const auto& tables = Rows();
  int32_t marked = tables.EndlessTrialsSetting->MarkedWave;
  auto enemies = std::make_shared<Battle::EnemyChapterData>();
  enemies->ChapterCfgID = state_.wave;
  // Level 2 at wave 75, with 60 as the marked wave, looks up row 2060. Without such a row the
  // enemies keep their defaults.
  if (const auto* row =
          tables.EndlessTrialsDifficulty.GetOrDefault(state_.levelId * 1000 + std::min(state_.wave, marked))) {
    enemies->ChapterMap = row->ChapterMap;
    enemies->AddHPPer = row->AddHPPer;
    enemies->AddAttackPer = row->AddAttackPer;
  }
  // Past the marked wave health compounds and attack grows by 1 each time: from 2, with a
  // coefficient of 0.1, two waves give 2.2 and then 2.42. The loop ends early if the health
  // overflows to infinity.
  for (int32_t wave = marked; wave < state_.wave && std::isfinite(enemies->AddHPPer); ++wave) {
    enemies->AddHPPer += enemies->AddHPPer * tables.EndlessTrialsSetting->IntensityCoefficient;
    enemies->AddAttackPer += 1;
  }
  GetPoolsForWave(*enemies);
  return enemies;
}

void EndlessTrialsModel::GetPoolsForWave(Battle::EnemyChapterData& enemies) const {
  const auto& setting = Rows().EndlessTrialsSetting.Data();
  auto known = state_.waves.find(state_.levelId);
  if (known == state_.waves.end() || known->second.waves->wave_list().empty()) {
    // No list from the server, as in a test battle.
    enemies.EnemyInfo = setting.APool;
    enemies.EliteInfo = setting.CPool;
    enemies.BossList = setting.DPool;
    return;
  }
  const auto& waves = known->second.waves->wave_list();
  auto wave = std::ranges::find(waves, state_.wave, [](const auto& entry) { return entry.wave(); });
  // A wave that the list lacks uses its last entry, which exists because an empty list has
  // returned above.
  const auto& drawn = wave == waves.end() ? *waves.rbegin() : *wave;
  auto take = [](int32_t id, std::vector<Cfg::EnemyRandom>& to,
                 std::initializer_list<const std::vector<Cfg::EnemyRandom>*> pools) {
    for (const auto* pool : pools)
      for (const auto& enemy : *pool)
        if (enemy.Id == id && to.empty()) to.push_back(enemy);
  };
  take(drawn.enemy_id(), enemies.EnemyInfo, {&setting.APool, &setting.BPool});
  take(drawn.elite_enemy_id(), enemies.EliteInfo, {&setting.CPool});
  // A boss in neither pool becomes 0.
  bool isKnown = Engine::Contains(setting.DPool, drawn.boss_id()) || Engine::Contains(setting.FPool, drawn.boss_id());
  enemies.BossList = {isKnown ? drawn.boss_id() : 0};
}

}  // namespace App::Runtime::Modules
