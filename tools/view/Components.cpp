#include "Preview.h"
#include "Sample.h"
#include "battle/screens/BattleViews.h"
#include "engine/draw/SceneDrawables.h"
#include "engine/skeleton/Skeleton.h"
#include "engine/ui/RecyclingList.h"
#include "features/activities/days/DayViews.h"
#include "features/activities/draws/DrawViews.h"
#include "features/activities/festival/FestivalViews.h"
#include "features/activities/hub/HubViews.h"
#include "features/activities/small/SmallActivityViews.h"
#include "features/commander/CommanderViews.h"
#include "features/defenses/DefenseViews.h"
#include "features/dungeons/dragon/DragonViews.h"
#include "features/dungeons/endless/EndlessViews.h"
#include "features/dungeons/hub/DungeonViews.h"
#include "features/dungeons/hunt/HuntViews.h"
#include "features/dungeons/secret/SecretDungeonViews.h"
#include "features/dungeons/towers/TowerViews.h"
#include "features/dungeons/trials/TrialViews.h"
#include "features/equipment/EquipViews.h"
#include "features/heroes/HeroViews.h"
#include "features/looks/LooksViews.h"
#include "features/poker/PokerViews.h"
#include "features/shop/boxes/BoxViews.h"
#include "features/shop/funds/FundViews.h"
#include "features/shop/gifts/GiftViews.h"
#include "features/shop/goods/GoodsViews.h"
#include "features/shop/mall/MallViews.h"
#include "features/social/arena/ArenaViews.h"
#include "features/social/chat/ChatViews.h"
#include "features/social/guild/GuildViews.h"
#include "features/social/leaderboard/LeaderboardViews.h"
#include "features/social/mail/MailViews.h"
#include "features/tutorial/GuideViews.h"
#include "framework/services/widgets/ServiceComponents.h"
#include "ui/kit/KitComponents.h"
#include "ui/main/MainViews.h"

void View::AddComponents(Engine::Templates& templates) {
  Engine::AddSceneElements(templates);
  Engine::AddCanvasElements(templates);
  Engine::AddSkeletonElements(templates);
  Engine::AddPhysicsComponents(templates);
  Kestrel::Core::UI::AddServiceComponents(templates);
  App::Runtime::View::AddKitComponents(templates);
  App::Runtime::View::AddMainComponents(templates);
  App::Runtime::View::AddCommanderComponents(templates);
  App::Runtime::View::AddBattleViewComponents(templates);
  App::Runtime::View::AddDefenseComponents(templates);
  App::Runtime::View::AddDungeonComponents(templates);
  App::Runtime::View::AddTowerComponents(templates);
  App::Runtime::View::AddTrialComponents(templates);
  App::Runtime::View::AddEquipComponents(templates);
  App::Runtime::View::AddDragonComponents(templates);
  App::Runtime::View::AddEndlessComponents(templates);
  App::Runtime::View::AddHuntComponents(templates);
  App::Runtime::View::AddSecretDungeonComponents(templates);
  App::Runtime::View::AddHeroComponents(templates);
  App::Runtime::View::AddLooksComponents(templates);
  App::Runtime::View::AddPokerComponents(templates);
  App::Runtime::View::AddGuideComponents(templates);
  App::Runtime::View::AddArenaComponents(templates);
  App::Runtime::View::AddChatComponents(templates);
  App::Runtime::View::AddGuildComponents(templates);
  App::Runtime::View::AddLeaderboardComponents(templates);
  App::Runtime::View::AddMailComponents(templates);
  App::Runtime::View::AddMallComponents(templates);
  App::Runtime::View::AddActivityHubComponents(templates);
  App::Runtime::View::AddDrawComponents(templates);
  App::Runtime::View::AddDayComponents(templates);
  App::Runtime::View::AddFestivalComponents(templates);
  App::Runtime::View::AddSmallActivityComponents(templates);
  App::Runtime::View::AddGiftComponents(templates);
  App::Runtime::View::AddFundComponents(templates);
  App::Runtime::View::AddBoxComponents(templates);
  App::Runtime::View::AddGoodsComponents(templates);
  templates.components.Add<SampleYard>();
}
