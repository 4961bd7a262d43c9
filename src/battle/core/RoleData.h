#pragma once
#include <memory>
#include <vector>

#include "battle/core/Handle.h"
#include "config/Attributes.h"
#include "engine/base/Event.h"
#include "framework/base/utils/BigNumber.h"
#include "game/core/attributes/AllAttrsCtrl.h"

namespace Cfg {
enum class HeroAttrType : int32_t;
enum class HeroJobType : int32_t;
}  // namespace Cfg

namespace Game::Runtime::System::Battle {

/// The attribute sheet of a role: every source of its strength writes into `Attrs` under its own key, and the numbers
/// follow at once. Also holds its HP, where damage, healing and death come together.
///
/// Shots keep the sheet of whoever cast them. A role that is born again while they fly gets a new one, so that they go
/// on with the strength that they were cast with.
class RoleData {
 public:
  using AttrType = Cfg::Role::AttrType;
  using AttrCfgs = std::vector<const Cfg::Role::AttrCfg*>;

  explicit RoleData(const AttrCfgs& attrs) { Attrs.Init(attrs); }
  virtual ~RoleData() = default;

  App::Runtime::AllAttrsCtrl Attrs;

  // --- A life: `Clear`, `Bind`, write the attributes, `SetInitValue`.
  virtual void Clear();
  void Bind(BattleRole& role, int skillId);
  /// Takes over what is not 0 of another container.
  void CopyAttrs(const App::Runtime::AllAttrsCtrl& from);
  /// Starts with full HP, or with `InitHp` if that is above 0, and from now on tells of changes.
  virtual void SetInitValue();
  int64_t InitHp = 0;

  /// Null once that life is over.
  BattleRole* GetBattleRole() const { return role_.Get(); }
  int SkillId() const { return skillId_; }
  int Star() const { return star_; }
  void SetStar(int star);

  // --- HP
  int64_t CurHP() const { return curHP_; }
  int64_t MaxHP() const { return Final(AttrType::HP); }
  /// 0 when there is no greatest HP.
  float GetCurHPPer() const;
  /// Damage is below 0. Whoever deals it asks for death afterwards.
  virtual void AddHP(int64_t amount);
  void SetHP(int64_t hp) { curHP_ = hp; }
  void ResetHP();
  /// Raises the role's `OverEvent` when nothing is left and nothing prevents it.
  virtual void CheckDead();
  /// The change that was asked for, or the greatest HP when all is filled up.
  Engine::Event<int64_t> HPChangeEvent;
  Engine::Event<> MoveSpeedChangeEvent;

  // --- Numbers of this moment
  int64_t CurAttack() const { return std::max<int64_t>(0, Final(AttrType::Attack)); }
  int64_t CritRate() const { return Final(AttrType::CritRate); }  // ten-thousandths
  float CritHurtP() const;
  float MoveSpeed() const { return moveSpeed_; }  // world units a second
  float AddSkillHurtP() const { return 1 + Share(AttrType::AddSkillHurtP); }
  float MissileIncreaseP() const { return 1 + Share(AttrType::MissileIncreaseP); }
  float TowerIncreaseP() const { return 1 + Share(AttrType::TowerIncreaseP); }
  float AddRecoverP() const { return 1 + Share(AttrType::AddRecoverP); }
  /// The share of enemies' damage that arrives.
  float DefensiveWallDRP() const { return std::max(0.0f, 1 - Share(AttrType::DefensiveWallDRP)); }
  virtual float AttackSpeed() const { return std::max(0.0f, 1 + Share(AttrType::AttSpeedP)); }
  virtual float AttackRangeP() const { return 1 + Share(AttrType::AttackRangeP); }
  virtual float FinalHurtIncreaseP() const { return Share(AttrType::FinalHurtIncreaseP); }
  /// The height up to which it reaches, in the world.
  virtual float AttackYReq() const { return 0; }
  float GetJobIncrease(Cfg::HeroJobType job) const;
  float GetAttributeIncrease(Cfg::HeroAttrType suit) const;
  float GetCommanderAttributeIncrease(Cfg::HeroAttrType suit) const;

  // --- As an attacker
  /// What else decides what its hits are worth to an enemy.
  struct Against {
    float Job = 1, Attr = 1;
    bool IsTower = false;
  };
  virtual Against AgainstEnemy(const RoleData& target) const {
    (void)target;
    return {};
  }
  /// For the statistics of the result.
  Kestrel::Extension::BigNumber HurtCount() const { return hurtCount_; }
  void SetHurtCount(const Kestrel::Extension::BigNumber& damage) { hurtCount_ = static_cast<double>(damage); }
  void AddHurtValue(int64_t damage) { hurtCount_ += static_cast<double>(damage); }

 protected:
  int64_t Final(AttrType type) const { return Attrs.GetFinalAttrValue(type); }
  float Share(AttrType type) const;
  virtual void DoSetStar() {}

  int skillId_ = 0;
  float minSpeed_ = 0;

 private:
  void UpdateMoveSpeed();

  RoleHandle role_;
  float moveSpeed_ = 0;  // asked in every frame
  int star_ = 0;
  int64_t curHP_ = 0;
  double hurtCount_ = 0;  // grows with each hit
};

/// For a new life of its role: the same sheet without what it held, or another one while somebody still uses that.
template <class Data>
Data& Renew(std::shared_ptr<Data>& sheet) {
  if (sheet.use_count() != 1) sheet = std::make_shared<Data>();
  sheet->Clear();
  return *sheet;
}

/// The height that a reach of so many thousandths leads to.
float CalcAttackYReq(float per);

}  // namespace Game::Runtime::System::Battle
