/*
 * Links the task list with the server, the screens and the sharing of the game. Server messages go
 * into `TaskModel` first, and events then tell listeners to read it again. Claims are checked
 * locally, sent, and finished in `OnClaimed` when the reply arrives. Sharing is reported only when
 * the player comes back to the game, and jumps are looked up in a table from goal to screen.
 */
#include "game/core/tasks/TaskSystem.h"

#include "config/Enumerations.h"
#include "engine/base/Lists.h"
#include "engine/core/Loop.h"
#include "framework/services/ui/UIManager.h"
#include "game/core/IPlatform.h"
#include "game/core/StaticHelper.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/features/IUnlockSystem.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/popups/ScreenParams.h"
#include "game/core/popups/ViewUtility.h"
#include "game/tasks.pb.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

using Cfg::FeatureType;
using Cfg::TypeId;
using Cfg::Shop::ShopTagType;
using Helper::StaticHelper;
using Kestrel::App::Api::Reply;
using Kestrel::Core::UI::UIManager;
using View::ViewUtility;

namespace {

/// The screen where the player works towards a goal.
struct Jump {
  // One row can serve several goals that lead to the same screen.
  std::vector<int32_t> goals;  // type ids
  std::string_view view;
  FeatureType feature = FeatureType::None;  // has to be open
  std::string_view locked;                  // the toast if it isn't
  // Without a value, the view is opened without a parameter.
  std::optional<ShopTagType> page = {};     // of the shop
};

/// The row of a goal, or null for goals without a screen of their own.
const Jump* FindJump(int32_t goal) {
  using namespace Cfg::Task;
  constexpr std::string_view shopLocked = "商城未开放，无法跳转";
  // Built on the first call and kept, so the pointers returned into it stay valid. A goal belongs
  // in one row only, since the first match wins.
  static const std::vector<Jump> jumps = {
      {{TypeId<ChallengeChapter>, TypeId<ChallengeEliteChapter>, TypeId<SweepChapter>, TypeId<PassEliteChapter>,
        TypeId<ReceiveGJGain>, TypeId<PassChapter>},
       "MainView"},
      {{TypeId<ChallengeDragonDungeon>}, "DragonDungeonView", FeatureType::ConquerDragon, "征讨恶龙未开放，无法跳转"},
      {{TypeId<ChallengeTowerDungeon>, TypeId<TowerDungeonLevel>},
       "TowerDungeonView",
       FeatureType::TowerDungeon,
       "地心深渊未开放，无法跳转"},
      {{TypeId<ExchangeXingShangRes>, TypeId<CostGem>},
       "ShopView",
       FeatureType::Shop,
       shopLocked,
       ShopTagType::XingShang},
      {{TypeId<WatchAd>}, "ShopView", FeatureType::Shop, shopLocked, ShopTagType::Res},
      {{TypeId<LotteryEquip>, TypeId<LotteryHero>}, "ShopView", FeatureType::Shop, shopLocked},
      {{TypeId<HeroTotalLevel>, TypeId<SingleHeroMaxLevel>}, "HeroView", FeatureType::Hero, "英雄系统未开放，无法跳转"},
      {{TypeId<LevelupEquip>, TypeId<EquipTotalJewelLevel>, TypeId<EquipTotalLevel>, TypeId<EquipTotalStarLevel>},
       "EquipView",
       FeatureType::Equip,
       "装备系统未开放，无法跳转"},
      {{TypeId<RuneLevel>, TypeId<Divination>}, "RuneView", FeatureType::Rune, "符文系统未开放，无法跳转"},
      {{TypeId<SingleCommanderMaxLevel>, TypeId<CommanderTotalLevel>},
       "CommanderView",
       FeatureType::Commander,
       "指挥官系统未开放，无法跳转"},
      {{TypeId<WallLevel>}, "DefensiveWallView", FeatureType::DefensiveWall, "城墙系统未开放，无法跳转"},
      {{TypeId<ArtifactTotalLevel>, TypeId<ChallengeArtifactDungeon>},
       "ArtifactDungeonView",
       FeatureType::ArtifactDungeon,
       "神器试炼未开放，无法跳转"},
      {{TypeId<ChallengePvpArena>}, "DungeonMainView", FeatureType::PvpArena, "Tessel争霸未开放，无法跳转"},
      {{TypeId<ChallengePoker>}, "PokerHallView", FeatureType::PokerDungeon, "扑克大厅未开放，无法跳转"},
      {{TypeId<CumulativeRecharge>}, "GiftPackView", FeatureType::GiftPack, "礼包未开放，无法跳转"},
      {{TypeId<LotteryTower>}, "DefenseTowerView", FeatureType::DefenseTower, "防御塔未开放，无法跳转"},
  };
  auto jump = std::ranges::find_if(jumps, [goal](const Jump& jump) { return Engine::Contains(jump.goals, goal); });
  return jump == jumps.end() ? nullptr : &*jump;
}

}  // namespace

void TaskSystem::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetAllTaskDataResponse>(
      [this](const Protobuf::GetAllTaskDataResponse& data) {
        // The model is updated before the event, so that listeners read the new list.
        GetModel<TaskModel>()->InitTaskData(data);
        SendEvent<TaskProgressChangeEvent>();  // a new day
      }));
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::TaskProgressUpdateResponse>(
      [this](const Protobuf::TaskProgressUpdateResponse& data) {
        // An update without tasks changes nothing, so nobody is told.
        if (data.tasks().empty()) return;
        GetModel<TaskModel>()->UpdateTaskData(data);
        SendEvent<TaskProgressChangeEvent>();
        TellRewardStatus();
      }));
  handlers_.Add(RegisterEvent<SuccessWatchAdEvent>([this] { GetUtility<ApiEndPoint>()->TaskApi->WatchAd(); }));

  // Only the start of sharing is announced, so the time is kept until `OnForeground` can judge how
  // long the player was away.
  handlers_.Add(Brook::Runtime::TypeEventSystem::Global().Register<Kestrel::App::Events::WxGameBeginShareEvent>(
      [this] { shareBeginTime_ = Engine::GetClock().realtimeSinceStartup(); }));
  handlers_.Add(Engine::Loop::Current().pauseChanged.Add([this](bool isPaused) {
    if (!isPaused) OnForeground();
  }));
}

void TaskSystem::ShareGame(int64_t playerId) {
  // The platform returns false if it can't share; the player then gets a toast instead of silence.
  if (!GetUtility<IPlatform>()->Share(playerId)) StaticHelper::ShowToast("这台设备还不能分享游戏");
}

void TaskSystem::OnForeground() {
  // In seconds. A player who returns sooner can't have shared anything.
  constexpr double shortest = 3;
  // Taking the time out clears it, so one share is reported at most once and an ordinary return to
  // the game reports nothing.
  auto begin = std::exchange(shareBeginTime_, std::nullopt);
  // Sharing begun at 100.0 and a return at 102.5 is ignored; a return at 103.0 is reported.
  if (!begin || Engine::GetClock().realtimeSinceStartup() - *begin < shortest) return;
  GetUtility<ApiEndPoint>()->TaskApi->ShareGame([](const Reply& reply) {
    if (!reply.Succeeded()) Engine::Log::Error("-----分享成功失败-----{}", reply.ErrMsg());
  });
}

std::vector<std::shared_ptr<Task>> TaskSystem::GetAllTaskByType(Cfg::TaskType type) const {
  // A copy, since the filter below would otherwise remove tasks from the model itself. The model's
  // display order is kept.
  auto tasks = GetModel<TaskModel>()->GetTasks();
  std::erase_if(tasks, [&](const auto& task) { return task->TaskType() != type || !IsOpen(*task); });
  return tasks;
}

/// Tasks that aren't listed yet don't count: their red dot would lead to nothing.
bool TaskSystem::HaveCanReceiveRewardTask(bool isJudgeType, Cfg::TaskType type) const {
  return std::ranges::any_of(GetModel<TaskModel>()->GetTasks(), [&](const auto& task) {
    // The unlock condition comes last, so it is evaluated only for claimable tasks of the right
    // type.
    return task->CanReceiveReward() && (!isJudgeType || task->TaskType() == type) && IsOpen(*task);
  });
}

bool TaskSystem::IsOpen(const Task& task) const {
  // Asked anew on each call, so a task appears as soon as its condition is met, without a change
  // to the model.
  return GetSystem<IUnlockSystem>()->IsUnlocked(task.UnlockCondition());
}

void TaskSystem::ReceiveReward(int32_t id) {
  auto task = GetModel<TaskModel>()->GetTaskById(id);
  // Unknown ids and unfinished or fully claimed tasks send no request.
  if (!task || !task->CanReceiveReward()) return;
  // The callback shares ownership of the task, which therefore survives even if the model's list
  // is replaced before the reply.
  GetUtility<ApiEndPoint>()->TaskApi->ReceiveReward(id, [this, task](const Reply& reply) {
    auto claimed = reply.IfSucceeded<Protobuf::ReceiveTaskRewardResponse>();
    // Without a record in the reply, the old count stays. A higher count moves the task on to its
    // next stage, with a new goal and reward.
    if (claimed && claimed->has_task_info_data())
      task->SetReceiveRewardNum(claimed->task_info_data().receive_reward_num());
    OnClaimed(reply);
  });
}

void TaskSystem::OneKeyReceiveReward() {
  // With `false` the type is ignored, so the empty one is never compared. If nothing can be
  // claimed, the server isn't asked.
  if (!HaveCanReceiveRewardTask(false, {})) return;
  GetUtility<ApiEndPoint>()->TaskApi->OneKeyReceiveReward([this](const Reply& reply) { OnClaimed(reply); });
}

void TaskSystem::OnClaimed(const Reply& reply) {
  // A refusal leaves the order alone and sends no events.
  if (!reply.Succeeded()) return Engine::Log::Error("A task's reward is refused: {}", reply.ErrMsg());
  // A claim can change a task's place, for instance to the end when its last stage is done.
  // Sorting comes before the events, so listeners see the new order.
  GetModel<TaskModel>()->SortTask();
  SendEvent<SuccessReceiveTaskRewardEvent>();
  TellRewardStatus();
}

void TaskSystem::TellRewardStatus() const {
  // Both are sent, whichever type has changed; listeners have to check for themselves.
  SendEvent<DailyTaskRewardReceiveStatusChangeEvent>();
  SendEvent<MainLineTaskRewardReceiveStatusChangeEvent>();
}

void TaskSystem::JumpToView(const Cfg::Task::TaskConType& type, const std::vector<std::type_index>& closeViews) {
  // A goal without a row opens nothing, but the given views are still closed.
  if (const Jump* jump = FindJump(type.GetTypeId())) {
    // Returning here also skips the closing below, so a player who meets a locked feature stays on
    // his screen.
    if (jump->feature != FeatureType::None && !GetSystem<IFeatureSystem>()->IsUnlocked(jump->feature))
      return StaticHelper::ShowToast(jump->locked);
    // `WatchAd`, for example, opens the shop at `Res`, while `LotteryHero` names no page and
    // passes null.
    ViewUtility::OpenViewByMenu(jump->view, false,
                                jump->page ? View::MakeParam(View::ShopViewParam{*jump->page}) : nullptr);
  }
  // Views that aren't open are skipped.
  for (std::type_index view : closeViews)
    if (UIManager::Instance().GetSingletonView(view)) UIManager::Instance().CloseView(view);
}

}  // namespace App::Runtime::Modules
