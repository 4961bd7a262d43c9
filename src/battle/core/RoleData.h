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

/// The attributes of a role. Everything that strengthens it writes into `Attrs` under its own key, and takes effect at
/// once. Also holds its HP, and handles all damage, healing and death.
///
/// Shots keep the data of whoever cast them. A role that is reused while they fly gets new data, so that they don't hit
/// with the strength of somebody else.
class RoleData {
 public:
  using AttrType = Cfg::Role::AttrType;
  using AttrCfgs = std::vector<const Cfg::Role::AttrCfg*>;

  explicit RoleData(const AttrCfgs& attrs) { Attrs.Init(attrs); }
  virtual ~RoleData() = default;

  App::Runtime::AllAttrsCtrl Attrs;

  // --- For each life: `Clear`, `Bind`, write the attributes, `SetInitValue`.
  virtual void Clear();
  void Bind(BattleRole& role, int skillId);
  /// Copies the final values that are not 0.
  void CopyAttrs(const App::Runtime::AllAttrsCtrl& from);
  /// Starts with full HP, or with `InitHp` if that is above 0. From now on, changes are reported.
  virtual void SetInitValue();
  int64_t InitHp = 0;

  /// Null once its life is over.
  BattleRole* GetBattleRole() const;
  int SkillId() const { return skillId_; }
  int Star() const { return star_; }
  void SetStar(int star);

  // --- HP
  int64_t CurHP() const { return curHP_; }
  int64_t MaxHP() const { return Final(AttrType::HP); }
  /// 0 when the maximum is 0.
  float GetCurHPPer() const;
  /// Negative for damage. Whoever deals damage has to call `CheckDead` afterwards.
  virtual void AddHP(int64_t amount);
  /// Whether healing would change anything.
  virtual bool CanBeHealed() const { return CurHP() < MaxHP(); }
  void SetHP(int64_t hp) { curHP_ = hp; }
  void ResetHP();
  /// Raises the role's `OverEvent` when its HP has run out, unless its state prevents that.
  virtual void CheckDead();
  /// Raised with the change that was asked for, even if the maximum has cut it short. `ResetHP` raises it with the full
  /// HP.
  Engine::Event<int64_t> HPChangeEvent;
  Engine::Event<> MoveSpeedChangeEvent;

  // --- Current values
  int64_t CurAttack() const { return std::max<int64_t>(0, Final(AttrType::Attack)); }
  int64_t CritRate() const { return Final(AttrType::CritRate); }  // ten-thousandths
  float CritHurtP() const;
  float MoveSpeed() const { return moveSpeed_; }  // world units per second
  float AddSkillHurtP() const { return 1 + Share(AttrType::AddSkillHurtP); }
  float MissileIncreaseP() const { return 1 + Share(AttrType::MissileIncreaseP); }
  float TowerIncreaseP() const { return 1 + Share(AttrType::TowerIncreaseP); }
  float AddRecoverP() const { return 1 + Share(AttrType::AddRecoverP); }
  /// The share of the enemies' damage that the wall takes.
  float DefensiveWallDRP() const { return std::max(0.0f, 1 - Share(AttrType::DefensiveWallDRP)); }
  virtual float AttackSpeed() const { return std::max(0.0f, 1 + Share(AttrType::AttSpeedP)); }
  virtual float AttackRangeP() const { return 1 + Share(AttrType::AttackRangeP); }
  virtual float FinalHurtIncreaseP() const { return Share(AttrType::FinalHurtIncreaseP); }
  /// The height on the field up to which it reaches.
  virtual float AttackYReq() const { return 0; }
  float GetJobIncrease(Cfg::HeroJobType job) const;
  float GetAttributeIncrease(Cfg::HeroAttrType suit) const;
  float GetCommanderAttributeIncrease(Cfg::HeroAttrType suit) const;

  // --- As an attacker
  /// Factors of its damage that depend on the enemy.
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
  float moveSpeed_ = 0;  // stored, since it is read in every frame
  int star_ = 0;
  int64_t curHP_ = 0;
  double hurtCount_ = 0;  // grows with each hit
};

/// Returns data for a new life of its role: the same object, cleared, or another one while the old one is still in use.
template <class Data>
Data& Renew(std::shared_ptr<Data>& sheet) {
  if (sheet.use_count() != 1) sheet = std::make_shared<Data>();
  sheet->Clear();
  return *sheet;
}

/// Converts a reach in thousandths into a height on the field.
float CalcAttackYReq(float per);

}  // namespace Game::Runtime::System::Battle
