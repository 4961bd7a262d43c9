/*
 * Declares the store behind IArtifactDungeonModel, which holds the trials and the day they were
 * received. Reads hand out const references and pointers into the map, while changes go through
 * the update methods that take server replies. SetData or a message caught by the subscription
 * from OnInit fills it, and ClearData empties it again.
 */
#pragma once
#include "features/dungeons/trials/IArtifactDungeonModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/IClearData.h"
#include "game/core/ReadyRequest.h"

namespace App::Runtime::Modules {

class ArtifactDungeonModel : public Brook::Runtime::AbstractModel, public IArtifactDungeonModel, public IClearData {
 public:
  // Depends on the day alone, so data that was complete yesterday stops being ready when the day
  // changes, although the map is still filled.
  bool IsReady() const override { return day_.IsToday(); }
  const std::map<int32_t, ArtifactDungeonData>& GetAllDungeonData() const override { return dungeons_; }
  const ArtifactDungeonData* GetDungeonData(int32_t dungeonId) const override;
  std::vector<ArtifactDungeonLevelData> GetDungeonLevelData(int32_t dungeonId) const override;
  int32_t GetChallengeTimes(int32_t dungeonId) const override;
  int32_t GetShopItemExchangedCount(int32_t dungeonId, int32_t itemId) const override;
  std::vector<const Cfg::DungeonWordEntryCfg*> GetDungeonWordEntryCfgList(int32_t dungeonId) const override;
  const Cfg::ArtifactDungeonCfg* GetDungeonCfg(int32_t dungeonId) const override;
  Cfg::item::Simple GetTicketPrice() const override;

  void SetData(const Protobuf::GetArtifactDungeonDataResponse& response) override;
  void SetNewDay(const Protobuf::RefreshArtifactDungeonTimeResponse& response) override;
  void RefreshArtifactDungeonShop(const Protobuf::RefreshArtifactDungeonShopResponse& response) override;
  void RefreshDungeonShopExchangeItem(const Protobuf::ExchangeArtifactDungeonShopItemResponse& response) override;
  void RefreshArtifactDungeonBuyTicketTimes(const Protobuf::BuyArtifactDungeonTicketResponse& response) override;
  void UpdateDungeonLevelData(const Protobuf::ArtifactDungeonChallengeResultResponse& response) override;

  void ClearData() override;

 protected:
  void OnInit() override;

 private:
  // The writable twin of GetDungeonData, kept private so that the stored trials are changed by the
  // update methods alone.
  ArtifactDungeonData* Find(int32_t dungeonId);

  std::map<int32_t, ArtifactDungeonData> dungeons_;
  DayOfData day_;
};

}  // namespace App::Runtime::Modules
