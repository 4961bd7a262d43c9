#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/base/Describe.h"

/// What the backend keeps of its players, as it stands in its file.
namespace Backend {

struct Commander {
  int32_t level = 1, star = 0;
  bool inBattle = false;
};
BOOST_DESCRIBE_STRUCT(Commander, (), (level, star, inBattle))

/// How far the player is in the normal or the elite chapters.
struct Chapters {
  int32_t current = 0, passed = 0, sweeps = 0;
  int64_t idleSince = 0;
};
BOOST_DESCRIBE_STRUCT(Chapters, (), (current, passed, sweeps, idleSince))

struct Task {
  int32_t progress = 0, taken = 0;
};
BOOST_DESCRIBE_STRUCT(Task, (), (progress, taken))

struct Feature {
  bool rewarded = false, shown = false;
};
BOOST_DESCRIBE_STRUCT(Feature, (), (rewarded, shown))

struct Player {
  int64_t id = 0, createdAt = 0, lastLogin = 0, dayStart = 0;
  int32_t world = 0;
  std::string name;
  int32_t portrait = 0, frame = 0, renamesLeft = 0;
  bool renamed = false;

  std::map<int32_t, int64_t> items;
  int64_t staminaSince = 0;           // since when the next point comes
  std::map<int32_t, int32_t> heroes;  // level by id
  std::map<int32_t, Commander> commanders;
  int32_t wallLevel = 1;
  Chapters normal, elite;
  std::map<int32_t, Task> tasks;
  std::map<int32_t, Feature> features;
  std::string guide = "[]";

  int32_t loginDays = 0, advertsWatched = 0, staminaBought = 0;
  int32_t paidDays = 0, paidCents = 0, payments = 0;
  int64_t firstPaid = 0, lastPaid = 0, privilegeGifts = 0, privilegeDaily = 0;
  bool sawStaminaShop = false;
  std::vector<std::string> giftCodes;  // those already used
};
BOOST_DESCRIBE_STRUCT(Player, (),
                      (id, createdAt, lastLogin, dayStart, world, name, portrait, frame, renamesLeft, renamed, items,
                       staminaSince, heroes, commanders, wallLevel, normal, elite, tasks, features, guide, loginDays,
                       advertsWatched, staminaBought, paidDays, paidCents, payments, firstPaid, lastPaid,
                       privilegeGifts, privilegeDaily, sawStaminaShop, giftCodes))

struct Order {
  std::string id, product, package;
  int32_t cents = 0, status = 0, channel = 0;
  int64_t createdAt = 0, paidAt = 0, completedAt = 0;
};
BOOST_DESCRIBE_STRUCT(Order, (), (id, product, package, cents, status, channel, createdAt, paidAt, completedAt))

/// What the client keeps here, and only it can read.
struct Archive {
  int32_t progress = 0;
  std::string hash;
  std::vector<uint8_t> data;
};
BOOST_DESCRIBE_STRUCT(Archive, (), (progress, hash, data))

struct Account {
  int64_t id = 0, createdAt = 0;
  std::string name, secretHash;  // of the channel's token that came first: nobody else gets in with this name
  int32_t lastWorld = 0;
  std::vector<Player> players;  // one in each world that the account has entered
  std::vector<Order> orders;
  Archive archive;
};
BOOST_DESCRIBE_STRUCT(Account, (), (id, createdAt, name, secretHash, lastWorld, players, orders, archive))

struct Store {
  std::vector<Account> accounts;
};
BOOST_DESCRIBE_STRUCT(Store, (), (accounts))

}  // namespace Backend
