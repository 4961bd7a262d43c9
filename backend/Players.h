#pragma once
#include "Call.h"
#include "rules/Calendar.h"

namespace Backend {

using Rules::StartOfDay, Rules::StartOfWeek, Rules::StartOfMonth, Rules::DaysLater, Rules::DayNumber;

struct Player {
  static constexpr std::string_view Record = "player";
  int64_t id = 0, createdAt = 0, lastLogin = 0;
  int64_t dayStart = 0, weekStart = 0, monthStart = 0;          // of the last ones that have begun for him
  int32_t loginDays = 0, advertsWatched = 0, advertsToday = 0;  // adverts that brought something
  int64_t power = 0;                                            // the highest that his client has told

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
                       advertsToday, power, staminaSince, staminaBought, sawStaminaShop, privilegeGifts, privilegeDaily,
                       paidDays, paidCents, payments, firstPaid, lastPaid))

/// Whose player has this id: null for robots, and for players of other worlds.
Account* FindPlayer(const Call& call, int64_t id);

/// The player's own day, from 1.
int32_t DayOf(const Call& call);

/// When the player's world opened; the same for ever.
int64_t OpenedAt(const Call& call);

/// The battle power of an account's player. Only his client can work it out, and tells when it has risen. Refuses what
/// no guild could add up.
int64_t PowerOf(Account& account, int32_t world);
void KeepPower(const Call& call, int64_t told);

/// Takes the caller's player into a world, and tells him everything that the client never asks for.
void EnterWorld(Call& call, int32_t world);

/// The player's first request of a day begins it. False for all others.
bool BeginDay(Call& call);

/// Adds the stamina that has come back since this was last called.
void RefreshStamina(Call& call);

}  // namespace Backend
