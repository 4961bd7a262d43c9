/*
 * Takes a run from the ticket check to the reward, for the abyss and the suits' towers alike.
 * Enter asks the server for permission and StartBattle then remembers the tower and first layer
 * and sends the battle off. The battle comes back through GetCurDropRewardList and GetReward,
 * which rely on those remembered values. What differs between towers is asked from the subclass
 * through virtual methods.
 */
#include "features/dungeons/towers/TowerRuns.h"

#include "battle/world/PrepareBattle.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "engine/base/Unowned.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/interfaces/social/leaderboard/LeaderboardEvents.h"
#include "game/talents.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DungeonApis.h"
#include "net/transport/Answer.h"

namespace App::Runtime::Modules {

namespace Battle = Game::Runtime::System::Battle;
using Helper::StaticHelper;
using Kestrel::App::Api::Answer, Kestrel::App::Api::Reply;

// The tower and layer of the last battle stay as they are; StartBattle overwrites them.
void TowerRuns::ClearData() { entering_ = reporting_ = {}; }

bool TowerRuns::HasTicket() const { return GetSystem<IItemSystem>()->IsEnough(Ticket(), 1); }

Engine::Task<> TowerRuns::Enter() {
  if (!HasTicket()) co_return StaticHelper::ShowToast("今日挑战次数已用完");
  auto run = NextRun();
  // Must come before the next check, which reads the run. A run without a layer is treated like a
  // closed tower.
  if (!run || !run->Layer) co_return StaticHelper::ShowToast("本活动已结束");
  if (run->IsEnd) co_return StaticHelper::ShowToast("已通关最高层");
  // The turn lasts until this coroutine ends, so a second tap during the request sends nothing.
  auto turn = entering_.Take();
  if (!turn) co_return;
  // Copied before the wait, because the layer row may no longer exist after it.
  auto tower = run->Layer->TowerType;
  Answer answer;
  GetUtility<ApiEndPoint>()->TowerDungeonApi->Challenge(tower, answer);
  Reply reply = co_await answer;
  // Done before the refusal check, so the dot is also refreshed when the server says no.
  RefreshRedDot();
  if (reply.ShowRefusal()) co_return;
  run = NextRun();  // the tables may have been reloaded
  // If a different tower has opened during the wait, no battle starts, since permission was given
  // for the earlier one.
  if (run && run->Layer && run->Layer->TowerType == tower) StartBattle(*run);
}

void TowerRuns::StartBattle(const TowerRun& run) {
  const auto& layer = *run.Layer;
  if (!layer.EnemyChapterId_Ref) return;
  // Kept for GetReward and GetCurDropRewardList, which are told only how many layers were passed,
  // not where the run began.
  tower_ = layer.TowerType;
  layerId_ = layer.Id;
  auto battle = Battle::PrepareBattle(run.LevelType);
  battle.EnemyChapterData = std::make_shared<Battle::EnemyChapterData>(*layer.EnemyChapterId_Ref);
  for (const auto* word : run.Words) battle.LevelSkillList.push_back(word->SkillId);
  // The battle only borrows this system as its reward provider and must not delete it.
  battle.DropDataProvider = Engine::Unowned(*this);
  battle.ExtraData = std::to_string(layer.Id);
  battle.Chapter = layer.Layer;
  battle.ChapterId = layer.Id;
  battle.LeaveAction = [this] { return Leave(); };
  SendEvent(battle);
}

void TowerRuns::Sweep() {
  if (!HasTicket()) return StaticHelper::ShowToast("今日挑战次数已用完");
  auto run = NextRun();
  if (!run || !run->Layer) return StaticHelper::ShowToast("本活动已结束");
  // Unlike Enter, this doesn't look at IsEnd, so having passed the top layer is no reason to
  // refuse a sweep. The dot is refreshed after a refusal too.
  GetUtility<ApiEndPoint>()->TowerDungeonApi->SwapTower(run->Layer->TowerType, [this](const Reply& reply) {
    reply.ShowRefusal();
    RefreshRedDot();
  });
}

Engine::Task<bool> TowerRuns::GetReward(std::string extraData, bool, bool, int process, float, int64_t) {
  // While one report is under way, another gets false at once and sends nothing.
  auto turn = reporting_.Take();
  if (!turn) co_return false;
  Answer answer;
  GetUtility<ApiEndPoint>()->TowerDungeonApi->GetReward(process, extraData, tower_, answer);
  Reply reply = co_await answer;
  // Progress and leaderboard change only when the server accepted the report.
  if (auto result = reply.Accepted<Protobuf::TowerDungeonHighestLevelIdResponse>()) {
    TakeResult(*result);
    SendEvent(ForceLeaderboardUpdateEvent{Cfg::LeaderboardType::TowerDungeon});
  }
  co_return static_cast<bool>(reply);  // without an answer, the player may try again
}

Engine::Task<std::vector<GeneralItemData>> TowerRuns::GetCurDropRewardList(int process) {
  std::vector<Cfg::item::Simple> sum;
  const auto& layers = Rows().TowerDungeonLayer;
  // Assumes that the layers of a tower have consecutive ids. With layerId_ 101 and process 3 it
  // visits 101, 102 and 103; with process 0 it visits none. A gap or a row of another tower ends
  // the sum early.
  for (int32_t id = layerId_; id < layerId_ + process; ++id) {
    const auto* layer = layers.GetOrDefault(id);
    if (!layer || layer->TowerType != tower_) break;
    for (const auto& reward : layer->Reward) {
      // Merges equal items: 10 of an item from one layer and 15 from the next become one entry of
      // 25. The sum holds copies, so the table's rewards stay unchanged.
      auto same = std::ranges::find(sum, reward.Id, &Cfg::item::Simple::Id);
      if (same == sum.end())
        sum.push_back(reward);
      else
        same->Num += reward.Num;
    }
  }
  co_return GetSystem<IItemSystem>()->ToGeneralItems(sum);
}

}  // namespace App::Runtime::Modules
