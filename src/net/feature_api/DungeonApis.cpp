/*
 * Sends the requests of the chapters, battles, dungeons, towers, endless trials and the peak hunt.
 * Each method copies its arguments into a protobuf message, if it has any to send, and passes that
 * with a fixed path to the base class. Replies come back in one of two ways: Send() takes a
 * callback, while SendAsync() returns a task that yields a Reply. The path and the message
 * together define a request, and several messages are shared between paths, so a method's name
 * alone does not tell what is sent. No arguments are checked and no state is kept here.
 */
#include "net/feature_api/DungeonApis.h"

#include "config/Enumerations.h"
#include "game/artifacts.pb.h"
#include "game/chapters.pb.h"
#include "game/endless_trials.pb.h"
#include "game/peak_hunt.pb.h"
#include "game/requests_players.pb.h"
#include "game/talents.pb.h"

namespace App::Runtime::Api {

void ChapterApi::EnterDungeon(int32_t chapterId, Cfg::ChapterType chapterType, ReplyCallback callback) {
  Protobuf::ChapterEnterDungeonRequest request;
  request.set_chapter_id(chapterId);
  request.set_chapter_type(static_cast<int32_t>(chapterType));
  Send("api/v1/Chapter/EnterDungeon", request, std::move(callback));
}

void ChapterApi::DungeonInfoSync(int32_t chapterId, int32_t highestWave, Cfg::ChapterType chapterType,
                                 RewardsCallback callback) {
  Protobuf::ChapterDungeonInfoSyncRequest request;
  request.set_chapter_id(chapterId);
  request.set_highest_wave(highestWave);
  request.set_chapter_type(static_cast<int32_t>(chapterType));
  // ToRewards() wraps the caller's RewardsCallback into the kind of callback that Send() takes, so
  // this caller is not handed the Reply directly as in EnterDungeon.
  Send("api/v1/Chapter/DungeonInfoSync", request, ToRewards(std::move(callback)));
}

// Copies the struct field by field. A field added to ChapterDungeonResultRequestData reaches the
// server only if it gets a setter here too.
void ChapterApi::DungeonResult(const ChapterDungeonResultRequestData& data, ReplyCallback callback) {
  Protobuf::ChapterDungeonResultRequest request;
  request.set_chapter_id(data.ChapterId);
  request.set_is_win(data.IsWin);
  request.set_reward_progress(data.RewardProgress);
  request.set_highest_wave(data.HighestWave);
  request.set_reward_multiplier(data.RewardMultiplier);
  request.set_chapter_type(static_cast<int32_t>(data.ChapterType));
  request.set_extra_data(data.ExtraData);
  Send("api/v1/Chapter/DungeonResult", request, std::move(callback));
}

void ChapterApi::DungeonSweep(int32_t chapterId, Cfg::ChapterType chapterType) {
  Protobuf::ChapterDungeonSweepRequest request;
  request.set_chapter_id(chapterId);
  request.set_chapter_type(static_cast<int32_t>(chapterType));
  // The reply goes to ToToast(), so the caller has no way to learn from this call whether the
  // sweep succeeded.
  Send("api/v1/Chapter/DungeonSweep", request, ToToast());
}

void ChapterApi::GetIdleRewards(ReplyCallback callback) {
  Protobuf::GetIdleRewardsRequest request;
  // The path spells chapter in lower case, as the next two do, while the four requests above use a
  // capital. The string is sent as written, so do not unify the spelling on this side alone.
  Send("api/v1/chapter/GetIdleRewards", request, std::move(callback));
}

void ChapterApi::GetQuickHangUpReward(ReplyCallback callback) {
  Protobuf::GetQuickHangUpRewardRequest request;
  Send("api/v1/chapter/GetQuickHangUpReward", request, std::move(callback));
}

void ChapterApi::GetBoxReward(int32_t chapterId, int32_t rewardBoxIndex, ReplyCallback callback) {
  Protobuf::ChapterGetBoxRewardRequest request;
  request.set_chapter_id(chapterId);
  request.set_reward_box_index(rewardBoxIndex);
  Send("api/v1/chapter/GetBoxReward", request, std::move(callback));
}

void CombatApi::DoubleSweepReward(int32_t chapterId, ReplyCallback callback) {
  Protobuf::DoubleSweepRewardRequest request;
  request.set_chapter_id(chapterId);
  Send("api/v1/ComBat/DoubleSweepReward", request, std::move(callback));
}

// The chapter type is a plain number here, whereas ChapterApi takes the enum and casts it. A
// caller that holds the enum must cast it first.
void CombatApi::BattleInfoSync(int32_t challengeTime, int64_t goldGain, int32_t chapterType, bool isQuickBattle,
                               ReplyCallback callback) {
  Protobuf::BattleInfoSyncRequest request;
  // The challenge time travels in the field process_state. With challengeTime = 90 the message
  // holds process_state = 90, so search for that name when following the value.
  request.set_process_state(challengeTime);
  request.set_gold_gain(goldGain);
  request.set_chapter_type(chapterType);
  request.set_is_quick_battle(isQuickBattle);
  Send("api/v1/ComBat/BattleInfoSync", request, std::move(callback));
}

void CombatApi::BattleShopRefresh(int32_t id, int64_t num, ReplyCallback callback) {
  Protobuf::BattleShopRefreshRequest request;
  request.set_item_id(id);
  request.set_num(num);
  Send("api/v1/ComBat/BattleShopRefresh", request, std::move(callback));
}

void CombatApi::BattleDoubleReward(ReplyCallback callback) {
  Protobuf::BattleDoubleRewardRequest request;
  Send("api/v1/ComBat/BattleDoubleReward", request, std::move(callback));
}

void CombatApi::SetDoubleSpeedBattle(bool isDoubleSpeedBattle, ReplyCallback callback) {
  Protobuf::SetDoubleSpeedBattleRequest request;
  request.set_is_double_speed_battle(isDoubleSpeedBattle);
  Send("api/v1/ComBat/SetDoubleSpeedBattle", request, std::move(callback));
}

// Both arguments are passed on unread: the meaning of the type and the format of the data are a
// matter between the caller and the server.
void BattleApi::JudgeBattleData(int32_t type, const std::string& data, ReplyCallback callback) {
  Protobuf::JudgeBattleDataRequest request;
  request.set_type(type);
  request.set_data(data);
  Send("api/v1/Battle/JudgeBattleData", request, std::move(callback));
}

void DragonDungeonApi::EnterDungeon(ReplyCallback callback) {
  // This form of Send() takes no message. It serves the requests whose path says everything.
  Send("api/v1/ConquerDragonDungeon/EnterDungeon", std::move(callback));
}

void DragonDungeonApi::GetReward(int64_t totalDamage, const std::string& extraData, ReplyCallback callback) {
  Protobuf::GetDragonRewardRequest request;
  request.set_total_damage(totalDamage);
  request.set_extra_data(extraData);
  Send("api/v1/ConquerDragonDungeon/GetReward", request, std::move(callback));
}

// Borrows the message of ChapterApi::DungeonInfoSync, but sends it to the dragon's own path. A
// change to that message therefore affects both modes.
void DragonDungeonApi::DungeonInfoSync(int32_t chapterId, int32_t chapterType, int32_t treasureCount,
                                       RewardsCallback callback) {
  Protobuf::ChapterDungeonInfoSyncRequest request;
  request.set_chapter_id(chapterId);
  request.set_chapter_type(chapterType);
  // The message has no field of its own set for treasures, so their count travels as highest_wave.
  // A treasureCount of 7 is sent as highest_wave = 7 and must not be read as a wave.
  request.set_highest_wave(treasureCount);
  Send("api/v1/ConquerDragonDungeon/DungeonInfoSync", request, ToRewards(std::move(callback)));
}

void DragonDungeonApi::GetDungeonData(ReplyCallback callback) {
  Send("api/v1/ConquerDragonDungeon/GetDungeonData", std::move(callback));
}

void DragonDungeonApi::UpdateDayReward(ReplyCallback callback) {
  Send("api/v1/ConquerDragonDungeon/UpdateDayReward", std::move(callback));
}

void DragonDungeonApi::ReceivedDayReward(ReplyCallback callback) {
  Send("api/v1/ConquerDragonDungeon/ReceivedDayReward", std::move(callback));
}

void ArtifactDungeonApi::GetDungeonData(ReplyCallback callback) {
  Send("api/v1/ArtifactDungeon/GetDungeonData", std::move(callback));
}

void ArtifactDungeonApi::DungeonChallenge(int32_t dungeonId, int32_t levelId, ReplyCallback callback) {
  Protobuf::ArtifactDungeonChallengeRequest request;
  request.set_dungeon_id(dungeonId);
  request.set_level_id(levelId);
  Send("api/v1/ArtifactDungeon/DungeonChallenge", request, std::move(callback));
}

// Serves fought and swept levels alike, told apart by isSweep. The status is a plain number that
// is passed on without a check of its range.
void ArtifactDungeonApi::GetReward(int32_t dungeonId, int32_t levelId, int32_t passStatus, bool isSweep,
                                   const std::string& extraData, ReplyCallback callback) {
  Protobuf::ArtifactDungeonGetRewardRequest request;
  request.set_dungeon_id(dungeonId);
  request.set_level_id(levelId);
  request.set_pass_status(passStatus);
  request.set_is_sweep(isSweep);
  request.set_extra_data(extraData);
  Send("api/v1/ArtifactDungeon/GetReward", request, std::move(callback));
}

void ArtifactDungeonApi::RefreshArtifactDungeonShop(int32_t dungeonId, ReplyCallback callback) {
  // This message only carries a dungeon id. The shop refresh, the time refresh and the ticket
  // purchase all use it, and only the path tells them apart, so a copied path would trigger a
  // different action without any compile error.
  Protobuf::RefreshArtifactDungeonRequest request;
  request.set_dungeon_id(dungeonId);
  Send("api/v1/ArtifactDungeon/RefreshArtifactDungeonShop", request, std::move(callback));
}

// Both ids are int32_t and the dungeon comes first. Swapped arguments would compile and ask for
// another item in another dungeon.
void ArtifactDungeonApi::ExchangeArtifactDungeonShopItem(int32_t artifactDungeonid, int32_t shopItemid,
                                                         ReplyCallback callback) {
  Protobuf::ExchangeArtifactDungeonShopItemRequest request;
  request.set_artifact_dungeonid(artifactDungeonid);
  request.set_shop_itemid(shopItemid);
  Send("api/v1/ArtifactDungeon/ExchangeArtifactDungeonShopItem", request, std::move(callback));
}

void ArtifactDungeonApi::RefreshArtifactDungeonTime(int32_t dungeonId, ReplyCallback callback) {
  Protobuf::RefreshArtifactDungeonRequest request;
  request.set_dungeon_id(dungeonId);
  Send("api/v1/ArtifactDungeon/RefreshArtifactDungeonTime", request, std::move(callback));
}

void ArtifactDungeonApi::BuyTickets(int32_t dungeonId, ReplyCallback callback) {
  Protobuf::RefreshArtifactDungeonRequest request;
  request.set_dungeon_id(dungeonId);
  // The path ends in BuyTicket, in the singular, unlike the method.
  Send("api/v1/ArtifactDungeon/BuyTicket", request, std::move(callback));
}

void TowerDungeonApi::Challenge(Cfg::TowerDungeonType towerDungeonType, ReplyCallback callback) {
  Protobuf::ChallengeTowerRequest request;
  request.set_tower_dungeon_type(static_cast<int32_t>(towerDungeonType));
  Send("api/v1/TowerDungeon/Challenge", request, std::move(callback));
}

void TowerDungeonApi::SwapTower(Cfg::TowerDungeonType towerDungeonType, ReplyCallback callback) {
  // The message is named after a sweep while the method and the path say swap. All three names
  // belong to this one request.
  Protobuf::SweepTowerRequest request;
  request.set_tower_dungeon_type(static_cast<int32_t>(towerDungeonType));
  Send("api/v1/TowerDungeon/SwapTower", request, std::move(callback));
}

// Here the tower type comes last, after the extra data, and it is what says which kind of tower
// the level count belongs to.
void TowerDungeonApi::GetReward(int32_t passedLevelCount, const std::string& extraData,
                                Cfg::TowerDungeonType towerDungeonType, ReplyCallback callback) {
  Protobuf::GetTowerRewardRequest request;
  request.set_passed_level_count(passedLevelCount);
  request.set_extra_data(extraData);
  request.set_tower_dungeon_type(static_cast<int32_t>(towerDungeonType));
  Send("api/v1/TowerDungeon/GetReward", request, std::move(callback));
}

void TowerDungeonApi::GetDungeonData(ReplyCallback callback) {
  Send("api/v1/TowerDungeon/GetDungeonData", std::move(callback));
}

// From here on most methods return the task of SendAsync() instead of taking a callback. They are
// not coroutines themselves: they fill the message, start the call and hand its task straight to
// the caller, who gets the Reply by awaiting it.
Engine::Task<Reply> EndlessTrialsApi::GetWaveEnemyList(int32_t levelId) {
  Protobuf::GetEndlessTrialsWaveEnemyListRequest request;
  request.set_level_id(levelId);
  return SendAsync("api/v1/EndlessTrials/GetWaveEnemyList", request);
}

// Reporting a wave and asking for its reward are one request: the level and the wave go out in a
// GetEndlessTrialRewardRequest. Treat a call as a claim and not as a mere progress report.
Engine::Task<Reply> EndlessTrialsApi::UploadWave(int32_t levelId, int32_t wave) {
  Protobuf::GetEndlessTrialRewardRequest request;
  request.set_level_id(levelId);
  request.set_wave(wave);
  return SendAsync("api/v1/EndlessTrials/GetEndlessTrialReward", request);
}

// This is the weekly reward, as the path shows. It takes a callback, while ReceivedWeeklyReward()
// returns a task, so the two cannot be awaited in the same way.
void EndlessTrialsApi::UpdateReward(ReplyCallback callback) {
  Send("api/v1/EndlessTrials/UpdateWeeklyReward", std::move(callback));
}

Engine::Task<Reply> EndlessTrialsApi::ReceivedWeeklyReward() {
  return SendAsync("api/v1/EndlessTrials/ReceivedWeeklyReward");
}

// Asks for the score reward, which has a path separate from the weekly reward above.
Engine::Task<Reply> EndlessTrialsApi::ReceivedReward() { return SendAsync("api/v1/EndlessTrials/GetScoreReward"); }

Engine::Task<Reply> EndlessTrialsApi::GetEndlessTrialsInfo() {
  return SendAsync("api/v1/EndlessTrials/GetEndlessTrialInfo");
}

Engine::Task<Reply> EndlessTrialsApi::EnterEndlessTrial(int32_t levelId) {
  Protobuf::EnterEndlessTrialRequest request;
  request.set_level_id(levelId);
  return SendAsync("api/v1/EndlessTrials/EnterEndlessTrial", request);
}

Engine::Task<Reply> EndlessTrialsApi::BuyTickets() { return SendAsync("api/v1/EndlessTrials/BuyTickets"); }

// Takes the same two numbers as UploadWave(), but has its own message and path, so one call does
// not stand in for the other.
Engine::Task<Reply> EndlessTrialsApi::DropReward(int32_t levelId, int32_t wave) {
  Protobuf::EndlessTrialDropRewardRequest request;
  request.set_level_id(levelId);
  request.set_wave(wave);
  return SendAsync("api/v1/EndlessTrials/DropReward", request);
}

// The stage is sent as its number. This is the only request of the peak hunt that reports through
// a callback.
void PeakHuntDungeonApi::UpdateDayReward(App::Protobuf::EPeakHuntStage stage, ReplyCallback callback) {
  Protobuf::PeakHuntUpdateDayRewardRequest request;
  request.set_stage(static_cast<int32_t>(stage));
  Send("api/v1/PeakDungeon/UpdateDayReward", request, std::move(callback));
}

// The tickets are called a token in the path.
Engine::Task<Reply> PeakHuntDungeonApi::BuyTickets() { return SendAsync("api/v1/PeakDungeon/BuyToken"); }

// Despite the end of its name this method sends a request, and the response is what its task
// yields.
Engine::Task<Reply> PeakHuntDungeonApi::GetPeakHuntDungeonInfoResponse() {
  return SendAsync("api/v1/PeakDungeon/GetPeakHuntData");
}

Engine::Task<Reply> PeakHuntDungeonApi::EnterPeakHunt(App::Protobuf::EPeakHuntStage /*stage*/) {
  return SendAsync("api/v1/PeakDungeon/GetPeakHuntData");
}

// The damage goes to the GetReward path, so the upload is at the same time the request for a
// reward. It is 64 bits wide, like the dragon's total damage.
Engine::Task<Reply> PeakHuntDungeonApi::UploadDamage(App::Protobuf::EPeakHuntStage stage, int64_t damage) {
  Protobuf::GetPeakHuntRewardRequest request;
  request.set_stage(static_cast<int32_t>(stage));
  request.set_total_damage(damage);
  return SendAsync("api/v1/PeakDungeon/GetReward", request);
}

// Do not confuse this method with the message of the same name, which UploadDamage() sends. This
// one sends a GetPeakStageRewardRequest to the path for the received daily reward, and it needs
// only the stage.
Engine::Task<Reply> PeakHuntDungeonApi::GetPeakHuntRewardRequest(App::Protobuf::EPeakHuntStage stage) {
  Protobuf::GetPeakStageRewardRequest request;
  request.set_stage(static_cast<int32_t>(stage));
  return SendAsync("api/v1/PeakDungeon/ReceivedDayReward", request);
}

Engine::Task<Reply> PeakHuntDungeonApi::SupportPeakHuntPlayerRequest(int64_t playerId,
                                                                     App::Protobuf::EPeakHuntStage stage) {
  // The qualifier is needed: inside the class the bare name means this method and not the message.
  Protobuf::SupportPeakHuntPlayerRequest request;
  request.set_support_player_id(playerId);
  request.set_support_stage(static_cast<int32_t>(stage));
  return SendAsync("api/v1/PeakDungeon/SupportPlayer", request);
}

// Uses the general leaderboard request instead of one under PeakDungeon. The range goes out as
// given, so the caller is responsible for a start that does not lie behind the end.
Engine::Task<Reply> PeakHuntDungeonApi::GetPreselectionRankList(int32_t serverid, int64_t arenaid, int32_t start,
                                                                int32_t end) {
  Protobuf::GetLeaderboardRequest request;
  // The board is fixed to the peak hunt, and the arena and server ids narrow it down. Naming an
  // enumerator requires the full definition in Enumerations.h, unlike the casts elsewhere.
  request.set_leaderboard_type(static_cast<int32_t>(Cfg::LeaderboardType::PeakHunt));
  request.set_arenaid(arenaid);
  request.set_serverid(serverid);
  request.set_start(start);
  request.set_end(end);
  return SendAsync("api/v1/Leaderboard/GetLeaderBoardByRange", request);
}

}  // namespace App::Runtime::Api
