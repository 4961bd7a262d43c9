#pragma once
#include "battle/looks/BattleMusic.h"
#include "battle/looks/BattlePreLoadResCtrl.h"
#include "battle/looks/BattleSkeletonCtrl.h"
#include "battle/looks/BattleSoundsCtrl.h"
#include "battle/looks/BattleWallHP.h"
#include "battle/looks/CameraSharkCtrl.h"
#include "battle/looks/HitEffectCtrl.h"
#include "battle/looks/TextEffectCtrl.h"

namespace Game::Runtime::System::Battle {

/// All that is seen and heard of a battle beside its roles and shots. It listens to the rules and never answers them
/// anything but how long something takes.
class BattleEffects : public IBattleEffects, public IBattleCtrl {
 public:
  /// Takes its place at the table: effects, resources, and the looks that rows can name.
  explicit BattleEffects(Battle& battle);
  ~BattleEffects() override;

  BattleSoundsCtrl Sounds;
  BattlePreLoadResCtrl Resources{Sounds};
  HitEffectCtrl HitEffects;
  BattleSkeletonCtrl Skeletons;
  TextEffectCtrl Texts;
  CameraSharkCtrl Camera;
  BattleMusic Music;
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
  std::shared_ptr<void> ShowOn(BattleRole& role, const std::string& name, EffectPlace place, int hierarchy,
                               Engine::Vector2 offset, Engine::Vector2 scale) override;
  void PlaySFX(const std::string& name) override { Sounds.PlayBattleSound(name); }
  void PlaySoundOf(const std::string& effect, const std::string& common) override;
  std::shared_ptr<void> RepeatSFX(const std::string& name) override { return Sounds.PlayBattleSoundRepeat(name); }

 private:
  /// The cameras show the same width of the field on every screen, and the ground fills it.
  void FitScreen(const Battle& battle);
  /// Who stands further down the field is drawn over those behind him. Only before what is shown.
  static void SortEnemies(const Engine::SceneObject& parent);

  Engine::Ref<Battle> battle_;  // may be gone first
  Engine::Vector2 screen_;      // what the view was fitted to
  Engine::ScopedSubscription late_, sorts_;
  Brook::Runtime::UnregisterList handlers_;
};

/// What the templates of a battle are made of; for the game and the viewer.
void AddBattleComponents(Engine::Templates& templates);

}  // namespace Game::Runtime::System::Battle
