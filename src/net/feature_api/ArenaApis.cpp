/*
 * Sends the requests of three game modes: the arena against other players, the poker dungeon and
 * the secret dungeon. Calls without arguments mostly pass just a route, while the others first
 * copy their arguments into a protobuf message; the reply goes to the optional callback. Nothing
 * is remembered between calls, so the caller supplies the position, level or tournament flag each
 * time a request needs it. Nor is the order of calls checked here, for example that a challenge
 * comes before its reward.
 */
#include "net/feature_api/ArenaApis.h"

#include "game/arena.pb.h"
#include "game/poker.pb.h"
#include "game/secret_dungeon.pb.h"
#include "game/secret_dungeon_events.pb.h"

namespace App::Runtime::Api {

// Uses the form of `Send` without a message, because there is nothing to tell the server beyond
// the route.
void PvpArenaApi::UpdateDayReward(ReplyCallback callback) {
  Send("api/v1/PvpArena/UpdateDayReward", std::move(callback));
}

void PvpArenaApi::ReceivedDayReward(ReplyCallback callback) {
  Send("api/v1/PvpArena/ReceivedDayReward", std::move(callback));
}

// Reports the outcome of a battle as the caller states it. The opponent's score is 32 bits wide
// here, whereas the total score in `PokerDungeonApi::GetReward` has 64.
void PvpArenaApi::GetReward(bool isWin, int32_t opponentScore, int64_t opponetPlayerId, const std::string& extraData,
                            ReplyCallback callback) {
  Protobuf::GetPvpArenaRewardRequest request;
  request.set_is_win(isWin);
  request.set_opponent_score(opponentScore);
  request.set_extra_data(extraData);
  request.set_opponent_player_id(opponetPlayerId);
  Send("api/v1/PvpArena/GetReward", request, std::move(callback));
}

// The route says `BuyToken` although the method speaks of tickets; `PokerDungeonApi::BuyTickets`
// does the same. No amount is sent.
void PvpArenaApi::BuyTickets(ReplyCallback callback) { Send("api/v1/PvpArena/BuyToken", std::move(callback)); }

void PvpArenaApi::RefreshPvpArenaShop(ReplyCallback callback) {
  Send("api/v1/PvpArena/RefreshPvpArenaShop", std::move(callback));
}

void PvpArenaApi::RefreshOpponents(const std::vector<int32_t>& opponentList, bool isFree, ReplyCallback callback) {
  Protobuf::RefreshOpponentsRequest request;
  request.set_is_free(isFree);
  // `Assign` copies the ids into the repeated field in their order, duplicates included: 7, 9 goes
  // out as 7, 9. An empty list gives an empty field, which the receiver can't tell from one that
  // was never set.
  request.mutable_opponent_list()->Assign(opponentList.begin(), opponentList.end());
  Send("api/v1/PvpArena/RefreshOpponents", request, std::move(callback));
}

void PvpArenaApi::ExchangePvpArenaShopItem(int32_t shopItemid, ReplyCallback callback) {
  Protobuf::ExchangePvpArenaShopItemRequest request;
  request.set_shop_itemid(shopItemid);
  Send("api/v1/PvpArena/ExchangePvpArenaShopItem", request, std::move(callback));
}

// Sends the whole lineup and not a change to it. The order of the vector is kept, so sorting it
// beforehand would alter the request.
void PvpArenaApi::ChangeDefenseZombieLineup(const std::vector<int32_t>& zombieLineupData, ReplyCallback callback) {
  Protobuf::ChangeDefenseZombieLineupRequest request;
  request.mutable_zombie_lineup()->Assign(zombieLineupData.begin(), zombieLineupData.end());
  Send("api/v1/PvpArena/ChangeDefenseZombieLineup", request, std::move(callback));
}

void PvpArenaApi::ChallengeOpponent(int64_t opponentPlayerId, ReplyCallback callback) {
  Protobuf::ChallengeOpponentRequest request;
  request.set_opponent_player_id(opponentPlayerId);
  Send("api/v1/PvpArena/ChallengeOpponent", request, std::move(callback));
}

void PvpArenaApi::GetPvpArenaData(ReplyCallback callback) {
  Send("api/v1/PvpArena/GetPvpArenaData", std::move(callback));
}

void PokerDungeonApi::UpdateDayReward(ReplyCallback callback) {
  Send("api/v1/PokerDungeon/UpdateDayReward", std::move(callback));
}

void PokerDungeonApi::ReceivedDayReward(ReplyCallback callback) {
  Send("api/v1/PokerDungeon/ReceivedDayReward", std::move(callback));
}

// The route calls this the tournament's weekly reward, as does the one in `UpdateWeekRankReward`;
// searching for the method's name won't find it.
void PokerDungeonApi::ReceivedWeekRankReward(ReplyCallback callback) {
  Send("api/v1/PokerDungeon/ReceiveTournamentWeeklyReward", std::move(callback));
}

void PokerDungeonApi::UpdateWeekRankReward(ReplyCallback callback) {
  Send("api/v1/PokerDungeon/UpdateTournamentWeeklyReward", std::move(callback));
}

// `isTournament` has to be given again although `ChallengeDungeon` already sent it, because this
// class doesn't store it. The caller must keep the flag until the battle is over.
void PokerDungeonApi::GetReward(bool isWin, int64_t totalScore, const std::string& extraData, bool isTournament,
                                ReplyCallback callback) {
  Protobuf::GetPokerDungeonRewardRequest request;
  request.set_is_win(isWin);
  request.set_total_score(totalScore);
  request.set_extra_data(extraData);
  request.set_is_tournament(isTournament);
  Send("api/v1/PokerDungeon/GetReward", request, std::move(callback));
}

void PokerDungeonApi::BuyTickets(ReplyCallback callback) { Send("api/v1/PokerDungeon/BuyToken", std::move(callback)); }

void PokerDungeonApi::RefreshPokerDungeonShop(ReplyCallback callback) {
  Send("api/v1/PokerDungeon/RefreshPokerDungeonShop", std::move(callback));
}

void PokerDungeonApi::ExchangePokerDungeonShopItem(int32_t shopItemid, ReplyCallback callback) {
  Protobuf::ExchangePokerDungeonShopItemRequest request;
  request.set_shop_itemid(shopItemid);
  Send("api/v1/PokerDungeon/ExchangePokerDungeonShopItem", request, std::move(callback));
}

// One route serves both kinds of run; only the flag tells the tournament from the ordinary
// dungeon.
void PokerDungeonApi::ChallengeDungeon(bool isTournament, ReplyCallback callback) {
  Protobuf::ChallengeDungeonRequest request;
  request.set_is_tournament(isTournament);
  Send("api/v1/PokerDungeon/ChallengeDungeon", request, std::move(callback));
}

void PokerDungeonApi::GetPokerDungeonData(ReplyCallback callback) {
  Send("api/v1/PokerDungeon/GetPokerDungeonData", std::move(callback));
}

void SecretDungeonApi::GetLifeEvent(int32_t pos, ReplyCallback callback) {
  Protobuf::GetLifeEventRequest request;
  request.set_pos(pos);
  Send("api/v1/SecretDungeon/GetLifeEvent", request, std::move(callback));
}

// `pos` must be passed again after `GetLifeEvent`, since nothing here remembers which position was
// asked for.
void SecretDungeonApi::SelectLifeEvent(int32_t pos, int32_t selectId, ReplyCallback callback) {
  Protobuf::SelectLifeEventRequest request;
  request.set_pos(pos);
  request.set_select_id(selectId);
  Send("api/v1/SecretDungeon/SelectLifeEvent", request, std::move(callback));
}

void SecretDungeonApi::GetMysteriousShop(int32_t pos, ReplyCallback callback) {
  Protobuf::GetMysteriousShopRequest request;
  request.set_pos(pos);
  Send("api/v1/SecretDungeon/GetMysteriousShop", request, std::move(callback));
}

// Buys at a position of the dungeon, so it needs `pos` as well as the item. `BuyDungeonShop` sends
// only an id.
void SecretDungeonApi::BuyMysteriousShop(int32_t pos, int32_t itemId, ReplyCallback callback) {
  Protobuf::BuyMysteriousShopRequest request;
  request.set_pos(pos);
  request.set_item_id(itemId);
  Send("api/v1/SecretDungeon/BuyMysteriousShop", request, std::move(callback));
}

void SecretDungeonApi::GetMysteriousEvent(int32_t pos, ReplyCallback callback) {
  Protobuf::GetMysteriousEventRequest request;
  request.set_pos(pos);
  Send("api/v1/SecretDungeon/GetMysteriousEvent", request, std::move(callback));
}

// The choice travels as `item_id`, while `SelectLifeEvent` uses `select_id` for its own.
void SecretDungeonApi::SelectMysteriousEvent(int32_t pos, int32_t itemId, ReplyCallback callback) {
  Protobuf::SelectMysteriousEventRequest request;
  request.set_pos(pos);
  request.set_item_id(itemId);
  Send("api/v1/SecretDungeon/SelectMysteriousEvent", request, std::move(callback));
}

// Sends the state of the heroes along with the choice. The route has a longer name than the
// method, unlike the one of `GetSelectHero`.
void SecretDungeonApi::SelectHero(int32_t pos, int32_t heroId, const std::vector<Protobuf::HeroData>& heroDataList,
                                  ReplyCallback callback) {
  Protobuf::SelectSecretDungeonHeroRequest request;
  request.set_pos(pos);
  request.set_hero_id(heroId);
  // Copies every `HeroData` in full, so later changes to the caller's list don't reach this
  // request.
  request.mutable_hero_data()->Assign(heroDataList.begin(), heroDataList.end());
  Send("api/v1/SecretDungeon/SelectSecretDungeonHero", request, std::move(callback));
}

// The two flags are independent here: a call with `isAd` set and `isRefresh` not set is sent just
// like that. Callers must pass a combination that makes sense.
void SecretDungeonApi::GetSelectHero(bool isRefresh, bool isAd, const std::vector<int32_t>& heroList,
                                     ReplyCallback callback) {
  Protobuf::GetSelectSecretDungeonHeroRequest request;
  request.set_is_refresh(isRefresh);
  request.set_is_ad(isAd);
  request.mutable_hero_id_list()->Assign(heroList.begin(), heroList.end());
  Send("api/v1/SecretDungeon/GetSelectHero", request, std::move(callback));
}

// Works like `GetSelectHero` but has no flag for an ad.
void SecretDungeonApi::GetSelectJoker(bool isRefresh, const std::vector<int32_t>& jokerList, ReplyCallback callback) {
  Protobuf::GetSelectSecretDungeonJokerRequest request;
  request.set_is_refresh(isRefresh);
  request.mutable_joker_id_list()->Assign(jokerList.begin(), jokerList.end());
  Send("api/v1/SecretDungeon/GetSelectJoker", request, std::move(callback));
}

void SecretDungeonApi::SelectJoker(int32_t pos, int32_t jokerId, const std::vector<Protobuf::HeroData>& heroDataList,
                                   ReplyCallback callback) {
  Protobuf::SelectSecretDungeonJokerRequest request;
  request.set_pos(pos);
  request.set_joker_id(jokerId);
  request.mutable_hero_data()->Assign(heroDataList.begin(), heroDataList.end());
  Send("api/v1/SecretDungeon/SelectSecretDungeonJoker", request, std::move(callback));
}

// Three integers in a row: dungeon, level, position. The compiler can't catch a mix-up, so check
// the order when calling.
void SecretDungeonApi::SetTargetPos(int32_t dungeonId, int32_t level, int32_t pos, ReplyCallback callback) {
  Protobuf::SetTargetPosRequest request;
  request.set_dungeon_id(dungeonId);
  request.set_level(level);
  request.set_pos(pos);
  Send("api/v1/SecretDungeon/SetTargetPos", request, std::move(callback));
}

// Sends the level but no dungeon id, in contrast to `SetTargetPos`.
void SecretDungeonApi::EnterNextLevel(int32_t level, bool isAbnormal, ReplyCallback callback) {
  Protobuf::EnterNextLevelRequest request;
  request.set_level(level);
  request.set_is_abnormal(isAbnormal);
  Send("api/v1/SecretDungeon/EnterNextLevel", request, std::move(callback));
}

void SecretDungeonApi::EnterDungeon(int32_t dungeonId, ReplyCallback callback) {
  Protobuf::EnterSecretDungeonRequest request;
  request.set_dungeon_id(dungeonId);
  Send("api/v1/SecretDungeon/EnterDungeon", request, std::move(callback));
}

// Takes the same id as `EnterDungeon`; the route and the message type make the difference between
// looking and entering.
void SecretDungeonApi::GetDungeonDetail(int32_t dungeonId, ReplyCallback callback) {
  Protobuf::GetSecretDungeonDetailRequest request;
  request.set_dungeon_id(dungeonId);
  Send("api/v1/SecretDungeon/GetDungeonDetail", request, std::move(callback));
}

void SecretDungeonApi::RefreshDungeon(ReplyCallback callback) {
  Send("api/v1/SecretDungeon/RefreshDungeon", std::move(callback));
}

// Ends a battle and can hand over the state to be saved. `result` is an integer, not the `isWin`
// flag of the other two modes, so a `bool` passed here would silently become 0 or 1.
void SecretDungeonApi::EndBattle(int32_t dungeonId, int32_t pos, int32_t result, bool skip,
                                 const Protobuf::SaveBattleData* saveBattleData, const std::string& extraData,
                                 ReplyCallback callback) {
  Protobuf::EndSecretDungeonBattleRequest request;
  request.set_dungeon_id(dungeonId);
  request.set_pos(pos);
  request.set_result(result);
  request.set_skip(skip);
  request.set_extra_data(extraData);
  // Null means that there is no state to save. The field then stays unset, which the receiver can
  // tell from a state that is present but holds default values.
  if (saveBattleData) {
    // Copies chosen fields instead of the whole message. For the commander and the artifact only
    // skill use and use counts go out, while the wall is copied completely. A field newly added to
    // either of those two is not sent until it is copied here too.
    auto& saved = *request.mutable_save_battle_data();
    auto& commander = *saved.mutable_commander_data();
    commander.set_is_use_skill(saveBattleData->commander_data().is_use_skill());
    // If the source has no skill status, reading it yields the default instance. The request then
    // still contains a status, with the default count.
    commander.mutable_skill_status()->set_use_times(saveBattleData->commander_data().skill_status().use_times());
    auto& artifact = *saved.mutable_artifact_data();
    artifact.set_is_use_skill(saveBattleData->artifact_data().is_use_skill());
    // The artifact has a list of statuses, so one entry is added for each: use counts of 2, 0 and
    // 1 give three entries in that order. Skipping the 0 would move the last entry from third to
    // second place.
    for (const auto& status : saveBattleData->artifact_data().skill_status())
      artifact.add_skill_status()->set_use_times(status.use_times());
    *saved.mutable_wall_data() = saveBattleData->wall_data();
  }
  Send("api/v1/SecretDungeon/EndBattle", request, std::move(callback));
}

void SecretDungeonApi::GetProgressBox(int32_t level, ReplyCallback callback) {
  Protobuf::GetProgressBoxRequest request;
  request.set_level(level);
  Send("api/v1/SecretDungeon/GetProgressBox", request, std::move(callback));
}

void SecretDungeonApi::BuyDungeonShop(int32_t id, ReplyCallback callback) {
  Protobuf::BuySecretDungeonShopRequest request;
  request.set_id(id);
  Send("api/v1/SecretDungeon/BuyDungeonShop", request, std::move(callback));
}

// Passes an empty message, whereas `RefreshDungeon` passes none at all; neither takes an argument
// besides the callback.
void SecretDungeonApi::GetDungeonShop(ReplyCallback callback) {
  Protobuf::GetSecretDungeonShopRequest request;
  Send("api/v1/SecretDungeon/GetDungeonShop", request, std::move(callback));
}

}  // namespace App::Runtime::Api
