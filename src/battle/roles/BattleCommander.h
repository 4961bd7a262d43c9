#pragma once
#include "battle/roles/BattleDefender.h"
#include "game/interfaces/commander/ICommanderModel.h"

namespace Game::Runtime::System::Battle {

/// The player's commander, behind the wall. Besides his own attack, he has skills that the player triggers: his
/// ultimate one and those of the artifacts.
class BattleCommander final : public BattleDefender {
 public:
  struct Skills {
    int32_t SkillId = 0;
    float SkillCd = 0;
    SkillStatus Ultimate;  // id 0 without one
    std::vector<SkillStatus> Artifacts;
  };
  void Init(const CommanderSetData& setData, const Skills& skills);
  RoleKind GetKind() const override { return RoleKind::Commander; }
  CommanderData& Data() const override { return *data_; }
  const CommanderSetData& SetData() const { return setData_; }

  void Begin() override;
  void SetShown(bool shown);
  // These return false when the skill isn't available, or has been used up.
  bool DeployUniqueSkill();
  bool DeployArtifactSkill(int skillId);

 private:
  void OnRoleDie() override {
    if (std::exchange(alive_, false)) RealOverEvent();
  }

  std::shared_ptr<CommanderData> data_;
  CommanderSetData setData_;
  Skills skills_;
};

class BattleCommanderCtrl final : public IBattleCtrl {
 public:
  BattleCommander* Commander() const { return commander_.Get(); }
  /// Throws when the content lacks his row or template.
  Engine::Task<> CreateCommander();
  /// The first skill of this type, if he has one.
  std::optional<App::Runtime::Modules::SimpleCommanderSkillData> GetSkillData(Cfg::CommanderSkillType type) const;
  std::vector<ArtifactSkillData> GetArtifactSkillData() const;
  void DeployPASkill() const;
  void UpdateCommanderAttack(const RoleList& heroes) const;

  void AddLoadRes(Battle& battle) override;
  void OnStart(Battle& battle) override;
  void OnEnd(Battle&) override;
  void OnLeave(Battle&) override;

 private:
  std::vector<int32_t> GetCommanderPASkill() const;
  std::vector<int32_t> GetEquipmentPASkill() const;
  Handle<BattleCommander> commander_;
};

}  // namespace Game::Runtime::System::Battle
