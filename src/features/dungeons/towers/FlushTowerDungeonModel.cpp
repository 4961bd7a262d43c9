/*
 * Keeps the progress in the suits' towers as the server reports it, and works out from it which
 * tower is open and which layer comes next. A full response replaces all towers and marks the data
 * as today's, while the smaller one only updates the highest layer of one tower.
 */
#include "features/dungeons/towers/FlushTowerDungeonModel.h"

#include "config/ConfigManager.h"
#include "features/dungeons/towers/TowerLayers.h"
#include "game/interfaces/dungeons/WordEntries.h"
#include "game/talents.pb.h"
#include "net/feature_api/ApiEndPoint.h"
#include "rules/Calendar.h"

namespace App::Runtime::Modules {

void FlushTowerDungeonModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetTowerDungeonDataResponse>(
      [this](const Protobuf::GetTowerDungeonDataResponse& data) { SetData(data); }));
}

void FlushTowerDungeonModel::ClearData() {
  towers_.clear();
  day_.Clear();
}

void FlushTowerDungeonModel::SetData(const Protobuf::GetTowerDungeonDataResponse& response) {
  // A response that isn't ready changes nothing, so earlier data and its day stay.
  if (!response.is_ready()) return;
  towers_.clear();
  // The type follows from the order in the response: the third entry gets Index 2 and Type 3.
  for (const auto& told : response.flush_tower_dungeon_infos()) {
    auto index = static_cast<int32_t>(towers_.size());
    towers_.push_back({.Type = static_cast<Cfg::TowerDungeonType>(index + 1),
                       .Index = index,
                       .ChallengeMaxLayers = std::max(told.passed_highest_layer(), 0),
                       .WordEntryIds = {told.word_entry_ids().begin(), told.word_entry_ids().end()}});
  }
  day_.SetToday();
}

void FlushTowerDungeonModel::SetFlushTowerDungeonItemData(
    const Protobuf::TowerDungeonHighestLevelIdResponse& response) {
  // A type without a matching tower is ignored, so this has no effect before the first full
  // response.
  for (Tower& tower : towers_)
    if (static_cast<int32_t>(tower.Type) == response.tower_dungeon_type())
      tower.ChallengeMaxLayers = response.passed_highest_level();
}

std::vector<FlushTowerDungeonItemData> FlushTowerDungeonModel::GetFlushTowerDungeonItemDataList() const {
  // IsOpen is filled in on a copy, so the answer fits the moment of the call and the stored towers
  // stay unchanged.
  auto towers = towers_;
  auto now = Kestrel::Core::Utils::TimeUtil::CurrentUnixSeconds();
  for (Tower& tower : towers) tower.IsOpen = Rules::IsTowerOpen(Rows(), tower.Type, now);
  return towers;
}

std::optional<FlushTowerDungeonItemData> FlushTowerDungeonModel::GetFlushTowerDungeonItemData() const {
  // The list is a temporary copy, so moving a tower out of it doesn't touch `towers_`.
  for (Tower& tower : GetFlushTowerDungeonItemDataList())
    if (tower.IsOpen) return std::move(tower);
  return {};
}

std::vector<const Cfg::DungeonWordEntryCfg*> FlushTowerDungeonModel::GetDungeonWordEntryCfgList(
    const Tower& tower) const {
  return WordEntries(tower.WordEntryIds);
}

const Cfg::TowerDungeonLayerCfg* FlushTowerDungeonModel::GetChallengeCfg(const Tower& tower) const {
  const Cfg::TowerDungeonLayerCfg* last = nullptr;
  // Needs the layers in ascending order. With layers 1 to 10 and 3 passed, it stops at 4; with 10
  // passed, nothing stops it and `last` stays at 10.
  for (const auto* layer : TowerLayers(tower.Type)) {
    last = layer;
    if (layer->Layer > tower.ChallengeMaxLayers) break;
  }
  return last;
}

bool FlushTowerDungeonModel::IsEnd(const Tower& tower) const {
  auto layers = TowerLayers(tower.Type);
  // A tower without layers counts as finished, and the test keeps back() from being called on an
  // empty list.
  return layers.empty() || tower.ChallengeMaxLayers >= layers.back()->Layer;
}

}  // namespace App::Runtime::Modules
