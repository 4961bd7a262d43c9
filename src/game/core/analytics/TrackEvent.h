/*
 * Gathers the event names as compile-time constants, so that a misspelt identifier fails to
 * compile instead of creating a new event.
 */
#pragma once
#include <string_view>

/// The names of events in the analytics.
namespace Kestrel::App::Stats::TrackEvent {

// Identifier and string don't always match: `Login` stands for "game_login" and `Logout` for
// "game_logout", so take the string from here rather than derive it. The views point to literals,
// which last as long as the program, so they can be stored without a copy.
inline constexpr std::string_view GameStart = "game_start", CheckUpdate = "check_update", UpdateStart = "update_start",
                                  UpdateDone = "update_done", StartLoading = "start_loading", SdkStart = "sdk_start",
                                  GameNotice = "game_notice", GetServerList = "get_server_list", Register = "register",
                                  Login = "game_login", Logout = "game_logout", EnterGame = "enter_game",
                                  RoleNew = "role_new", Purchase = "purchase", AdRequest = "ad_request",
                                  AdLoad = "ad_load", AdShow = "ad_show", AdClose = "ad_close",
                                  AdRewards = "ad_rewards", GameAddiction = "game_addiction",
                                  NextDayOpen = "next_day_open", Retention2d = "retention_2d",
                                  Retention3d = "retention_3d", Retention4d = "retention_4d",
                                  Retention5d = "retention_5d", Retention6d = "retention_6d",
                                  Retention7d = "retention_7d", OnlineTime = "online_time";

}  // namespace Kestrel::App::Stats::TrackEvent
