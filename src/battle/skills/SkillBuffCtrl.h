#pragma once
#include "battle/core/IBattleComponent.h"
#include "battle/skills/ImpactBase.h"

namespace Game::Runtime::System::Battle {

/// A temporary effect on a role. Its impacts run at its start and at each tick, and are taken back at its end.
class SkillBuff {
 public:
  SkillBuff(const Cfg::SkillBuffCfg& cfg, SkillSheet sheet, BattleSceneObject* attacker, BattleRole& role, int number);
  const Cfg::SkillBuffCfg& Cfg() const { return cfg_; }
  int CurStackNum() const { return stacks_; }

  void Start();
  /// Called when the same buff is added again: adds a stack, and restarts its time.
  void Overlap();
  /// If nothing is due in this frame, advances its time and returns true. Otherwise `Update` has to be called.
  bool Passes(float seconds);
  /// Returns false once its time is over.
  bool Update(float seconds);
  void Remove();
  bool IsRemoved() const { return removed_; }

 private:
  void ShowOnce();

  const Cfg::SkillBuffCfg& cfg_;
  RoleHandle role_;
  ImpactCtrls impacts_;
  int stacks_ = 1;
  float time_ = 0, lasts_ = 0, nextTick_ = 0;
  bool removed_ = false;
  std::shared_ptr<void> effect_;
};

/// The buffs of a role, at most one for each id. Some roles resist some kinds.
class SkillBuffCtrl : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params&) override;
  void OnUpdate(float seconds) override;
  void OnEnd() override { closed_ = true; }
  void OnRecycle() override;

  void AddBuff(int buffId, SkillSheet sheet, BattleSceneObject* attacker);
  void RemoveBuffById(int buffId);
  void RemoveBuffByCategory(int category);  // removes only one
  void RemoveAllBuffByType(int type);
  void RemoveAllBuff();
  std::shared_ptr<SkillBuff> GetBuff(int buffId) const;
  int GetBuffCount(int type) const;
  int GetBuffCategoryCount(int category) const;
  int TotalBuffCount() const;

 protected:
  virtual bool Resists(int category) const;
  BattleRole* role_ = nullptr;

 private:
  template <class Test>
  void RemoveThose(Test test, bool onlyFirst);
  int Count(int32_t Cfg::SkillBuffCfg::* grouping, int value) const;

  std::vector<std::shared_ptr<SkillBuff>> buffs_;
  int number_ = 0;
  bool closed_ = false;
};

/// For enemies, whose rows say what they resist.
class SkillBOSSBuffCtrl final : public SkillBuffCtrl {
  bool Resists(int category) const override;
};

}  // namespace Game::Runtime::System::Battle
