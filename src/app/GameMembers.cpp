#include "app/GameMembers.h"

#include "app/archive/StorageManager.h"
#include "app/payment/PaymentSystem.h"
#include "game/core/GameArchitecture.h"
#include "game/core/attributes/AttrSystem.h"
#include "game/core/chapters/ChapterModel.h"
#include "game/core/chapters/ChapterSystem.h"
#include "game/core/features/CloseSystem.h"
#include "game/core/features/FeatureModel.h"
#include "game/core/features/FeatureSystem.h"
#include "game/core/features/UnlockSystem.h"
#include "game/core/items/ItemSystem.h"
#include "game/core/looks/LookModels.h"
#include "game/core/player/PlayerModel.h"
#include "game/core/player/PlayerSystem.h"
#include "game/core/privileges/PrivilegeModel.h"
#include "game/core/privileges/PrivilegeSystem.h"
#include "game/core/reddots/RedDotSystem.h"
#include "game/core/schedule/TaskScheduler.h"
#include "game/core/tasks/TaskModel.h"
#include "game/core/tasks/TaskSystem.h"
#include "game/core/text/LocalModel.h"
#include "game/core/worlds/WorldSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/login/AccountSystem.h"
#include "net/login/LoadRecordUtility.h"
#include "net/login/LoginSystem.h"
#include "net/login/StorageUtility.h"
#include "net/platform/IAd.h"

namespace App::Runtime {

using namespace Modules;
using namespace Kestrel::App;

void RegisterMembers(GameArchitecture& game) {
  auto utility = [&]<class Role, class T>() { game.RegisterUtility<Role>(std::make_shared<T>()); };
  utility.operator()<Ads::IAd, Ads::DefaultAd>();
  utility.operator()<ApiEndPoint, ApiEndPoint>();
  utility.operator()<IStorageUtility, KeyValueStorageUtility>();
  utility.operator()<ILoadRecordUtility, LoadRecordUtility>();
  // Idle so far: the first feature with a record of its own adds its kind here and has `GameStart` start the archive.
  utility.operator()<Storage::IStorageManager, Storage::StorageManager>();

  auto model = [&]<class Role, class T>() { game.RegisterModel<Role>(std::make_shared<T>()); };
  model.operator()<IPlayerModel, PlayerModel>();
  model.operator()<IChapterModel, ChapterModel>();
  model.operator()<IColorModel, ColorModel>();
  model.operator()<IAudioModel, AudioModel>();
  model.operator()<IQualityModel, QualityModel>();
  model.operator()<IFeatureModel, FeatureModel>();
  model.operator()<IPrivilegeModel, PrivilegeModel>();
  model.operator()<TaskModel, TaskModel>();
  model.operator()<ILocalModel, LocalModel>();

  auto system = [&]<class Role, class T>() { game.RegisterSystem<Role>(std::make_shared<T>()); };
  system.operator()<Login::ILoginSystem, Login::LoginSystem>();
  system.operator()<IWorldSystem, WorldSystem>();
  system.operator()<Login::IAccountSystem, Login::AccountSystem>();
  system.operator()<IPlayerSystem, PlayerSystem>();
  system.operator()<IRedDotSystem, RedDotSystem>();
  system.operator()<IItemSystem, ItemSystem>();
  system.operator()<IChapterSystem, ChapterSystem>();
  system.operator()<IFeatureSystem, FeatureSystem>();
  system.operator()<IPrivilegeSystem, PrivilegeSystem>();
  system.operator()<IUnlockSystem, UnlockSystem>();
  system.operator()<IAP::IPaymentSystem, IAP::PaymentSystem>();
  system.operator()<IAttrSystem, AttrSystem>();
  system.operator()<ITaskSystem, TaskSystem>();
  system.operator()<ICloseSystem, CloseSystem>();
}

void StartupTaskScheduler() {
  auto& scheduler = TaskScheduler::Instance();
  for (auto* system : GameArchitecture::Interface().GetInstancesByType<Brook::Runtime::AbstractSystem>()) {
    if (auto* repeated = dynamic_cast<IRepeatScheduledTask*>(system))
      scheduler.Add(*repeated);
    else if (auto* daily = dynamic_cast<IDailyScheduledTask*>(system))
      scheduler.Add(*daily);
  }
}

}  // namespace App::Runtime
