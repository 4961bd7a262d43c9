/*
 * Declares the model behind the interface of the suits' towers. Its two data fields belong
 * together: one holds the towers of the last full response, the other the day it was taken in.
 * SetData renews both and ClearData resets both, so readiness can be judged by the day alone.
 */
#pragma once
#include "features/dungeons/towers/IFlushTowerDungeonModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/ReadyRequest.h"

namespace App::Runtime::Modules {

class FlushTowerDungeonModel : public Brook::Runtime::AbstractModel, public IFlushTowerDungeonModel, public IClearData {
 public:
  using Tower = FlushTowerDungeonItemData;

  // Turns false once the day has changed, although `towers_` still holds the old entries.
  bool IsReady() const override { return day_.IsToday(); }
  std::vector<Tower> GetFlushTowerDungeonItemDataList() const override;
  std::optional<Tower> GetFlushTowerDungeonItemData() const override;
  std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList(const Tower& tower) const override;
  const Cfg::TowerDungeonLayerCfg* GetChallengeCfg(const Tower& tower) const override;
  bool IsEnd(const Tower& tower) const override;
  void SetData(const Protobuf::GetTowerDungeonDataResponse& response) override;
  void SetFlushTowerDungeonItemData(const Protobuf::TowerDungeonHighestLevelIdResponse& response) override;

  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  std::vector<Tower> towers_;  // `IsOpen` is only filled in when they are asked for
  DayOfData day_;
};

}  // namespace App::Runtime::Modules
