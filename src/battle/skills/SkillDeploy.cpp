#include "battle/skills/SkillDeploy.h"

#include "battle/core/Battle.h"
#include "battle/skills/SkillSystem.h"
#include "config/Tables.h"

namespace Game::Runtime::System::Battle {

SkillDeploy::SkillDeploy(const Cfg::BattleSkillCfg& cfg, const System::Battle::SkillData& cast, SkillSheet sheet)
    : cfg_(cfg), cast_(cast), sheet_(sheet ? std::move(sheet) : SkillAttrData::Default()) {}

const TargetList& SkillDeploy::FindTarget() {
  *targets_ = SkillFindTarget::GetTarget(cfg_.Target.Type, sheet_, Caster(), cfg_.Target.Value);
  return *targets_;
}

void SkillDeploy::Init() {
  stacks_ = 0;
  if (!cfg_.Impacts.empty()) {
    FindTarget();
    std::vector<int32_t> ids = cfg_.Impacts;
    int curse = Battle::Current().HeroSide.CurseExtraImpactID;
    if (cfg_.ImpactLogic == "SkillImpactExtra" && curse > 0 && !cast_.IsEnemy) ids.insert(ids.begin(), curse);
    auto add = [&](std::shared_ptr<TargetList> targets) {
      impacts_.emplace_back(ids, std::to_string(cfg_.ID));
      impacts_.back().SetData(sheet_, cast_.Caster, std::move(targets));
    };
    if (cfg_.ImpactLogic == "SkillImpactEach")
      for (const auto& target : *targets_) add(std::make_shared<TargetList>(1, target));
    else if (cfg_.ImpactLogic == "SkillImpactBase" || cfg_.ImpactLogic == "SkillImpactExtra")
      add(targets_);
  }
  if (cfg_.NextSkillType == Cfg::NextSkillDeploy::RightNowOnce) DeployNext();

  // Some wait for something else than the time of their caster.
  auto* role = dynamic_cast<BattleRole*>(Caster());
  if (const auto* wait = dynamic_cast<const Cfg::SkillDeployRoleAttackTimeReq*>(&*cfg_.Deploy); wait && role) {
    role->AttackTimesChanged.Add([self = weak_from_this(), wait, caster = RoleHandle(role)](int times) {
      if (self.expired() || !caster || times < wait->AttackTimeReq) return;
      caster->ResetAttackTimes();
      BattleTimer(0.35f, [caster, skill = wait->SkillId] {
        if (caster) SkillSystem::Current().DeploySkill(*caster, skill);
      });
    });
  }
}

/// The conditions, by the kind of its row.
bool SkillDeploy::IsAllowed() {
  const auto& kind = *cfg_.Deploy;
  if (kind.GetTypeId() == Cfg::TypeId<Cfg::SkillDeploy>) return true;
  BattleSceneObject* caster = Caster();
  if (!caster) return false;
  using enum Cfg::SkillTarget;
  bool needsReach = SkillFindTarget::TargetIsNearestEnemys(cfg_.Target.Type) || cfg_.Target.Type == AllEnemy;
  float reach = caster->RefRoleData() ? caster->RefRoleData()->AttackYReq() : 0;
  if (needsReach && !SkillFindTarget::SomebodyWithin(caster->GetEnemyRoleList(), reach)) return false;
  if (const auto* chance = dynamic_cast<const Cfg::SkillDeployRoleChance*>(&kind))
    return Battle::Current().Chance(chance->Chance);
  if (const auto* near = dynamic_cast<const Cfg::SkillDeployRoleHeroDistanceReq*>(&kind)) {
    const auto& heroes = Battle::Current().Heroes->GetRoleList();
    return !heroes.empty() &&
           Engine::Vector2::Distance(caster->GetPos(), heroes.front()->GetPos()) <= near->DistanceReq;
  }
  return true;
}

bool SkillDeploy::Deploy() {
  const auto* hp = dynamic_cast<const Cfg::SkillDeployRoleHPReq*>(&*cfg_.Deploy);
  if (!hp) {
    if (!IsAllowed()) return false;
    Cast();
    return true;
  }
  // From now on it is cast whenever so much HP is lost.
  auto* role = dynamic_cast<BattleRole*>(Caster());
  if (!role || std::exchange(waitsForHP_, true)) return false;
  role->RefRoleData()->HPChangeEvent.Add(
      [self = weak_from_this(), hp, data = role->RefRoleData().get()](int64_t change) {
        auto deploy = self.lock();
        if (!deploy || change > 0 || !deploy->waitsForHP_) return;
        deploy->lostHP_ -= change;
        if (deploy->lostHP_ <= data->MaxHP() * hp->HPReq / 100 || !deploy->IsAllowed()) return;
        deploy->lostHP_ = 0;
        if (hp->Once) deploy->waitsForHP_ = false;
        deploy->Cast();
      });
  return false;
}

void SkillDeploy::Cast() {
  auto self = shared_from_this();
  if (times_ != 0) Finish();  // the cast before this one is over
  if (DeploySucCallBack) DeploySucCallBack();
  RunImpacts();
  if (cfg_.SoundType != Cfg::SkillSoundType::Attack) PlaySFX();
  if (!cfg_.SkillEffect->LogicName.empty())
    if (const auto* effect = dynamic_cast<const Cfg::SkillEffect*>(&*cfg_.SkillEffect))
      if (auto* role = dynamic_cast<BattleRole*>(Caster()))
        effect_ = Battle::Current().Effects->ShowOn(*role, effect->SkeletonRes, EffectPlace::Bottom, 0);
  Generate();
  if (cfg_.NextSkillType == Cfg::NextSkillDeploy::Same) DeployNext();
}

void SkillDeploy::RunImpacts() {
  bool stacks = cfg_.ImpactType == Cfg::ImpactType::AddUpdate;
  ++stacks_;
  for (auto& impacts : impacts_) stacks ? impacts.RunUpdate(stacks_) : impacts.RunAdd();
}

// --- What it sets loose

void SkillDeploy::Generate() {
  ++number_;
  FirstPlace.reset();
  const auto* repeat = dynamic_cast<const Cfg::SkillRepeatGenerate*>(&*cfg_.Generate);
  bool none = cfg_.Generate->GetTypeId() == Cfg::TypeId<Cfg::SkillGenerateDefault>;
  times_ = none ? 0 : repeat ? repeat->Times : 1;
  if (times_ > 0) return GenerateAgain(number_);
  if (times_ == 0) return Finish();
  GenerateAgain(number_);
}

void SkillDeploy::GenerateAgain(int number) {
  auto& battle = Battle::Current();
  BattleSceneObject* caster = Caster();
  if (number != number_ || times_ == 0 || !battle.IsBattle) return;
  if (!caster && endsWithCaster_) return End();
  auto casts = GenerateCasts(*this);
  if (casts) {
    auto data = caster ? caster->RefRoleData() : nullptr;
    for (const auto& cast : *casts)
      battle.Shots->GenerateObject(cfg_.Generate->GenId, cast, sheet_, data, cfg_.AddDamageRange, cfg_.HurtRatio);
    if (cfg_.SoundType == Cfg::SkillSoundType::Attack) PlaySFX();
  }
  if (times_ > 0 && --times_ == 0) return Finish();
  if (times_ == 0) return;
  const auto* repeat = dynamic_cast<const Cfg::SkillRepeatGenerate*>(&*cfg_.Generate);
  float interval = repeat ? static_cast<float>(repeat->Interval) / 1000 : 0;
  BattleTimer(interval, [self = shared_from_this(), number] { self->GenerateAgain(number); });
}

void SkillDeploy::DeployNext() {
  if (cfg_.NextSkillID_Ref) SkillSystem::Current().DeploySkill(*cfg_.NextSkillID_Ref, cast_, sheet_);
}

void SkillDeploy::Finish() {
  times_ = 0;
  if (DeployFinishCallBack) DeployFinishCallBack();
}

void SkillDeploy::End() {
  ++number_;
  times_ = 0;
  waitsForHP_ = false;
  sound_ = effect_ = nullptr;
}

void SkillDeploy::Remove() {
  for (auto& impacts : impacts_) impacts.RunRemove();
}

void SkillDeploy::PlaySFX() {
  if (cfg_.SoundEff.empty()) return;
  auto play = [self = weak_from_this(), number = number_] {
    auto deploy = self.lock();
    auto& effects = *Battle::Current().Effects;
    if (!deploy) return;
    if (deploy->cfg_.SoundType != Cfg::SkillSoundType::Repeat) return effects.PlaySFX(deploy->cfg_.SoundEff);
    if (deploy->number_ == number || !deploy->sound_) deploy->sound_ = effects.RepeatSFX(deploy->cfg_.SoundEff);
  };
  if (cfg_.SoundDelay > 0.001f)
    BattleTimer(cfg_.SoundDelay, play);
  else
    play();
}

}  // namespace Game::Runtime::System::Battle
