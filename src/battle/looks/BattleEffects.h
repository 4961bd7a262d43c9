#pragma once
#include "battle/looks/BattlePreLoadResCtrl.h"
#include "battle/looks/BattleSkeletonCtrl.h"
#include "battle/looks/BattleSoundsCtrl.h"
#include "battle/looks/BattleWallHP.h"
#include "battle/looks/CameraSharkCtrl.h"
#include "battle/looks/HitEffectCtrl.h"
#include "battle/looks/TextEffectCtrl.h"

namespace Game::Runtime::System::Battle {

/// All looks and sounds of a battle except those of roles and shots. It listens to the rules; all that they get back is
/// how long something takes.
class BattleEffects : public IBattleEffects, public IBattleCtrl {
 public:
  /// Registers itself with the battle: effects, resources, and the looks that rows can name.
  explicit BattleEffects(Battle& battle);
  ~BattleEffects() override;

  BattleSoundsCtrl Sounds;
  BattlePreLoadResCtrl Resources{Sounds};
  HitEffectCtrl HitEffects;
  BattleSkeletonCtrl Skeletons;
  TextEffectCtrl Texts;
  CameraSharkCtrl Camera;
  WallFall Fall;

  // --- The steps of a battle
  void AddLoadRes(Battle& battle) override;
  void OnEnter(Battle& battle) override;
  void OnStart(Battle& battle) override;
  void OnEnd(Battle& battle) override;
  void OnLeave(Battle& battle) override;

  // --- What the rules ask for
  float PlayHitEff(const std::string& name, Engine::Vector2 pos, bool onEnemy, BattleRole* on, bool singleton,
                   Engine::Vector2 scale) override;
  void PlayEft(const std::string& name, const std::string& animation, Engine::Vector2 pos) override;
  std::shared_ptr<void> ShowOn(BattleRole& role, const std::string& name, EffectPlace place, int hierarchy,
                               Engine::Vector2 offset, Engine::Vector2 scale) override;
  void PlaySFX(const std::string& name) override { Sounds.PlayBattleSound(name); }
  std::shared_ptr<void> RepeatSFX(const std::string& name) override { return Sounds.PlayBattleSoundRepeat(name); }

 private:
  /// Shows the same width of the field on every screen, and makes the ground fill it.
  void FitScreen(const Battle& battle);
  /// Draws enemies further down the field over those behind them. Called only for frames that are shown.
  static void SortEnemies(const Engine::SceneObject& parent);

  Engine::Ref<Battle> battle_;  // may be gone first
  Engine::Vector2 screen_;      // the screen size that the view was fitted to
  Engine::ScopedSubscription late_, sorts_;
  Brook::Runtime::UnregisterList handlers_;
};

/// Registers the components of battle templates; used by the game and the viewer.
void AddBattleComponents(Engine::Templates& templates);

}  // namespace Game::Runtime::System::Battle
