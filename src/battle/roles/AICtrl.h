#pragma once
#include "battle/core/IBattleComponent.h"

namespace Game::Runtime::System::Battle {

class BattleRole;

/// One step of a boss's script.
class IAIBehavior {
 public:
  virtual ~IAIBehavior() = default;
  virtual void Enter() = 0;
  virtual void Update() {}
  virtual bool IsFinish() = 0;
  virtual void Leave() {}
};

/// Makes a boss follow its script, step by step, and then again from the first.
class AICtrl final : public IBattleComponent {
 public:
  void PreLoadRes(const Params& params, const std::string& owner) override;
  void Init(BattleRole& role, const Params& params) override;
  void OnStart() override { ChangeAI(0); }
  void OnUpdate(float seconds) override;
  void OnRecycle() override;

 private:
  void ChangeAI(size_t index);

  const BattleRole* role_ = nullptr;
  std::vector<std::unique_ptr<IAIBehavior>> behaviors_;
  size_t index_ = 0;
  IAIBehavior* current_ = nullptr;
};

}  // namespace Game::Runtime::System::Battle
