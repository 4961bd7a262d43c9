#pragma once
#include "battle/core/Battle.h"
#include "battle/looks/BattleHP.h"
#include "battle/roles/DefenderData.h"

namespace Game::Runtime::System::Battle {

/// The health of the wall, with its number.
class BattleWallHP final : public BattleHP {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnEnd() override;
  void Show(bool shown);

 private:
  void OnHPChange() override;
  Engine::TextRenderer* text_ = nullptr;
};

/// The hits that the wall still resists, in the place of its health until none is left.
class BattleWallDefense final : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnRecycle() override { changes_.End(); }

 private:
  void Show(const BattleRole& role);

  std::shared_ptr<WallData> data_;
  BarSprite bar_;
  Engine::TextRenderer* text_ = nullptr;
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
  std::string shown_;  // the last that was asked for
  Engine::ScopedSubscription changes_;
};

/// Reddens the wall for a moment when it loses health. Its cracks stay in sight.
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

/// At the end of a battle that has left nothing of the wall: it comes down, and all who stood on it with it. In real
/// time, so that it is seen at every speed.
class WallFall {
 public:
  static const char* const Dust;  // the effect that it raises
  void Begin(const Battle& battle);
  /// Puts all back for the next battle.
  void End();

 private:
  void Show(float t) const;

  struct Part {
    Engine::Ref<Engine::SceneObject> object;
    Engine::Vector3 place;
    float turn, delay;  // degrees; share of the whole time
  };
  std::vector<Part> parts_;
  Engine::Tween fall_;
  Engine::Timer dust_;
};

/// The wall jumps where it is hit. It goes by two names.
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
