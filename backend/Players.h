#pragma once
#include "Call.h"
#include "rules/Calendar.h"

namespace Backend {

using Rules::Minute, Rules::Hour, Rules::Day;
using Rules::StartOfDay, Rules::StartOfWeek, Rules::StartOfMonth, Rules::DaysLater, Rules::DayNumber;

/// Whether a moment lies in the week with this stored start. In another time zone, the start is some hours off.
inline bool IsInWeek(int64_t start, int64_t time) { return StartOfWeek(start + 3 * Day) == StartOfWeek(time); }

struct Player {
  static constexpr std::string_view Record = "player";
  int64_t id = 0, createdAt = 0, lastLogin = 0;
  int64_t dayStart = 0, weekStart = 0, monthStart = 0;          // starts of his current day, week and month
  int32_t loginDays = 0, advertsWatched = 0, advertsToday = 0;  // adverts that gave a reward
  int64_t power = 0;                                            // the highest that his client has reported

  int64_t staminaSince = 0;  // when the next point started to recover
  int32_t staminaBought = 0;
  bool sawStaminaShop = false;

  int64_t privilegeGifts = 0;  // bit n: the one of level n was bought
  int64_t privilegeDaily = 0;

  int32_t paidDays = 0, paidCents = 0, payments = 0;
  int64_t firstPaid = 0, lastPaid = 0;
};
BOOST_DESCRIBE_STRUCT(Player, (),
                      (id, createdAt, lastLogin, dayStart, weekStart, monthStart, loginDays, advertsWatched,
                       advertsToday, power, staminaSince, staminaBought, sawStaminaShop, privilegeGifts, privilegeDaily,
                       paidDays, paidCents, payments, firstPaid, lastPaid))

/// The account of the player with this id; null for robots, and for players of other worlds.
Account* FindPlayer(const Call& call, int64_t id);

/// The number of the player's current day; the day on which he started playing is 1.
int32_t DayOf(const Call& call);

/// When the player's world opened. This never changes.
int64_t OpenedAt(const Call& call);

/// The battle power of an account's player. Only his client can calculate it, and reports when it has risen.
/// `KeepPower` refuses values so high that the sum of a guild would overflow.
int64_t PowerOf(const Account& account, int32_t world);
void KeepPower(Call& call, int64_t told);

/// Enters a world with the caller's player, and sends everything that the client won't ask for.
void EnterWorld(Call& call, int32_t world);

/// Starts the player's day if this is his first request of the day. Returns false otherwise.
bool BeginDay(Call& call);

/// Adds the stamina that has recovered since the last call.
void RefreshStamina(Call& call);

}  // namespace Backend
