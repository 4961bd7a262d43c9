/*
 * Carries one skill of one caster through its casts. Init settles the impact ids and starts
 * counting attacks; Deploy then casts at once or waits for HP losses. Cast runs the impacts, the
 * effect and the sound, and Generate starts a salvo, which GenerateOnce and GenerateLater pass
 * back and forth through a timer until Finish or End sets Times to 0. Timers and events hold no
 * more than weak pointers to the deploy, so a cast with work left is handed to SkillSystem::Keep.
 * If the caster is gone, the salvo ends too, or goes on from a StandIn with the saved role data.
 */
#include "battle/skills/SkillDeploy.h"

#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/skills/SkillSystem.h"
#include "game/core/GameArchitecture.h"

namespace Game::Runtime::System::Battle {

bool Shoots(const Cfg::BattleSkillCfg& skill) {
  return skill.Generate->GetTypeId() != Cfg::TypeId<Cfg::SkillGenerateDefault>;
}

SkillDeploy::SkillDeploy(const Cfg::BattleSkillCfg& cfg, const System::Battle::SkillData& cast, SkillSheet sheet)
    : cfg_(cfg), cast_(cast), sheet_(sheet ? std::move(sheet) : SkillAttrData::Default()) {}

// Overwrites the shared list in place instead of making a new one, because RunImpacts hands it to
// the impacts only when it first sets them up.
const TargetList& SkillDeploy::FindTarget() {
  *targets_ = SkillFindTarget::GetTarget(cfg_.Target.Type, sheet_, Caster(), cfg_.Target.Value);
  return *targets_;
}

void SkillDeploy::Init() {
  bool isExtra = cfg_.ImpactLogic == "SkillImpactExtra";
  if (isExtra || cfg_.ImpactLogic == "SkillImpactBase" || cfg_.ImpactLogic == "SkillImpactEach")
    impactIds_ = cfg_.Impacts;
  const auto* side = GetHeroGlobalAttrCtrl(Caster());
  if (isExtra && side && side->CurseExtraImpactID > 0 && !impactIds_.empty())
    impactIds_.insert(impactIds_.begin(), side->CurseExtraImpactID);
  // Cast once here, whatever the conditions of this skill say. A follower of the Same kind is left
  // to Cast.
  if (cfg_.NextSkillType == Cfg::NextSkillDeploy::RightNowOnce) DeployNext();
  WaitForAttacks();
}

// --- When it is cast

/// Some skills cast another one after a number of attacks.
void SkillDeploy::WaitForAttacks() {
  const auto* wait = dynamic_cast<const Cfg::SkillDeployRoleAttackTimeReq*>(&*cfg_.Deploy);
  auto* role = dynamic_cast<BattleRole*>(Caster());
  if (!wait || !role) return;
  // With AttackTimeReq 5, counts 1 to 4 return early and the fifth sets the count back to 0
  // without raising the event again. The delayed cast holds a handle, as the owner may be gone
  // 0.35 seconds later.
  waits_ = role->AttackTimes.Register([wait](int times, BattleRole& owner) {
    if (times < wait->AttackTimeReq) return;
    owner.AttackTimes.SetValueWithoutEvent(0);
    BattleTimer(0.35f, [caster = RoleHandle(owner), skill = wait->SkillId] {
      if (caster) SkillSystem::Current().DeploySkill(*caster, skill);
    });
  });
}

/// From now on, it is cast each time the caster has lost this much HP.
void SkillDeploy::WaitForLosses(const Cfg::SkillDeployRoleHPReq& wait) {
  auto* role = dynamic_cast<BattleRole*>(Caster());
  if (!role || waits_) return;
  lostHP_ = 0;
  auto data = role->RefRoleData();
  // A loss arrives as a negative change. With 1000 MaxHP and HPReq 10 the limit is 100: losses of
  // 60 and 40 only reach it, and the next point passes it and resets the sum, dropping any excess.
  // The data is captured as a plain pointer, since a shared one in its own event would keep it
  // alive.
  waits_ = data->HPChangeEvent.Add([weak = weak_from_this(), &wait, data = data.get()](int64_t change) {
    auto self = weak.lock();
    if (!self || change > 0) return;
    self->lostHP_ -= change;
    if (self->lostHP_ <= data->MaxHP() * wait.HPReq / 100) return;
    self->lostHP_ = 0;
    if (auto* role = dynamic_cast<BattleRole*>(self->Caster())) self->cast_.Pos = role->GetAttackPos();  // he moves
    // Ends before the conditions are asked, so a single wait is used up even if IsAllowed then
    // refuses.
    if (wait.Once) self->waits_.End();
    if (self->IsAllowed()) self->Cast();
  });
  SkillSystem::Current().Keep(shared_from_this());
}

/// Checks the conditions of its row, including luck.
bool SkillDeploy::IsAllowed() {
  const auto* chance = dynamic_cast<const Cfg::SkillDeployRoleChance*>(&*cfg_.Deploy);
  return IsPossible() && (!chance || Battle::Current().Chance(chance->Chance));
}

bool SkillDeploy::IsPossible() const {
  const auto& kind = *cfg_.Deploy;
  if (kind.GetTypeId() == Cfg::TypeId<Cfg::SkillDeploy>) return true;
  BattleSceneObject* caster = Caster();
  bool ofCoppers = kind.GetTypeId() == Cfg::TypeId<Cfg::SkillDeployCoppersReqOne> ||
                   kind.GetTypeId() == Cfg::TypeId<Cfg::SkillDeployCoppersReqThree>;
  if (!caster || ofCoppers) return false;
  using enum Cfg::SkillTarget;
  // Only skills aimed at the nearest enemies or at all of them need an enemy within reach.
  bool needsReach = SkillFindTarget::TargetIsNearestEnemys(cfg_.Target.Type) || cfg_.Target.Type == AllEnemy;
  float reach = caster->RefRoleData() ? caster->RefRoleData()->AttackYReq() : 0;
  if (needsReach && !SkillFindTarget::SomebodyWithin(caster->GetEnemyRoleList(), reach)) return false;
  if (const auto* near = dynamic_cast<const Cfg::SkillDeployRoleHeroDistanceReq*>(&kind)) {
    const auto& heroes = Battle::Current().Heroes->GetRoleList();
    return !heroes.empty() &&
           Engine::Vector2::Distance(caster->GetPos(), heroes.front()->GetPos()) <= near->DistanceReq;
  }
  return true;
}

bool SkillDeploy::Deploy() {
  if (const auto* wait = dynamic_cast<const Cfg::SkillDeployRoleHPReq*>(&*cfg_.Deploy)) {
    WaitForLosses(*wait);
    return true;
  }
  if (!IsAllowed()) return false;
  Cast();
  return true;
}

// --- The cast

void SkillDeploy::Cast() {
  // Keeps this object alive to the end of the method, even if the callback or an impact drops the
  // last outside pointer.
  auto self = shared_from_this();
  if (BattleSceneObject* caster = Caster()) {
    casterData_ = caster->RefRoleData();
    if (!caster->IsAlive()) OutliveCaster();
  }
  if (auto tell = DeploySucCallBack) tell();
  if (isRemoved_) return;  // he has died in reaction to it
  RunImpacts();
  ShowEffect();
  if (cfg_.SoundType != Cfg::SkillSoundType::Attack) PlaySFX();
  Generate();
  if (cfg_.NextSkillType == Cfg::NextSkillDeploy::Same) DeployNext();
  if (!IsAtWork()) return;
  SkillSystem::Current().Keep(self);
  if (BattleSceneObject* caster = endsWithCaster_ ? Caster() : nullptr)
    casterOver_ = caster->RealOverEvent.Add([weak = weak_from_this()] {
      if (auto deploy = weak.lock(); deploy && deploy->endsWithCaster_) deploy->End();
    });
}

bool SkillDeploy::IsAtWork() const {
  return IsDeploying() || lateSound_.IsRunning() || ((waits_ || sound_ || effect_) && Caster());
}

void SkillDeploy::RunImpacts() {
  if (impactIds_.empty()) return;
  FindTarget();
  bool isEach = cfg_.ImpactLogic == "SkillImpactEach", stacks = cfg_.ImpactType == Cfg::ImpactType::AddUpdate;
  // Without SkillImpactEach, a single null handle stands for all targets together. Otherwise the
  // list is copied, because an impact that leads to FindTarget would change it during the loop.
  for (const auto& target : isEach ? TargetList(*targets_) : TargetList(1)) {
    if (isRemoved_) return;
    if (isEach && !target) continue;
    auto given = std::ranges::find(given_, target, &Given::To);
    if (given == given_.end()) {
      given = given_.insert(given, {target, ImpactCtrls(impactIds_, std::to_string(cfg_.ID))});
      given->Impacts.SetData(sheet_, cast_.Caster, isEach ? std::make_shared<TargetList>(1, target) : targets_);
    }
    // A second cast finds the entry of the first, so Stacks goes from 1 to 2 and AddUpdate skills
    // call RunUpdate with 2.
    ++given->Stacks;
    stacks ? given->Impacts.RunUpdate(given->Stacks) : given->Impacts.RunAdd();
  }
}

void SkillDeploy::DeployNext() {
  if (cfg_.NextSkillID_Ref) SkillSystem::Current().DeploySkill(*cfg_.NextSkillID_Ref, cast_, sheet_);
}

void SkillDeploy::Finish() {
  // Set to 0 before the callback, so IsDeploying is already false inside it. End stops a salvo
  // without calling back.
  salvo_.Times = 0;
  salvo_.Repeat.Cancel();
  if (auto tell = DeployFinishCallBack) tell(salvo_.IsExtra);
}

void SkillDeploy::End() {
  salvo_.Times = 0;
  salvo_.Repeat.Cancel();
  lateSound_.Cancel();
  soundPaused_ = false;
  sound_ = effect_ = standIn_ = nullptr;
}

void SkillDeploy::Remove() {
  isRemoved_ = true;
  waits_.End();
  for (auto& given : given_) given.Impacts.RunRemove();
}

// --- What is seen and heard

void SkillDeploy::ShowEffect() {
  const auto* effect = dynamic_cast<const Cfg::SkillEffect*>(&*cfg_.SkillEffect);
  auto* role = dynamic_cast<BattleRole*>(Caster());
  if (!effect || !role) return;
  auto& effects = *Battle::Current().Effects;
  if (effect->LogicName == "SkillEffectName")
    App::Runtime::GameArchitecture::Interface().SendEvent(PlaySkillName{effect->SkeletonRes, effect->SkeletonRes});
  else if (effect->LogicName != "SkillEffectCaster")
    return;
  else if (!effect->Loop)
    effects.PlayHitEff(effect->SkeletonRes, role->GetPos() + effect->Offset.XY(), role->IsEnemy(), role, false,
                       effect->Scale.XY());
  else
    effect_ = effects.ShowOn(*role, effect->SkeletonRes, EffectPlace::Own, 0, effect->Offset.XY(), effect->Scale.XY());
}

void SkillDeploy::PlaySFX() {
  soundPaused_ = false;
  if (cfg_.SoundEff.empty()) return;
  auto play = [weak = weak_from_this()] {
    auto self = weak.lock();
    if (!self) return;
    auto& effects = *Battle::Current().Effects;
    if (self->cfg_.SoundType != Cfg::SkillSoundType::Repeat) return effects.PlaySFX(self->cfg_.SoundEff);
    if (self->Caster()) self->sound_ = effects.RepeatSFX(self->cfg_.SoundEff);
  };
  // Drops a delayed sound that hasn't started yet, so two quick casts don't both play theirs.
  lateSound_.Cancel();
  if (cfg_.SoundDelay > 0.001f)
    lateSound_ = BattleTimer(cfg_.SoundDelay, play);
  else
    play();
}

void SkillDeploy::PauseSound(bool isPaused) {
  if (isPaused == soundPaused_ || (isPaused && !sound_)) return;
  if (isPaused)
    sound_ = nullptr;
  else
    PlaySFX();
  soundPaused_ = isPaused;
}

// --- What it releases

void SkillDeploy::Generate() {
  const auto* repeat = dynamic_cast<const Cfg::SkillRepeatGenerate*>(&*cfg_.Generate);
  if (IsDeploying()) Finish();  // a new cast replaces whatever the former one had left
  salvo_ = {.Times = !Shoots(cfg_) ? 0 : repeat ? repeat->Times : 1, .IsExtra = IsExtra};
  if (salvo_.Times == 0) return Finish();
  // A limited salvo starts at once: Times 3 with Interval 200 releases at 0, 0.2 and 0.4 seconds.
  // An endless one waits for one interval first.
  salvo_.Times > 0 ? GenerateOnce() : GenerateLater();
}

void SkillDeploy::GenerateOnce() {
  auto& battle = Battle::Current();
  if (!battle.IsBattle) return End();
  if (!Caster()) {
    if (endsWithCaster_ || !casterData_) return End();
    ReplaceCaster();
  }
  if (auto casts = GenerateCasts(*this, salvo_.Place)) {
    for (const auto& cast : *casts)
      battle.Shots->GenerateObject(cfg_.Generate->GenId, cast, sheet_, casterData_, cfg_.AddDamageRange,
                                   cfg_.HurtRatio);
    if (cfg_.SoundType == Cfg::SkillSoundType::Attack) PlaySFX();
  }
  if (salvo_.Times == 0) return;  // ended by its own shots
  // A time counts even if GenerateCasts found nothing to release. Negative values are not counted
  // down, so they go on until End or a new cast.
  if (salvo_.Times > 0 && --salvo_.Times == 0) return Finish();
  GenerateLater();
}

/// Makes up for late frames, so that the average interval is right.
void SkillDeploy::GenerateLater() {
  const auto* repeat = dynamic_cast<const Cfg::SkillRepeatGenerate*>(&*cfg_.Generate);
  float interval = repeat ? static_cast<float>(repeat->Interval) / 1000 : 0;
  // With an interval of 0.1 s, a timer that took 0.12 s was 0.02 s late, so the next wait is 0.08
  // s. Lateness beyond a whole interval is dropped, as the wait stops at 0.
  float late = salvo_.Repeat.Elapsed() - salvo_.Wait;
  salvo_.Wait = std::max(interval - late, 0.0f);
  salvo_.Repeat = BattleTimer(salvo_.Wait, [weak = weak_from_this()] {
    if (auto self = weak.lock()) self->GenerateOnce();
  });
}

// --- Casts whose caster has died

/// Takes the place of a caster who has died.
class StandIn final : public BattleSceneObject {
 public:
  void Begin(const SkillData& cast, std::shared_ptr<RoleData> data) {
    SetPos(cast.Pos);
    BeginLife(cast.IsEnemy, std::move(data));
  }
  void UpdateSelf(float) override {}
  // The side comes from the cast, so SkillFindTarget can still search for friends and enemies from
  // here.
  const RoleList& GetFriendRoleList() const override { return SideOf(IsEnemy()); }
  const RoleList& GetEnemyRoleList() const override { return SideOf(!IsEnemy()); }

 private:
  static const RoleList& SideOf(bool isEnemy) {
    auto& battle = Battle::Current();
    return isEnemy ? battle.Enemies->GetRoleList() : battle.Heroes->GetRoleList();
  }
};

void SkillDeploy::ReplaceCaster() {
  auto& object = Engine::SceneObject::Create("StandIn", Battle::Current().Parents.Low.Get());
  auto& caster = object.Add<StandIn>();
  caster.Begin(cast_, casterData_);
  cast_.Caster = caster;
  // Dropping the last copy of standIn_ runs this deleter, which checks first whether the object
  // still exists.
  standIn_ = {&object, [of = Engine::Ref(object)](void*) {
                if (of) of->Destroy();
              }};
}

}  // namespace Game::Runtime::System::Battle
