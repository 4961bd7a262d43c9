/*
 * Builds a SkillDeploy for each cast and keeps those that still have work to do. DeploySkill needs
 * a running battle, while passive and prepared skills are built directly and skip that check. A
 * deploy in atWork_ is held until a later Keep finds it done or the battle ends; one in passive_
 * is held until RemovePASkillList or InitData. Resources are gathered ahead of use: the AddPreLoad
 * methods walk rows and their followers, Ask detects repeats by the same owner, and PreCreate
 * warms the object pools with the summed counts.
 */
#include "battle/skills/SkillSystem.h"

#include "config/Tables.h"
#include "framework/base/runtime/ObjectPoolManager.h"

namespace Game::Runtime::System::Battle {

const Cfg::BattleSkillCfg* SkillSystem::GetSkillCfg(int skillId) const {
  return Battle::Current().Tables->BattleSkill.GetOrDefault(skillId);
}
const Cfg::SkillBuffCfg* SkillSystem::GetBuffCfg(int buffId) const {
  return Battle::Current().Tables->SkillBuff.GetOrDefault(buffId);
}

// --- Casts

SkillDeployPtr SkillSystem::DeploySkill(const Cfg::BattleSkillCfg& skill, const SkillData& cast, SkillSheet sheet) {
  if (!Battle::Current().IsBattle) return nullptr;
  // Lasts until the return and so spans Init and Deploy, which can cast further skills through
  // this method. When it tests false, the chain stops here.
  Deeper deeper("Skill", skill.ID);
  if (!deeper) return nullptr;
  auto deploy = std::make_shared<SkillDeploy>(skill, cast, std::move(sheet));
  deploy->Init();
  return deploy->Deploy() ? deploy : nullptr;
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
  PreCreate();  // a new hero may need new shots
  auto deploy = std::make_shared<SkillDeploy>(skill, CastOf(caster), caster.GetSkillAttrData(skill.MainID));
  // Attacks are counted from now on, and a RightNowOnce follower is sent to DeploySkill already,
  // but the skill itself waits for the caller's Deploy.
  deploy->Init();
  return deploy;
}

void SkillSystem::Keep(SkillDeployPtr deploy) {
  // Removes an earlier entry of the same deploy, so that it is listed once, and lets go of
  // finished ones.
  std::erase_if(atWork_, [&](const auto& kept) { return kept == deploy || !kept->IsAtWork(); });
  atWork_.push_back(std::move(deploy));
}

void SkillSystem::OnEnd(Battle&) {
  for (auto& deploy : std::exchange(atWork_, {})) deploy->End();
}

// --- Skills that last

void SkillSystem::DeployPASkillByList(BattleSceneObject* caster, const std::vector<int32_t>& skills,
                                      bool isAddToRemove) {
  if (!caster) return;
  for (int id : skills) {
    const auto* skill = GetSkillCfg(id);
    if (!skill) continue;
    auto deploy = std::make_shared<SkillDeploy>(*skill, SkillData{.Caster = caster, .IsEnemy = caster->IsEnemy()},
                                                caster->GetSkillAttrData(skill->MainID));
    deploy->Init();
    deploy->Deploy();
    // Stored whatever Deploy returned, since Init may have begun to count attacks, which Remove
    // has to stop.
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
    Deeper deeper("Impact", id);
    if (!row || !deeper) continue;
    // One object for each id is made at the first run and reused later. If no object can be made
    // for a LogicName, the impact is passed over.
    auto& impact = once_[id];
    if (!impact) impact = AllImpacts().MakeType(row->LogicName);
    if (impact)
      impact->DoAdd({.Cfg = *row,
                     .Sheet = sheet,
                     .Attacker = attacker,
                     .Targets = list,
                     .Key = "_" + std::to_string(id),
                     .IsForGood = true});
  }
}

// --- Resources

SkillSystem::Asked SkillSystem::Ask(char kind, int id, const std::string& owner) {
  auto& owners = asked_[{kind, id}];
  // Read before the insertion. For one row, owner A gets First, A once more gets Again, and B gets
  // ByAnother.
  bool isFirst = owners.empty();
  return !owners.insert(owner).second ? Asked::Again : isFirst ? Asked::First : Asked::ByAnother;
}

void SkillSystem::AddPreLoadRes(int skillId, const std::string& owner, int heroSkinId) {
  auto& battle = Battle::Current();
  for (const auto* skill = GetSkillCfg(skillId); skill; skill = skill->NextSkillID_Ref, heroSkinId = 0) {
    Asked asked = Ask('s', skill->ID, owner);
    // Stopping at a known row also ends chains that lead back to themselves. A skin lets the first
    // row through again, so that its shot is requested for that skin; followers run with 0.
    if (!heroSkinId && asked == Asked::Again) return;
    AddPreLoadResOfImpacts(skill->Impacts, owner);
    if (const auto* shot = skill->Generate->GenId_Ref) {
      battle.Shots->AddPreLoadRes(shot->ID, owner, heroSkinId);
      // Counted for the first owner only, so sharing a skill doesn't multiply its objects. Three
      // shots with PreMulti 2 ask for 6.
      int count = asked == Asked::First ? CountOfShots(*skill) * shot->PreMulti : 0;
      AddPreCreate(shot->Res, count);
      AddPreCreate(shot->HitEffect.PrefabName, count);
    }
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
    // A row known for this owner ends the walk, since its followers were visited when it was first
    // asked for.
    for (const auto* row = rows.GetOrDefault(id); row && Ask('i', row->ID, owner) != Asked::Again;
         row = row->NextImpactID_Ref)
      if (auto impact = AllImpacts().MakeType(row->LogicName)) impact->PreLoadRes(*row, owner);
  }
}

void SkillSystem::AddPreLoadResOfBuff(int buffId, const std::string& owner) {
  const auto* buff = GetBuffCfg(buffId);
  Asked asked = buff ? Ask('b', buffId, owner) : Asked::Again;
  if (asked == Asked::Again) return;
  for (const std::string& effect : {buff->OnceFXName, buff->LoopFXName}) {
    if (effect.empty()) continue;
    Battle::Current().Resources->AddPreLoadResKey(effect, PreResType::SceneObject, owner);
    constexpr int atATime = 5;
    if (asked == Asked::First) AddPreCreate(effect, atATime * Battle::Current().GetPreCreateMultiData().Impact);
  }
  AddPreLoadResOfImpacts(buff->Impacts, owner);
}

void SkillSystem::AddPreCreate(const std::string& resource, int count) {
  if (resource.empty() || count < 1) return;
  preCreate_[resource] += count;
  asksMore_ = true;
}

void SkillSystem::PreCreate() {
  // Clears the flag while reading it, so further calls return at once until AddPreCreate sets it
  // again. Then each cached resource is passed with its whole sum, not just the increase.
  if (!std::exchange(asksMore_, false)) return;
  for (const auto& [resource, count] : preCreate_)
    if (auto* original = Battle::Current().Resources->GetObjectFromCached(resource))
      Kestrel::ObjectPool::ObjectPoolManager::Instance().WarmPool(*original, count);
}

void SkillSystem::InitData(Battle&) {
  // The pointers are just dropped here; ending casts is left to OnEnd, and taking back impacts to
  // RemovePASkillList.
  atWork_.clear();
  passive_.clear();
  once_.clear();
  asked_.clear();
  preCreate_.clear();
}

void SkillSystem::OnLeave(Battle& battle) { InitData(battle); }

}  // namespace Game::Runtime::System::Battle
