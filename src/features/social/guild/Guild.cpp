/*
 * Registers the guild feature with the game: model, system, screens, widgets, leaderboards, red
 * dots and unlock conditions. AddGuild runs no guild logic itself; it hands over types, method
 * pointers and lambdas that the game calls later. The red dots put their questions to
 * IGuildSystem, while the unlock conditions read IGuildModel directly.
 */
#include "config/Enumerations.h"
#include "config/FeatureType.h"
#include "config/UnlockConditions.h"
#include "features/social/guild/GuildModel.h"
#include "features/social/guild/GuildSystem.h"
#include "features/social/guild/IGuildSystem.h"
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
#include "game/core/AllFeatures.h"
#include "game/core/GameParts.h"
#include "game/core/reddots/RedDotPaths.h"
#include "game/interfaces/social/guild/GuildEvents.h"
#include "game/interfaces/social/guild/IGuildModel.h"

namespace App::Runtime {

using namespace Modules;
using namespace RedDotPaths;
using namespace View;

namespace {

// The guild's red dots. New data of the guild updates all of them, other events update some.
const Leaf Donation{GUILD_GREATHALL_DONATION, If<IGuildSystem>(&IGuildSystem::HasFreeGuildDonationReward)};
// A leaf joins a dot's path to the question that decides whether it shows. It has to be listed
// under an event in AddGuild to be updated, and a new leaf belongs in the list of
// GuildRefreshEvent as well.
const Leaf JoinApplication{GUILD_GREATHALL_APPLY, If<IGuildSystem>(&IGuildSystem::HasMemberJoinApplication)};
const Leaf GuildGoods{GUILD_SHOP_FREEITEMS, If<IGuildSystem>(&IGuildSystem::HasFreeGuildShopReward)};
const Leaf Haggling{GUILD_XINGSHANG_HAGGLE, If<IGuildSystem>(&IGuildSystem::IsGuildHaggle)};
// The three boss leaves are separate, because a claimed reward changes the last two but not the
// challenges that are left.
const Leaf BossChallenge{GUILD_SecretRealm_CHALLENGE, If<IGuildSystem>(&IGuildSystem::IsCanChallengeBoss)};
const Leaf BossWeek{GUILD_SecretRealm_EVERYWEEKREWARDS, If<IGuildSystem>(&IGuildSystem::HasGuildBossEveryWeekRewards)};
const Leaf BossKills{GUILD_SecretRealm_STAGEREWARDS, If<IGuildSystem>(&IGuildSystem::HasGuildBossStageRewards)};

}  // namespace

void AddGuild(GameParts& game) {
  // The interface comes first, then the class behind it. Other code asks for the interface, as the
  // leaves above do with IGuildSystem.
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
  // Both boards carry the titles for the guild's secret realm and total damage. They differ in the
  // type and the last label: this one ranks guilds, the next one single players.
  game.Board({7, Cfg::LeaderboardType::GuildRank, "公会秘境", "总伤害", Cfg::FeatureType::None, "公会排名"});
  game.Board({8, Cfg::LeaderboardType::GuildPersonalRank, "公会秘境", "总伤害", Cfg::FeatureType::None, "个人排名"});

  game.RedDot(
      On<GuildRefreshEvent>({Donation, JoinApplication, GuildGoods, Haggling, BossChallenge, BossWeek, BossKills}));
  // The boss reply brings the remaining challenges, the weekly rank and the killed bosses, so it
  // can change each of the three answers.
  game.RedDot(On<GuildBossInfoUpdateEvent>({BossChallenge, BossWeek, BossKills}));
  game.RedDot(On<GuildGetBossRewardEvent>({BossWeek, BossKills}));
  game.RedDot(On<GuildXingShangUpdateEvent>({Haggling}));
  game.RedDot(On<GuildShopUpdateEvent>({GuildGoods}));
  game.RedDot(On<GuildApplicationEvent>({JoinApplication}));
  // Membership is tested as well as the permission, because the model stores permissions apart
  // from the guild's data, and they may outlast the membership.
  game.Unlock<Cfg::GuildApplicationUnlock>(Of<IGuildModel>(
      [](const IGuildModel& guild) { return guild.IsPlayerInGuild() && guild.GetPermissions().IsCanApplication; }));
  // Outside a guild the level counts as 0. The test is needed because the model can still hold the
  // old guild: after leaving one of level 5, this gives 0 and not 5.
  game.Unlock<Cfg::GuildLevelUnlock>(Of<IGuildModel>(
      [](const IGuildModel& guild) { return guild.IsPlayerInGuild() ? guild.GetGuildData().Level : 0; }));
}

}  // namespace App::Runtime
