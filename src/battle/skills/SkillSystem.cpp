#include "battle/skills/SkillSystem.h"

#include "config/Tables.h"

namespace Game::Runtime::System::Battle {

const Cfg::BattleSkillCfg* SkillSystem::GetSkillCfg(int skillId) const {
  return Battle::Current().Tables->BattleSkill.GetOrDefault(skillId);
}
const Cfg::SkillBuffCfg* SkillSystem::GetBuffCfg(int buffId) const {
  return Battle::Current().Tables->SkillBuff.GetOrDefault(buffId);
}

// --- Casts

SkillDeployPtr SkillSystem::DeploySkill(const Cfg::BattleSkillCfg& skill, const SkillData& cast, SkillSheet sheet) {
  constexpr int deepest = 16;  // rows that cast each other in a circle end here
  if (!Battle::Current().IsBattle) return nullptr;
  if (depth_ >= deepest) {
    Engine::Log::Warning("Skill {} is cast by what it casts itself", skill.ID);
    return nullptr;
  }
  ++depth_;
  struct Leave {
    int& depth;
    ~Leave() { --depth; }
  } leave{depth_};
  auto deploy = std::make_shared<SkillDeploy>(skill, cast, std::move(sheet));
  deploy->Init();
  deploy->Deploy();
  return deploy;
}

SkillDeployPtr SkillSystem::DeploySkill(int skillId, const SkillData& cast, SkillSheet sheet) {
  const auto* skill = GetSkillCfg(skillId);
  return skill ? DeploySkill(*skill, cast, std::move(sheet)) : nullptr;
}

static SkillData CastOf(BattleRole& caster) { return {&caster, {}, caster.IsEnemy(), caster.GetAttackPos(), 0}; }

SkillDeployPtr SkillSystem::DeploySkill(BattleRole& caster, int skillId) {
  const auto* skill = GetSkillCfg(skillId);
  return skill ? DeploySkill(*skill, CastOf(caster), caster.GetSkillAttrData(skill->MainID)) : nullptr;
}

void SkillSystem::DeploySkill(BattleRole& caster, int skillId, bool isEnemy, Engine::Vector2 pos, BattleRole* target) {
  const auto* skill = GetSkillCfg(skillId);
  if (skill) DeploySkill(*skill, {&caster, target, isEnemy, pos, 0}, caster.GetSkillAttrData(skill->MainID));
}

SkillDeployPtr SkillSystem::MakeSkillDeploy(BattleRole& caster, const Cfg::BattleSkillCfg& skill) {
  auto deploy = std::make_shared<SkillDeploy>(skill, CastOf(caster), caster.GetSkillAttrData(skill.MainID));
  deploy->Init();
  return deploy;
}

// --- Skills that last

void SkillSystem::DeployPASkillByList(BattleSceneObject* caster, const std::vector<int32_t>& skills,
                                      bool isAddToRemove) {
  if (!caster) return;
  for (int id : skills) {
    const auto* skill = GetSkillCfg(id);
    if (!skill) continue;
    auto deploy =
        std::make_shared<SkillDeploy>(*skill, SkillData{caster, {}, caster->IsEnemy(), caster->GetAttackPos()},
                                      caster->GetSkillAttrData(skill->MainID));
    deploy->Init();
    deploy->Deploy();
    if (isAddToRemove) passive_.push_back(std::move(deploy));
  }
}

void SkillSystem::RemovePASkillList() {
  for (auto& deploy : std::exchange(passive_, {})) {
    deploy->End();
    deploy->Remove();
  }
}

void SkillSystem::RunImpacts(const std::vector<int32_t>& impacts, SkillSheet sheet, BattleSceneObject* attacker,
                             BattleRole* target) {
  RunImpacts(impacts, std::move(sheet), attacker, target ? TargetList{target} : TargetList());
}

void SkillSystem::RunImpacts(const std::vector<int32_t>& impacts, SkillSheet sheet, BattleSceneObject* attacker,
                             TargetList targets) {
  auto list = std::make_shared<TargetList>(std::move(targets));
  for (int id : impacts) {
    const auto* row = Battle::Current().Tables->SkillImpact.GetOrDefault(id);
    if (!row) continue;
    auto& impact = once_[id];
    if (!impact) impact = AllImpacts().Make(row->LogicName);
    if (impact)
      impact->DoAdd(
          {.Cfg = *row, .Sheet = sheet, .Attacker = attacker, .Targets = list, .Key = "_" + std::to_string(id)});
  }
}

// --- What will be needed

void SkillSystem::AddPreLoadRes(int skillId, const std::string& owner, int heroSkinId) {
  auto& battle = Battle::Current();
  for (const auto* skill = GetSkillCfg(skillId); skill; skill = skill->NextSkillID_Ref, heroSkinId = 0) {
    if (!heroSkinId && !asked_.emplace('s', skill->ID).second) return;
    AddPreLoadResOfImpacts(skill->Impacts, owner);
    if (skill->Generate->GenId > 0) battle.Shots->AddPreLoadRes(skill->Generate->GenId, owner, heroSkinId);
    if (!skill->SoundEff.empty()) battle.Resources->AddPreLoadResKey(skill->SoundEff, PreResType::Audio, owner);
    if (const auto* effect = dynamic_cast<const Cfg::SkillEffect*>(&*skill->SkillEffect))
      battle.Resources->AddPreLoadResKey(effect->SkeletonRes, PreResType::SceneObject, owner);
    if (const auto* wait = dynamic_cast<const Cfg::SkillDeployRoleAttackTimeReq*>(&*skill->Deploy))
      AddPreLoadRes(wait->SkillId, owner, 0);
  }
}

void SkillSystem::AddPreLoadResBySkillList(const std::vector<int32_t>& skills, const std::string& owner) {
  for (int id : skills) AddPreLoadRes(id, owner, 0);
}

void SkillSystem::AddPreLoadResOfImpacts(const std::vector<int32_t>& impacts, const std::string& owner) {
  for (int id : impacts) {
    const auto& rows = Battle::Current().Tables->SkillImpact;
    for (const auto* row = rows.GetOrDefault(id); row && asked_.emplace('i', row->ID).second;
         row = row->NextImpactID_Ref)
      if (auto impact = AllImpacts().Make(row->LogicName)) impact->PreLoadRes(*row, owner);
  }
}

void SkillSystem::AddPreLoadResOfBuff(int buffId, const std::string& owner) {
  const auto* buff = GetBuffCfg(buffId);
  if (!buff || !asked_.emplace('b', buffId).second) return;
  for (const std::string& effect : {buff->OnceFXName, buff->LoopFXName})
    if (!effect.empty()) Battle::Current().Resources->AddPreLoadResKey(effect, PreResType::SceneObject, owner);
  AddPreLoadResOfImpacts(buff->Impacts, owner);
}

void SkillSystem::InitData(Battle&) {
  passive_.clear();
  once_.clear();
  asked_.clear();
}

void SkillSystem::OnLeave(Battle& battle) { InitData(battle); }

}  // namespace Game::Runtime::System::Battle
