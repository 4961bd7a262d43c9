#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/skills/ImpactBase.h"
#include "game/core/GameArchitecture.h"

/// Impacts that set a number for other rules to read.
namespace Game::Runtime::System::Battle {

/// An impact that comes with each buff, or with each hit, of the targets' main skills.
template <SkillAttrData::ExtraImpact SkillAttrData::* Extra>
class SetExtraImpact final : public ImpactBase {
  void PreLoadRes(const Cfg::ImpactCfg& cfg, const std::string& owner) override { PreLoadImpact<0>(cfg, owner); }
  void DoAdd(const ImpactRun& run) override {
    if (run.Params().Int(0) < 1) return;
    *given_ = run.Params().Int(0);
    if (!run.IsForGood) bearers_.Add(run.Living());
    run.Each([this](BattleRole& role) {
      Take(role);
      if (auto* skill = role.GetMainSkillAttrData()) (skill->*Extra).push_back(given_);
    });
  }
  void DoRemove(const ImpactRun&) override {
    for (const auto& role : bearers_.Take())
      if (role) Take(*role);
  }
  void Take(BattleRole& role) const {
    if (auto* skill = role.GetMainSkillAttrData()) std::erase(skill->*Extra, given_);
  }
  std::shared_ptr<int32_t> given_ = std::make_shared<int32_t>();
  Bearers bearers_;
};

/// Adds to a number that all heroes share.
template <float HeroGlobalAttrCtrl::* Number, int Unit>
class AddNumber final : public ImpactBase {
  void DoAdd(const ImpactRun& run) override {
    auto* side = GetHeroGlobalAttrCtrl(run.First());
    if (!side) return;
    float value = static_cast<float>(run.Params().Int(0)) / Unit;
    side->*Number += value;
    given_ += value;
  }
  void DoRemove(const ImpactRun&) override { Battle::Current().HeroSide.*Number -= std::exchange(given_, 0.0f); }
  float given_ = 0;
};

static void SetStraights(const ImpactRun& run) { Battle::Current().Bonds->SetSubJobFetterReqNum(run.Params().Int(0)); }
static void ChangeBondSkill(const ImpactRun& run) {
  Battle::Current().Bonds->ChangeFetterSkill(Cfg::HeroBondType(run.Params().Int(0)), run.Params().From(1));
}

void AddSet(ImpactNames& names) {
  names.Add<SetExtraImpact<&SkillAttrData::ExtraBuffImpact>>("ImpactSetSkillBuffImpact");
  names.Add<SetExtraImpact<&SkillAttrData::ExtraDamageImpact>>("ImpactSetSkillDamageImpact");
  names.Add<AddNumber<&HeroGlobalAttrCtrl::MissileAddHurtPer, 100>>("ImpactAddMissileAddHurtPer");
  names.Add<AddNumber<&HeroGlobalAttrCtrl::LaserDamageAddHZ, 10000>>("ImpactAddLaserAddHZ");
  AddSteps(names, "ImpactCurseAddExtraImpactID",
           {.Add =
                [](const ImpactRun& run) {
                  auto* side = GetHeroGlobalAttrCtrl(run.First());
                  if (int id = run.Params().Int(0, -1); side && id != -1) side->CurseExtraImpactID = id;
                },
            .PreLoadRes = PreLoadImpact<0>});
  AddSteps(names, "ImpactShunZi", {.Add = SetStraights, .Update = SetStraights, .Remove = [](const ImpactRun&) {
                                     Battle::Current().Bonds->SetSubJobFetterReqNum(0);
                                   }});
  AddSteps(names, "ImpactChangeFetterSkill",
           {.Add = ChangeBondSkill,
            .Update = ChangeBondSkill,
            .Remove = ChangeBondSkill,
            .PreLoadRes = [](const Cfg::ImpactCfg& cfg, const std::string& owner) {
              for (int id : Params(cfg.Params).From(1)) PreLoadSkill(id, owner);
            }});
  AddSteps(names, "ImpactAddHeroWeight", {.Add = [](const ImpactRun& run) {
             App::Runtime::GameArchitecture::Interface().SendEvent(
                 UpdateHeroWeightPoolEvent{Cfg::HeroAttrType(run.Params().Int(0)), run.Params().Int(1)});
           }});
}

}  // namespace Game::Runtime::System::Battle
