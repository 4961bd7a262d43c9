/*
 * Passes selected game events on to the channel. Track looks up the type of the event in a fixed
 * table, ignores types that are not in it, and otherwise sends the matching report type with a
 * snapshot of the player from StatCollector. The event's own fields are not used.
 */
#include "app/analytics/PollexStats.h"

#include "app/analytics/StatCollector.h"
#include "app/platform/PollexManager.h"

namespace Kestrel::App::Stats {

using Channel::GameRoleInfoType;
using Collector = StatCollector;

void PollexStats::Track(const StatEventData& data) {
  // Built once, at the first call. To report one more event, add its type here; the rest of the
  // method stays the same.
  static const std::map<std::type_index, GameRoleInfoType> reports = {
      {typeid(CreateRoleEventData), GameRoleInfoType::CREATE},
      {typeid(UpgradingEventData), GameRoleInfoType::UPGRADE},
      {typeid(LoginEventData), GameRoleInfoType::ENTER_GAME},
      {typeid(LogoutEventData), GameRoleInfoType::EXIT_GAME},
  };
  auto report = reports.find(data.type);
  if (report == reports.end()) return;
  auto type = static_cast<int32_t>(report->second);
  Engine::Log::Info("触发Pollex上报：{}", type);
  // The id of the world serves as both serverID and serverName. The two times are Unix numbers,
  // unlike the formatted texts that AnalyticsSdkStats sends.
  Channel::PollexManager::Instance().PollexReport({.type = type,
                                                   .serverID = Collector::ServerId(),
                                                   .serverName = Collector::ServerId(),
                                                   .gameRoleName = Collector::PlayerName(),
                                                   .gameRoleID = Collector::PlayerId(),
                                                   .chapter = std::to_string(Collector::MainLineChapterId()),
                                                   .nGameRolePower = Collector::BattlePower(),
                                                   .gameRoleLevel = Collector::PlayerLevel(),
                                                   .vipLevel = Collector::VipLevel(),
                                                   .gameRoleCTime = Collector::PlayerCreateUnixTime(),
                                                   .serverStartTime = Collector::ServerStartUnixTime()});
}

}  // namespace Kestrel::App::Stats
