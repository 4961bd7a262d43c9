#pragma once
#include "battle/core/Battle.h"
#include "battle/looks/BattleHP.h"
#include "battle/roles/DefenderData.h"

namespace Game::Runtime::System::Battle {

/// The wall's HP bar, with a number.
class BattleWallHP final : public BattleHP {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnEnd() override;
  void Show(bool shown);

 private:
  void OnHPChange() override;
  Engine::TextRenderer* text_ = nullptr;
};

/// Shows how many hits the wall still resists, in place of its HP bar until none is left.
class BattleWallDefense final : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnRecycle() override { changes_.End(); }

 private:
  void Show(const BattleRole& role);

  std::shared_ptr<WallData> data_;
  BarSprite bar_;
  Engine::TextRenderer *text_ = nullptr, *hint_ = nullptr;
  Engine::ScopedSubscription changes_;
};

/// The picture of the wall: whole, cracked below 70 % of its health, broken below 30 %.
class BattleWallStatus final : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnRecycle() override { changes_.End(); }

 private:
  void SetStausSprite(float share);

  Engine::Ref<Engine::SpriteRenderer> picture_;
  std::vector<std::string> sprites_;
  std::string shown_;  // the latest picture requested
  Engine::ScopedSubscription changes_;
};

/// Turns the wall red for a moment when it loses HP; its cracks stay visible.
class SpriteChangeColor final : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnUpdate(float seconds) override;
  void OnEnd() override;
  void OnRecycle() override { changes_.End(); }

 private:
  void Show();
  Engine::SpriteRenderer* picture_ = nullptr;
  HitFlash flash_;
  Engine::ScopedSubscription changes_;
};

/// The collapse of the wall when it has no HP left at the end of a battle, with everybody who stood on it. It plays in
/// real time, so it looks the same at every speed.
class WallFall {
 public:
  static const char* const Dust;  // the effect of the dust
  void Begin(const Battle& battle);
  /// Restores everything for the next battle.
  void End();

 private:
  void Show(float t) const;

  struct Part {
    Engine::Ref<Engine::SceneObject> object;
    Engine::Vector3 place;
    float turn, delay;  // in degrees; as a share of the total time
  };
  std::vector<Part> parts_;
  Engine::Tween fall_;
  Engine::Timer dust_;
};

/// Makes the wall jump when it is hit. It is registered under two names.
class WallHitTween final : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnRecycle() override;

 private:
  Engine::SceneObject* picture_ = nullptr;
  Engine::Tween jump_;
  Engine::ScopedSubscription changes_;
};

}  // namespace Game::Runtime::System::Battle
