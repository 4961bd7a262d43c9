#pragma once
#include <set>

#include "battle/core/Battle.h"
#include "battle/skills/SkillDeploy.h"

namespace Game::Runtime::System::Battle {

/// Casts all skills. Outside a running battle, it casts only the lasting ones.
class SkillSystem final : public ISkills, public IBattleCtrl {
 public:
  /// The one of the current battle, for code that needs more than `ISkills`.
  static SkillSystem& Current() { return dynamic_cast<SkillSystem&>(*Battle::Current().Skills); }

  const Cfg::BattleSkillCfg* GetSkillCfg(int skillId) const;
  const Cfg::SkillBuffCfg* GetBuffCfg(int buffId) const;

  // --- Casts. They return null for an unknown id, or when the conditions aren't met.
  SkillDeployPtr DeploySkill(int skillId, const SkillData& cast, SkillSheet sheet);
  SkillDeployPtr DeploySkill(const Cfg::BattleSkillCfg& skill, const SkillData& cast, SkillSheet sheet);
  /// Casts from the role's position.
  SkillDeployPtr DeploySkill(BattleRole& caster, int skillId);
  void DeploySkill(BattleRole& caster, int skillId, bool isEnemy, Engine::Vector2 pos, BattleRole* target) override;
  /// Keeps a cast alive for as long as it is at work.
  void Keep(SkillDeployPtr deploy);
  /// Returns a skill that is prepared, but not cast. The caller can cast it repeatedly.
  SkillDeployPtr MakeSkillDeploy(BattleRole& caster, const Cfg::BattleSkillCfg& skill);

  // --- Lasting skills: cast once, and in effect until they are taken back. Their position is the middle of the field.
  void DeployPASkillByList(BattleSceneObject* caster, const std::vector<int32_t>& skills, bool isAddToRemove);
  void RemovePASkillList();

  void RunImpacts(const std::vector<int32_t>& impacts, SkillSheet sheet, BattleSceneObject* attacker,
                  BattleRole* target) override;
  void RunImpacts(const std::vector<int32_t>& impacts, SkillSheet sheet, BattleSceneObject* attacker,
                  TargetList targets);

  // --- Resources. Each row is asked once for each owner.
  void AddPreLoadRes(int skillId, const std::string& owner, int heroSkinId);
  void AddPreLoadResBySkillList(const std::vector<int32_t>& skills, const std::string& owner);
  void AddPreLoadResOfImpacts(const std::vector<int32_t>& impacts, const std::string& owner);
  void AddPreLoadResOfBuff(int buffId, const std::string& owner);
  /// Creates as many shots and effects as are likely to be needed at the same time.
  void PreCreate();

  void InitData(Battle&) override;
  void OnEnter(Battle&) override { PreCreate(); }
  void OnEnd(Battle&) override;
  void OnLeave(Battle&) override;

 private:
  enum class Asked { Again, ByAnother, First };
  Asked Ask(char kind, int id, const std::string& owner);
  void AddPreCreate(const std::string& resource, int count);

  std::vector<SkillDeployPtr> passive_, atWork_;     // to be taken back; to be kept until they are done
  std::map<int, std::unique_ptr<ImpactBase>> once_;  // impacts that run on their own, one object for each id
  std::map<std::pair<char, int>, std::set<std::string>> asked_;  // the owners who have asked for each row
  std::map<std::string, int> preCreate_;
  bool asksMore_ = false;  // more objects were requested since the last `PreCreate`
};

/// Adds the components of this module: the main skill, buffs, and skills triggered by time, attacks or death.
void AddSkillComponents(App::Runtime::Helper::TypeHelper<IBattleComponent>& names);

}  // namespace Game::Runtime::System::Battle
