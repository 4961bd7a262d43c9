/*
 * Declares the requests that the arena, the poker tables and the secret dungeon can make, one
 * method for each request. The three classes add methods to FeatureApiBase and declare no data of
 * their own, so nothing learned from one reply is kept here for the next call. A caller passes the
 * parameters together with a callback that receives the reply. The callback defaults to an empty
 * one, for callers that do not need the answer.
 */
#pragma once
#include "net/feature_api/FeatureApiBase.h"

namespace App::Protobuf {
// Forward declarations are enough here because the signatures below use both messages only behind
// references and a pointer. Code that fills a vector of HeroData or a SaveBattleData needs the
// generated header as well.
class HeroData;
class SaveBattleData;
}  // namespace App::Protobuf

/// Arena, poker and the secret dungeon.
namespace App::Runtime::Api {

/// The arena between players.
class PvpArenaApi : public FeatureApiBase {
 public:
  void UpdateDayReward(ReplyCallback callback = {});
  void ReceivedDayReward(ReplyCallback callback = {});
  void GetReward(bool isWin, int32_t opponentScore, int64_t opponetPlayerId, const std::string& extraData,
                 ReplyCallback callback = {});
  void BuyTickets(ReplyCallback callback = {});
  void RefreshPvpArenaShop(ReplyCallback callback = {});
  void RefreshOpponents(const std::vector<int32_t>& opponentList, bool isFree, ReplyCallback callback = {});
  void ExchangePvpArenaShopItem(int32_t shopItemid, ReplyCallback callback = {});
  void ChangeDefenseZombieLineup(const std::vector<int32_t>& zombieLineupData, ReplyCallback callback = {});
  void ChallengeOpponent(int64_t opponentPlayerId, ReplyCallback callback = {});
  void GetPvpArenaData(ReplyCallback callback = {});
};

/// The poker tables and their tournament.
class PokerDungeonApi : public FeatureApiBase {
 public:
  void UpdateDayReward(ReplyCallback callback = {});
  void ReceivedDayReward(ReplyCallback callback = {});
  void ReceivedWeekRankReward(ReplyCallback callback = {});
  void UpdateWeekRankReward(ReplyCallback callback = {});
  // The order differs from PvpArenaApi::GetReward: the score follows the result directly and the
  // tournament flag comes last. A bool converts to int64_t silently, so the compiler does not
  // notice if the first two arguments are swapped.
  void GetReward(bool isWin, int64_t totalScore, const std::string& extraData, bool isTournament,
                 ReplyCallback callback = {});
  void BuyTickets(ReplyCallback callback = {});
  void RefreshPokerDungeonShop(ReplyCallback callback = {});
  void ExchangePokerDungeonShopItem(int32_t shopItemid, ReplyCallback callback = {});
  void ChallengeDungeon(bool isTournament, ReplyCallback callback = {});
  void GetPokerDungeonData(ReplyCallback callback = {});
};

/// Runs through the secret dungeon. Most requests only name the place: the server knows the dungeon and the level.
class SecretDungeonApi : public FeatureApiBase {
 public:
  void GetLifeEvent(int32_t pos, ReplyCallback callback = {});
  void SelectLifeEvent(int32_t pos, int32_t selectId, ReplyCallback callback = {});
  void GetMysteriousShop(int32_t pos, ReplyCallback callback = {});
  void BuyMysteriousShop(int32_t pos, int32_t itemId, ReplyCallback callback = {});
  void GetMysteriousEvent(int32_t pos, ReplyCallback callback = {});
  void SelectMysteriousEvent(int32_t pos, int32_t itemId, ReplyCallback callback = {});
  void SelectHero(int32_t pos, int32_t heroId, const std::vector<Protobuf::HeroData>& heroDataList,
                  ReplyCallback callback = {});
  // The two flags stand side by side and have the same type, so name them at the call.
  // GetSelectJoker has only the first of them.
  void GetSelectHero(bool isRefresh, bool isAd, const std::vector<int32_t>& heroList, ReplyCallback callback = {});
  void GetSelectJoker(bool isRefresh, const std::vector<int32_t>& jokerList, ReplyCallback callback = {});
  void SelectJoker(int32_t pos, int32_t jokerId, const std::vector<Protobuf::HeroData>& heroDataList,
                   ReplyCallback callback = {});
  // This one names the dungeon and the level as well as the place. All three are int32_t, so a
  // wrong order compiles without a warning.
  void SetTargetPos(int32_t dungeonId, int32_t level, int32_t pos, ReplyCallback callback = {});
  void EnterNextLevel(int32_t level, bool isAbnormal, ReplyCallback callback = {});
  void EnterDungeon(int32_t dungeonId, ReplyCallback callback = {});
  void GetDungeonDetail(int32_t dungeonId, ReplyCallback callback = {});
  void RefreshDungeon(ReplyCallback callback = {});
  /// `saveBattleData` is null if the battle was skipped. Only its wall and its use of skills are sent: the server keeps
  /// nothing else.
  void EndBattle(int32_t dungeonId, int32_t pos, int32_t result, bool skip,
                 const Protobuf::SaveBattleData* saveBattleData, const std::string& extraData,
                 ReplyCallback callback = {});
  void GetProgressBox(int32_t level, ReplyCallback callback = {});
  void BuyDungeonShop(int32_t id, ReplyCallback callback = {});
  void GetDungeonShop(ReplyCallback callback = {});
};

}  // namespace App::Runtime::Api
