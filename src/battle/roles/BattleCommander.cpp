/*
 * Prepares, creates and runs the commander, whose skills come from the providers in the battle's
 * entry. `AddLoadRes` names the resources first; `CreateCommander` then takes the object from its
 * pool, hands it the skills and publishes it in the battle. `OnStart` needs that to have
 * succeeded. `OnEnd` stops the commander but leaves his object in place, until `OnLeave` returns
 * it to the pool.
 */
#include "battle/roles/BattleCommander.h"

#include "battle/core/Battle.h"
#include "battle/core/RoleParts.h"
#include "battle/skills/SkillCtrl.h"
#include "battle/skills/SkillSystem.h"
#include "config/units/Commanders.h"
#include "engine/base/Lists.h"
#include "game/interfaces/equipment/IEquipSystem.h"

namespace Game::Runtime::System::Battle {

using App::Runtime::Modules::SimpleCommanderSkillData;
using Cfg::CommanderSkillType;

void BattleCommander::Init(const CommanderSetData& setData, const Skills& skills) {
  setData_ = setData;
  skills_ = skills;
  auto& data = Renew(data_);
  data.Cfg = setData.Cfg;
  data.AttackDistance = setData.Cfg->AttackDistance;
  data.Bind(*this, skills.SkillId);
  data.SetStar(1);
  Width = BattleCfg::s_CommanderSize.x;
  Height = BattleCfg::s_CommanderSize.y;
  // The data has to be complete here, as `InitDefender` takes its initial values and then creates
  // the components, which the lines below look up.
  InitDefender(BattleCfg::s_CommanderId, data_,
               {{"SkillCtrl", {}},
                {"CommanderAnimCtrl", {}},
                {"SkillHeroBuffCtrl", {}},
                {"BattleEnergy", {}},
                {"CommanderUniqueSkillCtrl", {}}},
               skills.SkillCd);
  // The ultimate is registered even when its id is 0; `DeployUniqueSkill` checks the id before it
  // casts.
  if (auto* unique = GetBattleComponent<CommanderUniqueSkillCtrl>()) {
    unique->RegisterSkill(skills.Ultimate);
    for (const auto& artifact : skills.Artifacts) unique->RegisterSkill(artifact);
  }
}

void BattleCommander::Begin() {
  BattleDefender::Begin();
  StartSkill();
}

void BattleCommander::SetShown(bool shown) {
  // Only the layer changes, for the object and everything below it. The object stays active, so a
  // hidden commander isn't paused.
  Object().SetLayerRecursively(shown ? BattleCfg::s_HeroLayer : BattleCfg::s_DefaultLayer);
}

bool BattleCommander::DeployUniqueSkill() {
  auto* unique = GetBattleComponent<CommanderUniqueSkillCtrl>();
  return unique && skills_.Ultimate.SkillId && unique->DeploySkill(skills_.Ultimate.SkillId);
}

bool BattleCommander::DeployArtifactSkill(int skillId) {
  auto* unique = GetBattleComponent<CommanderUniqueSkillCtrl>();
  // Limits the call to the artifacts handed over in `Init`: with artifacts 11 and 12, a call with
  // 13 returns false, even if the component knows 13 as the ultimate.
  bool known = Engine::Contains(skills_.Artifacts, skillId, &SkillStatus::SkillId);
  return unique && known && unique->DeploySkill(skillId);
}

// --- BattleCommanderCtrl

static const std::string Owner = "BattleCommanderCtrl";
// Dereferenced unchecked, so each battle with a commander needs this provider. The one for
// artifacts may be null, which counts as having no artifacts.
static IBattleCommanderDataProvider& Provider() { return *Battle::Current().Entry.CommanderDataProvider; }

std::optional<SimpleCommanderSkillData> BattleCommanderCtrl::GetSkillData(CommanderSkillType type) const {
  for (auto& skill : Provider().GetCurCommanderSkillData())
    if (skill.SkillType == type) return skill;
  return std::nullopt;
}

std::vector<ArtifactSkillData> BattleCommanderCtrl::GetArtifactSkillData() const {
  const auto& provider = Battle::Current().Entry.ArtifactSkillDataProvider;
  return provider ? provider->GetArtifactSkillData() : std::vector<ArtifactSkillData>();
}

std::vector<int32_t> BattleCommanderCtrl::GetCommanderPASkill() const {
  std::vector<int32_t> skills;
  // Locked passive skills are left out here, so they are neither preloaded nor deployed.
  for (const auto& skill : Provider().GetCurCommanderSkillData())
    if (skill.SkillType == CommanderSkillType::Passive && skill.IsUnlocked) skills.push_back(skill.SkillId);
  return skills;
}

std::vector<int32_t> BattleCommanderCtrl::GetEquipmentPASkill() const {
  std::vector<int32_t> skills;
  for (const auto& skill : Provider().GetCurEquipmentSkillData()) skills.push_back(skill.SkillId);
  return skills;
}

void BattleCommanderCtrl::AddLoadRes(Battle& battle) {
  auto& skills = SkillSystem::Current();
  battle.Resources->AddPreLoadResKey("BattleCommander", PreResType::SceneObject, Owner);
  battle.Resources->AddPreLoadResKey(Provider().GetCommanderSetData().SpineRes, PreResType::SkeletonData, Owner);
  // The last argument is 0 for each skill that is added singly; the lists of passive skills go
  // through their own method.
  if (auto normal = GetSkillData(CommanderSkillType::Normal)) skills.AddPreLoadRes(normal->SkillId, Owner, 0);
  auto ultimate = GetSkillData(CommanderSkillType::Ultimate);
  if (ultimate && ultimate->IsUnlocked) skills.AddPreLoadRes(ultimate->SkillId, Owner, 0);
  skills.AddPreLoadResBySkillList(GetCommanderPASkill(), Owner);
  skills.AddPreLoadResBySkillList(GetEquipmentPASkill(), Owner);
  skills.AddPreLoadResBySkillList(battle.Entry.LevelSkillList, Owner);
  for (const auto& artifact : GetArtifactSkillData()) skills.AddPreLoadRes(artifact.SkillId, Owner, 0);
}

Engine::Task<> BattleCommanderCtrl::CreateCommander() {
  // Remembers the battle across the wait below. If the player has left it by the time the skeleton
  // is loaded, nothing may be spawned or written into the battle that is current then.
  SameBattle same;
  auto setData = Provider().GetCommanderSetData();
  auto figure = co_await LoadFigure(setData.SpineRes);
  if (!same) co_return;
  auto* object = setData.Cfg
                     ? SpawnDefender("BattleCommander", BattleCfg::s_HeroLayer, figure, setData.Cfg->BattleScale)
                     : nullptr;
  // Reached without a row as well as without a template. A missing skeleton doesn't lead here, as
  // `SpawnDefender` accepts a null figure.
  if (!object) throw Engine::InvalidOperationError("There is no commander.");

  BattleCommander::Skills skills{.Ultimate = Provider().UltimateSkillStatus()};
  auto normal = GetSkillData(CommanderSkillType::Normal), ultimate = GetSkillData(CommanderSkillType::Ultimate);
  // Without a normal skill, both the id and the cooldown stay 0, and no attack animation is set
  // further down.
  if (normal) {
    skills.SkillId = normal->SkillId;
    skills.SkillCd = normal->SkillCd;
  }
  // Replaces only the id in the provider's status and keeps the rest. Without an ultimate it
  // becomes 0, whatever the status held, and `DeployUniqueSkill` returns false.
  skills.Ultimate.SkillId = ultimate ? ultimate->SkillId : 0;
  for (const auto& artifact : GetArtifactSkillData())
    skills.Artifacts.push_back({artifact.SkillId, artifact.CurrUseTimes, artifact.MaxUseTimes});

  // A pooled object may still carry the component from an earlier battle; adding a second one
  // would leave two commanders on it.
  auto& commander = object->GetOrAdd<BattleCommander>();
  const auto& parent = Battle::Current().Parents.Player;
  // Without a "Director" marker, he stays where the pool has put him.
  if (const auto* marker = parent ? parent->Find("Director") : nullptr) commander.SetPos(marker->Position().XY());
  commander.Init(setData, skills);
  // Has to follow `Init`, which creates the component that is looked up here.
  if (auto* anim = commander.GetBattleComponent<IRoleAnim>(); anim && normal)
    anim->SetAttackName(normal->ActionAnimationName);
  commander_ = commander;
  Battle::Current().Commander = commander;
}

void BattleCommanderCtrl::DeployPASkill() const {
  SkillSystem::Current().DeployPASkillByList(Commander(), GetCommanderPASkill(), true);
  SkillSystem::Current().DeployPASkillByList(Commander(), GetEquipmentPASkill(), true);
}

void BattleCommanderCtrl::UpdateCommanderAttack(const RoleList& heroes) const {
  // Does nothing as long as there is no commander, so heroes may change before he is created.
  if (auto* commander = Commander()) commander->SetHeroAttack(StrongestAttack(heroes));
}

void BattleCommanderCtrl::OnStart(Battle& battle) {
  // The level's own skills are deployed before `Begin`, so they are in place when he starts to
  // cast.
  SkillSystem::Current().DeployPASkillByList(Commander(), battle.Entry.LevelSkillList, false);
  commander_->Begin();
}
void BattleCommanderCtrl::OnEnd(Battle&) {
  // The battle may end before `CreateCommander` has finished; then there is nobody to stop.
  if (commander_) commander_->End();
}
void BattleCommanderCtrl::OnLeave(Battle&) {
  // This runs `End` once more after `OnEnd`, so whatever `End` does has to bear being repeated.
  if (commander_) RecycleDefender(*commander_);
}

}  // namespace Game::Runtime::System::Battle
