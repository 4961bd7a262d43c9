#pragma once
#include <set>

#include "battle/core/IBattleComponent.h"
#include "battle/skills/ImpactBase.h"

namespace Game::Runtime::System::Battle {

/// Something that a role carries for a while: its impacts come when it starts, at each tick, and go when it ends.
class SkillBuff {
 public:
  SkillBuff(const Cfg::SkillBuffCfg& cfg, SkillSheet sheet, BattleSceneObject* attacker, BattleRole& role, int number);
  const Cfg::SkillBuffCfg& Cfg() const { return cfg_; }
  int CurStackNum() const { return stacks_; }

  void Start();
  /// Added again: one more, from the start.
  void Overlap();
  /// Its time goes on, if that is all that happens to it now.
  bool Passes(float seconds);
  /// False once its time is over.
  bool Update(float seconds);
  void Remove();
  bool IsRemoved() const { return removed_; }
  /// By the keys of those who may let go of it; an empty one never does.
  std::set<std::string> Holders;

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

/// The buffs of a role, one of each id. Some kinds are refused by some roles.
class SkillBuffCtrl : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params&) override;
  void OnUpdate(float seconds) override;
  void OnEnd() override { closed_ = true; }
  void OnRecycle() override;

  void AddBuff(int buffId, SkillSheet sheet, BattleSceneObject* attacker, const std::string& holder = {});
  /// Ends it once nobody holds it any more.
  void LetGo(int buffId, const std::string& holder);
  void RemoveBuffById(int buffId);
  void RemoveBuffByCategory(int category);  // one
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

/// Of enemies: their row tells what they resist.
class SkillBOSSBuffCtrl final : public SkillBuffCtrl {
  bool Resists(int category) const override;
};

}  // namespace Game::Runtime::System::Battle
