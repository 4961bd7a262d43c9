#pragma once
#include "battle/core/BattleRole.h"
#include "engine/core/Tween.h"
#include "engine/draw/SceneDrawables.h"
#include "engine/skeleton/Skeleton.h"

namespace Game::Runtime::System::Battle {

/// A bar on a template: as wide as the share that it shows, from its left end on.
class BarSprite {
 public:
  /// Once; later calls change nothing.
  void Find(const Engine::SceneObject& below, std::string_view name);
  void Set(float share);
  void Show(bool shown);
  Engine::SpriteRenderer* Sprite() const { return sprite_; }

 private:
  Engine::SpriteRenderer* sprite_ = nullptr;
  float width_ = 0, x_ = 0;
};

/// The life of an enemy, over its head; seen once somebody has hurt it.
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

/// Flashes red and is squeezed for a moment when it loses HP. Under steady fire the red grows paler.
class BattleChangeColor : public IBattleComponent {
 public:
  void Init(BattleRole& role, const Params& params) override;
  void OnUpdate(float seconds) override;
  void OnEnd() override { Show(0); }
  void OnRecycle() override;

 protected:
  virtual std::string_view SkeletonName() const { return "Animation"; }

 private:
  void Show(float strength);

  Engine::SkeletonRenderer* skeleton_ = nullptr;
  float left_ = 0, red_ = 0;  // seconds: of this flash, and since it is red
  Engine::ScopedSubscription changes_;
};
class BattleHeroChangeColor final : public BattleChangeColor {};
class EnemyBattleChangeColor final : public BattleChangeColor {
  std::string_view SkeletonName() const override { return "SkeletonAnimation"; }
};

}  // namespace Game::Runtime::System::Battle
