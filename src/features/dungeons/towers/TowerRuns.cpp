#include "features/dungeons/towers/TowerRuns.h"

#include "battle/world/PrepareBattle.h"
#include "config/ConfigManager.h"
#include "config/Enumerations.h"
#include "config/Tables.h"
#include "features/social/leaderboard/LeaderboardEvents.h"
#include "game/core/StaticHelper.h"
#include "game/core/items/IItemSystem.h"
#include "game/talents.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/feature_api/DungeonApis.h"

namespace App::Runtime::Modules {

namespace Battle = Game::Runtime::System::Battle;
using Helper::StaticHelper;
using Kestrel::App::Api::Reply;

void TowerRuns::ClearData() { isEntering_ = isWaitReward_ = false; }

bool TowerRuns::HasTicket() const { return GetSystem<IItemSystem>()->IsEnough(Ticket(), 1); }

void TowerRuns::Enter() {
  if (!HasTicket()) return StaticHelper::ShowToast("今日挑战次数已用完");
  auto run = NextRun();
  if (!run || !run->Layer) return StaticHelper::ShowToast("本活动已结束");
  if (run->IsEnd) return StaticHelper::ShowToast("已通关最高层");
  if (std::exchange(isEntering_, true)) return;
  auto tower = run->Layer->TowerType;
  GetUtility<ApiEndPoint>()->TowerDungeonApi->Challenge(tower, [this, tower](const Reply& reply) {
    isEntering_ = false;
    RefreshRedDot();
    auto run = reply.IsAccepted() ? NextRun() : std::nullopt;  // rows may have been loaded anew
    if (run && run->Layer && run->Layer->TowerType == tower) StartBattle(*run);
  });
}

void TowerRuns::StartBattle(const TowerRun& run) {
  const auto& layer = *run.Layer;
  if (!layer.EnemyChapterId_Ref) return;
  tower_ = layer.TowerType;
  layerId_ = layer.Id;
  auto battle = Battle::PrepareBattle(run.LevelType);
  battle.EnemyChapterData = std::make_shared<Battle::EnemyChapterData>(*layer.EnemyChapterId_Ref);
  for (const auto* word : run.Words) battle.LevelSkillList.push_back(word->SkillId);
  battle.DropDataProvider = {std::shared_ptr<void>(), this};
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
  GetUtility<ApiEndPoint>()->TowerDungeonApi->SwapTower(run->Layer->TowerType, [this](const Reply& reply) {
    reply.IsAccepted();
    RefreshRedDot();
  });
}

Engine::Task<bool> TowerRuns::GetReward(std::string, bool, bool, int process, float, int64_t) {
  if (std::exchange(isWaitReward_, true)) co_return false;
  Engine::TaskSource<Reply> answer;
  GetUtility<ApiEndPoint>()->TowerDungeonApi->GetReward(process, "", tower_,
                                                        [answer](const Reply& reply) { answer.SetResult(reply); });
  Reply reply = co_await answer.GetTask();
  isWaitReward_ = false;
  if (auto result = reply.Accepted<Protobuf::TowerDungeonHighestLevelIdResponse>()) {
    TakeResult(*result);
    SendEvent(ForceLeaderboardUpdateEvent{Cfg::LeaderboardType::TowerDungeon});
  }
  co_return static_cast<bool>(reply);  // without an answer he may try again
}

Engine::Task<std::vector<GeneralItemData>> TowerRuns::GetCurDropRewardList(int process) {
  std::vector<Cfg::item::Simple> sum;
  const auto& layers = Rows().TowerDungeonLayer;
  for (int32_t id = layerId_; id < layerId_ + process; ++id) {
    const auto* layer = layers.GetOrDefault(id);
    if (!layer || layer->TowerType != tower_) break;
    for (const auto& reward : layer->Reward) {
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
