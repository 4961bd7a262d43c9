/*
 * Keeps the server's state of the suit trials in a map by trial id and answers queries by joining
 * it with the config tables. SetData replaces the whole map and stamps the day, which is what
 * makes the model ready; the other updates patch a single trial and do nothing if it isn't in the
 * map. Values come from replies as absolute numbers and overwrite the old ones, so nothing is
 * counted locally. Trials and levels without a config row are dropped on the way in.
 */
#include "features/dungeons/trials/ArtifactDungeonModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "config/modes/Dungeons.h"
#include "engine/base/Lists.h"
#include "game/artifacts.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

/// The server is right even if its status is lower than the known one.
static void SetLevel(ArtifactDungeonData& dungeon, const Protobuf::ArtifactLevelData& level) {
  if (!Rows().ArtifactDungeonLevel.GetOrDefault(level.id())) return;
  auto& levels = dungeon.LevelDataList;
  auto known = std::ranges::find(levels, level.id(), &ArtifactDungeonLevelData::Id);
  // The list is at its end here, so this appends. The iterator has to be taken from insert,
  // because growing the vector invalidates the old one.
  if (known == levels.end()) known = levels.insert(known, {.Id = level.id()});
  known->passStatus = static_cast<TrialStatus>(level.pass_status());
}

void ArtifactDungeonModel::OnInit() {
  // The system requests this data in GetReady but doesn't call SetData itself; this subscription
  // is what puts the message into the model.
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetArtifactDungeonDataResponse>(
      [this](const Protobuf::GetArtifactDungeonDataResponse& data) { SetData(data); }));
}

void ArtifactDungeonModel::ClearData() {
  dungeons_.clear();
  day_.Clear();
}

ArtifactDungeonData* ArtifactDungeonModel::Find(int32_t dungeonId) {
  auto found = dungeons_.find(dungeonId);
  return found == dungeons_.end() ? nullptr : &found->second;
}

const ArtifactDungeonData* ArtifactDungeonModel::GetDungeonData(int32_t dungeonId) const {
  auto found = dungeons_.find(dungeonId);
  return found == dungeons_.end() ? nullptr : &found->second;
}

// Walks the config rows in table order and overlays what was played, so the result also has levels
// the server hasn't mentioned. Without data for the trial they keep the default status, Locked.
std::vector<ArtifactDungeonLevelData> ArtifactDungeonModel::GetDungeonLevelData(int32_t dungeonId) const {
  std::vector<ArtifactDungeonLevelData> levels;
  const auto* dungeon = GetDungeonData(dungeonId);
  for (const auto& row : Rows().ArtifactDungeonLevel.DataList()) {
    if (row.DungeonID != dungeonId) continue;
    ArtifactDungeonLevelData level{.Id = row.ID};
    if (dungeon) {
      const auto& played = dungeon->LevelDataList;
      auto known = std::ranges::find(played, row.ID, &ArtifactDungeonLevelData::Id);
      // The sizes match at the first row after the played ones, provided these are the lowest rows
      // without a gap. With rows 1, 2, 3 and only 1 played: row 1 is copied, at row 2 one level is
      // collected and one was played, so it is Open, and at row 3 it is two against one, so it
      // stays Locked.
      if (known != played.end())
        level = *known;
      else if (levels.size() == played.size())
        level.passStatus = TrialStatus::Open;
    }
    levels.push_back(level);
  }
  return levels;
}

int32_t ArtifactDungeonModel::GetChallengeTimes(int32_t dungeonId) const {
  const auto* dungeon = GetDungeonData(dungeonId);
  return dungeon ? dungeon->ChallengeTimes : 0;
}

int32_t ArtifactDungeonModel::GetShopItemExchangedCount(int32_t dungeonId, int32_t itemId) const {
  const auto* dungeon = GetDungeonData(dungeonId);
  if (!dungeon) return 0;
  return Engine::At(dungeon->ExchangeShopItems, itemId);
}

std::vector<const Cfg::DungeonWordEntryCfg*> ArtifactDungeonModel::GetDungeonWordEntryCfgList(int32_t dungeonId) const {
  const auto* row = GetDungeonCfg(dungeonId);
  if (!row || !row->WordEntry_Ref) return {};
  return {row->WordEntry_Ref};
}

const Cfg::ArtifactDungeonCfg* ArtifactDungeonModel::GetDungeonCfg(int32_t dungeonId) const {
  return Rows().ArtifactDungeon.GetOrDefault(dungeonId);
}

Cfg::item::Simple ArtifactDungeonModel::GetTicketPrice() const {
  const auto& prices = Rows().ArtifactDungeonSetting->TicketPrice;
  // Further entries of the configured list are not looked at; an empty list gives a
  // default-constructed price.
  return prices.empty() ? Cfg::item::Simple() : prices.front();
}

// --- Updates from the server

void ArtifactDungeonModel::SetData(const Protobuf::GetArtifactDungeonDataResponse& response) {
  // A reply that isn't ready leaves the old data and its day untouched.
  if (!response.is_ready()) return;
  // Pointers and iterators into the map obtained before this call dangle afterwards, so callers
  // must not keep them across a request.
  dungeons_.clear();
  for (const auto& told : response.artifact_dungeon_data_list()) {
    if (!GetDungeonCfg(told.dungeon_id())) continue;
    ArtifactDungeonData dungeon{.Id = told.dungeon_id(),
                                .BuyTicketTimes = told.buy_ticket_times(),
                                .ChallengeTimes = told.challenge_times(),
                                .LastLoginTime = told.last_login_time(),
                                .RecordShopDateTime = told.record_shop_date_time()};
    for (const auto& level : told.artifact_dungeon_level_data_list()) SetLevel(dungeon, level);
    // If an id occurs twice, emplace keeps the first number, unlike the assignment in
    // RefreshDungeonShopExchangeItem, which overwrites.
    for (const auto& item : told.artifact_dungeon_shop_data_list())
      dungeon.ExchangeShopItems.emplace(item.id(), item.num());
    // std::move is just a cast, so the key is still read from an intact dungeon before the
    // assignment moves its contents.
    dungeons_[dungeon.Id] = std::move(dungeon);
  }
  day_.SetToday();
}

void ArtifactDungeonModel::SetNewDay(const Protobuf::RefreshArtifactDungeonTimeResponse& response) {
  if (auto* dungeon = Find(response.dungeon_id())) dungeon->LastLoginTime = response.last_login_time();
}

void ArtifactDungeonModel::RefreshArtifactDungeonShop(const Protobuf::RefreshArtifactDungeonShopResponse& response) {
  auto* dungeon = Find(response.dungeon_id());
  if (!dungeon) return;
  dungeon->RecordShopDateTime = response.record_shop_date_time();
  // The new week's list replaces the old one, so rows it doesn't name lose their count.
  dungeon->ExchangeShopItems.clear();
  for (const auto& item : response.artifact_dungeon_shop_data_list())
    dungeon->ExchangeShopItems.emplace(item.id(), item.num());
}

void ArtifactDungeonModel::RefreshDungeonShopExchangeItem(
    const Protobuf::ExchangeArtifactDungeonShopItemResponse& response) {
  const auto& item = response.artifact_dungeon_shop_data();
  if (auto* dungeon = Find(response.dungeon_id())) dungeon->ExchangeShopItems[item.id()] = item.num();
}

void ArtifactDungeonModel::RefreshArtifactDungeonBuyTicketTimes(
    const Protobuf::BuyArtifactDungeonTicketResponse& response) {
  if (auto* dungeon = Find(response.dungeon_id())) dungeon->BuyTicketTimes = response.buy_ticket_times();
}

void ArtifactDungeonModel::UpdateDungeonLevelData(const Protobuf::ArtifactDungeonChallengeResultResponse& response) {
  auto* dungeon = Find(response.dungeon_id());
  if (!dungeon) return;
  dungeon->ChallengeTimes = response.challenge_times();
  // A sweep leaves the level's status alone; just a fought battle can change it.
  if (!response.is_sweep()) SetLevel(*dungeon, response.artifact_dungeon_level_data());
}

}  // namespace App::Runtime::Modules
