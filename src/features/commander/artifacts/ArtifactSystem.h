/*
 * Declares the system behind the artifact feature: it answers what an artifact can gain, costs and
 * adds, and takes the requests to raise one or move it in or out of battle. Callers see only
 * IArtifactSystem, while the records and rows come from the IArtifactModel found through Model().
 * The system is also the attribute container for SystemType::Artifact, which it fills through
 * AddAttrs.
 */
#pragma once
#include "config/UnlockConditions.h"
#include "features/commander/artifacts/IArtifactModel.h"
#include "framework/base/architecture/Architecture.h"
#include "game/core/attributes/AttrContainerOf.h"
#include "game/interfaces/commander/artifacts/IArtifactSystem.h"
#include "net/transport/ApiManager.h"

namespace App::Runtime::Modules {

class ArtifactSystem : public Brook::Runtime::AbstractSystem,
                       public IArtifactSystem,
                       public AttrContainerOf<SystemType::Artifact> {
 public:
  void ArtifactUpLevel(int32_t id) override;
  void ArtifactUpStar(int32_t id) override;
  bool IsCanUpLevel(const ArtifactDbModel& artifact) const override;
  bool IsCanUpStar(const ArtifactDbModel& artifact) const override;
  // The screens check the result for null and then fall back to a limit of their own.
  const Cfg::ArtifactLevelStarData* GetArtifactLevelStarData(int32_t star, Cfg::QualityType quality) const override;
  std::vector<Cfg::item::Simple> GetUpLevelCostByQualityAndLevel(Cfg::QualityType quality,
                                                                 int32_t level) const override;

  std::vector<ArtifactDbModel> GetCurrentBattleArtifact() const override;
  const Cfg::ArtifactSkillItem* GetArtifactSkillItem(int32_t id, int32_t star) const override;
  void GoIntoBattle(int32_t id) override;
  void RemoveFromBattle(int32_t id) override;
  // Counts every battle slot, locked ones included: the array has a fixed size, so the result is 3
  // whatever the conditions say.
  int32_t GetInBattleSlotCount() const override { return std::ssize(SlotConditions()); }
  int32_t GetUnlockCount() const override;
  std::optional<SlotUnlock> GetNextUnlockDesc() const override;

  int64_t GetArtifactAttrValue(int32_t id) const override;
  int64_t GetArtifactAttrValue(int32_t id, int32_t level) const override;
  AttrValues GetPassiveArtifactSkillAttr(int32_t id, int32_t star) const override;
  SkillLevel GetSkillLevelAndLevelLimit(int32_t id, int32_t star) const override;
  AttrValues GetAllAttrTotalValue() const override;
  int64_t GetAttrTotalValueByType(Cfg::Role::AttrType type) const override;

  void EnterArtifact() override;

 protected:
  void OnInit() override;
  void AddAttrs() override;

 private:
  // Dereferenced without a check, so the model must be registered before a method uses it. The
  // reference is mutable even though the method is const.
  IArtifactModel& Model() const { return *GetModel<IArtifactModel>(); }
  /// The conditions by battle slot; null for a slot that is always open.
  std::array<std::shared_ptr<const Cfg::UnlockCondition>, 3> SlotConditions() const;
  bool IsInBattle(int32_t id) const;
  void OnSlotsChanged(const Kestrel::App::Api::Reply& reply);
};

}  // namespace App::Runtime::Modules
