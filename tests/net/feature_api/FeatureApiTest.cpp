/*
 * Runs the calls of the feature APIs one by one and checks the path each goes to and the message
 * it puts into the envelope. A table pairs a small function with the expected path and text; the
 * test runs the function, steps the loop until Recorder has seen a request, and compares. Recorder
 * takes the place of HTTP: it notes the path, prints the request message as text and reports
 * success. Its replies carry no game data, so the handling of real answers isn't covered. All rows
 * share one loop, one transport and one recorder, which must be installed before the transport
 * starts.
 */
#include <google/protobuf/text_format.h>
#include <gtest/gtest.h>

#include "config/Enumerations.h"
#include "engine/web/Http.h"
#include "game/client_message.pb.h"
#include "game/server_message.pb.h"
#include "net/feature_api/ActivityApis.h"
#include "net/feature_api/ArenaApis.h"
#include "net/feature_api/DeveloperApi.h"
#include "net/feature_api/DungeonApis.h"
#include "net/feature_api/EquipmentApis.h"
#include "net/feature_api/ShopApis.h"
#include "net/feature_api/SocialApis.h"
#include "net/feature_api/UnitApis.h"
#include "protocol/Wire.h"

using namespace App::Runtime::Api;
namespace Wire = Kestrel::Protobuf::Wire;

namespace {

/// A server that accepts everything, and records the path and the content of the envelope without its head.
struct Recorder : Engine::Http {
  // Both describe the latest request and are overwritten by the next one. Nothing resets them
  // between rows: after a call that sends nothing they still show the row before, so they mean
  // something only together with a count that has gone up.
  std::string path, request;
  // Counts the requests that reach Send, not the replies that the game has handled. It goes up
  // after path and request are written, so whoever sees a new count can read the two strings that
  // belong to it.
  int count = 0;
  // This is an ordinary function and not a coroutine: its body runs within the sender's own call,
  // and the task it returns already has its value. A request is thus recorded at the moment it is
  // sent, and the answer costs no frame of its own, unlike one that waits for the next frame.
  Engine::Task<Engine::HttpResponse> Send(Engine::HttpRequest sent) override {
    path = sent.url.substr(std::string("http://server/").size());
    // An envelope may hold nothing but its head, and then the code below assigns no text. Without
    // this line, such a call would show the request of the row before. The empty string is thus a
    // result of its own: it says that no request message was sent, as for BuyTickets of
    // EndlessTrialsApi.
    request.clear();
    // Reads the bytes that were sent rather than the object that the API filled in, so encoding is
    // part of what the table checks. A field that got lost on its way into the body would be
    // missing from the text as well.
    auto envelope = Wire::Decode<App::Protobuf::ClientMessage>(sent.body);
    // The parameter is generic because the members of the envelope are messages of different
    // types. The text is assigned and not appended, so the record has room for one request: if an
    // envelope held two besides the head, the one visited last would remain and the other would go
    // unnoticed.
    Wire::ForEachMember(*envelope, [&](const auto& member) {
      // The head goes along with the request but is no part of what a feature call decides.
      // Leaving it out keeps the expected texts down to the arguments of the call, and lets an
      // envelope that has only a head come out as the empty string.
      if (member.GetDescriptor()->name() == "ProtoHead") return;
      // The printer lists fields by their number in the message, not in the order of the call's
      // arguments or of the setters. GetLeaderBoard(type 1, 2, 3) therefore reads
      // "leaderboard_type: 1 arenaid: 3 serverid: 2", although the server id is passed before the
      // arena id. A new row has to follow the message's order.
      google::protobuf::TextFormat::Printer printer;
      // Puts the fields behind one another with spaces instead of line breaks, nested messages
      // included, as in "item_list { id: 2 num: 3 }". The expected texts in the table are written
      // in just this form, down to the single spaces, because they are compared as plain strings.
      printer.SetSingleLineMode(true);
      std::string fields;
      // A field without presence is left out when it holds its default, so a 0, a false or an
      // empty string can vanish from the text. Fields that track presence are printed even then,
      // once they are set: EndBattle shows "result: 0" and, in its last row, "extra_data: \"\""
      // and "skip: false".
      EXPECT_TRUE(printer.PrintToString(member, &fields));
      // The name is the message's short one, without its package. The printer ends with a space,
      // and a message without fields leaves just the space of the format, so the loop below trims
      // the end: "GetIdleRewardsRequest " becomes "GetIdleRewardsRequest". A string argument can't
      // be harmed by this, since its text ends with a quotation mark. That bare name is different
      // from the empty string, which means no message at all.
      request = fmt::format("{} {}", member.GetDescriptor()->name(), fields);
      while (request.ends_with(' ')) request.pop_back();
    });
    ++count;
    App::Protobuf::ServerMessage reply;
    // The code is set explicitly, although 0 is also its default, because this is what makes the
    // result itself present in the reply. The reply is the same for every path and has no content
    // for the call that was made, so code which runs on success meets an answer without data.
    reply.mutable_result()->set_err_code(0);
    // Success has to be told twice: by the HTTP status here and by the code in the envelope above.
    // They are separate layers, and a reply that lacks either is no longer a plain success.
    Engine::HttpResponse answer{.status = 200};
    answer.body = Wire::Encode(reply);
    // The answer is moved into a finished task. Nothing refers to this function's locals
    // afterwards, so the recorder can take the next request whatever the caller does with this
    // one.
    return Engine::Done(std::move(answer));
  }
};

/// A message from its text form.
template <class T>
T Made(const char* text) {
  // Starts out empty, so whatever the text doesn't mention stays unset. A row can leave fields out
  // on purpose and rely on their absence in the expected text.
  T message;
  // Parsing fails on a field name that the message doesn't have, so a field renamed in the schema
  // shows up here and not just as a puzzling difference in the request. The text may use single
  // quotes, as in name: 't2', which saves escaping inside a C++ literal; the printer writes double
  // quotes in any case.
  EXPECT_TRUE(google::protobuf::TextFormat::ParseFromString(text, &message));
  // Reached after a failed parse too, with whatever was read so far. An ASSERT can't be used in
  // its place, because it returns without a value and this function has to return a message. The
  // row then goes on and most likely fails once more in the comparison.
  return message;
}

// One row of the table: what to do, and what the recorder must show afterwards. Rows are filled in
// by position, so the path comes before the request; both are strings, and the compiler wouldn't
// notice if they changed places.
struct Call {
  // A plain function pointer, which a lambda converts to as long as it captures nothing. A row
  // must therefore build all its arguments inside its own body. That also puts off the work: the
  // table is set up before main, while the API objects and messages are made only when the test
  // calls this, with the transport already running.
  void (*make)();
  // The path is what follows the server's address, without a leading slash. The request is the
  // short name of the message and its fields as text, or empty if the envelope has nothing but its
  // head. Both are compared exactly, capitals included: "api/v1/Chapter/EnterDungeon" and
  // "api/v1/chapter/GetBoxReward" are spelled differently on purpose of the comparison, and
  // evening them out here would make a row fail.
  std::string path, request;
};

// In the plain rows, an argument tells its own place: 1 is the first, "t2" the second, and a list
// in third place is {3, 13}. Swapped arguments thus show up in the text. DungeonInfoSync(1, 2, 3,
// {}) of DragonDungeonApi gives "highest_wave: 3 chapter_type: 2", while the one of ChapterApi has
// the wave second and gives "highest_wave: 2 chapter_type: 3". Use true for a new bool, since
// false may not be printed. A trailing {} is an empty argument that leaves no trace in the text.
const Call calls[]{
    // clang-format off
  {[] { (void)ChapterApi().EnterDungeon(1, Cfg::ChapterType(2)); }, "api/v1/Chapter/EnterDungeon", "ChapterEnterDungeonRequest chapter_id: 1 chapter_type: 2"},
  {[] { (void)ChapterApi().DungeonInfoSync(1, 2, Cfg::ChapterType(3), {}); }, "api/v1/Chapter/DungeonInfoSync", "ChapterDungeonInfoSyncRequest chapter_id: 1 highest_wave: 2 chapter_type: 3"},
  {[] { (void)ChapterApi().DungeonSweep(1, Cfg::ChapterType(2)); }, "api/v1/Chapter/DungeonSweep", "ChapterDungeonSweepRequest chapter_id: 1 chapter_type: 2"},
  {[] { (void)ChapterApi().GetIdleRewards(); }, "api/v1/chapter/GetIdleRewards", "GetIdleRewardsRequest"},
  {[] { (void)ChapterApi().GetQuickHangUpReward(); }, "api/v1/chapter/GetQuickHangUpReward", "GetQuickHangUpRewardRequest"},
  {[] { (void)ChapterApi().GetBoxReward(1, 2); }, "api/v1/chapter/GetBoxReward", "ChapterGetBoxRewardRequest chapter_id: 1 reward_box_index: 2"},
  {[] { (void)CombatApi().DoubleSweepReward(1); }, "api/v1/ComBat/DoubleSweepReward", "DoubleSweepRewardRequest chapter_id: 1"},
  {[] { (void)CombatApi().BattleInfoSync(1, 2, 3, true); }, "api/v1/ComBat/BattleInfoSync", "BattleInfoSyncRequest process_state: 1 gold_gain: 2 chapter_type: 3 is_quick_battle: true"},
  {[] { (void)CombatApi().BattleShopRefresh(1, 2); }, "api/v1/ComBat/BattleShopRefresh", "BattleShopRefreshRequest item_id: 1 num: 2"},
  {[] { (void)CombatApi().BattleDoubleReward(); }, "api/v1/ComBat/BattleDoubleReward", "BattleDoubleRewardRequest"},
  {[] { (void)CombatApi().SetDoubleSpeedBattle(true); }, "api/v1/ComBat/SetDoubleSpeedBattle", ""},
  {[] { (void)BattleApi().JudgeBattleData(1, "t2"); }, "api/v1/Battle/JudgeBattleData", "JudgeBattleDataRequest type: 1 data: \"t2\""},
  {[] { (void)DragonDungeonApi().EnterDungeon(); }, "api/v1/ConquerDragonDungeon/EnterDungeon", ""},
  {[] { (void)DragonDungeonApi().GetReward(1, "t2"); }, "api/v1/ConquerDragonDungeon/GetReward", "GetDragonRewardRequest total_damage: 1 extra_data: \"t2\""},
  {[] { (void)DragonDungeonApi().DungeonInfoSync(1, 2, 3, {}); }, "api/v1/ConquerDragonDungeon/DungeonInfoSync", "ChapterDungeonInfoSyncRequest chapter_id: 1 highest_wave: 3 chapter_type: 2"},
  {[] { (void)DragonDungeonApi().GetDungeonData(); }, "api/v1/ConquerDragonDungeon/GetDungeonData", ""},
  {[] { (void)DragonDungeonApi().UpdateDayReward(); }, "api/v1/ConquerDragonDungeon/UpdateDayReward", ""},
  {[] { (void)DragonDungeonApi().ReceivedDayReward(); }, "api/v1/ConquerDragonDungeon/ReceivedDayReward", ""},
  {[] { (void)ArtifactDungeonApi().GetDungeonData(); }, "api/v1/ArtifactDungeon/GetDungeonData", ""},
  {[] { (void)ArtifactDungeonApi().DungeonChallenge(1, 2); }, "api/v1/ArtifactDungeon/DungeonChallenge", "ArtifactDungeonChallengeRequest dungeon_id: 1 level_id: 2"},
  {[] { (void)ArtifactDungeonApi().GetReward(1, 2, 3, true, "t5"); }, "api/v1/ArtifactDungeon/GetReward", "ArtifactDungeonGetRewardRequest dungeon_id: 1 level_id: 2 pass_status: 3 is_sweep: true extra_data: \"t5\""},
  {[] { (void)ArtifactDungeonApi().RefreshArtifactDungeonShop(1); }, "api/v1/ArtifactDungeon/RefreshArtifactDungeonShop", "RefreshArtifactDungeonRequest dungeon_id: 1"},
  {[] { (void)ArtifactDungeonApi().ExchangeArtifactDungeonShopItem(1, 2); }, "api/v1/ArtifactDungeon/ExchangeArtifactDungeonShopItem", "ExchangeArtifactDungeonShopItemRequest artifact_dungeonid: 1 shop_itemid: 2"},
  {[] { (void)ArtifactDungeonApi().RefreshArtifactDungeonTime(1); }, "api/v1/ArtifactDungeon/RefreshArtifactDungeonTime", "RefreshArtifactDungeonRequest dungeon_id: 1"},
  {[] { (void)ArtifactDungeonApi().BuyTickets(1); }, "api/v1/ArtifactDungeon/BuyTicket", "RefreshArtifactDungeonRequest dungeon_id: 1"},
  {[] { (void)TowerDungeonApi().Challenge(Cfg::TowerDungeonType(1)); }, "api/v1/TowerDungeon/Challenge", "ChallengeTowerRequest tower_dungeon_type: 1"},
  {[] { (void)TowerDungeonApi().SwapTower(Cfg::TowerDungeonType(1)); }, "api/v1/TowerDungeon/SwapTower", "SweepTowerRequest tower_dungeon_type: 1"},
  {[] { (void)TowerDungeonApi().GetReward(1, "t2", Cfg::TowerDungeonType(3)); }, "api/v1/TowerDungeon/GetReward", "GetTowerRewardRequest passed_level_count: 1 extra_data: \"t2\" tower_dungeon_type: 3"},
  {[] { (void)TowerDungeonApi().GetDungeonData(); }, "api/v1/TowerDungeon/GetDungeonData", ""},
  {[] { (void)EndlessTrialsApi().GetWaveEnemyList(1); }, "api/v1/EndlessTrials/GetWaveEnemyList", "GetEndlessTrialsWaveEnemyListRequest level_id: 1"},
  {[] { (void)EndlessTrialsApi().UploadWave(1, 2); }, "api/v1/EndlessTrials/GetEndlessTrialReward", "GetEndlessTrialRewardRequest level_id: 1 wave: 2"},
  {[] { (void)EndlessTrialsApi().UpdateReward(); }, "api/v1/EndlessTrials/UpdateWeeklyReward", ""},
  {[] { (void)EndlessTrialsApi().ReceivedWeeklyReward(); }, "api/v1/EndlessTrials/ReceivedWeeklyReward", ""},
  {[] { (void)EndlessTrialsApi().ReceivedReward(); }, "api/v1/EndlessTrials/GetScoreReward", ""},
  {[] { (void)EndlessTrialsApi().GetEndlessTrialsInfo(); }, "api/v1/EndlessTrials/GetEndlessTrialInfo", ""},
  {[] { (void)EndlessTrialsApi().EnterEndlessTrial(1); }, "api/v1/EndlessTrials/EnterEndlessTrial", "EnterEndlessTrialRequest level_id: 1"},
  {[] { (void)EndlessTrialsApi().BuyTickets(); }, "api/v1/EndlessTrials/BuyTickets", ""},
  {[] { (void)EndlessTrialsApi().DropReward(1, 2); }, "api/v1/EndlessTrials/DropReward", "EndlessTrialDropRewardRequest level_id: 1 wave: 2"},
  {[] { (void)PeakHuntDungeonApi().UpdateDayReward(App::Protobuf::EPeakHuntStage(1)); }, "api/v1/PeakDungeon/UpdateDayReward", "PeakHuntUpdateDayRewardRequest stage: 1"},
  {[] { (void)PeakHuntDungeonApi().BuyTickets(); }, "api/v1/PeakDungeon/BuyToken", ""},
  {[] { (void)PeakHuntDungeonApi().GetPeakHuntDungeonInfoResponse(); }, "api/v1/PeakDungeon/GetPeakHuntData", ""},
  {[] { (void)PeakHuntDungeonApi().EnterPeakHunt(App::Protobuf::EPeakHuntStage(1)); }, "api/v1/PeakDungeon/GetPeakHuntData", ""},
  {[] { (void)PeakHuntDungeonApi().UploadDamage(App::Protobuf::EPeakHuntStage(1), 2); }, "api/v1/PeakDungeon/GetReward", "GetPeakHuntRewardRequest stage: 1 total_damage: 2"},
  {[] { (void)PeakHuntDungeonApi().GetPeakHuntRewardRequest(App::Protobuf::EPeakHuntStage(1)); }, "api/v1/PeakDungeon/ReceivedDayReward", "GetPeakStageRewardRequest stage: 1"},
  {[] { (void)PeakHuntDungeonApi().SupportPeakHuntPlayerRequest(1, App::Protobuf::EPeakHuntStage(2)); }, "api/v1/PeakDungeon/SupportPlayer", "SupportPeakHuntPlayerRequest support_player_id: 1 support_stage: 2"},
  {[] { (void)PvpArenaApi().UpdateDayReward(); }, "api/v1/PvpArena/UpdateDayReward", ""},
  {[] { (void)PvpArenaApi().ReceivedDayReward(); }, "api/v1/PvpArena/ReceivedDayReward", ""},
  {[] { (void)PvpArenaApi().GetReward(true, 2, 3, "t4"); }, "api/v1/PvpArena/GetReward", "GetPvpArenaRewardRequest is_win: true opponent_score: 2 extra_data: \"t4\" opponent_player_id: 3"},
  {[] { (void)PvpArenaApi().BuyTickets(); }, "api/v1/PvpArena/BuyToken", ""},
  {[] { (void)PvpArenaApi().RefreshPvpArenaShop(); }, "api/v1/PvpArena/RefreshPvpArenaShop", ""},
  {[] { (void)PvpArenaApi().RefreshOpponents({1, 11}, true); }, "api/v1/PvpArena/RefreshOpponents", "RefreshOpponentsRequest opponent_list: 1 opponent_list: 11 is_free: true"},
  {[] { (void)PvpArenaApi().ExchangePvpArenaShopItem(1); }, "api/v1/PvpArena/ExchangePvpArenaShopItem", "ExchangePvpArenaShopItemRequest shop_itemid: 1"},
  {[] { (void)PvpArenaApi().ChangeDefenseZombieLineup({1, 11}); }, "api/v1/PvpArena/ChangeDefenseZombieLineup", "ChangeDefenseZombieLineupRequest zombie_lineup: 1 zombie_lineup: 11"},
  {[] { (void)PvpArenaApi().ChallengeOpponent(1); }, "api/v1/PvpArena/ChallengeOpponent", "ChallengeOpponentRequest opponent_player_id: 1"},
  {[] { (void)PvpArenaApi().GetPvpArenaData(); }, "api/v1/PvpArena/GetPvpArenaData", ""},
  {[] { (void)PokerDungeonApi().UpdateDayReward(); }, "api/v1/PokerDungeon/UpdateDayReward", ""},
  {[] { (void)PokerDungeonApi().ReceivedDayReward(); }, "api/v1/PokerDungeon/ReceivedDayReward", ""},
  {[] { (void)PokerDungeonApi().ReceivedWeekRankReward(); }, "api/v1/PokerDungeon/ReceiveTournamentWeeklyReward", ""},
  {[] { (void)PokerDungeonApi().UpdateWeekRankReward(); }, "api/v1/PokerDungeon/UpdateTournamentWeeklyReward", ""},
  {[] { (void)PokerDungeonApi().GetReward(true, 2, "t3", true); }, "api/v1/PokerDungeon/GetReward", "GetPokerDungeonRewardRequest is_win: true total_score: 2 extra_data: \"t3\" is_tournament: true"},
  {[] { (void)PokerDungeonApi().BuyTickets(); }, "api/v1/PokerDungeon/BuyToken", ""},
  {[] { (void)PokerDungeonApi().RefreshPokerDungeonShop(); }, "api/v1/PokerDungeon/RefreshPokerDungeonShop", ""},
  {[] { (void)PokerDungeonApi().ExchangePokerDungeonShopItem(1); }, "api/v1/PokerDungeon/ExchangePokerDungeonShopItem", "ExchangePokerDungeonShopItemRequest shop_itemid: 1"},
  {[] { (void)PokerDungeonApi().ChallengeDungeon(true); }, "api/v1/PokerDungeon/ChallengeDungeon", "ChallengeDungeonRequest is_tournament: true"},
  {[] { (void)PokerDungeonApi().GetPokerDungeonData(); }, "api/v1/PokerDungeon/GetPokerDungeonData", ""},
  {[] { (void)SecretDungeonApi().GetLifeEvent(1); }, "api/v1/SecretDungeon/GetLifeEvent", "GetLifeEventRequest pos: 1"},
  {[] { (void)SecretDungeonApi().SelectLifeEvent(1, 2); }, "api/v1/SecretDungeon/SelectLifeEvent", "SelectLifeEventRequest pos: 1 select_id: 2"},
  {[] { (void)SecretDungeonApi().GetMysteriousShop(1); }, "api/v1/SecretDungeon/GetMysteriousShop", "GetMysteriousShopRequest pos: 1"},
  {[] { (void)SecretDungeonApi().BuyMysteriousShop(1, 2); }, "api/v1/SecretDungeon/BuyMysteriousShop", "BuyMysteriousShopRequest pos: 1 item_id: 2"},
  {[] { (void)SecretDungeonApi().GetMysteriousEvent(1); }, "api/v1/SecretDungeon/GetMysteriousEvent", "GetMysteriousEventRequest pos: 1"},
  {[] { (void)SecretDungeonApi().SelectMysteriousEvent(1, 2); }, "api/v1/SecretDungeon/SelectMysteriousEvent", "SelectMysteriousEventRequest pos: 1 item_id: 2"},
  {[] { (void)SecretDungeonApi().GetSelectHero(true, true, {3, 13}); }, "api/v1/SecretDungeon/GetSelectHero", "GetSelectSecretDungeonHeroRequest is_refresh: true hero_id_list: 3 hero_id_list: 13 is_ad: true"},
  {[] { (void)SecretDungeonApi().GetSelectJoker(true, {2, 12}); }, "api/v1/SecretDungeon/GetSelectJoker", "GetSelectSecretDungeonJokerRequest is_refresh: true joker_id_list: 2 joker_id_list: 12"},
  {[] { (void)SecretDungeonApi().SetTargetPos(1, 2, 3); }, "api/v1/SecretDungeon/SetTargetPos", "SetTargetPosRequest dungeon_id: 1 level: 2 pos: 3"},
  {[] { (void)SecretDungeonApi().EnterNextLevel(1, true); }, "api/v1/SecretDungeon/EnterNextLevel", "EnterNextLevelRequest level: 1 is_abnormal: true"},
  {[] { (void)SecretDungeonApi().EnterDungeon(1); }, "api/v1/SecretDungeon/EnterDungeon", "EnterSecretDungeonRequest dungeon_id: 1"},
  {[] { (void)SecretDungeonApi().GetDungeonDetail(1); }, "api/v1/SecretDungeon/GetDungeonDetail", "GetSecretDungeonDetailRequest dungeon_id: 1"},
  {[] { (void)SecretDungeonApi().RefreshDungeon(); }, "api/v1/SecretDungeon/RefreshDungeon", ""},
  {[] { (void)SecretDungeonApi().GetProgressBox(1); }, "api/v1/SecretDungeon/GetProgressBox", "GetProgressBoxRequest level: 1"},
  {[] { (void)SecretDungeonApi().BuyDungeonShop(1); }, "api/v1/SecretDungeon/BuyDungeonShop", "BuySecretDungeonShopRequest id: 1"},
  {[] { (void)SecretDungeonApi().GetDungeonShop(); }, "api/v1/SecretDungeon/GetDungeonShop", "GetSecretDungeonShopRequest"},
  {[] { (void)HeroApi().UpgradeLevel(1); }, "api/v1/Hero/UpgradeLevel", "HeroUpgardeLevelRequest hero_cfg_id: 1"},
  {[] { (void)HeroApi().OneClickUpgradeLevel({1, 11}); }, "api/v1/Hero/OneClickUpgradeLevel", "HeroOneClickUpgardeLevelRequest hero_cfg_id_list: 1 hero_cfg_id_list: 11"},
  {[] { (void)HeroApi().GetBondActiveReward(Cfg::HeroBondType(1), 2); }, "api/v1/hero/GetBondActiveReward", "HeroGetBondActiveRewardRequest bond_type: 1 reward_index: 2"},
  {[] { (void)HeroApi().UpgradeBondLevel(Cfg::HeroBondType(1)); }, "api/v1/hero/UpgradeBondLevel", "HeroBondUpgradeLevelRequest bond_type: 1"},
  {[] { (void)HeroApi().UpgradeHeroSkinStar(1); }, "api/v1/Hero/UpgradeHeroSkinStar", "HeroSkinUpgradeStarRequest skin_id: 1"},
  {[] { (void)HeroApi().HeroSkinWear(1); }, "api/v1/Hero/WearHeroSkin", "HeroWearSkinRequest skin_id: 1"},
  {[] { (void)HeroApi().HeroSkinUnWear(1); }, "api/v1/Hero/TakeOffSkin", "HeroTakeOffSkinRequest skin_id: 1"},
  {[] { (void)CommanderApi().GoIntoBattle(1); }, "api/v1/Commander/GoIntoBattle", "CommanderGoIntoBattleRequest commander_cfg_id: 1"},
  {[] { (void)CommanderApi().UpgradeLevel(1); }, "api/v1/Commander/UpgradeLevel", "CommanderUpgardeLevelRequest commander_cfg_id: 1"},
  {[] { (void)CommanderApi().UpgradeStar(1); }, "api/v1/Commander/UpgradeStar", "CommanderUpgardeStarRequest commander_cfg_id: 1"},
  {[] { (void)CommanderApi().SkinSwitch(1); }, "api/v1/Commander/SkinSwitch", "CommanderSkinSwitchRequest commander_cfg_id: 1"},
  {[] { (void)CommanderApi().SkinUpgradeStar(1); }, "api/v1/Commander/SkinUpgradeStar", "CommanderSkinUpgradeRequest commander_cfg_id: 1"},
  {[] { (void)PetApi().UpgradeStar(1, {}); }, "api/v1/Pet/UpgradeStar", "PetUpgardeStarRequest pet_cfg_id: 1"},
  {[] { (void)PetApi().GoIntoBattle(1); }, "api/v1/Pet/GoIntoBattle", "PetGoIntoBattleRequest pet_cfg_id: 1"},
  {[] { (void)PetApi().GoOffBattle(1); }, "api/v1/Pet/GoOffBattle", "PetGoOffBattleRequest pet_cfg_id: 1"},
  {[] { (void)RuneApi().Divination(true); }, "api/v1/Rune/Divination", "RuneDivinationRequest is_auto: true"},
  {[] { (void)RuneApi().ChangeDecomposeState(true); }, "api/v1/Rune/ChangeDecomposeState", "RuneChangeReplaceToDecomposeRequest state: true"},
  {[] { (void)RuneApi().Dress(); }, "api/v1/Rune/Dress", "RuneDressRequest"},
  {[] { (void)RuneApi().Decompose(); }, "api/v1/Rune/Decompose", "RuneDecomposeRequest"},
  {[] { (void)RuneApi().SetAutoDivinationOption(Cfg::AutomaticDivinationType(1), 2); }, "api/v1/Rune/SetAutoDivinationOption", "RuneSetAutoDivinationOptionRequest automatic_divination_type: 1 option: 2"},
  {[] { (void)RuneApi().SetAutoDivinationOptionStatus(Cfg::AutomaticDivinationType(1), true); }, "api/v1/Rune/SetAutoDivinationOptionStatus", "RuneSetAutoDivinationOptionStateRequest automatic_divination_type: 1 state: true"},
  {[] { (void)RuneApi().ChangeReserveAttrCondition(); }, "api/v1/Rune/ChangeReserveAttrCondition", "RuneChangeReserveAttrConditionRequest"},
  {[] { (void)RuneApi().DivinerUpgradeStart(); }, "api/v1/Rune/DivinerUpgradeStart", "RuneDivinerUpgradeStartRequest"},
  {[] { (void)RuneApi().ReduceDivinerUpgradeLevelTime(1); }, "api/v1/Rune/ReduceDivinerUpgradeLevelTime", "RuneReduceDivinerUpgradeLevelTimeRequest cost_num: 1"},
  {[] { (void)RuneApi().DivinerUpgradeEnd(); }, "api/v1/Rune/DivinerUpgradeEnd", "RuneDivinerUpgradeEndRequest"},
  {[] { (void)RuneApi().EnterNewDay(); }, "api/v1/Rune/EnterNewDay", "RuneEnterNewDayRequest"},
  {[] { (void)TalentApi().ActivateTalent(1); }, "api/v1/EndlessTrials/LearnTalent", "ActivateTalentRequest id: 1"},
  {[] { (void)JokerSettingApi().GetJokerData(); }, "api/v1/Joker/GetJokerData", "JokerDataRequest"},
  {[] { (void)ArtifactApi().ArtifactUpLevel(1); }, "api/v1/Artifact/ArtifactUpLevel", "ArtifactUpLevelRequest id: 1"},
  {[] { (void)ArtifactApi().ArtifactUpStar(1); }, "api/v1/Artifact/ArtifactUpStar", "ArtifactUpStarRequest id: 1"},
  {[] { (void)ArtifactApi().ArtifactToBattle(1); }, "api/v1/Artifact/ArtifactToBattle", "ArtifactToBattleRequest id: 1"},
  {[] { (void)ArtifactApi().RemoveArtifactFromBattle(1); }, "api/v1/Artifact/RemoveArtifactFromBattle", "ArtifactToBattleRequest id: 1"},
  {[] { (void)ArtifactApi().EnterArtifact(); }, "api/v1/Artifact/EnterArtifact", "EnterArtifactRequest"},
  {[] { (void)FeatureApi().ReceiveUnlockReward(Cfg::FeatureType(1)); }, "api/v1/Feature/ReceiveUnlockReward", "FeatureReceiveUnlockRewardRequest feature_type: 1"},
  {[] { (void)FeatureApi().AppearUnlockPopup(Cfg::FeatureType(1)); }, "api/v1/Feature/AppearUnlockPopup", "FeatureAppearUnlockPopupRequest feature_type: 1"},
  {[] { (void)IndividuationApi().Rename("t1"); }, "api/v1/Individuation/Rename", "RenameRequest name: \"t1\""},
  {[] { (void)IndividuationApi().ReplaceHeadPortrait(1); }, "api/v1/Individuation/ReplaceHeadPortrait", "ReplaceHeadPortraitRequest id: 1"},
  {[] { (void)IndividuationApi().ReplaceHeadFrame(1); }, "api/v1/Individuation/ReplaceHeadFrame", "ReplaceHeadFrameRequest id: 1"},
  {[] { (void)IndividuationApi().ReplaceNickName(1); }, "api/v1/Individuation/ReplaceNickName", "ReplaceNickNameRequest id: 1"},
  {[] { (void)IndividuationApi().EnterNewDay(); }, "api/v1/Individuation/EnterNewDay", "IndividuationEnterNewDayRequest"},
  {[] { (void)IndividuationApi().NickNamePastDue({1, 11}); }, "api/v1/Individuation/NickNamePastDue", "NickNamePastDueRequest past_due_nick_name: 1 past_due_nick_name: 11"},
  {[] { (void)IndividuationApi().HeadFramePastDue({1, 11}); }, "api/v1/Individuation/HeadFramePastDue", "HeadFramePastDueRequest past_due_head_frame: 1 past_due_head_frame: 11"},
  {[] { (void)EquipApi().GetAllEquipItemData(); }, "api/v1/Equip/EquipAllData", "EquipAllDataRequest"},
  {[] { (void)EquipApi().EquipLevelUp(1); }, "api/v1/Equip/EquipLevelUp", "EquipLevelUpRequest equip_id: 1"},
  {[] { (void)EquipApi().EquipQuickLevelUp(1); }, "api/v1/Equip/EquipQuickLevelUp", "EquipLevelUpRequest equip_id: 1"},
  {[] { (void)EquipApi().EquipWear(1, Cfg::EquipPartType(2), 3); }, "api/v1/Equip/EquipWear", "EquipWearRequest equip_id: 1 waer_part: 2 suit_index: 3"},
  {[] { (void)EquipApi().EquipUnload(1, Cfg::EquipPartType(2), 3); }, "api/v1/Equip/EquipUnload", "EquipUnloadRequest equip_id: 1 unload_part: 2 suit_index: 3"},
  {[] { (void)EquipApi().EquipLevelStar(Cfg::EquipPartType(1), 2); }, "api/v1/Equip/EquipLevelStar", "EquipLevelStarRequest part_type: 1 cost_item_id: 2"},
  {[] { (void)EquipApi().EquipQuickLevelStar(1); }, "api/v1/Equip/EquipQuickLevelStar", "EquipQuickLevelStarRequest quality_level: 1"},
  {[] { (void)EquipApi().EquipWash(1); }, "api/v1/Equip/EquipWash", "EquipWashRequest equip_id: 1"},
  {[] { (void)EquipApi().EquipLock(1, true); }, "api/v1/Equip/EquipLock", "EquipLockRequest equip_id: 1 is_lock: true"},
  {[] { (void)EquipApi().EquipRefining(1); }, "api/v1/Equip/EquipRefining", "EquipRefiningRequest equip_id: 1"},
  {[] { (void)EquipApi().EquipDecompose({1, 11}); }, "api/v1/Equip/EquipDecompose", "EquipDecomposeRequest equip_ids: 1 equip_ids: 11"},
  {[] { (void)EquipApi().EquipSetSuitIndex(1); }, "api/v1/Equip/EquipSetSuitIndex", "EquipSetSuitIndexRequest suit_index: 1"},
  {[] { (void)EquipApi().EquipResonanceLevelUp(); }, "api/v1/Equip/EquipResonanceLevelUp", "EquipResonanceLevelUpRequest"},
  {[] { (void)EquipApi().QuickWearEquip(1, {2, 12}); }, "api/v1/Equip/QuickWearEquip", "QuickWearEquipRequest suit_index: 1 need_wear_equip_ids: 2 need_wear_equip_ids: 12"},
  {[] { (void)EquipApi().EquipEnhance(1); }, "api/v1/Equip/EquipEnhance", "EquipEnhanceRequest equipu_id: 1"},
  {[] { (void)EquipApi().WearEquipJewel(1, 2, 3); }, "api/v1/Equip/WearEquipJewel", "WearEquipJewelRequest wear_index: 1 jewel_uid: 2 equipuid: 3"},
  {[] { (void)EquipApi().UnWearEquipJewel(1); }, "api/v1/Equip/UnWearEquipJewel", "UnWearEquipJewelRequest jewel_uid: 1"},
  {[] { (void)EquipApi().SynthesisJewel(); }, "api/v1/Equip/SynthesisJewel", "SynthesisJewelRequest"},
  {[] { (void)DefensiveTowerApi().SetTowerToBattle(1, 2); }, "api/v1/DefensiveTower/SetTowerToBattle", "DefensiveTowerSetToBattleRequest tower_id: 1 pos: 2"},
  {[] { (void)DefensiveTowerApi().StarUpTower(1, 2); }, "api/v1/DefensiveTower/StarUpTower", "DefensiveTowerStarUpRequest tower_id: 1 to_star: 2"},
  {[] { (void)DefensiveTowerApi().LevelUpTower(1, 2); }, "api/v1/DefensiveTower/LevelUpTower", "DefensiveTowerLevelUpRequest tower_id: 1 to_level: 2"},
  {[] { (void)DefensiveTowerApi().LevelUpTowerStone(1, 2); }, "api/v1/DefensiveTower/LevelUpTowerStone", "DefensiveTowerStoneLevelUpRequest tower_stone_id: 1 to_level: 2"},
  {[] { (void)DefensiveTowerApi().Research(Cfg::QualityType(1)); }, "api/v1/DefensiveTower/Research", "DefensiveTowerResearchRequest quality_type: 1"},
  {[] { (void)DefensiveTowerApi().CollectResearchStone({1, 11}); }, "api/v1/DefensiveTower/CollectResearchStone", "DefensiveTowerCollectResearchStoneRequest stone_ids: 1 stone_ids: 11"},
  {[] { (void)DefensiveTowerApi().TowerStoneDecompose({1, 11}, 2); }, "api/v1/DefensiveTower/TowerStoneDecompose", "DefensiveTowerStoneDecomposeRequest stone_ids: 1 stone_ids: 11 expect_exp: 2"},
  {[] { (void)DefensiveTowerApi().TowerShopBuy(1); }, "api/v1/DefensiveTower/TowerShopBuy", "DefensiveTowerShopBuyRequest item_id: 1"},
  {[] { (void)DefensiveTowerApi().TowerLottery(Cfg::Shop::LotteryDrawType(1)); }, "api/v1/DefensiveTower/TowerLottery", "DefensiveTowerLotteryRequest lottery_draw_type: 1"},
  {[] { (void)DefensiveTowerApi().EquipStone(1, 2, 3); }, "api/v1/DefensiveTower/EquipStone", "DefensiveTowerEquipStoneRequest tower_id: 1 tower_stone_id: 2 slot: 3"},
  {[] { (void)DefensiveTowerApi().UnEquipStone(1, 2); }, "api/v1/DefensiveTower/UnEquipStone", "DefensiveTowerUnEquipStoneRequest tower_id: 1 tower_stone_id: 2"},
  {[] { (void)DefensiveWallApi().WearSkin(1); }, "api/v1/DefensiveWall/WearSkin", "DefensiveWallWearSkinRequest current_skin_level: 1"},
  {[] { (void)DefensiveWallApi().UpgradeLevel(1); }, "api/v1/DefensiveWall/UpgradeLevel", "DefensiveWallUpgradeLevelRequest current_level: 1"},
  {[] { (void)DefensiveWallApi().StarLevelUpSkin(1, 2); }, "api/v1/DefensiveWall/RealSkinStarLevelUp", "DefensiveWallRealSkinStarLevelUpRequest skin_id: 1 star: 2"},
  {[] { (void)DefensiveWallApi().UseSkin(1); }, "api/v1/DefensiveWall/WearRealSkin", "DefensiveWallWearRealSkinRequest skin_id: 1"},
  {[] { (void)ShopApi().GetShopData(); }, "api/v1/shop/GetShopData", "GetShopDataRequest"},
  {[] { (void)ShopApi().SingleLottery(Cfg::LotteryPoolType(1), true, Cfg::Shop::LotteryDrawType(3), true); }, "api/v1/shop/Lottery", "ShopLotteryRequest lottery_pool_type: 1 is_ad: true lottery_draw_type: 3"},
  {[] { (void)ShopApi().WatchResAd(1, true); }, "api/v1/shop/WatchResAd", "ShopWatchAdRequest free_res_id: 1 is_ad: true"},
  {[] { (void)ShopApi().ExchangXingShangRes(1, 2); }, "api/v1/shop/ExchangXingShangRes", "ExchangeXingShangResRequest parent_id: 1 id: 2"},
  {[] { (void)ShopApi().RefreshXingShangRes(true, true, true); }, "api/v1/shop/RefreshXingShangRes", "RefreshXingShangResRequest is_manual_refresh: true is_ad: true is_free: true"},
  {[] { (void)ShopApi().EnterNewDay(); }, "api/v1/shop/EnterNewDay", "ShopEnterNewDayRequest"},
  {[] { (void)ShopApi().ExchangHeiRes(1); }, "api/v1/shop/ExchangeHeiShiRes", "ExchangeHeiShiResRequest id: 1"},
  {[] { (void)ShopApi().EnterXingShang(); }, "api/v1/shop/EnterXingShang", "WatchAdRequest"},
  {[] { (void)ShopApi().BuyEnergy(); }, "api/v1/shop/BuyEnergy", "BuyEnergyRequest"},
  {[] { (void)ShopApi().EnterBuyEnergy(); }, "api/v1/shop/EnterBuyEnergy", "EnterBuyEnergyRequest"},
  {[] { (void)CardApi().GetCardData(); }, "api/v1/card/GetCardData", "GetCardDataRequest"},
  {[] { (void)CardApi().ReceiveMonthCardReward(Cfg::MonthCardType(1)); }, "api/v1/card/ReceiveMonthCardReward", "ReceiveMonthCardRewardRequest card_type: 1"},
  {[] { (void)GeneralGiftPackApi().GetGiftPackData(); }, "api/v1/GeneralGiftPack/GetGiftPackData", ""},
  {[] { (void)GeneralGiftPackApi().PurchaseGiftPack(1); }, "api/v1/GeneralGiftPack/PurchaseGiftPack", "GiftPackPurchaseRequest gift_pack_id: 1"},
  {[] { (void)GeneralGiftPackApi().PushGiftPack(1); }, "api/v1/GeneralGiftPack/PushGiftPack", "GiftPackPushRequest gift_pack_id: 1"},
  {[] { (void)GrowthFundApi().OneKeyGetReward(Cfg::GrowthFundType(1)); }, "api/v1/GrowthFund/OneKeyGetReward", "GrowthFundOneKeyGetRewardRequset growth_fund_type: 1"},
  {[] { (void)GrowthFundApi().GetRewardByIndex(Cfg::GrowthFundType(1), 2, 3); }, "api/v1/GrowthFund/GetRewardByIndex", "GrowthFundGetRewardByIndexRequset growth_fund_type: 1 growth_fund_reward_cfg_id: 2 column_index: 3"},
  {[] { (void)PrivilegeApi().BuyPrivilegeGift(1); }, "api/v1/privilege/BuyPrivilegeGift", "PrivilegBuyGirtRequest privilege_level: 1"},
  {[] { (void)PrivilegeApi().GetPrivilegeDailyFreeReward(); }, "api/v1/privilege/GetPrivilegeDailyFreeReward", ""},
  {[] { (void)RechargeRebatesApi().ReceiveRechargeRebatesReward(); }, "api/v1/RechargeRebates/ReceiveRechargeRebatesReward", "ReceiveRechargeRebatesRewardRequest"},
  {[] { (void)PlayerApi().UpdatePlayerData(); }, "api/v1/Player/UpdatePlayerData", "UpdatePlayerInfoDataRequest"},
  {[] { (void)PlayerApi().SyncPlayerEnergy(); }, "api/v1/Player/SyncPlayerEnergy", "SyncPlayerEnergyRequest"},
  {[] { (void)PlayerApi().RecordPlayerWatchADCount(); }, "api/v1/Player/RecordPlayerWatchAdCount", "RecordWatchADRequest"},
  {[] { (void)PlayerApi().WatchADCostItem(); }, "api/v1/Player/WatchAdCostItem", "WatchADCostItemRequest"},
  {[] { (void)GuildApi().GetGuildData(); }, "api/v1/guild/GetGuildData", ""},
  {[] { (void)GuildApi().GetGuildList(); }, "api/v1/guild/GetGuildList", ""},
  {[] { (void)GuildApi().CreateGuild("t1", 2, "t3", 4, 5); }, "api/v1/guild/CreateGuild", "CreateGuildRequest name: \"t1\" flag: 2 description: \"t3\" apply_type: 4 power: 5"},
  {[] { (void)GuildApi().RenameGuild(1, "t2"); }, "api/v1/guild/RenameGuild", "ChangeGuildInfoRequest guild_id: 1 new_name: \"t2\""},
  {[] { (void)GuildApi().ChangeGuildFlag(1, 2); }, "api/v1/guild/ChangeGuildFlag", "ChangeGuildInfoRequest guild_id: 1 new_flag: 2"},
  {[] { (void)GuildApi().ChangeGuildApplyType(1, Cfg::GuildApplyType(2)); }, "api/v1/guild/ChangeGuildApplyType", "ChangeGuildInfoRequest guild_id: 1 apply_type: 2"},
  {[] { (void)GuildApi().SetPowerConditionJoin(1, true); }, "api/v1/guild/SetPowerConditionJoin", "ChangeGuildInfoRequest guild_id: 1 is_power_limit: true"},
  {[] { (void)GuildApi().SetPowerCondition(1, 2); }, "api/v1/guild/SetPowerCondition", "ChangeGuildInfoRequest guild_id: 1 power_limit: 2"},
  {[] { (void)GuildApi().ChangeGuildDesc(1, "t2"); }, "api/v1/guild/ChangeGuildDesc", "ChangeGuildInfoRequest guild_id: 1 new_description: \"t2\""},
  {[] { (void)GuildApi().ReqJoinGuild(1, 2); }, "api/v1/guild/ReqJoinGuild", "ReqJoinGuildRequest guild_id: 1 power: 2"},
  {[] { (void)GuildApi().CancelGuildApply(1); }, "api/v1/guild/CancelGuildApply", "CancelGuildApplyRequest guild_id: 1"},
  {[] { (void)GuildApi().AutoJoinGuild(1); }, "api/v1/guild/AutoJoinGuild", "AutoJoinGuildRequest power: 1"},
  {[] { (void)GuildApi().LeaveGuild(); }, "api/v1/guild/LeaveGuild", "LeaveGuildRequest"},
  {[] { (void)GuildApi().KickMember(1); }, "api/v1/guild/KickMember", "KickMemberRequest target_player_id: 1"},
  {[] { (void)GuildApi().Donate(1, 2); }, "api/v1/guild/Donate", "DonateRequest guild_id: 1 donate_id: 2"},
  {[] { (void)GuildApi().ReplyJoin(1, true); }, "api/v1/guild/ReplyJoin", "ReplyJoinRequest apply_player_id: 1 is_agree: true"},
  {[] { (void)GuildApi().SetMemberRank(1, 2); }, "api/v1/guild/SetMemberRank", "SetMemberRankRequest target_player_id: 1 rank_id: 2"},
  {[] { (void)GuildApi().BuyShopItem(1, 2); }, "api/v1/guild/BuyShopItem", "BuyShopItemRequest guild_id: 1 item_index: 2"},
  {[] { (void)GuildApi().BuyXingshangItem(1); }, "api/v1/guild/BuyXingshangItem", "BuyXingshangItemRequest guild_id: 1"},
  {[] { (void)GuildApi().BargainXingshangItem(); }, "api/v1/guild/BargainXingshangItem", "BargainXingshangItemRequest"},
  {[] { (void)GuildApi().SetLeader(1); }, "api/v1/guild/SetLeader", "SetLeaderRequest target_player_id: 1"},
  {[] { (void)GuildApi().GetGuildBossInfo(); }, "api/v1/guild/GetGuildBossInfo", "GuildBossInfoRequest"},
  {[] { (void)GuildApi().StartGuildBossChallenge(1, 2); }, "api/v1/guild/StartGuildBossChallenge", "StartGuildBossChallengeRequest boss_id: 1 team_id: 2"},
  {[] { (void)GuildApi().EndGuildBossChallenge(1, 2, 3); }, "api/v1/guild/EndGuildBossChallenge", "EndGuildBossChallengeRequest damage: 1 boss_id: 2 additional_reward_choice: 3"},
  {[] { (void)GuildApi().ClaimBossKillReward(1); }, "api/v1/guild/ClaimBossKillReward", "ClaimBossKillRewardRequest boss_id: 1"},
  {[] { (void)GuildApi().ClaimWeeklyRankReward(); }, "api/v1/guild/ClaimWeeklyRankReward", "ClaimWeeklyRankRewardRequest"},
  {[] { (void)GuildApi().GetRecommendGuilds(); }, "api/v1/guild/GetRecommendGuilds", "GetRecommendGuildsRequest"},
  {[] { (void)GameChatApi().GetChannelData(); }, "api/v1/GameChat/GetChannelData", ""},
  {[] { (void)GameChatApi().RefreshChatMsg(1, 2); }, "api/v1/GameChat/RefreshChatMsg", "RefreshMsgRequest channel_id: 1 msg_id: 2"},
  {[] { (void)MailApi().ReadMail(1); }, "api/v1/mail/ReadMail", "ReadMailRequest mail_id: 1"},
  {[] { (void)MailApi().RecvRewards(1); }, "api/v1/mail/RecvRewards", "ReciveMailRewardRequest mail_id: 1"},
  {[] { (void)MailApi().GetMailList(); }, "api/v1/mail/GetMailList", "SendMailRequest"},
  {[] { (void)MailApi().OneKeyRecvRewards(); }, "api/v1/mail/OneKeyRecvRewards", "OneKeyReciveMailRewardRequest"},
  {[] { (void)MailApi().GetMails(); }, "api/v1/mail/GetMails", "OneKeyReciveMailRewardRequest"},
  {[] { (void)LeaderBoardApi().GetLeaderBoard(Cfg::LeaderboardType(1), 2, 3); }, "api/v1/Leaderboard/GetLeaderBoard", "GetLeaderboardRequest leaderboard_type: 1 arenaid: 3 serverid: 2"},
  {[] { (void)LeaderBoardApi().GetLeaderBoardByRange(Cfg::LeaderboardType(1), 2, 3, 4, 5); }, "api/v1/Leaderboard/GetLeaderBoardByRange", "GetLeaderboardRequest leaderboard_type: 1 arenaid: 3 serverid: 2 start: 4 end: 5"},
  {[] { (void)LeaderBoardApi().GetLeaderBoardByIDs(Cfg::LeaderboardType(1), 2, {3, 13}); }, "api/v1/Leaderboard/GetLeaderBoardByIDs", "GetLeaderboardRequest leaderboard_type: 1 serverid: 2 arenaids: 3 arenaids: 13"},
  {[] { (void)LeaderBoardApi().GetPlayerDetailData(1, 2); }, "api/v1/Player/GetPlayerDetailData", "PlayerDetailRequest player_id: 1 serverid: 2"},
  {[] { (void)RushingLeaderBoardApi().GetItemDataById(); }, "api/v1/RushingLeaderboard/GetDatas", "GetRushingLeaderBoardItemDataRequest"},
  {[] { (void)RushingLeaderBoardApi().GetRushingLeaderBoardDataById(1); }, "api/v1/RushingLeaderboard/GetLbDataById", "GetRushingLeaderBoardDataByIdRequest rushing_leader_board_id: 1"},
  {[] { (void)RushingLeaderBoardApi().GetRushingLeaderBoardRewardById(1); }, "api/v1/RushingLeaderboard/GetReward", "GetRushingLeaderBoardRewardRequest rushing_leader_board_id: 1"},
  {[] { (void)ActivityApi().GetActivityData(1, 2); }, "api/v1/Activity/GetActivityData", "GetActivityDataRequest activity_type: 2 activity_id: 1"},
  {[] { (void)ActivityApi().GetAllActivityData(); }, "api/v1/Activity/GetAllActivityData", "GetAllActivityDataRequest"},
  {[] { (void)ActivityApi().GetActivityDataAsync(1, 2); }, "api/v1/Activity/GetActivityData", "GetActivityDataRequest activity_type: 2 activity_id: 1"},
  {[] { (void)ActivityApi().ReceiveChargeAward(1, 2); }, "api/v1/Activity/ReceiveChargeAward", "ReceiveChargeAwardRequset activity_id: 2 gift_id: 1"},
  {[] { (void)ActivityApi().SetScoreIosScoreReward(); }, "api/v1/Activity/SetScoreIosScoreReward", "SetScoreIosScoreRewardRequest"},
  {[] { (void)ActivityApi().ReceiveIosScoreReward(); }, "api/v1/Activity/ReceiveIosScoreReward", "ReceiveIosScoreRewardRequest"},
  {[] { (void)OperationActivityApi().OperationActivityResult(1); }, "api/v1/operationActivity/OperationActivityResult", "OperationActivityResultRequest operation_activity_id: 1"},
  {[] { (void)OperationActivityApi().Lottery(1, true, Cfg::Shop::LotteryDrawType(3)); }, "api/v1/operationActivity/Lottery", "WishBoxLotteryRequest op_activity_id: 1 lottery_type: 3 is_ad: true"},
  {[] { (void)OperationActivityApi().SelectWishItem(1, 2); }, "api/v1/operationActivity/SelectWishItem", "SelectWishItemRequest op_activity_id: 1 wish_item_id: 2"},
  {[] { (void)OperationActivityApi().ReceiveVitality(1, 2); }, "api/v1/operationActivity/ReceiveVitality", "ReceiveActivityVitalityRequest op_activity_id: 1 vitality_id: 2"},
  {[] { (void)OperationActivityApi().ReceiveAccruedRechargeReward(1, 2); }, "api/v1/operationActivity/ReceiveAccruedRechargeReward", "ReceiveAccruedRechargeRewardRequest op_activity_id: 1 id: 2"},
  {[] { (void)OperationActivityApi().UpdateOperationActivityNewDay(); }, "api/v1/operationActivity/UpdateOperationActivityNewDay", "UpdateOperationActivityNewDayRequest"},
  {[] { (void)OperationActivityApi().ReceiveCuriosaReward(1); }, "api/v1/operationActivity/ReceiveCuriosaReward", "ReceiveCuriosaRewardRequest op_activity_id: 1"},
  {[] { (void)OperationActivityApi().ExchangeCuriosa(1, 2); }, "api/v1/operationActivity/ExchangeCuriosa", "ExchangeCuriosaRequest op_activity_id: 1 curiosa_exchange_id: 2"},
  {[] { (void)OperationActivityApi().ReceiveRechargeDayReward(1, 2); }, "api/v1/operationActivity/ReceiveRechargeDayReward", "ReceiveRechargeDayRewardRequest op_activity_id: 1 day_rewardid: 2"},
  {[] { (void)OperationActivityApi().SignLuckyDrawCard(1, true, "t3"); }, "api/v1/operationActivity/SignLuckyDrawCard", "SignLuckyDrawCardRequset is_single_draw: true activity_id: 1 name: \"t3\""},
  {[] { (void)OperationActivityApi().SignLuckyAccruedLuckyDraw(1, 2); }, "api/v1/operationActivity/SignLuckyAccruedLuckyDraw", "SignLuckyAccruedLuckyDrawRequset index: 2 activity_id: 1"},
  {[] { (void)OperationActivityApi().ReceivedActivityTaskReward(1, 2); }, "api/v1/operationActivity/ReceivedActivityTaskReward", "ReceivedActivityTaskRewardRequset task_id: 2 activity_id: 1"},
  {[] { (void)OperationActivityApi().SignLuckyCat(1, 2, 3); }, "api/v1/operationActivity/SignLuckyCat", "SignLuckyCatRequset op_activity_id: 1 id: 2 multiple_id: 3"},
  {[] { (void)SevenDayCelebrationApi().ReceiveSevenDayCelebrationTaskReward(1); }, "api/v1/SevenDayCelebration/ReceiveSevenDayCelebrationTaskReward", "ReceiveSevenDayCelebrationTaskRewardRequest task_id: 1"},
  {[] { (void)SevenDayCelebrationApi().ReceiveSevenDayCelebrationNodeReward(1); }, "api/v1/SevenDayCelebration/ReceiveSevenDayCelebrationNodeReward", "ReceiveSevenDayCelebrationNodeRewardRequest nodeid: 1"},
  {[] { (void)SevenDayCelebrationApi().BuySevenDayCelebrationWelfareReward(1); }, "api/v1/SevenDayCelebration/BuySevenDayCelebrationWelfareReward", "BuySevenDayCelebrationWelfareRewardRequest id: 1"},
  {[] { (void)SevenDayCelebrationApi().RefreshNewDayData(); }, "api/v1/SevenDayCelebration/SevenDayCelebrationRefreshNewDayData", "SevenDayCelebrationRefreshNewDayDataRequest"},
  {[] { (void)SevenDayCelebrationApi().SevenDayCelebrationWelfareDayRedDotState(1); }, "api/v1/SevenDayCelebration/SevenDayCelebrationWelfareDayRedDotState", "SevenDayCelebrationWelfareDayRedDotStateRequest day: 1"},
  {[] { (void)SevenDayLoginApi().ReceiveReward(); }, "api/v1/SevenDayLogin/ReceiveReward", ""},
  {[] { (void)SevenDayLoginApi().EnterNewDay(); }, "api/v1/SevenDayLogin/EnterNewDay", ""},
  {[] { (void)FestivalActivityApi().GetFestivalActivityData(1); }, "api/v1/FestivalActivity/GetFestivalActivityData", "GetFestivalActivityDataRequest activity_id: 1"},
  {[] { (void)FestivalActivityApi().AddTaskFinishCount(1, 2); }, "api/v1/FestivalActivity/AddTaskFinishCount", "AddTaskFinishCountRequest activity_id: 1 task_id: 2"},
  {[] { (void)FestivalActivityApi().ClaimTaskReward(1, 2); }, "api/v1/FestivalActivity/ClaimTaskReward", "ClaimTaskRewardRequest activity_id: 1 task_id: 2"},
  {[] { (void)FestivalActivityApi().BoardGameMove(1, 2); }, "api/v1/FestivalActivity/BoardGameMove", "BoardGameMoveRequest activity_id: 1 move_count: 2"},
  {[] { (void)FestivalActivityApi().ClaimRoundReward(1, 2); }, "api/v1/FestivalActivity/ClaimRoundReward", "ClaimRoundRewardRequest activity_id: 1 reward_index: 2"},
  {[] { (void)FestivalActivityApi().BuyToken(1, 2); }, "api/v1/FestivalActivity/BuyToken", "BuyTokenRequest activity_id: 1 buy_num: 2"},
  {[] { (void)QuestionnaireApi().GetQuestionnaireData(1, {}); }, "api/v1/Questionnaire/GetQuestionnaireData", "QuestionnaireGetDataRequest questionnaire_id: 1"},
  {[] { (void)WxGameActivityApi().EnterWxClub(); }, "api/v1/WxGameActivity/EnterAndReceiveClubReward", "EnterWxClubRequest"},
  {[] { (void)WxGameActivityApi().ReceiveInviteFriendReward(1); }, "api/v1/WxGameActivity/ReceiveInviteFriendReward", "InviteFriendReceiveRewardRequest task_id: 1"},
  {[] { (void)WxGameActivityApi().OnInviteFriendEnterGame(1, 2); }, "api/v1/WxGameActivity/OnInviteFriendEnterGame", "InviteFriendEnterGameRequest invite_player_id: 1 source_player_id: 2"},
  {[] { (void)WxGameActivityApi().EnterNewDay(); }, "api/v1/WxGameActivity/EnterNewDay", "EnterWxClubRequest"},
  {[] { (void)GuideApi().GetGuideData(); }, "api/v1/Guide/GetGuideData", "GetGuideDataRequest"},
  {[] { (void)GuideTaskApi().ReceiveReward(1); }, "api/v1/GuideTask/ReceiveReward", "ReceiveTaskRewardRequest id: 1"},
  {[] { (void)TaskApi().GetAllTaskData(); }, "api/v1/task/GetAllTaskData", "GetAllTaskDataRequest"},
  {[] { (void)TaskApi().ReceiveReward(1); }, "api/v1/task/ReceiveReward", "ReceiveTaskRewardRequest id: 1"},
  {[] { (void)TaskApi().TaskTimeChange(); }, "api/v1/task/TaskTimeChange", "TaskTimeChangeRequest"},
  {[] { (void)TaskApi().OneKeyReceiveReward(); }, "api/v1/task/OneKeyReceiveReward", "OneKeyReceiveTaskRewardRequest"},
  {[] { (void)TaskApi().WatchAd(); }, "api/v1/task/WatchAd", "ShopWatchAdRequest"},
  {[] { (void)TaskApi().RecordSharerTaskProgress(1); }, "api/v1/task/RecordSharerTaskProgress", "RecordSharerTaskProgressRequest sharer_uid: 1"},
  {[] { (void)TaskApi().ShareGame(); }, "api/v1/task/ShareGame", "ShareGameRequest"},
  {[] { (void)GMApi().GMOrder("t1", 2); }, "api/v1/GM/GMOrderResponse", "GMOrderRequest key: \"t1\" order_id: 2"},
  {[] { (void)GMApi().GMAddItem(1, 2, true); }, "api/v1/GM/GMAddItemResponse", "GMAddItemRequest item_id: 1 item_count: 2 is_show: true"},
  {[] { (void)GMApi().GMSkipCurrGuideTask(); }, "api/v1/GM/GMSkipCurrGuideTask", "SkipCurrGuideTaskRequest"},
  {[] { (void)GMApi().PurchaseByQuill("t1"); }, "api/v1/GM/PurchaseByQuill", "PurchaseByKivra package_id: \"t1\""},
  {[] { (void)GMApi().GMChapterSetHighestPassed(1, Cfg::ChapterType(2)); }, "api/v1/GM/GMChapterSetHighestPassed", "ChapterSetHighestPassedRequest chapter_id: 1 chapter_type: 2"},
  {[] { ChapterApi().DungeonResult({7, true, 0.5f, 9, 2, Cfg::ChapterType(1), "x"}, {}); }, "api/v1/Chapter/DungeonResult", "ChapterDungeonResultRequest chapter_id: 7 is_win: true reward_progress: 0.5 highest_wave: 9 reward_multiplier: 2 chapter_type: 1 extra_data: \"x\""},
  {[] { (void)PeakHuntDungeonApi().GetPreselectionRankList(1, 2, 3, 4); }, "api/v1/Leaderboard/GetLeaderBoardByRange", "GetLeaderboardRequest leaderboard_type: 8 arenaid: 2 serverid: 1 start: 3 end: 4"},
  {[] { HeroApi().BondInfoSync({{Cfg::HeroBondType(15), 5}, {Cfg::HeroBondType(2), 3}}); }, "api/v1/Hero/BondInfoSync", "HeroBondInfoSyncRequest bond_infos { bond_type: 2 bond_number: 3 } bond_infos { bond_type: 15 bond_number: 5 }"},
  {[] { JokerSettingApi().SetPreset(2, {}); }, "api/v1/Joker/SetPreset", "JokerSetPresetRequest preset_id: 2"},
  {[] { JokerSettingApi().SetJokerStatus(1, 2, true, {}); }, "api/v1/Joker/SetJokerStatus", "JokerBanRequest joker_id: 1 preset_id: 2 is_ban: true"},
  {[] { DecorationApi::Instance().PutOnDecoration(5, 6, 7, false); }, "api/v1/Decoration/PutOnDecoration", "PutOnDecorationRequest id: 1 type: 6 hero_id: 7"},
  {[] { DecorationApi::Instance().UpStarDecoration(5, 6, 7); }, "api/v1/Decoration/UpStarDecoration", "DecorationUpStarRequest id: 5 type: 6 hero_id: 7"},
  {[] { EquipApi().SetEquipSecondaryAttrLock(5, 1); }, "api/v1/Equip/SetEquipSecondaryAttrLock", "SetEquipSecondaryAttrLockRequest equip_uid: 5 index: 1"},
  {[] { QuestionnaireApi().ReceiveQuestionnaireReward(3, 1); }, "api/v1/Questionnaire/ReceiveQuestionnaireReward", "QuestionnaireReceiveRewardRequest data { questionnaire_id: 3 status: 1 }"},
  {[] { GuideApi().UpdateGuideData({3, 5}); }, "api/v1/Guide/UpdateGuideData", "UpdateGuideDataRequest completed_group_ids: \"[3,5]\""},
  {[] { (void)MallApi().PurchaseGoods("t1", {Made<App::Protobuf::ItemInfoData>("id: 2 num: 3")}); }, "api/v1/mall/PurchaseGoods", "PurchaseGoodsRequest package_id: \"t1\" item_list { id: 2 num: 3 }"},
  {[] { GameChatApi().SendChatMsg(1, Made<App::Protobuf::ChatMsgData>("msg_sender { name: 't2' curr_nick_name: 3 } emoji: 4")); }, "api/v1/GameChat/SendChatMsg", "SendChatMsgRequest channel_id: 1 chat_msg { msg_sender { name: \"t2\" } emoji: 4 }"},
  {[] { SecretDungeonApi().SelectHero(1, 2, {Made<App::Protobuf::HeroData>("id: 3 star: 4")}); }, "api/v1/SecretDungeon/SelectSecretDungeonHero", "SelectSecretDungeonHeroRequest pos: 1 hero_id: 2 hero_data { id: 3 star: 4 }"},
  {[] { SecretDungeonApi().SelectJoker(1, 2, {Made<App::Protobuf::HeroData>("id: 3 star: 4")}); }, "api/v1/SecretDungeon/SelectSecretDungeonJoker", "SelectSecretDungeonJokerRequest pos: 1 joker_id: 2 hero_data { id: 3 star: 4 }"},
  {[] { SecretDungeonApi().EndBattle(1, 2, 0, true, nullptr, "t3"); }, "api/v1/SecretDungeon/EndBattle", "EndSecretDungeonBattleRequest dungeon_id: 1 pos: 2 result: 0 skip: true extra_data: \"t3\""},
  {[] {
     // The sample mixes fields that are sent with fields that are dropped. Those with the value 9
     // (battle_times, the hero's id, skill_id) must be gone from the request, while current_hp 4,
     // is_use_skill and use_times 5 must arrive. The expected text also has commander_data with an
     // empty skill_status, which isn't in the sample: EndBattle adds it. The row before this one
     // passes nullptr, and there save_battle_data is absent altogether.
     auto saved = Made<App::Protobuf::SaveBattleData>("battle_times: 9 wall_data { current_hp: 4 } hero_data { id: 9 } artifact_data { is_use_skill: true skill_status { skill_id: 9 use_times: 5 } }");
     // The pointer is good only until the lambda returns, and the test steps the loop after that.
     // Whatever EndBattle needs from the sample has to be copied during the call itself; reading
     // it in a later frame would touch a destroyed object.
     SecretDungeonApi().EndBattle(1, 2, 1, false, &saved, "");
   }, "api/v1/SecretDungeon/EndBattle", "EndSecretDungeonBattleRequest dungeon_id: 1 pos: 2 result: 1 skip: false extra_data: \"\" save_battle_data { wall_data { current_hp: 4 } artifact_data { is_use_skill: true skill_status { use_times: 5 } } commander_data { skill_status { } } }"},
    // clang-format on
};

// One test walks through the whole table, so the rows run in order on the same transport, and what
// one leaves behind is there for the next. The checks are EXPECT and not ASSERT: a wrong row is
// reported and the rest still run, which shows the full extent of a change to the protocol in one
// go.
TEST(FeatureApiTest, EveryCallIsItsRequestOnItsPath) {
  // Comes first because the locals are destroyed in reverse order: the loop is then still there
  // when the test lets go of the recorder.
  Engine::Loop loop;
  // Shared, because the HTTP layer is given the recorder too, while the test keeps its own pointer
  // to read the count and the texts.
  auto server = std::make_shared<Recorder>();
  Engine::Http::Replace(server);
  // Follows Replace, so that the transport has the recorder to talk to from the start. The address
  // has no slash at its end, whereas the part that Recorder cuts off does: the slash is added when
  // the address and a path are joined. With one here as well, the recorded paths would no longer
  // fit the table.
  Kestrel::App::Api::ApiManager::Startup("http://server");
  for (const Call& call : calls) {
    // Read anew for each row, so the check is about this call alone. Requests from earlier rows,
    // or any sent while starting up, are already included in the number and don't count against
    // it.
    int before = server->count;
    // The API objects in the rows are mostly temporaries, gone at the end of the statement, and
    // what a call returns is dropped at once; the (void) marks that as intended. The request has
    // to go out all the same, so a call must not depend on its caller keeping the object or the
    // result. It may be sent right here or in one of the frames below.
    call.make();
    // Stops as soon as a request has come in, and doesn't step at all if the call sent it straight
    // away. The limit of ten frames is for a call that sends nothing: it ends the wait, so that
    // the row fails instead of hanging the test. A request that takes more frames than this counts
    // as missing, and would then turn up in a later row.
    for (int frame = 0; frame < 10 && server->count == before; ++frame) loop.Step();
    // Exactly one: the check fails for a call that sent nothing and also for one that sent two
    // requests within the same frame. If this fails with nothing sent, the two checks below
    // compare against the row before, so their messages are mere consequences. The path is added
    // to the message because the source line is the same for every row.
    EXPECT_EQ(server->count, before + 1) << call.path;
    // A path can't be derived from the name of the method, so it is written out for each row.
    // UploadWave goes to EndlessTrials/GetEndlessTrialReward, ActivateTalent to
    // EndlessTrials/LearnTalent, and EnterPeakHunt shares PeakDungeon/GetPeakHuntData with
    // GetPeakHuntDungeonInfoResponse. A failure prints both paths, which is enough to find the
    // row.
    EXPECT_EQ(server->path, call.path);
    // Names and spellings come from the message definitions: "waer_part" and
    // "HeroUpgardeLevelRequest" can't be corrected in the table alone. Some rows pin down more
    // than a copy of arguments. BondInfoSync is given types 15 and 2 and must send 2 first;
    // UpdateGuideData sends {3, 5} as the one string "[3,5]"; GetPreselectionRankList adds
    // leaderboard_type 8 by itself; SendChatMsg leaves out the sender's curr_nick_name. The type
    // may also be shared, as ChangeGuildInfoRequest is, with just the changed field set beside the
    // guild's id.
    EXPECT_EQ(server->request, call.request) << call.path;
  }
}

}  // namespace
