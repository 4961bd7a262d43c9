#pragma once
#include <set>

#include "battle/core/Battle.h"
#include "battle/skills/SkillDeploy.h"

namespace Game::Runtime::System::Battle {

/// Every skill is cast through here. Without a running battle nothing is, but for the skills that last.
class SkillSystem final : public ISkills, public IBattleCtrl {
 public:
  /// Of this battle, for rooms that need more than `ISkills` says.
  static SkillSystem& Current() { return dynamic_cast<SkillSystem&>(*Battle::Current().Skills); }

  const Cfg::BattleSkillCfg* GetSkillCfg(int skillId) const;
  const Cfg::SkillBuffCfg* GetBuffCfg(int buffId) const;

  // --- Casts. Null for an id without a row, or a cast that the rules refuse.
  SkillDeployPtr DeploySkill(int skillId, const SkillData& cast, SkillSheet sheet);
  SkillDeployPtr DeploySkill(const Cfg::BattleSkillCfg& skill, const SkillData& cast, SkillSheet sheet);
  /// From where the role stands.
  SkillDeployPtr DeploySkill(BattleRole& caster, int skillId);
  void DeploySkill(BattleRole& caster, int skillId, bool isEnemy, Engine::Vector2 pos, BattleRole* target) override;
  /// For as long as it is at work, if nobody else does.
  void Keep(SkillDeployPtr deploy);
  /// Prepared, to be cast again and again.
  SkillDeployPtr MakeSkillDeploy(BattleRole& caster, const Cfg::BattleSkillCfg& skill);

  // --- Skills that last: cast once, for as long as they are not taken back. Their place is the middle of the field.
  void DeployPASkillByList(BattleSceneObject* caster, const std::vector<int32_t>& skills, bool isAddToRemove);
  void RemovePASkillList();

  void RunImpacts(const std::vector<int32_t>& impacts, SkillSheet sheet, BattleSceneObject* attacker,
                  BattleRole* target) override;
  void RunImpacts(const std::vector<int32_t>& impacts, SkillSheet sheet, BattleSceneObject* attacker,
                  TargetList targets);

  // --- What will be needed. Each row is asked once for each owner.
  void AddPreLoadRes(int skillId, const std::string& owner, int heroSkinId);
  void AddPreLoadResBySkillList(const std::vector<int32_t>& skills, const std::string& owner);
  void AddPreLoadResOfImpacts(const std::vector<int32_t>& impacts, const std::string& owner);
  void AddPreLoadResOfBuff(int buffId, const std::string& owner);
  /// Has as many of the shots and effects ready as will be there at a time.
  void PreCreate();

  void InitData(Battle&) override;
  void OnEnter(Battle&) override { PreCreate(); }
  void OnEnd(Battle&) override;
  void OnLeave(Battle&) override;

 private:
  enum class Asked { Again, ByAnother, First };
  Asked Ask(char kind, int id, const std::string& owner);
  void AddPreCreate(const std::string& resource, int count);

  std::vector<SkillDeployPtr> passive_, atWork_;                 // to be taken back; to be kept until they are done
  std::map<int, std::unique_ptr<ImpactBase>> once_;              // those run by themselves, one for each id
  std::map<std::pair<char, int>, std::set<std::string>> asked_;  // the owners of each row
  std::map<std::string, int> preCreate_;
  bool asksMore_ = false;  // since they were made
};

/// The parts of roles that this room has: the main skill, buffs, and skills by time, attack or death.
void AddSkillComponents(Names<IBattleComponent>& names);

}  // namespace Game::Runtime::System::Battle
