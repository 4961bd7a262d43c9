/*
 * Holds the player's progress in the abyss and answers which layer comes next. SetData takes in
 * the server's full answer, SetPassedInfo the result of a single report, and the getters read what
 * those two left behind. The getters work without checking IsReady, so callers that need today's
 * state ask it first.
 */
#pragma once
#include "features/dungeons/towers/ITowerDungeonModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/ReadyRequest.h"

namespace App::Runtime::Modules {

class TowerDungeonModel : public Brook::Runtime::AbstractModel, public ITowerDungeonModel, public IClearData {
 public:
  // Data counts as ready only on the day it belongs to, so a new day asks for a new request.
  bool IsReady() const override { return day_.IsToday(); }
  int32_t GetHighestPassedLayer() const override { return highestPassedLayer_; }
  int32_t GetHighestPassedLayerId() const override { return highestPassedLayerId_; }
  std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList() const override;
  const Cfg::TowerDungeonLayerCfg* GetChallengeCfg() const override;
  int32_t GetMaxLevelId() const override;
  void SetData(const Protobuf::GetTowerDungeonDataResponse& response) override;
  void SetPassedInfo(int32_t passedLevelId, int32_t passedLevel) override;

  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  // Both start at 0, which the abyss screen reads as nothing passed yet: it hides the sweep
  // button.
  int32_t highestPassedLayerId_ = 0, highestPassedLayer_ = 0;
  std::vector<int32_t> wordEntryIds_;
  DayOfData day_;
};

}  // namespace App::Runtime::Modules
