#pragma once
#include "battle/core/Battle.h"
#include "battle/core/Hit.h"
#include "battle/shots/BattleComponent.h"

namespace Game::Runtime::System::Battle {

class AllBattleGenObjCtrl;

/// The two sides, as numbers.
namespace GroupSetting {
inline constexpr int Invaild = 0, Enemy = 1, Hero = 2;
}

/// A shot, field, beam or drop, released by a skill. It hits with the attributes of its caster, even once he is gone.
class BattleGenerateObject final : public BattleSceneObject, public Engine::IContactListener {
 public:
  const Cfg::SkillGenerateObjectCfg& Cfg() const { return *cfg_; }
  const System::Battle::SkillData& SkillData() const { return cast_; }
  const SkillSheet& RefSkillAttrData() const { return sheet_; }
  const RoleData& Caster() const { return *RefRoleData(); }
  /// Null when anybody other than heroes and commander has cast it.
  const HeroGlobalAttrCtrl* HeroSide() const { return isHeroSide_ ? &Battle::Current().HeroSide : nullptr; }
  SkillSheet GetSkillAttrData(int) const override { return sheet_; }

  /// The scale of its range, relative to its template.
  float DamageRangePer() const { return damageRangePer_; }
  /// A share of its caster's attack.
  int64_t CalculateDamage() const;
  int64_t CalculateDamage(float hurtPer) const;
  /// Returns the result of the hit, or `nullopt` when there was nobody to hurt.
  std::optional<DealDamageData> DealDamage(BattleRole* target, int64_t damage) {
    return DealDamage(target, damage, cfg_->IsTriHitEvent, cfg_->HitEffect);
  }
  std::optional<DealDamageData> DealDamage(BattleRole* target) { return DealDamage(target, CalculateDamage()); }
  /// For beams, which choose their targets: the caster's events are always raised.
  void DealBeamDamage(BattleRole* target) { DealDamage(target, CalculateDamage(), true, cfg_->HitEffect); }
  /// For somebody who was only in the way: shows no more than the common effect.
  void DealSideDamage(BattleRole* target, int64_t damage) {
    DealDamage(target, damage, cfg_->IsTriHitEvent, {.PrefabName = std::string(BattleCfg::s_CommonHitEffNames[0])});
  }
  /// Whether it touches the role now. Contacts are only reported when they begin.
  bool IsTouching(const BattleRole& role) const;
  const std::vector<int32_t>& GetAttImpacts() const { return attImpacts_; }
  /// Casts a skill from its position, in its direction.
  void DeploySkill(int skillId);
  Engine::Event<> DeploySkillEvent;

  Engine::Vector2 Speed;  // world units a second
  /// Sets the speed. Missiles also get their caster's bonus.
  void SetInitSpeed(float speed, float angle);
  void Move(float seconds) { SetPos(GetPos() + Speed * seconds); }
  Engine::Vector2 AttackOffset;
  Engine::Vector2 GetAttackPos() const override { return GetPos() + AttackOffset; }

  template <class T>
  T* GetBattleComponent() const {
    for (const auto& component : components_)
      if (T* found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
  }

  /// Ends it now.
  void Over();
  /// Whether it has ended only because its time was up.
  bool TimeOver() const { return timeOver_; }
  /// Makes its parts disappear, for shots that take a moment for that.
  void EndComponents();

  void UpdateSelf(float seconds) override;
  void OnContactBegin(Engine::Collider& own, Engine::Collider& other) override;

 private:
  friend class AllBattleGenObjCtrl;
  void Begin(AllBattleGenObjCtrl& ctrl, const Cfg::SkillGenerateObjectCfg& cfg, const System::Battle::SkillData& cast,
             SkillSheet sheet, std::shared_ptr<RoleData> caster, float addDamageRange, float hurtPer);
  void Recycle();
  std::optional<DealDamageData> DealDamage(BattleRole* target, int64_t damage, bool isTriHitEvent,
                                           const Cfg::HitEffectSetting& effect);

  AllBattleGenObjCtrl* ctrl_ = nullptr;
  const Cfg::SkillGenerateObjectCfg* cfg_ = nullptr;
  System::Battle::SkillData cast_;
  SkillSheet sheet_;
  std::vector<std::unique_ptr<BattleComponent>> components_, done_;
  std::vector<int32_t> attImpacts_;
  float damageRangePer_ = 1, hurtPer_ = 0, liveTime_ = 0, curLiveTime_ = 0;
  bool timeOver_ = false, isHeroSide_ = false;
};

}  // namespace Game::Runtime::System::Battle
