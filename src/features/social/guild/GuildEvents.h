#pragma once
#include <cstdint>

/// What happens to the guild, on the architecture's bus.
namespace App::Runtime::Modules {

/// A flag was chosen, not yet saved.
struct GuildChangeIconEvent {
  int32_t IconId = 0;
};
/// A member's settings are to be opened.
struct GuildOpenSettingViewEvent {
  int32_t JobLevel = 0;
  int64_t PlayerId = 0;
};
struct GuildRefreshEvent {};
/// A challenge is being asked for (false), or the answer is there and the button follows the challenges that are left.
struct GuildRefreshChallengeBtnEvent {
  bool IsChallengeBtnShow = false;
};
struct GuildApplicationEvent {};
struct GuildDataUpdateEvent {};
struct GuildBossInfoUpdateEvent {};
struct GuildListUpdateEvent {};
struct GuildShopUpdateEvent {};
struct GuildXingShangUpdateEvent {};
struct GuildLeaveEvent {};
struct GuildGetBossRewardEvent {};
/// Newer messages of a channel were fetched.
struct GuildGameChatEvent {};

}  // namespace App::Runtime::Modules
