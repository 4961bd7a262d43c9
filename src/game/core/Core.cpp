/*
 * Registers the base that the other features build on: utilities, models and systems for the
 * player, items, privileges, tasks and unlocking, with the red dots and unlock rules that belong
 * to them. AddCore mostly fills the queues and lists of GameParts; the objects are made later,
 * when GameArchitecture::Init runs the queued steps. The small helpers above it adapt calls on
 * systems to the shapes that the rules expect.
 */
#include "config/UnlockConditions.h"
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/IPlatform.h"
#include "game/core/StaticHelper.h"
#include "game/core/attributes/AttrSystem.h"
#include "game/core/features/CloseSystem.h"
#include "game/core/features/FeatureModel.h"
#include "game/core/features/FeatureSystem.h"
#include "game/core/features/IFeatureModel.h"
#include "game/core/features/IFeatureSystem.h"
#include "game/core/features/UnlockSystem.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/looks/LookModels.h"
#include "game/core/player/IPlayerModel.h"
#include "game/core/player/IPlayerSystem.h"
#include "game/core/player/PlayerModel.h"
#include "game/core/player/PlayerSystem.h"
#include "game/core/privileges/IPrivilegeModel.h"
#include "game/core/privileges/IPrivilegeSystem.h"
#include "game/core/privileges/PrivilegeModel.h"
#include "game/core/privileges/PrivilegeSystem.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/core/reddots/RedDotSystem.h"
#include "game/core/schedule/ClockSystem.h"
#include "game/core/tasks/ITaskSystem.h"
#include "game/core/tasks/TaskModel.h"
#include "game/core/tasks/TaskSystem.h"
#include "game/core/text/LocalModel.h"
#include "game/core/worlds/IWorldSystem.h"
#include "game/core/worlds/WorldSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/login/StorageUtility.h"

namespace App::Runtime {

// Both GameParts::Add and the starting architecture fetch the object here, so what the features
// queued is what gets built. It needs a current loop.
GameParts& GameParts::Current() { return Engine::Loop::Current().Service<GameParts>(); }

using namespace Modules;
using namespace RedDotPaths;

namespace {

// The red dot conditions below receive just the system, so the kind of task is fixed as a template
// argument instead of being passed in the call.
template <Cfg::TaskType type>
bool HasTaskReward(const ITaskSystem& tasks) {
  return tasks.HaveCanReceiveRewardTask(true, type);
}

// The cast is unchecked, so `c` must really be a VipStatusUnlock, with its Type set. That holds
// for the rule below, because rules are stored under the type id of their kind.
int32_t PrivilegeOf(const Cfg::UnlockCondition& c) {
  return static_cast<const Cfg::VipStatusUnlock&>(c).Type->GetTypeId();
}

std::string DescribePrivilege(const UnlockRule::Game& game, const Cfg::UnlockCondition& c) {
  return game.GetSystem<IPrivilegeSystem>()->GetUnlockDesc(PrivilegeOf(c));
}

}  // namespace

void AddCore(GameParts& game) {
  // Takes effect as soon as AddCore is called, whereas the utilities, models and systems below are
  // only queued.
  Kestrel::App::Api::Reply::ShowRefusalsWith(Helper::StaticHelper::ShowToast);
  game.Utility<ApiEndPoint>();
  game.Utility<IPlatform>();
  game.Utility<Kestrel::App::IStorageUtility, Kestrel::App::KeyValueStorageUtility>();
  game.Model<IPlayerModel, PlayerModel>();
  game.Model<IColorModel, ColorModel>();
  game.Model<IAudioModel, AudioModel>();
  game.Model<IQualityModel, QualityModel>();
  game.Model<IFeatureModel, FeatureModel>();
  game.Model<IPrivilegeModel, PrivilegeModel>();
  // With a single type argument there is no separate interface, so others must ask for TaskModel
  // itself. The same goes for ClockSystem below.
  game.Model<TaskModel>();
  game.Model<ILocalModel, LocalModel>();
  // Systems start in this order, after every model of every feature has been registered.
  game.System<IWorldSystem, WorldSystem>();
  game.System<IPlayerSystem, PlayerSystem>();
  game.System<IRedDotSystem, RedDotSystem>();
  game.System<IItemSystem, ItemSystem>();
  game.System<IFeatureSystem, FeatureSystem>();
  game.System<IPrivilegeSystem, PrivilegeSystem>();
  game.System<IUnlockSystem, UnlockSystem>();
  game.System<IAttrSystem, AttrSystem>();
  game.System<ITaskSystem, TaskSystem>();
  game.System<ICloseSystem, CloseSystem>();
  game.System<ClockSystem>();

  // Each rule ties an event to a red dot's path and to the condition that decides whether it
  // shows. A change that sends no such event does not trigger the rule.
  game.RedDot(On<PrivilegeLevelUpEvent>({{PrivilegeVIPLevel, If<IPrivilegeModel>(&IPrivilegeModel::IsHasRedDot)}}));
  game.RedDot(On<DailyTaskRewardReceiveStatusChangeEvent>(
      {{TASK_DAILY, If<ITaskSystem>(HasTaskReward<Cfg::TaskType::Daily>)}}));
  game.RedDot(On<MainLineTaskRewardReceiveStatusChangeEvent>(
      {{TASK_MAIN, If<ITaskSystem>(HasTaskReward<Cfg::TaskType::MainLine>)}}));
  game.RedDot(
      On<FeatureDataUpdateEvent>({{FEATURE_UNLOCK_RECEIVE, If<IFeatureSystem>(&IFeatureSystem::HasUnreceivedReward)}}));
  // These rules report how far the player has got, each from a single member of a model or system.
  // There is one rule for each kind: registering a kind again replaces its rule.
  game.Unlock<Cfg::LoginDaysUnlock>(Of<IPlayerModel>(&IPlayerModel::LoginCount));
  game.Unlock<Cfg::PlayerCreateDaysUnlock>(Of<IPlayerSystem>(&IPlayerSystem::GetCreatePlayerDays));
  game.Unlock<Cfg::AccumulatedAmountUnlock>(Of<IPlayerModel>(&IPlayerModel::AccumulatedAmount));
  game.Unlock<Cfg::ServerUptimeDaysUnlock>(Of<IWorldSystem>(&IWorldSystem::GetCurrentServerUptimeDays));
  game.Unlock<Cfg::VipNumUnlock>(Of<IPrivilegeModel>(&IPrivilegeModel::PrivilegeLevel));
  // Unlike the rules above, this one depends on the condition itself, which names the privilege to
  // look for. The lambda therefore takes the condition too, and the description is made from the
  // same privilege id.
  game.Unlock<Cfg::VipStatusUnlock>(
      Of<IPrivilegeSystem>([](const IPrivilegeSystem& privileges, const Cfg::VipStatusUnlock& c) {
        return privileges.HasPrivilege(PrivilegeOf(c));
      }),
      {.describe = DescribePrivilege});
}

}  // namespace App::Runtime
