#pragma once
#include "Call.h"

namespace Backend {

struct Player {
  static constexpr std::string_view Record = "player";
  int64_t id = 0, createdAt = 0, lastLogin = 0;
  int64_t dayStart = 0, weekStart = 0, monthStart = 0;  // of the last ones that have begun for him
  int32_t loginDays = 0, advertsWatched = 0;

  int64_t staminaSince = 0;  // since when the next point comes
  int32_t staminaBought = 0;
  bool sawStaminaShop = false;

  int64_t privilegeGifts = 0;  // bit n: that of level n was bought
  int64_t privilegeDaily = 0;

  int32_t paidDays = 0, paidCents = 0, payments = 0;
  int64_t firstPaid = 0, lastPaid = 0;
};
BOOST_DESCRIBE_STRUCT(Player, (),
                      (id, createdAt, lastLogin, dayStart, weekStart, monthStart, loginDays, advertsWatched,
                       staminaSince, staminaBought, sawStaminaShop, privilegeGifts, privilegeDaily, paidDays, paidCents,
                       payments, firstPaid, lastPaid))

/// When the player's world opened; the same for ever.
int64_t OpenedAt(const Call& call);

/// When the day, the week (on Monday) or the month of a moment began, by the server's own clock.
int64_t StartOfDay(int64_t time);
int64_t StartOfWeek(int64_t time);
int64_t StartOfMonth(int64_t time);
/// The last Sunday at 23 o'clock: then places of the week are rewarded.
int64_t WeekEnd(int64_t time);
/// One more each day, for what takes turns.
int64_t DayNumber(int64_t time);

/// Takes the caller's player into a world, and tells him everything that the client never asks for.
void EnterWorld(Call& call, int32_t world);

/// The player's first request of a day begins it. False for all others.
bool BeginDay(Call& call);

/// Adds the stamina that has come back since this was last called.
void RefreshStamina(Call& call);

}  // namespace Backend
