#pragma once
#include <cstdint>

/// Events about the guild, on the architecture's bus.
namespace App::Runtime::Modules {

/// A flag was selected but not saved yet.
struct GuildChangeIconEvent {
  int32_t IconId = 0;
};
/// Asks for the menu of a member to be opened.
struct GuildOpenSettingViewEvent {
  int32_t JobLevel = 0;
  int64_t PlayerId = 0;
};
struct GuildRefreshEvent {};
/// Disables the button while a challenge is being requested (false), then enables it if there are challenges left.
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
