#pragma once
#include <cstdint>
#include <span>

namespace Cfg {
class Tables;
struct FestivalActivityCfg;
struct PeakHuntDungeonSettingCfg;
struct RefreshTimeItem;
struct ShopLotteryCfg;
struct VitalityCfg;
enum class TowerDungeonType : int32_t;
namespace ActivityOpenType {
struct WorldDay;
}
}  // namespace Cfg

/// When things begin and end: the server acts on it, and the client shows players the same moments. All are Unix times,
/// by the machine's own calendar, whose days have 23 or 25 hours when the clocks change.
namespace Rules {

/// In seconds. `DaysLater` counts days of the calendar, which may be longer or shorter.
constexpr int64_t Minute = 60, Hour = 60 * Minute, Day = 24 * Hour;

int64_t StartOfDay(int64_t time);
int64_t StartOfWeek(int64_t time);  // on Monday
int64_t StartOfMonth(int64_t time);
/// Midnight, `days` after the day of a moment, or before it if negative.
int64_t DaysLater(int64_t time, int64_t days);
/// When the clock shows a time on the day of a moment. 24 o'clock is the next midnight.
int64_t At(int64_t day, int32_t hour, int32_t minute = 0, int32_t second = 0);
int64_t MomentOf(const Cfg::ActivityOpenType::WorldDay& date);
/// Grows by one each day, for things that take turns.
int64_t DayNumber(int64_t time);
/// From 1 for Monday to 7 for Sunday.
int32_t Weekday(int64_t time);

struct Span {
  int64_t start = 0, end = 0;  // without the end itself
  bool Contains(int64_t time) const { return start <= time && time < end; }
};

/// Scores count for a day, or for a week until Sunday. At a certain hour they are settled, and new ones begin.
struct Rounds {
  enum Length { Day, Week } length = Day;
  int32_t hour = 24;
  /// The round that a moment belongs to.
  Span Of(int64_t time) const;
};

Rounds ArenaRounds(const Cfg::Tables& tables);
Rounds DragonRounds(const Cfg::Tables& tables);
Rounds GuildBossRounds(const Cfg::Tables& tables);
constexpr Rounds EndlessRounds{Rounds::Week, 23};
constexpr int64_t EndlessPause = 20 * Minute;  // nobody may enter for this long after the start of a round
constexpr Rounds HuntRounds{Rounds::Week};

// The poker hall: a game a day, and a tournament at the end of each week.
constexpr Rounds PokerRounds{Rounds::Day}, TournamentRounds{Rounds::Week};
constexpr int64_t TournamentLength = 46 * Hour, TournamentPause = Hour;  // between its end and its settlement
/// When the tournament of a moment's week can be played.
Span TournamentHours(int64_t time);
/// When the game of a moment's day can be played.
Span PokerHours(const Cfg::Tables& tables, int64_t time);

/// One of the hunt's stages, in the week of a moment: two days for the selection, then a match a day.
struct HuntStage : Span {
  int64_t settled = 0;
};
constexpr int32_t HuntStages = 5;
HuntStage HuntStageOf(const Cfg::PeakHuntDungeonSettingCfg& setting, int32_t stage, int64_t time);

/// A ranking race that begins on the day of a moment and lasts `days` days; the last one ends an hour early.
Span RaceFrom(int64_t firstDay, int32_t days);

/// When a festival is on. One whose dates name no year comes every year: this is the first time that isn't over. Empty
/// if the dates are malformed.
Span FestivalDays(const Cfg::FestivalActivityCfg& festival, int64_t now);

/// Each suit has its tower on one day of the week.
bool IsTowerOpen(const Cfg::Tables& tables, Cfg::TowerDungeonType suit, int64_t time);
/// When the present runs through the secret dungeon are closed: at the end of the first of these two weekdays or, after
/// it, of the second; on Sundays if the table names fewer than two.
int64_t SecretRunsEnd(std::span<const int32_t> weekdays, int64_t time);

/// When the guild's merchant is there, on the day of a moment.
Span GuildMerchantHours(const Cfg::Tables& tables, int64_t time);
/// Whether the travelling merchant has got new goods since a moment: that happens at midnight and at these times of the
/// day.
bool HasNewGoods(std::span<const Cfg::RefreshTimeItem> times, int64_t since, int64_t now);
/// Some boxes open every other day, counted from the player's first one.
bool IsBoxOpen(const Cfg::ShopLotteryCfg& box, int32_t day);
/// When a meal is served. Tables give the hours in UTC, including the last second.
Span MealHours(const Cfg::VitalityCfg& meal, int64_t time);

/// The next moment after this one at which a day, or any of the above, begins or ends. Then clients look again.
int64_t NextMoment(const Cfg::Tables& tables, int64_t time);

}  // namespace Rules
