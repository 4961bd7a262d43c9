#pragma once
#include "Call.h"
#include "config/Tables.h"
#include "config/modes/SecretDungeon.h"
#include "game/secret_dungeon.pb.h"

namespace Backend {

/// What waits at a position: its kind, and which of the dungeon's enemies of that kind.
struct SecretCell {
  int32_t kind = 0, index = 0;
  bool operator==(const SecretCell&) const = default;
};
BOOST_DESCRIBE_STRUCT(SecretCell, (), (kind, index))

struct SecretCard {
  int32_t hero = 0, place = 0, star = 0;
};
BOOST_DESCRIBE_STRUCT(SecretCard, (), (hero, place, star))

/// The rules of a run through the secret dungeon. Each step carries the run on, or refuses and leaves it as it was. A
/// position is first a goal; the player stands there once its battle is won or its choice is made.
struct SecretRun {
  int32_t dungeon = 0;  // 0: no run is open
  int64_t since = 0;
  int32_t level = 0;  // the floor, from 1
  bool abnormal = false;
  std::vector<SecretCell> cells;  // by position, from the first
  int32_t at = 1, goal = 1;
  std::map<int32_t, int32_t> buffs;  // levels
  std::vector<int32_t> goods;        // bought from the trader with whom the player stands
  int32_t won = 0;                   // floors whose boss was beaten
  std::vector<int32_t> opened;       // boxes of those

  // What goes along from battle to battle.
  int32_t battles = 0, heroPicks = 0, jokerPicks = 0;  // won; made
  int32_t heroRefreshes = 0, advertRefreshes = 0, jokerRefreshes = 0;
  std::vector<int32_t> heroOffer, jokerOffer;
  std::vector<SecretCard> hand;
  std::vector<SecretCard> gift;  // the hand with what was dropped in this battle: it counts with the victory
  int64_t maxHP = 0, hp = 0, resists = 0, maxResists = 0;
  int32_t ultimate = 0;            // uses, as below
  std::vector<int32_t> artifacts;  // in their order

  static SecretRun Begin(const Cfg::Tables& tables, int32_t dungeon, int64_t now);
  /// Runs close together, on set days. A battle that was begun before is played to its end.
  bool IsOver(const Cfg::Tables& tables, int64_t now) const;

  void GoTo(const Cfg::Tables& tables, int32_t pos);
  Cfg::SecretPosType Kind(int32_t pos) const;
  bool IsFighting() const;
  void EnterNextLevel(const Cfg::Tables& tables, int32_t next, bool special);

  /// What a position offers, always the same. It has to be of this kind, and the player's goal.
  std::vector<int32_t> Offer(const Cfg::Tables& tables, int32_t pos, Cfg::SecretPosType kind) const;
  void TakeBuff(const Cfg::Tables& tables, int32_t pos, int32_t buff);
  void TakeEffect(const Cfg::Tables& tables, int32_t pos, int32_t effect);

  // Battles. Each one won entitles to a pick in the next one.
  using Hand = google::protobuf::RepeatedPtrField<App::Protobuf::HeroData>;
  void PickHero(const Cfg::Tables& tables, int32_t pos, const Hand& now);
  void PickJoker(const Cfg::Tables& tables, int32_t pos, const Hand& now);
  void Win(int32_t pos);
  void Lose(int32_t pos);
  void Keep(const App::Protobuf::SaveBattleData& left);

  void Tell(App::Protobuf::DungeonDetail& detail) const;

 private:
  void Lay(const Cfg::Tables& tables);
  void Arrive();
  static std::vector<SecretCard> Read(const Cfg::Tables& tables, const Hand& now);
  void Take(const Cfg::Tables& tables, const Hand& now);
  /// Picks left before those that the position itself gives; below 0 when this battle's were made before.
  int32_t Owed(const Cfg::Tables& tables) const {
    return tables.SecretDungeonSetting->FirstEnterChallengeRecruit + battles - heroPicks - jokerPicks;
  }
  void CheckFight(int32_t pos) const;
};
BOOST_DESCRIBE_STRUCT(SecretRun, (),
                      (dungeon, since, level, abnormal, cells, at, goal, buffs, goods, won, opened, battles, heroPicks,
                       jokerPicks, heroRefreshes, advertRefreshes, jokerRefreshes, heroOffer, jokerOffer, hand, gift,
                       maxHP, hp, resists, maxResists, ultimate, artifacts))

}  // namespace Backend
