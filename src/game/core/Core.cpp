#include "features/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/attributes/AttrSystem.h"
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
#include "game/core/tasks/TaskModel.h"
#include "game/core/tasks/TaskSystem.h"
#include "game/core/text/LocalModel.h"
#include "game/core/worlds/WorldSystem.h"
#include "net/feature_api/ApiEndPoint.h"
#include "net/login/StorageUtility.h"

namespace App::Runtime {

using namespace Modules;

void AddCore(GameParts& game) {
  game.Utility<ApiEndPoint>();
  game.Utility<Kestrel::App::IStorageUtility, Kestrel::App::KeyValueStorageUtility>();
  game.Model<IPlayerModel, PlayerModel>();
  game.Model<IColorModel, ColorModel>();
  game.Model<IAudioModel, AudioModel>();
  game.Model<IQualityModel, QualityModel>();
  game.Model<IFeatureModel, FeatureModel>();
  game.Model<IPrivilegeModel, PrivilegeModel>();
  game.Model<TaskModel>();
  game.Model<ILocalModel, LocalModel>();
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
}

}  // namespace App::Runtime
