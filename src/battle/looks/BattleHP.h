#pragma once
#include "battle/core/BattleRole.h"
#include "engine/core/Tween.h"
#include "engine/draw/SceneDrawables.h"
#include "engine/skeleton/Skeleton.h"

namespace Game::Runtime::System::Battle {

/// A bar on a template. Its width shows a share, from the left.
class BarSprite {
 public:
  /// Finds its sprite, once; later calls do nothing.
  void Find(const Engine::SceneObject& below, std::string_view name);
  void Set(float share);
  void Show(bool shown);
  Engine::SpriteRenderer* Sprite() const { return sprite_; }

 private:
  Engine::SpriteRenderer* sprite_ = nullptr;
  float width_ = 0, x_ = 0;
};

/// The HP bar over an enemy's head.
class BattleHP : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnRecycle() override;

 protected:
  virtual void OnHPChange();

  std::shared_ptr<RoleData> data_;
  BarSprite bar_;

 private:
  Engine::ScopedSubscription changes_;
};

/// For how long something is still red after a hit.
class HitFlash {
 public:
  static constexpr float Seconds = 0.3f;
  void Hit() { left_ = Seconds; }
  void End() { left_ = 0; }
  void Step(float seconds) { left_ = std::max(left_ - seconds, 0.0f); }
  bool IsOn() const { return left_ > 0; }
  float Left() const { return left_ / Seconds; }  // from 1 down to 0

 private:
  float left_ = 0;
};

/// Makes a figure flash red and squeezes it for a moment when it is hit.
class BattleChangeColor : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnUpdate(float seconds) override;
  void OnEnd() override;
  void OnRecycle() override;

 protected:
  virtual std::string_view SkeletonName() const { return "Animation"; }

 private:
  void Show();

  Engine::SkeletonRenderer* skeleton_ = nullptr;
  HitFlash flash_;
  Engine::ScopedSubscription changes_;
};
class BattleHeroChangeColor final : public BattleChangeColor {};
class EnemyBattleChangeColor final : public BattleChangeColor {
  std::string_view SkeletonName() const override { return "SkeletonAnimation"; }
};

}  // namespace Game::Runtime::System::Battle
