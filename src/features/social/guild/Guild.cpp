#include "features/AllFeatures.h"
#include "features/social/guild/GuildModel.h"
#include "features/social/guild/GuildSystem.h"
#include "features/social/guild/screens/GuildApplicationView.h"
#include "features/social/guild/screens/GuildChangeInfoPopupView.h"
#include "features/social/guild/screens/GuildCreatPopupView.h"
#include "features/social/guild/screens/GuildDonationPopupView.h"
#include "features/social/guild/screens/GuildGreatHallView.h"
#include "features/social/guild/screens/GuildNoticeView.h"
#include "features/social/guild/screens/GuildSecretRealmBossRewardView.h"
#include "features/social/guild/screens/GuildSecretRealmEveryWeekRewardView.h"
#include "features/social/guild/screens/GuildSecretRealmView.h"
#include "features/social/guild/screens/GuildShopView.h"
#include "features/social/guild/screens/GuildView.h"
#include "features/social/guild/screens/GuildXingShangView.h"
#include "game/core/GameParts.h"

namespace App::Runtime {

using namespace Modules;
using namespace View;

void AddGuild(GameParts& game) {
  game.Model<IGuildModel, GuildModel>();
  game.System<IGuildSystem, GuildSystem>();
  game.Screen<GuildApplicationView>("GuildApplicationView");
  game.Screen<GuildChangeInfoPopupView>("GuildChangeInfoPopupView");
  game.Screen<GuildCreatPopupView>("GuildCreatPopupView");
  game.Screen<GuildDonationPopupView>("GuildDonationPopupView");
  game.Screen<GuildGreatHallView>("GuildGreatHallView");
  game.Screen<GuildNoticeView>("GuildNoticeView");
  game.Screen<GuildSecretRealmBossRewardView>("GuildSecretRealmBossRewardView");
  game.Screen<GuildSecretRealmEveryWeekRewardView>("GuildSecretRealmEveryWeekRewardView");
  game.Screen<GuildSecretRealmView>("GuildSecretRealmView");
  game.Screen<GuildShopView>("GuildShopView");
  game.Screen<GuildView>("GuildView");
  game.Screen<GuildXingShangView>("GuildXingShangView");
  game.Widgets<GuildApplicationItem, GuildDonationItem, GuildGreatHallItem, GuildHaggleItem, GuildIconItem, GuildItem,
               GuildNoticeItem, GuildSecretRealmBossRewardItem, GuildSettingPopupItem>();
}

}  // namespace App::Runtime
