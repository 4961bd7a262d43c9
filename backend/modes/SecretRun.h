#pragma once
#include "Call.h"
#include "config/Tables.h"
#include "config/modes/SecretDungeon.h"
#include "game/secret_dungeon.pb.h"

namespace Backend {

/// What is at a position: its kind, and the index among the dungeon's enemies of that kind.
struct SecretCell {
  int32_t kind = 0, index = 0;
  bool operator==(const SecretCell&) const = default;
};
BOOST_DESCRIBE_STRUCT(SecretCell, (), (kind, index))

struct SecretCard {
  int32_t hero = 0, place = 0, star = 0;
};
BOOST_DESCRIBE_STRUCT(SecretCard, (), (hero, place, star))

/// The rules of a run through the secret dungeon. Actions that aren't allowed throw a refusal. A position is the
/// player's goal first. He stands there once he has won its battle, or made its choice.
struct SecretRun {
  int32_t dungeon = 0;  // 0: no run
  int64_t since = 0;
  int32_t level = 0;  // the floor, from 1
  bool abnormal = false;
  std::vector<SecretCell> cells;  // by position, from the first
  int32_t at = 1, goal = 1;
  std::map<int32_t, int32_t> buffs;  // levels, by id
  std::vector<int32_t> goods;        // bought from the trader at the player's position
  int32_t won = 0;                   // number of floors whose boss was beaten
  std::vector<int32_t> opened;       // ids of opened boxes; each of these floors has one

  // Carried over from battle to battle:
  int32_t battles = 0, heroPicks = 0, jokerPicks = 0;  // battles won, and picks made
  int32_t heroRefreshes = 0, advertRefreshes = 0, jokerRefreshes = 0;
  std::vector<int32_t> heroOffer, jokerOffer;
  std::vector<SecretCard> hand;
  std::vector<SecretCard> gift;  // the hand with what this battle has dropped; counts if it is won
  int64_t maxHP = 0, hp = 0, resists = 0, maxResists = 0;
  int32_t ultimate = 0;            // how often it was used; the same for the artifacts
  std::vector<int32_t> artifacts;  // in their order

  static SecretRun Begin(const Cfg::Tables& tables, int32_t dungeon, int64_t now);
  /// Whether the run has ended: all runs end on fixed days, but a battle that has begun may be finished.
  bool IsOver(const Cfg::Tables& tables, int64_t now) const;

  void GoTo(const Cfg::Tables& tables, int32_t pos);
  Cfg::SecretPosType Kind(int32_t pos) const;
  bool IsFighting() const;
  void EnterNextLevel(const Cfg::Tables& tables, int32_t next, bool special);

  /// The offers at a position; they never change. Refuses unless it is the player's goal and of this kind.
  std::vector<int32_t> Offer(const Cfg::Tables& tables, int32_t pos, Cfg::SecretPosType kind) const;
  void TakeBuff(const Cfg::Tables& tables, int32_t pos, int32_t buff);
  void TakeEffect(const Cfg::Tables& tables, int32_t pos, int32_t effect);

  // Battles. Each victory allows one more pick in the next battle.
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
  /// Remaining picks, not counting those that the position itself gives. Negative when the player has made this
  /// battle's picks before.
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
