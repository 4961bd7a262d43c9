#include "rules/Calendar.h"

#include <ctime>

#include "config/Tables.h"
#include "config/economy/Guilds.h"
#include "config/modes/Arena.h"
#include "config/modes/Dungeons.h"

namespace Rules {
namespace {

std::tm Local(int64_t time) {
  std::time_t seconds = time;
  std::tm local{};
  localtime_r(&seconds, &local);
  return local;
}

/// The date may lie outside its month, and the hour outside its day.
int64_t Moment(std::tm date, int32_t hour, int32_t minute = 0, int32_t second = 0) {
  date.tm_hour = hour;
  date.tm_min = minute;
  date.tm_sec = second;
  date.tm_isdst = -1;  // as it is then
  return std::mktime(&date);
}

}  // namespace

int64_t StartOfDay(int64_t time) { return Moment(Local(time), 0); }
int64_t StartOfWeek(int64_t time) { return DaysLater(time, 1 - Weekday(time)); }
int64_t StartOfMonth(int64_t time) { return DaysLater(time, 1 - Local(time).tm_mday); }

int64_t DaysLater(int64_t time, int64_t days) {
  std::tm date = Local(time);
  date.tm_mday += static_cast<int>(days);
  return Moment(date, 0);
}

int64_t At(int64_t day, int32_t hour, int32_t minute, int32_t second) {
  return Moment(Local(day), hour, minute, second);
}

int64_t DayNumber(int64_t time) {
  std::tm date = Local(time);
  date.tm_hour = date.tm_min = date.tm_sec = 0;
  return timegm(&date) / 86400;  // as if it were a day of UTC, where all have 24 hours
}

int32_t Weekday(int64_t time) {
  int day = Local(time).tm_wday;
  return day ? day : 7;
}

Span Rounds::Of(int64_t time) const {
  int64_t days = length == Week ? 7 : 1, last = length == Week ? DaysLater(time, 7 - Weekday(time)) : time;
  int64_t settled = At(last, hour);
  return time < settled ? Span{At(DaysLater(last, -days), hour), settled}
                        : Span{settled, At(DaysLater(last, days), hour)};
}

Rounds ArenaRounds(const Cfg::Tables& tables) { return {Rounds::Day, tables.PvpArenaSetting->ChallengeAccountHour}; }
Rounds DragonRounds(const Cfg::Tables& tables) {
  return {Rounds::Day, tables.DragonDungeonSetting->ChallengeAccountHour};
}
Rounds GuildBossRounds(const Cfg::Tables& tables) {
  return {Rounds::Week, tables.TbGuilConstant->SecretChallengeAccountHour};
}

Span PokerHours(const Cfg::Tables& tables, int64_t time) {
  const auto& setting = tables.PokerDungeonSetting.Data();
  return {At(time, setting.ChallengeStartHour), At(time, setting.ChallengeEndHour)};
}

HuntStage HuntStageOf(const Cfg::PeakHuntDungeonSettingCfg& setting, int32_t stage, int64_t time) {
  int64_t day = DaysLater(StartOfWeek(time), stage ? stage + 1 : 0);
  int32_t start = setting.ChallengeStartHour;
  // Hours after the start. What would lie behind the last one of a day is an hour of the next.
  return {{At(day, start), At(stage ? day : DaysLater(day, 1), start + setting.ChallengeEndHour)},
          At(day, start + setting.ChallengeAccountHour)};
}

Span RaceFrom(int64_t firstDay, int32_t days) { return {StartOfDay(firstDay), At(DaysLater(firstDay, days - 1), 23)}; }

}  // namespace Rules
