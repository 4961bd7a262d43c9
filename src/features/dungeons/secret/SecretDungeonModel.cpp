/*
 * Keeps what the server has told of the secret dungeon: overall progress, the open run with its
 * current floor, and the shop. Replies come in through the Update methods, which replace or merge
 * the state and send events when something others depend on has changed. The getters join that
 * state with the config tables. Seeds are the exception: they are drawn on this device and kept in
 * local storage, so a position gives the same seed again until ClearSeed.
 */
#include "features/dungeons/secret/SecretDungeonModel.h"

#include "config/ConfigManager.h"
#include "config/Tables.h"
#include "engine/base/Json.h"
#include "engine/base/Lists.h"
#include "engine/base/Random.h"
#include "features/dungeons/secret/SecretScreenData.h"
#include "framework/base/utils/TimeUtil.h"
#include "game/core/GameEvents.h"
#include "game/interfaces/dungeons/secret/SecretDungeonEvents.h"
#include "game/secret_dungeon_events.pb.h"
#include "net/login/StorageUtility.h"
#include "rules/Calendar.h"

namespace App::Runtime::Modules {

using Kestrel::App::IStorageUtility;
using Kestrel::Core::Utils::DateTime;
using Kestrel::Core::Utils::TimeUtil;

// --- The run

void SecretDungeonModel::UpdateChallengeDungeonData(const Protobuf::SecretDungeonResponse& reply) {
  // Evaluated once before and once after the update. Without a run the position counts as 0, so
  // entering a run at position 1 is a move from 0 to 1 and sends the event.
  auto playerPos = [this] { return state_.run ? state_.run->CurrentLevelData.PlayerPos : 0; };
  int32_t before = playerPos();
  if (reply.has_secret_dungeon_data()) {
    // The new data is in place before the event goes out, because whoever handles it asks this
    // model again.
    auto old = std::exchange(state_.data, reply.secret_dungeon_data());
    if (old.pass_dungeon_ids_size() != state_.data.pass_dungeon_ids_size() ||
        old.kill_boss_count() != state_.data.kill_boss_count() ||
        old.current_dungeon_id() != state_.data.current_dungeon_id())
      SendEvent<UnlockChangedEvent>();
  }
  // A detail without level data is not taken, so the run and its floor stay as they were instead
  // of being overwritten with blanks.
  if (reply.has_dungeon_detail() && reply.dungeon_detail().has_secret_level_data()) Take(reply.dungeon_detail());
  // Comes last, so that listeners find the whole new floor. A reply that leaves the player where
  // he was sends nothing from here.
  if (playerPos() != before) SendEvent<SecretDungeonPlayerPosChangeEvents>();
}

template <class Module, class Cells>
static void AddModules(std::vector<std::shared_ptr<ISecretModuleData>>& modules, const Cells& cells) {
  for (const auto& cell : cells) {
    auto module = std::make_shared<Module>();
    module->Pos = cell.pos();
    // Resolved at compile time: cells of other kinds need not have a cfg_index at all.
    if constexpr (std::is_base_of_v<ISecretModuleEnemy, Module>) module->CfgIndex = cell.cfg_index();
    modules.push_back(std::move(module));
  }
}

// Overwrites the run and builds the floor's records anew. Pointers got earlier from
// GetSecretPosData must not be used after this. The new records carry just a position and, for
// enemies, an index, so offers loaded into the old ones have to be fetched again.
void SecretDungeonModel::Take(const Protobuf::DungeonDetail& detail) {
  if (!state_.run) state_.run.emplace();
  DungeonDetail& run = *state_.run;
  run.DungeonId = detail.dungeon_id();
  run.CurrentLevel = detail.current_level();
  run.Buffs.assign(detail.secret_dungeon_buff().begin(), detail.secret_dungeon_buff().end());
  run.ProgressBox.assign(detail.progress_box().begin(), detail.progress_box().end());
  run.SaveBattleData = detail.save_battle_data();
  run.SelectHeroList.assign(detail.select_hero_list().begin(), detail.select_hero_list().end());
  run.SelectJokerList.assign(detail.select_joker_list().begin(), detail.select_joker_list().end());

  const auto& from = detail.secret_level_data();
  SecretLevelData& level = run.CurrentLevelData;
  level.IsAbnormal = from.is_abnormal();
  level.PlayerPos = from.player_pos();
  level.TargetPos = from.target_pos();
  auto& modules = level.Modules;
  // The assignment drops the records of the previous reply; the player's own record then stands at
  // position 1. Where he really is on the floor is told by PlayerPos.
  modules = {std::make_shared<SecretModulePlayer>()};
  modules[0]->Pos = 1;
  AddModules<SecretModuleEnemy>(modules, from.enemy());
  AddModules<SecretModuleElite>(modules, from.elite());
  AddModules<SecretModuleShop>(modules, from.shop());
  AddModules<SecretModuleMysteriousEvent>(modules, from.mysterious_event());
  AddModules<SecretModuleLifeEvent>(modules, from.life_event());
  AddModules<SecretModuleBoss>(modules, from.boss());
  // The server sends the cells grouped by kind, so they are put in order of position once all are
  // added.
  std::ranges::sort(modules, {}, [](const auto& module) { return module->Pos; });
}

ISecretModuleData* SecretDungeonModel::GetSecretPosData(int32_t pos) {
  if (!state_.run) return nullptr;
  for (const auto& module : state_.run->CurrentLevelData.Modules)
    if (module->Pos == pos) return module.get();
  return nullptr;
}

bool SecretDungeonModel::IsPlayerAtLastPos() {
  const auto& road = Rows().SecretGird.DataList();
  // The end of the road is found in the table: it is the first row that links to no other. If that
  // row has PosId 20, the answer is true just while PlayerPos is 20.
  auto last = std::ranges::find_if(road, [](const auto& row) { return row.LinkGridIdList.empty(); });
  return state_.run && last != road.end() && last->PosId == state_.run->CurrentLevelData.PlayerPos;
}

std::vector<SecretBuffData> SecretDungeonModel::GetSecretBuffDataList() {
  std::vector<SecretBuffData> buffs;
  if (state_.run)
    for (const auto& buff : state_.run->Buffs)
      if (const auto* row = Rows().SecretBuff.GetOrDefault(buff.id())) buffs.push_back({row, buff.lv(), buff.id()});
  return buffs;
}

// --- Progress

bool SecretDungeonModel::CanSkipBattle() const {
  // Asks about the dungeon of the current run: with 4 open, 4 must be in the list, whatever else
  // is.
  return Engine::Contains(state_.data.pass_abnormal_dungeon_ids(), state_.data.current_dungeon_id());
}

bool SecretDungeonModel::IsPassDungeon(int32_t dungeonId) const {
  return Engine::Contains(state_.data.pass_dungeon_ids(), dungeonId);
}

int32_t SecretDungeonModel::GetProgressBoxStatus(int32_t level) {
  // The list holds the boxes that were reached, so a missing one counts as not reached. With box 1
  // opened and box 2 waiting, levels 1, 2 and 3 give 3, 2 and 1.
  if (state_.run)
    for (const auto& box : state_.run->ProgressBox)
      if (box.lv() == level) return box.is_got() ? 3 : 2;
  return 1;
}

void SecretDungeonModel::UpdateProgressBox(const Protobuf::GetProgressBoxResponse& data) {
  if (!state_.run) return;
  // The reply is merged, not swapped in: boxes it doesn't mention stay, known ones take over the
  // new is_got, and unknown ones are added. A reply with box 2 alone leaves box 1 as it was.
  auto& boxes = state_.run->ProgressBox;
  for (const auto& told : data.progress_box()) {
    auto box = std::ranges::find(boxes, told.lv(), [](const auto& known) { return known.lv(); });
    if (box == boxes.end())
      boxes.push_back(told);
    else
      box->set_is_got(told.is_got());
  }
}

// --- The shop

void SecretDungeonModel::UpdateDungeonShopData(const Protobuf::GetSecretDungeonShopResponse& data) {
  state_.shopRefreshed = data.last_time();
  // Cleared first, so that purchases of an earlier day don't linger for items that the reply no
  // longer lists.
  state_.exchanged.clear();
  for (const auto& item : data.items()) state_.exchanged[item.id()] = item.buy_num();
}

int32_t SecretDungeonModel::GetShopItemExchangedCount(int32_t id) const { return Engine::At(state_.exchanged, id); }

// --- Times

static DateTime Local(int64_t time) { return TimeUtil::ToLocalDateTime(static_cast<double>(time)); }

DateTime SecretDungeonModel::GetEndTime() const {
  // Worked out from the clock at each call, so a kept result can grow stale.
  return Local(Rules::SecretRunsEnd(Rows().SecretDungeonSetting->ResetTimes, TimeUtil::CurrentUnixSeconds()));
}

DateTime SecretDungeonModel::GetShopEndTime() const {
  return Local(Rules::DaysLater(TimeUtil::CurrentUnixSeconds(), 1));
}

// --- Seeds

static constexpr std::string_view SeedDataKey = "SeedData";

std::vector<SeedData>& SecretDungeonModel::Seeds() {
  if (seeds_) return *seeds_;
  // The list exists before the reading starts. If nothing is stored or the text can't be read, it
  // stays empty, and storage isn't tried again at the next call.
  seeds_.emplace();
  try {
    if (std::string text = GetUtility<IStorageUtility>()->GetString(SeedDataKey); !text.empty())
      seeds_ = Engine::Json::Read<std::vector<SeedData>>(text);
  } catch (const Engine::Error&) {  // unreadable seeds are drawn again
  }
  return *seeds_;
}

int32_t SecretDungeonModel::GetPosSeed(int32_t posIndex) {
  auto& seeds = Seeds();
  auto known = std::ranges::find(seeds, posIndex, &SeedData::PosIndex);
  if (known != seeds.end()) return known->Seed;
  // Drawn from 0 to 99, both included, on the first question about a position. If position 7 draws
  // 42, later calls find 42 above and draw nothing.
  seeds.push_back({posIndex, Engine::Random::Shared().RangeInclusive(0, 99)});
  // The whole list is written, so the new seed has to be in it already.
  GetUtility<IStorageUtility>()->SetString(SeedDataKey, Engine::Json::Text(seeds));
  return seeds.back().Seed;
}

void SecretDungeonModel::ClearSeed() {
  // The list in memory has to go as well: otherwise the old seeds would still be given out, and
  // the next draw would write them back to storage.
  seeds_.emplace();
  GetUtility<IStorageUtility>()->SetString(SeedDataKey, "");
}

}  // namespace App::Runtime::Modules
