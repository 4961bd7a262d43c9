/*
 * Stores how far the abyss tower has been passed, together with its word entries, and finds the
 * next layer from that. Progress comes in by two ways: SetData takes over the server's full state
 * without sending events, while SetPassedInfo takes a single result and announces it if it is a
 * new record.
 */
#include "features/dungeons/towers/TowerDungeonModel.h"

#include "features/dungeons/towers/TowerLayers.h"
#include "game/core/GameEvents.h"
#include "game/interfaces/dungeons/WordEntries.h"
#include "game/interfaces/dungeons/towers/TowerEvents.h"
#include "game/talents.pb.h"
#include "net/feature_api/ApiEndPoint.h"

namespace App::Runtime::Modules {

constexpr auto Abyss = Cfg::TowerDungeonType::DefaultTowerDungeon;

void TowerDungeonModel::OnInit() {
  handlers_.Add(ApiEndPoint::SubscribeProtoMsg<Protobuf::GetTowerDungeonDataResponse>(
      [this](const Protobuf::GetTowerDungeonDataResponse& data) { SetData(data); }));
}

void TowerDungeonModel::ClearData() {
  highestPassedLayerId_ = highestPassedLayer_ = 0;
  wordEntryIds_.clear();
  day_.Clear();
}

void TowerDungeonModel::SetData(const Protobuf::GetTowerDungeonDataResponse& response) {
  // Data that isn't ready leaves the old state and its day untouched.
  if (!response.is_ready()) return;
  highestPassedLayerId_ = std::max(response.passed_highest_level_id(), 0);
  highestPassedLayer_ = std::max(response.passed_highest_layer(), 0);
  wordEntryIds_.assign(response.word_entry_ids().begin(), response.word_entry_ids().end());
  day_.SetToday();
}

void TowerDungeonModel::SetPassedInfo(int32_t passedLevelId, int32_t passedLevel) {
  // Both fields are stored before the events go out, so a handler that reads the model finds the
  // new values. Going from 7 to 8 sends the events, 8 to 8 doesn't.
  int32_t before = std::exchange(highestPassedLayer_, passedLevel);
  highestPassedLayerId_ = passedLevelId;
  if (before >= passedLevel) return;
  SendEvent<UnlockChangedEvent>();
  SendEvent(AbyssDungeonPassedEvent{passedLevel});
}

std::vector<const Cfg::DungeonWordEntryCfg*> TowerDungeonModel::GetDungeonWordEntryCfgList() const {
  return WordEntries(wordEntryIds_);
}

const Cfg::TowerDungeonLayerCfg* TowerDungeonModel::GetChallengeCfg() const {
  const Cfg::TowerDungeonLayerCfg* last = nullptr;
  for (const auto* layer : TowerLayers(Abyss)) {
    last = layer;
    // Compares ids, not layer numbers, so the ids have to rise with the layers.
    if (layer->Id > highestPassedLayerId_) break;
  }
  return last;
}

int32_t TowerDungeonModel::GetMaxLevelId() const {
  auto layers = TowerLayers(Abyss);
  // 0 stands for a tower without layers.
  return layers.empty() ? 0 : layers.back()->Id;
}

}  // namespace App::Runtime::Modules
