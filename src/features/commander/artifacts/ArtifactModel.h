/*
 * Holds the artifact state that the server sends, together with lookups in the artifact tables.
 * The update methods and setters store without telling anyone; ArtifactSystem calls them and then
 * sends the events. Code that changes the model elsewhere has to announce the change itself.
 */
#pragma once
#include <map>

#include "features/commander/artifacts/IArtifactModel.h"
#include "framework/base/architecture/Architecture.h"

namespace App::Runtime::Modules {

class ArtifactModel : public Brook::Runtime::AbstractModel, public IArtifactModel {
 public:
  void OnGameConfigLoaded() override;
  // Replaces the whole state, where the three updates below change single records.
  void UpdateData(const Protobuf::GetArtifactDataResponse& data) override;
  void UpdateArtifacts(const List<Protobuf::ArtifactDbModelPb>& artifacts) override;
  void UpdateGrowth(const Protobuf::ArtifactDbModelPb& artifact) override;
  void UpdateArtifactSkillLevel(const List<Protobuf::DictionaryKeyIntValueIntData>& levels) override;

  const ArtifactDbModel* GetArtifact(int32_t id) const override;
  // Returns copies, which stay usable after the next update, unlike the pointer from GetArtifact.
  std::vector<ArtifactDbModel> GetAllArtifacts() const override;
  std::vector<ArtifactDbModel> GetOwnedArtifacts() const override;
  int32_t GetTotalLevel(Cfg::QualityType quality) const override;
  // Refers to the live list, which SetInBattleArtifacts replaces; copy it to keep an earlier
  // state.
  const std::vector<int32_t>& InBattleArtifacts() const override { return inBattle_; }
  void SetInBattleArtifacts(std::vector<int32_t> ids) override { inBattle_ = std::move(ids); }
  int32_t CurrentBattleArtifact() const { return currentBattleArtifact_; }  // as sent by the server
  bool IsHaveNewArtifact() const override { return isHaveNew_; }
  void SetIsHaveNewArtifact(bool isNew) override { isHaveNew_ = isNew; }

  const Cfg::ArtifactCfg* GetCfg(int32_t id) const override;
  std::span<const Cfg::ArtifactCfg> GetCfgs() const override;
  const Cfg::ArtifactUpLevelCfg* GetArtifactUpLevelCfg(int32_t level) const override;
  const Cfg::ArtifactUpStarCfg* GetArtifactUpStarCfg(int32_t star) const override;
  int32_t MaxLevel() const override;
  int32_t MaxStarLevel() const override;
  const Cfg::ArtifactConstantCfg& ArtifactConstant() const override;

 private:
  void AddMissing();

  // Keyed by the artifact's CfgId. A map keeps its elements in place when others are added, which
  // the pointers from GetArtifact rely on.
  std::map<int32_t, ArtifactDbModel> artifacts_;
  std::vector<int32_t> inBattle_;
  int32_t currentBattleArtifact_ = 0;
  bool isHaveNew_ = false;
};

/// An artifact's rarity, which determines its prices; `N` if the tables lack it.
Cfg::QualityType QualityOf(const ArtifactDbModel& artifact);

}  // namespace App::Runtime::Modules
