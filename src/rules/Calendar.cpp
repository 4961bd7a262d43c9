/*
 * Works out moments by turning a Unix time into local calendar fields, changing those and letting
 * `mktime` carry and convert back, so that results follow the clock through months, years and
 * clock changes. Days and weeks rest on this, rounds on them, and the modes' hours on rounds and
 * tables. `NextMoment` calls the others to find the earliest change to come. Nothing is kept
 * between calls, but the machine's time zone matters; only meals are reckoned in UTC.
 */
#include "rules/Calendar.h"

#include <fmt/format.h>

#include <algorithm>
#include <ctime>
#include <iomanip>
#include <sstream>

#include "config/Tables.h"
#include "config/Vertical.h"
#include "config/economy/Activities.h"
#include "config/economy/Guilds.h"
#include "config/economy/Lottery.h"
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

/// The date may lie outside its month, and the hour outside its day: both carry over.
int64_t Moment(std::tm date, int32_t hour, int32_t minute = 0, int32_t second = 0) {
  date.tm_hour = hour;
  date.tm_min = minute;
  date.tm_sec = second;
  date.tm_isdst = -1;  // let mktime find out whether it applies
  return std::mktime(&date);
}

/// Reads a date such as "2026-12-01 00:00:00". One without a year, "12-01", gets `year`. 0 if it is malformed.
int64_t MomentOf(std::string date, int32_t year) {
  std::ranges::replace(date, '/', '-');
  // In "12-01" the dash is at 2, too early for a four-digit year to precede it. Without a dash
  // `find` gives a huge number, and parsing then fails.
  if (date.find('-') < 4) date = fmt::format("{}-{}", year, date);
  std::tm local{};
  std::istringstream text(date);
  if (!(text >> std::get_time(&local, "%Y-%m-%d"))) return 0;
  text >> std::get_time(&local, " %H:%M:%S");  // may be missing
  return Moment(local, local.tm_hour, local.tm_min, local.tm_sec);
}

}  // namespace

int64_t StartOfDay(int64_t time) { return Moment(Local(time), 0); }
// A Wednesday is 3, so this goes back 2 days to Monday.
int64_t StartOfWeek(int64_t time) { return DaysLater(time, 1 - Weekday(time)); }
int64_t StartOfMonth(int64_t time) { return DaysLater(time, 1 - Local(time).tm_mday); }

int64_t DaysLater(int64_t time, int64_t days) {
  std::tm date = Local(time);
  // January 31 plus 1 is January 32, which `mktime` turns into February 1. Adding seconds instead
  // would miss midnight when the clocks change.
  date.tm_mday += static_cast<int>(days);
  return Moment(date, 0);
}

int64_t At(int64_t day, int32_t hour, int32_t minute, int32_t second) {
  return Moment(Local(day), hour, minute, second);
}

int64_t MomentOf(const Cfg::ActivityOpenType::WorldDay& date) {
  // `tm` counts months from 0 and years from 1900: December 2026 is month 11 of year 126.
  return Moment({.tm_mday = date.Day, .tm_mon = date.Month - 1, .tm_year = date.Year - 1900}, date.Hour, date.Minute,
                date.Second);
}

int64_t DayNumber(int64_t time) {
  // The local date is read as if it were UTC, so the number changes at local midnight.
  std::tm date = Local(time);
  date.tm_hour = date.tm_min = date.tm_sec = 0;
  return timegm(&date) / Day;  // counted in UTC, where all days have 24 hours
}

int32_t Weekday(int64_t time) {
  int day = Local(time).tm_wday;
  return day ? day : 7;
}

Span Rounds::Of(int64_t time) const {
  // `last` is the day of settlement, Sunday for weeks. With `hour` 23, Sunday 22:00 still belongs
  // to the round begun a week before, and 23:00 opens the next. With 24, rounds change at
  // midnight.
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

Span TournamentHours(int64_t time) {
  // The round ends on Monday at 0:00, so play stops on Sunday at 23:00 and, 46 hours earlier,
  // starts on Saturday at 1:00, unless the clocks change in between.
  int64_t end = TournamentRounds.Of(time).end - TournamentPause;
  return {end - TournamentLength, end};
}

Span PokerHours(const Cfg::Tables& tables, int64_t time) {
  const auto& setting = tables.PokerDungeonSetting.Data();
  return {At(time, setting.ChallengeStartHour), At(time, setting.ChallengeEndHour)};
}

HuntStage HuntStageOf(const Cfg::PeakHuntDungeonSettingCfg& setting, int32_t stage, int64_t time) {
  // Stage 0 takes Monday and Tuesday, so stage 1 falls on Wednesday, 2 days after Monday, and
  // stage 4 on Saturday.
  int64_t day = DaysLater(StartOfWeek(time), stage ? stage + 1 : 0);
  int32_t start = setting.ChallengeStartHour;
  // These hours count from the start; beyond 24 they fall on the next day.
  return {{At(day, start), At(stage ? day : DaysLater(day, 1), start + setting.ChallengeEndHour)},
          At(day, start + setting.ChallengeAccountHour)};
}

Span RaceFrom(int64_t firstDay, int32_t days) { return {StartOfDay(firstDay), At(DaysLater(firstDay, days - 1), 23)}; }

Span FestivalDays(const Cfg::FestivalActivityCfg& festival, int64_t now) {
  int32_t year = Local(now).tm_year + 1900;
  Span days;
  // Last year comes first for festivals that span New Year: on January 3, one from 12-25 to 01-05
  // is still last year's. Dates with years give the same span in each pass, even if it is over.
  for (int32_t start : {year - 1, year, year + 1}) {
    days = {MomentOf(festival.StartDate, start), MomentOf(festival.EndDate, start)};
    if (!days.start || !days.end) return {};
    if (days.end < days.start) days.end = MomentOf(festival.EndDate, start + 1);  // it lasts into the new year
    if (now < days.end) break;
  }
  return days;
}

bool IsTowerOpen(const Cfg::Tables& tables, Cfg::TowerDungeonType suit, int64_t time) {
  const auto& days = tables.TowerDungeonSetting->FlushOpenTimes;
  // Suits count from 1. A 0 wraps around to the largest `size_t` and fails the size check.
  size_t place = static_cast<size_t>(suit) - 1;
  return place < days.size() && days[place] == Weekday(time);
}

int64_t SecretRunsEnd(std::span<const int32_t> weekdays, int64_t time) {
  // With weekdays 3 and 7, a Tuesday gives the midnight after Wednesday, a Friday the one after
  // Sunday.
  int32_t today = Weekday(time), last = weekdays.size() < 2 ? 7 : today <= weekdays[0] ? weekdays[0] : weekdays[1];
  return DaysLater(time, last - today + 1);
}

Span GuildMerchantHours(const Cfg::Tables& tables, int64_t time) {
  const auto& hours = tables.TbGuilConstant->XingShanOpenTime;
  if (hours.size() < 2) return {At(time, 24), At(time, 24)};  // never
  return {At(time, hours[0]), At(time, hours[1])};
}

bool HasNewGoods(std::span<const Cfg::RefreshTimeItem> times, int64_t since, int64_t now) {
  // After a change of day midnight has already brought goods, so only today's times are left to
  // check. A look at the very moment of a refresh counts as having seen them.
  return StartOfDay(since) != StartOfDay(now) || std::ranges::any_of(times, [&](const Cfg::RefreshTimeItem& time) {
           int64_t moment = At(now, time.Hour, time.Minute, time.Second);
           return since < moment && moment <= now;
         });
}

bool IsBoxOpen(const Cfg::ShopLotteryCfg& box, int32_t day) {
  return box.ShowDays == -1 || box.ShowDays == (day % 2 ? 1 : 2);
}

Span MealHours(const Cfg::VitalityCfg& meal, int64_t time) {
  int64_t day = time - time % Day;
  auto at = [&](const std::vector<int32_t>& hour) {
    return hour.size() == 3 ? day + (hour[0] * 60 + hour[1]) * 60 + hour[2] : day;
  };
  // The table's last second still counts, but a `Span` excludes its end: 13:59:59 becomes
  // 14:00:00.
  return {at(meal.StartTime), at(meal.EndTime) + 1};
}

/// Everything above that has hours of its own needs a line here.
int64_t NextMoment(const Cfg::Tables& tables, int64_t time) {
  int64_t next = DaysLater(time, 1);
  // Drops moments that aren't later than `time`, among them the zeros of malformed festivals, so
  // the result lies ahead and no further than midnight.
  auto add = [&](auto... moments) { ((next = moments > time ? std::min(next, moments) : next), ...); };
  auto addSpan = [&](const Span& span) { add(span.start, span.end); };
  for (const Rounds& rounds : {ArenaRounds(tables), DragonRounds(tables), GuildBossRounds(tables), EndlessRounds})
    add(rounds.Of(time).end);
  add(EndlessRounds.Of(time).start + EndlessPause);
  addSpan(TournamentHours(time));
  addSpan(PokerHours(tables, time));
  for (int32_t stage = 0; stage < HuntStages; ++stage) {
    auto hours = HuntStageOf(tables.PeakHuntDungeonSetting.Data(), stage, time);
    add(hours.start, hours.end, hours.settled);
  }
  // Races end at 23:00 whatever their length, so one of a single day stands for all.
  addSpan(RaceFrom(time, 1));
  addSpan(GuildMerchantHours(tables, time));
  for (const auto& goods : tables.Vertical->ShopXingShangRefreshTime)
    add(At(time, goods.Hour, goods.Minute, goods.Second));
  // A local day can touch two UTC days: at UTC+8, 1:00 is still 17:00 of the day before, and
  // today's meals belong to the next UTC day.
  for (const auto& meal : tables.Vitality.DataList())
    for (int64_t day : {time, time + Day}) addSpan(MealHours(meal, day));
  for (const auto& festival : tables.FestivalActivity.DataList()) addSpan(FestivalDays(festival, time));
  return next;
}

}  // namespace Rules
