/*
 * Writes numbers into places that other rules read: the main skills of the targets, the
 * HeroGlobalAttrCtrl that heroes share, and the battle's Bonds. AddSet registers the impacts by
 * name. How they are undone differs: extra impacts go back to -1, AddNumber subtracts just what it
 * has added, and the curse impact and the hero weight have no Remove step.
 */
#include "battle/core/Battle.h"
#include "battle/core/BattleEvents.h"
#include "battle/skills/ImpactBase.h"
#include "game/core/GameArchitecture.h"

/// Impacts that set a number for other rules to read.
namespace Game::Runtime::System::Battle {

/// An impact that comes with each buff, or with each hit, of the targets' main skills. There is only one at a time.
template <int SkillAttrData::* Extra>
static void SetExtra(const ImpactRun& run, int impactId) {
  run.Each([=](BattleRole& role) {
    // The last impact to write wins, and removing either one clears the field. Readers such as
    // ImpactsOf take only ids above 0, so -1 means none.
    if (auto* skill = role.GetMainSkillAttrData()) skill->*Extra = impactId;
  });
}
template <int SkillAttrData::* Extra>
static ImpactSteps ExtraImpact() {
  return {.Add = [](const ImpactRun& run) { SetExtra<Extra>(run, run.Params().Int(0)); },
          .Remove = [](const ImpactRun& run) { SetExtra<Extra>(run, -1); },
          .PreLoadRes = PreLoadImpact<0>};
}

/// Adds to a number that all heroes share.
template <float HeroGlobalAttrCtrl::* Number, int Unit>
class AddNumber final : public ImpactBase {
  void DoAdd(const ImpactRun& run) override {
    // Without a shared controller nothing is added, and given_ stays 0 for DoRemove.
    auto* side = GetHeroGlobalAttrCtrl(run.First());
    if (!side) return;
    // Converted before the division, which would otherwise cut 25 / 100 down to 0. With a Unit of
    // 100 it gives 0.25, with 10000 it gives 0.0025.
    float value = static_cast<float>(run.Params().Int(0)) / Unit;
    side->*Number += value;
    given_ += value;
  }
  // Needs no target, as they may be gone by now. The exchange leaves 0 behind, so a second call
  // subtracts nothing.
  void DoRemove(const ImpactRun&) override { Battle::Current().HeroSide.*Number -= std::exchange(given_, 0.0f); }
  float given_ = 0;
};

static void SetStraights(const ImpactRun& run) { Battle::Current().Bonds->SetSubJobFetterReqNum(run.Params().Int(0)); }
// Parameter 0 is the type of the bond, and the others are skill ids.
static void ChangeBondSkill(const ImpactRun& run) {
  Battle::Current().Bonds->ChangeFetterSkill(Cfg::HeroBondType(run.Params().Int(0)), run.Params().From(1));
}

void AddSet(ImpactNames& names) {
  AddSteps(names, "ImpactSetSkillBuffImpact", ExtraImpact<&SkillAttrData::ExtraBuffImpact>());
  AddSteps(names, "ImpactSetSkillDamageImpact", ExtraImpact<&SkillAttrData::ExtraDamageImpact>());
  names.Add<AddNumber<&HeroGlobalAttrCtrl::MissileAddHurtPer, 100>>("ImpactAddMissileAddHurtPer");
  names.Add<AddNumber<&HeroGlobalAttrCtrl::LaserDamageAddHZ, 10000>>("ImpactAddLaserAddHZ");
  AddSteps(names, "ImpactCurseAddExtraImpactID",
           {.Add =
                [](const ImpactRun& run) {
                  auto* side = GetHeroGlobalAttrCtrl(run.First());
                  // Without a parameter the id is -1, and the present one is kept.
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
              // Starts at 1, because parameter 0 is the bond type and not a skill.
              for (int id : Params(cfg.Params).From(1)) PreLoadSkill(id, owner);
            }});
  // Sends one event for each Add and keeps nothing, so there is nothing to take back here.
  AddSteps(names, "ImpactAddHeroWeight", {.Add = [](const ImpactRun& run) {
             App::Runtime::GameArchitecture::Interface().SendEvent(
                 UpdateHeroWeightPoolEvent{Cfg::HeroAttrType(run.Params().Int(0)), run.Params().Int(1)});
           }});
}

}  // namespace Game::Runtime::System::Battle
