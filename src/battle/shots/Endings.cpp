/*
 * Supplies components that act when a shot ends, end it along with its caster, or release further
 * shots while it lives. Those that act at the end subscribe to `OverEvent` in `OnInit`, and `Over`
 * raises it before recycling, so the shot's position and sheet are still in place. The others
 * check their condition on each update. `AddEndings` ties them to the names that rows use.
 */
#include "battle/core/Battle.h"
#include "battle/shots/BattleGenerateObject.h"
#include "battle/shots/BattleSize.h"
#include "battle/skills/ImpactBase.h"

namespace Game::Runtime::System::Battle {

/// Bursts where it ends.
class OverDealCollisionComp final : public BattleComponent {
  void OnInit() override {
    Owner().OverEvent.Add([this](bool) {
      const auto* size = Owner().Object().Get<BattleSize>();
      if (!size) return;
      uint32_t layers = Owner().IsEnemy() ? BattleCfg::s_HeroLayerMask : BattleCfg::s_CurEnemyLayerMask;
      // Collected as handles before the first hit, since a hit may remove a role further down the
      // list. `DealDamage` ignores a null target.
      std::vector<RoleHandle> roles;
      for (auto* collider :
           Engine::Physics::Current().OverlapCircle(Owner().GetPos() + size->Offset, size->Size.x / 2, layers))
        if (BattleRole* role = ColliderGetRole(*collider)) roles.emplace_back(role);
      for (const auto& role : roles) Owner().DealDamage(role.Get());
    });
  }
};

/// Casts something where it ends.
class OverDeploySkillComp final : public BattleComponent {
  void PreLoadRes(const Params& params, const std::string& owner) override { PreLoadSkill(params.Int(0), owner); }
  // A negative number makes `DeploySkill` take the skill of the shot's row.
  void InitData(const Params& params) override { skill_ = params.Int(0); }
  void OnInit() override {
    Owner().OverEvent.Add([this](bool) { Owner().DeploySkill(skill_); });
  }
  int skill_ = 0;
};

/// Ends when its caster dies.
class RelatedOverComp final : public BattleComponent {
  void OnInit() override { caster_ = Owner().GetBindBattleRole(); }
  void OnUpdate(float) override {
    // A shot without a caster's role ends at its first update.
    if (!caster_ || !caster_->IsAlive()) Owner().Over();
  }
  RoleHandle caster_;
};

/// Releases others in all directions after a delay: [delay in ms, id, number, their damage in percent].
class CallGenerateObjComp final : public BattleComponent {
  void PreLoadRes(const Params& params, const std::string& owner) override {
    if (params.Count() >= 4) Battle::Current().Shots->AddPreLoadRes(params.Int(1), owner, 0);
  }
  void InitData(const Params& params) override {
    if (params.Count() < 4) return;
    delay_ = params.Seconds(0);
    id_ = params.Int(1);
    count_ = params.Int(2);
    hurtPer_ = params.Hundredths(3);
  }
  void OnUpdate(float seconds) override {
    // The delay has to be exceeded: with 0.5 seconds and steps of 0.25, the release comes at 0.75.
    // It happens once, and the shot itself lives on.
    if (done_ || (time_ += seconds) <= delay_) return;
    done_ = true;
    for (int i = 0; i < count_; ++i) {
      // A count of 4 gives the angles 0, 90, 180 and 270. With 0 the loop doesn't run, so nothing
      // is divided by zero.
      SkillData cast{.Caster = &Owner(),
                     .IsEnemy = Owner().IsEnemy(),
                     .Pos = Owner().GetAttackPos(),
                     .Angle = 360.0f / static_cast<float>(count_) * static_cast<float>(i)};
      Battle::Current().Shots->GenerateObject(id_, cast, Owner().RefSkillAttrData(), Owner().RefRoleData(), 0,
                                              hurtPer_);
    }
  }
  float delay_ = 0, hurtPer_ = 0, time_ = 0;
  int id_ = 0, count_ = 0;
  bool done_ = false;
};

// The strings must match the rows exactly; `Begin` logs a warning for an unknown name and goes on
// without that component.
void AddEndings(ShotComponents& names) {
  names.Add<OverDealCollisionComp>("OverDealCollisionComp");
  names.Add<OverDeploySkillComp>("OverDeploySkillComp");
  names.Add<RelatedOverComp>("RelatedOverComp");
  names.Add<CallGenerateObjComp>("CallGenerateObjComp");
}

}  // namespace Game::Runtime::System::Battle
